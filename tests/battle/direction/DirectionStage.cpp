/*
 * Sets up the battle's managers and field from the battle prefab, puts units on it, plays a
 * direction and reports what it left out of place. A caller adds units, loads a direction, names
 * who takes part with Cast, and then calls Begin and Finish. The loaded data lives in the shared
 * managers, not in the stage, and TargetsOf reads it, so loading has to come first. A unit's
 * object, figure and buddy are all found by its unique tag. Disorder compares the end state with
 * the resting state, and AddWords offers the whole course to scripts.
 */
#include "tests/battle/direction/DirectionStage.h"

#include "assets/ResourceManager.h"
#include "battle/direction/DirectionPreview.h"
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnit.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/presentation/BattleCameraManager.h"
#include "battle/presentation/BattleImageManager.h"
#include "battle/presentation/BattleResourceManager.h"
#include "battle/presentation/FieldUnit.h"
#include "battle/ui/BattleButtonManager.h"
#include "battle/ui/BattleUIManager.h"
#include "battle/ui/BattleUIStateManager.h"
#include "core/master/MasterDataManager.h"
#include "engine/drive/Driver.h"
#include "engine/figure/Figure.h"
#include "engine/view/CameraPicture.h"
#include "engine/view/ImageEffect.h"

namespace Tessmoor::Rix::Battle::Direction {
namespace {

using RixDef::Skill::Kind;

// These helpers look up the instance at each call and dereference it unchecked, so they can be
// used only while the managers exist.
BattleDirectManager& Player() { return *BattleDirectManager::Instance(); }
BattleDirectDataManager& Loaded() { return *BattleDirectDataManager::Instance(); }
BattleResourceManager& Texts() { return *BattleResourceManager::Instance(); }
DirectionPreview& Preview() { return *DirectionPreview::Instance(); }

// Measures the distance, not each axis: an offset of (0.04, 0.04, 0) is about 0.057 long and so
// isn't near.
bool IsNear(Vec3 a, Vec3 b) { return (a - b).Length() < 0.05f; }

/// What the battle's flow does in every frame.
class Scenery : public Component {
 public:
  // No battle runs on this stage, so it has to make this call itself for the background to follow
  // the camera.
  void OnLateFrame() override { BattleImageManager::Instance()->MoveBackgroundByBattleCamera(); }
};

}  // namespace

DirectionStage::DirectionStage(Game& game) : m_Game(game) {
  constexpr int32_t kBackground = 29910001;
  game.Start("veteran", "Empty");
  m_Root = &Node::Instantiate(*Resources::Template("Prefabs/Battle/BattlePrefab"));
  // Adds the preview only if the prefab doesn't bring one; Add and LoadCharacter depend on it.
  m_Root->GetOrAdd<DirectionPreview>();
  BattleImageManager::Instance()->Init();
  BattleCameraManager::Instance()->Init();
  // Comes after the image and camera managers' Init, because its late frame uses them as soon as
  // the tasks below let frames pass.
  m_Root->Add<Scenery>();
  game.Run(BattleFieldManager::Instance()->MapInit({10, 7}, {}));
  BattleUIManager::Instance()->Init();
  BattleButtonManager::Instance()->Init();
  BattleUIStateManager::Instance()->ChangeUIState(BattleUIStateManager::State::Battle);
  ResourceManager& resources = *ResourceManager::Instance();
  game.Run(resources.PreloadAllBattleUnitEffect());
  // The picture has to be loaded before the image manager is told to show it.
  game.Run(resources.PreloadBackground(kBackground));
  BattleImageManager::Instance()->SetBackgroundImage(kBackground);
}

// Checks for the model after the preload, so that an unknown id ends here with its number in the
// message instead of later at a missing figure.
void DirectionStage::LoadCharacter(int64_t mCharaId) {
  m_Game.Run(Preview().PreloadCharaResource({mCharaId}));
  if (!ResourceManager::Instance()->GetCharaModel(mCharaId)) {
    throw std::runtime_error(Fill("there is no character {0}", mCharaId));
  }
}

BattleUnit& DirectionStage::Add(int64_t mCharaId, UnitType side, Vec2 pos) {
  LoadCharacter(mCharaId);
  const UnitPtr unit = Preview().CreateUnitData(mCharaId, side);
  // Marks the unit as displayed, which TargetsOf requires of a target; Replace takes the mark away
  // again.
  unit->IsDisp = true;
  m_Game.Run(Preview().AppearanceUnit(unit, pos));
  // A new unit isn't in its resting motion at once. Disorder expects "idling", so the unit is
  // handed out only when it has got there.
  m_Game.WaitFor("the unit stands", [&] { return FigureOf(*unit).MotionName() == "idling"; });
  return *unit;
}

// The buddy joins the unit's side and is remembered under the unit's tag, where Cast looks it up.
// A second buddy for the same unit replaces the remembered id.
void DirectionStage::AddBuddy(BattleUnit& unit, int64_t mCharaId) {
  LoadCharacter(mCharaId);
  Preview().CreateSubUnitData(unit, mCharaId, unit.unitType);
  m_Buddies[unit.UniqueTag()] = mCharaId;
}

Node& DirectionStage::ObjectOf(const BattleUnit& unit) {
  return *BattleUnitManager::Instance()->GetUnitObject(unit.UniqueTag());
}

Figure& DirectionStage::FigureOf(const BattleUnit& unit) {
  return *BattleAnimationManager::Instance()->GetUnitSa(unit.UniqueTag());
}

// Enters everyone anew after DirectInit. The order of the active entries is what tells the two
// kinds of pair apart: the one who leads is added first.
void DirectionStage::Cast(BattleUnit& actor, const Units& targets, Pair pair) {
  const std::string& tag = actor.UniqueTag();
  // Runs only for a pair, so a unit without a buddy is fine with Pair::No; with a pair, at()
  // throws if AddBuddy wasn't called. The buddy is entered under the unit's tag but with its own
  // character id and figure.
  const auto addBuddy = [&] {
    Figure* sa = BattleAnimationManager::Instance()->GetSubUnitSa(tag);
    Player().AddActiveDirectUnit(m_Buddies.at(tag), tag, &sa->GetNode(), sa, false, 0, false, 0, true);
  };
  Player().DirectInit();
  if (pair == Pair::BuddyLeads) addBuddy();
  // An actor among its own targets gets the heal in its active entry, and the loop below skips it
  // so that it isn't entered a second time as a target.
  const int32_t ownHeal = std::ranges::count(targets, &actor) ? kHeal : 0;
  Player().AddActiveDirectUnit(actor.mCharaId, tag, &ObjectOf(actor), &FigureOf(actor), false, 0, false, ownHeal,
                               false);
  if (pair == Pair::UnitLeads) addBuddy();
  for (const BattleUnit* unit : targets) {
    if (unit == &actor) continue;
    // A player's unit that acts on an enemy gives it damage 1234 and heal 0; on another player's
    // unit it is damage 0 and heal 567.
    const bool isAlly = unit->unitType == actor.unitType;
    Player().AddTargetDirectUnit(unit->mCharaId, unit->UniqueTag(), &ObjectOf(*unit), &FigureOf(*unit), false,
                                 isAlly ? 0 : kDamage, false, isAlly ? kHeal : 0);
  }
}

// Takes the skill from the character's row, gives the player its name for display, and then loads
// resources and timeline. Enemies' directions are found by the row's direction id, those of other
// characters by character id and kind.
std::string DirectionStage::Load(int64_t mCharaId, Kind kind) {
  const MasterDataManager& tables = *MasterDataManager::Instance();
  // Kinds count from 10 here, so kind 12 is the entry at index 2. An index past the character's
  // skills throws from at().
  const auto row = tables.GetMSkillActive(tables.GetMChara(mCharaId)->command_skill_ids.at(int(kind) - 10));
  if (!row) throw std::runtime_error("the character has no such skill");
  Player().CommandName = row->name;
  Player().CommandNameRuby = row->nameRuby;
  Player().CommandKind = kind;
  const bool isEnemy = BattleUnit::IsCommonEnemy(mCharaId);
  Data::ActiveSkill skill;
  skill.directId = row->directId;
  m_Game.Run(isEnemy ? Texts().PreloadEnemyCommandDirection(kind, skill) : Texts().PreloadDirection(mCharaId));
  m_Game.Run(Texts().PreloadBattleEffects());
  m_Game.Run(isEnemy ? Loaded().LoadEnemyCommandDirectionData(skill.directId)
                     : Loaded().LoadDirectionData(mCharaId, kind));
  return isEnemy ? Texts().GetEnemyCommandDirection(skill.directId) : Texts().GetDirection(mCharaId, kind);
}

// There is no skill row to read for a pair, so the name shown is a fixed one and only the
// direction id is needed.
std::string DirectionStage::LoadCoop(int32_t directId) {
  Player().CommandName = "協力技";
  Player().CommandNameRuby = "";
  Player().CommandKind = Kind::Coop;
  m_Game.Run(Texts().PreloadCoopDirection(directId));
  m_Game.Run(Texts().PreloadBattleEffects());
  m_Game.Run(Loaded().LoadCoopDirectionData(directId));
  return Texts().GetCoopDirection(directId);
}

// Makes a single variant, with its elements in the list at the same index. BattleTarget isn't
// touched, so TargetsOf still goes by what was loaded before.
void DirectionStage::Load(float totalTime, std::vector<DirectionElement> elements, float speed) {
  Loaded().GeneralDirectData.DirectionData = {{totalTime, speed}};
  Loaded().DirectionElementsList = {std::move(elements)};
  // The effects to load are entered from the direction's text, so the data must be set before this
  // line and the preload must follow it.
  Texts().EntryPreloadBattleEffects(Loaded().GetDirectionJson());
  m_Game.Run(Texts().PreloadBattleEffects());
}

void DirectionStage::Begin() {
  m_Playing = Player().Start(Player().BattleDirectStart());
  // The second condition ends the wait if the task is over without ever playing a timeline.
  m_Game.WaitFor("the timeline", [&] { return Player().IsPlayDirection() || m_Playing.IsEnded(); });
}

void DirectionStage::Finish() {
  m_Game.WaitFor("the direction's end", [&] { return m_Playing.IsDone(); });
}

std::string DirectionStage::ScreenDisorder() {
  std::string found;
  // Collects instead of stopping at the first difference, so the result can read "the speed; the
  // banner; ".
  const auto expect = [&](bool isFine, const std::string& what) { found += isFine ? "" : what + "; "; };
  const BattleCameraManager& cameras = *BattleCameraManager::Instance();
  const Node& root = cameras.GetNode();
  expect(World::Get().TimeScale() == BattleManager::Instance()->AllBattleSpeed(), "the speed");
  expect(IsNear(cameras.GetPosition(), CameraParam::GetCenterPos()), "the camera's place");
  expect(IsNear(cameras.GetLocalEulerAngles(), CameraParam::CENTER_ROTATION), "the camera's turn");
  // Shakes and moves act below the root as well, so each camera must be back at its parent's
  // origin and have no target.
  for (const Camera* camera : root.Find("BattleCamera")->GetAllBelow<Camera>()) {
    expect(IsNear(camera->GetNode().LocalPosition(), {}) && !camera->Target(), camera->NodeName());
  }
  for (const MotionBlur* blur : root.GetAllBelow<MotionBlur>()) expect(!blur->IsOn(), "blur of " + blur->NodeName());
  expect(root.GetBelow<CameraPicture>(true)->IsEnabled(), "the direction render is hidden");
  expect(root.FindDeep("FieldBaseImage")->Scale() == Vec3(1, 1, 1), "the ground's size");
  expect(root.FindDeep("MapBackEffect0")->IsActive(), "map effects are hidden");
  expect(root.FindDeep("UseCommandName")->Get<CanvasGroup>()->alpha == 0, "the banner");
  expect(!root.FindDeep("DirectSkipTouchBtn")->Get<Image>()->IsOn(), "the skip area");
  // Only these two pictures must be off; other graphics under the canvas root may be on.
  for (const Graphic* picture : root.Find("CanvasRoot")->GetAllBelow<Graphic>()) {
    const std::string& name = picture->NodeName();
    if (name == "MaskImage" || name == "SpecialBGImage") expect(!picture->IsOn(), name);
  }
  for (const Canvas* canvas : root.GetAllBelow<Canvas>()) {
    const std::string& name = canvas->NodeName();
    // Canvases for characters and foreground must have no children at all, so even an inactive
    // effect is reported. Cut-ins may stay in the tree as long as they are inactive.
    for (const Node* child : canvas->GetNode().Children()) {
      if (name.starts_with("Chara") || name.starts_with("Foreground")) expect(false, "the effect " + child->Name());
      if (name == "CutinCanvas") expect(!child->IsActive(), "a cut-in");
    }
  }
  return found;
}

std::string DirectionStage::Disorder() const {
  std::string found = ScreenDisorder();
  const auto expect = [&](bool isFine, const std::string& what) { found += isFine ? "" : what + "; "; };
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  // Compares figures and not tags, because a buddy is entered under the tag of its unit.
  const auto takesPart = [](const std::vector<BattleDirectManager::DirectionUnitData>& units, Figure& sa) {
    return std::ranges::any_of(units, [&](const auto& unit) { return unit.m_Sa == &sa; });
  };
  for (const BattleUnit* unit : BattleUnitManager::Instance()->GetDispAllUnits()) {
    const std::string of = Fill(" of {0}", unit->mCharaId);
    Figure& sa = FigureOf(*unit);
    // Units of the last Cast must be at full colour, the others at half: a bystander is expected
    // at {0.5, 0.5, 0.5, 1}. The lists therefore have to be still those of the direction just
    // played.
    const bool isBright =
        takesPart(Player().GetActiveDirectUnitList(), sa) || takesPart(Player().GetTargetDirectUnitList(), sa);
    const float shade = isBright ? 1 : 0.5f;
    expect(sa.IsOn() && sa.color.Get() == Color{shade, shade, shade, 1}, "the colour" + of);
    // The place is worked out from the unit's cell and size, so a unit that a direction moved must
    // be back on its cell.
    expect(IsNear(ObjectOf(*unit).WorldPosition(), field.GetFieldObjCenterPos(field.GetUnitPos(*unit), unit->objSize)),
           "the place" + of);
    expect(IsNear(sa.GetNode().Scale(), FieldUnit::FieldUnitSize) && sa.order == 0, "size or order" + of);
    expect(sa.MotionName() == "idling" && sa.Motion()->speed == 1, "the motion" + of);
    // A unit without a buddy passes; an existing buddy must be hidden and back at its waiting
    // place.
    const Figure* buddy = BattleAnimationManager::Instance()->GetSubUnitSa(unit->UniqueTag());
    expect(!buddy || (!buddy->IsActive() && IsNear(buddy->GetNode().WorldPosition(), FieldUnit::DefaultUnitPos)),
           "the buddy" + of);
  }
  return found;
}

void DirectionStage::AddWords(Game& game) {
  using V = const Driver::Values&;
  // Both words share this holder, which stays empty until "directions" is used. The shared pointer
  // keeps it alive as long as the words exist.
  const auto stage = std::make_shared<std::optional<DirectionStage>>();
  game.Words().Add("directions", "starts the game on a battle's field, without a battle", [&game, stage](V) {
    stage->emplace(game);
    // Enemies 1000001000, 1000003000 and 1000005000 come to (3, 3), (2, 4) and (3, 2), players
    // 5000, 6000 and 7000 to (7, 2), (8, 3) and (7, 4). Row 3 of columns 4 and 6 stays free for
    // the actor that Replace adds.
    for (int i = 0; i < 3; ++i) {
      (*stage)->Add(1000001000 + 2000 * i, UnitType::Enemy, {float(3 - i % 2), float(3 + i - i / 2 * 3)});
      (*stage)->Add(5000 + 1000 * i, UnitType::Player, {float(7 + i % 2), float(2 + i)});
    }
  });
  game.Words().Add("direction CHARA SKILL [BUDDY]", "begins that of skill 0 to 3, or with a buddy that of this id",
                   [stage](V v) {
                     // Throws if "directions" wasn't used before.
                     DirectionStage& on = stage->value();
                     // Without a third value the buddy id is 0, which Replace takes as no buddy.
                     on.Replace(std::stoll(v[0]), int32_t(v.Number(1)), std::stoll(v.Or(2, "0")));
                     on.Begin();
                   });
}

void DirectionStage::Replace(int64_t mCharaId, int32_t skill, int64_t buddyId) {
  // Lets a running direction end first, so that its actor isn't taken away while it plays.
  if (m_Playing) Finish();
  BattleFieldManager& field = *BattleFieldManager::Instance();
  if (m_Actor) {
    // The former actor isn't destroyed but hidden, moved off the field to free its cell, and no
    // longer counted as a possible target.
    m_Actor->IsDisp = false;
    ObjectOf(*m_Actor).SetActive(false);
    field.UpdateUnitPos(BattleFieldManager::kFiledOutPos, m_Actor->UniqueTag());
  }
  const bool isEnemy = BattleUnit::IsCommonEnemy(mCharaId);
  m_Actor = &Add(mCharaId, isEnemy ? UnitType::Enemy : UnitType::Player, {isEnemy ? 4.0f : 6.0f, 3});
  if (buddyId) AddBuddy(*m_Actor, buddyId);
  // The same number has two meanings: with a buddy it is the direction's id, otherwise 0 to 3
  // becomes kind 10 to 13.
  buddyId ? LoadCoop(skill) : Load(mCharaId, Kind(10 + skill));
  BattleAnimationManager::Instance()->AllUnitEffectAlpha(1, 0);
  // Has to follow the loading, since TargetsOf reads the new direction's target.
  Cast(*m_Actor, TargetsOf(*m_Actor), buddyId ? Pair::UnitLeads : Pair::No);
}

Units DirectionStage::TargetsOf(const BattleUnit& actor) const {
  using K = TargetKind;
  // The stored number is one below the enumeration's value, so 0 stands for the kind with value 1.
  const auto isOneOf = [kind = K(Loaded().GeneralDirectData.BattleTarget + 1)](std::initializer_list<K> kinds) {
    return std::ranges::count(kinds, kind) > 0;
  };
  // These kinds need no target entries; Cast enters the actor as active in any case.
  if (isOneOf({K::Self, K::Map})) return {};
  const bool isFriendly = isOneOf({K::AllyMemberSingle, K::AllyArea, K::AllyAll, K::AllyMemberArea, K::AllyMemberAll,
                                   K::AllyAreaFree, K::AllyMemberAreaFree, K::AllySingle});
  // Keeps displayed units whose side fits: for a friendly kind those of the actor's side,
  // otherwise the opponents. The actor itself is left out even when its own side is meant.
  Units targets = BattleUnitManager::Instance()->GetUnits([&](const BattleUnit& unit) {
    return unit.IsDisp && &unit != &actor && (unit.unitType == actor.unitType) == isFriendly;
  });
  if (isOneOf({K::EnemySingle, K::AllyMemberSingle, K::AllySingle})) targets.resize(1);
  return targets;
}

}  // namespace Tessmoor::Rix::Battle::Direction

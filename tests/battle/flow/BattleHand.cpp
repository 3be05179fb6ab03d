/*
 * Plays a battle the way a player would, for tests and for scripts: it enters the scene, taps
 * commands and cells, and waits for the states that follow. Enter stores a request and opens the
 * scene; after that most steps end in WaitTurn, which leaves the battle where the next command can
 * be given. Shortcuts such as Put, Attach and Charge change the model directly and then bring the
 * screen into line with it. AddWords offers the same steps to scripts under plain names.
 */
#include "BattleHand.h"

#include "app/TransitionSceneManager.h"
#include "base/Text.h"
#include "battle/events/StatusDebuffs.h"
#include "battle/flow/Managers.h"
#include "battle/flow/SelectPosCommand.h"
#include "battle/flow/SelectTarget.h"
#include "battle/input/CommandSkill.h"
#include "battle/presentation/FieldUnit.h"
#include "engine/App.h"
#include "engine/drive/Driver.h"
#include "engine/drive/Sight.h"
#include "localserver/Server.h"
#include "localserver/Sortie.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::Battle {

using RixDef::Skill::Kind;

namespace {
// Being in a state isn't enough for a tap: its routine must also have come to the point where it
// waits for input. Each state has its own enumeration of routines, hence the template.
template <class Routine>
bool IsIdling(EState state) {
  return BattleHand::State() == state &&
         BattleStateManager::Instance()->nowRoutineValue() == int32_t(Routine::SelectIdling);
}
}  // namespace

void BattleHand::AddWords(Game& game) {
  using V = const Driver::Values&;
  Driver& words = game.Words();
  // Each stands in the transcript as it is: what it does besides taps couldn't be repeated from them.
  const auto add = [&](std::string name, const char* values, const char* help, void (*deed)(BattleHand, V)) {
    // The name and the deed are copied, as they are gone when the word is used later. The game is
    // held by reference and has to outlive its words.
    words.Add(name + values, help, [&game, name, deed](V v) {
      std::string line = name;
      // The line is put together again from the name and its values: "battle" with 10010102 and 0
      // gives "battle 10010102 0".
      for (const std::string& value : v.words) line += " " + value;
      game.Act(line, [&] { deed(BattleHand(game), v); });
    });
  };
  add("battle", " STAGE [AUTO]", "opens it with the first party; 1 lets the computer play",
      [](BattleHand hand, V v) { hand.Enter(int32_t(v.Number(0)), v.Or(1, 0) != 0); });
  add("wait turn", "", "until the player has to choose a command", [](BattleHand hand, V) { hand.WaitTurn(); });
  add("wait state", " NAME", "until the battle is in it: Fighting, Judge, ...",
      [](BattleHand hand, V v) { hand.game.WaitFor("the state " + v[0], [&] { return Name(State()) == v[0]; }, 600); });
  add("wait result", "", "until the battle is decided", [](BattleHand hand, V) {
    hand.HurryTo("a result",
                 [] { return State() == EState::Judge && TheBattle().battleResult != BattleManager::Result::None; });
  });
  add("approach", "", "moves the acting unit towards the enemy", [](BattleHand hand, V) { hand.Approach(); });
  add("touch enemy", "", "taps the cell of the first living enemy",
      [](BattleHand hand, V) { hand.TapCell(PosOf(*TheUnits().GetAliveUnits(UnitType::Enemy).at(0))); });
  add("poison", "", "the acting unit falls at its turn's end; the others get ailments", [](BattleHand hand, V) {
    const EventId ailments[] = {EventId::DBF_Sleep, EventId::DBF_Silent, EventId::DBF_Stone, EventId::DBF_Stun};
    size_t next = 0;
    for (BattleUnit* unit : TheUnits().GetAllyMemberAliveUnits(Active())) {
      // The four ailments are dealt out in turn, so a fifth ally would get the first one again.
      Attach(*unit, ailments[next++ % std::size(ailments)], AilmentBase::Param::Create(1, true));
    }
    Attach(Active(), EventId::DBF_Poison, DBF_Poison::Param::Create(3, true));
    // With one hit point left, the poison is sure to be fatal.
    Active().SetCurrentHp(1);
    hand.Charge();
  });
  add("bring enemy", "", "puts one before the acting unit, and makes all its skills ready", [](BattleHand hand, V) {
    BringEnemy();
    hand.Charge();
  });
}

void BattleHand::Enter(int32_t stage, bool isAuto) {
  auto request = RequestGetBattleInitData::Make();
  request.stage_id = stage;
  request.main_party_no = 1;
  Enter(request, isAuto);
}

void BattleHand::Enter(const RequestGetBattleInitData& request, bool isAuto) {
  using RixDef::Battle::AutoPlayKind;
  game.server.Change(LocalServer::OpenAllStages);
  SaveDataManager& store = *SaveDataManager::Instance();
  // An older battle left in the store would otherwise be there to go on with, in place of this
  // request.
  store.BinaryCacheDelete(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA);
  store.BinaryCacheSave(SaveKeys::KEY_BATTLE_PREPARE_DATA, request, 36000);
  store.BinarySave(SaveKeys::KEY_BINARY_BATTLE_AUTO, int32_t(isAuto ? AutoPlayKind::On : AutoPlayKind::Off));
  Enter();
}

void BattleHand::Enter() {
  // The reference turns null when the old scene is destroyed. The wait needs that as well as a new
  // manager, or it would take the battle being left for the new one.
  const Ref<BattleStateManager> before = BattleStateManager::Instance();
  auto& scenes = *TransitionSceneManager::Instance();
  scenes.Start(scenes.Transition(TransitionScene::Create("Battle")));
  game.WaitFor("the battle's scene", [&] { return !before && BattleStateManager::Instance(); });
}

EState BattleHand::State() {
  // Asked in every frame: without a battle, `Instance` would search all nodes.
  return BattleStateManager::IsInstance() ? BattleStateManager::Instance()->NowState() : EState::None;
}
BattleUnit& BattleHand::Active() { return ActingUnit(); }
Vec2 BattleHand::PosOf(const BattleUnit& unit) { return TheField().GetUnitPos(unit); }
std::string BattleHand::Chip(Vec2 pos) { return Fill("chip{0}_{1}", int(pos.x), int(pos.y)); }

std::string BattleHand::Button(Kind command) {
  static const std::map<Kind, std::string> kNames = {{Kind::ActiveNormal, "NormalBtn"},
                                                     {Kind::ActiveSpecial1, "Special1Btn"},
                                                     {Kind::ActiveSpecial2, "Special2Btn"},
                                                     {Kind::ActiveSecret, "SecretBtn"},
                                                     {Kind::Coop, "CoopBtn"}};
  // A command without a button of its own, such as None, throws here; waiting has its own button,
  // which Pass taps.
  return "CommandUI//" + kNames.at(command);
}

// Large steps of 0.1 get through long stretches quickly. The condition is asked before each step,
// so nothing moves if it holds already, and after some 30000 steps the game fails with the state
// it hangs in.
void BattleHand::HurryTo(const std::string& what, const std::function<bool()>& done) {
  for (int frames = 0; !done(); ++frames) {
    if (frames > 30000) game.Fail(what + " doesn't come; the battle is in " + std::string(Name(State())));
    App::Get()->Step(0.1);
  }
}

void BattleHand::WaitState(EState state) {
  game.WaitFor("the state " + std::string(Name(state)), [state] { return State() == state; });
}

void BattleHand::WaitTurn() {
  // The computer's turns can pass through the same state, so the turn must also be a human one.
  HurryTo("the player's turn",
          [] { return IsIdling<SelectPosCommandRoutine>(EState::SelectPosCommand) && TheBattle().IsHumanTurn(); });
  game.Wait(0.3);
}

void BattleHand::Pass() {
  const int32_t turn = TheBattle().nowTurnNum();
  game.Tap("CommandUI//Wait");
  // Later turns count too, because the computer may have acted before the player is asked again.
  HurryTo("the next turn", [turn] { return TheBattle().nowTurnNum() > turn; });
  WaitTurn();
}

void BattleHand::TapCell(Vec2 pos) {
  const Node& chip = game.At(Chip(pos));
  // The view is dragged until the cell can be seen and reached, but at most six times.
  for (int tries = 0; tries < 6 && !(Sight::IsSeen(chip) && Sight::Reach(chip)); ++tries) {
    const Vec2 way = Vec2{480, 270} - PixelsOf(chip).Center();
    // Each drag is 200 long towards the middle: a cell centred at 880,270 is 400 to the right, so
    // the way is -400,0 and the drag -200,0.
    game.DragAt({480, 270}, way * (200 / way.Length()), 40);
  }
  const BattleUnit* unit = TheField().GetFieldUnit(pos);
  const Vec2 middle = Sight::Reach(chip).value_or(Vec2());
  const BattleUnit* inFront = FieldUnit::UnitAt(middle);
  // A figure standing in front would take the tap. If it isn't the cell's own unit, the tap goes 3
  // pixels to the left of that figure.
  if (!unit || !inFront || inFront == unit) return game.Tap(Chip(pos));
  game.TapAt(Sight::ToPlace({FieldUnit::PixelsOfFigure(*inFront).x - 3, middle.y}));
}

Vec2 BattleHand::HeadOf(const BattleUnit& unit) {
  const Rect figure = FieldUnit::PixelsOfFigure(unit);
  // Measured from the lower edge: a figure at 100 with a height of 50 has its head at 140.
  return Sight::ToPlace({figure.Center().x, figure.y + 0.8f * figure.height});
}

void BattleHand::Approach() {
  const BattleFieldManager& field = TheField();
  // There has to be a living rival, as the result is used unchecked.
  const Vec2 goal = PosOf(*TheUnits().GetNearestRivalUnit(Active()));
  // The reach is counted from where the turn started, so a second call in the same turn gains
  // nothing. Of equally near cells the first is taken.
  const Vec2 best = std::ranges::min(field.GetMovablePos(TheBattle().turnStartData().activeUnitPos, Active()), {},
                                     [&](Vec2 cell) { return field.CalcBoxDistance(cell, goal); });
  // Tapping its own cell wouldn't move the unit, and the wait below would never end.
  if (best == PosOf(Active())) return;
  TapCell(best);
  game.WaitFor("the move", [&] { return PosOf(Active()) == best; });
  WaitTurn();
}

void BattleHand::Choose(Kind command) {
  game.Tap(Button(command));
  game.WaitFor("the aim", [] { return IsIdling<SelectTargetRoutine>(EState::SelectTarget); });
  game.Step(13);  // the eye draws back
}

void BattleHand::TapResult() {
  HurryTo("the end", [this] {
    // Judge begins before the result can be tapped away, so the touch layer must be seen and its
    // image switched on.
    return State() == EState::Judge && game.IsSeen("TouchScreenTop/*") &&
           game.At("TouchScreenTop/*").Get<Image>()->IsOn();
  });
  game.TapAt({480, 400});
  game.WaitFor("the way out", [] { return State() != EState::Judge; });
}

void BattleHand::Put(BattleUnit& unit, Vec2 pos) {
  if (pos != PosOf(unit)) TheField().UpdateUnitPos(TheField().GetPopPos(pos), unit.UniqueTag());
  // The cell is asked for again, because GetPopPos decides where the unit really goes and that
  // needn't be the wanted one.
  ObjectOf(unit)->SetWorldPosition(TheField().GetFieldObjCenterPos(PosOf(unit), unit.objSize));
}

BattleUnit& BattleHand::BringEnemy() {
  BattleUnit& enemy = *TheUnits().GetAliveUnits(UnitType::Enemy).at(0);
  // The enemy lands one cell lower in x than the acting unit, or wherever Put finds a place for
  // it.
  Put(enemy, PosOf(Active()) - Vec2{1, 0});
  return enemy;
}

void BattleHand::Attach(BattleUnit& unit, EventId id, EventParam param) {
  ReserveEventData data{.id = id, .eventParam = std::move(param)};
  unit.AttachEventForce(std::make_shared<ReserveEventData>(std::move(data)), nullptr, 100);
}

void BattleHand::Charge() {
  Active().DecreaseRecastAll(99);
  Active().SetSecretGaugeValueDirect(Active().GetSecretGaugeMax());
  // The buttons are set after the values, as they would otherwise show the state before the
  // charge.
  for (Kind kind : RixDef::Skill::kSelectableSkillTable) TheUI().CommandUI().SetBtnData(Active(), kind);
  // Entering the state afresh also ends whatever choice was open, and WaitTurn then makes sure
  // that commands are taken again.
  BattleStateManager::Instance()->ForceState(EState::SelectPosCommand);
  game.Step(2);
  WaitTurn();
}

}  // namespace Tessmoor::Rix::Battle

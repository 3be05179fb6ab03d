/*
 * Runs the preview of a direction from the list and back again. Init and PreloadSkills start loads
 * in the background and keep their handles, and PlaceTargets waits for them before it uses the
 * models. Preview is the main path: it hides the list, loads the direction, places actors and
 * dummies, plays, clears the units and shows the list again. The direction's own target kind
 * decides through one table how many dummies stand where and on which side.
 */
#include "archive/confirmdirect/ArchiveConfirmDirectManager.h"

#include "archive/confirmdirect/ArchiveConfirmDirectUnitManager.h"
#include "assets/BackgroundManager.h"
#include "assets/ResourceManager.h"
#include "base/Random.h"
#include "battle/direction/BattleDirectDataManager.h"
#include "battle/direction/BattleDirectManager.h"
#include "battle/direction/DirectionPreview.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleUnit.h"
#include "battle/presentation/BattleCameraManager.h"
#include "battle/presentation/BattleImageManager.h"
#include "battle/presentation/BattleResourceManager.h"
#include "battle/presentation/MapEffect.h"
#include "header/CommonHeaderManager.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::Archive::ConfirmDirect {
namespace {

using Battle::TargetKind;
using Battle::UnitType;
using Battle::Direction::BattleDirectDataManager;
using Battle::Direction::DirectionPreview;
using RixDef::Skill::Kind;

// In seconds. The camera and the background move for this long, and ShowList waits as long before
// it turns its own camera on.
constexpr float kViewTime = 0.04f;

struct Dummies {
  int32_t range = 0;
  int32_t most = 0;  // there is at least one, unless this is 0
  UnitType side = UnitType::None;
};

// One table for range, greatest number and side, so the three getters can't disagree. EnemyArea
// gives {3, 4, Enemy}: up to four enemies at range 3. The free area kinds keep a range but get no
// dummies, and an unlisted kind gets nothing at all.
Dummies DummiesOf(TargetKind kind) {
  using enum TargetKind;
  switch (kind) {
    case EnemySingle:
      return {1, 1, UnitType::Enemy};
    case EnemyArea:
      return {3, 4, UnitType::Enemy};
    case EnemyAll:
      return {99, 4, UnitType::Enemy};
    case EnemyAreaFree:
      return {3, 0, UnitType::Enemy};
    case AllySingle:
    case AllyMemberSingle:
      return {1, 1, UnitType::Player};
    case AllyArea:
    case AllyMemberArea:
      return {3, 3, UnitType::Player};
    case AllyAll:
    case AllyMemberAll:
      return {99, 3, UnitType::Player};
    case AllyAreaFree:
    case AllyMemberAreaFree:
      return {3, 0, UnitType::Player};
    default:
      return {};
  }
}

// For a coop entry direct_id names the coop direction and is no Kind, so it must not be cast.
// Otherwise its number is the Kind itself.
Kind KindOf(const ConfirmDirectData& data) { return data.is_coop ? Kind::Coop : Kind(data.direct_id); }
bool HasModel(int64_t mCharaId) { return ResourceManager::Instance()->GetCharaModel(mCharaId); }

void MoveView(Vec3 position, Vec3 rotation) {
  Battle::BattleCameraManager::Instance()->RotateCamera(rotation, kViewTime);
  Battle::BattleCameraManager::Instance()->MoveCameraPos(position, kViewTime);
  Battle::BattleImageManager& images = *Battle::BattleImageManager::Instance();
  // The background follows the camera sideways only and keeps its default height.
  images.MoveBackgroundPos(position.x, images.m_BgDefaultPos.y, kViewTime, Ease::OutQuad, 0);
}

}  // namespace

int32_t ArchiveConfirmDirectManager::GetRange(TargetKind targetKind) { return DummiesOf(targetKind).range; }
UnitType ArchiveConfirmDirectManager::GetTargetType(TargetKind targetKind) { return DummiesOf(targetKind).side; }

int32_t ArchiveConfirmDirectManager::GetTargetCount(TargetKind targetKind) {
  const int32_t most = DummiesOf(targetKind).most;
  // EnemyArea has a most of 4 and draws with Range(1, 4). A most of 0 or 1 is returned without a
  // draw.
  return most > 1 ? Random::Range(1, most) : most;
}

ArchiveConfirmDirectManager::ArchiveConfirmDirectManager() = default;

// Must run before SelectedMCharaId, SetupUnit or PreloadSkills are used, as they rely on the id
// that is read here.
void ArchiveConfirmDirectManager::Init() {
  constexpr bool isHashName = false;
  m_SelectedMCharaId = SaveDataManager::Instance()->BinaryLoad<int64_t>(
      std::string(RixDef::Archive::kKeyConfirmDirectMCharaId), "", isHashName);
  m_ArchiveConfirmDirectObject->Init();
  // The dummies are drawn by chance later, so all six candidates are loaded ahead. Nothing is
  // awaited here, and the list can open meanwhile.
  for (const int64_t id : m_TargetCharaIdList) {
    m_Loads.push_back(Start(ResourceManager::Instance()->PreloadCharaModel(id)));
  }
  m_Loads.push_back(Start(ResourceManager::Instance()->PreloadAllBattleUnitEffect()));
}

void ArchiveConfirmDirectManager::PreloadSkills() {
  m_Loads.push_back(Start(DirectionPreview::Instance()->PreloadCharaResource({m_SelectedMCharaId})));
  m_Loads.push_back(Start(Battle::BattleResourceManager::Instance()->PreloadBattleEffects()));
}

void ArchiveConfirmDirectManager::OnLateFrame() {
  // Frames can pass before the controller has reached the camera's Init, since it awaits the map
  // first.
  if (Battle::BattleCameraManager::Instance()->IsInit()) {
    Battle::BattleImageManager::Instance()->MoveBackgroundByBattleCamera();
  }
}

// Serves the first opening as well as the return from a preview, so it puts the view back and has
// the rows built anew each time.
Task<> ArchiveConfirmDirectManager::ShowList() {
  MoveView(Battle::CameraParam::BATTLE_DIRECT_POS, Battle::CameraParam::BATTLE_DIRECT_ROTATION);
  Battle::BattleFieldManager::Instance()->AllMapchipHide();
  Battle::MapEffect::Instance()->HideStateMapEffect();
  // Lets the camera move end before the list's camera is switched on.
  co_await Seconds(kViewTime);
  m_MainCamera->SetEnabled(true);
  m_ArchiveConfirmDirectObject->Show();
  CommonHeaderManager::Instance()->ShowButtonHeader();
}

void ArchiveConfirmDirectManager::Hide() {
  m_MainCamera->SetEnabled(false);
  m_ArchiveConfirmDirectObject->Hide();
  CommonHeaderManager::Instance()->Hide();
}

Task<> ArchiveConfirmDirectManager::Preview(size_t idx) {
  // Set before the first await, so a second press on a row is turned away while the curtain is
  // still closing.
  m_IsPreview = true;
  DirectionPreview& stage = *DirectionPreview::Instance();
  co_await stage.CloseCurtain();
  Hide();
  BackgroundManager::Instance()->Hide();
  m_HeaderCamera->SetEnabled(false);
  MoveView(Battle::CameraParam::DEFAULT_POS, Battle::CameraParam::DEFAULT_ROTATION);
  stage.ResetInitPosList();
  stage.SetEnemyPreview(false);

  // A copy, because it is used across many awaits, during which a reference into the list could go
  // stale. An index outside the list throws.
  const ConfirmDirectData data = ArchiveConfirmDirectDataManager::Instance()->GetDataByIdx(idx);
  co_await LoadDirection(data);
  // When a model is missing, nothing is played, but the clearing and the way back to the list
  // below still run.
  if (co_await PlaceActors(data)) {
    // The stored number is one lower than the enum's, so 0 becomes TargetKind(1). It belongs to
    // the direction that was loaded last, so LoadDirection has to come first.
    co_await PlaceTargets(TargetKind(BattleDirectDataManager::Instance()->GeneralDirectData.BattleTarget + 1));
    co_await Play(data);
  }
  // Comes after the play has ended, and also clears up when no actors could be placed.
  ArchiveConfirmDirectUnitManager::Instance()->Reset();
  co_await Seconds(0.5);

  m_HeaderCamera->SetEnabled(true);
  co_await ShowList();
  BackgroundManager::Instance()->Show();
  co_await stage.OpenCurtain();
  m_IsPreview = false;
}

// The entry is taken by value, so the coroutine owns it across its awaits. A coop direction is
// found by its own id, any other by the selected character and the Kind.
Task<> ArchiveConfirmDirectManager::LoadDirection(ConfirmDirectData data) {
  if (data.is_coop) {
    co_await Battle::BattleResourceManager::Instance()->PreloadCoopDirection(data.direct_id);
    co_await BattleDirectDataManager::Instance()->LoadCoopDirectionData(data.direct_id);
  } else {
    co_await BattleDirectDataManager::Instance()->LoadDirectionData(m_SelectedMCharaId, KindOf(data));
  }
}

Task<bool> ArchiveConfirmDirectManager::PlaceActors(ConfirmDirectData data) {
  DirectionPreview& stage = *DirectionPreview::Instance();
  ArchiveConfirmDirectUnitManager& cast = *ArchiveConfirmDirectUnitManager::Instance();
  std::vector<int64_t> actors = {m_SelectedMCharaId};
  if (data.is_coop) actors.push_back(data.coop_chara_id);
  co_await stage.PreloadCharaResource(actors);
  // Checked before any unit is made, so a false result leaves no half-filled field behind.
  if (!std::ranges::all_of(actors, HasModel)) co_return false;

  const Battle::UnitPtr main = stage.CreateUnitData(m_SelectedMCharaId, UnitType::Player);
  main->IsDisp = true;
  // The unit has to appear before it is given its part, since AddActive looks up its node and
  // figure by its tag.
  co_await stage.AppearanceUnit(main, kActorCell);
  if (!data.is_coop) {
    cast.AddActive(*main);
    co_return true;
  }
  // Comes before AddSubActive, which needs the partner's figure to exist.
  stage.CreateSubUnitData(*main, data.coop_chara_id, UnitType::Player);
  // The order of the two calls sets who leads. If is_main is true, the selected character is added
  // first and the partner second; if it is false, the partner goes first.
  if (data.is_main) cast.AddActive(*main);
  cast.AddSubActive(*main, data.coop_chara_id);
  if (!data.is_main) cast.AddActive(*main);
  co_await stage.AppearanceSubUnit(main);
  co_return true;
}

Task<> ArchiveConfirmDirectManager::PlaceTargets(TargetKind targetKind) {
  // Waits for everything that Init and PreloadSkills began. The handles stay in the list, so a
  // later preview passes over loads that have long ended.
  for (const TaskHandle& load : m_Loads) co_await Ended(load);
  DirectionPreview& stage = *DirectionPreview::Instance();
  std::vector<TaskHandle> arrivals;
  for (int32_t left = GetTargetCount(targetKind); left > 0; --left) {
    // Each draw is independent, so the same character may stand on the field twice. With six
    // candidates the index comes from Range(0, 5).
    const int64_t id = m_TargetCharaIdList[size_t(Random::Range(0, int(m_TargetCharaIdList.size()) - 1))];
    co_await ResourceManager::Instance()->PreloadCharaModel(id);  // once more, if the first try has failed
    // A dummy without a model is left out and not replaced, so fewer may stand there than were
    // drawn.
    if (!HasModel(id)) continue;
    const Battle::UnitPtr dummy = stage.CreateUnitData(id, GetTargetType(targetKind));
    dummy->IsDisp = true;
    const Vec2 cell = stage.GetRandomInitTargetPos(kActorCell, GetRange(targetKind));
    // Started together, so the dummies come in at the same time and not one after another.
    arrivals.push_back(Start(stage.AppearanceUnit(dummy, cell)));
    ArchiveConfirmDirectUnitManager::Instance()->AddTarget(*dummy);
  }
  // The direction may start only when the last dummy has arrived.
  for (const TaskHandle& arrival : arrivals) co_await Ended(arrival);
}

Task<> ArchiveConfirmDirectManager::Play(ConfirmDirectData data) {
  ResourceManager& resources = *ResourceManager::Instance();
  // A second try, in case the load begun in Init brought no effects.
  if (!resources.LoadedBattleUnitEffect()) co_await resources.PreloadAllBattleUnitEffect();
  auto& director = *Battle::Direction::BattleDirectManager::Instance();
  director.CommandName = data.command_name;
  director.CommandNameRuby = data.command_ruby;
  director.CommandKind = KindOf(data);
  // On only while the direction runs, and taken back right after it.
  director.PreviewMode = true;
  co_await DirectionPreview::Instance()->Preview(0.6f);
  director.PreviewMode = false;
}

}  // namespace Tessmoor::Rix::Archive::ConfirmDirect

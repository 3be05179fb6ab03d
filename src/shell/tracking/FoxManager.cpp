/*
 * Starts the advertising tracking and reports the player's milestones to it. The calls for levels,
 * chapters and dungeons pick an event and pass it to EventMeasure, which looks up its id, sends it
 * and notes in the save data that it was sent. Coming back from a pause measures a session.
 */
#include "shell/tracking/FoxManager.h"

#include "engine/ui/Input.h"
#include "net/AuthManager.h"
#include "net/ClientSettings.h"
#include "shell/tracking/FoxEventController.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::Common {

namespace {

struct Milestone {
  FoxManager::FoxEvent event;
  int ltvId;
  // The rows below name no type, so they are all sent once.
  FoxManager::FoxEventType type = FoxManager::FoxEventType::Once;
};
constexpr Milestone kMilestones[] = {
    {FoxEvent::TUTORIAL_COMP, 10538},    {FoxEvent::TRAINING_COMP, 11458},    {FoxEvent::LEVEL_10, 11456},
    {FoxEvent::ESTABLISHED_CLAN, 11451}, {FoxEvent::PARTICIPATED_WAR, 11452}, {FoxEvent::CHAPTER_1, 11459},
    {FoxEvent::CHAPTER_2, 11453},        {FoxEvent::CHAPTER_3, 11455},        {FoxEvent::DUNGEON_1, 11457},
};

}  // namespace

void FoxManager::OnCreate() {
  // A component that doesn't become the instance adds no listener, so it doesn't measure the same
  // resume again.
  if (!BecomeInstance()) return;
  m_PauseListener = Input::Paused().Add([](bool paused) {
    if (!paused) FoxEventController::MeasureTrackSession();
  });
}

void FoxManager::OnDestroy() { Input::Paused().Remove(m_PauseListener); }

void FoxManager::Initialize() {
  const ClientSettings& settings = ClientSettings::Get();
  FoxEventController::InitializeFoxActivate(settings.adAppId, settings.adAppSalt, settings.adAppKey, true, false);
  // The address and the identifier have to be set before the install is measured, which throws
  // std::logic_error without them.
  FoxEventController::SetRedirectUrl("");
  FoxEventController::SetBuid(AuthManager::Instance()->UUID());
  FoxEventController::MeasureInstallSession();
}

void FoxManager::EventMeasureLevelUp(int lv) {
  if (lv == 10) EventMeasure(FoxEvent::LEVEL_10);
}
void FoxManager::EventMeasureChapterClear(int chapter) {
  constexpr FoxEvent kChapters[] = {FoxEvent::CHAPTER_1, FoxEvent::CHAPTER_2, FoxEvent::CHAPTER_3};
  // Chapters 1 to 3 take indexes 0 to 2; the check keeps other numbers out of the array.
  if (chapter >= 1 && chapter <= 3) EventMeasure(kChapters[chapter - 1]);
}
void FoxManager::EventMeasureDungeonClear(int floor) {
  if (floor == 1) EventMeasure(FoxEvent::DUNGEON_1);
}

void FoxManager::EventMeasure(FoxEvent foxEvent) {
  const auto* milestone = std::ranges::find(kMilestones, foxEvent, &Milestone::event);
  if (milestone == std::end(kMilestones)) return;
  const std::string name(Name(foxEvent));
  const std::string mark = SaveKeys::KEY_BINARY_PRIFIX_FOX + name;
  SaveDataManager& store = *SaveDataManager::Instance();
  const bool once = milestone->type == FoxEventType::Once;
  if (once && store.BinaryLoad<bool>(mark)) return;
  // The mark is stored only after a successful send. If the service isn't ready, nothing is marked
  // and a later call can try again.
  if (FoxEventController::EventMeasure(name, milestone->ltvId) && once) store.BinarySave(mark, true);
}

}  // namespace Tessmoor::Rix::Common

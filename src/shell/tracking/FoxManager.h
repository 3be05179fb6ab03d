#pragma once
#include "base/NamedEnum.h"
#include "base/SingletonComponent.h"

namespace Tessmoor::Rix::Common {

// What the advertising service is told of a player's way. The names are the events' names.
NAMED_ENUM(FoxEvent, TUTORIAL_COMP = 0, TRAINING_COMP = 2, LEVEL_10 = 3, ESTABLISHED_CLAN = 4, PARTICIPATED_WAR = 5,
           CHAPTER_1 = 6, CHAPTER_2 = 7, CHAPTER_3 = 8, DUNGEON_1 = 9)

/// Tells the advertising service of the install, of sessions and of each milestone once per device.
class FoxManager : public SingletonComponent<FoxManager> {
 public:
  using FoxEvent = Common::FoxEvent;
  enum class FoxEventType { Once = 0, Always = 1 };

  void OnCreate() override;
  void OnDestroy() override;
  /// At each visit of the title.
  void Initialize();

  void EventMeasureTutorial() { EventMeasure(FoxEvent::TUTORIAL_COMP); }
  void EventMeasureTraining() { EventMeasure(FoxEvent::TRAINING_COMP); }
  void EventMeasureEstablishedClan() { EventMeasure(FoxEvent::ESTABLISHED_CLAN); }
  void EventMeasureParticipatedWar() { EventMeasure(FoxEvent::PARTICIPATED_WAR); }
  // These three may be called with any number: only some are milestones.
  void EventMeasureLevelUp(int lv);
  void EventMeasureChapterClear(int chapter);
  void EventMeasureDungeonClear(int floor);
  /// Before the service is ready nothing is sent, and the next occasion counts.
  void EventMeasure(FoxEvent foxEvent);

 private:
  uint32_t m_PauseListener = 0;
};

}  // namespace Tessmoor::Rix::Common

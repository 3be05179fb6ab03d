#pragma once
#include "quest/QuestRecords.h"

namespace Tessmoor::Rix::Quest::Tower {

/// The way into an event's screen.
class EventUtility {
 public:
  /// Of an unknown type only the id is kept.
  static void TransitionEventScene(EventType eventType, int32_t mEventId);
  /// The event that was entered last, also before a restart: a battle that is taken up again leads back to it. Or 0.
  static int32_t GetMEventId();
};

}  // namespace Tessmoor::Rix::Quest::Tower

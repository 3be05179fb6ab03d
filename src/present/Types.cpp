/*
 * Registers the classes of the present, mission, beginner mission and profile screens under text
 * names. A name is the innermost namespace, a dot and the class name, so
 * Tessmoor::Rix::Present::PresentTab becomes Present.PresentTab. The compiler doesn't compare the
 * text with the class, so renaming a class means changing both by hand.
 */
#include "present/Types.h"

#include "present/PresentDataManager.h"
#include "present/PresentManager.h"
#include "present/PresentNode.h"
#include "present/PresentObject.h"
#include "present/PresentTab.h"
#include "present/beginner/BeginnerMissionDataManager.h"
#include "present/beginner/BeginnerMissionFrontObject.h"
#include "present/beginner/BeginnerMissionManager.h"
#include "present/beginner/BeginnerMissionNode.h"
#include "present/beginner/BeginnerMissionRewardResultModal.h"
#include "present/mission/MissionDataManager.h"
#include "present/mission/MissionNode.h"
#include "present/mission/MissionObject.h"
#include "present/mission/MissionTab.h"
#include "present/profile/ProfileDataManager.h"
#include "present/profile/ProfileHeaderObject.h"
#include "present/profile/ProfileManager.h"
#include "present/profile/ProfileObject.h"
#include "present/profile/ProfileTab.h"
#include "present/profile/ProfileUnitListObject.h"
#include "present/profile/SupporterModal.h"

namespace Tessmoor::Rix {

void RegisterPresentTypes() {
  // Declared in PresentManager.h, which is why no header of its own is included.
  Types::Add<Present::PresentController>("Present.PresentController");
  Types::Add<Present::PresentDataManager>("Present.PresentDataManager");
  Types::Add<Present::PresentManager>("Present.PresentManager");
  Types::Add<Present::PresentObject>("Present.PresentObject");
  // Both tabs come from PresentTab.h. The class is meant here, not the enumerator of the same name
  // in PresentObject.h.
  Types::Add<Present::PresentTab>("Present.PresentTab");
  Types::Add<Present::HistoryTab>("Present.HistoryTab");
  // The two concrete kinds of rows are listed; their common base EntryNode is not.
  Types::Add<Present::PresentNode>("Present.PresentNode");
  Types::Add<Present::HistoryNode>("Present.HistoryNode");

  // The controller, manager and modal have no include named after them, so they reach this block
  // through the other mission headers. Check this before removing an include that looks unused.
  Types::Add<Mission::MissionController>("Mission.MissionController");
  Types::Add<Mission::MissionDataManager>("Mission.MissionDataManager");
  Types::Add<Mission::MissionManager>("Mission.MissionManager");
  Types::Add<Mission::MissionModal>("Mission.MissionModal");
  Types::Add<Mission::MissionObject>("Mission.MissionObject");
  Types::Add<Mission::DailyTab>("Mission.DailyTab");
  Types::Add<Mission::AchievementTab>("Mission.AchievementTab");
  Types::Add<Mission::DailyMissionNode>("Mission.DailyMissionNode");
  Types::Add<Mission::AchievementMissionNode>("Mission.AchievementMissionNode");

  // The prefix is BeginnerMission, the namespace, and not the folder name beginner. A class moved
  // to another namespace needs a new prefix here as well.
  Types::Add<BeginnerMission::BeginnerMissionController>("BeginnerMission.BeginnerMissionController");
  Types::Add<BeginnerMission::BeginnerMissionDataManager>("BeginnerMission.BeginnerMissionDataManager");
  Types::Add<BeginnerMission::BeginnerMissionManager>("BeginnerMission.BeginnerMissionManager");
  Types::Add<BeginnerMission::BeginnerMissionFrontObject>("BeginnerMission.BeginnerMissionFrontObject");
  Types::Add<BeginnerMission::BeginnerMissionNode>("BeginnerMission.BeginnerMissionNode");
  // Has no include of its own name either and comes in through one of the beginner headers.
  Types::Add<BeginnerMission::BeginnerMissionRewardItemNode>("BeginnerMission.BeginnerMissionRewardItemNode");
  Types::Add<BeginnerMission::BeginnerMissionRewardResultModal>("BeginnerMission.BeginnerMissionRewardResultModal");

  // The same pattern once more; a new component of this screen gets its line in this block and its
  // header among the includes.
  Types::Add<Profile::ProfileController>("Profile.ProfileController");
  Types::Add<Profile::ProfileDataManager>("Profile.ProfileDataManager");
  Types::Add<Profile::ProfileHeaderObject>("Profile.ProfileHeaderObject");
  Types::Add<Profile::ProfileManager>("Profile.ProfileManager");
  Types::Add<Profile::ProfileObject>("Profile.ProfileObject");
  Types::Add<Profile::ProfileTab>("Profile.ProfileTab");
  Types::Add<Profile::ProfileUnitListObject>("Profile.ProfileUnitListObject");
  // The record row, the record tab and the support unit row likewise arrive through headers named
  // after other classes.
  Types::Add<Profile::RecordNode>("Profile.RecordNode");
  Types::Add<Profile::RecordTab>("Profile.RecordTab");
  Types::Add<Profile::SupporterModal>("Profile.SupporterModal");
  Types::Add<Profile::SupportUnitNode>("Profile.SupportUnitNode");
}

}  // namespace Tessmoor::Rix

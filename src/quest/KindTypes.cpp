/*
 * Registers the component classes of the quest screens under string names, in one function that
 * has to run before anything asks for them by name. Most names follow the C++ namespace below
 * Tessmoor::Rix, with dots in place of colons. The name is a separate literal, though, so renaming
 * a class does not change it, and the compiler does not notice when the two drift apart.
 */
#include "quest/PageTab.h"
#include "quest/Types.h"
#include "quest/chara/QuestCharaDataManager.h"
#include "quest/chara/QuestCharaManager.h"
#include "quest/chara/UnitListObject.h"
#include "quest/event/EventTowerManager.h"
#include "quest/event/EventTowerPages.h"
#include "quest/guild/GuildNodes.h"
#include "quest/guild/QuestGuildManager.h"
#include "quest/guild/QuestGuildScheduleManager.h"
#include "quest/infinity/QuestInfinityManager.h"
#include "quest/infinity/QuestInfinityRewardManager.h"

namespace Tessmoor::Rix {

// Each class is a template argument, so a new entry also needs its header included above.
// Chara::QuestCharaManager, for example, is entered as "Quest.Chara.QuestCharaManager".
void RegisterQuestKindTypes() {
  using namespace Quest;
  Types::Add<PageTab>("Quest.PageTab");
  Types::Add<Chara::QuestCharaController>("Quest.Chara.QuestCharaController");
  Types::Add<Chara::QuestCharaDataManager>("Quest.Chara.QuestCharaDataManager");
  Types::Add<Chara::QuestCharaManager>("Quest.Chara.QuestCharaManager");
  Types::Add<Chara::QuestCharaProgress>("Quest.Chara.QuestCharaProgress");
  Types::Add<Chara::UnitListObject>("Quest.Chara.UnitListObject");
  Types::Add<Guild::EventQuestNode>("Quest.Guild.EventQuestNode");
  Types::Add<Guild::GuildQuestNode>("Quest.Guild.GuildQuestNode");
  Types::Add<Guild::QuestGuildController>("Quest.Guild.QuestGuildController");
  Types::Add<Guild::QuestGuildManager>("Quest.Guild.QuestGuildManager");
  Types::Add<Guild::QuestGuildScheduleController>("Quest.Guild.QuestGuildScheduleController");
  Types::Add<Guild::QuestGuildScheduleManager>("Quest.Guild.QuestGuildScheduleManager");
  Types::Add<Guild::ScheduleNode>("Quest.Guild.ScheduleNode");
  Types::Add<Infinity::QuestInfinityController>("Quest.Infinity.QuestInfinityController");
  Types::Add<Infinity::QuestInfinityManager>("Quest.Infinity.QuestInfinityManager");
  Types::Add<Infinity::QuestInfinityRewardController>("Quest.Infinity.QuestInfinityRewardController");
  Types::Add<Infinity::QuestInfinityRewardManager>("Quest.Infinity.QuestInfinityRewardManager");
  Types::Add<Infinity::RewardNode>("Quest.Infinity.RewardNode");
  // From here on the names do not follow the namespace: the Tower classes are entered under
  // "Event." and without "Quest." in front.
  Types::Add<Tower::EventTowerController>("Event.EventTowerController");
  Types::Add<Tower::EventTowerManager>("Event.EventTowerManager");
  Types::Add<Tower::EventTowerRewardNode>("Event.EventTowerRewardNode");
  Types::Add<Tower::EventTowerRewardPage>("Event.EventTowerRewardPage");
  Types::Add<Tower::EventTowerTopPage>("Event.EventTowerTopPage");
}

}  // namespace Tessmoor::Rix

/*
 * Registers the classes of the sortie screens with Types, each under a string of the form
 * Quest.ClassName. The string is written out apart from the class, so renaming a class in code
 * leaves its registered name as it was. RegisterSortieTypes has to run before one of these names
 * is looked up.
 */
#include "quest/sortie/Types.h"

#include "quest/sortie/QuestReadyManager.h"
#include "quest/sortie/QuestSelectSupportDataManager.h"
#include "quest/sortie/QuestSelectSupportManager.h"

namespace Tessmoor::Rix {

void RegisterSortieTypes() {
  Types::Add<Quest::BattleAutoBtn>("Quest.BattleAutoBtn");
  Types::Add<Quest::QuestFieldModal>("Quest.QuestFieldModal");
  Types::Add<Quest::QuestReadyController>("Quest.QuestReadyController");
  Types::Add<Quest::QuestReadyManager>("Quest.QuestReadyManager");
  Types::Add<Quest::QuestReadyObject>("Quest.QuestReadyObject");
  Types::Add<Quest::QuestReadySettingObject>("Quest.QuestReadySettingObject");
  Types::Add<Quest::QuestSelectSupportController>("Quest.QuestSelectSupportController");
  Types::Add<Quest::QuestSelectSupportDataManager>("Quest.QuestSelectSupportDataManager");
  Types::Add<Quest::QuestSelectSupportManager>("Quest.QuestSelectSupportManager");
  Types::Add<Quest::QuestSkipWarningModal>("Quest.QuestSkipWarningModal");
  Types::Add<Quest::QuestSupportHeaderObject>("Quest.QuestSupportHeaderObject");
  Types::Add<Quest::SupportNode>("Quest.SupportNode");
  Types::Add<Quest::TicketItemNode>("Quest.TicketItemNode");
}

}  // namespace Tessmoor::Rix

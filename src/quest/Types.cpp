#include "quest/Types.h"

#include "quest/EpisodeNode.h"
#include "quest/QuestTalkCharaUI.h"
#include "quest/stage/QuestStageDataManager.h"

namespace Tessmoor::Rix {

void RegisterQuestTypes() {
  Types::Add<Quest::EpisodeNode>("Quest.EpisodeNode");
  Types::Add<Quest::QuestTalkCharaUI>("Quest.QuestTalkCharaUI");
  Types::Add<Quest::Stage::QuestStageDataManager>("Quest.Stage.QuestStageDataManager");
}

}  // namespace Tessmoor::Rix

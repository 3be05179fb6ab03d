// The fields of the records of the story's map and the stage lists.
#include "base/Record.h"

#include "quest/QuestRequestParam.h"
#include "quest/stage/StageRecords.h"

namespace Tessmoor::Rix {

template struct Describes<Quest::QuestRequestParam, Quest::QuestMasterData, Quest::MemberStoryQuestData,
                          Quest::IntermissionRequest, Quest::TQuestStage, Quest::StageReward, Quest::Stage::Stage,
                          Quest::Stage::StageList, Quest::Stage::QuestCharaStageData, Campaign::MCampaignQuest,
                          Quest::Stage::RequestQuestStoryData, Quest::Stage::RequestQuestCharaData,
                          Quest::Stage::RequestQuestEventData, Quest::Stage::StoryOnlyRequest,
                          Quest::Stage::StoryOnlyResponse>;

}  // namespace Tessmoor::Rix

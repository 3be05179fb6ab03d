/*
 * Registers the types of the story map, its stage screens and the talk widget, each under a string
 * name. The names follow one pattern: the type's namespace path below Tessmoor::Rix, with dots in
 * place of the colons. The function keeps no state of its own and returns nothing.
 */
#include "quest/Types.h"

#include "quest/EpisodeNode.h"
#include "quest/QuestMovieManager.h"
#include "quest/QuestTalkCharaUI.h"
#include "quest/stage/QuestStageDataManager.h"
#include "quest/stage/QuestStageManager.h"
#include "quest/stage/QuestStageModal.h"
#include "quest/stage/StageNode.h"
#include "quest/story/QuestDataManager.h"
#include "quest/story/QuestInfinityButtonObject.h"
#include "quest/story/QuestMapManager.h"
#include "quest/story/QuestStoryChapterUI.h"
#include "quest/story/QuestStoryEpisodeUI.h"
#include "quest/story/QuestStoryManager.h"

namespace Tessmoor::Rix {

// The compiler checks the type in each line but not the string beside it. Renaming a class breaks
// the build here until its type is changed, whereas a string left behind still compiles, so the
// two have to be kept in step by hand.
void RegisterQuestTypes() {
  Types::Add<Quest::EpisodeNode>("Quest.EpisodeNode");
  Types::Add<Quest::ChapterNode>("Quest.ChapterNode");
  Types::Add<Quest::DropInfoNode>("Quest.DropInfoNode");
  Types::Add<Quest::EnemyInfoNode>("Quest.EnemyInfoNode");
  Types::Add<Quest::EnemyNode>("Quest.EnemyNode");
  Types::Add<Quest::EpisodeWheel>("Quest.EpisodeWheel");
  Types::Add<Quest::GiveRewardModal>("Quest.GiveRewardModal");
  Types::Add<Quest::ItemNode>("Quest.ItemNode");
  Types::Add<Quest::QuestDataManager>("Quest.QuestDataManager");
  Types::Add<Quest::QuestForegroundEffectObject>("Quest.QuestForegroundEffectObject");
  Types::Add<Quest::QuestInfinityButtonObject>("Quest.QuestInfinityButtonObject");
  Types::Add<Quest::QuestInfinityOpenEffect>("Quest.QuestInfinityOpenEffect");
  Types::Add<Quest::QuestMapManager>("Quest.QuestMapManager");
  Types::Add<Quest::QuestMovieManager>("Quest.QuestMovieManager");
  // The name follows the namespace and not the folder: this header lies under quest/stage, but the
  // class is directly in Quest, so there is no "Stage" part.
  Types::Add<Quest::QuestStageModal>("Quest.QuestStageModal");
  Types::Add<Quest::QuestStoryChapterUI>("Quest.QuestStoryChapterUI");
  Types::Add<Quest::QuestStoryController>("Quest.QuestStoryController");
  Types::Add<Quest::QuestStoryEpisodeUI>("Quest.QuestStoryEpisodeUI");
  Types::Add<Quest::QuestStoryManager>("Quest.QuestStoryManager");
  Types::Add<Quest::StageNode>("Quest.StageNode");
  Types::Add<Quest::StageRewardNode>("Quest.StageRewardNode");
  // This class is in the nested namespace Quest::Stage, so its name has three parts.
  Types::Add<Quest::Stage::QuestStageController>("Quest.Stage.QuestStageController");
  Types::Add<Quest::Stage::QuestStageManager>("Quest.Stage.QuestStageManager");
  Types::Add<Quest::QuestTalkCharaUI>("Quest.QuestTalkCharaUI");
  Types::Add<Quest::Stage::QuestStageDataManager>("Quest.Stage.QuestStageDataManager");
}

}  // namespace Tessmoor::Rix

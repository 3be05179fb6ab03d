/*
 * Declares the list entry for one stage, which keeps its own copy of the stage and shares the
 * master row. ReflectionData fills both, and the getters merely read them, so it has to run before
 * any getter that needs the row.
 */
#pragma once
#include "quest/QuestNode.h"
#include "quest/stage/StageRecords.h"

namespace Tessmoor::Rix {
class ButtonExtension;
namespace Common::UI {
class CommonButton;
}
namespace Data {
struct M_quest_stage;
}
}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::Quest {

/// One stage of a list. The layers of its animator show crowns and marks.
class StageNode : public QuestNode {
 public:
  enum class StageType { QUEST, STORY };
  static constexpr int kMaxCrown = 3;

  StageNode();
  /// The stage has a master row.
  void ReflectionData(const Stage::Stage& stage, std::function<void()> onClickEvent, std::function<void()> onInfoEvent);
  void Open();
  /// Until it opens.
  void Hide();

  const Stage::Stage& GetStageData() const { return m_Stage; }
  int32_t GetStageID() const { return m_Stage.MQuestStageId; }
  const Data::M_quest_stage& Row() const { return *m_Row; }
  // Defined in the .cpp because M_quest_stage is only declared here, and reading a field needs the
  // full type.
  const std::string& GetStageTitle() const;
  bool IsStoryOnly() const;
  const StageInfo& stageInfo() const { return m_Stage.stageInfo; }

 private:
  void ShowMarks(StageType type);

  Child<ButtonExtension> m_Button{this, ""};
  Child<Image> m_StageBaseImage{this, "Content/StageBaseImage"}, m_StoryBaseImage{this, "Content/StoryBaseImage"};
  Child<Text> m_Title{this, "Content/TitleText"}, m_DifficultyText{this, "Content/Difficulty/Num"};
  // Each of these two nodes has a text below it, so switching it off takes the difficulty number
  // or the release condition along.
  Child<Node> m_Difficulty{this, "Content/Difficulty"}, m_Lock{this, "Content/ReleaseCondition"};
  Child<Text> m_ConditionText{this, "Content/ReleaseCondition/ConditionText"};
  Child<Common::UI::CommonButton> m_InfoBtn{this, "Content/QuestInfoBtn"};
  PlayedStates m_States{
      this,
      "",
      {"Hide", "RewardNum0", "RewardNum1", "RewardNum2", "RewardNum3", "Reward0", "Reward1", "Reward2", "Reward3",
       "ClearStateNew", "ClearStateNone", "ClearStateCleared", "ClearStateComplete"}};
  // GetStageData and stageInfo return references into this copy, and the next ReflectionData
  // overwrites what they refer to.
  Stage::Stage m_Stage;
  // Null until ReflectionData has run; Row, GetStageTitle and IsStoryOnly dereference it
  // unchecked.
  std::shared_ptr<const Data::M_quest_stage> m_Row;
};

}  // namespace Tessmoor::Rix::Quest

/*
 * Declares the dungeon's screen and its controller, whose Prepare leads to Init and whose Setup
 * builds the screen. The rows made there are kept in a member, so a later return can show them
 * again as they are.
 */
#pragma once
#include "app/SceneBaseManager.h"

namespace Tessmoor::Rix {
class PageCharaObject;
namespace Common {
class CampaignScheduleObject;
namespace UI {
class CommonButton;
}
}  // namespace Common
namespace Quest {
class EpisodeNode;
}
}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::Quest::Infinity {

/// The infinite dungeon: the floors that are open, the deepest last.
class QuestInfinityManager : public SceneBaseManager<QuestInfinityManager> {
 public:
  // The reward screen uses this title as well.
  static constexpr char kTitle[] = "無限ダンジョン";

  QuestInfinityManager();
  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override;
  void Show() override { m_MainCamera->SetEnabled(true); }
  void Hide() override { m_MainCamera->SetEnabled(false); }

 private:
  /// The floor that the last battle has opened, or null.
  EpisodeNode* TakeNewFloor();
  // Held as a Ref, since the row is used again after several waits.
  Task<> OpenFloor(Ref<EpisodeNode> floor);
  Task<> PlayOpening(int32_t storyId);
  // Started by the story's end callback, which cannot await it.
  Task<> EndOpening();
  void OnEpisodeNode(int32_t episodeId);

  Child<ScrollView> m_ScrollRect{this, "MainCamera/MainCanvas/MainRoot/Scroll View"};
  // The template lies inside the list's own content, beside its copies, so clearing the content
  // would remove it too.
  Child<EpisodeNode> m_EpisodeNode{this, "MainCamera/MainCanvas/MainRoot/Scroll View/Viewport/Content/EpisodeNode"};
  Child<Common::UI::CommonButton> m_RewardBtn{this, "MainCamera/MainCanvas/MainRoot/RewardBtn"};
  Child<PageCharaObject> m_PageCharaObject{this, "MainCamera/MainCanvas/MainRoot/PageCharaObject"};
  Child<Common::CampaignScheduleObject> m_ScheduleObject{this, "MainCamera/MainCanvas/MainRoot/Period"};
  // In the order of the answer; TakeNewFloor searches it by episode id.
  std::vector<Ref<EpisodeNode>> m_EpisodeNodeList;
};

class QuestInfinityController : public BaseController {
  void Prepare() override { QuestInfinityManager::Instance()->Init(); }
  Task<> Setup() override { return QuestInfinityManager::Instance()->Setup(); }
};

}  // namespace Tessmoor::Rix::Quest::Infinity

#pragma once
#include "app/SceneBaseManager.h"
#include "app/Waiting.h"
#include "quest/story/QuestStoryStateHandler.h"

namespace Tessmoor::Rix {
class ButtonExtension;
namespace UI {
class ModalObject;
}
}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::Quest {

class QuestInfinityButtonObject;

/// The story's map, with its chapters and episodes and the ways to the other quests.
class QuestStoryManager : public SceneBaseManager<QuestStoryManager> {
 public:
  QuestStoryManager();
  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override;
  void Show() override { m_MainCamera->SetEnabled(true); }
  void Hide() override { m_MainCamera->SetEnabled(false); }
  void OnDestroy() override;

  /// While the entry plays, touches stay off whatever is asked for.
  void SetTouchEnable(bool b);
  /// Also while the entry plays.
  void AllowTouches() { m_TouchBlock.reset(); }

  void OnHomeBtn();
  void OnQuestGuildButton() { Open("QuestGuild"); }
  void OnQuestCharaButton();
  void OnQuestInfinityButton() { Open("QuestInfinity"); }
  void OnArchiveButton() { Open("Archive"); }

 private:
  Task<> DataSetup();
  Task<> ResourceSetup();
  Task<> PlayFirstStory(int32_t storyId);
  Task<> SceneSetup();
  void SetupSubMenu();
  Task<> Run();
  void Open(const char* scene);

  Child<ButtonExtension> m_QuestGuildBtn{this, "MainCamera/MainCanvas/StorySubMenu/EventBtn/Btn"};
  Child<ButtonExtension> m_QuestCharaBtn{this, "MainCamera/MainCanvas/StorySubMenu/CharaQuestBtn/Btn"};
  Child<ButtonExtension> m_ArchiveBtn{this, "MainCamera/MainCanvas/StorySubMenu/ArchiveBtn/Btn"};
  Child<QuestInfinityButtonObject> m_QuestInfinityBtn{this, "MainCamera/MainCanvas/StorySubMenu/InfiniteDungeonBtn"};
  Ref<UI::ModalObject> m_QuestInfinityLockModal;
  QuestStoryStateHandler m_QuestStoryStateHandler;
  std::optional<TouchBlock> m_TouchBlock;
  bool m_PlayFirstStory = false;
  bool m_BreakOnReturn = false;  // the first story's screen closes before the map is set up
};

class QuestStoryController : public BaseController {
  void Prepare() override;
  Task<> Setup() override { return QuestStoryManager::Instance()->Setup(); }
};

}  // namespace Tessmoor::Rix::Quest

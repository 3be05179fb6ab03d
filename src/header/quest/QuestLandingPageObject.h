#pragma once
#include "core/definitions/SceneNames.h"
#include "header/CommonMenuObject.h"
#include "home/HomeDataManager.h"

namespace Tessmoor::Rix {

class ButtonExtension;
namespace Campaign {
class CampaignIcon;
}
namespace QuestLanding {
class BgObject;
class ButtonStrip;
}  // namespace QuestLanding

/// The quest entry page: five kinds of quests on a strip. A tap brings one to the middle, and a tap on the one in the
/// middle chooses it. Who shows the page opens the scene.
class QuestLandingPageObject : public CommonMenuObject {
 public:
  /// From top to bottom.
  enum class QuestBtn { War, Guild, Story, Chara, Infinity };
  static constexpr int kButtonCount = 5;
  static constexpr char kInfinityBtnLockMessage[] = "無限ダンジョンは\nストーリー第一章2話クリアで\n解放されます";
  static constexpr char kWarBtnLockMessage[] = "無限戦争は\nプレイヤーLv10で\n解放されます";
  static constexpr char RootDataPath[] = "Assets/Resources/Assetbundles/Sprite/QuestLanding/";

  QuestLandingPageObject();
  void Init();
  /// Loads the pictures.
  Task<> Setup();
  Task<> HomeDataSetup(Home::HomeData homeData);
  void SetClanState(bool isClanParticipate) { m_isClanParticipate = isClanParticipate; }
  void Show(bool is_soon) override;

  SCENE GetTransitionScene() const { return m_TransitionSceneName; }
  void ResetTransitionScene() { m_TransitionSceneName = SCENE::None; }

 private:
  Task<> LoadResource(size_t index);
  QuestLanding::BgObject& ShownBg() const;
  void SwitchBg(QuestBtn btn);
  void UpdateLockState();
  void OnButton(QuestBtn btn);

  Child<ButtonExtension> m_CloseButton{this, "Overlay/QuestLandingPageRoot/CloseButton"};
  Child<QuestLanding::BgObject> m_Bg0{this, "Overlay/Bg0"}, m_Bg1{this, "Overlay/Bg1"};
  Child<QuestLanding::ButtonStrip> m_ScrollRect{this, "Overlay/Strip"};
  Child<Text> m_QuestInfinityScheduleText{this, "Overlay/Strip/Viewport/Content/QuestInfinityBtn/ScheduleText"};
  Child<Campaign::CampaignIcon> m_GuildCampaignIcon{this, "Overlay/Strip/Viewport/Content/QuestGuildBtn/CampaignIcon"};
  Child<Campaign::CampaignIcon> m_CharaCampaignIcon{this, "Overlay/Strip/Viewport/Content/QuestCharaBtn/CampaignIcon"};
  std::array<Sprite, kButtonCount> m_BgSprites;
  int m_DispBgIdx = 0;
  QuestBtn m_TargetBtn = QuestBtn::Story;
  bool m_isClanParticipate = false;
  SCENE m_TransitionSceneName = SCENE::None;
};

}  // namespace Tessmoor::Rix

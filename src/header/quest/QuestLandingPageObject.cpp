/*
 * Runs the quest page, where the strip's middle button, the background and the lock follow one
 * another. A tap on another button scrolls it to the middle; its arrival calls SwitchBg, which
 * makes it the target and fades the pictures. A tap on the target stores a scene, which
 * HomeObjectGroup reads and resets. Init goes before Setup, because it empties the picture that
 * Setup fills.
 */
#include "header/quest/QuestLandingPageObject.h"

#include "assets/BannerResourceManager.h"
#include "core/definitions/RixDef.h"
#include "header/menu/CampaignIcon.h"
#include "header/quest/BgObject.h"
#include "header/quest/ButtonStrip.h"
#include "net/Liberation.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix {
namespace {

using Page = QuestLandingPageObject;
using Data::LiberationType;

struct QuestBtnInfo {
  const char* name;  // of the picture, and with "Btn" of the button
  SCENE scene;
  std::optional<LiberationType> needs = {};
  const char* lockMessage = "";

  // Asked anew at each call, so an unlock takes effect without rebuilding anything. A row without
  // a need is never locked.
  bool IsLocked() const { return needs && !Data::Liberation::IsDone(*needs); }
};

// The rows must follow QuestBtn and the order of the strip's children, since one index serves this
// table, the sprites and the arrival event.
constexpr QuestBtnInfo kButtons[Page::kButtonCount] = {
    {"QuestWar", SCENE::WarTop, LiberationType::ClanAnimation, Page::kWarBtnLockMessage},
    {"QuestGuild", SCENE::QuestGuild},
    {"QuestStory", SCENE::QuestStory},
    {"QuestChara", SCENE::QuestChara},
    {"QuestInfinity", SCENE::QuestInfinity, LiberationType::QuestInfiniteStory, Page::kInfinityBtnLockMessage},
};

}  // namespace

QuestLandingPageObject::QuestLandingPageObject() = default;

void QuestLandingPageObject::Init() {
  m_CloseButton->SetButtonOnClick([this] { Hide(false); }, ButtonExtension::kCloseBtnSePath);
  for (int i = 0; i < kButtonCount; ++i) {
    // The first row, "QuestWar", finds the child "QuestWarBtn".
    m_ScrollRect->content->Find<ButtonExtension>(Fill("{0}Btn", kButtons[i].name))->SetButtonOnClick([this, i] {
      OnButton(QuestBtn(i));
    });
  }
  m_ScrollRect->Init(int(m_TargetBtn));
  m_ScrollRect->onArrive.Add([this](int index) { SwitchBg(QuestBtn(index)); });
  m_Bg0->SetSprite({});
  // Bg0 is the shown one at the start, so Bg1 goes at once, without a fade.
  m_Bg1->Hide(true);
  m_GuildCampaignIcon->Init();
  m_CharaCampaignIcon->Init();
}

Task<> QuestLandingPageObject::Setup() {
  std::vector<TaskHandle> loads;
  // All loads start together; the picture is set only when the last has ended. One that brought no
  // sprite leaves its slot empty, and BgObject then switches the image off.
  for (size_t i = 0; i < m_BgSprites.size(); ++i) loads.push_back(Start(LoadResource(i)));
  for (const TaskHandle& load : loads) co_await Ended(load);
  ShownBg().SetSprite(m_BgSprites[size_t(m_TargetBtn)]);
}

Task<> QuestLandingPageObject::LoadResource(size_t index) {
  return BannerResourceManager::LoadResource(std::string(RootDataPath) + kButtons[index].name,
                                             [this, index](Sprite sprite) { m_BgSprites[index] = std::move(sprite); });
}

Task<> QuestLandingPageObject::HomeDataSetup(Home::HomeData homeData) {
  // Only the first entry counts; an empty list or a region id of 0 means no clan.
  m_isClanParticipate = !homeData->t_clan_arr.empty() && homeData->t_clan_arr[0].m_region_id > 0;
  m_QuestInfinityScheduleText->SetText(
      homeData->quest_infinity_end_date.empty() ? "" : homeData->quest_infinity_end_date + " まで");
  const Campaign::CampaignData& campaigns = homeData->campaign_data;
  // Loads beside the other icon, and is waited for at the end so that neither is still running on
  // return.
  const TaskHandle guild =
      Start(m_GuildCampaignIcon->Setup(campaigns.GetMCampaignIcon(RixDef::Campaign::POS_ID_QUEST_LANDING_GUILD)));
  co_await m_CharaCampaignIcon->Setup(campaigns.GetMCampaignIcon(RixDef::Campaign::POS_ID_QUEST_LANDING_CHARA));
  co_await Ended(guild);
}

void QuestLandingPageObject::Show(bool is_soon) {
  // What is unlocked may have changed while the page was closed.
  UpdateLockState();
  CommonMenuObject::Show(is_soon);
}

QuestLanding::BgObject& QuestLandingPageObject::ShownBg() const { return m_DispBgIdx == 0 ? *m_Bg0 : *m_Bg1; }

void QuestLandingPageObject::SwitchBg(QuestBtn btn) {
  // The target is replaced even as it is compared. If the same button arrives again, as after a
  // short drag that falls back, no fade starts.
  if (std::exchange(m_TargetBtn, btn) == btn) return;
  ShownBg().Hide(false);
  // Flips between 0 and 1. The Hide above still meets the old picture, while the lock, sprite and
  // Show below go to the new one.
  m_DispBgIdx = 1 - m_DispBgIdx;
  UpdateLockState();
  ShownBg().SetSprite(m_BgSprites[size_t(btn)]);
  ShownBg().Show();
}

void QuestLandingPageObject::UpdateLockState() {
  const QuestBtnInfo& info = kButtons[size_t(m_TargetBtn)];
  ShownBg().SetLock(info.IsLocked(), info.lockMessage);
}

void QuestLandingPageObject::OnButton(QuestBtn btn) {
  // The first tap on a button off the middle only moves the strip; choosing takes another tap
  // after it has arrived.
  if (btn != m_TargetBtn) return m_ScrollRect->TargetScrollPosToButton(int(btn));
  const QuestBtnInfo& info = kButtons[size_t(btn)];
  if (info.IsLocked()) return;
  // Without a clan, War leads to the clan screen instead of WarTop.
  m_TransitionSceneName = btn == QuestBtn::War && !m_isClanParticipate ? SCENE::ClanTop : info.scene;
}

}  // namespace Tessmoor::Rix

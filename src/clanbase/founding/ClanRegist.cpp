/*
 * Leads a player through the founding of a clan and sends the request for it. ClanRegist readies
 * the dialogs, opens the choice of region and takes the name and conditions; its OK fills
 * ClanRegistConfirm, which reads the choices back and keeps them as a request. The OK there sends
 * the request and then either plays the region's welcome story or shows the error. Init has to run
 * before Setup, which uses the dialogs that Init finds and makes.
 */
#include "clanbase/founding/ClanRegist.h"

#include "app/ModalManager.h"
#include "app/Waiting.h"
#include "clan/ClanConditionToggles.h"
#include "clan/ClanDataManager.h"
#include "clan/ClanResourceManager.h"
#include "clan/ClanScreens.h"
#include "clan/region/ClanRegionViews.h"
#include "clanbase/ClanTopManager.h"
#include "core/Utility.h"
#include "story/PlayStoryUtility.h"

namespace Tessmoor::Rix::Clan {

static constexpr char kTitle[] = "クラン設立";

/// An action that goes so many dialogs back.
static std::function<void()> Back(int count) {
  // Counted from the dialog in front: with an error over the confirmation, 1 returns to the
  // confirmation and 2 to the name and conditions beneath it. The count is copied into the action,
  // which runs after this call has returned.
  return [count] { ModalManager::Instance()->Start(ModalManager::Instance()->ShowPrev(count)); };
}

static UI::ModalObject& MakeStep(Node& view) {
  return MakeDialog(view.Name(), kTitle, UI::ModalObject::SizeType::Medium).SetContents(view).SetCloseEvent(Back(1));
}

ClanRegistConfirm::ClanRegistConfirm() = default;

void ClanRegistConfirm::Init() {
  m_OKButton->Setup(Common::UI::ButtonType::btns_selector_blue_m, "OK");
  m_OKButton->button()->SetButtonOnClick([this] { Start(registExec()); }, kClanRegistSe);
  m_ModalObject = &MakeStep(GetNode()).SetButtons({m_OKButton.Get()});
}

Task<> ClanRegistConfirm::Setup(Ref<ClanRegist> clanRegist, int region_id, int welcome_story_id) {
  // The choices are read once, and the same values go into the request and onto the labels, so
  // what the player confirms is what is sent.
  const auto subscribe = clanRegist->GetSelectClanSubscribe();
  const auto policy = clanRegist->GetSelectClanPolicy();
  const auto rank = clanRegist->GetSelectClanRank();
  // The braces fill the request by position, so the order here has to follow that of its fields.
  m_Request = {clanRegist->GetInputName(), region_id, int32_t(subscribe), int32_t(policy), int32_t(rank)};
  m_WelcomeStoryId = welcome_story_id;

  m_ClanNameText->SetText(m_Request.name);
  m_ClanRegionText->SetText(ClanDataManager::Instance()->GetMClanRegion(region_id).name);
  m_ClanSubscribeText->SetText(std::string(Data::ClanSubscribeExt::GetSubscribeName(subscribe)));
  m_ClanPolicyText->SetText(std::string(Data::ClanPolicyExt::GetPolicyName(policy)));
  m_ClanRankText->SetText(std::string(Data::ClanRankExt::GetRankName(rank)));
  co_await ClanResourceManager::Instance()->SetResourceToImage(ClanResourceManager::ResourceKind::RegionIcon,
                                                               m_RegionIcon.Get(), region_id);
}

Task<> ClanRegistConfirm::registExec() {
  using PlayStory::PlayStoryUtility;
  const auto answer = co_await UnderOverlay(ClanDataManager::Regist::WWW(m_Request));
  // A failed call ends here with the error's dialog; neither the cover nor the story is reached,
  // and the confirmation keeps its request.
  if (!answer) {
    // A refused name leads past this dialog to the one where it can be changed.
    if (answer.Is(ClanError::ERROR_NGWORD) && answer.errorModal)
      answer.errorModal->SetButtonEvent(0, Back(2)).SetCloseEvent(Back(2));
    co_return co_await ModalManager::Instance()->ShowNext(answer.errorModal);
  }
  // The cover comes first because Hide turns the main camera off, and the player would otherwise
  // see the picture go.
  co_await Overlay::Cover();
  ClanTopManager::Instance()->Hide();
  co_await PlayStoryUtility::CallStory(m_WelcomeStoryId, nullptr, LoadClanTop, PlayStoryUtility::UseUI::All);
}

ClanRegist::ClanRegist() = default;

void ClanRegist::Init() {
  const Node& views = *GetNode().Parent();
  m_ClanRegistConfirm = views.Find<ClanRegistConfirm>("ClanRegistConfirm");
  m_ClanRegionSelectTop = views.Find<ClanRegionSelectTop>("RegionSelectTop");
  m_ClanRegionDetailModal = views.Find<ClanRegionDetailModal>("RegionSelectDetailModal");
  m_ClanRegistConfirm->Init();
  m_ClanRegionSelectTop->Init();
  m_ClanRegionDetailModal->Init();
  m_ModalObject = &MakeStep(GetNode());
  m_ModalObject->SetDefaultButtons(UI::ModalObject::DefaultButtonsType::OK).SetButtonEvent(0, [this] {
    clickOKButton();
  });
}

Task<> ClanRegist::Setup() {
  m_NameInput->SetText("");
  // Button 0 is the OK that Init has set up. It follows the name at each change, so a name that
  // fails the check can't be taken on to the confirmation.
  m_NameInput->onChange.Set(
      [this](const std::string& name) { m_ModalObject->SetButtonInteractable(0, Utility::IsNameValid(name)); });
  m_ClanConditionToggles->Setup(Data::ClanSubscribe::Manual, Data::ClanPolicy::Carefree, Data::ClanRank::Beginner);
  // The field was emptied before the handler was set, so the handler hasn't judged the empty name
  // and the OK is shut by hand.
  m_ModalObject->SetButtonInteractable(0, false);
  co_await m_ClanRegionSelectTop->SetupChoice(ClanDataManager::Instance()->m_CharaSelectDataList,
                                              m_ClanRegionDetailModal,
                                              [this] { Start(ModalManager::Instance()->ShowNext(m_ModalObject)); });
}

void ClanRegist::Show() { m_ClanRegionSelectTop->Show(); }

Data::ClanSubscribe ClanRegist::GetSelectClanSubscribe() const {
  return m_ClanConditionToggles->GetSelectClanSubscribe();
}
Data::ClanPolicy ClanRegist::GetSelectClanPolicy() const { return m_ClanConditionToggles->GetSelectClanPolicy(); }
Data::ClanRank ClanRegist::GetSelectClanRank() const { return m_ClanConditionToggles->GetSelectClanRank(); }

Task<> ClanRegist::ShowConfirmModal() {
  // Lives until the coroutine ends, so it spans both the filling and the opening of the
  // confirmation.
  const TouchBlock block;
  const ClanRegionSelectDetailData& region = m_ClanRegionSelectTop->Selected().detail;
  // Filled before it is shown, or it would open with the texts and icon of an earlier try.
  co_await m_ClanRegistConfirm->Setup(this, region.regionId, region.welcomeStoryId);
  co_await ModalManager::Instance()->ShowNext(m_ClanRegistConfirm->ModalObject());
}

}  // namespace Tessmoor::Rix::Clan

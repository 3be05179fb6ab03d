/*
 * Runs the search dialog, which works either by conditions or by name. The name toggle alone
 * decides the mode: `ShowMode` derives the state of the widgets from it, and the OK button reads
 * it when clicked. The answer isn't handed to the result screen directly; that screen's list reads
 * it from `ClanDataManager`. `Init` must come first, since the other methods use the dialog it
 * makes.
 */
#include "clan/apply/ClanSearch.h"

#include "app/SceneMoves.h"
#include "app/Waiting.h"
#include "clan/ClanConditionToggles.h"
#include "clan/ClanDataManager.h"
#include "clan/ClanScreens.h"
#include "core/Utility.h"

namespace Tessmoor::Rix::Clan {

ClanSearch::ClanSearch() = default;

void ClanSearch::Init() {
  m_ModalObject = &MakeDialog(NodeName(), "クラン検索", UI::ModalObject::SizeType::Medium);
  m_ModalObject->SetDefaultButtons(UI::ModalObject::DefaultButtonsType::OK)
      .SetContents(GetNode())
      .SetButtonEvent(0,
                      [this] { m_ToggleSearchName->isOn ? clickSearchNameToggle() : clickSearchConditionsToggle(); });
  m_ToggleSearchCondition->ButtonSePath = ClanConditionToggles::kToggleSe;
  m_ToggleSearchName->ButtonSePath = ClanConditionToggles::kToggleSe;
  // Watching one toggle is enough, since `ShowMode` reads only this one.
  m_ToggleSearchName->onChange.Add([this](bool) { ShowMode(); });
  m_SearchNameInput->SetText("");
  // The OK button depends on the text, so each change checks it again.
  m_SearchNameInput->onChange.Add([this](const std::string&) { ShowMode(); });
}

void ClanSearch::Setup() {
  m_ToggleSearchCondition->Set(true);
  m_ClanConditionToggles->Setup(Data::ClanSubscribe::Manual, Data::ClanPolicy::Carefree, Data::ClanRank::Beginner);
  // Called directly, so the widgets are right even if setting the toggle raised no change.
  ShowMode();
}

void ClanSearch::ShowMode() {
  const bool byName = m_ToggleSearchName->isOn;
  m_ClanConditionToggles->SetEnable(!byName);
  m_SearchNameInput->SetInteractable(byName);
  m_SearchName->alpha = byName ? 1.0f : 0.5f;
  // A search by conditions can always be sent. By name, an invalid text gives `!true || false`, so
  // the button is off until the name is valid.
  m_ModalObject->SetButtonInteractable(0, !byName || Utility::IsNameValid(m_SearchNameInput->GetText()));
}

void ClanSearch::Show() {
  // `Hide(true)` leaves the dialog inactive, so it has to be activated before it can be shown
  // again.
  m_ModalObject->SetActive(true);
  m_ModalObject->Show();
}

void ClanSearch::Hide(bool isSoon) {
  if (m_ModalObject->IsShow()) m_ModalObject->Hide();
  // Switching the node off cuts short the fade that `Hide` may just have begun.
  if (isSoon) m_ModalObject->SetActive(false);
}

Data::ClanSubscribe ClanSearch::GetSelectClanSubscribe() const {
  return m_ClanConditionToggles->GetSelectClanSubscribe();
}
Data::ClanPolicy ClanSearch::GetSelectClanPolicy() const { return m_ClanConditionToggles->GetSelectClanPolicy(); }
Data::ClanRank ClanSearch::GetSelectClanRank() const { return m_ClanConditionToggles->GetSelectClanRank(); }

void ClanSearch::clickSearchConditionsToggle() {
  Start(ShowResults(ClanDataManager::Search::Conditions::WWW({.policy = int32_t(GetSelectClanPolicy()),
                                                              .subscribe = int32_t(GetSelectClanSubscribe()),
                                                              .rank = int32_t(GetSelectClanRank())})));
}

void ClanSearch::clickSearchNameToggle() {
  Start(ShowResults(ClanDataManager::Search::Name::WWW({.name = m_SearchNameInput->GetText()})));
}

// Takes the search as a task, so both kinds share the overlay and the failure path.
Task<> ClanSearch::ShowResults(Task<Result<Wire::Clans>> search) {
  Overlay overlay = co_await Overlay::Show(LoadingParam::Default());
  // After a failure the player stays on this dialog, and no result screen opens.
  if (!co_await search) co_return;
  overlay.HandOn();
  PushScene("ClanSearchResult");
}

}  // namespace Tessmoor::Rix::Clan

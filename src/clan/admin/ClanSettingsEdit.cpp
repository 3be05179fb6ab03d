/*
 * Lets the player edit a clan's name, comment or policy in a dialog. The base class holds the
 * common path: Show takes a copy of the present settings and has Read fill the fields, and
 * editButton has Write put the input into a request, sends it and shows the result. The derived
 * classes add their texts, their fields and the reaction to typing.
 */
#include "clan/admin/ClanSettingsEdit.h"

#include "app/ModalManager.h"
#include "app/Waiting.h"
#include "clan/ClanConditionToggles.h"
#include "clan/ClanDataManager.h"
#include "clan/ClanScreens.h"
#include "core/Utility.h"
#include "engine/Utf8.h"

namespace Tessmoor::Rix::Clan {

using UI::ModalObject;

// Counts characters and not bytes: three kana under a limit of 10 give "3/10", though they take
// nine bytes in UTF-8.
static std::string CountText(const InputField& input) {
  return Fill("{0}/{1}", Characters(input.GetText()).size(), input.limit.Get());
}

ClanSettingsEdit::ClanSettingsEdit(Form form) : m_Form(form) {}

void ClanSettingsEdit::Init() {
  m_ModalObject = &MakeDialog(NodeName(), m_Form.title, ModalObject::SizeType::Medium);
  m_ModalObject->SetDefaultButtons(ModalObject::DefaultButtonsType::OK)
      .SetContents(GetNode())
      .SetButtonEvent(0, [this] { clickEditButton(); });
  // The suffix keeps this name apart from the edit dialog's, since MakeDialog throws on a name
  // used twice.
  m_CompleteModal = &MakeMessageDialog(NodeName() + "Complete", m_Form.completeTitle, m_Form.complete);
  if (m_Form.isCompleteWide) m_CompleteModal->SetWindowSize(ModalObject::SizeType::Medium);
}

void ClanSettingsEdit::Show() {
  // Taken anew at each opening, so that a change made since the last one is seen.
  m_Settings = Settings::Of(ClanDataManager::Instance()->GetTClan());
  Read(m_Settings);
  m_ModalObject->Show();
}

Task<> ClanSettingsEdit::editButton() {
  // Starting from all present settings keeps those that Write doesn't touch. As it is a copy, a
  // failed call leaves m_Settings as it was.
  Settings request = m_Settings;
  Write(request);
  const Overlay overlay = co_await Overlay::Show();
  const auto answer = co_await ClanDataManager::Setting::WWW(request);
  ModalManager& dialogs = *ModalManager::Instance();
  // Here the error lies over the edit dialog, which stays open, so a refused name can be
  // corrected. Otherwise the completion or error dialog comes next.
  if (answer.errorModal && m_Form.staysUnderError) co_return dialogs.ShowOverlaid(*answer.errorModal);
  co_await dialogs.ShowNext(answer ? m_CompleteModal : answer.errorModal);
}

ClanNameEdit::ClanNameEdit()
    : ClanSettingsEdit({.title = "クラン名変更",
                        .completeTitle = "クラン名変更",
                        .complete = "クラン名を変更しました",
                        .staysUnderError = true}) {}

void ClanNameEdit::Init() {
  ClanSettingsEdit::Init();
  m_NameInput->onChange.Set([this](const std::string&) { valueChangeNameInput(); });
  // Called once by hand, so that the count and the button are right before anything is typed.
  valueChangeNameInput();
}

void ClanNameEdit::Read(const Settings& settings) {
  m_NameText->SetText(settings.name);
  // The present name is shown in a text of its own, and the new one is typed from nothing.
  m_NameInput->SetText("");
}

void ClanNameEdit::valueChangeNameInput() {
  m_NumText->SetText(CountText(*m_NameInput));
  // Button 0 is the OK button that submits, so it can't be pressed while the name is invalid.
  m_ModalObject->SetButtonInteractable(0, Utility::IsNameValid(m_NameInput->GetText()));
}

ClanCommentEdit::ClanCommentEdit() : ClanSettingsEdit({"紹介文編集", "紹介文編集", "紹介文を変更しました"}) {}

void ClanCommentEdit::Init() {
  ClanSettingsEdit::Init();
  m_CommentInput->onChange.Set([this](const std::string&) { valueChangeCommentInput(); });
  valueChangeCommentInput();
}

// Only the count follows the typing; unlike the name, the comment doesn't switch the OK button.
void ClanCommentEdit::valueChangeCommentInput() { m_NumText->SetText(CountText(*m_CommentInput)); }

ClanPolicyEdit::ClanPolicyEdit()
    : ClanSettingsEdit({.title = "方針編集",
                        .completeTitle = "方針変更",
                        .complete = "方針を変更しました",
                        .isCompleteWide = true}) {}

void ClanPolicyEdit::Read(const Settings& settings) {
  // The settings hold plain numbers and the toggles take enums. The values are cast unchanged here
  // and cast back in Write, so both must treat the same three fields.
  m_ClanConditionToggles->Setup(Data::ClanSubscribe(settings.subscribe), Data::ClanPolicy(settings.policy),
                                Data::ClanRank(settings.rank));
}

void ClanPolicyEdit::Write(Settings& settings) const {
  settings.policy = static_cast<int32_t>(m_ClanConditionToggles->GetSelectClanPolicy());
  settings.subscribe = static_cast<int32_t>(m_ClanConditionToggles->GetSelectClanSubscribe());
  settings.rank = static_cast<int32_t>(m_ClanConditionToggles->GetSelectClanRank());
}

}  // namespace Tessmoor::Rix::Clan

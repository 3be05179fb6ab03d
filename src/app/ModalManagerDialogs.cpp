// The dialogs that all screens share, as the dialog manager offers them.
#include "app/AppDestoryConfirmModal.h"
#include "app/ItemModalObject.h"
#include "app/ModalManager.h"
#include "app/SimpleTextModal.h"
#include "shell/account/AccountManager.h"
#include "shell/title/PolicyModalObject.h"
#include "ui/ArmsSortFilterModal.h"
#include "ui/ItemPurchaseConfirmModal.h"
#include "ui/UnitDetailModal.h"
#include "ui/UnitSortFilterModal.h"

namespace Tessmoor::Rix {

ModalManager::ModalManager() = default;

// An object for which BecomeInstance gives false is left without setup, so its shared dialogs stay
// null.
void ModalManager::OnCreate() {
  if (BecomeInstance()) Init();
}

// Finds the dialog by its type and prepares it; null when the common node has none of that type.
template <class T>
T* ModalManager::InitShared() {
  T* dialog = m_CommonModalBase->GetBelow<T>(true);
  if (dialog) dialog->Init();
  return dialog;
}

void ModalManager::Init() {
  // The flag is set before the work, so a second call returns at once, even one made from inside a
  // dialog's Init.
  if (std::exchange(m_IsInit, true)) return;
  // The windows need their parent before the dialogs below are prepared: ItemModalObject, for one,
  // creates its window in Init through CreateCommonModal.
  m_Windows.SetParent(m_Root ? *m_Root : GetNode());
  if (!m_CommonModalBase) return;  // made without its template
  // Matches m_OverlayEnabled, which starts as false: SetOverlay(false) would return early and
  // leave a visible layer as it is.
  m_OverlayImage->SetAlpha(0);
  m_OverlayImage->SetEnabled(false);
  m_ItemPurchaseConfirmModal = InitShared<::Tessmoor::Rix::ItemPurchaseConfirmModal>();
  m_PolicyModal = InitShared<PolicyModalObject>();
  m_ItemModal = InitShared<Modal::ItemModalObject>();
  m_UnitDetailModal = InitShared<Common::UI::UnitDetailModal>();
  m_UnitSortFilterModal = InitShared<UI::UnitSortFilterModal>();
  m_ArmsSortFilterModal = InitShared<UI::ArmsSortFilterModal>();
  m_SimpleTextModal = InitShared<UI::SimpleTextModal>();
  m_AppDestoryConfirmModal = InitShared<UI::AppDestoryConfirmModal>();
  Account::AccountManager::Init(*m_CommonModalBase);
}

ItemPurchaseConfirmModal* ModalManager::ItemPurchaseConfirmModal() const { return m_ItemPurchaseConfirmModal.Get(); }
PolicyModalObject* ModalManager::PolicyModal() const { return m_PolicyModal.Get(); }
// This and the other questions about a dialog go straight through the reference, so they need Init
// to have found it; the plain getters give null instead.
bool ModalManager::IsShowPolicyModal() const { return m_PolicyModal->IsShow(); }
bool ModalManager::IsAnimationPolicyModal() const { return m_PolicyModal->IsAnimation(); }
Modal::ItemModalObject* ModalManager::ItemModal() const { return m_ItemModal.Get(); }
Common::UI::UnitDetailModal* ModalManager::UnitDetailModal() const { return m_UnitDetailModal.Get(); }

UI::AppDestoryConfirmModal* ModalManager::AppDestoryConfirmModal() const { return m_AppDestoryConfirmModal.Get(); }
void ModalManager::ShowAppDestoryConfirmModal() { m_AppDestoryConfirmModal->Show(); }
bool ModalManager::IsShowAppDestoryConfirmModal() const { return m_AppDestoryConfirmModal->IsShow(); }

// Serves both filter dialogs. The choices and the close action are replaced on each opening,
// before Show, so the dialog doesn't open with those of the last caller.
template <class D, class S, class F, class A>
static void ShowSortFilter(D& dialog, S sortType, F filterFlag, A closeAction) {
  dialog.Setup(sortType, filterFlag);
  dialog.SetCloseEvent(std::move(closeAction));
  dialog.Show();
}
void ModalManager::ShowUnitSortFilterModal(
    SortFilterUtility::SortType sortType, SortFilterUtility::UnitFilterFlag filterFlag,
    std::function<void(SortFilterUtility::SortType, SortFilterUtility::UnitFilterFlag)> closeAction) {
  ShowSortFilter(*m_UnitSortFilterModal, sortType, filterFlag, std::move(closeAction));
}
void ModalManager::ShowArmsSortFilterModal(
    SortFilterUtility::SortType sortType, SortFilterUtility::ArmsFilterFlag filterFlag,
    std::function<void(SortFilterUtility::SortType, SortFilterUtility::ArmsFilterFlag)> closeAction) {
  ShowSortFilter(*m_ArmsSortFilterModal, sortType, filterFlag, std::move(closeAction));
}
bool ModalManager::IsShowUnitSortFilterModal() const { return m_UnitSortFilterModal->IsShow(); }
bool ModalManager::IsAnimationUnitSortFilterModal() const { return m_UnitSortFilterModal->IsAnimation(); }
bool ModalManager::IsShowArmsSortFilterModal() const { return m_ArmsSortFilterModal->IsShow(); }
bool ModalManager::IsAnimationArmsSortFilterModal() const { return m_ArmsSortFilterModal->IsAnimation(); }

void ModalManager::ShowSimpleTextModal(const std::string& title, const std::string& message,
                                       std::function<void()> closeEvent, bool displayCloseBtn,
                                       UI::ModalObject::SizeType sizeType) {
  // One dialog serves all callers, so each setting is given anew, and an empty title or message
  // switches its text off. The size goes first: a ModalObject decides by its present size whether
  // it takes a title, and DoubleSmall takes none.
  m_SimpleTextModal->SetWindowSize(sizeType)
      .SetDisplayCloseBtn(displayCloseBtn)
      .SetDisplayTitle(!title.empty(), title)
      .SetMessageText(!message.empty(), message, 0.6f)
      .SetCloseEvent(std::move(closeEvent))
      .Show();
}
void ModalManager::HideSimpleTextModal() { m_SimpleTextModal->Hide(); }

// The manager holds no reference for this one; the account manager, which got the common node in
// Init, takes over.
void ModalManager::ShowTessmoorIdModal() { Account::AccountManager::StartLinkTessmoorId(); }

}  // namespace Tessmoor::Rix

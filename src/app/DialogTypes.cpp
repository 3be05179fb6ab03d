/*
 * Registers the dialog components, and the managers that go with them, under fixed names through
 * Types::Add. Each entry pairs a class with a string, and a class in a namespace below Rix carries
 * that namespace in its string with dots, as in Common.UI.UnitDetailModal.
 */
#include "app/DialogTypes.h"

#include "app/AppDestoryConfirmModal.h"
#include "app/BalloonManager.h"
#include "app/CommonErrorModal.h"
#include "app/ItemModalObject.h"
#include "app/ModalFlowHelper.h"
#include "app/NotifyModalObject.h"
#include "app/SimpleTextModal.h"
#include "shell/PolicyModalObject.h"
#include "ui/ArmsSortFilterModal.h"
#include "ui/ItemPurchaseConfirmModal.h"
#include "ui/UnitDetailModal.h"
#include "ui/UnitSortFilterModal.h"

namespace Tessmoor::Rix {

void RegisterDialogTypes() {
  // The compiler doesn't compare the string with the class, so renaming a class leaves its
  // registered name as it was. A new dialog needs its header above and a line here.
  Types::Add<ModalManager>("ModalManager");
  Types::Add<BalloonManager>("BalloonManager");
  Types::Add<CommonErrorModal>("CommonErrorModal");
  Types::Add<ModalFlowHelper>("ModalFlowHelper");
  Types::Add<NotifyModalObject>("NotifyModalObject");
  Types::Add<Modal::ItemModalObject>("Modal.ItemModalObject");
  Types::Add<UI::SimpleTextModal>("UI.SimpleTextModal");
  Types::Add<UI::AppDestoryConfirmModal>("UI.AppDestoryConfirmModal");
  Types::Add<ItemPurchaseConfirmModal>("ItemPurchaseConfirmModal");
  Types::Add<PolicyModalObject>("PolicyModalObject");
  Types::Add<Common::UI::UnitDetailModal>("Common.UI.UnitDetailModal");
  Types::Add<UI::UnitSortFilterModal>("UI.UnitSortFilterModal");
  Types::Add<UI::ArmsSortFilterModal>("UI.ArmsSortFilterModal");
}

}  // namespace Tessmoor::Rix

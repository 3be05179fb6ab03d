/*
 * Pairs the app folder's classes, managers and modals alike, with the text names under which the
 * type registry takes them. One call to the function adds them all; it keeps no state of its own,
 * and the entries stand in alphabetical order of their names.
 */
#include "app/Types.h"

#include "app/AppDestoryConfirmModal.h"
#include "app/BalloonManager.h"
#include "app/CommonErrorModal.h"
#include "app/ItemModalObject.h"
#include "app/ModalFlowHelper.h"
#include "app/ModalManager.h"
#include "app/NotifyModalObject.h"
#include "app/SimpleTextModal.h"
#include "app/SubTutorialSlider.h"
#include "app/SubTutorialSliderNode.h"
#include "app/SubtutorialManager.h"
#include "app/SubtutorialObject.h"
#include "app/TouchBlockCanvas.h"
#include "app/TouchManager.h"
#include "app/TouchScreen.h"
#include "app/TransitionSceneManager.h"

namespace Tessmoor::Rix {

void RegisterAppTypes() {
  Types::Add<BalloonManager>("BalloonManager");
  // A class in a nested namespace carries that namespace in its name with a dot:
  // `Common::TouchScreen` becomes "Common.TouchScreen", while `CommonErrorModal`, directly in
  // `Rix`, has no prefix.
  Types::Add<Common::TouchScreen>("Common.TouchScreen");
  Types::Add<CommonErrorModal>("CommonErrorModal");
  Types::Add<Modal::ItemModalObject>("Modal.ItemModalObject");
  Types::Add<ModalFlowHelper>("ModalFlowHelper");
  Types::Add<ModalManager>("ModalManager");
  Types::Add<NotifyModalObject>("NotifyModalObject");
  Types::Add<SubTutorialSlider>("SubTutorialSlider");
  Types::Add<SubTutorialSliderNode>("SubTutorialSliderNode");
  Types::Add<SubtutorialManager>("SubtutorialManager");
  Types::Add<SubtutorialObject>("SubtutorialObject");
  Types::Add<TouchBlockCanvas>("TouchBlockCanvas");
  Types::Add<TouchManager>("TouchManager");
  Types::Add<TransitionSceneManager>("TransitionSceneManager");
  Types::Add<UI::AppDestoryConfirmModal>("UI.AppDestoryConfirmModal");
  Types::Add<UI::SimpleTextModal>("UI.SimpleTextModal");
}

}  // namespace Tessmoor::Rix

/*
 * Shows the server's page about a gacha in a web view until the player goes back. `Init` must run
 * before `Show`, because it creates the web view that `Show` uses untested. Going back hides the
 * page and raises `isOnBack`, which the state machine polls.
 */
#include "gacha/detail/GachaDetailManager.h"

#include "base/Text.h"
#include "engine/page/WebView.h"
#include "net/Url.h"
#include "storage/SaveDataManager.h"
#include "ui/ButtonExtension.h"
#include "ui/ScreenFitting.h"

namespace Tessmoor::Rix::GachaDetail {

HeaderObject::HeaderObject() = default;

void HeaderObject::Init() {
  m_BackButton->SetButtonOnClick([] { GachaDetailManager::Instance()->OnBackButton(); },
                                 ButtonExtension::kCloseBtnSePath);
}

GachaDetailObject::GachaDetailObject() = default;

void GachaDetailObject::Init() { webViewObject = &GetNode().Add<WebView>(); }

void GachaDetailObject::Show() {
  SaveDataManager& store = *SaveDataManager::Instance();
  const int selectId = store.TmpLoad<int>(SaveKeys::KEY_TMP_GACHA_DETAIL_SELECT_ID, true);
  const int stepId = store.TmpLoad<int>(SaveKeys::KEY_TMP_GACHA_DETAIL_STEP_ID, true);
  canvas->SetEnabled(true);
  webViewObject->Init([](const std::string&) {}, true);
  WebViewExtension::SetMarginsVariableDisplaySize(*webViewObject, kTop, kSide, kButtom);
  webViewObject->SetVisibility(true);
  // With gacha 12 and step 3, "12/3" is appended to the base address.
  webViewObject->LoadURL(Data::Url::Gacha::GachaDetailUrl + Fill("{0}/{1}", selectId, stepId));
}

void GachaDetailObject::Hide() {
  canvas->SetEnabled(false);
  // Tested, unlike in `Show`, so hiding also works before `Init` has created the web view.
  if (webViewObject) webViewObject->SetVisibility(false);
}

GachaDetailManager::GachaDetailManager() = default;

void GachaDetailManager::Init() {
  SceneBaseManager::Init();
  m_HeaderObject->Init();
  m_GachaDetailObject->Init();
  // Left true, it would end the idling state at once.
  isOnBack = false;
}

void GachaDetailManager::OnBackButton() {
  m_GachaDetailObject->Hide();
  isOnBack = true;
}

}  // namespace Tessmoor::Rix::GachaDetail

/*
 * Fills the shared error dialog for failed calls. HttpManager chooses a handler in PrepareError,
 * sets the dialog up in RunErrorHandlers and then invokes the handler, which picks the buttons and
 * the text. Two of the handlers do more before they show anything: one takes over new versions,
 * the other wipes the player's stored data.
 */
#include "net/ErrorHandlers.h"

#include "app/CommonErrorModal.h"
#include "assets/AssetBundleManager.h"
#include "core/definitions/RixDef.h"
#include "core/master/MasterDataManager.h"
#include "core/player/DataManager.h"
#include "media/LoadingManager.h"
#include "net/AppManager.h"
#include "net/HttpManager.h"
#include "net/WebRequestExtensions.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix {

using namespace WebRequestExtensions;

namespace {

constexpr char kNoAnswer[] = "通信エラーが発生しました";

/// The server writes its braces double.
std::string MessageText(const HttpRequest* request, ResponseStatus status) {
  std::string text = GetErrorMsg(request, status);
  for (const char* braces : {"{{", "}}"}) {
    // Stepping past the brace that stays makes "{{0}}" into "{0}" and four braces into two;
    // without the step a run of them would shrink to one.
    for (size_t at = 0; (at = text.find(braces, at)) != text.npos; ++at) text.erase(at, 1);
  }
  return text;
}

/// The dialog has been set up by the pipeline.
void Show(const std::string& text, int buttonPattern) {
  CommonErrorModal& modal = *LoadingManager::Instance()->GetErrorModal();
  modal.ViewButton(buttonPattern, "");
  modal.SetText(text);
  modal.Show(nullptr, 1);
}

constexpr int kTitle = RixDef::ErrorModal::kButtonPatternTitle;

}  // namespace

void HttpManager::defaultErrorHandler(ResponseStatus status, const HttpRequest* request) {
  if (GetUnuseModal(request)) return;
  CommonErrorModal& modal = *LoadingManager::Instance()->GetErrorModal();
  // Without a request there is no answer to take the dialog's content from, so fixed values stand
  // in. The getters without an argument cannot tell requests apart; Send calls GetErrorModalParam
  // for this answer beforehand.
  const std::string target = request ? GetErrorModalTransitionTarget() : "";
  modal.ViewButton(request ? GetErrorModalButtonPattern() : 3, target);
  const std::string scene(RixDef::SceneFunc::GetJapaneseSceneName(target));
  modal.SetReturnButtonText(scene.empty() ? "戻る" : scene + "へ");
  modal.SetTitle(request ? GetErrorModalTitle() : "");
  modal.SetText(request ? MessageText(request, status) : kNoAnswer);
  modal.Show(nullptr, 1);
}

void HttpManager::authErrorHandler(ResponseStatus status, const HttpRequest* request) {
  Show(GetErrorMsg(request, status), kTitle);
}
void HttpManager::hashErrorHandler(ResponseStatus status, const HttpRequest* request) {
  Show(GetErrorMsg(request, status), kTitle);
}

void ErrorHandlers::Validate(ResponseStatus status, const HttpRequest* request) {
  Show(request ? MessageText(request, status) : kNoAnswer, kTitle);
}

void ErrorHandlers::UpdateApp(ResponseStatus status, const HttpRequest* request) {
  Show(GetErrorMsg(request, status), RixDef::ErrorModal::kButtonPatternStore);
}

void ErrorHandlers::UpdateData(ResponseStatus status, const HttpRequest* request) {
  // Needs a request, unlike Validate. The versions are taken before the dialog shows, so the next
  // call already carries them in its headers.
  AppManager::Instance()->TakeVersions(*request);
  Show(GetErrorMsg(request, status), kTitle);
}

void WipePlayerData() {
  // These two managers may not exist yet and are then passed over; the store and the bundle
  // manager below must exist.
  if (auto* data = DataManager::Instance()) data->ReleaseAll();
  if (auto* master = MasterDataManager::Instance()) {
    master->ReleaseAll();
    master->CacheDeleteAll();
  }
  SaveDataManager& store = *SaveDataManager::Instance();
  store.TmpFlushAll();
  // Hundreds of files: a frame would wait for the disk. It gets done, also at the program's end.
  AssetBundleManager& bundles = *AssetBundleManager::Instance();
  bundles.Start(bundles.DeleteAllAsync());
  store.BinaryCacheDeleteAll();
  store.BinaryDeleteAll();
  // Must follow BinaryDeleteAll, which clears the store that this entry is written to.
  store.BinarySave(SaveKeys::KEY_POLICY_DATA, true);
}

void ErrorHandlers::ForceHandover(ResponseStatus status, const HttpRequest* request) {
  WipePlayerData();
  Show(GetErrorMsg(request, status), kTitle);
}

void ErrorHandlers::Maintenance(ResponseStatus status, const HttpRequest* request) {
  // An answer with this HTTP status gets the built-in text; for others the message comes from
  // GetErrorMsg.
  const bool closed = request && request->Status() == HttpManager::kServiceUnavailable;
  Show(closed ? "現在メンテナンス中です。\nメンテナンス終了まで、\n今しばらくお待ちください。"
              : GetErrorMsg(request, status),
       kTitle);
}

}  // namespace Tessmoor::Rix

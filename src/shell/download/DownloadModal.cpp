/*
 * Builds the scene's two dialogs on a common base. Init creates the modal object with its title,
 * text template and OK action, so it must come before the other calls; SetData then puts the size
 * into the text, and Show opens the dialog.
 */
#include "shell/download/DownloadModal.h"

#include "app/ModalManager.h"
#include "base/Text.h"
#include "engine/App.h"

namespace Tessmoor::Rix::Download {

void DownloadModalBase::Setup(const char* title, const char* textTemplate, std::function<void()> action) {
  // Kept unfilled, so SetData can be called again with another size.
  kTextTEmplate = textTemplate;
  m_ModalObject = ModalManager::Instance()->CreateSceneModal(NodeName());
  m_ModalObject->Init();
  m_ModalObject->SetWindowSize(UI::ModalObject::SizeType::MediumSmall)
      .SetDisplayTitle(true, title)
      .SetContents(GetNode())
      .SetDisplayCloseBtn(false)
      .SetDefaultButtons(UI::ModalObject::DefaultButtonsType::OK)
      .SetButtonEvent(0, std::move(action));
}

void DownloadModalBase::SetData(double downloadSizeMb) {
  char size[32];
  // Two decimals, as in 105.01; the text replaces {0} in the template.
  std::snprintf(size, sizeof size, "%.2f", downloadSizeMb);
  m_ModalObject->SetMessageText(true, Fill(kTextTEmplate, size), 0.7f);
}

void DownloadModal::Init() {
  Setup("ダウンロード",
        "ダウンロードを開始します\n（約{0}MB）\nお客様の通信状況により\n時間がかかる場合がございます\n"
        "※Wi-Fiでのダウンロードをおすすめします",
        [this] { Hide(); });
}

void DownloadErrorModal::Init() {
  Setup("ダウンロードエラー",
        "空き容量が不足しています\n一度アプリを終了してご確認ください\n\n"
        "<color=#EEFFDD><size=16>[ダウンロード容量:約{0}MB]</size></color>",
        [] {
          // The app object can be missing, so it is tested before use.
          if (App* app = App::Get()) app->Quit();
        });
}

}  // namespace Tessmoor::Rix::Download

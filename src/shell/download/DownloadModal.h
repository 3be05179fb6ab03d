#pragma once
#include "app/ModalObject.h"

namespace Tessmoor::Rix::Download {

/// What both dialogs of the download scene have in common: a text with a size in it, and OK.
class DownloadModalBase : public Component {
 public:
  void SetData(double downloadSizeMb);
  void Show() { m_ModalObject->Show(); }
  bool IsShow() const { return m_ModalObject->IsShow(); }

 protected:
  void Setup(const char* title, const char* textTemplate, std::function<void()> action);
  void Hide() { m_ModalObject->Hide(true, true); }

 private:
  std::string kTextTEmplate;  // sic
  Ref<UI::ModalObject> m_ModalObject;
};

/// Says how much will be downloaded.
class DownloadModal : public DownloadModalBase {
 public:
  void Init();
};

/// There isn't enough room on the device. The only way out ends the app.
class DownloadErrorModal : public DownloadModalBase {
 public:
  void Init();
};

}  // namespace Tessmoor::Rix::Download

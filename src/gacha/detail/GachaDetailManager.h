#pragma once
#include "app/SceneBaseManager.h"

namespace Engine {
class WebView;
}

namespace Tessmoor::Rix {
class ButtonExtension;
}

namespace Tessmoor::Rix::GachaDetail {

/// The strip above the page.
class HeaderObject : public Component {
 public:
  HeaderObject();
  void Init();

 private:
  Child<ButtonExtension> m_BackButton{this, "BackButton"};
};

/// Holds the server's page about the gacha that the top screen has named.
class GachaDetailObject : public Component {
 public:
  static constexpr int kTop = 65, kSide = 65, kButtom = 10;  // sic

  GachaDetailObject();
  void Init();
  void Show();
  void Hide();

 private:
  Child<Canvas> canvas{this, ""};
  Ref<WebView> webViewObject;
};

/// The screen that tells a gacha's rates.
class GachaDetailManager : public SceneBaseManager<GachaDetailManager> {
 public:
  GachaDetailManager();
  void Init() override;
  void Show() override { m_GachaDetailObject->Show(); }
  void Hide() override { m_GachaDetailObject->Hide(); }
  void OnAndroidBackBtn() override { OnBackButton(); }
  void OnBackButton();

  bool isOnBack = false;

 private:
  Child<HeaderObject> m_HeaderObject{this, "MainCamera/MainCanvas/HeaderObject"};
  Child<GachaDetailObject> m_GachaDetailObject{this, "MainCamera/MainCanvas/GachaDetailObject"};
};

}  // namespace Tessmoor::Rix::GachaDetail

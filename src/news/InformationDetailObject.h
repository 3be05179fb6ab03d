#pragma once
#include "engine/page/WebView.h"
#include "engine/ui/Canvas.h"

namespace Tessmoor::Rix::Information {

/// One entry of the news, as a page of the server.
class InformationDetailObject : public Component {
 public:
  static constexpr int kTop = 65, kSide = 65, kButtom = 10;  // sic
  static constexpr char kUrlTemplate[] = "{0}{1}/{2}";

  InformationDetailObject();
  void Init() { webViewObject = &m_ViewNode->Add<WebView>(); }
  void Show(int id);
  void Hide();

 private:
  static void OnMessage(const std::string& message);

  Child<Canvas> canvas{this, ""};
  Child<Node> m_ViewNode{this, "WebViewObject"};
  Ref<WebView> webViewObject;
};

}  // namespace Tessmoor::Rix::Information

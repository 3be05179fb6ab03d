/*
 * Shows one news entry in a web view and acts on the messages its page sends back. The component's
 * Init has to run before Show or Hide, since it creates the web view both of them use.
 */
#include "news/InformationDetailObject.h"

#include "base/Text.h"
#include "engine/platform/Device.h"
#include "header/banner/SceneLinks.h"
#include "net/Url.h"
#include "ui/ScreenFitting.h"

namespace Tessmoor::Rix::Information {

static constexpr int kOsType = 2;

InformationDetailObject::InformationDetailObject() = default;

void InformationDetailObject::Show(int id) {
  canvas->SetEnabled(true);
  webViewObject->Init(OnMessage, true);
  WebViewExtension::SetMarginsVariableDisplaySize(*webViewObject, kTop, kSide, kButtom);
  webViewObject->SetVisibility(true);
  // For id 12 the template gives the detail address followed by "12/2".
  webViewObject->LoadURL(Fill(kUrlTemplate, std::string(Data::Url::Information::DetailUrl), id, kOsType));
}

void InformationDetailObject::Hide() {
  canvas->SetEnabled(false);
  webViewObject->SetVisibility(false);
}

// A web address goes to the device. Other messages are matched against the scenes, by name or by
// number in decimal, and one that matches none does nothing.
void InformationDetailObject::OnMessage(const std::string& message) {
  if (message.starts_with("http://") || message.starts_with("https://")) return Device::OpenAddress(message);
  for (const auto& [name, scene] : AllOf<SCENE>()) {
    if (message == name || message == std::to_string(int(scene))) SceneLinks::Follow(scene);
  }
}

}  // namespace Tessmoor::Rix::Information

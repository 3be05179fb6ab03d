#pragma once
#include "engine/Component.h"

namespace Tessmoor::Rix {

class Connection;

/// The one error dialog of the whole client. For now it only keeps what it is told to show.
class CommonErrorModal : public Component {
 public:
  CommonErrorModal& Setup() {
    title = text = returnText = target = "";
    pattern = 0;
    return SetConnection(nullptr);
  }
  CommonErrorModal& SetConnection(std::shared_ptr<Connection> con) { return connection = std::move(con), *this; }
  CommonErrorModal& ViewButton(int buttonPattern, const std::string& transitionTarget) {
    return pattern = buttonPattern, target = transitionTarget, *this;
  }
  CommonErrorModal& SetReturnButtonText(const std::string& label) { return returnText = label, *this; }
  CommonErrorModal& SetTitle(const std::string& titleText) { return title = titleText, *this; }
  CommonErrorModal& SetText(const std::string& message) { return text = message, *this; }
  void Show(std::function<void()> callback, float) {
    ++shown;
    if (callback) callback();
  }

  std::string title, text, returnText, target;
  int pattern = 0;
  int shown = 0;  // times
  std::shared_ptr<Connection> connection;
};

}  // namespace Tessmoor::Rix

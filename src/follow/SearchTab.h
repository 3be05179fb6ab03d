/*
 * Declares the page for looking up a player by number and copying one's own. Input goes straight
 * from the field to the search call, and the page holds no result itself.
 */
#pragma once
#include "engine/ui/Canvas.h"
#include "engine/ui/InputField.h"
#include "ui/BaseTabContent.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix {
namespace UI {
class ModalObject;
}

namespace Follow {

/// The user's own public number, and the way to another player's.
class SearchTab : public BaseTabContent {
 public:
  SearchTab();
  void Init() override;
  Task<> Setup() override;
  // The typed number survives hiding, as only the canvas is switched.
  void Show() override { canvas->SetEnabled(true); }
  void Hide() override { canvas->SetEnabled(false); }
  void OnSearchButton();
  void OnCopyButton();

 private:
  Child<Canvas> canvas{this, ""};
  Child<InputField> inputText{this, "Search/InputField"};
  Child<Text> myIdText{this, "Search/CopyField/Text"};
  Child<Common::UI::CommonButton> searchButton{this, "Search/InputField/Button"};
  Child<Common::UI::CommonButton> copyButton{this, "Search/CopyField/Button"};
  // Created in Init(); OnCopyButton() depends on it.
  Ref<UI::ModalObject> m_TextModalObject;
};

}  // namespace Follow
}  // namespace Tessmoor::Rix

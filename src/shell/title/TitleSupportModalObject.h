#pragma once
#include "app/ModalObject.h"

namespace Tessmoor::Rix {

/// The title's menu: news, contact, and two repairs for a player whose stored data is damaged.
class TitleSupportModalObject : public Component {
 public:
  TitleSupportModalObject();
  void Init();
  void Setup();
  void Show() { m_ModalObject->Show(); }
  void Hide() { m_ModalObject->Hide(); }
  /// Out of sight behind its questions, whose window is smaller.
  void SetCovered(bool isCovered) { m_ModalObject->SetEnable(!isCovered); }

 private:
  Task<> OpenInformation();
  Task<> OpenContact();

  Ref<UI::ModalObject> m_ModalObject;
  Child<Common::UI::CommonButton> m_InfoButton{this, "MenuButtons/InfoButton"};
  Child<Common::UI::CommonButton> m_ContactButton{this, "MenuButtons/ContactButton"};
  Child<Common::UI::CommonButton> m_CacheDeleteButton{this, "MenuButtons/CacheClearButton"};
  Child<Common::UI::CommonButton> m_AssetDeleteButton{this, "MenuButtons/AssetDeleteButton"};
};

}  // namespace Tessmoor::Rix

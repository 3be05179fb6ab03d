#pragma once
#include "app/SceneBaseManager.h"
#include "shell/menus/ContactObject.h"

namespace Tessmoor::Rix::Contact {

/// The way to the support. Opened from the other menu, and from the title before there is a login.
class ContactManager : public SceneBaseManager<ContactManager> {
 public:
  ContactManager();
  void Init() override;
  void Setup();
  void Show() override { m_MainCamera->SetEnabled(true); }
  void Hide() override { m_MainCamera->SetEnabled(false); }
  Task<> OnReturn() override;
  void OnBackButton();
  void ShowHeader();

 private:
  Child<ContactObject> contactObject{this, "MainCamera/MainCanvas/ContactObject"};
};

class ContactController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
};

}  // namespace Tessmoor::Rix::Contact

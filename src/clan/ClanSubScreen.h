#pragma once
#include "app/SceneBaseManager.h"
#include "clan/ClanScreens.h"

namespace Tessmoor::Rix::Clan {

/// The manager of a screen in the clan's room, which lies on another screen and leads back to it.
template <class T, RixDef::Common::HeaderTitle kTitle>
class ClanSubScreen : public SceneBaseManager<T> {
 public:
  void Show() override { this->m_MainCamera->SetEnabled(true); }
  void Hide() override { this->m_MainCamera->SetEnabled(false); }
  Task<> OnReturn() override {
    Show();
    co_await ShowClanRoom();
    ShowSubScreenHeader(kTitle);
    co_await SceneBaseManager<T>::OnReturn();
  }
};

/// Begins such a screen.
template <class Manager>
class ClanSubScreenController : public BaseController {
  void Prepare() override { Manager::Instance()->Init(); }
  Task<> Setup() override {
    co_await Manager::Instance()->Setup();
    co_await Manager::Instance()->OnReturn();
  }
};

}  // namespace Tessmoor::Rix::Clan

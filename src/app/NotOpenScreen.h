#pragma once
#include "app/SceneBaseManager.h"
#include "core/definitions/SceneNames.h"

namespace Tessmoor::Rix {

/// Stands in for every screen that isn't built yet: says so, and leads on. Buttons named after a scene go there;
/// "BackButton" goes back.
class NotOpenScreen : public SceneBaseManager<NotOpenScreen> {
 public:
  void Init() override;
  Task<> OnReturn() override;
  void Show() override { m_MainCanvas->SetEnabled(true); }
  void Hide() override { m_MainCanvas->SetEnabled(false); }
  Task<> ShowBackground();

 private:
  void SetHeader();
  static Task<> Back();
  static Task<> Open(std::string sceneName);
  SCENE m_Scene = SCENE::None;
};

class NotOpenController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
};

}  // namespace Tessmoor::Rix

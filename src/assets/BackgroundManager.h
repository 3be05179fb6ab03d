#pragma once
#include "app/SingletonComponent.h"
#include "assets/BgDefine.h"

namespace Engine {
class Camera;
class Canvas;
class Image;
}  // namespace Engine

namespace Tessmoor::Rix {

/// The full-screen picture behind most screens. A screen sets it and shows the layer:
///   co_await BackgroundManager::Instance()->SetBgImage(BgDefine::Home);
///   BackgroundManager::Instance()->Show();
class BackgroundManager : public SingletonComponent<BackgroundManager> {
 public:
  BackgroundManager();
  void OnCreate() override;
  void OnFrame() override;
  /// So far there are only built-in pictures.
  Task<> SetBgImage(int imageId);
  void Show() { SetShown(true); }
  void Hide() { SetShown(false); }

 private:
  void SetShown(bool shown);
  Child<Camera> m_BackgroundCamera{this, "BackgroundCamera"};
  Child<Canvas> m_BackgroundCanvas{this, "BackgroundCamera/BackgroundCanvas"};
  Child<Image> m_BackgroundImage{this, "BackgroundCamera/BackgroundCanvas/BackgroundImage"};
};

}  // namespace Tessmoor::Rix

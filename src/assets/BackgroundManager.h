#pragma once
#include "assets/BgDefine.h"
#include "base/SingletonComponent.h"

namespace Engine {
class Camera;
class Canvas;
class Image;
}  // namespace Engine

namespace Tessmoor::Rix {

/// The one picture that lies behind most screens. It is hidden until a screen shows it:
///   co_await BackgroundManager::Instance()->ShowImage(BgDefine::Home);
class BackgroundManager : public SingletonComponent<BackgroundManager> {
 public:
  BackgroundManager();
  void OnCreate() override;
  void OnFrame() override;

  /// No picture when it can't be had.
  Task<> SetBgImage(int imageId);
  Task<> SetQuestMapBg(int mapId);
  void Show();
  void Hide();
  /// Loads it first.
  Task<> ShowImage(int imageId);
  /// Enlarges it on very wide screens, so that it reaches the sides.
  static void FixAspectRatio(Node& target);

 private:
  Child<Camera> m_BackgroundCamera{this, "BackgroundCamera"};
  Child<Canvas> m_BackgroundCanvas{this, "BackgroundCamera/BackgroundCanvas"};
  Child<Image> m_BackgroundImage{this, "BackgroundCamera/BackgroundCanvas/BackgroundImage"};
};

/// The same for an image that a scene has of its own.
class BackgroundObject : public Component {
 public:
  BackgroundObject();
  void OnEnable() override { OnFrame(); }
  void OnFrame() override;

  Task<> SetBgImage(int imageId);
  Task<> SetQuestMapBg(int mapId);
  void Show();
  void Hide();
  void ResetItem();

 private:
  Child<Image> backgroundImage{this, ""};
};

}  // namespace Tessmoor::Rix

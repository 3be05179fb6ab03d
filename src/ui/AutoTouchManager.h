#pragma once
#include "base/SingletonComponent.h"

namespace Engine {
class Camera;
}

namespace Tessmoor {

/// One recorded tap.
struct RecordInfo {
  Engine::Vec3 mousePos;  // pixels
  double sec = 0;         // since the recording began
};

/// The latest tap by chance.
struct RndTouchInfo {
  Engine::Ref<Engine::Node> touchObject;
  Engine::Vec3 touchPos;
};

/// A tool for tests: records taps, plays them back at any speed, and taps at random. It exists where a scene has its
/// node, and listens to its own five buttons and to a click with O, P, R, left Shift or left Command held down.
class AutoTouchManager : public Rix::SingletonComponent<AutoTouchManager> {
 public:
  AutoTouchManager();
  Engine::Prop<float> playSpeed{this, "playSpeed", 1.0f};
  Engine::Prop<float> rndTouchSec{this, "rndTouchSec", 1.0f};
  Engine::Prop<Engine::Vec2> rndTouchPosMin{this, "rndTouchPosMin"};
  Engine::Prop<Engine::Vec2> rndTouchPosMax{this, "rndTouchPosMax"};  // (0, 0): the whole screen

  void OnCreate() override;
  void OnFrame() override;
  void OnRecordBtn();
  void OnPlayBtn();
  void OnRandomPlay();
  void OnStopBtn();
  void OnPauseBtn();
  const std::vector<RecordInfo>& Records() const { return record_info; }

 private:
  Engine::Task<> Record();
  Engine::Task<> Play();
  Engine::Task<> RandomTouch();
  Engine::Node* onePlay(Engine::Vec2 pixels);
  void PlaceMarker(Engine::Vec2 pixels);
  void AddRecord(Engine::Vec3 at, const Engine::Node* object, double since);

  Engine::Ref<Engine::Node> recordBtn, playBtn, rndTouchBtn, stopBtn, pauseBtn, touchImagePos;
  Engine::Ref<Engine::Camera> cameraAutoTouch;
  std::vector<RecordInfo> record_info;
  RndTouchInfo infoRndTouch;
  bool is_rnd_click = false;  // not recorded yet
  bool m_IsPaused = false;
  Engine::TaskHandle m_Record, m_Play, m_RndTouch;
};

}  // namespace Tessmoor

#pragma once
#include "base/SingletonComponent.h"

namespace Tessmoor::Rix::Battle {

/// The cameras that show the battle. There are none yet.
class BattleCameraManager : public SingletonComponent<BattleCameraManager> {
 public:
  void Init() {}
  bool IsInit() const { return false; }
  void ShowAll() {}
  void HideAll() {}

  /// Back to the whole field. Ends when the camera is there.
  Task<> CameraDefault(float duration, float bgPosY) { return {}; }
  void CameraUnitZoom(Vec2 unitPos, float time, bool isSelectPosCommand) {}
  void CameraDefeatUnitZoom(Vec2 unitPos, Vec2 unitSize, float time) {}
};

}  // namespace Tessmoor::Rix::Battle

#pragma once

namespace Tessmoor::Rix {

class Billboard;

namespace Battle {

/// The arrow over a unit or a cell. Its node stands at the feet; the template has the height.
class TargetMarker : public Component {
 public:
  enum class Disp { None, RivalArrow, AllyArrow, ActiveArrow, MapArrow };
  static inline const Vec3 kStartPos = {0, 35, 0};

  TargetMarker();
  /// Turns it to the main camera and hides it.
  void Init();
  /// By the active flag.
  void SetVisible(bool visible) { SetActive(visible); }
  void ReflectMarker(Disp disp);
  /// Bobs and blinks, from rest.
  void Play();
  /// Back to rest.
  void Stop();

 private:
  Child<Node> m_Anime{this, "Anime"};  // one child for each `Disp`
  Child<CanvasGroup> m_AlphaGroup{this, ""};
  Child<Billboard> m_Billboard{this, ""};
  Tween m_Bob, m_Blink;
};

}  // namespace Battle
}  // namespace Tessmoor::Rix

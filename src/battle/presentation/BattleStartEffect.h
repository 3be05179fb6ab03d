#pragma once

namespace Engine {
class Animator;
}

namespace Tessmoor::Rix::Battle {

/// The banner that opens a battle: the template "Prefabs/Battle/BattleStartEffect". It begins switched off.
class BattleStartEffect : public Component {
 public:
  BattleStartEffect();
  /// By the node's switch.
  void SetVisible(bool visible) { SetActive(visible); }
  /// Plays it once. On a banner that is switched off it ends at once.
  Task<> playLocal();
  void Play() { Start(playLocal()); }
  bool IsFinish() const { return m_IsFinish; }

 private:
  Child<Animator> m_StartEffect{this, "btl_start"};
  bool m_IsFinish = true;
};

}  // namespace Tessmoor::Rix::Battle

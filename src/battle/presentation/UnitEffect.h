#pragma once
#include "base/SingletonComponent.h"
#include "battle/model/BattleTypes.h"
#include "core/definitions/RixDefBattle.h"

namespace Engine {
class Figure;
}

namespace Tessmoor::Rix::Battle {

/// How figures fade, grey, fall and flee, and the short effects on them. Where a figure, a motion or an effect is
/// missing, the rest is shown and takes the same time.
class UnitEffect : public SingletonComponent<UnitEffect> {
 public:
  using UnitEffectId = RixDef::Battle::UnitEffectId;

  void OnCreate() override;

  /// All four channels: 0 is black and unseen, 1 is as drawn. With `isFrom` from that value back to the present ones.
  static void Alpha(Figure* sa, float value, float time, bool isFrom = false);
  // These two leave the alpha alone.
  static void Gray(Figure* sa, float time);
  static void White(Figure* sa, float time);
  /// Only the alpha.
  static Tween Fade(Figure* sa, float alpha, float time);

  /// Takes a second.
  Task<> HitStateEffect(Ref<Node> unitObject, Ref<Figure> sa, Vec3 realPos, UnitEffectId effectId,
                        std::function<void()> callback = nullptr);
  /// Goes on until it is called for another, or for nobody.
  void DefeatLoop(const Node* unitObject);

  // The three ways off the field.
  Task<> Defeat(Ref<Node> unitObject, Ref<Figure> sa);
  /// The lists run side by side.
  Task<> DefeatEnemy(Units units, std::vector<Ref<Node>> unitObjects, std::vector<Ref<Figure>> sas);
  Task<> Escape(Ref<Node> unitObject, Ref<Figure> sa);

 private:
  Node* Show(UnitEffectId effectId, Vec3 pos);

  Ref<Canvas> m_NormalEffectCanvas;
  Ref<Node> m_DefeatLoop;
};

}  // namespace Tessmoor::Rix::Battle

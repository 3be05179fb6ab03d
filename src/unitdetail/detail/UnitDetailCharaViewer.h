#pragma once

namespace Engine {
class Animator;
class Figure;
}  // namespace Engine

namespace Tessmoor::Rix::UnitDetail {

/// The unit as a figure before its greyed picture, with its name, class and stars. It takes no taps. A model or a
/// picture that can't be had leaves its place empty.
class UnitDetailCharaViewer : public Component {
 public:
  static constexpr char kUnitInjectionExpEffectPath[] = "Effects/Unit/unit_levelup_2";
  static constexpr char kUnitInjectedExpEffectPath[] = "Effects/Unit/unit_levelup_3";
  static inline const Vec3 m_CharaModelLocalPosition{0, -100, 0}, m_EvolveAnimationPos{0, -30, 0};
  static constexpr float m_CharaModelLocalScale = 70;

  UnitDetailCharaViewer();
  void Init();
  /// Begins the loads. `StartChangeCharaAnimation` brings the unit on.
  void SetCharaData(const std::string& tUnitId);
  /// The old figure runs off and the new one runs in, in place of a change that is under way.
  TaskHandle StartChangeCharaAnimation();
  /// A new figure, class and stars; the picture stays.
  void SetClassChangeChara(const std::string& tUnitId);
  void ShowChara();
  void HideChara();

  void StartInjectExp() { m_InjectionExpEffect->SetActive(true); }
  void EndInjectExp() { m_InjectionExpEffect->SetActive(false); }
  void PlayInjectedExpEffect();
  void LevelUpAnimation();

  void DisableRareImage() { m_RareImage->SetEnabled(false); }
  Task<> EvolveAnimation(int evolvedRare, int classChangeCount);
  void SetEvolveRare(const std::string& tUnitId);

 private:
  void SetClass(const std::string& tUnitId);
  Task<> LoadCharaIllust(int64_t mCharaId);
  Task<> CreateCharaModel(int64_t mCharaId);
  Task<> ChangeCharaAnimation();
  Task<> DisplayCharaIlustAnimation();  // sic
  Task<> RunInjectedExpEffect();

  Child<Image> mCharaIllustImage{this, "CharaIllust"};
  Child<Image> m_RareImage{this, "RareImage"};
  Child<Text> m_ClassNameText{this, "Class/ClassName"};
  Child<Image> m_RoleImage{this, "CharaNamePanel/RoleIcon"};
  Child<Text> m_CharaNameText{this, "CharaNamePanel/CharaNameText"};
  Child<Node> m_CharaModelParent{this, "CharaModelParent"};
  Ref<Figure> m_CharaModelObj, m_BeforeCharaModelObj;
  Ref<Node> m_InjectionExpEffect, m_InjectedExpEffect;
  Ref<Animator> m_EvolveAnimation;
  bool m_IsLoadCharaIllust = false, m_IsCreateChara = false;
  TaskHandle m_IllustLoad, m_IllustDisplay, m_ModelCreation, m_Change, m_InjectedTask;
  Tween m_IllustFade, m_ModelFade;
};

}  // namespace Tessmoor::Rix::UnitDetail

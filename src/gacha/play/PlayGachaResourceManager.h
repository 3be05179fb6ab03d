#pragma once
#include "base/SingletonComponent.h"
#include "core/definitions/RixDef.h"
#include "gacha/GachaRecords.h"
#include "gacha/play/PlayGachaDirectData.h"

namespace Engine {
class Animator;
class Figure;
}  // namespace Engine

namespace Tessmoor::Rix::GachaResult {

/// Loads a show's script and one hidden copy of all that it names, and carries out its actions on these. An action on
/// something that isn't there does nothing.
class PlayGachaResourceManager : public SingletonComponent<PlayGachaResourceManager> {
 public:
  using Action = PlayGachaDirectAction;

  static constexpr char kRootDirectionDataPath[] = "Assets/Resources/Assetbundles/Gacha/Direction/Json/{0}";
  static constexpr char kRootEffectDataPath[] = "Assets/Resources/Assetbundles/Gacha/Direction/Effects/{0}";
  static constexpr char kRootUnitModelDataPath[] = "Assets/Resources/Assetbundles/Gacha/Direction/UnitModel/{0}";
  static constexpr char kGachaBallEffect[] = "gacha_ball";
  static constexpr char kGachaBallInitAnimationState[] = "gacha_ball_init";
  static constexpr char kGachaBallAnimatorIsShowKey[] = "IsShow";
  static constexpr char kGachaBallAnimatorBallPatternKey[] = "BallPattern";

  PlayGachaResourceManager();
  void InitLoad() { ReleaseAll(); }
  /// The script stays.
  void ReleaseAll();
  /// The effects that every show has: those of the results and of the rarities.
  Task<> LoadCommonEffects();
  Task<> LoadDirection(std::string name);
  Task<> LoadEffect(Action::ShowEffectParam param);
  Task<> LoadChara(Action::ShowCharaParam param);
  bool HasDirection() const { return !m_GachaDirectionList.empty(); }
  /// Null when the script has none for the step.
  const PlayGachaDirectData* GetDirectData(RixDef::PlayGacha::State state) const;

  /// Forgets the moves and scales so far, which run on.
  void ClearAnimationList() { m_PlayAnimationList.clear(); }
  /// They jump to their ends.
  void KillAnimationList();

  void ShowEffect(const Action::ShowEffectParam& param);
  void MoveEffect(const Action::MoveEffectParam& param) { MoveAnimation(FindEffect(RegistryName(param)), param); }
  void ScaleEffect(const Action::ScaleEffectParam& param) { ScaleAnimation(FindEffect(RegistryName(param)), param); }
  void HideEffect(const Action::HideEffectParam& param);
  void ShowChara(const Action::ShowCharaParam& param);
  void ChangeCharaMotion(const Action::ChangeCharaMotionParam& param);
  void MoveChara(const Action::MoveCharaParam& param) { MoveAnimation(FindCharaNode(RegistryName(param)), param); }
  void ScaleChara(const Action::ScaleCharaParam& param) { ScaleAnimation(FindCharaNode(RegistryName(param)), param); }
  void HideChara(const Action::HideCharaParam& param);
  /// One ball for each item, as far as the script has balls.
  void ShowBalls(const std::vector<DirectItem>& items);
  void HideBalls();

  /// Fills the item's pictures and name into the result objects.
  Task<> SetGachaResultItem(DirectItem item);
  /// Shown or not.
  Node* FindEffect(std::string_view registryName) const;

 private:
  Figure* FindChara(const std::string& registryName) const;
  Node* FindCharaNode(const std::string& registryName) const;
  void MoveAnimation(Node* object, const Action::MoveEffectParam& param);
  void ScaleAnimation(Node* object, const Action::ScaleEffectParam& param);
  template <class T>
  T* PartOf(std::string_view effect, std::string_view path) const;
  void SetPicture(std::string_view effect, std::string_view path, const Sprite& picture);
  void SetCharaResult(std::string_view effect, int32_t mUnitId);
  void SetName(const std::string& name);

  std::vector<Ref<Animator>> m_GachaBallAnimatorList;
  std::vector<PlayGachaDirectData> m_GachaDirectionList;
  std::map<std::string, Ref<Node>, std::less<>> m_GachaEffectDic;
  std::map<std::string, Ref<Figure>> m_GachaCharaDic;
  std::vector<Tween> m_PlayAnimationList;  // of the present step
};

}  // namespace Tessmoor::Rix::GachaResult

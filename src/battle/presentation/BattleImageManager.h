#pragma once
#include "base/SingletonComponent.h"
#include "battle/direction/DirectionEnums.h"
#include "engine/Tween.h"
#include "engine/ui/Graphic.h"

namespace Engine {
class Canvas;
}

namespace Tessmoor::Rix::Battle {

/// The flat pictures around the figures: the scenery, the ground, two masks and a skill's own background. It sits on
/// "BattlePrefab" itself. What it offers is given; not all of it is used.
class BattleImageManager : public SingletonComponent<BattleImageManager> {
 public:
  enum class ImageKind { LaneIcon };

  BattleImageManager();
  ~BattleImageManager() override;

  void Init();
  /// A background that isn't loaded leaves scenery and ground empty.
  void SetBackgroundImage(int32_t backgroundId);
  void LoadUnitImage(const std::string& uniqueTag, int64_t charaId);
  Sprite GetImage(const std::string& unitUniqueTag, ImageKind kind) const;

  // --- the scenery. x is the camera's: the scenery goes a quarter of its way, in the other direction. ---
  Tween MoveBackgroundPos(float x, float y, float time, Ease ease, float delay);
  Tween MoveBackgroundPathX(std::vector<Vec3> movePath, float time, PathType pathType, Ease ease, float delay);
  /// The scenery keeps its size: there is no tween.
  Tween ScaleBackground(float scale, float time, Ease ease) { return {}; }
  /// Puts the horizon at the ground's far edge. For every frame, after the tweens.
  void MoveBackgroundByBattleCamera();
  void StartShakeBackground(float time, float strength, int vibrato, float randomness);
  void StopShakeBackground() { ShakeTweener.Kill(); }

  // Only their heights count: in the normal view, on the dedicated stage, and seen from above.
  Vec3 m_BgDefaultPos{0, 120, 0}, m_BgDirectDefaultPos{0, -50, 0}, m_BgTopDefaultPos{0, 20, 0};

  // --- the ground ---
  void ScaleTopStage();
  void ScaleDirectStage();

  // --- the masks in front of and behind the figures. The newest fade of a mask ends the one before. ---
  void FadeInMaskFrontImage(float time, float alpha, Color color, Ease ease);
  void FadeInMaskBackImage(float time, float alpha, Color color, Ease ease);
  void FadeOutMaskFrontImage(float time, Ease ease);
  void FadeOutMaskBackImage(float time, Ease ease);

  // --- a skill's own background ---
  /// Ends when the slide has begun. The picture goes at the slide's end; `distance` is in its widths and heights.
  Task<> PlaySpecialBGImage(float time, std::string imageName, Direction::OrientationType orientation, float distance,
                            Ease ease, bool isReversal);
  /// At once.
  void HideSpecialBGImage();

 private:
  static void FadeIn(Image& mask, float time, float alpha, Color color, Ease ease);
  static void FadeOut(Image& mask, float time, Ease ease);

  Child<Canvas> m_BgCanvas{this, "BgCamera/BgCanvas"};
  Child<Node> backgroundObj{this, "BgCamera/BgCanvas/FieldImage"};
  Child<Image> m_Left{this, "BgCamera/BgCanvas/FieldImage/Left"};
  Child<Image> m_Center{this, "BgCamera/BgCanvas/FieldImage/Center"};
  Child<Image> m_Right{this, "BgCamera/BgCanvas/FieldImage/Right"};
  Child<Image> stageImage{this, "CanvasRoot/FieldCanvas/FieldBaseImage"};
  Child<Image> frontMaskImage{this, "CanvasRoot/FrontEffect/FullscreenCanvas/MaskImage"};
  Child<Image> backMaskImage{this, "CanvasRoot/BackEffect/FullscreenCanvas/MaskImage"};
  Child<RawImage> SpecialBGImage{this, "CanvasRoot/BackEffect/SpecialBGCanvas/SpecialBGImage"};
  Vec3 m_StageWorldBasePos;
  std::map<std::string, std::map<ImageKind, Sprite>> unitImageDic;
  Tween SpecialBGTweener, ShakeTweener;
};

}  // namespace Tessmoor::Rix::Battle

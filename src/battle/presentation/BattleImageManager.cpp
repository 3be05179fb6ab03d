/*
 * Moves, shakes, fades and swaps the flat pictures of the battle, mostly by tweens. Init measures
 * the far edge of the ground once, and MoveBackgroundByBattleCamera later projects that point
 * through the camera manager's cameras, so both managers must be initialised before it. Sprites
 * come from the resource managers; unit icons are kept by the unit's tag. Shakes, mask fades and
 * the skill background each kill their running tween before starting another, and a faded mask or
 * a finished skill background switches itself off.
 */
#include "battle/presentation/BattleImageManager.h"

#include "assets/ResourceManager.h"
#include "base/Text.h"
#include "battle/presentation/BattleCameraManager.h"
#include "battle/presentation/BattleResourceManager.h"
#include "core/Utility.h"
#include "engine/Resources.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiTweens.h"

namespace Tessmoor::Rix::Battle {

using OrientationType = Direction::OrientationType;

namespace {

// With the camera at x = 80 the scenery stands at -20.
constexpr float kParallax = -0.25f;
const Vec3 kTopMapScale{1, 1, 1}, kDirectMapScale{1.5f, 1.5f, 1};

/// Where the picture scrolls to, for a distance of 1. None for a number that is no orientation.
std::optional<Vec2> ScrollWay(OrientationType orientation) {
  // None, Left, Right, Up, Down, LeftUp, LeftDown, RightUp, RightDown
  constexpr Vec2 kWays[] = {{0, 0}, {1, 0}, {-1, 0}, {0, -1}, {0, 1}, {1, -1}, {1, 1}, {-1, -1}, {-1, 1}};
  // A negative number turns into a huge one in the cast, so one comparison covers both ends. None
  // is a valid orientation and differs from no result: it gives a slide that goes nowhere but
  // still ends.
  if (size_t(orientation) >= std::size(kWays)) return std::nullopt;
  return kWays[size_t(orientation)];
}

}  // namespace

// Defined here, where Canvas is a complete type; the header only declares it.
BattleImageManager::BattleImageManager() = default;
BattleImageManager::~BattleImageManager() = default;

void BattleImageManager::Init() {
  const Node& stage = stageImage->GetNode();
  // The ground lies flat, so its height runs along the world's z: a middle at z = 0 and a height
  // of 400 put the far edge at z = 200. Later scaling of the stage doesn't change this point.
  m_StageWorldBasePos = stage.WorldPosition() + Vec3{0, 0, stage.Size().y / 2};
}

void BattleImageManager::SetBackgroundImage(int32_t backgroundId) {
  const ResourceManager& pictures = *ResourceManager::Instance();
  stageImage->SetSprite(pictures.GetBackgroundField(backgroundId));
  for (Image* part : {m_Left.Get(), m_Center.Get(), m_Right.Get()}) {
    part->SetSprite(pictures.GetBackgroundBattle(backgroundId));
  }
}

// Replaces whatever was kept under the tag. A character without an icon of its own gets the one of
// "0000".
void BattleImageManager::LoadUnitImage(const std::string& uniqueTag, int64_t charaId) {
  constexpr char kPath[] = "AssetBundles/Character/{0}/Images/ActiveLaneIcon";
  const Sprite own = Resources::FindSprite(Fill(kPath, charaId));
  unitImageDic[uniqueTag] = {{ImageKind::LaneIcon, own ? own : Resources::FindSprite(Fill(kPath, "0000"))}};
}

// An unknown tag or kind gives an empty sprite, and asking never adds an entry.
Sprite BattleImageManager::GetImage(const std::string& unitUniqueTag, ImageKind kind) const {
  const auto images = unitImageDic.find(unitUniqueTag);
  return images != unitImageDic.end() && images->second.contains(kind) ? images->second.at(kind) : Sprite();
}

// --- scenery and ground ---

Tween BattleImageManager::MoveBackgroundPos(float x, float y, float time, Ease ease, float delay) {
  return LocalMoveTo(backgroundObj, {x * kParallax, y, 0}, time).SetEase(ease).SetDelay(delay);
}

// Only the x of each point counts: 40 becomes -10, while height and depth are those the scenery
// has at the call. The path is in world space, unlike the local move above.
Tween BattleImageManager::MoveBackgroundPathX(std::vector<Vec3> movePath, float time, PathType pathType, Ease ease,
                                              float delay) {
  const Vec3 now = backgroundObj->WorldPosition();
  for (Vec3& point : movePath) point = {point.x * kParallax, now.y, now.z};
  return WorldMoveAlong(backgroundObj, movePath, time, pathType).SetEase(ease).SetDelay(delay);
}

void BattleImageManager::MoveBackgroundByBattleCamera() {
  const BattleCameraManager& cameras = *BattleCameraManager::Instance();
  const Vec3 edge = Utility::WorldToUIPos(*cameras.GetCamera(CameraParam::Type::Background), *m_BgCanvas,
                                          *cameras.GetCamera(CameraParam::Type::Stage), m_StageWorldBasePos);
  // This overwrites the place that a scenery tween has set in the same frame. An edge at x = 150
  // puts the scenery at x = 10.
  backgroundObj->SetWorldPosition({edge.x / 15, edge.y - 165, edge.z});
}

void BattleImageManager::StartShakeBackground(float time, float strength, int vibrato, float randomness) {
  // Leaves before the stop below, so a call without a duration lets a running shake go on.
  if (time <= 0) return;
  StopShakeBackground();
  // The old shake has to be over by now, or this one would take a displaced position for its
  // origin. The node is the component's own, so everything below it shakes along.
  ShakeTweener = Shake(GetNode(), time, strength, vibrato, randomness);
}

void BattleImageManager::ScaleTopStage() { stageImage->GetNode().SetScale(kTopMapScale); }
void BattleImageManager::ScaleDirectStage() { stageImage->GetNode().SetScale(kDirectMapScale); }

// --- masks ---

void BattleImageManager::FadeInMaskFrontImage(float time, float alpha, Color color, Ease ease) {
  FadeIn(*frontMaskImage, time, alpha, color, ease);
}
void BattleImageManager::FadeInMaskBackImage(float time, float alpha, Color color, Ease ease) {
  FadeIn(*backMaskImage, time, alpha, color, ease);
}
void BattleImageManager::FadeOutMaskFrontImage(float time, Ease ease) { FadeOut(*frontMaskImage, time, ease); }
void BattleImageManager::FadeOutMaskBackImage(float time, Ease ease) { FadeOut(*backMaskImage, time, ease); }

void BattleImageManager::FadeIn(Image& mask, float time, float alpha, Color color, Ease ease) {
  KillTweens(mask);
  // A hidden mask starts transparent in the new color, so its last color doesn't flash up. A
  // visible one goes on from what it shows: caught at 0.3 on the way out, it rises from there.
  // This must be asked before the mask is activated.
  if (!mask.GetNode().IsActiveSelf()) mask.SetColor(color.WithAlpha(0));
  mask.SetActive(true);
  ColorTo(mask, color.WithAlpha(alpha), time).SetEase(ease);
}

void BattleImageManager::FadeOut(Image& mask, float time, Ease ease) {
  if (!mask.GetNode().IsActiveSelf()) return;
  KillTweens(mask);
  // The mask stays active until it is fully transparent. A FadeIn in the meantime kills this tween
  // first and activates the mask afterwards, so the mask ends up visible.
  FadeTo(mask, 0, time).SetEase(ease).OnComplete([mask = Ref<Image>(&mask)] { mask->SetActive(false); });
}

// --- a skill's own background ---

Task<> BattleImageManager::PlaySpecialBGImage(float time, std::string imageName, OrientationType orientation,
                                              float distance, Ease ease, bool isReversal) {
  // The end of an older slide would hide the new picture.
  SpecialBGTweener.Kill();
  SpecialBGImage->SetTexture(BattleResourceManager::Instance()->GetSpecialBG(imageName));
  SpecialBGImage->scroll = Vec2();
  // Without a picture it would be a white wall.
  SpecialBGImage->SetColor(Color::White().WithAlpha(SpecialBGImage->picture.Get() ? 1 : 0));
  SpecialBGImage->SetActive(true);
  co_await NextFrame();
  const std::optional<Vec2> way = ScrollWay(orientation);
  // The picture then stands still until HideSpecialBGImage or the next call.
  if (!way) co_return;
  // Another call may have started its slide during the frame waited above.
  SpecialBGTweener.Kill();
  // Reversal mirrors only the horizontal part: LeftDown over a distance of 2 scrolls to (2, 2),
  // reversed to (-2, 2), and Up goes to (0, -2) either way.
  SpecialBGTweener = Animate(
                         *SpecialBGImage, [](RawImage& image) { return image.scroll.Get(); },
                         [](RawImage& image, Vec2 value) { image.scroll = value; },
                         *way * Vec2{isReversal ? -distance : distance, distance}, time)
                         .SetEase(ease)
                         .OnComplete([this] { HideSpecialBGImage(); });
}

// Serves callers who want the picture gone at once as well as the slide's own end. The texture is
// let go, so a hidden image holds no picture.
void BattleImageManager::HideSpecialBGImage() {
  SpecialBGTweener.Kill();
  SpecialBGImage->SetActive(false);
  SpecialBGImage->SetTexture(nullptr);
}

}  // namespace Tessmoor::Rix::Battle

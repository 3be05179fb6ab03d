/*
 * Projects a unit's place in the world through the main camera onto the plane of this node, leaves
 * the chest there for a while, then flies a light to the treasure text. `isFinish` is false from
 * the start of `Play` until the flight's time has passed.
 */
#include "battle/presentation/DropTreasureEffect.h"

#include "battle/presentation/BattleCameraManager.h"
#include "engine/view/Space.h"

namespace Tessmoor::Rix::Battle {
namespace {

constexpr int kChestFrashFrame = 29;  // sic; of 30 a second
constexpr float kDuration = 1;
constexpr std::string_view kGoalPath = "UIRoot/CommonUI/ItemInfo/Window/TreasureText";

}  // namespace

DropTreasureEffect::DropTreasureEffect() = default;

Task<> DropTreasureEffect::Play(Vec3 pos) {
  m_IsFinish = false;
  m_Light->SetActive(false);
  SetVisible(true);
  const Camera& camera = *BattleCameraManager::Instance()->GetCamera(CameraParam::Type::Main);
  GetNode().SetWorldPosition(PixelsToPlane(GetNode(), camera.WorldToPixels(pos).XY()));
  co_await Seconds(kChestFrashFrame / 30.0f);

  m_Light->SetWorldPosition(m_Chest->WorldPosition());
  m_Light->SetActive(true);
  // Without the goal the light stays on the chest, and `Play` takes equally long.
  if (const Node* goal = Canvas::Of(GetNode())->Outermost().Find(kGoalPath)) {
    WorldMoveTo(m_Light, goal->WorldPosition(), kDuration).SetEase(Ease::InOutExpo);
  }
  co_await Seconds(kDuration);
  m_IsFinish = true;
  SetVisible(false);
}

}  // namespace Tessmoor::Rix::Battle

/*
 * Scales and moves the quest map, and plays the effect on entering it. Zoom and position have
 * separate tweens, so a move and a zoom can run together. The entry effect uses the zoom tween
 * too, through ScaleMapFrom.
 */
#include "quest/story/QuestMapManager.h"

#include "assets/ResourceManager.h"
#include "media/SoundManager.h"
#include "storage/SaveDataManager.h"
#include "ui/ScreenUtility.h"

namespace Tessmoor::Rix::Quest {

constexpr double kMapTime = 0.16;

QuestMapManager::QuestMapManager() = default;

void QuestMapManager::Init() { Map->SetScale(NormalScale()); }

// Keeps the map filling a window whose size changes. It must stay out while zoomed or while a
// tween runs, or it would overwrite their scale.
void QuestMapManager::OnFrame() {
  if (!m_IsZoomed && !m_Zoom.IsPlaying()) Map->SetScale(NormalScale());
}

/// Larger on a wide screen, and wherever else it wouldn't fill the window.
float QuestMapManager::NormalScale() const {
  const bool isWide = ScreenUtility::AspectRatioRate() <= ScreenUtility::kAspectRatio_2_1;
  return ScreenUtility::ScaleToFill(Map->Size(), isWide ? 1.21f : 1);
}

Task<> QuestMapManager::SetMapBg(int32_t mapId) {
  return ResourceManager::Instance()->SetPicture(MapBG.Get(), PictureKind::QuestMap, mapId);
}

void QuestMapManager::ZoomMap(bool zoom) {
  m_IsZoomed = zoom;
  m_Zoom.Kill();
  m_Zoom = ScaleTo(Map, zoom ? MAP_EXPAND_SCALE : NormalScale(), kMapTime);
}

void QuestMapManager::MoveMap(Vec2 position) {
  m_Move.Kill();
  m_Move = LocalMoveTo(Map, Vec3(position, Map->LocalPosition().z), kMapTime);
}

// Complete, unlike the Kill in ZoomMap, first takes a running zoom to its end, so the scale
// returned to is a finished one and not one from halfway.
void QuestMapManager::ScaleMapFrom(float scale, double duration, double delay) {
  m_Zoom.Complete();
  m_Zoom = ScaleTo(Map, scale, duration).SetDelay(delay).From();
}

QuestForegroundEffectObject::QuestForegroundEffectObject() = default;

void QuestForegroundEffectObject::Init() { Start(SoundManager::Instance()->PreloadSe({kEffectSe})); }

Task<> QuestForegroundEffectObject::ShowQuestInEffect() {
  // When this flag is set, neither the effect nor the map's scaling is played.
  if (SaveDataManager::Instance()->TmpLoad<bool>(SaveKeys::KEY_TMP_QUEST_STAGE_AUTO_TRANSITION, false)) co_return;
  QuestMapManager::Instance()->ScaleMapFrom(1 / 1.2f, 0.25, 0.18);
  m_QuestInEffect->SetActive(true);
  co_await Seconds(0.2);
  Start(SoundManager::Instance()->PlaySe(kEffectSe));
  co_await Seconds(1);
  m_QuestInEffect->SetActive(false);
}

}  // namespace Tessmoor::Rix::Quest

/*
 * Picks one of several arrows and moves it with two endless tweens, one for the place and one for
 * the alpha. Play and Stop share these tweens, and Stop also restores the resting place and full
 * alpha.
 */
#include "battle/ui/TargetMarker.h"

#include "battle/presentation/BattleCameraManager.h"
#include "ui/ChildSwitch.h"
#include "ui/SmallWidgets.h"

namespace Tessmoor::Rix::Battle {

TargetMarker::TargetMarker() = default;

void TargetMarker::Init() {
  m_Anime->SetScale({0.6f, 0.6f, 1});
  m_Billboard->m_Camera = BattleCameraManager::Instance()->GetCamera(CameraParam::Type::Main);
  SetVisible(false);
}

void TargetMarker::ReflectMarker(Disp disp) { ChildSwitch::ShowOnly(*m_Anime, int(disp)); }

void TargetMarker::Play() {
  // Ends tweens from an earlier Play, which would otherwise go on beside the new ones, and puts
  // the arrow back at its start.
  Stop();
  m_Bob = LocalMoveAlong(m_Anime, {{0, 25, 0}}, 2, PathType::CatmullRom).SetLoops(-1, Loop::Yoyo);
  m_AlphaGroup->alpha = 0;
  m_Blink = FadeTo(*m_AlphaGroup, 1, 1).SetEase(Ease::OutExpo).SetLoops(-1, Loop::Yoyo);
}

void TargetMarker::Stop() {
  m_Bob.Kill();
  m_Blink.Kill();
  m_Anime->SetLocalPosition(kStartPos);
  m_AlphaGroup->alpha = 1;
}

}  // namespace Tessmoor::Rix::Battle

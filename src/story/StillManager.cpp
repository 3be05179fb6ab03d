/*
 * Shows one large picture over the stage, fades it in or out, and can move and scale it by a
 * script in the line's data. PlayStill swaps the picture and hands a script to PlayAnimation,
 * which builds one sequence from it. The fade and the sequence are held apart, so skipping the
 * movement leaves the fade alone. While the sequence runs a flag is up, and a tap then finishes it
 * instead of bringing the next line.
 */
#include "story/StillManager.h"

#include "base/NamedEnum.h"
#include "engine/ui/UiTweens.h"
#include "story/PlayStoryResourceManager.h"
#include "ui/ScreenUtility.h"

namespace Tessmoor::Rix::PlayStory {

NAMED_ENUM(StillEventType, MovePosition, ChangeScale, Interval)
NAMED_ENUM(StillAddType, Append, Join)

StillManager::StillManager() = default;

void StillManager::Init() {
  m_StillImage->SetAlpha(0);
  m_StillImage->SetEnabled(false);
}

void StillManager::OnFrame() {
  const bool isWide = ScreenUtility::AspectRatioRate() <= ScreenUtility::kAspectRatio_2_1;
  // The larger factor wins: in the wide case a cover of 1.05 becomes 1.15, while 1.3 stays 1.3.
  GetNode().SetScale(std::max(Screen::Cover(), isWide ? 1.15f : 1.0f));
}

Task<> StillManager::PreloadResourceImage(int stillId) {
  return PlayStoryResourceManager::Instance()->LoadStill(stillId);
}

void StillManager::PlayStill(const StillData& stillData) {
  const Sprite still = PlayStoryResourceManager::Instance()->GetStill(stillData.stillId);
  // An unfinished fade-out must go first, or its callback would disable the image after the new
  // picture was set.
  m_Fade.Kill();
  if (!still) {
    m_Fade = FadeTo(*m_StillImage, 0, 0.1).OnComplete([this] { m_StillImage->SetEnabled(false); });
    return;
  }
  std::exchange(m_StillAnimation, {}).Kill();
  m_IsAnimation = false;
  m_StillImage->SetSprite(still);
  m_StillImage->SetEnabled(true);
  Node& node = m_StillImage->GetNode();
  node.SetSize(stillData.sizeDelta);
  node.SetLocalPosition(stillData.pos);
  node.SetScale(stillData.scale);
  m_Fade = FadeTo(*m_StillImage, 1, 0.1);
  if (!stillData.animationEvent.empty()) PlayAnimation(stillData.animationEvent);
}

void StillManager::PlayAnimation(const std::string& script) {
  const auto events = FromJson<std::vector<StillAnimationEvent>>(script);
  if (!events) return Log::Warning("a story has a still whose animation can't be read");
  Sequence sequence;
  bool isEmpty = true;
  for (const StillAnimationEvent& event : *events) {
    const auto type = ParseEnum<StillEventType>(event.eventType);
    const auto add = ParseEnum<StillAddType>(event.addType);
    // An interval needs no add type. Other entries with an unknown type or add type are dropped,
    // and the rest still play.
    if (!type || (type != StillEventType::Interval && !add)) continue;
    isEmpty = false;
    if (type == StillEventType::Interval) {
      sequence.AppendInterval(event.time);
      continue;
    }
    const Vec3 to(event.paramX, event.paramY, event.paramZ);
    const Tween step = type == StillEventType::MovePosition ? LocalMoveTo(m_StillImage, to, event.time)
                                                            : ScaleTo(m_StillImage, to, event.time);
    step.SetEase(Ease::Linear);
    add == StillAddType::Append ? sequence.Append(step) : sequence.Join(step);
  }
  // With no usable entry the flag stays down, so no tap is spent on a sequence that does nothing.
  if (isEmpty) return;
  m_IsAnimation = true;
  m_StillAnimation = sequence.OnComplete([this] { m_IsAnimation = false; });
}

void StillManager::SkipStillAnimation() { std::exchange(m_StillAnimation, {}).Complete(); }

}  // namespace Tessmoor::Rix::PlayStory

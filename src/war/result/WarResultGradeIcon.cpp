/*
 * Loads the picture of a grade into a badge and plays the badge's entrance. The caller's action is
 * stored before the animation starts, and the animation's end runs it.
 */
#include "war/result/WarResultGradeIcon.h"

#include "clan/ClanResourceManager.h"

namespace Tessmoor::Rix::War {

WarResultGradeIcon::WarResultGradeIcon() = default;

Task<> WarResultGradeIcon::Setup(int grade) {
  return ClanResourceManager::Instance()->SetResourceToImage(ClanResourceManager::ResourceKind::GradeIcon, m_GradeImage,
                                                             grade);
}

void WarResultGradeIcon::In(bool isLvUp, std::function<void()> endAction) {
  m_EndAction = std::move(endAction);
  m_Animator->Play(isLvUp ? "In_LvUp" : "In");
}

void WarResultGradeIcon::OnInEnd() {
  // A copy is called, so an action that replaces m_EndAction through In doesn't destroy itself
  // while running.
  if (const auto action = m_EndAction) action();
}

}  // namespace Tessmoor::Rix::War

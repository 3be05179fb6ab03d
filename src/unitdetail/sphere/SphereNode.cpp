/*
 * Controls how a sphere looks and whether it takes taps. The state animation runs on its own
 * animator, while those for the selection mark and the opening effect stay inactive until needed.
 */
#include "unitdetail/sphere/SphereNode.h"

#include "engine/anim/Animator.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::UnitDetail {

SphereNode::SphereNode() = default;

void SphereNode::Init() {
  m_SelectAnimator->SetActive(false);
  m_SetAnimator->SetActive(false);
}

SphereNode& SphereNode::SetState(bool isRelease, bool compleateFlg, bool isRare) {
  // Openable wins over completed. A closed sphere above the unit's rarity is neither and plays
  // not_open.
  const bool isOpenable = isRelease && isRare, isOpened = !isOpenable && compleateFlg;
  m_SphereAnimator->Play(isOpenable ? kAnimationNameOpenable : isOpened ? kAnimationNameOpened : kAnimationNameNotOpen);
  m_SphereImage->SetColor(isOpened ? Color::White() : Color{0.5f, 0.5f, 0.5f, 1});
  return *this;
}

SphereNode& SphereNode::EnableButton(bool enable) {
  m_Btn->SetEnabled(enable);  // not `interactable`, which would dim the opened ones
  return *this;
}

SphereNode& SphereNode::SetButtonEvent(std::function<void()> action) {
  action ? m_Btn->SetButtonOnClick(std::move(action)) : m_Btn->Clear();
  return *this;
}

void SphereNode::EnableSelectAnimation(int32_t sphereId) {
  // The test for a positive id keeps 0, which means no selection, from marking a node that has no
  // sphere yet.
  m_SelectAnimator->SetActive(sphereId > 0 && sphereId == m_SphereId);
}

Task<> SphereNode::PlaySphereSetEffect() {
  m_SetAnimator->SetActive(true);
  ColorTo(*m_SphereImage, Color::White(), 0.1).OnComplete([this] { m_SphereAnimator->Play(kAnimationNameOpened); });
  co_await WaitForEnd(m_SetAnimator.Get());
  m_SetAnimator->SetActive(false);
}

}  // namespace Tessmoor::Rix::UnitDetail

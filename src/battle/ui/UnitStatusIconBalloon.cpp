/*
 * Fades the balloon in and out, with a status that changes at both ends of a fade.
 */
#include "battle/ui/UnitStatusIconBalloon.h"

namespace Tessmoor::Rix::Battle {

UnitStatusIconBalloon::UnitStatusIconBalloon() = default;

void UnitStatusIconBalloon::Reflect(const std::string& name, const std::string& description) {
  m_NameText->SetText(name);
  m_DescriptionText->SetText(description);
}

void UnitStatusIconBalloon::HideImmediately() {
  m_Fade.Kill();
  m_Status = Status::Hided;
  m_AlphaGroup->alpha = 0;
}

void UnitStatusIconBalloon::Fade(float alpha, Status meanwhile, Status then) {
  // A fade left running would later write its own end status over the new one.
  m_Fade.Kill();
  m_Status = meanwhile;
  m_AlphaGroup->alpha = 1 - alpha;
  m_Fade = FadeTo(*m_AlphaGroup, alpha, 0.2).OnComplete([this, then] { m_Status = then; });
}

}  // namespace Tessmoor::Rix::Battle

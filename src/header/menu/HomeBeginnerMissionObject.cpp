/*
 * Fills the mission panel from a record and keeps a tap in a flag until HomeObjectGroup resets it.
 */
#include "header/menu/HomeBeginnerMissionObject.h"

namespace Tessmoor::Rix::Home {

HomeBeginnerMissionObject::HomeBeginnerMissionObject() = default;

void HomeBeginnerMissionObject::Init() {
  isPushed = false;
  m_Button->SetButtonOnClick([this] { isPushed = true; });
  Hide();
}

void HomeBeginnerMissionObject::Show(const HomeDataManager::SpecialMissionData& specialMissionData) {
  const bool clear = specialMissionData.is_clear;
  m_Canvas->SetEnabled(true);
  m_NextImage->SetActive(!clear);
  m_ClearImage->SetActive(clear);
  // The badge goes with the clear picture: an unfinished task shows NextImage and no badge.
  m_BadgeObject->SetActive(clear);
  m_ObjectiveText->SetText(specialMissionData.objective);
}

}  // namespace Tessmoor::Rix::Home

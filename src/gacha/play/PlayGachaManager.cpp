/*
 * Holds the tap action, the drawn data and the canvases that the controller and the stage ask for.
 */
#include "gacha/play/PlayGachaManager.h"

#include "gacha/GachaDataManager.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::GachaResult {

PlayGachaDecision::PlayGachaDecision() = default;

void PlayGachaDecision::SetButtonAction(std::function<void()> action) { m_Button->SetButtonOnClick(std::move(action)); }

void PlayGachaDecision::RemoveAllButtonAction() { m_Button->Clear(); }

void PlayGachaDataManager::LoadPlayGachaData() {
  // Without a saved result the item list is empty, and the controller's Setup then ends the show
  // at once.
  m_Data = Gacha::SavedResult::Load().value_or(GachaResultData()).play_gacha_data;
}

PlayGachaCanvasManager::PlayGachaCanvasManager() = default;

Canvas* PlayGachaCanvasManager::GetCanvas(Layer layer) const {
  switch (layer) {
    case Layer::Back:
      return m_Back;
    case Layer::Front:
      return m_Front;
    case Layer::Foreground:
      return m_Foreground;
  }
  // Reached when a script's layer number, cast to Layer, matches none of the three.
  return nullptr;
}

}  // namespace Tessmoor::Rix::GachaResult

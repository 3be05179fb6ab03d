/*
 * A modal with one text and an OK button, which its owner can poll through `IsShow`. The message
 * goes in by `SetData` and reaches the screen only with `UpdateItem`.
 */
#pragma once
#include "engine/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix::BeginnerMission {

/// Says that the reward has been received. Its parent is the dim layer.
class BeginnerMissionRewardResultModal : public Component {
 public:
  BeginnerMissionRewardResultModal();
  void Init();
  void Show();
  void Hide();
  bool IsShow() const { return m_IsShow; }
  void SetData(const std::string& message) { m_Message = message; }
  void UpdateItem() { m_RewardText->SetText(m_Message); }

 private:
  std::string m_Message;
  Child<Canvas> m_Canvas{this, ""};
  Child<CanvasGroup> m_CanvasGroup{this, ""};
  // Found on the parent node by `Init`; empty before that.
  Ref<Image> m_Overlay;
  Child<Text> m_RewardText{this, "RewardText"};
  Child<Common::UI::CommonButton> m_Button{this, "Button"};
  bool m_IsShow = false;
  // Kept so that each new fade can stop the one before.
  Tween m_Fade, m_OverlayFade;
};

}  // namespace Tessmoor::Rix::BeginnerMission

/*
 * Declares a panel that appears and disappears by its canvas, while a tap is kept in a public flag
 * that HomeObjectGroup reads and resets.
 */
#pragma once
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "home/HomeDataManager.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Home {

/// The beginner's present task. Seen only while there is one.
class HomeBeginnerMissionObject : public Component {
 public:
  HomeBeginnerMissionObject();
  void Init();
  void Show(const HomeDataManager::SpecialMissionData& specialMissionData);
  // Only the canvas is switched off; isPushed keeps its value, so hiding doesn't take back a tap.
  void Hide() { m_Canvas->SetEnabled(false); }

  bool isPushed = false;

 private:
  Child<Canvas> m_Canvas{this, ""};
  Child<ButtonExtension> m_Button{this, ""};
  Child<Node> m_BadgeObject{this, "NoticeIcon"};
  Child<Image> m_NextImage{this, "NextImage"};
  Child<Image> m_ClearImage{this, "ClearImage"};
  Child<Text> m_ObjectiveText{this, "ObjectiveText"};
};

}  // namespace Tessmoor::Rix::Home

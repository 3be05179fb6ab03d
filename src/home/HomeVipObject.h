#pragma once
#include "home/dialogs/HomeDialogs.h"
#include "ui/ButtonExtension.h"
#include "ui/NoticeIcon.h"

namespace Tessmoor::Rix::Home {

/// The daily pack's panel, with the days that are left. Its own window tells when the next share comes.
class HomeVipObject : public DialogView {
 public:
  HomeVipObject();
  void Init();
  void Setup();

 private:
  void OnTap();

  Child<Canvas> m_Canvas{this, ""};
  Child<ButtonExtension> m_Button{this, ""};
  Child<NoticeIcon> m_Badge{this, "NoticeIcon"};
  Child<Text> m_RemainText{this, "RemainText"};
  bool m_Receivable = false;
  TaskHandle m_Receiving;
};

}  // namespace Tessmoor::Rix::Home

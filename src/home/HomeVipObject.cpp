/*
 * Runs the daily pack's button: Setup takes the badge, the remaining count and m_Receivable from
 * the home data, and a tap then either starts receiving or opens the notice built in Init.
 */
#include "home/HomeVipObject.h"

#include "home/HomeDataManager.h"

namespace Tessmoor::Rix::Home {

HomeVipObject::HomeVipObject() = default;

void HomeVipObject::Init() {
  MakeNotice(UI::ModalObject::SizeType::Small, "お知らせ")
      .SetMessageText(true, "翌日5:00以降にボーナスを受け取ることができます");
  m_Button->SetButtonOnClick([this] { OnTap(); });
  m_Receivable = false;
  m_Canvas->SetEnabled(false);
}

void HomeVipObject::Setup() {
  const HomeResponse& home = *HomeDataManager::Instance()->homeData;
  m_Canvas->SetEnabled(home.shouldVIPButtonAppear());
  // A hidden panel keeps its old values, since its canvas is off.
  if (!home.shouldVIPButtonAppear()) return;
  m_Receivable = home.vip_flg;
  m_Badge->SetBadge(home.vip_flg);
  m_RemainText->SetText(home.countOfRemainingVIPRewardsAsString());
}

// While a request is running further taps do nothing, so two never overlap.
void HomeVipObject::OnTap() {
  if (!m_Receivable) {
    Show();
  } else if (!m_Receiving.IsRunning()) {
    m_Receiving = Start(HomeDataManager::Receive::WWW());
  }
}

}  // namespace Tessmoor::Rix::Home

/*
 * Wires the start screen for clanless players to the dialogs and scenes behind its buttons. Init
 * finds the founding and search views below the modal root and has to come before Setup, which
 * readies both and hooks up the buttons. Show and Hide then switch the canvas, so the screen can
 * come and go without being set up again.
 */
#include "clanbase/founding/ClanDefault.h"

#include "app/ModalObject.h"
#include "app/SceneMoves.h"
#include "clan/ClanDataManager.h"
#include "clan/ClanResourceManager.h"
#include "clan/ClanScreens.h"
#include "clan/apply/ClanSearch.h"
#include "clanbase/ClanTopManager.h"
#include "clanbase/founding/ClanRegist.h"
#include "engine/platform/Device.h"
#include "header/CommonHeaderManager.h"
#include "net/Url.h"
#include "storage/UnixTime.h"

namespace Tessmoor::Rix::Clan {

ClanDefault::ClanDefault() = default;

void ClanDefault::Init() {
  const Node& views = *ClanTopManager::Instance()->GetModalRootTransform();
  m_ClanRegist = views.GetBelow<ClanRegist>();
  m_ClanSearch = views.GetBelow<ClanSearch>();
  m_ClanRegist->Init();
  m_ClanSearch->Init();
  m_Canvas->SetEnabled(false);
  m_TextModalObject =
      &MakeMessageDialog(NodeName() + "TextModal", "エラー", "次の午前5:00まで\nクランの作成、入隊申請はできません。");
  m_TextModalObject->SetWindowSize(UI::ModalObject::SizeType::MediumSmall);
}

Task<> ClanDefault::Setup() {
  using Pictures = ClanResourceManager;
  // The flag goes up in the last line, so a set-up that ends with an exception is run again by the
  // next call.
  if (m_isSetuped) co_return;
  co_await m_ClanRegist->Setup();
  m_ClanSearch->Setup();
  Pictures& pictures = *Pictures::Instance();
  co_await pictures.SetResourceToImage(Pictures::ResourceKind::UI, m_RegistButton->Get<Image>(),
                                       Pictures::UI::ClanRegistBtn1);
  co_await pictures.SetResourceToImage(Pictures::ResourceKind::UI, m_SubscribeButton->Get<Image>(),
                                       Pictures::UI::ClanResigtBtn2);
  m_RegistButton->onClick.Set([this] { OnRegistButton(); });
  m_SubscribeButton->onClick.Set([this] { m_ClanSearch->Show(); });
  m_ScoutRequestButton->onClick.Set([] { PushScene("ClanApplyList"); });
  m_LobiButton->onClick.Set([] { Device::OpenAddress(std::string(Data::Url::Clan::LobiOfficialClanBoard)); });
  m_LobiButton->SetActive(false);
  m_ClanApplyButtonBadge->SetBadge(ClanDataManager::Instance()->m_ClanApplyBadge);
  m_isSetuped = true;
}

void ClanDefault::OnRegistButton() {
  // The bound itself is open: with an unlock time of 1000, the message comes at 999 and the
  // founding at 1000.
  if (UnixTime::NowServerUnixTime() < ClanDataManager::Instance()->m_UnlockChangeAffiliateUnixTime) {
    m_TextModalObject->Show();
  } else {
    m_ClanRegist->Show();
  }
}

void ClanDefault::Show() {
  m_Canvas->SetEnabled(true);
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.ShowButtonHeader();
  header.SetBackBtnEvent([] { ReplaceScene("Home"); });
}

void ClanDefault::Hide() {
  m_Canvas->SetEnabled(false);
  // The search was found below the modal root, not as a child of this node, so it is hidden by a
  // call of its own.
  m_ClanSearch->Hide(true);
}

}  // namespace Tessmoor::Rix::Clan

/*
 * Makes the clan panel either a button to the clan or a lock that explains itself, by what
 * Liberation reports while Setup runs. The release animation changes neither, so Setup has to run
 * again after it.
 */
#include "header/menu/HomeClanObject.h"

#include "app/ModalManager.h"
#include "net/Liberation.h"
#include "ui/AnimatorExtensions.h"

namespace Tessmoor::Rix::Home {

using Data::Liberation;
using Data::LiberationType;

HomeClanObject::HomeClanObject() = default;

void HomeClanObject::Init() { isPushed = false; }

Task<> HomeClanObject::Setup(std::string name, int region_id) {
  isSetup = false;
  const bool open = Liberation::IsDone(LiberationType::ClanAnimation);
  m_ClanLock->SetActive(!open);
  if (open) {
    // ClanAnimation alone opens the panel, but a tap counts only if Clan is done too at that
    // moment.
    clanButton->SetButtonOnClick([this] { isPushed = Liberation::IsDone(LiberationType::Clan); });
    co_await m_ClanInfoBoardBase->Setup(name, region_id);
  } else {
    m_ClanLock->SetButtonOnClick([this] { ExplainLock(); });
  }
  // Set last, so it stays false while the info board loads.
  isSetup = true;
}

Task<> HomeClanObject::PlayClanRelease(std::function<void()> onEndAction) {
  m_Animator->Play("Release");
  co_await WaitForAnimation(*m_Animator, 0);
  if (onEndAction) onEndAction();
}

void HomeClanObject::ExplainLock() {
  ModalManager* modals = ModalManager::Instance();
  if (!modals) return;
  modals->ShowSimpleTextModal(
      "クラン", "クラン機能はプレイヤーLv10以上で解放されます", [] { ModalManager::Instance()->HideSimpleTextModal(); },
      true, UI::ModalObject::SizeType::Small);
}

}  // namespace Tessmoor::Rix::Home

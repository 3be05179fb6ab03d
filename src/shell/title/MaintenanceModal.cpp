/*
 * Builds the window for a maintenance notice around this node, with one button that closes it and
 * one that opens an outside page.
 */
#include "shell/title/MaintenanceModal.h"

#include "app/ModalManager.h"
#include "engine/platform/Device.h"
#include "net/Url.h"

namespace Tessmoor::Rix {

using Common::UI::ButtonType;
using Common::UI::CommonButton;

MaintenanceModal::MaintenanceModal() = default;

void MaintenanceModal::Init() {
  m_ModalObject = ModalManager::Instance()->CreateSceneModal(NodeName());
  CommonButton& page = CommonButton::Create();
  page.Setup(ButtonType::btns_selector_blue_m, "Twitterへ");
  m_ModalObject->Init();
  // The handlers match the buttons by position: 0 closes, 1 opens the page. The back key is tied
  // to 0 and so closes as well.
  m_ModalObject->SetWindowSize(UI::ModalObject::SizeType::Medium)
      .SetDisplayTitle(true, "メンテナンス")
      .SetContents(GetNode())
      .SetButtons({&ModalManager::CreateCloseButton(), &page})
      .SetButtonEvent({[this] { Hide(); }, [] { Device::OpenAddress(Data::Url::Twitter::OfficialUrl); }})
      .SetBackKeyEventIdx(0)
      .SetCloseEvent([this] { Hide(); });
}

void MaintenanceModal::SetData(Data::MMaintenance maintenance) {
  m_Maintenance = std::move(maintenance);
  m_Text->SetText(m_Maintenance.message);
}

}  // namespace Tessmoor::Rix

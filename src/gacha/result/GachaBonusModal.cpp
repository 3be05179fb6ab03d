/*
 * Shows the extras of a draw in a modal dialog, with a title and one row per bonus. Init comes
 * first, as it creates the dialog that the other calls use. Setup then fills the content, and Show
 * opens it only after Setup has finished with a bonus.
 */
#include "gacha/result/GachaBonusModal.h"

#include "app/ModalManager.h"
#include "core/units/ItemUtil.h"
#include "ui/ItemListNode.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::GachaResult {

GachaBonusModal::GachaBonusModal() = default;

void GachaBonusModal::Init() {
  const auto close = [this] { m_ModalObject->Hide(); };
  m_ModalObject = ModalManager::Instance()->CreateSceneModal(NodeName());
  m_ModalObject->Init();
  m_ModalObject->SetDisplayTitle(true, "報酬")
      .SetDefaultButtons(UI::ModalObject::DefaultButtonsType::OK)
      .SetCloseEvent(close)
      .SetButtonEvent(0, close)
      .SetWindowSize(UI::ModalObject::SizeType::Large)
      .SetContents(GetNode());
  m_ItemListNode->SetActive(false);
}

Task<> GachaBonusModal::Setup(std::optional<GachaBonusData> gacha_bonus_data) {
  if (!gacha_bonus_data) co_return;
  m_TextUpper->SetText(gacha_bonus_data->title);
  std::vector<TaskHandle> rows;
  for (const MGachaBonus& bonus : gacha_bonus_data->m_gacha_bonus_arr) {
    Common::UI::ItemListNode& row = AddCopy(*m_ItemListNode);
    rows.push_back(Start(row.Setup(bonus.m_item_type, bonus.m_item_id,
                                   Data::ItemUtil::GetItemName(bonus.m_item_id, bonus.m_item_type), bonus.num)));
  }
  // The rows were all started above, so they are set up side by side; this waits until the last
  // one is done.
  for (const TaskHandle& row : rows) co_await Ended(row);
  // Set last, so that Show can't open a half-filled dialog.
  m_isSetuped = true;
}

void GachaBonusModal::Show() {
  if (m_isSetuped) m_ModalObject->Show();
}

bool GachaBonusModal::IsShow() const { return m_ModalObject->IsShow(); }

}  // namespace Tessmoor::Rix::GachaResult

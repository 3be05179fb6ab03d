/*
 * Fills list rows from records. SetEntry writes what both kinds of rows share, then each SetData
 * adds its own texts. A present row also keeps a copy of its record, because the button handler
 * sends the id later and PresentTab finds the row by it.
 */
#include "present/PresentNode.h"

#include "base/Text.h"
#include "core/units/ItemUtil.h"
#include "present/PresentDataManager.h"
#include "ui/GoodsIcon.h"

namespace Tessmoor::Rix::Present {

EntryNode::EntryNode() = default;

void EntryNode::SetEntry(const PresentFields& entry) {
  Start(Common::UI::ShowGoods(m_ItemImage, entry.m_item_type, entry.m_item_id));
  SetName(entry, kNameText);
  m_ItemMessageText->SetText(entry.message);
}

void EntryNode::SetName(const PresentFields& entry, const char* format) {
  m_ItemNameText->SetText(Fill(format, Data::ItemUtil::GetItemName(entry.m_item_id, entry.m_item_type), entry.num));
}

PresentNode::PresentNode() = default;

void PresentNode::SetData(const Present& entry) {
  m_PresentData = entry;
  m_ReceiveButton->Setup("受け取る");
  m_ReceiveButton->button()->SetButtonOnClick([this] { OnReceiveButton(); });
  SetEntry(entry);
  if (entry.GetLimitFlg()) {
    // Must follow SetEntry, which has just written the plain name. Both formats take the name and
    // then the number, so three of an item "Ore" change from Ore×3 to the same text in red.
    SetName(entry, kLimitNameText);
    m_ItemNameText->outline = kLimitOutline;
  }
  m_limitDateText->SetText(Fill(kLimitDateText, entry.GetLimitDate()));
}

void PresentNode::OnReceiveButton() {
  PresentDataManager& box = *PresentDataManager::Instance();
  // The task belongs to the data manager and not to this row, which the list can drop when it is
  // redrawn.
  box.Start(box.OneReceive(m_PresentData.id));
}

HistoryNode::HistoryNode() = default;

void HistoryNode::SetData(const History& row) {
  SetEntry(row);
  m_CreatedText->SetText(Fill(kCreatedText, row.GetReciveDate()));
}

}  // namespace Tessmoor::Rix::Present

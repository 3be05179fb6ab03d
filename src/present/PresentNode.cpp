#include "present/PresentNode.h"

#include "assets/PrefabResourceManager.h"
#include "assets/ResourceManager.h"
#include "base/Text.h"
#include "core/definitions/RixDef.h"
#include "core/master/MasterDataManager.h"
#include "core/units/ItemUtil.h"
#include "present/PresentDataManager.h"
#include "ui/ArmsListNode.h"
#include "ui/UnitListNode.h"

namespace Tessmoor::Rix::Present {

EntryNode::EntryNode() = default;

/// It fills the place, and takes no taps.
template <class Icon>
static Icon& MakeIcon(const std::string& name, Node& place) {
  Icon& icon = *PrefabResourceManager::Instance()->InstantiatePrefabComponent<Icon>(
      PrefabResourceManager::Tag::Common, RixDef::PrefabDefine::Common::kUINodePath, name, &place);
  icon.Init();
  icon.GetNode().SetScale(place.Size().y / icon.GetNode().Size().y);
  icon.template Get<CanvasGroup>()->blocksTaps = false;
  return icon;
}

Task<> EntryNode::DisplayIcon(int mItemType, int mItemId) {
  using Unit = Common::UI::UnitListNode;
  using Arms = Common::UI::ArmsListNode;
  m_ItemImage->SetEnabled(false);
  if (mItemType == RixDef::Item::kTypeChara) {
    const auto unit = MasterDataManager::Instance()->GetMUnit(mItemId);
    if (!unit) co_return;
    MakeIcon<Unit>("UnitListNode", *m_ItemParent)
        .SetMCharaId(unit->mCharaId)
        .Display(Unit::UnitIcon | Unit::Role | Unit::RareOrParameter);
  } else if (mItemType == RixDef::Item::kTypeArms) {
    MakeIcon<Arms>("ArmsListNode", *m_ItemParent)
        .SetMArmsEquipmentId(mItemId)
        .Display(Arms::ArmsIcon | Arms::RareOrParameter | Arms::TypeIcon);
  } else {
    co_await ResourceManager::Instance()->SetPicture(m_ItemImage, PictureKind::ItemIcon, mItemId);
    m_ItemImage->SetEnabled(m_ItemImage->HasSprite());
  }
}

void EntryNode::SetEntry(const PresentFields& entry) {
  Start(DisplayIcon(entry.m_item_type, entry.m_item_id));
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
  if (entry.GetLimitFlg()) SetName(entry, kLimitNameText);
  m_limitDateText->SetText(Fill(kLimitDateText, entry.GetLimitDate()));
}

void PresentNode::OnReceiveButton() {
  PresentDataManager& box = *PresentDataManager::Instance();
  box.Start(box.OneReceive(m_PresentData.id));
}

HistoryNode::HistoryNode() = default;

void HistoryNode::SetData(const History& row) {
  SetEntry(row);
  m_CreatedText->SetText(Fill(kCreatedText, row.GetReciveDate()));
}

}  // namespace Tessmoor::Rix::Present

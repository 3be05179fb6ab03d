#include "follow/SupportUnitListObject.h"

#include "app/ModalManager.h"
#include "core/definitions/RixDef.h"
#include "core/player/DataManager.h"
#include "follow/EditTab.h"
#include "follow/FollowDataManager.h"
#include "follow/FollowManager.h"
#include "ui/UnitListNode.h"

namespace Tessmoor::Rix::Follow {

using Common::UI::UnitListNode;
using namespace RixDef::CacheKeys::PartyUnitList;

SupportUnitListObject::SupportUnitListObject() = default;

void SupportUnitListObject::Init() {
  m_UnitListNode->SetActive(false);
  m_UnitListNodeInfoText->SetActive(false);
  m_UnsetNodeText->SetActive(false);
  m_SortType = SortFilterUtility::GetSortType(kUnitSortTypeCacheKey, SortType::Rare);
  m_SortOrder = SortFilterUtility::GetSortOrder(kUnitSortOrderCacheKey, SortOrder::Desc);
  SortFilterUtility::SaveUnitFilterFlag(kUnitFilterFlagCacheKey, m_FilterFlag);  // each visit begins with all units

  m_UnitSortFilterBtn->SetButtonOnClick([this] {
    ModalManager::Instance()->ShowUnitSortFilterModal(
        m_SortType, m_FilterFlag, [this, self = Ref<Component>(this)](SortType type, FilterFlag flag) {
          if (!self) return;
          m_SortType = type;
          m_FilterFlag = flag;
          SortFilterUtility::SaveSortType(kUnitSortTypeCacheKey, type);
          SortFilterUtility::SaveUnitFilterFlag(kUnitFilterFlagCacheKey, flag);
          ReflashList();
        });
  });
  m_UnitSortOrderBtn->ChangeOrderSymbol(m_SortOrder);
  m_UnitSortOrderBtn->button()->SetButtonOnClick([this] {
    m_ScrollRect->StopInertia();
    m_SortOrder = m_SortOrder == SortOrder::Desc ? SortOrder::Asc : SortOrder::Desc;
    m_UnitSortOrderBtn->ChangeOrderSymbol(m_SortOrder);
    SortFilterUtility::SaveSortOrder(kUnitSortOrderCacheKey, m_SortOrder);
    ReflashList();
  });
}

std::vector<std::string> SupportUnitListObject::Ids() const {
  return DataManager::Instance()->GetSortAndFilterTUnitIdList(m_SortType, m_SortOrder, m_FilterFlag);
}

Task<> SupportUnitListObject::CreateList() {
  m_UnsetNode = Node::Instantiate(m_UnitListNode->GetNode(), &*m_ScrollRect->content).Get<UnitListNode>();
  m_UnsetNode->SetActive(true);
  m_UnsetNode->Init();
  m_UnsetNode->SetOnClickEvent([this] { OnSet(""); });
  m_UnsetNodeText->GetNode().SetParent(&m_UnsetNode->GetNode());
  m_UnsetNodeText->SetActive(true);
  for (const std::string& tUnitId : Ids()) {
    AddNode(tUnitId);
    co_await NextFrame();
  }
  // The user may have been faster.
  if (FollowManager::Instance()->NowPhase() == FollowPhase::UnitList) ReflashList();
}

void SupportUnitListObject::AddNode(const std::string& tUnitId) {
  Node& node = Node::Instantiate(m_UnitListNode->GetNode(), &*m_ScrollRect->content);
  node.SetActive(true);
  UnitListNode& row = *node.Get<UnitListNode>();
  row.Init();
  SetUnit(row, tUnitId);
  Text& label = *Node::Instantiate(m_UnitListNodeInfoText->GetNode(), &node).Get<Text>();
  label.SetActive(true);
  label.SetText("");
  m_UnitListNodeList.emplace_back(&row);
  m_UnitListNodeTextList.emplace_back(&label);
}

void SupportUnitListObject::SetUnit(UnitListNode& row, const std::string& tUnitId) {
  row.SetMCharaId(DataManager::Instance()->GetPlayerUnit(tUnitId)->mCharaId)
      .SetTUnitId(tUnitId)
      .SetSortType(m_SortType)
      .SetOnClickEvent([this, tUnitId] { OnSet(tUnitId); })
      .SetOnLongTapEvent([this, tUnitId] {
        Start(FollowManager::Instance()->ShowUnitDetailModal(DataManager::Instance()->GetPlayerUnit(tUnitId), nullptr));
      })
      .Display(UnitListNode::All);
}

void SupportUnitListObject::Show() {
  m_Canvas->SetEnabled(true);
  ReflashList();
}

void SupportUnitListObject::ReflashList() {
  const auto& place = FollowManager::Instance()->SelectData;
  // Somebody is always lent at the first place.
  m_UnsetNode->SetActive(place.isBuddy || place.no > 1);
  m_UnsetNodeText->SetText(place.isBuddy ? kUnsetBuddyText : kUnsetMainText);
  const std::vector<std::string> ids = Ids();
  for (size_t i = 0; i < m_UnitListNodeList.size(); ++i) {
    UnitListNode& row = *m_UnitListNodeList[i];
    row.SetActive(i < ids.size());
    if (i >= ids.size()) continue;
    SetUnit(row, ids[i]);
    AddSettingNode(row, *m_UnitListNodeTextList[i]);
  }
}

void SupportUnitListObject::AddSettingNode(UnitListNode& row, Text& label) {
  std::string text;
  for (const auto& [no, node] : FollowManager::Instance()->SelectData.nodeDic) {
    if (node->MainId() == row.TUnitId()) text = "メイン設定中";
    if (node->SubId() == row.TUnitId()) text = "バディ設定中";
  }
  label.SetText(text);
  row.SetInteractable(text.empty());
}

void SupportUnitListObject::OnSet(const std::string& tUnitId) {
  FollowManager& manager = *FollowManager::Instance();
  const auto& place = manager.SelectData;
  const SupportUnitNode& node = place.GetSelectPartyNode();
  FollowDataManager::SetSupportUnit::Request req{place.no, tUnitId, node.SubId()};
  if (place.isBuddy) {
    req.main_unit_id = node.MainId();
    req.sub_unit_id = tUnitId;
  } else if (tUnitId.empty()) {
    req.sub_unit_id.clear();  // no buddy without a main unit
  }
  manager.Start(manager.ReplaceContents(FollowPhase::EditTab));
  manager.Start(FollowDataManager::SetSupportUnit::WWW(req, [] { FollowManager::Instance()->UpdateItem(); }));
}

}  // namespace Tessmoor::Rix::Follow

/*
 * Fills a scroll list with an entry for each master row that is meant for the archive. The filling
 * in steps and the filling at once share the same sorted rows and the same AddNode, which decides
 * whether an entry opens or stays sealed. The icons of owned units are loaded apart from this,
 * through a static method that needs no grid.
 */
#include "archive/CharaGrid.h"

#include "assets/PrefabResourceManager.h"
#include "assets/ResourceManager.h"
#include "core/master/MasterDataManager.h"
#include "core/player/DataManager.h"
#include "core/player/PlayerUnit.h"
#include "ui/NodeExtensions.h"
#include "ui/UnitListNode.h"

namespace Tessmoor::Rix::Archive {

using Common::UI::UnitListNode;

CharaGrid::CharaGrid() = default;

static auto CharasOfTheBook() {
  auto rows = MasterDataManager::Instance()->GetMCharaAll();
  // Class changes are left out here, but AddNode still counts them as owned forms.
  std::erase_if(rows, [](const auto& row) { return !row->archive_unit_flg || row->IsClassChange(); });
  std::ranges::sort(rows, {}, [](const auto& row) { return std::pair(row->archive_sort_id, row->id); });
  return rows;
}

Task<> CharaGrid::CreateList() {
  for (const auto& row : CharasOfTheBook()) {
    AddNode(row);
    co_await NextFrame();
  }
}

void CharaGrid::CreateListAt(float position) {
  for (const auto& row : CharasOfTheBook()) AddNode(row);
  // The content has its full height only after the layout, and the scroll place is a share of that
  // height.
  Layout::Now(*m_ScrollRect->content);
  m_ScrollRect->SetVertical(position);
}

void CharaGrid::AddNode(std::shared_ptr<const Data::M_chara> row) {
  UnitListNode& node = *PrefabResourceManager::Instance()->InstantiatePrefabComponent<UnitListNode>(
      PrefabTag::Common, "Prefabs/Common/UI/Node", "UnitListNode", m_ScrollRect->content);
  Image& seal = AddCopy(*m_SealedImg, node.GetNode());
  AddCopy(*m_NoText, node.GetNode()).SetText(Fill("No.{0}", row->archive_sort_id));
  node.SetActive(true);
  node.Init();

  // Owning one form with the same base_id is enough to open the entry, which still shows and
  // passes on the listed row.
  const auto forms = MasterDataManager::Instance()->GetMCharaIdsByBaseId(row->base_id);
  const bool isOwned = DataManager::Instance()->IsHaveUnitByMCharaIds(forms);
  seal.SetActive(!isOwned);
  node.SetInteractable(isOwned);
  if (isOwned) {
    node.SetMCharaId(row->id).SetOnClickEvent([this, row] { OnEntry(*row); }).Display(UnitListNode::UnitIcon);
  } else {
    node.SetOnClickEvent(nullptr);
  }
}

Task<> CharaGrid::PreloadOwnedIcons() {
  ResourceManager& resources = *ResourceManager::Instance();
  for (const auto& unit : DataManager::Instance()->GetAllPlayerUnit()) {
    if (!resources.IsAlreadyLoadCharaIllustIcon(unit->mCharaId))
      co_await resources.PreloadCharaIllustIcon(unit->mCharaId);
  }
}

}  // namespace Tessmoor::Rix::Archive

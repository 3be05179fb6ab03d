/*
 * Fetches, draws, counts and sorts the player lists behind three tabs. Setup() restores the saved
 * sort value, fetches through the tab's own Fetch(), and then UpdateItem() assigns the players to
 * rows and orders them. The tabs supply the list, the counting rule and the buttons, while the
 * lists and the count themselves live in FollowDataManager. After a follow or block call,
 * UpdateSelectItem() redraws a single row without fetching or sorting again.
 */
#include "follow/PlayerListTab.h"

#include "app/Waiting.h"
#include "base/Text.h"
#include "follow/FollowDataManager.h"
#include "follow/FollowNode.h"
#include "header/CommonHeaderManager.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Follow {

static FollowDataManager& Players() { return *FollowDataManager::Instance(); }

template <class Sort>
PlayerListTab<Sort>::PlayerListTab() = default;

template <class Sort>
void PlayerListTab<Sort>::Init() {
  // Serves only as the pattern that UpdateItem() copies rows from.
  prefabNode->SetActive(false);
  displayExchangeObject->AddEvent([this] {
    OnDisplayExchangeButton(1);
    DisplayExchangeNodeList();
  });
  m_SortOrderButton->ChangeOrderSymbol(m_SortOrder);
  m_SortOrderButton->button()->SetButtonOnClick([this] {
    m_SortOrder = m_SortOrder == SortOrder::Desc ? SortOrder::Asc : SortOrder::Desc;
    m_SortOrderButton->ChangeOrderSymbol(m_SortOrder);
    DisplayExchangeNodeList();
  });
}

template <class Sort>
Task<> PlayerListTab<Sort>::Setup() {
  // Must precede SetupNode(), which reads the display value when it sorts. Login is a name that
  // both sort enums have.
  displayExchangeObject->Setup(SortKey(), "Login");
  co_await SetupNode();
}

template <class Sort>
Task<> PlayerListTab<Sort>::SetupNode() {
  // Clears the previous rows first, so that old players are not on view during the fetch.
  ResetItem();
  Overlay overlay = co_await Overlay::Show();
  co_await Fetch();
  UpdateItem();
  co_await overlay.Hide();
}

template <class Sort>
void PlayerListTab<Sort>::ResetItem() {
  countText->SetEnabled(false);
  noticeText->SetActive(false);
  for (Node* child : content->Children()) child->SetActive(false);
}

template <class Sort>
void PlayerListTab<Sort>::UpdateItem() {
  ResetItem();
  countText->SetEnabled(true);
  UpdateText();
  noticeText->SetActive(List().empty());
  for (size_t i = 0; i < List().size(); ++i) {
    // Rows are reused and never removed. With five rows and a list of three, the last two stay
    // hidden after ResetItem() but keep their former players, which is why sorting can still read
    // their data.
    if (i == nodeList.size()) {
      nodeList.emplace_back(&AddCopy<FollowNode>(*prefabNode, *content))->Init();
    }
    nodeList[i]->SetActive(true);
    UpdateNode(List()[i], *nodeList[i]);
  }
  OnDisplayExchangeButton(0);
  DisplayExchangeNodeList();
}

template <class Sort>
void PlayerListTab<Sort>::UpdateNode(const PlayerPtr& player, FollowNode& row) {
  row.SetData(player);
  row.UpdateItem();
  ShowButtons(row);
}

template <class Sort>
void PlayerListTab<Sort>::UpdateText() {
  const auto isCounted = [this](const PlayerPtr& player) { return IsCounted(*player); };
  // Counts by flag, not by list size: if one of five followed players has just been unfollowed,
  // five rows remain but the count says 4.
  Players().Count = static_cast<int32_t>(std::ranges::count_if(List(), isCounted));
  countText->SetText(Fill("{0} / {1}", Players().Count, Players().LimitCount));
}

template <class Sort>
void PlayerListTab<Sort>::OnDisplayExchangeButton(int add) {
  const auto saved = ParseEnum<Sort>(displayExchangeObject->DisplayValue(), true);
  // Passing 1 steps to the next value and 0 keeps the saved one. From the third value, 2 + 1 = 3
  // is not defined, so the choice wraps round to Login. A saved text that cannot be parsed also
  // gives Login, whatever is added.
  Sort type = saved ? Sort(static_cast<int>(*saved) + add) : Sort();
  if (!IsDefined(type)) type = Sort();
  displayExchangeObject->UpdateExchangeItem(DisplayName(type));
  displayExchangeObject->SetDisplayValue(std::string(Name(type)));
  displayExchangeObject->Save();
}

template <class Sort>
void PlayerListTab<Sort>::DisplayExchangeNodeList() {
  const Sort type = ParseEnum<Sort>(displayExchangeObject->DisplayValue(), true).value_or(Sort());
  // Sorts a copy, because UpdateItem() pairs nodeList with List() by index. The stable sort leaves
  // players with equal values in their fetched order.
  std::vector<Ref<FollowNode>> rows = nodeList;
  std::ranges::stable_sort(rows, [&](const Ref<FollowNode>& a, const Ref<FollowNode>& b) {
    const int64_t left = a->Data()->getSortValue(type), right = b->Data()->getSortValue(type);
    return m_SortOrder == SortOrder::Desc ? left > right : left < right;
  });
  for (size_t i = 0; i < rows.size(); ++i) rows[i]->GetNode().SetSiblingIndex(static_cast<int>(i));
}

template <class Sort>
void PlayerListTab<Sort>::UpdateSelectItem(const Data::ITabData& data) {
  const auto* player = dynamic_cast<const TFollowPlayer*>(&data);
  if (!player) throw std::invalid_argument("data is null");
  // Compares the public number. A player without a row is no error; then just the count is
  // refreshed.
  const auto row =
      std::ranges::find(nodeList, player->scramble_id, [](const auto& r) { return r->Data()->scramble_id; });
  if (row != nodeList.end()) UpdateNode((*row)->Data(), **row);
  UpdateText();
}

// The template's bodies are in this source file, so each sort type used by a tab must be
// instantiated here, or linking fails.
template class PlayerListTab<FollowSort::SortType>;
template class PlayerListTab<FollowerSort::SortType>;

const std::vector<PlayerPtr>& FollowTab::List() const { return Players().FollowList; }
void FollowTab::ShowButtons(FollowNode& row) const { row.ShowFollowButton(); }
Task<> FollowTab::Fetch() { return FollowDataManager::GetFollowData::WWW(); }

const std::vector<PlayerPtr>& FollowerTab::List() const { return Players().FollowerList; }
void FollowerTab::ShowButtons(FollowNode& row) const { row.ShowBlockButton(); }
Task<> FollowerTab::Fetch() {
  co_await FollowDataManager::GetFollowerData::WWW();
  // The server has taken the new followers for seen.
  CommonHomeMenuObject& menu = *CommonHeaderManager::Instance()->GetCommonHomeMenuObject();
  // The home data is set up again only if it is loaded and still carries the flag.
  if (menu.homeData() && menu.homeData()->follow_flg) co_await menu.HomeDataSetup();
}

const std::vector<PlayerPtr>& BlockTab::List() const { return Players().BlockList; }
void BlockTab::ShowButtons(FollowNode& row) const { row.ShowBlockOnlyButton(); }
Task<> BlockTab::Fetch() { return FollowDataManager::GetBlockData::WWW(); }

}  // namespace Tessmoor::Rix::Follow

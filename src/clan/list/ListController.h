#pragma once
#include "core/player/SortFilterUtility.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/ScrollView.h"

namespace Tessmoor::Rix {
class DisplayExchangeObject;
namespace Common::UI {
class SortOrderButton;
}
}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::Clan {

/// A row of a list.
template <class T>
class ListNodeBase : public Component {
 public:
  virtual T GetId() const = 0;
};

/// What a list can be sorted by.
template <class EnumType, class NodeType>
struct ListSortType {
  EnumType m_SortType;
  std::string m_SortTypeString;
  std::function<int32_t(const NodeType&)> m_SortFunc;
};

/// The parts of a list that are the same whatever its rows are: "Prefabs/Clan/List". The first child of its content is
/// the pattern of the rows.
class ListView : public Component {
 public:
  /// -1 keeps the last maximum. An empty list shows its text for that.
  void SetListCountText(int count, int maxCount = -1);
  void HideNothingText() { m_NothingText->SetActive(false); }

 protected:
  using SortOrder = SortFilterUtility::SortOrder;

  ListView();
  void InitView();
  void InitSortButtons(std::function<void()> turnOrder, std::function<void()> nextKey);
  void ShowSorting(SortOrder order, const std::string& key);
  Node& CopyTemplate();

  Child<Text> m_NothingText{this, "ScrollView/NothingText"};
  Child<Common::UI::SortOrderButton> m_SortOrderButton{this, "ListController/OrderObject", Optional};
  Child<DisplayExchangeObject> m_DisplayExchangeObject{this, "ListController/DisplayExchangeObject", Optional};
  Child<Text> m_ListCountText{this, "ListController/ListCountText", Optional};
  Child<ScrollView> m_ScrollView{this, "ScrollView"};
  Child<Node> m_ScrollViewContent{this, "ScrollView/Viewport/Content"};
  Ref<Node> m_NodeTemplate;
  int m_ListMaxCount = 0;
};

/// A scrolling list with a count, a switch between its sort keys and a button for the order. A derived list adds its
/// keys, calls `Init`, and for each filling adds rows, sets the count and sorts. Without keys it is never sorted.
template <class SortType, class NodeType, class TListNodeIdType>
class ListController : public ListView {
 public:
  void Init() {
    InitView();
    if (m_SortTypeList.empty()) return;
    sortList(SortOrder::Asc);
    InitSortButtons([this] { sortList(m_SortOrder == SortOrder::Asc ? SortOrder::Desc : SortOrder::Asc); },
                    [this] {
                      m_SortTypeIndex = (m_SortTypeIndex + 1) % m_SortTypeList.size();
                      sortList(SortOrder::Asc);
                    });
  }

  int GetNodeListCount() const { return static_cast<int>(m_NodeList.size()); }

  /// Hides the other rows, and counts those that it shows.
  int FilterList(const std::function<bool(const NodeType&)>& filterFunc) {
    int shown = 0;
    for (const Ref<NodeType>& row : m_NodeList) {
      const bool passes = filterFunc(*row);
      row->SetActive(passes);
      shown += passes;
    }
    return shown;
  }

  void DeleteNode(TListNodeIdType id) {
    const auto found = std::ranges::find(m_NodeList, id, [](const Ref<NodeType>& row) { return row->GetId(); });
    if (found != m_NodeList.end()) {
      Node::Destroy(&(*found)->GetNode());
      m_NodeList.erase(found);
    }
    SetListCountText(GetNodeListCount());
  }

  void DestroyAllNode() {
    for (const Ref<NodeType>& row : std::exchange(m_NodeList, {})) Node::Destroy(&row->GetNode());
  }

 protected:
  void AddSortFunc(SortType sortType, std::string sortName, std::function<int32_t(const NodeType&)> sortFunc) {
    m_SortTypeList.push_back({sortType, std::move(sortName), std::move(sortFunc)});
  }

  NodeType& AddNode() { return *m_NodeList.emplace_back(CopyTemplate().template Get<NodeType>()); }

  void sortList() { sortList(m_SortOrder); }
  /// Rows with equal keys come by their ids, whatever the order.
  void sortList(SortOrder order) {
    if (m_SortTypeList.empty()) return;
    m_SortOrder = order;
    const auto& key = m_SortTypeList[m_SortTypeIndex];
    ShowSorting(order, key.m_SortTypeString);
    std::ranges::stable_sort(m_NodeList, {}, [&](const Ref<NodeType>& row) {
      const int64_t value = key.m_SortFunc(*row);
      return std::pair(order == SortOrder::Desc ? -value : value, row->GetId());
    });
    for (const Ref<NodeType>& row : m_NodeList) row->GetNode().SetLast();
  }

  size_t m_SortTypeIndex = 0;
  std::vector<ListSortType<SortType, NodeType>> m_SortTypeList;
  std::vector<Ref<NodeType>> m_NodeList;
  SortOrder m_SortOrder = SortOrder::Asc;
};

}  // namespace Tessmoor::Rix::Clan

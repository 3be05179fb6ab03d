#pragma once
#include "core/player/SortFilterUtility.h"

namespace Engine {
class ScrollView;
}

namespace Tessmoor::Rix {

class ButtonExtension;
namespace Common::UI {
class SortOrderButton;
}

/// Second base of a component that shows what the player owns as a grid of icons, in the order and with the filter that
/// the player has chosen. The order is remembered, the filter lasts as long as the screen.
class SortedList {
 public:
  using SortType = SortFilterUtility::SortType;
  using SortOrder = SortFilterUtility::SortOrder;

  /// One icon a frame. What is sorted or filtered meanwhile is in order at once.
  Task<> CreateList();
  /// Shows the present data, order and filter with the icons that are there.
  virtual void ReflashList();  // sic

 protected:
  struct Parts {
    ScrollView* list;
    ButtonExtension* sortFilterButton;
    Common::UI::SortOrderButton* sortOrderButton;
    std::string_view sortTypeKey, sortOrderKey;
  };

  ~SortedList() = default;
  void Bind(const Parts& parts);
  /// The dialog has closed.
  void ChangeSortType(SortType sortType);
  /// The same, for a list that shows it later.
  void SetSortType(SortType sortType);
  void CreateListAtOnce();
  void DestroyNodes(const std::function<bool(const Component&)>& isGone);
  const std::vector<std::string>& ShownIds() const { return m_Ids; }
  template <class T>
  std::vector<T*> ShownNodes() const {
    std::vector<T*> nodes;
    for (const auto& node : m_Nodes | std::views::take(m_Ids.size())) nodes.push_back(static_cast<T*>(node.Get()));
    return nodes;
  }

  virtual std::vector<std::string> GetIds() const = 0;
  virtual Component& CreateNode(Node& content) = 0;
  virtual void SetNode(Component& node, const std::string& id) = 0;
  /// The filter leaves this icon over.
  virtual void EmptyNode(Component&) {}
  virtual void OnSortFilterButton() = 0;
  virtual void OnSortOrderButton();
  virtual void OnOrderChanged() { ReflashList(); }

  Ref<ScrollView> m_List;
  SortType m_SortType = SortType::Rare;
  SortOrder m_SortOrder = SortOrder::Desc;

 private:
  /// The list's "NothingText" is seen while there are none.
  void TakeIds();
  void AddNode();
  void Refresh(size_t index);

  Ref<Common::UI::SortOrderButton> m_SortOrderButton;
  std::string_view m_SortTypeKey, m_SortOrderKey;
  std::vector<std::string> m_Ids;
  std::vector<Ref<Component>> m_Nodes;
};

}  // namespace Tessmoor::Rix

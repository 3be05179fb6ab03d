#pragma once
#include "app/ModalObject.h"
#include "base/OrderedMap.h"

namespace Engine {
class Grid;
}

namespace Tessmoor::Rix {

/// What a list shows: the numbers chosen in each group.
struct FilterConditions {
  OrderedMap<std::string, std::vector<int>> filterKeyDic;
};

/// A dialog of groups of toggles, each named by the number that it stands for. A screen keeps it in its own scene:
///   m_Filter->Init();
///   m_Filter->Setup(FilterModalObject::FilterType::Unit);
///   m_Filter->AddFilterEvent([this] { Show(m_Filter->GetFilterConditions()); });
class FilterModalObject : public Component {
 public:
  enum class FilterType { Unit, ArchiveUnit };  // whose labels the toggles get
  using CommonToggle = Common::UI::CommonToggle;

  static constexpr std::array<std::string_view, 13> UnitToggleTextTable = {
      "", "", "", "", "", "近接物攻", "近接魔攻", "遠距離物攻", "遠距離魔攻", "物防盾", "魔防盾", "回復", "サポート"};
  static constexpr std::array<std::string_view, 2> ArchiveUnitToggleTextTable = {"未取得", "取得済"};

  void Init();
  void Setup(FilterType type);
  /// Runs when the player has confirmed; the conditions are new by then.
  void AddFilterEvent(std::function<void()> action) { buttonActionList.push_back(std::move(action)); }
  void Show();
  void OnSubmit();
  void Cancel();
  /// All on.
  void OnReset();
  void ResetItem() { OnReset(); }
  const FilterConditions& GetFilterConditions() const { return filterConditions; }

 private:
  void SubmitEvent();
  void OnButton(CommonToggle& toggle, bool active, const std::string& group);
  static void SetQuietly(CommonToggle& toggle, bool isOn);

  Child<Node> m_FilterObject{this, "Filter"};
  Ref<UI::ModalObject> m_ModalObject;
  FilterConditions filterConditions;
  OrderedMap<std::string, std::vector<Ref<CommonToggle>>> m_FilterToggleDic;
  OrderedMap<std::string, std::vector<bool>> m_TmpFilterToggleDic;
  Ref<Common::UI::CommonButton> m_SubmitButton, m_ResetButton;
  std::vector<std::function<void()>> buttonActionList;
};

namespace FilterHelper {
/// At once.
void Redraw(Grid& grid);
}  // namespace FilterHelper

/// The labels of the unit filter.
class UnitFilterModalObject : public Component {
 public:
  static constexpr auto& ToggleTextTable = FilterModalObject::UnitToggleTextTable;
};

}  // namespace Tessmoor::Rix

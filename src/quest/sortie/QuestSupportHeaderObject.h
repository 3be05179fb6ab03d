#pragma once
#include "quest/sortie/SupportUnitSort.h"
#include "ui/DisplayExchangeObject.h"
#include "ui/SortOrderButton.h"

namespace Tessmoor::Rix::Quest {

/// The bar above the supporters: what they are ordered by, which is kept on the device, and which way.
class QuestSupportHeaderObject : public Component {
 public:
  using Type = Data::SupportUnitSort::Type;

  QuestSupportHeaderObject();

  void Init();
  void Setup();
  void UpdateItem() { OnDisplayExchangeButton(0); }
  /// Goes on by so many types, and sorts.
  void OnDisplayExchangeButton(int add);
  void Show() { m_Canvas->SetEnabled(true); }
  void Hide() { m_Canvas->SetEnabled(false); }

 private:
  void Choose(Type type);
  void OnOrderButton();

  Child<DisplayExchangeObject> displayExchangeObject{this, "DisplayExchangeObject"};
  Child<Common::UI::SortOrderButton> m_SortOrderButton{this, "SortOrderButton"};
  Child<Canvas> m_Canvas{this, ""};
  SortFilterUtility::SortOrder m_SortOrder = SortFilterUtility::SortOrder::Desc;
  Ref<ExchangeModalObject> m_ExchangeModalObject;
};

}  // namespace Tessmoor::Rix::Quest

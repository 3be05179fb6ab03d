/*
 * Handles the sort key and the direction above the supporter list. A tap steps to the next key and
 * a long tap opens a dialog with all of them, and both end in Choose, which stores the key and has
 * the manager reorder its nodes. Init must run before Setup, as it creates that dialog.
 */
#include "quest/sortie/QuestSupportHeaderObject.h"

#include "quest/sortie/QuestSelectSupportManager.h"
#include "storage/SaveKeys.h"

namespace Tessmoor::Rix::Quest {

using SortFilterUtility::SortOrder;

QuestSupportHeaderObject::QuestSupportHeaderObject() = default;

void QuestSupportHeaderObject::Init() {
  m_SortOrderButton->ChangeOrderSymbol(m_SortOrder);
  m_ExchangeModalObject = &ExchangeModalObject::Create(QuestSelectSupportManager::Instance()->GetModalRootTransform());
  m_ExchangeModalObject->Init();
  for (const auto& [name, type] : AllOf<Type>()) {
    m_ExchangeModalObject->AddNode(int(type), Data::SupportUnitSort::GetName(type), [this, type] { Choose(type); });
  }
}

void QuestSupportHeaderObject::Setup() {
  displayExchangeObject->Setup(SaveKeys::KEY_PLAYER_PREFS_PARTY_EXCHANGE, std::string(Name(Type::Power)));
  displayExchangeObject->AddEvent([this] { OnDisplayExchangeButton(1); });
  displayExchangeObject->SetLongTapEvent([this] { m_ExchangeModalObject->Show(); });
  m_SortOrderButton->button()->SetButtonOnClick([this] { OnOrderButton(); });
}

void QuestSupportHeaderObject::OnDisplayExchangeButton(int add) {
  // Text that names no type counts as Power. After the last type the step lands on an undefined
  // value and goes back to Power.
  const Type shown = ParseEnum<Type>(displayExchangeObject->DisplayValue(), true).value_or(Type::Power);
  const Type next = Type(int(shown) + add);
  Choose(IsDefined(next) ? next : Type::Power);
}

void QuestSupportHeaderObject::Choose(Type type) {
  displayExchangeObject->UpdateExchangeItem(Data::SupportUnitSort::GetName(type));
  // Unlike the label above, this is the enum's own name, which OnDisplayExchangeButton parses
  // back.
  displayExchangeObject->SetDisplayValue(std::string(Name(type)));
  displayExchangeObject->Save();
  QuestSelectSupportManager::Instance()->DisplayExchangeNodeList(m_SortOrder == SortOrder::Desc, type);
}

void QuestSupportHeaderObject::OnOrderButton() {
  m_SortOrder = m_SortOrder == SortOrder::Desc ? SortOrder::Asc : SortOrder::Desc;
  m_SortOrderButton->ChangeOrderSymbol(m_SortOrder);
  UpdateItem();
}

}  // namespace Tessmoor::Rix::Quest

#pragma once
#include "core/records/ExchangeRecords.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

class ButtonExtension;
namespace Common::UI {
class CommonButton;
}

namespace Exchange {

/// A row that shows an item, arms or a character.
class GoodsNode : public Component {
 public:
  GoodsNode();

 protected:
  void ShowGoods(int itemType, int itemId, int itemNum);

  Child<Image> m_ItemImage{this, "Item/ItemImage"};
  Child<Text> m_NameText{this, "NameText"};
};

/// An offer of the line-up.
class ExchangeItemNode : public GoodsNode {
 public:
  ExchangeItemNode();
  /// Without a row the player hasn't traded it yet.
  void Init(const Data::ExchangeShopItemData& item, const Data::TExchangeSheetItem* trades);
  void Setup();
  void Reload(const Data::TExchangeSheetItem* trades);
  void SetButtonEvent(std::function<void()> action);

  /// The player has enough, and may still trade it.
  bool IsTrade() const;
  int GetHaveAmount() const;
  std::string GetItemName() const;
  int GetItemNum() const { return Row().m_item_num; }
  int GetMExchangeSheetItemId() const { return Row().id; }
  const Data::ExchangeShopItemData& Item() const { return m_ExchangeShopItemData; }
  bool Contain(const Data::MExchangeSheetItem& row) const { return Row().id == row.id; }
  static bool isPackItem(const Data::MExchangeSheetItem& row, const std::vector<Data::MItemGroup>& groups);

 private:
  const Data::MExchangeSheetItem& Row() const { return m_ExchangeShopItemData.m_exchange_sheet_item; }
  /// Lists what is in the pack.
  static Task<> onHelpBtn(Data::MExchangeSheetItem row);

  Data::ExchangeShopItemData m_ExchangeShopItemData;
  Data::TExchangeSheetItem m_TExchangeSheetItem;
  Child<Common::UI::CommonButton> m_Button{this, "Button"};
  Child<Text> m_MaxLimitText{this, "Item/MaxLimitText"};
  Child<Image> m_PriceIcon{this, "Price/PriceIcon"};
  Child<Text> m_PriceText{this, "Price/PriceText"};
  Child<Text> m_TradeCountText{this, "TradeCount"};
  Child<ButtonExtension> m_HelpBtn{this, "HelpBtn"};
};

}  // namespace Exchange
}  // namespace Tessmoor::Rix

#pragma once
#include "app/SceneBaseManager.h"
#include "core/records/ExchangeRecords.h"

namespace Tessmoor::Rix {

class ItemListModalObject;
namespace GetNewChara {
class GetNewCharaManager;
}
namespace UI {
class ModalObject;
}

namespace Exchange {

class ExchangeItemListObject;
class ExchangeItemNode;
class ExchangeTopObject;

/// The screen of the exchange shops.
class ExchangeManager : public SceneBaseManager<ExchangeManager> {
 public:
  ExchangeManager();
  void Init() override;
  Task<> Setup();

  /// The shop whose line-up is open.
  const Data::MExchange& GetSelectedMExchange();
  bool IsSelectedExchangeUpdatable() { return GetSelectedMExchange().update_flg > 0; }
  void Trade(ExchangeItemNode& node);
  /// Turns what the player has too many of into rare medals, and tells how many.
  Task<> ConversionCharaPiece();

  /// The screen's message dialog. Only its OK button goes on.
  void ShowMessage(const std::string& message, std::function<void()> atOk = nullptr);
  /// When the message has been read.
  Task<> IntroduceChara(int64_t mCharaId);

  ExchangeTopObject& Top() const { return *m_ExchangeTopObject; }
  ExchangeItemListObject& ItemList() const { return *m_ExchangeItemListObject; }
  ItemListModalObject& ItemListModal() const { return *m_ItemListModalObject; }

  int m_SelectedMExchangeId = 0;

 private:
  Child<ExchangeTopObject> m_ExchangeTopObject{this, "MainCamera/MainCanvas/ExchangeTopObject"};
  Child<ExchangeItemListObject> m_ExchangeItemListObject{this, "MainCamera/MainCanvas/ExchangeItemListObject"};
  Child<ItemListModalObject> m_ItemListModalObject{this, "ModalCamera/ModalCanvas/OverlayImage/ItemListModalObject"};
  Child<GetNewChara::GetNewCharaManager> m_GetNewChara{this, "GetNewChara"};
  Ref<UI::ModalObject> m_TextModalObject;
  Data::MExchange m_MExchange;
};

class ExchangeController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
  /// Ends when the story has been told and cleared away.
  Task<> TellStory(int storyId);
  static Task<> dispSubtutorial();
};

}  // namespace Exchange
}  // namespace Tessmoor::Rix

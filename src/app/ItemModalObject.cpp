/*
 * Fills one dialog with an item and opens it. Init makes the common dialog and hands it this node
 * as content, so it has to run before Show. Show starts a task that loads the picture first and
 * opens the dialog last.
 */
#include "app/ItemModalObject.h"

#include "app/ModalManager.h"
#include "assets/ResourceManager.h"
#include "core/units/ItemUtil.h"
#include "ui/GoodsIcon.h"

namespace Tessmoor::Rix::Modal {

ItemModalObject::ItemModalObject() = default;

void ItemModalObject::Init() {
  m_ModalObject = ModalManager::Instance()->CreateCommonModal(NodeName());
  m_ModalObject->Init();
  m_ModalObject->SetWindowSize(UI::ModalObject::SizeType::Small)
      .SetDisplayTitle(true, "アイテム詳細")
      .SetCloseEvent([this] { Hide(); })
      .SetContents(GetNode());
}

void ItemModalObject::Show(const Data::PlayerItem& data, Disp disp) {
  Stop(m_Loading);  // the item tapped last is the one to see
  m_Loading = Start(LoadAndShow(data, disp));
}

// Takes the item by value, since the task can outlive the call that started it.
Task<> ItemModalObject::LoadAndShow(Data::PlayerItem data, Disp disp) {
  static constexpr const char* kHaveLabelTextTable[] = {"", "所持数", "獲得数"};
  const int id = data.MItemId(), type = data.GetItemType();
  if (ResourceManager::Instance()) co_await Common::UI::ShowGoods(m_ItemImage, type, id);
  m_NameText->SetText(Data::ItemUtil::GetItemName(id, type));
  m_DescriptionText->SetText(Data::ItemUtil::GetDescription(id, type));
  m_HaveText->SetText(std::to_string(data.Num()));
  // Disp is the index here: Get is 2 and gives the third label.
  m_HaveLabel->SetText(kHaveLabelTextTable[static_cast<int>(disp)]);
  m_ModalObject->Show();
}

}  // namespace Tessmoor::Rix::Modal

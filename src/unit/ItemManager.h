#pragma once
#include "app/SceneBaseManager.h"
#include "ui/TabPages.h"
#include "unit/ItemDataManager.h"

namespace Engine {
class Toggle;
}

namespace Tessmoor::Rix::Item {

class ItemTab;

/// The tabs of the item box and their pages.
class ItemObject : public Component {
 public:
  using Tab = ItemTabKind;

  void Init();
  Task<> Setup();
  void UpdateItem();

 private:
  TabPages<Tab> tabContentDic;
};

/// The item box: what the player has. It only shows.
class ItemManager : public SceneBaseManager<ItemManager> {
 public:
  ItemManager();
  void Init() override;
  Task<> Setup();
  /// Draws every row anew.
  void UpdateItem() { m_ItemObject->UpdateItem(); }

 private:
  Child<ItemObject> m_ItemObject{this, "MainCamera/MainCanvas/ItemObject"};
};

class ItemController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
};

}  // namespace Tessmoor::Rix::Item

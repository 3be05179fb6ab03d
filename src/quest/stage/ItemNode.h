#pragma once
#include "quest/stage/StageRecords.h"

namespace Tessmoor::Rix {
class ButtonExtension;
class ItemDetailObject;
namespace Common::UI {
class UnitListNode;
}
}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::Quest {

/// The icon of a reward or a drop, which tells what it is while it is held.
class ItemNode : public Component {
 public:
  struct ItemData {
    int32_t id = 0;
    int32_t type = 0;
    std::string name, description;
    int32_t rare = 0;

    template <class Record>
    static ItemData Of(const Record& r) {
      return {r.id, r.type, r.name, r.description, r.rare};
    }
  };

  ItemNode();
  void Init();
  /// A character or an item, by its type.
  Task<> Show(ItemData itemData);
  void Setup(const ItemData& itemData);
  Task<> SetupItem(ItemData itemData);
  void SetupChara(const ItemData& itemData);

 private:
  void OpenDetail(const ItemData& itemData);
  void CloseDetail();

  Child<ButtonExtension> m_Button{this, ""};
  Child<Image> m_IconImage{this, "IconImage"}, m_RareImage{this, "RareImage"};
  Child<Node> m_UnitListNodeParent{this, "UnitListNodeParent"};
  Ref<Common::UI::UnitListNode> m_UnitListNode;
  Ref<ItemDetailObject> m_ItemDetailObject;
};

/// The icon of an enemy.
class EnemyNode : public Component {
 public:
  void Init();
  Task<> Setup(StageEnemy enemyData);

 private:
  Ref<Common::UI::UnitListNode> m_UnitListNode;
};

}  // namespace Tessmoor::Rix::Quest

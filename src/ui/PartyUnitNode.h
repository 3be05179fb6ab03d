#pragma once
#include "core/player/PlayerUnit.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

class ButtonExtension;

/// The party formation screen, as its slots see it. The slots look for it among the open screens.
class IPartyScreen {
 public:
  virtual ~IPartyScreen() = default;
  /// A slot's ground, by its name.
  virtual Sprite GetSprite(const std::string& name) = 0;
  /// Slots are being exchanged: a long tap shows nothing then.
  virtual bool IsExchange() const = 0;
  virtual Task<> ShowUnitDetailModal(std::shared_ptr<Data::PlayerUnit> main, std::shared_ptr<Data::PlayerUnit> sub) = 0;
};

namespace Common::UI {

class UnitListNode;

/// One slot of a party: a unit, the buddy behind it, and for a slot that somebody else lends, who that is.
///   node->Init(onMain, onSub, nullptr, nullptr);
///   node->DataSetup(main, sub);
///   co_await node->UpdateItem();
class PartyUnitNode : public Component {
 public:
  enum class NodeType { Default, Support };
  using UnitPtr = std::shared_ptr<Data::PlayerUnit>;
  using Action = std::function<void()>;

  PartyUnitNode();
  /// Any of them may be none.
  void Init(Action onMainUnitButton, Action onSubUnitButton, Action onLongTapMainUnitEvent,
            Action onLongTapSubUnitEvent);
  void DataSetup(UnitPtr mainUnit, UnitPtr subUnit);
  void SetUseSubUnitButton(bool isUseSubUnitButton) { m_isUseSubUnitBtn = isUseSubUnitButton; }
  void SetNodeType(NodeType type) { m_Type = type; }
  NodeType GetNodeType() const { return m_Type; }
  const UnitPtr& GetMainUnit() const { return m_MainUnit; }
  const UnitPtr& GetSubUnit() const { return m_SubUnit; }
  int No() const { return m_No; }
  void SetNo(int no);
  void SetNoDisp(bool disp) { m_NoObject->SetActive(disp); }
  /// An empty slot.
  void ResetItem();
  /// Draws the slot anew; ends when the unit's picture is there.
  Task<> UpdateItem();
  int GetPower() const;
  /// The name of a `PartyExchage::Type`, in small or capital letters.
  void UpdateDisplayParam(const std::string& key);
  /// Who lends the unit.
  template <class Supporter>
  void UpdatePlayer(const Supporter& supporter) {
    UpdatePlayer(supporter.GetName(), supporter.gainKizuna, supporter.isNpc, supporter.isClan, supporter.isFollow);
  }
  void UpdatePlayer(const std::string& name, int gainKizuna, bool isNpc, bool isClan, bool isFollow);
  void SetMainLvText(int lv);
  void SetSubLvText(int lv);

 private:
  void ShowMain();
  void ShowSub();
  Task<> LoadMain();
  Task<> ShowDetail(UnitPtr main, UnitPtr sub);

  Child<Node> m_MainUnitObject{this, "MainUnit"};
  Child<Node> m_SubUnitObject{this, "MainUnit/Mask/SubUnit"};
  Child<Node> m_PlayerStateObject{this, "MainUnit/PlayerState", Optional};
  Child<Image> m_MainCharaImage{this, "MainUnit/Mask/CharaImage"};
  Child<Image> m_MainRareImage{this, "MainUnit/Mask/CharaImage/RareImage"};
  Child<Image> m_MainRoleImage{this, "MainUnit/RoleImage"};
  Child<Image> m_MainBaseImage{this, "MainUnit"};
  Child<Image> m_SubCoopImage{this, "MainUnit/Mask/SubUnit/CoopImage"};
  Child<Image> m_SubButtonImage{this, "MainUnit/Mask/SubUnit/InsertBtnImage"};
  Child<UnitListNode> m_SubUnitNode{this, "MainUnit/Mask/SubUnit/UnitListNode"};
  Child<ButtonExtension> m_MainButton{this, "MainUnit"};
  Child<Text> m_ParamText{this, "MainUnit/Mask/CharaImage/Param/ParamText"};
  Child<Text> m_MainLvText{this, "MainUnit/Mask/CharaImage/LvText"};
  Child<Node> m_NoObject{this, "MainUnit/No"};
  Child<Text> m_NoText{this, "MainUnit/No/Text", Optional};
  int m_No = 0;
  NodeType m_Type = NodeType::Default;
  UnitPtr m_MainUnit, m_SubUnit;
  bool m_isUseSubUnitBtn = true;
  Action m_OnMainUnitButton, m_OnSubUnitButton, m_OnLongTapMainUnitEvent, m_OnLongTapSubUnitEvent;
  int m_Turn = 0;
};

}  // namespace Common::UI
}  // namespace Tessmoor::Rix

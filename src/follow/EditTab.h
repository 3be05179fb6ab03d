#pragma once
#include "core/player/PlayerUnit.h"
#include "engine/ui/Canvas.h"
#include "ui/BaseTabContent.h"

namespace Tessmoor::Rix {
namespace Common::UI {
class PartyUnitNode;
}

namespace Follow {

/// A place for a unit that the user lends, and its buddy.
class SupportUnitNode : public Component {
 public:
  using UnitPtr = std::shared_ptr<Data::PlayerUnit>;

  SupportUnitNode();
  void Init();
  /// Either may be null.
  void DataSetup(int no, UnitPtr mainUnit, UnitPtr subUnit);
  Task<> UpdateItem();
  void ResetItem();
  void OnClickNode(bool isBuddy);
  Task<> ShowMainUnitDetail();
  Task<> ShowSubUnitDetail();
  /// The ids are empty where there is none.
  std::string MainId() const;
  std::string SubId() const;

 private:
  Child<Common::UI::PartyUnitNode> m_PartyUnitNodeBase{this, "PartyUnitNode"};
};

/// The units that other players can borrow. The children of "Units" are the places, from 1.
class EditTab : public BaseTabContent {
 public:
  EditTab();
  void Init() override;
  Task<> Setup() override;
  void UpdateItem() override;
  void ResetItem() override;
  void Show() override { canvas->SetEnabled(true); }
  void Hide() override { canvas->SetEnabled(false); }

 private:
  Child<Canvas> canvas{this, ""};
  Child<Node> m_Units{this, "Units"};
  std::map<int32_t, Ref<SupportUnitNode>> m_NodeDic;
};

}  // namespace Follow
}  // namespace Tessmoor::Rix

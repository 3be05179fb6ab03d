/*
 * Declares the list of drawn things and the node for those that have no common prefab. The list's
 * Reflect rebuilds the nodes, and each GachaItemNode keeps one item, which its own Reflect draws
 * and a tap opens. Show and Hide switch only the canvas, so the list can be built while it is
 * hidden.
 */
#pragma once
#include "core/player/PlayerItem.h"
#include "gacha/GachaRecords.h"

namespace Tessmoor::Rix {
class ButtonExtension;
}

namespace Tessmoor::Rix::GachaResult {

/// A drawn thing that is neither a unit nor arms.
class GachaItemNode : public Component {
 public:
  GachaItemNode();
  void OnCreate() override;
  // Comes before Reflect, which draws the stored item.
  void SetData(const Data::PlayerItem& item, int rare);
  Task<> Reflect();

 private:
  Data::PlayerItem m_PlayerItem;
  Child<Image> m_ItemImage{this, "ItemImage"};
  Child<Image> m_NewImage{this, "NewImage"};
  Child<Image> m_RareImage{this, "RareImage"};
  Child<Image> m_CanEvolveImage{this, "CanEvolveImage"};
  Child<Text> m_NumText{this, "NumText"};
  Child<ButtonExtension> m_Button{this, ""};
};

/// The list of all that was drawn.
class GachaResultObject : public Component {
 public:
  GachaResultObject();
  void Init();
  void Show() { m_Canvas->SetEnabled(true); }
  void Hide() { m_Canvas->SetEnabled(false); }
  Task<> Reflect();

 private:
  static void onOkButton();
  void resetItem();
  // May still be waiting when control returns to Reflect, unlike addArms and addUnit.
  Task<> addNode(DirectItem resultItem);
  void addArms(const DirectItem& item);
  void addUnit(const DirectItem& item);

  Child<Canvas> m_Canvas{this, ""};
  Child<Node> m_Content{this, "Content"};
  Child<GachaItemNode> m_ItemNode{this, "GachaItemNode"};
  Child<ButtonExtension> m_OkButton{this, "Buttons/OkButton"};
  int m_AddNodeCnt = 0;  // nodes that are still being built
};

}  // namespace Tessmoor::Rix::GachaResult

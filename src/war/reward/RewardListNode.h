#pragma once
#include "core/records/MasterRows.h"
#include "ui/ButtonExtension.h"
#include "war/WarCallRecords.h"

namespace Tessmoor::Rix::War {

/// An item of a reward. A tap tells how many the player has.
class ItemNode : public Component {
 public:
  ItemNode();
  void Setup(const Data::M_item& mItem, int count);

 private:
  Child<Image> m_ItemImage{this, ""};
  Child<ButtonExtension> m_Button{this, ""};
  Child<Text> m_CountText{this, "Text"};
};

/// A score and what it brings. Items beyond the row's places are left out.
class RewardListNode : public Component {
 public:
  RewardListNode();
  /// Grade 0 has no badge.
  Task<> Setup(Reward reward, int grade);
  void SetFrameDisp(bool isShown) { m_Frame->SetActive(isShown); }

 private:
  Child<Image> m_GradeImage{this, "Grade", Optional};
  Child<Text> m_ScoreBoarderText{this, "Score/ScoreBoarder"};  // sic
  Child<Node> m_Items{this, "Items"};
  Child<Node> m_Frame{this, "Frame"};
};

}  // namespace Tessmoor::Rix::War

#pragma once

namespace Tessmoor::Rix::UnitDetail {

/// Who a character is, in a list that scrolls: the template "Prefabs/UnitDetail/Profile".
class UnitProfileObject : public Component {
 public:
  UnitProfileObject();
  void SetUnitInfo(int64_t mCharaId);
  /// Back to the top, once the texts have their sizes.
  Task<> ReLayout();

 private:
  Child<ScrollView> m_ScrollRect{this, ""};
  Child<Node> m_CvObject{this, "Viewport/Content/BasisInfoContent/Cv"};
  Child<Text> m_HeightWeightText{this, "Viewport/Content/BasisInfoContent/HeightWeight/Text"};
  Child<Text> m_GenderText{this, "Viewport/Content/BasisInfoContent/GenderAndWeapon/Gender/Text"};
  Child<Text> m_WeaponText{this, "Viewport/Content/BasisInfoContent/GenderAndWeapon/Weapon/Text"};
  Child<Text> m_TypeText{this, "Viewport/Content/BasisInfoContent/Type/Text"};
  Child<Text> m_FromText{this, "Viewport/Content/BasisInfoContent/From/Text"};
  Child<Text> m_CvText{this, "Viewport/Content/BasisInfoContent/Cv/Text"};
  Child<Text> m_StoryText{this, "Viewport/Content/FlavorTextContent/Text"};
};

}  // namespace Tessmoor::Rix::UnitDetail

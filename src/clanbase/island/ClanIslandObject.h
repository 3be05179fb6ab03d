#pragma once
#include "app/BaseController.h"

namespace Tessmoor::Rix::Clan {

class ClanCircleObject;
class ClanCloud;
class ClanMenu;
class ClanMenuCircleStatus;
class IClanMenu;

/// The island with the facilities, the hall and the gate. A tap zooms onto a building and opens its panel; the way
/// back zooms out.
class ClanIslandObject : public ScreenPart {
 public:
  /// The middle of the screen lies so far beside the building, which leaves room for its panel.
  static constexpr Vec2 kClanCircleForcusPositionOffset{80, 30};  // sic
  static constexpr float kFocusScale = 2.5f;

  ClanIslandObject();
  void Init();
  Task<> Setup();
  /// The levels and pictures of the buildings.
  Task<> UpdateCircleStatus();
  Task<> UpdateOnReturn();
  /// The facility with the id `idx + 1`.
  ClanCircleObject& GetClanCircleObject(int idx) const { return *m_CircleObjectList.at(idx); }

  void FocusTargetObject(const Node& target, IClanMenu& menu);
  void UnfocusTargetObject(IClanMenu& menu);
  bool IsFocused() const { return m_FocusedMenu; }
  void SetTouchEnable(bool b) { m_TouchBlock->SetActive(!b); }

 private:
  void OnCircleButton(ClanCircleObject& circle);
  Task<> OnClanMenuButton();
  Sequence& NewZoom();
  /// Of all buildings, or of the one that the island zooms onto: the window's edges would cut the others.
  void ShowPlates(const Node* only = nullptr);

  Child<ScrollView> m_ScrollRect{this, "ScrollView"};
  Child<Node> m_IslandRoot{this, "ScrollView/Viewport/Content/Island"};
  Child<Node> m_IslandImageList{this, "ScrollView/Viewport/Content/Island/IslandImageList"};
  Child<Node> m_CloudList{this, "ScrollView/Viewport/Content/Island/CloudList"};
  Child<Button> m_ClanMenuButton{this, "ScrollView/Viewport/Content/Island/ClanCircle/ClanMenu"};
  Child<Button> m_ClanWarButton{this, "ScrollView/Viewport/Content/Island/ClanCircle/Gate"};
  Child<Node> m_TouchBlock{this, "TouchBlock"};
  Child<ClanMenuCircleStatus> m_ClanCircleStatusObject{this, "ClanCircleStatus"};
  Child<ClanMenu> m_ClanMenuObject{this, "Menu"};
  Prop<Ease> m_CircleFocusEase{this, "focusEase", Ease::OutExpo};
  Prop<Ease> m_CircleUnfocusEase{this, "unfocusEase", Ease::OutExpo};
  Prop<float> m_CircleFocusScaleDuration{this, "scaleDuration", 0.4f};
  Prop<float> m_CircleFocusPivotDuration{this, "pivotDuration", 0.4f};

  std::vector<Ref<ClanCircleObject>> m_CircleObjectList;
  float m_IslandDefaultScale = 1;
  Vec2 m_DefaultScrollPos;
  Vec2 m_OriginPivot, m_OriginScrollPos;  // before the zoom
  IClanMenu* m_FocusedMenu = nullptr;     // one of the two below this node
  Sequence m_Zoom;
};

}  // namespace Tessmoor::Rix::Clan

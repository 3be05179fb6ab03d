#pragma once

namespace Tessmoor::Rix {
namespace Data {
class PlayerUnit;
struct SphereData;
}  // namespace Data
namespace Common::UI {
class CommonButton;
}
}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::UnitDetail {

class SphereNode;

/// One of a unit's five boards, and beside it what the chosen sphere takes and gives with the closed ones on the way to
/// it. Its nodes and lines are made once. SphereRelease.cpp opens spheres.
class SphereBoardObject : public Component {
 public:
  static constexpr int kMaxSphereNum = 18;  // on a board
  static constexpr Color s_RareOnBtnColor{1, 1, 1, 1}, s_RareOffBtnColor{0.7f, 0.7f, 0.7f, 1};

  SphereBoardObject();
  void Init();
  /// On the first board that isn't complete.
  void CreateBoard(const std::string& tUnitId);
  void ReflactionBoardProgress();  // sic
  void ReflectionBoard(bool isParameterAnimation);
  /// The line that leads to the node of this slot.
  void DrawLine(size_t idx, Vec3 fromPos, Vec3 toPos, bool isComplete);
  /// 0 for none.
  void OnSelectSphere(int32_t sphereId);
  Task<> SwitchBoard(int32_t rare);

  void ShowDiaReleaseConfirmModal();
  Task<> ReleaseSphere(bool isDiaOpen);

 private:
  std::shared_ptr<Data::PlayerUnit> ShownUnit() const;
  Node& RareBtn(int32_t rare) const;
  void SelectRare(int32_t rare);
  void DrawNode(const Data::SphereData& sphere, int32_t unitRare);
  void DrawLines(const Data::PlayerUnit& unit);
  Task<> SlideBoard(float alpha, float fromX, float toX);
  Task<> PlayRelease(std::vector<int32_t> ids);

#define BOARD "SphereBoardViewer/SphereBoard"
#define INFO "SelectSphereViewer/SelectSphereInfo/"
#define PARAMETER(Name, Kind) {this, "SelectSphereViewer/UnitParameter/Prameter" Name "/Prameter" Kind Name "Text"}
#define PARAMETERS(Kind)                                                                                     \
  {PARAMETER("TotalPower", Kind), PARAMETER("Hp", Kind),   PARAMETER("Patk", Kind), PARAMETER("Pdef", Kind), \
   PARAMETER("Matk", Kind),       PARAMETER("Mdef", Kind), PARAMETER("Agi", Kind),  PARAMETER("Move", Kind)}
  Child<Node> m_SphereBoardIcon{this, "SphereBoardIcon"};  // a picture for each `SphereType`, by its number
  Child<CanvasGroup> m_SphereBoardCanvasGroup{this, BOARD};
  Child<SphereNode> m_SphereNodeBase{this, "SphereNode"};
  Child<Node> m_SphereNodeParent{this, BOARD "/SphereParent"};
  Child<Node> m_LineParent{this, BOARD "/LineParent"}, m_LineBase{this, BOARD "/LineBase"};
  Child<Text> m_ParameterTexts[8] = PARAMETERS("");
  Child<Text> m_DiffTexts[8] = PARAMETERS("Diff");
  Child<Text> m_UseGilText{this, INFO "UseGil/Text"}, m_HaveGilText{this, INFO "HaveGil/Text"};
  Child<Common::UI::CommonButton> m_ReleaseBtn{this, INFO "Btns/ReleaseButton"};
  Child<Common::UI::CommonButton> m_DiaReleaseBtn{this, INFO "Btns/DiaReleaseButton"};
  Child<Text> m_DiaReleaseNeedNumText{this, INFO "Btns/DiaReleaseButton/NeedNum/Text"};
  Child<Node> m_NecessaryItems{this, INFO "NecessaryItems"};
  Child<Node> m_RareBtns{this, "RareBtns"};
#undef BOARD
#undef INFO
#undef PARAMETER
#undef PARAMETERS

  std::string m_SelectedTUnitId;
  std::vector<Ref<SphereNode>> m_SphereNodeList;  // by slot
  std::vector<Ref<Node>> m_LineList;              // likewise
  std::map<int32_t, Sprite> m_SphereIconSprite;
  int32_t m_SelectSphereId = 0;
  int32_t m_SelectRare = 1;
};

}  // namespace Tessmoor::Rix::UnitDetail

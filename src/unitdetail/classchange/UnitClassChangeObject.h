#pragma once

namespace Engine {
class Figure;
}
namespace Tessmoor::Rix::UI {
class ModalObject;
}
namespace Tessmoor::Rix::Common::UI {
class CommonButton;
}

namespace Tessmoor::Rix::UnitDetail {

/// The unit beside the shadow of what it will be, and the price.
class UnitClassChangeObject : public Component {
 public:
  UnitClassChangeObject();
  void Init();
  /// Ends when both figures are loaded; `ShowChara` lets them be seen.
  Task<> SetChara(std::string tUnitId);
  void ShowChara();
  Task<> ClassChangeExec();
  Task<> Hide();

 private:
  static Task<> CreateCharaModel(Ref<Node> parent, int64_t mCharaId, std::function<void(Figure*)> callback);
  void ApplyClassChange();

  Child<Canvas> m_Canvas{this, ""};
  Child<CanvasGroup> m_CanvasGroup{this, ""};
  std::string m_SelectedTUnitId;
  Child<Node> m_BeforeCharaParent{this, "BeforeCharaParent"}, m_AfterCharaParent{this, "AfterCharaParent"};
  Child<Text> m_ClassNameText{this, "BeforeClass/Text"};
  Ref<Figure> m_BeforeChara, m_AfterChara;
  Tween m_BeforeFade, m_AfterFade;
  Child<Text> m_UseGilText{this, "Footer/UseGil/Text"}, m_HaveGilText{this, "Footer/HaveGil/Text"};
  Child<Common::UI::CommonButton> m_ExceBtn{this, "Footer/ClassChangeExecBtn"};  // sic
  Child<Node> m_NecessaryItems{this, "Footer/Content"};
  Ref<UI::ModalObject> m_ModalObject;
};

}  // namespace Tessmoor::Rix::UnitDetail

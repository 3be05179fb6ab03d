#pragma once
#include "app/ModalObject.h"
#include "clan/ClanCallRecords.h"

namespace Tessmoor::Rix::CharaSelect {

/// The front character of a carousel in large, with the button that decides for it.
template <class Detail>
class CharaSelectDetailModal : public Component {
 public:
  /// Works once. The user gives the dialog its close action.
  void Init();
  void SetOnDecideBtn(std::function<void()> evt);
  Task<> SetCharaData(CharaSelectData<Detail> chara);
  void Show() { m_ModalObject->Show(); }
  UI::ModalObject& ModalObject() const { return *m_ModalObject; }

  void OnDestroy() override;

 protected:
  virtual void setCharaDataText(const Detail& detail) = 0;

 private:
  Task<> setCharaImage(int64_t id);

  Child<Node> m_BackDisp{this, "BackDisp"};
  Child<Image> m_FrontChara{this, "FrontDisp/FrontChara"};
  Child<Image> m_BackChara{this, "BackDisp/BackChara"};
  Child<Common::UI::CommonButton> m_DecideBtn{this, "DecideButton"};
  Ref<UI::ModalObject> m_ModalObject;
};

/// A dialog of the screen that is nothing but this view, without window and title.
UI::ModalObject& MakeBareDialog(Node& view);

}  // namespace Tessmoor::Rix::CharaSelect

#pragma once
#include "clan/region/CharaImageNode.h"
#include "clan/region/CharaListSlider.h"
#include "clan/region/CharaSelectDetailModal.h"

namespace Tessmoor::Rix::CharaSelect {

/// A choice among characters who stand on a ring, seen from a little above. Arrows and flicks turn it; the one in
/// front can be tapped.
template <class Detail>
class CharaSelectTop : public Component {
 public:
  using Entry = CharaSelectData<Detail>;
  using Action = std::function<void()>;

  static constexpr float kSlideDuration = 0.2f;
  static constexpr float kFarthestDepthRgb = 0.2f, kFarthestDepthScale = 0.4f;
  static constexpr float kEllipseShort = 50;
  static constexpr float kAsideOfOneOther = 0.6f;  // a single one at the back would stand hidden by the front one

  void OnCreate() override { kEllipseLong = GetNode().Size().x * 0.8f * 0.5f; }
  /// Works once.
  void Init();
  /// Once. `onSelect` is for a tap on the front character, `onDecided` for the button of the detail dialog.
  Task<> Setup(std::vector<Entry> charaSelectDataList, Ref<CharaSelectDetailModal<Detail>> detailModal, Action onSelect,
               Action onDecided, int bgId);
  void Show() { m_ModalObject->Show(); }
  void Hide() { m_ModalObject->Hide(); }
  UI::ModalObject& ModalObject() const { return *m_ModalObject; }

  const std::vector<Entry>& GetCharaSelectDataList() const { return m_CharaSelectDataList; }
  int SelectedIdx() const { return m_SelectedIdx; }
  const Entry& Selected() const { return m_CharaSelectDataList.at(m_SelectedIdx); }

  void CharaChange(int selectIdx, bool isClockwise = true, float duration = 0);
  static bool IsClockwise(int nextIdx, int nowIdx) { return nowIdx < nextIdx; }
  /// The first character greets after a second, unless another has spoken.
  Task<> FirstPlayVoice();

 protected:
  virtual void reflectIntroduction(const Entry& data) = 0;

  Child<Image> m_BackGround{this, "BackGround"};

 private:
  int CharaNum() const { return static_cast<int>(m_CharaSelectDataList.size()); }
  void leftAction() { turnBy(1); }
  void rightAction() { turnBy(-1); }
  void turnBy(int step);
  int clampSelectedIdx(int selectedIdx) const { return (selectedIdx % CharaNum() + CharaNum()) % CharaNum(); }
  Task<> playVoice(int idx);
  Task<> playCharaChange(bool isClockwise, int fromIdx, int toIdx, float duration);
  void playCharaImgChange(CharaImageNode& node, float endTheta, float duration);
  void pseudoCharaImageDepth(CharaImageNode& node, float theta);
  void sortByDepth();

  Child<CharaListSlider> m_CharaListSlider{this, "CharaListSlider"};
  Child<Node> m_CharaListTop{this, "CharaListSlider/CharaListTop"};
  Child<ButtonExtension> m_LeftButton{this, "LeftButton"};
  Child<ButtonExtension> m_RightButton{this, "RightButton"};
  float kEllipseLong = 0;
  std::vector<Entry> m_CharaSelectDataList;
  std::vector<Ref<CharaImageNode>> m_CharaImageList;
  Ref<UI::ModalObject> m_ModalObject;
  float m_DeltaTheta = 0;
  int m_SelectedIdx = 0;
  bool m_IsPlayFirstVoice = true;
};

}  // namespace Tessmoor::Rix::CharaSelect

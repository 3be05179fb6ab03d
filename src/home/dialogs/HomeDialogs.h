#pragma once
#include "app/ModalObject.h"
#include "home/HomeRecords.h"
#include "present/PresentRecords.h"
#include "ui/ItemListNode.h"

namespace Tessmoor::Rix::Home {

/// What the dialogs of the home screen share: a window named after their node.
class DialogView : public Component {
 public:
  void Show() { m_ModalObject->Show(); }
  void Hide() { m_ModalObject->Hide(); }
  /// Also while it closes.
  bool IsShow() const { return m_ModalObject->IsShow() || m_ModalObject->IsAnimation(); }

 protected:
  UI::ModalObject& MakeWindow();
  /// With a title, and an OK button that closes it.
  UI::ModalObject& MakeNotice(UI::ModalObject::SizeType size, const std::string& title);

  Ref<UI::ModalObject> m_ModalObject;
};

/// Today's login bonus, and tomorrow's.
class HomeLoginBonusModalObject : public DialogView {
 public:
  HomeLoginBonusModalObject();
  void Init();
  Task<> Setup(LoginBonus loginBonus);

 private:
  static Task<> FillRow(Ref<Common::UI::ItemListNode> row, LoginBonus loginBonus, size_t index);

  Child<Common::UI::ItemListNode> m_TodayBonusItemListNode{this, "TodayBonus/ItemListNode"};
  Child<Common::UI::ItemListNode> m_TommorowBonusItemListNode{this, "TommorowBonus/ItemListNode"};  // sic
};

/// The bond points that the player's lent units have earned.
class HomeKizunaBounsModalObject : public DialogView {  // sic
 public:
  static constexpr char kLoginAccompanyResultText[] = "{0}人に同行しました\n{1}: {2}を獲得しました";

  void Init();
  void Show(const AccompanyData& accompanyData);
};

/// One advertisement at a time.
class HomeAdModalObject : public DialogView {
 public:
  static constexpr char kDirectory[] = "ad/";
  static constexpr Vec2 kModalSize{840, 472};

  HomeAdModalObject();
  void Init();
  void AddTex(int id, std::shared_ptr<Texture> tex) { m_Tex2Dic[id] = std::move(tex); }
  void Setup(const AdData& data);

 private:
  Child<RawImage> adImage{this, ""};
  std::map<int, std::shared_ptr<Texture>> m_Tex2Dic;
};

/// Asks whether a battle that was cut off shall go on.
class ContinueModalObject : public DialogView {
 public:
  enum class PushedBtn { None, Ok, Cancel };

  void Init();
  PushedBtn pushedBtn() const { return m_PushedBtn; }

 private:
  void Answer(PushedBtn button);

  PushedBtn m_PushedBtn = PushedBtn::None;
};

/// What the daily pack has given.
class HomeVipModalObject : public DialogView {
 public:
  HomeVipModalObject();
  void Init();
  void SetData(std::vector<Present::Present> data) { m_PresentList = std::move(data); }
  void UpdateItem();

 private:
  Child<Node> m_Items{this, "DailyPackBonusItems"};
  Child<Node> m_Dummy{this, "DailyPackBonusItems/Dummy"};
  std::vector<Present::Present> m_PresentList;
  std::vector<Ref<Node>> m_Rows;
};

}  // namespace Tessmoor::Rix::Home

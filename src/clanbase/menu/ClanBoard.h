#pragma once
#include "core/records/ClanRecords.h"
#include "engine/ui/InputField.h"
#include "ui/CommonSelectable.h"
#include "ui/UnitListNode.h"

namespace Tessmoor::Rix::UI {
class ModalObject;
}

namespace Tessmoor::Rix::Clan {

class ClanBoard;

/// A post on the board.
class ClanBoardNode : public Component {
 public:
  ClanBoardNode();
  void Init(ClanBoard& board);
  void SetData(const Data::Player& author) { m_Player = author; }
  void SetData(const Data::TClanBoard& post) { m_TClanBoard = post; }
  /// A post from this time on (seconds in UTC) is marked as new.
  void Setup(int64_t boardCheckLastUnixTime);

 private:
  Task<> clickNiceButton();
  void ShowNiceCount() { m_NiceText->SetText(std::to_string(m_TClanBoard.nice_t_member_id.size())); }

  Child<Common::UI::UnitListNode> m_UnitListNode{this, "UnitListNode"};
  Child<Text> m_NameText{this, "NameText"};
  Child<Text> m_CommentText{this, "CommentNode/Comment/Text"};
  Child<Text> m_CreatedText{this, "CommentNode/Info/CreatedText"};
  Child<Button> m_NiceButton{this, "CommentNode/Info/NiceButton"};
  Child<Button> m_NiceTextButton{this, "CommentNode/Info/NiceTextButton"};
  Child<Text> m_NiceText{this, "CommentNode/Info/NiceTextButton"};
  Child<Button> m_DeleteButton{this, "DeleteButton"};
  Child<Image> m_NewIcon{this, "NewIcon"};
  Data::Player m_Player;
  Data::TClanBoard m_TClanBoard;
};

/// The dialog in which the members write to each other. Its node is the content.
class ClanBoard : public Component {
 public:
  ClanBoard();
  void Init();
  /// Loads and lays out the posts under the overlay. False, and no rows, when that has failed; the player has been
  /// told.
  Task<bool> UpdateBoard();
  void Show();

  void ClickDeleteButton(int64_t id);
  Task<> ClickNiceTextButton(int64_t id);

 private:
  Task<> ClickPostButton();
  Task<> deleteExec(int64_t id);
  /// To the newest post, which is the last.
  void updateVerticalPosition() { m_ScrollRect->SetVertical(0); }

  Child<InputField> m_PostInput{this, "Contents/InputNode/PostInput"};
  Child<Common::UI::CommonButton> m_PostButton{this, "Contents/InputNode/PostButton"};
  Child<ScrollView> m_ScrollRect{this, "Contents/ScrollView"};
  Child<ClanBoardNode> m_ClanBoardNode{this, "Contents/ScrollView/Viewport/Content/ClanBoardNode"};
  Child<Text> m_NothingText{this, "Contents/NothingText"};
  Ref<UI::ModalObject> m_ModalObject, m_DeleteConfirmModal, m_NiceMemberListModal;
};

}  // namespace Tessmoor::Rix::Clan

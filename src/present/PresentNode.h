#pragma once
#include "present/PresentRecords.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix::Present {

/// What both kinds of rows show of an entry.
class EntryNode : public Component {
 public:
  static constexpr const char* kNameText = "{0}×{1}";
  EntryNode();

 protected:
  void SetEntry(const PresentFields& entry);
  void SetName(const PresentFields& entry, const char* format);

  Child<Image> m_ItemImage{this, "Item/ItemImage"};
  Child<Text> m_ItemNameText{this, "NameText"};
  Child<Text> m_ItemMessageText{this, "MessageText"};
};

/// A row of the box.
class PresentNode : public EntryNode {
 public:
  static constexpr const char* kLimitNameText = "<color=red>{0}×{1}</color>";
  static constexpr Color kLimitOutline{1, 0.95f, 0.9f, 1};  // red alone is hard to read on the dark row
  static constexpr const char* kLimitDateText = "受取期限： {0}";

  PresentNode();
  void SetData(const Present& entry);
  const Present& present() const { return m_PresentData; }
  void OnReceiveButton();

 private:
  Present m_PresentData;
  Child<Text> m_limitDateText{this, "LimitDateText"};
  Child<Common::UI::CommonButton> m_ReceiveButton{this, "ReceiveButton"};
};

/// A row of the history.
class HistoryNode : public EntryNode {
 public:
  static constexpr const char* kCreatedText = "受け取り：{0}";

  HistoryNode();
  void SetData(const History& row);

 private:
  Child<Text> m_CreatedText{this, "CreatedText"};
};

}  // namespace Tessmoor::Rix::Present

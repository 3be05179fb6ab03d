#pragma once
#include "engine/ui/Graphic.h"
#include "ui/BaseTabContent.h"

namespace Engine {
class Canvas;
class ScrollView;
}  // namespace Engine

namespace Tessmoor::Rix::Present {

/// A page of rows that the server hands out in parts: the next part comes when the list is scrolled to its end.
class PagerTab : public BaseTabContent {
 public:
  PagerTab();
  void Init() override;
  Task<> Setup() override { return SetupNode(0); }
  /// Fetches what follows after so many rows, behind the loading overlay.
  Task<> SetupNode(int to);
  Task<> AddPresentNode();
  void ResetItem() override;
  void Show() override;
  void Hide() override;

 protected:
  virtual Task<> Load(int to) = 0;
  virtual int HeldCount() const = 0;
  virtual bool HasMore() const = 0;
  virtual Node& RowTemplate() const = 0;

  /// Builds the rows of the entries, each with `Row::SetData`. One that can't be shown whole doesn't keep the others
  /// out.
  template <class Row, class Entry>
  void AddNodes(const std::vector<Entry>& entries) {
    for (const Entry& entry : entries) {
      Row& row = *AddRow().template Get<Row>();
      try {
        row.SetData(entry);
      } catch (const std::exception& e) {
        Log::Error(e.what());
      }
    }
    m_NoticeText->SetActive(entries.empty());
  }
  Node& AddRow();

  Child<Canvas> m_Canvas{this, ""};
  Child<ScrollView> m_ScrollRect{this, "ScrollView"};
  Child<Text> m_NoticeText{this, "NoticeText"};
  std::vector<Ref<Node>> m_NodeList;
  bool m_AddingNode = false;
};

}  // namespace Tessmoor::Rix::Present

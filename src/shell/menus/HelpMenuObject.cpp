/*
 * Shows the help as two lists: titles first, then the entries under the chosen title. All nodes
 * are built once in Setup, and choosing a title only switches second-level nodes on or off. The
 * header's back button follows the list on display, so ShowSecondList and HideSecondList must each
 * set it.
 */
#include "shell/menus/HelpMenuObject.h"

#include "engine/Resources.h"
#include "engine/ui/Layout.h"
#include "header/CommonHeaderManager.h"
#include "shell/menus/HelpDataManager.h"
#include "shell/menus/HelpManager.h"

namespace Tessmoor::Rix::Help {

HelpNode::HelpNode() = default;

void HelpNode::Init() {
  footerSpaceObject->SetActive(false);
  titleSpaceText->SetActive(false);
  bodyText->SetActive(false);
}

void HelpNode::UpdateItem() {
  titleText->SetText(m_NodeType == NodeType::First ? Data.title : Data.sub_title);
  // A first-level node shows its title only. The text and the opening are for second-level nodes.
  if (m_NodeType == NodeType::First) return;
  bodyText->SetText(Data.body);
  OnOpenButton();
}

void HelpNode::AddFirstBtnEvent(HelpMenuObject& menu) {
  // The closure keeps a copy of the title but only a reference to the menu, which must outlive the
  // button.
  openAndCloseBtn->SetButtonOnClick([&menu, title = Data.title] { menu.ShowSecondList(title); },
                                    ButtonExtension::kDecisionBtnSePath);
}

void HelpNode::SetOpen(bool open) {
  static constexpr float kPressedTint = 0.78f;
  isOpen = open;
  titleSpaceText->SetActive(open);
  bodyText->SetActive(open);
  // An open entry is a text to read, not a button.
  openAndCloseBtn->ScaleAnimation = !open;
  openAndCloseBtn->ButtonSePath = open ? ButtonExtension::kNoneBtnSePath : ButtonExtension::kDecisionBtnSePath;
  openAndCloseBtn->pressed = open ? Color::White() : Color{kPressedTint, kPressedTint, kPressedTint, 1};
  openAndCloseBtn->RefreshTint();
}

static constexpr char kChooseText[] = "知りたい項目を選んでください", kEmptyText[] = "ヘルプはありません";

HelpMenuObject::HelpMenuObject() = default;

// AddNode copies this template, so Init must run before Setup.
void HelpMenuObject::Init() { baseNode = Resources::Template("Prefabs/Help/HelpNode"); }

void HelpMenuObject::Setup() {
  for (const HelpData& data : HelpDataManager::Instance()->HelpList) {
    // One first-level node for each distinct title: entries titled A, A, B give two titles and
    // three second-level nodes.
    if (!std::ranges::count(m_FirstTitleList, data.title)) AddFristNode(data);
    AddSecondNode(data);
  }
  m_NoticeText->SetText(m_FirstTitleList.empty() ? kEmptyText : kChooseText);
  m_SecondScrollRect->SetActive(false);
}

HelpNode& HelpMenuObject::AddNode(const ScrollView& list, const HelpData& data, HelpNode::NodeType type) {
  HelpNode& node = *Node::Instantiate(*baseNode, &*list.content).Get<HelpNode>();
  node.Init();
  // Data and type must be set before UpdateItem, which chooses its texts by them.
  node.Data = data;
  node.SetNodeType(type);
  node.UpdateItem();
  return node;
}

void HelpMenuObject::AddFristNode(const HelpData& data) {
  AddNode(*m_FirstScrollRect, data, HelpNode::NodeType::First).AddFirstBtnEvent(*this);
  m_FirstTitleList.push_back(data.title);
}

void HelpMenuObject::AddSecondNode(const HelpData& data) {
  HelpNode& node = AddNode(*m_SecondScrollRect, data, HelpNode::NodeType::Second);
  // Stays hidden until its title is chosen.
  node.SetActive(false);
  m_SecondNodeList.emplace_back(&node);
}

void HelpMenuObject::ShowSecondList(const std::string& title) {
  // Sets each node anew, so nothing remains from the title chosen before.
  for (const auto& node : m_SecondNodeList) node->SetActive(node->Data.title == title);
  m_NoticeText->SetText(title);
  m_FirstScrollRect->SetActive(false);
  m_SecondScrollRect->SetActive(true);
  // The set of visible entries has just changed, so the layout is brought up to date before the
  // scroll position is set.
  Layout::Now(m_SecondScrollRect->GetNode());
  m_SecondScrollRect->SetVertical(1);
  CommonHeaderManager::Instance()->SetBackBtnEvent([this] { HideSecondList(); });
}

void HelpMenuObject::HideSecondList() {
  // Reached only after a title was pressed, so the text for an empty help is not needed here.
  m_NoticeText->SetText(kChooseText);
  m_FirstScrollRect->SetActive(true);
  m_SecondScrollRect->SetActive(false);
  CommonHeaderManager::Instance()->SetBackBtnEvent([] { HelpManager::Instance()->OnBackButton(); });
}

}  // namespace Tessmoor::Rix::Help

#pragma once
#include "engine/ui/ScrollView.h"
#include "shell/menus/HelpRecords.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Help {

class HelpMenuObject;

/// A row of the help: a topic, or an entry with its text.
class HelpNode : public Component {
 public:
  enum class NodeType { First, Second };
  HelpData Data;

  HelpNode();
  void Init();
  void SetNodeType(NodeType type) { m_NodeType = type; }
  void UpdateItem();
  /// A tap shows the topic's entries.
  void AddFirstBtnEvent(HelpMenuObject& menu);
  void OnOpenButton() { SetOpen(true); }
  void OnCloseButton() { SetOpen(false); }

 private:
  void SetOpen(bool open);

  NodeType m_NodeType = NodeType::First;
  bool isOpen = false;
  Child<Text> titleText{this, "TitleText"};
  Child<Text> titleSpaceText{this, "TitleSpaceText"};
  Child<Text> bodyText{this, "BodyText"};
  Child<Node> footerSpaceObject{this, "FooterSpace"};
  Child<ButtonExtension> closeButton{this, "FooterSpace/LineImage/CloseButton"};
  Child<ButtonExtension> openAndCloseBtn{this, ""};
};

/// The list of topics, and the list with the entries of one of them.
class HelpMenuObject : public Component {
 public:
  HelpMenuObject();
  void Init();
  void Setup();
  void AddFristNode(const HelpData& data);  // sic
  void AddSecondNode(const HelpData& data);
  void ShowSecondList(const std::string& title);
  void HideSecondList();

 private:
  HelpNode& AddNode(const ScrollView& list, const HelpData& data, HelpNode::NodeType type);

  const Node* baseNode = nullptr;  // the row's template
  std::vector<std::string> m_FirstTitleList;
  std::vector<Ref<HelpNode>> m_SecondNodeList;
  Child<Text> m_NoticeText{this, "NoticeText"};  // over the list
  Child<ScrollView> m_FirstScrollRect{this, "FirstList"}, m_SecondScrollRect{this, "SecondList"};
};

}  // namespace Tessmoor::Rix::Help

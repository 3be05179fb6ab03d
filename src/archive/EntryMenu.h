#pragma once
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Archive {

/// A column of the server's entries, each a copy of the template that stands in it, named by its number.
template <class EntryNode>
class EntryMenu : public Component {
 public:
  void Init() { m_PrefabNode->SetActive(false); }

  template <class Record>
  void AddNode(const Record& data) {
    auto& node = AddCopy(*m_PrefabNode, *m_Content);
    node.GetNode().SetName(std::to_string(m_NodeList.size()));
    if constexpr (requires { node.Init(); }) node.Init();
    node.SetData(data);
    node.Setup();
    node.UpdateItem();
    node.SetNewIcon(data.newFlg);
    m_NodeList.push_back(&node);
  }

 private:
  Child<Node> m_Content{this, "Scroll View/Viewport/Content"};
  Child<EntryNode> m_PrefabNode{this, EntryNode::kPrefabPath};
  std::vector<Ref<EntryNode>> m_NodeList;
};

}  // namespace Tessmoor::Rix::Archive

/*
 * Collects the icons once on creation and afterwards only switches their covers.
 */
#include "archive/charastory/CharaStoryNode.h"

namespace Tessmoor::Rix::Archive {

CharaStoryNode::CharaStoryNode() = default;

void CharaStoryNode::OnCreate() {
  for (int i = 0; i < m_ClearIcon->ChildCount(); ++i) clearIcons.push_back(m_ClearIcon->Find(Fill("Icon{0}", i)));
  cleared.assign(clearIcons.size(), false);
  UpdateClearIcons();
}

void CharaStoryNode::ReflectionData() {
  UpdateCharaName();
  UpdateClearIcons();
}

void CharaStoryNode::UpdateClearIcons() {
  // With four icons and `cleared` = {true, false}, only icon 0 loses its cover; missing values
  // count as not cleared.
  for (size_t i = 0; i < clearIcons.size(); ++i)
    clearIcons[i]->ChildAt(0)->SetActive(i >= cleared.size() || !cleared[i]);
}

}  // namespace Tessmoor::Rix::Archive

/*
 * Draws the list of directions and the character beside it. Show builds the rows anew from the
 * data manager's entries, and a press on a row starts the screen's Preview with that row's index.
 * The character and the canvas are switched together.
 */
#include "archive/confirmdirect/ArchiveConfirmDirectManager.h"
#include "assets/ResourceManager.h"
#include "engine/figure/Figure.h"
#include "ui/ButtonExtension.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Archive::ConfirmDirect {

ArchiveConfirmDirectObject::ArchiveConfirmDirectObject() = default;

void ArchiveConfirmDirectObject::SetupUnit(int64_t mCharaId) {
  if (const Node* model = ResourceManager::Instance()->GetCharaModel(mCharaId)) {
    m_ConfirmDirectUnit = Node::Instantiate(*model, m_UnitPlace).Get<Figure>();
  }
}

void ArchiveConfirmDirectObject::Show() {
  Node& list = *m_ConfirmDirectNodeParent->content;
  SceneNodeExtensions::DestroyChildren(list);
  for (size_t idx = 0; const ConfirmDirectData& data : ArchiveConfirmDirectDataManager::Instance()->GetDataArray()) {
    auto& button = AddCopy<ButtonExtension>(*m_ConfirmDirectNode, list);
    button.GetNode().GetBelow<Text>()->SetText(data.direct_name);
    // Each handler keeps its own copy of the index before it is raised: the first row holds 0, the
    // second 1. This is the place that GetDataByIdx expects.
    button.SetButtonOnClick([idx = idx++] {
      ArchiveConfirmDirectManager& screen = *ArchiveConfirmDirectManager::Instance();
      if (!screen.IsPreview()) screen.Start(screen.Preview(idx));
    });
  }
  // There is no figure when the model was not loaded, and the list works without it.
  if (m_ConfirmDirectUnit) m_ConfirmDirectUnit->SetMotion("idling", true);
  SetShown(true);
}

void ArchiveConfirmDirectObject::SetShown(bool isShown) {
  if (m_ConfirmDirectUnit) m_ConfirmDirectUnit->SetActive(isShown);
  m_Canvas->SetEnabled(isShown);
}

}  // namespace Tessmoor::Rix::Archive::ConfirmDirect

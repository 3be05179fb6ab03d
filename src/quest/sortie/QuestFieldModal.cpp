/*
 * Shows where the units will stand on a battle's field. Init makes the dialog and a grid of the
 * largest map size; Setup, which needs both, can then be called for one battle after another. It
 * centres the field in the grid by switching the cells' sprites, and puts the position icons on
 * their cells. The second dialog is a plain notice with an OK button.
 */
#include "quest/sortie/QuestFieldModal.h"

#include "app/ModalManager.h"
#include "core/definitions/RixDef.h"
#include "core/definitions/RixDefBattle.h"

namespace Tessmoor::Rix::Quest {

using Rix::UI::ModalObject;

constexpr int kColumns = int(RixDef::Battle::kMapSizeMax.x), kRows = int(RixDef::Battle::kMapSizeMax.y);

QuestFieldModal::QuestFieldModal() = default;

void QuestFieldModal::Init() {
  m_ModalObject = ModalManager::Instance()->CreateSceneModal(NodeName());
  m_ModalObject->Init();
  m_ModalObject->SetWindowSize(ModalObject::SizeType::Medium)
      .SetCloseEvent([this] { m_ModalObject->Hide(); })
      .SetDisplayTitle(true, "ユニット配置確認")
      .SetContents(GetNode());
  // The scene has the first cell.
  while (m_Content->ChildCount() < kColumns * kRows) Node::Instantiate(*m_Content->ChildAt(0), m_Content);
  for (Node* cell : m_Content->Children()) m_PanelList.emplace_back(cell->Get<Image>());
  // Icon names count from 1, the list from 0: Position1 is element 0.
  for (int k = 1; k <= RixDef::Party::kSetUnitMaxCount; ++k) {
    m_PositionIconList.emplace_back(GetNode().Find(Fill("Position{0}", k)));
  }
  // The first cell's own sprite serves as the "off" tile, so it is read before Setup changes any
  // cell.
  m_OffSprite = m_PanelList[0]->sprite;
  m_OnSprite = Resources::FindSprite(Fill("{0}/{1}", kFormationAtlasPath, kTileOnSpriteName));
}

// Here y counts from the bottom, while the cells are listed from the top row. With 5 columns and 4
// rows, (1, 0) is cell 1 + 3 * 5 = 16, in the last row. An index past the list makes at() throw.
Image& QuestFieldModal::GetPanel(int x, int y) const { return *m_PanelList.at(size_t(x + (kRows - 1 - y) * kColumns)); }

void QuestFieldModal::Setup(Vec2 battleFieldSize,
                            const MasterRows<Data::M_battle_player_appearance_pos>& battlePlayerAppearancePos) {
  // A field larger than the grid is cut to its size, so left and bottom cannot be negative.
  const int width = std::min(int(battleFieldSize.x), kColumns), height = std::min(int(battleFieldSize.y), kRows);
  // Halves are rounded down: a field 4 wide in 7 columns gets left = 1, with one free column
  // before it and two after.
  const int left = (kColumns - width) / 2, bottom = (kRows - height) / 2;
  // Expects coordinates of the field, so cells of the grid have left and bottom subtracted first.
  const auto isInside = [&](int x, int y) { return x >= 0 && x < width && y >= 0 && y < height; };
  for (int y = 0; y < kRows; ++y) {
    for (int x = 0; x < kColumns; ++x)
      GetPanel(x, y).SetSprite(isInside(x - left, y - bottom) ? m_OnSprite : m_OffSprite);
  }
  for (size_t k = 0; k < m_PositionIconList.size(); ++k) {
    Node& icon = *m_PositionIconList[k];
    // Icons without a start position get null and are hidden, as are those whose position lies
    // outside the field.
    const auto* start = k < battlePlayerAppearancePos.size() ? battlePlayerAppearancePos[k].get() : nullptr;
    icon.SetActive(start && isInside(start->x, start->y));
    if (!icon.IsActiveSelf()) continue;
    // As a child of the cell at offset zero, the icon sits right on it. Its path changes with
    // this, which is why Setup takes it from the list and does not search by name.
    icon.SetParent(&GetPanel(left + start->x, bottom + start->y).GetNode());
    icon.SetLocalPosition({0, 0, 0});
  }
}

void QuestSkipWarningModal::Init() {
  // Captures this, not the dialog, so it can be written before m_ModalObject is set; the member is
  // read when the dialog closes.
  const auto close = [this] { m_ModalObject->Hide(); };
  m_ModalObject = ModalManager::Instance()->CreateSceneModal(NodeName() + "TextModal");
  m_ModalObject->Init();
  m_ModalObject->SetWindowSize(ModalObject::SizeType::LightSmall)
      .SetDefaultButtons(ModalObject::DefaultButtonsType::OK)
      .SetDisplayTitle(true, "確認")
      .SetButtonEvent({close})
      .SetCloseEvent(close)
      .SetContents(GetNode());
}

}  // namespace Tessmoor::Rix::Quest

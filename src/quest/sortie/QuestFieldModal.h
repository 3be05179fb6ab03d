#pragma once
#include "app/ModalObject.h"
#include "core/master/MasterDataManager.h"

namespace Tessmoor::Rix::Quest {

/// Shows a stage's field within the largest one, and where the party begins. Its node is the dialog's content.
class QuestFieldModal : public Component {
 public:
  static constexpr char kFormationAtlasPath[] = "Sprites/FormationAtlas", kTileOnSpriteName[] = "map_tile_on";

  QuestFieldModal();

  void Init();
  /// Any number of times. Positions beyond the fifth have no mark.
  void Setup(Vec2 battleFieldSize, const MasterRows<Data::M_battle_player_appearance_pos>& battlePlayerAppearancePos);
  /// Rows count from below.
  Image& GetPanel(int x, int y) const;
  void Show() { m_ModalObject->Show(); }

 private:
  Child<Node> m_Content{this, "Content"};
  Ref<Rix::UI::ModalObject> m_ModalObject;
  std::vector<Ref<Image>> m_PanelList;  // row by row from the top
  std::vector<Ref<Node>> m_PositionIconList;
  Sprite m_OnSprite, m_OffSprite;
};

/// Tells that only a stage with all missions achieved can be skipped. Its node is the dialog's content.
class QuestSkipWarningModal : public Component {
 public:
  void Init();
  void Show() { m_ModalObject->Show(); }

 private:
  Ref<Rix::UI::ModalObject> m_ModalObject;
};

}  // namespace Tessmoor::Rix::Quest

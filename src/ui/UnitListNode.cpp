/*
 * Draws a unit's square list icon from the ids and the sort type set beforehand. `Display` goes
 * through the bits of its pattern and either fills or hides each part; the unit's picture comes
 * later, through a task that checks `m_Turn` before it touches the node. An empty `m_TUnitId`
 * means a plain character, whose values come from the master data and not from the player's units.
 * `Display` writes rarity and level itself, so the two `Overwrite` calls belong after it.
 */
#include "ui/UnitListNode.h"

#include "assets/CommonResourceManager.h"
#include "assets/ResourceManager.h"
#include "base/Text.h"
#include "core/master/MasterDataManager.h"
#include "core/player/DataManager.h"

namespace Tessmoor::Rix::Common::UI {

using namespace ListNodeParts;

void UnitListNode::Init() {
  SetOnClickEvent(nullptr);
  m_BaseImage->SetEnabled(true);
  m_ParameterText->SetText("");
  // The list type is spelled out because images and texts have no common type to deduce.
  for (Graphic* graphic : std::initializer_list<Graphic*>{m_UnitIconImage, m_RoleImage, m_RareImage, m_ParameterText}) {
    Vanish(*graphic);
    graphic->SetColor(s_WhiteTransparent);
  }
  m_LvText->SetEnabled(false);
  SetFrame(m_FrameImage, m_BaseImage, 0);
}

UnitListNode& UnitListNode::SetOnClickEvent(std::function<void()> onClickEvent) {
  SetClick(*m_ButtonExtension, std::move(onClickEvent));
  return *this;
}

UnitListNode& UnitListNode::SetOnLongTapEvent(std::function<void()> onLongTapEvent) {
  // The button needs both the switch and the handler; `ClearLongTapEvent` takes both back.
  m_ButtonExtension->LongTap = true;
  m_ButtonExtension->onLongTap.Set(std::move(onLongTapEvent));
  return *this;
}

UnitListNode& UnitListNode::ClearLongTapEvent() {
  m_ButtonExtension->LongTap = false;
  m_ButtonExtension->onLongTap.Clear();
  return *this;
}

void UnitListNode::SetChoosable(bool choosable) {
  SetInteractable(choosable);
  m_CanvasGroup->alpha = choosable ? 1 : 0.5f;
}

void UnitListNode::Display(int displayPattern) {
  // Raised even when no icon is wanted, so a picture still loading for an earlier call can't turn
  // up in a node that now hides it.
  ++m_Turn;
  if (displayPattern & UnitIcon) {
    // Run by the manager and not by this node, so that loading goes on while the node is inactive.
    ResourceManager::Instance()->Start(DisplayUnitIcon(m_Turn));
  } else {
    m_BaseImage->SetEnabled(true);
    Vanish(*m_UnitIconImage);
  }
  if (displayPattern & Role) {
    DisplayRole();
  } else {
    Vanish(*m_RoleImage);
  }
  if (displayPattern & RareOrParameter) {
    DisplayRareOrParameter();
  } else {
    Vanish(*m_RareImage);
    Vanish(*m_ParameterText);
    m_ParameterText->SetText("");
    // Back to the frame for rarity 0, as in `Init`, so none is left from the unit before.
    SetFrame(m_FrameImage, m_BaseImage, 0);
  }
  m_LvText->SetEnabled(displayPattern & Lv);
  // A plain character has no level of its own and shows 1. With `All`, 15 & 8 is 8, so the level
  // is on.
  if (displayPattern & Lv) OverwriteLv(m_TUnitId.empty() ? 1 : DataManager::Instance()->GetPlayerUnit(m_TUnitId)->lv);
}

Task<> UnitListNode::DisplayUnitIcon(int turn) {
  // The task can outlive the node, for instance when its list is closed during the load. This
  // reference then tests as empty.
  const Ref<UnitListNode> self(this);
  ResourceManager& resources = *ResourceManager::Instance();
  if (!resources.IsAlreadyLoadCharaIllustIcon(m_MCharaId)) co_await resources.PreloadCharaIllustIcon(m_MCharaId);
  // `self` is asked first, since `m_Turn` may only be read while the node exists.
  if (!self || turn != m_Turn) co_return;
  m_UnitIconImage->SetSprite(resources.GetCharaIllustIcon(m_MCharaId));
  Appear(*m_UnitIconImage, 0.2f);
}

void UnitListNode::DisplayRole() {
  const int role = FieldOf(MasterDataManager::Instance()->GetMChara(m_MCharaId), &Data::M_chara::role);
  if (role == 0) return Vanish(*m_RoleImage);  // else it would keep that of the unit before
  CommonResourceManager::Instance()->SetResourceToRoleImage(m_RoleImage, role);
  Appear(*m_RoleImage, 0.2f);
}

void UnitListNode::DisplayRareOrParameter() {
  const MasterDataManager& master = *MasterDataManager::Instance();
  if (m_TUnitId.empty()) {
    // A character nobody has raised yet shows its base rarity, without class change.
    OverwriteRare(FieldOf(master.GetMChara(m_MCharaId), &Data::M_chara::base_rare), false);
  } else {
    const auto unit = DataManager::Instance()->GetPlayerUnit(m_TUnitId);
    OverwriteRare(FieldOf(master.GetMUnit(unit->mUnitId), &Data::M_unit::rare), unit->class_change_flg);
    // All eight values are handed over together with the sort type, so the text can follow the
    // list's order.
    m_ParameterText->SetText(
        ParameterText(m_SortType, {unit->GetMainPower(), unit->TotalHp(), unit->TotalPatk(), unit->TotalPdef(),
                                   unit->TotalMatk(), unit->TotalMdef(), unit->TotalAgi(), unit->TotalMove()}));
  }
  ShowRareOrParameter(*m_RareImage, *m_ParameterText, m_SortType);
}

void UnitListNode::OverwriteRare(int rare, bool isClassChange) {
  CommonResourceManager::Instance()->SetResourceToRareImage(m_RareImage, rare, isClassChange);
  // The frame goes with the rarity, so both change here together.
  SetFrame(m_FrameImage, m_BaseImage, rare);
}

// Sets only the text; whether it is seen is up to the `Lv` bit in `Display`.
void UnitListNode::OverwriteLv(int lv) { m_LvText->SetText(Fill(kLvText, lv)); }

}  // namespace Tessmoor::Rix::Common::UI

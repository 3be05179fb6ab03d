/*
 * Fills the reward panel with the gains, the campaign bonuses and an icon for each drop.
 * `UpdateItem` must run before `Show`, since it makes the icons that `Show` animates and fits them
 * into the grid. `Show` may be called again after a return to the screen.
 */
#include "battleresult/BattleResultRewardObject.h"

#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::BattleResult {

BattleResultRewardObject::BattleResultRewardObject() = default;

static void ShowGain(Text& text, int gain) { text.SetText(Fill("+{0}", gain)); }

static void ShowBonus(Text& text, int bonus) {
  // Hides the parent, so that the whole bonus mark goes when there is no bonus.
  text.GetNode().Parent()->SetActive(bonus > 0);
  ShowGain(text, bonus);
}

void BattleResultRewardObject::UpdateItem(const ResultData& result) {
  ShowGain(*m_GainFreeExp, result.loot.free_exp);
  ShowGain(*m_GainGil, result.loot.gil);
  ShowGain(*m_GainMana, result.loot.mana);
  ShowGain(*m_GainKizuna, result.loot.kizuna);
  for (const DropItem& item : result.loot.drop_item_arr) AddItemNode(item);
  FitDrops();
  ShowBonus(*m_BonusFreeExpText, result.campaign_bonus.free_exp);
  ShowBonus(*m_BonusGilText, result.campaign_bonus.gil);
  ShowBonus(*m_BonusManaText, result.campaign_bonus.mana);
  std::vector<ButtonExtension*> buttons;
  for (const auto& node : m_ItemNodeList) buttons.push_back(node->button());
  TakeTapsOnly(buttons);
}

void BattleResultRewardObject::AddItemNode(const DropItem& item) {
  ItemNode& node = AddCopy(*m_ItemNode, m_Drops->GetNode());
  node.SetData(item);
  m_ItemNodeList.emplace_back(&node);
}

void BattleResultRewardObject::FitDrops() {
  Node& drops = m_Drops->GetNode();
  const Vec2 room = drops.Size(), gap = m_Drops->spacing, pitch = Vec2(m_Drops->cell) + gap;
  const auto cells = [&](float scale) {
    // Whole columns times whole rows. One gap is added to the room because the last cell needs
    // none behind it.
    return size_t((room.x / scale + gap.x) / pitch.x) * size_t((room.y / scale + gap.y) / pitch.y);
  };
  float scale = 1;
  while (cells(scale) < m_ItemNodeList.size() && scale > 0.1f) scale *= 0.9f;
  // Enlarged by the same factor, so the grid covers the same area on screen. With room 400×200,
  // cells of 90 and gaps of 10, scale 1 and 0.9 hold 4×2 icons and 0.81 holds 5×2, so 9 drops end
  // at 0.81. Near 0.1 the shrinking stops, even if some don't fit.
  drops.SetSize(room / scale);
  drops.SetScale(scale);
}

void BattleResultRewardObject::Show() {
  m_Canvas->SetEnabled(true);
  // The title effect stays active after `Hide`, which only turns the canvas off, and so marks that
  // the entrance has been played.
  if (m_TitleEffect->IsActiveSelf()) return;
  // The first time, the drops come out one after another.
  m_TitleEffect->SetActive(true);
  for (size_t i = 0; i < m_ItemNodeList.size(); ++i) {
    // `From` makes the icon grow from 0 to its present scale. The first starts after 0.15 seconds,
    // the sixth after 0.45.
    ScaleTo(m_ItemNodeList[i], 0, 0.2).SetDelay(0.15 + 0.06 * double(i)).SetEase(Ease::OutBack).From();
  }
}

}  // namespace Tessmoor::Rix::BattleResult

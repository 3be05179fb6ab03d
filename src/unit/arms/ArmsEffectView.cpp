/*
 * Fills a scroll list with text rows that tell what a piece of arms gives. CreateEffectList drops
 * the old rows and then adds blocks for the arms' own values, for those that a rarity unlocks and
 * for those tied to one character. AddBlock turns each block into a header and its rows, and
 * AddRow copies a template node for every line.
 */
#include "unit/arms/ArmsEffectView.h"

#include "core/master/MasterDataManager.h"
#include "core/records/UnitRecords.h"
#include "core/units/ArmsBonuses.h"
#include "core/units/ArmsUtil.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::UI::Arms {

// Looked up by position in a list of bonuses, so the order must match what BonusesOf and AddedBy
// return. Entries from kArmsStatNr on are shown as percentages.
constexpr Data::Bonuses<const char*> kBonusNames = {"HP",
                                                    "物攻",
                                                    "物防",
                                                    "魔攻",
                                                    "魔防",
                                                    "速さ",
                                                    "属性耐性[火]",
                                                    "属性耐性[水]",
                                                    "属性耐性[地]",
                                                    "属性耐性[風]",
                                                    "属性耐性[光]",
                                                    "属性耐性[闇]",
                                                    "状態異常耐性[毒]",
                                                    "状態異常耐性[睡眠]",
                                                    "状態異常耐性[沈黙]",
                                                    "状態異常耐性[気絶]",
                                                    "状態異常耐性[呪い]",
                                                    "状態異常耐性[出血]",
                                                    "状態異常耐性[石化]",
                                                    "状態異常耐性[麻痺]"};

ArmsEffectView::ArmsEffectView() = default;

void ArmsEffectView::CreateEffectList(const Data::ArmsData& arms) {
  SceneNodeExtensions::DestroyChildren(*m_ArmsEffectList->content);
  // The old rows are already gone, so these arms show an empty list.
  if (arms.IsEvolveArms()) return;
  if (const auto& own = arms.m_arms_parameter)
    AddBlock("【装備効果】", Data::BonusesOf(*own), own->m_arms_effect_ids(), true);
  for (const auto& power : arms.m_arms_release_power_array) {
    // Arms of rarity 4 have the blocks for 3 and 4 in force, while the one for 5 is dimmed.
    AddBlock(Fill("【★{0}解放効果】", power->release_rare), Data::AddedBy(*power), std::array{power->m_arms_effect_id},
             arms.rare >= power->release_rare);
  }
  const auto& personal = arms.m_arms_only_for_chara;
  if (!personal) return;
  const auto& charas = MasterDataManager::Instance()->GetMCharaListByBaseId(personal->m_chara_base_id);
  if (charas.empty()) return;
  // Any character with this base id counts as the wearer, though the header names only the first.
  const bool isWorn =
      std::ranges::any_of(charas, [&](const auto& chara) { return chara->id == arms.equip_m_chara_id; });
  AddBlock(Fill("【{0}装備時効果】", charas.front()->name), Data::AddedBy(*personal),
           std::array{personal->m_arms_effect_id}, isWorn);
}

void ArmsEffectView::AddBlock(const std::string& header, std::span<const int32_t> bonuses,
                              std::span<const int32_t> effectIds, bool inForce) {
  // The header is passed as in force even when its rows are dimmed.
  AddRow(header, true);
  for (size_t i = 0; i < bonuses.size(); ++i) {
    if (bonuses[i] == 0) continue;
    // A negative number brings its own sign, so only the positive format writes one: 12 becomes
    // +12, and -5 stays -5.
    const char* format = bonuses[i] > 0 ? "{0}<color=#33FF33>+{1}</color>{2}" : "{0}<color=#FF3333>{1}</color>{2}";
    AddRow(Fill(format, kBonusNames.at(i), bonuses[i], i < Data::kArmsStatNr ? "" : "%"), inForce);
  }
  for (const int32_t id : effectIds) {
    if (const auto effect = Data::ArmsUtil::GetMArmsEffect(id))
      AddRow(Fill("<color=yellow>{0}</color>", effect->name), inForce);
  }
}

void ArmsEffectView::AddRow(const std::string& text, bool inForce) {
  const Node& row = AddCopy(*m_ArmsEffectValueNode, *m_ArmsEffectList->content);
  row.Get<Text>()->SetText(text);
  row.Get<Button>()->SetInteractable(inForce);
}

}  // namespace Tessmoor::Rix::UI::Arms

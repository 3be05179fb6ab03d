/*
 * Lays out banners in rows at the edge of each side and plays them as parallel tasks.
 * PassiveSkillActiveDisp::Play gives each pair a row, AddRow creates and starts the row's banners,
 * and each banner loads its face and animates itself. The nodes are destroyed together once the
 * last task has ended.
 */
#include "battle/ui/PassiveSkillActiveDisp.h"

#include "assets/PrefabResourceManager.h"
#include "assets/ResourceManager.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleUnit.h"
#include "battle/model/BattleUnitManager.h"
#include "ui/ChildSwitch.h"

namespace Tessmoor::Rix::Battle {
namespace {

constexpr float kFadeInDuration = 0.3f, kDispDuration = 0.5f, kFadeOutDuration = 0.2f;
constexpr Vec2 kDispSpace{10, 10};
constexpr float kDelay = 0.3f;  // from row to row

/// The middle of the side's edge, as an anchor.
Vec2 EdgeOf(UnitType unitType) { return {unitType == UnitType::Player ? 1.0f : 0.0f, 0.5f}; }
// The sign of a step away from the edge: leftwards for the player, rightwards for the enemy.
float InwardOf(UnitType unitType) { return unitType == UnitType::Player ? -1 : 1; }

}  // namespace

PassiveSkillActiveNode::PassiveSkillActiveNode() = default;

Task<> PassiveSkillActiveNode::Play(UnitType unitType, int64_t mCharaId, std::string skillName, float delay) {
  ChildSwitch::ShowOnly(*m_Bg, int(unitType) - 1);
  m_SkillNameText->SetText(std::move(skillName));
  m_SkillNameText->align = unitType == UnitType::Player ? TextAlign::MiddleRight : TextAlign::MiddleLeft;
  // Icon and name are lined up from the edge inwards. Anchor and pivot lie on the same edge, so
  // `x` is the plain distance from it: with an icon 100 wide, the player's name stands at -100,
  // the enemy's at 100.
  float x = 0;
  for (Node* part : {&m_CharaIcon->GetNode(), &m_SkillNameText->GetNode()}) {
    part->SetAnchors(EdgeOf(unitType), EdgeOf(unitType));
    part->SetPivot(EdgeOf(unitType));
    part->SetPosition({x, 0});
    x += InwardOf(unitType) * part->Size().x;
  }

  ResourceManager& resources = *ResourceManager::Instance();
  // Loaded before the sequence is built, so the delay counts from the moment the face is there.
  if (!resources.IsAlreadyLoadCharaIllustIcon(mCharaId)) co_await resources.PreloadCharaIllustIcon(mCharaId);
  m_CharaIcon->SetSprite(resources.GetCharaIllustIcon(mCharaId));

  Node& self = GetNode();
  // Scale 0 keeps the banner out of sight while its delay runs.
  self.SetScale(0);
  Sequence steps;
  // The first move lasts 0.3 + 0.5 = 0.8 s, while the joined scale and fade are done after 0.3 s;
  // the rest is reading time. Another 0.2 s fades it out. A banner in row 2 waits 0.6 s and so
  // ends 1.6 s after its face is there.
  steps.AppendInterval(delay)
      .Append(LocalMoveYTo(self, 20, kFadeInDuration + kDispDuration).SetRelative())
      .Join(ScaleTo(self, 1, kFadeInDuration).SetEase(Ease::OutQuint))
      .Join(FadeTo(*m_AlphaGroup, 1, kFadeInDuration))
      .Append(LocalMoveYTo(self, 50, kFadeOutDuration).SetRelative())
      .Join(FadeTo(*m_AlphaGroup, 0, kFadeOutDuration));
  co_await steps;
}

PassiveSkillActiveDisp::PassiveSkillActiveDisp() = default;

Task<> PassiveSkillActiveDisp::Play(std::vector<PlayData> playDataArray) {
  std::vector<Banner> banners;
  // Each side counts its own rows from 0: player, enemy, player gives the rows 0, 0 and 1.
  std::map<UnitType, int> rows;
  for (const PlayData& pair : playDataArray) {
    if (pair.unitType == UnitType::Player || pair.unitType == UnitType::Enemy) {
      AddRow(pair, rows[pair.unitType]++, banners);
    } else {
      BattleException::Throw("playData.unitType(={0}) is error", pair.unitType);
    }
  }
  co_await NextFrame();
  // The tasks already run side by side, so waiting for them in turn takes only as long as the
  // slowest. No node is destroyed before all have ended.
  for (const Banner& banner : banners) co_await Ended(banner.play);
  for (const Banner& banner : banners) Node::Destroy(banner.node.Get());
}

void PassiveSkillActiveDisp::AddRow(const PlayData& pair, int row, std::vector<Banner>& banners) {
  const BattleUnitManager& units = *BattleUnitManager::Instance();
  float x = 0;
  for (const PlayData::Disp& disp : pair.dispList) {
    const BattleUnit* unit =
        disp.owner == SkillParam::Owner::Main ? units.GetUnit(disp.mainUnitTag) : units.GetSubUnit(disp.mainUnitTag);
    // A unit that isn't found leaves no gap, because `x` moves on only after a banner was made.
    if (!unit) continue;
    auto& banner = *PrefabResourceManager::Instance()->InstantiatePrefabComponent<PassiveSkillActiveNode>(
        PrefabTag::Battle, "Prefabs/Battle/Preload", "PassiveSkillActiveNode", &GetNode());
    Node& node = banner.GetNode();
    const Vec2 size = node.Size();
    node.SetAnchors(EdgeOf(pair.unitType), EdgeOf(pair.unitType));
    // Half the width is added because the position is the banner's middle. With banners 200 wide,
    // the first stands 100 from the edge and the second 200 + 10 + 100 = 310. Each further row
    // lies one height plus 10 lower.
    node.SetPosition({InwardOf(pair.unitType) * (x + size.x / 2),
                      m_StartY->LocalPosition().y - float(row) * (size.y + kDispSpace.y)});
    // One delay for the whole row: row 0 starts at once, row 1 after 0.3 s.
    banners.push_back(
        {&node, banner.Start(banner.Play(pair.unitType, unit->mCharaId, disp.skillName, float(row) * kDelay))});
    x += size.x + kDispSpace.x;
  }
}

}  // namespace Tessmoor::Rix::Battle

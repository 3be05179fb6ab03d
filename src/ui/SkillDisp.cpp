/*
 * Builds the list of skill panels for a unit and fills each panel from a passive or active skill
 * record. ReflectSkill clears the list through ReflectOwn, which adds the main unit's skills and
 * the buddy's passive one, and then adds the cooperative skill if the pair has one. Make creates
 * each panel and files it in m_SkillDispDic by kind. Panels arise in the order of the data, so
 * Show has to follow to bring them into display order.
 */
#include "ui/SkillDisp.h"

#include "assets/PrefabResourceManager.h"
#include "base/Text.h"
#include "battle/model/BattleUnit.h"
#include "core/definitions/RixDef.h"
#include "core/player/PlayerUnit.h"
#include "ui/ChildSwitch.h"
#include "ui/NodeExtensions.h"
#include "ui/SequenceExtensions.h"
#include "ui/UnitIcons.h"

namespace Tessmoor::Rix::Common::UI {

using Battle::TargetKind;
using Battle::SkillParam::CreateUniqueKind;
using Battle::SkillParam::Owner;
using RixDef::Skill::Kind;
using Tag = PrefabResourceManager::Tag;

// The enum values serve as child indexes, so the backgrounds in the prefab must follow the order
// of HeaderBg. The count check catches a prefab that no longer has one child for each of the four
// values.
void SkillDisp::SetHeader(HeaderBg bg, KindIcon icon, bool isBuddy) {
  constexpr int kHeaderBgNum = 4;
  if (m_HeaderBgTop->ChildCount() != kHeaderBgNum) {
    throw std::runtime_error(
        Fill("bgNum(={0}) != kHeaderBgTable.Length(={1})", m_HeaderBgTop->ChildCount(), kHeaderBgNum));
  }
  ChildSwitch::ShowOnlyImage(*m_HeaderBgTop, static_cast<int>(bg));
  ChildSwitch::ShowOnly(*m_KindIcon, static_cast<int>(icon));
  m_KindIcon->SetActive(icon != KindIcon::None);
  m_BuddyIcon->SetActive(isBuddy);
}

// Two layouts exist for the name, and just one is active: with an empty ruby the plain one,
// otherwise the one with room for the reading above it.
void SkillDisp::SetName(const std::string& name, const std::string& ruby) {
  m_Default->SetActive(ruby.empty());
  m_WithRuby->SetActive(!ruby.empty());
  (ruby.empty() ? m_DefaultName : m_WithRubyName)->SetText(name);
  m_Ruby->SetText(ruby);
}

void SkillDisp::SetAttributes(const std::vector<RixDef::Unit::Attribute>& attributes) {
  // Old icons go first, so a panel that is filled again doesn't collect them. An empty list
  // therefore just clears the row.
  SceneNodeExtensions::DestroyChildren(*m_AttributeIconList);
  for (const auto attribute : attributes) {
    if (attribute == RixDef::Unit::Attribute::Unattributed) continue;
    auto* icon = PrefabResourceManager::Instance()->InstantiatePrefabComponent<ElementAttributeIcon>(
        Tag::UnitDetailModal, RixDef::PrefabDefine::Common::kUIPartsPath, "ElementAttributeIcon", m_AttributeIconList);
    icon->SetScale(kAttributeIconScale, kAttributeIconScale, kAttributeIconScale);
    icon->Reflect(attribute);
  }
}

void SkillDisp::ReflectPassiveSkill(bool isBuddy, const Data::PassiveSkill& passiveSkill) {
  // A passive skill has no recast, ranges or elements to show, so their parts are hidden or
  // emptied here; ReflectActiveSkill switches the parameter block on again.
  m_SkillParam->SetActive(false);
  SetAttributes({});
  SetHeader(HeaderBg::Passive, KindIcon::Passive, isBuddy);
  SetName(passiveSkill.name, "");
  m_SkillLv->SetText(std::to_string(passiveSkill.lv));
  m_Description->SetText(passiveSkill.GetNowLevelEffect().description);
}

// Skills that hit a whole side show a dash, as no distance applies, and map-wide ones show "全"
// (all). Other kinds, Self among them, show the number from the record.
static std::string AttackRangeText(const Data::ActiveSkill& skill) {
  switch (skill.TargetKind()) {
    case TargetKind::EnemyAll:
    case TargetKind::AllyAll:
    case TargetKind::AllyMemberAll:
      return "ー";
    case TargetKind::Map:
      return "全";
    default:
      return std::to_string(skill.attackRange);
  }
}

// The target kind takes precedence over the record's number: single targets and Map give "1",
// whole sides "全", the three horizontal kinds "横" (sideways). The number is used just for kinds
// not listed here.
static std::string ImpactRangeText(const Data::ActiveSkill& skill) {
  switch (skill.TargetKind()) {
    case TargetKind::Self:
      return "自";
    case TargetKind::EnemySingle:
    case TargetKind::Map:
    case TargetKind::AllySingle:
    case TargetKind::AllyMemberSingle:
      return "1";
    case TargetKind::EnemyAll:
    case TargetKind::AllyAll:
    case TargetKind::AllyMemberAll:
      return "全";
    case TargetKind::EnemyHorizon:
    case TargetKind::EnemyHorizonOdd:
    case TargetKind::EnemyHorizonEven:
      return "横";
    default:
      return std::to_string(skill.impactRange);
  }
}

void SkillDisp::ReflectActiveSkill(Kind skillKind, const Data::ActiveSkill* activeSkill, int lv,
                                   const std::string& description) {
  if (skillKind == Kind::Passive) throw std::invalid_argument("skillKind == RixDef.Skill.Kind.Passive");
  if (!activeSkill) throw std::invalid_argument("activeSkill == null");
  struct Look {
    HeaderBg header;
    KindIcon icon;
  };
  static const std::map<Kind, Look> kLooks = {
      {Kind::ActiveNormal, {HeaderBg::Command, KindIcon::None}},
      {Kind::ActiveSpecial1, {HeaderBg::Command, KindIcon::Command1}},
      {Kind::ActiveSpecial2, {HeaderBg::Command, KindIcon::Command2}},
      {Kind::ActiveSecret, {HeaderBg::Secret, KindIcon::Secret}},
      {Kind::Coop, {HeaderBg::Secret, KindIcon::Coop}},
  };
  // The kind is looked up before any widget changes, so an unsupported one throws and leaves the
  // panel as it was.
  const auto look = kLooks.find(skillKind);
  if (look == kLooks.end()) {
    // An undefined enum value has no name to print, so its number goes into the message.
    const std::string name = IsDefined(skillKind) ? std::string(Name(skillKind)) : std::to_string(int(skillKind));
    throw std::invalid_argument(Fill("skillKind(={0}) is error", name));
  }
  m_SkillParam->SetActive(true);
  SetHeader(look->second.header, look->second.icon, false);
  SetAttributes(activeSkill->AttackTypes());
  SetName(activeSkill->name, activeSkill->nameRuby);
  m_SkillLv->SetText(std::to_string(lv));
  m_Description->SetText(description);
  // Kinds without a recast show a dash instead of the record's value.
  m_Recast->SetText(RixDef::SkillFunc::IsRecastSkill(skillKind) ? std::to_string(activeSkill->recast) : "ー");
  m_AttackRange->SetText(AttackRangeText(*activeSkill));
  m_ImpactRange->SetText(ImpactRangeText(*activeSkill));
}

SkillDisp& SkillDispList::Make(UniqueKind kind) {
  auto* disp = PrefabResourceManager::Instance()->InstantiatePrefabComponent<SkillDisp>(
      Tag::UnitDetailModal, RixDef::PrefabDefine::Common::kUIPartsPath, "SkillDisp", m_ScrollRect->content);
  // One panel is filed for each kind; Show reaches panels through this map alone.
  m_SkillDispDic[kind] = disp;
  return *disp;
}

void SkillDispList::ReflectOwn(const Data::Unit& mainUnit, const Data::Unit* subUnit) {
  SceneNodeExtensions::DestroyChildren(*m_ScrollRect->content);
  // The map must be emptied along with the content, or Show would reach panels that were just
  // destroyed.
  m_SkillDispDic.clear();
  Make(UniqueKind::MainAuto).ReflectPassiveSkill(false, mainUnit.passiveSkill);
  for (const Kind kind : {Kind::ActiveSpecial1, Kind::ActiveSpecial2, Kind::ActiveSecret}) {
    const Data::ActiveSkill* skill = mainUnit.GetActiveSkill(kind);
    // A unit may lack some of these skills; the missing ones get no panel at all.
    if (!skill) continue;
    Make(CreateUniqueKind(Owner::Main, kind))
        .ReflectActiveSkill(kind, skill, skill->lv, skill->GetNowLevelEffect().description);
  }
  if (subUnit) Make(UniqueKind::SubAuto).ReflectPassiveSkill(true, subUnit->passiveSkill);
}

void SkillDispList::ReflectSkill(const Data::PlayerUnit& mainUnit, const Data::PlayerUnit* subUnit) {
  ReflectOwn(mainUnit, subUnit);
  if (!subUnit) return;
  // Not every pair has one.
  if (const auto skill = mainUnit.GetCombinationActiveSkill(subUnit)) {
    // The record lives just as long as this block, which is enough because ReflectActiveSkill
    // reads it during the call and keeps no pointer.
    Make(UniqueKind::MainCoop)
        .ReflectActiveSkill(Kind::Coop, &*skill, skill->lv, skill->GetNowLevelEffect().description);
  }
}

void SkillDispList::ReflectSkill(Battle::BattleUnit& mainUnit, Battle::BattleUnit* subUnit) {
  ReflectOwn(mainUnit, subUnit);
  // Without a buddy the cooperative skill isn't even asked for. In battle its level and
  // description come from the skill object, not from the record as in the other overload.
  Battle::SkillBase* skill = subUnit ? mainUnit.GetSkillClass(Owner::Main, Kind::Coop) : nullptr;
  if (!skill) return;
  Make(UniqueKind::MainCoop)
      .ReflectActiveSkill(Kind::Coop, skill->skillData.Active(), skill->skillLv, skill->GetDescription(mainUnit));
}

void SkillDispList::Show() {
  static constexpr UniqueKind kDispOrder[] = {UniqueKind::MainAuto,
                                              UniqueKind::SubAuto,
                                              UniqueKind::MainCommandSpecial1,
                                              UniqueKind::MainCommandSpecial2,
                                              UniqueKind::MainCommandSecret,
                                              UniqueKind::MainCoop};
  // Checks all kinds before moving any panel, so that a kind missing from kDispOrder fails loudly
  // instead of staying at an arbitrary place.
  for (const auto& [kind, disp] : m_SkillDispDic) {
    if (!std::ranges::count(kDispOrder, kind)) {
      throw std::logic_error(Fill("index < 0 (uniqueKind : {0})", std::string(Name(kind))));
    }
  }
  // Moving each panel to the end in turn leaves them sorted. Made as MainAuto,
  // MainCommandSpecial1, SubAuto, they become MainCommandSpecial1, SubAuto, MainAuto, then
  // MainCommandSpecial1, MainAuto, SubAuto, and finally MainAuto, SubAuto, MainCommandSpecial1.
  for (const UniqueKind kind : kDispOrder) {
    const auto found = m_SkillDispDic.find(kind);
    if (found != m_SkillDispDic.end()) found->second->GetNode().SetLast();
  }
}

}  // namespace Tessmoor::Rix::Common::UI

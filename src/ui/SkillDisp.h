#pragma once
#include "base/OrderedMap.h"
#include "battle/skills/SkillParam.h"
#include "core/records/UnitRecords.h"
#include "engine/ui/ScrollView.h"
#include "ui/DetailObject.h"

namespace Tessmoor::Rix {

namespace Data {
class PlayerUnit;
class Unit;
}  // namespace Data

namespace Common::UI {

/// One skill: its kind, name, level and effect, and for an active one elements, recast and ranges.
class SkillDisp : public Component {
 public:
  enum class HeaderBg { None, Passive, Command, Secret };
  enum class KindIcon { None, Passive, Command1, Command2, Secret, Coop };
  static constexpr float kAttributeIconScale = 0.8f;

  void SetVisible(bool visible) { SetActive(visible); }
  void ReflectPassiveSkill(bool isBuddy, const Data::PassiveSkill& passiveSkill);
  /// Null or a passive kind is an error.
  void ReflectActiveSkill(RixDef::Skill::Kind skillKind, const Data::ActiveSkill* activeSkill, int lv,
                          const std::string& description);

 private:
  void SetHeader(HeaderBg bg, KindIcon icon, bool isBuddy);
  void SetName(const std::string& name, const std::string& ruby);
  void SetAttributes(const std::vector<RixDef::Unit::Attribute>& attributes);

  Child<Node> m_HeaderBgTop{this, "HeaderBg"};
  Child<Node> m_KindIcon{this, "Header/KindIcon"};
  Child<Node> m_BuddyIcon{this, "Header/BuddyIcon"};
  Child<Node> m_Default{this, "Header/Text/Default"};
  Child<Text> m_DefaultName{this, "Header/Text/Default/Name"};
  Child<Node> m_WithRuby{this, "Header/Text/WithRuby"};
  Child<Text> m_WithRubyName{this, "Header/Text/WithRuby/Name"};
  Child<Text> m_Ruby{this, "Header/Text/WithRuby/Ruby"};
  Child<Node> m_AttributeIconList{this, "AttributeIconList"};
  Child<Text> m_SkillLv{this, "SkillLv/Lv"};
  Child<Text> m_Description{this, "Description"};
  Child<Node> m_SkillParam{this, "SkillParam"};
  Child<Text> m_Recast{this, "SkillParam/CT/Value"};
  Child<Text> m_AttackRange{this, "SkillParam/AttackRange/Value"};
  Child<Text> m_ImpactRange{this, "SkillParam/ImapctRange/Value"};  // sic
};

/// All skills of a unit, and those that its buddy brings, always in the same order.
class SkillDispList : public Component {
 public:
  using UniqueKind = Battle::SkillParam::UniqueKind;

  /// Without a buddy `subUnit` is null.
  void ReflectSkill(Battle::BattleUnit& mainUnit, Battle::BattleUnit* subUnit);
  void ReflectSkill(const Data::PlayerUnit& mainUnit, const Data::PlayerUnit* subUnit);
  /// Puts them in order.
  void Show();
  void ResetVerticalNormalizedPosition() { m_ScrollRect->SetVertical(1); }
  void StopScrollMovement() { m_ScrollRect->StopInertia(); }

 private:
  void ReflectOwn(const Data::Unit& mainUnit, const Data::Unit* subUnit);
  SkillDisp& Make(UniqueKind kind);

  Child<ScrollView> m_ScrollRect{this, "ScrollView"};
  OrderedMap<UniqueKind, Ref<SkillDisp>> m_SkillDispDic;
};

}  // namespace Common::UI

/// A balloon with what a passive skill does.
class PassiveSkillDetailObject : public DetailObject<PassiveSkillDetailObject> {
 public:
  static constexpr float POSITION_FIX_HEIGHT = -20;
  void Setup(const std::string& effect) { descriptionText->SetText(effect); }

 private:
  Child<Text> descriptionText{this, "DescriptionText"};
};

}  // namespace Tessmoor::Rix

/*
 * Wraps two windows in getters and setters over their text nodes. Names, levels and descriptions
 * have no copy of their own, so a getter returns what is on display; only the star count is kept
 * as a number. Skills can be reached by SkillType or by skill kind, and both ways end in At, which
 * checks the slot.
 */
#pragma once
#include "core/definitions/RixDefSkill.h"

// Two small windows on a unit, in "Prefabs/UnitDetail".

namespace Tessmoor::Rix::UnitInfoUI {

/// A name and a row of stars.
class HeaderWindow : public Component {
 public:
  HeaderWindow();

  const std::string& UnitName() const { return unitName->GetText(); }
  void SetUnitName(const std::string& name) { unitName->SetText(name); }
  int Star() const { return starNum; }
  // Stores the count and redraws. UpdateStar alone redraws without storing, so Star() would still
  // give the earlier number.
  void SetStar(int count) { UpdateStar(starNum = count); }
  void UpdateStar(int count);

 private:
  Child<Text> unitName{this, "UnitName"};
  int starNum = 0;
  Child<Node> stars{this, "Stars"};
};

/// Name, level and description of a unit's four skills.
class SkillWindow : public Component {
 public:
  // The values are indices into skillInfos and must follow the tables in the source file. Nr comes
  // out as 4, the number of slots.
  enum class SkillType { None = -1, Auto, Command0, Command1, Special, Nr };

  /// The texts of one skill.
  struct SkillInfo {
    const std::string& Name() const { return name->GetText(); }
    const std::string& Description() const { return description->GetText(); }
    // Parsed back from the displayed text.
    int Lv() const;
    void SetName(const std::string& text) const { name->SetText(text); }
    void SetDescription(const std::string& text) const { description->SetText(text); }
    void SetLv(int level) const;

    // The setters can be const because they change the text nodes, not these references.
    Ref<Text> name, lv, description;
  };

  void OnCreate() override;

  static SkillType translateSkillType(RixDef::Skill::Kind kind);
  /// Null for a kind that the window doesn't show.
  const SkillInfo* GetSkillInfo(RixDef::Skill::Kind kind) const;
  const SkillInfo& AutoSkill() const { return At(SkillType::Auto); }
  const SkillInfo& CommandSkill0() const { return At(SkillType::Command0); }
  const SkillInfo& CommandSkill1() const { return At(SkillType::Command1); }
  const SkillInfo& SpecialSkill() const { return At(SkillType::Special); }

  void SetSkillInfo(SkillType skillType, const std::string& skillName, int lv, const std::string& description);
  void SetSkillName(SkillType skillType, const std::string& skillName) { At(skillType).SetName(skillName); }
  void SetSkillLv(SkillType skillType, int lv) { At(skillType).SetLv(lv); }
  void SetSkillDescription(SkillType skillType, const std::string& text) { At(skillType).SetDescription(text); }

 private:
  // None turns into a huge index, so at() throws std::out_of_range, as it does for any slot before
  // OnCreate has run.
  const SkillInfo& At(SkillType skillType) const { return skillInfos.at(size_t(skillType)); }

  std::vector<SkillInfo> skillInfos;
};

}  // namespace Tessmoor::Rix::UnitInfoUI

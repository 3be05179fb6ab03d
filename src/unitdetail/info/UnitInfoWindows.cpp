/*
 * Shows a star count and the texts of up to four skills. One slot index ties together the kind
 * table, the child names and SkillType, so the three must keep the same order. OnCreate collects
 * the skill texts and has to run before any skill is read or written.
 */
#include "unitdetail/info/UnitInfoWindows.h"

namespace Tessmoor::Rix::UnitInfoUI {

using RixDef::Skill::Kind;

// Both by slot.
constexpr std::array kSkillTypeTable = {Kind::Passive, Kind::ActiveSpecial1, Kind::ActiveSpecial2, Kind::ActiveSecret};
constexpr std::array skillGameObjDic = {"AutoSkill", "CommandSkill0", "CommandSkill1", "SpecialSkill"};
constexpr std::string_view kLvPrefix = "Lv.";

HeaderWindow::HeaderWindow() = default;

void HeaderWindow::UpdateStar(int count) {
  // With five children and a count of 3, Star0 to Star2 are on, Star3 and Star4 off.
  for (int i = 0; i < stars->ChildCount(); ++i) {
    if (Node* star = stars->Find(Fill("Star{0}", i))) star->SetActive(i < count);
  }
}

int SkillWindow::SkillInfo::Lv() const {
  const std::string& text = lv->GetText();
  // "Lv.12" gives 12, and a text without the prefix gives 0.
  return text.starts_with(kLvPrefix) ? std::atoi(text.c_str() + kLvPrefix.size()) : 0;
}

void SkillWindow::SkillInfo::SetLv(int level) const { lv->SetText(Fill("{0}{1}", kLvPrefix, level)); }

void SkillWindow::OnCreate() {
  // With three children only three slots are filled, and asking for the fourth throws in At.
  const size_t skillNum = std::min(GetNode().Children().size(), skillGameObjDic.size());
  for (size_t slot = 0; slot < skillNum; ++slot) {
    const auto text = [&](const char* name) { return Find<Text>(Fill("{0}/{1}", skillGameObjDic[slot], name)); };
    skillInfos.push_back({text("Name"), text("Lv"), text("Description")});
  }
}

SkillWindow::SkillType SkillWindow::translateSkillType(Kind kind) {
  // ActiveSpecial2 stands at index 2 and so becomes Command1.
  const auto found = std::ranges::find(kSkillTypeTable, kind);
  return found == kSkillTypeTable.end() ? SkillType::None : SkillType(found - kSkillTypeTable.begin());
}

const SkillWindow::SkillInfo* SkillWindow::GetSkillInfo(Kind kind) const {
  const SkillType slot = translateSkillType(kind);
  return slot == SkillType::None ? nullptr : &At(slot);
}

void SkillWindow::SetSkillInfo(SkillType skillType, const std::string& skillName, int lv,
                               const std::string& description) {
  SetSkillName(skillType, skillName);
  SetSkillLv(skillType, lv);
  SetSkillDescription(skillType, description);
}

}  // namespace Tessmoor::Rix::UnitInfoUI

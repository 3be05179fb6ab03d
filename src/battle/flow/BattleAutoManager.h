#pragma once
#include "base/SingletonComponent.h"
#include "core/definitions/RixDefBattle.h"
#include "core/definitions/RixDefSkill.h"

namespace Tessmoor::Rix::Battle {

/// The move and the command that somebody other than the player has chosen for the acting unit: the computer or the
/// tutorial.
class BattleAutoManager : public SingletonComponent<BattleAutoManager> {
 public:
  using SkillKind = RixDef::Skill::Kind;

  void InitSelectPosCommand() { m_Choice = {}; }
  /// None: the unit waits there.
  void SelectPosCommand(Vec2 pos, SkillKind command) { m_Choice = {true, pos, command}; }
  bool isSetPosCommand() const { return m_Choice.isSet; }
  Vec2 selectedPos() const { return m_Choice.pos; }
  SkillKind selectedCommand() const { return m_Choice.command; }

 private:
  struct Choice {
    bool isSet = false;
    Vec2 pos = RixDef::Battle::kFieldOutPos;
    SkillKind command = SkillKind::None;
  };
  Choice m_Choice;
};

}  // namespace Tessmoor::Rix::Battle

// What frames the action that is shown.
#include "battle/flow/BattleStates.h"
#include "battle/flow/BattleStoryManager.h"
#include "battle/flow/Managers.h"
#include "battle/presentation/BattleCameraManager.h"
#include "media/LoadingManager.h"
#include "story/PlayStoryUtility.h"

namespace Tessmoor::Rix::Battle {

struct FightStart::FightBranch : RoutineBase {
  void Next() override { SetNextState(EState::FightStartTalk); }
};

FightStart::FightStart() { SetRoutines<FightBranch>(); }

struct FightStartTalk::Talk : RoutineBase {
  // True from the start, so that without a story the wait in UpdateDerived is over at once. Play
  // sets it to false and onKilled back to true.
  bool m_isTalkEnd = true;

  void StartDerived() override { m_isTalkEnd = true; }
  Task<> UpdateDerived() override {
    const BattleManager& battle = TheBattle();
    // Goes over a copy, since Play suspends the loop. One story is played per action: if the
    // second and third target both have one, the third's stays in the list.
    for (const BattleUnit* target : Units(battle.GetTargetUnitAll())) {
      const auto story = BattleStoryManager::Instance()->GetBattleData(
          *battle.ActiveUnit(), *target, BattleStoryManager::GetBattleStoryDataType::Remove);
      if (!story) continue;
      co_await Play(*story);
      break;
    }
    co_await Until([this] { return m_isTalkEnd; });
  }
  void Next() override { SetNextState(EState::Fighting); }

 private:
  Task<> Play(BattleStoryData story) {
    using PlayStory::PlayStoryUtility;
    m_isTalkEnd = false;
    // The speed of before is restored in onKilled, when the story is over.
    TheBattle().DefaultBattleSpeed();
    co_await LoadingManager::Instance()->HideAsync();
    const auto onStart = [this] {
      StartCoroutine(LoadingManager::Instance()->HideAsync());
      BattleCameraManager::Instance()->HideAll();
    };
    // The id is captured by value because Play and its story may be gone when this runs. The flag
    // set here frees UpdateDerived, which keeps the routine waiting until then.
    const auto onKilled = [this, id = story.id] {
      BattleCameraManager::Instance()->ShowAll();
      StartCoroutine(LoadingManager::Instance()->HideAsync());
      m_isTalkEnd = true;
      BattleStoryManager::Instance()->AddAlreadyReadStoryId(id);
      TheBattle().RestoreBattleSpeed();
    };
    const auto onEnd = [this, onKilled] { StartCoroutine(PlayStoryUtility::KillStory(onKilled)); };
    co_await PlayStoryUtility::CallStory(story.storyData, onStart, onEnd, PlayStoryUtility::UseUI::All);
  }
};

FightStartTalk::FightStartTalk() { SetRoutines<Talk>(); }

struct FightEnd::Reflect : RoutineBase {
  void StartDerived() override {
    TheUI().ReflectOrderActiveUnitHp(ActingUnit(), 0);
    TheField().ReflectMapEffectDisp();
  }
  void Next() override { SetNextState(EState::TurnEndEffect); }
};

FightEnd::FightEnd() { SetRoutines<Reflect>(); }

// Only the two special skills have their recast emptied here; with another kind or none the unit
// is left as it is.
void FightEnd::FinishDerived(Work&) {
  using Kind = RixDef::Skill::Kind;
  const BattleManager& battle = TheBattle();
  const Kind kind = battle.selectedCommandSkillKind();
  if (kind == Kind::ActiveSpecial1 || kind == Kind::ActiveSpecial2) battle.ActiveUnit()->EmptySkillRecast(kind);
}

}  // namespace Tessmoor::Rix::Battle

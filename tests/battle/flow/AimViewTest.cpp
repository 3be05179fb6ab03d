// What is seen while somebody aims, also the computer.
#include "FlowTest.h"
#include "battle/direction/BattleDirectManager.h"
#include "battle/presentation/FieldUnit.h"
#include "battle/ui/TargetMarker.h"
#include "core/master/MasterDataManager.h"
#include "engine/drive/Sight.h"

namespace Tessmoor::Rix::Battle {
namespace {

class AimViewTest : public FlowTest {
 protected:
  /// How much of the figure lies behind the window, from 0 to 1.
  static float Hidden(const BattleUnit& unit, const Node& window) {
    const Rect figure = FieldUnit::PixelsOfFigure(unit), front = PixelsOf(window);
    // The overlap runs from the larger minimum to the smaller maximum. It is negative when the two
    // lie apart, hence the clamp to 0 below; without it two negative sides would multiply to a
    // positive area.
    const float width = std::min(front.Max().x, figure.Max().x) - std::max(front.x, figure.x);
    const float height = std::min(front.Max().y, figure.Max().y) - std::max(front.y, figure.y);
    // A figure of 40 by 100 pixels with 10 by 20 covered gives 200 / 4000 = 0.05, which is over
    // the limit of 0.02.
    return std::max(width, 0.0f) * std::max(height, 0.0f) / (figure.width * figure.height);
  }
  void CheckWindows() {
    for (const BattleUnit* unit : TheUnits().GetAliveAllUnits()) {
      // Bystanders may be covered; what counts is the acting unit and those with an active target
      // marker.
      if (unit != &Active() && !unit->targetMarker->IsActive()) continue;
      for (const Node* window : At("TargetSelectWindow/Window").Children()) {
        if (!window->IsActive()) continue;
        EXPECT_LT(Hidden(*unit, *window), 0.02f)
            << window->Name() << " " << unit->UniqueTag() << " at " << PosOf(*unit).x << "," << PosOf(*unit).y;
      }
    }
  }
  /// Directions are skipped, and stories tapped through. False at the battle's end.
  bool FindAim() {
    const auto isOver = [] { return TheBattle().battleResult != BattleManager::Result::None; };
    HurryTo("an aim", [&] {
      auto& player = *Direction::BattleDirectManager::Instance();
      // This runs before each step of the wait, so directions that start later are skipped too.
      if (player.IsPlayDirection()) player.ForceSkipDirection();
      if (Top() == "PlayStory") TapAt({480, 300});
      // The battle's end also stops the wait, as no further aim would come.
      return State() == EState::SelectTarget || isOver();
    });
    return !isOver();
  }
};

TEST_F(AimViewTest, NoWindowHidesWhoActsOrItsTargetOnAnyStoryStage) {
  int aims = 0;
  for (const auto& stage : MasterDataManager::Instance()->GetMQuestStageAll()) {
    const bool isStory = stage->quest_kind == RixDef::Quest::kKindStory;
    if (!isStory || stage->is_story_only || stage->id == RixDef::Battle::kTutorialStageId) continue;
    SCOPED_TRACE(stage->id);
    Enter(stage->id, true);
    // At most eight aims are looked at on a stage, and fewer if the battle ends first.
    for (int i = 0; i < 8 && FindAim(); ++i, ++aims) {
      Wait(0.4);  // the eye draws back
      CheckWindows();
      // Without this the next FindAim would return at once and count the same aim again.
      HurryTo("the decision", [] { return State() != EState::SelectTarget; });
    }
  }
  // Guards against passing with hardly an aim checked.
  EXPECT_GT(aims, 40);
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle

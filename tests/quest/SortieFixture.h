#pragma once
#include "QuestFixture.h"
#include "battle/model/BattleRequest.h"
#include "quest/QuestStageUtility.h"
#include "storage/SaveDataManager.h"
#include "tests/battle/flow/BattleHand.h"

namespace Tessmoor::Rix {

/// From a stage list to the battle, and through its result.
class SortieFixture : public QuestFixture {
 protected:
  static SaveDataManager& Store() { return *SaveDataManager::Instance(); }
  static Battle::RequestGetBattleInitData Prepared() {
    return Store().BinaryCacheLoad<Battle::RequestGetBattleInitData>(SaveKeys::KEY_BATTLE_PREPARE_DATA).value();
  }
  /// By its place in the list.
  void ChooseStage(int index) {
    WaitScene("QuestStage");
    Tap(Fill("Content/StageNode[{0}]", index));
    WaitScene("QuestReady");
  }
  void ChooseStoryStage(int32_t episode, int index) {
    Quest::QuestStageUtility::AddSceneQuestStoryStage(episode);
    ChooseStage(index);
  }
  void OpenSupporters() {
    TapText("サポート切替");
    WaitScene("QuestSelectSupport");
  }
  /// By its place in the server's lists.
  void ChooseSupporter(int index) {
    OpenSupporters();
    Tap(Fill("Content/{0}/Slot/MainUnit", index));
    WaitScene("QuestReady");
  }
  /// On automatic play.
  void Win() {
    Battle::BattleHand hand(*this);
    WaitFor("the battle", [&] { return Top() == "Battle"; });
    hand.TapResult();
    WaitScene("BattleResult");
  }
  /// Taps on until the screen asks a question or ends.
  void TapThroughResult() {
    for (int taps = 0; Top() == "BattleResult" && !Sees("フォロー確認"); ++taps) {
      if (taps > 100) Fail("the result doesn't end");
      TapAt({30, 300});
      Wait(0.3);
    }
  }
};

}  // namespace Tessmoor::Rix

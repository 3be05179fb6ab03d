/*
 * Gives the quest tests a way to change the local server's account directly, and the taps that get
 * past a story or a film.
 */
#pragma once
#include "Game.h"
#include "localserver/Progress.h"
#include "localserver/Server.h"

namespace Tessmoor::Rix {

/// The story's map and the stage lists.
class QuestFixture : public GameTest {
 protected:
  /// Runs on the server, for the one player.
  void OnServer(const std::function<void(LocalServer::Owner)>& deed) {
    server.Change([&](LocalServer::State& state) { deed({state, state.accounts.begin()->second}); });
  }
  // Openings are worked out once, after all the stages are set, so that they take the whole list
  // into account.
  void Cleared(std::initializer_list<int32_t> stages) {
    OnServer([&](LocalServer::Owner owner) {
      for (int32_t stage : stages) SetCleared(owner.account, stage);
      OpenWhatIsDue(owner);
    });
  }
  static std::string StageTitles() { return Texts("Content/StageNode/Content/TitleText"); }
  void SkipStory() {
    WaitScene("PlayStory");
    TapText("スキップ");
    TapText("OK");
  }
  void SkipFilm() {
    WaitNode("VideoPlayer/Film");
    Tap("VideoCanvas/EffectImage");
    TapText("OK");
  }
};

}  // namespace Tessmoor::Rix

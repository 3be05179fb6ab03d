#pragma once
// The running client with the local server, on a plain screen from which stories are called.
#include "app/HeaderFixture.h"
#include "core/master/MasterDataManager.h"
#include "engine/drive/Sight.h"
#include "story/PlayStoryUtility.h"
#include "story/StoryUIManager.h"
#include "story/TalkManager.h"
#include "story/TalkWindowManager.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::PlayStory {

class StoryFixture : public HeaderFixture {
 protected:
  using UseUI = PlayStoryUtility::UseUI;

  void SetUp() override {
    LogIn();
    for (MasterTableBase* table : MasterDataManager::Instance()->Tables()) {
      const std::string file = "master/" + std::string(table->name) + ".json";
      ASSERT_TRUE(table->ReadJson(Files::Read(LocalServer::SampleFolder() + file))) << table->name;
    }
    ASSERT_TRUE(Run(Scenes().Transition(TransitionScene::Create("Archive"))));
    Wait(0.5);
    Log::Taken();
  }

  /// Until the first line is on the screen and the overlay is gone.
  void Open(StoryData story, UseUI useUI = UseUI::All) {
    ASSERT_TRUE(Run(
        PlayStoryUtility::CallStory(std::move(story), [this] { log += "start "; }, [this] { log += "end "; }, useUI)));
    ASSERT_TRUE(Until([] { return !LoadingManager::Instance()->IsShow(); }));
  }
  /// Lines that say their numbers.
  static StoryData Lines(int count) {
    StoryData story{.id = 100101011, .title = "題", .summary = "あらすじの文"};
    for (int i = 1; i <= count; ++i) {
      StoryLineData line;
      line.bgData.id = 29910001;
      line.charaData.resize(3);
      line.talkData = {int(TalkData::WindowType::Normal), 20, "トモリ", std::to_string(i)};
      story.storyLineData.push_back(line);
    }
    return story;
  }

  void Touch(RawInput::Kind kind, Vec2 at) {
    Input::Feed({kind, 0, at.x, at.y, {}});
    Step();
  }
  /// A finger, which meets what lies in front.
  void Press(const Node& node) { HoldAt(Sight::ToPlace(PixelsOf(node).Center()), 1); }
  static void TapScreen() { StoryUIManager::Instance()->OnNextTalk(); }
  static TransitionSceneManager& Scenes() { return *TransitionSceneManager::Instance(); }
  static TalkManager& Talk() { return *TalkManager::Instance(); }
  static bool IsTyping() { return TalkWindowManager::Instance()->IsTarking(); }
  /// A part of the story's screen.
  static Node& Part(const std::string& name) { return *Engine::Scenes::Find("PlayStory")->Roots()[0]->FindDeep(name); }
  std::string TakeLog() { return std::exchange(log, {}); }

  std::string log;
};

}  // namespace Tessmoor::Rix::PlayStory

/*
 * Records taps on two buttons with AutoTouchManager, then plays them back at double speed with a
 * pause in between. The buttons write their index to one log, which live and replayed taps share,
 * so it is emptied before playback.
 */
#include "tests/ui/Widgets.h"
#include "ui/AutoTouchManager.h"

namespace Tessmoor::Rix {
namespace {

class AutoTouchTest : public WidgetTest {};

TEST_F(AutoTouchTest, PlaysBackWhatWasTapped) {
  std::string log;
  Vec2 places[2];
  for (int i = 0; i < 2; ++i) {
    Node& node = Node::Make("Button" + std::to_string(i), &*sheet);
    node.SetSize({80, 40});
    node.SetPosition({-100 + 200 * static_cast<float>(i), 0});
    node.Add<Image>();
    node.Add<Button>().onClick.Add([&log, i] { log += std::to_string(i); });
    places[i] = PixelsOf(node).Center();
  }
  AutoTouchManager& tool = Node::Make("AutoTouch").Add<AutoTouchManager>();
  const auto tap = [&](Vec2 at) {
    for (RawInput::Kind kind : {RawInput::Down, RawInput::Up}) {
      Input::Feed({kind, 0, at.x, at.y, {}});
      Step();
    }
  };
  tool.OnRecordBtn();
  Wait(0.5);
  tap(places[0]);
  Wait(0.5);
  tap(places[1]);
  // Hits no button, yet it is recorded: three records, though only two of them reach a button.
  tap({1, 1});
  tool.OnStopBtn();
  // Comes after the stop, so it clicks but is not recorded.
  tap(places[1]);
  EXPECT_EQ(tool.Records().size(), 3);
  EXPECT_EQ(std::exchange(log, {}), "011");

  tool.playSpeed = 2;
  tool.OnPlayBtn();
  // The recorded waits of 0.5 s shrink to 0.25 s, so the first tap has come and the second, due
  // after about 0.5 s, has not. Paused time does not count: 0.35 + 0.4 s passes that point.
  Wait(0.35);
  EXPECT_EQ(log, "0") << "twice as fast";
  tool.OnPauseBtn();
  Wait(1);
  EXPECT_EQ(log, "0");
  tool.OnPlayBtn();
  Wait(0.4);
  EXPECT_EQ(log, "01");
}

}  // namespace
}  // namespace Tessmoor::Rix

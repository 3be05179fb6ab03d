// The sample screen end to end: built from its file, filled, scrolled, typed into and tapped.
#include "Types.h"
#include "engine/App.h"
#include "engine/Resources.h"
#include "engine/SampleScreen.h"
#include "engine/Tween.h"
#include "engine/scene/SceneReader.h"
#include "engine/ui/Canvas.h"

namespace Tessmoor::Rix {

// Links the form's parts. OK starts disabled because the field starts empty, and from then on
// follows the text through onChange. Its handler reads the name before clearing the field, or the
// new row would have none.
void SampleManager::OnCreate() {
  m_OkButton->button()->SetButtonOnClick([this] {
    AddRow(m_NameInput->GetText(), 1);
    m_NameInput->SetText("");
  });
  m_ClearButton->button()->SetButtonOnClick([this] { m_NameInput->SetText(""); });
  m_OkButton->SetInteractable(false);
  m_NameInput->onChange.Add([this](const std::string& text) { m_OkButton->SetInteractable(!text.empty()); });
}

// Started by SampleController's start hook. The rows are there at once, while the message takes
// another half second.
Task<> SampleManager::Setup() {
  for (int i = 1; i <= 40; ++i) AddRow("旅人 " + std::to_string(i), i);
  // The message appears letter by letter.
  Text& message = *m_Message;
  co_await Animate(message, [](Text&) { return 0; }, [](Text& text, int shown) { text.ShowOnly(shown); }, 40, 0.5);
  message.ShowOnly(-1);
}

// The copy becomes a sibling of the template and is activated last, when its texts and handler are
// set. The node takes the row's name, which is how the tests find it. The handler keeps its own
// copy of the name because it runs long after this call.
void SampleManager::AddRow(const std::string& name, int level) {
  Node& row = Node::Instantiate(m_RowTemplate->GetNode(), m_RowTemplate->GetNode().Parent());
  row.SetName(name);
  row.Get<SampleRow>()->Set(name, level, [this, name] { m_Message->SetText(name + "を選びました。"); });
  row.SetActive(true);
}

namespace {

class SampleScreenTest : public testing::Test {
 protected:
  SampleScreenTest() : app(Options()) {
    // The types must be known before the scene is loaded, since the scene file refers to them by
    // name.
    RegisterTypes();
    Types::Add<SampleController>("SampleController");
    Types::Add<SampleManager>("SampleManager");
    Types::Add<SampleRow>("SampleRow");
    Resources::AddFolder(SOURCE_FOLDER "/tests/content");
    app.GetWorld().Begin("Sample");
    Scenes::Load("Sample", LoadMode::Single);
    // 60 frames of 1/60 s make one second, enough for the load and for the half second of the
    // message.
    Step(60);
  }
  static App::Options Options() {
    App::Options options;
    options.window = options.view.offscreen = true;
    return options;
  }
  void Step(int frames) {
    while (frames--) app.Step(1.0 / 60);
  }
  // Goes by the node's place on the screen, so the node must exist and be in view. Two frames
  // follow both the press and the release.
  void Tap(const char* path) {
    const Vec2 at = PixelsOf(*Node::FindInWorld(path)).Center();
    for (RawInput::Kind kind : {RawInput::Down, RawInput::Up}) {
      Input::Feed({kind, 0, at.x, at.y, {}});
      Step(2);
    }
  }
  std::string Message() { return Node::FindInWorld("Form/Message")->Get<Text>()->GetText(); }

  App app;
};

TEST_F(SampleScreenTest, BuildsFromItsFileWithoutAnError) {
  EXPECT_THAT(SceneReader::TakeErrors(), testing::IsEmpty());
  // The 40 rows from Setup and the template they were copied from, which stays in the list.
  EXPECT_EQ(SampleManager::Instance()->Find("Window/Scroll View/Viewport/Content")->ChildCount(), 41);
  EXPECT_LE(app.GetPainter().DrawCalls(), 12) << "a frame is a few draw calls";
  if (const char* file = std::getenv("SHOT")) app.GetWindow()->Screenshot(file);
}

TEST_F(SampleScreenTest, TypedNamesBecomeRowsAndRowsCanBeTapped) {
  EXPECT_FALSE(Node::FindInWorld("Buttons/OkButton")->Get<Common::UI::CommonButton>()->interactable());
  Tap("Form/NameInput");
  Input::Feed({RawInput::Text, 0, 0, 0, "月夜の旅人たちの歌"});
  Step(1);
  // Nine signs were typed and the field kept the first eight.
  EXPECT_EQ(Node::FindInWorld("Form/NameInput")->Get<InputField>()->GetText(), "月夜の旅人たちの");
  // The press on the button ends the edit and is the button's own as well.
  Tap("Buttons/OkButton");
  Step(2);
  ASSERT_NE(Node::FindInWorld("月夜の旅人たちの"), nullptr);
  ScrollView& view = *Node::FindInWorld("Scroll View")->Get<ScrollView>();
  // 1 is the top of the list and 0 its end. The new row was added last, so the list is scrolled to
  // 0 before that row is tapped.
  EXPECT_EQ(view.GetPosition().y, 1);
  Tap("旅人 3");
  EXPECT_EQ(Message(), "旅人 3を選びました。");
  view.SetVertical(0);
  Step(1);
  EXPECT_EQ(view.GetPosition().y, 0);
  Tap("月夜の旅人たちの");
  EXPECT_EQ(Message(), "月夜の旅人たちのを選びました。");
}

TEST_F(SampleScreenTest, ADragScrollsTheListAndPressesNoRow) {
  ScrollView& view = *Node::FindInWorld("Scroll View")->Get<ScrollView>();
  const std::string before = Message();
  const Vec2 at = PixelsOf(view.GetNode()).Center();
  Input::Feed({RawInput::Down, 0, at.x, at.y, {}});
  Step(1);
  // Ten moves of 10 pixels upwards, one per frame. The content follows the finger, so the position
  // falls below 1.
  for (int i = 1; i <= 10; ++i) {
    Input::Feed({RawInput::Move, 0, at.x, at.y + static_cast<float>(i) * 10, {}});
    Step(1);
  }
  const float dragged = view.GetPosition().y;
  EXPECT_LT(dragged, 1);
  Input::Feed({RawInput::Up, 0, at.x, at.y + 100, {}});
  Step(1);
  Step(10);
  // No input came after the release, so any further fall is the list's own momentum.
  EXPECT_LT(view.GetPosition().y, dragged) << "it runs on a little";
  // The press began on the list, so a row taking it as a tap would have changed the message.
  EXPECT_EQ(Message(), before);
}

}  // namespace
}  // namespace Tessmoor::Rix

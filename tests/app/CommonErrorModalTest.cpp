/*
 * Checks the dialog for failed requests: which buttons a pattern gives, and what a press does to
 * the connections it holds. `Fail` marks a connection as waiting and shows the dialog for it; a
 * retry goes through `Send` to `Sent`, which either fails again or ends the waiting. A
 * connection's waiting flag thus tells whether its request is still open, and the log tells what
 * was sent.
 */
#include "app/CommonErrorModal.h"

#include "app/Dialogs.h"
#include "net/Connection.h"

namespace Tessmoor::Rix {
namespace {

/// Sends nothing, and lets the test say how it ends.
class ErrorModal : public CommonErrorModal {
 public:
  std::function<void(std::shared_ptr<Connection>)> onSend;

 protected:
  // `onSend` may show the dialog again before the wait begins. The task then lasts until the
  // connection stops waiting, and its own `con` keeps that connection alive meanwhile.
  Task<> Send(std::shared_ptr<Connection> con) override {
    onSend(con);
    co_await While([con] { return con->WaitConnection(); });
  }
  void OpenStore() override {}
};

class CommonErrorModalTest : public Dialogs {
 protected:
  CommonErrorModalTest() {
    Node& camera = Node::Make("LoadingCamera");
    camera.Add<Camera>();
    Node& sheet = Node::Make("ErrorModalCanvas", &camera);
    sheet.Add<Canvas>();
    Node::Make("Overlay", &sheet).Add<Image>();
    Node::Make("Night", &sheet).Add<CanvasGroup>();
    modal = &sheet.Add<ErrorModal>();
    modal->Init();
    modal->onSend = [this](auto con) { Sent(con); };
  }
  std::shared_ptr<Connection> Fail(std::shared_ptr<Connection> con = std::make_shared<Connection>()) {
    con->SetWaitConnection(true);
    modal->Setup().SetConnection(con).ViewButton(31, "Home").SetText("失敗").Show(nullptr, 1);
    return con;
  }
  void Sent(const std::shared_ptr<Connection>& con) {
    log += "sent" + std::to_string(con->RetryCnt()) + " ";
    // Counts how many sends still fail. With `failures` at 1 the first send calls `Fail` again and
    // leaves 0; the second finds 0 and ends the waiting.
    if (failures-- > 0) {
      Fail(con);
    } else {
      con->SetWaitConnection(false);
    }
  }
  /// Counted from the left.
  void Press(int button) { ButtonAt(button).Get<Button>()->Click(); }
  Node& ButtonAt(int button) { return *modal->ModalObject()->Find("Buttons")->ChildAt(button); }
  enum { Title, Retry, Store, Close, Back };

  Ref<ErrorModal> modal;
  int failures = 0;
};

TEST_F(CommonErrorModalTest, ShowsTheButtonsOfThePattern) {
  // The low five bits each stand for one button, from the left: 3 is 1 + 2 and gives the first
  // two, 31 gives all five. Where none of them is set, as in 0 and 32, the title button still
  // shows, so the dialog has a way out.
  for (const auto& [pattern, shown] :
       {std::pair(0, "タイトルへ "), std::pair(32, "タイトルへ "), std::pair(3, "タイトルへ リトライ "),
        std::pair(12 + 32, "ストアへ 閉じる "), std::pair(31, "タイトルへ リトライ ストアへ 閉じる 戻る ")}) {
    modal->Setup().ViewButton(pattern, "Home").SetTitle("題").SetText("文").Show(nullptr, 1);
    Wait(0.2);
    std::string labels;
    const Rect window = PixelsOf(modal->ModalObject()->GetNode());
    for (int i = Title; i <= Back; ++i) {
      if (!ButtonAt(i).IsActive()) continue;
      labels += ButtonAt(i).Get<Common::UI::CommonButton>()->text() + " ";
      const Rect button = PixelsOf(ButtonAt(i));
      EXPECT_TRUE(window.Contains(button.Min()) && window.Contains(button.Max()));
    }
    EXPECT_EQ(labels, shown);
  }
  EXPECT_FALSE(modal->ModalObject()->Find<Image>("TitleImage")->IsEnabled());
  EXPECT_FALSE(dialogs().IsActiveCloseBtnForegroundModal() || dialogs().IsSetBackKeyCloseEventForegroundModal());
}

TEST_F(CommonErrorModalTest, ARetryThatFailsAtOnceShowsTheDialogAgain) {
  const auto con = Fail();
  con->IncrementRetryCnt();
  failures = 1;
  Wait(0.3);
  Press(Retry);
  Press(Retry);
  EXPECT_EQ(TakeLog(), "") << "first it hides";
  Wait(0.5);
  // One send for two presses, since the second came while the dialog was hiding. The count is 0
  // again despite the increment above.
  EXPECT_EQ(TakeLog(), "sent0 ");
  EXPECT_TRUE(modal->IsShow());
  EXPECT_TRUE(con->WaitConnection());
  Press(Retry);
  Wait(0.5);
  EXPECT_EQ(TakeLog(), "sent0 ");
  EXPECT_FALSE(modal->IsShow());
  EXPECT_FALSE(con->WaitConnection());
  EXPECT_FALSE(modal->Find<Image>("Overlay")->IsEnabled());
}

TEST_F(CommonErrorModalTest, EveryButtonActsOnAllHeldRequests) {
  // Closing sends nothing but still ends both waits. A retry sends both in turn, and the listener
  // runs once, after them.
  for (const auto& [button, sent] : {std::pair(int(Close), ""), std::pair(int(Retry), "sent0 sent0 again ")}) {
    const auto first = Fail();
    modal->RetryButtonSetListener([&] { log += "again "; });
    Wait(0.2);
    const auto second = Fail();
    EXPECT_TRUE(first->WaitConnection());
    Press(button);
    Wait(0.5);
    EXPECT_EQ(TakeLog(), sent);
    EXPECT_FALSE(first->WaitConnection() || second->WaitConnection());
    EXPECT_FALSE(modal->IsShow());
  }
}

TEST_F(CommonErrorModalTest, AnErrorDuringTheWayToARetryKeepsTheRequest) {
  const auto first = Fail();
  Wait(0.2);
  Press(Retry);
  // Short enough that the dialog is still hiding, so the retry has not been sent when the second
  // failure arrives. That failure calls the retry off, and both requests are held for the next
  // press.
  Wait(0.05);
  const auto second = Fail();
  Wait(0.5);
  EXPECT_EQ(TakeLog(), "");
  EXPECT_TRUE(modal->IsShow() && first->WaitConnection());
  Press(Close);
  EXPECT_FALSE(first->WaitConnection() || second->WaitConnection());
}

}  // namespace
}  // namespace Tessmoor::Rix

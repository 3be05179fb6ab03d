// Pages of the web as a part of a screen, from a server in this process.
#include <httplib.h>

#include <fstream>
#include <thread>

#include "TempFolder.h"
#include "engine/App.h"
#include "engine/Lockstep.h"
#include "engine/page/WebView.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ScrollView.h"

namespace Engine {
namespace {

// Joins a local server, an app with an offscreen window of 960 by 540 and one page on a canvas.
// Tests put documents into the map, load them, and judge the result by the messages received and
// by the pixels drawn.
class PageTest : public testing::Test {
 protected:
  PageTest() : app(Options()) {
    http.Get("/.*", [this](const httplib::Request& request, httplib::Response& response) {
      // The handler runs on a thread of the server while Load looks at the same list from the
      // test's thread.
      std::lock_guard lock(mutex);
      asked.push_back(request.path);
      const auto found = web.find(request.path);
      response.status = found == web.end() ? 404 : 200;
      response.set_content(found == web.end() ? "<p>404</p>" : found->second, "text/html");
    });
    http.set_keep_alive_max_count(1);  // else it ends only when the client closes its connections
    url = "http://127.0.0.1:" + std::to_string(http.bind_to_any_port("127.0.0.1"));
    server = std::thread([this] { http.listen_after_bind(); });
    while (!http.is_running()) std::this_thread::yield();
    Node& camera = Node::Make("Camera");
    camera.Add<Camera>();
    canvas = &Node::Make("Canvas", &camera);
    canvas->Add<Canvas>();
    page = &Node::Make("WebViewObject", canvas).Add<WebView>();
    page->Init([this](std::string text) { messages.push_back(text); }, true);
    // Left, top, right, bottom: the page covers x from 100 to 860 and y from 60 to 500, counted
    // from the lower edge. The positions in the tests follow from this.
    page->SetMargins(100, 40, 100, 60);
    page->SetVisibility(true);
  }
  ~PageTest() override {
    // The server's thread must have ended before the members are destroyed, since its handler uses
    // the mutex, the map and the list.
    http.stop();
    server.join();
  }
  // Static, because the constructor calls it to build the app, before the later members exist.
  static App::Options Options() {
    App::Options options;
    options.window = options.view.offscreen = true;
    return options;
  }
  void Step(int frames = 5) {
    while (frames--) app.Step(1.0 / 60);
  }
  /// Until the server has been asked this often, and all has arrived.
  void Load(const std::string& address, size_t questions) {
    asked.clear();
    page->LoadURL(address);
    // The limit of 2000 rounds ends the wait when a question never comes. With 0 questions the
    // loop is left after its first round.
    for (int i = 0; i < 2000; ++i) {
      Step(1);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      std::lock_guard lock(mutex);
      if (asked.size() >= questions) break;
    }
    // A question is noted before its answer is sent. These further rounds give the answers time to
    // arrive and to be shown.
    for (int i = 0; i < 30; ++i) {
      Step(1);
      Lockstep::FinishWork();
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
  }
  void Open(const std::string& html, size_t questions = 1) {
    web["/news/1"] = html;
    Load(url + "/news/1", questions);
  }
  void Tap(float x, float y) {
    // Press and release go into separate frames, so that the page sees one after the other.
    for (RawInput::Kind kind : {RawInput::Down, RawInput::Up}) {
      Input::Feed({kind, 0, x, y, {}});
      Step(1);
    }
  }
  /// Pixels of this colour, with the rectangle around them.
  int Count(std::array<int, 3> color, Rect* around = nullptr) {
    const std::vector<uint8_t> pixels = app.GetWindow()->Pixels();
    int count = 0, left = 960, right = 0, low = 540, high = 0;
    for (int i = 0; i < 960 * 540; ++i) {
      const uint8_t* p = &pixels[static_cast<size_t>(i) * 4];
      // The differences of the three channels may add up to 12, which allows for small rounding in
      // drawing: (250, 5, 2) still counts as red.
      if (std::abs(p[0] - color[0]) + std::abs(p[1] - color[1]) + std::abs(p[2] - color[2]) > 12) continue;
      ++count;
      // The rows of the picture run from the top, but the tests count y from the bottom, so row 0
      // becomes 539. The right and upper bounds are one past the last pixel, which makes their
      // differences the width and height. If nothing matches, the rectangle has negative sizes and
      // means nothing.
      const int x = i % 960, y = 539 - i / 960;
      left = std::min(left, x), right = std::max(right, x + 1), low = std::min(low, y), high = std::max(high, y + 1);
    }
    if (around) {
      *around = {static_cast<float>(left), static_cast<float>(low), static_cast<float>(right - left),
                 static_cast<float>(high - low)};
    }
    return count;
  }

  httplib::Server http;
  std::thread server;
  std::mutex mutex;
  std::string url;
  std::map<std::string, std::string> web;
  std::vector<std::string> asked;
  App app;
  Node* canvas;
  WebView* page;
  std::vector<std::string> messages;
};

TEST_F(PageTest, LinksAreMessages) {
  // A scene link loses its prefix, &amp; is decoded, and a path gets the server's address put
  // before it. A null message means that the tap must send nothing.
  const struct {
    const char *link, *message;
  } cases[] = {{"scene:Gacha", "Gacha"},
               {"https://example.com/help?a=1&amp;b=2", "https://example.com/help?a=1&b=2"},
               {"/rules", "/rules"},
               {"mailto:help@example.com", "mailto:help@example.com"},
               {"javascript:alert(1)", nullptr},
               {"file:///etc/hostname", nullptr}};
  for (const auto& c : cases) {
    messages.clear();
    Open(std::string("<body style='margin:0'><a href='") + c.link + "'>こちらから</a><p>ほかの文</p></body>");
    // Both taps are 10 below the page's upper edge. This one is 200 from its left edge, beside the
    // link, and the next is 20 from it, on the link.
    Tap(300, 490);
    EXPECT_THAT(messages, testing::IsEmpty());
    Tap(120, 490);
    if (c.message) {
      EXPECT_THAT(messages, testing::ElementsAre((c.message[0] == '/' ? url : "") + c.message));
    } else {
      EXPECT_THAT(messages, testing::IsEmpty()) << c.link;
    }
  }
  // What lies above the page takes its taps.
  messages.clear();
  Open("<a href='scene:Gacha'>こちらから</a>");
  // It covers the whole canvas and is added after the page, so it lies above it.
  Node::Make("Dialog", canvas).Add<Image>().GetNode().SetSize({960, 540});
  Tap(120, 480);
  EXPECT_THAT(messages, testing::IsEmpty());
}

TEST_F(PageTest, ShowsTextsAndPicturesWithinItsMarginsAndScrolls) {
  // A picture file, made by the window itself.
  App::Get()->GetPainter().Begin(960, 540, 1);
  App::Get()->GetPainter().Clear({1, 0, 0, 1});
  App::Get()->GetPainter().End();
  const TempFolder folder;
  const std::string file = folder.path + "/red.png";
  ASSERT_TRUE(app.GetWindow()->Screenshot(file));
  std::ifstream stream(file, std::ios::binary);
  // The server labels this text/html like everything else, so the page has to accept pictures and
  // styles whatever their declared type.
  web["/img/red.png"] = std::string(std::istreambuf_iterator<char>(stream), {});
  web["/page.css"] = ".box { height: 1000px; background: #00ff00; }";
  // Three questions are awaited: the document, its style sheet and its picture.
  Open(
      "<html><head><link rel='stylesheet' href='/page.css'></head><body style='margin:0'>"
      "<img src='/img/red.png' width='50' height='30'><div class='box'></div>"
      "<p style='color:#fff'>終わり</p></body></html>",
      3);
  if (const char* shot = std::getenv("SHOT")) app.GetWindow()->Screenshot(shot);
  Rect around;
  EXPECT_EQ(Count({255, 0, 0}, &around), 50 * 30);
  // The picture sits in the page's upper left corner: its top is at 500, so its bottom is at 500 -
  // 30 = 470.
  EXPECT_EQ(around, (Rect{100, 470, 50, 30}));
  Count({0, 255, 0}, &around);
  // The box is 1000 high and would run off the screen. Its lower end at 60 and its width of 960 -
  // 200 = 760 show that the page cuts it at its margins.
  EXPECT_EQ(around.x, 100);
  EXPECT_EQ(around.y, 60);
  EXPECT_EQ(around.width, 760);
  // The white text follows the tall box, so it is out of view until the page is scrolled to its
  // end.
  EXPECT_EQ(Count({255, 255, 255}), 0);
  EXPECT_THAT(asked, testing::UnorderedElementsAre("/news/1", "/img/red.png", "/page.css"));

  page->GetNode().GetBelow<ScrollView>()->SetVertical(0);
  Step(1);
  EXPECT_GT(Count({255, 255, 255}), 10);
  EXPECT_EQ(Count({255, 0, 0}), 0);

  page->SetVisibility(false);
  Step(1);
  EXPECT_EQ(Count({0, 0, 0}), 960 * 540);
  page->SetVisibility(true);
  Step(1);
  EXPECT_GT(Count({255, 255, 255}), 10) << "hidden, it keeps its page";
}

TEST_F(PageTest, LinesEndAsInAnyOtherText) {
  std::string kana;
  // 120 signs of 20 pixels would be 2400 wide, so they need at least four lines of 38. Every other
  // sign is a small っ, which Japanese typesetting commonly keeps from starting a line, so the
  // breaks must be found around it.
  for (int i = 0; i < 60; ++i) kana += "っあ";
  Open("<body style='margin:0;font-size:20px;line-height:30px;color:#fff'>" + kana + "</body>", 1);
  Rect around;
  EXPECT_GT(Count({255, 255, 255}, &around), 100);
  EXPECT_GT(around.height, 80) << "38 signs fit into a line";
  EXPECT_LE(around.width, 760);
}

TEST_F(PageTest, APageThatCantBeHadIsANotice) {
  for (const std::string& address : {url + "/none", std::string("http://127.0.0.1:1/"), std::string("http://"),
                                     std::string("file:///etc/hostname"), std::string()}) {
    // The comparison serves as the number of questions: 1 for the missing page, and 0 for the
    // addresses that never reach this server.
    Load(address, address.ends_with("none"));
    EXPECT_GT(Count({255, 255, 255}), 1000) << address;
  }
  EXPECT_THAT(messages, testing::IsEmpty());
  // A page on its way to a screen that is gone.
  page->LoadURL(url + "/none");
  // The page goes while its load is still under way. The steps after it must cope with an answer
  // that has no page left.
  Node::Destroy(&page->GetNode());
  Step();
}

}  // namespace
}  // namespace Engine

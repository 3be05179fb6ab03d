// Transfers against a small server over real HTTP.
#include <httplib.h>

#include <thread>

#include "engine/Http.h"
#include "net/Client.h"

namespace Engine {
namespace {

using Tessmoor::Rix::StepUntil;

// Each test gets a server of its own, listening on a thread of its own. The constructor returns
// once the server is running, so a test may connect at once.
class HttpTest : public testing::Test {
 protected:
  HttpTest() {
    http.Post("/echo", [](const httplib::Request& request, httplib::Response& response) {
      response.set_content(request.body + "|" + request.get_header_value("X-Name"), "text/plain");
      response.set_header("X-Back", "1");
    });
    http.Get("/away", [](const httplib::Request&, httplib::Response& response) { response.set_redirect("/big", 302); });
    http.Get("/big", [](const httplib::Request&, httplib::Response& response) {
      response.set_content(std::string(3'000'000, 'x'), "application/octet-stream");
    });
    // The provider doesn't end the body itself. It goes on until a write fails, which happens once
    // the client has closed the connection.
    http.Post("/endless", [](const httplib::Request&, httplib::Response& response) {
      response.set_chunked_content_provider("text/plain", [](size_t, httplib::DataSink& sink) {
        static const std::string piece(1 << 16, 'x');
        return sink.write(piece.data(), piece.size());
      });
    });
    // 400 ms is well beyond the 0.1 s timeout of the test that asks for this path.
    http.Get("/slow", [](const httplib::Request&, httplib::Response&) {
      std::this_thread::sleep_for(std::chrono::milliseconds(400));
    });
    http.set_keep_alive_max_count(1);  // else it ends only when the client closes its connections
    // Binding comes before the thread starts, because the system picks the port and the address
    // must be known by then.
    url = "http://127.0.0.1:" + std::to_string(http.bind_to_any_port("127.0.0.1"));
    thread = std::thread([this] { http.listen_after_bind(); });
    while (!http.is_running()) std::this_thread::yield();
  }
  ~HttpTest() override {
    // Stopping makes the listening call return. Without it the join would wait forever, and a
    // thread still joinable when destroyed would end the process.
    http.stop();
    thread.join();
  }
  World world;
  httplib::Server http;
  std::string url;
  std::thread thread;
};

TEST_F(HttpTest, AFormGoesInItsOrderAndHeadersIgnoreLetterCase) {
  HttpRequest request(url + "/echo", {{"data", "a+b/c=="}, {"h", "あ &"}, {"none", ""}});
  request.SetHeader("x-name", "old");
  request.SetHeader("X-NAME", "new");
  request.Start();
  EXPECT_FALSE(request.IsDone());
  ASSERT_TRUE(StepUntil([&] { return request.IsDone(); }));
  EXPECT_EQ(request.Status(), 200);
  // Before the bar stands the body as it was sent: "+", "/" and "=" are escaped, あ becomes its
  // three UTF-8 bytes, a space is %20 and not "+", and an empty value keeps its "none=". After the
  // bar stands "new" alone, so the second SetHeader replaced the first although the letter case
  // differs.
  EXPECT_EQ(request.Bytes(), "data=a%2Bb%2Fc%3D%3D&h=%E3%81%82%20%26&none=|new");
  ASSERT_NE(request.Header("x-bACK"), nullptr);
  EXPECT_EQ(*request.Header("x-bACK"), "1");
  EXPECT_EQ(request.Header("X-Bac"), nullptr);
}

TEST_F(HttpTest, ABodyComesInPiecesAndRedirectsAreFollowedOnlyWithoutOwnHeaders) {
  HttpRequest request(url + "/away");
  size_t received = 0;
  request.SetReceiver([&](std::string_view piece) { received += piece.size(); });
  request.Start();
  ASSERT_TRUE(StepUntil([&] { return request.IsDone(); }));
  EXPECT_EQ(received, 3'000'000u);
  // The receiver doesn't take the body away: the same 3,000,000 bytes are also kept for Bytes().
  EXPECT_EQ(request.Bytes().size(), 3'000'000u);
  HttpRequest secret(url + "/away");
  secret.SetHeader("X-TOKEN", "t");
  secret.Start();
  ASSERT_TRUE(StepUntil([&] { return secret.IsDone(); }));
  // With a header set by the caller, the redirect itself is the result, so X-TOKEN goes no further
  // than the address it was meant for.
  EXPECT_EQ(secret.Status(), 302);
}

TEST_F(HttpTest, NoAnswerIsATransportErrorAndErrorStatusesAreNot) {
  struct Case {
    std::string url;
    // 0 stands for no answer at all: the slow path runs into the timeout and nothing is expected
    // to listen on port 1. A 404 is a complete answer and so no transport error.
    int status;
  } cases[] = {{url + "/missing", 404}, {url + "/slow", 0}, {"http://127.0.0.1:1/", 0}};
  for (const Case& c : cases) {
    HttpRequest request(c.url);
    request.SetTimeout(0.1);
    request.Start();
    ASSERT_TRUE(StepUntil([&] { return request.IsDone(); })) << c.url;
    EXPECT_EQ(request.Status(), c.status) << c.url;
    EXPECT_EQ(request.IsTransportError(), c.status == 0) << c.url;
    EXPECT_EQ(request.Progress(), 1) << c.url;
  }
}

TEST_F(HttpTest, AnEndlessAnswerIsBrokenOff) {
  HttpRequest request(url + "/endless", {{"a", "b"}});
  request.Start();
  // The second condition, 40 << 20 or 41,943,040 bytes, ends the wait if the transfer isn't broken
  // off, so that the test fails instead of filling the memory.
  StepUntil([&] { return request.IsDone() || request.ReceivedBytes() > (40 << 20); }, 60);
  EXPECT_TRUE(request.IsTransportError());
}

TEST_F(HttpTest, ADroppedRequestRunsNoHandler) {
  // It lives outside the block because the handler holds a reference to it, and the steps below
  // run after the request is gone.
  bool called = false;
  {
    HttpRequest request(url + "/big");
    request.SetReceiver([&](std::string_view) { called = true; });
    request.Start();
    world.Step(0.01);
  }
  for (int i = 0; i < 20; ++i) {
    Http::Step(5);
    world.Step(0.01);
  }
  EXPECT_FALSE(called);
}

TEST(HttpUrl, OnlyAbsoluteWebAddressesAreTaken) {
  // Escapes may be written in either letter case, hence the comparison without case. The "?" and
  // "=" of the query stay as they are.
  EXPECT_THAT(Http::Encode("http://a.example/画 像?x=1"),
              testing::StrCaseEq("http://a.example/%E7%94%BB%20%E5%83%8F?x=1"));
  for (const char* url : {"", "game/login", "file:///etc/passwd", "ftp://a.example/"}) {
    EXPECT_THROW(Http::Encode(url), std::runtime_error) << url;
  }
}

}  // namespace
}  // namespace Engine

// The news, their pages, and the official site, which opens in the system's browser. The news' age counts from the
// world's first day, and events begin anew with each month.
#include "base/Record.h"
#include "base/Text.h"
#include "localserver/Clock.h"
#include "localserver/Home.h"
#include "localserver/Master.h"
#include "localserver/Server.h"
#include "net/Url.h"
#include "news/InformationRecords.h"

namespace LocalServer {

// One entry of news.json. It has no date of its own: PublishedOn works it out from `age` and
// `filter`, so the news suit whatever day the server is first used.
struct SampleNews {
  int32_t id = 0;
  int32_t tag = 0;
  int32_t filter = 0;
  int32_t age = 0;  // days, when the world began; below 0 it comes later
  std::string title;
  std::string picture;  // below the image route
  std::string text;
  std::string heading;  // of the list
  std::vector<std::string> points;
  // PageOf adds a button with these words only when `scene` isn't empty. The official site is
  // built from ArticleOf alone and doesn't show it.
  std::string scene, sceneWords;
};

}  // namespace LocalServer

template struct Tessmoor::Rix::Describes<LocalServer::SampleNews>;

namespace LocalServer {

// The day of publication counts as the first, so news are new at an age of 0, 1 and 2 days and no
// longer at 3.
static constexpr int32_t kNewForDays = 3;
// Ends with the head still open: PageOf closes it at once, while the pages for the browser first
// add a title and more styles.
static constexpr char kHead[] = R"(<html><head><meta charset="utf-8"><style>
body { margin: 0; padding: 10px 24px 24px; color: #ffffff; font-size: 16px; line-height: 1.6 }
h1 { margin: 0; color: #f6e7c1; font-family: serif; font-size: 24px; border-bottom: 2px solid #c79a4b }
h2 { margin: 16px 0 0; padding-left: 10px; color: #f6e7c1; font-size: 18px; border-left: 4px solid #c79a4b }
.date { margin: 4px 0; color: #c9cfee; font-size: 14px; text-align: right }
.middle { text-align: center }
img { width: 448px; border: 2px solid #c79a4b }
a { color: #8fd0ff }
a.go { display: block; width: 280px; margin: 16px auto; padding: 8px; color: #ffffff; background: #3561c4;
  border: 2px solid #c79a4b; font-weight: bold; text-align: center; text-decoration: none }
</style>)";
/// The game's window is dark already.
static constexpr char kBrowserPage[] = R"(<title>{0}</title><style>
body { max-width: 720px; margin: auto; background: #161c3a }
h1 { margin-top: 32px }
</style></head><body><h1>{0}</h1>{1}</body></html>)";
// FindSite puts this above the articles, since the same page also answers for the account IDs'
// site.
static constexpr char kAccountId[] = R"(<h2>テスムーアIDをお持ちでない方へ</h2>
<p>このサーバーでは、登録の手続きはいりません。次の組み合わせで、そのままログインできます。</p>
<ul><li>メールアドレス：好きな名前に「@example.com」をつけたもの</li><li>パスワード：「password」</li></ul>
<p>ゲームの「その他」の「データ連携」で入力すると、いまのデータと連携します。
新しい端末では、タイトル画面の「引継ぎ」で同じものを入力してください。</p>)";

static const Table<SampleNews>& AllNews(const State& state) { return Sample<SampleNews>(state, "news.json"); }

/// On which its first player came.
static int32_t FirstDay(const State& state) {
  // Starting from today covers a world without accounts, or with no creation date that can be
  // parsed: it begins today.
  int32_t first = Today(state);
  for (const auto& [uuid, account] : state.accounts) {
    if (const auto created = DateTime::Parse(account.player.created)) first = std::min(first, DayOf(*created));
  }
  return first;
}

static int32_t PublishedOn(const State& state, const SampleNews& news) {
  // Age counts back from the first day: if that is day 100, an age of 3 gives day 97 and an age of
  // -2 gives day 102.
  const int32_t today = Today(state), day = FirstDay(state) - news.age;
  const bool isEvent = news.filter == int32_t(Information::Type::EVENT);
  // today + 1 - day of the month is the 1st of this month; on the 15th that is 14 days ago. The
  // later of the two days counts, so an old event is dated anew each month while one still to come
  // stays in the future.
  return isEvent ? std::max(day, today + 1 - StartOf(today).Day()) : day;
}

bool HasNewsSince(const State& state, int32_t day) {
  // News from `day` itself don't count, nor do those that are still to come. As events are dated
  // to the 1st, they count again when a month begins after `day`.
  return std::ranges::any_of(AllNews(state), [&](const SampleNews& news) {
    return PublishedOn(state, news) > day && PublishedOn(state, news) <= Today(state);
  });
}

static std::string DateOf(const State& state, const SampleNews& news) {
  return StartOf(PublishedOn(state, news)).Format("yyyy/MM/dd");
}

static Answer GetNews(Call& call) {
  Information::PageData page{.banners = Banners(call)};
  for (const SampleNews& news : AllNews(call.state)) {
    const int32_t day = PublishedOn(call.state, news);
    // News with a negative age stay hidden until their day has come. The others keep the order of
    // the file.
    if (day > Today(call.state)) continue;
    page.infos.push_back({news.id, day, news.tag, news.filter, news.title, DateOf(call.state, news),
                          Today(call.state) - day < kNewForDays});
  }
  return Answer::Of(page);
}

// Gives a fragment without head or body, so that PageOf can show it alone and FindSite can string
// several together.
static std::string ArticleOf(const State& state, const SampleNews& news) {
  std::string article = Fill("<h1>{0}</h1><p class='date'>{1}</p>", news.title, DateOf(state, news));
  if (!news.picture.empty())
    article += Fill("<div class='middle'><img src='/{0}{1}'></div>", Data::Url::ImageRoute, news.picture);
  article += Fill("<p>{0}</p><h2>{1}</h2><ul>", news.text, news.heading);
  for (const std::string& point : news.points) article += "<li>" + point + "</li>";
  return article + "</ul>";
}

static std::string PageOf(const State& state, const SampleNews& news) {
  // The brackets join the literal to the std::string first; kHead and a literal are both character
  // arrays and can't be added to each other.
  std::string page = kHead + ("</head><body>" + ArticleOf(state, news));
  if (!news.scene.empty()) page += Fill("<a class='go' href='scene:{0}'>{1}</a>", news.scene, news.sceneWords);
  return page + "<div class='middle'><a href='/pages/official'>公式サイトへ</a></div></body></html>";
}

static std::optional<std::string> FindPage(Call& call) {
  constexpr char kFolder[] = "information/detail/";
  if (!call.path.starts_with(kFolder)) return std::nullopt;
  for (const SampleNews& news : AllNews(call.state)) {
    // The slash after the id keeps news 1 from answering for "information/detail/12/". Whatever
    // follows that slash is ignored.
    if (call.path.starts_with(Fill("{0}{1}/", kFolder, news.id))) return PageOf(call.state, news);
  }
  return std::nullopt;
}

/// Also in place of the account IDs' own site.
static std::optional<std::string> FindSite(Call& call) {
  if (call.path != "pages/official" && call.path != "tessmoorId/") return std::nullopt;
  std::map<int32_t, std::string, std::greater<>> articles;  // the latest first
  for (const SampleNews& news : AllNews(call.state)) {
    const int32_t day = PublishedOn(call.state, news);
    // News of the same day share one entry and are appended in the order of the file, so none
    // replaces another.
    if (day <= Today(call.state)) articles[day] += ArticleOf(call.state, news);
  }
  std::string body = kAccountId;
  for (const auto& [day, article] : articles) body += article;
  // Fill works on kBrowserPage alone; the articles go in as the value for {1}, after the title has
  // taken both places of {0}.
  return kHead + Fill(kBrowserPage, "ソルティナ 公式サイト", body);
}

/// Where the real server sends the browser on to the app store.
static std::optional<std::string> FindStorePage(Call& call) {
  if (!call.path.starts_with("store/redirect/")) return std::nullopt;
  return kHead + Fill(kBrowserPage, "アプリの更新", "<p>このサーバーにストアはありません。</p>");
}

void AddNews(Server& server) {
  server.Add("information/getList", Access::Anyone, GetNews);
  server.AddFiles(FindPage);
  server.AddFiles(FindSite);
  server.AddFiles(FindStorePage);
}

}  // namespace LocalServer

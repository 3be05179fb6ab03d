// Texts without a GPU, and real pictures from a window that nobody sees.
#include <SDL_image.h>
#include <future>

#include <filesystem>
#include <fstream>
#include <thread>

#include "TempFolder.h"
#include "engine/Lockstep.h"
#include "engine/Resources.h"
#include "engine/Worker.h"
#include "engine/draw/Gpu.h"
#include "engine/draw/Painter.h"
#include "engine/draw/RenderTarget.h"
#include "engine/draw/TextBlock.h"
#include "engine/draw/Window.h"

namespace Engine {
namespace {

// Checks how texts are laid out, how the painter gathers quads into draw calls, how pictures are
// decoded, and what ends up on the screen. The text and painter tests need no window and look at
// positions and counts. The picture tests draw through a fixture with a hidden window, whose Draw
// runs one frame and keeps its pixels for At to read. Where background decoding matters, a test
// blocks the worker with a job that waits for a promise, looks at the state meanwhile, and then
// opens that gate. This view moves the origin from the middle of the window to its lower left
// corner.
const Mat4 kView =
    Mat4::Ortho(100, 100, -1, 1) * Mat4::Translate({-50, -50, 0});  // a unit is a pixel of a 100 x 100 window

// The corners run from the lower left by the upper left to the lower right. Texture coordinates
// count from the top, so the lower corners get 1 and the first row of pixels ends up on top.
void Fill(Painter& painter, const std::shared_ptr<Texture>& texture, Rect area, Color color = {}) {
  auto v = painter.Quads(texture, 1);
  const uint32_t c = Pack32(color);
  v[0] = {{area.x, area.y}, {0, 1}, c, 0};
  v[1] = {{area.x, area.Max().y}, {0, 0}, c, 0};
  v[2] = {{area.Max().x, area.Max().y}, {1, 0}, c, 0};
  v[3] = {{area.Max().x, area.y}, {1, 1}, c, 0};
}

/// The text as it stands, with "|" between its lines.
std::string Lines(const TextBlock& block) {
  // Finds the line breaks from the carets alone: `i` counts signs for CaretAt while `rest` is cut
  // by bytes. For "一行\n\n三行" the caret drops at the second newline and again at 三, which gives
  // "一行||三行".
  std::string lines;
  float y = 0, height = 0;
  std::string_view rest = block.Plain();
  for (int i = 0; !rest.empty(); ++i) {
    const float at = block.CaretAt(i, height).y;
    // Carets go down as lines follow each other; a difference of less than one unit is not a new
    // line.
    if (i > 0 && at < y - 1) lines += "|";
    y = at;
    // Takes the whole UTF-8 sign: its further bytes all have the form 10xxxxxx.
    size_t length = 1;
    while (length < rest.size() && (rest[length] & 0xC0) == 0x80) ++length;
    if (rest[0] != '\n') lines += rest.substr(0, length);
    rest.remove_prefix(length);
  }
  return lines;
}

TextStyle Sized(float size) {
  TextStyle style;
  style.size = size;
  style.align = TextAlign::UpperLeft;
  return style;
}

TEST(TextTest, TagsActAndAreNotSeen) {
  // A sign of size 10 is 10 units wide and one of size 20 counts twice, so あ大きい is 1 + 2 + 2 + 1 =
  // 6. A closing size tag works even while a bold tag is still open. Tags that are unknown,
  // unopened or have a bad value stay in the text as they are; their width of 0 means that it
  // isn't measured.
  const struct {
    const char *text, *plain;
    float width;  // in signs of 10 units
  } cases[] = {
      {"<color=yellow>黄</color>色", "黄色", 2}, {"あ<size=20>大<color=#FF000080>き</color></size>い", "あ大きい", 6},
      {"<size=20>開いたまま", "開いたまま", 10}, {"<size=20>大<b>太</size>細", "大太細", 5},
      {"攻撃</size>", "攻撃</size>", 0},         {"<color=いろ>攻撃", "<color=いろ>攻撃", 0},
      {"<i>1 < 2</i>", "<i>1 < 2</i>", 0},       {"<size=-5>", "<size=-5>", 0},
  };
  for (const auto& c : cases) {
    TextBlock block;
    block.Set(c.text, Sized(10), {1000, 100});
    EXPECT_EQ(block.Plain(), c.plain);
    if (c.width > 0) EXPECT_FLOAT_EQ(TextBlock::Measure(c.text, Sized(10), 0).x, c.width * 10) << c.text;
  }
  TextStyle plain = Sized(10);
  plain.tags = false;
  TextBlock block;
  block.Set("<b>名前</b>", plain, {1000, 100});
  EXPECT_EQ(block.Plain(), "<b>名前</b>");
  // With tags switched off their signs count as well: 3 + 2 + 4.
  EXPECT_EQ(block.CharacterCount(), 9);
}

TEST(TextTest, LinesBreakAsInJapanese) {
  // A full stop may not begin a line, so it draws the い before it down with it, and an opening
  // bracket may not end one. A number or word moves down whole and is cut only if it is longer
  // than a line by itself. A wide space at the end may stick out beyond the width.
  const struct {
    const char *text, *lines;  // 5 signs wide
  } cases[] = {
      {"今日はどこへ向かう", "今日はどこ|へ向かう"},
      {"今日はいい。天気", "今日はい|い。天気"},
      {"これは、「暁の都」だった", "これは、|「暁の都」|だった"},
      {"一行\n\n三行", "一行||三行"},
      {"MP回復 12345", "MP回復 |12345"},
      {"所持金123456ギル", "所持金|123456ギ|ル"},
      {"abcdefghijklmnop", "abcdefghij|klmnop"},
      {"五文字です　次", "五文字です　|次"},
  };
  for (const auto& c : cases) {
    TextBlock block;
    block.Set(c.text, Sized(10), {50, 100});
    EXPECT_EQ(Lines(block), c.lines);
  }
}

TEST(TextTest, ACentredTextLeavesNoSignAlone) {
  // Seven signs would break into 6 and 1, so the break moves forward to leave several signs below.
  // Nine signs leave three anyway and fill the first line. A newline in the text itself is obeyed
  // even if one sign then stands alone.
  const struct {
    const char *text, *lines;  // 6 signs wide
  } cases[] = {
      {"回数がたりない", "回数がた|りない"},   {"その剣の本日分", "その剣の|本日分"},
      {"この本日限定品", "この|本日限定品"},   {"回数がたりないです", "回数がたりな|いです"},
      {"回数がたりな\nい", "回数がたりな|い"},
  };
  TextStyle style = Sized(10);
  style.align = TextAlign::MiddleCenter;
  for (const auto& c : cases) {
    TextBlock block;
    block.Set(c.text, style, {60, 100});
    EXPECT_EQ(Lines(block), c.lines);
  }
}

TEST(TextTest, ALineEndsWithAPhraseSoThatNoSignIsLeftAlone) {
  // The same care holds for a text aligned to the left: 味方を回復する would leave one sign over and
  // breaks after を instead. The longer sentence leaves three signs, so it may break inside 回復.
  const struct {
    const char *text, *lines;  // 6 signs wide
  } cases[] = {{"味方を回復する", "味方を|回復する"},
               {"味方の人を回復する", "味方の人を回|復する"},
               {"この本日限定品", "この|本日限定品"}};
  for (const auto& c : cases) {
    TextBlock block;
    block.Set(c.text, Sized(10), {60, 100});
    EXPECT_EQ(Lines(block), c.lines);
  }
}

TEST(TextTest, SizesFollowTheText) {
  TextStyle style = Sized(20);
  const float line = TextBlock::Measure("一", style, 0).y;
  EXPECT_GT(line, 20);
  // An empty text is still one line high, so that a caret has room.
  EXPECT_FLOAT_EQ(TextBlock::Measure("", style, 0).y, line);
  // The width is that of the unbroken text, 5 x 20, even where the limit of 60 breaks it; only the
  // height follows the limit.
  EXPECT_FLOAT_EQ(TextBlock::Measure("一二三四五", style, 60).x, 100);
  // Three signs fit into 60, so there are two lines. Each line after the first adds the line
  // height times the spacing times 1.4, here with the style's default spacing of 0.7.
  EXPECT_FLOAT_EQ(TextBlock::Measure("一二三四五", style, 60).y, line * (1 + 0.7f * 1.4f));
  style.letterSpacing = -2;
  // The spacing lies only between signs: 5 x 20 - 4 x 2 = 92.
  EXPECT_FLOAT_EQ(TextBlock::Measure("一二三四五", style, 0).x, 92);
  style.lineSpacing = 0.5f;
  EXPECT_FLOAT_EQ(TextBlock::Measure("一\n二\n三", style, 0).y, line * (1 + 2 * 0.5f * 1.4f));

  // Shrinks as far as it must and may, and then ends in "…".
  style = Sized(20);
  style.leastSize = 8;
  style.wrap = false;
  TextBlock block;
  float height = 0;
  // Five signs fit at size 20 and ten at size 10. Twenty would need size 5, which is below the
  // least size of 8, so eleven signs and "…" remain: 12 x 8 = 96. The caret behind the last sign
  // then stands at that end.
  for (const auto& [count, right] : {std::pair{5, 100.0f}, {10, 100.0f}, {20, 96.0f}}) {
    std::string text;
    for (int i = 0; i < count; ++i) text += "字";
    block.Set(text, style, {100, 30});
    EXPECT_NEAR(block.CaretAt(count, height).x, right, 0.01f) << count;
  }
  style = Sized(20);
  style.cutBelow = true;
  // With the default spacing three lines need 2.96 line heights and two need 1.98, so the third is
  // left out.
  block.Set("一\n二\n三", style, {100, 2 * line});
  EXPECT_EQ(block.LineCount(), 2);
}

TEST(TextTest, CaretsAndAlignment) {
  TextStyle style = Sized(10);
  const float line = TextBlock::Measure("一", style, 0).y;
  TextBlock block;
  float height = 0;
  for (int align = 0; align < 9; ++align) {
    style.align = static_cast<TextAlign>(align);
    block.Set("一二三四", style, {100, 50});
    const Vec2 caret = block.CaretAt(0, height);
    // The rest of the value divided by three is the column. Four signs take 40 of 100 units, so
    // the caret starts at 0, 30 or 60.
    EXPECT_FLOAT_EQ(caret.x, 30.0f * static_cast<float>(align % 3));
    // The quotient is the row, from top to bottom. Measured at the middle of the caret, the first
    // line lies above, at or below the middle of the box, which is at 25.
    EXPECT_NEAR(caret.y + height / 2, 25 + (50 - line) / 2 * (1 - static_cast<float>(align / 3)), 0.01f);
  }
  block.Set("一二三四\n\n五", style, {30, 100});
  // IndexAt must undo CaretAt for each position, including the empty line and the place behind the
  // last sign. The point is taken at half the caret's height, well inside its line.
  for (int i = 0; i <= block.CharacterCount(); ++i) {
    const Vec2 caret = block.CaretAt(i, height);
    EXPECT_EQ(block.IndexAt({caret.x, caret.y + height / 2}), i);
  }
  block.Set("", style, {100, 50});
  // The loop above left the alignment at the lower right, so the caret of an empty text stands at
  // the right edge.
  EXPECT_FLOAT_EQ(block.CaretAt(0, height).x, 100);
  EXPECT_GT(height, 10);
}

TEST(PainterTest, GathersPiecesOfManyPicturesWithoutAGpu) {
  std::vector<std::shared_ptr<Texture>> textures;
  for (int i = 0; i < 9; ++i) textures.push_back(Texture::FromPixels(1, 1, {1, 2, 3, 4}));
  Painter painter;
  // Draws 300 quads, every other one white and the rest taking turns among the given number of
  // pictures. With `clip`, quads 0 to 50 of each hundred are clipped and the others are not.
  auto calls = [&](int pictures, bool clip) {
    painter.Begin(100, 100, 1);
    painter.SetView(kView);
    for (int i = 0; i < 300; ++i) {
      if (clip && i % 100 == 0) painter.PushClip({0, 0, 50, 50});
      Fill(painter, i % 2 ? textures[i / 2 % pictures] : Texture::White(), {0, 0, 5, 5});
      if (clip && i % 100 == 50) painter.PopClip();
    }
    painter.End();
    EXPECT_EQ(painter.QuadCount(), 300);
    return painter.DrawCalls();
  };
  // White and eight pictures fit into one call, and a ninth picture forces another. With clips the
  // 300 quads fall into six runs, one call for each change of the clip.
  EXPECT_EQ(calls(8, false), 1);
  EXPECT_GT(calls(9, false), 1);
  EXPECT_EQ(calls(3, true), 6);
  painter.Begin(100, 100, 1);
  painter.PushClip({10, 10, 50, 50});
  painter.PushClip({40, 0, 50, 30});
  // A clip only narrows the one around it: x from 40 to 60 and y from 10 to 30 remain. One that
  // lies fully outside leaves an empty area, not the whole window.
  EXPECT_EQ(*painter.Clip(), (Rect{40, 10, 20, 20}));
  painter.PushClip({0, 0, 5, 5});
  EXPECT_EQ(painter.Clip()->Size(), Vec2());
}

/// The highest digit comes first.
std::string Digits(uint32_t number, int count) {
  // Writes the lowest `count` bytes of the number, so Digits(13, 4) is 0, 0, 0, 13. Larger numbers
  // lose their upper part: ~0u in two bytes is 65535.
  std::string digits;
  while (count-- > 0) digits += static_cast<char>(number >> (count * 8));
  return digits;
}
// Signature and IHDR chunk up to, but without, the chunk's checksum, which callers add as four
// more bytes. That makes 33 bytes in all.
std::string PngHead(uint32_t width, uint32_t height) {
  return "\x89PNG\r\n\x1A\n" + Digits(13, 4) + "IHDR" + Digits(width, 4) + Digits(height, 4) +
         std::string("\x8\x6\0\0\0", 5);
}
// The length is given because the data begins with zeros.
constexpr std::string_view kPngEnd("\0\0\0\0IEND\xAE\x42\x60\x82", 12);

TEST(TextureTest, NoPictureFromOutsideHoldsUpTheGame) {
  // A decoder reads on for ever where a chunk's content ends too early.
  const std::string chunks = PngHead(2, 1) + Digits(0xF4227F8A, 4) + Digits(9, 4) + "pHYs" + std::string(13, 'x');
  std::vector<std::string> files;
  // Starts with just the head and its checksum, then adds one byte at a time, so the second chunk
  // is cut at each possible place.
  for (size_t size = 33; size <= chunks.size(); ++size) files.push_back(chunks.substr(0, size));
  files.push_back(PngHead(2, 2) + Digits(0, 4) + std::string(kPngEnd));  // without a picture
  // One pixel past 8192 on either side, a large area within that side length, a width of zero and
  // the largest number there is.
  for (const auto [width, height] : {std::pair(16000u, 16000u), {8193, 1}, {1, 8193}, {8192, 4096}, {0, 5}, {5, ~0u}}) {
    files.push_back(PngHead(width, height) + Digits(0, 4) + std::string(kPngEnd));
    // The same sizes as a JPEG frame header, where the height stands before the width and each has
    // only two bytes. The 17 counts the length field itself: 2 + 1 + 2 + 2 + 10.
    files.push_back("\xFF\xD8\xFF\xFF\xC0" + Digits(17, 2) + "\x8" + Digits(height, 2) + Digits(width, 2) +
                    std::string(10, '\0') + "\xFF\xD9");
  }
  Log::Taken();
  for (const std::string& file : files) {
    EXPECT_FALSE(Texture::FromBytes(file, "hostile")) << &file - files.data();
    // Each refusal must leave exactly one line, with nothing before or after it.
    EXPECT_THAT(Log::Taken(), testing::MatchesRegex("picture hostile: [^\n]+\n"));
  }

  constexpr uint32_t kLong = 800'000;  // its text unpacks to 800 MB
  // Both variants fill the chunk's stated length exactly; in the second, the keyword, its end and
  // the flag for packed text take three bytes.
  for (const std::string& text :
       {"zTXt" + std::string(kLong, 'x'), "iTXtk" + std::string("\0\1", 2) + std::string(kLong - 3, 'x')}) {
    const std::string chunk = Digits(kLong, 4) + text + Digits(0, 4);
    EXPECT_FALSE(Texture::FromBytes(PngHead(4, 4) + Digits(0, 4) + chunk + std::string(kPngEnd), "packed"));
  }
  // A small 4 x 4 picture, so its size is no reason to refuse it; the number of its scans is.
  std::string scans = "\xFF\xD8\xFF\xC0" + Digits(17, 2) + "\x8" + Digits(4, 2) + Digits(4, 2);
  for (int i = 0; i < 30'000; ++i) scans += "\xFF\xDA";
  EXPECT_FALSE(Texture::FromBytes(scans + "\xFF\xD9", "scanned"));
  EXPECT_EQ(Log::Taken(),
            "picture packed: too much packed text\npicture packed: too much packed text\n"
            "picture scanned: 30000 scans\n");
}

TEST(TextureTest, APictureMayHaveLongTextsThatArentPacked) {
  std::string file;
  ASSERT_TRUE(Resources::Read("Sprites/Icon.png", file));
  // The five zeros end the keyword, mark the text as not packed, and leave language and
  // translation empty. The content is 1 + 5 + 99,994 = 100,000 bytes, as the length says.
  const std::string text = "iTXtk" + std::string(5, '\0') + std::string(99'994, 'x');
  // Position 33 is right behind the signature and the IHDR chunk, which has to stay first.
  file.insert(33, Digits(100'000, 4) + text + Digits(0x5F2EB2C5, 4));
  EXPECT_TRUE(Texture::FromBytes(file, "described"));
}

std::string FileOf(SDL_Surface* surface, bool jpeg) {
  // Writes into a fixed buffer of 100,000 bytes, which the picture must fit into, and cuts it to
  // what was written.
  std::string file(100000, '\0');
  SDL_RWops* stream = SDL_RWFromMem(file.data(), static_cast<int>(file.size()));
  // The 0 keeps SDL_image from closing the stream, whose position is still needed for the size.
  jpeg ? IMG_SaveJPG_RW(surface, stream, 0, 90) : IMG_SavePNG_RW(surface, stream, 0);
  file.resize(static_cast<size_t>(SDL_RWtell(stream)));
  SDL_RWclose(stream);
  return file;
}

TEST(TextureTest, DamagedPicturesGiveNothingAndOneLogLine) {
  SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, 30, 20, 24, SDL_PIXELFORMAT_RGB24);
  const std::string files[] = {FileOf(surface, false), FileOf(surface, true)};
  SDL_FreeSurface(surface);
  Log::Taken();
  for (const std::string& file : files) {
    for (size_t at = 0; at < file.size(); ++at) {  // whatever comes of it, it ends
      std::string changed = file;
      changed[at] ^= 0x41;
      // The result is ignored, since a changed byte may still give a valid picture.
      Texture::FromBytes(changed, "changed");
    }
    // Drops whatever the changed files logged, so that the whole file can be seen to log nothing.
    Log::Taken();
    const auto texture = Texture::FromBytes(file, "whole");
    ASSERT_TRUE(texture);
    EXPECT_EQ(texture->Width(), 30);
    EXPECT_EQ(Log::Taken(), "");
    // Half a file, a mere beginning, another kind of content and nothing at all: both ways of
    // loading refuse each of them at once, with one line.
    for (const std::string& bytes :
         {file.substr(0, file.size() / 2), file.substr(0, 10), std::string("<html>"), std::string()}) {
      EXPECT_FALSE(Texture::FromBytes(bytes, "part"));
      EXPECT_THAT(Log::Taken(), testing::MatchesRegex("picture part: [^\n]+\n"));
      EXPECT_FALSE(Texture::FromContent(bytes, "part"));
      EXPECT_THAT(Log::Taken(), testing::MatchesRegex("picture part: [^\n]+\n"));
    }
  }
}

TEST(TextureTest, ContentIsDecodedInTheBackgroundWhereFramesArePainted) {
  std::string file;
  ASSERT_TRUE(Resources::Read("Sprites/Common/default_bg.png", file));
  // The damage lies in the middle, so the head still tells the size and the fault shows only in
  // decoding.
  file.replace(file.size() / 2, 8, "damaged!");
  Lockstep::Get() = {.on = true, .decodes = true};
  // Puts the shared state back however the test ends, also when an ASSERT leaves early.
  const Guard free([] { Lockstep::Get() = {}; });
  std::promise<void> gate;
  // Keeps the worker busy until the gate opens, so the decoding queued behind it can't have
  // happened yet. The future is shared because the job has to be copyable.
  Detail::AddWork([opened = gate.get_future().share()] { opened.wait(); });
  Log::Taken();
  const auto texture = Texture::FromContent(file, "late");
  // The width is known before anything is decoded.
  EXPECT_TRUE(texture && texture->Width() == 1920 && !texture->IsReady());
  // Has to come before FinishWork, since the waiting job can't end until then.
  gate.set_value();
  Lockstep::FinishWork();
  // Ready means that the decoding is over, not that it went well; the one log line comes out by
  // the time the picture is opened.
  EXPECT_TRUE(texture->IsReady());
  texture->Open();
  EXPECT_THAT(Log::Taken(), testing::MatchesRegex("picture late: [^\n]+\n"));
}

TEST(TextureTest, APictureThatComesBackIsDrawnInTheEndThoughTheBackgroundIsBusy) {
  std::string file;
  ASSERT_TRUE(Resources::Read("Sprites/Icon.png", file));
  Lockstep::Get() = {.on = true, .decodes = true};
  const Guard free([] { Lockstep::Get() = {}; });
  const auto texture = Texture::FromContent(file, "icon");
  texture->Open();
  // Enough scenes without being seen for the picture to give up its pixels, so that it has to be
  // decoded again.
  for (int scene = 0; scene < 6; ++scene) Gpu::RestUnseen();
  Lockstep::FinishWork();
  std::promise<void> gate;
  Detail::AddWork([opened = gate.get_future().share()] { opened.wait(); });
  texture->Open();
  EXPECT_FALSE(texture->IsReady()) << "no frame waits at once";
  // The gate stays shut throughout, so the picture that is ready after this pause can't have come
  // from the blocked worker. Open waits for the background only so long.
  std::this_thread::sleep_for(std::chrono::milliseconds(320));
  texture->Open();
  EXPECT_TRUE(texture->IsReady());
  gate.set_value();
  Lockstep::FinishWork();
}

// Holds a hidden window of 100 x 100 and a painter. Tests call Draw with what is to be painted and
// then read single pixels with At, or compare whole frames through `pixels`.
class PictureTest : public testing::Test {
 protected:
  // A machine without usable graphics skips these tests instead of failing them.
  void SetUp() override {
    try {
      Open();
    } catch (const std::exception& e) {
      GTEST_SKIP() << "nothing can be drawn on this machine: " << e.what();
    }
  }
  void Open() {
    // The old window must be gone before the new one is made; the assignment alone would have both
    // alive for a moment.
    window.reset();
    window = std::make_unique<Window>(Window::Options{"test", 100, 100, true});
  }
  template <class F>
  void Draw(const F& draw) {
    // One whole frame on black, seen through kView. The pixels are read after Show and replace
    // those of the last frame, so a test that compares frames has to copy them first.
    painter.Begin(100, 100, 1);
    painter.Clear(Color::Black());
    painter.SetView(kView);
    draw();
    painter.End();
    window->Show();
    pixels = window->Pixels();
  }
  /// Red, green and blue; y from below.
  std::array<int, 3> At(int x, int y) const {
    // The rows are stored from the top, four bytes to a pixel, so y is turned round: y = 0 is row
    // 99.
    const uint8_t* p = &pixels[static_cast<size_t>((99 - y) * 100 + x) * 4];
    return {p[0], p[1], p[2]};
  }
  // Counts by red alone, which is enough for white or light pictures on black.
  int Bright() const {
    int sum = 0;
    for (size_t i = 0; i < pixels.size(); i += 4) sum += pixels[i] > 128;
    return sum;
  }
  // Declared before the painter and so destroyed after it.
  std::unique_ptr<Window> window;
  Painter painter;
  std::vector<uint8_t> pixels;
};

constexpr std::array<int, 3> kRed{255, 0, 0}, kGreen{0, 255, 0}, kBlue{0, 0, 255}, kWhite{255, 255, 255},
    kBlack{0, 0, 0};

std::shared_ptr<Texture> FourColors() {
  std::vector<uint8_t> pixels;
  for (uint32_t c : {0xFF0000FFu, 0x00FF00FFu, 0x0000FFFFu, 0xFFFFFFFFu}) {  // red, green; below them blue, white
    // Takes the highest byte first, so 0x00FF00FF becomes 0, 255, 0, 255: opaque green.
    for (int shift : {24, 16, 8, 0}) pixels.push_back(static_cast<uint8_t>(c >> shift));
  }
  return Texture::FromPixels(2, 2, pixels);
}

TEST_F(PictureTest, WhatWasNotSeenForSomeScenesIsDecodedAnewForItsNextDrawing) {
  std::string file;
  ASSERT_TRUE(Resources::Read("Sprites/Icon.png", file));
  const auto texture = Texture::FromContent(file, "icon");
  const auto show = [&] { Fill(painter, texture, {0, 0, 100, 100}); };
  Draw(show);
  const std::vector<uint8_t> first = pixels;
  EXPECT_GT(Bright(), 0);
  // One scene without being drawn is not enough to lose the pixels; after five more they are gone.
  Gpu::RestUnseen();
  EXPECT_TRUE(texture->IsReady());
  for (int scene = 0; scene < 5; ++scene) Gpu::RestUnseen();
  std::promise<void> gate;
  // Blocks the worker, so that a quick decoding can't hide that the pixels were dropped.
  Detail::AddWork([opened = gate.get_future().share()] { opened.wait(); });
  EXPECT_FALSE(texture->IsReady());
  gate.set_value();
  Draw(show);
  // The picture that was decoded anew must equal the first one in every byte, and already in the
  // first frame that draws it.
  EXPECT_EQ(pixels, first);
}

TEST_F(PictureTest, DrawnSmallEachPixelIsTheMeanOfThoseThatItCovers) {
  SDL_Surface* stripes = SDL_CreateRGBSurfaceWithFormat(0, 640, 400, 24, SDL_PIXELFORMAT_RGB24);
  // White columns one pixel wide on black. Drawn at an eighth of the size, each pixel covers 8 x 8
  // of them, half white, so the mean is about 128; picking single pixels would give black or
  // white.
  for (int x = 0; x < stripes->w; x += 2) {
    const SDL_Rect stripe{x, 0, 1, stripes->h};
    SDL_FillRect(stripes, &stripe, 0xFFFFFF);
  }
  const std::string file = FileOf(stripes, false);
  SDL_FreeSurface(stripes);
  for (const auto& texture : {Texture::FromContent(file, "stripes"), Texture::FromBytes(file, "stripes")}) {
    Draw([&] { Fill(painter, texture, {0, 0, 80, 50}); });
    for (int x = 0; x < 80; ++x) EXPECT_NEAR(At(x, 25)[0], 128, 16) << x;
  }
}

TEST_F(PictureTest, WhoAsksForASpriteWakesItsPicture) {
  Draw([this] { Fill(painter, Resources::FindSprite("Sprites/Icon").texture, {0, 0, 100, 100}); });
  for (int scene = 0; scene < 6; ++scene) Gpu::RestUnseen();
  Lockstep::FinishWork();
  ASSERT_FALSE(Gpu::IsDecoding());
  std::promise<void> gate;
  Detail::AddWork([opened = gate.get_future().share()] { opened.wait(); });
  // Nothing is drawn here: the request alone has to start the decoding, so that the picture is on
  // its way before it is needed. The shut gate keeps that decoding from ending before the check.
  Resources::FindSprite("Sprites/Icon");
  EXPECT_TRUE(Gpu::IsDecoding());
  gate.set_value();
  Lockstep::FinishWork();
}

TEST_F(PictureTest, PicturesStandUprightAlsoThroughATargetAndInANewWindow) {
  const auto picture = FourColors();
  // The second round opens a new window while `picture` lives on, so its pixels must reach the new
  // window too. The target is made anew for each.
  for (const bool again : {false, true}) {
    if (again) Open();
    const auto target = RenderTarget::Make(50, 50);
    ASSERT_TRUE(target);
    Draw([&] {
      Fill(painter, picture, {0, 0, 50, 50});
      painter.PushClip({0, 0, 60, 100});
      painter.SetTarget(target.get());
      EXPECT_EQ(painter.Pixels(), (Vec2{50, 50}));
      painter.SetView(Mat4::Ortho(2, 2, -1, 1));
      // Within the target, only the left half and then the lower right quarter are painted, so its
      // upper right quarter stays empty.
      painter.PushClip({0, 0, 25, 50});
      Fill(painter, picture, {-1, -1, 2, 2});
      painter.PopClip();
      painter.PushClip({25, 0, 25, 25});
      Fill(painter, picture, {-1, -1, 2, 2});
      painter.SetTarget(nullptr);
      // Takes off the window's clip, not the one still open in the target: each has its own clips.
      // Were the window's clip still there, the picture below would end at x = 60 and At(95, 55)
      // would be black.
      painter.PopClip();
      painter.SetView(kView);
      Fill(painter, target->Picture(), {50, 50, 50, 50});
    });
    EXPECT_EQ(At(5, 45), kRed);
    EXPECT_EQ(At(45, 45), kGreen);
    EXPECT_EQ(At(5, 5), kBlue);
    EXPECT_EQ(At(45, 5), kWhite);
    EXPECT_EQ(At(55, 95), kRed);
    EXPECT_EQ(At(55, 55), kBlue);
    EXPECT_EQ(At(95, 55), kWhite);
    EXPECT_EQ(At(95, 95), kBlack);  // cut off within the target
  }
}

TEST_F(PictureTest, OnlyWhatHasChangedIsDrawnAgain) {
  Gpu::Opened(true);  // as if there were somebody to look at it
  const auto picture = FourColors();
  const auto target = RenderTarget::Make(50, 50);
  Color color;
  float width = 50;
  const auto outside = FourColors();
  // Draws the same scene with the current values and tells whether the painter needed any draw
  // call for it.
  const auto isDrawn = [&] {
    Draw([&] {
      Fill(painter, picture, {0, 0, width, 50}, color);
      // This clip has no height, so what is in it can't be seen.
      painter.PushClip({0, -10, 50, 0});  // like what lies below the end of a page
      Fill(painter, outside, {0, -10, 50, 10});
      painter.PopClip();
    });
    return painter.DrawCalls() > 0;
  };
  const auto changes = std::to_array<std::pair<const char*, std::function<void()>>>({
      {"a first picture", [] {}},
      {"another color", [&] { color = {1, 0, 0, 1}; }},
      {"another place", [&] { width = 60; }},
      {"other pixels", [&] { picture->Update(0, 0, 1, 1, std::array<uint8_t, 4>{0, 0, 0, 255}.data()); }},
      {"a window that was uncovered", [] { Gpu::shown = 0; }},
  });
  // The changes add up in this order. After each, the first frame must be drawn and the same frame
  // once more must not.
  for (const auto& [what, change] : changes) {
    change();
    EXPECT_TRUE(isDrawn()) << what;
    EXPECT_FALSE(isDrawn()) << what;
  }
  // Sixteen zero bytes make all four pixels transparent. The white quad below was not drawn
  // before, so the painter must not go on treating the picture as one that covers it.
  picture->Update(0, 0, 2, 2, std::array<uint8_t, 16>().data());
  Draw([&] {
    Fill(painter, nullptr, {0, 0, 100, 100}, Color::White());
    Fill(painter, picture, {0, 0, 100, 100});
  });
  EXPECT_EQ(At(5, 5), kWhite) << "seen through a picture that was opaque";
  // The window's own quad is the same each time and only the content of the target changes, so
  // that alone has to count as a change.
  const auto drawThroughTarget = [&] {
    painter.SetTarget(target.get());
    painter.Clear(color);
    painter.SetTarget(nullptr);
    Fill(painter, target->Picture(), {0, 0, 50, 50});
  };
  for (int i = 0; i < 3; ++i) {
    // The color is still the red set above, so green grows to about 51, 102 and 153.
    color.g += 0.2f;
    Draw(drawThroughTarget);
    EXPECT_NEAR(At(5, 5)[1], 255 * color.g, 1);
  }
}

TEST_F(PictureTest, AMenuRestsWhileOnlyWhatItHidesMoves) {
  Gpu::Opened(true);
  // `hole` is opaque in its left pixel and transparent in its right one.
  const auto picture = FourColors(), hole = Texture::FromPixels(2, 1, {255, 255, 255, 255, 0, 0, 0, 0});
  const Rect all{0, 0, 100, 100};
  const auto fill = [&](const auto& texture, Rect area = Rect{0, 0, 100, 100}, Color color = {}) {
    Fill(painter, texture, area, color);
  };
  // A menu rests only if one opaque quad covers each pixel of the window. Whatever leaves a row or
  // column open, lets something through or adds light must have the scene below it drawn anew.
  const struct {
    const char* what;
    bool rests;
    std::function<void()> draw;
  } menus[] = {
      {"a picture", true, [&] { fill(picture); }},
      {"a colour", true, [&] { fill(nullptr, all, Color::Black()); }},
      {"a larger one", true, [&] { fill(picture, {-20, -10, 130, 120}); }},
      {"one in a clip as large as the window", true,
       [&] {
         painter.PushClip(all);
         fill(picture);
         painter.PopClip();
       }},
      {"one that lacks a row", false, [&] { fill(picture, {0, 0, 100, 99}); }},
      {"one that lacks a column", false, [&] { fill(picture, {1, 0, 100, 100}); }},
      {"one that is cut off", false,
       [&] {
         painter.PushClip({0, 0, 100, 99});
         fill(picture);
         painter.PopClip();
       }},
      {"one with a hole", false, [&] { fill(hole); }},
      {"one that fades", false, [&] { fill(picture, all, Color{1, 1, 1, 0.99f}); }},
      {"light", false,
       [&] {
         painter.SetGlow(true);
         fill(picture);
         painter.SetGlow(false);
       }},
      {"one that an effect makes transparent", false,
       [&] {
         // The corners are changed after the quad was added, so whether it covers must be judged
         // by what they hold at the end of the frame.
         const size_t mark = painter.Mark();
         fill(picture);
         for (Vertex& corner : painter.Since(mark)) corner.color = Pack32({1, 1, 1, 0.5f});
       }},
  };
  for (const auto& menu : menus) {
    float place = 0;
    const auto isDrawn = [&] {
      // Something below the menu moves in each frame.
      place += 5;
      Draw([&] {
        fill(nullptr, {place, 0, 20, 100}, Color{1, 0, 0, 1});
        // The number of quads grows as well, by one per frame, so the painter can't simply compare
        // the frame quad by quad from the start.
        for (float x = 0; x < place; x += 5) fill(hole, {x, 0, 5, 5});
        menu.draw();
        fill(nullptr, {10, 10, 10, 10}, Color{0, 0, 1, 1});
      });
      return painter.DrawCalls() > 0;
    };
    isDrawn();
    isDrawn();  // now the textures are there
    // The third frame is the one that counts.
    EXPECT_EQ(isDrawn(), !menu.rests) << menu.what;
    // The window must show the whole menu even where the frame was not drawn again.
    EXPECT_EQ(At(15, 15), kBlue) << menu.what;
  }
}

TEST_F(PictureTest, AScreenThatOpensUnderACoverIsDrawnOnceBeforeItIsSeen) {
  Gpu::Opened(true);
  const auto texture = FourColors();
  // The texture must be uploaded in the very first frame, although the black quad hides it, so
  // that it is there when the cover goes. The last frame then needs no draw call.
  for (int frame = 0; frame < 3; ++frame) {
    Draw([&] {
      Fill(painter, texture, {0, 0, 50, 50});
      Fill(painter, nullptr, {0, 0, 100, 100}, Color::Black());
    });
    EXPECT_TRUE(texture->IsUploaded());
  }
  EXPECT_EQ(painter.DrawCalls(), 0);
}

TEST_F(PictureTest, WhatIsHiddenIsThereAtOnceWhenTheMenuGoes) {
  std::string file;
  ASSERT_TRUE(Resources::Read("Sprites/Icon.png", file));
  const auto texture = Texture::FromContent(file, "icon");
  for (int scene = 0; scene < 8; ++scene) {
    Draw([&] {
      Fill(painter, texture, {0, 0, 100, 100});
      // Seen only in the first scene and hidden in the seven after it. Being painted is enough to
      // keep the pixels, though nobody sees them.
      if (scene > 0) Fill(painter, nullptr, {0, 0, 100, 100}, Color::Black());
    });
    Gpu::RestUnseen();
  }
  std::promise<void> gate;
  // With the worker blocked, the picture can only be ready if it was never dropped.
  Detail::AddWork([opened = gate.get_future().share()] { opened.wait(); });
  EXPECT_TRUE(texture->IsReady());
  gate.set_value();
}

TEST_F(PictureTest, AlphaBlendsAlikeDirectlyAndThroughATarget) {
  const auto target = RenderTarget::Make(50, 50);
  // Half transparent white beside transparent black: no dark edge may show between them.
  const auto soft = Texture::FromPixels(2, 1, {255, 255, 255, 255, 0, 0, 0, 0});
  // The same two layers go straight onto white and into an empty target, which is then laid onto
  // the same white.
  auto layers = [&](Rect area) {
    Fill(painter, nullptr, area, {1, 0, 0, 0.5f});
    Fill(painter, soft, area, {1, 1, 1, 0.5f});
  };
  Draw([&] {
    painter.SetTarget(target.get());
    painter.SetView(Mat4::Ortho(2, 2, -1, 1));
    layers({-1, -1, 2, 2});
    painter.SetTarget(nullptr);
    painter.SetView(kView);
    Fill(painter, nullptr, {0, 0, 100, 100}, Color::White());
    layers({0, 0, 50, 50});
    Fill(painter, target->Picture(), {50, 0, 50, 50});
  });
  for (int x = 1; x < 50; x += 4) {
    // White, red and white again all have full red, so any loss here would be a dark edge.
    EXPECT_EQ(At(x, 20)[0], 255);
    for (int c = 0; c < 3; ++c) EXPECT_NEAR(At(x, 20)[c], At(x + 50, 20)[c], 2) << x;
  }
  // Half red on white leaves green at 127.5, and half white over that gives 191. On the
  // transparent side it stays at about 128.
  EXPECT_NEAR(At(2, 20)[1], 191, 2);
  EXPECT_NEAR(At(47, 20)[1], 128, 2);
}

TEST_F(PictureTest, TextsAreSharpAndOutliveTheirGlyphPages) {
  TextBlock block;
  TextStyle style = Sized(40);
  block.Set("一口", style, {100, 50});
  // The place is deliberately not on whole pixels; the strokes must be sharp all the same.
  auto paint = [&] { Draw([&] { block.Paint(painter, Mat4::Translate({0.3f, 20.4f, 0}), {10, 0}, Color::White()); }); };
  paint();
  const std::vector<uint8_t> first = pixels;
  // "一" is one stroke with clean edges: rows are either lit or dark, but for its ends.
  int lit = 0, grey = 0;
  for (int y = 0; y < 100; ++y) {
    // Goes up one column through the stroke: above 230 is lit, up to 25 is dark, and at most one
    // row may lie between.
    lit += At(30, y)[0] > 230;
    grey += At(30, y)[0] > 25 && At(30, y)[0] <= 230;
  }
  EXPECT_GE(lit, 2);
  EXPECT_LE(grey, 1);

  block.ShowOnly(1);
  paint();
  EXPECT_GT(Bright(), 0);
  // This point lies where the second sign stands when it is shown.
  EXPECT_EQ(At(55, 42), kBlack);
  block.ShowOnly(-1);

  // Enough other glyphs to fill all pages several times.
  for (int i = 0; i < 100; ++i) {
    TextBlock other;
    // A hundred sizes of ten signs each make a thousand different glyphs.
    other.Set("永遠の都に光あれ暁鐘", Sized(100 + static_cast<float>(i)), {2000, 300});
    Draw([&] { other.Paint(painter, Mat4(), {}, Color::White()); });
  }
  // The block was not set again, so it has to get its glyphs back by itself and look exactly as
  // before.
  paint();
  EXPECT_EQ(pixels, first);
}

TEST_F(PictureTest, ResourcesGiveSpritesAndStayInTheirFolder) {
  namespace fs = std::filesystem;
  // The folder is shared by the whole program, so it is put back at the end.
  const std::string before = Resources::Folder();
  const TempFolder own;
  const fs::path folder = own.path;
  fs::create_directories(folder / "content/Icons");
  auto write = [&](const char* name, std::string_view text) { std::ofstream(folder / name, std::ios::binary) << text; };
  Draw([&] { Fill(painter, FourColors(), {0, 0, 100, 100}); });
  ASSERT_TRUE(window->Screenshot((folder / "content/Icons/All.png").string()));
  fs::copy_file(folder / "content/Icons/All.png", folder / "content/One.png", fs::copy_options::overwrite_existing);
  write("content/Icons/All.atlas",
        "scale 2\nred 0 0 50 50\nblue 0 50 50 50 1 2 3 4\nwide 60 0 50 50\nred_dot 0 0 oops\n");
  // A picture with its own settings: 100 pixels at scale 4 give 25 units, and the border is left,
  // bottom, right, top.
  write("content/One.sprite", "scale 4\nborder 5 6 7 8\n");
  write("content/Story.txt", "昔々");
  // Lies beside the content folder and not in it, so no path may reach it.
  write("secret.txt", "no");
  Resources::SetFolder((folder / "content").string());
  Log::Taken();

  const auto& atlas = Resources::Atlas("Icons/All");
  ASSERT_EQ(atlas.size(), 2);
  EXPECT_THAT(Log::Taken(), testing::AllOf(testing::HasSubstr("Icons/All.atlas:4"), testing::HasSubstr(":5")));
  const Sprite blue = Resources::FindSprite("Icons/All/blue");
  EXPECT_EQ(blue, atlas[1]);
  EXPECT_EQ(blue.Size(), (Vec2{25, 25}));
  EXPECT_EQ((std::array{blue.left, blue.bottom, blue.right, blue.top}), (std::array{1.0f, 2.0f, 3.0f, 4.0f}));
  const Sprite one = Resources::FindSprite("One");
  EXPECT_EQ(one.Size(), (Vec2{25, 25}));
  EXPECT_EQ(one.top, 8);
  std::string text;
  EXPECT_TRUE(Resources::Text("Story", text));
  EXPECT_EQ(text, "昔々");
  EXPECT_FALSE(Resources::FindSprite("Icons/All/green"));
  // Paths that climb out, also by way of names that exist, an absolute path and an empty one: all
  // give nothing and log nothing.
  for (const char* path : {"../secret", "Icons/../../secret", "/etc/hostname", "Story/../../secret", ""}) {
    EXPECT_FALSE(Resources::Text(path, text)) << path;
    EXPECT_FALSE(Resources::Read(std::string(path) + ".txt", text)) << path;
  }
  EXPECT_EQ(Log::Taken(), "");

  Resources::SetFolder(before);
  // The sprite keeps its texture alive after the folder has changed. This draws the whole picture,
  // whose lower left quarter is blue.
  Draw([&] { Fill(painter, blue.texture, {0, 0, 100, 100}); });  // still there
  EXPECT_EQ(At(5, 5), kBlue);
}

}  // namespace
}  // namespace Engine

#include "engine/page/PageDocument.h"

#include <litehtml/litehtml.h>
#include <litehtml/url.h>

#include <ranges>
#include <set>

#include "engine/Utf8.h"
#include "engine/draw/LineBreak.h"
#include "engine/ui/Graphic.h"

#if __has_include(<litehtml/context.h>)
#define BEFORE_LITEHTML_0_9
#endif

namespace Engine {

namespace {

// How elements look that the page itself says nothing about.
constexpr const char* kStyle = R"(
html, body, address, article, aside, blockquote, center, dd, div, dl, dt, fieldset, figure, figcaption, footer, form,
header, hr, main, nav, ol, p, pre, section, ul, h1, h2, h3, h4, h5, h6 { display: block; }
head, title, meta, link, style, script, noscript, template, input, select, textarea, button, iframe, video, audio,
canvas, object { display: none; }
body { margin: 8px; }
p, ul, ol, dl { margin: 1em 0; }
ul, ol { padding-left: 1.6em; } li { display: list-item; } ul { list-style-type: disc; } ol { list-style-type: decimal; }
dd, blockquote { margin-left: 2em; }
h1 { font-size: 2em; margin: 0.67em 0; } h2 { font-size: 1.5em; margin: 0.75em 0; }
h3 { font-size: 1.17em; margin: 0.83em 0; } h4, h5, h6 { margin: 1.1em 0; }
h1, h2, h3, h4, h5, h6, b, strong, th { font-weight: bold; }
small { font-size: 0.83em; } big { font-size: 1.17em; } u, ins { text-decoration: underline; }
s, strike, del { text-decoration: line-through; } center { text-align: center; } pre { white-space: pre; }
a:link { color: #2255cc; text-decoration: underline; }
hr { border-top: 1px solid #808080; margin: 0.5em 0; }
img, br { display: inline-block; }
table { display: table; border-collapse: separate; border-spacing: 2px; }
thead { display: table-header-group; } tbody { display: table-row-group; } tfoot { display: table-footer-group; }
tr { display: table-row; } td, th { display: table-cell; padding: 1px; vertical-align: middle; }
th { text-align: center; } caption { display: table-caption; text-align: center; }
)";

struct PageFont {
  TextStyle style;
  unsigned int lines = 0;  // below, through, above
  float height = 0, descent = 0;
};

Color ToColor(litehtml::web_color c) {
  return {static_cast<float>(c.red) / 255, static_cast<float>(c.green) / 255, static_cast<float>(c.blue) / 255,
          static_cast<float>(c.alpha) / 255};
}

std::string AddressOf(const auto& url) {
  if constexpr (requires { url.str(); }) {
    return url.str();
  } else {
    return url.string();  // before litehtml 0.9
  }
}

}  // namespace

struct PageDocument::Container final : litehtml::document_container {
  std::string address, html;
  std::function<void(const std::string&)> need;
  std::map<std::string, std::string> sheets;
  std::map<std::string, std::shared_ptr<Texture>> pictures;
  std::set<std::string> asked;
  std::map<std::pair<const PageFont*, std::string>, TextBlock> words;
  litehtml::document::ptr document;
  Vec2 visible;
  std::string clicked;

  // While it is painted.
  const PaintState* state = nullptr;
  Vec2 origin;

  ~Container() { document.reset(); }

  void Build() {
    words.clear();
    document.reset();
#ifdef BEFORE_LITEHTML_0_9
    static litehtml::context context = [] {
      litehtml::context styled;
      styled.load_master_stylesheet(kStyle);
      return styled;
    }();
    document = litehtml::document::createFromUTF8(html.c_str(), this, &context);
#else
    document = litehtml::document::createFromString(html.c_str(), this, kStyle);
#endif
    Layout();
  }
  void Layout() {
    if (visible.x >= 1) document->render(static_cast<int>(visible.x));
  }
  std::string Resolve(const char* reference, const char* base) const {
    const litehtml::url page(address);
    const litehtml::url own = base && *base ? litehtml::resolve(page, litehtml::url(base)) : page;
    return AddressOf(litehtml::resolve(own, litehtml::url(reference ? reference : "")));
  }
  void Ask(const std::string& wanted) {
    if (asked.insert(wanted).second) need(wanted);
  }
  std::shared_ptr<Texture> Picture(const std::string& source, const std::string& base) {
    const auto found = pictures.find(Resolve(source.c_str(), base.c_str()));
    return found == pictures.end() ? nullptr : found->second;
  }

  // Painting.
  Rect AreaOf(const litehtml::position& at) const {
    return {origin.x + static_cast<float>(at.x), origin.y - static_cast<float>(at.y + at.height),
            static_cast<float>(at.width), static_cast<float>(at.height)};
  }
  void Fill(const std::shared_ptr<Texture>& texture, const litehtml::position& at, Color color) {
    color.a *= state->alpha;
    PaintQuad(*state, texture, AreaOf(at), {0, 1}, {1, 0}, Pack32(color));
  }

  // What the layout asks and orders.
  litehtml::uint_ptr create_font(const char*, int size, int weight, litehtml::font_style, unsigned int decoration,
                                 litehtml::font_metrics* metrics) override {
    auto font = std::make_unique<PageFont>();
    font->style.font = weight >= 600 ? "SansBold" : "Sans";
    font->style.size = static_cast<float>(std::clamp(size, 1, 200));
    font->style.align = TextAlign::MiddleLeft;
    font->style.wrap = font->style.tags = false;
    font->lines = decoration;
    font->height = std::ceil(TextBlock::Measure("口", font->style, 0).y);
    font->descent = std::round(font->height * 0.2f);
    if (metrics) {
      metrics->height = static_cast<int>(font->height);
      metrics->descent = static_cast<int>(font->descent);
      metrics->ascent = metrics->height - metrics->descent;
      metrics->x_height = size / 2;
      metrics->draw_spaces = decoration != 0;
    }
    return reinterpret_cast<litehtml::uint_ptr>(font.release());
  }
  /// A line can end only between two words, so those end wherever the line of any other text may.
  void split_text(const char* text, const std::function<void(const char*)>& onWord,
                  const std::function<void(const char*)>& onSpace) override {
    std::string word;
    const auto endWord = [&] {
      if (!word.empty()) onWord(std::exchange(word, {}).c_str());
    };
    char32_t before = 0;
    for (std::string_view rest = text; !rest.empty();) {
      const std::string_view from = rest;
      const char32_t code = TakeCharacter(rest);
      const std::string sign(from.substr(0, from.size() - rest.size()));
      const bool isSpace = std::string_view(" \t\n\r\f").find(sign) != std::string_view::npos;
      if (isSpace || MayBreak(before, code)) endWord();
      isSpace ? onSpace(sign.c_str()) : void(word += sign);
      before = code;
    }
    endWord();
  }
  void delete_font(litehtml::uint_ptr font) override { delete reinterpret_cast<PageFont*>(font); }
  int text_width(const char* text, litehtml::uint_ptr font) override {
    // A space at an end has no width of its own in a text block.
    const TextStyle& style = reinterpret_cast<PageFont*>(font)->style;
    const float both = TextBlock::Measure("|" + std::string(text) + "|", style, 0).x;
    return static_cast<int>(std::lround(both - TextBlock::Measure("||", style, 0).x));
  }
  void draw_text(litehtml::uint_ptr, const char* text, litehtml::uint_ptr handle, litehtml::web_color color,
                 const litehtml::position& at) override {
    const PageFont& font = *reinterpret_cast<PageFont*>(handle);
    TextBlock& word = words[{&font, text}];
    const Vec2 box(static_cast<float>(at.width), static_cast<float>(at.height));
    word.Set(text, font.style, box);
    Color tint = ToColor(color);
    word.Paint(state->painter, state->place,
               origin + Vec2{static_cast<float>(at.x), -static_cast<float>(at.y + at.height)},
               tint.WithAlpha(tint.a * state->alpha));
    const int base = at.y + at.height - static_cast<int>(font.descent);
    if (font.lines & litehtml::font_decoration_underline) Fill(nullptr, {at.x, base + 2, at.width, 1}, tint);
    if (font.lines & litehtml::font_decoration_linethrough) {
      Fill(nullptr, {at.x, base - static_cast<int>(font.style.size * 0.35f), at.width, 1}, tint);
    }
    if (font.lines & litehtml::font_decoration_overline) Fill(nullptr, {at.x, at.y, at.width, 1}, tint);
  }
  int pt_to_px(int pt) const override { return pt * 4 / 3; }
  int get_default_font_size() const override { return 16; }
  const char* get_default_font_name() const override { return "Sans"; }
  void draw_list_marker(litehtml::uint_ptr hdc, const litehtml::list_marker& marker) override {
    if (marker.marker_type >= litehtml::list_style_type_armenian && marker.font) {
      // Numbers end before the text, as wide as they are.
      const std::string number = std::to_string(marker.index) + ".";
      litehtml::position at = marker.pos;
      at.width = text_width(number.c_str(), marker.font);
      at.x = marker.pos.x + marker.pos.width - at.width;
      at.height = static_cast<int>(reinterpret_cast<PageFont*>(marker.font)->height);
      draw_text(hdc, number.c_str(), marker.font, marker.color, at);
    } else {
      Fill(nullptr, marker.pos, ToColor(marker.color));
    }
  }
  void load_image(const char* source, const char* base, bool) override {
    const std::string wanted = Resolve(source, base);
    if (!pictures.contains(wanted)) Ask(wanted);
  }
  void get_image_size(const char* source, const char* base, litehtml::size& size) override {
    if (const auto picture = Picture(source, base ? base : "")) {
      size.width = picture->Width();
      size.height = picture->Height();
    }
  }
  void DrawBackground(const litehtml::background_paint& paint) {
    if (paint.color.alpha) Fill(nullptr, paint.clip_box, ToColor(paint.color));
    const auto picture = paint.image.empty() ? nullptr : Picture(paint.image, paint.baseurl);
    if (!picture) return;
    PushClip(*state, AreaOf(paint.clip_box));
    Fill(picture, {paint.position_x, paint.position_y, paint.image_size.width, paint.image_size.height},
         Color::White());
    state->painter.PopClip();
  }
  void draw_borders(litehtml::uint_ptr, const litehtml::borders& borders, const litehtml::position& at, bool) override {
    auto side = [&](const litehtml::border& border, litehtml::position line) {
      if (border.width > 0 && border.style > litehtml::border_style_hidden) Fill(nullptr, line, ToColor(border.color));
    };
    side(borders.top, {at.x, at.y, at.width, borders.top.width});
    side(borders.bottom, {at.x, at.bottom() - borders.bottom.width, at.width, borders.bottom.width});
    side(borders.left, {at.x, at.y, borders.left.width, at.height});
    side(borders.right, {at.right() - borders.right.width, at.y, borders.right.width, at.height});
  }
#ifdef BEFORE_LITEHTML_0_9
  void draw_background(litehtml::uint_ptr, const litehtml::background_paint& paint) override { DrawBackground(paint); }
  void set_clip(const litehtml::position& at, const litehtml::border_radiuses&, bool, bool) override {
    PushClip(*state, AreaOf(at));
  }
#else
  void draw_background(litehtml::uint_ptr, const std::vector<litehtml::background_paint>& layers) override {
    for (const auto& paint : std::views::reverse(layers)) DrawBackground(paint);
  }
  void set_clip(const litehtml::position& at, const litehtml::border_radiuses&) override {
    PushClip(*state, AreaOf(at));
  }
#endif
  void del_clip() override { state->painter.PopClip(); }
  void set_caption(const char*) override {}
  void set_base_url(const char* base) override { address = Resolve(base, nullptr); }
  void link(const litehtml::document::ptr&, const litehtml::element::ptr&) override {}
  void on_anchor_click(const char* reference, const litehtml::element::ptr&) override {
    clicked = Resolve(reference, nullptr);
  }
  void set_cursor(const char*) override {}
  void transform_text(std::string&, litehtml::text_transform) override {}
  void import_css(std::string& text, const std::string& reference, std::string& base) override {
    const std::string wanted = Resolve(reference.c_str(), base.c_str());
    const auto sheet = sheets.find(wanted);
    if (sheet == sheets.end()) return Ask(wanted);
    text = sheet->second;
    base = wanted;
  }
  void get_client_rect(litehtml::position& client) const override {
    client = {0, 0, static_cast<int>(visible.x), static_cast<int>(visible.y)};
  }
  std::shared_ptr<litehtml::element> create_element(const char*, const litehtml::string_map&,
                                                    const litehtml::document::ptr&) override {
    return nullptr;
  }
  void get_media_features(litehtml::media_features& media) const override {
    media.type = litehtml::media_type_screen;
    media.width = media.device_width = static_cast<int>(visible.x);
    media.height = media.device_height = static_cast<int>(visible.y);
    media.color = 8;
    media.resolution = 96;
  }
  void get_language(std::string& language, std::string& culture) const override {
    language = "ja";
    culture = "";
  }
};

PageDocument::PageDocument(std::string address, std::string html, std::function<void(const std::string&)> need)
    : m_Container(std::make_unique<Container>()) {
  m_Container->address = std::move(address);
  m_Container->html = std::move(html);
  m_Container->need = std::move(need);
  m_Container->Build();
}
PageDocument::~PageDocument() = default;

void PageDocument::Give(const std::string& address, std::shared_ptr<Texture> picture) {
  if (picture) m_Container->pictures[address] = std::move(picture);
  m_Container->Layout();
}
void PageDocument::Give(const std::string& address, std::string sheet) {
  m_Container->sheets[address] = std::move(sheet);
  m_Container->Build();
}

void PageDocument::SetSize(Vec2 visible) {
  if (m_Container->visible == visible) return;
  m_Container->visible = visible;
  m_Container->document->media_changed();
  m_Container->Layout();
}

float PageDocument::Height() const { return static_cast<float>(m_Container->document->height()); }

void PageDocument::Paint(const PaintState& state, Vec2 origin) {
  Container& c = *m_Container;
  c.state = &state;
  c.origin = origin;
  // Only what the clip leaves of it: news pages are long.
  litehtml::position seen(0, 0, static_cast<int>(c.visible.x), c.document->height());
  if (const Rect* clip = state.painter.Clip()) {
    const Mat4 view = state.painter.View() * state.place;
    auto toPage = [&](float pixel) {
      const float y = (pixel / state.painter.Pixels().y * 2 - 1 - view.m[1][3]) / view.m[1][1];
      return static_cast<int>(origin.y - y);
    };
    if (view.m[1][1] > 0 && view.m[1][0] == 0) {
      seen.y = toPage(clip->y + clip->height) - 1;
      seen.height = toPage(clip->y) + 1 - seen.y;
    }
  }
  c.document->draw(0, 0, 0, &seen);
  c.state = nullptr;
}

std::string PageDocument::LinkAt(Vec2 point) {
  const int x = static_cast<int>(point.x), y = static_cast<int>(point.y);
  litehtml::position::vector changed;
  m_Container->clicked.clear();
  m_Container->document->on_mouse_over(x, y, x, y, changed);
  m_Container->document->on_lbutton_down(x, y, x, y, changed);
  m_Container->document->on_lbutton_up(x, y, x, y, changed);
  m_Container->document->on_mouse_leave(changed);
  return std::exchange(m_Container->clicked, {});
}

}  // namespace Engine

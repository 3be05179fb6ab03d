/*
 * Finds and opens fonts, measures their characters and draws glyphs into shared texture pages.
 * `Font::Get` makes a font once for each name and puts another in place of a missing one; `Find`
 * turns a character into a glyph, which may belong to another font. `Glyphs::Get` then looks for a
 * finished bitmap of that glyph, size, step and outline; if there is none, it lets FreeType draw
 * one, grows it for an outline and has `Place` find room. Cached bitmaps and pages belong
 * together: when a page is dropped, its bitmaps leave the cache too.
 */
#include "engine/draw/Font.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_OUTLINE_H
#include FT_TRUETYPE_TABLES_H

#include <filesystem>

#include "engine/Log.h"
#include "engine/Resources.h"

namespace Engine {

namespace {

FT_Library Library() {
  static const FT_Library library = [] {
    FT_Library made = nullptr;
    FT_Init_FreeType(&made);
    return made;
  }();
  return library;
}

/// The content folder may bring its own; else the system's.
std::string FindFile(const std::string& name) {
  const std::string folders[] = {Resources::Folder() + "/fonts/", "/usr/share/fonts/opentype/noto/",
                                 "/usr/share/fonts/noto-cjk/",    "/usr/share/fonts/google-noto-cjk/",
                                 "/usr/share/fonts/noto/",        "/system/fonts/"};
  for (const std::string& folder : folders) {
    for (const char* type : {".ttc", ".otf", ".ttf"}) {
      std::error_code error;
      if (std::filesystem::is_regular_file(folder + name + type, error)) return folder + name + type;
    }
  }
  return "";
}

}  // namespace

bool Font::Open(const std::string& file) {
  if (file.empty() || FT_New_Face(Library(), file.c_str(), 0, &m_Face) != 0) return false;
  // A collection holds the same signs in the shapes of several countries.
  auto isJapanese = [](FT_Face face) {
    return face->family_name && std::string_view(face->family_name).ends_with(" JP");
  };
  // The first face stays unless a later one is Japanese. After a swap `other` holds the former
  // face, so the one that isn't needed is freed in both cases.
  for (FT_Long i = 1; i < m_Face->num_faces && !isJapanese(m_Face); ++i) {
    FT_Face other = nullptr;
    if (FT_New_Face(Library(), file.c_str(), i, &other) != 0) break;
    if (isJapanese(other)) std::swap(m_Face, other);
    FT_Done_Face(other);
  }
  const auto em = static_cast<float>(m_Face->units_per_EM);
  if (!FT_IS_SCALABLE(m_Face) || em <= 0) {
    FT_Done_Face(std::exchange(m_Face, nullptr));
    return false;
  }
  m_File = file;
  // The descender lies below the line and is negative: 880 and -120 with an em of 1000 give a
  // height of 1, and as typographic values a middle of 0.38.
  m_Height = static_cast<float>(m_Face->ascender - m_Face->descender) / em;
  if (const auto* os2 = static_cast<const TT_OS2*>(FT_Get_Sfnt_Table(m_Face, FT_SFNT_OS2)); os2 && os2->sTypoAscender) {
    m_Middle = static_cast<float>(os2->sTypoAscender + os2->sTypoDescender) / 2 / em;
  }
  return true;
}

Font& Font::Get(const std::string& name) {
  static std::unordered_map<std::string, std::unique_ptr<Font>> fonts;
  std::unique_ptr<Font>& font = fonts[name];
  if (font) return *font;
  // The slot is filled before anything else is asked for, because the calls below come back here.
  // A missing "SansBold" asks for "Sans", which asks for its bold and must find this one instead
  // of starting over.
  font.reset(new Font);
  static constexpr std::pair<std::string_view, const char*> kNames[] = {{"Sans", "NotoSansCJK-Regular"},
                                                                        {"SansBold", "NotoSansCJK-Bold"},
                                                                        {"Serif", "NotoSerifCJK-Regular"},
                                                                        {"SerifBold", "NotoSerifCJK-Bold"}};
  std::string file;
  for (const auto& [own, system] : kNames) {
    if (own == name) file = FindFile(system);
  }
  if (file.empty() && Resources::Exists(name)) file = Resources::Folder() + "/" + name;
  const bool bold = name.ends_with("Bold");
  if (!font->Open(file)) {
    // A bold name falls back to the same name without "Bold" and is thickened, others fall back to
    // "Sans". A missing "Sans" stays without a face, and its glyphs become boxes.
    const std::string other = bold ? name.substr(0, name.size() - 4) : name != "Sans" ? "Sans" : "";
    Log::Warning("font " + name + " is missing" + (other.empty() ? "" : ", " + other + " takes its place"));
    if (!other.empty()) font->m_Thicken = font->Open(Get(other).m_File) && bold;
  }
  // Comes last, when `m_File` is known: a bold font that is missing opens the file of this one.
  font->m_Bold = bold ? font.get() : &Get(name == "Serif" ? "SerifBold" : "SansBold");
  return *font;
}

const Font::Glyph& Font::Find(char32_t character) {
  const auto found = m_Glyphs.find(character);
  if (found != m_Glyphs.end()) return found->second;
  Glyph glyph{this, m_Face ? FT_Get_Char_Index(m_Face, character) : 0, character < 0x2E80 ? 0.6f : 1.0f};
  if (m_Face && !glyph.index) {
    // A font for titles or numbers needn't have all signs.
    Font& all = Get("Sans");
    // "Sans" doesn't search further, so this ends. If it lacks the character too, the glyph keeps
    // index 0, the font's sign for missing ones.
    if (&all != this && all.m_File != m_File && all.Find(character).index) glyph = all.Find(character);
  }
  FT_Fixed advance = 0;
  // A borrowed glyph was already measured by its own font. FT_LOAD_NO_SCALE gives font units,
  // hence the division by the em.
  if (glyph.font == this && m_Face && FT_Get_Advance(m_Face, glyph.index, FT_LOAD_NO_SCALE, &advance) == 0) {
    glyph.advance = static_cast<float>(advance) / static_cast<float>(m_Face->units_per_EM);
  }
  return m_Glyphs.emplace(character, glyph).first->second;
}

// Glyphs.

namespace {

// All that tells one drawn glyph from another. Whole numbers let nearly equal sizes share a
// bitmap: 12.5 pixels are 800.
struct Key {
  const Font* font;
  uint32_t index;
  uint16_t size;          // 1/64 pixels
  uint8_t step, outline;  // 1/8 pixels
  bool operator==(const Key&) const = default;
};
struct KeyHash {
  size_t operator()(const Key& key) const {
    const uint64_t low = key.index | static_cast<uint64_t>(key.size) << 24 | static_cast<uint64_t>(key.step) << 40 |
                         static_cast<uint64_t>(key.outline) << 44;
    return (low ^ reinterpret_cast<uintptr_t>(key.font) << 8) * 0x9E3779B97F4A7C15u >> 16;
  }
};

/// Pages are filled row by row; a row takes glyphs of about its height.
struct Sheet {
  struct Row {
    int y, height, used;
  };
  std::shared_ptr<Glyphs::Page> page;
  std::vector<Row> rows;

  bool Take(int width, int height, int& x, int& y) {
    constexpr int kSize = Glyphs::kPageSize;
    const int rounded = (height + 3) / 4 * 4;
    for (Row& row : rows) {
      // A row 24 high takes rounded heights of 20 and 24; 16 is less than three quarters of it and
      // would waste too much.
      if (rounded > row.height || rounded * 4 < row.height * 3 || row.used + width > kSize) continue;
      x = row.used, y = row.y;
      row.used += width;
      return true;
    }
    const int top = rows.empty() ? 0 : rows.back().y + rows.back().height;
    if (top + rounded > kSize) return false;
    rows.push_back({top, rounded, width});
    x = 0, y = top;
    return true;
  }
};

/// Coverage of a glyph, one byte for each pixel.
struct Shape {
  int left = 0, top = 0, width = 0, height = 0;
  std::vector<uint8_t> pixels;
};

// Stands in when a font has no face: an empty frame, 10 by 16 at 20 pixels. It is at least 3 by 3,
// so that there is an inside.
Shape Box(float pixels) {
  const int height = static_cast<int>(pixels * 0.8f), width = static_cast<int>(pixels * 0.5f);
  Shape shape{1, height, std::max(3, width), std::max(3, height), {}};
  shape.pixels.assign(static_cast<size_t>(shape.width) * shape.height, 255);
  for (int y = 1; y + 1 < shape.height; ++y) {
    std::fill_n(shape.pixels.begin() + y * shape.width + 1, shape.width - 2, static_cast<uint8_t>(0));
  }
  return shape;
}

/// Grown by `reach` pixels on all sides.
Shape Grow(const Shape& from, float reach) {
  const int edge = static_cast<int>(std::ceil(reach));
  Shape to{from.left - edge, from.top + edge, from.width + 2 * edge, from.height + 2 * edge, {}};
  to.pixels.resize(static_cast<size_t>(to.width) * to.height);
  for (int dy = -edge; dy <= edge; ++dy) {
    for (int dx = -edge; dx <= edge; ++dx) {
      const float distance = std::sqrt(static_cast<float>(dx * dx + dy * dy));
      // A half covered pixel is an edge in its middle: what it gives depends on how far the edge reaches.
      const auto more = static_cast<int>((reach - distance) * 255);
      // From here on even a full pixel gives nothing. With a reach of 1.5, `more` is 127 at
      // distance 1, and a full pixel stays full; at distance 2 it is -127 and leaves 128.
      if (more <= -255) continue;
      for (int y = 0; y < from.height; ++y) {
        const uint8_t* source = from.pixels.data() + static_cast<size_t>(y) * from.width;
        uint8_t* target = to.pixels.data() + static_cast<size_t>(y + edge + dy) * to.width + edge + dx;
        for (int x = 0; x < from.width; ++x) {
          const int covered = source[x] ? std::clamp(source[x] + more, 0, 255) : 0;
          // Where several pixels reach the same place, the strongest counts, not their sum.
          target[x] = std::max(target[x], static_cast<uint8_t>(covered));
        }
      }
    }
  }
  return to;
}

std::unordered_map<Key, Glyphs::Bitmap, KeyHash> s_Bitmaps;
std::vector<Sheet> s_Sheets;

}  // namespace

/// Finds room on a page.
static Glyphs::Bitmap Place(const Shape& shape, uint64_t frame) {
  // One pixel of margin on each side, which the update leaves alone: a shape of 10 by 14 takes 12
  // by 16.
  Glyphs::Bitmap bitmap{nullptr, shape.left - 1, shape.top + 1, 0, 0, shape.width + 2, shape.height + 2};
  auto put = [&](Sheet& sheet) {
    if (!sheet.Take(bitmap.width, bitmap.height, bitmap.x, bitmap.y)) return false;
    sheet.page->texture->Update(bitmap.x + 1, bitmap.y + 1, shape.width, shape.height, shape.pixels.data());
    bitmap.page = sheet.page;
    return true;
  };
  for (size_t i = s_Sheets.size(); i-- > 0;) {
    if (put(s_Sheets[i])) return bitmap;
  }
  constexpr size_t kUsualPages = 4;
  if (s_Sheets.size() >= kUsualPages) {
    const auto oldest = std::min_element(s_Sheets.begin(), s_Sheets.end(),
                                         [](const Sheet& a, const Sheet& b) { return a.page->seen < b.page->seen; });
    // What is on screen stays: then there is one page more.
    if (oldest->page->seen + 1 < frame) {
      // The bitmaps go first, while the page can still be compared. A reference that `Glyphs::Get`
      // gave out to one of them ends here.
      std::erase_if(s_Bitmaps, [&](const auto& entry) { return entry.second.page == oldest->page; });
      oldest->page->texture = nullptr;
      s_Sheets.erase(oldest);
    }
  }
  auto page = std::make_shared<Glyphs::Page>();
  page->texture = Texture::FromPixels(Glyphs::kPageSize, Glyphs::kPageSize, {}, Texture::Format::Alpha);
  s_Sheets.push_back({std::move(page), {}});
  put(s_Sheets.back());
  return bitmap;
}

const Glyphs::Bitmap& Glyphs::Get(const Font::Glyph& glyph, float pixels, int step, float outline) {
  Font& font = *glyph.font;
  const Key key{&font, glyph.index, static_cast<uint16_t>(std::min(pixels, kMostPixels) * 64 + 0.5f),
                static_cast<uint8_t>(step), static_cast<uint8_t>(std::clamp(outline * 8 + 0.5f, 0.0f, 255.0f))};
  const auto found = s_Bitmaps.find(key);
  if (found != s_Bitmaps.end()) {
    if (found->second.page) Saw(*found->second.page);
    return found->second;
  }
  Shape shape;
  // From the rounded key, not from `pixels`, so that the bitmap doesn't depend on who asked first.
  const float size = static_cast<float>(key.size) / 64;
  if (!font.m_Face) {
    shape = Box(size);
  } else {
    // A face has one size at a time. At 72 dots per inch a point is a pixel, so the key's 1/64
    // pixels fit as they are.
    if (font.m_Size != size) FT_Set_Char_Size(font.m_Face, 0, key.size, 72, 72);
    font.m_Size = size;
    // Hinted upright only: strokes get sharp and widths stay.
    if (FT_Load_Glyph(font.m_Face, glyph.index, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT) == 0 &&
        font.m_Face->glyph->format == FT_GLYPH_FORMAT_OUTLINE) {
      const FT_GlyphSlot slot = font.m_Face->glyph;
      // At 24 pixels this is 1536 / 24 = 64 units, one pixel.
      if (font.m_Thicken) FT_Outline_Embolden(&slot->outline, key.size / 24);
      FT_Outline_Translate(&slot->outline, step * 64 / kSteps, 0);
      if (FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL) == 0) {
        const FT_Bitmap& bitmap = slot->bitmap;
        shape = {
            slot->bitmap_left, slot->bitmap_top, static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows), {}};
        // Row by row, since `pitch` may be more than the width.
        for (int y = 0; y < shape.height; ++y) {
          const uint8_t* row = bitmap.buffer + static_cast<ptrdiff_t>(y) * bitmap.pitch;
          shape.pixels.insert(shape.pixels.end(), row, row + shape.width);
        }
      }
    }
  }
  Bitmap bitmap;
  if (shape.width > 0 && shape.height > 0) {
    bitmap = Place(key.outline ? Grow(shape, static_cast<float>(key.outline) / 8) : shape, s_Frame);
    if (bitmap.page) Saw(*bitmap.page);
  }
  // Empty bitmaps are kept as well, so a space isn't loaded again each time.
  return s_Bitmaps.emplace(key, std::move(bitmap)).first->second;
}

}  // namespace Engine

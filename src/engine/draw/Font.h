#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <unordered_map>

#include "engine/draw/Texture.h"

struct FT_FaceRec_;

namespace Engine {

/// A font file. Sizes in ems: times the text's size they are layout units.
class Font {
 public:
  struct Glyph {
    Font* font = nullptr;  // the one that has it; 0 in a font is its box for missing ones
    uint32_t index = 0;
    float advance = 0;
  };

  /// "Sans", "Serif", "SansBold", "SerifBold" or a font file of the content folder. Never fails: "Sans" takes the place
  /// of a missing one, and boxes that of all glyphs when there is no font at all.
  static Font& Get(const std::string& name);
  Font& Bold() { return *m_Bold; }

  const Glyph& Find(char32_t character);
  /// A line's parts above and below the baseline. Their middle is the middle of Japanese signs, so that a text stands
  /// in the middle of its button.
  float Above() const { return m_Middle + m_Height / 2; }
  float Below() const { return m_Height / 2 - m_Middle; }
  /// The middle of a sign of one em.
  float Middle() const { return m_Middle; }

 private:
  friend class Glyphs;
  Font() = default;
  bool Open(const std::string& file);
  std::string m_File;
  FT_FaceRec_* m_Face = nullptr;
  Font* m_Bold = nullptr;
  bool m_Thicken = false;  // a bold font that had to be made from the regular one
  float m_Middle = 0.38f, m_Height = 1.45f;
  float m_Size = 0;  // pixels, as last set
  std::unordered_map<char32_t, Glyph> m_Glyphs;
};

/// Drawn glyphs, in pictures that all texts share.
class Glyphs {
 public:
  /// A picture full of glyphs. When room is needed, the one that was not seen for longest gives up its texture.
  struct Page {
    std::shared_ptr<Texture> texture;
    uint64_t seen = 0;  // the frame in which it was last drawn
  };
  struct Bitmap {
    std::shared_ptr<Page> page;               // null for blanks
    int left = 0, top = 0;                    // pixels from the pen to the upper left corner, y up
    int x = 0, y = 0, width = 0, height = 0;  // within the page; an empty edge of one pixel is part of it
  };
  static constexpr int kSteps = 4;           // places between two pixels where a glyph may begin
  static constexpr float kMostPixels = 200;  // larger ones are stretched
  static constexpr int kPageSize = 1024;

  /// `step` of kSteps to the right. `outline` in pixels: the glyph grown by so much on all sides.
  static const Bitmap& Get(const Font::Glyph& glyph, float pixels, int step, float outline);
  /// A new frame begins.
  static void NextFrame() { ++s_Frame; }
  static void Saw(Page& page) { page.seen = s_Frame; }

 private:
  inline static uint64_t s_Frame = 1;
};

}  // namespace Engine

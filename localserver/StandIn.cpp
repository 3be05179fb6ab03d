// Coloured cards with a number, so that every screen has something to show.
#include "localserver/StandIn.h"

#include <SDL_image.h>

#include <fstream>

#include "assets/AssetName.h"
#include "base/Codec.h"
#include "core/definitions/RixDef.h"
#include "core/records/MasterRows.h"
#include "core/units/UnitUtility.h"
#include "engine/Resources.h"

namespace LocalServer {

using namespace Tessmoor::Rix;

namespace {

// Makes a picture and an atlas for each path that the master tables and some fixed lists of
// screens lead to. `DrawStandIns` reads the rows and builds the paths, `Drawer` drops those that
// are already there, and `Draw` paints a small PNG whose colour and digits both come from the
// label. The atlas carries the scale, so that a small picture still counts with its full layout
// size. The pictures are returned as files in memory; nothing is written to disk.
constexpr int kMostPixels = 96;  // of the longer side; the atlas says how large the picture counts

// Three columns of five dots for each digit, row by row.
constexpr uint16_t kDigits[] = {0b111101101101111, 0b010110010010111, 0b111001111100111, 0b111001111001111,
                                0b101101111001001, 0b111100111001111, 0b111100111101111, 0b111001010010010,
                                0b111101111101111, 0b111101111001111};

uint32_t Colour(uint32_t number, int light) {
  number *= 2654435761u;
  // Six bits of the mixed number add 0 to 63 to `light`. The callers pass at most 150, so a
  // channel stays at or below 213 and never spills into the next.
  const auto part = [&](int shift) { return uint32_t(light + int(number >> shift & 63)); };
  return 0xFF000000u | part(8) << 16 | part(16) << 8 | part(24);  // A, B, G, R
}

std::string Draw(int width, int height, const std::string& label) {
  std::vector<uint32_t> pixels(static_cast<size_t>(width * height));
  const auto number = static_cast<uint32_t>(std::hash<std::string>()(label));
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      const bool edge = x < 2 || y < 2 || x >= width - 2 || y >= height - 2;
      pixels[static_cast<size_t>(y * width + x)] = Colour(number, edge ? 30 : 150 - 50 * y / height);
    }
  }
  // Each digit is three dots and a gap, and the last gap doesn't count: "12" on a width of 20
  // starts at 6 and fills 6 to 12.
  int left = (width - static_cast<int>(label.size()) * 4 + 1) / 2;
  for (char digit : label) {
    for (int dot = 0; dot < 15; ++dot) {
      const int x = left + dot % 3, y = height / 2 - 2 + dot / 3;
      // The highest of the 15 bits is the top left dot. Other characters, such as a minus, stay
      // blank but take up their room.
      const bool isSet = digit >= '0' && digit <= '9' && (kDigits[digit - '0'] >> (14 - dot) & 1);
      // A label wider than the card starts at a negative `left`, so dots outside are cut off.
      if (isSet && x >= 0 && x < width && y >= 0 && y < height) pixels[static_cast<size_t>(y * width + x)] = ~0u;
    }
    left += 4;
  }
  // The memory file can't grow, so it gets the size of the raw pixels and some room for what PNG
  // adds.
  std::string png(pixels.size() * 4 + 4096, '\0');
  SDL_Surface* surface =
      SDL_CreateRGBSurfaceWithFormatFrom(pixels.data(), width, height, 32, width * 4, SDL_PIXELFORMAT_RGBA32);
  SDL_RWops* file = SDL_RWFromMem(png.data(), static_cast<int>(png.size()));
  // The 0 leaves the file open, because its position afterwards tells how long the PNG is.
  // `pixels` must live until then, as the surface only borrows them.
  IMG_SavePNG_RW(surface, file, 0);
  png.resize(static_cast<size_t>(SDL_RWtell(file)));
  SDL_RWclose(file);
  SDL_FreeSurface(surface);
  return png;
}

class Drawer {
 public:
  std::set<std::string> present;
  std::vector<Engine::Bundle::File> files;

  /// Width and height in layout units. All `names` show the same place.
  void Add(const std::string& path, int width, int height, int64_t label, std::vector<std::string> names = {}) {
    // Paths have no extension here. Many stages share a background, which is thus drawn once, and
    // what the caller already has is left alone.
    if (!present.insert(path).second) return;
    // Only ever shrinks: 960 x 540 gets scale 0.1 and 96 x 54 pixels, while 88 x 88 stays. Very
    // flat pictures keep at least 8 pixels a side.
    const float scale = std::min(1.0f, float(kMostPixels) / float(std::max(width, height)));
    const int w = std::max(8, int(float(width) * scale)), h = std::max(8, int(float(height) * scale));
    if (names.empty()) names = {path.substr(path.rfind('/') + 1)};
    std::string atlas = "scale " + std::to_string(scale) + "\n";
    for (const std::string& name : names) atlas += Fill("{0} 0 0 {1} {2}\n", name, w, h);
    files.push_back({path + ".png", Draw(w, h, std::to_string(label))});
    files.push_back({path + ".atlas", std::move(atlas)});
  }
};

template <class Row>
std::vector<Row> Rows(const std::string& table) {
  std::ifstream file(Engine::Resources::Folder() + "/../data/master/" + table + ".json");
  // When `ReadRows` gives nothing the table counts as empty, and its cards are missing without an
  // error.
  return ReadRows<Row>(std::string(std::istreambuf_iterator<char>(file), {})).value_or(std::vector<Row>());
}

void AddCharacter(Drawer& drawer, const Data::M_chara& chara) {
  const int64_t own = Data::UnitUtility::ConvertClassChangeCharaId(chara.id);
  // An enemy may borrow another character's pictures; the small icon and the full body still go by
  // its own ID.
  const int64_t shown = chara.enemy_resource_m_chara_id > 0 ? chara.enemy_resource_m_chara_id : own;
  drawer.Add(Fill("Icon/CharaBase/{0}_IconCharaBase", shown), 88, 88, shown);
  drawer.Add(Fill("Icon/CharaMini/{0}_IconCharaMini", own), 44, 44, own);
  drawer.Add(Fill("CharaIllust/FullBody/{0}_FullBody", own), 400, 620, own);
  drawer.Add(Fill("CharaIllust/Cutin/{0}_Cutin", shown), 640, 360, shown);
  std::vector<std::string> names{Fill("{0}_Home", shown)};
  // The home picture and seven faces are eight names for one and the same card.
  for (int face = 1; face <= 7; ++face) names.push_back(Fill("{0}_Face_{1}", shown, face));
  drawer.Add(Fill("CharaIllust/Home/{0}_HomeAtlas", shown), 400, 620, shown, names);
}

void AddBackground(Drawer& drawer, int64_t id, std::initializer_list<const char*> kinds) {
  for (const char* kind : kinds) {
    // 0 means that the stage has no such background.
    if (id) drawer.Add(Fill("Sprite/Background/{0}/{0}_{1}", id, kind), 960, 540, id);
  }
}

}  // namespace

std::vector<Engine::Bundle::File> DrawStandIns(std::set<std::string> present) {
  Drawer drawer{std::move(present), {}};
  for (const auto& item : Rows<Data::M_item>("m_item")) drawer.Add(Fill("Icon/Item/{0}", item.id), 88, 88, item.id);
  for (const auto& arms : Rows<Data::M_arms_equipment>("m_arms_equipment")) {
    drawer.Add(Fill("Icon/Arms/{0}", arms.id), 88, 88, arms.id);
    drawer.Add(Fill("Icon/ArmsImage/{0}", arms.id), 300, 300, arms.id);
  }
  for (const auto& chara : Rows<Data::M_chara>("m_chara")) AddCharacter(drawer, chara);
  for (const auto& map : Rows<Data::M_quest_map>("m_quest_map")) {
    drawer.Add(Fill("Sprite/Background/QuestMap/{0}", map.id), 960, 540, map.id);
  }
  for (const auto& chapter : Rows<Data::M_quest_chapter>("m_quest_chapter")) {
    if (chapter.quest_kind != RixDef::Quest::kKindGuerrilla) continue;
    drawer.Add(Fill("Banner/Guerrilla/{0}", chapter.id), 560, 132, chapter.id);
  }
  for (const auto& stage : Rows<Data::M_quest_stage>("m_quest_stage")) {
    AddBackground(drawer, stage.battle_background_id, {"standard_bg", "battle_bg", "field"});
    AddBackground(drawer, stage.stage_background_id, {"standard_bg"});
  }
  // Those of the screens.
  for (int id : {29900201, 29900301, 29900401, 29900501, 29900601, 29900802, 29900803, 29901101, 39900101, 39900302}) {
    AddBackground(drawer, id, {"standard_bg"});
  }
  for (const char* page : {"Archive", "Event", "Exchange", "QuestInfinite"}) {
    drawer.Add(Fill("Sprite/PageChara/{0}", page), 400, 540, 0);
  }
  const std::pair<const char*, int> slides[] = {{"Home", 2},  {"Quest", 5},  {"Exchange", 1}, {"Unit", 8}, {"Clan", 2},
                                                {"Gacha", 2}, {"Follow", 2}, {"Other", 2},    {"War", 2}};
  for (const auto& [kind, count] : slides) {
    for (int i = 1; i <= count; ++i) {
      // The label is the slide's number, so the first slides of all kinds look alike.
      drawer.Add(Fill("SubTutorial/{0}/sub_{1}_{2}", kind, AssetName(kind), i), 640, 360, i);
    }
  }
  // `files` is a member and not a local variable of its own, so without the move it would be
  // copied.
  return std::move(drawer.files);
}

}  // namespace LocalServer

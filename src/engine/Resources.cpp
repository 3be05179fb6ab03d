/*
 * Turns content paths into bytes, text and sprites. A request passes through Locate, which checks
 * the path and tries the added folders before the main one, then through Read; pictures, atlas
 * lists and sprite settings are parsed from what that returns. Atlas and FindSprite keep their
 * results, failures included, in one shared State, so a file is parsed again only after
 * ForgetUnused or Clear has dropped its entry. Read and Text aren't cached.
 */
#include "engine/Resources.h"

#include <SDL.h>

#include <filesystem>
#include <fstream>
#include <sstream>

#include "engine/Log.h"
#include "engine/scene/SceneReader.h"

namespace Engine {

namespace {

struct State {
  std::string folder;
  std::vector<std::string> more;                    // looked into first
  std::unordered_map<std::string, Sprite> sprites;  // none for a missing one
  std::unordered_map<std::string, std::vector<Sprite>> atlases;
};
State& Get() {
  static State state;
  return state;
}

/// Paths come from data too: none may lead out of the content folder.
bool IsInside(const std::string& path) {
  // The length 3 is needed: without it the view would end before the zero byte, which then would
  // pass.
  if (path.empty() || path.front() == '/' || path.find_first_of(std::string_view("\\:\0", 3)) != std::string::npos) {
    return false;
  }
  // Compares whole parts, so "a/../b" is refused while a name such as "a..b" is allowed.
  for (const auto& part : std::filesystem::path(path)) {
    if (part == "..") return false;
  }
  return true;
}

std::shared_ptr<Texture> LoadPicture(const std::string& path) {
  std::string bytes;
  return Resources::Read(path + ".png", bytes) ? Texture::FromContent(std::move(bytes), path) : nullptr;
}

/// Gives every line's words to `take`, which says whether it understood them.
template <class F>
void ReadLines(const std::string& path, const std::string& text, const F& take) {
  std::istringstream lines(text);
  std::string line;
  for (int number = 1; std::getline(lines, line); ++number) {
    std::istringstream words(line);
    std::string first;
    // Blank lines are skipped but still counted, so the number in the log matches the file.
    if (words >> first && !take(first, words)) {
      Log::Error(path + ":" + std::to_string(number) + ": can't read \"" + line + "\"");
    }
  }
}

bool ReadBorder(std::istringstream& words, Sprite& sprite) {
  return static_cast<bool>(words >> sprite.left >> sprite.bottom >> sprite.right >> sprite.top);
}

std::vector<Sprite> LoadAtlas(const std::string& path) {
  std::string text;
  // No ".atlas" file is a normal answer, as FindSprite asks for one in every parent folder; only a
  // list without its picture is logged.
  if (!Resources::Read(path + ".atlas", text)) return {};
  const std::shared_ptr<Texture> texture = LoadPicture(path);
  if (texture) return Resources::ReadAtlas(path + ".atlas", text, texture);
  Log::Error(path + ".atlas: its picture is missing");
  return {};
}

/// A picture of its own may have "<path>.sprite" beside it, with "scale S" and "border left bottom right top".
Sprite LoadSprite(const std::string& path) {
  // "Sprites/Common/Window" gives the name "Window". Without a slash, npos + 1 wraps to 0 and the
  // whole path is the name.
  Sprite sprite{path.substr(path.rfind('/') + 1), LoadPicture(path)};
  if (!sprite) return {};
  sprite.rect = {0, 0, static_cast<float>(sprite.texture->Width()), static_cast<float>(sprite.texture->Height())};
  std::string text;
  if (Resources::Read(path + ".sprite", text)) {
    ReadLines(path + ".sprite", text, [&](const std::string& first, std::istringstream& words) {
      if (first == "border") return ReadBorder(words, sprite);
      float scale = 0;
      if (first != "scale" || !(words >> scale) || scale <= 0) return false;
      sprite.scale = scale;
      return true;
    });
  }
  return sprite;
}

}  // namespace

void Resources::SetFolder(const std::string& folder) {
  // Cached sprites belong to the old folder and would hide those of the new one. Folders from
  // AddFolder stay.
  Clear();
  Get().folder = folder;
}

const std::string& Resources::Folder() {
  std::string& folder = Get().folder;
  if (folder.empty()) {
    // SDL's path ends with a separator and has to be freed by the caller. When it is null,
    // "content" is relative to the working directory.
    char* program = SDL_GetBasePath();
    folder = std::string(program ? program : "") + "content";
    SDL_free(program);
  }
  return folder;
}

void Resources::AddFolder(const std::string& folder) {
  auto& more = Get().more;
  // A folder added twice keeps its first place. Cached results, misses too, aren't looked up again
  // because of the new folder.
  if (std::find(more.begin(), more.end(), folder) == more.end()) more.push_back(folder);
}

/// The file behind a path, or "".
static std::string Locate(const std::string& path) {
  if (!IsInside(path)) return {};
  std::error_code error;
  for (const std::string& folder : Get().more) {
    // The first added folder that has the file wins. The error overload turns a failing lookup
    // into "not there" instead of an exception.
    if (std::filesystem::is_regular_file(folder + "/" + path, error)) return folder + "/" + path;
  }
  const std::string file = Resources::Folder() + "/" + path;
  return std::filesystem::is_regular_file(file, error) ? file : std::string();
}

bool Resources::Exists(const std::string& path) { return !Locate(path).empty(); }

bool Resources::Read(const std::string& path, std::string& bytes) {
  const std::string place = Locate(path);
  // A missing file leaves `bytes` as it was; one that is found but can't be opened empties it and
  // gives false.
  if (place.empty()) return false;
  std::ifstream file(place, std::ios::binary);
  bytes.clear();
  // The last piece is short and sets the fail bit, so gcount decides: 20000 bytes come as 16384,
  // then 3616, then 0, which ends the loop.
  for (char piece[16384]; file.read(piece, sizeof piece) || file.gcount() > 0;) bytes.append(piece, file.gcount());
  return file.good() || file.eof();
}

std::vector<Sprite> Resources::ReadAtlas(const std::string& name, const std::string& text,
                                         const std::shared_ptr<Texture>& texture) {
  std::vector<Sprite> sprites;
  float scale = 1;
  ReadLines(name, text, [&](const std::string& first, std::istringstream& words) {
    // Only a setting before the first sprite; further down, "scale" is read as a sprite's name.
    if (first == "scale" && sprites.empty()) return words >> scale && scale > 0;
    Sprite sprite{first, texture};
    Rect& r = sprite.rect;
    // The far edges may touch the picture's border: in one 64 wide, x 48 with width 16 fits, with
    // width 17 the line is refused.
    if (!(words >> r.x >> r.y >> r.width >> r.height) || r.x < 0 || r.y < 0 || r.width <= 0 || r.height <= 0 ||
        r.x + r.width > static_cast<float>(texture->Width()) ||
        r.y + r.height > static_cast<float>(texture->Height())) {
      return false;
    }
    // The border is optional but not divisible: after the height comes either nothing or four
    // readable numbers.
    if (!(words >> std::ws).eof() && !ReadBorder(words, sprite)) return false;
    sprite.scale = scale;
    sprites.push_back(std::move(sprite));
    return true;
  });
  return sprites;
}

const std::vector<Sprite>& Resources::Atlas(const std::string& path) {
  auto& atlases = Get().atlases;
  const auto found = atlases.find(path);
  // References into an unordered_map survive later insertions, so the result stays valid until
  // ForgetUnused or Clear removes the entry.
  return found != atlases.end() ? found->second : atlases.emplace(path, LoadAtlas(path)).first->second;
}

Sprite Resources::FindSprite(const std::string& path) {
  auto& sprites = Get().sprites;
  const auto found = sprites.find(path);
  if (found != sprites.end()) {
    found->second.IsReady();  // who asks for a picture that rests is about to show it
    return found->second;
  }
  Sprite sprite;
  const size_t slash = path.rfind('/');
  if (slash != std::string::npos) {
    for (const Sprite& part : Atlas(path.substr(0, slash))) {
      // The loop goes on after a match, so of several parts with one name the last counts.
      if (part.name == std::string_view(path).substr(slash + 1)) sprite = part;
    }
  }
  if (!sprite) sprite = LoadSprite(path);
  // A missing sprite is stored as well, which saves the file lookups at the next request.
  return sprites.emplace(path, std::move(sprite)).first->second;
}

bool Resources::Text(const std::string& path, std::string& text) {
  for (const char* type : {".txt", ".json"}) {
    if (Read(path + type, text)) return true;
  }
  return false;
}

void Resources::ForgetUnused() {
  State& all = Get();
  std::unordered_map<std::shared_ptr<Texture>, long> unused;  // and how often they stand in here
  for (const auto& [path, sprite] : all.sprites) ++unused[sprite.texture];
  for (const auto& [path, atlas] : all.atlases) {
    for (const Sprite& sprite : atlas) ++unused[sprite.texture];
  }
  // The extra 1 is the key of this map. A texture in one cached sprite and three atlas parts
  // counts 4, so 5 references mean unused and a sixth is held elsewhere. Null textures are taken
  // out, which keeps the cached misses.
  std::erase_if(unused, [](const auto& entry) { return !entry.first || entry.first.use_count() > entry.second + 1; });
  std::erase_if(all.sprites, [&](const auto& entry) { return unused.contains(entry.second.texture); });
  std::erase_if(all.atlases, [&](const auto& entry) {
    // All parts of an atlas share one texture, so the first speaks for them; an empty atlas has
    // none and stays cached.
    return !entry.second.empty() && unused.contains(entry.second.front().texture);
  });
}

void Resources::Clear() {
  Get().sprites.clear();
  Get().atlases.clear();
  SceneReader::Clear();
}

}  // namespace Engine

/*
 * Packs files into one string of bytes and takes assets out of it again. `Pack` writes the list of
 * contents, then the bytes, then fills in the checksum; `Open` checks all of that and turns the
 * sizes into positions in the string it keeps. Each `Take` goes through `Find`, which gives a view
 * into that string, and makes its asset from a copy, so the asset outlives `Close`. Open bundles
 * are also noted in a weak list, by which `CloseAll` reaches them.
 */
#include "engine/bundle/Bundle.h"

#include <filesystem>
#include <fstream>
#include <set>

#include "engine/Log.h"
#include "engine/Resources.h"
#include "engine/scene/SceneReader.h"

namespace Engine {

namespace fs = std::filesystem;

// The file: the mark, a checksum of all that follows, the bundle's name, the number of files, then for each one its
// path and size, then their bytes in the same order. Texts begin with their length. Numbers have 8 bytes, lowest first.
namespace {

constexpr std::string_view kMark = "BUNDLE1\n";

std::vector<std::weak_ptr<Bundle>> s_Open;

std::string Lower(std::string_view text) {
  std::string lower(text);
  for (char& c : lower) {
    if (c >= 'A' && c <= 'Z') c = static_cast<char>(c - 'A' + 'a');
  }
  return lower;
}

/// Finds accidents, not forgery.
uint64_t Checksum(std::string_view bytes) {
#ifdef FUZZING_BUILD_MODE_UNSAFE_FOR_PRODUCTION
  return 0;  // else no damage would get past it
#endif
  // Starting with the size tells apart contents that differ only in zeros at the end, since the
  // last part is filled up with zeros to 8 bytes.
  uint64_t sum = bytes.size();
  for (; !bytes.empty(); bytes.remove_prefix(std::min<size_t>(bytes.size(), 8))) {
    uint64_t part = 0;
    std::memcpy(&part, bytes.data(), std::min<size_t>(bytes.size(), 8));
    sum = (sum ^ part) * 0x9E3779B97F4A7C15;
    sum ^= sum >> 32;
  }
  return sum;
}

void Write(std::string& to, uint64_t number) {
  for (int i = 0; i < 8; ++i) to.push_back(static_cast<char>(number >> (i * 8)));
}
void Write(std::string& to, std::string_view text) {
  Write(to, text.size());
  to += text;
}

bool Read(std::string_view& from, uint64_t& number) {
  if (from.size() < 8) return false;
  number = 0;
  // Through uint8_t first: where char is signed, a byte of 0x80 or more would otherwise set all
  // the higher bits.
  for (int i = 0; i < 8; ++i) number |= static_cast<uint64_t>(static_cast<uint8_t>(from[i])) << (i * 8);
  from.remove_prefix(8);
  return true;
}
bool Read(std::string_view& from, std::string& text) {
  uint64_t size = 0;
  if (!Read(from, size) || size > from.size()) return false;
  text = from.substr(0, size);
  from.remove_prefix(size);
  return true;
}

enum class Kind { Text, Picture, Sound, Template };
Kind KindOf(std::string_view path) {
  // Without a dot, rfind gives npos and min makes it the end of the path: the type is empty and
  // the file counts as a text.
  const std::string type = Lower(path.substr(std::min(path.rfind('.'), path.size())));
  if (type == ".png" || type == ".jpg") return Kind::Picture;
  if (type == ".wav" || type == ".mp3" || type == ".ogg") return Kind::Sound;
  return type == ".prefab" ? Kind::Template : Kind::Text;
}

}  // namespace

std::shared_ptr<Bundle> Bundle::Open(std::string bytes) {
  const auto bundle = std::make_shared<Bundle>();
  std::string_view rest = bytes;
  uint64_t checksum = 0, count = 0;
  bool good = rest.starts_with(kMark);
  if (good) rest.remove_prefix(kMark.size());
  good = good && Read(rest, checksum) && Checksum(rest) == checksum && Read(rest, bundle->m_Name) && Read(rest, count);
  uint64_t all = 0;
  for (uint64_t i = 0; good && i < count; ++i) {
    Entry entry;
    uint64_t size = 0;
    // `all` stays within the size of the bytes, so the subtraction can't wrap: of 100 bytes with
    // 60 given away, the next file may claim 40 at most. A count that is too high ends at the
    // first entry that can't be read.
    good = Read(rest, entry.path) && Read(rest, size) && size <= bytes.size() - all;
    entry.lower = Lower(entry.path);
    entry.begin = all;
    entry.size = size;
    all += size;
    bundle->m_Files.push_back(std::move(entry));
  }
  if (!good || all != rest.size()) {
    Log::Warning("a bundle of " + std::to_string(bytes.size()) + " bytes is damaged");
    return nullptr;
  }
  // Until now positions count from the first content byte. With 100 bytes in all and 30 of
  // content, a file at 10 moves to 80. `rest` looks into `bytes`, so this comes before the move.
  for (Entry& entry : bundle->m_Files) entry.begin += bytes.size() - rest.size();
  bundle->m_Bytes = std::move(bytes);
  std::erase_if(s_Open, [](const auto& other) { return other.expired(); });
  s_Open.push_back(bundle);
  return bundle;
}

void Bundle::CloseAll() {
  for (const auto& open : std::exchange(s_Open, {})) {
    if (const auto bundle = open.lock()) bundle->Close();
  }
}

std::vector<std::string> Bundle::Paths() const {
  std::vector<std::string> paths;
  for (const Entry& entry : m_Files) paths.push_back(entry.lower);
  return paths;
}

// The view ends with `Close`. A missing file and an empty one both give no bytes; `name` is filled
// only for a file that is there.
std::string_view Bundle::Find(std::string_view path, std::string* name) const {
  const std::string lower = Lower(path);
  for (const Entry& entry : m_Files) {
    if (entry.lower != lower) continue;
    if (name) *name = fs::path(entry.path).stem().string();
    return std::string_view(m_Bytes).substr(entry.begin, entry.size);
  }
  return {};
}

template <>
std::vector<Sprite> Bundle::Take(std::string_view path) const {
  std::string name;
  const std::string_view bytes = Find(path, &name);
  if (bytes.empty() || KindOf(path) != Kind::Picture) return {};
  // Held weakly: as long as someone keeps the texture, sprites taken again share it; after that it
  // is made anew.
  std::weak_ptr<Texture>& known = m_Pictures[Lower(path)];
  std::shared_ptr<Texture> texture = known.lock();
  if (!texture) known = texture = Texture::FromContent(std::string(bytes), name);
  if (!texture) return {};
  // "ui/Icons.png" looks for "ui/Icons.atlas". Without one the whole picture is a single sprite.
  const std::string file = std::string(path.substr(0, path.rfind('.'))) + ".atlas";
  const std::string atlas(Find(file));
  if (!atlas.empty()) return Resources::ReadAtlas(m_Name + ", " + file, atlas, texture);
  return {{name, texture, {0, 0, static_cast<float>(texture->Width()), static_cast<float>(texture->Height())}}};
}

template <>
Sprite Bundle::Take(std::string_view path) const {
  const auto sprites = Take<std::vector<Sprite>>(path);
  return sprites.empty() ? Sprite() : sprites.front();
}

template <>
std::shared_ptr<SoundClip> Bundle::Take(std::string_view path) const {
  std::string name;
  const std::string_view bytes = Find(path, &name);
  return bytes.empty() || KindOf(path) != Kind::Sound ? nullptr : SoundClip::FromBytes(std::string(bytes), name);
}

template <>
std::shared_ptr<TextAsset> Bundle::Take(std::string_view path) const {
  std::string name;
  const std::string_view bytes = Find(path, &name);
  // Asks for the name, not the bytes: an empty file is still an asset.
  if (name.empty() || KindOf(path) != Kind::Text) return nullptr;
  return std::make_shared<TextAsset>(TextAsset{name, std::string(bytes)});
}

template <>
std::shared_ptr<Node> Bundle::Take(std::string_view path) const {
  std::string name;
  const std::string_view bytes = Find(path, &name);
  if (bytes.empty() || KindOf(path) != Kind::Template) return nullptr;
  std::vector<Node*> roots = SceneReader::Build(name, std::string(bytes));
  // Only the first root is the template; the others were built too and have to go.
  for (size_t i = 1; i < roots.size(); ++i) Node::Destroy(roots[i]);
  if (roots.empty()) return nullptr;
  Node* made = roots.front();
  // The last holder may let go after the world has ended, and then the node must not be destroyed
  // through it.
  return std::shared_ptr<Node>(made, [](Node* node) {
    if (World::Exists()) Node::Destroy(node);
  });
}

std::shared_ptr<TextAsset> Bundle::FirstText() const {
  for (const Entry& entry : m_Files) {
    if (KindOf(entry.path) == Kind::Text && !entry.lower.ends_with(".atlas")) {
      return Take<std::shared_ptr<TextAsset>>(entry.path);
    }
  }
  return nullptr;
}

std::string Bundle::Pack(const std::string& name, const std::vector<File>& files) {
  std::string bytes(kMark);
  Write(bytes, uint64_t{0});  // the checksum's place
  const size_t begin = bytes.size();
  size_t content = 0;
  Write(bytes, std::string_view(name));
  Write(bytes, files.size());
  std::set<std::string> paths;
  for (const File& file : files) {
    if (!paths.insert(Lower(file.path)).second) throw std::invalid_argument("twice in one bundle: " + file.path);
    Write(bytes, std::string_view(file.path));
    Write(bytes, file.bytes.size());
    content += file.bytes.size();
  }
  bytes.reserve(bytes.size() + content);
  for (const File& file : files) bytes += file.bytes;
  std::string checksum;
  // Covers all that follows the checksum's own place. Both have 8 bytes, so the replacement moves
  // nothing.
  Write(checksum, Checksum(std::string_view(bytes).substr(begin)));
  bytes.replace(kMark.size(), checksum.size(), checksum);
  return bytes;
}

std::string Bundle::PackFolder(const std::string& name, const std::string& folder, const std::string& root) {
  std::vector<File> files;
  for (const auto& entry : fs::recursive_directory_iterator(folder)) {
    if (!entry.is_regular_file()) continue;
    std::ifstream file(entry.path(), std::ios::binary);
    files.push_back({root + fs::relative(entry.path(), folder).generic_string(),
                     std::string(std::istreambuf_iterator<char>(file), {})});
    // Reading through the buffer sets no flag at the end of the file, so a failed stream here is
    // one that couldn't be opened.
    if (!file) throw std::runtime_error("can't read " + entry.path().string());
  }
  // Folders are listed in no fixed order; sorted, the same files give the same bytes.
  std::sort(files.begin(), files.end(), [](const File& a, const File& b) { return a.path < b.path; });
  return Pack(name, files);
}

}  // namespace Engine

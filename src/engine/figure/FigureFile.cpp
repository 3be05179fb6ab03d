/*
 * Turns the XML text of a figure into indexed lists of bones, parts, motions and sprite names, and
 * reads values from its tracks. Load shares one result among its users and has Reader fill it.
 * Reader goes through the bones with their parts first, then the motions, which look both up by
 * name, and lastly sorts the parts and renumbers the tracks that point at them. An error anywhere
 * throws, and Load then leaves an empty figure. Track::At finds the value between two keys at
 * playing time.
 */
#include "engine/figure/FigureFile.h"

#include <map>
#include <pugixml.hpp>
#include <sstream>

#include "engine/Log.h"
#include "engine/Math.h"
#include "engine/Parse.h"
#include "engine/Resources.h"

namespace Engine {

namespace {

/// Raises the first error: a figure is whole or missing.
class Reader {
 public:
  explicit Reader(FigureFile& out) : m_Out(out) {}

  void Read(const std::string& text) {
    pugi::xml_document document;
    const pugi::xml_parse_result result = document.load_buffer(text.data(), text.size());
    if (!result) Fail(result.description());
    const pugi::xml_node top = document.child("Figure");
    m_Out.scale = top.attribute("scale").as_float(1);
    m_Out.blend = top.attribute("blend").as_double();
    // Written as a negated range so that NaN fails too.
    if (!(m_Out.blend >= 0 && m_Out.blend < 1e6)) Fail("wrong time of blending");
    for (const pugi::xml_node& bone : top.children("Bone")) ReadBone(bone, -1, 0);
    if (m_Out.bones.empty()) Fail("there is no bone");
    for (const pugi::xml_node& motion : top.children("Motion")) ReadMotion(motion);
    // Motions name parts by their place, so the order of drawing is settled last.
    std::vector<std::pair<int, size_t>> order;  // and the place in the file
    // Pairs sort by `order` and then by place in the file, so equal orders keep the file's
    // sequence. Orders 1, 0, 0 put the parts in the sequence 1, 2, 0, and `place` becomes 2, 0, 1:
    // a track of part 0 now points at 2.
    for (size_t i = 0; i < m_Out.parts.size(); ++i) order.emplace_back(m_Out.parts[i].order, i);
    std::sort(order.begin(), order.end());
    std::vector<int> place(order.size());
    std::vector<FigureFile::Part> sorted;
    for (const auto& [number, from] : order) {
      place[from] = static_cast<int>(sorted.size());
      sorted.push_back(m_Out.parts[from]);
    }
    m_Out.parts = std::move(sorted);
    for (FigureFile::Motion& motion : m_Out.motions) {
      for (FigureFile::Track& track : motion.tracks) {
        if (track.kind >= FigureFile::Track::Sprite) track.of = place[static_cast<size_t>(track.of)];
      }
    }
  }

 private:
  [[noreturn]] static void Fail(const std::string& what) { throw std::runtime_error(what); }

  static void ReadPlace(const pugi::xml_node& element, float& x, float& y, float& turn) {
    // A missing place is fine and leaves the zeros; one that is there but can't be read is an
    // error.
    if (element.attribute("at") && !ParseNumbers(element.attribute("at").value(), {&x, &y})) {
      Fail(std::string("can't read the place \"") + element.attribute("at").value() + "\"");
    }
    turn = element.attribute("turn").as_float();
  }

  // Gives a name the same number wherever it occurs, in parts or in keys. An empty name is -1,
  // which is drawn as nothing.
  int SpriteNumber(const std::string& name) {
    if (name.empty()) return -1;
    const auto known = std::find(m_Out.sprites.begin(), m_Out.sprites.end(), name);
    if (known != m_Out.sprites.end()) return static_cast<int>(known - m_Out.sprites.begin());
    m_Out.sprites.push_back(name);
    return static_cast<int>(m_Out.sprites.size() - 1);
  }

  void ReadBone(const pugi::xml_node& element, int parent, int depth) {
    // Bounds the recursion, so that a deeply nested file ends in an error instead of using up the
    // stack.
    if (depth > 100) Fail("too many bones on end");
    FigureFile::Bone bone{element.attribute("name").value(), parent};
    ReadPlace(element, bone.x, bone.y, bone.turn);
    // The bone is added before its children are read, so a parent's number is always lower than
    // theirs. Figure::Bones relies on that. A number is kept, not a reference, because the list
    // may move as it grows.
    const int number = static_cast<int>(m_Out.bones.size());
    m_Out.bones.push_back(bone);
    for (const pugi::xml_node& child : element.children()) {
      const std::string_view name = child.name();
      if (name == "Bone") ReadBone(child, number, depth + 1);
      if (name != "Part") continue;
      FigureFile::Part part;
      const std::string sprite = child.attribute("sprite").value();
      // A part without a name goes by its sprite's, so tracks can still address it.
      part.name = child.attribute("name").as_string(sprite.c_str());
      part.bone = number;
      part.sprite = SpriteNumber(sprite);
      part.scale = child.attribute("scale").as_float(1);
      part.order = child.attribute("order").as_int();
      ReadPlace(child, part.x, part.y, part.turn);
      m_Out.parts.push_back(std::move(part));
    }
  }

  void ReadMotion(const pugi::xml_node& element) {
    // In the order of Track::Kind. The comparisons with Sprite also need the kinds for bones to
    // stand before those for parts.
    static constexpr std::string_view kKinds[] = {"Move", "Turn", "Scale", "Sprite", "Alpha"};
    FigureFile::Motion motion{element.attribute("name").value()};
    for (const pugi::xml_node& child : element.children()) {
      if (child.type() != pugi::node_element) continue;
      FigureFile::Track track;
      if (!ParseName(child.name(), track.kind, kKinds)) {
        Fail(motion.name + ": unknown element <" + child.name() + ">");
      }
      const std::string of = child.attribute("of").value();
      // Parts are still numbered as in the file here; Read renumbers them after sorting.
      track.of = track.kind >= FigureFile::Track::Sprite ? FindPart(of) : m_Out.FindBone(of);
      if (track.of < 0) Fail(motion.name + ": there is no \"" + of + "\"");
      std::istringstream keys(child.attribute("keys").value());
      for (std::string text; std::getline(keys, text, ',');) {
        track.keys.push_back(ReadKey(text, track.kind, motion.name));
        // Equal times are allowed and make a jump: from that time on, At uses the later of the two
        // keys.
        if (track.keys.size() > 1 && track.keys.back().time < track.keys[track.keys.size() - 2].time) {
          Fail(motion.name + ": keys out of order: \"" + text + "\"");
        }
        motion.length = std::max(motion.length, track.keys.back().time);
      }
      // A track without keys is dropped because At needs at least one.
      if (!track.keys.empty()) motion.tracks.push_back(std::move(track));
    }
    // The last key's time is only the default. Keys up to 1.4 with length="2" give 2, and the last
    // values hold for the rest.
    const double length = element.attribute("length").as_double(motion.length);
    if (!(length >= 0 && length < 1e6)) Fail(motion.name + ": wrong length");
    motion.length = length;
    m_Out.motions.push_back(std::move(motion));
  }

  // Takes "time value", with two values for Move and Scale, and an optional ease, as in "0.4 -8
  // OutQuad". A sprite's value is its number, kept as a float and turned back when drawn.
  FigureFile::Key ReadKey(const std::string& text, FigureFile::Track::Kind kind, const std::string& motion) {
    std::istringstream words(text);
    FigureFile::Key key;
    std::string word;
    bool right = words >> key.time && key.time >= 0 && std::isfinite(key.time);
    if (kind == FigureFile::Track::Sprite) {
      right = right && words >> word;
      key.value[0] = static_cast<float>(SpriteNumber(word));
    } else {
      const size_t count = kind == FigureFile::Track::Move || kind == FigureFile::Track::Scale ? 2 : 1;
      for (size_t i = 0; i < count; ++i) right = right && words >> key.value[i] && std::isfinite(key.value[i]);
      if (right && words >> word) right = Parse(word, key.ease);
    }
    if (!right) Fail(motion + ": can't read \"" + text + "\"");
    return key;
  }

  int FindPart(std::string_view name) const {
    for (size_t i = 0; i < m_Out.parts.size(); ++i) {
      if (m_Out.parts[i].name == name) return static_cast<int>(i);
    }
    return -1;
  }

  FigureFile& m_Out;
};

}  // namespace

// Finds the first key later than `time`. Before the first key its value holds, after the last key
// the last one's. Between keys "0 0 0" and "1 0 -3", time 0.5 is halfway, also after the default
// ease, and gives 0 and -1.5.
std::array<float, 2> FigureFile::Track::At(double time) const {
  const auto next = std::partition_point(keys.begin(), keys.end(), [&](const Key& key) { return key.time <= time; });
  if (next == keys.begin()) return next->value;
  const Key& from = *(next - 1);
  // Sprite numbers can't be mixed, so the picture changes only when the next key is reached.
  if (next == keys.end() || kind == Sprite) return from.value;
  // The ease belongs to the key being approached. The divisor is above 0, as `next` is later than
  // `time` and `from` isn't.
  const float t = Apply(next->ease, static_cast<float>((time - from.time) / (next->time - from.time)));
  return {Lerp(from.value[0], next->value[0], t), Lerp(from.value[1], next->value[1], t)};
}

int FigureFile::FindBone(std::string_view name) const {
  for (size_t i = 0; i < bones.size(); ++i) {
    if (bones[i].name == name) return static_cast<int>(i);
  }
  return -1;
}

// The result points into this file's list and is valid only as long as the file is; Figure ties
// the two together.
const FigureFile::Motion* FigureFile::FindMotion(std::string_view name) const {
  for (const Motion& motion : motions) {
    if (motion.name == name) return &motion;
  }
  return nullptr;
}

std::shared_ptr<const FigureFile> FigureFile::Load(const std::string& path) {
  // Weak pointers, so a file is let go with its last user and read again when next asked for.
  static std::map<std::string, std::weak_ptr<const FigureFile>> known;
  if (auto present = known[path].lock()) return present;
  auto made = std::make_shared<FigureFile>();
  try {
    std::string text;
    if (!Resources::Read(path + ".figure", text)) throw std::runtime_error("missing");
    Reader(*made).Read(text);
  } catch (const std::exception& e) {
    *made = {};
    Log::Error("figure " + path + ": " + e.what());
  }
  // A failed file is remembered as well, so while a figure holds it others share it without
  // another attempt or log line.
  known[path] = made;
  return made;
}

}  // namespace Engine

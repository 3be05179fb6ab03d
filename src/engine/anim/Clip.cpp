/*
 * Reads tracks and cues from XML and writes the value a track has at a given time to a node.
 * Clip::Read takes one element after another, then Clip::Finish settles the length and the end
 * cues; the clip is ready to play only after that. Reading keeps what playing relies on: each
 * track has a key, key times never fall, and cues stand by time with the end cues last.
 */
#include "engine/anim/Clip.h"

#include <pugixml.hpp>

#include "engine/Log.h"
#include "engine/Parse.h"
#include "engine/Resources.h"
#include "engine/figure/Figure.h"
#include "engine/ui/Graphic.h"

namespace Engine {

namespace {

// The words are views into `text`, which has to outlive them.
std::vector<std::string_view> Words(std::string_view text) {
  std::vector<std::string_view> words;
  while (true) {
    const size_t begin = text.find_first_not_of(" \n\r\t");
    if (begin == std::string_view::npos) return words;
    text.remove_prefix(begin);
    const size_t end = std::min(text.find_first_of(" \n\r\t"), text.size());
    words.push_back(text.substr(0, end));
    text.remove_prefix(end);
  }
}

// "0.3 1 OutQuad" gives time 0.3, value 1 and the ease. False means that the key can't be used,
// though `key` may be partly filled by then.
bool ReadKey(std::string_view text, ClipTrack::Kind kind, ClipKey& key) {
  std::vector<std::string_view> words = Words(text);
  if (words.size() < 2 || !ParseNumber(words[0], key.time) || key.time < 0) return false;
  words.erase(words.begin());
  // The last word is tried as an ease only when another is left for the value, so at least one
  // word remains below.
  if (words.size() > 1 && Parse(words.back(), key.ease)) words.pop_back();
  auto& v = key.value;
  const size_t count = words.size();
  switch (kind) {
    case ClipTrack::Color: {
      Color color;
      if (count != 1 || !Color::Parse(words[0], color)) return false;
      const bool hasAlpha = words[0].size() == 9 || color.a < 1;  // "#RRGGBB" leaves the transparency to others
      // -1 makes Apply keep the alpha the node has.
      v = {color.r, color.g, color.b, hasAlpha ? color.a : -1};
      return true;
    }
    case ClipTrack::Sprite:
      // A sprite that isn't found makes the key unreadable.
      key.sprite = count == 1 ? Resources::FindSprite(std::string(words[0])) : Sprite();
      return static_cast<bool>(key.sprite);
    case ClipTrack::Active:
      v[0] = words[0] == "true" ? 1 : 0;
      return count == 1 && (words[0] == "true" || words[0] == "false");
    default:
      break;
  }
  // Alpha, Place, Turn and Scale are left, with three numbers at most.
  if (count > 3) return false;
  for (size_t i = 0; i < count; ++i) {
    if (!ParseNumber(words[i], v[i])) return false;
  }
  if (kind == ClipTrack::Alpha) return count == 1;
  // Without a third number the depth stays 0.
  if (kind == ClipTrack::Place) return count >= 2;
  // Two numbers are x and y of a scale, with z at 1; a turn can't have two.
  if (count == 2) {
    v[2] = kind == ClipTrack::Scale ? 1 : 0;
    return kind == ClipTrack::Scale;
  }
  // A single 90 turns by (0, 0, 90); a single 2 scales by (2, 2, 2).
  if (count == 1) v = kind == ClipTrack::Turn ? std::array{0.0f, 0.0f, v[0], 0.0f} : std::array{v[0], v[0], v[0], 0.0f};
  return true;
}

}  // namespace

void ClipTrack::Apply(Node& node, double time) const {
  // Finds the first key after `time`, which needs keys in order and at least one of them. Before
  // the first key its value holds, after the last key that one's.
  const auto next = std::partition_point(keys.begin(), keys.end(), [&](const ClipKey& k) { return k.time <= time; });
  const ClipKey& from = next == keys.begin() ? *next : *(next - 1);
  std::array<float, 4> v = from.value;
  // Sprite and Active have nothing in between and hold until the next key. For the rest, keys 0 at
  // 0 s and 1 at 0.3 s give t = 0.5 at 0.15 s, before the ease. The divisor can't be 0, as
  // from.time <= time < next->time.
  if (next != keys.end() && next != keys.begin() && kind != Sprite && kind != Active) {
    const float t = Engine::Apply(next->ease, static_cast<float>((time - from.time) / (next->time - from.time)));
    for (size_t i = 0; i < v.size(); ++i) v[i] = Lerp(v[i], next->value[i], t);
  }
  switch (kind) {
    case Alpha:
      // Only the first of the three that the node has is set.
      if (CanvasGroup* group = node.Get<CanvasGroup>()) {
        group->alpha = v[0];
      } else if (Graphic* graphic = node.Get<Graphic>()) {
        graphic->SetAlpha(v[0]);
      } else if (Figure* figure = node.Get<Figure>()) {
        figure->SetAlpha(v[0]);
      }
      break;
    case Color:
      if (Graphic* graphic = node.Get<Graphic>()) {
        graphic->SetColor({v[0], v[1], v[2], v[3] < 0 ? graphic->Alpha() : v[3]});
      } else if (Figure* figure = node.Get<Figure>()) {
        figure->SetColor({v[0], v[1], v[2], v[3] < 0 ? figure->Alpha() : v[3]});
      }
      break;
    case Sprite:
      if (Image* image = node.Get<Image>()) image->SetSprite(from.sprite);
      break;
    case Place: {
      Engine::Place place = node.GetPlace();
      // A track that holds still doesn't set the place again.
      if (place.position == Vec2{v[0], v[1]} && place.depth == v[2]) break;
      place.position = {v[0], v[1]};
      place.depth = v[2];
      node.SetPlace(place);
      break;
    }
    case Turn:
      node.SetTurn({v[0], v[1], v[2]});
      break;
    case Scale:
      node.SetScale({v[0], v[1], v[2]});
      break;
    case Active:
      // May switch off the animator that is applying this track, which is why Show checks after
      // each one.
      node.SetActive(v[0] > 0);
      break;
  }
}

bool Clip::Read(const pugi::xml_node& element, const std::string& where) {
  // ParseName gets only these names, so their order has to match ClipTrack::Kind.
  static constexpr std::string_view kKinds[] = {"Alpha", "Color", "Sprite", "Place", "Turn", "Scale", "Active"};
  const std::string_view name = element.name();
  if (name == "Cue") {
    ClipCue cue;
    const std::string_view at = element.attribute("at").value();
    cue.atEnd = at == "end";
    cue.call = element.attribute("call").value();
    if ((!cue.atEnd && !ParseNumber(at, cue.time)) || cue.call.empty()) {
      Log::Error(where + ": can't read a cue of \"" + cue.call + "\" at \"" + std::string(at) + "\"");
    } else {
      // End cues sort as 1e9, behind the timed ones. upper_bound puts a cue after those of equal
      // time, which keeps the order of the file.
      const auto place =
          std::upper_bound(cues.begin(), cues.end(), cue.atEnd ? 1e9 : cue.time,
                           [](double time, const ClipCue& c) { return time < (c.atEnd ? 1e9 : c.time); });
      cues.insert(place, std::move(cue));
    }
    return true;
  }
  ClipTrack track;
  if (!ParseName(name, track.kind, kKinds)) return false;
  track.of = element.attribute("of").value();
  std::string_view text = element.attribute("keys").value();
  while (!text.empty()) {
    const size_t end = std::min(text.find(','), text.size());
    ClipKey key;
    // Equal times are allowed and make a jump; a time that falls is an error. One bad key drops
    // the whole track.
    if (!ReadKey(text.substr(0, end), track.kind, key) || (!track.keys.empty() && key.time < track.keys.back().time)) {
      Log::Error(where + ": " + std::string(name) + " of \"" + track.of + "\": can't read \"" +
                 std::string(text.substr(0, end)) + "\"");
      return true;
    }
    track.keys.push_back(std::move(key));
    text.remove_prefix(std::min(end + 1, text.size()));
  }
  // Finish and Apply read a key without asking whether there is one, so an empty track mustn't get
  // in.
  if (!track.keys.empty()) tracks.push_back(std::move(track));
  return true;
}

void Clip::Finish(double givenLength) {
  constexpr double kLongest = 1e6;
  length = 0;
  // A length that is missing, negative or too large gives way to the latest key or cue. End cues
  // still have time 0 and add nothing.
  if (givenLength > 0 && givenLength < kLongest) {
    length = givenLength;
  } else {
    for (const ClipTrack& track : tracks) length = std::max(length, track.keys.back().time);
    for (const ClipCue& cue : cues) length = std::max(length, cue.time);
  }
  for (ClipCue& cue : cues) {
    // With length 0.5, a cue at 0.7 becomes an end cue at 0.5, which EndPass calls. These cues
    // already stand last, so the order holds.
    if (cue.atEnd || cue.time >= length) cue.atEnd = true, cue.time = length;
  }
}

}  // namespace Engine

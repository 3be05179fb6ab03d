#pragma once
#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Ease.h"
#include "engine/draw/Texture.h"

namespace pugi {
class xml_node;
}

namespace Engine {

class Node;

/// The value of a track at a time, and how the way to it runs.
struct ClipKey {
  double time = 0;
  std::array<float, 4> value{};
  Sprite sprite;
  Ease ease = Ease::Linear;
};

/// One value of one node over time.
struct ClipTrack {
  enum Kind { Alpha, Color, Sprite, Place, Turn, Scale, Active };
  Kind kind = Alpha;
  std::string of;  // path from the animator's node; "" is that node
  std::vector<ClipKey> keys;

  /// Gives the node the value of this time.
  void Apply(Node& node, double time) const;
};

/// Calls an operation of a component (see `Cue`) at a time of the clip.
struct ClipCue {
  double time = 0;
  bool atEnd = false;
  std::string call;
};

/// Tracks and cues over a length of time, as a file writes them:
///
///   <Alpha of="Icon" keys="0 0, 0.3 1 OutQuad"/>      time, value, and the ease of the way to it (else even)
///   <Place keys="0 0 -20, 0.2 0 0"/>                  anchored place; a third number is the depth
///   <Cue at="0.5" call="RankUpEvent"/>                at="end": at the end
///
/// Tracks: Alpha, Color, Sprite, Place, Turn, Scale, Active. Turn takes one number (about z) or three, scale also.
struct Clip {
  double length = 0;
  std::vector<ClipTrack> tracks;
  std::vector<ClipCue> cues;  // by time

  /// False when the element is neither a track nor a cue. What is wrong in it goes to the log, after `where`.
  bool Read(const pugi::xml_node& element, const std::string& where);
  /// To be called after the last element: without a given length it ends with its last key.
  void Finish(double givenLength);
};

}  // namespace Engine

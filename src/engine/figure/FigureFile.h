#pragma once
#include <array>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Ease.h"

namespace Engine {

/// Bones, parts and motions of a skeletal figure, from "<path>.figure". Lengths are those of the pictures, y goes up.
///
///   <Figure scale="0.012">                       of the whole in the node's space; blend="0.1": seconds in which the
///                                                bones pass from one motion into the next
///     <Bone name="root">
///       <Part sprite="Shadow"/>
///       <Bone name="body" at="0 20" turn="0">    from the bone above, in its rest
///         <Part sprite="Body" at="0 60"/>        the sprite's middle, from the bone; parts are drawn in the file's
///         order, <Part name="Face" sprite="Face_1" order="1"/>    those of a higher `order` later
///       </Bone>
///     </Bone>
///     <Motion name="idling" length="2">
///       <Move of="body" keys="0 0 0, 1 0 -3, 2 0 0"/>      time and value, added to the rest
///       <Turn of="body" keys="0 0, 0.4 -8 OutQuad"/>       without an ease it swings softly
///       <Scale of="body" keys="0 1 1, 1 1.02 0.98"/>       times the rest
///       <Sprite of="Face" keys="0 Face_1, 1.4 Face_7"/>
///       <Alpha of="Face" keys="0 1, 1 0"/>
///     </Motion>
///   </Figure>
struct FigureFile {
  struct Bone {
    std::string name;
    int parent = -1;  // comes before it
    float x = 0, y = 0, turn = 0;
  };
  struct Part {
    std::string name;
    int bone = 0;
    int sprite = 0;  // of `sprites`; -1: nothing
    float x = 0, y = 0, turn = 0, scale = 1;
    int order = 0;
  };
  struct Key {
    double time = 0;
    std::array<float, 2> value{};
    Ease ease = Ease::InOutSine;
  };
  struct Track {
    enum Kind { Move, Turn, Scale, Sprite, Alpha };
    Kind kind = Move;
    int of = 0;  // bone, or part for sprites and alpha
    std::vector<Key> keys;
    std::array<float, 2> At(double time) const;
  };
  struct Motion {
    std::string name;
    double length = 0;
    std::vector<Track> tracks;
  };
  float scale = 1;
  double blend = 0;
  std::vector<Bone> bones;
  std::vector<Part> parts;  // in drawing order
  std::vector<Motion> motions;
  std::vector<std::string> sprites;

  int FindBone(std::string_view name) const;
  const Motion* FindMotion(std::string_view name) const;

  /// Read once for all figures. A missing or damaged file has one log line and no bones.
  static std::shared_ptr<const FigureFile> Load(const std::string& path);
};

}  // namespace Engine

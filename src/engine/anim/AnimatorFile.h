#pragma once
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/anim/Clip.h"

namespace Engine {

/// The states of an animator, from "<path>.anim":
///
///   <Animator>
///     <State name="Closed"><Alpha keys="0 0"/></State>         the first state of a layer is its default
///     <State name="Open" length="0.5" next="Stay">             `next` follows at its end
///       <Scale of="Icon" keys="0 0.5, 0.3 1 OutBack"/>         tracks and cues: see Clip
///       <Cue at="end" call="OnOpenAnimationEndEvent"/>
///       <Go to="Closed" when="not IsShow"/>                    as soon as flags and numbers say so
///     </State>
///     <State name="Stay" length="2" loop="true">
///       <Go to="Red" when="IsShow, BallPattern = 2" at="end"/>   both, and only at the end of a pass
///     </State>
///     <Go to="Closed" when="IsGone"/>                          from every other state
///     <Layer name="Reward Layer">...</Layer>                   plays side by side with the rest
///   </Animator>
///
/// States outside of a <Layer> are those of "Base Layer".
struct AnimatorFile {
  struct Test {
    std::string name;
    float value = 1;
    bool isEqual = true;
  };
  struct Way {
    std::string to;
    std::vector<Test> when;
    bool atEnd = false;
  };
  struct State {
    std::string name;
    Clip clip;
    bool loop = false;
    std::vector<Way> ways;
  };
  struct Layer {
    std::string name;
    std::vector<State> states;
    std::vector<Way> ways;                   // from every state
    int Find(std::string_view state) const;  // -1: there is none
  };
  std::vector<Layer> layers;

  /// Read once for all animators. A missing or damaged file has one log line and no layers.
  static std::shared_ptr<const AnimatorFile> Load(const std::string& path);
  /// The clip of a timeline: "<path>.anim" with <Timeline length="12"> around tracks and cues.
  static std::shared_ptr<const Clip> LoadTimeline(const std::string& path);
};

}  // namespace Engine

/*
 * Turns the XML of ".anim" files into the layers, states and clips that are played. Load and
 * LoadTimeline go through Once, which shares one result per path while someone holds it, and
 * through Open, which parses the text. ReadLayer and ReadState then walk the elements and leave
 * tracks and cues to Clip. Errors go to the log, not to the caller, who at worst gets an object
 * without content.
 */
#include "engine/anim/AnimatorFile.h"

#include <pugixml.hpp>

#include "engine/Log.h"
#include "engine/Resources.h"

namespace Engine {

namespace {

std::string_view Trim(std::string_view text) {
  const size_t begin = text.find_first_not_of(' ');
  if (begin == std::string_view::npos) return {};
  return text.substr(begin, text.find_last_not_of(' ') - begin + 1);
}

// "not IsShow, BallPattern = 2" becomes two tests: IsShow with value 1 and isEqual false, and
// BallPattern with value 2. Without `when` there are no tests, and FindWay takes such a way only
// at the end.
AnimatorFile::Way ReadWay(const pugi::xml_node& element) {
  AnimatorFile::Way way;
  way.to = element.attribute("to").value();
  way.atEnd = std::string_view(element.attribute("at").value()) == "end";
  std::string_view tests = element.attribute("when").value();
  while (!tests.empty()) {
    const size_t end = std::min(tests.find(','), tests.size());
    std::string_view text = Trim(tests.substr(0, end));
    // The last test has no comma after it, so the cut is limited to what is left.
    tests.remove_prefix(std::min(end + 1, tests.size()));
    AnimatorFile::Test test;
    if (text.starts_with("not ")) {
      test.isEqual = false;
      text = Trim(text.substr(4));
    }
    if (const size_t equal = text.find('='); equal != std::string_view::npos) {
      // strtof needs a terminated string, which a view isn't. Text that is no number gives 0.
      test.value = std::strtof(std::string(text.substr(equal + 1)).c_str(), nullptr);
      text = Trim(text.substr(0, equal));
    }
    test.name = text;
    way.when.push_back(std::move(test));
  }
  return way;
}

AnimatorFile::State ReadState(const pugi::xml_node& element, const std::string& file) {
  AnimatorFile::State state;
  state.name = element.attribute("name").value();
  state.loop = element.attribute("loop").as_bool();
  const std::string where = file + ": " + state.name;
  for (const pugi::xml_node& child : element.children()) {
    // Comments and plain text are passed over. Read also returns true for a broken track or cue,
    // which it has logged itself, so only other elements go on to the checks below.
    if (child.type() != pugi::node_element || state.clip.Read(child, where)) continue;
    if (std::string_view(child.name()) == "Go") {
      state.ways.push_back(ReadWay(child));
    } else {
      Log::Error(where + ": unknown element <" + child.name() + ">");
    }
  }
  // Has to follow the loop, because the length may come from the last key or cue.
  state.clip.Finish(element.attribute("length").as_double());
  // Stands behind the <Go> ways, so an open one of those wins at the end. Without tests, `next` is
  // open there in any case.
  if (const pugi::xml_attribute next = element.attribute("next")) state.ways.push_back({next.value(), {}, true});
  return state;
}

void ReadLayer(const pugi::xml_node& parent, const std::string& file, AnimatorFile::Layer& layer) {
  // Other elements are ignored silently: for the base layer the parent also holds the <Layer>
  // elements.
  for (const pugi::xml_node& child : parent.children()) {
    const std::string_view name = child.name();
    if (name == "State") layer.states.push_back(ReadState(child, file));
    if (name == "Go") layer.ways.push_back(ReadWay(child));
  }
  // Runs after all states are read, since a way may name a state further down. A way without a
  // target stays in the list, and FindWay skips it.
  auto check = [&](const std::vector<AnimatorFile::Way>& ways) {
    for (const AnimatorFile::Way& way : ways) {
      if (layer.Find(way.to) < 0) Log::Error(file + ": " + layer.name + " has no state \"" + way.to + "\"");
    }
  };
  check(layer.ways);
  for (const AnimatorFile::State& state : layer.states) check(state.ways);
}

/// The file's outermost element. Null, with one log line, when the file is missing or damaged.
pugi::xml_node Open(const std::string& file, const char* element, pugi::xml_document& document) {
  std::string text;
  if (!Resources::Read(file, text)) {
    Log::Error("animation " + file + " is missing");
    return {};
  }
  // load_buffer works on its own copy, so `text` may go. The node returned refers into `document`,
  // which the caller has to keep while reading.
  const pugi::xml_parse_result result = document.load_buffer(text.data(), text.size());
  const pugi::xml_node top = document.child(element);
  if (!result || !top) {
    Log::Error("animation " + file +
               " is damaged: " + (result ? "no <" + std::string(element) + ">" : result.description()));
    return {};
  }
  return top;
}

/// Files stay as long as something plays them.
template <class T, class F>
std::shared_ptr<const T> Once(std::map<std::string, std::weak_ptr<const T>>& known, const std::string& path,
                              const F& read) {
  // The map holds weak pointers only: when the last user lets go, the content is freed and the
  // next call reads the file again.
  if (std::shared_ptr<const T> present = known[path].lock()) return present;
  auto made = std::make_shared<T>();
  read(*made);
  known[path] = made;
  return made;
}

}  // namespace

// The index is what Animator keeps as its state. Of two states with one name the first is found.
int AnimatorFile::Layer::Find(std::string_view state) const {
  for (size_t i = 0; i < states.size(); ++i) {
    if (states[i].name == state) return static_cast<int>(i);
  }
  return -1;
}

std::shared_ptr<const AnimatorFile> AnimatorFile::Load(const std::string& path) {
  static std::map<std::string, std::weak_ptr<const AnimatorFile>> known;
  return Once(known, path, [&](AnimatorFile& made) {
    const std::string file = path + ".anim";
    pugi::xml_document document;
    const pugi::xml_node top = Open(file, "Animator", document);
    if (!top) return;
    Layer base{"Base Layer"};
    ReadLayer(top, file, base);
    // A layer without states is dropped, because Animator starts each layer at state 0 and reads
    // it unchecked. The base layer goes in first and has index 0 when it has states.
    if (!base.states.empty()) made.layers.push_back(std::move(base));
    for (const pugi::xml_node& element : top.children("Layer")) {
      Layer layer{element.attribute("name").value()};
      ReadLayer(element, file, layer);
      if (!layer.states.empty()) made.layers.push_back(std::move(layer));
    }
  });
}

std::shared_ptr<const Clip> AnimatorFile::LoadTimeline(const std::string& path) {
  static std::map<std::string, std::weak_ptr<const Clip>> known;
  return Once(known, path, [&](Clip& clip) {
    const std::string file = path + ".anim";
    pugi::xml_document document;
    const pugi::xml_node top = Open(file, "Timeline", document);
    // After a failed Open the node is null and has no children or attributes, so the clip ends up
    // empty with length 0.
    for (const pugi::xml_node& child : top.children()) {
      if (child.type() == pugi::node_element && !clip.Read(child, file)) {
        Log::Error(file + ": unknown element <" + child.name() + ">");
      }
    }
    clip.Finish(top.attribute("length").as_double());
  });
}

}  // namespace Engine

/*
 * Turns XML files into node trees and keeps each built tree by its path, so that opening it again
 * is only a copy. Load hands a file to a Reader, whose Build makes the nodes from the top down;
 * templates come through Resources::Template and so through Load again. Attributes are gathered on
 * the way and applied when all nodes stand, then children are bound and the layout is done. Faults
 * go to the log and to s_Errors, and reading goes on where it can. Read gives out copies and lets
 * go of scenes that weren't opened lately.
 */
#include "engine/scene/SceneReader.h"

#include <map>
#include <pugixml.hpp>
#include <set>

#include "engine/Component.h"
#include "engine/Log.h"
#include "engine/Resources.h"
#include "engine/Scene.h"
#include "engine/draw/Gpu.h"
#include "engine/platform/Memory.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"

namespace Engine {

namespace {

std::vector<std::string> s_Errors;
// The trees are owned here and destroyed only by KeepLatest and Clear; whoever wants to change one
// takes a copy.
std::map<std::string, std::vector<Node*>> s_Files;  // built trees, to be copied
std::vector<std::string> s_Scenes;                  // of these, the ones that were opened last
// Paths without ".xml", entered by Load and checked by Copy.
std::set<std::string> s_Open;                       // files that are being read: one of them must not use itself

// "Game.Menu" gives "Menu"; a name without a dot stays whole.
std::string ShortName(std::string_view name) { return std::string(name.substr(name.rfind('.') + 1)); }

/// "top left", "stretch", "middle", ...: the anchors, and the pivot on the same side.
bool ParseAnchor(std::string_view text, Place& place) {
  // Four numbers set the anchors only, and the pivot stays as it was.
  if (ParseNumbers(text, {&place.anchorMin.x, &place.anchorMin.y, &place.anchorMax.x, &place.anchorMax.y})) return true;
  float x0 = 0.5f, x1 = 0.5f, y0 = 0.5f, y1 = 0.5f;
  bool hasX = false, hasY = false, stretch = false;
  // "center" and "middle" change nothing, as both axes begin at 0.5. Two blanks in a row make an
  // empty word, which is refused.
  while (!text.empty()) {
    const size_t end = std::min(text.find(' '), text.size());
    const std::string_view word = text.substr(0, end);
    if (word == "left")
      x0 = x1 = 0, hasX = true;
    else if (word == "right")
      x0 = x1 = 1, hasX = true;
    else if (word == "top")
      y0 = y1 = 1, hasY = true;
    else if (word == "bottom")
      y0 = y1 = 0, hasY = true;
    else if (word == "stretch")
      stretch = true;
    else if (word != "center" && word != "middle")
      return false;
    text.remove_prefix(std::min(end + 1, text.size()));
  }
  // Stretches only the axes that no side was named for: "top stretch" gives x from 0 to 1, y at 1
  // and the pivot (0.5, 1).
  if (stretch) {
    if (!hasX) x0 = 0, x1 = 1;
    if (!hasY) y0 = 0, y1 = 1;
  }
  place.anchorMin = {x0, y0};
  place.anchorMax = {x1, y1};
  place.pivot = {(x0 + x1) / 2, (y0 + y1) / 2};
  return true;
}

/// Reads one file.
class Reader {
 public:
  Reader(std::string file, std::string text) : m_File(std::move(file)), m_Text(std::move(text)) {}

  std::vector<Node*> Read() {
    pugi::xml_document document;
    const pugi::xml_parse_result result = document.load_buffer(m_Text.data(), m_Text.size());
    if (!result) {
      Error(result.offset, "", result.description());
      return {};
    }
    const pugi::xml_node top = document.document_element();
    std::vector<Node*> roots;
    if (std::string_view(top.name()) == "Scene") {
      // The scene's own component stands on a root of its own, named after the class.
      if (const char* is = top.attribute("is").value(); *is) {
        Node& controller = Node::MakeDetached(ShortName(is));
        AddComponents(top, controller, is);
        roots.push_back(&controller);
      }
      for (pugi::xml_node child : top.children()) {
        if (child.type() == pugi::node_element) roots.push_back(Build(child, nullptr));
      }
    } else {
      roots.push_back(Build(top, nullptr));
    }
    // Build returns null for a faulty element, and for a Change too; the loops below need real
    // nodes.
    std::erase(roots, nullptr);
    // References may point anywhere in the file, so values come after all nodes.
    for (const Value& value : m_Values) Apply(value);
    // The layout comes after the values, which may bear on it.
    for (Node* root : roots) {
      Bind(*root);
      Canvas::FitBelow(*root);
      Layout::Now(*root);
    }
    return roots;
  }

 private:
  // An attribute that waits for all nodes to stand; the offset leads an error back to its line.
  struct Value {
    Node* node;
    std::string name, text;
    ptrdiff_t offset;
  };

  void Error(ptrdiff_t offset, const std::string& path, const std::string& what) {
    const std::string text =
        SceneReader::WithLine(m_File, m_Text, offset) + ": " + (path.empty() ? "" : path + ": ") + what;
    Log::Error(text);
    s_Errors.push_back(text);
  }

  // Returns the new node, already below its parent if it has one, or null when there is none to
  // add.
  Node* Build(pugi::xml_node element, Node* parent) {
    const std::string tag = element.name();
    constexpr int kDeepest = 200;  // files of bundles come from outside
    // Takes the depth back at every return, also when the element lies too deep. Each file has its
    // own Reader and so its own count.
    const Guard leave([this] { --m_Depth; });
    if (++m_Depth > kDeepest) {
      Error(element.offset_debug(), "", "too many elements within each other");
      return nullptr;
    }
    if (tag == "Change") {
      if (!parent) {
        Error(element.offset_debug(), "", "<Change> outside of a node");
        return nullptr;
      }
      // A Change fills a node that exists already, mostly one that a template brought, and adds
      // none itself.
      if (Node* node = FindAt(element, *parent)) Fill(element, *node);
      return nullptr;
    }
    // "at" puts the new node below a deeper one instead of the element's own parent.
    if (parent && element.attribute("at")) {
      parent = FindAt(element, *parent);
      if (!parent) return nullptr;
    }
    Node* node = nullptr;
    // A tag is first looked for as a widget: "Button" means the file Widgets/Button.xml if there
    // is one, and only otherwise a component class. A widget's own file therefore can't use its
    // own tag.
    const std::string path = tag == "Use" ? element.attribute("template").value() : "Widgets/" + tag;
    if (tag == "Use" || SceneReader::Exists(path)) {
      node = Copy(element, path);
      if (!node) return nullptr;
      // A widget is named after its tag, while a used template keeps the name of its root. A name
      // attribute goes before both.
      if (tag != "Use") node->SetName(tag);
    } else {
      node = &Node::MakeDetached(tag);
      if (tag != "Node") AddComponents(element, *node, tag);
    }
    if (pugi::xml_attribute name = element.attribute("name")) node->SetName(name.value());
    // Comes before Fill, so that errors found there can tell the whole path.
    if (parent) node->SetParent(parent);
    Fill(element, *node);
    return node;
  }

  Node* FindAt(pugi::xml_node element, Node& from) {
    const char* at = element.attribute("at").value();
    Node* node = from.Find(at);
    if (!node) Error(element.offset_debug(), from.Path(), std::string("there is no \"") + at + "\" below");
    return node;
  }

  Node* Copy(pugi::xml_node element, const std::string& path) {
    // Also finds a circle through several files: if A uses B and B uses A, A is still open while B
    // is read. Without this, Load would read them again and again, as neither is finished.
    if (s_Open.contains(path)) {
      Error(element.offset_debug(), "", "template " + path + " uses itself");
      return nullptr;
    }
    Node* source = Resources::Template(path);
    if (!source) {
      Error(element.offset_debug(), "", "there is no template \"" + path + "\"");
      return nullptr;
    }
    return &Node::CopyDetached(*source);
  }

  void AddComponents(pugi::xml_node element, Node& node, std::string_view names) {
    // "Image, Button" adds both in this order. An unknown name is told, and the rest still
    // follows.
    while (!names.empty()) {
      size_t end = std::min(names.find(','), names.size());
      std::string_view name = names.substr(0, end);
      names.remove_prefix(std::min(end + 1, names.size()));
      while (!name.empty() && name.front() == ' ') name.remove_prefix(1);
      while (!name.empty() && name.back() == ' ') name.remove_suffix(1);
      if (TypeInfo* type = Types::Find(name)) {
        node.Add(*type);
      } else {
        Error(element.offset_debug(), node.Path(), "unknown component \"" + std::string(name) + "\"");
      }
    }
  }

  /// Attributes and children of an element whose node stands already.
  void Fill(pugi::xml_node element, Node& node) {
    static const std::set<std::string_view> kElsewhere = {"name", "template", "at", "is", "more"};
    // Components come before the values that are meant for them. An attribute that isn't there
    // reads as an empty text and adds nothing.
    for (const char* list : {"is", "more"}) AddComponents(element, node, element.attribute(list).value());
    FillPlace(element, node);
    for (pugi::xml_attribute attribute : element.attributes()) {
      const std::string name = attribute.name();
      if (kElsewhere.contains(name) || kPlace.contains(name)) continue;
      // Kept in reading order, so a later Change of the same value wins. A template's own values
      // were applied when its file was built, so these go over them.
      m_Values.push_back({&node, name, attribute.value(), element.offset_debug()});
    }
    for (pugi::xml_node child : element.children()) {
      if (child.type() == pugi::node_element) Build(child, &node);
    }
  }

  void FillPlace(pugi::xml_node element, Node& node) {
    auto wrong = [&](const char* name) {
      Error(element.offset_debug(), node.Path(),
            std::string("wrong value for ") + name + ": \"" + element.attribute(name).value() + "\"");
    };
    auto given = [&](const char* name) { return static_cast<bool>(element.attribute(name)); };
    auto text = [&](const char* name) { return std::string_view(element.attribute(name).value()); };
    // Starts from the present place: what the element doesn't name stays as the template had it.
    Place place = node.GetPlace();
    if (given("anchor") && !ParseAnchor(text("anchor"), place)) wrong("anchor");
    // Read after the anchor, which sets a pivot of its own.
    if (given("pivot") && !ParseNumbers(text("pivot"), {&place.pivot.x, &place.pivot.y})) wrong("pivot");
    // On a stretched axis the size is added to the span between the anchors, so a size left from
    // before would reach beyond it.
    if (given("anchor") && !given("size")) {
      // Stretched sides begin without any free room.
      if (place.anchorMin.x != place.anchorMax.x) place.size.x = 0;
      if (place.anchorMin.y != place.anchorMax.y) place.size.y = 0;
    }
    if (given("size") && !ParseNumbers(text("size"), {&place.size.x, &place.size.y})) wrong("size");
    if (given("position") && !ParseNumbers(text("position"), {&place.position.x, &place.position.y})) wrong("position");
    // In the order left, bottom, right, top, and only for stretched axes. With left 10, right 30
    // and a pivot of 0.5, the width is -40 and the position 10 * 0.5 - 30 * 0.5 = -10.
    if (given("inset")) {
      float left = 0, bottom = 0, right = 0, top = 0;
      if (!ParseNumbers(text("inset"), {&left, &bottom, &right, &top})) wrong("inset");
      if (place.anchorMin.x != place.anchorMax.x) {
        place.size.x = -left - right;
        place.position.x = left * (1 - place.pivot.x) - right * place.pivot.x;
      }
      if (place.anchorMin.y != place.anchorMax.y) {
        place.size.y = -bottom - top;
        place.position.y = bottom * (1 - place.pivot.y) - top * place.pivot.y;
      }
    }
    // One number or three.
    auto read = [&](const char* name, Vec3& value, const auto& fromOne) {
      Vec3 v;
      if (!given(name)) return;
      if (ParseNumbers(text(name), {&v.x, &v.y, &v.z}))
        value = v;
      else if (ParseNumbers(text(name), {&v.x}))
        value = fromOne(v.x);
      else
        wrong(name);
    };
    // A single number turns around z; for the scale it counts for all three axes.
    read("turn", place.turn, [](float z) { return Vec3(0, 0, z); });
    read("scale", place.scale, [](float all) { return Vec3(all, all, all); });
    if (given("z") && !ParseNumbers(text("z"), {&place.depth})) wrong("z");
    node.SetPlace(place);
    if (given("active")) {
      if (text("active") != "true" && text("active") != "false") wrong("active");
      // Anything but "false" switches the node on, also a wrong value.
      node.SetActive(text("active") != "false");
    }
    if (given("layer")) {
      float layer = 0;
      if (!ParseNumbers(text("layer"), {&layer})) wrong("layer");
      node.SetLayerBelow(static_cast<int>(layer));
    }
  }

  void Apply(const Value& value) {
    Node* node = value.node;
    std::string name = value.name;
    Component* component = nullptr;
    // "Part.value": a component's short name, or the way to a child.
    while (true) {
      // "Title.Label.text" on a node without a component Title goes to the child Title, takes its
      // component Label and leaves "text". A component goes before a child of the same name, and
      // with it the search ends.
      const size_t dot = name.find('.');
      if (dot == std::string::npos) break;
      const std::string part = name.substr(0, dot);
      name.erase(0, dot + 1);
      component = nullptr;
      for (Component* c : node->Components()) {
        if (ShortName(c->Type().name) == part) component = c;
      }
      if (component) break;
      Node* below = node->FindDeep(part);
      if (!below) {
        Error(value.offset, node->Path(), "there is no component or child \"" + part + "\"");
        return;
      }
      node = below;
    }
    // Works only with the component named, as in "Image.enabled".
    if (component && name == "enabled") {
      bool on = true;
      if (!ParseValue(value.text, on, *component)) {
        Error(value.offset, node->Path(), "wrong value for enabled: \"" + value.text + "\"");
      }
      component->SetEnabled(on);
      return;
    }
    bool known = false;
    for (Component* c : node->Components()) {
      // Without a named component, the first one that knows the value gets it, and the others
      // don't.
      if (component && c != component) continue;
      const PropInfo* prop = c->Type().FindProp(name);
      if (!prop) continue;
      known = true;
      bool fits = false;
      // A parser that throws counts as a wrong value, so one bad text doesn't end the reading of
      // the file.
      try {
        fits = prop->parse(value.text, reinterpret_cast<char*>(c) + prop->offset, *c);
      } catch (const std::exception&) {
      }
      if (!fits) Error(value.offset, node->Path(), "wrong value for " + name + ": \"" + value.text + "\"");
      break;
    }
    if (!known) Error(value.offset, node->Path(), "no component has a value \"" + name + "\"");
  }

  static void Bind(Node& node) {
    for (Component* component : node.Components()) {
      for (const ChildInfo& child : component->Type().children) {
        // Writes the found child into the component's field. A missing one is passed over here
        // without an error; SceneCheck tells of it.
        if (Node* target = node.Find(child.path)) child.bind(reinterpret_cast<char*>(component) + child.offset, target);
      }
    }
    for (Node* child : node.Children()) Bind(*child);
  }

  // What FillPlace reads. A name that is added there has to stand here too, or Fill would also
  // look for a component with such a value.
  inline static const std::set<std::string_view> kPlace = {"size",  "position", "anchor", "pivot",  "inset",
                                                           "scale", "turn",     "z",      "active", "layer"};
  std::string m_File, m_Text;
  std::vector<Value> m_Values;
  int m_Depth = 0;
};

/// The built file, once for all its copies.
const std::vector<Node*>* Load(const std::string& path) {
  // The pointer stays good while other files are added, as a map doesn't move its entries; it ends
  // when the entry is erased. A file that can't be read isn't remembered and is tried again, but
  // one with broken XML stays as an empty list.
  const auto known = s_Files.find(path);
  if (known != s_Files.end()) return &known->second;
  std::string text;
  if (!Resources::Read(path + ".xml", text)) return nullptr;
  s_Open.insert(path);
  std::vector<Node*> roots = Reader(path + ".xml", text).Read();
  s_Open.erase(path);
  return &(s_Files[path] = std::move(roots));
}

/// Has them decoded ahead of their drawing.
void WakePictures(const std::vector<Node*>& roots) {
  for (const Node* root : roots) {
    for (const Image* image : root->GetAllBelow<Image>(true)) image->sprite.Get().IsReady();
  }
}

/// A player goes back and forth between a few scenes. The trees of the others go, and the pictures that only they had.
void KeepLatest(const std::string& scene) {
  constexpr size_t kKept = 4;
  // The scene moves to the end, so the one opened longest ago stands in front. After A, B, C, D
  // and E, A goes; had A been opened again before E, B would go.
  std::erase(s_Scenes, scene);
  s_Scenes.push_back(scene);
  for (const auto& open : Scenes::All()) WakePictures(open->Roots());
  Gpu::RestUnseen();
  if (s_Scenes.size() <= kKept) return;
  // The list is taken out of the map first, so the map never holds nodes that are destroyed.
  for (Node* root : std::exchange(s_Files[s_Scenes.front()], {})) Node::Destroy(root);
  s_Files.erase(s_Scenes.front());
  s_Scenes.erase(s_Scenes.begin());
  // Only now, with the tree gone, are its pictures unused, and only after them is there memory to
  // hand back.
  Resources::ForgetUnused();
  Memory::GiveBack();
}

}  // namespace

// Adds copies to `roots`, which then belong to the caller. Only scenes opened here count for
// KeepLatest; those that were just prepared or used as templates stay.
bool SceneReader::Read(const std::string& path, std::vector<Node*>& roots) {
  const std::vector<Node*>* file = Load(path);
  if (!file) return false;
  for (Node* root : *file) {
    // The window may have another shape than when the file was read.
    if (Canvas::FitBelow(*root)) Layout::Now(*root);
    roots.push_back(&Node::CopyDetached(*root));
  }
  KeepLatest(path);
  return true;
}

Task<> SceneReader::Prepare(std::string path) {
  if (const std::vector<Node*>* file = Load(path)) WakePictures(*file);
  // Waits until nothing at all is being decoded, also pictures that others asked for. A file that
  // isn't there is no error here.
  co_await While(Gpu::IsDecoding);
}

// The result isn't kept in s_Files, so the caller gets the built nodes themselves and not copies.
std::vector<Node*> SceneReader::Build(const std::string& name, std::string text) {
  return Reader(name, std::move(text)).Read();
}

std::string SceneReader::WithLine(const std::string& file, const std::string& text, ptrdiff_t offset) {
  const auto end = text.begin() + std::clamp<ptrdiff_t>(offset, 0, static_cast<ptrdiff_t>(text.size()));
  return file + ":" + std::to_string(1 + std::count(text.begin(), end, '\n'));
}

bool SceneReader::Exists(const std::string& path) { return Resources::Exists(path + ".xml"); }

std::vector<std::string> SceneReader::TakeErrors() { return std::exchange(s_Errors, {}); }

// The map holds plain pointers, so the nodes have to be destroyed one by one before it is emptied.
void SceneReader::Clear() {
  for (auto& [path, roots] : s_Files) {
    for (Node* root : roots) Node::Destroy(root);
  }
  s_Files.clear();
  s_Scenes.clear();
}

Node* Resources::Template(const std::string& path) {
  const std::vector<Node*>* file = Load(path);
  // Only the first root counts as the template. It still belongs to s_Files, which is why Copy
  // doesn't hand it on itself.
  return file && !file->empty() ? file->front() : nullptr;
}

}  // namespace Engine

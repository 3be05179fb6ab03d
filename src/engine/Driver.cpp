#include "engine/Driver.h"

#include <chrono>
#include <fstream>
#include <iostream>
#include <thread>

#include "engine/App.h"
#include "engine/Component.h"
#include "engine/Log.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Input.h"
#include "engine/ui/Screen.h"

namespace Engine {

const char* Driver::Help() {
  return "  wait scene NAME [SECONDS]   until the scene is open (30 seconds at most, unless told)\n"
         "  wait text \"TEXT\" [SECONDS]  until a text that holds this can be seen\n"
         "  wait node PATH [SECONDS]    until the object is active\n"
         "  wait no PATH [SECONDS]      until it isn't\n"
         "  tap PATH | tap text \"TEXT\"  a finger on its middle, as soon as it is free (10 seconds at most)\n"
         "  tap at X Y                  in layout units from the upper left corner (960 x 540)\n"
         "  drag PATH X Y [FRAMES]      from its middle, by so many layout units (y up)\n"
         "  type \"TEXT\"                 into the field that is edited\n"
         "  key NAME                    Return, Backspace, ...\n"
         "  back                        the back key\n"
         "  step N                      so many frames of 1/60 s\n"
         "  shot FILE.png               what is on the screen\n"
         "  tree [PATH]                 prints the active objects\n"
         "  log                         prints warnings and errors since the last time\n";
}

Driver::Driver(App& app, const std::string& file) : m_App(app), m_File(file) {
  std::ifstream in(file);
  if (!in) throw std::runtime_error("can't read " + file);
  std::string text;
  for (int number = 1; std::getline(in, text); ++number) {
    Line line{number, {}};
    for (size_t i = 0; i < text.size();) {
      if (text[i] == ' ' || text[i] == '\t' || text[i] == '\r') {
        ++i;
      } else if (text[i] == '#') {
        break;
      } else {
        const bool quoted = text[i] == '"';
        const size_t begin = i + quoted;
        const size_t end = std::min(text.find_first_of(quoted ? "\"" : " \t\r", begin), text.size());
        line.words.push_back(text.substr(begin, end - begin));
        i = end + quoted;
      }
    }
    if (!line.words.empty()) m_Lines.push_back(std::move(line));
  }
}

void Driver::Frames(int count) {
  for (int i = 0; i < count; ++i) m_App.Step(1.0 / 60);
}

bool Driver::Wait(const std::function<bool()>& test, double seconds) {
  // Requests need real time, everything else only frames: a little sleep lets a server answer.
  const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
  while (!test()) {
    if (std::chrono::steady_clock::now() > end || m_App.IsQuitting()) return false;
    Frames(1);
    std::this_thread::sleep_for(std::chrono::milliseconds(2));
  }
  return true;
}

namespace {

bool IsSeen(const Node& node) {
  const Rect area = PixelsOf(node);
  const Vec2 screen = Screen::Pixels();
  if (area.width <= 0 || area.height <= 0 || !area.Overlaps({0, 0, screen.x, screen.y})) return false;
  for (const Node* n = &node; n; n = n->Parent()) {
    for (const Component* component : n->Components()) {
      if (const auto* group = dynamic_cast<const CanvasGroup*>(component);
          group && group->IsOn() && group->alpha < 0.5f) {
        return false;
      }
      if (dynamic_cast<const Canvas*>(component) && !component->IsOn()) return false;
    }
  }
  return true;
}

Node* FindText(const std::string& wanted) {
  auto search = [&](const Scene& scene) -> Node* {
    for (Node* root : scene.Roots()) {
      if (!root->IsActive()) continue;
      for (Text* text : root->GetAllBelow<Text>()) {
        if (text->IsOn() && text->GetText().find(wanted) != std::string::npos && IsSeen(text->GetNode())) {
          return &text->GetNode();
        }
      }
    }
    return nullptr;
  };
  // What was opened last lies on top.
  if (Node* found = search(Scenes::Persistent())) return found;
  const auto& scenes = Scenes::All();
  for (auto scene = scenes.rbegin(); scene != scenes.rend(); ++scene) {
    if ((*scene)->IsClosing()) continue;
    if (Node* found = search(**scene)) return found;
  }
  return nullptr;
}

void PrintTree(const Node& node, int depth) {
  std::cout << std::string(depth * 2, ' ') << node.Name();
  for (const Component* component : node.Components()) {
    std::cout << " [" << (component->Type().name.empty() ? "?" : component->Type().name) << "]";
    if (const auto* text = dynamic_cast<const Text*>(component)) std::cout << " \"" << text->GetText() << "\"";
  }
  const Vec2 size = node.Size();
  std::cout << "  " << size.x << "x" << size.y << "\n";
  for (const Node* child : node.Children()) {
    if (child->IsActive()) PrintTree(*child, depth + 1);
  }
}

double Number(const std::vector<std::string>& words, size_t index, double otherwise) {
  return words.size() > index ? std::stod(words[index]) : otherwise;
}

}  // namespace

bool Driver::Do(const Line& line, std::string& reason) {
  const auto& w = line.words;
  const std::string& what = w[0];
  auto touch = [](RawInput::Kind kind, Vec2 at) { Input::Feed({kind, 0, at.x, at.y, {}}); };
  auto need = [&](size_t count) {
    if (w.size() < count) throw std::runtime_error("too few words");
  };
  if (what == "wait") {
    need(3);
    std::function<bool()> test;
    if (w[1] == "scene")
      test = [&] { return Scenes::Find(w[2]) != nullptr; };
    else if (w[1] == "text")
      test = [&] { return FindText(w[2]) != nullptr; };
    else if (w[1] == "node")
      test = [&] { return Node::FindInWorld(w[2]) != nullptr; };
    else if (w[1] == "no")
      test = [&] { return Node::FindInWorld(w[2]) == nullptr; };
    else
      throw std::runtime_error("unknown wait " + w[1]);
    if (Wait(test, Number(w, 3, 30))) return true;
    reason = "it didn't come";
    return false;
  }
  if (what == "tap" || what == "drag") {
    need(what == "drag" ? 4 : 2);
    Vec2 at;
    if (what == "tap" && w[1] == "at") {
      need(4);
      const float scale = Screen::PixelsPerUnit();
      at = {std::stof(w[2]) * scale, Screen::Pixels().y - std::stof(w[3]) * scale};
    } else {
      const bool byText = w[1] == "text";
      if (byText) need(3);
      // As a player does, it waits until the thing is there and nothing lies over it.
      const bool free = Wait(
          [&] {
            reason.clear();
            Node* node = byText ? FindText(w[2]) : Node::FindInWorld(w[1]);
            if (!node) {
              reason = "there is no " + w[byText ? 2 : 1];
              return false;
            }
            at = PixelsOf(*node).Center();
            Node* hit = TouchAt(at);
            // A text itself often takes no taps: then its own button has to get the press.
            const IPressable* button = node->GetAbove<IPressable>();
            if (hit && (hit->IsBelow(*node) || (button && button == hit->GetAbove<IPressable>()))) return true;
            std::string path;
            for (Node* n = hit; n; n = n->Parent()) path = "/" + n->Name() + path;
            reason = w[byText ? 2 : 1] + (hit ? " is covered by " + path : " takes no taps");
            return false;
          },
          10);
      if (!free) return false;
    }
    touch(RawInput::Down, at);
    Frames(1);
    if (what == "drag") {
      const Vec2 way = Vec2{std::stof(w[2]), std::stof(w[3])} * Screen::PixelsPerUnit();
      const int frames = static_cast<int>(Number(w, 4, 12));
      for (int i = 1; i <= frames; ++i) {
        touch(RawInput::Move, at + way * (static_cast<float>(i) / static_cast<float>(frames)));
        Frames(1);
      }
      at += way;
    } else {
      Frames(2);
    }
    touch(RawInput::Up, at);
    Frames(2);
    return true;
  }
  if (what == "type") {
    need(2);
    if (!Input::Editing()) {
      reason = "no text is edited";
      return false;
    }
    Input::Feed({RawInput::Text, 0, 0, 0, w[1]});
    Frames(1);
  } else if (what == "key") {
    need(2);
    Input::Feed({RawInput::Key, 0, 0, 0, w[1]});
    Frames(1);
  } else if (what == "back") {
    Input::Feed({RawInput::Back, 0, 0, 0, {}});
    Frames(1);
  } else if (what == "step") {
    Frames(static_cast<int>(Number(w, 1, 1)));
  } else if (what == "shot") {
    need(2);
    if (!m_App.GetWindow() || !m_App.GetWindow()->Screenshot(w[1])) {
      reason = "no picture could be written";
      return false;
    }
  } else if (what == "tree") {
    if (w.size() > 1) {
      if (Node* node = Node::FindInWorld(w[1])) PrintTree(*node, 0);
    } else {
      for (const Node* root : Scenes::Persistent().Roots()) {
        if (root->IsActive()) PrintTree(*root, 0);
      }
      for (const auto& scene : Scenes::All()) {
        std::cout << "scene " << scene->Name() << "\n";
        for (const Node* root : scene->Roots()) {
          if (root->IsActive()) PrintTree(*root, 1);
        }
      }
    }
  } else if (what == "log") {
    std::cout << Log::Taken();
  } else {
    throw std::runtime_error("unknown word " + what);
  }
  return true;
}

bool Driver::Run() {
  for (const Line& line : m_Lines) {
    std::string reason;
    try {
      if (Do(line, reason)) continue;
    } catch (const std::exception& e) {
      reason = e.what();
    }
    std::string text;
    for (const std::string& word : line.words) text += (text.empty() ? "" : " ") + word;
    Log::Error(m_File + ":" + std::to_string(line.number) + ": " + text + ": " + reason);
    return false;
  }
  return true;
}

}  // namespace Engine

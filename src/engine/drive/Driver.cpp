/*
 * Turns the lines of a script into calls on the `Hand`. The constructor files the built-in steps
 * through `Add`, and `Help` prints the same table. `Do` splits a line, picks the step whose name
 * fits with the most words and hands it the rest as `Values`; `Play` feeds it a file line by line.
 * Whatever goes wrong on the way is an exception, to which `Play` adds the place in the file.
 */
#include "engine/drive/Driver.h"

#include <fstream>
#include <iostream>

#include "engine/Log.h"
#include "engine/Parse.h"
#include "engine/drive/Hand.h"
#include "engine/drive/Sight.h"

namespace Engine {

// A "#" counts where a word would begin, so a#b stays one word and a quoted "#1" is kept. Quotes
// have no escape and may give an empty word. One that isn't closed takes the rest of the line:
// `end` is then the line's size, and the next search finds nothing.
static std::vector<std::string> Split(const std::string& line) {
  std::vector<std::string> words;
  for (size_t i = 0; (i = line.find_first_not_of(" \t\r", i)) != line.npos && line[i] != '#';) {
    const bool quoted = line[i] == '"';
    const size_t begin = i + quoted;
    const size_t end = std::min(line.find_first_of(quoted ? "\"" : " \t\r", begin), line.size());
    words.push_back(line.substr(begin, end - begin));
    i = end + quoted;
  }
  return words;
}

const std::string& Driver::Values::operator[](size_t index) const {
  if (index >= words.size()) throw std::runtime_error("too few words");
  return words[index];
}

double Driver::Values::Number(size_t index) const {
  const auto number = ParseNumber<double>((*this)[index]);
  if (!number) throw std::runtime_error(words[index] + " is no number");
  return *number;
}

std::string Driver::Values::Or(size_t index, const std::string& otherwise) const {
  return index < words.size() ? words[index] : otherwise;
}

// The default is for a missing word alone: one that is there but is no number still raises.
double Driver::Values::Or(size_t index, double otherwise) const {
  return index < words.size() ? Number(index) : otherwise;
}

// The deeds keep a reference to `hand`, so it must outlive this object. `Hand` sees to that by
// owning its `Driver`.
Driver::Driver(Hand& hand) {
  using V = const Values&;
  static constexpr double kLong = Hand::kPatience;
  static const auto pair = [](V v, size_t at) { return Vec2{float(v.Number(at)), float(v.Number(at + 1))}; };
  Add("wait loaded [SECONDS]", "until loading has ended and dialogs are at rest (30 s of the game at most)",
      [&](V v) { hand.Settle(v.Or(0, kLong)); });
  Add("wait scene NAME [SECONDS]", "until it is open, and loaded", [&](V v) { hand.WaitScene(v[0], v.Or(1, kLong)); });
  Add("wait text TEXT [SECONDS]", "until a text that holds this is seen",
      [&](V v) { hand.WaitText(v[0], v.Or(1, kLong)); });
  Add("wait node PATH [SECONDS]", "until it is seen; paths are like Footer/Ok, List//Row[2]/*/Icon",
      [&](V v) { hand.WaitNode(v[0], v.Or(1, kLong)); });
  Add("wait no PATH [SECONDS]", "until it isn't", [&](V v) { hand.WaitGone(v[0], v.Or(1, kLong)); });
  Add("step [N]", "so many frames of 1/60 s", [&](V v) { hand.Step(int(v.Or(0, 1))); });
  Add("tap PATH", "as soon as it is free; a list is scrolled to it", [&](V v) { hand.Tap(v[0]); });
  Add("tap text TEXT [PATH]", "the same by a text, below this path", [&](V v) { hand.TapText(v[0], v.Or(1, "")); });
  // The first tap comes without a look, because `Tap` itself waits for the node. Settling lets
  // what a tap began come to its end before the next look. After 100 taps it gives up.
  Add("tap through PATH", "again and again, until it is gone", [&](V v) {
    for (int taps = 0; taps == 0 || hand.IsSeen(v[0]); ++taps) {
      if (taps == 100) hand.Fail(v[0] + " doesn't go");
      hand.Tap(v[0]);
      hand.Settle();
    }
  });
  Add("tap at X Y", "at once, in layout units from the upper left corner (960 x 540)",
      [&](V v) { hand.TapAt(pair(v, 0)); });
  Add("hold PATH [SECONDS]", "a long press", [&](V v) { hand.Hold(v[0], v.Or(1, 1.2)); });
  Add("hold at X Y FRAMES [KEY]", "half-way the key is pressed",
      [&](V v) { hand.HoldAt(pair(v, 0), int(v.Number(2)), v.Or(3, "")); });
  Add("drag PATH DX DY [FRAMES]", "by so many layout units (y up)",
      [&](V v) { hand.Drag(v[0], pair(v, 1), int(v.Or(3, 12))); });
  Add("drag at X Y DX DY [FRAMES] [REST]", "",
      [&](V v) { hand.DragAt(pair(v, 0), pair(v, 2), int(v.Or(4, 12)), int(v.Or(5, 0))); });
  Add("type TEXT", "into the field that is edited", [&](V v) { hand.Type(v[0]); });
  Add("key NAME", "Return, Backspace, Back, ...", [&](V v) { hand.Key(v[0]); });
  Add("back", "the back key, when the game listens to it", [&](V) { hand.Back(); });
  Add("shot FILE", "a picture of the next frame: x.png is a file, a mere x one of the folder SHOTS",
      [&](V v) { hand.Shot(v[0]); });
  Add("tree [PATH]", "prints the active objects", [](V v) { std::cout << Sight::Tree(v.Or(0, "")); });
  Add("buttons", "prints what a finger can press, with its texts", [](V) {
    for (const Node* node : Sight::Controls()) {
      std::cout << node->Path();
      for (const std::string& text : Sight::TextsBelow(*node)) std::cout << " \"" << text << "\"";
      std::cout << "\n";
    }
  });
  Add("log", "prints warnings and errors since the last time", [](V) { std::cout << Log::Taken(); });
}

void Driver::Add(const std::string& form, const std::string& help, std::function<void(const Values&)> deed) {
  std::vector<std::string> name = Split(form);
  // "wait text TEXT [SECONDS]" leaves the name {wait, text}. A value that began with a small
  // letter would be taken for a part of the name.
  std::erase_if(name, [](const std::string& word) { return word[0] < 'a' || word[0] > 'z'; });
  m_Words.push_back({std::move(name), form, help, std::move(deed)});
}

std::string Driver::Help() const {
  std::string help;
  for (const Word& word : m_Words) {
    // Pads the form to 28 characters: "step [N]" has 8 and gets 20 spaces, a longer one than 27
    // gets a single space.
    const size_t gap = word.help.empty() ? 0 : std::max<size_t>(28, word.form.size() + 1) - word.form.size();
    help += "  " + word.form + std::string(gap, ' ') + word.help + "\n";
  }
  return help;
}

void Driver::Do(const std::string& line) {
  const std::vector<std::string> words = Split(line);
  if (words.empty()) return;
  const Word* best = nullptr;
  for (const Word& word : m_Words) {
    const bool fits = word.name.size() <= words.size() && std::equal(word.name.begin(), word.name.end(), words.begin());
    // The longest name wins, in whatever order they were added: "tap text Ok" fits both "tap" and
    // "tap text", and the second gets the value Ok. Of two equal names the first added stays.
    if (fits && (!best || word.name.size() > best->name.size())) best = &word;
  }
  if (!best) throw std::runtime_error("unknown step");
  // The form's words, optional ones included, are the upper limit: "step 1 2" has three against
  // the two of "step [N]". Too few are noticed later, when the deed asks for a value.
  if (words.size() > Split(best->form).size()) throw std::runtime_error("too many words; quotes hold some together");
  best->deed({{words.begin() + std::ssize(best->name), words.end()}});
}

void Driver::Play(const std::string& file, const std::function<bool()>& isOver) {
  std::ifstream in(file);
  if (!in) throw std::runtime_error("can't read " + file);
  std::string line;
  for (int number = 1; std::getline(in, line); ++number) {
    try {
      Do(line);
      if (isOver && isOver()) return;
    } catch (const std::exception& e) {
      throw std::runtime_error(file + ":" + std::to_string(number) + ": " + line + ": " + e.what());
    }
  }
}

}  // namespace Engine

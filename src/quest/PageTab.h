#pragma once

namespace Tessmoor::Rix::Quest {

/// A tab that is made from the server's answer: a day of the guild's week, a floor of the dungeon.
class PageTab : public Component {
 public:
  PageTab();
  /// The page is active while this tab is on.
  void Setup(const std::string& label, Node& page);
  void TurnOn() { m_Toggle->Set(true); }

 private:
  Child<Toggle> m_Toggle{this, ""};
  Child<Text> m_Text{this, "Text"};
};

}  // namespace Tessmoor::Rix::Quest

#pragma once

namespace Tessmoor::Rix::Battle {

/// The gil, mana and treasure won so far.
class BattleItemInfoUI : public Component {
 public:
  void ReflectItemInfo(int32_t gil, int32_t mana, int32_t treasure) {
    m_GilText->SetText(std::to_string(gil));
    m_ManaText->SetText(std::to_string(mana));
    m_TreasureText->SetText(std::to_string(treasure));
  }

 private:
  Child<Text> m_GilText{this, "GilText"}, m_ManaText{this, "ManaText"}, m_TreasureText{this, "TreasureText"};
};

}  // namespace Tessmoor::Rix::Battle

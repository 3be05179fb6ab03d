#pragma once

namespace Tessmoor::Rix::Data {
struct ArmsData;
}

namespace Tessmoor::Rix::UI::Arms {

/// What arms give, line by line. What they would give at a higher rarity or to another wearer is dimmed.
class ArmsEffectView : public Component {
 public:
  ArmsEffectView();
  void CreateEffectList(const Data::ArmsData& arms);

 private:
  void AddRow(const std::string& text, bool inForce);
  void AddBlock(const std::string& header, std::span<const int32_t> bonuses, std::span<const int32_t> effectIds,
                bool inForce);

  Child<ScrollView> m_ArmsEffectList{this, "ArmsEffectList"};
  Child<Node> m_ArmsEffectValueNode{this, "ArmsEffectValueNode"};
};

}  // namespace Tessmoor::Rix::UI::Arms

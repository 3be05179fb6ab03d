#pragma once

namespace Tessmoor::Rix::Data {
class PlayerUnit;
}

namespace Tessmoor::Rix::Unit {

/// A unit's seven stats below its level or class. Results show two: as it was, and one that counts up to what it is.
class UnitStatusObject : public Component {
 public:
  enum class Type : int32_t { Evolve, ClassChange };
  using UnitPtr = std::shared_ptr<const Data::PlayerUnit>;
  static constexpr char kParamUpSe[] = "UI/Common/ParameterUp";
  static constexpr Color kUpColor{0x66 / 255.0f, 0xC0 / 255.0f, 0x47 / 255.0f, 1};

  UnitStatusObject();
  /// With `isDiff` a stat that changes also tells by how much.
  void Init(bool isDiff);
  /// With `transparent` the stats are seen only when their turn comes.
  void SetStatus(Type type, UnitPtr playerUnit, bool transparent);
  /// Templates for the title line and for each stat, in place of those that it has.
  void SetEffect(const Node* nameEffect, const Node* paramEffect);
  void AddEffect(Text& text, const Node* effect);
  void Show();
  Task<> PlayStatusUpAnimation(UnitPtr afterPlayerUnit);
  /// `diff` may be null.
  void ParamAnimation(Text& text, int32_t before, int32_t after, Node* diff);

 private:
  Type m_Type = Type::Evolve;
  UnitPtr m_PlayerUnit;
  bool m_IsDiff = false;
  Child<Canvas> m_Canvas{this, ""};
  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Child<Node> m_LvObj{this, "Title/Lv"};
  Child<Text> m_LvNow{this, "Title/Lv/LvNow"}, m_LvMax{this, "Title/Lv/LvMax"};
  Child<Text> m_ClassName{this, "Title/ClassName"};
  Child<Text> m_Stats[7] = {{this, "State/Hp"},   {this, "State/Patk"}, {this, "State/Pdef"}, {this, "State/Matk"},
                            {this, "State/Mdef"}, {this, "State/Spd"},  {this, "State/Move"}};
  std::map<const Text*, Ref<Node>> m_EffectDic;
};

}  // namespace Tessmoor::Rix::Unit

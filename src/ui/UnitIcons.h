#pragma once
// The small signs of a unit: role, rarity, face, elements, ailments.
#include "core/definitions/RixDefBattle.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix::Common::UI {

/// A unit's role: one child for each `Disp`, in this order.
class UnitRoleIcon : public Component {
 public:
  enum class Disp { None, CloseP, CloseM, FarP, FarM, DefP, DefM, Heal, Support };

  void Init(Vec2 size) { setSize(size); }
  void setSize(Vec2 size);
  void setScale(float scale) { GetNode().SetScale(scale); }
  void setScale(float x, float y, float z) { GetNode().SetScale({x, y, z}); }
  void ReflectIcon(RixDef::Unit::Role role);
};

/// A unit's rarity, in the picture's own size.
class UnitRareIcon : public Component {
 public:
  void ReflectIcon(int rare, bool isClassChange);

 private:
  Child<Image> m_IconImage{this, ""};
};

/// A small face in a ring.
class UnitMiniIcon : public Component {
 public:
  void Init() { NonDisplayUnitMiniIcon(); }
  /// Loads the face if need be and fades it in.
  Task<> DisplayUnitMiniIcon(int64_t mCharaId);
  void NonDisplayUnitMiniIcon();

 private:
  Child<Image> m_UnitMiniIconBase{this, ""};
  Child<Image> m_UnitMiniIconImage{this, "UnitMiniIconImage"};
  int m_Turn = 0;  // the latest call decides
};

/// One element. "ImageTop" has an image for none and one for each element.
class ElementAttributeIcon : public Component {
 public:
  void SetScale(float x, float y, float z) { GetNode().SetScale({x, y, z}); }
  void Reflect(RixDef::Unit::Attribute attr);

 private:
  Child<Node> m_ImageTop{this, "ImageTop"};
};

/// One kind of ailment, in the same way.
class DebuffCategoryIcon : public Component {
 public:
  void Reflect(RixDef::Battle::DebuffStatusCategory category);

 private:
  Child<Node> m_ImageTop{this, "ImageTop"};
};

}  // namespace Tessmoor::Rix::Common::UI

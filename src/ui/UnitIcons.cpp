/*
 * Chooses the pictures for a unit's small signs. Role, element and ailment icons hold one child
 * for each case and show just one of them, while rarity and face get their picture from the
 * resource managers. The face may have to load first, so its calls are numbered by `m_Turn` and an
 * outdated one ends without effect.
 */
#include "ui/UnitIcons.h"

#include "assets/CommonResourceManager.h"
#include "assets/ResourceManager.h"
#include "base/Text.h"
#include "engine/ui/UiTweens.h"
#include "ui/ChildSwitch.h"

namespace Tessmoor::Rix::Common::UI {

void UnitRoleIcon::setSize(Vec2 size) {
  const Vec2 base = GetNode().Size();
  // Scales the node and leaves its size alone, so the children shrink along: 45 wanted over a base
  // of 90 gives 0.5. The base must not be 0 on either axis.
  GetNode().SetScale({size.x / base.x, size.y / base.y, 1});
}

void UnitRoleIcon::ReflectIcon(RixDef::Unit::Role role) {
  // Roles and pictures are numbered alike.
  const Disp disp = IsDefined(role) ? Disp(role) : Disp::None;
  ChildSwitch::ShowOnly(GetNode(), static_cast<int>(disp));
}

void UnitRareIcon::ReflectIcon(int rare, bool isClassChange) {
  CommonResourceManager::Instance()->SetResourceToRareImage(m_IconImage, rare, isClassChange);
}

Task<> UnitMiniIcon::DisplayUnitMiniIcon(int64_t mCharaId) {
  const int turn = ++m_Turn;
  ResourceManager& resources = *ResourceManager::Instance();
  if (!resources.IsAlreadyLoadCharaIllustIcon(mCharaId)) co_await resources.PreloadCharaIllustIcon(mCharaId);
  // If another face was asked for, or the icon was hidden, during the load, this one is out of
  // date.
  if (turn != m_Turn) co_return;
  m_UnitMiniIconImage->SetSprite(resources.GetCharaIllustIcon(mCharaId));
  // Transparent before it is enabled, so the fade starts from nothing.
  m_UnitMiniIconImage->SetColor({1, 1, 1, 0});
  m_UnitMiniIconImage->SetEnabled(true);
  m_UnitMiniIconBase->SetEnabled(true);
  FadeTo(*m_UnitMiniIconImage, 1, 0.2f);
}

void UnitMiniIcon::NonDisplayUnitMiniIcon() {
  // Also cancels a face that is still loading, which would otherwise appear after the icon was
  // hidden.
  ++m_Turn;
  m_UnitMiniIconBase->SetEnabled(false);
  m_UnitMiniIconImage->SetEnabled(false);
  m_UnitMiniIconImage->SetSprite({});
}

void ElementAttributeIcon::Reflect(RixDef::Unit::Attribute attr) {
  constexpr int kCount = RixDef::Unit::AttributeRange::ElementNr;
  // The value is used directly as the child's number, so a missing image would shift or lose a
  // sign. Four elements, for example, would need five images, the first for none.
  if (m_ImageTop->ChildCount() != kCount + 1) {
    throw std::runtime_error(
        Fill("imgNum(={0}) != (RixDef.Unit.Attribute.ElementNr.ToInt (={1})) + 1)", m_ImageTop->ChildCount(), kCount));
  }
  ChildSwitch::ShowOnlyImage(*m_ImageTop, static_cast<int>(attr));
}

void DebuffCategoryIcon::Reflect(RixDef::Battle::DebuffStatusCategory category) {
  constexpr int kCount = RixDef::Battle::DebuffStatusCategoryRange::Nr;
  // Same rule as for the elements: one image more than there are categories.
  if (m_ImageTop->ChildCount() != kCount + 1) {
    throw std::runtime_error(Fill("imgNum(={0}) != (RixDef.Battle.DebuffStatusCategory.tNr.ToInt (={1})) + 1)",
                                  m_ImageTop->ChildCount(), kCount));
  }
  ChildSwitch::ShowOnlyImage(*m_ImageTop, static_cast<int>(category));
}

}  // namespace Tessmoor::Rix::Common::UI

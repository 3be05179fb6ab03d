#include "battle/events/Families.h"
#include "battle/events/MapchipEffect.h"
#include "battle/model/BattleException.h"

namespace Tessmoor::Rix::Battle {

// No kind has its effect yet.
std::shared_ptr<const MapEffectBase> MapchipEffect::CreateMapEffect(Kind effectKind, int32_t, bool) {
  BattleException::Throw("effectKind(={0}) is error", effectKind);
  return nullptr;
}

std::string MapchipEffect::GetDescription() const {
  std::string text = "地形効果：";
  if (m_Kind == Kind::None) return text + "効果なし";
  if (m_Effect) return text + m_Effect->GetDescription();
  BattleException::Throw("m_Param is null(m_Kind={0})", m_Kind);
  return text;
}

void AddMapEvents(EventClasses& classes) {}

}  // namespace Tessmoor::Rix::Battle

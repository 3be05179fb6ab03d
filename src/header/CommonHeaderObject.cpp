/*
 * Writes the player's four amounts as digits and counts them up or down to new ones. Each text
 * doubles as the record of the number last shown, so a count starts from what the player sees.
 * UpdateItem is the same count with a time of 0.
 */
#include "header/CommonHeaderObject.h"

#include "core/player/UserItemManager.h"
#include "ui/TweenEx.h"

namespace Tessmoor::Rix {

namespace {
// The order must match the texts in ChangeHavePointAnimation, which pairs the two by index.
// Without a UserItemManager all four amounts are 0.
std::array<int, 4> Amounts() {
  const UserItemManager* items = UserItemManager::Instance();
  if (!items) return {};
  return {items->GetGil(), items->GetMana(), items->GetFreeExp(), items->GetDia()};
}
}  // namespace

CommonHeaderObject::CommonHeaderObject() = default;

void CommonHeaderObject::Init() { m_DiaCampaignIcon->Init(); }

void CommonHeaderObject::Show(ViewType viewType) {
  static constexpr Vec2 kViewPosition[] = {{-350, -18}, {-515, -18}, {-120, -18}};
  m_Canvas->SetEnabled(true);
  GetNode().SetPosition(kViewPosition[static_cast<int>(viewType)]);
}

void CommonHeaderObject::UpdateItem() { ChangeHavePointAnimation(0); }

void CommonHeaderObject::ChangeHavePointAnimation(float animationTime) {
  Text* const texts[] = {m_GilText, m_ManaText, m_FreeExpText, m_DiaText};
  const std::array<int, 4> amounts = Amounts();
  for (size_t i = 0; i < amounts.size(); ++i) {
    m_Counts[i].Kill();
    const int shown = std::atoi(texts[i]->GetText().c_str());
    m_Counts[i] = TweenEx::DOTextInt(*texts[i], shown, amounts[i], animationTime).SetEase(Ease::Linear);
  }
}

Task<> CommonHeaderObject::HomeDataSetup(Home::HomeData homeData) {
  co_await m_DiaCampaignIcon->Setup(homeData->campaign_data.GetMCampaignIcon(kCampaignPosition));
}

}  // namespace Tessmoor::Rix

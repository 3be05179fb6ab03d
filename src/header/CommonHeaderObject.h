#pragma once
#include <array>

#include "engine/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "header/menu/CampaignIcon.h"
#include "home/HomeDataManager.h"

namespace Tessmoor::Rix {

/// The bar with the player's four currencies.
class CommonHeaderObject : public Component {
 public:
  enum class ViewType { Default, Home, HomeMenu };

  CommonHeaderObject();
  void Init();
  void Show(ViewType viewType);
  void Hide() { m_Canvas->SetEnabled(false); }
  void UpdateItem();
  /// Counts from the numbers shown to the present amounts.
  void ChangeHavePointAnimation(float animationTime);
  Task<> HomeDataSetup(Home::HomeData homeData);

 private:
  static constexpr int kCampaignPosition = 1;

  Child<Canvas> m_Canvas{this, ""};
  // Plain digits without separators: the count-up reads them back.
  Child<Text> m_GilText{this, "Gil/GilText"};
  Child<Text> m_ManaText{this, "Mana/ManaText"};
  Child<Text> m_FreeExpText{this, "FreeExp/FreeExpText"};
  Child<Text> m_DiaText{this, "Dia/DiaText"};
  Child<Campaign::CampaignIcon> m_DiaCampaignIcon{this, "Dia/CampaignIcon"};
  std::array<Tween, 4> m_Counts;
};

}  // namespace Tessmoor::Rix

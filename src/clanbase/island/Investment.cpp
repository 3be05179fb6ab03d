/*
 * Works out the levels before and after an investment, cutting the wanted sum first: of 5000
 * wanted with 3000 owned and 2000 missing to the top, 2000 are pending.
 */
#include "clanbase/island/Investment.h"

#include "core/player/ClanExtensions.h"

namespace Tessmoor::Rix::Clan {

Investment Investment::Preview(std::vector<Data::MClanCircleLv> levels, int32_t invested, int32_t owned,
                               int32_t wanted) {
  using namespace Data::MClanCircleLvListExtension;
  Investment plan{.invested = invested, .owned = owned, .now = FindByGil(levels, invested)};
  const Data::MClanCircleLv top = *FindMaxLv(levels);
  plan.topLv = top.lv;
  // Others may have invested past the top.
  plan.pending = std::max(std::min({wanted, owned, top.gil - invested}), 0);
  plan.after = FindByGil(levels, plan.Total());
  plan.next = FindByGilNext(levels, plan.Total());
  return plan;
}

float Investment::Rate(int32_t gil) const {
  // With levels at 1000 and 3000 gil, 1500 gives 0.25, and 500 is clamped to 0.
  if (next.gil <= after.gil) return 1;
  return Clamp01(static_cast<float>(gil - after.gil) / static_cast<float>(next.gil - after.gil));
}

std::string BonusText(const Data::MClanCircleLv& level) {
  // Borrows the record's own number format through a description that is nothing but the
  // placeholder.
  return Data::MClanCircle{.description = "{0}"}.GetDescription(level.GetPercentAddValue());
}

}  // namespace Tessmoor::Rix::Clan

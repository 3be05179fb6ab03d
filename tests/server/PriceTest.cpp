// Whatever costs gems can be bought by who has only the free ones.
#include "Game.h"
#include "core/definitions/RixDef.h"
#include "engine/drive/Driver.h"
#include "localserver/Goods.h"
#include "localserver/Server.h"

namespace Tessmoor::Rix {
namespace {

// Walks to one purchase after another with an account that owns exactly the price in free gems and
// nothing else. Since the count must end at 0 after the confirmation, a price that is higher or
// lower fails, as does a purchase that insists on paid gems.
TEST_F(GameTest, EveryPriceIsPaidWithFreeGemsAlone) {
  const struct {
    int32_t gems;
    const char* scene;
    std::vector<const char*> steps;
  } prices[] = {
      {250, "Gacha", {"tap GachaTopObject//SingleButton"}},
      {50, "WarTop", {"tap CurrentMenu/BattleButton"}},
      {50, "Unit", {"tap ArmsTabBtn", "step 30", "tap ArmsCapacityPlusBtn"}},
      {15, "Unit", {"unit 3000", "tap SphereEnhanceBtn/Btn", "tap SphereParent/SphereNode[5]", "tap DiaReleaseButton"}},
      {10, "Exchange", {"tap ExchangeShopNode", "tap text 今すぐ更新"}},
      {240, "Exchange", {"tap ExchangeShopNode[4]", "tap ItemListObject//Content//Button"}},
  };
  Start("weary", "Empty");
  for (const auto& [gems, scene, steps] : prices) {
    SCOPED_TRACE(steps.back());
    // The items are replaced before the client restarts, so the client loads the new count.
    server.Change(
        [&](LocalServer::State& state) { state.accounts.begin()->second.items = {{RixDef::Item::kDiaFreeID, gems}}; });
    Restart(scene);
    for (const char* step : steps) Words().Do(step);
    TapText("はい");
    Settle();
    server.Change([](LocalServer::State& state) {
      EXPECT_EQ(CountOf(state.accounts.begin()->second, RixDef::Item::kDiaFreeID), 0);
    });
  }
}

}  // namespace
}  // namespace Tessmoor::Rix

/*
 * Draws the war's regions: the markers on the top screen, the window with one region's figures and
 * the bar of shares within it. The window fills the bar when it is first shown and afterwards only
 * switches the highlighted segment.
 */
#include "war/top/RegionViews.h"

#include "base/CoroutineSequence.h"
#include "clan/ClanResourceManager.h"
#include "war/WarScreens.h"

namespace Tessmoor::Rix::War {

using Kind = ClanResourceManager::ResourceKind;
using RixDef::War::kRegionMax;

static std::string CampName(const Data::MClanRegion& region) { return region.name + "陣営"; }

RegionObject::RegionObject() = default;

Task<> RegionObject::Setup(CommonData data, size_t index, std::function<void()> onTap) {
  SetActive(index < data.m_clan_region_arr.size());
  if (index >= data.m_clan_region_arr.size()) co_return;
  m_ClanRegion = data.m_clan_region_arr[index];
  co_await ClanResourceManager::Instance()->SetResourceToImage(Kind::RegionSelectIcon, m_CharaIcon, m_ClanRegion.id);
  co_await SetRegionIcon(m_RegionIcon, m_ClanRegion.id);
  m_RegionText->SetText(CampName(m_ClanRegion));
  const WarRegionData& regions = data.war_region_data;
  // Place 1 takes entry 0, and a place beyond kRegionMax takes the last one allowed. The place has
  // to be at least 1.
  const RankInfo& rank = kTopRankMessage[std::min(regions.GetRank(m_ClanRegion.id), kRegionMax) - 1];
  m_RankImage->SetSprite(
      ClanResourceManager::GetAtlasSprite(regions.IsRegionPointAllZero() ? kRegionPointAllZero : rank.text));
  GetNode().SetScale({rank.size, rank.size, 1});
  m_Button->SetButtonOnClick(std::move(onTap));
}

Task<> RegionPowerBar::Init(CommonData data) {
  // The flag is set only after the pictures have loaded. A call that was stopped midway leaves it
  // false, and the next one does the whole work again with the same outcome.
  if (isInitialized) co_return;
  const auto& points = data.war_region_data.region_point_arr;
  float total = 0, rate = 0;
  for (const auto& row : points) total += float(row.point);
  ClanResourceManager& pictures = *ClanResourceManager::Instance();
  const auto loads = Common::CoroutineSequence::Create(this);
  for (size_t i = 0; i < kRegionMax; ++i) {
    Node& segment = *GetNode().Find(Fill("Gauge/Region{0}", i + 1));
    segment.SetActive(i < points.size());
    if (i >= points.size()) continue;
    const auto [id, point] = points[i];
    m_OnImageDic[id] = segment.Find<Image>("On");
    loads->Insert(0, pictures.SetResourceToImage(Kind::RegionPowerBarOn, m_OnImageDic[id], id));
    loads->Insert(0, pictures.SetResourceToImage(Kind::RegionPowerBarOff, segment.Get<Image>(), id));
    // The rate adds up: points of 50, 30 and 20 give scales of 0.5, 0.8 and 1. When all are 0,
    // equal steps avoid a division by zero.
    rate += total > 0 ? float(point) / total : 1.0f / kRegionMax;
    segment.SetScale({rate, 1, 1});
  }
  co_await loads->Play();
  isInitialized = true;
}

void RegionPowerBar::SelectRegion(int32_t regionId) {
  for (const auto& [id, image] : m_OnImageDic) image->SetActive(id == regionId);
}

RegionInfoWindow::RegionInfoWindow() = default;

Task<> RegionInfoWindow::Show(CommonData data, int32_t regionId) {
  co_await SetRegionIcon(m_RegionIcon, regionId);
  // The earlier fade has to end first, or it would go on raising the alpha that is set to 0 here.
  // The texts then change unseen.
  m_Fade.Kill();
  m_CanvasGroup->alpha = 0;
  const auto region = std::ranges::find(data.m_clan_region_arr, regionId, &Data::MClanRegion::id);
  // An unknown region gets an empty name instead of a read past the end.
  m_RegionText->SetText(region == data.m_clan_region_arr.end() ? "" : CampName(*region));
  m_ClanCount->SetText(std::to_string(data.war_region_data.GetClanCount(regionId)));
  m_TotalScore->SetText(std::to_string(data.war_region_data.GetPoint(regionId)));
  m_SelfRegion->SetActive(regionId == data.t_clan.m_region_id);
  co_await m_RegionPowerBar->Init(data);
  m_RegionPowerBar->SelectRegion(regionId);
  m_Fade = FadeTo(*m_CanvasGroup, 1, 0.18);
}

}  // namespace Tessmoor::Rix::War

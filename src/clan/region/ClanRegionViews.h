#pragma once
#include "clan/region/CharaSelectTop.h"

namespace Tessmoor::Rix::Clan {

using RegionList = std::vector<RegionSelectData>;

/// The emblems of all regions in one place, of which one is seen.
class RegionIcons {
 public:
  /// Makes a copy of the model for each region.
  Task<> Setup(Ref<Image> model, RegionList regions);
  void ShowOnly(int regionId) const;

 private:
  std::map<int, Ref<Image>> m_RegionIconDic;
};

/// What there is to know of one region.
class ClanRegionDetailModal : public CharaSelect::CharaSelectDetailModal<ClanRegionSelectDetailData> {
 public:
  ClanRegionDetailModal();
  void OnEnable() override { OnFrame(); }
  void OnFrame() override;
  Task<> SetupBg();
  Task<> SetupRegionIcons(RegionList regions) { return m_Icons.Setup(m_Icon.Get(), std::move(regions)); }

 private:
  void setCharaDataText(const ClanRegionSelectDetailData& detail) override;

  Child<Image> m_Icon{this, "Introduction/RegionName/RegionIcons/Icon"};
  Child<Text> m_RegionName{this, "Introduction/RegionName/RegionName"};
  Child<Text> m_ClanCount{this, "Introduction/Data/ClanCount/Num"};
  Child<Text> m_RankHistory1{this, "Introduction/Data/History/1/Rank"};
  Child<Text> m_RankHistory2{this, "Introduction/Data/History/2/Rank"};
  Child<Image> m_Bg{this, "Bg"};
  Child<Node> m_Black{this, "Black"};
  RegionIcons m_Icons;
};

/// The regions on a ring, each as its character.
class ClanRegionSelectTop : public CharaSelect::CharaSelectTop<ClanRegionSelectDetailData> {
 public:
  ClanRegionSelectTop();
  void OnCreate() override;
  Task<> SetupRegionIcons(RegionList regions) { return m_Icons.Setup(m_Icon.Get(), std::move(regions)); }
  /// Sets up both views as one choice: the front character opens the detail, whose closing leads back to the ring.
  Task<> SetupChoice(RegionList regions, Ref<ClanRegionDetailModal> detail, Action onDecided);

 private:
  void reflectIntroduction(const RegionSelectData& data) override;
  Task<> ShowRegionDetail(Ref<ClanRegionDetailModal> detail);

  Child<Image> m_Icon{this, "Introduction/RegionIcons/Icon"};
  Child<Text> m_RegionName{this, "Introduction/RegionName"};
  Child<Text> m_RegionDescription{this, "Introduction/RegionDescription"};
  RegionIcons m_Icons;
};

}  // namespace Tessmoor::Rix::Clan

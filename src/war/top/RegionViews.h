#pragma once
#include "app/BaseController.h"
#include "ui/ButtonExtension.h"
#include "war/WarCallRecords.h"

namespace Tessmoor::Rix::War {

/// A region on the top screen: the better its place, the larger.
class RegionObject : public Component {
 public:
  struct RankInfo {
    const char* text;  // a picture of the clan's atlas
    float size;
  };
  static constexpr RankInfo kTopRankMessage[] = {{"1st_team", 1.0f}, {"2nd_team", 0.87f}, {"3rd_team", 0.83f}};
  static constexpr char kRegionPointAllZero[] = "empty_team";

  RegionObject();
  /// Hides it when there is no region at that index.
  Task<> Setup(CommonData data, size_t index, std::function<void()> onTap);
  void SetCursor(bool isShown) { m_Cursor->SetActive(isShown); }
  const Data::MClanRegion& MClanRegion() const { return m_ClanRegion; }

 private:
  Child<Image> m_CharaIcon{this, "Content/CharaImage"};
  Child<Image> m_RegionIcon{this, "Content/Info/RegionIcon"};
  Child<Text> m_RegionText{this, "Content/Info/Text"};
  Child<Image> m_RankImage{this, "Content/Info/Rank"};
  Child<ButtonExtension> m_Button{this, "Content"};
  Child<Image> m_Cursor{this, "Content/Cursor"};
  Data::MClanRegion m_ClanRegion;
};

/// The regions' shares of all points. Each segment reaches from the left edge to the end of its share, and lies below
/// the one before.
class RegionPowerBar : public ScreenPart {
 public:
  /// Works once.
  Task<> Init(CommonData data);
  void SelectRegion(int32_t regionId);

 private:
  bool isInitialized = false;
  std::map<int32_t, Ref<Image>> m_OnImageDic;
};

/// The figures of the chosen region.
class RegionInfoWindow : public Component {
 public:
  RegionInfoWindow();
  Task<> Show(CommonData data, int32_t regionId);

 private:
  Child<CanvasGroup> m_CanvasGroup{this, "Content"};
  Child<Image> m_RegionIcon{this, "Content/RegionIcon"};
  Child<Text> m_RegionText{this, "Content/RegionIcon/Text"};
  Child<Text> m_ClanCount{this, "Content/ClanCount/Count"};
  Child<Text> m_TotalScore{this, "Content/TotalScore/Count"};
  Child<Node> m_SelfRegion{this, "Content/SelfRegion"};
  Child<RegionPowerBar> m_RegionPowerBar{this, "PowerBar"};
  Tween m_Fade;
};

}  // namespace Tessmoor::Rix::War

#pragma once
#include "assets/KeptPictures.h"
#include "base/NamedEnum.h"
#include "base/SingletonComponent.h"

namespace Tessmoor::Rix {

NAMED_ENUM(ClanAtlasSprite, icon_leader, icon_subleader)

/// Pictures of the clan's and the war's screens. They are kept until a screen is loaded in place of the present one.
class ClanResourceManager : public SingletonComponent<ClanResourceManager> {
 public:
  enum class ResourceKind {
    None,
    GradeIcon,
    UI,
    Island,
    Sky,
    Cloud,
    Circle1,  // the facilities, by level band
    Circle2,
    Circle3,
    Circle4,
    Circle5,
    Circle6,
    Gate,
    Status,  // the menu's building
    RegionIcon,
    RegionSelectIcon,
    RegionPowerBarOn,
    RegionPowerBarOff,
  };
  // The ids of two kinds.
  struct UI {
    enum { ClanRegistBtn1 = 1, ClanResigtBtn2 /* sic */, ClanCircleBase, WarInfoBase };
  };
  struct Sky {
    enum { Back = 1, FrontBack };
  };
  using ClanAtlas = ClanAtlasSprite;
  static constexpr char kClanAtlasPath[] = "Sprites/Clan/ClanUIAtlas";

  ClanResourceManager();
  void OnCreate() override { BecomeInstance(); }

  /// `None` for what is no facility.
  static ResourceKind GetCircleResourceKind(int m_clan_circle_id);
  /// A picture that can't be had empties the image. `None` leaves it as it is.
  Task<> SetResourceToImage(ResourceKind resourceKind, Ref<Image> image, int id);
  Task<> PreloadResourceImage(ResourceKind resourceKind, int id);
  /// Empty for a name that the atlas lacks.
  static Sprite GetAtlasSprite(std::string_view name);
  void ReleaseImage(ResourceKind resourceKind);
  void ReleaseAll();

 private:
  std::map<ResourceKind, KeptPictures> ImageResourceDic;
};

}  // namespace Tessmoor::Rix

#pragma once
#include "assets/KeptPictures.h"
#include "assets/ResourceCache.h"
#include "base/SingletonComponent.h"
#include "core/definitions/RixDefBattle.h"
#include "core/definitions/SceneNames.h"
#include "engine/bundle/Bundle.h"

namespace Engine {
class Image;
}

namespace Tessmoor::Rix {

enum class PictureKind {
  ArmsIcon,
  ArmsImage,
  ItemIcon,
  QuestMap,
  EventGuildListBanner,
  CharaIllustIcon,
  CharaIllustMiniIcon,
  CharaIllustFullBody,
  CharaIllustCutin,
  // The main one of several for each id.
  CharaIllustHome,
  Background,
};

/// Pictures and templates from the asset host, kept by kind. A screen loads first and then looks up:
///
///   co_await ResourceManager::Instance()->PreloadItemIcon(id);
///   image->SetSprite(ResourceManager::Instance()->GetItemIcon(id));
///
/// A preload ends, and calls back, in any case; what could not be had looks up as nothing. A screen that shows a
/// picture keeps it, whatever is dropped here. What it offers is given; not all of it is used.
class ResourceManager : public SingletonComponent<ResourceManager> {
 public:
  using Done = std::function<void()>;
  using BundlePtr = std::shared_ptr<Bundle>;

  static constexpr char kDefaultFontPath[] = "Fonts/FOT-ModeMinALargeStd-B";
  static constexpr char kDefaultBackgroundResourcePath[] = "Sprites/Common/default_bg";

  ResourceManager();
  void OnCreate() override { BecomeInstance(); }

  /// What texts made in code set as their `font`. Works before there is a manager.
  static const std::string& DefaultFont();

  // Paths without extension. The bundle stays loaded: give it back.
  Task<> LoadSpriteFromAssetBundle(std::string path, std::function<void(BundlePtr, Sprite)> callback);
  Task<> LoadAtlasSpriteFromAssetBundle(std::string path, std::function<void(BundlePtr, std::vector<Sprite>)> callback);

  // --- single pictures ---

  /// Loads the picture when that is due and puts it on the image, or none when it can't be had. The latest request
  /// for an image wins (see `ImageRequest`).
  Task<> SetPicture(Ref<Image> image, PictureKind kind, int64_t id);

  // For each kind: PreloadItemIcon, GetItemIcon, IsAlreadyLoadItemIcon and UnloadItemIcon.
#define SINGLE_PICTURE(Kind)                                                                \
  Task<> Preload##Kind(int64_t id, Done onComplete = nullptr) {                             \
    return Preload(PictureKind::Kind, id, std::move(onComplete));                           \
  }                                                                                         \
  Sprite Get##Kind(int64_t id) const { return CacheOf(PictureKind::Kind).Get(id); }         \
  bool IsAlreadyLoad##Kind(int64_t id) const { return CacheOf(PictureKind::Kind).Has(id); } \
  void Unload##Kind(int64_t id) { CacheOf(PictureKind::Kind).Unload(id); }
  SINGLE_PICTURE(ArmsIcon)
  SINGLE_PICTURE(ArmsImage)
  SINGLE_PICTURE(ItemIcon)
  SINGLE_PICTURE(QuestMap)
  SINGLE_PICTURE(EventGuildListBanner)
  SINGLE_PICTURE(CharaIllustIcon)
  SINGLE_PICTURE(CharaIllustMiniIcon)
  SINGLE_PICTURE(CharaIllustFullBody)
  SINGLE_PICTURE(CharaIllustCutin)
#undef SINGLE_PICTURE

  /// Arms have icons of their own; every other type is an item.
  static PictureKind IconKind(int mItemType);
  Task<> PreloadIcon(int mItemType, int mItemId, Done onComplete = nullptr);
  Sprite GetIcon(int mItemType, int mItemId) const;
  bool IsAlreadyLoadIcon(int mItemType, int mItemId) const;
  /// Takes the id for an item's, whatever the type.
  Task<> SetIconResourceToImage(Ref<Image> image, int id, int type);

  // --- several pictures for each id ---

  Task<> PreloadBackground(int backgroundId, Done onComplete = nullptr);
  /// Id 0 is the built-in one.
  Sprite GetBackgroundStandard(int backgroundId) const;
  Sprite GetBackgroundBattle(int backgroundId) const { return m_Background.Get(backgroundId).battle; }
  Sprite GetBackgroundField(int backgroundId) const { return m_Background.Get(backgroundId).field; }
  bool IsAlreadyLoadBackground(int backgroundId) const { return m_Background.Has(backgroundId); }
  void UnloadBackground(int backgroundId) { m_Background.Unload(backgroundId); }

  Task<> PreloadCharaIllustHome(int64_t mCharaId, Done onComplete = nullptr);
  Sprite GetCharaIllustHome(int64_t mCharaId) const { return m_CharaIllustHome.Get(mCharaId).picture; }
  /// Faces count from 1 to 7.
  Sprite GetCharaIllustFace(int64_t mCharaId, int faceNo) const;
  bool IsAlreadyLoadCharaIllustHome(int64_t mCharaId) const { return m_CharaIllustHome.Has(mCharaId); }
  /// Also moves the image by the character's offset, each time that it is called.
  void SetCharaIllustHomeByOffset(int64_t mCharaId, Image& image) const;
  void UnloadCharaIllustHome(int64_t mCharaId) { m_CharaIllustHome.Unload(mCharaId); }

  Task<> PreloadEventOverview(int uniqueEventId, int overviewCount, Done onComplete = nullptr);
  /// The pages so far.
  std::vector<Sprite> GetEventGuildOverviews(int uniqueEventId) const { return m_EventOverview.Get(uniqueEventId); }
  /// `no` counts from 0.
  Sprite GetEventGuildOverview(int uniqueEventId, int no) const;
  bool IsAlreadyLoadEventOverview(int uniqueEventId) const { return m_EventOverview.Has(uniqueEventId); }
  void UnloadEventOverview(int uniqueEventId) { m_EventOverview.Unload(uniqueEventId); }

  Task<> PreloadEventTowerPage(int uniqueEventId, Done onComplete = nullptr);
  Sprite GetEventTowerPage(int uniqueEventId, const std::string& spriteName) const;
  bool IsAlreadyLoadEventTowerPage(int uniqueEventId) const { return m_EventTowerPage.Has(uniqueEventId); }
  void UnloadEventTowerPage(int uniqueEventId) { m_EventTowerPage.Unload(uniqueEventId); }

  // --- character models ---

  /// Ends at once when another task is loading it.
  Task<> PreloadCharaModel(int64_t mCharaId);
  /// An inactive one, to be copied. Null when it isn't loaded.
  Node* GetCharaModel(int64_t mCharaId) const;
  bool IsAlreadyLoadCharaModel(int64_t mCharaId) const { return m_CharaModel.Has(mCharaId); }
  void UnloadCharaModel(int64_t mCharaId) { m_CharaModel.Unload(mCharaId); }
  /// The asset host has it.
  bool ExistCharaModel(int64_t mCharaId) const;

  // --- battle effects: templates to be copied ---

  using MapEffectId = RixDef::Battle::MapEffectId;
  using UnitEffectId = RixDef::Battle::UnitEffectId;
  using EffectKind = RixDef::Battle::EffectKind;

  Task<> PreloadAllBattleMapEffect();
  Task<> PreloadAllBattleUnitEffect();
  /// Only what the first battle shows.
  Task<> PreloadTutorialBattleUnitEffect();
  bool LoadedBattleMapEffect() const { return m_BattleMapEffect.loaded; }
  bool LoadedBattleUnitEffect() const { return m_BattleUnitEffect.loaded; }
  bool IsAlreadyBattleMapEffect(MapEffectId id) const { return GetBattleMapEffect(id); }
  bool IsAlreadyBattleUnitEffect(UnitEffectId id) const;
  Node* GetBattleMapEffect(MapEffectId id) const;
  Node* GetBattleUnitEffect(UnitEffectId id) const;
  /// What a recorded hit shows on its target, and its sound; `None` and "" for kinds without.
  static UnitEffectId GetBattleHitEffect(EffectKind kind);
  static std::string GetBattleHitEffectSeName(EffectKind kind);
  void UnloadAllBattleMapEffect();

  // --- campaign pictures: kept until their whole kind is released, with the images that show them ---

  enum class CampaignResourceKind { CampaignIcon, QuestGuerrillaCampaignBonusBanner, GachaBannerCampaignMessage };

  /// `action` doesn't run when the picture is there already.
  Task<> PreloadCampaignResource(CampaignResourceKind resourceKind, int id, Done action = nullptr);
  bool IsCompletedPreloadCampaignResource() const { return m_PreloadCnt < 1; }
  Task<> SetCampaignResourceToImage(CampaignResourceKind resourceKind, Ref<Image> image, int id);
  Task<> LoadCampaignResource(std::string path, std::function<void(Sprite)> callback);
  void ReleaseCampaignResource(CampaignResourceKind resourceKind);

  /// Lets go of what single screens hold, when `scene` is replaced.
  void ReleaseLocalResourceAll(SCENE scene);

 private:
  using Sprites = ResourceCache<Sprite>;
  struct Background {
    Sprite standard, battle, field;
  };
  struct Home {
    Sprite picture;
    std::array<Sprite, 7> faces;
  };
  /// An inactive object below this manager, which ends with its last holder.
  using Model = std::shared_ptr<Ref<Node>>;
  struct EffectGroup {
    const char* holder;
    std::map<std::string, Model, std::less<>> templates;
    bool loading = false, loaded = false;
  };
  struct EffectData;

  Sprites& CacheOf(PictureKind kind) { return m_Singles.at(static_cast<size_t>(kind)); }
  const Sprites& CacheOf(PictureKind kind) const { return m_Singles.at(static_cast<size_t>(kind)); }
  Task<> Preload(PictureKind kind, int64_t id, Done onComplete);
  Node& Holder(const char* name);
  Model Keep(const Node& source, const char* holder);
  static const EffectData* DataOf(MapEffectId id);
  static const EffectData* DataOf(UnitEffectId id);
  template <class Id>
  static std::vector<const EffectData*> AllEffects();
  static Node* FindEffect(const EffectGroup& group, const EffectData* effect);
  Task<> PreloadEffects(EffectGroup& group, std::vector<const EffectData*> effects);
  KeptPictures& CampaignOf(CampaignResourceKind kind) { return m_Campaign[static_cast<size_t>(kind)]; }

  std::vector<Sprites> m_Singles;  // by kind
  ResourceCache<Background> m_Background;
  ResourceCache<Home> m_CharaIllustHome;
  ResourceCache<std::vector<Sprite>> m_EventOverview;
  ResourceCache<std::map<std::string, Sprite>> m_EventTowerPage;
  ResourceCache<Model> m_CharaModel;
  EffectGroup m_BattleMapEffect{"BattleMapEffect"}, m_BattleUnitEffect{"BattleUnitEffect"};
  std::array<KeptPictures, 3> m_Campaign;
  int m_PreloadCnt = 0;
};

}  // namespace Tessmoor::Rix

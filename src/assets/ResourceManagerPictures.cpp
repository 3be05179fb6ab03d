// Kinds with several pictures for each id, and character models.
#include "assets/AssetBundleManager.h"
#include "assets/AssetName.h"
#include "assets/ResourceManager.h"
#include "core/master/MasterDataManager.h"
#include "engine/Resources.h"
#include "engine/figure/Figure.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

// Loads backgrounds, home illustrations, event pictures and character models from asset bundles
// into caches by id, and hands them out from there. A picture preload waits while the same id is
// being loaded, leaves a cached id alone, and otherwise marks it, loads, stores and unloads the
// bundle. Its callback also runs after a load that found nothing, so it tells the end and not
// success. The getters load no bundle, so callers preload first and must expect an empty sprite or
// a null model.
static constexpr char kBackgroundStandardFilePath[] =
    "Assets/Resources/Assetbundles/Sprite/Background/{0}/{0}_standard_bg";
static constexpr char kBackgroundBattleFilePath[] = "Assets/Resources/Assetbundles/Sprite/Background/{0}/{0}_battle_bg";
static constexpr char kBackgroundFieldFilePath[] = "Assets/Resources/Assetbundles/Sprite/Background/{0}/{0}_field";
static constexpr char kCharaIllustHomeResourcePath[] = "Assets/Resources/Assetbundles/CharaIllust/Home/{0}_HomeAtlas";
static constexpr char kCharaIllustHomeFileName[] = "{0}_Home";
static constexpr char kCharaIllustFaceFileName[] = "{0}_Face_{1}";
static constexpr char kEventOverviewResourcePath[] = "Assets/Resources/Assetbundles/Event/{0}/Info/{1}";
static constexpr char kEventTowerPageResourcePath[] = "Assets/Resources/Assetbundles/Event/{0}/PageAtlas";
static constexpr char kCharaModelResourcePath[] = "Assets/Resources/Assetbundles/CharaSpineModel/{0}/SpineObj";

static AssetBundleManager& Bundles() { return *AssetBundleManager::Instance(); }

// --- backgrounds ---

Task<> ResourceManager::PreloadBackground(int backgroundId, Done onComplete) {
  // Waiting instead of returning lets a second caller's callback run only after the first load.
  // Has is asked after the wait, so that caller finds the stored pictures, or tries again itself
  // when the load brought none.
  co_await While([&] { return m_Background.IsLoading(backgroundId); });
  if (!m_Background.Has(backgroundId)) {
    const auto mark = m_Background.Mark(backgroundId);
    if (!Bundles().isGetDownloadList()) co_await Bundles().DownloadList();
    Background found;
    BundlePtr bundle;  // all three are in one
    for (const auto& [path, sprite] :
         {std::pair(kBackgroundStandardFilePath, &found.standard), std::pair(kBackgroundBattleFilePath, &found.battle),
          std::pair(kBackgroundFieldFilePath, &found.field)}) {
      const std::string name = AssetName(Fill(path, backgroundId), ".png");
      // An id needn't have all three pictures: one that doesn't exist is skipped and its sprite
      // stays empty.
      if (!Bundles().ExistAssetBundle(name)) continue;
      if (!bundle) bundle = co_await Bundles().LoadFromCacheOrDownload(name);
      if (!bundle) break;
      *sprite = co_await TakeAsync<Sprite>(bundle, name);
    }
    // One picture is enough to store the entry. With none, nothing is stored and a later preload
    // tries again.
    if (found.standard || found.battle || found.field) m_Background.Store(backgroundId, std::move(found));
    co_await Bundles().UnloadLater(bundle);
  }
  if (onComplete) onComplete();
}

// Id 0 means the default picture, which comes from the built-in resources and not from the cache.
Sprite ResourceManager::GetBackgroundStandard(int backgroundId) const {
  return backgroundId == 0 ? Resources::FindSprite(kDefaultBackgroundResourcePath)
                           : m_Background.Get(backgroundId).standard;
}

// --- home illustrations ---

static Sprite FindNamed(const std::vector<Sprite>& sprites, const std::string& name) {
  const auto found = std::ranges::find(sprites, name, &Sprite::name);
  return found == sprites.end() ? Sprite() : *found;
}

Task<> ResourceManager::PreloadCharaIllustHome(int64_t mCharaId, Done onComplete) {
  // This key, not the character id, marks the load, fills the atlas and sprite names and stores
  // the result. Has and Find take the character id itself.
  const int64_t key = m_CharaIllustHome.Key(mCharaId);
  co_await While([&] { return m_CharaIllustHome.IsLoading(key); });
  if (!m_CharaIllustHome.Has(mCharaId)) {
    const auto mark = m_CharaIllustHome.Mark(key);
    BundlePtr bundle;
    std::vector<Sprite> sprites;
    co_await LoadAtlasSpriteFromAssetBundle(Fill(kCharaIllustHomeResourcePath, key), [&](BundlePtr from, auto all) {
      bundle = std::move(from);
      sprites = std::move(all);
    });
    if (!sprites.empty()) {
      Home home{FindNamed(sprites, Fill(kCharaIllustHomeFileName, key)), {}};
      // File names count faces from 1 and the array from 0: faces[0] takes the sprite ending in
      // "_Face_1". A face the atlas lacks is an empty sprite in an entry that is stored all the
      // same.
      for (size_t i = 0; i < home.faces.size(); ++i) {
        home.faces[i] = FindNamed(sprites, Fill(kCharaIllustFaceFileName, key, i + 1));
      }
      m_CharaIllustHome.Store(key, std::move(home));
    }
    co_await Bundles().UnloadLater(bundle);
  }
  if (onComplete) onComplete();
}

Sprite ResourceManager::GetCharaIllustFace(int64_t mCharaId, int faceNo) const {
  const Home* home = m_CharaIllustHome.Find(mCharaId);
  // faceNo 3 reads faces[2]; 0, a number past the last face or an id that isn't loaded gives an
  // empty sprite.
  return home && faceNo >= 1 && faceNo <= std::ssize(home->faces) ? home->faces[static_cast<size_t>(faceNo - 1)]
                                                                  : Sprite();
}

void ResourceManager::SetCharaIllustHomeByOffset(int64_t mCharaId, Image& image) const {
  image.SetSprite(GetCharaIllustHome(mCharaId));
  if (const auto& chara = MasterDataManager::Instance()->GetMChara(mCharaId)) {
    // The offset is added to the present position, so a second call on the same image moves it
    // again.
    image.GetNode().SetPosition(image.GetNode().Position() + chara->home_illust_offset);
  }
}

// --- events ---

Task<> ResourceManager::PreloadEventOverview(int uniqueEventId, int overviewCount, Done onComplete) {
  co_await While([&] { return m_EventOverview.IsLoading(uniqueEventId); });
  if (!m_EventOverview.Has(uniqueEventId)) {
    const auto mark = m_EventOverview.Mark(uniqueEventId);
    bool isWhole = false;
    // Drops a half-filled entry when the coroutine ends before isWhole is set, for example by an
    // exception. Being declared after mark, it is destroyed first, so the partial pages go before
    // the mark does.
    const Guard end([&] {
      if (!isWhole) m_EventOverview.Drop(uniqueEventId);
    });
    m_EventOverview.Open(uniqueEventId);
    BundlePtr bundle;  // all pages are in one
    for (int page = 1; page <= overviewCount; ++page) {
      const std::string path = Fill(kEventOverviewResourcePath, uniqueEventId, page);
      Sprite sprite;
      // The first page found brings the bundle along, and the pages after it are taken straight
      // from there.
      if (bundle) {
        sprite = co_await TakeAsync<Sprite>(bundle, AssetName(path, ".png"));
      } else {
        co_await LoadSpriteFromAssetBundle(path, [&](BundlePtr from, Sprite loaded) {
          bundle = std::move(from);
          sprite = std::move(loaded);
        });
      }
      // Open is asked anew for each page, so no reference into the cache is kept over a co_await.
      // A missing page is left out and later ones move up: with only pages 1 and 3 found, page 3
      // has index 1.
      if (sprite) m_EventOverview.Open(uniqueEventId).push_back(std::move(sprite));
    }
    m_EventOverview.Hold(uniqueEventId);
    // Set before the last co_await, so that an end during the unload no longer drops the finished
    // pages.
    isWhole = true;
    co_await Bundles().UnloadLater(bundle);
  }
  if (onComplete) onComplete();
}

Sprite ResourceManager::GetEventGuildOverview(int uniqueEventId, int no) const {
  const auto* pages = m_EventOverview.Find(uniqueEventId);
  // Here numbers count from 0, unlike the file names: with no page missing, no 0 is file 1.
  return pages && no >= 0 && no < std::ssize(*pages) ? (*pages)[static_cast<size_t>(no)] : Sprite();
}

Task<> ResourceManager::PreloadEventTowerPage(int uniqueEventId, Done onComplete) {
  co_await While([&] { return m_EventTowerPage.IsLoading(uniqueEventId); });
  if (!m_EventTowerPage.Has(uniqueEventId)) {
    const auto mark = m_EventTowerPage.Mark(uniqueEventId);
    BundlePtr bundle;
    co_await LoadAtlasSpriteFromAssetBundle(Fill(kEventTowerPageResourcePath, uniqueEventId),
                                            [&](BundlePtr from, std::vector<Sprite> sprites) {
                                              bundle = std::move(from);
                                              if (sprites.empty()) return;
                                              std::map<std::string, Sprite> named;
                                              for (Sprite& sprite : sprites) named.emplace(sprite.name, sprite);
                                              m_EventTowerPage.Store(uniqueEventId, std::move(named));
                                            });
    co_await Bundles().UnloadLater(bundle);
  }
  if (onComplete) onComplete();
}

Sprite ResourceManager::GetEventTowerPage(int uniqueEventId, const std::string& spriteName) const {
  const auto* sprites = m_EventTowerPage.Find(uniqueEventId);
  if (!sprites) return {};
  const auto found = sprites->find(spriteName);
  return found == sprites->end() ? Sprite() : found->second;
}

// --- character models ---

Node& ResourceManager::Holder(const char* name) {
  if (Node* holder = GetNode().FindChild(name)) return *holder;
  Node& holder = Node::Make(name, &GetNode());
  holder.SetActive(false);
  return holder;
}

ResourceManager::Model ResourceManager::Keep(const Node& source, const char* holder) {
  // The model owns its instance: the deleter destroys the node along with the Ref, so a model that
  // is let go leaves nothing under the holder.
  return Model(new Ref<Node>(&Node::Instantiate(source, &Holder(holder))), [](Ref<Node>* node) {
    Node::Destroy(node->Get());
    delete node;
  });
}

Task<> ResourceManager::PreloadCharaModel(int64_t mCharaId) {
  // Unlike the picture preloads, a second call returns at once and doesn't wait, so its end
  // doesn't mean that the model is there.
  if (m_CharaModel.IsLoading(mCharaId)) co_return;
  // As if it were stored anew: who asks is about to copy it, and what others load meanwhile mustn't push it out.
  if (m_CharaModel.Has(mCharaId)) co_return m_CharaModel.Hold(mCharaId);
  const auto mark = m_CharaModel.Mark(mCharaId);
  const std::string name = AssetName(Fill(kCharaModelResourcePath, mCharaId), ".prefab");
  const BundlePtr bundle = co_await Bundles().LoadFromCacheOrDownload(name);
  if (!bundle) co_return;
  if (const auto source = co_await TakeAsync<std::shared_ptr<Node>>(bundle, name)) {
    Model model = Keep(*source, "CharaModel");
    (*model)->SetActive(false);
    (*model)->SetName(Fill("{0}_CharaModel", mCharaId));
    // Taken before the model is moved into the cache, as the local is empty afterwards. The wait
    // comes after the store, so GetCharaModel can return a node whose figure isn't ready yet;
    // IsLoading tells the difference. A model without a Figure isn't waited for.
    const Ref<Figure> figure = (*model)->Get<Figure>();
    m_CharaModel.Store(mCharaId, std::move(model));
    co_await Until([&] { return !figure || figure->IsReady(); });
  }
  co_await Bundles().UnloadLater(bundle);
}

Node* ResourceManager::GetCharaModel(int64_t mCharaId) const {
  const Model* model = m_CharaModel.Find(mCharaId);
  return model ? (*model)->Get() : nullptr;
}

bool ResourceManager::ExistCharaModel(int64_t mCharaId) const {
  // Asks for the bundle and not the cache, so true doesn't mean that GetCharaModel has a model.
  return Bundles().ExistAssetBundle(AssetName(Fill(kCharaModelResourcePath, mCharaId), ".prefab"));
}

}  // namespace Tessmoor::Rix

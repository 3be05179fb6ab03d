// What a screen gets when it asks for pictures and templates.
#include <future>

#include "assets/BannerResourceManager.h"
#include "assets/CharaResourceManager.h"
#include "assets/CharactorImage.h"
#include "assets/CommonResourceManager.h"
#include "assets/InfoResourceManager.h"
#include "assets/PrefabResourceManager.h"
#include "assets/SubTutorialResourceManager.h"
#include "core/units/UnitUtility.h"
#include "engine/Lockstep.h"
#include "engine/Worker.h"
#include "engine/draw/Gpu.h"
#include "engine/ui/Graphic.h"
#include "header/menu/CampaignIcon.h"
#include "localserver/Master.h"
#include "media/SoundManager.h"
#include "shell/download/DownloadDataManager.h"
#include "tests/assets/Host.h"

namespace Tessmoor::Rix {
namespace {

/// One white pixel.
constexpr char kPng[] =
    "\211PNG\015\012\032\012\000\000\000\015IHDR\000\000\000\001\000\000\000\001\010\006\000\000\000"
    "\037\025\304\211\000\000\000\013IDATx\332c\370\017\004\000\011\373\003\375h\372\034\314\000\000"
    "\000\000IEND\256B\140\202";

// The helpers put the folder prefix in front, so a test names a file by the part after
// Assetbundles/, with its extension.
class ResourceManagerTest : public AssetTest {
 protected:
  static Bundle::File Picture(const std::string& path) {
    // A PNG has zero bytes inside, so the length must be given; the minus one leaves out the zero
    // that ends the literal.
    return {"Assets/Resources/Assetbundles/" + path, std::string(kPng, sizeof kPng - 1)};
  }
  static Bundle::File Template(const std::string& path) {
    // The child is there for the model test, which checks that a part below the root is active
    // once a copy of the template is switched on.
    return {"Assets/Resources/Assetbundles/" + path, "<Node name=\"Body\"><Node name=\"Head\"/></Node>"};
  }
  Image& MakeImage() { return Node::Make("Image").Add<Image>(); }
};

// Compares the file list of the local server with the paths that its master data leads to, without
// downloading anything. A picture that is listed but not named by the data passes; one that is
// named but not listed fails with its path.
TEST_F(ResourceManagerTest, TheHostHasAPictureForAllThatTheDataNames) {
  std::set<std::string> hosted;
  for (const AssetBundleData& bundle : LocalServer::AssetList()) {
    // All bundles go into one set, since it doesn't matter here which of them holds a picture.
    hosted.insert(bundle.FilePaths.begin(), bundle.FilePaths.end());
  }
  int named = 0;
  const auto expect = [&](const char* pattern, int64_t id) {
    const std::string path = Fill(pattern, id);
    // The lookup goes through AssetName, as Host does for the paths it lists; the bare path would
    // be compared in another form.
    EXPECT_TRUE(hosted.contains(AssetName("Assets/Resources/Assetbundles/" + path, ".png"))) << path;
    ++named;
  };
  server.Change([&](LocalServer::State& state) {
    using LocalServer::Master;
    for (const auto& item : Master<Data::M_item>(state)) expect("Icon/Item/{0}", item.id);
    for (const auto& arms : Master<Data::M_arms_equipment>(state)) {
      expect("Icon/Arms/{0}", arms.id);
      expect("Icon/ArmsImage/{0}", arms.id);
    }
    for (const auto& chara : Master<Data::M_chara>(state)) {
      // An enemy can borrow another character's pictures. With enemy_resource_m_chara_id 12000 the
      // base icon is expected at 12000_IconCharaBase, while the mini icon and the full body stay
      // with the character's own converted id. With zero there, shown is the same as own.
      const int64_t own = Data::UnitUtility::ConvertClassChangeCharaId(chara.id);
      const int64_t shown = chara.enemy_resource_m_chara_id > 0 ? chara.enemy_resource_m_chara_id : own;
      expect("Icon/CharaBase/{0}_IconCharaBase", shown);
      expect("Icon/CharaMini/{0}_IconCharaMini", own);
      expect("CharaIllust/FullBody/{0}_FullBody", own);
      expect("CharaIllust/Cutin/{0}_Cutin", shown);
      expect("CharaIllust/Home/{0}_HomeAtlas", shown);
    }
    for (const auto& map : Master<Data::M_quest_map>(state)) expect("Sprite/Background/QuestMap/{0}", map.id);
    for (const auto& chapter : Master<Data::M_quest_chapter>(state)) {
      if (chapter.quest_kind == RixDef::Quest::kKindGuerrilla) expect("Banner/Guerrilla/{0}", chapter.id);
    }
    for (const auto& stage : Master<Data::M_quest_stage>(state)) {
      // Zero means that the stage has no such background. The two ids are tested apart, because a
      // stage needs just the standard picture while a battle needs three layers: standard, battle
      // and field.
      if (stage.stage_background_id) expect("Sprite/Background/{0}/{0}_standard_bg", stage.stage_background_id);
      if (!stage.battle_background_id) continue;
      for (const char* pattern : {"Sprite/Background/{0}/{0}_standard_bg", "Sprite/Background/{0}/{0}_battle_bg",
                                  "Sprite/Background/{0}/{0}_field"}) {
        expect(pattern, stage.battle_background_id);
      }
    }
  });
  // Without this the test would also pass on empty tables, where the loops have nothing to check.
  EXPECT_GT(named, 500);
}

// Takes each loader and its getter through the same states: nothing before loading, a picture
// after it, and nothing for an id without a picture. Host isn't called, so the pictures come from
// the bundles of the local server.
TEST_F(ResourceManagerTest, EachKindOfPictureIsThereOnceItIsLoaded) {
  ResourceManager& p = Pictures();
  using Loader = std::function<Task<>(int64_t, ResourceManager::Done)>;
  using Getter = std::function<Sprite(int64_t)>;
// Expands to two initialisers, which fill load and get of a case, and pastes the name behind both
// Preload and Get. The background is written out in the table because its loader and getter don't
// share a name.
#define KIND(name)                                                               \
  Loader([&](int64_t id, auto done) { return p.Preload##name(int(id), done); }), \
      Getter([&](int64_t id) { return p.Get##name(int(id)); })
  const struct {
    const char* name;
    int64_t id;
    Loader load;
    Getter get;
  } cases[] = {
      {"item", 101000001, KIND(ItemIcon)},
      {"arms", 1001, KIND(ArmsIcon)},
      {"arms image", 1001, KIND(ArmsImage)},
      {"quest map", 1001, KIND(QuestMap)},
      {"icon", 1000, KIND(CharaIllustIcon)},
      {"mini icon", 1500, KIND(CharaIllustMiniIcon)},
      {"full body", 1000, KIND(CharaIllustFullBody)},
      {"cut-in", 1500, KIND(CharaIllustCutin)},
      {"home", 1000, KIND(CharaIllustHome)},
      {"background", 29910001, Loader([&](int64_t id, auto done) { return p.PreloadBackground(int(id), done); }),
       Getter([&](int64_t id) { return p.GetBackgroundBattle(int(id)); })},
  };
#undef KIND
  int done = 0;
  for (const auto& kind : cases) {
    EXPECT_FALSE(kind.get(kind.id)) << kind.name;
    // The id 77 has no picture, yet its load must end well and call back too. So ten cases with
    // two ids each give the 20 calls that are counted below.
    for (int64_t id : {kind.id, int64_t(77)}) ASSERT_TRUE(Run(kind.load(id, [&] { ++done; })));
    EXPECT_TRUE(kind.get(kind.id)) << kind.name;
    EXPECT_FALSE(kind.get(77)) << kind.name;
  }
  EXPECT_EQ(done, 2 * int(std::size(cases)));
  EXPECT_FALSE(Modal().IsShow()) << "a missing picture is no error";
  EXPECT_TRUE(p.GetCharaIllustFace(1500, 7)) << "the same pictures after a class change";
  // Face 8 isn't among the pictures, and the answer is an empty sprite, not some other face.
  EXPECT_FALSE(p.GetCharaIllustFace(1000, 8));
}

TEST_F(ResourceManagerTest, SomeEnemiesBorrowPicturesAndCharactersStandWhereTheyShould) {
  // The first row makes an enemy borrow from 12000, and the second gives character 1000 an offset
  // for the home screen. The checks below rest on these two values.
  ASSERT_TRUE(MasterDataManager::Instance()->FindTable("m_chara")->ReadJson(
      R"([{"id":1000000900,"enemy_resource_m_chara_id":12000},{"id":1000,"home_illust_offset":{"x":3,"y":-4}}])"));
  ASSERT_TRUE(Run(Pictures().PreloadCharaIllustIcon(1000000900)));
  EXPECT_EQ(Pictures().GetCharaIllustIcon(1000000900).name, "12000_IconCharaBase");
  // Nobody asked for 12500. It counts as loaded because it shares the icon of 12000, which came in
  // for the enemy.
  EXPECT_TRUE(Pictures().IsAlreadyLoadCharaIllustIcon(12500));
  ASSERT_TRUE(Run(Pictures().PreloadCharaIllustMiniIcon(1000000900)));
  EXPECT_FALSE(Pictures().GetCharaIllustMiniIcon(1000000900)) << "but no mini icons";

  ASSERT_TRUE(Run(Pictures().PreloadCharaIllustHome(1000)));
  Image& image = MakeImage();
  for (int i = 0; i < 2; ++i) Pictures().SetCharaIllustHomeByOffset(1000, image);
  EXPECT_TRUE(image.HasSprite());
  EXPECT_EQ(image.GetNode().Position(), (Vec2{6, -8}));
}

TEST_F(ResourceManagerTest, TheOldestGoesAndAScreenKeepsWhatItShows) {
  Host({{"maps", 1, {Picture("Sprite/Background/QuestMap/1.png"), Picture("Sprite/Background/QuestMap/2.png")}}});
  Image& image = MakeImage();
  ASSERT_TRUE(Run(Pictures().PreloadQuestMap(1)));
  // The image takes the sprite before map 2 is loaded. That load makes the manager drop map 1, and
  // the image must still have its picture afterwards.
  image.SetSprite(Pictures().GetQuestMap(1));
  ASSERT_TRUE(Run(Pictures().PreloadQuestMap(2)));
  EXPECT_FALSE(Pictures().IsAlreadyLoadQuestMap(1));
  EXPECT_TRUE(Pictures().IsAlreadyLoadQuestMap(2));
  EXPECT_TRUE(image.HasSprite());
}

TEST_F(ResourceManagerTest, AKeptPictureThatHasRestedReplacesAnotherOnceItCanBeDrawn) {
  Host({{"items", 1, {Picture("Icon/Item/5.png")}}});
  Lockstep::Get() = {.decodes = true};
  // Lockstep is shared by the whole program, so the guard puts its defaults back even when an
  // assertion leaves the test early.
  const Guard free([] { Lockstep::Get() = {}; });
  ASSERT_TRUE(Run(Pictures().PreloadItemIcon(5)));
  // No image shows the picture yet, so these passes put it to rest. The manager still has it, but
  // it must be made ready again before it can be drawn.
  for (int scene = 0; scene < 6; ++scene) Gpu::RestUnseen();
  std::promise<void> gate;
  // This work waits at the gate and holds up the decoding queued after it, which makes the moment
  // before the picture is ready last long enough to be checked. A plain future can only be moved;
  // share() gives one that can be copied with the lambda.
  Engine::Detail::AddWork([opened = gate.get_future().share()] { opened.wait(); });
  Image& image = MakeImage();
  const TaskHandle shown = screen->Start(Pictures().SetPicture(&image, PictureKind::ItemIcon, 5));
  EXPECT_FALSE(image.HasSprite());
  // The gate has to open before the stepping starts, or the picture would never become ready and
  // the task would not end.
  gate.set_value();
  StepUntil([&] { return shown.IsEnded(); });
  EXPECT_TRUE(image.HasSprite() && image.sprite->IsReady());
}

TEST_F(ResourceManagerTest, APreloadThatDiesWithItsScreenBlocksNobody) {
  Host({{"items", 1, {Picture("Icon/Item/5.png"), Picture("Event/5/Info/1.png")}}});
  // These are functions and not tasks because each load is started twice: once on the screen that
  // dies and once more afterwards. The host has no map effects, so the third must come to an end
  // with nothing to find.
  const std::function<Task<>()> loads[] = {
      [&] { return Pictures().PreloadItemIcon(5); },
      [&] { return Pictures().PreloadEventOverview(5, 1); },
      [&] { return Pictures().PreloadAllBattleMapEffect(); },
  };
  for (const auto& load : loads) {
    Screen& dying = Node::Make("Dying").Add<Screen>();
    const TaskHandle handle = dying.Start(load());
    // Read before the node is destroyed, and used just as the message of a failure: it tells
    // whether the load was cut off midway or had already ended.
    const bool wasRunning = handle.IsRunning();
    Node::Destroy(&dying.GetNode());
    // If the first load left a mark that the picture is on its way, the second would wait for a
    // task that no longer exists. It has to finish by itself.
    EXPECT_TRUE(Run(load())) << wasRunning;
  }
  EXPECT_TRUE(Pictures().GetItemIcon(5));
  EXPECT_EQ(Pictures().GetEventGuildOverviews(5).size(), 1u);
}

TEST_F(ResourceManagerTest, BackgroundsAndEventPagesTakeWhatThereIs) {
  Host({{"bg", 1, {Picture("Sprite/Background/7/7_standard_bg.png")}},
        {"event", 1, {Picture("Event/3/Info/1.png"), Picture("Event/3/Info/3.png"), Picture("Event/4/Info/1.png")}}});
  // Nothing is hosted for id 0. It ends well all the same, and its standard picture is there
  // without ever counting as loaded.
  for (int id : {7, 0}) ASSERT_TRUE(Run(Pictures().PreloadBackground(id)));
  EXPECT_TRUE(Pictures().GetBackgroundStandard(7));
  // The bundle has just the standard layer of 7, so the missing field is an empty sprite and the
  // load is still a success.
  EXPECT_FALSE(Pictures().GetBackgroundField(7));
  EXPECT_TRUE(Pictures().GetBackgroundStandard(0)) << "built in";
  EXPECT_FALSE(Pictures().IsAlreadyLoadBackground(0));

  ASSERT_TRUE(Run(Pictures().PreloadEventOverview(3, 3)));
  const auto pages = Pictures().GetEventGuildOverviews(3);
  // Pages 1 to 3 were asked for and page 2 isn't hosted. The gap is closed, so index 1 holds page
  // 3: an index here is not a page number.
  ASSERT_EQ(pages.size(), 2u);
  EXPECT_EQ(pages[1].name, "3");
  ASSERT_TRUE(Run(Pictures().PreloadEventOverview(4, 1)));
  // The pages of event 4 took the place of those of event 3.
  EXPECT_FALSE(Pictures().IsAlreadyLoadEventOverview(3));
}

TEST_F(ResourceManagerTest, ModelsAndEffectsAreInactiveTemplates) {
  Host({{"model", 1, {Template("CharaSpineModel/9/SpineObj.prefab")}},
        {"effects",
         1,
         {Template("Effects/Battle/StatusAilment/hit_miss.prefab"), Template("Effects/Battle/90/Eff_dead.prefab"),
          Template("Effects/Battle/Cutin/cutin_1.prefab"),
          Template("Effects/Battle/MapEffect/field_ defenseup.prefab")}}});
  using Unit = ResourceManager::UnitEffectId;
  using Hit = ResourceManager::EffectKind;
  EXPECT_TRUE(Pictures().ExistCharaModel(9));
  ASSERT_TRUE(Run(Pictures().PreloadCharaModel(9)));
  // A Ref becomes empty when its node is destroyed, which is how the unloading below is noticed.
  const Ref<Node> model = Pictures().GetCharaModel(9);
  ASSERT_TRUE(model);
  EXPECT_EQ(model->Name(), "9_CharaModel");
  Node& copy = Node::Instantiate(*model);
  copy.SetActive(true);
  // The copy starts inactive like its template. Switching on its root must be enough, so the parts
  // below may not be switched off themselves.
  EXPECT_TRUE(copy.Find("Head")->IsActive());
  Pictures().UnloadCharaModel(9);
  EXPECT_FALSE(model);

  ASSERT_TRUE(Run(Pictures().PreloadTutorialBattleUnitEffect()));
  EXPECT_TRUE(Pictures().IsAlreadyBattleUnitEffect(Unit::Cutin1_1));
  // Both must be false: the tutorial loads a part of the effects, and neither the miss effect nor
  // the mark that all are loaded may be there after it.
  EXPECT_FALSE(Pictures().IsAlreadyBattleUnitEffect(Unit::HitMiss) || Pictures().LoadedBattleUnitEffect());
  ASSERT_TRUE(Run(Pictures().PreloadAllBattleUnitEffect()));
  ASSERT_TRUE(Run(Pictures().PreloadAllBattleMapEffect()));
  EXPECT_TRUE(Pictures().LoadedBattleUnitEffect());
  // The hosted file is named "field_ defenseup" with a space, which is part of the name this
  // effect is found by.
  EXPECT_TRUE(Pictures().GetBattleMapEffect(ResourceManager::MapEffectId::StateDefenseUp));
  // Asked for twice because the scale must not build up: a getter that multiplied on each call
  // would give 0.36 the second time.
  for (int i = 0; i < 2; ++i) EXPECT_FLOAT_EQ(Pictures().GetBattleUnitEffect(Unit::HitMiss)->Scale().x, 0.6f);
  EXPECT_EQ(ResourceManager::GetBattleHitEffect(Hit::MapHeal), Unit::HitHeal);
  // A kind without an effect gives None here, and an empty sound name below, instead of throwing.
  EXPECT_EQ(ResourceManager::GetBattleHitEffect(Hit::TurnEndHp), Unit::None);
  EXPECT_EQ(ResourceManager::GetBattleHitEffectSeName(Hit::Miss), "BattleEffect/gacha/gacha_001");
  EXPECT_EQ(ResourceManager::GetBattleHitEffectSeName(Hit::TurnEndHp), "");
}

TEST_F(ResourceManagerTest, AReplacedScreenGivesItsPicturesBack) {
  using Campaign = ResourceManager::CampaignResourceKind;
  using Tag = PrefabResourceManager::Tag;
  Make<BannerResourceManager>();
  Make<CharaResourceManager>();
  Make<SubTutorialResourceManager>();
  Make<PrefabResourceManager>();
  Host({{"all",
         1,
         {Picture("Campaign/CampaignIcon/1.png"), Picture("Campaign/Gacha/CampaignMessage/1.png"),
          Picture("Banner/Guerrilla/3001.png"), Picture("Sprite/PageChara/Exchange.png")}}});
  BannerResourceManager& banners = *BannerResourceManager::Instance();
  CharaResourceManager& charas = *CharaResourceManager::Instance();
  PrefabResourceManager& templates = *PrefabResourceManager::Instance();
  Image &icon = MakeImage(), &message = MakeImage(), &banner = MakeImage(), &page = MakeImage();
  ASSERT_TRUE(Run(Pictures().SetCampaignResourceToImage(Campaign::CampaignIcon, &icon, 1)));
  ASSERT_TRUE(Run(Pictures().SetCampaignResourceToImage(Campaign::GachaBannerCampaignMessage, &message, 1)));
  // For this kind the id 3001 leads to the picture in Banner/Guerrilla.
  ASSERT_TRUE(Run(banners.SetResourceToImage(BannerResourceManager::ResourceKind::EventOrGuild, &banner, 3001)));
  ASSERT_TRUE(Run(charas.PreloadPageCharaResourceImage(PageCharaKind::Exchange)));
  // Setting this picture doesn't wait for anything, so it has to be preloaded first, unlike the
  // others above.
  charas.SetPageCharaResourceToImage(PageCharaKind::Exchange, page);
  for (const Image* image : {&icon, &message, &banner, &page}) EXPECT_TRUE(image->HasSprite());
  const Ref<Node> battle = templates.InstantiatePrefab(Tag::Battle, "Widgets", "CheckBox", nullptr);
  const Ref<Node> common = templates.InstantiatePrefab(Tag::Common, "Widgets", "CheckBox", nullptr);

  Pictures().ReleaseLocalResourceAll(SCENE::Home);
  EXPECT_TRUE(battle && common) << "no tag has that name";
  // Leaving for Home takes the campaign message and the banner from their images, though these
  // nodes live on. The campaign icon and the page character stay.
  EXPECT_FALSE(message.HasSprite() || banner.HasSprite());
  EXPECT_TRUE(icon.HasSprite() && page.HasSprite());
  Pictures().ReleaseLocalResourceAll(SCENE::Battle);
  // The template made under the Battle tag goes with the release for that scene, while the Common
  // one outlives both releases.
  EXPECT_FALSE(battle);
  EXPECT_TRUE(common);

  // Asking for a component of a missing prefab gives null, whereas asking for the prefab itself
  // throws, so callers need different checks.
  EXPECT_EQ(templates.InstantiatePrefabComponent<Image>(Tag::None, "No", "Such", nullptr), nullptr);
  try {
    templates.InstantiatePrefab(Tag::Common, "No", "Such", nullptr);
    ADD_FAILURE();
  } catch (const std::exception& error) {
    EXPECT_STREQ(error.what(), "prefab == null(directory:No, prefabName:Such)");
  }
}

TEST_F(ResourceManagerTest, APictureThatWasMissingOnceIsThereTheNextTime) {
  using Kind = ResourceManager::CampaignResourceKind;
  Host({{"all", 1, {Picture("Campaign/CampaignIcon/1.png")}}});
  Image& icon = MakeImage();
  // The fault meets the first download of the bundle. The load still ends without an error and
  // leaves the image empty, and the same call afterwards must ask the host again instead of
  // remembering the failure.
  server.Break({LocalServer::Fault::HttpStatus, 404, OnHost("all")});
  ASSERT_TRUE(Run(Pictures().SetCampaignResourceToImage(Kind::CampaignIcon, &icon, 1)));
  EXPECT_FALSE(icon.HasSprite());
  ASSERT_TRUE(Run(Pictures().SetCampaignResourceToImage(Kind::CampaignIcon, &icon, 1)));
  EXPECT_TRUE(icon.HasSprite());
}

TEST_F(ResourceManagerTest, TheServersBannersAreAskedForOnceForEachScreen) {
  Make<BannerResourceManager>();
  BannerResourceManager& banners = *BannerResourceManager::Instance();
  std::string log;
  auto get = [&] {
    // An ASSERT returns from the function it stands in, so a failure here ends this lambda and not
    // the test.
    ASSERT_TRUE(Run(banners.LoadServerBannerResource("ad/1.png", [&](auto banner) { log += banner ? "+" : "-"; })));
  };
  get();
  server.AddFile("images/ad/1.png", std::string(kPng, sizeof kPng - 1));
  for (int i = 0; i < 2; ++i) get();
  EXPECT_EQ(log, "-++");
  // Three calls make two requests. The first finds nothing and isn't remembered, the second
  // fetches the file, and the third is answered from what the manager kept.
  EXPECT_EQ(Paths(), "images/ad/1.png images/ad/1.png ");
}

TEST_F(ResourceManagerTest, AHelpIsWholeOrNotThere) {
  Make<SubTutorialResourceManager>();
  SubTutorialResourceManager& help = *SubTutorialResourceManager::Instance();
  using Kind = Data::SubtutorialKind;
  Host({{"help",
         1,
         {Picture("SubTutorial/Home/sub_home_1.png"), Picture("SubTutorial/Home/sub_home_2.png"),
          Picture("SubTutorial/Quest/sub_quest_1.png"), Picture("SubTutorial/Quest/sub_quest_2.png")}}});
  const struct {
    Kind kind;
    size_t slides;
    // Looked for as a part of the log. The empty text of the first case is found in any log, so
    // nothing is checked there. Quest has two of its five slides, and counting from zero the first
    // one missing is 2.
    const char* error;
  } cases[] = {{Kind::Home, 2, ""},
               {Kind::Quest, 0, "sprites [idx(=2)] == null(kind:Quest, imageNum:5)"},
               {Kind::None, 0, "kImageNumTable.ContainsKey(kind = None) is false"}};
  for (const auto& [kind, slides, error] : cases) {
    // Empties the log, so that the check at the end of the round sees the messages of this case
    // alone.
    Log::Taken();
    bool isTold = false;
    // An incomplete help makes the task fail: the callback isn't called and no slide is kept, not
    // even the two that were found.
    EXPECT_EQ(Run(help.PreloadResourceImage(kind, [&] { isTold = true; })), slides > 0);
    EXPECT_EQ(isTold, slides > 0);
    EXPECT_EQ(help.GetSlideImages(kind).size(), slides);
    EXPECT_THAT(Log::Taken(), testing::HasSubstr(error));
  }
  EXPECT_EQ(help.GetSlideImages(Kind::Home)[1].name, "sub_home_2");
  help.ReleaseAll();
  EXPECT_TRUE(help.GetSlideImages(Kind::Home).empty());
}

TEST_F(ResourceManagerTest, ATappableCharacterAppearsWhenItIsLoaded) {
  Make<SoundManager>();
  Node& node = Node::Make("CharactorImage");
  Image& image = node.Add<Image>();
  node.Add<Button>();
  CharactorImage& chara = node.Add<CharactorImage>();
  // The image stays off until Setup has its picture, so the node shows no blank area while
  // loading.
  EXPECT_FALSE(image.IsEnabled());
  ASSERT_TRUE(Run(chara.Setup(1000)));
  EXPECT_TRUE(image.IsEnabled());
  EXPECT_EQ(image.sprite->name, "1000_Home");
}

TEST_F(ResourceManagerTest, ACampaignIconHasTheSizeOfItsPicture) {
  Host({{"campaigns", 1, {Picture("Campaign/CampaignIcon/4.png")}}});
  Image& image = MakeImage();
  // The picture is one pixel in size, so starting from 60 by 18 shows that the icon really takes
  // over its size.
  image.GetNode().SetSize({60, 18});
  auto& icon = image.GetNode().Add<Campaign::CampaignIcon>();
  icon.Init();
  const struct {
    std::optional<Campaign::MCampaignIcon> record;
    // The second number of a record chooses the picture. For 4 there is one; for 77 there is none,
    // so the node is active but empty; without a record the node is switched off. The order
    // matters, as the picture of the first case must be gone in the second.
    bool isActive, hasPicture;
  } cases[] = {{{{5, 4}}, true, true}, {{{5, 77}}, true, false}, {std::nullopt, false, false}};
  for (const auto& [record, isActive, hasPicture] : cases) {
    ASSERT_TRUE(Run(icon.Setup(record)));
    EXPECT_EQ(image.GetNode().IsActiveSelf(), isActive);
    EXPECT_EQ(image.HasSprite(), hasPicture);
    if (hasPicture) EXPECT_EQ(image.GetNode().Size(), image.sprite->Size());
  }
}

TEST_F(ResourceManagerTest, AmountsShowTheirCurrency) {
  Make<CommonResourceManager>();
  CommonResourceManager& common = *CommonResourceManager::Instance();
  // The name shown isn't always made from the id itself: 104000001 of type 19 shows 104000002, and
  // 200010000 of type 2 shows the mini icon of character 1000.
  const struct {
    int type, id;
    const char* name;  // "" for none
  } cases[] = {{1, 101000001, "mini_item_icon_101000001"},
               {19, 104000001, "mini_item_icon_104000002"},
               {6, 101000003, ""},
               {2, 200010000, "1000_IconCharaMini"}};
  for (const auto& [type, id, name] : cases) {
    Image& image = MakeImage();
    common.SetAmountIcon(&image, type, id);
    // This type has to load its picture first, so the image is off until it arrives. The other
    // types are settled when the call returns.
    if (type == 2) {
      EXPECT_FALSE(image.IsEnabled());
      ASSERT_TRUE(StepUntil([&] { return image.IsEnabled(); }));
    }
    EXPECT_EQ(image.IsEnabled(), *name != 0) << id;
    EXPECT_EQ(image.sprite->name, name);
  }
  Image& image = MakeImage();
  common.SetResourceToRareImage(&image, 5, true);
  EXPECT_EQ(image.sprite->name, "rare_5_1");
  EXPECT_TRUE(common.GetArmsTypeIcon(1));
  EXPECT_FALSE(common.GetArmsTypeIcon(77));
  // An unknown role throws, while an unknown arms type gives an empty sprite.
  EXPECT_THROW(common.SetResourceToRoleImage(&image, 77), std::out_of_range);

  Make<InfoResourceManager>();
  for (int tag : {1, 2, 77}) {
    InfoResourceManager::Instance()->SetResourceToTagImage(&image, tag);
    // Tag 77 is unknown and falls back to the picture of tag 2.
    EXPECT_EQ(image.sprite->name, tag == 1 ? "icon_attention_1" : "icon_attention_2");
    InfoResourceManager::Instance()->ReleaseAll();  // it is loaded again when it is needed
  }
}

TEST_F(ResourceManagerTest, TheFirstRunGoesOnWhereTheServerSays) {
  Make<DownloadDataManager>();
  DownloadDataManager& download = *DownloadDataManager::Instance();
  using Step = RixDef::FirstFlow::Step;
  server.Add("firstFlow/getData", LocalServer::Access::AnyVersion,
             [](LocalServer::Call&) { return LocalServer::Answer::Of(Data::FirstFlowData{2000}); });
  EXPECT_EQ(download.firstFlowStep(), Step::None);
  EXPECT_TRUE(Get(download.GetFirstFlowData()));
  EXPECT_EQ(download.firstFlowStep(), Step::TutorialBattle);
  server.Break({LocalServer::Fault::DamagedBody, 0, "firstFlow/getData"});
  // A damaged answer gives false and a dialog, and the step from the last good answer stays as it
  // was.
  EXPECT_FALSE(Get(download.GetFirstFlowData()));
  EXPECT_EQ(download.firstFlowStep(), Step::TutorialBattle);
  EXPECT_TRUE(Modal().IsShow());
}

TEST_F(ResourceManagerTest, TheLatestRequestForAnImageWins) {
  ResourceManager& p = Pictures();
  // With the item icon already here, the later request can finish while the arms icon is still on
  // its way.
  ASSERT_TRUE(Run(p.PreloadItemIcon(101000001)));
  Image& image = MakeImage();
  const TaskHandle slow = p.Start(p.SetPicture(&image, PictureKind::ArmsIcon, 1001));
  // If the first request had ended by now, nothing would overtake it and the test would prove
  // nothing.
  ASSERT_TRUE(slow.IsRunning());
  p.Start(p.SetPicture(&image, PictureKind::ItemIcon, 101000001));
  // The task is passed as a parameter because a coroutine keeps its parameters in its own frame. A
  // capture would be gone with the temporary lambda.
  ASSERT_TRUE(Run([](TaskHandle task) -> Task<> { co_await task; }(slow)));
  // The slow picture did arrive, so it was held back from the image and not simply lost.
  ASSERT_TRUE(p.GetArmsIcon(1001));
  EXPECT_EQ(image.sprite->name, p.GetItemIcon(101000001).name);

  ASSERT_TRUE(Run(p.SetPicture(&image, PictureKind::ArmsIcon, 987654)));
  EXPECT_FALSE(image.HasSprite()) << "not the one from before";
  Log::Taken();
}

}  // namespace
}  // namespace Tessmoor::Rix

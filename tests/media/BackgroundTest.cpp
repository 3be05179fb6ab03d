/*
 * Drives the background picture manager and the localized text tables. The first test builds an
 * App for each window shape, instantiates the background prefab and follows its image and camera
 * from a hidden picture to a shown one. The second uses the same prefab with the asset host of
 * AssetTest, where the picture depends on the bundle list having been downloaded before. The last
 * needs just a World and a node that carries the text component.
 */
#include "Types.h"
#include "assets/BackgroundManager.h"
#include "assets/LocalizeTextManager.h"
#include "assets/ResourceManager.h"
#include "engine/App.h"
#include "engine/Resources.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Screen.h"
#include "tests/assets/Host.h"

namespace Tessmoor::Rix {
namespace {

TEST(BackgroundTest, LiesHiddenBehindTheScreensAndReachesTheirSides) {
  // The shape of the window counts here, not its size: 1920 / 1080 is about 1.78 and expects scale
  // 1, while 2160 / 1080 = 2 and the small 1000 / 510, about 1.96, both expect 1.15.
  for (const auto& [width, height, scale] : {std::tuple(1920, 1080, 1.0f), {2160, 1080, 1.15f}, {1000, 510, 1.15f}}) {
    App::Options options;
    options.view.width = width, options.view.height = height;
    App app(options);
    RegisterTypes();
    app.GetWorld().Begin("Test");
    Node::Make("Resources").Add<ResourceManager>();
    auto& background =
        *Node::Instantiate(*Resources::Template("Prefabs/Common/Manager/BackgroundManager")).Get<BackgroundManager>();
    const auto& camera = *background.Find<Camera>("BackgroundCamera");
    const auto& image = *background.Find<Image>("BackgroundCamera/BackgroundCanvas/BackgroundImage");
    EXPECT_FLOAT_EQ(image.GetNode().Scale().x, scale) << width;
    background.Start(background.SetBgImage(BgDefine::Default));
    app.Step(0.1);
    EXPECT_TRUE(image.HasSprite());
    // Size() leaves out the node's own scale, so the width on the screen is the product of both.
    EXPECT_GE(image.GetNode().Size().x * scale, Screen::Units().x);
    // Having a picture doesn't turn the camera on; that is left to Show().
    EXPECT_FALSE(camera.IsEnabled());
    background.Show();
    EXPECT_TRUE(camera.IsEnabled());
  }
}

class BackgroundHostTest : public AssetTest {};

TEST_F(BackgroundHostTest, PicturesComeFromTheHost) {
  auto& background =
      *Node::Instantiate(*Resources::Template("Prefabs/Common/Manager/BackgroundManager")).Get<BackgroundManager>();
  const auto& image = *background.Find<Image>("BackgroundCamera/BackgroundCanvas/BackgroundImage");
  ASSERT_TRUE(Run(background.SetBgImage(BgDefine::Home)));
  EXPECT_EQ(image.sprite->texture, Resources::FindSprite("Sprites/Common/default_bg").texture) << "no list yet";
  ASSERT_TRUE(Run(Bundles().DownloadList()));
  ASSERT_TRUE(Run(background.SetBgImage(BgDefine::Home)));
  EXPECT_EQ(image.sprite->name, "39900302_standard_bg");
  // The id -1 is a request that succeeds and empties the image, so the picture of the call before
  // must not remain.
  ASSERT_TRUE(Run(background.SetQuestMapBg(-1)));
  EXPECT_FALSE(image.HasSprite());
}

TEST(LocalizeTextTest, ReadsItsTextsOnce) {
  World world;
  auto& texts = Node::Make("Texts").Add<LocalizeTextManager>();
  // This has to hold before the lines below dereference the result.
  ASSERT_TRUE(texts.MailSetting());
  EXPECT_EQ(texts.MailSetting(), texts.MailSetting());
  EXPECT_THAT(texts.MailSetting()->address, testing::HasSubstr("@"));
  EXPECT_NE(texts.AppSetting()->titleName, "");
}

}  // namespace
}  // namespace Tessmoor::Rix

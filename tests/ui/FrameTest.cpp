// What the shared pictures and buttons do in the running game.
#include "Game.h"
#include "assets/AssetBundleManager.h"
#include "assets/BackgroundManager.h"
#include "assets/BannerResourceManager.h"
#include "assets/CommonResourceManager.h"
#include "assets/ResourceManager.h"
#include "engine/sound/SoundChannel.h"
#include "media/SoundManager.h"
#include "ui/ArmsListNode.h"
#include "ui/ButtonExtension.h"
#include "ui/SkillDisp.h"

namespace Tessmoor::Rix {
namespace {

using FrameTest = GameTest;

// Two requests go to one Image: the first needs a picture that is still to be loaded, the second
// one that is ready. The late arrival of the first must not replace the second.
TEST_F(FrameTest, APictureAtHandWinsOverASlowOneAskedForBefore) {
  Start("new", "Empty");
  ResourceManager& pictures = *ResourceManager::Instance();
  Image &icon = Node::Make("Icon").Add<Image>(), &banner = Node::Make("Banner").Add<Image>();

  CommonResourceManager::Instance()->SetAmountIcon(&icon, 2, 200010000);
  // A disabled image proves that the first request is still open. If it had finished at once,
  // there would be no race to test.
  ASSERT_FALSE(icon.IsEnabled());
  CommonResourceManager::Instance()->SetAmountIcon(&icon, 1, RixDef::Item::kGilID);
  // The five steps after this wait leave a late write to the icon time to happen before its name
  // is compared.
  WaitFor("the slow icon", [&] { return pictures.GetCharaIllustMiniIcon(1000) ? true : false; });
  Step(5);
  EXPECT_EQ(icon.sprite->name, "mini_item_icon_101000001");

  // All three tasks aim at the same image. The first shows which picture is wanted, the bundles
  // are unloaded so that the second has to wait, and the third asks for the first picture again
  // and must be done inside Start. When the slow task ends, the name must not have changed.
  const auto race = [&](Task<> first, Task<> slow, Task<> again, const Image& image) {
    ASSERT_TRUE(Run(std::move(first)));
    const std::string wanted = image.sprite->name;
    AssetBundleManager::Instance()->UnloadAssetBundle();
    const TaskHandle loading = pictures.Start(std::move(slow));
    ASSERT_TRUE(loading.IsRunning()) << wanted;
    ASSERT_TRUE(pictures.Start(std::move(again)).IsDone());
    WaitFor("the slow one", [&] { return loading.IsDone(); });
    // Without this check two missing names would count as equal on the next line.
    EXPECT_NE(wanted, "");
    EXPECT_EQ(image.sprite->name, wanted);
  };
  const auto setBanner = [&](int id) {
    return BannerResourceManager::Instance()->SetResourceToImage(BannerResourceManager::ResourceKind::EventOrGuild,
                                                                 &banner, id);
  };
  race(setBanner(3001), setBanner(4001), setBanner(3001), banner);
  BackgroundManager& ground = *BackgroundManager::Instance();
  race(ground.SetBgImage(BgDefine::Home), ground.SetBgImage(BgDefine::Exchange), ground.SetBgImage(BgDefine::Home),
       *ground.GetNode().GetBelow<Image>(true));
}

TEST_F(FrameTest, AnArmsNodeWithoutItsPictureShowsNoOther) {
  using Common::UI::ArmsListNode;
  Start("new", "Empty");
  auto& node = *Node::Instantiate(*ArmsListNode::GetBaseArmsListNodeObject()).Get<ArmsListNode>();
  node.Init();
  // The same node takes the known id first, so a picture left over from 1001 would show up under
  // 987654. Just one of the two images is enabled each time: the icon for 1001, the base for the
  // unknown id.
  for (const int id : {1001, 987654}) {
    node.SetMArmsEquipmentId(id).Display(ArmsListNode::ArmsIcon);
    Wait(1);
    EXPECT_EQ(node.Find<Image>("ArmsListNodeArmsIconImage")->IsEnabled(), id == 1001);
    EXPECT_EQ(node.Find<Image>("ArmsListNodeBaseImage")->IsEnabled(), id != 1001);
  }
}

TEST_F(FrameTest, ASkillWithoutAnElementShowsNoElementIcon) {
  Start("new", "Empty");
  Node& node = Node::Instantiate(*Resources::Template("Prefabs/Common/UI/Parts/SkillDisp"));
  // The filled list comes first, so the empty one also has to remove the icon made in the round
  // before.
  for (const std::vector<int32_t>& elements : {std::vector<int32_t>{1}, {}}) {
    Data::ActiveSkill skill;
    skill.attackTypes = elements;
    skill.targetKind = 2;
    node.Get<Common::UI::SkillDisp>()->ReflectActiveSkill(RixDef::Skill::Kind::ActiveSpecial1, &skill, 1, "");
    EXPECT_EQ(node.FindDeep("AttributeIconList")->ChildAt(0) != nullptr, !elements.empty());
  }
  // Here attackTypes is never assigned, unlike the empty list above, and AttackTypes() answers
  // with the single entry None.
  EXPECT_THAT(Data::ActiveSkill().AttackTypes(), testing::ElementsAre(RixDef::Unit::Attribute::None))
      << "no list at all";
}

TEST_F(FrameTest, TheButtonsOfAScreenAndOfItsDialogsSound) {
  Start("veteran", "Other");
  const auto heard = [&](const char* path) {
    Settle();
    // Effects still playing from before are stopped, so a channel that plays after the tap was
    // started by the tap.
    SoundManager::Instance()->StopSeAll(false);
    Tap(path);
    const auto channels = SoundManager::Instance()->Find("Se")->GetAllBelow<SoundChannel>();
    const bool sounds = std::ranges::any_of(channels, [](SoundChannel* channel) { return channel->IsPlaying(); });
    // The path is read from the button after the tap, so the button must still exist then. A
    // silent button gives an empty string and fails the comparison.
    return sounds ? At(path).Get<ButtonExtension>()->ButtonSePath.Get() : "";
  };
  EXPECT_EQ(heard("TessmoorIdButton"), "Decision");
  EXPECT_EQ(heard("Buttons/CancelButton"), "Cancel");
}

}  // namespace
}  // namespace Tessmoor::Rix

// The actions that move the camera, change the whole picture or the speed, or make a sound.
#include "assets/ResourceManager.h"
#include "battle/direction/BattleDirectManager.h"
#include "battle/direction/StageManagers.h"
#include "battle/model/BattleUnit.h"
#include "battle/presentation/BattleCameraManager.h"
#include "battle/presentation/BattleImageManager.h"
#include "battle/presentation/ViewTools.h"
#include "core/master/MasterDataManager.h"
#include "engine/anim/Animator.h"
#include "engine/figure/Figure.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Battle::Direction {
namespace {

using CameraParam::DefaultBlurAmount;
using CameraType = CameraParam::Type;
using RixDef::Battle::UnitEffectId;

/// Files count on 3 being the stage, so that 2 blurs nothing.
void SetBlur(int32_t applyCameraType, bool enable, float amount) {
  static const std::map<int32_t, std::vector<CameraType>> kCameras = {
      {1, {CameraType::Main}},
      {3, {CameraType::Stage}},
      {4, {CameraType::FrontEffect, CameraType::FrontEffect2D}},
      {5, {CameraType::ForegroundEffect, CameraType::ForegroundEffect2D}}};
  // 0 isn't in the map because it means all cameras at once. A number that is neither 0 nor in the
  // map changes nothing.
  if (applyCameraType == 0) Cameras().SetMotionBlurAll(enable, amount);
  if (kCameras.contains(applyCameraType)) Cameras().SetMotionBlur(enable, amount, kCameras.at(applyCameraType));
}

/// A dark tone of the element with which the character strikes.
Color ElementColor(int64_t mCharaId) {
  static constexpr Color kColors[] = {{0.12f, 0.16f, 0.40f}, {0.58f, 0.16f, 0.14f}, {0.09f, 0.28f, 0.62f},
                                      {0.38f, 0.22f, 0.16f}, {0.11f, 0.38f, 0.27f}, {0.57f, 0.40f, 0.14f},
                                      {0.26f, 0.13f, 0.49f}};  // by attribute, first that of none
  const MasterDataManager& master = *MasterDataManager::Instance();
  const auto& chara = master.GetMChara(mCharaId);
  // The element is the first attack type of the character's first command skill. Each gap has its
  // fallback: without a character or command skill the lookup asks for skill 0, and without a
  // skill or attack types the attribute is 0.
  const auto& strike =
      master.GetMSkillActive(chara && !chara->command_skill_ids.empty() ? chara->command_skill_ids[0] : 0);
  const bool hasType = strike && strike->attackTypes && !strike->attackTypes->empty();
  const auto element = RixDef::Unit::Attribute(hasType ? strike->attackTypes->front() : 0);
  // The attribute is the index, so IsElement may accept only numbers that the seven colours cover,
  // 0 to 6. Attack types {2, 5} give the third colour if 2 is an element; whatever isn't one gets
  // the first.
  return kColors[RixDef::UnitAttribute::IsElement(element) ? int(element) : 0];
}

}  // namespace

void BattleDirectManager::SetStageBlur(bool enable) {
  Cameras().SetMotionBlur(enable, DefaultBlurAmount, {CameraType::Main, CameraType::Stage});
}

void BattleDirectManager::ClearScreen() {
  Cameras().ResetEffects();
  Images().HideSpecialBGImage();
  // Hides the name at once. If DisplayCommandName is stopped during its wait, its own fade out
  // doesn't start, and the name would stay.
  if (m_UseCommandNameGroup) m_UseCommandNameGroup->alpha = 0;
}

// --- the camera ---

Task<> BattleDirectManager::CameraMotionBlur(DirectionJson parameter) {
  const int32_t type = parameter["ApplyCameraType"].Int();
  SetBlur(type, true, parameter["Amount"].Real());
  co_await Seconds(parameter["Time"].Real());
  // The same type reaches the same cameras that were switched on above, and the default amount
  // replaces the one from the parameter.
  SetBlur(type, false, DefaultBlurAmount);
}

Task<> BattleDirectManager::CameraShake(DirectionJson parameter) {
  // A key that stands here twice moves an effect camera together with its 2D twin:
  // ApplyFrontEffectCamera shakes FrontEffect and FrontEffect2D.
  static constexpr std::pair<const char*, CameraType> kCameras[] = {
      {"ApplyUnitCamera", CameraType::Main},
      {"ApplyStageCamera", CameraType::Stage},
      {"ApplyBackEffectCamera", CameraType::BackEffect},
      {"ApplyBackEffectCamera", CameraType::BackEffect2D},
      {"ApplyFrontEffectCamera", CameraType::FrontEffect},
      {"ApplyFrontEffectCamera", CameraType::FrontEffect2D},
      {"ApplyForegroundEffectCamera", CameraType::ForegroundEffect},
      {"ApplyForegroundEffectCamera", CameraType::ForegroundEffect2D}};
  const float time = parameter["Time"].Real(), strength = parameter["Strength"].Real();
  const int32_t vibrato = parameter["Vibrato"].Int();
  const float randomness = parameter["Randomness"].Real();
  // Goes before the single flags, which aren't read in this case. Either way the shakes aren't
  // awaited, and the action is over at once.
  if (parameter["AllCameraSync"].Bool()) {
    Record(Cameras().ShakeAllCamraSync(time, strength, vibrato, randomness));
    co_return;
  }
  for (const auto& [key, type] : kCameras) {
    if (parameter[key].Bool()) Record(Cameras().ShakeCamera(time, strength, vibrato, randomness, type));
  }
}

Task<> BattleDirectManager::MoveCamera(DirectionJson parameter) {
  Vec3 pos = IsDedicatedStage ? CameraParam::BATTLE_DIRECT_POS : CameraParam::GetCenterPos();
  // A selected unit gives only its x; y and z stay those of the base place. With nobody selected,
  // x stays as well.
  for (const auto* unit : Select(WhoIs(parameter["Target"], {Who::Nobody, Who::Own, Who::FirstTarget, Who::Buddy}))) {
    pos.x = unit->Position().x;
  }
  pos += Mirrored(Vec3(parameter["Offset"].Vector2()), IsReversal);
  // Zoom scales the distance from the plane where z is 0: a z of -10 with Zoom 0.8 becomes -8,
  // which is nearer.
  pos.z *= parameter["Zoom"].Real();
  const float time = parameter["Time"].Real();
  const auto ease = parameter["Ease"].Named<Ease>();
  Record(Cameras().MoveCamera(pos, time, ease, 0));
  // The background follows the camera's x and keeps its default y. It gets the same time and ease,
  // so that the two move in step.
  Record(Images().MoveBackgroundPos(pos.x, Images().m_BgDirectDefaultPos.y, time, ease, 0));
  co_return;
}

Task<> BattleDirectManager::RotateAroundCamera(DirectionJson parameter) {
  const Entries units = Select(WhoIs(parameter["Target"], {Who::Nobody, Who::Own, Who::FirstTarget}));
  Vec3 axis = parameter["Axis"].Vector3();
  // Only the y part changes its sign: (0, 1, 0) becomes (0, -1, 0), which turns the other way
  // round.
  if (IsReversal) axis.y = -axis.y;
  // Without a unit the camera turns around the origin. Unlike MoveCamera, this action lasts until
  // the movement is over.
  co_await Cameras().RotateAroundCamera(units.empty() ? Vec3() : units[0]->Position(), axis, parameter["Power"].Real(),
                                        parameter["Time"].Real());
}

// --- the whole picture ---

Task<> BattleDirectManager::FrameAnimation(DirectionJson parameter) {
  const float interval = parameter["IntervalTime"].Real();
  // A round switches the image off for IntervalTime and then on for one frame: FrameCount 5 and
  // IntervalTime 0.1 take about half a second and five frames. IsDirection is looked at between
  // rounds, when the image is on, so a loop that ends there doesn't leave it off.
  for (int32_t left = parameter["FrameCount"].Int(); left > 0 && IsDirection; --left) {
    Cameras().EnableDirectionRenderImage(false);
    co_await Seconds(interval);
    Cameras().EnableDirectionRenderImage(true);
    co_await NextFrame();
  }
}

Task<> BattleDirectManager::FadeFullscreenMask(DirectionJson parameter) {
  const Color color = parameter["Color"].ColorRGB();
  const int32_t target = parameter["Target"].Int();
  const float time = parameter["Time"].Real(), alpha = parameter["Alpha"].Real();
  const auto ease = parameter["Ease"].Named<Ease>();
  // A Target other than 0 or 1 fades neither mask. The action doesn't wait for the fade.
  if (target == 0) Images().FadeInMaskFrontImage(time, alpha, color, ease);
  if (target == 1) Images().FadeInMaskBackImage(time, alpha, color, ease);
  co_return;
}

Task<> BattleDirectManager::SpecialBG(DirectionJson parameter) {
  co_await Images().PlaySpecialBGImage(parameter["Time"].Real(), parameter["ImageName"].String(),
                                       OrientationType(parameter["Orientation"].Int()), parameter["Distance"].Real(),
                                       parameter["Ease"].Named<Ease>(), IsReversal);
}

// --- cut-ins ---

Task<> BattleDirectManager::Cutin(DirectionJson) {
  return PlayCutin(m_Cutin, UnitEffectId::Cutin1_1, {"1/chara"}, IsReversal);
}

Task<> BattleDirectManager::CoopSkillCutin(DirectionJson) {
  // Has to come before ActiveList[1] is read. Without a second character, or with a common enemy
  // in either place, the action does nothing.
  if (ActiveList.size() < 2) return {};
  if (BattleUnit::IsCommonEnemy(ActiveList[0].m_CharaId) || BattleUnit::IsCommonEnemy(ActiveList[1].m_CharaId))
    return {};
  return PlayCutin(m_CoopCutin, UnitEffectId::Cutin2_1, {"1/chara1", "2/chara2"}, false);
}

// Fills in the pictures of a cut-in, plays it once and hides it again. The node is made on first
// use and kept in the member that the caller passes, so later calls use it again. Picture i shows
// ActiveList[i], so the list must be at least as long as the pictures.
Task<> BattleDirectManager::PlayCutin(Ref<Node>& cutin, UnitEffectId id, std::vector<const char*> pictures,
                                      bool isMirrored) {
  const ResourceManager& resources = *ResourceManager::Instance();
  if (!cutin) {
    const Node* source = resources.GetBattleUnitEffect(id);
    if (!source || !m_CutinCanvas) co_return;
    cutin = &Node::Instantiate(*source, &m_CutinCanvas->GetNode());
    cutin->SetLayerBelow(m_CutinCanvas->GetNode().Layer());
  }
  // Runs on every way out from here, also when the coroutine is destroyed during the wait, and
  // takes the sprites off the kept node. The pictures can be captured by reference because a
  // coroutine's parameters outlive its locals.
  const Guard hide([object = cutin, &pictures] {
    if (!object) return;
    object->SetActive(false);
    for (const char* path : pictures) {
      if (Image* image = object->Find<Image>(path)) image->SetSprite({});
    }
  });
  cutin->SetScale(Mirrored({1, 1, 1}, isMirrored));
  for (size_t i = 0; i < pictures.size(); ++i) {
    if (Image* image = cutin->Find<Image>(pictures[i])) {
      image->SetSprite(resources.GetCharaIllustCutin(ActiveList[i].m_CharaId));
      // The image on the parent node is coloured by the same character's element.
      if (Image* band = image->GetNode().Parent()->Get<Image>()) band->SetColor(ElementColor(ActiveList[i].m_CharaId));
    }
  }
  // Comes after the sprites and colours, so that the cut-in isn't seen without them.
  cutin->SetActive(true);
  co_await WaitForEnd(cutin->GetBelow<Animator>());
}

// --- the skill's name ---

Task<> BattleDirectManager::DisplayCommandName(DirectionJson parameter) {
  constexpr float kFadeTime = 0.3f;
  if (!m_UseCommandNameGroup) co_return;
  // The text is set right after this with no wait in between, so the name is there from the first
  // frame of the fade. Time counts from here too: with Time 2 the name is full for 1.7 seconds
  // before it fades out.
  Record(FadeTo(*m_UseCommandNameGroup, 1, kFadeTime));
  SetCommandName(CommandName, CommandNameRuby);
  reflectUseCommandBg(CommandKind);
  co_await Seconds(parameter["Time"].Real());
  Record(FadeTo(*m_UseCommandNameGroup, 0, kFadeTime));
}

void BattleDirectManager::SetCommandName(const std::string& name, const std::string& ruby) {
  Node &plain = *m_UseCommandNameGroup->Find("Text/Default"), &withRuby = *m_UseCommandNameGroup->Find("Text/WithRuby");
  plain.SetActive(ruby.empty());
  withRuby.SetActive(!ruby.empty());
  (ruby.empty() ? plain : withRuby).Find<Text>("Name")->SetText(name);
  // Set even if it is empty, so that the hidden layout doesn't keep the ruby of the last skill.
  withRuby.Find<Text>("Ruby")->SetText(ruby);
}

void BattleDirectManager::reflectUseCommandBg(RixDef::Skill::Kind kind) {
  using RixDef::Skill::Kind;
  // The values are the places of the children under Bg, 0 and 1, so their order in the scene must
  // match.
  enum class UseCommandBg { Command, Special };
  const auto shown = kind == Kind::Coop || kind == Kind::ActiveSecret ? UseCommandBg::Special : UseCommandBg::Command;
  for (Node* bg : m_UseCommandNameGroup->Find("Bg")->Children()) {
    bg->Get<Image>()->SetEnabled(bg->SiblingIndex() == int(shown));
  }
}

// --- speed ---

Task<> BattleDirectManager::DirectionSpeedChange(DirectionJson parameter) {
  SetDirectionSpeed(parameter["DirectionSpeed"].Real());
  co_return;
}

Task<> BattleDirectManager::MotionSpeedChange(DirectionJson parameter) {
  for (const auto* unit : Select(WhoIs(parameter["Target"], {Who::Own, Who::Targets, Who::Buddy, Who::OwnAndBuddy}))) {
    // A figure that has no motion at the moment is passed over. The action doesn't put the speed
    // back.
    if (const auto& motion = unit->m_Sa->Motion()) motion->speed = parameter["MotionSpeed"].Real();
  }
  co_return;
}

// --- sounds: they play on after a skip ---

Task<> BattleDirectManager::PlaySe(DirectionJson parameter) {
  // Started on its own and not awaited, so the action ends at once and the sound goes on.
  Start(SoundManager::Instance()->PlaySe(parameter["SeName"].String()));
  co_return;
}

Task<> BattleDirectManager::PlayVoice(DirectionJson parameter) {
  using RixDef::Voice::VoiceList;
  const auto voice = parameter["VoiceType"].Named<VoiceList>();
  size_t speaker = size_t(parameter["Executor"].Int());
  // A negative Executor has become a huge number by now and is refused here, like one for which
  // the list has no entry.
  if (speaker > 1 || speaker >= ActiveList.size()) co_return;
  // The second speaker's Coop1 is given by chance to one of the two. The check above has shown
  // that the list has at least two entries, so 0 and 1 both fit.
  if (speaker == 1 && voice == VoiceList::Coop1) speaker = ViewRandom(2);
  Start(SoundManager::Instance()->PlayVoice(ActiveList[speaker].m_CharaId, voice, true));
}

}  // namespace Tessmoor::Rix::Battle::Direction

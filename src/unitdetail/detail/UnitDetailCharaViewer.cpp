/*
 * Shows one unit as a figure that runs in before a grey picture, with its name, role, class and
 * stars. Setting a unit starts two loads side by side, and each raises a flag when it is done. The
 * change animation sends the old figure off, waits for the new figure's flag, runs it in and then
 * starts the picture's fade, which waits for the other flag. The task handles are kept so that a
 * newer request can stop the work of an older one.
 */
#include "unitdetail/detail/UnitDetailCharaViewer.h"

#include "assets/CommonResourceManager.h"
#include "assets/ParticleManager.h"
#include "assets/PrefabResourceManager.h"
#include "assets/ResourceManager.h"
#include "core/player/DataManager.h"
#include "core/player/PlayerUnit.h"
#include "engine/Utf8.h"
#include "engine/anim/Animator.h"
#include "engine/figure/Figure.h"
#include "unitdetail/UnitDisplay.h"

namespace Tessmoor::Rix::UnitDetail {

constexpr float kWings = 80;  // where figures run to, and come from

UnitDetailCharaViewer::UnitDetailCharaViewer() = default;

void UnitDetailCharaViewer::Init() {
  // Unseen from the start, so the first LoadCharaIllust has no old picture to fade out.
  mCharaIllustImage->SetColor(kUnseen);
  m_InjectionExpEffect = &CopyEffect(Resources::Template(kUnitInjectionExpEffectPath), *m_CharaModelParent);
  m_InjectedExpEffect = &CopyEffect(Resources::Template(kUnitInjectedExpEffectPath), *m_CharaModelParent);
  m_EvolveAnimation = PrefabResourceManager::Instance()->InstantiatePrefabComponent<Animator>(
      PrefabTag::Common, "Effects/Unit", "UnitEvolutionAnimation", m_CharaModelParent);
  m_EvolveAnimation->GetNode().SetLocalPosition(m_EvolveAnimationPos);
  m_EvolveAnimation->GetNode().SetLayerBelow(GetNode().Layer());
  m_EvolveAnimation->SetActive(false);
}

void UnitDetailCharaViewer::SetCharaData(const std::string& tUnitId) {
  const auto unit = DataManager::Instance()->GetPlayerUnit(tUnitId);
  const Data::M_chara& chara = *unit->master.mChara;
  m_CharaNameText->SetText(chara.fullname);
  // Each letter draws the name together by a hundredth of the font's size.
  m_CharaNameText->letterSpacing = -float(Characters(chara.fullname).size()) * m_CharaNameText->size / 100;
  CommonResourceManager::Instance()->SetResourceToRoleImage(m_RoleImage, chara.role);
  // An older display task could otherwise light the picture up again while it is being faded out.
  Stop(m_IllustDisplay);
  Stop(m_IllustLoad);
  m_IllustLoad = Start(LoadCharaIllust(unit->mCharaId));
  SetClass(tUnitId);
}

void UnitDetailCharaViewer::SetClassChangeChara(const std::string& tUnitId) {
  SetClass(tUnitId);
  StartChangeCharaAnimation();
}

void UnitDetailCharaViewer::SetClass(const std::string& tUnitId) {
  const auto unit = DataManager::Instance()->GetPlayerUnit(tUnitId);
  SetEvolveRare(tUnitId);
  m_ClassNameText->SetText(unit->className);
  // A change under way is stopped and not begun again here: SetClassChangeChara starts the next
  // one itself, while SetCharaData leaves that to its caller.
  Stop(m_Change);
  Stop(m_ModelCreation);
  m_ModelCreation = Start(CreateCharaModel(unit->mCharaId));
}

Task<> UnitDetailCharaViewer::LoadCharaIllust(int64_t mCharaId) {
  m_IsLoadCharaIllust = false;
  m_IllustFade.Kill();
  if (mCharaIllustImage->Alpha() > 0) m_IllustFade = ColorTo(*mCharaIllustImage, kUnseen, 0.2).SetEase(Ease::Linear);
  ResourceManager& resources = *ResourceManager::Instance();
  co_await Ended(resources.Start(resources.PreloadCharaIllustHome(mCharaId)));
  // The load and the 0.2 second fade run together. The sprite is swapped only when both are over,
  // so the old picture isn't replaced while it can still be seen.
  co_await m_IllustFade;
  mCharaIllustImage->SetSprite(resources.GetCharaIllustHome(mCharaId));
  m_IsLoadCharaIllust = true;
}

Task<> UnitDetailCharaViewer::CreateCharaModel(int64_t mCharaId) {
  m_IsCreateChara = false;
  // The figure on show becomes the one that runs off. If another change comes before the new
  // figure is made, m_CharaModelObj is null and the earlier figure keeps that part.
  if (m_CharaModelObj) {
    if (m_BeforeCharaModelObj) Node::Destroy(&m_BeforeCharaModelObj->GetNode());
    m_BeforeCharaModelObj = std::exchange(m_CharaModelObj, nullptr);
  }
  ResourceManager& resources = *ResourceManager::Instance();
  co_await Ended(resources.Start(resources.PreloadCharaModel(mCharaId)));
  m_CharaModelObj = CopyCharaModel(mCharaId, *m_CharaModelParent, m_CharaModelLocalScale);
  if (m_CharaModelObj) {
    m_CharaModelObj->GetNode().SetLocalPosition(m_CharaModelLocalPosition);
    m_CharaModelObj->GetNode().SetFirst();  // behind the effects
  }
  // Raised even when no figure could be made, or ChangeCharaAnimation would wait without end.
  m_IsCreateChara = true;
}

TaskHandle UnitDetailCharaViewer::StartChangeCharaAnimation() {
  Stop(m_Change);
  return m_Change = Start(ChangeCharaAnimation());
}

Task<> UnitDetailCharaViewer::ChangeCharaAnimation() {
  if (const Ref<Figure> before = m_BeforeCharaModelObj) {
    KillTweens(before);
    LocalMoveXTo(before, kWings, 0.3).SetEase(Ease::Linear);
    // A tween of its own leaves m_ModelFade to the new figure. The fade takes 0.2 seconds, so the
    // old figure is out of sight before its 0.3 second run ends and it is destroyed.
    Tween fade;
    FadeModel(before, kUnseen, 0.2, fade);
    before->SetMotion("escape", true);
    co_await Seconds(0.3);
    Node::Destroy(&before->GetNode());
  }
  co_await Until([this] { return m_IsCreateChara; });
  if (const Ref<Figure> model = m_CharaModelObj) {
    model->SetColor(kUnseen);
    model->SetActive(true);
    LocalMoveXTo(model, kWings, 0.3).From().SetEase(Ease::Linear);
    FadeModel(model, Color::White(), 0.16, m_ModelFade);
    model->SetMotion("run", true);
    co_await Seconds(0.3);
    model->SetMotion("idling", true);
  }
  Stop(m_IllustDisplay);
  m_IllustDisplay = Start(DisplayCharaIlustAnimation());
}

Task<> UnitDetailCharaViewer::DisplayCharaIlustAnimation() {
  // A class change loads no picture and leaves this flag alone, so with the picture already loaded
  // the wait is over at once.
  co_await Until([this] { return m_IsLoadCharaIllust; });
  co_await Seconds(0.06);
  m_IllustFade = ColorTo(*mCharaIllustImage, {0.5f, 0.5f, 0.5f, 1}, 0.32).SetEase(Ease::OutQuint);
}

void UnitDetailCharaViewer::ShowChara() { FadeModel(m_CharaModelObj, Color::White(), 0.2, m_ModelFade); }
void UnitDetailCharaViewer::HideChara() { FadeModel(m_CharaModelObj, kUnseen, 0.1, m_ModelFade); }

void UnitDetailCharaViewer::PlayInjectedExpEffect() {
  LevelUpAnimation();
  // The older run would hide the effect at its own end, in the middle of the new one.
  Stop(m_InjectedTask);
  m_InjectedTask = Start(RunInjectedExpEffect());
}

Task<> UnitDetailCharaViewer::RunInjectedExpEffect() {
  m_InjectedExpEffect->SetActive(false);  // one that still runs begins anew
  m_InjectedExpEffect->SetActive(true);
  co_await ParticleManager::WaitForEndAllParticle(m_InjectedExpEffect);
  m_InjectedExpEffect->SetActive(false);
}

void UnitDetailCharaViewer::LevelUpAnimation() {
  // A figure that is already in its win motion is left to finish it.
  if (!m_CharaModelObj || m_CharaModelObj->MotionName() == "win") return;
  m_CharaModelObj->SetMotion("win", false);
  m_CharaModelObj->QueueMotion("idling", true);
}

Task<> UnitDetailCharaViewer::EvolveAnimation(int evolvedRare, int classChangeCount) {
  m_EvolveAnimation->SetActive(true);
  // A rarity of 5 and a count of 1 play UnitEvolutionStar5_1.
  m_EvolveAnimation->Play(Fill("UnitEvolutionStar{0}_{1}", evolvedRare, classChangeCount), 0);
  co_await Seconds(0.2);
  co_await WaitForEnd(m_EvolveAnimation);
  m_EvolveAnimation->SetActive(false);
}

void UnitDetailCharaViewer::SetEvolveRare(const std::string& tUnitId) {
  const auto unit = DataManager::Instance()->GetPlayerUnit(tUnitId);
  CommonResourceManager::Instance()->SetResourceToRareImage(m_RareImage, unit->rare, unit->class_change_flg);
  // Brings the stars back after DisableRareImage.
  m_RareImage->SetEnabled(true);
}

}  // namespace Tessmoor::Rix::UnitDetail

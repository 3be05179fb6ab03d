/*
 * Plays a unit's level-up as a sequence of portrait, voice and title, level, and status rows.
 * SetData must come before Show, as it fills the rows and hides what the sequence will reveal.
 * Show starts the wait for a tap, the loading of the portrait and the fade-in at once; when the
 * fade is done, playLocal runs the steps. The tap then skips what is left, and the panel hides
 * once the player has finished.
 */
#include "battleresult/UnitLevelUpModalObject.h"

#include "app/TouchManager.h"
#include "assets/ParticleManager.h"
#include "assets/ResourceManager.h"
#include "core/units/UnitUtility.h"
#include "media/SoundManager.h"
#include "ui/AnimatorExtensions.h"
#include "ui/TweenEx.h"

namespace Tessmoor::Rix {

using Pause = UIAnimePlayer::WaitForSeconds;

constexpr Color kRaisedColor{0.4f, 0.75f, 0.28f, 1}, kClear{0, 0, 0, 0};

UnitLevelUpStatusRow::UnitLevelUpStatusRow() = default;

void UnitLevelUpStatusRow::SetData(int before, int after) {
  m_Before = before;
  m_After = after;
  m_BeforeText->SetText(std::to_string(before));
  // Starts from the old value, unseen, because Play counts it up from there.
  m_AfterText->SetText(std::to_string(before));
  m_AfterText->SetColor(kClear);
  m_DiffGroup->alpha = 0;
  m_Effect->SetActive(false);
}

// Going from 100 to 120 turns the number green, counts it up within 0.2 seconds and shows "+20".
// Without a gain it turns white, doesn't count and shows "+0". The tweens aren't awaited, so only
// the two pauses, 0.15 seconds in all, hold up the next row.
Task<> UnitLevelUpStatusRow::Play(UIAnimePlayer& player) {
  co_await Pause(0.05f);
  const int gain = m_After - m_Before;
  player.PlayTweener(ColorTo(*m_AfterText, gain == 0 ? Color::White() : kRaisedColor, 0.06));
  if (gain != 0) player.PlayTweener(TweenEx::DOTextInt(*m_AfterText, m_Before, m_After, 0.2f).SetEase(Ease::Linear));
  player.PlayParticle(*m_Effect);
  player.PlaySe(UnitLevelUpModalObject::kParamUpSe);
  co_await Pause(0.1f);
  player.PlayTweener(FadeTo(*m_DiffGroup, 1, 0.2));
  player.PlayTweener(LocalMoveXTo(m_DiffGroup, 20, 0.2).From());
  m_DiffText->SetText(Fill("+{0}", gain));
}

UnitLevelUpModalObject::UnitLevelUpModalObject() = default;

void UnitLevelUpModalObject::SetData(std::shared_ptr<Data::PlayerUnit> beforeUnit,
                                     std::shared_ptr<Data::PlayerUnit> afterUnit) {
  using Data::Unit;
  // Has to keep the order of Rows(), since the two are paired by index.
  static constexpr std::array kTotals{&Unit::TotalHp,   &Unit::TotalPatk, &Unit::TotalPdef,
                                      &Unit::TotalMatk, &Unit::TotalMdef, &Unit::TotalAgi};
  const Unit& before = Data::UnitUtility::AssociateEquipArms(*beforeUnit);
  const Unit& after = Data::UnitUtility::AssociateEquipArms(*afterUnit);
  m_AfterData = afterUnit;
  m_UIAnimePlayer.Init();
  m_UnitName->SetText(before.name);
  m_BeforeLevel->SetText(Fill("Lv.{0}", before.lv));
  for (size_t i = 0; i < kTotals.size(); ++i) Rows()[i]->SetData((before.*kTotals[i])(), (after.*kTotals[i])());
  m_AfterLevel->SetColor(kClear);
  for (Image* image : {&*m_ArrowImgLevel, &*m_ArrowImgStatus, &*m_CharaImage}) image->SetColor(kClear);
  // Keeps the previous unit's portrait from showing while the new one loads.
  m_CharaImage->SetEnabled(false);
  SoundManager& sound = *SoundManager::Instance();
  sound.Start(sound.PreloadVoice(after.mCharaId));
  sound.Start(sound.PreloadSe({kLevelUpSe, kParamUpSe}));
}

void UnitLevelUpModalObject::Show() {
  m_IsShow = true;
  // Started before the fade so that an early tap is kept in the handle; playLocal then finds it
  // already done.
  m_Tap = Start(WaitForTap());
  Start(ShowPicture());
  FadeIn([this] { Start(playLocal()); });
}

/// One that comes while the panel still appears counts as well.
Task<> UnitLevelUpModalObject::WaitForTap() {
  co_await NextFrame();  // the last one may have brought this panel
  co_await Until([] { return TouchManager::Instance()->IsClicked(); });
}

void UnitLevelUpModalObject::Hide() {
  FadeOut().OnComplete([this] { m_IsShow = false; });
}

Task<> UnitLevelUpModalObject::ShowPicture() {
  const auto unit = m_AfterData;
  co_await ResourceManager::Instance()->SetPicture(&*m_CharaImage, PictureKind::CharaIllustFullBody, unit->mCharaId);
  // SetData may have brought another unit during the load. The copied pointer then differs, and
  // this late portrait stays off.
  if (unit == m_AfterData) m_CharaImage->SetEnabled(true);
}

Task<> UnitLevelUpModalObject::playLocal() {
  std::vector<UIAnimeModule> steps;
  steps.push_back({playCharaAnime()});
  steps.push_back({playVoice()});
  steps.push_back({playLevelArrow()});
  steps.push_back({playStatusAnimation()});
  // Started, not awaited, so that the tap can cut it short. If the sequence ends by itself, the
  // panel still stays until the tap.
  Start(m_UIAnimePlayer.Play([this] { finishAnimation(); }, std::move(steps)));
  co_await m_Tap;
  m_UIAnimePlayer.Skip();
  // Skipping need not finish at once, and hiding before that would fade the panel while steps
  // still run.
  co_await Until([this] { return m_UIAnimePlayer.isFinish(); });
  Hide();
}

Task<> UnitLevelUpModalObject::playCharaAnime() {
  m_UIAnimePlayer.PlayTweener(LocalMoveXTo(m_CharaImage, -5, 0.3).From().SetEase(Ease::OutCubic));
  m_UIAnimePlayer.PlayTweener(ColorTo(*m_CharaImage, Color::White(), 0.25).SetEase(Ease::OutCubic));
  co_await Pause(0.15f);
}

Task<> UnitLevelUpModalObject::playVoice() {
  m_UIAnimePlayer.PlaySe(kLevelUpSe);
  Start(SoundManager::Instance()->PlayVoice(m_AfterData->mCharaId, RixDef::Voice::VoiceList::LevelUp1, false));
  // The end of the last unit's sequence has switched its sparks off.
  m_UIAnimePlayer.PlayParticle(*m_TitleEffect);
  m_UIAnimePlayer.PlayAnimator(*m_TitleEffect);
  // Not visible yet: the text stays clear until playLevelArrow colours it.
  m_AfterLevel->SetText(std::to_string(m_AfterData->lv));
  co_await Pause(0.1f);
}

void UnitLevelUpModalObject::PlayArrow(Image& arrow) {
  m_UIAnimePlayer.PlayTweener(ColorTo(arrow, Color::White(), 0.1));
  m_UIAnimePlayer.PlayTweener(ScaleTo(arrow, 0, 0.2).From());
}

Task<> UnitLevelUpModalObject::playLevelArrow() {
  PlayArrow(*m_ArrowImgLevel);
  m_UIAnimePlayer.PlayTweener(ColorTo(*m_AfterLevel, kRaisedColor, 0.06));
  co_await Pause(0.05f);
}

Task<> UnitLevelUpModalObject::playStatusAnimation() {
  PlayArrow(*m_ArrowImgStatus);
  // The rows start one after another, top to bottom, while the tweens of the earlier ones may
  // still be running.
  for (UnitLevelUpStatusRow* row : Rows()) co_await row->Play(m_UIAnimePlayer);
  co_await UIAnimePlayer::WaitWhile(
      [this] { return !ParticleManager::Instance()->IsAliveAllParticle(m_Agi->effect()); });
}

// Given to the player as the callback for its end. It brings the title to its final state and
// stops the sparks of all rows, wherever the sequence stood.
void UnitLevelUpModalObject::finishAnimation() {
  // FadeIn has switched the title off, and a tap may come before playVoice has shown it.
  m_TitleEffect->SetActive(true);
  AnimatorExtensions::Finish(*m_TitleEffect->Get<Animator>());
  for (UnitLevelUpStatusRow* row : Rows()) ParticleManager::Instance()->StopAllParticle({&row->effect()});
}

}  // namespace Tessmoor::Rix

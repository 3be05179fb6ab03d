/*
 * Draws a facility with its name, level and picture, and plays the light and sounds of an
 * investment. Setup and SetLevel both end in ShowPicture, where the level picks the picture. For a
 * rise, ClanCircleObject hands ClanCircleRankUp two actions, and cues in the animation fire them:
 * the new level at one, the caller's action at the end.
 */
#include "clanbase/island/ClanCircleObject.h"

#include "clan/ClanDataManager.h"
#include "clan/ClanResourceManager.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Clan {

static constexpr char kInvestSe[] = "UI/clan/ClanInvest";

void ClanCircleRankUp::Play(const char* state, Action onEndEvent) {
  SetActive(true);
  m_Animator->Play(state);
  m_PlayAnimationEndEvent = std::move(onEndEvent);
}

void ClanCircleRankUp::PlayRankUp(Action onRankUpEvent, Action onEndEvent) {
  Play("RankUp", std::move(onEndEvent));
  m_RankUpEvent = std::move(onRankUpEvent);
}

void ClanCircleRankUp::RankUpEvent() {
  // The member is emptied before the action runs, so a repeated cue does nothing, and an action
  // that stores a new one doesn't lose it.
  if (const Action action = std::exchange(m_RankUpEvent, nullptr)) action();
}

void ClanCircleRankUp::PlayAnimationEndEvent() {
  if (const Action action = std::exchange(m_PlayAnimationEndEvent, nullptr)) action();
}

ClanCircleObject::ClanCircleObject() = default;

Task<> ClanCircleObject::ShowPicture(Ref<Image> image, int m_clan_circle_id, int lv) {
  const auto kind = ClanResourceManager::GetCircleResourceKind(m_clan_circle_id);
  // Levels share pictures in threes: 1 to 3 give 1, 4 to 6 give 2, 7 to 9 give 3, and 10 alone
  // gives 4.
  return ClanResourceManager::Instance()->SetResourceToImage(kind, image, GetImageId(lv));
}

Task<> ClanCircleObject::Setup(Data::MClanCircle mClanCircle, Data::TClanCircle tClanCircle,
                               std::function<void(ClanCircleObject&)> onButtonEvent) {
  m_MClanCircle = std::move(mClanCircle);
  m_Button->SetButtonOnClick([this, onButtonEvent] { onButtonEvent(*this); });
  m_Name->SetText(m_MClanCircle.name);
  co_await SetLevel(
      ClanDataManager::Instance()->GetByMClanCircleIdAndGil(tClanCircle.m_clan_circle_id, tClanCircle.gil).lv);
}

Task<> ClanCircleObject::SetLevel(int lv) {
  m_LvText->SetText(Fill("Lv.{0}", lv));
  co_await ShowPicture(m_CircleImage.Get(), m_MClanCircle.id, lv);
}

void ClanCircleObject::PlayRankUp(int lv, Action onEndEvent) {
  PlaySe(kInvestSe);
  // Waits for the cue, so the building changes in the middle of the light and not at its start.
  const auto rise = [this, lv] {
    PlaySe("UI/clan/ClanCircleRankup");
    Start(SetLevel(lv));
  };
  m_RankUp->PlayRankUp(rise, std::move(onEndEvent));
}

void ClanCircleObject::PlayContribute(Action onEndEvent) {
  PlaySe(kInvestSe);
  m_RankUp->PlayContribute(std::move(onEndEvent));
}

void ClanCircleObject::PlaySe(const char* name) { Start(SoundManager::Instance()->PlaySe(name)); }

}  // namespace Tessmoor::Rix::Clan

/*
 * Introduces new characters one after another with a picture, a voice and a talk window.
 * `Introduce` sets the list, preloads the voices under the overlay and then plays. `m_State` ties
 * the display to the player's tap: `Init` while the picture appears, `Start` while a tap counts,
 * `Finish` when the next character may come.
 */
#include "gacha/newchara/GetNewCharaManager.h"

#include "app/Waiting.h"
#include "assets/ResourceManager.h"
#include "core/master/MasterDataManager.h"
#include "engine/ui/UiTweens.h"
#include "media/SoundManager.h"
#include "story/TalkWindowManager.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::GetNewChara {

GetNewCharaManager::GetNewCharaManager() = default;

void GetNewCharaManager::OnCreate() {
  SetEnable(false);
  m_TapBtn->SetButtonOnClick([this] { OnTap(); });
  // Remembered so that `ShowChara` can begin each character from the same place.
  m_CharaPosition = m_CharaImg->GetNode().Position();
  PlayStory::TalkWindowManager::CreateNextIconAnimation(*m_NextIcon);
}

void GetNewCharaManager::SetEnable(bool enable) { m_Canvas->SetEnabled(enable); }

Task<> GetNewCharaManager::Introduce(std::vector<int64_t> mCharaId) {
  SetNewChara(std::move(mCharaId));
  co_await UnderOverlay(Prepare());
  co_await Play();
}

Task<> GetNewCharaManager::Prepare() {
  // Loops over a copy, as `m_CharaList` may be replaced while the loop is suspended.
  for (const int64_t id : std::vector(m_CharaList)) co_await SoundManager::Instance()->PreloadVoice(id);
}

Task<> GetNewCharaManager::Play() {
  // A second call during a run returns at once and leaves the flag to the first.
  if (std::exchange(m_IsPlay, true)) co_return;
  // Runs however the coroutine ends, so it tests whether the component still exists.
  const Guard over([self = Ref(this)] {
    if (!self) return;
    if (self->m_Canvas) self->SetEnable(false);
    self->m_IsPlay = false;
  });
  SetEnable(true);
  for (const int64_t id : std::vector(m_CharaList)) {
    co_await ShowChara(id);
    co_await Until([this] { return m_State == State::Finish; });
    FadeTo(*m_TalkWindow, 0, kFadeTime);
    m_CharaImg->SetEnabled(false);
  }
}

Task<> GetNewCharaManager::ShowChara(int64_t mCharaId) {
  const TouchBlock block;
  m_State = State::Init;
  ResourceManager& resources = *ResourceManager::Instance();
  co_await resources.PreloadCharaIllustHome(mCharaId);
  m_CharaImg->GetNode().SetPosition(m_CharaPosition);
  resources.SetCharaIllustHomeByOffset(mCharaId, *m_CharaImg);
  m_CharaImg->SetEnabled(true);
  m_CharaImg->SetAlpha(0);
  co_await FadeTo(*m_CharaImg, 1, 0.3);
  m_State = State::Start;
  // Neither the text nor the voice is awaited, so both run side by side.
  Start(ShowTalkWindow(mCharaId));
  Start(SoundManager::Instance()->PlayVoice(mCharaId, RixDef::Voice::VoiceList::Gacha1, false));
  // `block` lives until this wait is over, although `m_State` is `Start` already.
  co_await Seconds(0.4);
}

Task<> GetNewCharaManager::ShowTalkWindow(int64_t mCharaId) {
  m_Speaker->SetText("");
  m_Talk->SetText("");
  co_await FadeTo(*m_TalkWindow, 1, kFadeTime);
  const auto chara = MasterDataManager::Instance()->GetMChara(mCharaId);
  // A character without master data gets a placeholder name and an empty text.
  m_Speaker->SetText(chara ? chara->name : "？？？");
  m_Talk->SetText(chara ? chara->first_get_text : "");
}

void GetNewCharaManager::OnTap() {
  // Ignores taps during the fade-in and repeated ones after `Finish`.
  if (m_State != State::Start) return;
  SoundManager::Instance()->StopVoiceAll(false);
  m_State = State::Finish;
}

}  // namespace Tessmoor::Rix::GetNewChara

/*
 * Introduces characters one by one with picture, name, text and voice, each staying until a tap.
 * Play switches the canvas on for the whole series and off after the last.
 */
#include "present/NewCharacters.h"

#include "assets/ResourceManager.h"
#include "core/master/MasterDataManager.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiTweens.h"
#include "media/SoundManager.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix {

NewCharacters::NewCharacters() = default;

void NewCharacters::OnCreate() {
  m_Canvas->SetEnabled(false);
  m_TapBtn->SetButtonOnClick([this] { m_IsTapped = true; });
}

Task<> NewCharacters::Prepare(std::vector<int64_t> mCharaIds) {
  for (int64_t id : mCharaIds) co_await SoundManager::Instance()->PreloadVoice(id);
}

Task<> NewCharacters::Play(std::vector<int64_t> mCharaIds) {
  m_Canvas->SetEnabled(true);
  ResourceManager& resources = *ResourceManager::Instance();
  for (int64_t id : mCharaIds) {
    co_await resources.SetPicture(m_CharaImg, PictureKind::CharaIllustHome, id);
    const auto chara = MasterDataManager::Instance()->GetMChara(id);
    // An id without master data still gets its turn, with a placeholder name and no text.
    m_Speaker->SetText(chara ? chara->name : "？？？");
    m_Talk->SetText(chara ? chara->first_get_text : "");
    m_CharaImg->SetAlpha(0);
    m_TalkWindow->alpha = 0;
    co_await FadeTo(*m_CharaImg, 1, 0.3);
    SoundManager::Instance()->Start(SoundManager::Instance()->PlayVoice(id, RixDef::Voice::VoiceList::Gacha1, false));
    co_await FadeTo(*m_TalkWindow, 1, 0.2);
    // Cleared only after both fades, so a tap made during them doesn't skip the character.
    m_IsTapped = false;
    co_await Until([this] { return m_IsTapped; });
    SoundManager::Instance()->StopVoiceAll(false);
  }
  m_Canvas->SetEnabled(false);
}

}  // namespace Tessmoor::Rix

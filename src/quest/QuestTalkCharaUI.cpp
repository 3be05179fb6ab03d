/*
 * Shows a character with name and speech. For the first one, Setup fills the hidden picture and
 * Show slides it in; ChangeChara swaps the speaker later with a fade.
 */
#include "quest/QuestTalkCharaUI.h"

#include "assets/ResourceManager.h"

namespace Tessmoor::Rix::Quest {

QuestTalkCharaUI::QuestTalkCharaUI() = default;

void QuestTalkCharaUI::Init() { Hide(); }

void QuestTalkCharaUI::Say(int64_t mCharaId, const std::string& name, const std::string& text) {
  // The picture loads in the background, while the texts change at once.
  Start(ResourceManager::Instance()->SetPicture(characterImage.Get(), PictureKind::CharaIllustHome, mCharaId));
  charaName->SetText(name);
  charaComment->SetText(text);
}

void QuestTalkCharaUI::Setup(int64_t mCharaId, const std::string& talkCharaName, const std::string& talkCharaText) {
  // Stays off until Show, so the previous picture isn't seen meanwhile.
  characterImage->SetEnabled(false);
  Say(mCharaId, talkCharaName, talkCharaText);
}

void QuestTalkCharaUI::Show() {
  canvas->SetEnabled(true);
  m_Slide.Complete();  // else the next one would end where this one stands now
  // From makes the given x the start and the present x the end: at 200 it slides from 150 to 200.
  m_Slide = LocalMoveXTo(characterImage, characterImage->GetNode().LocalPosition().x - 50, 0.12).SetDelay(0.1).From();
  characterImage->SetEnabled(true);
}

Task<> QuestTalkCharaUI::ChangeChara(int64_t mCharaId, std::string talkCharaName, std::string talkCharaText) {
  FadeTo(*characterImage, 0, 0.1);
  // Waits for the fade-out, so the swap happens unseen. The second wait gives the new picture a
  // moment to load before it fades in.
  co_await Seconds(0.1);
  Say(mCharaId, talkCharaName, talkCharaText);
  co_await Seconds(0.1);
  FadeTo(*characterImage, 1, 0.2);
}

}  // namespace Tessmoor::Rix::Quest

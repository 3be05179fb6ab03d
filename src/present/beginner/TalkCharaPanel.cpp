/*
 * Shows a character with name and words, and exchanges one for another. The picture loads in the
 * background, while the texts are set at once.
 */
#include "present/beginner/TalkCharaPanel.h"

#include "assets/ResourceManager.h"
#include "engine/Tween.h"
#include "engine/ui/UiTweens.h"

namespace Tessmoor::Rix::BeginnerMission {

TalkCharaPanel::TalkCharaPanel() = default;

void TalkCharaPanel::Setup(int64_t mCharaId, const std::string& name, const std::string& comment) {
  m_Name->SetText(name);
  m_Comment->SetText(comment);
  m_MCharaId = mCharaId;
}

void TalkCharaPanel::Show() {
  SetActive(true);
  Start(Load(m_MCharaId));
  m_CanvasGroup->alpha = 0;
  const float x = GetNode().Position().x;
  // `From` turns the move round: with x at 200, the panel starts at 150 and slides to 200.
  MoveXTo(GetNode(), x - 50, 0.12).SetDelay(0.1).From();
  FadeTo(*m_CanvasGroup, 1, 0.12).SetDelay(0.1);
}

Task<> TalkCharaPanel::Load(int64_t mCharaId) {
  ResourceManager& resources = *ResourceManager::Instance();
  co_await resources.PreloadCharaIllustHome(mCharaId);
  // Another character may have been set during the load; a late picture is then dropped.
  if (mCharaId == m_MCharaId) m_CharaImage->SetSprite(resources.GetCharaIllustHome(mCharaId));
}

// The texts are taken by value because they are used after a wait, when the caller's strings may
// be gone.
Task<> TalkCharaPanel::ChangeChara(int64_t mCharaId, std::string name, std::string comment) {
  FadeTo(*m_CharaImage, 0, 0.1);
  co_await Seconds(0.1);
  Setup(mCharaId, name, comment);
  co_await Load(mCharaId);
  FadeTo(*m_CharaImage, 1, 0.2);
}

}  // namespace Tessmoor::Rix::BeginnerMission

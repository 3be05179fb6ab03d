/*
 * Shows a page's guide and plays its voices. Setup picks the character by page type and loads
 * voices and picture; Show then slides the picture in and starts a voice, as does a tap. Before
 * Setup the number of voices is 0, which keeps PlayVoice silent.
 */
#include "ui/PageCharaObject.h"

#include "base/Random.h"
#include "base/Text.h"
#include "engine/ui/UiTweens.h"
#include "media/SoundManager.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix {

namespace VoiceNum = RixDef::Voice::PageChara::VoiceNum;

const PageCharaObject::ResourceInfo& PageCharaObject::InfoOf(PageCharaType type) {
  // Indexed by PageCharaType, so the rows must keep the order of that enum.
  static constexpr ResourceInfo kInfos[] = {
      {900000, PageCharaKind::Archive, VoiceNum::Archive},
      {920000, PageCharaKind::QuestInfinite, VoiceNum::QuestInfinite},
      {940000, PageCharaKind::Exchange, VoiceNum::Exchange},
      {950000, PageCharaKind::Event, VoiceNum::Event},
  };
  return kInfos[static_cast<size_t>(type)];
}

Task<> PageCharaObject::Setup(PageCharaType type) {
  m_PageCharaType = type;
  const ResourceInfo& info = InfoOf(type);
  m_VoiceNum = info.voiceNum;
  // Setup may run again for another type; the flag keeps a second handler from being added, which
  // would start two voices per tap. It is raised only if there is a button.
  if (ButtonExtension* button = Get<ButtonExtension>(); button && !std::exchange(m_IsListening, true)) {
    button->onClick.Add([this] { Start(PlayVoice(0)); });
  }
  std::vector<std::string> names;
  for (int no = 1; no <= m_VoiceNum; ++no) names.push_back(Fill("Page{0}", no));
  co_await SoundManager::Instance()->PreloadVoicePageChara(info.mCharaId, names);
  CharaResourceManager& pictures = *CharaResourceManager::Instance();
  co_await pictures.PreloadPageCharaResourceImage(info.image);
  pictures.SetPageCharaResourceToImage(info.image, *m_CharaImage);
}

void PageCharaObject::Show() {
  // Tweens of an earlier Show would otherwise go on moving and fading against the new ones.
  for (const Tween& tween : m_Tweens) tween.Kill();
  Image& image = *m_CharaImage;
  image.SetAlpha(0);
  image.SetEnabled(true);
  const Vec3 at = GetNode().LocalPosition();
  // Starts at -720 and slides to -710; height and depth stay.
  GetNode().SetLocalPosition({kDefaultPosX - kMoveRangeX, at.y, at.z});
  m_Tweens = {FadeTo(image, 1, kMoveDuration), LocalMoveXTo(GetNode(), kDefaultPosX, kMoveDuration)};
  Start(PlayVoice(0));
}

Task<> PageCharaObject::PlayVoice(int no) {
  if (m_VoiceNum == 0) co_return;
  if (no == 0) {
    // One of the others: the last one's place in the row is taken by the end of it.
    const bool hasLast = m_VoiceNo != 0;
    no = Random::Range(1, hasLast ? m_VoiceNum - 1 : m_VoiceNum);
    // With 5 voices and 3 as the last, a draw of 3 becomes 4 and 4 becomes 5, while 1 and 2 stay.
    if (hasLast && no >= m_VoiceNo) ++no;
  }
  // Stored before the pause, so that a tap during it already leaves this voice out.
  m_VoiceNo = no;
  co_await Seconds(0.4);
  co_await SoundManager::Instance()->PlayVoicePageChara(InfoOf(m_PageCharaType).mCharaId, Fill("Page{0}", m_VoiceNo),
                                                        false);
}

void PageCharaObject::Hide() {
  m_CharaImage->SetEnabled(false);
  StopVoice();
}

void PageCharaObject::StopVoice() { SoundManager::Instance()->StopVoiceAll(true); }

}  // namespace Tessmoor::Rix

/*
 * Plays one line of story talk at a time, in a talk box with a name plate or in a plain caption.
 * TalkInit stores the line and raises show and hide flags; TalkStart then uses up those flags in
 * fades, types the text letter by letter and brings in the next icon. SkipTalk cuts this short by
 * ending the tweens and writing the final state directly. Both ways find the text through Target,
 * so the window type has to be set before either runs.
 */
#include "story/TalkWindowObject.h"

#include "engine/Utf8.h"
#include "engine/draw/Markup.h"
#include "engine/ui/UiTweens.h"

namespace Tessmoor::Rix::PlayStory {

TalkWindowObject::TalkWindowObject() = default;

void TalkWindowObject::Init() {
  // Both windows start fully transparent because TalkStart fades a window in only from alpha 0.
  m_TalkWindowCanvasGroup->alpha = 0;
  m_TelopWindowCanvasGroup->alpha = 0;
  m_NextIcon->SetScale(1);
  m_NextIcon->SetActive(false);
  m_NextIconAnimation = TalkWindowManager::CreateNextIconAnimation(*m_NextIcon);
}

void TalkWindowObject::TalkInit(int windowType, const std::string& speakerName, const std::string& talkText,
                                int fontSize) {
  // Keeps the previous type, since a Stay line takes it over in TalkStart. That call writes the
  // result back, so in Normal, Stay, Stay the third line still finds Normal here.
  m_BeforeWindowType = std::exchange(m_WindowType, WindowType(windowType));
  std::exchange(m_TextAnimation, {}).Kill();
  m_NextIcon->SetActive(false);
  m_TalkText->SetText("");
  m_TelopText->SetText("");
  m_TextString = talkText;
  m_SpeakerName = speakerName;
  m_FontSize = fontSize;

  switch (m_WindowType) {
    case WindowType::Normal:
    case WindowType::Flashback:
    case WindowType::Elucidate:
      m_TalkShow = m_TelopHide = true;
      m_SpeakerWindow->SetActive(m_WindowType != WindowType::Elucidate);
      SetWindowImage(WindowType::Normal);
      break;
    case WindowType::Violently:
      // The image is not changed here as it is for the normal types; TalkStart swaps it when the
      // punch begins.
      m_TalkShow = m_TelopHide = m_Violenty = true;
      break;
    case WindowType::Telop:
      m_TalkHide = m_TelopShow = true;
      break;
    case WindowType::Hidden:
      m_TalkHide = m_TelopHide = true;
      break;
    default:
      break;
  }
}

void TalkWindowObject::SetWindowImage(WindowType type) {
  m_NormalImage->SetActive(type == WindowType::Normal);
  m_ViolentlyImage->SetActive(type == WindowType::Violently);
}

void TalkWindowObject::Fade(CanvasGroup& window, float alpha) { m_Fades.push_back(FadeTo(window, alpha, 0.3)); }
void TalkWindowObject::FadeSpeaker(float alpha) { m_Fades.push_back(FadeTo(*m_Speaker, alpha, 0.05)); }

Text* TalkWindowObject::Target() const {
  switch (m_WindowType) {
    case WindowType::Normal:
    case WindowType::Violently:
    case WindowType::Flashback:
    case WindowType::Elucidate:
      return m_TalkText;
    case WindowType::Telop:
      return m_TelopText;
    default:
      return nullptr;
  }
}

/// In 16-bit characters, tags included.
static size_t LengthOf(std::string_view text) {
  size_t length = 0;
  while (!text.empty()) length += TakeCharacter(text) > 0xFFFF ? 2 : 1;
  return length;
}

// The letter count sets where the animation ends, but the full string with its tags sets how long
// it takes. At 0.06 seconds a character, "<b>Hi</b>" counts 9 and takes 0.54 seconds.
void TalkWindowObject::Type(Text& target) {
  // A size of zero or less leaves the text at the size it has.
  if (m_FontSize > 0) target.size = float(m_FontSize);
  std::vector<Letter> letters;
  std::string plain;
  ReadMarkup(m_TextString, target.tags, letters, plain);
  target.ShowOnly(0);
  target.SetText(m_TextString);
  m_TextAnimation = Animate(
                        target, [](Text&) { return 0; }, &Text::ShowOnly, int(letters.size()),
                        double(LengthOf(m_TextString)) * m_TextSpeed)
                        .SetEase(Ease::Linear);
}

void TalkWindowObject::ShowSpeaker() {
  m_Speaker->SetText(m_SpeakerName);
  // Only ever hides the plate; showing it is up to TalkInit, or to TalkStart for a violent line.
  if (m_SpeakerName.empty()) m_SpeakerWindow->SetActive(false);
}

Task<> TalkWindowObject::TalkStart() {
  m_Fades.clear();
  if (m_WindowType == WindowType::Stay) m_WindowType = m_BeforeWindowType;
  const auto change = [this](CanvasGroup& window, bool& show, bool& hide) {
    // A window fades only from a settled end, so one that already has the wanted alpha is left
    // alone.
    if (window.alpha >= 1 && hide) Fade(window, 0);
    if (window.alpha <= 0 && show) Fade(window, 1);
    show = hide = false;
  };
  change(*m_TalkWindowCanvasGroup, m_TalkShow, m_TalkHide);
  change(*m_TelopWindowCanvasGroup, m_TelopShow, m_TelopHide);
  // The name fades out only when the speaker changes, and is gone well before the new one is set
  // below.
  if (m_Speaker->GetText() != m_SpeakerName) FadeSpeaker(0);
  if (std::exchange(m_Violenty, false)) {
    m_SpeakerWindow->SetActive(true);
    m_WindowAnimation = PunchScale(m_ViolentlyImage, {0.3f, 0.3f, 0.3f}, 0.1, 100, 10).SetDelay(0.5).OnStart([this] {
      SetWindowImage(WindowType::Violently);
    });
  }
  // Outlasts the 0.3 second window fades, so typing begins in a settled window, together with the
  // delayed punch.
  co_await Seconds(0.5);

  if (Text* target = Target()) Type(*target);
  ShowSpeaker();
  FadeSpeaker(1);
  co_await m_TextAnimation;

  m_TextAnimation = {};
  m_NextIcon->SetActive(true);
  m_NextIconImage->SetAlpha(0);
  m_Fades.push_back(FadeTo(*m_NextIconImage, 1, 0.2));
}

void TalkWindowObject::SkipTalk() {
  std::exchange(m_TextAnimation, {}).Complete();
  std::exchange(m_WindowAnimation, {}).Complete();
  // Killed rather than completed, so no fade goes on writing alpha after the final values are set
  // below.
  for (const Tween& fade : std::exchange(m_Fades, {})) fade.Kill();
  m_Speaker->SetColor(Color::White());
  if (Text* target = Target()) {
    if (m_FontSize > 0) target->size = float(m_FontSize);
    target->SetText(m_TextString);
    target->ShowOnly(-1);
    m_TalkWindowCanvasGroup->alpha = target == m_TalkText ? 1.0f : 0.0f;
    m_TelopWindowCanvasGroup->alpha = target == m_TelopText ? 1.0f : 0.0f;
    if (target == m_TalkText) {
      SetWindowImage(m_WindowType == WindowType::Violently ? WindowType::Violently : WindowType::Normal);
    }
    if (m_WindowType == WindowType::Elucidate) m_SpeakerWindow->SetActive(false);
  } else if (m_WindowType == WindowType::Hidden) {
    m_TalkWindowCanvasGroup->alpha = 0;
    m_TelopWindowCanvasGroup->alpha = 0;
  }
  ShowSpeaker();
}

}  // namespace Tessmoor::Rix::PlayStory

/*
 * Tells a list of story entries in an endless loop, fading text lines in and out over two images
 * that take turns as the background. Init fills the sprite map and both image slots, so it has to
 * run before the story starts. The loop has no exit of its own.
 */
#include "shell/download/StoryLine.h"

#include "engine/ui/UiTweens.h"

namespace Tessmoor::Rix::Download {

const std::vector<FirstStoryLine> StoryLine::kStoryLineTable = {
    {1,
     {"長く続く戦乱があった", "国は国を疑い　人は人を憎んだ", "大地は焼かれ　空は灰に覆われ",
      "誰もが明日を信じることをやめた"}},
    {2,
     {"戦乱を終わらせたのは", "ひとりの聖女の歌声だった", "剣を取り落とした兵士たちは　それをこう呼んだ",
      "救いの唄《ミラディオ》", "その日　世界に静けさが戻った"}},
    {3,
     {"《天秤の騎士》と呼ばれた十三人の騎士", "彼らは聖女の願いを継ぎ", "傾いた秤を戻すように　争いの芽を摘んできた",
      "平和は　とこしえに続くと思われた", "だが　ある夜――"}},
};

StoryLine::StoryLine() = default;

void StoryLine::Init() {
  m_Text->SetEnabled(false);
  for (Node* child : m_BgResource->Children()) {
    if (const Image* image = child->Get<Image>()) m_BgDic[std::atoi(child->Name().c_str())] = image->sprite;
  }
  for (int i = 0; i < 2; ++i) m_Bg[static_cast<size_t>(i)] = m_BgRoot->ChildAt(i)->Get<Image>();
  m_BgIdx = 0;
}

Sprite StoryLine::getBgSprite(int idx) const {
  const auto found = m_BgDic.find(idx);
  return found == m_BgDic.end() ? Sprite() : found->second;
}

Task<> StoryLine::playStory(std::vector<FirstStoryLine> storyLine) {
  m_Text->SetEnabled(true);
  m_Text->SetAlpha(0);
  for (const auto& image : m_Bg) image->SetAlpha(0);
  const auto front = [this]() -> Image& { return *m_Bg[static_cast<size_t>(m_BgIdx)]; };
  // The list must hold at least one entry, for this access and for the modulo below.
  front().SetSprite(getBgSprite(storyLine[0].bgId));
  FadeTo(front(), 1, kBgDuration);
  // Each line takes 1 + 2 + 1 = 4 seconds, so an entry of four lines lasts 1 + 16 = 17 before its
  // picture fades.
  for (size_t entry = 0;; entry = (entry + 1) % storyLine.size()) {
    co_await Seconds(kBgWaitDuration);
    for (const std::string& line : storyLine[entry].textLines) {
      m_Text->SetText(line);
      FadeTo(*m_Text, 1, kTextInDuration);
      co_await Seconds(kTextInDuration);
      co_await Seconds(kStayDuration);
      FadeTo(*m_Text, 0, kTextOutDuration);
      co_await Seconds(kTextOutDuration);
    }
    FadeTo(front(), 0, kBgDuration).SetEase(Ease::InOutCubic);
    // From here front() means the other image, which fades in while the old one fades out.
    m_BgIdx = 1 - m_BgIdx;
    front().SetSprite(getBgSprite(storyLine[(entry + 1) % storyLine.size()].bgId));
    FadeTo(front(), 1, kBgDuration).SetEase(Ease::InOutCubic);
  }
}

}  // namespace Tessmoor::Rix::Download

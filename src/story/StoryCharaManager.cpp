/*
 * Sets the three character places for each line of the story. PlayChara first finishes what the
 * last line left running in a place, then puts the character there, starts its entrance or exit
 * and tints it. The tweens of a place are kept in its list, so that the next line can complete
 * them. Opacity belongs to the group and colour to the images, so a fade and a tint can run
 * together.
 */
#include "story/StoryCharaManager.h"

#include "core/master/MasterDataManager.h"
#include "engine/ui/UiTweens.h"
#include "story/PlayStoryResourceManager.h"

namespace Tessmoor::Rix::PlayStory {

/// By `CharaData::posType`, from 1.
static constexpr Vec2 CharaPosDic[] = {{-300, -100}, {-180, -100}, {0, -100}, {180, -100}, {300, -100}};

void StoryCharaManager::Init() {
  for (int i = 0; i < STORY_CHARA_MAX; ++i) {
    StoryChara& chara = StoryCharaDic[size_t(i)];
    chara.obj = GetNode().Find("Chara" + std::to_string(i + 1));
    chara.canvasGroup = chara.obj->Get<CanvasGroup>();
    chara.image = chara.obj->Get<Image>();
    chara.faceImage = chara.obj->Find<Image>("FaceRoot/Face");
    chara.obj->SetActive(false);
  }
}

void StoryCharaManager::PlayChara(const std::vector<CharaData>& charaData) {
  for (size_t i = 0; i < StoryCharaDic.size(); ++i) {
    StoryChara& chara = StoryCharaDic[i];
    // A place without an entry gets a default record, so a short list still updates all three
    // places.
    const CharaData data = i < charaData.size() ? charaData[i] : CharaData();
    // Completed before Place runs, because Place copies the body's colour to the face and needs
    // the final tint, not one halfway.
    for (const Tween& tween : std::exchange(chara.tweens, {})) tween.Complete();
    chara.obj->SetActive(data.id != 0 && Place(chara, data));
    if (!chara.obj->IsActiveSelf()) continue;
    Enter(chara, CharaData::EffectType(data.effectType));
    Tint(chara, CharaData::FeelingType(data.feelingType));
  }
}

bool StoryCharaManager::Place(StoryChara& chara, const CharaData& data) {
  const auto& master = MasterDataManager::Instance()->GetMChara(data.id);
  // Positions count from 1, so 1 to 5 are valid and the table is read at one less. Anything else
  // hides the character.
  if (!master || data.posType < 1 || data.posType > int(std::size(CharaPosDic))) return false;
  const PlayStoryResourceManager& pictures = *PlayStoryResourceManager::Instance();
  const auto show = [](Image& image, const Sprite& sprite) {
    image.SetSprite(sprite);
    if (sprite) image.SetNativeSize();
  };
  show(*chara.image, pictures.GetChara(data.id));
  const bool hasFace = data.expressionType >= 1;
  if (hasFace) show(*chara.faceImage, pictures.GetChara(data.id, data.expressionType));
  // A face that comes is as dark as the one who wears it.
  chara.faceImage->SetColor(chara.image->color->WithAlpha(hasFace && chara.faceImage->HasSprite() ? 1.0f : 0.0f));

  // Position 2 with an offset of (10, 0) and a master offset of (0, 5) gives (-170, -95).
  const Vec2 place = CharaPosDic[data.posType - 1] + data.offset + master->story_illust_offset;
  chara.obj->SetLocalPosition(Vec3(place));
  // A negative x mirrors the picture: reversed at scale 1 it becomes (-0.85, 0.85, 0.85).
  chara.obj->SetScale(Vec3(data.isReversal ? -1.0f : 1.0f, 1, 1) * (data.scale * kScale));
  return true;
}

void StoryCharaManager::Enter(StoryChara& chara, CharaData::EffectType effect) {
  struct Move {
    float from, to;  // opacity
    Vec2 way;        // away from the place
  };
  static constexpr float kFar = CHARA_SLIDE_DISTANCE;
  // Read by the number of the effect, so the rows must keep the order of the enum. SlideInRight
  // starts 50 to the right at opacity 0, is opaque after 0.3 seconds and in place after 0.4.
  static constexpr Move kMoves[] = {
      {0, 0, {}},          // None
      {1, 1, {}},          // Normal
      {0, 1, {kFar, 0}},   // SlideInRight
      {0, 1, {-kFar, 0}},  // SlideInLeft
      {0, 1, {0, -kFar}},  // SlideInDown
      {1, 0, {kFar, 0}},   // SlideOutRight
      {1, 0, {-kFar, 0}},  // SlideOutLeft
      {1, 0, {0, -kFar}},  // SlideOutDown
      {0, 1, {}},          // AlphaIn
      {1, 0, {}},          // AlphaOut
  };
  // The cast turns a negative number into a huge one, so this check catches both ends. An unknown
  // effect leaves the opacity as it was.
  if (size_t(effect) >= std::size(kMoves)) return;
  const Move& move = kMoves[size_t(effect)];
  chara.canvasGroup->alpha = move.from;
  if (move.from != move.to) chara.tweens.push_back(FadeTo(*chara.canvasGroup, move.to, 0.3));
  if (move.way == Vec2()) return;
  const Vec3 place = chara.obj->LocalPosition(), away = place + Vec3(move.way);
  const bool comes = move.to > 0;
  // An entrance starts away and ends at the place, an exit the other way round. The place was set
  // by Place just before.
  if (comes) chara.obj->SetLocalPosition(away);
  chara.tweens.push_back(LocalMoveTo(chara.obj, comes ? place : away, 0.4));
}

void StoryCharaManager::Tint(StoryChara& chara, CharaData::FeelingType feeling) {
  if (feeling != CharaData::FeelingType::Normal && feeling != CharaData::FeelingType::Dark) return;
  const bool dark = feeling == CharaData::FeelingType::Dark;
  const Color color = dark ? Color{0.5f, 0.5f, 0.5f, 1} : Color::White();
  chara.tweens.push_back(ColorTo(*chara.image, color, 0.3));
  // Both tints have full alpha, so tinting a hidden face would make it appear.
  if (chara.faceImage->Alpha() > 0) chara.tweens.push_back(ColorTo(*chara.faceImage, color, 0.3));
  if (!dark) chara.obj->SetLast();
}

}  // namespace Tessmoor::Rix::PlayStory

#pragma once
// A story as the server sends it: a list of lines, each of which sets the whole stage.
#include "base/Codec.h"
#include "engine/Math.h"

namespace Tessmoor::Rix::PlayStory {

struct BackgroundData {
  enum class BgEffectType : int32_t { None, ColorRed, ColorBlue, BrightnessHigh };

  int32_t id = 0;  // -1 hides it, 0 shows the picture that is there
  int32_t bgEffectType = 0;
};

struct SoundData {
  std::string bgm;  // empty: the music goes on
  std::string se;
  int32_t seDelay = 0;        // milliseconds
  int32_t voiceMCharaId = 0;  // below 1: no voice
  std::string voiceType;
  int32_t voiceDelay = 0;
};

struct CharaData {
  enum class EffectType : int32_t {
    None,
    Normal,
    SlideInRight,
    SlideInLeft,
    SlideInDown,
    SlideOutRight,
    SlideOutLeft,
    SlideOutDown,
    AlphaIn,
    AlphaOut
  };
  enum class FeelingType : int32_t { Keep, Normal, Dark };
  enum class ExpressionType : int32_t { Normal, Smile, Anger, Sorrow, Relief, Wonder };

  int64_t id = 0;  // 0: nobody
  int32_t posType = 0;
  Vec2 offset;
  Vec2 facePos;
  float scale = 0;
  bool isReversal = false;
  int32_t effectType = 0;
  int32_t feelingType = 0;
  int32_t expressionType = 0;  // the number of the face
};

struct TalkData {
  enum class WindowType : int32_t { Stay, Normal, Violently, Flashback, Elucidate, Telop = 11, Hidden = 99 };

  int32_t windowType = 0;
  int32_t fontSize = 0;  // 0 or less: stays
  std::string speaker;
  std::string text;
};

/// Three numbers on the wire.
struct Point {
  float x = 0, y = 0, z = 0;
  operator Vec3() const { return {x, y, z}; }
};

struct StillData {
  int32_t stillId = 0;  // 0: none
  Vec2 sizeDelta;
  Point pos;
  Point scale;
  std::string animationEvent;  // JSON: a list of `StillAnimationEvent`
};

struct StillAnimationEvent {
  std::string eventType;  // "MovePosition", "ChangeScale" or "Interval"
  float paramX = 0, paramY = 0, paramZ = 0;
  float time = 0;       // seconds
  std::string addType;  // "Append" or "Join"
};

struct StoryLineData {
  enum class TransitionEffectType : int32_t { None, BlackSlideIn, BlackSlideOut, WhiteFadeIn, WhiteFadeOut };
  enum class ScreenEffectType : int32_t { None, Normal, Grayscale, SepiaTone, Shake };
  enum class ScreenAnimationEffectType : int32_t { None, IntensiveLine };

  int64_t id = 0;
  std::string placeName;
  int32_t transitionEffectType = 0;
  int32_t screenEffectType = 0;
  int32_t screenAnimationEffectType = 0;
  int32_t screenAnimationEffectDelay = 0;  // milliseconds
  BackgroundData bgData;
  SoundData soundData;
  std::vector<CharaData> charaData;  // three places
  TalkData talkData;
  StillData stillData;

  /// Who stands in the places, each once; 0 for an empty one.
  std::vector<int64_t> GetCharaID() const;
};

struct StoryData {
  int32_t id = 0;
  std::string title;
  std::string summary;
  std::vector<StoryLineData> storyLineData;

  /// All who appear, in the order of their first lines.
  std::vector<int64_t> GetUniqueMCharaIds() const;
};

}  // namespace Tessmoor::Rix::PlayStory

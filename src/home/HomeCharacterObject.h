#pragma once
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Input.h"

namespace Tessmoor::Rix::Home {

/// The character who greets the player. It speaks when it enters or is tapped; a flick brings its neighbour.
class HomeCharacterObject : public Component, public IPressable {
 public:
  static constexpr double TapTime = 0.08;     // a shorter press doesn't count
  static constexpr double FlickTime = 0.3;    // a longer one is no flick
  static constexpr float FlickDistance = 50;  // pixels
  static constexpr float CharaMove = 30;
  enum class CharaSlideDirection { Left, Right };  // to the previous one, to the next

  HomeCharacterObject();
  void Init();
  /// Chooses one of the home data's characters, and ends when its picture is there.
  Task<> Setup();
  void Show();
  void Hide() { canvas->SetEnabled(false); }
  /// 0 when there is nobody.
  int64_t ShownId() const { return charaList.empty() ? 0 : charaList[charaIndex]; }

  void OnPress(const PointerEvent& event) override { OnPointerDown(event.pixels); }
  void OnRelease(const PointerEvent& event) override { OnPointerUp(event.pixels); }

  bool isSetup = false;

 private:
  void OnPointerDown(Vec2 position);
  void OnPointerUp(Vec2 position);
  void PlayBackVoice();
  Task<> Slide();
  Task<> CharaFadeOut();
  void CharaFadeIn();
  Task<> setCharaImage();
  /// How far the picture moves while it fades: the way of the finger.
  float Way() const { return charaSlideDirection == CharaSlideDirection::Right ? -CharaMove : CharaMove; }

  Child<Canvas> canvas{this, ""};
  Child<Node> charaObject{this, "Chara"};
  Child<Image> charaImage{this, "Chara"};
  std::vector<int64_t> charaList;
  size_t charaIndex = 0;
  Vec2 m_FirstPosition;  // each character's offset counts from here
  Vec2 touchPosition;
  double touchTime = 0;
  bool isSlide = true;
  CharaSlideDirection charaSlideDirection = CharaSlideDirection::Left;
};

}  // namespace Tessmoor::Rix::Home

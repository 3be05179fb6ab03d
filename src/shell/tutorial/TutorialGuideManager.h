#pragma once
#include "base/SingletonComponent.h"
#include "shell/tutorial/TutorialMarkers.h"
#include "shell/tutorial/TutorialTalk.h"

namespace Tessmoor::Rix {
class ButtonExtension;
namespace PlayStory {
class TalkWindowManager;
class TalkWindowObject;
}  // namespace PlayStory

namespace Tutorial {
struct BalloonGuide;
class TutorialBalloonFlow;

/// All that the lesson shows over the battle: talks, balloons, markers, and buttons lifted out of a darkened screen.
/// Buttons go by their names in `BattleButtonManager`. What it offers is given; not all of it is used.
class TutorialGuideManager : public SingletonComponent<TutorialGuideManager> {
 public:
  using Names = std::vector<std::string>;
  using ArrowKind = TutorialArrow::Kind;
  /// Just above what the target's own camera draws, or above the whole battle.
  enum class CameraDepth { ObjCamera, Force };

  static inline const Names kRemoveOnClickName = {"MenuBtn", "AutoBtn", "SpeedUpBtn"};
  static constexpr float kForceCameraDepth = 80;
  static constexpr int kTalkFontSize = 22;
  static constexpr char kArrowName[] = "Arrow", kCircleName[] = "Circle";

  TutorialGuideManager();
  void OnCreate() override;
  void OnLateFrame() override;
  /// Once the battle's buttons are known.
  void Init();

  // --- talks ---
  /// The home pictures of those who will talk.
  void PreloadCharaResourceImage(std::vector<int64_t> mCharaIds);
  bool isLoadedResource() const { return m_IsLoadedResource; }
  /// Without `isForceFinishHide` the last message stays until `HideTalk`.
  void ShowTalk(std::vector<TutorialTalk> talkDataArray, bool isForceFinishHide);
  void HideTalk();
  bool IsShowTalk() const { return m_IsShowTalk; }
  int GetPlayingGuideIdx() const { return int(m_TalkDataIdx); }
  int GetPlayingTalkMessageIdx() const { return int(m_TalkMessageIdx); }
  void SetCharaImgColor(Color color);

  // --- balloons, and the frame around what they explain ---
  void ShowBalloon(const std::vector<BalloonGuide>& modalArray);
  bool IsFinishBalloon() const;
  void FinishBalloon();
  void ShowGuide(Node& target, CameraDepth depth);
  void HideGuide();

  // --- the spotlight ---
  void PickUpBtnWithCircle(const Names& btnNames, CameraDepth depth);
  /// One kind for each button.
  void PickUpBtnWithArrow(const Names& btnNames, const std::vector<ArrowKind>& kinds, CameraDepth depth);
  /// Nothing when none is lifted.
  void BackPickedObj();

  // --- markers; without a size they take the target's ---
  TutorialCircle& ShowObjCircle(Node& target, Vec2 size, Vec3 offset, CameraDepth depth);
  TutorialCircle& ShowObjCircle(Node& target, CameraDepth depth);
  TutorialCircle& ShowBtnCircle(const std::string& btnName, Vec2 size, Vec3 offset, CameraDepth depth);
  TutorialCircle& ShowBtnCircle(const std::string& btnName, CameraDepth depth);
  TutorialArrow& ShowObjArrow(Node& target, ArrowKind kind, Vec2 size, Vec3 offset, CameraDepth depth);
  TutorialArrow& ShowObjArrow(Node& target, ArrowKind kind, CameraDepth depth);
  TutorialArrow& ShowBtnArrow(const std::string& btnName, ArrowKind kind, Vec2 size, Vec3 offset, CameraDepth depth);
  TutorialArrow& ShowBtnArrow(const std::string& btnName, ArrowKind kind, CameraDepth depth);
  void UpdateObjCircle(TutorialCircle& circle, Node& target, Vec3 offset) { circle.Follow(target, offset); }
  void UpdateBtnCircle(TutorialCircle& circle, const std::string& btnName, Vec3 offset);
  void UpdateObjArrow(TutorialArrow& arrow, Node& target, Vec3 offset) { arrow.Follow(target, offset); }
  void UpdateBtnArrow(TutorialArrow& arrow, const std::string& btnName, Vec3 offset);
  // By the target's name; nothing when it has none.
  void HideObjCircle(const std::string& objName);
  void HideObjArrow(const std::string& objName);

  /// As if it had been tapped.
  void ForceOnClick(const std::string& btnName);

 private:
  /// An empty node keeps the place of what is lifted, and moves with the window's edges as that would.
  struct PickUpObjInfo {
    Ref<Node> obj, seat;
  };

  Task<> LoadPictures(std::vector<int64_t> mCharaIds);
  void SetTalkVisible(bool visible);
  void DisplayMessage();
  void OnTalkTap();
  void SetCameraDepth(const Node& target, CameraDepth depth);
  void pickUpObj(const Names& btnNames, CameraDepth depth);
  Node& AddMarker(const Node& prefab, const char* prefix, const Node& target, CameraDepth depth);

  Child<Camera> m_Camera{this, "TutorialCamera"};
  Child<Image> m_OverlayImg{this, "TutorialCamera/Canvas/Black"};
  Child<Image> m_CharaImg{this, "TutorialCamera/Canvas/TalkTop/CharaImg"};
  Child<Image> m_FaceImg{this, "TutorialCamera/Canvas/TalkTop/CharaImg/FaceImg"};
  Child<PlayStory::TalkWindowManager> m_Talks{this, "TutorialCamera/Canvas/TalkWindowManager"};
  Child<PlayStory::TalkWindowObject> m_TalkWindow{this, "TutorialCamera/Canvas/TalkWindowManager/TalkWindowObject"};
  Child<ButtonExtension> m_BtnTrigger{this, "TutorialCamera/Canvas/BtnTrigger"};
  Child<Node> m_PickUpTop{this, "TutorialCamera/Canvas/PickUpTop"};
  Child<Node> m_GuideTop{this, "TutorialCamera/Canvas/GuideTop"};
  Child<TutorialCircle> m_GuideFrame{this, "TutorialCamera/Canvas/GuideFrame"};
  Child<TutorialBalloonFlow> m_TutorialBalloonFlow{this, "TutorialCamera/Canvas/TutorialBalloonFlow"};
  Ref<Node> m_ArrowPrefab, m_CirclePrefab;

  std::vector<PickUpObjInfo> m_PickUpObjDic;
  std::vector<TutorialTalk> m_TalkDataArray;
  size_t m_TalkDataIdx = 0, m_TalkMessageIdx = 0;
  bool m_IsShowTalk = false, m_IsForceFinishHide = false;
  bool m_IsLoadedResource = false;
};

}  // namespace Tutorial
}  // namespace Tessmoor::Rix

#pragma once
#include "app/SceneBaseManager.h"
#include "app/Waiting.h"

namespace Tessmoor::Rix::BeginnerMission {

class BeginnerMissionFrontObject;
class BeginnerMissionNode;
class BeginnerMissionRewardResultModal;

/// The guide for new players: missions with a story, a way to where they are done, and rewards.
class BeginnerMissionManager : public SceneBaseManager<BeginnerMissionManager> {
 public:
  BeginnerMissionManager();
  void Init() override;
  void Setup();
  Task<> OnReturn() override;
  void OnAndroidBackBtn() override;
  void Show() override { m_MainCanvas->SetEnabled(true); }
  void Hide() override { m_MainCanvas->SetEnabled(false); }
  /// Plays the story over the screen, which hides its list meanwhile.
  void PlayStory(int32_t mStoryId);
  Task<> PlayStoryEnd();
  Task<> PlayMusic();
  /// The server has given the reward of this row.
  Task<> ReceiveRewardResult(Ref<BeginnerMissionNode> node, Overlay& overlay);

 private:
  void SetTitle();
  Task<> CallStory(int32_t mStoryId);

  Child<BeginnerMissionFrontObject> m_BeginnerMissionFrontObject{this, "MainCamera/MainCanvas/FrontObject"};
  Child<BeginnerMissionRewardResultModal> m_BeginnerMissionRewardResultModal{
      this, "ResultCamera/ResultCanvas/ResultOverlay/ResultModal"};
};

class BeginnerMissionController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
};

}  // namespace Tessmoor::Rix::BeginnerMission

#pragma once
#include "app/ModalManager.h"
#include "app/Waiting.h"
#include "base/SingletonComponent.h"
#include "engine/Files.h"
#include "engine/film/Film.h"
#include "engine/sound/SoundChannel.h"
#include "engine/ui/Canvas.h"
#include "media/SoundManager.h"
#include "storage/GameSettingManager.h"
#include "storage/SaveDataManager.h"
#include "ui/ButtonExtension.h"
#include "ui/ScreenUtility.h"

namespace Tessmoor::Rix {

/// A screen's films, full screen over everything but dialogs, with the music paused. After a moment a tap asks whether
/// to skip. The widget `MovieScreen` has the parts that it needs. A screen waits like this:
///   manager.ShowMovie(chapterId);
///   co_await While([&] { return manager.m_PlayMovie; });
template <class T>
class MovieBaseManager : public SingletonComponent<T> {
 public:
  static constexpr double kSkipLockTime = 1.5;

  bool m_PlayMovie = false;  // from `ShowMovie` to the end, whatever ends it
  bool m_IsPlayed = false;   // a film has really begun; whoever reads it clears it

  /// Once, when the screen is set up.
  void Init();
  /// Nothing happens without a file. A set-up takes its overlay away first, or the film would play behind it.
  void ShowMovie(int movieId);
  void SkipConf();
  void EndMovie();
  void OnFrame() override {
    const bool isWide = ScreenUtility::AspectRatioRate() < ScreenUtility::kAspectRatio_16_9;
    m_VideoPlayer->fit = isWide ? Film::Fit::Height : Film::Fit::Width;
  }
  void OnDisable() override {
    if (m_PlayMovie) EndMovie();
  }

 private:
  void Begin();
  Task<> LockTaps();
  void SetScreen(bool on);

  Child<Camera> m_Camera{this, ""};
  Child<Film> m_VideoPlayer{this, "VideoPlayer/Film"};
  Child<Canvas> m_Canvas{this, "VideoCanvas"};
  Child<ButtonExtension> m_Button{this, "VideoCanvas/EffectImage"};
  Child<Canvas> m_ModalCanvas{this, "VideoModalCanvas"};
  Ref<UI::ModalObject> m_SkipConfModal;
  int m_ChapterId = 0;  // the film shown last
  TaskHandle m_Lock;
  uint32_t m_OnTap = 0, m_OnPrepared = 0, m_OnError = 0, m_OnEnd = 0;
};

template <class T>
void MovieBaseManager<T>::Init() {
  SetScreen(false);
  m_ModalCanvas->SetEnabled(false);

  m_SkipConfModal = ModalManager::Instance()->CreateSceneModal(this->NodeName() + "SkipConfModal");
  if (!m_SkipConfModal) return;
  m_SkipConfModal->Init();
  m_SkipConfModal->SetWindowSize(UI::ModalObject::SizeType::MediumSmall)
      .SetDefaultButtons(UI::ModalObject::DefaultButtonsType::CancelOK)
      .SetDisplayTitle(true, "スキップ確認")
      .SetMessageText(true, "ムービーをスキップしますか？", 0.7f)
      .SetDisplayCloseBtn(false)
      .SetButtonEvent({[this] {
                         m_ModalCanvas->SetEnabled(false);
                         m_VideoPlayer->Play();
                         m_SkipConfModal->Hide();
                       },
                       [this] { EndMovie(); }});
}

template <class T>
void MovieBaseManager<T>::SetScreen(bool on) {
  m_Camera->SetEnabled(on);
  m_Camera->clear = on;
  m_Canvas->SetEnabled(on);
  m_Canvas->takesTaps = on;
}

template <class T>
void MovieBaseManager<T>::ShowMovie(int movieId) {
  const std::string path = SaveDataManager::Instance()->GetMoviePath() + std::to_string(movieId) + ".mp4";
  if (m_PlayMovie || !Files::Exists(path)) return;
  m_PlayMovie = true;
  m_Lock = this->Start(LockTaps());
  m_OnPrepared = m_VideoPlayer->prepareCompleted.Add([this] { Begin(); });
  m_OnError = m_VideoPlayer->errorReceived.Add([this] { EndMovie(); });
  m_OnEnd = m_VideoPlayer->endMovieReached.Add([this] { EndMovie(); });
  m_VideoPlayer->Prepare(path);
  m_ChapterId = movieId;
}

template <class T>
void MovieBaseManager<T>::Begin() {
  SetScreen(true);
  m_VideoPlayer->Sound().SetVolume(GameSettingManager::Instance()->GetBgmVolume());
  m_VideoPlayer->Play();
  SoundManager::Instance()->PauseBgm(true);
  m_IsPlayed = true;
}

/// Until the picture has been up for a moment.
template <class T>
Task<> MovieBaseManager<T>::LockTaps() {
  Overlay overlay = co_await Overlay::Show();
  co_await Until([this] { return m_Canvas->IsEnabled(); });
  co_await Seconds(kSkipLockTime);
  co_await overlay.Hide();
  m_OnTap = m_Button->onClick.Add([this] { SkipConf(); });
}

template <class T>
void MovieBaseManager<T>::SkipConf() {
  if (!m_PlayMovie || !m_SkipConfModal || m_SkipConfModal->IsShow()) return;
  m_ModalCanvas->SetEnabled(true);
  m_VideoPlayer->Pause();
  m_SkipConfModal->Show();
}

template <class T>
void MovieBaseManager<T>::EndMovie() {
  this->Stop(std::exchange(m_Lock, {}));
  m_Button->onClick.Remove(m_OnTap);
  m_VideoPlayer->prepareCompleted.Remove(m_OnPrepared);
  m_VideoPlayer->errorReceived.Remove(m_OnError);
  m_VideoPlayer->endMovieReached.Remove(m_OnEnd);
  if (SoundManager* sound = SoundManager::Instance()) sound->PauseBgm(false);
  m_VideoPlayer->Stop();
  m_PlayMovie = false;
  SetScreen(false);
  m_ModalCanvas->SetEnabled(false);
  if (m_SkipConfModal && m_SkipConfModal->IsShow()) m_SkipConfModal->Hide();
}

}  // namespace Tessmoor::Rix

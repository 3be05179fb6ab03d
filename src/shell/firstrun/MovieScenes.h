#pragma once
// The first run's two films: the introduction, made of nodes, and the first movie.
#include "app/SceneBaseManager.h"
#include "engine/anim/Cue.h"

namespace Engine {
class Timeline;
}

namespace Tessmoor::Rix {

class IntroductionMovieManager : public SceneBaseManager<IntroductionMovieManager> {};

/// Speaks when the timeline beside it says so.
class IntroductionNarrator : public Component {
 public:
  static constexpr int64_t kCharaId = 900000;
  static constexpr char kVoice[] = "Opening_1";

 private:
  void Narrate();
  Cue m_Narrate{this, "Narrate", &IntroductionNarrator::Narrate};
};

class IntroductionMovieController : public BaseController {
 public:
  IntroductionMovieController();

 private:
  void Prepare() override;
  Task<> Setup() override;

  Child<Timeline> m_Timeline{this, "MainCamera/MainCanvas/Timeline"};
};

namespace FirstMovie {

class FirstMovieManager : public SceneBaseManager<FirstMovieManager> {
 public:
  static constexpr int kMovieId = 0;

  void Init() override;
  /// Ends with the film, whatever ends it; at once without its file.
  Task<> PlayMovie();
};

class FirstMovieController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
};

}  // namespace FirstMovie
}  // namespace Tessmoor::Rix

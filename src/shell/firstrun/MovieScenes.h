#pragma once
// The first run's two films: the introduction, made of nodes, and the first movie.
#include "app/SceneBaseManager.h"

namespace Engine {
class Timeline;
}

namespace Tessmoor::Rix {

class IntroductionMovieManager : public SceneBaseManager<IntroductionMovieManager> {};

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

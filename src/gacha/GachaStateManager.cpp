/*
 * Runs the gacha as a state machine that pushes one screen at a time and pops it when it has
 * finished. The top screen leads to the detail page or to a draw; a successful draw goes on to the
 * result screen, and from there back to the top. The pushed screens report through `finishKind`,
 * but the show reports through the play status in the saved result. The choice comes from
 * `GachaManager`, the draw's outcome from `GachaDataManager`.
 */
#include "gacha/GachaStateManager.h"

#include "app/TransitionSceneManager.h"
#include "base/Text.h"
#include "gacha/GachaDataManager.h"
#include "gacha/GachaManager.h"
#include "gacha/GachaStates.h"
#include "gacha/detail/GachaDetailStateManager.h"
#include "gacha/result/GachaResultStateManager.h"
#include "gacha/top/GachaTopStateManager.h"
#include "header/CommonHeaderManager.h"

namespace Tessmoor::Rix::Gacha {

Task<> UntilFreeToMove() {
  co_await While([] {
    const CommonErrorModal& error = *LoadingManager::Instance()->GetErrorModal();
    return error.IsShow() || error.IsLeaving() || TransitionSceneManager::Instance()->IsMoving();
  });
}

namespace {

using SavedResult::PlayStatus;

Task<> Push(SCENE scene) {
  co_await UntilFreeToMove();
  co_await TransitionSceneManager::Instance()->PushTransition(
      TransitionScene::Create(std::string(Name(scene)), LoadMode::Additive));
}

Task<> Pop() {
  co_await UntilFreeToMove();
  co_await TransitionSceneManager::Instance()->PopTransition();
}

/// Shows a screen from its opening to its closing, and tells how it has finished.
template <class TStateManager, class FinishKind = typename TStateManager::FinishKind>
Task<FinishKind> Visit(SCENE scene) {
  co_await Push(scene);
  // The instance is tested first, for the time before the pushed scene has its manager.
  co_await Until([] { return TStateManager::Instance() && TStateManager::Instance()->finishKind != FinishKind::None; });
  // Read before the pop, because the manager belongs to the screen that is being closed.
  const FinishKind kind = TStateManager::Instance()->finishKind;
  co_await Pop();
  co_return kind;
}

template <class Routine>
using State = OrderedState<GachaStateManager, EState, Routine>;

ROUTINE_ENUM(InitRoutine, ManagerInit);
ROUTINE_ENUM(ShowRoutine, Show);
// `Request` has to stand first, since `OrderedState` begins with the routine of value 0.
ROUTINE_ENUM(PlayRoutine, Request, Show);

class GachaInit : public State<InitRoutine> {
 public:
  GachaInit() { SetRoutines<ManagerInit>(); }

 private:
  struct ManagerInit : RoutineBase {
    // No other state leads back here, so this reset of the choice isn't repeated when the player
    // returns from a detail page or a result.
    void StartDerived() override { GachaManager::Instance()->Init(); }
    void Next() override { SetNextState(EState::GachaTopScene); }
  };
};

class GachaTopScene : public State<ShowRoutine> {
 public:
  GachaTopScene() { SetRoutines<Show>(); }

 private:
  struct Show : RoutineBase {
    using FinishKind = GachaTop::GachaTopStateManager::FinishKind;
    FinishKind kind = FinishKind::None;

    Task<> UpdateDerived() override { kind = co_await Visit<GachaTop::GachaTopStateManager>(SCENE::GachaTop); }
    void Next() override {
      // Other kinds have no next state. Without this test the choice below would take them for a
      // draw.
      if (kind != FinishKind::Detail && kind != FinishKind::Draw) {
        throw std::logic_error(Fill("GachaTop.GachaTopStateManager.Instance.finishKind(={0}) is error", int(kind)));
      }
      SetNextState(kind == FinishKind::Detail ? EState::GachaDetailScene : EState::PlayGachaScene);
    }
  };
};

class PlayGachaScene : public State<PlayRoutine> {
 public:
  PlayGachaScene() { SetRoutines<Request, Show>(); }

 private:
  struct Request : RoutineBase {
    Task<> UpdateDerived() override {
      const GachaManager& choice = *GachaManager::Instance();
      const GachaData::Offer offer = choice.selectedGachaData.value().OfferOf(choice.isMultiple);
      // The id sent is the button's own, not `m_gacha_id`: with `single_gacha_id` 11 and
      // `multiple_gacha_id` 12, a multiple draw sends 12.
      co_await GachaDataManager::Draw::WWW({offer.gachaId, choice.isMultiple, int32_t(offer.freeKind)});
    }
    void Next() override {
      // `Draw::WWW` returns no value. It empties `resultData` at its start and fills it on
      // success, so a result found here belongs to this draw.
      if (GachaDataManager::Instance()->resultData) {
        SetNextRoutine(ERoutine::Show);
      } else {
        SetNextState(EState::GachaTopScene);  // which takes the overlay away
      }
    }
  };
  struct Show : RoutineBase {
    // False for a ticket gacha, whose draw goes to the result without the pushed show.
    bool IsEnableUpdate() override { return !GachaManager::Instance()->selectedGachaData->IsTicket(); }
    Task<> UpdateDerived() override {
      co_await Push(SCENE::PlayGacha);
      // The status is touched only once the show has become the current scene.
      co_await Until([] { return TransitionSceneManager::Instance()->NowScene() == SCENE::PlayGacha; });
      // A show with nothing to play may be over already.
      if (SavedResult::Status() != PlayStatus::Finish) SavedResult::SetStatus(PlayStatus::Playing);
      co_await NextFrame();
      // Also ends when there is no record, as `Status` then gives `None`.
      co_await While([] { return SavedResult::Status() == PlayStatus::Playing; });
      co_await Pop();
    }
    void Next() override { SetNextState(EState::GachaResultScene); }
  };

  void StartDerived(Work& work) override {
    OrderedState::StartDerived(work);
    // Affects the record of an earlier draw, if there is one. The new record is saved later, with
    // the status that came in the answer.
    SavedResult::SetStatus(PlayStatus::None);
  }
};

class GachaResultScene : public State<ShowRoutine> {
 public:
  GachaResultScene() { SetRoutines<Show>(); }

 private:
  struct Show : RoutineBase {
    // The kind is dropped, because the result screen leads back to the top however it has
    // finished.
    Task<> UpdateDerived() override { co_await Visit<GachaResult::GachaResultStateManager>(SCENE::GachaResult); }
    void Next() override { SetNextState(EState::GachaTopScene); }
  };
};

class GachaDetailScene : public State<ShowRoutine> {
 public:
  GachaDetailScene() { SetRoutines<Show>(); }

 private:
  struct Show : RoutineBase {
    // Hides the header before the push begins; the detail screen's first state hides it once more
    // when its scene runs.
    void StartDerived() override { CommonHeaderManager::Instance()->Hide(); }
    Task<> UpdateDerived() override { co_await Visit<GachaDetail::GachaDetailStateManager>(SCENE::GachaDetail); }
    void Next() override { SetNextState(EState::GachaTopScene); }
  };
};

}  // namespace

GachaStateManager::GachaStateManager() {
  // Follows the order of `EState` from 1 on: `GachaInit` is 1, `PlayGachaScene` 3,
  // `GachaDetailScene` 5. Keep both lists in step when a state is added.
  SetStates<GachaInit, GachaTopScene, PlayGachaScene, GachaResultScene, GachaDetailScene>();
}

}  // namespace Tessmoor::Rix::Gacha

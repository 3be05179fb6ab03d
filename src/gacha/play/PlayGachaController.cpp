/*
 * Runs the show of a draw as a chain of tasks. Setup loads the draw and its assets, then the steps
 * play their part of the script through PlayGachaCommonDirect and hand over to one another, mostly
 * through Go. From ResultInit on, the chain repeats for each item, with m_Count as the index. A
 * skipped step isn't stopped but waits to its end, and m_Count, the skip flags and m_IsEnded tell
 * it then whether it may go on.
 */
#include "gacha/play/PlayGachaController.h"

#include "app/TransitionSceneManager.h"
#include "assets/ResourceManager.h"
#include "core/units/UnitUtility.h"
#include "engine/anim/Animator.h"
#include "gacha/GachaDataManager.h"
#include "gacha/GachaManager.h"
#include "gacha/PlayGachaUtility.h"
#include "gacha/play/PlayGachaManager.h"
#include "gacha/play/PlayGachaResourceManager.h"
#include "header/CommonHeaderManager.h"
#include "media/SoundManager.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::GachaResult {

using namespace RixDef::PlayGacha;
using Self = PlayGachaController;

namespace {

constexpr double kLeastDelay = 0.02f;  // just below 0.02, which is therefore waited for
constexpr double kSkipAppearanceFrom = 0.5, kSkipConfirmFrom = 1.0;
constexpr float kFastForwardSpeed = 9;
// At speed 9, these 0.4 seconds run through about 3.6 seconds of an animation.
constexpr double kFastForwardTime = 0.4;
constexpr double kRestBeforeNext = 0.2;

PlayGachaResourceManager& Stage() { return *PlayGachaResourceManager::Instance(); }
PlayGachaDataManager& Drawn() { return *PlayGachaDataManager::Instance(); }
State NowState() { return PlayGachaStateManager::Instance()->NowState(); }

/// Null unless the effect is shown.
Animator* AnimatorOf(std::string_view effect) {
  const Node* object = Stage().FindEffect(effect);
  return object && object->IsActive() ? object->Get<Animator>() : nullptr;
}

template <class Param>
std::function<void(const Param&)> OnStage(void (PlayGachaResourceManager::*deed)(const Param&)) {
  return [deed](const Param& param) { (Stage().*deed)(param); };
}

}  // namespace

PlayGachaController::PlayGachaController() = default;

void PlayGachaController::Prepare() {
  CommonHeaderManager::Instance()->Hide();
  PlayGachaManager::Instance()->Init();
  PlayGachaStateManager::Instance()->Init();
}

Task<> PlayGachaController::Setup() {
  Drawn().LoadPlayGachaData();
  co_await ResourceSetup();
  if (Drawn().GetDirectItems().empty() || !Stage().HasDirection()) {
    Go(&Self::PlayGachaEnd);  // nothing to see: the overlay stays for the next screen
    co_return;
  }
  co_await LoadingManager::Instance()->HideAsync();
  Go(&Self::PlayGachaStart);
}

// Needs the draw to be loaded. Icons of other item types load later, when they are presented. The
// common effects come before the script's, so LoadEffect finds a name that both use already placed
// and leaves it.
Task<> PlayGachaController::ResourceSetup() {
  ResourceManager& resources = *ResourceManager::Instance();
  for (const DirectItem& item : Drawn().GetDirectItems()) {
    if (item.m_item_type == RixDef::Item::kTypeArms) {
      co_await resources.PreloadArmsImage(item.m_item_id);
    } else if (HasName(item)) {
      co_await resources.PreloadCharaIllustHome(Data::UnitUtility::GetCharaId(item.m_item_id));
    }
  }
  Stage().InitLoad();
  co_await Stage().LoadCommonEffects();
  co_await Stage().LoadDirection(Drawn().GetGacheDirectName());
}

void PlayGachaController::OnDestroy() {
  PlayGachaUtility::EndGacha();  // an error dialog may have led away in its midst
  if (PlayGachaResourceManager::IsInstance()) Stage().ReleaseAll();
}

// `at` needs m_Count below the number of items: Setup turns an empty draw away, and NextItem ends
// the show at the last one.
const DirectItem& PlayGachaController::CurrentItem() const { return Drawn().GetDirectItems().at(m_Count); }

// --- the steps ---

void PlayGachaController::Go(Step step) {
  if (m_IsEnded) return;
  // Clearing comes before the start, so that it can't wipe an action that the new step sets at
  // once, as PlayGachaResultDirection does.
  PlayGachaDecision::Instance()->RemoveAllButtonAction();
  Start((this->*step)());
}

void PlayGachaController::OnDecision(Step step) {
  if (!m_IsEnded) PlayGachaDecision::Instance()->SetButtonAction([this, step] { Go(step); });
}

// Delayed actions are dropped, and running moves and scales jump to their end. The step's own task
// isn't in the list and goes on waiting, which is why the skips also need a flag or a check of
// m_Count.
void PlayGachaController::StopActions() {
  for (const TaskHandle& action : m_ActionList) Stop(action);
  Stage().KillAnimationList();
}

Task<> PlayGachaController::PlayGachaStart() {
  PlayGachaUtility::PlayGacha();
  co_await PlayGachaCommonDirect(State::Start);
  Go(&Self::PlayGachaStartTap);
}

Task<> PlayGachaController::PlayGachaStartTap() {
  co_await PlayGachaCommonDirect(State::StartTap);
  OnDecision(&Self::PlayGachaAppearanceChara);
}

Task<> PlayGachaController::PlayGachaAppearanceChara() {
  m_AllSkipCanvasGroup->alpha = 1;
  m_AllSkipCanvasGroup->blocksTaps = true;
  m_AllSkipButton->SetButtonOnClick([this] { SkipAll(); });
  Start(AddSkipAppearanceCharaEvent());
  co_await PlayGachaCommonDirect(State::AppearanceChara);
  if (!m_SkipAppearanceChara && !m_IsEnded) Start(PlayGachaRaiseBallRank());  // the skip stays on the button
}

Task<> PlayGachaController::AddSkipAppearanceCharaEvent() {
  co_await Seconds(kSkipAppearanceFrom);
  // Compares by the order of the states, so the skip is still offered when the show has reached
  // RaiseBallRank by then, but not once it is past it.
  if (NowState() <= State::RaiseBallRank) OnDecision(&Self::SkipAppearanceChara);
}

Task<> PlayGachaController::SkipAppearanceChara() {
  // The steps left behind read this when their time is up; without it they would start
  // ConfirmBallRank a second time.
  m_SkipAppearanceChara = true;
  StopActions();
  co_await NextFrame();
  Go(&Self::PlayGachaConfirmBallRank);
}

Task<> PlayGachaController::PlayGachaRaiseBallRank() {
  co_await PlayGachaCommonDirect(State::RaiseBallRank);
  if (!m_SkipAppearanceChara) Go(&Self::PlayGachaConfirmBallRank);
}

Task<> PlayGachaController::PlayGachaConfirmBallRank() {
  Start(AddSkipConfirmBallRankEvent());
  co_await PlayGachaCommonDirect(State::ConfirmBallRank);
  if (!m_SkipConfirmBallRank) Go(&Self::PlayGachaResultInit);
}

Task<> PlayGachaController::AddSkipConfirmBallRankEvent() {
  co_await Seconds(kSkipConfirmFrom);
  if (NowState() == State::ConfirmBallRank) OnDecision(&Self::SkipConfirmBallRank);
}

Task<> PlayGachaController::SkipConfirmBallRank() {
  m_SkipConfirmBallRank = true;
  StopActions();
  co_await NextFrame();
  Go(&Self::PlayGachaResultInit);
}

// Entered once for each item. The pictures are filled in before ResultDirection starts, so that
// its actions show the new item and not the one before.
Task<> PlayGachaController::PlayGachaResultInit() {
  co_await PlayGachaCommonDirect(State::ResultInit);
  co_await Stage().SetGachaResultItem(CurrentItem());
  Go(&Self::PlayGachaResultDirection);
}

Task<> PlayGachaController::PlayGachaResultDirection() {
  // The player can skip and reach the next item while this task still waits. With 0 kept here and
  // m_Count at 1 by then, the task ends and leaves the new item alone.
  const size_t presented = m_Count;
  OnDecision(&Self::SkipResultDirection);
  co_await PlayGachaCommonDirect(State::ResultDirection);
  if (m_Count != presented || m_IsEnded) co_return;
  // Also after a skip, as long as the player hasn't gone on.
  PlayGachaDecision::Instance()->RemoveAllButtonAction();
  co_await PlayGachaResultEnd(false);
}

Task<> PlayGachaController::SkipResultDirection() {
  StopActions();
  co_await PlayGachaResultEnd(true);
}

Task<> PlayGachaController::PlayGachaResultEnd(bool isSkip) {
  const size_t presented = m_Count;
  if (isSkip) {
    co_await PlayGachaCommonDirect(State::ResultEnd);
    if (m_Count == presented) Start(SkipAnimation());
    co_await Seconds(kFastForwardTime);
  } else {
    co_await WaitForEnd(AnimatorOf(GetChangeItemName(CurrentItem().m_item_type)));
  }
  co_await Seconds(kRestBeforeNext);
  // The item's other end may have let the player go on already.
  if (m_Count == presented) OnDecision(&Self::NextItem);
}

Task<> PlayGachaController::SkipAnimation() {
  const DirectItem& item = CurrentItem();
  std::vector<Ref<Animator>> hurried{AnimatorOf(GetChangeItemName(item.m_item_type)),
                                     AnimatorOf(NumberedName(kChangeRareEffectResult, item.m_item_rare))};
  if (HasName(item)) {
    // AnimatorOf gives null for a hidden effect, so the name has to be switched on before its
    // animator is asked for.
    if (Node* name = Stage().FindEffect(kChangeName)) name->SetActive(true);
    hurried.push_back(AnimatorOf(kChangeName));
    hurried.push_back(AnimatorOf(NumberedName(kChangeRareStar, item.m_item_rare)));
  }
  const auto setSpeed = [&](float speed) {
    for (const Ref<Animator>& animator : hurried) {
      if (animator) animator->speed = speed;
    }
  };
  setSpeed(kFastForwardSpeed);
  co_await Seconds(kFastForwardTime);
  // The same objects serve the items that follow, which would otherwise run at 9 times the speed.
  setSpeed(1);
}

Task<> PlayGachaController::NextItem() {
  // Of 10 items, the last has index 9, and 9 + 1 == 10 ends the show.
  if (m_Count + 1 == Drawn().GetDirectItems().size()) return PlayGachaEnd();
  ++m_Count;
  return PlayGachaResultInit();
}

void PlayGachaController::SkipAll() {
  StopActions();
  SoundManager::Instance()->StopSeAll(false);
  Go(&Self::PlayGachaEnd);
}

Task<> PlayGachaController::PlayGachaEnd() {
  // Comes before the first wait: from here on Go and OnDecision do nothing and Act carries nothing
  // out, so tasks that still wait can't revive the show.
  m_IsEnded = true;
  co_await NextFrame();
  PlayGachaUtility::EndGacha();
  Gacha::SavedResult::SetStatus(PlayGachaData::PlayStatus::Finish);  // at which the frame closes this screen
  if (!Gacha::GachaManager::Instance()) co_await TransitionSceneManager::Instance()->PopTransition();
}

// --- the script ---

Task<> PlayGachaController::PlayGachaCommonDirect(State state) {
  m_ActionList.clear();
  // Set before the actions start, as Act compares with it even when an action has no delay.
  PlayGachaStateManager::Instance()->SetState(state);
  Stage().ClearAnimationList();
  const PlayGachaDirectData* entry = Stage().GetDirectData(state);
  if (!entry) co_return;
  for (const PlayGachaDirectAction& action : entry->m_Actions) m_ActionList.push_back(Start(PlayAction(state, action)));
  // The actions aren't waited for: this time alone decides how long the step lasts.
  co_await Seconds(float(entry->m_DirectTime));
}

template <class Param>
Task<> PlayGachaController::Act(PlayGachaDirectAction action, std::optional<State> onlyIn,
                                std::function<void(const Param&)> deed) {
  const std::optional<Param> param = action.Read<Param>();
  if (!param) co_return;
  if (param->Delay > kLeastDelay) co_await Seconds(float(param->Delay));
  // If a step of 2 seconds has given way to the next, a show with a delay of 3 is dropped, while a
  // hide with that delay is still carried out.
  if (!m_IsEnded && (!onlyIn || onlyIn == NowState())) deed(*param);
}

template <class Param>
std::function<void(const Param&)> PlayGachaController::OnEffects(EffectUse use,
                                                                 void (PlayGachaResourceManager::*deed)(const Param&)) {
  // Taken by value, as each resolved name is written into it in turn. Resolving happens after the
  // delay, so it uses the item presented by then.
  return [this, use, deed](Param param) {
    for (std::string& name : ResolveEffectName(param.EffectName, use, Drawn().GetData(), CurrentItem())) {
      param.EffectName = std::move(name);
      (Stage().*deed)(param);
    }
  };
}

Task<> PlayGachaController::PlayAction(State state, PlayGachaDirectAction action) {
  using A = PlayGachaDirectAction;
  using R = PlayGachaResourceManager;
  // Passing `state` binds shows and motion changes to their step. `{}` lets the rest run late, so
  // a hide still clears what its step has shown.
  switch (action.GetAction()) {
    case A::Action::ShowEffect:
      return Act(action, state, OnEffects(EffectUse::Show, &R::ShowEffect));
    case A::Action::MoveEffect:
      return Act(action, {}, OnEffects(EffectUse::Change, &R::MoveEffect));
    case A::Action::ScaleEffect:
      return Act(action, {}, OnEffects(EffectUse::Change, &R::ScaleEffect));
    case A::Action::HideEffect:
      return Act(action, {}, OnEffects(EffectUse::Hide, &R::HideEffect));
    case A::Action::ShowChara:
      return Act(action, state, OnStage(&R::ShowChara));
    case A::Action::ChangeCharaMotion:
      return Act(action, state, OnStage(&R::ChangeCharaMotion));
    case A::Action::MoveChara:
      return Act(action, {}, OnStage(&R::MoveChara));
    case A::Action::ScaleChara:
      return Act(action, {}, OnStage(&R::ScaleChara));
    case A::Action::HideChara:
      return Act(action, {}, OnStage(&R::HideChara));
    case A::Action::ShowBall:
      return Act<A::ShowBallParam>(action, {}, [](auto&) { Stage().ShowBalls(Drawn().GetDirectItems()); });
    case A::Action::HideBall:
      return Act<A::HideBallParam>(action, {}, [](auto&) { Stage().HideBalls(); });
    case A::Action::PlaySe:
      return Act<A::PlaySeParam>(action, {}, [this](auto& se) { Start(SoundManager::Instance()->PlaySe(se.SeName)); });
    case A::Action::None:
      break;
  }
  return {};
}

}  // namespace Tessmoor::Rix::GachaResult

#include "app/TransitionSceneManager.h"

#include "app/BalloonManager.h"
#include "app/BaseController.h"
#include "app/ItemModalObject.h"
#include "app/ModalManager.h"
#include "app/SubtutorialManager.h"
#include "app/TouchBlockCanvas.h"
#include "assets/ResourceManager.h"
#include "engine/scene/SceneReader.h"
#include "header/CommonHeaderManager.h"
#include "media/LoadingManager.h"

namespace Tessmoor::Rix {

namespace {

/// Raised before anything has changed: the stack and the present screen stay as they are.
void RequireScene(const TransitionScene::Ptr& request) {
  if (!World::Get().hasScene(request->m_SceneName)) {
    throw std::runtime_error("there is no scene " + request->m_SceneName);
  }
}

/// `prepare` runs between the request and the activation, when the old screens still stand.
template <class F>
Task<> Load(TransitionScene::Ptr request, LoadMode mode, F prepare) {
  co_await SceneReader::Prepare("Scenes/" + request->m_SceneName);
  const std::shared_ptr<SceneLoad> load = Scenes::Load(request->m_SceneName, mode);
  load->AllowActivation(false);
  prepare();
  load->AllowActivation(true);
  co_await Until([load] { return load->IsDone(); });
  if (!Scenes::Find(request->m_SceneName)) throw std::runtime_error("it can't be opened: " + request->m_SceneName);
}

void EndDialogs(const std::string& sceneName) {
  ModalManager::Instance()->DestroySceneModal(sceneName);
  BalloonManager::Instance()->DestroySceneBalloon(sceneName);
}

/// A screen's dialogs go a frame or two before it: a task that ran on would reach for them.
void StopTasks(const Scene& scene) {
  std::vector<Ref<Component>> left;
  for (Node* root : scene.Roots()) {
    for (Component* component : root->GetAllBelow<Component>()) left.emplace_back(component);
  }
  for (const Ref<Component>& component : left) {
    if (component) component->StopAll();
  }
}

/// The dialogs that all screens share would stay over the next one, and call back into the one that has opened them.
void DismissSharedDialogs() {
  ModalManager& dialogs = *ModalManager::Instance();
  const Node* root = dialogs.Root() ? dialogs.Root()->Find(ModalManager::kCommonModalRootName) : nullptr;
  if (!root) return;
  if (Component* item = dialogs.ItemModal()) item->StopAll();  // it shows itself once its picture is there
  for (UI::ModalObject* dialog : root->GetAllBelow<UI::ModalObject>()) {
    dialog->ClearHideEndEvent();
    if (dialog->IsShow()) dialog->Hide();
    dialogs.PopStackModal(*dialog);
  }
}

void LeaveScreen() {
  ModalManager::Instance()->SetOverlay(false);
  CommonHeaderManager::Instance()->SetMenuBtnEvent({});
}

int OpenScenes() {
  return static_cast<int>(std::ranges::count_if(Scenes::All(), [](const auto& scene) { return !scene->IsClosing(); }));
}

SCENE ToScene(const std::string& name) { return ParseEnum<SCENE>(name, true).value_or(SCENE::None); }

}  // namespace

TransitionSceneManager::TransitionSceneManager() = default;

void TransitionSceneManager::OnCreate() {
  if (!BecomeInstance()) return;
  // The first scene is on its way: its name is known, its objects come later.
  const Entry first = TransitionScene::Create(Scenes::Active().Name());
  PushStack(first);
  Start(BindSceneBase(first));
}

Task<> TransitionSceneManager::Transition(Entry request) { co_await Start(Run(Replace(request, true))); }
Task<> TransitionSceneManager::PushTransition(Entry request) { co_await Start(Run(Push(request))); }
Task<> TransitionSceneManager::PopTransition() { co_await Start(Run(Pop())); }

/// A move that fails would leave a dead screen behind the overlay.
Task<> TransitionSceneManager::Run(Task<> move) {
  try {
    co_await move;
  } catch (const std::exception& e) {
    Log::Error(std::string("scene move: ") + e.what());
    BaseController::ShowFailure();
  }
}

// Before the move's own overlay. One that the caller has shown would hide the question.
Task<bool> TransitionSceneManager::AskToSave(bool onlyTop) {
  co_await While([this] { return m_Transition; });
  if (LoadingManager::Instance()->GetErrorModal()->IsLeaving()) co_return true;
  const std::vector<Entry> open = m_TransitionSceneStack;
  std::vector<Entry> asking;
  for (const Entry& screen : open) {
    // The present screen's home menu has asked before it opened.
    const bool isLeftOut = screen == open.back() ? CommonHeaderManager::Instance()->IsShowHomeMenu() : onlyTop;
    if (!isLeftOut && screen->m_AskToSave && screen->m_SceneBase) asking.push_back(screen);
  }
  if (asking.empty()) co_return true;
  for (const Entry& screen : asking) co_await screen->m_AskToSave();
  co_await While([this] { return m_Transition; });
  co_return open == m_TransitionSceneStack;
}

Task<> TransitionSceneManager::Replace(Entry request, bool clearStack) {
  if (clearStack && !co_await AskToSave(false)) co_return;
  co_await While([this] { return m_Transition; });
  m_Transition = true;
  {
    const Guard release([this] { m_Transition = false; });
    RequireScene(request);
    // An error's way out may leave a paused battle, and the overlay fades in the game's time.
    if (World::Get().TimeScale() == 0) World::Get().SetTimeScale(1);
    if (request->m_ShowLoading) co_await LoadingManager::Instance()->ShowAsync(request->m_LoadingParam);
    SubtutorialManager* help = SubtutorialManager::Instance();
    co_await While([help] { return help->IsShowing(); });
    if (help->IsDisp()) {
      help->HideWithoutReadProcess();
      co_await While([help] { return help->IsDisp(); });
    }
    for (const auto& scene : Scenes::All()) StopTasks(*scene);
    World::Get().SetTimeScale(1);  // a battle has a speed of its own
    DismissSharedDialogs();
    LeaveScreen();
    const SCENE left = NowScene();
    if (clearStack) {
      ClearStack();
    } else {
      for (const Entry& entry : m_TransitionSceneStack) entry->SetSceneBase(nullptr);
    }
    co_await request->BeforeTransitionEvent;
    ResourceManager::Instance()->ReleaseLocalResourceAll(left);
    if (CommonHomeMenuObject* menu = CommonHeaderManager::Instance()->GetCommonHomeMenuObject()) Start(menu->Reload());
    // On the stack before activation: the new screen's creation hooks ask for the present scene.
    co_await Load(request, LoadMode::Single, [&] {
      if (clearStack) PushStack(request);
    });
    m_HasBeenHome = NowScene() == SCENE::Home || (m_HasBeenHome && NowScene() != SCENE::Title);
    Start(BindSceneBase(request));
    co_await request->AfterTransitionEvent;
  }
  CommonHeaderManager::Instance()->SetInteractableBtn(true);
  CommonHeaderManager::Instance()->SetMenuBtnEvent({});
}

Task<> TransitionSceneManager::Push(Entry request) {
  const bool additive = request->m_LoadSceneMode == LoadMode::Additive;
  if (!additive && !co_await AskToSave(false)) co_return;
  co_await While([this] { return m_Transition; });
  m_Transition = true;
  {
    const Guard release([this] { m_Transition = false; });
    if (m_TransitionSceneStack.empty() || (additive && IsStackSceneName(request->m_SceneName))) co_return;
    RequireScene(request);
    const Entry below = m_TransitionSceneStack.back();
    PushStack(request);
    if (request->m_ShowLoading) co_await LoadingManager::Instance()->ShowAsync(request->m_LoadingParam);
    if (!additive) DismissSharedDialogs();
    LeaveScreen();
    co_await request->BeforeTransitionEvent;
    co_await Load(request, request->m_LoadSceneMode, [&] {
      request->m_PopSceneName = below->m_SceneName;
      // Two screens of one name share the root: the new one ends what is left in it.
      if (below->m_SceneName != request->m_SceneName) ModalManager::Instance()->HideModalRoot(below->m_SceneName);
      if (additive && request->m_PushHideForPopScene && below->m_SceneBase) below->m_SceneBase->Hide();
    });
    Start(BindSceneBase(request));
    co_await request->AfterTransitionEvent;
  }
  CommonHeaderManager::Instance()->SetInteractableBtn(true);
}

Task<> TransitionSceneManager::Pop() {
  co_await While([this] { return m_Transition; });
  // Only now is it known how many screens the moves before have left.
  if (m_TransitionSceneStack.size() < 2) {
    co_await Replace(TransitionScene::Create("Home"), true);
    co_return;
  }
  if (!co_await AskToSave(true)) co_return;
  m_Transition = true;
  Entry reload;
  {
    const Guard release([this] { m_Transition = false; });
    const Entry closed = m_TransitionSceneStack.back();
    m_TransitionSceneStack.pop_back();
    m_PopSceneName = closed->m_SceneName;
    if (closed->m_ShowLoading) co_await LoadingManager::Instance()->ShowAsync(closed->m_LoadingParam);
    if (const Scene* scene = Scenes::Find(closed->m_SceneName)) StopTasks(*scene);
    EndDialogs(closed->m_SceneName);
    DismissSharedDialogs();
    LeaveScreen();
    const Entry top = m_TransitionSceneStack.back();
    if (closed->m_LoadSceneMode == LoadMode::Additive && OpenScenes() > 1) {
      Scenes::Unload(closed->m_SceneName);
      ModalManager::Instance()->ShowModalRoot(top->m_SceneName);
      if (ISceneBase* screen = top->m_SceneBase.Get()) {
        if (closed->m_PushHideForPopScene) screen->Show();
        dynamic_cast<Component&>(*screen).Start(screen->OnReturn());
      } else {
        Start(LoadingManager::Instance()->HideAsync());
      }
    } else {
      // It had taken the place of the one below, which is loaded again from scratch.
      reload = TransitionScene::Create(closed->m_PopSceneName);
      if (top->m_SceneName == reload->m_SceneName) {
        PopStack();
        reload->m_PopSceneName = top->m_PopSceneName;
      }
      PushStack(reload);
    }
  }
  if (reload) co_await Replace(reload, false);
  CommonHeaderManager::Instance()->SetInteractableBtn(true);
}

Task<> TransitionSceneManager::BindSceneBase(Entry entry) {
  // By name: the scene that start-up sees is an empty one, which the first load replaces.
  co_await Until([this, entry] {
    const Scene* scene = Scenes::Find(entry->m_SceneName);
    return (scene && !scene->Roots().empty()) ||
           std::ranges::find(m_TransitionSceneStack, entry) == m_TransitionSceneStack.end();
  });
  const Scene* scene = Scenes::Find(entry->m_SceneName);
  ISceneBase* screen = scene ? scene->Find<ISceneBase>() : nullptr;
  entry->SetSceneBase(screen);
  if (!screen || entry->m_LoadSceneMode != LoadMode::Additive || !entry->m_TouchBlock) co_return;
  if (Camera* camera = screen->GetMainCamera()) m_TouchBlockCanvas->AttachTo(*camera);
}

void TransitionSceneManager::PushStack(const Entry& entry) {
  if (ModalManager* dialogs = ModalManager::Instance()) dialogs->CreateSceneModalRoot(entry->m_SceneName);
  // A request may have opened an earlier screen.
  entry->m_BackButtonEvent = nullptr;
  entry->m_AskToSave = nullptr;
  m_TransitionSceneStack.push_back(entry);
}

void TransitionSceneManager::PopStack() {
  EndDialogs(m_TransitionSceneStack.back()->m_SceneName);
  m_TransitionSceneStack.pop_back();
}

void TransitionSceneManager::ClearStack() {
  for (const Entry& entry : m_TransitionSceneStack) EndDialogs(entry->m_SceneName);
  m_TransitionSceneStack.clear();
}

SCENE TransitionSceneManager::NowScene() const {
  return m_TransitionSceneStack.empty() ? SCENE::None : ToScene(m_TransitionSceneStack.back()->m_SceneName);
}

ISceneBase* TransitionSceneManager::NowSceneBase() const {
  return m_TransitionSceneStack.empty() ? nullptr : m_TransitionSceneStack.back()->m_SceneBase.Get();
}

SCENE TransitionSceneManager::PopSceneName() const { return ToScene(m_PopSceneName); }

bool TransitionSceneManager::IsStackSceneName(const std::string& sceneName) const {
  return std::ranges::any_of(m_TransitionSceneStack, [&](const Entry& e) { return e->m_SceneName == sceneName; });
}

void TransitionSceneManager::SetNowSceneBase(ISceneBase* sceneBase) {
  if (!m_TransitionSceneStack.empty()) m_TransitionSceneStack.back()->SetSceneBase(sceneBase);
}

bool TransitionSceneManager::IsDefinedOnNowSceneAndroidBackBtn() const {
  const ISceneBase* screen = NowSceneBase();
  return screen && screen->HasAndroidBackBtn();
}

void TransitionSceneManager::OnNowSceneAndroidBackBtn() {
  if (ISceneBase* screen = NowSceneBase()) screen->OnAndroidBackBtn();
}

}  // namespace Tessmoor::Rix

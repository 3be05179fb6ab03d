/*
 * Records touches, plays them back, and taps random points on the screen, controlled by buttons
 * found by name or by held keys. Each of the three jobs is a task that moves on frame by frame,
 * and the button handlers start the tasks and switch the visible buttons. Playback and random
 * touching both tap through onePlay; random touches are handed to a running recording through
 * infoRndTouch and is_rnd_click. OnStopBtn is the common way back to the idle state, and it keeps
 * the recorded list for playback.
 */
#include "ui/AutoTouchManager.h"

#include "base/Random.h"
#include "base/Text.h"
#include "engine/platform/Device.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/ui/Screen.h"

namespace Tessmoor {

using namespace Engine;

AutoTouchManager::AutoTouchManager() = default;

static double Now() { return World::Get().GetClock().realTime; }

static void ShowNode(const Ref<Node>& node, bool show) {
  if (node) node->SetActive(show);
}

/// Where the first finger or the mouse went down in this frame.
static std::optional<Vec2> Pressed() {
  for (const Touch& touch : Input::Touches()) {
    if (touch.finger == 0 && touch.phase == TouchPhase::Began) return touch.position;
  }
  return {};
}

void AutoTouchManager::OnCreate() {
  if (!BecomeInstance()) return;
  // Gives back the node even if it has no button, and null if there is no such node; ShowNode
  // accepts both.
  const auto find = [this](const char* name, void (AutoTouchManager::*action)()) {
    Node* node = Node::FindInWorld(name, &GetNode());
    if (Button* button = node ? node->Get<Button>() : nullptr) {
      button->onClick.Add([this, action] { (this->*action)(); });
    }
    return node;
  };
  recordBtn = find("AT_RecordBtn", &AutoTouchManager::OnRecordBtn);
  playBtn = find("AT_PlayBtn", &AutoTouchManager::OnPlayBtn);
  rndTouchBtn = find("AT_RndTouchBtn", &AutoTouchManager::OnRandomPlay);
  stopBtn = find("AT_StopBtn", &AutoTouchManager::OnStopBtn);
  pauseBtn = find("AT_PauseBtn", &AutoTouchManager::OnPauseBtn);
  touchImagePos = Node::FindInWorld("AT_TouchImagePos", &GetNode());
  if (const Node* camera = Node::FindInWorld("AT_Camera", &GetNode())) cameraAutoTouch = camera->Get<Camera>();
  // Sets up the idle look. It does not touch the marker, which is hidden separately.
  OnStopBtn();
  ShowNode(touchImagePos, false);
}

void AutoTouchManager::OnFrame() {
  // A negative speed would run the playback time backwards; zero holds it still.
  playSpeed = std::max(0.0f, playSpeed.Get());
  // Keys count only in a frame in which a press begins, so a key is held while tapping.
  if (!Pressed()) return;
  if (Device::IsKeyDown("O")) OnRecordBtn();
  if (Device::IsKeyDown("P")) OnPlayBtn();
  if (Device::IsKeyDown("R")) OnRandomPlay();
  if (Device::IsKeyDown("Left Shift")) OnStopBtn();
  if (Device::IsKeyDown("Left GUI")) OnPauseBtn();
}

void AutoTouchManager::OnRecordBtn() {
  if (!m_Record.IsRunning()) m_Record = Start(Record());
  ShowNode(recordBtn, false);
  ShowNode(playBtn, false);
  // Random touching stays on offer while recording, so that its touches can be recorded too.
  ShowNode(rndTouchBtn, true);
  ShowNode(stopBtn, true);
}

void AutoTouchManager::OnPlayBtn() {
  m_IsPaused = false;
  for (const auto& button : {recordBtn, playBtn, rndTouchBtn}) ShowNode(button, false);
  for (const auto& button : {stopBtn, pauseBtn, touchImagePos}) ShowNode(button, true);
  // After a pause the task is still running, so clearing the flag above is enough to go on from
  // the same place.
  if (!m_Play.IsRunning()) m_Play = Start(Play());
}

void AutoTouchManager::OnRandomPlay() {
  if (!m_RndTouch.IsRunning()) m_RndTouch = Start(RandomTouch());
  for (const auto& button : {recordBtn, playBtn, rndTouchBtn}) ShowNode(button, false);
  for (const auto& button : {stopBtn, touchImagePos}) ShowNode(button, true);
}

void AutoTouchManager::OnStopBtn() {
  for (TaskHandle* task : {&m_Record, &m_Play, &m_RndTouch}) {
    Stop(*task);
    *task = {};
  }
  is_rnd_click = m_IsPaused = false;
  for (const auto& button : {recordBtn, playBtn, rndTouchBtn}) ShowNode(button, true);
  for (const auto& button : {stopBtn, pauseBtn}) ShowNode(button, false);
}

void AutoTouchManager::OnPauseBtn() {
  // Only playback can be paused. The play button comes back as the way to resume.
  if (!m_Play.IsRunning()) return;
  m_IsPaused = true;
  ShowNode(playBtn, true);
  ShowNode(pauseBtn, false);
}

void AutoTouchManager::AddRecord(Vec3 at, const Node* object, double since) {
  // Stores seconds since the recording began, not the gap to the previous touch.
  record_info.push_back({at, Now() - since});
  Log::Info(Rix::Fill("{0} {1} {2} {3}", std::to_string(at.x), std::to_string(at.y),
                      object ? object->Name() : std::string("UI部品なし"), std::to_string(record_info.back().sec)));
}

Task<> AutoTouchManager::Record() {
  const double since = Now();
  record_info.clear();
  while (true) {
    if (const auto at = Pressed()) {
      // A real press goes first. A random touch in the same frame keeps its flag and is taken on a
      // later frame.
      AddRecord(Vec3(*at), TouchAt(*at), since);
    } else if (std::exchange(is_rnd_click, false)) {
      AddRecord(infoRndTouch.touchPos, infoRndTouch.touchObject.Get(), since);
    }
    co_await NextFrame();
  }
}

Task<> AutoTouchManager::Play() {
  double time = 0, last = Now();
  for (size_t next = 0; next < record_info.size();) {
    co_await NextFrame();
    const double now = Now();
    // Recorded time advances by real time times the speed: at speed 2, a touch stored at 3 seconds
    // is due after about 1.5.
    if (!m_IsPaused) time += (now - last) * playSpeed;
    // Updated during a pause as well, or the whole break would be added on resuming.
    last = now;
    // At most one touch is played per frame; when several are due, the rest follow on the next
    // frames.
    if (time <= record_info[next].sec) continue;
    const Vec2 at = record_info[next++].mousePos.XY();
    onePlay(at);
    PlaceMarker(at);
  }
  // This task has to end before its handle goes.
  Start([](AutoTouchManager* self) -> Task<> {
    co_await NextFrame();
    self->OnStopBtn();
  }(this));
}

Task<> AutoTouchManager::RandomTouch() {
  const auto between = [](float least, float most) {
    // Whole pixels only, with fractions cut off. A reversed range shrinks to its lower bound: 50
    // and 20 give 50 and 50.
    return static_cast<float>(Rix::Random::Range(static_cast<int>(least), static_cast<int>(std::max(least, most))));
  };
  while (true) {
    co_await Seconds(rndTouchSec);
    // A maximum of zero in both directions stands for the whole screen.
    const Vec2 least = rndTouchPosMin, most = rndTouchPosMax.Get() == Vec2() ? Screen::Pixels() : rndTouchPosMax.Get();
    const Vec2 at{between(least.x, most.x), between(least.y, most.y)};
    infoRndTouch = {onePlay(at), Vec3(at)};
    is_rnd_click = true;
    PlaceMarker(at);
  }
}

Node* AutoTouchManager::onePlay(Vec2 pixels) {
  for (Node* node : AllTouchedAt(pixels)) {
    // The marker lies where the last touch was and must not catch the next one. The first other
    // node decides: if no button is found from it upwards, nothing is tapped, even if a later node
    // has one.
    if (node == touchImagePos.Get()) continue;
    const Button* button = node->GetAbove<Button>();
    if (!button) return nullptr;
    // Held as a reference because a click may remove the button before its node is returned.
    const Ref<Node> target = &button->GetNode();
    Input::Tap(*target);
    return target.Get();
  }
  return nullptr;
}

void AutoTouchManager::PlaceMarker(Vec2 pixels) {
  if (!touchImagePos || !cameraAutoTouch) return;
  touchImagePos->SetWorldPosition(cameraAutoTouch->PixelsToWorld(pixels));
  const Vec3 at = touchImagePos->LocalPosition();
  // Drops the depth that comes from the camera conversion and keeps the marker in its parent's
  // plane.
  touchImagePos->SetLocalPosition({at.x, at.y, 0});
}

}  // namespace Tessmoor

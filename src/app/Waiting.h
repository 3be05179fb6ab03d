#pragma once
// What keeps the player waiting, in forms that end on every way out.
#include "media/LoadingParam.h"
#include "net/HttpManager.h"

namespace Tessmoor::Rix {

class LoadingManager;
class TouchManager;

/// The loading overlay for the length of a scope: `Overlay overlay = co_await Overlay::Show();`
/// It goes with the last of its guards. One that a scene move or a screen's set-up has shown is theirs to take away.
class [[nodiscard]] Overlay {
 public:
  /// Keeps nothing.
  Overlay();
  static Task<Overlay> Show(LoadingParam param = LoadingParam::Transparent(0));
  /// Shows it for the set-up or scene move that follows at once, which takes it away.
  static Task<> Cover(LoadingParam param = {});
  /// One guard more.
  Overlay(const Overlay& other);
  Overlay& operator=(Overlay other);
  ~Overlay();

  /// Lets go before the scope ends, and waits for the fade.
  Task<> Hide();
  /// The overlay stays for the scene move that follows.
  void HandOn();

 private:
  /// The manager when this guard was the last to keep the overlay.
  LoadingManager* LetGo();

  Ref<LoadingManager> m_Manager;
  int m_Showing = 0;
};

/// No tap reaches anything for the length of a scope. The block ends with the last of its guards.
class [[nodiscard]] TouchBlock {
 public:
  TouchBlock();
  TouchBlock(const TouchBlock&) = delete;
  ~TouchBlock();

 private:
  Ref<TouchManager> m_Manager;
};

/// Runs the task under the overlay, which is gone when the result is there.
template <class T>
Task<T> UnderOverlay(Task<T> task, LoadingParam param = LoadingParam::Transparent(0)) {
  Overlay overlay = co_await Overlay::Show(param);
  if constexpr (std::is_void_v<T>) {
    co_await task;
    co_await overlay.Hide();
  } else {
    T result = co_await task;
    co_await overlay.Hide();
    co_return std::move(result);
  }
}

/// A screen's call to the server, under the overlay. None when it has failed; the player has been told then.
template <class Answer>
Task<std::optional<Answer>> CallServer(std::shared_ptr<Connection> con,
                                       LoadingParam param = LoadingParam::Transparent(0)) {
  return UnderOverlay(HttpManager::Instance()->Fetch<Answer>(std::move(con)), param);
}

}  // namespace Tessmoor::Rix

#pragma once
#include <atomic>
#include <functional>
#include <memory>
#include <optional>

#include "engine/Task.h"

namespace Engine {

namespace Detail {
/// Runs on the background thread, after what was added before. At the program's end all of it is still done.
void AddWork(std::function<void()> work);

template <class T>
struct WorkResult {
  std::optional<T> value;
  std::exception_ptr error;
  std::atomic<bool> done = false;
};
}  // namespace Detail

/// Does a piece of work on the background thread and goes on with its result in the task step of a later frame:
/// `std::string bytes = co_await OnWorker([path] { return Files::Read(path); });`
/// Work that is handed over gets done, also when the task that waits for it has ended. Its error comes out of the wait.
/// The work touches nothing but what it captured, and files.
template <class F>
Task<std::invoke_result_t<F>> OnWorker(F work) {
  using T = std::invoke_result_t<F>;
  constexpr bool kNoValue = std::is_void_v<T>;
  auto result = std::make_shared<Detail::WorkResult<std::conditional_t<kNoValue, bool, T>>>();
  Detail::AddWork([result, work = std::move(work)]() mutable {
    try {
      if constexpr (kNoValue) {
        work();
      } else {
        result->value = work();
      }
    } catch (...) {
      result->error = std::current_exception();
    }
    result->done.store(true, std::memory_order_release);
  });
  do {
    co_await NextFrame();
  } while (!result->done.load(std::memory_order_acquire));
  if (result->error) std::rethrow_exception(result->error);
  if constexpr (!kNoValue) co_return std::move(*result->value);
}

/// For work that can't leave the game's own thread: shares a few milliseconds of each frame after `since` among all who
/// ask. Runs the work, or returns false: ask again in the next frame.
bool WorkInFrame(uint64_t since, const std::function<void()>& work);

}  // namespace Engine

/*
 * Runs handed-over work on one background thread, in the order it was added, and rations work that
 * has to stay on the calling thread. AddWork feeds the queue, and FinishWork waits until the queue
 * has passed a marker. WorkInFrame uses no thread: it runs the work directly as long as the frame
 * has time left.
 */
#include "engine/Worker.h"

#include <SDL2/SDL_thread.h>

#include <chrono>
#include <condition_variable>
#include <deque>
#include <future>
#include <mutex>
#include <thread>

#include "engine/Lockstep.h"
#include "engine/World.h"

namespace Engine {

namespace {

bool s_HasWork = false;  // since it was last waited for

class Thread {
 public:
  ~Thread() {
    {
      std::lock_guard lock(m_Mutex);
      m_End = true;
    }
    m_Wake.notify_one();
    m_Thread.join();
  }
  void Add(std::function<void()> work) {
    {
      std::lock_guard lock(m_Mutex);
      m_Work.push_back(std::move(work));
    }
    m_Wake.notify_one();
  }

 private:
  void Run() {
    std::unique_lock lock(m_Mutex);
    while (true) {
      m_Wake.wait(lock, [this] { return m_End || !m_Work.empty(); });
      // An empty queue after the wait means that m_End is set. Work still queued is therefore done
      // before the thread ends.
      if (m_Work.empty()) return SDL_TLSCleanup();  // decoding a picture leaves a place for its errors
      auto work = std::move(m_Work.front());
      m_Work.pop_front();
      // Unlocked while the work runs, so that Add doesn't have to wait for it.
      lock.unlock();
      work();
      // Frees what the work captured before the lock is taken again; a destructor that adds work
      // would otherwise block on it.
      work = nullptr;
      lock.lock();
    }
  }

  std::mutex m_Mutex;
  std::condition_variable m_Wake;
  std::deque<std::function<void()>> m_Work;
  bool m_End = false;
  std::thread m_Thread{&Thread::Run, this};  // last: begins when all else is there
};

}  // namespace

void Detail::AddWork(std::function<void()> work) {
  static Thread thread;
  s_HasWork = true;
  thread.Add(std::move(work));
}

void Lockstep::FinishWork() {
  if (!s_HasWork) return;
  const auto reached = std::make_shared<std::promise<void>>();
  // The queue keeps its order, so once this marker runs all earlier work is done. Shared ownership
  // keeps the promise alive while either side still uses it.
  Detail::AddWork([reached] { reached->set_value(); });
  reached->get_future().wait();
  s_HasWork = false;
}

bool WorkInFrame(uint64_t since, const std::function<void()>& work) {
  using Clock = std::chrono::steady_clock;
  static uint64_t s_Frame = 0;
  static Clock::duration s_Spent{};
  const uint64_t frame = World::Get().GetClock().frame;
  if (frame <= since) return false;
  if (frame != s_Frame) {
    s_Frame = frame;
    s_Spent = {};
  }
  const bool isShared = !Lockstep::Get().on || Lockstep::Get().decodes;
  // The time is checked before the work, not during it: after 5 ms a piece of 10 ms still runs,
  // and then the frame is used up. Without sharing, the timing has no say in what runs.
  if (isShared && s_Spent > std::chrono::milliseconds(6)) return false;
  const auto begin = Clock::now();
  work();
  s_Spent += Clock::now() - begin;
  return true;
}

}  // namespace Engine

#include "engine/Worker.h"

#include <SDL2/SDL_thread.h>

#include <condition_variable>
#include <deque>
#include <future>
#include <mutex>
#include <thread>

#include "engine/Lockstep.h"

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
      if (m_Work.empty()) return SDL_TLSCleanup();  // decoding a picture leaves a place for its errors
      auto work = std::move(m_Work.front());
      m_Work.pop_front();
      lock.unlock();
      work();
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
  Detail::AddWork([reached] { reached->set_value(); });
  reached->get_future().wait();
  s_HasWork = false;
}

}  // namespace Engine

#pragma once
#include <memory>
#include <vector>

#include "engine/Component.h"
#include "engine/Event.h"

namespace Tessmoor::Rix::Common {

/// Tasks composed like tweens: inserted steps run side by side, each from its own time on; when all of them have ended
/// the appended ones run one after another, and then the completion actions.
///   co_await CoroutineSequence::Create(this)->Insert(0, LoadData())->Insert(0,
///   LoadPictures())->Append(Show())->Play();
/// It keeps itself alive while it runs. A step that fails never ends: nothing after it runs.
class CoroutineSequence : public std::enable_shared_from_this<CoroutineSequence> {
 public:
  using Ptr = std::shared_ptr<CoroutineSequence>;
  /// Its tasks run on `owner` and end with it.
  static Ptr Create(Component* owner);

  /// `atPosition`: seconds of game time from the start.
  Ptr Insert(float atPosition, Task<> task);
  Ptr Insert(float atPosition, Ptr sequence);
  Ptr InsertCallback(float atPosition, std::function<void()> action);
  Ptr Append(Task<> task);
  Ptr Append(Ptr sequence);
  Ptr AppendCallback(std::function<void()> action);
  Ptr AppendInterval(float seconds);
  Ptr OnCompleted(std::function<void()> action);

  TaskHandle Play();
  /// Ends everything that it has started and empties it. The completion actions stay and don't run.
  void Stop();

 private:
  struct InsertedEnumerator {
    float atPosition;
    Task<> task;
  };
  static Task<> Run(Ptr self);
  void Keep(const TaskHandle& task, int stops);
  static Task<> RunInserted(InsertedEnumerator step, std::shared_ptr<int> left);

  std::vector<InsertedEnumerator> m_InsertedEnumerators;
  std::vector<Task<>> m_AppendedEnumerators;
  Event<> m_OnCompleted;
  Ref<Component> m_Owner;
  std::vector<TaskHandle> m_Coroutines;
  std::vector<Ptr> m_Sequences;  // those that were taken in whole
  int m_Stops = 0;
};

}  // namespace Tessmoor::Rix::Common

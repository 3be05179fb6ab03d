#pragma once
#include <functional>
#include <string>
#include <vector>

#include "app/SubtutorialRecords.h"
#include "base/SingletonComponent.h"
#include "core/definitions/SceneNames.h"
#include "core/records/Notify.h"
#include "core/records/PlayerRecords.h"
#include "engine/Tween.h"
#include "engine/draw/Texture.h"

namespace Engine {
class Image;
}

namespace Tessmoor::Rix {

class Connection;
class SubtutorialObject;

/// The help slides that a feature screen shows on the first visit and on demand:
///   if (!help->IsReadSubtutorial(SubtutorialKind::Unit)) {
///     co_await help->Show(SubtutorialKind::Unit);
///     co_await While([help] { return help->IsDisp(); });
///   }
class SubtutorialManager : public SingletonComponent<SubtutorialManager> {
 public:
  struct ReadSubtutorial {
    using Request = ReadSubtutorialRequest;
  };

  SubtutorialManager();
  void OnCreate() override;

  // What the player has read, as the server keeps it: names of kinds, and "Event_" with an event's id.
  Task<> GetSubtutorialWWW();
  Task<> ReadSubtutorialWWW(std::string name);
  Task<> ReadSubtutorialWWW(Data::SubtutorialKind kind) { return ReadSubtutorialWWW(NameOf(kind)); }
  Task<> ReadSubtutorialWWW(int uniqueEventId) { return ReadSubtutorialWWW(NameOf(uniqueEventId)); }
  bool IsReadSubtutorial(const std::string& name) const;
  bool IsReadSubtutorial(Data::SubtutorialKind kind) const { return IsReadSubtutorial(NameOf(kind)); }
  bool IsReadSubtutorial(int uniqueEventId) const { return IsReadSubtutorial(NameOf(uniqueEventId)); }

  /// Nothing for a scene without help. These end when the window begins to open. Closing it records it as read.
  Task<> Show(SCENE scene);
  Task<> Show(Data::SubtutorialKind kind);
  /// Records nothing: who shows an event's overview does that.
  void ShowEventOverview(std::vector<Sprite> sprites, std::function<void()> closeEvent);
  /// Closes the window without recording it as read.
  void HideWithoutReadProcess();
  void InvokeOnClose();

  bool IsDisp() const;
  bool IsShow() const;
  bool IsShowing() const;
  void EnableOverlay(bool enable);

 private:
  static std::string NameOf(Data::SubtutorialKind kind) { return std::string(Data::SubtutorialExt::GetName(kind)); }
  static std::string NameOf(int uniqueEventId) { return "Event_" + std::to_string(uniqueEventId); }
  /// Each answer brings the whole read list.
  Task<> Fetch(std::shared_ptr<Connection> con);
  void Close(Data::SubtutorialKind kind);
  Task<> Report(Data::SubtutorialKind kind);

  Child<Image> m_Overlay{this, "SubtutorialCamera/SubtutorialCanvas/Overlay"};
  Child<SubtutorialObject> m_SubtutorialObject{
      this, "SubtutorialCamera/SubtutorialCanvas/Overlay/SubtutorialRoot/SubtutorialObject"};
  Data::TSubtutorial m_SubtutorialData;
  std::function<void()> m_CloseEvent;
  Tween m_OverlayFade;
};

}  // namespace Tessmoor::Rix

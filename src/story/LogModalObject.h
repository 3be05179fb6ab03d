#pragma once
#include <functional>

#include "core/records/StoryData.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Input.h"

namespace Engine {
class ScrollView;
}
namespace Tessmoor::Rix::UI {
class ModalObject;
}

namespace Tessmoor::Rix::PlayStory {

/// One line of the log.
class LogNode : public Component {
 public:
  LogNode();
  void SetData(const StoryLineData& line);
  void UpdateItem();

 private:
  Child<Text> m_NameText{this, "NameText"};
  Child<Text> m_SpeakText{this, "Speak/SpeakText"};
  std::string m_Speaker, m_Speech;
};

/// Tells a tap, on the log or beside it, from a drag that scrolls it.
class LogModalSlider : public Component, public IPressable {
 public:
  void Init(std::function<void()> onButtonAction) { m_OnButtonAction = std::move(onButtonAction); }
  void OnTap(const PointerEvent& event) override {
    if (!event.dragged && m_OnButtonAction) m_OnButtonAction();
  }

 private:
  std::function<void()> m_OnButtonAction;
};

/// What was said so far.
class LogModalObject : public Component {
 public:
  LogModalObject();
  void Init();
  /// Seen from the first `Show` on that reaches it.
  void AddNode(const StoryLineData& line);
  /// `logCount`: the index of the last line to list.
  Task<> Show(int logCount);

 private:
  Child<LogNode> m_PrefabNode{this, "LogNode"};
  Child<ScrollView> m_ScrollRect{this, "ScrollView"};
  Child<CanvasGroup> m_ScrollCanvasGroup{this, "ScrollView"};
  Child<LogModalSlider> m_LogModalSlider{this, ""};
  Ref<UI::ModalObject> m_ModalObject;
  std::vector<Ref<LogNode>> m_NodeList;  // by line
};

}  // namespace Tessmoor::Rix::PlayStory

#pragma once
#include "engine/ui/Graphic.h"

namespace Engine {
class Canvas;
class ScrollView;
}  // namespace Engine

namespace Tessmoor::Rix::Quest {
class QuestTalkCharaUI;
}

namespace Tessmoor::Rix::BeginnerMission {

class BeginnerMissionNode;

/// The list of missions, and beside it the character who speaks for the first one that is left.
class BeginnerMissionFrontObject : public Component {
 public:
  BeginnerMissionFrontObject();
  void Init();
  void Setup();
  /// After a reward has been received.
  void ReloadNode();
  void Show();
  void Hide();

 private:
  bool IsAllOver() const;

  Child<Canvas> m_Canvas{this, ""};
  Child<Quest::QuestTalkCharaUI> m_TalkChara{this, "TalkChara"};
  Child<BeginnerMissionNode> m_BeginnerMissionNode{this, "BeginnerMissionNode"};
  Child<ScrollView> m_BeginnerMissionScrollRect{this, "BeginnerMissionScrollRect"};
  std::vector<Ref<BeginnerMissionNode>> m_BeginnerMissionNodeList;
};

}  // namespace Tessmoor::Rix::BeginnerMission

#pragma once
#include "quest/EpisodeNode.h"

namespace Tessmoor::Rix::Quest {

/// A scroll view that doesn't roll on, and tells when it is let go.
class EpisodeWheel : public ScrollView {
 public:
  Engine::Event<> onGrab, onLetGo;
  Engine::Event<int> onTurn;  // by the mouse's wheel: to the next node (1) or the one before

  void OnDragBegin(const PointerEvent& event) override;
  void OnDragEnd(const PointerEvent& event) override;
  bool OnWheel(Vec2 steps) override;
};

/// The episodes of the chosen chapter on a wheel. The one on the origin line is current, and the map shows its place.
class QuestStoryEpisodeUI : public Component {
 public:
  using Action = std::function<void()>;
  enum class Step { None, Showed, Hiding };
  static constexpr float SCROLL_ALPHA_COFFICIENT = 0.75f;  // sic; of 255, for each unit of distance

  QuestStoryEpisodeUI();
  void Init();
  void Setup();
  void OnFrame() override;
  /// An episode that isn't listed stands for the last one. Without episodes nothing happens.
  Task<> Show(int32_t selectEpisodeId, bool isPlayOpenEffect, Action openEndAction);
  Task<> Hide();
  void OnNodeSelect(EpisodeNode& node);
  Task<> TargetEpisodeNode(Ref<EpisodeNode> node);
  void SelectEpisode(int32_t selectEpisodeId);
  /// Scrolls there and opens its stages. False when it isn't listed.
  Task<bool> SelectEpisodeAuto(int32_t selectEpisodeId);
  void OnScroll();
  void EnterSelected(int index);
  /// Snaps to the current node.
  Tween OnEndScroll();
  void ReflectionSelectedEpisode();
  void Deselect();
  void ShowCanvas();
  void HideCanvas();
  void SetDisp(bool visible);

 private:
  Task<> openEpisode(Ref<EpisodeNode> node, Action endAction);
  /// Bends and fades the nodes. Gives the one on the origin line, or -1.
  int Arrange();
  Tween MoveWheel(float y, double seconds);

  Child<Canvas> m_Canvas{this, "Story"};
  Child<CanvasGroup> m_CanvasGroup{this, "Story"};
  Child<Node> Compass{this, "Story/EpisodeCursor"}, ContainerOrigin{this, "Story/ContainerOrigin"};
  Child<Text> placeNameText{this, "Story/StagePos/Text"};
  Child<EpisodeWheel> m_ScrollRect{this, "Story/ScrollView"};
  Child<EpisodeNode> m_NodeTemplate{this, "Story/ScrollView/Viewport/Content/EpisodeNode"};
  std::vector<Ref<EpisodeNode>> nodeList;
  int beforeIndex = 0, selectIndex = 0;
  Vec2 currentMapPosition;
  float nodePosX = 0;  // on the origin line, within the wheel
  std::string placeName;
  Step m_Step = Step::None;
  Tween m_Move, m_Fade;
};

}  // namespace Tessmoor::Rix::Quest

/*
 * Runs the wheel of a chapter's episodes: Show fills the nodes and snaps to one, dragging, wheel
 * turns or taps move it, and Hide fades it out. Scrolling passes through OnScroll, where Arrange
 * finds the node on the origin line and EnterSelected stores its index, place name and map
 * position. Nothing of that reaches the text or the map until ReflectionSelectedEpisode, which
 * OnEndScroll calls when the selection has changed. m_Step keeps scroll reports quiet while the
 * wheel comes in and ignores them while it leaves.
 */
#include "quest/story/QuestStoryEpisodeUI.h"

#include "app/Waiting.h"
#include "media/SoundManager.h"
#include "quest/QuestStageUtility.h"
#include "quest/story/QuestDataManager.h"
#include "quest/story/QuestMapManager.h"

namespace Tessmoor::Rix::Quest {

constexpr char kCursorSe[] = "UI/QuestCursor";
// Added to the node's height to give the distance from one node to the next, so it has to match
// the column's real spacing or snaps stop off the line.
constexpr float kNodeGap = 10;

void EpisodeWheel::OnDragBegin(const PointerEvent& event) {
  // Raised before the base class starts its drag, so a snap still running is killed and doesn't
  // pull against the finger.
  onGrab();
  ScrollView::OnDragBegin(event);
}

void EpisodeWheel::OnDragEnd(const PointerEvent&) {
  EndDrag();
  onLetGo();
}

bool EpisodeWheel::OnWheel(Vec2 steps) {
  if (steps.y == 0) return false;
  onTurn(steps.y < 0 ? 1 : -1);
  return true;
}

QuestStoryEpisodeUI::QuestStoryEpisodeUI() = default;

void QuestStoryEpisodeUI::Init() {
  // The template is itself the first entry; Setup switches it off until Show fills it.
  nodeList = {m_NodeTemplate.Get()};
  m_ScrollRect->onScroll.Add([this](Vec2) { OnScroll(); });
  m_ScrollRect->onGrab.Add([this] { m_Move.Kill(); });
  m_ScrollRect->onLetGo.Add([this] {
    OnScroll();  // the last movement is reported only after the layout
    OnEndScroll();
  });
  m_ScrollRect->onTurn.Add([this](int way) {
    // Counts from beforeIndex, the last snap's target, because selectIndex follows the nodes
    // passing the line. Two quick turns from 2 thus lead to 3, then 4.
    EnterSelected(std::clamp(beforeIndex + way, 0, int(QuestDataManager::Instance()->GetEpisodes().size()) - 1));
    OnEndScroll();
  });
}

void QuestStoryEpisodeUI::Setup() {
  nodePosX = m_NodeTemplate->GetNode().LocalPosition().x;
  m_NodeTemplate->SetActive(false);
}

void QuestStoryEpisodeUI::OnFrame() {
  if (m_Step == Step::Showed) Arrange();  // a window that changes its shape sets the nodes in a straight column
}

Task<> QuestStoryEpisodeUI::Show(int32_t selectEpisodeId, bool isPlayOpenEffect, Action openEndAction) {
  const auto episodes = QuestDataManager::Instance()->GetEpisodes();
  if (episodes.empty()) co_return;
  int index = int(episodes.size()) - 1;
  for (size_t i = 0; i < episodes.size(); ++i) {
    const Ref<EpisodeNode> node = &NodeAt(nodeList, i);
    co_await node->ReflectionData(EpisodeNode::Type::Story, int(i) + 1, episodes[i]->id,
                                  [this, node] { OnNodeSelect(*node); });
    if (episodes[i]->id == selectEpisodeId) index = int(i);
  }
  const Ref<EpisodeNode> current = nodeList[size_t(index)];
  if (isPlayOpenEffect) current->Conceal();
  Arrange();
  ShowCanvas();
  Compass->SetTurn({0, 0, 30});
  TurnTo(Compass, {}, 0.16).SetDelay(0.18).SetEase(Ease::Linear);
  QuestMapManager::Instance()->ZoomMap(true);
  co_await SoundManager::Instance()->PreloadSe({kCursorSe});

  EnterSelected(index);
  const Tween snap = OnEndScroll();
  // OnEndScroll skips this when the index equals the previous one, yet a new chapter's episode at
  // that index has another place.
  ReflectionSelectedEpisode();
  co_await snap;
  // m_Step isn't Showed yet, so this last look at the line plays no cursor sound.
  OnScroll();
  m_Step = Step::Showed;
  if (isPlayOpenEffect) Start(openEpisode(current, std::move(openEndAction)));
}

Task<> QuestStoryEpisodeUI::openEpisode(Ref<EpisodeNode> node, Action endAction) {
  co_await Seconds(0.2);
  const TouchBlock block;
  // Shared with the callback, so the flag outlives whichever of the two ends first.
  const auto isOpen = std::make_shared<bool>();
  node->PlayOpenAnimation([isOpen] { *isOpen = true; });
  co_await Until([isOpen] { return *isOpen; });
  if (endAction) endAction();
}

int QuestStoryEpisodeUI::Arrange() {
  int onLine = -1;
  for (const Ref<EpisodeNode>& episode : nodeList) {
    Node& node = episode->GetNode();
    if (!node.IsActiveSelf()) continue;
    const float away = std::fabs(node.WorldPosition().y - ContainerOrigin->WorldPosition().y);
    const Vec3 at = node.LocalPosition();
    // A node 170 units off the line moves 85 sideways and gets alpha (255 - 127.5) / 255 = 0.5;
    // from 340 on it is invisible.
    node.SetLocalPosition({nodePosX + away * 0.5f, at.y, at.z});
    episode->SetAlpha(Clamp01((255 - SCROLL_ALPHA_COFFICIENT * away) / 255));
    if (away <= node.Size().y / 2) onLine = node.SiblingIndex();
  }
  return onLine;
}

void QuestStoryEpisodeUI::OnScroll() {
  // Hide moves the wheel to -200, which would otherwise select other episodes on the way.
  if (m_Step == Step::Hiding) return;  // the nodes fade out
  const int onLine = Arrange();
  if (onLine < 0) return;
  if (m_Step == Step::Showed && onLine != selectIndex) Start(SoundManager::Instance()->PlaySe(kCursorSe));
  EnterSelected(onLine);
}

void QuestStoryEpisodeUI::EnterSelected(int index) {
  const auto episodes = QuestDataManager::Instance()->GetEpisodes();
  if (index < 0 || index >= std::ssize(episodes)) return;
  selectIndex = index;
  placeName = episodes[size_t(index)]->place_name;
  currentMapPosition = episodes[size_t(index)]->map_pos;
}

Tween QuestStoryEpisodeUI::MoveWheel(float y, double seconds) {
  m_Move.Kill();
  return m_Move = LocalMoveYTo(m_ScrollRect->content, y, seconds);
}

Tween QuestStoryEpisodeUI::OnEndScroll() {
  if (std::exchange(beforeIndex, selectIndex) != selectIndex) ReflectionSelectedEpisode();
  // With nodes 100 high, index 2 rests at (100 + 10) * 2 = 220.
  return MoveWheel((m_NodeTemplate->GetNode().Size().y + kNodeGap) * float(selectIndex), 0.3);
}

void QuestStoryEpisodeUI::ReflectionSelectedEpisode() {
  placeNameText->SetText(placeName);
  QuestMapManager::Instance()->MoveMap(currentMapPosition);
}

void QuestStoryEpisodeUI::OnNodeSelect(EpisodeNode& node) {
  // The sibling index serves as the episode's index, so the nodes must stand under their parent in
  // episode order. A tap on the current node opens it; another is scrolled to first.
  if (node.GetNode().SiblingIndex() == selectIndex) return SelectEpisode(node.GetEpisodeID());
  Start(TargetEpisodeNode(&node));
}

Task<> QuestStoryEpisodeUI::TargetEpisodeNode(Ref<EpisodeNode> node) {
  EnterSelected(node->GetNode().SiblingIndex());
  co_await OnEndScroll();
  OnScroll();
}

void QuestStoryEpisodeUI::SelectEpisode(int32_t selectEpisodeId) {
  QuestStageUtility::AddSceneQuestStoryStage(selectEpisodeId);
}

Task<bool> QuestStoryEpisodeUI::SelectEpisodeAuto(int32_t selectEpisodeId) {
  const auto node = std::ranges::find_if(
      nodeList, [&](const auto& each) { return each->IsActive() && each->GetEpisodeID() == selectEpisodeId; });
  if (node == nodeList.end()) co_return false;
  co_await TargetEpisodeNode(*node);
  SelectEpisode(selectEpisodeId);
  co_return true;
}

Task<> QuestStoryEpisodeUI::Hide() {
  m_Step = Step::Hiding;
  co_await NextFrame();
  HideCanvas();
  MoveWheel(-200, 0.2);
  for (const Ref<EpisodeNode>& node : nodeList) node->DeactiveAfterHide();
  QuestMapManager::Instance()->MoveMap({});
  QuestMapManager::Instance()->ZoomMap(false);
}

void QuestStoryEpisodeUI::Deselect() {
  if (m_ScrollRect->content->LocalPosition().y < 0) MoveWheel(0, 0.01);
  QuestDataManager::Instance()->ResetSelectEpisode();
  QuestMapManager::Instance()->EnableMapBG();
  ReflectionSelectedEpisode();
}

void QuestStoryEpisodeUI::ShowCanvas() {
  m_Step = Step::None;
  // A fade-out still running would switch the canvas off at its end.
  m_Fade.Kill();
  SetDisp(true);
  m_CanvasGroup->alpha = 0;
  m_Fade = FadeTo(*m_CanvasGroup, 1, 0.2).SetDelay(0.24).SetEase(Ease::Linear);
}

void QuestStoryEpisodeUI::HideCanvas() {
  m_Fade.Kill();
  m_CanvasGroup->alpha = 1;
  m_Fade = FadeTo(*m_CanvasGroup, 0, 0.2).SetEase(Ease::Linear).OnComplete([this] { SetDisp(false); });
}

void QuestStoryEpisodeUI::SetDisp(bool visible) {
  m_Canvas->SetEnabled(visible);
  m_Canvas->takesTaps = visible;
}

}  // namespace Tessmoor::Rix::Quest

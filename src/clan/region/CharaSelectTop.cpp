/*
 * Runs a carousel of characters standing on an ellipse, where a node's angle decides its position,
 * shade, size and drawing order. `Setup` creates the nodes, waits for their pictures and only then
 * connects the buttons and the flick. A turn passes from `turnBy` through `CharaChange` to
 * `playCharaChange`, which moves all nodes by the same angle while input is locked.
 * `m_SelectedIdx` holds the front character throughout.
 */
#include "clan/region/CharaSelectTop.h"

#include "assets/ResourceManager.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::CharaSelect {

static float CharaScale(int64_t mCharaId) { return mCharaId == 36000 || mCharaId == 37000 ? 1.1f : 1.0f; }

template <class Detail>
void CharaSelectTop<Detail>::Init() {
  if (m_ModalObject) return;
  m_ModalObject = &MakeBareDialog(GetNode());
  m_ModalObject->SetCloseEvent([this] { Hide(); });
}

template <class Detail>
Task<> CharaSelectTop<Detail>::Setup(std::vector<Entry> charaSelectDataList,
                                     Ref<CharaSelectDetailModal<Detail>> detailModal, Action onSelect, Action onDecided,
                                     int bgId) {
  m_CharaSelectDataList = std::move(charaSelectDataList);
  // Nothing may follow for an empty list: the code below divides by the number of characters and
  // reads the selected entry.
  if (m_CharaSelectDataList.empty()) co_return;

  m_DeltaTheta = 360.0f / static_cast<float>(CharaNum());
  for (int i = 0; i < CharaNum(); ++i) {
    auto& node =
        *Node::Instantiate(*Resources::Template(CharaImageNode::kTemplate), m_CharaListTop).Get<CharaImageNode>();
    node.idx = i;
    node.mCharaId = m_CharaSelectDataList[i].mCharaId;
    // Angles run backwards so that adding i steps brings node i to 0, the front. Four characters
    // stand at 0, -90, -180 and -270.
    node.theta = -static_cast<float>(i) * m_DeltaTheta;
    node.LoadCharaImage(node.mCharaId);
    // Every node gets the action, but `CharaChange` leaves only the front one clickable.
    node.SetOnClick(onSelect);
    m_CharaImageList.emplace_back(&node);
    pseudoCharaImageDepth(node, node.theta);
  }
  // The loads were all started in the loop above and run side by side, so this takes about as long
  // as the slowest.
  for (const auto& node : m_CharaImageList) co_await Until([node] { return node->isLoadedCharaImg; });

  const auto left = [this] { leftAction(); };
  const auto right = [this] { rightAction(); };
  m_LeftButton->SetButtonOnClick(left);
  m_RightButton->SetButtonOnClick(right);
  m_CharaListSlider->SetSlideAction(left, right);
  // Going from the selected index to itself makes zero steps; the call is there to set the
  // clickable node and the introduction.
  CharaChange(m_SelectedIdx);

  ResourceManager& pictures = *ResourceManager::Instance();
  // These are the pictures the detail dialog shows, fetched ahead of its opening.
  for (const Entry& entry : m_CharaSelectDataList) co_await pictures.PreloadCharaIllustHome(entry.mCharaId);
  detailModal->SetOnDecideBtn(std::move(onDecided));
  co_await pictures.SetPicture(m_BackGround.Get(), PictureKind::Background, bgId);
}

template <class Detail>
void CharaSelectTop<Detail>::turnBy(int step) {
  // The direction is taken from the raw sum. From index 3 of 4, a step of +1 aims at 4, which lies
  // ahead, while 0 would look like a step back.
  CharaChange(clampSelectedIdx(m_SelectedIdx + step), IsClockwise(m_SelectedIdx, m_SelectedIdx + step), kSlideDuration);
  Start(playVoice(m_SelectedIdx));
}

template <class Detail>
Task<> CharaSelectTop<Detail>::FirstPlayVoice() {
  co_await Seconds(1);
  // Any voice lowers the flag, so a turn within the first second replaces this greeting.
  if (m_IsPlayFirstVoice && CharaNum() > 0) co_await playVoice(0);
}

template <class Detail>
Task<> CharaSelectTop<Detail>::playVoice(int idx) {
  m_IsPlayFirstVoice = false;
  co_await SoundManager::Instance()->PlayVoice(m_CharaSelectDataList[idx].mCharaId, RixDef::Voice::VoiceList::Gacha1,
                                               false);
}

template <class Detail>
void CharaSelectTop<Detail>::CharaChange(int selectIdx, bool isClockwise, float duration) {
  for (const auto& node : m_CharaImageList) node->SetClickEnable(node->idx == selectIdx);
  // Must come before the assignment below, since the old index is the start of the turn.
  Start(playCharaChange(isClockwise, m_SelectedIdx, selectIdx, duration));
  m_SelectedIdx = selectIdx;
}

template <class Detail>
Task<> CharaSelectTop<Detail>::playCharaChange(bool isClockwise, int fromIdx, int toIdx, float duration) {
  // Picks the way round the ring. With four characters, 0 to 3 clockwise turns 3 into -1, and 3 to
  // 0 the other way turns -3 into +1.
  int steps = toIdx - fromIdx;
  if (isClockwise && steps > 0) steps -= CharaNum();
  if (!isClockwise && steps < 0) steps += CharaNum();

  // Angles jump to their goal at once, so a second turn during the animation would start from
  // there and not from where the pictures are.
  m_LeftButton->SetInteractable(false);
  m_RightButton->SetInteractable(false);
  m_CharaListSlider->BeginSlideAction();
  for (const auto& node : m_CharaImageList) {
    playCharaImgChange(*node, node->theta + static_cast<float>(steps) * m_DeltaTheta, duration);
  }
  reflectIntroduction(m_CharaSelectDataList.at(toIdx));
  co_await Seconds(kSlideDuration);
  m_LeftButton->SetInteractable(true);
  m_RightButton->SetInteractable(true);
  m_CharaListSlider->FinishSlideAction();
}

/// The node's own angle is the goal at once; its picture follows.
template <class Detail>
void CharaSelectTop<Detail>::playCharaImgChange(CharaImageNode& node, float endTheta, float duration) {
  const auto from = [startTheta = std::exchange(node.theta, endTheta)](CharaImageNode&) { return startTheta; };
  const auto place = [this](CharaImageNode& moved, float theta) { pseudoCharaImageDepth(moved, theta); };
  Animate(node, from, place, endTheta, duration).SetEase(Ease::Linear);
}

template <class Detail>
void CharaSelectTop<Detail>::pseudoCharaImageDepth(CharaImageNode& node, float theta) {
  // The shift by 90 degrees puts the front at the lowest point. Angle 0 gives y = -kEllipseShort
  // and depth 0, angle 90 gives depth 0.5, and angle 180 gives depth 1.
  const float angle = (theta - 90) * 0.017453292f;
  const float y = kEllipseShort * std::sin(angle);
  const float depth = std::abs(y + kEllipseShort) / (2 * kEllipseShort);
  // With two characters the other one stands at 180, straight behind the front one. The shift
  // moves it aside and fades to nothing as it comes forward.
  const float aside = CharaNum() == 2 ? kAsideOfOneOther * depth : 0;
  node.GetNode().SetLocalPosition({kEllipseLong * (std::cos(angle) + aside), y, node.GetNode().LocalPosition().z});
  node.SetImageColor(1 - (1 - kFarthestDepthRgb) * depth);
  node.SetImageScale((1 - (1 - kFarthestDepthScale) * depth) * CharaScale(node.mCharaId));
  sortByDepth();
}

template <class Detail>
void CharaSelectTop<Detail>::sortByDepth() {
  // A copy is sorted, so the member list keeps the order of creation.
  auto nodes = m_CharaImageList;
  // The farthest node has the greatest y and comes first. Each is then made the last in turn,
  // which leaves the front one at the end, drawn over the others. Nodes at equal height keep their
  // order.
  std::ranges::stable_sort(nodes, std::greater(), [](const auto& node) { return node->GetNode().LocalPosition().y; });
  for (const auto& node : nodes) node->GetNode().SetLast();
}

template class CharaSelectTop<Clan::ClanRegionSelectDetailData>;

}  // namespace Tessmoor::Rix::CharaSelect

/*
 * Runs the lesson's layer over the battle: a talk window moved on by taps, a pulsing frame,
 * markers that follow their targets, and buttons lifted out of the battle's canvas onto a dark
 * overlay. `Init` has to come before any marker, since markers are copies of the two templates it
 * makes. Talks and lifted buttons share the overlay, and one camera serves the whole layer, its
 * depth set by the latest guide, marker or lift. Lifting new buttons first puts the old ones back
 * and removes their markers.
 */
#include "shell/tutorial/TutorialGuideManager.h"

#include "assets/PrefabResourceManager.h"
#include "assets/ResourceManager.h"
#include "battle/ui/BattleButtonManager.h"
#include "core/master/MasterDataManager.h"
#include "core/records/StoryData.h"
#include "shell/tutorial/TutorialBalloonFlow.h"
#include "story/TalkWindowObject.h"
#include "ui/ButtonExtension.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Tutorial {

using Battle::BattleButtonManager;

// Throws for an unknown name, so callers can use the node without a check. `ForceOnClick` does its
// own lookup and ignores a missing button.
static Node& BattleButton(const std::string& btnName) {
  const ButtonExtension* button = BattleButtonManager::Instance()->GetBtnObj(btnName);
  if (!button) throw std::runtime_error("the battle has no button " + btnName);
  return button->GetNode();
}

/// With the scales of all above it.
static Vec2 SizeOnCanvas(const Node& node) {
  // Climbs from the node itself to the nearest canvas, whose own scale is left out. A 100 x 40
  // button at scale 1.5, under a parent at scale 2, gives 300 x 120.
  Vec2 size = node.Size();
  for (const Node* above = &node; above && !above->Get<Canvas>(); above = above->Parent()) {
    size = size * above->Scale().XY();
  }
  return size;
}

TutorialGuideManager::TutorialGuideManager() = default;

void TutorialGuideManager::OnCreate() {
  m_BtnTrigger->onClick.Set([this] { OnTalkTap(); });
}

void TutorialGuideManager::Init() {
  const auto prefab = [this](const char* name) {
    Node* node = PrefabResourceManager::Instance()->InstantiatePrefab(PrefabTag::Battle, "Prefabs/TutorialBattle", name,
                                                                      &GetNode());
    node->SetActive(false);
    return node;
  };
  m_ArrowPrefab = prefab("TutorialArrow");
  m_CirclePrefab = prefab("TutorialCircle");
  m_Talks->Init();
  HideTalk();
  BattleButtonManager::Instance()->RemoveBtnOnClick(kRemoveOnClickName);
  BattleButtonManager::Instance()->SetInteractable(false, kRemoveOnClickName);
}

// --- talks ---

void TutorialGuideManager::PreloadCharaResourceImage(std::vector<int64_t> mCharaIds) {
  // Lowered before the loading starts, so that `isLoadedResource` doesn't still answer for an
  // earlier list.
  m_IsLoadedResource = false;
  Start(LoadPictures(std::move(mCharaIds)));
}

// Takes the list by value: the coroutine keeps its own copy over each `co_await`, where a
// reference could be left dangling. The pictures load one after another, and the flag rises after
// the last.
Task<> TutorialGuideManager::LoadPictures(std::vector<int64_t> mCharaIds) {
  ResourceManager& pictures = *ResourceManager::Instance();
  for (int64_t id : mCharaIds) {
    if (!pictures.IsAlreadyLoadCharaIllustHome(id)) co_await pictures.PreloadCharaIllustHome(id);
  }
  m_IsLoadedResource = true;
}

void TutorialGuideManager::ShowTalk(std::vector<TutorialTalk> talkDataArray, bool isForceFinishHide) {
  m_TalkDataArray = std::move(talkDataArray);
  m_IsForceFinishHide = isForceFinishHide;
  m_TalkDataIdx = m_TalkMessageIdx = 0;
  // Has to go before `DisplayMessage`: this switches the face picture on, and a message with face
  // 0 switches it off again.
  SetTalkVisible(true);
  DisplayMessage();
}

void TutorialGuideManager::HideTalk() { SetTalkVisible(false); }

void TutorialGuideManager::SetTalkVisible(bool visible) {
  m_IsShowTalk = visible;
  for (Image* image : {m_OverlayImg.Get(), m_CharaImg.Get(), m_FaceImg.Get()}) image->SetEnabled(visible);
  m_TalkWindow->SetActive(visible);
  m_BtnTrigger->SetActive(visible);
}

// Shows the message at the two indices, and does nothing when either is past its end, as after the
// last message or for an empty list. It doesn't wait for the preloading. A speaker without master
// data is named by question marks.
void TutorialGuideManager::DisplayMessage() {
  if (m_TalkDataIdx >= m_TalkDataArray.size()) return;
  const TutorialTalk& entry = m_TalkDataArray[m_TalkDataIdx];
  if (m_TalkMessageIdx >= entry.talkData.size()) return;
  const auto& [faceId, talk] = entry.talkData[m_TalkMessageIdx];
  const auto id = int64_t(entry.charaId);

  const ResourceManager& pictures = *ResourceManager::Instance();
  m_CharaImg->SetSprite(pictures.GetCharaIllustHome(id));
  m_FaceImg->SetSprite(faceId >= 1 ? pictures.GetCharaIllustFace(id, faceId) : Sprite());
  m_FaceImg->SetEnabled(faceId >= 1);
  const auto& chara = MasterDataManager::Instance()->GetMChara(id);
  Start(m_Talks->PlayTalk(int(PlayStory::TalkData::WindowType::Normal), chara ? chara->name : "？？？", talk,
                          kTalkFontSize));
}

// A tap during a message only skips it. After that, with a speaker of two messages and then one of
// a single message, taps take the indices from 0,0 to 0,1, then 1,0 and 2,0. At 2,0 nothing new is
// drawn; the next tap hides the talk, or without `m_IsForceFinishHide` just removes the tap area.
void TutorialGuideManager::OnTalkTap() {
  if (m_Talks->IsTarking()) return m_Talks->SkipTalk();
  // The last message stays for one more tap.
  if (m_TalkDataIdx >= m_TalkDataArray.size()) {
    m_BtnTrigger->SetActive(false);
    if (m_IsForceFinishHide) HideTalk();
    return;
  }
  if (++m_TalkMessageIdx >= m_TalkDataArray[m_TalkDataIdx].talkData.size()) {
    ++m_TalkDataIdx;
    m_TalkMessageIdx = 0;
  }
  DisplayMessage();
}

void TutorialGuideManager::SetCharaImgColor(Color color) {
  m_CharaImg->SetColor(color);
  m_FaceImg->SetColor(color);
}

// --- balloons ---

void TutorialGuideManager::ShowBalloon(const std::vector<BalloonGuide>& modalArray) {
  m_TutorialBalloonFlow->Show(modalArray);
}

bool TutorialGuideManager::IsFinishBalloon() const { return m_TutorialBalloonFlow->IsFinish(); }
void TutorialGuideManager::FinishBalloon() { m_TutorialBalloonFlow->Finish(); }

void TutorialGuideManager::ShowGuide(Node& target, CameraDepth depth) {
  SetCameraDepth(target, depth);
  m_GuideFrame->SetActive(true);
  // The size holds all the scales already, hence a scale of one. It is measured only here;
  // `Follow` tracks the position alone.
  m_GuideFrame->SetBtnSize(SizeOnCanvas(target), {1, 1, 1});
  m_GuideFrame->Play();
  m_GuideFrame->Follow(target, {});
}

// Switching the frame off kills its pulse through `OnDisable`, so `ShowGuide` has to call `Play`
// each time.
void TutorialGuideManager::HideGuide() { m_GuideFrame->SetActive(false); }

void TutorialGuideManager::SetCameraDepth(const Node& target, CameraDepth depth) {
  if (depth == CameraDepth::Force) {
    m_Camera->depth = kForceCameraDepth;
    return;
  }
  if (depth != CameraDepth::ObjCamera) throw std::invalid_argument(Fill("cameraDepth(={0}) is error", int(depth)));
  const Camera* camera = CameraAbove(target);
  if (!camera) throw std::runtime_error(Fill("not found canvas (obj:{0})", target.Name()));
  m_Camera->depth = camera->depth.Get();  // of equal ones the younger is on top
}

// --- the spotlight ---

void TutorialGuideManager::PickUpBtnWithCircle(const Names& btnNames, CameraDepth depth) {
  pickUpObj(btnNames, depth);
  for (const std::string& name : btnNames) ShowObjCircle(BattleButton(name), depth).HideFinger();
}

void TutorialGuideManager::PickUpBtnWithArrow(const Names& btnNames, const std::vector<ArrowKind>& kinds,
                                              CameraDepth depth) {
  pickUpObj(btnNames, depth);
  for (size_t i = 0; i < btnNames.size(); ++i) ShowObjArrow(BattleButton(btnNames[i]), kinds.at(i), depth);
}

void TutorialGuideManager::pickUpObj(const Names& btnNames, CameraDepth depth) {
  BackPickedObj();
  m_OverlayImg->SetEnabled(true);
  // Must come before the lift: under `m_PickUpTop` a button no longer leads to the battle's
  // camera. The first button decides for all, and an empty list throws here.
  SetCameraDepth(BattleButton(btnNames.at(0)), depth);
  for (const std::string& name : btnNames) {
    Node& obj = BattleButton(name);
    Node& seat = Node::Make("Seat", obj.Parent());
    seat.SetPlace(obj.GetPlace());
    // The seat takes the button's index among its siblings, so the drawing order is kept and
    // `BackPickedObj` can read it back.
    seat.SetSiblingIndex(obj.SiblingIndex());
    obj.SetParent(m_PickUpTop.Get());
    obj.SetWorldPosition(seat.WorldPosition());
    m_PickUpObjDic.push_back({&obj, &seat});
  }
}

void TutorialGuideManager::OnLateFrame() {
  // The battle's layout still moves the seats, but no longer the lifted buttons, so their
  // positions are copied every frame.
  for (const auto& [obj, seat] : m_PickUpObjDic) obj->SetWorldPosition(seat->WorldPosition());
}

void TutorialGuideManager::BackPickedObj() {
  // A talk that is still up needs the overlay too, so it stays dark then.
  if (!m_IsShowTalk) m_OverlayImg->SetEnabled(false);
  for (const auto& [obj, seat] : std::exchange(m_PickUpObjDic, {})) {
    obj->SetParent(seat->Parent());
    obj->SetSiblingIndex(seat->SiblingIndex());
    // Read from the seat, not from a stored value, so the button lands where the layout has moved
    // its place meanwhile.
    obj->SetLocalPosition(seat->LocalPosition());
    obj->Get<ButtonExtension>()->InitScale();  // locked, it wouldn't shrink back from its press
    Node::Destroy(seat.Get());
    HideObjArrow(obj->Name());
    HideObjCircle(obj->Name());
  }
}

// --- markers ---

Node& TutorialGuideManager::AddMarker(const Node& prefab, const char* prefix, const Node& target, CameraDepth depth) {
  SetCameraDepth(target, depth);
  Node& marker = AddCopy(prefab, *m_GuideTop);
  // The name is the only handle for removal: a target node called `MenuBtn` gets `CircleMenuBtn`
  // or `ArrowMenuBtn`.
  marker.SetName(prefix + target.Name());
  return marker;
}

TutorialCircle& TutorialGuideManager::ShowObjCircle(Node& target, Vec2 size, Vec3 offset, CameraDepth depth) {
  auto& circle = *AddMarker(*m_CirclePrefab, kCircleName, target, depth).Get<TutorialCircle>();
  circle.SetBtnSize(size, target.Scale());
  circle.Play();
  circle.Follow(target, offset);
  return circle;
}

TutorialCircle& TutorialGuideManager::ShowObjCircle(Node& target, CameraDepth depth) {
  return ShowObjCircle(target, target.Size(), {}, depth);
}

TutorialCircle& TutorialGuideManager::ShowBtnCircle(const std::string& btnName, Vec2 size, Vec3 offset,
                                                    CameraDepth depth) {
  return ShowObjCircle(BattleButton(btnName), size, offset, depth);
}

TutorialCircle& TutorialGuideManager::ShowBtnCircle(const std::string& btnName, CameraDepth depth) {
  return ShowBtnCircle(btnName, SizeOnCanvas(BattleButton(btnName)), {}, depth);
}

TutorialArrow& TutorialGuideManager::ShowObjArrow(Node& target, ArrowKind kind, Vec2 size, Vec3 offset,
                                                  CameraDepth depth) {
  auto& arrow = *AddMarker(*m_ArrowPrefab, kArrowName, target, depth).Get<TutorialArrow>();
  // Before `Play`, which works out the corner from this size once and doesn't look at it again.
  arrow.SetBtnSize(size);
  arrow.Play(kind);
  arrow.Follow(target, offset);
  return arrow;
}

TutorialArrow& TutorialGuideManager::ShowObjArrow(Node& target, ArrowKind kind, CameraDepth depth) {
  return ShowObjArrow(target, kind, SizeOnCanvas(target), {}, depth);
}

TutorialArrow& TutorialGuideManager::ShowBtnArrow(const std::string& btnName, ArrowKind kind, Vec2 size, Vec3 offset,
                                                  CameraDepth depth) {
  return ShowObjArrow(BattleButton(btnName), kind, size, offset, depth);
}

TutorialArrow& TutorialGuideManager::ShowBtnArrow(const std::string& btnName, ArrowKind kind, CameraDepth depth) {
  return ShowObjArrow(BattleButton(btnName), kind, depth);
}

// Moves the marker to another button but keeps its size and its node name, so `HideObjCircle`
// still needs the name of the first target.
void TutorialGuideManager::UpdateBtnCircle(TutorialCircle& circle, const std::string& btnName, Vec3 offset) {
  circle.Follow(BattleButton(btnName), offset);
}

void TutorialGuideManager::UpdateBtnArrow(TutorialArrow& arrow, const std::string& btnName, Vec3 offset) {
  arrow.Follow(BattleButton(btnName), offset);
}

// Expects the name of the target's node, as `AddMarker` used it, not the button's key in
// `BattleButtonManager`.
void TutorialGuideManager::HideObjCircle(const std::string& objName) {
  Node::Destroy(m_GuideTop->FindChild(kCircleName + objName));
}

void TutorialGuideManager::HideObjArrow(const std::string& objName) {
  Node::Destroy(m_GuideTop->FindChild(kArrowName + objName));
}

// Calls the handler directly, without asking here whether the button can be used at the moment.
void TutorialGuideManager::ForceOnClick(const std::string& btnName) {
  if (ButtonExtension* button = BattleButtonManager::Instance()->GetBtnObj(btnName)) button->onClick();
}

}  // namespace Tessmoor::Rix::Tutorial

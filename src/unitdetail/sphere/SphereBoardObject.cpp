/*
 * Draws the board of one rarity together with the price and the gains of the selected sphere. Init
 * copies the node and line templates once for each slot, and later drawings refill those copies
 * from the unit. A sphere's node and its line share the index that SlotOf gives. The screen's
 * State gates the taps, so that switching boards, the purchase dialog and a release can't overlap;
 * each of them has to lead back to DisplayBoard before the board reacts again.
 */
#include "unitdetail/sphere/SphereBoardObject.h"

#include <numbers>

#include "core/player/DataManager.h"
#include "core/player/PlayerUnit.h"
#include "core/player/UserItemManager.h"
#include "ui/CommonSelectable.h"
#include "ui/NodeExtensions.h"
#include "unitdetail/UnitDisplay.h"
#include "unitdetail/UnitNecessaryItemNode.h"
#include "unitdetail/sphere/SphereNode.h"
#include "unitdetail/sphere/UnitSphereBoardManager.h"

namespace Tessmoor::Rix::UnitDetail {

using Data::SphereData;
using RixDef::Unit::kMaxRare;
using State = UnitSphereBoardManager::State;

constexpr float kLineWidth = 32, kSlide = 100;

// Numbers 1 to 18 give slots 0 to 17 and 19 starts over at 0, so spheres of different boards can
// share a slot.
static size_t SlotOf(const SphereData& sphere) { return size_t(sphere.m_No - 1) % SphereBoardObject::kMaxSphereNum; }

static int CountSpheres(const Data::PlayerUnit& unit, int32_t rare, bool isCompleted) {
  return int(std::ranges::count_if(unit.GetSphereDataArray(), [&](const auto& sphere) {
    return sphere->m_RequiredRare == rare && sphere->m_CompletedFlg == isCompleted;
  }));
}

SphereBoardObject::SphereBoardObject() = default;

void SphereBoardObject::Init() {
  // The name of each icon node has to begin with its number, since std::stoi throws on one that
  // doesn't.
  for (const Node* icon : m_SphereBoardIcon->Children()) {
    m_SphereIconSprite[std::stoi(icon->Name())] = icon->Get<Image>()->sprite;
  }
  m_SphereBoardCanvasGroup->alpha = 0;
  m_ReleaseBtn->button()->SetButtonOnClick([this] {
    // The state has to be ReleaseSphere before the coroutine starts, or it returns without doing
    // anything.
    if (UnitSphereBoardManager::Instance()->Advance(State::DisplayBoard, State::ReleaseSphere))
      Start(ReleaseSphere(false));
  });
  m_DiaReleaseBtn->button()->SetButtonOnClick([this] { ShowDiaReleaseConfirmModal(); });
  for (int32_t rare = 1; rare <= kMaxRare; ++rare) {
    RareBtn(rare).Get<ButtonExtension>()->SetButtonOnClick([this, rare] { Start(SwitchBoard(rare)); });
  }
  for (int slot = 0; slot < kMaxSphereNum; ++slot) {
    m_SphereNodeList.emplace_back(&AddCopy(*m_SphereNodeBase, *m_SphereNodeParent))->Init();
    m_LineList.emplace_back(&Node::Instantiate(*m_LineBase, m_LineParent));
  }
}

// Looks the unit up by its id on each call; the board itself keeps no pointer to it.
std::shared_ptr<Data::PlayerUnit> SphereBoardObject::ShownUnit() const {
  return DataManager::Instance()->GetPlayerUnit(m_SelectedTUnitId);
}

Node& SphereBoardObject::RareBtn(int32_t rare) const { return *Ref<Node>(m_RareBtns->Find(Fill("Rare{0}Btn", rare))); }

void SphereBoardObject::CreateBoard(const std::string& tUnitId) {
  m_SelectedTUnitId = tUnitId;
  // Stops at the first rarity that still has a closed sphere. With boards 1 and 2 complete it ends
  // at 3; with all complete it ends at kMaxRare, which the loop doesn't test.
  int32_t rare = 1;
  while (rare < kMaxRare && CountSpheres(*ShownUnit(), rare, false) == 0) ++rare;
  // Comes before the drawing, which shows only spheres of m_SelectRare.
  SelectRare(rare);
  ReflactionBoardProgress();
  ReflectionBoard(false);
  FadeTo(*m_SphereBoardCanvasGroup, 1, 0.3);
}

void SphereBoardObject::SelectRare(int32_t rare) {
  m_SelectRare = rare;
  for (int32_t other = 1; other <= kMaxRare; ++other) {
    RareBtn(other).Get<Image>()->SetColor(other == rare ? s_RareOnBtnColor : s_RareOffBtnColor);
    RareBtn(other).Find("OnImage")->SetActive(other == rare);
  }
  OnSelectSphere(0);
}

void SphereBoardObject::ReflactionBoardProgress() {
  const auto unit = ShownUnit();
  for (int32_t rare = 1; rare <= kMaxRare; ++rare) {
    RareBtn(rare).Find<Text>("ProgressText")->SetText(Fill("{0}/{1}", CountSpheres(*unit, rare, true), kMaxSphereNum));
  }
}

void SphereBoardObject::ReflectionBoard(bool isParameterAnimation) {
  const auto unit = ShownUnit();
  ShowParameters(m_ParameterTexts, *unit, isParameterAnimation ? 0.4f : 0);
  // Blanks the gains but leaves m_SelectSphereId alone, so callers drop the selection first:
  // through SelectRare, or with OnSelectSphere(0) in a release.
  for (const Child<Text>& text : m_DiffTexts) text->SetText("");
  unit->CalculateTotalOpenSphere();
  for (const auto& sphere : unit->GetSphereDataArray()) {
    // Spheres of other rarities would land in the same slots and overwrite these nodes.
    if (sphere->m_RequiredRare == m_SelectRare) DrawNode(*sphere, unit->rare);
  }
  DrawLines(*unit);
}

void SphereBoardObject::DrawNode(const SphereData& sphere, int32_t unitRare) {
  // A unit of rarity 3 can have closed spheres tapped on boards 1 to 3; those on 4 and 5 are shown
  // but take no taps.
  const bool isRare = unitRare >= sphere.m_RequiredRare, takesTaps = isRare && !sphere.m_CompletedFlg;
  // Keeps the id and not the sphere, because the action outlives this call. The state is tested at
  // the tap, not when the node is drawn.
  const std::function<void()> select = [this, id = sphere.m_Id] {
    if (UnitSphereBoardManager::Instance()->state() == State::DisplayBoard) OnSelectSphere(id);
  };
  // The nodes are reused by all boards, so the whole look is set again. A null event drops the
  // action of the sphere that the node showed before.
  m_SphereNodeList[SlotOf(sphere)]
      ->SetSphereId(sphere.m_Id)
      .SetSprite(m_SphereIconSprite[sphere.m_AddType])
      .SetEffectText(sphere.m_EffectText)
      .SetState(sphere.IsRelease(), sphere.m_CompletedFlg, isRare)
      .EnalbeLockImage(!sphere.m_OpenFlg)
      .SetPosition(sphere.m_DisplayPos)
      .EnableButton(takesTaps)
      .SetButtonEvent(takesTaps ? select : nullptr)
      .Display();
}

void SphereBoardObject::DrawLines(const Data::PlayerUnit& unit) {
  // Hides the lines of the previous drawing; only those with a sphere on this board come back.
  for (const Ref<Node>& line : m_LineList) line->SetActive(false);
  const auto spheres = unit.GetSphereDataArray();
  for (const auto& sphere : spheres) {
    if (sphere->m_RequiredRare != m_SelectRare) continue;
    // The first of a chain hangs on the middle of the board.
    const auto before = std::ranges::find(spheres, sphere->m_Id, &SphereData::m_NextSphereId);
    const Vec3 from = before == spheres.end() ? Vec3() : (*before)->m_DisplayPos;
    DrawLine(SlotOf(*sphere), from, sphere->m_DisplayPos, sphere->m_CompletedFlg);
  }
}

void SphereBoardObject::DrawLine(size_t idx, Vec3 fromPos, Vec3 toPos, bool isComplete) {
  Node& line = *m_LineList.at(idx);
  const Vec3 way = toPos - fromPos;
  line.Find<Image>("OnImage")->SetEnabled(isComplete);
  line.SetLocalPosition(fromPos + way * 0.5f);
  // An unturned line stands upright, hence the 90 degrees. From (0, 0) to (100, 0) the middle is
  // (50, 0), the angle 0 becomes a turn of -90, and the height is 100.
  line.SetTurn({0, 0, std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float> - 90});
  line.SetSize({kLineWidth, std::hypot(way.x, way.y)});
  line.SetActive(true);
}

void SphereBoardObject::OnSelectSphere(int32_t sphereId) {
  using namespace RixDef::UnitDetail::ButtonText;
  m_SelectSphereId = sphereId;
  // Goes through all nodes, so that the former selection loses its mark as well.
  for (const Ref<SphereNode>& node : m_SphereNodeList) node->EnableSelectAnimation(sphereId);

  // One that is on no board takes nothing, gives nothing and can't be opened.
  const SphereData sphere = sphereId > 0 ? *ShownUnit()->GetSphereData(sphereId) : SphereData();
  // The count includes the closed spheres on the way: 3 gives the buttons their "total" wording,
  // while 1, or 0 without a selection, gives the single one.
  const bool isSingle = sphere.TotalOpenCount() < 2;
  UnitNecessaryItemNode::SetRow(*m_NecessaryItems, sphere.TotalUseItems());
  SetNumber(*m_UseGilText, sphere.TotalUseGil());
  SetNumber(*m_HaveGilText, sphereId > 0 ? UserItemManager::Instance()->GetGil() : 0);
  m_ReleaseBtn->SetInteractable(sphere.IsRelease());
  m_ReleaseBtn->SetText(std::string(isSingle ? kSphereReleaseButton : kSphereTotalReleaseButton));
  SetNumber(*m_DiaReleaseNeedNumText, sphere.TotalDiaOpen());
  m_DiaReleaseBtn->SetInteractable(sphere.IsDiaOpen());
  m_DiaReleaseBtn->SetText(std::string(isSingle ? kSphereDiaReleaseButton : kSphereTotalDiaReleaseButton));

  // The order has to match m_DiffTexts, which is filled by index below.
  const Parameters gains = {sphere.AddTotalPower(), sphere.AddTotalHp(),   sphere.AddTotalPatk(),
                            sphere.AddTotalPdef(),  sphere.AddTotalMatk(), sphere.AddTotalMdef(),
                            sphere.AddTotalAgi(),   sphere.AddTotalMove()};
  // A gain of 12 reads "+12"; zero leaves the text blank.
  for (size_t i = 0; i < gains.size(); ++i) m_DiffTexts[i]->SetText(gains[i] > 0 ? Fill("+{0}", gains[i]) : "");
}

Task<> SphereBoardObject::SwitchBoard(int32_t rare) {
  UnitSphereBoardManager& screen = *UnitSphereBoardManager::Instance();
  // The rarity is compared first, so that a tap on the current board's button doesn't touch the
  // state.
  if (rare == m_SelectRare || !screen.Advance(State::DisplayBoard, State::ChangeBoard)) co_return;
  // From board 2 to 4 the old one leaves to -100 and the new one comes in from 100; going back,
  // the sides are swapped.
  const float away = rare < m_SelectRare ? kSlide : -kSlide;
  SelectRare(rare);
  co_await SlideBoard(0, 0, away);
  // Redraws while the board is faded out, so the exchange of spheres isn't seen.
  ReflectionBoard(false);
  co_await SlideBoard(1, -away, 0);
  screen.ChangeState(State::DisplayBoard);
}

Task<> SphereBoardObject::SlideBoard(float alpha, float fromX, float toX) {
  // Ends tweens still running on the board, such as the fade of CreateBoard, which would work
  // against the new ones.
  KillTweens(m_SphereBoardCanvasGroup);
  m_SphereBoardCanvasGroup->GetNode().SetLocalPosition({fromX, 0, 0});
  FadeTo(*m_SphereBoardCanvasGroup, alpha, 0.2);
  LocalMoveXTo(m_SphereBoardCanvasGroup, toX, 0.2);
  // Slightly longer than the tweens, so that they are over before the caller redraws or moves the
  // board.
  co_await Seconds(0.22);
}

}  // namespace Tessmoor::Rix::UnitDetail

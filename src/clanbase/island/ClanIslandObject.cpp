/*
 * Shows the island with its facilities and zooms in on a building when its panel opens. Init
 * collects the parts, and Setup loads the pictures and, for a clan member, the facilities. A tap
 * on a building goes through FocusTargetObject, which keeps the present view, zooms in and takes
 * over the back button; UnfocusTargetObject undoes this in turn. Both share one zoom sequence and
 * the note of which menu has the focus. UpdateCircleStatus brings levels and pictures up to date
 * later, and closes an open panel if the clan is gone.
 */
#include "clanbase/island/ClanIslandObject.h"

#include "app/TransitionSceneManager.h"
#include "app/Waiting.h"
#include "base/CoroutineSequence.h"
#include "clan/ClanDataManager.h"
#include "clanbase/ClanTopManager.h"
#include "clanbase/island/ClanCircleObject.h"
#include "clanbase/island/ClanMenuCircleStatus.h"
#include "clanbase/island/ClanSky.h"
#include "clanbase/menu/ClanMenu.h"

namespace Tessmoor::Rix::Clan {

using Common::CoroutineSequence;
using Kind = ClanResourceManager::ResourceKind;

ClanIslandObject::ClanIslandObject() = default;

void ClanIslandObject::Init() {
  for (int id = 1; id <= ClanDataManager::kCircleCount; ++id) {
    // Ids start at 1 but the list at 0, so facility 1 sits at index 0; this is why the calls of
    // GetClanCircleObject pass id - 1.
    m_CircleObjectList.emplace_back(m_IslandRoot->Find<ClanCircleObject>(Fill("ClanCircle/Circle{0}", id)))->Init();
  }
  m_ClanCircleStatusObject->Init();
  m_ClanMenuObject->Init();
  for (ClanCloud* cloud : m_CloudList->GetAllBelow<ClanCloud>()) cloud->Init();
  m_IslandDefaultScale = m_IslandRoot->Scale().x;
  SetTouchEnable(true);
}

Task<> ClanIslandObject::Setup() {
  ClanResourceManager& pictures = *ClanResourceManager::Instance();
  m_ClanWarButton->onClick.Set(
      [this] { Start(TransitionSceneManager::Instance()->PushTransition(TransitionScene::Create("WarTop"))); });
  co_await pictures.SetResourceToImage(Kind::Gate, m_ClanWarButton->Get<Image>(), 0);
  m_ClanMenuButton->onClick.Set([this] { Start(OnClanMenuButton()); });

  // Everything is inserted at time 0, so the pictures and clouds load side by side and the wait
  // lasts as long as the slowest of them.
  const auto scenery = CoroutineSequence::Create(this);
  int id = 0;
  for (Image* image : m_IslandImageList->GetAllBelow<Image>()) {
    scenery->Insert(0, pictures.SetResourceToImage(Kind::Island, image, ++id));
  }
  for (ClanCloud* cloud : m_CloudList->GetAllBelow<ClanCloud>()) scenery->Insert(0, cloud->Setup());
  co_await scenery->Play();

  ClanDataManager& data = *ClanDataManager::Instance();
  if (!data.IsClanEntry()) co_return;
  // Taken before a facility has its button action, while no zoom can have moved the view; each
  // focus scrolls back to this place.
  m_DefaultScrollPos = m_ScrollRect->GetPosition();
  // One after the other, so that a facility that the answers lack ends the set-up with its error.
  for (id = 1; id <= ClanDataManager::kCircleCount; ++id) {
    co_await GetClanCircleObject(id - 1).Setup(data.GetMClanCircle(id), data.GetTClanCircle(id),
                                               [this](ClanCircleObject& circle) { OnCircleButton(circle); });
  }
}

Task<> ClanIslandObject::UpdateCircleStatus() {
  ClanDataManager& data = *ClanDataManager::Instance();
  const bool inClan = data.IsClanEntry();
  // Exiled while a panel was open.
  if (!inClan && m_FocusedMenu) UnfocusTargetObject(*m_FocusedMenu);

  const auto loads = CoroutineSequence::Create(this);
  int total = 0;
  for (int id = 1; id <= ClanDataManager::kCircleCount; ++id) {
    ClanCircleObject& circle = GetClanCircleObject(id - 1);
    circle.SetActive(inClan);
    // Without a clan each facility counts as level 1, so the average is 1 and the menu building
    // gets its first picture.
    const int lv = inClan ? data.GetByMClanCircleIdAndGil(id, data.GetTClanCircle(id).gil).lv : 1;
    if (inClan) loads->Insert(0, circle.SetLevel(lv));
    total += lv;
  }
  // The menu building follows the average level, rounded down. With six facilities, a total of 23
  // gives level 3 and picture 1, while 24 gives level 4 and picture 2.
  const int hall = ClanCircleObject::GetImageId(total / ClanDataManager::kCircleCount);
  loads->Insert(
      0, ClanResourceManager::Instance()->SetResourceToImage(Kind::Status, m_ClanMenuButton->Get<Image>(), hall));
  co_await loads->Play();
  // A panel left open would go on showing the old level, so it is filled again once the new data
  // is on the island.
  if (inClan && m_ClanCircleStatusObject->IsShow()) m_ClanCircleStatusObject->DataSetup();
}

Task<> ClanIslandObject::UpdateOnReturn() {
  co_await UpdateCircleStatus();
  co_await m_ClanMenuObject->Setup();
}

void ClanIslandObject::OnCircleButton(ClanCircleObject& circle) {
  m_ClanCircleStatusObject->DataSetup(&circle.GetMClanCircle());
  m_ClanCircleStatusObject->Show();
  FocusTargetObject(circle.GetNode(), *m_ClanCircleStatusObject);
}

Task<> ClanIslandObject::OnClanMenuButton() {
  FocusTargetObject(m_ClanMenuButton->GetNode(), *m_ClanMenuObject);
  const Overlay overlay = co_await Overlay::Show();
  co_await m_ClanMenuObject->Setup();
  // The focus may have ended during the load; showing the menu then would leave it open over an
  // island that has already zoomed out.
  if (IsFocused()) m_ClanMenuObject->Show();
}

Sequence& ClanIslandObject::NewZoom() {
  // Ends a zoom still under way, or two sequences would pull at the same scroll, pivot and scale.
  m_Zoom.Kill();
  return m_Zoom = Sequence();
}

void ClanIslandObject::ShowPlates(const Node* only) {
  // The buildings are the siblings of the menu button, itself included, and each needs a child
  // named Status. Without a node to single out, all plates are shown.
  for (const Node* building : m_ClanMenuButton->GetNode().Parent()->Children()) {
    building->Find("Status")->SetActive(!only || building == only);
  }
}

void ClanIslandObject::FocusTargetObject(const Node& target, IClanMenu& menu) {
  // Stays off while the panel is open and comes back only when the zoom out has completed.
  SetTouchEnable(false);
  ShowPlates(&target);
  m_FocusedMenu = &menu;
  // The pivot is a share of the island's size: a middle at 300 on a width of 1200 gives 0.25.
  // Scaling around that point keeps the building in place while the rest grows away from it.
  const Vec2 middle = target.Position() + kClanCircleForcusPositionOffset, size = m_IslandRoot->Size();
  // Scroll and pivot are read before the zoom starts to change them, since the way back ends at
  // these values.
  m_OriginScrollPos = m_ScrollRect->GetPosition();
  m_OriginPivot = m_IslandRoot->Pivot();
  NewZoom()
      .Append(ScrollTo(*m_ScrollRect, m_DefaultScrollPos, m_CircleFocusPivotDuration).SetEase(m_CircleFocusEase))
      .Join(PivotTo(m_IslandRoot, {middle.x / size.x, middle.y / size.y}, m_CircleFocusPivotDuration)
                .SetEase(m_CircleFocusEase))
      .Join(ScaleTo(m_IslandRoot, kFocusScale, m_CircleFocusScaleDuration).SetEase(m_CircleFocusEase));

  ClanTopManager& screen = *ClanTopManager::Instance();
  // Back now closes the panel instead of leaving the screen. The action holds the menu by
  // reference, so the menu has to outlive it.
  screen.SetBackBtnAction([this, &menu] { UnfocusTargetObject(menu); });
  screen.HideBaseInfo();
  m_ScrollRect->draggable = false;
}

void ClanIslandObject::UnfocusTargetObject(IClanMenu& menu) {
  m_FocusedMenu = nullptr;
  ShowPlates();
  NewZoom()
      .Append(ScrollTo(*m_ScrollRect, m_OriginScrollPos, m_CircleFocusScaleDuration).SetEase(m_CircleUnfocusEase))
      .Join(PivotTo(m_IslandRoot, m_OriginPivot, m_CircleFocusScaleDuration).SetEase(m_CircleUnfocusEase))
      .Join(ScaleTo(m_IslandRoot, m_IslandDefaultScale, m_CircleFocusPivotDuration).SetEase(m_CircleUnfocusEase))
      // Not earlier: the next zoom would keep a place half-way as the one to come back to.
      .OnComplete([this] {
        m_ScrollRect->draggable = true;
        SetTouchEnable(true);
      });

  ClanTopManager& screen = *ClanTopManager::Instance();
  // Gives the back button its usual meaning again, at once and not at the end of the zoom.
  screen.SetBackBtnAction(nullptr);
  menu.Hide();
  screen.ShowBaseInfo();
}

}  // namespace Tessmoor::Rix::Clan

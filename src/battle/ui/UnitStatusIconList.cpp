/*
 * Turns a unit's statuses into pages of icons and fades several pages in turn. ReflectIconList
 * collects the events, nets opposites if asked, splits them into groups and builds pages through
 * AddGroup and AddIcon, then ReflectLayout places the pages and RestartPages starts the cycle.
 * Init has to come first, since grid, sizes and groups are read while the icons are built. The
 * pager task works on m_PagerList by index, so the list may change only where the task is
 * restarted before it can resume.
 */
#include "battle/ui/UnitStatusIconList.h"

#include "battle/events/BuffDebuffBase.h"
#include "battle/model/BattleUnit.h"
#include "battle/ui/UnitStatusIcon.h"

namespace Tessmoor::Rix::Battle {
namespace {

using Events = BattleUnit::Events;

/// Moves out the events whose id fits, in their order.
Events Take(Events& events, const std::function<bool(EventId)>& fits) {
  const auto rest = std::ranges::stable_partition(events, fits, &EventBase::Id);
  Events taken(events.begin(), rest.begin());
  events.erase(events.begin(), rest.begin());
  return taken;
}

// Sums the effect values and drops the sign, so a lowering effect can be weighed against a raising
// one by size.
int32_t Strength(const Events& events) {
  int32_t sum = 0;
  for (const auto& event : events) {
    if (auto* effect = dynamic_cast<BuffDebuffBase*>(event.get())) sum += effect->GetEffectValue();
  }
  return std::abs(sum);
}

/// Of each buff and its opposite, the longest lasting event of the stronger side.
Events Netted(Events events) {
  Events shown;
  while (!events.empty()) {
    const EventId id = events.front()->Id();
    const Events own = Take(events, [id](EventId other) { return other == id; });
    if (!UnitEventParam::IsBuffId(id) && !UnitEventParam::IsDebuffId(id)) continue;
    const Events anti = Take(events, [id](EventId other) { return other == UnitEventParam::GetAntiId(id); });
    const int32_t lead = Strength(own) - Strength(anti);
    // Buffs of 20 and 10 against a debuff of -15 give 30 - 15 = 15, so the longer lasting buff is
    // shown; a tie shows neither.
    if (lead != 0) shown.push_back(*std::ranges::max_element(lead > 0 ? own : anti, {}, &EventBase::stackNum));
  }
  return shown;
}

}  // namespace

UnitStatusIconList::UnitStatusIconList() = default;

void UnitStatusIconList::Init(bool isAnime, Layout layout, Disp disp, int colNum, int rowNum, Vec2 space, Vec2 iconSize,
                              int turnDefaultSize, int turnInfinitySize,
                              std::span<const GroupConditionFunc> groupConditionFunc) {
  m_IsAnime = isAnime;
  m_IsPauseAnime = false;
  m_Layout = layout;
  m_Disp = disp;
  m_ColNum = std::max(colNum, 1);
  m_RowNum = std::max(rowNum, 1);
  m_Space = space;
  m_IconSize = iconSize;
  m_TurnDefaultSize = turnDefaultSize;
  m_TurnInfinitySize = turnInfinitySize;
  m_GroupConditionFunc.assign(groupConditionFunc.begin(), groupConditionFunc.end());
}

void UnitStatusIconList::SetOnClickedIcon(OnClickedIconFunc onClicked) {
  m_OnClickedIconFunc = std::move(onClicked);
  m_AlphaGroup->blocksTaps = bool(m_OnClickedIconFunc);
}

// The loop asks for child 0 until none is left, so it relies on Destroy taking the page off its
// parent at once.
void UnitStatusIconList::ReflectIconList(const BattleUnit& unit) {
  while (Node* page = m_Top->ChildAt(0)) Node::Destroy(page);
  m_PagerList.clear();

  Events events = m_Disp == Disp::None ? Events{} : unit.GetEventArray(UnitStatusIcon::kEventIdTable());
  if (m_Disp == Disp::EffectiverInConflict) events = Netted(std::move(events));
  // An event that fits two groups goes to the earlier one, because Take removes it from the rest.
  for (GroupConditionFunc belongs : m_GroupConditionFunc) AddGroup(Take(events, belongs));
  AddGroup(events);
  if (!m_PagerList.empty()) ReflectLayout();
  RestartPages();
}

void UnitStatusIconList::AddGroup(const std::vector<EventPtr>& events) {
  for (size_t i = 0; i < events.size(); ++i) {
    // With 4 columns and 2 rows, 10 events make pages of 8 and 2. An empty group makes none.
    if (i % size_t(m_ColNum * m_RowNum) == 0) {
      Node& page = Node::Make(Fill("Pager{0}", m_PagerList.size()), m_Top);
      page.SetLayer(m_Top->Layer());
      m_PagerList.push_back({&page.Add<CanvasGroup>(), {}});
      m_PagerList.back().alphaGroup->alpha = 0;
    }
    AddIcon(m_PagerList.back(), events[i]);
  }
}

void UnitStatusIconList::AddIcon(Pager& pager, const EventPtr& event) {
  const int page = int(m_PagerList.size());
  const int col = int(pager.icons.size()) % m_ColNum, row = int(pager.icons.size()) / m_ColNum;
  UnitStatusIcon& icon = UnitStatusIcon::Create(pager.alphaGroup->GetNode());
  icon.SetSize(m_IconSize);
  icon.SetTurnDefaultSize(m_TurnDefaultSize);
  icon.SetTurnInfinitySize(m_TurnInfinitySize);
  icon.GetNode().SetPosition((m_IconSize + m_Space) * Vec2{float(col), float(-row)});
  icon.ReflectIcon(event->Id(), event->stackNum());
  // The event is captured as a shared pointer, so it stays alive for the handler even if the unit
  // lets go of it.
  icon.SetOnClickedButton([this, &icon, page, col, row, event] {
    if (m_OnClickedIconFunc) m_OnClickedIconFunc(page, col, row, icon.GetWorldPosition(), *event);
  });
  pager.icons.emplace_back(&icon);
}

void UnitStatusIconList::ReflectLayout() {
  const float step = m_IconSize.x + m_Space.x;
  // Several pages share the full column count; centred, with icons of 20, a space of 5 and 4
  // columns, the width is 95 and the offset -37.5, and a page with 1 icon moves by 3 * 12.5 to the
  // middle.
  const int columns = m_PagerList.size() > 1 ? m_ColNum : int(m_PagerList[0].icons.size());
  const float width = float(columns) * step - m_Space.x;
  float offset = 0, shift = 0;  // of the whole, and of a short page for each icon that it lacks
  if (m_Layout == Layout::Left) {
    offset = m_IconSize.x / 2 - width;
    shift = step;
  } else if (m_Layout == Layout::Center) {
    offset = -(width - m_IconSize.x) / 2;
    shift = step / 2;
  } else if (m_Layout == Layout::Right) {
    offset = m_IconSize.x / 2;
  }
  m_Top->SetPosition({offset * std::abs(GetNode().Scale().x), 0});
  for (const Pager& pager : m_PagerList) {
    const int missing = std::max(columns - int(pager.icons.size()), 0);
    pager.alphaGroup->GetNode().SetPosition({float(missing) * shift, 0});
  }
}

// Also when the list is switched on again, since switching it off ends its task.
void UnitStatusIconList::RestartPages() {
  Stop(m_PagerRoutine);
  m_AnimeStatus = AnimeStatus::None;
  if (!m_IsAnime || m_PagerList.empty()) return;
  if (m_PagerList.size() == 1) {
    m_PagerList[0].alphaGroup->alpha = 1;
  } else {
    m_PagerRoutine = Start(playIconAnimation());
  }
}

Task<> UnitStatusIconList::playIconAnimation() {
  for (const Pager& pager : m_PagerList) {
    // Stopping the task may leave a fade running, and it would go on changing the alpha.
    KillTweens(pager.alphaGroup);
    pager.alphaGroup->alpha = 0;
  }
  for (size_t page = 0;; page = (page + 1) % m_PagerList.size()) {
    for (size_t i = 0; i < m_PagerList.size(); ++i) {
      // The pages lie over each other, and an invisible one could still catch taps.
      m_PagerList[i].alphaGroup->blocksTaps = i == page;
      for (const auto& icon : m_PagerList[i].icons) icon->SetEnabledButton(i == page);
    }
    co_await FadePage(page, 1, AnimeStatus::FadeIn);
    co_await HoldPage();
    co_await FadePage(page, 0, AnimeStatus::FadeOut);
  }
}

Task<> UnitStatusIconList::FadePage(size_t page, float alpha, AnimeStatus status) {
  m_AnimeStatus = status;
  FadeTo(*m_PagerList[page].alphaGroup, alpha, kFadeDuration);
  co_await Seconds(kFadeDuration);
}

Task<> UnitStatusIconList::HoldPage() {
  m_AnimeStatus = AnimeStatus::Idling;
  for (double held = 0; held < kWaitDuraiton;) {
    co_await NextFrame();
    // A pause sets the count back, so the page stays a full second after it ends.
    held = m_IsPauseAnime ? 0 : held + World::Get().GetClock().realDelta;
  }
}

}  // namespace Tessmoor::Rix::Battle

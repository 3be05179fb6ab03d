#pragma once
#include "battle/events/UnitEventParam.h"

namespace Tessmoor::Rix::Battle {

class UnitStatusIcon;

/// The icons of a unit's statuses, in groups and cut into pages that take turns.
class UnitStatusIconList : public Component {
 public:
  /// Where the icons lie, seen from the list's place.
  enum class Layout { None, Left, Center, Right };
  /// `EffectiverInConflict` sets each buff off against its opposite, and shows the stronger.
  enum class Disp { None, All, EffectiverInConflict };  // sic
  enum class AnimeStatus { None, FadeIn, Idling, FadeOut };
  using GroupConditionFunc = bool (*)(EventId);
  /// Page (from 1), column, row, the icon's place in the world, and the status that it stands for.
  using OnClickedIconFunc = std::function<void(int, int, int, Vec3, EventBase&)>;
  static constexpr float kFadeDuration = 1;
  static constexpr float kWaitDuraiton = 1;  // sic; in real time

  UnitStatusIconList();
  /// Each group begins a page; what belongs to none comes last.
  void Init(bool isAnime, Layout layout, Disp disp, int colNum, int rowNum, Vec2 space, Vec2 iconSize,
            int turnDefaultSize, int turnInfinitySize, std::span<const GroupConditionFunc> groupConditionFunc = {});
  void ReflectIconList(const BattleUnit& unit);

  /// By alpha.
  void SetVisible(bool visible) { m_AlphaGroup->alpha = visible ? 1.0f : 0.0f; }
  /// Holds the page that is shown.
  void SetIsPauseAnime(bool isPause) { m_IsPauseAnime = isPause; }
  bool IsFade() const { return m_AnimeStatus == AnimeStatus::FadeIn || m_AnimeStatus == AnimeStatus::FadeOut; }
  /// Without a handler taps go through the icons.
  void SetOnClickedIcon(OnClickedIconFunc onClicked);

  void OnEnable() override { RestartPages(); }

 private:
  using EventPtr = std::shared_ptr<EventBase>;
  struct Pager {
    Ref<CanvasGroup> alphaGroup;
    std::vector<Ref<UnitStatusIcon>> icons;
  };

  void AddGroup(const std::vector<EventPtr>& events);
  void AddIcon(Pager& pager, const EventPtr& event);
  void ReflectLayout();
  void RestartPages();
  Task<> playIconAnimation();
  Task<> FadePage(size_t page, float alpha, AnimeStatus status);
  Task<> HoldPage();

  Child<CanvasGroup> m_AlphaGroup{this, ""};
  Child<Node> m_Top{this, "Top"};
  std::vector<Pager> m_PagerList;
  TaskHandle m_PagerRoutine;
  AnimeStatus m_AnimeStatus = AnimeStatus::None;
  bool m_IsAnime = false, m_IsPauseAnime = false;
  Layout m_Layout = Layout::None;
  Disp m_Disp = Disp::None;
  int m_ColNum = 1, m_RowNum = 1;
  Vec2 m_Space, m_IconSize;
  int m_TurnDefaultSize = 0, m_TurnInfinitySize = 0;
  std::vector<GroupConditionFunc> m_GroupConditionFunc;
  OnClickedIconFunc m_OnClickedIconFunc;
};

}  // namespace Tessmoor::Rix::Battle

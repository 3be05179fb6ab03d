/*
 * Shows three groups of toggles and translates between toggle positions and the numbers of the
 * clan's settings. `Setup` must run before a getter, which throws while its group has no toggles.
 */
#include "clan/ClanConditionToggles.h"

#include "base/Text.h"

namespace Tessmoor::Rix::Clan {

ClanConditionToggles::ClanConditionToggles() = default;

void ClanConditionToggles::Setup(Data::ClanSubscribe subscribe, Data::ClanPolicy policy, Data::ClanRank rank) {
  m_Subscribe.Setup({{m_Manual, "手動"}, {m_Auto, "自動"}}, int32_t(subscribe));
  m_Policy.Setup({{m_Carefree, "まったり"}, {m_Usually, "ふつう"}, {m_Earnest, "本気"}}, int32_t(policy));
  m_Rank.Setup({{m_Beginner, "会話重視"}, {m_Intermediate, "育成重視"}, {m_Advanced, "戦争重視"}}, int32_t(rank));
}

void ClanConditionToggles::SetEnable(bool enable) {
  m_CanvasGroup->interactable = enable;
  m_CanvasGroup->alpha = enable ? 1.0f : 0.5f;
}

void ClanConditionToggles::Group::Setup(std::initializer_list<std::pair<CommonToggle*, const char*>> labelled,
                                        int32_t value) {
  given = value;
  toggles.clear();
  for (const auto& [toggle, label] : labelled) {
    toggles.emplace_back(toggle);
    toggle->Setup(Common::UI::ButtonType::btns_normal_m, label);
    toggle->toggle()->ButtonSePath = kToggleSe;
  }
  // Clears what an earlier `Setup` or the player had switched on, since the value may have no
  // toggle to replace it.
  toggles.front()->toggle()->group.Get()->SetAllOff();
  // Values count from 1: 2 switches on the toggle at index 1, while 0 switches on none.
  if (value >= 1 && value <= std::ssize(toggles)) toggles[size_t(value) - 1]->toggle()->Set(true);
}

int32_t ClanConditionToggles::Group::Chosen() const {
  if (toggles.empty()) throw std::logic_error(Fill("not clan {0} selected", subject));
  const auto on = std::ranges::find_if(toggles, [](const auto& toggle) { return toggle->toggle()->isOn.Get(); });
  // With no toggle on, the value from `Setup` comes back unchanged.
  return on == toggles.end() ? given : int32_t(on - toggles.begin()) + 1;
}

}  // namespace Tessmoor::Rix::Clan

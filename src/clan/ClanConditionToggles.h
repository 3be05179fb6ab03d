#pragma once
#include "core/records/ClanRecords.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix::Clan {

/// The choice of a clan's join rule, policy and play style: "Prefabs/Clan/ConditionToggles".
class ClanConditionToggles : public Component {
 public:
  static constexpr char kToggleSe[] = "UI/Common/Switch";

  ClanConditionToggles();
  /// A value without a toggle (a clan that doesn't recruit) leaves its group without a choice, and stays the group's
  /// value until the player picks another.
  void Setup(Data::ClanSubscribe subscribe, Data::ClanPolicy policy, Data::ClanRank rank);
  void SetEnable(bool enable);
  Data::ClanSubscribe GetSelectClanSubscribe() const { return Data::ClanSubscribe(m_Subscribe.Chosen()); }
  Data::ClanPolicy GetSelectClanPolicy() const { return Data::ClanPolicy(m_Policy.Chosen()); }
  Data::ClanRank GetSelectClanRank() const { return Data::ClanRank(m_Rank.Chosen()); }

 private:
  using CommonToggle = Common::UI::CommonToggle;

  /// Its toggles stand for the values from 1 on.
  struct Group {
    void Setup(std::initializer_list<std::pair<CommonToggle*, const char*>> labelled, int32_t value);
    int32_t Chosen() const;

    const char* subject;
    std::vector<Ref<CommonToggle>> toggles;
    int32_t given = 0;
  };

  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Child<CommonToggle> m_Manual{this, "Subscribe/ManualToggle"};
  Child<CommonToggle> m_Auto{this, "Subscribe/AutoToggle"};
  Child<CommonToggle> m_Carefree{this, "Policy/CarefreeToggle"};
  Child<CommonToggle> m_Usually{this, "Policy/UsuallyToggle"};
  Child<CommonToggle> m_Earnest{this, "Policy/EarnestToggle"};
  Child<CommonToggle> m_Beginner{this, "Rank/BeginnerToggle"};
  Child<CommonToggle> m_Intermediate{this, "Rank/IntermediateToggle"};
  Child<CommonToggle> m_Advanced{this, "Rank/AdvancedToggle"};
  Group m_Subscribe{"subscribe"}, m_Policy{"policy"}, m_Rank{"rank"};
};

}  // namespace Tessmoor::Rix::Clan

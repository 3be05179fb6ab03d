#pragma once
#include "app/ModalObject.h"
#include "base/DateTime.h"
#include "core/definitions/RixDef.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix::War {

struct CommonData;

/// The ways on from the top and ranking screens, with the day's challenges and its clock: "Prefabs/War/Menu".
class WarMenuObject : public Component {
 public:
  WarMenuObject();
  void Init();
  void Setup(const CommonData& data, RixDef::War::UIMode mode, RixDef::War::Season season);
  /// Whether a region is chosen that can be attacked. Between the rest and the reset nothing can.
  void SetBattleButtonIntaractable(bool flag);  // sic

 private:
  using CommonButton = Common::UI::CommonButton;

  void layOutRanking();
  void setRemainCount(int32_t count);
  void onBattleButton();
  void showRestoreModal();
  Task<> restore();
  Task<> remainTimeRoutine(DateTime rest, DateTime reset);

  Ref<Node> m_RemainTime;  // beside the menu
  Ref<Text> m_RemainTimeLabel, m_RemainTimeText;
  Child<Node> m_CurrentMenu{this, "CurrentMenu"};
  Child<Node> m_PreMenu{this, "PreMenu"};
  Child<Node> m_Description{this, "CurrentMenu/Description"};
  Child<ButtonExtension> m_BattleButton{this, "CurrentMenu/BattleButton"};
  Child<CanvasGroup> m_BattleButtonGroup{this, "CurrentMenu/BattleButton"};
  Child<Text> m_BattleCountText{this, "CurrentMenu/BattleButton/Text"};
  Child<CommonButton> m_RewardButton{this, "CurrentMenu/RewardButton"};
  Child<CommonButton> m_PreResultButton{this, "CurrentMenu/PreResultButton"};
  Child<CommonButton> m_RankingButton{this, "CurrentMenu/RankingButton"};
  Child<CommonButton> m_PreRankingButton{this, "PreMenu/PreRankingButton"};
  Child<CommonButton> m_TopButton{this, "PreMenu/TopButton"};
  Ref<UI::ModalObject> m_TextModalObject;
  TaskHandle m_RemainTimeRoutine;
  int32_t m_RemainCount = 0, m_MaxCount = 0, m_RestorePrice = 0;
  bool m_isBattleEnable = true;
  bool m_HasTarget = true;
};

}  // namespace Tessmoor::Rix::War

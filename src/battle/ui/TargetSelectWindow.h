#pragma once
#include "battle/model/BattleTypes.h"
#include "core/definitions/RixDefSkill.h"

namespace Tessmoor::Rix {

namespace Common::UI {
class ElementAttributeIcon;
class SkillDisp;
class UnitStatusTable;
}  // namespace Common::UI

namespace Battle {

class BattleUnit;
class HpBarDisp;
class OrderIconUI;
class UnitStatusIconList;

/// While a command is aimed: the skill, its target, and what it is expected to do there.
class TargetSelectWindow : public Component {
 public:
  static constexpr int32_t kNoSet = -1;
  static constexpr Vec2 kStatusIconNum = {7, 1};
  static constexpr float kArrowTotalTime = 1, kArrowOutwardTime = 0.25f;
  static inline const Vec3 kArrowMove = {-3, 0, 0};

  /// The target's panel. A null unit is no target.
  class UnitStatus : public Component {
   public:
    UnitStatus();
    void Init();
    void OnDisable() override { m_LoadCharaData.clear(); }

    /// Faces come one after another. An id below 0 shows none, and cancels those that are still to come.
    void SetCharaImg(UnitType unitType, int64_t mCharaId);
    void SetUnitText(int32_t lv, const std::string& name);
    void SetHpInfo(UnitType unitType, bool isBoss, int32_t currentHp, int32_t hp, int32_t estimateHp);
    void ReflectUnitStatus(const BattleUnit* unit);
    void ReflectSecretGauge(const BattleUnit* unit);
    void ReflectStatusIconList(const BattleUnit* unit);
    OrderIconUI& orderIcon() const;

   private:
    struct LoadCharaData {
      UnitType unitType;
      int64_t mCharaId;
    };
    Task<> LoadIcons();

    Child<Text> m_UnitText{this, "UnitText"};
    Child<HpBarDisp> m_HpBarDisp{this, "HpBar/HpBarDisp"};
    Child<Common::UI::UnitStatusTable> m_UnitStatus{this, "UnitStatusTop/UnitStatusTable"};
    Child<OrderIconUI> m_OrderIconUI{this, "OrderIcon/OrderIcon"};
    Child<UnitStatusIconList> m_StatusIconList{this, "StatusIconList/UnitStatusIconList"};
    std::deque<LoadCharaData> m_LoadCharaData;  // the first is loading
    TaskHandle m_Loader;
  };

  TargetSelectWindow();
  void Init();
  /// By the active flag.
  void SetVisible(bool visible) { SetActive(visible); }
  UnitStatus& targetStatus() const { return *m_TargetStatus; }

  void ReflectSelectedActiveSkill(const BattleUnit& activeUnit);
  void ReflectEstimateDeltaHp(RixDef::Skill::Category::Kind category, UnitType activeUnitType, int32_t currentHp,
                              int32_t estimateHp);
  void SetDispEstimateDeltaHp(bool disp) { m_EstimateDeltaHp->SetActive(disp); }
  /// Also remembers the target, which may be null.
  void ReflectTargetElementAttributeResist(BattleUnit* target);
  void ReflectTargetFieldEffect(const std::string& text) { m_TargetFieldEffectText->SetText(text); }

  BattleUnit* GetSelectedTargetUnit() const { return m_SelectedTargetUnit; }
  bool IsLongTappedTargertOrderIcon() const;  // sic
  void SetIsLongTappedTargertOrderIcon(bool value);

 private:
  Child<UnitStatus> m_TargetStatus{this, "TargetStatus"};
  Child<Node> m_Arrow{this, "Arrow"};
  Child<Text> m_TargetFieldEffectText{this, "FieldEffect/Text"};
  Child<Common::UI::SkillDisp> m_SelectedActiveSkill{this, "SelectedActiveSkill/SkillDisp"};
  Child<Node> m_EstimateDeltaHp{this, "EstimateDeltaHp"};
  Child<Text> m_EstimateLabel{this, "EstimateDeltaHp/Label"}, m_DeltaHp{this, "EstimateDeltaHp/DeltaHp"};
  Child<Node> m_Resist{this, "ElementAttributeResist"};
  Child<Common::UI::ElementAttributeIcon> m_ResistIcon{this, "ElementAttributeResist/Icon/ElementAttributeIcon"};
  Child<Node> m_ResistLabels{this, "ElementAttributeResist/LabelImg"};  // one for each `ResistKind`
  BattleUnit* m_SelectedTargetUnit = nullptr;
};

}  // namespace Battle
}  // namespace Tessmoor::Rix

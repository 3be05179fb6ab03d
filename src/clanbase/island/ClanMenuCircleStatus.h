/*
 * Declares the panel for investing in a facility and the dialog that reports a new level. The
 * panel holds a copy of the facility's record and an `Investment`, and its private Show methods
 * only paint what that plan says. `Init` has to run first, as it binds the buttons and finds or
 * makes the dialogs; `DataSetup` then picks the facility. After a rise the panel fills the dialog
 * and opens it, and the dialog does its own refresh on closing.
 */
#pragma once
#include "clanbase/ClanMenuBase.h"
#include "clanbase/island/Investment.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix::UI {
class ModalObject;
}

namespace Tessmoor::Rix::Clan {

/// Tells that a facility has risen. Closing it fetches what the new level has changed.
class ClanCircleLvUp : public Component {
 public:
  ClanCircleLvUp();
  void Init();
  // Only writes the texts, so it has to be called before `Show` for each rise. The effect is
  // described with the bonus of `nextLv` alone.
  void DataSetup(const Data::MClanCircle& mClanCircle, const Data::MClanCircleLv& prevLv,
                 const Data::MClanCircleLv& nextLv);
  void Show();

 private:
  Task<> Refresh();

  // Made by `Init`; `Show` and `Refresh` rely on it.
  Ref<UI::ModalObject> m_ModalObject;
  Child<Text> m_CircleName{this, "Contents/CircleName"};
  Child<Text> m_PrevLv{this, "Contents/PrevLv"};
  Child<Text> m_NextLv{this, "Contents/NextLv"};
  Child<Text> m_Effect{this, "Contents/Effect"};
};

/// The panel in which the player piles up gil for a facility, sees what it would bring, and invests it.
class ClanMenuCircleStatus : public ClanMenuBase {
 public:
  ClanMenuCircleStatus();
  void Init() override;
  /// With nothing pending. Null is the facility that it shows.
  void DataSetup(const Data::MClanCircle* mClanCircle = nullptr);
  // Refers to the panel's own copy, which the next `DataSetup` overwrites.
  const Data::MClanCircle& GetMClanCircle() const { return m_MClanCircle; }
  // Replaces the pending sum. `Investment::Preview` cuts it to what is possible, and a negative
  // value becomes 0.
  void updateConributeGil(int32_t value);  // sic
  // Counts from what is already pending: 100 pressed twice gives 200.
  void addContributeGil(int32_t value) { updateConributeGil(m_Plan.pending + value); }

 private:
  using CommonButton = Common::UI::CommonButton;

  void ShowButtons();
  void ShowChange();
  void ShowGil();
  void ShowGauge();
  void Ask();
  Task<> Invest();
  Task<> Celebrate();

  Child<Text> m_NameText{this, "Parts/Header/Name"};
  Child<Text> m_DescriptionText{this, "Parts/Content/Status/Description/Text"};
  Child<Text> m_LevelText{this, "Parts/Content/Status/Lv/Count"};
  Child<Text> m_LevelNowLabelText{this, "Parts/Content/Status/LvChange/Label"};
  Child<Text> m_LevelNowText{this, "Parts/Content/Status/LvChange/Now"};
  Child<Text> m_LevelAfterText{this, "Parts/Content/Status/LvChange/After"};
  Child<Text> m_LevelArrowText{this, "Parts/Content/Status/LvChange/Arrow"};
  Child<Text> m_ParamNowText{this, "Parts/Content/Status/ParamChange/Now"};
  Child<Text> m_ParamAfterText{this, "Parts/Content/Status/ParamChange/After"};
  Child<Text> m_ParamArrowText{this, "Parts/Content/Status/ParamChange/Arrow"};
  Child<Text> m_HaveGilText{this, "Parts/Content/Gil/Have/GilText"};
  Child<Text> m_ContributeGilText{this, "Parts/Content/Gil/Contribute/GilText"};
  Child<Text> m_NextLevelGilText{this, "Parts/Content/Status/NextGil/GilText"};
  Child<Text> m_NextLevelGilLabelText{this, "Parts/Content/Status/NextGil/Label"};
  Child<Image> m_IconImage{this, "Parts/Content/Status/Icon"};
  Child<Image> m_DescriptionIconImage{this, "Parts/Content/Status/Description/Icon"};
  // Shows what is invested already, and `m_GaugeBarTemp` the same with the pending sum added. Both
  // are scaled in width from 0 to 1.
  Child<Node> m_GaugeBar{this, "Parts/Content/Status/Gauge/Bar"};
  Child<Node> m_GaugeBarTemp{this, "Parts/Content/Status/Gauge/BarTemp"};
  Child<CommonButton> m_100GilButton{this, "Parts/Content/GilButtons/100GilButton"};
  Child<CommonButton> m_1000GilButton{this, "Parts/Content/GilButtons/1000GilButton"};
  Child<CommonButton> m_10000GilButton{this, "Parts/Content/GilButtons/10000GilButton"};
  Child<CommonButton> m_ClearButton{this, "Parts/Content/GilButtons/ClearButton"};
  Child<CommonButton> m_ContributeButton{this, "Parts/Content/ContributeButton"};
  Child<ButtonExtension> m_CloseButton{this, "Parts/CloseButton"};
  Prop<Color> m_ChangedColor{this, "changedColor", Color{0x66 / 255.0f, 0xC0 / 255.0f, 0x47 / 255.0f, 1}};

  Ref<ClanCircleLvUp> m_ClanCircleLvUpModal;
  Ref<UI::ModalObject> m_ConfirmModal, m_CompleteModal;
  // Its id is what `DataSetup` falls back on when it is given null.
  Data::MClanCircle m_MClanCircle;
  // Replaced as a whole at each change of the sum; only `invested` is handed on from the old plan
  // to the new.
  Investment m_Plan;
};

}  // namespace Tessmoor::Rix::Clan

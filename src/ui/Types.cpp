/*
 * Registers the UI component classes with Types, each under a string name. RegisterUiTypes is the
 * one entry point and calls RegisterUnitParts for the icons, nodes and tables of units, arms and
 * skills. Nothing is kept here; a new component needs its header above and a line in one of the
 * two functions.
 */
#include "ui/Types.h"

#include "ui/ArmsBox.h"
#include "ui/ArmsSortFilterModal.h"
#include "ui/ArrowBase.h"
#include "ui/AutoTouchManager.h"
#include "ui/CommonNumberText.h"
#include "ui/DisplayExchangeObject.h"
#include "ui/FilterModalObject.h"
#include "ui/FooterInfoEx.h"
#include "ui/ItemListModalObject.h"
#include "ui/ItemListNode.h"
#include "ui/ItemPurchaseConfirmModal.h"
#include "ui/NoticeBadge.h"
#include "ui/NoticeIcon.h"
#include "ui/OverlayImage.h"
#include "ui/PageCharaObject.h"
#include "ui/PartyUnitNode.h"
#include "ui/PointGaugeObject.h"
#include "ui/ResistWindow.h"
#include "ui/ScreenFitting.h"
#include "ui/ScrollRectSnap.h"
#include "ui/SkillDisp.h"
#include "ui/SmallWidgets.h"
#include "ui/SortOrderButton.h"
#include "ui/TabObject.h"
#include "ui/UISlider.h"
#include "ui/UnitDetailHeader.h"
#include "ui/UnitDetailModal.h"
#include "ui/UnitDetailModalContent.h"
#include "ui/UnitIcons.h"
#include "ui/UnitListNode.h"
#include "ui/UnitSortFilterModal.h"
#include "ui/UnitStatusTable.h"

namespace Tessmoor::Rix {

static void RegisterUnitParts() {
  // The name is the class's path below Tessmoor::Rix with dots for the colons, so
  // Common::UI::ArmsBox becomes "Common.UI.ArmsBox". The compiler doesn't compare the two: after a
  // class is renamed or moved, the old string still builds.
  Types::Add<Common::UI::ArmsBox>("Common.UI.ArmsBox");
  Types::Add<Common::UI::ArmsListNode>("Common.UI.ArmsListNode");
  Types::Add<Common::UI::ArmsNode>("Common.UI.ArmsNode");
  Types::Add<Common::UI::DebuffCategoryIcon>("Common.UI.DebuffCategoryIcon");
  Types::Add<Common::UI::ElementAttributeIcon>("Common.UI.ElementAttributeIcon");
  Types::Add<Common::UI::PartyUnitNode>("Common.UI.PartyUnitNode");
  Types::Add<Common::UI::ResistIcon>("Common.UI.ResistIcon");
  Types::Add<Common::UI::ResistNode>("Common.UI.ResistNode");
  Types::Add<Common::UI::ResistWindow>("Common.UI.ResistWindow");
  Types::Add<Common::UI::SkillDisp>("Common.UI.SkillDisp");
  Types::Add<Common::UI::SkillDispList>("Common.UI.SkillDispList");
  Types::Add<Common::UI::UnitDetailHeader>("Common.UI.UnitDetailHeader");
  Types::Add<Common::UI::UnitDetailModalContent>("Common.UI.UnitDetailModalContent");
  Types::Add<Common::UI::UnitListNode>("Common.UI.UnitListNode");
  Types::Add<Common::UI::UnitMiniIcon>("Common.UI.UnitMiniIcon");
  Types::Add<Common::UI::UnitRareIcon>("Common.UI.UnitRareIcon");
  Types::Add<Common::UI::UnitRoleIcon>("Common.UI.UnitRoleIcon");
  Types::Add<Common::UI::UnitStatusTable>("Common.UI.UnitStatusTable");
  // This class is directly in Tessmoor::Rix, unlike the others in this function, so its name has
  // no prefix.
  Types::Add<PassiveSkillDetailObject>("PassiveSkillDetailObject");
}

void RegisterUiTypes() {
  // Other components look these two up on their nodes: the sort and filter dialog and the slider
  // ask for ButtonExtension, TabObject for ToggleExtension.
  Types::Add<ButtonExtension>("ButtonExtension");
  Types::Add<ToggleExtension>("ToggleExtension");
  Types::Add<Common::UI::CommonButton>("Common.UI.CommonButton");
  Types::Add<Common::UI::CommonToggle>("Common.UI.CommonToggle");
  RegisterUnitParts();
  // Lists, tabs, pagers.
  Types::Add<Common::UI::ItemListNode>("Common.UI.ItemListNode");
  Types::Add<Common::UI::SortOrderButton>("Common.UI.SortOrderButton");
  // TabText is in Common and not in Common::UI, so the name has no "UI" part. It comes from
  // ui/TabObject.h, as do TabController, TabObject and GUITabLayout, so one include can stand for
  // several entries.
  Types::Add<Common::TabText>("Common.TabText");
  Types::Add<DisplayExchangeObject>("DisplayExchangeObject");
  Types::Add<OrderObject>("OrderObject");
  Types::Add<ScrollRectSnap>("ScrollRectSnap");
  Types::Add<TabController>("TabController");
  Types::Add<TabObject>("TabObject");
  Types::Add<GUITabLayout>("GUITabLayout");
  Types::Add<UISlider>("UISlider");
  // Dialogs and pop-ups.
  Types::Add<AlertView>("AlertView");
  Types::Add<ConsumptionItem>("ConsumptionItem");
  Types::Add<ExchangeModalObject>("ExchangeModalObject");
  Types::Add<FilterModalObject>("FilterModalObject");
  Types::Add<UnitFilterModalObject>("UnitFilterModalObject");
  Types::Add<ItemDetailObject>("ItemDetailObject");
  Types::Add<ItemListModalObject>("ItemListModalObject");
  Types::Add<OverlayImage>("OverlayImage");
  Types::Add<ItemPurchaseConfirmModal>("ItemPurchaseConfirmModal");
  Types::Add<Common::UI::UnitDetailModal>("Common.UI.UnitDetailModal");
  // The "UI." prefix is a namespace of its own, Tessmoor::Rix::UI, and not short for "Common.UI.".
  // The common SortFilterModal has no entry: it is a template with a protected constructor, so
  // only concrete classes can be registered.
  Types::Add<UI::UnitSortFilterModal>("UI.UnitSortFilterModal");
  Types::Add<UI::ArmsSortFilterModal>("UI.ArmsSortFilterModal");
  Types::Add<LeftArrow>("LeftArrow");
  Types::Add<RightArrow>("RightArrow");
  Types::Add<NoticeIcon>("NoticeIcon");
  // The rest.
  Types::Add<AutoTouchManager>("AutoTouchManager");
  Types::Add<Billboard>("Billboard");
  // Again Common without UI, while the two entries after it are in Common::UI.
  Types::Add<Common::CampaignScheduleObject>("Common.CampaignScheduleObject");
  Types::Add<Common::UI::CommonNumberText>("Common.UI.CommonNumberText");
  Types::Add<Common::UI::NoticeBadge>("Common.UI.NoticeBadge");
  Types::Add<FooterInfoEx>("FooterInfoEx");
  Types::Add<GrowsWithHeight>("GrowsWithHeight");
  Types::Add<IPhoneXScale>("IPhoneXScale");
  Types::Add<PageCharaObject>("PageCharaObject");
  Types::Add<PointGaugeObject>("PointGaugeObject");
  Types::Add<SafeAreaBoundsRectTransform>("SafeAreaBoundsRectTransform");
  Types::Add<StagePosAnimation>("StagePosAnimation");
  Types::Add<TouchEffect>("TouchEffect");
  Types::Add<UIGradation>("UIGradation");
  Types::Add<ValidateInputText>("ValidateInputText");
}

}  // namespace Tessmoor::Rix

#pragma once
#include "clan/ClanCallRecords.h"
#include "engine/ui/InputField.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix::UI {
class ModalObject;
}

namespace Tessmoor::Rix::Clan {

class ClanConditionToggles;
class ClanRegionDetailModal;
class ClanRegionSelectTop;
class ClanRegist;

/// The last dialog of a founding: it repeats all that was chosen, and its OK founds the clan.
class ClanRegistConfirm : public Component {
 public:
  static constexpr char kClanRegistSe[] = "UI/Clan/ClanRegist";

  ClanRegistConfirm();
  void Init();
  Task<> Setup(Ref<ClanRegist> clanRegist, int region_id, int welcome_story_id);
  UI::ModalObject* ModalObject() const { return m_ModalObject.Get(); }

 private:
  Task<> registExec();

  Child<Common::UI::CommonButton> m_OKButton{this, "OKButton"};
  Child<Text> m_ClanRegionText{this, "Contents/Sammary/RegionNode/Text"};  // sic
  Child<Text> m_ClanNameText{this, "Contents/Sammary/NameNode/Text"};
  Child<Image> m_RegionIcon{this, "Contents/Sammary/RegionIcon"};
  Child<Text> m_ClanSubscribeText{this, "Contents/Conditions/SubscribeNode/Text"};
  Child<Text> m_ClanPolicyText{this, "Contents/Conditions/PolicyNode/Text"};
  Child<Text> m_ClanRankText{this, "Contents/Conditions/RankNode/Text"};
  Ref<UI::ModalObject> m_ModalObject;
  Wire::Regist::Request m_Request;
  int m_WelcomeStoryId = 0;
};

/// Founding a clan, four dialogs deep: the regions, one region, this one with name and conditions, the confirmation.
/// The other three stand beside it.
class ClanRegist : public Component {
 public:
  ClanRegist();
  void Init();
  /// Once.
  Task<> Setup();
  /// Begins with the regions.
  void Show();

  const std::string& GetInputName() const { return m_NameInput->GetText(); }
  Data::ClanSubscribe GetSelectClanSubscribe() const;
  Data::ClanPolicy GetSelectClanPolicy() const;
  Data::ClanRank GetSelectClanRank() const;
  void clickOKButton() { Start(ShowConfirmModal()); }
  UI::ModalObject* ModalObject() const { return m_ModalObject.Get(); }

 private:
  Task<> ShowConfirmModal();

  Child<InputField> m_NameInput{this, "Contents/NameInput"};
  Child<ClanConditionToggles> m_ClanConditionToggles{this, "Contents/ClanConditionToggles"};
  Ref<UI::ModalObject> m_ModalObject;
  Ref<ClanRegionSelectTop> m_ClanRegionSelectTop;
  Ref<ClanRegionDetailModal> m_ClanRegionDetailModal;
  Ref<ClanRegistConfirm> m_ClanRegistConfirm;
};

}  // namespace Tessmoor::Rix::Clan

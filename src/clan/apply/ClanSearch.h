#pragma once
#include "app/ModalObject.h"
#include "clan/ClanCall.h"
#include "engine/ui/InputField.h"

namespace Tessmoor::Rix::Clan {

class ClanConditionToggles;

/// The dialog that looks for clans by their conditions or their name, and opens the screen with the results. Its node,
/// a copy of "Prefabs/Clan/Search", is the content.
class ClanSearch : public Component {
 public:
  using Search = Wire::SearchKind;

  ClanSearch();
  void Init();
  /// Back to the first conditions; a typed name stays.
  void Setup();
  void Show();
  /// `isSoon` takes it away without a fade.
  void Hide(bool isSoon);
  Data::ClanSubscribe GetSelectClanSubscribe() const;
  Data::ClanPolicy GetSelectClanPolicy() const;
  Data::ClanRank GetSelectClanRank() const;
  void clickSearchConditionsToggle();
  void clickSearchNameToggle();

 private:
  void ShowMode();
  static Task<> ShowResults(Task<Result<Wire::Clans>> search);

  Ref<UI::ModalObject> m_ModalObject;
  Child<ToggleExtension> m_ToggleSearchCondition{this, "Contents/SearchSwitch/ToggleSearchCondition"};
  Child<ToggleExtension> m_ToggleSearchName{this, "Contents/SearchSwitch/ToggleSearchName"};
  Child<ClanConditionToggles> m_ClanConditionToggles{this, "Contents/ClanConditionToggles"};
  Child<InputField> m_SearchNameInput{this, "Contents/SearchNameInput"};
  Child<CanvasGroup> m_SearchName{this, "Contents/SearchNameInput"};
};

}  // namespace Tessmoor::Rix::Clan

#pragma once
#include "app/ModalObject.h"
#include "clan/ClanCallRecords.h"
#include "engine/ui/InputField.h"

namespace Tessmoor::Rix::Clan {

class ClanMemberListNode;

/// The dialog with the player whom an ID has found, and whom its OK invites. Its node is the content.
class ClanSearchIDResult : public Component {
 public:
  ClanSearchIDResult();
  void Init();
  /// The first player of the answer, or that there is none.
  void Show(const Wire::SearchUserID::Response& res);

 private:
  Task<> OnInvitationButton(int64_t t_member_id);

  Ref<UI::ModalObject> m_ModalObject, m_SearchResultZeroModal, m_CompleteModal;
  Child<ClanMemberListNode> m_ClanMemberListNode{this, "Contents/ClanMemberListNode"};
};

/// The scout screen's page with the own public ID, and the search for another's.
class SearchID : public Component {
 public:
  SearchID();
  void Init(ClanSearchIDResult& result);

 private:
  Task<> onSearchButton();

  Ref<ClanSearchIDResult> m_ClanSearchIDResult;
  Child<Text> m_MyIdText{this, "Base/Search/CopyField/Text"};
  Child<InputField> m_InputId{this, "Base/Search/InputField"};
  Child<Common::UI::CommonButton> m_CopyButton{this, "Base/Search/CopyField/Button"};
  Child<Common::UI::CommonButton> m_SearchButton{this, "Base/Search/InputField/Button"};
  Ref<UI::ModalObject> m_ConfirmModal;
};

}  // namespace Tessmoor::Rix::Clan

#pragma once
#include "app/ModalObject.h"
#include "clan/member/ClanMemberListNode.h"

namespace Tessmoor::Rix::Clan {

/// The dialog with the members of any clan. Its node, a copy of "Prefabs/Clan/MemberList", is the content.
class ClanMemberList : public Component {
 public:
  ClanMemberList();
  void Init();
  /// Loads the rows under the overlay. False when that has failed: there are none then, and nothing is to be shown.
  Task<bool> DataSetup(int64_t t_clan_id, MemberActions functions);
  /// Loads and shows them, without actions.
  Task<> Show(int64_t t_clan_id);
  void Show();
  UI::ModalObject* ModalObject() const { return m_ModalObject.Get(); }

 protected:
  Ref<UI::ModalObject> m_ModalObject;
  Child<ScrollView> m_ScrollRect{this, "Contents/ScrollView"};
  Child<Node> m_ScrollViewContent{this, "Contents/ScrollView/Viewport/Content"};
  std::vector<Ref<ClanMemberListNode>> m_ClanMemberListNodeList;
  Ref<ClanMemberListNode> m_ClanMemberListNode;  // the pattern
};

enum class ClanAdminMemberType { Exile, LeaderAssign, SubLeaderAssign };
namespace ClanAdminMemberTypeExtension {
std::string GetName(ClanAdminMemberType type);
}

/// The same dialog for picking the member whom an action is to concern: "Prefabs/Clan/MemberPicker".
class ClanAdminMemberList : public ClanMemberList {
 public:
  ClanAdminMemberList();
  /// Keeps the rows of those who can be picked. After true comes `Show()`.
  Task<bool> DataSetup(ClanAdminMemberType type, int64_t t_clan_id, MemberActions functions);
  void DeleteNode(int64_t t_member_id);

 private:
  void setType(ClanAdminMemberType type);

  Child<Text> m_Description{this, "Contents/Description"};
  Child<Text> m_NothingText{this, "Contents/NothingText"};
};

}  // namespace Tessmoor::Rix::Clan

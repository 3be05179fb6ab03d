#pragma once
#include "app/ModalObject.h"
#include "core/records/ClanRecords.h"

namespace Tessmoor::Rix::Clan {

/// The dialog that tells what a clan is like. Its node, a copy of "Prefabs/Clan/Info", is the content.
class ClanInfo : public Component {
 public:
  ClanInfo();
  void Init();
  void DataSetup(const Data::TClan& tClan, int32_t member_num, const std::string& leader_name);
  void Show() { m_ModalObject->Show(); }

 private:
  Ref<UI::ModalObject> m_ModalObject;
  Child<Text> m_CommentText{this, "Contents/CommentBase/Scroll View/Viewport/Content/Text"};
  Child<Text> m_LeaderText{this, "Contents/Leader/Text"};
  Child<Text> m_MemberCountText{this, "Contents/MemberCount/Text"};
  Child<Text> m_SubscribeText{this, "Contents/Subscribe/Text"};
  Child<Text> m_PolicyText{this, "Contents/Policy/Text"};
  Child<Text> m_RankText{this, "Contents/Rank/Text"};
};

/// A clan's three conditions in words; empty for a value that has no name.
struct ConditionNames {
  explicit ConditionNames(const Data::TClan& clan);
  std::string subscribe, policy, rank;
};
/// "3 / 10".
std::string MemberCountText(int32_t count);

}  // namespace Tessmoor::Rix::Clan

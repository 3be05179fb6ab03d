/*
 * Fills three pages of the clan menu from `ClanDataManager`: the facilities, the members and the
 * activity log. Each page's `Setup` hands one record at a time to a row component, which only
 * writes it into its texts and pictures. Facilities use the rows that the layout already has,
 * while members and activities clear their list and copy a template node for each record. Only the
 * activity page sends a request of its own; the other two show what the manager already holds.
 */
#include "clanbase/menu/ClanMenuPages.h"

#include "app/ModalObject.h"
#include "base/Extensions.h"
#include "clan/ClanDataManager.h"
#include "clan/ClanResourceManager.h"
#include "clan/ClanScreens.h"
#include "clanbase/island/ClanCircleObject.h"
#include "clanbase/island/Investment.h"
#include "present/profile/ProfileDataManager.h"
#include "storage/SaveDataManager.h"
#include "storage/UnixTime.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Clan {

// The level isn't read from the clan's own record: it is looked up from the facility's id and the
// gil recorded there, and the bonus text and the picture then follow from that level row.
Task<> ClanCircleInfo::Setup(int m_clan_circle_id) {
  const ClanDataManager& data = *ClanDataManager::Instance();
  const Data::MClanCircle& circle = data.GetMClanCircle(m_clan_circle_id);
  const Data::MClanCircleLv level = data.GetByMClanCircleIdAndGil(circle.id, data.GetTClanCircle(circle.id).gil);
  m_Name->SetText(circle.name);
  m_Lv->SetText(std::to_string(level.lv));
  // The bonus takes the place of the description's "{0}", in green and in its own size, with a
  // space on both sides to set it off from the sentence.
  m_Description->SetText(
      Fill(circle.description, " <size=16><color=#00ff00ff>" + BonusText(level) + "</color></size> "));
  co_await ClanCircleObject::ShowPicture(m_Icon.Get(), m_clan_circle_id, level.lv);
}

Task<> ClanMenuBaseInfo::Setup() {
  // The island has loaded these pictures already.
  const std::vector<Data::MClanCircle> circles = ClanDataManager::Instance()->m_MClanCircle;
  // Rows and facilities are paired by position, and the shorter list ends the loop. With six rows
  // and four facilities, the last two rows keep what they showed before.
  const std::vector<ClanCircleInfo*> rows = GetNode().GetAllBelow<ClanCircleInfo>();
  for (size_t i = 0; i < std::min(rows.size(), circles.size()); ++i) co_await rows[i]->Setup(circles[i].id);
}

ClanMemberNode::ClanMemberNode() = default;

// Must run before `DataSetup`, as the icon node is initialised here. The button can be wired this
// early because `GotoProfile` reads `m_ScrambleId` at the click, not now.
void ClanMemberNode::Init() {
  m_UnitListNode->Init();
  m_ProfileBtn->onClick.Set([this] { GotoProfile(); });
}

void ClanMemberNode::DataSetup(const Data::Player& player, const Data::PartyCombatPower& partyCombatPower,
                               const Data::TClanMember& tClanMember,
                               const Data::TClanBattleMemberPoint& tClanBattleMemberPoint) {
  using Atlas = ClanResourceManager::ClanAtlas;
  m_ScrambleId = player.scramble_id;
  m_UnitListNode->SetMCharaId(player.m_chara_id).Display(Common::UI::UnitListNode::UnitIcon);
  m_Lv->SetText(Fill("Lv.{0}", player.lv));
  // An ordinary member gets the subleader's sprite below as well, but it stays unseen because the
  // image is switched off here.
  m_Role->SetEnabled(tClanMember.IsLeader() || tClanMember.IsSubLeader());
  m_Role->SetSprite(
      ClanResourceManager::GetAtlasSprite(Name(tClanMember.IsLeader() ? Atlas::icon_leader : Atlas::icon_subleader)));
  // Comes after the sprite is set, since the native size is that of the current sprite.
  m_Role->SetNativeSize();
  m_Name->SetText(player.user_name);
  m_Login->SetText(player.last_login);
  m_Gil->SetText(std::to_string(tClanMember.gil));
  m_Score->SetText(std::to_string(tClanBattleMemberPoint.point));
  m_Power->SetText(std::to_string(partyCombatPower.combat_power));
}

void ClanMemberNode::GotoProfile() const { Profile::ProfileDataManager::OpenProfile(m_ScrambleId); }

Task<> ClanMenuMember::Setup() {
  using DictionaryExtension::GetValueOrDefault;
  const ClanDataManager& data = *ClanDataManager::Instance();
  // Without this, a second `Setup` would list the members twice.
  ClearRows(*m_ClanMemberNode);
  for (const auto& [id, player] : data.m_PlayerDicSelf) {
    ClanMemberNode& row = AddCopy(*m_ClanMemberNode);
    row.Init();
    // The player list decides who gets a row. Somebody missing from one of the other dictionaries
    // is still shown, with a default record in its place.
    row.DataSetup(player, GetValueOrDefault(data.m_PartyCombatPowerDicSelf, id),
                  GetValueOrDefault(data.m_TClanMemberDicSelf, id),
                  GetValueOrDefault(data.m_TClanBattleMemberPointDicSelf, id));
  }
  co_return;
}

void ClanActivityNode::Setup(const Data::TClanActivity& activity) {
  m_LoginText->SetText(UnixTime::DatetimeStringToShort(activity.created));
  m_CommentText->SetText(activity.message);
}

Task<> ClanMenuActivity::Setup() {
  // Cleared before the request, so no old entries stay on the page while it waits or when it
  // fails.
  ClearRows(*m_ClanActivityNode);
  const auto answer = co_await ClanDataManager::Activity::WWW();
  if (answer.errorModal) answer.errorModal->Show();
  // Past this point there is at least one entry, which `front()` below relies on. On a failed or
  // empty answer the remembered id stays as it was.
  if (!answer || answer->tClanActivity.empty()) co_return;
  SaveDataManager::Instance()->BinarySave(SaveKeys::KEY_BINARY_CLAN_ACTIVITY_ID, answer->tClanActivity.front().id);
  for (const Data::TClanActivity& activity : answer->tClanActivity) AddCopy(*m_ClanActivityNode).Setup(activity);
  // Set after the rows are in, because the scroll position is relative to the height of the
  // content.
  m_ScrollRect->SetVertical(1);
}

}  // namespace Tessmoor::Rix::Clan

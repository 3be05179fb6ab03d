/*
 * Fills the rows of the guild's list and of its schedule from their records. Pictures load
 * asynchronously, so each fill gives a task to await. The quest's row also keeps whether attempts
 * are left, which decides what a tap on it does.
 */
#include "quest/guild/GuildNodes.h"

#include "assets/BannerResourceManager.h"
#include "assets/ResourceManager.h"

namespace Tessmoor::Rix::Quest::Guild {

static Task<> SetQuestBanner(Image& image, int32_t mQuestChapterId) {
  return BannerResourceManager::Instance()->SetResourceToImage(BannerResourceManager::ResourceKind::EventOrGuild,
                                                               &image, mQuestChapterId);
}

// Cuts at the second colon: "10:00:00" becomes "10:00". If there is no second colon, the inner
// find gives npos and substr returns the whole text.
static std::string WithoutSeconds(const std::string& time) {
  const size_t first = time.find(':');
  return first == std::string::npos ? time : time.substr(0, time.find(':', first + 1));
}

EventQuestNode::EventQuestNode() = default;

Task<> EventQuestNode::SetBanner(int32_t uniqueEventId, std::string end_date) {
  // Off until the picture has come, so that the row does not show the one it was copied with.
  m_Image->SetEnabled(false);
  co_await ResourceManager::Instance()->SetPicture(&*m_Image, PictureKind::EventGuildListBanner, uniqueEventId);
  m_Image->SetEnabled(true);
  m_CampaignText->SetText(end_date + "まで");
}

GuildQuestNode::GuildQuestNode() = default;

Task<> GuildQuestNode::ReflectData(QuestGuildData questGuildData) {
  co_await SetQuestBanner(*m_Image, questGuildData.mQuestChapterId);
  m_RemainCount->SetText(Fill("{0}回", questGuildData.remainCount));
  m_isOpened = questGuildData.remainCount >= 1;
  // The cover takes over the banner's sprite, so this has to stay behind the awaited banner.
  m_Cover->SetSprite(m_Image->sprite);
  m_Cover->SetEnabled(!m_isOpened);

  m_BonusBanner->SetEnabled(questGuildData.CheckCampaignData());
  m_CampaignBanner->SetActive(questGuildData.CheckCampaignData());
  // Guards the access to element 0 below. If there are several campaigns, only the first is shown.
  if (!questGuildData.CheckCampaignData()) co_return;
  const Campaign::QuestGuildCampaignData& campaign = questGuildData.questGuildCampaignDataArr[0];
  co_await ResourceManager::Instance()->SetCampaignResourceToImage(
      ResourceManager::CampaignResourceKind::QuestGuerrillaCampaignBonusBanner, &*m_BonusBanner,
      campaign.m_campaign_quest_guerrilla.icon_image_id);
  m_CampaignText->SetText(campaign.end_date + "までイベント開催");
}

ScheduleNode::ScheduleNode() = default;

Task<> ScheduleNode::ReflectData(QuestGuildScheduleData data) {
  // The text is set at the call itself; only the banner is left to the returned task.
  m_ScheduleText->SetText(WithoutSeconds(data.period.openTime) + "~" + WithoutSeconds(data.period.closeTime));
  return SetQuestBanner(*m_Image, data.mQuestChapterId);
}

}  // namespace Tessmoor::Rix::Quest::Guild

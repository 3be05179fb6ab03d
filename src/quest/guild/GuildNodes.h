#pragma once
#include "quest/guild/GuildRecords.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Quest::Guild {

/// An event's banner in the guild's list.
class EventQuestNode : public Component {
 public:
  EventQuestNode();
  void SetClickEvent(std::function<void()> action) { m_Button->SetButtonOnClick(std::move(action)); }
  Task<> SetBanner(int32_t uniqueEventId, std::string end_date);

 private:
  Child<Image> m_Image{this, "Image"};
  Child<ButtonExtension> m_Button{this, "Image"};
  Child<Text> m_CampaignText{this, "CampaignText"};
};

/// A quest of the day, covered when its attempts are used up.
class GuildQuestNode : public Component {
 public:
  GuildQuestNode();
  void SetClickEvent(std::function<void()> action) { m_Button->SetButtonOnClick(std::move(action)); }
  Task<> ReflectData(QuestGuildData questGuildData);
  bool IsOpened() const { return m_isOpened; }

 private:
  Child<Image> m_Image{this, "Image"}, m_Cover{this, "Image/Cover"}, m_BonusBanner{this, "Image/CampaignBonusBanner"};
  Child<ButtonExtension> m_Button{this, "Image"};
  Child<Text> m_RemainCount{this, "Image/RemainCount/Count"}, m_CampaignText{this, "Image/CampaignBannerMask/Text"};
  Child<Node> m_CampaignBanner{this, "Image/CampaignBannerMask"};
  bool m_isOpened = false;
};

/// When a quest is open on one day.
class ScheduleNode : public Component {
 public:
  ScheduleNode();
  Task<> ReflectData(QuestGuildScheduleData data);

 private:
  Child<Text> m_ScheduleText{this, "ScheduleText"};
  Child<Image> m_Image{this, "Image"};
};

}  // namespace Tessmoor::Rix::Quest::Guild

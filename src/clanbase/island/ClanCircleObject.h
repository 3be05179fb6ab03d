#pragma once
#include "core/records/ClanRecords.h"
#include "engine/anim/Animator.h"
#include "engine/anim/Cue.h"
#include "engine/anim/PlayedStates.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Clan {

/// The light on a facility after an investment. Each action runs once, on its cue.
class ClanCircleRankUp : public Component {
 public:
  using Action = std::function<void()>;

  void PlayRankUp(Action onRankUpEvent, Action onEndEvent);
  void PlayContribute(Action onEndEvent) { Play("Contribute", std::move(onEndEvent)); }
  void RankUpEvent();
  void PlayAnimationEndEvent();

 private:
  void Play(const char* state, Action onEndEvent);

  Child<Animator> m_Animator{this, ""};
  PlayedStates m_States{this, "", {"RankUp", "Contribute"}};
  Cue m_RankUpCue{this, "RankUpEvent", &ClanCircleRankUp::RankUpEvent};
  Cue m_EndCue{this, "PlayAnimationEndEvent", &ClanCircleRankUp::PlayAnimationEndEvent, {"RankUp", "Contribute"}};
  Action m_PlayAnimationEndEvent, m_RankUpEvent;
};

/// One of the six facilities on the island.
class ClanCircleObject : public Component {
 public:
  using Action = std::function<void()>;

  /// Which of its four pictures a building has at this level; 0 for a level that there isn't.
  static int GetImageId(int lv) { return lv < 1 || lv > 10 ? 0 : (lv + 2) / 3; }
  static Task<> ShowPicture(Ref<Image> image, int m_clan_circle_id, int lv);

  ClanCircleObject();
  void Init() { m_RankUp->SetActive(false); }
  Task<> Setup(Data::MClanCircle mClanCircle, Data::TClanCircle tClanCircle,
               std::function<void(ClanCircleObject&)> onButtonEvent);
  Task<> SetLevel(int lv);
  const Data::MClanCircle& GetMClanCircle() const { return m_MClanCircle; }
  const Sprite& GetSprite() const { return m_CircleImage->sprite; }

  void PlayRankUp(int lv, Action onEndEvent);
  void PlayContribute(Action onEndEvent);
  void PlayLevelUpSound() { PlaySe("UI/clan/ClanLvUp"); }

 private:
  void PlaySe(const char* name);

  Child<Image> m_CircleImage{this, ""};
  Child<ButtonExtension> m_Button{this, ""};
  Child<ClanCircleRankUp> m_RankUp{this, "RankUp/ClanRankUp"};
  Child<Text> m_LvText{this, "Status/Lv"};
  Child<Text> m_Name{this, "Status/Name"};
  Data::MClanCircle m_MClanCircle;
};

}  // namespace Tessmoor::Rix::Clan

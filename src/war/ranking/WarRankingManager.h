/*
 * Shows the clan war's rankings for either season. RankingScreen takes the season as a template
 * argument and forwards Init, Setup and OnReturn to one WarRankingManagerBase, so both seasons
 * share the same panels and logic. Init hands over the scene and the season, so it has to come
 * before Setup.
 */
#pragma once
#include "ui/TabObject.h"
#include "war/WarScreens.h"
#include "war/ranking/RankingLists.h"

namespace Tessmoor::Rix::War {

class WarInfoBoard;
class WarMenuObject;

/// The rankings of either season: "Prefabs/War/Ranking". Every switch to a tab asks for its ranking anew.
class WarRankingManagerBase : public ScreenPart {
 public:
  WarRankingManagerBase();
  void Init(ISceneBase& sceneManager, Season season);
  Task<> Setup();
  /// Renews the board and the menu; the rows stay.
  Task<> OnReturn();

 private:
  Task<bool> refresh();
  Task<> setupClanRanking();
  // Call appears in no parameter, so it can't be deduced and has to be named wherever this is
  // used.
  template <class Call>
  Task<> setupMemberRanking(Ref<MemberRankingList> list);

  Ref<ISceneBase> m_SceneManager;
  Season m_Season = Season::Current;
  Child<WarInfoBoard> m_WarInfoBoard{this, "InfoBoard"};
  Child<WarMenuObject> m_WarMenuObject{this, "Menu/WarMenu"};
  Child<ClanRankingList> m_ClanRankingList{this, "TabObject/TabContents/ClanRankingList"};
  Child<MemberRankingList> m_MemberRankingList{this, "TabObject/TabContents/MemberRankingList"};
  Child<ClanMemberRankingList> m_ClanMemberRankingList{this, "TabObject/TabContents/ClanMemberRankingList"};
  Child<Clan::ClanMemberList> m_ClanMemberListModal{this, "ClanMemberList"};
  Child<Clan::ClanInfo> m_ClanInfoModal{this, "ClanInfo"};
  Child<TabObject> m_TabObject{this, "TabObject"};
};

// The season is part of the type, so the two seasons are distinct classes and each alias below
// gets a controller of its own.
template <Season kSeason>
class RankingScreen : public WarScreen<RankingScreen<kSeason>> {
 public:
  void Init() override {
    // The qualified name runs the base's version. A plain Init() would come back to this override
    // and recurse without end.
    SceneBaseManager<RankingScreen>::Init();
    m_WarRankingManagerBase->Init(*this, kSeason);
  }
  Task<> Setup() { return m_WarRankingManagerBase->Setup(); }
  Task<> OnReturn() override { return m_WarRankingManagerBase->OnReturn(); }

 private:
  Child<WarRankingManagerBase> m_WarRankingManagerBase{this, "MainCamera/MainCanvas/MainRoot"};
};

using WarRankingManager = RankingScreen<Season::Current>;
using WarRankingPreSeasonManager = RankingScreen<Season::Pre>;
using WarRankingController = WarController<WarRankingManager>;
using WarRankingPreSeasonController = WarController<WarRankingPreSeasonManager>;

}  // namespace Tessmoor::Rix::War

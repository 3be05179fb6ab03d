#pragma once
#include "base/NamedEnum.h"

namespace Tessmoor::Rix {

// The scenes of the app; a member's name is the name of its scene. `TransitionSceneManager` offers it as its own.
NAMED_ENUM(SCENE, None, Opening, OpeningSelectChara, OpeningStoryBefore, OpeningStoryAfter, IntroductionMovie,
           Agreement, Archive, Archive_MainStoryBook, Archive_CharaStoryBook, Archive_CharaStoryBookDetail,
           Archive_ClanStoryBook, Archive_OtherStoryBook, Archive_Term, Archive_StoryBook, Archive_StoryCharaBook,
           Archive_UnitBook, Archive_UnitBookDetail, Archive_ConfirmDirect, Battle, BattleResult, Download, ClanTop,
           ClanAdmin, ClanSearchResult, ClanApplyList, ClanScout, Contact, Exchange, FirstMovie, FirstStory, Follow,
           Gacha, GachaTop, GachaDetail, GachaResult, PlayGacha, Guerrilla, Infinite, Information, Item, Logo,
           BeginnerMission, Mission, NotificationSetting, Help, Home, Other, Party, PartyUnitList, Present, Profile,
           Quest, QuestStory, QuestChara, QuestGuild, QuestGuildSchedule, QuestInfinity, QuestInfinityReward,
           QuestStage, QuestSelectSupport, QuestReady, Setting, Story, PlayStory, Title, Unit, UnitDetail,
           UnitSphereBoard, UnitClassChange, UnitClassChangeResult, WarTop, WarTopPreSeason, WarReward, WarResult,
           WarRanking, WarRankingPreSeason, WarParty, WarEnemyList, EventTower)

}  // namespace Tessmoor::Rix

/*
 * Gathers constants and enums that are fixed at compile time, in one namespace per topic, with a
 * few lookup functions whose bodies are mostly in RixDef.cpp. Several topics number their values
 * independently, so an item id, an item type and a quest kind must not be mixed even though all
 * are plain ints. Texts with "{0}" or "{1}" are patterns that have to be filled before they are
 * shown. The `NAMED_ENUM` types also serve as text, which makes renaming one of their values a
 * change of behaviour.
 */
#pragma once
// The game's vocabulary: ids, kinds, times, fixed texts and resource names. Battle and units: RixDefBattle.h; skills:
// RixDefSkill.h.
#include <array>

#include "base/NamedEnum.h"
#include "core/definitions/EquipmentType.h"
#include "core/definitions/SceneNames.h"

namespace Tessmoor::Rix::RixDef {

inline constexpr int OS_TYPE = 2;
inline constexpr float kButtonAdjustMoveDuration = 0.3f;

/// "日" to "土" for 0 (Sunday) to 6, with "曜日" behind it when asked for.
std::string GetWeekString(int dayOfWeek, bool isSuffix);

namespace Common {
// Objects are given five times as long to appear as to vanish, 0.3 against 0.06; for models the
// two times are nearly equal.
inline constexpr float kObjectFadeInTime = 0.3f;
inline constexpr float kObjectFadeOutTime = 0.06f;
inline constexpr float kModelFadeInTime = 0.08f;
inline constexpr float kModelFadeOutTime = 0.06f;

// The order is that of the title table in RixDef.cpp. A new value needs its title at the same
// position there, and `WarParty` has to stay last or the size check there must name the new last
// one.
NAMED_ENUM(HeaderTitle, Unit, UnitDetail, UnitSphereBoard, UnitClassChange, Profile, Present, Mission, Follow, Gacha,
           QuestStoryTop, QuestCharaTop, QuestGuildTop, QuestStageSelect, QuestReady, QuestSupportSelect, ArchiveTop,
           ArchiveMainStory, ArchiveTerm, BeginnerMission, ClanTop, ClanAdmin, ClanApplyList, ClanScout,
           ClanSearchResult, Party, WarTop, WarTopPreSeason, WarRanking, WarRankingPreSeason, WarResult, WarEnemyList,
           WarReward, WarParty)

/// Empty for a value without a title.
std::string_view GetHeaderTitle(HeaderTitle headerTitle);
}  // namespace Common

namespace SceneFunc {
/// Empty for a scene without a display name.
std::string_view GetJapaneseSceneName(SCENE scene);
// Takes the enumerator's name, such as "Home", and not the Japanese one. An unknown name gives an
// empty text.
std::string_view GetJapaneseSceneName(std::string_view sceneName);
}  // namespace SceneFunc

namespace ErrorModal {
// Each pattern is a bit of its own, so one int can ask for several buttons: retry and close
// together are 2 + 8 = 10. A further button would need 32.
inline constexpr int kButtonPatternTitle = 1;
inline constexpr int kButtonPatternRetry = 2;
inline constexpr int kButtonPatternStore = 4;
inline constexpr int kButtonPatternClose = 8;
inline constexpr int kButtonPatternTransition = 16;
}  // namespace ErrorModal

namespace Modal {
inline constexpr float kLoadingAlphaNone = 0.0f;
// Showing takes longer than hiding, 0.18 against 0.1.
inline constexpr float kShowDuration = 0.18f;
inline constexpr float kHideDuration = 0.1f;
}  // namespace Modal

namespace Animation {
// Equal to the duration in `Modal` but not tied to it; a change to one leaves the other as it is.
inline constexpr float kShowDuration = 0.18f;
}

namespace Item {
// `UserItemManager::GetItemNum` caps what it reports at this number, while the stored count may be
// higher. It has to stay an int, because `std::min` there takes two values of the same type.
inline constexpr int kMaxNum = 99999999;

// From here to `kDiaFreeID` these are item ids, the keys by which `DataManager::GetItem` finds a
// count. The numbering has gaps, so the ids can't be walked as a range.
inline constexpr int kGilID = 101000001;
inline constexpr int kManaID = 101000002;
inline constexpr int kFreeExpID = 101000003;
inline constexpr int kGuerrillaQuestOpenID = 101000004;
inline constexpr int kKizunaID = 101000007;
inline constexpr int kClanPointID = 101000008;
inline constexpr int kRareMedalID = 101000010;
inline constexpr int kEventEventRecovery = 101000011;
inline constexpr int kQuestSkipID = 101000012;
inline constexpr int kWarChallengeCountUpID = 101000018;
// Paid and free currency are two separate items. `UserItemManager::GetDia` adds them, and
// `ItemFunc::IsDiaID` accepts either.
inline constexpr int kDiaPayID = 104000001;
inline constexpr int kDiaFreeID = 104000002;

// `PlayerItem` reads a type of 0 as not given and looks it up by the item's id, so this value
// can't be used to force an item to be empty.
inline constexpr int kTypeEmpty = 0;
inline constexpr int kTypeGil = 1;
inline constexpr int kTypeSoul = 2;
inline constexpr int kTypeRune = 3;
inline constexpr int kTypeChara = 4;
// A type can't be worked out from an id: gil ends in 1 and has type 1, but mana ends in 2 and has
// type 5.
inline constexpr int kTypeMana = 5;
inline constexpr int kTypeFreeExp = 6;
inline constexpr int kTypeKizuna = 7;
inline constexpr int kTypeClanPoint = 8;
inline constexpr int kTypeClanBattlePoint = 9;
inline constexpr int kTypeRareMedal = 10;
inline constexpr int kTypeQuestManaUp = 11;
inline constexpr int kTypeQuestGilUp = 12;
inline constexpr int kTypeQuestExpUp = 13;
inline constexpr int kTypeQuestDropUp = 14;
inline constexpr int kTypeQuestClanBattleOpen = 15;
inline constexpr int kTypeQuestOpen = 16;
inline constexpr int kTypeSphere = 17;
inline constexpr int kTypeClassChange = 18;
// These are the types of the premium currency. `IsDiaID` expects an item id, so passing it 19 or
// 20 gives false.
inline constexpr int kTypeDiaPay = 19;
inline constexpr int kTypeDiaFree = 20;
inline constexpr int kTypeRuneGacha = 21;
inline constexpr int kTypeCharaGacha = 22;
inline constexpr int kTypeRuneRemove = 23;
inline constexpr int kTypeRuneDrop = 24;
inline constexpr int kTypeRuneGroup = 25;
inline constexpr int kTypeWarBook = 26;
inline constexpr int kTypeGroup = 27;
// The types jump from 27 to 29; no constant here has 28.
inline constexpr int kTypeArms = 29;
inline constexpr int kTypeArmsGacha = 30;
inline constexpr int kTypeEventRecovery = 31;
inline constexpr int kTypeQuestSkip = 32;
}  // namespace Item

namespace ItemFunc {
/// The premium currency, paid or free.
constexpr bool IsDiaID(int mItemId) { return mItemId == Item::kDiaPayID || mItemId == Item::kDiaFreeID; }
}  // namespace ItemFunc

namespace Quest {
// Quest kinds and the campaign types below are counted separately, both from 1: a 3 is
// `kKindGuerrilla` here but `kCampaignTypeManaUp` there.
inline constexpr int kKindStory = 1;
inline constexpr int kKindChara = 2;
inline constexpr int kKindGuerrilla = 3;
inline constexpr int kKindInfinite = 4;
inline constexpr int kKindEvent = 5;
inline constexpr int kKindCollabo = 6;
inline constexpr int kKindWar = 7;

// Not the numbers of the item types with similar names: gil up is 2 here and 12 in `Item`, mana up
// is 3 here and 11 there.
inline constexpr int kCampaignTypeExpUp = 1;
inline constexpr int kCampaignTypeGilUp = 2;
inline constexpr int kCampaignTypeManaUp = 3;
inline constexpr int kCampaignTypeCountUp = 4;
inline constexpr int kCampaignTypeDropUp = 5;
}  // namespace Quest

namespace GuerrillaQuest {
inline constexpr int kOpenItemNeedNum = 1;
inline constexpr std::string_view kOpenItemTitle = "確認";
// The filled-in text gets a line to itself, above the question whether to reset the day's
// remaining attempts.
inline constexpr std::string_view kOpenItemBody = "{0}\nの本日の残り挑戦回数をリセットしますか？";
}  // namespace GuerrillaQuest

/// Where campaign marks stand.
namespace Campaign {
// The places share one series of numbers across screens, so a new one must not reuse a number from
// 2 to 8.
inline constexpr int POS_ID_HOME_MISSION_ICON = 2;
inline constexpr int POS_ID_HOME_EXCHANGE_ICON = 3;
inline constexpr int POS_ID_HOME_UNIT_ARMS_ICON = 4;
inline constexpr int POS_ID_HOME_GACHA_ICON = 5;
inline constexpr int POS_ID_HOME_QUEST_ICON = 6;
inline constexpr int POS_ID_QUEST_LANDING_GUILD = 7;
inline constexpr int POS_ID_QUEST_LANDING_CHARA = 8;
}  // namespace Campaign

namespace Party {
inline constexpr int kSetUnitMaxCount = 5;
// Starts at 1, so a field left at zero is neither of the two kinds.
enum class Kind : int32_t { Default = 1, War = 2 };
// `On` is 0 and `Off` is 1, the reverse of a bool. Casting `true` to this type would give `Off`,
// and a zeroed field means `On`.
enum class JoinSuppoter : int32_t { On, Off };  // sic
}  // namespace Party

namespace FirstFlow {
/// The first run, as far as the server has recorded it.
enum class Step : int32_t {
  // The values rise in the order of the steps, so progress can be compared by number: 3000 lies
  // after `TutorialBattle` and before `InputName`.
  None = 0,
  OpeningStoryBefore = 1000,
  TutorialBattle = 2000,
  OpeningStoryAfter = 3000,
  IntroductionMovie = 4000,
  InputName = 5000,
  FirstMovie = 100000,
  // The same number as `FirstMovie`, so the two can't be told apart, and a switch can't have a
  // case for both.
  Finish = FirstMovie,
};
}  // namespace FirstFlow

namespace Tutorial {
// These ids are 64 bits wide, whereas `SpecialCharaId` below is a scoped 32-bit enum that needs a
// cast before it can be compared with an id.
inline constexpr int64_t kCharaIdVazeruv = 47000;
inline constexpr int64_t kCharaIdViderizod = 48000;
inline constexpr int64_t kCharaIdVozovav = 49000;
}  // namespace Tutorial

namespace Chara {
enum class SpecialCharaId : int32_t { Dazedozu = 900000 };
}

namespace War {
inline constexpr int kRegionMax = 3;
inline constexpr int kClanGradeMax = 7;
// Counts from 1, unlike the two enums below, so a zeroed field is no season.
enum class Season : int32_t { Current = 1, Pre = 2 };
enum class RankingType : int32_t { Clan, Member, ClanMember };
enum class UIMode : int32_t { Top, Ranking };
}  // namespace War

namespace Clan {
inline constexpr std::string_view kOutOfRank = "ランク外";
}

namespace Gacha {
inline constexpr int kNomalType = 1;  // sic
inline constexpr int kKizunaType = 2;
inline constexpr int kTicketType = 3;
// The id of a button, not a gacha type; the type for tickets is the 3 above.
inline constexpr int kTicketButtonId = 30;
inline constexpr std::string_view kGachaModalTitle = "召喚";
// The number of summons goes into "{0}": 10 gives "10回召喚を行いますか？". The free text below has the same
// single slot, so both can be filled alike.
inline constexpr std::string_view kGachaModalBody = "{0}回召喚を行いますか？";
inline constexpr std::string_view kFreeModalBody = "無料で{0}回召喚を行いますか？";
}  // namespace Gacha

namespace PlayGacha {
inline constexpr std::string_view kChangeRareEffectResult = "change_rare_effect_result";
inline constexpr std::string_view kChangeRareStar = "change_rare_star";
inline constexpr std::string_view kChangeMaxRareBallUp = "change_max_rare_ball_up";
inline constexpr std::string_view kChangeMaxRareLightBallAppear = "change_max_rare_light_ball_appear";
// The four texts below all begin with this one, and `kChangeItemChara` also begins
// `kChangeItemCharaPiece`. They have to be compared whole, as a test by prefix would mix them up.
inline constexpr std::string_view kChangeItem = "change_item";
inline constexpr std::string_view kChangeItemChara = "change_item_chara";
inline constexpr std::string_view kChangeItemCharaPiece = "change_item_chara_piece";
inline constexpr std::string_view kChangeItemArms = "change_item_arms";
inline constexpr std::string_view kChangeItemItem = "change_item_item";
inline constexpr std::string_view kChangeName = "change_name";
// Values are numbered in this order from `None` = 0, so one put in the middle shifts those behind
// it.
NAMED_ENUM(State, None, Init, Start, StartTap, AppearanceChara, RaiseBallRank, ConfirmBallRank, DropBall, ResultInit,
           ResultDirection, ResultEnd, End)
}  // namespace PlayGacha

namespace Exchange {
// The slot takes the number of exchanges allowed: 3 gives "週3回交換可能".
inline constexpr std::string_view kMaxLimitItemTextOfWeek = "週{0}回交換可能";
inline constexpr std::string_view kMaxLimitItemTextOfDay = "1日{0}回交換可能";
inline constexpr std::string_view kTradeTitle = "交換所";
// The first slot takes what is traded and the second how many. `kTradeEndBody` has the same slots
// in the same order, so the question and the report can share their values.
inline constexpr std::string_view kTradeBody = "{0} ×{1}\nを交換しますか？";
inline constexpr std::string_view kTradeEndBody = "{0} ×{1}\nを交換しました";
inline constexpr std::string_view kManualUpdateTitle = "交換所";
inline constexpr std::string_view kManualUpdateBody = "アイテムラインアップを\n更新しますか？";
inline constexpr std::string_view kManualUpdateEndBody = "アイテムラインアップを\n更新しました。";
enum class LimitedItemType : int32_t { Period, Day, SheetUpdate };
}  // namespace Exchange

namespace Msg {
inline constexpr std::string_view kProfileHeaderText =
    "自分のプロフィールを確認したり、アイコンを変更することができます。";
inline constexpr std::string_view kProfileOtherHeaderText = "プロフィール情報を確認することができます。";
}  // namespace Msg

namespace Mission {
inline constexpr std::string_view kLinkTessmoorID = "TessmoorID";
}

namespace Archive {
inline constexpr std::string_view kKeyConfirmDirectMCharaId = "ConfirmDirectMCharaId";
}

namespace Still {
inline constexpr std::string_view kAddTypeAppend = "Append";
inline constexpr std::string_view kAddTypeJoin = "Join";
}  // namespace Still

namespace Arms {
// Only the kinds that fill a slot of a unit, in slot order, so the index is the slot's number less
// 1: entry 0 is `Weapon`, which is 1. `None` and `EvolveMaterial` are left out, so a loop over the
// table doesn't meet them.
inline constexpr std::array kEquipmentTypeTable = {Data::EquipmentType::Weapon, Data::EquipmentType::Armor,
                                                   Data::EquipmentType::Accessory};
inline constexpr std::string_view kModalSelectableListIsNotEvolve = "この装備は進化できません";
inline constexpr std::string_view kModalSelectableListIsNotMaxLv = "最大レベルで選択可能";
inline constexpr std::string_view kModalSelectableListIsMaxRare = "最大進化済";
}  // namespace Arms

namespace UnitSphere {
// These errors each end in a line break, so several can be appended to one another and still stand
// on lines of their own.
inline constexpr std::string_view kSphereReleaseError = "解放条件を満たしていません\n";
inline constexpr std::string_view kSphereItemError = "必要素材が足りません\n";
inline constexpr std::string_view kSphereGilError = "ギルが足りません\n";
// Needs the number of stars filled in before it is appended: 5 gives "★5以上でロックが解除できます".
inline constexpr std::string_view kSphereRareError = "★{0}以上でロックが解除できます\n";
}  // namespace UnitSphere

namespace UnitDetail::ButtonText {
// The first four labels cover two choices: one sphere or many at once ("一括"), and with or without
// "神煌石".
inline constexpr std::string_view kSphereReleaseButton = "強化";
inline constexpr std::string_view kSphereTotalReleaseButton = "一括強化";
inline constexpr std::string_view kSphereDiaReleaseButton = "神煌石強化";
inline constexpr std::string_view kSphereTotalDiaReleaseButton = "神煌石一括強化";
inline constexpr std::string_view kClassChangeButton = "クラスチェンジ";
}  // namespace UnitDetail::ButtonText

namespace UnitDetail::ModalText {
inline constexpr std::string_view kArmsExtensionCapacityTilte = "装備所持枠拡張";  // sic
// The slots take the present capacity, the new one and the highest possible one, in that order.
// The size tags are markup for the text component and have to stay paired.
inline constexpr std::string_view kArmsExtensionCapacityBody =
    "装備所持枠を拡張しますか？\n({0}→{1})\n<size=16>最大{2}まで拡張可能</size>";
inline constexpr std::string_view kArmsExtensionCapacityResultTilte = "装備所持枠拡張結果";  // sic
// Reports the old and the new capacity only, so it has two slots where the question has three.
inline constexpr std::string_view kArmsExtensionCapacityResultBody = "装備所持枠を拡張しました\n({0}→{1})";
inline constexpr std::string_view kSphereDiaReleaseConfirmModalTitle = "スフィア強化";
inline constexpr std::string_view kSphereDiaReleaseConfirmModalBody = "{0}を消費してスフィアを強化しますか？";
}  // namespace UnitDetail::ModalText

namespace PrefabDefine::Common {
// The paths here end without a slash and the names begin without one, so joining them needs a "/"
// in between, as in "Prefabs/Common/UI/Node/UnitListNode".
inline constexpr std::string_view kUINodePath = "Prefabs/Common/UI/Node";
inline constexpr std::string_view kPartyUnitNodeName = "PartyUnitNode";
inline constexpr std::string_view kUnitListNodeName = "UnitListNode";
inline constexpr std::string_view kArmsListNodeName = "ArmsListNode";
inline constexpr std::string_view kItemListNodeName = "ItemListNode";
inline constexpr std::string_view kUIPartsPath = "Prefabs/Common/UI/Parts";
inline constexpr std::string_view kUnitMiniIconName = "UnitMiniIcon";
inline constexpr std::string_view kEffectPath = "Effects";
// Spelled out in full and not built from `kEffectPath`, so moving that folder means changing both.
inline constexpr std::string_view kUnitAndArmsEffectPath = "Effects/Unit";
inline constexpr std::string_view kLevelUpAnimation = "LevelUpAnimation";
inline constexpr std::string_view kUnitEvolveAnimation = "UnitEvolutionAnimation";
// The text says "Equip" where the constant says "Arms". A lookup goes by the text, so the two
// shouldn't be made to match on this side alone.
inline constexpr std::string_view kArmsEvolveAnimation = "EquipEvolutionAnimation";
inline constexpr std::string_view kUICampaignPath = "Prefabs/Common/UI/Campaign";
inline constexpr std::string_view kCampaignScheduleObjectName = "CampaignScheduleObject";
}  // namespace PrefabDefine::Common

/// Under which keys the screens keep how their lists are sorted and filtered.
namespace CacheKeys {
namespace UnitScene {
// Each text begins with its screen, because the constants have the same names in several
// namespaces. Without that, sorting units in one list would change another. A changed text no
// longer finds what was kept under the old one.
inline constexpr std::string_view kUnitSortTypeCacheKey = "UnitSceneUnitSortType";
inline constexpr std::string_view kUnitSortOrderCacheKey = "UnitSceneUnitSortOrderType";
inline constexpr std::string_view kUnitFilterFlagCacheKey = "UnitSceneUnitFilterFlagType";
inline constexpr std::string_view kArmsSortTypeCacheKey = "UnitSceneArmsSortType";
inline constexpr std::string_view kArmsSortOrderCacheKey = "UnitSceneArmsSortOrderType";
inline constexpr std::string_view kArmsFilterFlagCacheKey = "UnitSceneArmsFilterFlagType";
// Unlike its neighbours, this key isn't about sorting or filtering.
inline constexpr std::string_view kUnitDetailLoadedSphereBoard = "UnitDetailLoadedSphereBoard";
}  // namespace UnitScene
namespace ArmsDetail {
// The screen has two lists, one for equipping and one for levelling and evolving, and each has its
// own three keys so that their settings stay apart.
inline constexpr std::string_view kEquipSortTypeCacheKey = "ArmsDetailEquipSortType";
inline constexpr std::string_view kEquipSortOrderCacheKey = "ArmsDetailEquipSortOrderType";
inline constexpr std::string_view kEquipFilterFlagCacheKey = "ArmsDetailEquipFilterFlagType";
inline constexpr std::string_view kLvUpAndEvolveSortTypeCacheKey = "ArmsDetailLvUpAndEvolveSortType";
inline constexpr std::string_view kLvUpAndEvolveSortOrderCacheKey = "ArmsDetailLvUpAndEvolveSortOrderType";
inline constexpr std::string_view kLvUpAndEvolveFilterFlagCacheKey = "ArmsDetailLvUpAndEvolveFilterFlagType";
}  // namespace ArmsDetail
namespace PartyUnitList {
inline constexpr std::string_view kUnitSortTypeCacheKey = "PartyUnitListSortType";
inline constexpr std::string_view kUnitSortOrderCacheKey = "PartyUnitListSortOrderType";
inline constexpr std::string_view kUnitFilterFlagCacheKey = "PartyUnitListFilterFlagType";
}  // namespace PartyUnitList
namespace CharaQuest {
inline constexpr std::string_view kUnitSortTypeCacheKey = "CharaQuestUnitSortType";
inline constexpr std::string_view kUnitSortOrderCacheKey = "CharaQuestUnitSortOrderType";
inline constexpr std::string_view kUnitFilterFlagCacheKey = "CharaQuestUnitFilterFlagType";
}  // namespace CharaQuest
}  // namespace CacheKeys

// --- sounds; the members' names are the names of the clips ----------------------------------------------------------

namespace Bgm {
// `ToString` returns the enumerator's name as it stands, so renaming a value here asks for a
// different clip.
NAMED_ENUM(BgmList, Title01, Home01, Clan01, Shop01, Gacha01, Siege01, SiegeBattle01, Guerrilla01, Quest01, Mugen01,
           MugenBattle01, Battle01, Battle02, BossBattle01, BossBattle02, BossBattle03, Story01, Story02, Story03,
           Intermission01, Intermission02, Generic01, Generic02, Generic03, Generic04, BattleVictory01)
std::string ToString(BgmList bgm);
}  // namespace Bgm

namespace Se {
// Ends in a slash because `GetJingleName` appends the jingle's name directly to it.
inline constexpr std::string_view kBaseJingleName = "Jingle/";
NAMED_ENUM(CommonSE, Decision, Cancel, Departure, Tabclick)
NAMED_ENUM(Jingle, BattleStart01, BattleLose01)
std::string GetJingleName(Jingle jingle);
}  // namespace Se

namespace Voice {
// The digit is part of the name, not an index: `SecretSkill1` and `SecretSkill2` are two separate
// values.
NAMED_ENUM(VoiceList, Attack1, Attack2, Attack3, PowerAttack1, AttackSkill1, SupportSkill1, SecretSkill1, SecretSkill2,
           Coop1, SpCoop1, SpCoop2, ActStart1, Win1, Damage1, Defeat1, LevelUp1, Home1, Home2, Gacha1)

/// How many voices the character on these screens has.
namespace PageChara::VoiceNum {
// These are counts, not last indexes: with 5 voices numbered from 0, the last one is 4.
inline constexpr int Archive = 5;
inline constexpr int QuestInfinite = 4;
inline constexpr int Exchange = 4;
inline constexpr int Event = 5;
}  // namespace PageChara::VoiceNum
}  // namespace Voice

}  // namespace Tessmoor::Rix::RixDef

// The fields of all records in this folder.
#include "base/Record.h"

#include "core/player/PlayerUnit.h"
#include "core/records/ClanRecords.h"
#include "core/records/ExchangeRecords.h"
#include "core/records/MasterRows.h"
#include "core/records/Notify.h"
#include "core/records/PlayerRecords.h"
#include "core/records/UnitRecords.h"

namespace Tessmoor::Rix {
using namespace Data;

// An explicit instantiation: the compiler generates the members of `Describes` for exactly this
// list of types, here. The types must be complete at this point, which the includes above see to.
template struct Describes<M_item, M_chara, M_battle_unit_status, M_skill_active, M_skill_passive, M_skill_type,
                          M_coopskill, M_coopskill_combination, M_special_coopskill, M_unit, M_unit_lv,
                          M_unit_evolution, M_unit_class_change, M_unit_board, M_unit_board_position, M_arms_equipment,
                          M_arms_parameter, M_arms_only_for_chara, M_arms_release_power, M_arms_effect,
                          M_arms_evolve_mana, M_arms_sell, M_story, M_quest_map, M_quest_chapter, M_quest_episode,
                          M_quest_stage, M_battle_field_size, M_battle_player_appearance_pos, MasterUnit,
                          ResponseMasterVersionData, ResponseMasterData>;

// Many records here are nested and share the names `Request` and `Response`, so the outer name has
// to be written out to tell them apart.
template struct Describes<
    T_Unit, T_Arms, T_Item, TCharaPiece, TMember, TSubtutorial, Player, PlayerNative, FirstFlowData, PartyCombatPower,
    PartyUnitTmp, TParty, TSupporter, CommonDataRequest, CommonData, GetData::Request, GetData::Response,
    Search::Request, Search::Response, FirstFlowStep::Request, FirstFlowStep::Response, FirstDownloadAssetBundleList,
    UpdateNameParam, SetNotificationDeviceToken::Request, Policy::Request, Policy::Response, AuthData, ErrorModalParam,
    Account::RequestRegisteredConfirm, Account::RequestAddTessmoorId, Account::ResponseRegisteredConfirm, Notify>;

// The list as a whole is the template's argument: adding or moving a type makes a different
// specialization, not an addition to an existing one.
template struct Describes<TClan, TClanMember, TClanBoard, TClanCapacity, TClanCircle, TClanGrade, TClanActivity,
                          TClanBattleMemberPoint, TClanBattlePoint, ClanTopWarData, MClanRegion, MClanCircle,
                          MClanCircleLv>;

// `M_event` and `Maintenance::Response` need no namespace in front because of the using directive
// above.
template struct Describes<ExchangeSheetData, ExchangeShopData, ExchangeData, TExchangeItemHistory, M_event,
                          MMaintenance, Maintenance::Response>;

// `ArmsCampaignData` lives in `Campaign`, beside `Data` and not inside it, hence the prefix.
template struct Describes<PassiveSkill, ActiveSkill, CoopSkill, ArmsData, UnitFields, Unit, PlayerUnit,
                          Campaign::ArmsCampaignData>;

}  // namespace Tessmoor::Rix

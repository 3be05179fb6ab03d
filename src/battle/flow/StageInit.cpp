/*
 * Brings up a battle, new or interrupted, through a chain of routines whose Next methods decide
 * the order, which is not the order of the definitions: the title effect runs before the map is
 * built. Managers and master data come first, then the snapshot, the request for the battle's
 * data, the field, the units, the assets, the field effects, the UI and the player's settings. The
 * answer to the request is shared through InitData, and IsResumed tells later routines whether a
 * snapshot was loaded. A fresh battle leaves for BattleStart, a resumed one for BattleSave.
 */
#include "assets/ResourceManager.h"
#include "battle/ai/BattleNpcManager.h"
#include "battle/flow/BattleNetworkManager.h"
#include "battle/flow/BattleStates.h"
#include "battle/flow/BattleStoryManager.h"
#include "battle/flow/Managers.h"
#include "battle/model/BattleEntityManager.h"
#include "battle/model/BattleTurn.h"
#include "battle/presentation/BattleCameraManager.h"
#include "battle/presentation/BattleEffectManager.h"
#include "battle/presentation/BattleImageManager.h"
#include "battle/presentation/BattleResourceManager.h"
#include "battle/presentation/FieldUnit.h"
#include "battle/presentation/MapEffect.h"
#include "battle/ui/BattleButtonManager.h"
#include "core/master/MasterDataManager.h"
#include "engine/Resources.h"
#include "media/LoadingManager.h"
#include "media/SoundManager.h"
#include "net/Url.h"
#include "shell/tutorial/TutorialBattleManager.h"
#include "shell/tutorial/TutorialGuideManager.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::Battle {
namespace {

using AutoPlayKind = RixDef::Battle::AutoPlayKind;
using BattleType = RixDef::Battle::BattleType;

// Tells a resumed battle from a fresh one. The answer counts only after CheckEntityData has called
// Load, so routines before that must not rely on it.
bool IsResumed() { return BattleEntityManager::Instance()->IsLoaded(); }
// Dereferences the manager's data without a check, so it may be used only after the request in
// LoadData has succeeded.
const BattleInitData& InitData() { return *BattleNetworkManager::Instance()->BattleInitData(); }
BattleTitleEffect& Title() { return BattleEffectManager::Instance()->battleTitleEffect(); }
ResourceManager& Pictures() { return *ResourceManager::Instance(); }

}  // namespace

// --- the data ---

struct StageInit::ManagerInit : RoutineBase {
  // These managers are set up before the rest of the chain, which reaches them through their
  // instances. The button manager and the NPC path search are left to MapInit, which sets them up
  // once the field has its size and obstacles.
  void StartDerived() override {
    BattleCameraManager::Instance()->Init();
    TheBattle().Init();
    BattleImageManager::Instance()->Init();
    TheUI().Init();
    BattleUIStateManager::Instance()->Init();
    TheUnits().Init();
    BattleEffectManager::Instance()->Init();
  }
  void Next() override { SetNextRoutine(ERoutine::LoadMasterData); }
};

struct StageInit::LoadMasterData : RoutineBase {
  Task<> UpdateDerived() override {
    // Without master data the chain does not simply go on; it waits in LeaveWithoutAnswer, as
    // LoadData does when its request fails.
    if (!co_await MasterDataManager::Instance()->LoadMasterAll()) co_await LeaveWithoutAnswer();
  }
  void Next() override { SetNextRoutine(ERoutine::CheckEntityData); }
};

struct StageInit::CheckEntityData : RoutineBase {
  void StartDerived() override {
    // Load runs before the link, so that the battle is tied to the entity data as it stands after
    // loading. From here on IsResumed can be asked.
    BattleEntityManager::Instance()->Load();
    TheBattle().LinkEntitySystem();
  }
  void Next() override { SetNextRoutine(ERoutine::LoadData); }
};

struct StageInit::LoadData : RoutineBase {
  void StartDerived() override {
    // An interrupted battle is asked for again as it was, by its id.
    RequestGetBattleInitData& request = EntityInstance::Data().battleSystem.requestInitData;
    // The request is a reference into the entity data, so what is written here is what
    // UpdateDerived sends. With a battle_id it is used as it stands; without one it is replaced by
    // the request kept in the binary cache, or by a default one if the cache has none.
    if (request.battle_id.empty()) {
      request = SaveDataManager::Instance()
                    ->BinaryCacheLoad<RequestGetBattleInitData>(SaveKeys::KEY_BATTLE_PREPARE_DATA)
                    .value_or(RequestGetBattleInitData());
    }
    // Stops a request that names no stage before it is sent, whether it came from the snapshot,
    // the cache or the default.
    if (request.stage_id == 0) throw std::runtime_error("[StageInit] empty stage id");
  }
  Task<> UpdateDerived() override {
    RequestGetBattleInitData& request = EntityInstance::Data().battleSystem.requestInitData;
    const bool isTutorial = request.stage_id == RixDef::Battle::kTutorialStageId;
    std::string url = Data::Url::Battle::GetInitDataUrl;
    if (isTutorial) url = Data::Url::Tutorial::GetInitDataUrl;
    if (!co_await BattleNetworkManager::GetBattleInitData::WWW({url, request})) co_await LeaveWithoutAnswer();
    // The tutorial gets no id and no snapshot here, and a resumed battle was asked for with the
    // request it already had. For a fresh battle the id must be in the request before Save, or the
    // snapshot would lack it and the next LoadData would turn to the cache instead.
    if (isTutorial || IsResumed()) co_return;
    // It is paid for now: from here on it can be entered again.
    request.battle_id = InitData().battleId;
    BattleEntityManager::Instance()->Save();
  }
  void Next() override { SetNextRoutine(ERoutine::BattleStartEffect); }
};

struct StageInit::LoadStandAloneBattleData : RoutineBase {
  void Next() override { SetNextRoutine(ERoutine::MapInit); }
};

struct StageInit::MapInit : RoutineBase {
  Task<> UpdateDerived() override {
    // The list lives in the coroutine's frame, so it stays valid while the field is being built
    // across frames.
    Cells obstacles;
    for (const Obstacle& obstacle : InitData().obstacle) obstacles.push_back(obstacle.pos);
    co_await TheField().MapInit(InitData().mapSize, obstacles);
    BattleButtonManager::Instance()->Init();
    // The path search is set up last, when the field has its size and obstacles.
    BattleNpcManager::Instance()->AstarAlgorithmInit();
  }
  void Next() override { SetNextRoutine(ERoutine::SetBattleDataCommon); }
};

struct StageInit::SetBattleDataCommon : RoutineBase {
  void StartDerived() override {
    BattleManager& battle = TheBattle();
    BattleUnitManager& units = TheUnits();
    const BattleInitData& data = InitData();
    // Goes first, because the lines below and later routines read the battle's own fields, such as
    // battleType, rather than the answer. Only a War battle gets the clan circle levels, and only
    // for the player's side.
    battle.SetBattleData(data);
    if (battle.battleType == BattleType::War) battle.AddClanCircleData(UnitType::Player, data.clanCircleLvs);
    if (!units.SetUnitList(data)) throw std::runtime_error("BattleUnitManager.Instance.SetUnitList() is false");
    // The units must be in the list before the computer's side is added; a unit list that was
    // refused has already ended the routine with an exception.
    BattleNpcManager::Instance()->AddAllNpc();
    for (const EnemyUnitParam& param : data.enemyUnitParams) {
      // Each enemy gets an entry under its uniqueTag, even if it carries nothing but gil and mana.
      // The treasure pointer then stays null, which tells an enemy without an item from one with
      // an item.
      EnemyDropItem item{.gil = param.gil, .mana = param.mana};
      if (param.dropItem) {
        item.treasure = std::make_shared<EnemyDropItem::Treasure>(
            EnemyDropItem::Treasure{param.dropItem->m_item_id, param.dropItem->num});
      }
      battle.AddDropItem(param.uniqueTag, std::move(item));
    }
    BattleStoryManager::Instance()->SetBattleData(data);
    battle.SetEnemyAppearanceData(data.enemyAppearances);
    if (!IsResumed()) BattleTurn::SetOut(data);  // else the snapshot has the rest
  }
  void Next() override { SetNextRoutine(ERoutine::TutorialInit); }
};

struct StageInit::TutorialInit : RoutineBase {
  // Decided once in StartDerived and read again in UpdateDerived, so both halves agree on whether
  // the tutorial runs.
  bool m_IsTutorial = false;

  void StartDerived() override {
    BattleManager& battle = TheBattle();
    m_IsTutorial = battle.IsTutorial();
    if (!m_IsTutorial) return;
    // The tutorial's node is created before its managers are used. RewriteData then changes the
    // battle that SetBattleDataCommon has filled in, which is why this routine comes after it and
    // before the assets are chosen by unit.
    Node::Instantiate(*Resources::Template("Prefabs/TutorialBattle/TutorialBattle")).SetName("TutorialBattle");
    Tutorial::TutorialGuideManager::Instance()->Init();
    if (battle.autoPlayKind() == AutoPlayKind::On) battle.ForceReflectAutoPlay(AutoPlayKind::Off);
    Tutorial::TutorialBattleManager::Instance()->RewriteData();
  }
  Task<> UpdateDerived() override {
    if (!m_IsTutorial) co_return;
    co_await Tutorial::TutorialBattleManager::Instance()->Load();
    Tutorial::TutorialBattleManager::Instance()->Play();
  }
  void Next() override { SetNextRoutine(ERoutine::LoadAsset); }
};

// --- what the player sees and hears. Tasks that are only started may still be loading when the battle begins. ---

struct StageInit::BattleStartEffect : RoutineBase {
  // The title is shown before the loading screen starts to hide, so that it covers the work still
  // to come. It stays until FinishLoading hides it.
  void StartDerived() override {
    Title().Show();
    SoundManager::Instance()->StopBgm(true);  // the battle's may be the same
    StartCoroutine(LoadingManager::Instance()->HideAsync());
  }
  Task<> UpdateDerived() override {
    Title().Play(InitData().stageTitle);
    // Only started, not awaited: the jingle sounds while the chain goes on to MapInit one frame
    // later. PlayJingle is static and keeps what it needs in its own frame, so it does not depend
    // on this routine still being current.
    StartCoroutine(PlayJingle());
    co_await NextFrame();
  }
  void Next() override { SetNextRoutine(ERoutine::MapInit); }

  static Task<> PlayJingle() {
    using RixDef::Se::Jingle;
    SoundManager& sound = *SoundManager::Instance();
    const std::string start = RixDef::Se::GetJingleName(Jingle::BattleStart01);
    // Loading and the pause of 0.32 seconds run side by side, so the jingle begins after the
    // longer of the two. If loading takes 0.2 seconds it begins at about 0.32, if it takes 1
    // second at about 1.
    const TaskHandle load = sound.Start(sound.PreloadSe({start, RixDef::Se::GetJingleName(Jingle::BattleLose01)}));
    co_await Seconds(0.32);
    co_await Ended(load);
    co_await sound.PlayJingle(start);
    co_await sound.PlayBgm(InitData().bgm);  // loading may take longer
  }
};

// Loads what the units and the battle need and moves the title's progress bar along. The tutorial
// and the ordinary battle take separate paths, but both must end at the same maximum of one step
// for each unit plus kMaxProgressStep.
struct StageInit::LoadAsset : RoutineBase {
  static constexpr int32_t kMaxProgressStep = 10;  // besides one for each unit
  static constexpr float kProgressAnimationTime = 1;
  static constexpr int64_t kTutorialCutinCharaId = 49000;

  int32_t progressStep = 0;

  void StartDerived() override {
    progressStep = 0;
    // The units are already set by SetBattleDataCommon, so the maximum is known here. With 6 units
    // it is 16, and an ordinary battle reaches 2 in UpdateDerived, 3 after the map effects, 9
    // after the units, then 10, 15 and 16. A new call to Advance needs kMaxProgressStep raised to
    // match.
    Title().SetMaxLoadingProgress(UnitNum() + kMaxProgressStep);
  }
  Task<> UpdateDerived() override {
    const BattleManager& battle = TheBattle();
    Advance();
    StartCoroutine(SoundManager::Instance()->PreloadBgm(
        {battle.bgm, RixDef::Bgm::ToString(RixDef::Bgm::BgmList::BattleVictory01)}));
    // Only started here, so that it loads beside the units; SetBackground awaits the same picture
    // before it uses it.
    StartCoroutine(Pictures().PreloadBackground(battle.backgroundId));
    Advance();
    co_await (battle.IsTutorial() ? LoadTutorial() : LoadBattle());
  }
  void Next() override { SetNextRoutine(ERoutine::SetBackground); }

 private:
  static int32_t UnitNum() { return int32_t(TheUnits().GetAllUnits().size()); }
  // Adds the steps and hands the bar its new target together with the time to get there. With 0
  // steps the target stays and only the time changes, which the loaders use at the end to bring
  // the bar home quickly.
  void Advance(int32_t steps = 1, float time = kProgressAnimationTime) {
    progressStep += steps;
    Title().SetNowLoadingProgress(progressStep, time);
  }

  Task<> LoadTutorial() {
    BattleResourceManager& resources = *BattleResourceManager::Instance();
    co_await Pictures().PreloadTutorialBattleUnitEffect();
    Advance();
    for (BattleUnit* unit : TheUnits().GetAllUnits()) {
      // The cut-in is loaded for one character only; the others in the tutorial do without it.
      co_await LoadChara(unit->mCharaId, unit->mCharaId == kTutorialCutinCharaId);
      Advance();
      if (unit->isCommonEnemy()) {
        co_await LoadCommands(*unit);
      } else {
        StartCoroutine(SoundManager::Instance()->PreloadVoice(unit->mCharaId));
      }
      if (!FieldUnit::Instantiate(*unit)) co_await StandStill();
    }
    co_await resources.PreloadTutorialDirection();
    Advance(3, float(UnitNum() + 2));
    co_await resources.PreloadBattleEffects();
    Advance();
    co_await resources.PreloadBattleSe();
    // The calls to Advance in this path add up to 7 besides the units, so with 6 units the count
    // stands at 13 of 16. It is set to the maximum here, and the wait of 0.12 seconds outlasts the
    // last movement of 0.1.
    progressStep = UnitNum() + kMaxProgressStep;
    Advance(0, 0.1f);
    co_await Seconds(0.12);
  }

  Task<> LoadBattle() {
    BattleResourceManager& resources = *BattleResourceManager::Instance();
    // Map and unit effects are skipped when they are already loaded, but the progress steps are
    // counted all the same.
    if (!Pictures().LoadedBattleMapEffect()) co_await Pictures().PreloadAllBattleMapEffect();
    Advance(1, 3);
    if (!Pictures().LoadedBattleUnitEffect()) co_await Pictures().PreloadAllBattleUnitEffect();
    for (BattleUnit* unit : TheUnits().GetAllUnits()) {
      co_await LoadChara(unit->mCharaId, true);
      if (BattleUnit* buddy = TheUnits().GetSubUnit(unit->UniqueTag())) {
        co_await LoadChara(buddy->mCharaId, true);
        // The model must be loaded before the object is made from it. If that fails, the routine
        // waits in StandStill instead of going on with a unit that has no object.
        if (!FieldUnit::InstantiateSubUnit(*unit, *buddy)) co_await StandStill();
      }
      Advance();
      if (unit->isCommonEnemy()) {
        co_await LoadCommands(*unit);
      } else {
        // A common enemy needs the directions of its commands, other units the direction of their
        // character and a voice. The direction is awaited, while the voice may arrive later.
        co_await resources.PreloadDirection(unit->mCharaId);
        StartCoroutine(SoundManager::Instance()->PreloadVoice(unit->mCharaId));
      }
      if (!FieldUnit::Instantiate(*unit)) co_await StandStill();
      // Comes after Instantiate, so that the unit has its field object by then.
      TheUnits().GenerateStateObject(*unit);
    }
    Advance();
    for (int32_t id : InitData().GetCoopSkillDirectId()) co_await resources.PreloadCoopDirection(id);
    co_await BattleStoryManager::Instance()->PreloadStoryResource();
    Advance(5, float(UnitNum() + 2));
    co_await resources.PreloadBattleEffects();
    Advance();
    co_await resources.PreloadBattleSe();
    Advance(0, 0.09f);
    co_await Seconds(0.1);
  }

  /// Waits for the model alone.
  Task<> LoadChara(int64_t mCharaId, bool withCutin) {
    if (withCutin) StartCoroutine(Pictures().PreloadCharaIllustCutin(mCharaId));
    // The icon is asked for only if it is not loaded yet. Neither picture holds up the caller, so
    // code that follows may count on the model but not on the cut-in or the icon.
    if (!Pictures().IsAlreadyLoadCharaIllustIcon(mCharaId)) {
      StartCoroutine(Pictures().PreloadCharaIllustIcon(mCharaId));
    }
    co_await Pictures().PreloadCharaModel(mCharaId);
  }
  static Task<> LoadCommands(BattleUnit& unit) {
    // The position in activeSkills decides the kind of command, so the index goes through
    // TranslateKind and the order of the list must not change.
    for (size_t i = 0; i < unit.activeSkills.size(); ++i) {
      co_await BattleResourceManager::Instance()->PreloadEnemyCommandDirection(
          RixDef::ActiveSkillFunc::TranslateKind(int32_t(i)), unit.activeSkills[i]);
    }
  }
};

struct StageInit::SetBackground : RoutineBase {
  Task<> UpdateDerived() override {
    // Awaits the picture that LoadAsset only started to load, because it is put on screen in the
    // next step.
    co_await Pictures().PreloadBackground(TheBattle().backgroundId);
    BattleImageManager::Instance()->SetBackgroundImage(TheBattle().backgroundId);
  }
  void Next() override { SetNextRoutine(ERoutine::SetEffect); }
};

struct StageInit::SetEffect : RoutineBase {
  void StartDerived() override {
    for (const EnemyUnitParam& param : InitData().enemyUnitParams) {
      // An item with a count of 0 was still recorded as a drop by SetBattleDataCommon, but it gets
      // no treasure effect.
      if (param.dropItem && param.dropItem->num > 0) TheUI().AddDropTreasureEffect(param.uniqueTag);
    }
    BattleFieldManager& field = TheField();
    field.InitFieldEffect(InitData().fieldEffects);
    // The reset precedes the loop, so that it cannot undo the obstacle bases painted there. The
    // loop visits whole cells from 0 up to but not including mapSize: a map of 3 by 2 gives 6
    // cells.
    field.ResetMapchip(false);
    for (float x = 0; x < field.mapSize().x; ++x) {
      for (float y = 0; y < field.mapSize().y; ++y) {
        if (!field.IsObstaclePos({x, y})) continue;
        MapEffect::Instance()->CreateMapEffect({x, y}, RixDef::Battle::MapEffectId::StateStop);
        field.ChangeMapchipBase({x, y}, Mapchip::BaseKind::Obstacle, false);
      }
    }
  }
  void Next() override { SetNextRoutine(ERoutine::SetUI); }
};

struct StageInit::SetUI : RoutineBase {
  void StartDerived() override {
    const BattleType battleType = TheBattle().battleType;
    TheUI().CommonUI().SetDispItemInfo(battleType != BattleType::War);
    TheUI().ChangeDispFormat(battleType);
  }
  void Next() override { SetNextRoutine(ERoutine::InitOrder); }
};

struct StageInit::InitOrder : RoutineBase {
  void StartDerived() override { TheUI().ReflectSecretGauge(); }
  void Next() override { SetNextRoutine(ERoutine::AutoPlayInit); }
};

// --- the player's settings. They don't count in the tutorial, and a resumed battle is played by hand. ---

struct StageInit::AutoPlayInit : RoutineBase {
  void StartDerived() override {
    BattleManager& battle = TheBattle();
    const auto stored =
        AutoPlayKind(SaveDataManager::Instance()->BinaryLoad<int32_t>(SaveKeys::KEY_BINARY_BATTLE_AUTO));
    // Anything stored other than On counts as Off. A stored On takes effect in a fresh ordinary
    // battle, while the same value in a resumed one gives Off.
    const bool isOn = stored == AutoPlayKind::On && !battle.IsTutorial() && !IsResumed();
    battle.ForceReflectAutoPlay(isOn ? AutoPlayKind::On : AutoPlayKind::Off);
  }
  void Next() override { SetNextRoutine(ERoutine::BattleSpeedInit); }
};

struct StageInit::BattleSpeedInit : RoutineBase {
  void StartDerived() override {
    if (TheBattle().IsTutorial()) return;
    BattleUIManager& ui = TheUI();
    const auto speed = SaveDataManager::Instance()->BinaryLoad<int32_t>(SaveKeys::KEY_BINARY_BATTLE_SPEED);
    // The change is made only when the stored speed differs from the one in use.
    if (speed != ui.NowSpeed()) ui.ChangeBattleSpeed(speed);
  }
  void Next() override { SetNextRoutine(ERoutine::FinishLoading); }
};

// --- and off ---

struct StageInit::FinishLoading : RoutineBase {
  Task<> UpdateDerived() override {
    if (IsResumed()) {
      // A resumed battle does not go on to BattleStart, so its living units are put on the field
      // here: shown, switched on and set idling at the centre of their place, which depends on
      // objSize. A fresh battle leaves them hidden until they make their entrance.
      for (BattleUnit* unit : TheUnits().GetAliveAllUnits()) {
        unit->IsDisp = true;
        ObjectOf(*unit)->SetActive(true);
        const Vec3 place = TheField().GetFieldObjCenterPos(TheField().GetUnitPos(*unit), unit->objSize);
        TheAnimations().Idling(*ObjectOf(*unit), *FigureOf(*unit), place, 0);
      }
      co_await Seconds(0.2);
    }
    // The jingle runs on its own since BattleStartEffect, and loading may be done before it ends.
    // The title stays up until it is over.
    co_await While([] { return SoundManager::Instance()->IsPlayJingle(); });
    Title().Hide();
  }
  void Next() override { SetNextRoutine(IsResumed() ? ERoutine::PlayBgm : ERoutine::FinishState); }
};

// Only a resumed battle passes through here. It plays the track named by the battle itself,
// whereas PlayJingle takes the one from InitData.
struct StageInit::PlayBgm : RoutineBase {
  Task<> UpdateDerived() override { co_await SoundManager::Instance()->PlayBgm(TheBattle().bgm); }
  void Next() override { SetNextRoutine(ERoutine::FinishState); }
};

struct StageInit::FinishState : RoutineBase {
  void Next() override { SetNextState(IsResumed() ? EState::BattleSave : EState::BattleStart); }
};

StageInit::StageInit() {
  SetRoutines<ManagerInit, LoadMasterData, CheckEntityData, LoadData, LoadStandAloneBattleData, BattleStartEffect,
              MapInit, SetBattleDataCommon, TutorialInit, LoadAsset, PlayBgm, SetBackground, SetEffect, SetUI,
              InitOrder, AutoPlayInit, BattleSpeedInit, FinishLoading, FinishState>();
}

}  // namespace Tessmoor::Rix::Battle

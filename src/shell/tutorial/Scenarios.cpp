// The lesson, step by step. Characters talk, balloons explain, and the player tries it out.
#include "app/SceneMoves.h"
#include "app/TouchManager.h"
#include "battle/ai/BattleNpcManager.h"
#include "battle/flow/BattleAutoManager.h"
#include "battle/flow/BattleStateManager.h"
#include "battle/flow/BattleStates.h"
#include "battle/flow/Managers.h"
#include "battle/flow/SelectPosCommand.h"
#include "battle/ui/BattleButtonManager.h"
#include "media/SoundManager.h"
#include "shell/firstrun/StoryScenes.h"
#include "shell/tutorial/ScenarioBase.h"
#include "shell/tutorial/TutorialBattleManager.h"
#include "shell/tutorial/TutorialBattleParam.h"
#include "shell/tutorial/TutorialGuideManager.h"

namespace Tessmoor::Rix::Tutorial {
namespace {

using Battle::ActingUnit, Battle::ActingUnitPos, Battle::TheBattle, Battle::TheField, Battle::TheUI, Battle::TheUnits;
using Battle::BattleUnit, Battle::EState;
using RixDef::Skill::Kind;
using Depth = TutorialGuideManager::CameraDepth;
using Lesson = TutorialBattleParam;

// These shorthands need a living manager, so they belong in code that runs with the step. The
// constructors of the steps don't call them, since the table of steps is built while
// TutorialBattleManager itself is being constructed.
TutorialBattleManager& Driver() { return *TutorialBattleManager::Instance(); }
TutorialGuideManager& Guide() { return *TutorialGuideManager::Instance(); }
Battle::BattleStateManager& Flow() { return *Battle::BattleStateManager::Instance(); }
Battle::BattleButtonManager& BattleButtons() { return *Battle::BattleButtonManager::Instance(); }

constexpr auto kSelectIdling = int32_t(Battle::SelectPosCommandRoutine::SelectIdling);

// --- the three kinds of steps ---

class TalkStep : public ScenarioBase {
 protected:
  explicit TalkStep(std::vector<TutorialTalk> talks) { talkArray = std::move(talks); }
  void InitDerived() override { ShowTalk(true); }
  bool IsFinish() const override { return !IsShowTalk(); }
};

// A derived step queues its balloons with Say in its constructor, and they are shown as one flow
// when the step begins. A balloon's action runs after the next balloon has come up, so an action
// given to one balloon prepares the picture for the one after it.
class GuideStep : public ScenarioBase {
 protected:
  /// The lower place leaves the windows at the top in sight.
  enum Place { Centre, Lower };
  static constexpr const char *kOk = TutorialBalloonParam::kOkBtn, *kNext = TutorialBalloonParam::kNextBtn;
  using Action = std::function<void()>;

  void Say(Vec2 size, Place place, const char* button, const char* message, Action then = nullptr) {
    BalloonGuide balloon;
    balloon.SetWindow(BalloonGuide::SizeType::Free, size).SetMessage(message).SetBtn(button, std::move(then));
    if (place == Lower) balloon.SetAnchor(BalloonGuide::AnchorH::Center, BalloonGuide::AnchorV::Top, {0, -320});
    AddBalloon({balloon});
  }
  /// A part of the battle's interface, for the balloons that follow.
  static Action Frame(std::string path) {
    // The part is looked up at the click, not when the step is constructed, because the battle's
    // interface needn't exist yet at that time. The path is captured by value to last until then.
    return [path] {
      Node* part = Node::FindInWorld(Lesson::kUIRootPath + path, &Guide().GetNode());
      if (!part) throw std::runtime_error("the battle doesn't show " + path);
      Guide().ShowGuide(*part, Depth::ObjCamera);
    };
  }
  static void HideFrame() { Guide().HideGuide(); }

  void InitDerived() override { ShowBalloon(); }
  bool IsFinish() const override { return Guide().IsFinishBalloon(); }
};

class TryStep : public ScenarioBase {
 protected:
  static constexpr Vec2 kCellCircleSize = {130, 130};
  static inline const Vec3 kCellCircleOffset = {-5, 0, 0};

  // The casts give whole numbers for the name: the cell (3, 4) becomes chip3_4.
  static std::string ChipName(Vec2 cell) { return Fill("chip{0}_{1}", int(cell.x), int(cell.y)); }
  static std::string OrderIconName() { return Fill("ActOrder{0}", Lesson::kActOrderIdx); }
  static void Speak() {
    using RixDef::Voice::VoiceList;
    Driver().Start(SoundManager::Instance()->PlayVoice(ActingUnit().mCharaId, VoiceList::ActStart1, false));
  }

  /// For the next click alone, after the button's own action.
  void OnClick(const std::string& btnName, std::function<void()> action) {
    // The id is known only once AddOnClickEvent has returned, so the handler can't capture it and
    // reads it from m_OnClickEvent at the click. It removes itself before the action runs, which
    // lets the action register for the same button again.
    m_OnClickEvent[btnName] = BattleButtons().AddOnClickEvent(btnName, [this, btnName, action] {
      BattleButtons().RemoveOnClickEvent(btnName, m_OnClickEvent.at(btnName));
      action();
    });
  }
  /// Lifts the button out of the dark, as the only one, until it is clicked.
  void AskFor(const std::string& btnName, std::function<void()> then = nullptr) {
    Driver().AllowOnly({btnName});
    Guide().PickUpBtnWithCircle({btnName}, Depth::ObjCamera);
    // The lifted button is put back before then runs, so a then that calls AskFor starts with
    // nothing picked up. Chained this way, two buttons are asked for strictly one after the other.
    OnClick(btnName, [then] {
      Guide().BackPickedObj();
      if (then) then();
    });
  }

 private:
  std::map<std::string, uint32_t> m_OnClickEvent;
};

// --- for the checks ---

template <class... T>
void Check(bool holds, std::string_view message, const T&... values) {
  // The values are evaluated even when the check holds; only the formatting waits for a failure.
  // The exception passes through the catch in RunSteps, which shows the error dialog.
  if (!holds) throw std::runtime_error(Fill(message, values...));
}

// Valid only in turns that kUnitOrder lists, since at throws for others.
const OrderData& OrderOfTheTurn() { return Lesson::kUnitOrder.at(TheBattle().nowTurnNum()); }

const Data::ActiveSkill& ActingSkill(Kind kind) {
  const Data::ActiveSkill* skill = ActingUnit().GetSkillData(Battle::SkillParam::Owner::Main, kind).Active();
  Check(skill != nullptr, "{0} has no active skill of the kind {1}", ActingUnit().name, int(kind));
  return *skill;
}

// --- before the first turn ---

struct TutorialStart : ScenarioBase {
  void InitDerived() override { TheBattle().isEnableTapUnitSelectPosCommand = false; }
  // A state may come and go within one frame.
  bool IsFinish() const override { return Flow().NowState() >= EState::BattleStart; }
};

struct ResourceLoad : ScenarioBase {
  void InitDerived() override {
    std::vector<int64_t> ids;
    for (const BattleUnit* unit : TheUnits().GetPlayerUnits()) ids.push_back(unit->mCharaId);
    Guide().PreloadCharaResourceImage(ids);
  }
  bool IsFinish() const override { return Guide().isLoadedResource() && Flow().NowState() == EState::SelectPosCommand; }
};

// --- first turn: moving and attacking ---

struct TalkIntro : TalkStep {
  TalkIntro()
      : TalkStep(
            {{CharaId::Vazeruv,
              {{0, "ここからの戦いで失敗は許されない\n一度初心に立ち返り基本を復習しておくとしよう。まずは移動だ"}}}}) {
  }
};

struct GuideMove : GuideStep {
  GuideMove() {
    AddBalloon({BalloonGuide()
                    .SetWindow(BalloonGuide::SizeType::DoubleSmall)
                    .SetMessage("青いマスをタップして\nユニットを移動させましょう")
                    .SetBtn(kNext)});
  }
};

/// The unit may go wherever it can, until it stands in the circle.
struct TryMove : TryStep {
  static constexpr Vec2 kGoal = Lesson::kTryMovePos;

  void ErrorCheck() override {
    // IsFinish waits for exactly this cell, so a goal out of reach would leave the player in the
    // step with no way on.
    Check(std::ranges::count(TheField().GetMovablePos(ActingUnit()), kGoal) > 0,
          "Array.IndexOf(movablePos, goalPos(x:{0}, y:{1})) < 0", int(kGoal.x), int(kGoal.y));
  }
  void InitDerived() override {
    std::vector<std::string> chips;
    // The cells are counted from where the unit stood when the turn began, not from where it
    // stands now, so the list fits however often the player moves within the turn.
    for (Vec2 cell : TheField().GetMovablePos(TheBattle().turnStartData().activeUnitPos, ActingUnit())) {
      chips.push_back(ChipName(cell));
    }
    Guide().ShowBtnCircle(ChipName(kGoal), kCellCircleSize, kCellCircleOffset, Depth::Force);
    Driver().AllowOnly(chips);
    Speak();
  }
  bool IsFinish() const override { return ActingUnitPos() == kGoal; }
  // The player may tap other cells first, so the circle goes when the goal is reached, not at the
  // first tap as in TryCommandMove.
  void FinishDerived() override { Guide().HideObjCircle(ChipName(kGoal)); }
};

struct TalkNormalSkill : TalkStep {
  TalkNormalSkill()
      : TalkStep({{CharaId::Viderizod, {{5, "よし！ここなら敵に攻撃ができる！\nまずは通常攻撃で小手調べだ！"}}}}) {}
};

struct TryNormalCommand : TryStep {
  bool m_IsPushedCommand = false;

  void InitDerived() override {
    AskFor("NormalBtn", [this] { m_IsPushedCommand = true; });
  }
  bool IsFinish() const override { return m_IsPushedCommand; }
};

// Each frame appears one balloon later than the line that names it. The first button frames
// TargetStatus for the second balloon, the second frames EstimateDeltaHp for the third, the third
// frames SkillDisp for the fourth, and the fourth takes the frame away, so the last balloon has
// none.
struct GuideTargetSelect : GuideStep {
  GuideTargetSelect() {
    constexpr Vec2 kSize = {400, 200};
    const std::string window = "TargetSelectWindow/Window/";
    Say(kSize, Centre, kNext, "コマンドを選択すると\n攻撃準備画面が表示されます", Frame(window + "TargetStatus"));
    Say(kSize, Lower, kNext, "攻撃可能な敵の情報が\n左上に表示されます", Frame(window + "EstimateDeltaHp"));
    Say(kSize, Lower, kNext, "コマンドによる\n予測値が表示されます", Frame(window + "SelectedActiveSkill/SkillDisp"));
    Say(kSize, Lower, kNext, "選択したコマンドの\n詳細が表示されます", HideFrame);
    Say(kSize, Lower, TutorialBalloonParam::kCloseBtn, "決定ボタンを押して\n敵を攻撃しましょう");
  }
};

struct TryNormalDecide : TryStep {
  void InitDerived() override { AskFor("DecideBtn"); }
  bool IsFinish() const override { return TheBattle().nowTurnNum() > 1; }
  void FinishDerived() override { Flow().Pause(); }
};

// --- second turn: a command ---

struct TalkCommandSkill : TalkStep {
  TalkCommandSkill()
      : TalkStep({{CharaId::Viderizod, {{0, "よし！やったな！\nヴァゼルさん、頼む！"}}},
                  {CharaId::Vazeruv, {{0, "まかせろ\n次はコマンドを使って戦況を変化させる"}}}}) {}
};

struct GuideCommandSkill : GuideStep {
  GuideCommandSkill() {
    Say({545, 200}, Centre, kOk, "ユニットには二つのコマンドが設定されています\n次はコマンドを使って攻撃しましょう");
  }
  // This override takes the place of the one in GuideStep, so it has to show the balloons itself
  // before it lifts the pause left by TryNormalDecide.
  void InitDerived() override {
    ShowBalloon();
    Flow().Replay();
  }
};

struct TryCommandMove : TryStep {
  static constexpr Vec2 kGoal = Lesson::kTryCommandSkillMovePos;

  void InitDerived() override {
    const std::string chip = ChipName(kGoal);
    OnClick(chip, [chip] { Guide().HideObjCircle(chip); });
    Guide().ShowBtnCircle(chip, kCellCircleSize, kCellCircleOffset, Depth::ObjCamera);
    Driver().AllowOnly({chip});
    Speak();
  }
  // Standing on the goal isn't enough: the routine must also have come to SelectIdling, so the
  // balloons about the commands don't come up earlier.
  bool IsFinish() const override { return ActingUnitPos() == kGoal && Flow().nowRoutineValue() == kSelectIdling; }
};

struct GuideCommandSelect : GuideStep {
  GuideCommandSelect() {
    constexpr Vec2 kSize = {470, 200};
    Say(kSize, Lower, kNext, "範囲内に対象が入ると\nコマンドが使用可能になります");
    Say(kSize, Lower, kNext, "範囲内であっても発動可能時間(CT)が\n0ではないコマンドは使用できません");
    Say(kSize, Lower, kNext, "アクティブなコマンドを\n選択して敵を攻撃しましょう");
  }
};

struct TryCommandSkill : TryStep {
  static inline const std::map<Kind, std::string> kCommandBtnName = {{Kind::ActiveSpecial1, "Special1Btn"},
                                                                     {Kind::ActiveSpecial2, "Special2Btn"}};
  // Set by ErrorCheck, which InitMain calls before InitDerived, so the lookup of the button there
  // finds a checked value.
  Kind m_UseSkill = Kind::None;

  void ErrorCheck() override {
    m_UseSkill = OrderOfTheTurn().useSkill;
    Check(kCommandBtnName.contains(m_UseSkill), "!kCommandBtnName.ContainsKey(m_CommndSkillKind(={0}))",
          int(m_UseSkill));
    BattleUnit& unit = ActingUnit();
    const Data::ActiveSkill& skill = ActingSkill(m_UseSkill);
    const auto target = skill.TargetKind();
    Check(target == Battle::TargetKind::EnemyArea || target == Battle::TargetKind::EnemyAreaFree,
          "commandSkill.TargetKind(={0}) != Battle.TargetKind.EnemyArea(activeUnit ... name:{1}, skillId:{2})",
          int(target), unit.name, skill.id);
    Battle::SkillBase& skillClass = *unit.GetSkillClass(Battle::SkillParam::Owner::Main, m_UseSkill);
    // The targets are sought from the cell that TryCommandMove has led the unit to. With none in
    // range the player would be asked to press a command that has nothing to hit.
    Check(!TheUnits().GetSelectableUnit(unit, Lesson::kTryCommandSkillMovePos, skillClass, skill.SkillRange()).empty(),
          "targetUnits.Length <= 0(activeUnit ... name:{0}, skillId:{1})", unit.name, skill.id);
  }
  void InitDerived() override {
    // The enemy's turn begins, but it mustn't make up its own mind.
    const auto holdTheEnemy = [] { Flow().ReservePause(EState::SelectPosCommand, -1); };
    AskFor(kCommandBtnName.at(m_UseSkill), [this, holdTheEnemy] { AskFor("DecideBtn", holdTheEnemy); });
  }
  bool IsFinish() const override { return TheBattle().nowTurnNum() > 2; }
  void FinishDerived() override { Flow().Pause(); }
};

// --- third turn: the enemy's ---

struct TalkAfterCommandSkill : TalkStep {
  TalkAfterCommandSkill() : TalkStep({{CharaId::Vazeruv, {{0, "うまく決まった！\nこのまま一気に……"}}}}) {}
};

// Plays a scripted enemy turn: ErrorCheck takes the skill from the order table and finds the
// target, InitDerived lets the battle run as far as the choice, UpdateDerived hands over the move,
// and the step ends once turn 4 begins. The player's buttons stay locked meanwhile, since the step
// doesn't call AllowOnly after InitMain has.
struct EnemyTurn : ScenarioBase {
  static constexpr Vec2 kGoal = Lesson::kEnemyTurnPos;
  Kind m_UseSkill = Kind::None;
  Vec2 m_TargetPos;
  bool m_IsTold = false;

  void ErrorCheck() override {
    const BattleUnit& unit = ActingUnit();
    const OrderData& order = OrderOfTheTurn();
    Check(unit.tUnitId == order.tUnitId, "activeUnit.tUnitId != tUnitId(={0}) (nowTurnNum:{1})", order.tUnitId,
          TheBattle().nowTurnNum());
    m_UseSkill = order.useSkill;
    const Data::ActiveSkill& skill = ActingSkill(m_UseSkill);
    Check(RixDef::SkillFunc::IsTargetKindEnemy(skill.TargetKind()),
          "RixDef.SkillFunc.IsTargetKindEnemy (commandSkill.TargetKind(={0})) is false(activeUnit ... name:{1}, "
          "skillId:{2})",
          int(skill.TargetKind()), unit.name, skill.id);

    const Vec2 pos = ActingUnitPos();
    const int32_t way = TheField().CalcBoxDistance(pos, kGoal);
    // The way may be as long as the unit's Move but no longer: with a Move of 3, a goal 3 away
    // passes and one 4 away throws.
    Check(way <= unit.Move(),
          "activeUnit.Move(={0}) < distance(={1}) (activeUnit.name={2}, activeUnitPos=({3},{4}), movePos=({5}, {6}))",
          unit.Move(), way, unit.name, int(pos.x), int(pos.y), int(kGoal.x), int(kGoal.y));

    m_TargetPos = TheField().GetUnitPos(
        *TheUnits().GetUnit([](const BattleUnit& it) { return it.tUnitId == Lesson::kEnemyTurnTargetUnitId; }));
    // Measured from the goal, since the enemy strikes after moving. Its present distance from the
    // target doesn't matter.
    const int32_t reach = TheField().CalcBoxDistance(kGoal, m_TargetPos);
    Check(reach <= skill.SkillRange(),
          "commandSkill.SkillRange(={0}) < distance(={1}) (targetUnitPos=({2},{3}), movePos=({4}, {5}))",
          skill.SkillRange(), reach, int(m_TargetPos.x), int(m_TargetPos.y), int(kGoal.x), int(kGoal.y));
  }
  void InitDerived() override {
    Flow().Replay();
    // Reserved after Replay has lifted the old pause, this one stops the battle at SelectIdling
    // until UpdateDerived has given the orders and calls Replay again.
    Flow().ReservePause(EState::SelectPosCommand, kSelectIdling);
  }
  /// The state begins by forgetting what was chosen before, so the enemy is told in it.
  void UpdateDerived() override {
    // The exchange is reached only in the right state, so the flag isn't used up early. The first
    // time it returns false and the orders go out; in later frames it returns true and nothing is
    // sent twice.
    if (Flow().NowState() != EState::SelectPosCommand || std::exchange(m_IsTold, true)) return;
    Battle::BattleAutoManager::Instance()->SelectPosCommand(kGoal, m_UseSkill);
    Battle::BattleNpcManager::Instance()->SetSelectedTargetPos(m_TargetPos);
    Flow().Replay();
  }
  bool IsFinish() const override { return TheBattle().nowTurnNum() > 3; }
};

// --- fourth turn: the order of turns, and the secret skill ---

struct TalkActiveLane : TalkStep {
  TalkActiveLane()
      : TalkStep({{CharaId::Vozovav,
                   {{0, "クッ……攻撃を受けてしまったか…\n私としたことが敵の行動を見誤っていたようだ"},
                    {5, "敵の行動を把握することもまた、戦いにおいては重要だ"}}}}) {}
};

// The frame set by the first button stays for the second, third and fourth balloons; the fourth
// button removes it, so the last balloon stands without.
struct GuideActiveLane : GuideStep {
  GuideActiveLane() {
    constexpr Vec2 kSize = {600, 250};
    Say(kSize, Centre, kOk, "バトルの行動順は上部にあるアクティブレーンで\n確認することができます",
        Frame("ActOrderUI/Lane"));
    Say(kSize, Centre, kOk, "行動順は各ユニットが持つ『ウェイト』によって\n決まります");
    Say(kSize, Centre, kOk, "ウェイトはユニットのターン終了時に増加します\n増加量は選択したコマンドによって異なります");
    Say(kSize, Centre, kOk,
        "「待機」を選択するとウェイトの増加量は少なく\n効果の高いコマンドを選択すると増加量は高くなります", HideFrame);
    Say(kSize, Centre, kOk,
        "上部アクティブレーンのアイコンをタップすると\n対象ユニットの移動範囲や地形効果を\n確認することができます");
  }
};

struct TryActiveLane : TryStep {
  static constexpr Vec2 kCircleSize = {100, 100};
  static constexpr double kDispEnemyMovableTime = 0.6;
  std::optional<double> m_OnActOrderTime;

  static double Now() { return World::Get().GetClock().time; }
  void InitDerived() override {
    OnClick(OrderIconName(), [this] {
      m_OnActOrderTime = Now();
      Guide().HideObjCircle(OrderIconName());
    });
    Guide().ShowBtnCircle(OrderIconName(), kCircleSize, {}, Depth::ObjCamera);
    Driver().AllowOnly({OrderIconName()});
  }
  // A click at clock time 10.0 ends the step from 10.6 on, so the result of the tap can be seen
  // before the next balloon comes. Until the click the optional is empty and the step goes on.
  bool IsFinish() const override { return m_OnActOrderTime && Now() - *m_OnActOrderTime >= kDispEnemyMovableTime; }
};

struct GuideActiveLaneTap : GuideStep {
  GuideActiveLaneTap() {
    Say({480, 200}, Lower, kNext, "アイコンを長押しすることで\nより詳細な情報を確認することができます");
  }
};

/// Nothing but the long tap opens the dialog. The arrow stays until that is there: the back key may close it sooner.
struct TryActiveLaneLongTap : TryStep {
  void InitDerived() override {
    Guide().ShowBtnArrow(OrderIconName(), TutorialArrow::Kind::LongLeftBottom, Depth::ObjCamera);
    Driver().AllowOnly({OrderIconName()});
    BattleButtons().SetLongTap(true, {OrderIconName()});
  }
  bool IsFinish() const override { return TheUI().IsShowedUnitDetail(); }
  void FinishDerived() override { Guide().HideObjArrow(OrderIconName()); }
};

struct GuideUnitDetailModal : GuideStep {
  GuideUnitDetailModal() {
    Say({480, 250}, Lower, kNext,
        "詳細情報ではユニットのステータスや\nパッシブ、コマンド、耐性などを\n確認することができます");
  }
};

struct TryUnitDetailClose : TryStep {
  static constexpr Vec2 kCircleSize = {80, 80};
  static constexpr char kCloseBtnName[] = "UnitDetailModalMiniCloseButton";

  void InitDerived() override {
    Driver().AllowOnly({kCloseBtnName});
    Guide().ShowBtnCircle(kCloseBtnName, kCircleSize, {}, Depth::ObjCamera);
  }
  // Asks about the dialog and not about the button, so any way of closing it ends the step, even
  // one taken before the step began.
  bool IsFinish() const override { return !TheUI().IsShowUnitDetail(); }
  void FinishDerived() override { Guide().HideObjCircle(kCloseBtnName); }
};

struct TalkSecretSkill : TalkStep {
  TalkSecretSkill()
      : TalkStep({{CharaId::Vozovav,
                   {{0, "敵の情報は把握した\nこれならば私の奥義ですべて一掃できるな"},
                    {5, "もう後戻りはできん\n征くぞ！！"}}}}) {}
};

struct GuideSecretSkill : GuideStep {
  GuideSecretSkill() {
    constexpr Vec2 kSize = {530, 250};
    Say(kSize, Centre, kOk, "ユニットはそれぞれ強力な必殺技\n『奥義』を使用することができます",
        Frame("ActOrderUI/Order0/OrderIcon/GaugeTop/SecretGauge"));
    Say(kSize, Centre, kOk, "『奥義』はアクティブレーンに表示されている\n奥義ゲージがMAXになると使用可能となります");
    Say(kSize, Centre, kOk,
        "奥義ゲージは『自分のターンが回ってくる』\n『敵を攻撃する』『ダメージを受ける』等で\nためることができます",
        HideFrame);
    Say(kSize, Centre, kOk, "奥義を使用して敵を一掃しましょう");
  }
};

struct TrySecretSkill : TryStep {
  void ErrorCheck() override {
    const Data::ActiveSkill& skill = ActingSkill(Kind::ActiveSecret);
    Check(RixDef::SkillFunc::IsTargetKindArea(skill.TargetKind()),
          "RixDef.SkillFunc.IsTargetKindArea (secretSkill.TargetKind={0}) is false(activeUnit ... name:{1}, "
          "skillId:{2})",
          int(skill.TargetKind()), ActingUnit().name, skill.id);
  }
  void InitDerived() override {
    AskFor("SecretBtn", [this] { AskFor("DecideBtn"); });
    Speak();
    // Stops the battle in its exit state, which leaves the change of scene to the Finish step.
    Flow().ReservePause(EState::NormalExit, int32_t(Battle::NormalExitRoutine::Idling));
  }
  /// A fifth turn could never be played.
  void UpdateDerived() override {
    // Runs every frame while the skill plays. If an enemy survives and the battle reaches a turn
    // without an entry, the step throws instead of waiting for a NormalExit that may not come.
    Check(Lesson::kUnitOrder.contains(TheBattle().nowTurnNum()), "the secret skill hasn't ended the battle");
  }
  bool IsFinish() const override { return Flow().NowState() == EState::NormalExit; }
};

/// Ends with the scene.
struct Finish : ScenarioBase {
  void InitDerived() override {
    TouchManager::Instance()->SetIsEnableDrag(true);
    Driver().Start(Driver().ShowWhiteOut([] { ReplaceScene("OpeningStoryAfter"); }));
  }
  // RunSteps keeps waiting in this step until the scene goes, so it doesn't get as far as calling
  // ScenarioBase::Finish here.
  bool IsFinish() const override { return false; }
};

// The fold over the comma runs from left to right, so the table has the order of the template
// arguments. The constructors run here, filling in talks and balloons before any step begins.
template <class... Steps>
std::vector<std::unique_ptr<ScenarioBase>> OneOfEach() {
  std::vector<std::unique_ptr<ScenarioBase>> steps;
  (steps.push_back(std::make_unique<Steps>()), ...);
  return steps;
}

}  // namespace

std::vector<std::unique_ptr<ScenarioBase>> MakeScenarioTable() {
  // Some steps rely on each other. TryNormalDecide pauses the battle and GuideCommandSkill resumes
  // it; TryCommandSkill pauses it and EnemyTurn resumes it. Moving or dropping one of a pair would
  // leave the battle standing or running at the wrong moment. Steps keep their progress in
  // members, so a table serves for one run.
  return OneOfEach<TutorialStart, ResourceLoad, TalkIntro, GuideMove, TryMove, TalkNormalSkill, TryNormalCommand,
                   GuideTargetSelect, TryNormalDecide, TalkCommandSkill, GuideCommandSkill, TryCommandMove,
                   GuideCommandSelect, TryCommandSkill, TalkAfterCommandSkill, EnemyTurn, TalkActiveLane,
                   GuideActiveLane, TryActiveLane, GuideActiveLaneTap, TryActiveLaneLongTap, GuideUnitDetailModal,
                   TryUnitDetailClose, TalkSecretSkill, GuideSecretSkill, TrySecretSkill, Finish>();
}

}  // namespace Tessmoor::Rix::Tutorial

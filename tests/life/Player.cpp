/*
 * Plays the game through its screen and compares what the device and the server hold. LetPass
 * deals with one thing that needs no decision, Rest repeats that until nothing is left, and GoHome
 * adds the leaving of dialogs and screens until home is quiet. Do wraps a series of taps and
 * checks carriedOut, which OnCall fills from AfterFrame, for the call they should cause.
 * AfterFrame must therefore run in every loop that steps the game itself, as Hurry does. Holdings
 * writes both sides' belongings as the same kind of sorted lines.
 */
#include "tests/life/Player.h"

#include "app/ModalManager.h"
#include "app/SubtutorialManager.h"
#include "base/Random.h"
#include "battle/flow/Managers.h"
#include "battle/flow/SelectPosCommand.h"
#include "core/player/DataManager.h"
#include "engine/App.h"
#include "engine/drive/Sight.h"
#include "localserver/Home.h"
#include "localserver/Server.h"
#include "net/AuthManager.h"
#include "tests/battle/flow/BattleHand.h"
#include "tests/shell/FirstRun.h"

namespace Tessmoor::Rix {

using Battle::BattleHand;

constexpr int kMostSteps = 300;  // of a way that should have an end

Player::Player() {
  server.Change([](LocalServer::State& state) { LocalServer::SetGreeted(state, false); });
}

// Finding the way.

static bool CanPress(const std::string& path) {
  // Several nodes can match one path, and one that is both seen and within reach is enough.
  return std::ranges::any_of(Sight::Nodes(path),
                             [](const Node* it) { return Sight::IsSeen(*it) && Sight::Reach(*it); });
}

static bool HasDialog() { return ModalManager::Instance()->StackModalCount() > 0; }

// Does at most one thing, and returns true if the caller has to look again. Slides, films and new
// characters are tried before the scenes, because they can lie over any of them.
bool Player::LetPass() {
  const std::string scene = Top();
  if (SubtutorialManager::Instance()->IsDisp()) {
    Tap("SubtutorialObject/CloseButton");
  } else if (IsSeen("VideoPlayer/Film")) {
    Tap("VideoCanvas/EffectImage");
    TapText("OK");
  } else if (CanPress("GetNewChara//TapBtn")) {
    // With a dialog over the story no branch applies and the result is false, so the dialog is
    // left to the caller.
    TryTap("GetNewChara//TapBtn");
  } else if (scene == "PlayStory" && !HasDialog()) {
    TapText("スキップ");
    TapText("OK");
    WaitFor("the story's end", [] { return Top() != "PlayStory" || Sees("報酬獲得"); });
  } else if (scene == "PlayGacha") {
    CanPress("AllSkipBtn") ? TryTap("AllSkipBtn") : TapAt({480, 270});
  } else if (scene == "Battle") {
    // The question about following somebody is a choice, so it isn't tapped away with the rest of
    // the result.
    FightOnAuto();
  } else if (scene == "BattleResult" && !Sees("フォロー確認")) {
    TapAt({30, 300});
  } else {
    return false;
  }
  return true;
}

void Player::Rest() {
  // The comma settles the screen before every look, the first one included. With a limit of 300, a
  // chain without end fails at the 302nd thing that is let pass.
  for (int steps = 0; Settle(4 * kPatience), LetPass(); ++steps) {
    if (steps > kMostSteps) Fail("the game doesn't come to rest");
  }
}

/// Without agreeing to anything, where there is a choice.
void Player::LeaveDialog() {
  // The order goes from refusing to merely closing. The last pattern takes whatever button there
  // is, for dialogs that offer nothing else.
  for (const char* button : {"Buttons/NoButton", "MiniCloseButton", "Buttons/CancelButton", "Buttons/*"}) {
    if (const std::string path = std::string("ModalRoot//") + button; CanPress(path)) return Tap(path);
  }
  Back();
}

void Player::GoHome() {
  if (isInFirstRun) {
    // The condition calls AfterFrame, so that calls are noted during the first run too. If an
    // exception breaks it off, isInFirstRun stays true and the next GoHome takes it up again.
    FirstRun(*this).PlayUntil("home", [this] { return AfterFrame(), Top() == "Home"; });
    isInFirstRun = false;
  }
  for (int steps = 0; steps < kMostSteps; ++steps) {
    Rest();
    const std::string scene = Top();
    // Only these dialogs are agreed to: the offer to resume a battle, and those on the way in from
    // the title, where a refusal would lead nowhere. All others go to LeaveDialog.
    if (Sees("バトル再開確認") || (HasDialog() && (scene == "Title" || scene == "Download"))) {
      TapText("OK");
    } else if (HasDialog()) {
      LeaveDialog();
    } else if (scene == "Home" && CanPress("HomeQuestObject")) {
      Wait(0.5);  // between two of the day's dialogs
      // Looked at again after the pause, since the next dialog may have opened meanwhile. In that
      // case the loop goes on and leaves it.
      if (CanPress("HomeQuestObject") && Busy().empty()) return;
    } else if (scene == "Logo" || scene == "Title" || scene == "Download") {
      TapAt({480, 270});
    } else if (scene == "WarResult") {
      Tap("WarTopButton");
    } else {
      Back();
    }
  }
  Fail("there is no way home");
}

void Player::ComeBack() {
  RestartServer();
  Restart("Title");
  GoHome();
}

void Player::Do(const std::string& call, const std::function<void()>& taps) {
  // Forgotten before the taps, so that the same call made earlier can't pass for this one.
  carriedOut.erase(call);
  taps();
  // The call may come only after the last tap, while things are still being let pass, so the check
  // has to wait for this.
  Rest();
  if (!call.empty() && !carriedOut.contains(call)) Fail(call + " hasn't been called");
}

void Player::AfterFrame() {
  Game::AfterFrame();
  // A battle's luck doesn't depend on the way to it.
  const bool isInBattle = BattleHand::State() != Battle::EState::None;
  // True only in the frame where a battle begins: from false to true it seeds, from true to true
  // it doesn't.
  if (!std::exchange(m_IsInBattle, isInBattle) && isInBattle) Random::Seed(luck);
  std::istringstream paths(Calls());
  // The list is emptied before any call is handed on, because OnCall may be overridden and throw.
  // Each call is thus counted once.
  ForgetCalls();
  for (std::string path; paths >> path;) OnCall(path);
}

void Player::Press(const std::string& path) { Rest(), Tap(path); }
void Player::PressText(const std::string& text, const std::string& within) { Rest(), TapText(text, within); }
void Player::Read(const std::string& text) { Rest(), WaitText(text); }
void Player::Reach(const std::string& scene) { Rest(), WaitScene(scene); }
void Player::Visit(const std::string& button) { GoHome(), Tap(button); }

void Player::Write(const std::string& field, const std::string& text) {
  Press(field);
  // Removes an old text of up to 20 characters. What is left of a longer one would stay in front
  // of the new text.
  for (int i = 0; i < 20; ++i) Key("Backspace");
  Type(text);
  Key("Return");
}

// In battle.

void Player::Hurry(const std::string& what, const std::function<bool()>& done) {
  // The condition is checked before the first step, so nothing passes if it already holds. The
  // limit of 30000 steps of 0.1 comes to 3000 in game time.
  for (int frames = 0; !done(); ++frames) {
    if (frames > 30000) Fail("waited in vain for " + what);
    App::Get()->Step(0.1);
    // App is stepped directly here, so calls and the beginning of a battle have to be noted by
    // hand.
    AfterFrame();
  }
}

static bool IsDecided() {
  // The battle also passes through Judge without a result and then goes on, so the state alone
  // doesn't say that it is over.
  return BattleHand::State() == Battle::EState::Judge &&
         Battle::TheBattle().battleResult != Battle::BattleManager::Result::None;
}

static bool IsOwnTurn() {
  // The routine has to be idling as well. TakeTurn relies on this to see whether its tap on the
  // attack button has led anywhere.
  return BattleHand::State() == Battle::EState::SelectPosCommand && Battle::TheBattle().IsHumanTurn() &&
         Battle::BattleStateManager::Instance()->nowRoutineValue() ==
             int32_t(Battle::SelectPosCommandRoutine::SelectIdling);
}

bool Player::WaitTurn() {
  Hurry("the player's turn", [] { return IsOwnTurn() || IsDecided(); });
  Wait(0.3);
  return !IsDecided();
}

void Player::TakeTurn() {
  // Taken before anything is done, since the turn's end is recognised by a higher number. A
  // deciding blow brings no further turn, hence the second condition there.
  const int32_t turn = Battle::TheBattle().nowTurnNum();
  BattleHand(*this).Approach();
  TryTap("CommandUI//NormalBtn");
  Wait(0.3);
  // If the player is still choosing, the attack wasn't possible and the unit waits. Otherwise the
  // attack has been chosen and needs confirming.
  Tap(IsOwnTurn() ? "CommandUI//Wait" : "DecideBtn");
  Hurry("the turn's end", [turn] { return Battle::TheBattle().nowTurnNum() > turn || IsDecided(); });
}

void Player::FightOnAuto() {
  Hurry("the battle's end", [] { return Top() != "Battle" || IsOwnTurn() || IsDecided(); });
  if (Top() != "Battle") return;  // somebody has something to say
  if (IsOwnTurn()) {
    Tap("AutoBtn");
    // Returns with the battle still running. Rest comes back here through LetPass until it is
    // decided.
    return WaitFor("the computer's move", [] { return !IsOwnTurn(); });
  }
  // Read while the battle still exists, before the taps below lead out of it.
  hasWon = Battle::TheBattle().IsWinResult();
  for (int taps = 0; Top() == "Battle" && taps < kMostSteps; ++taps) {
    HasDialog() ? Tap("ModalRoot//CancelBtn") : TapAt({480, 400});
    Wait(0.3);
  }
}

// What the player owns.

namespace {

// The set sorts the lines, so device and server may list the same things in different orders.
struct Holdings {
  std::set<std::string> lines;

  void Add(const Data::T_Item& item) {
    // A used-up item may remain as a zero on one side and be absent on the other. Neither gives a
    // line.
    if (item.num) lines.insert(Fill("item {0}: {1}", item.m_item_id, item.num));
  }
  void Add(const Data::T_Unit& unit) {
    std::string spheres;
    // Order and duplicates don't count: boards 3, 1, 3 become " 1 3".
    for (int32_t no : std::set(unit.completed_board_nos.begin(), unit.completed_board_nos.end())) {
      spheres += Fill(" {0}", no);
    }
    lines.insert(Fill("unit {0}: {1}, exp {2}, arms {3}/{4}/{5}, spheres{6}", unit.id, unit.m_unit_id, unit.exp,
                      unit.t_arms_id_1, unit.t_arms_id_2, unit.t_arms_id_3, spheres));
  }
  template <class Arms>
  void Add(const std::string& id, const Arms& arms) {
    lines.insert(Fill("arms {0}: {1}, rarity {2}, level {3}, worn by {4}", id, arms.m_arms_equipment_id, arms.rare,
                      arms.lv, arms.equip_t_unit_id));
  }
  void Add(const Data::TParty& party) {
    std::string places;
    for (const auto& place : party.main_units) places += " " + place.id + "+" + party.GetSubUnitTUnitId(place.no);
    lines.insert(Fill("party {0}-{1}:{2}", party.kind, party.no, places));
  }
  std::string Text() const {
    std::string text;
    for (const std::string& line : lines) text += line + "\n";
    return text;
  }
};

const LocalServer::PlayerAccount& OwnAccount(const LocalServer::State& state) {
  return state.accounts.at(AuthManager::Instance()->UUID());
}

}  // namespace

// The device's objects are put into the server's record types where these exist, so that the same
// Add writes the line for both sides.
std::string Player::OnDevice() {
  const DataManager& data = *DataManager::Instance();
  Holdings holdings;
  for (const auto& item : data.GetAllItem()) holdings.Add(Data::T_Item{item->MItemId(), item->Num()});
  for (const auto& unit : data.GetAllPlayerUnit()) {
    const auto idOf = [](const DataManager::ArmsPtr& arms) { return arms ? arms->t_arms_id : ""; };
    holdings.Add(Data::T_Unit{unit->tUnitId, unit->mUnitId, unit->exp, unit->tUnit->completed_board_nos,
                              idOf(unit->armsData1), idOf(unit->armsData2), idOf(unit->armsData3)});
  }
  for (const auto& arms : data.GetAllArmsData()) holdings.Add(arms->t_arms_id, *arms);
  for (const auto& [kind, parties] : data.GetPartyDataDicDic()) {
    for (const auto& [no, party] : parties) holdings.Add(party);
  }
  return holdings.Text();
}

std::string Player::OnServer() {
  Holdings holdings;
  server.Change([&](LocalServer::State& state) {
    const LocalServer::PlayerAccount& account = OwnAccount(state);
    for (const auto& item : account.items) holdings.Add(item);
    for (const auto& unit : account.units) holdings.Add(unit);
    for (const auto& arms : account.arms) holdings.Add(arms.id, arms);
    for (const auto& party : account.parties) holdings.Add(party);
  });
  return holdings.Text();
}

std::string Player::Difference(const std::string& is, const std::string& shouldBe) {
  std::string text;
  // Lines only in the first text get a plus, those only in the second a minus. "item 5: 3" against
  // "item 5: 2" gives "+ item 5: 3" and "- item 5: 2", and equal texts give an empty result.
  for (const auto& [mark, own, other] : {std::tuple("+ ", is, shouldBe), {"- ", shouldBe, is}}) {
    std::istringstream lines(own);
    for (std::string line; std::getline(lines, line);) {
      if (other.find(line + "\n") == other.npos) text += mark + line + "\n";
    }
  }
  return text;
}

std::string Player::Fortune() {
  std::string text = OnServer();
  server.Change([&](LocalServer::State& state) {
    const LocalServer::PlayerAccount& account = OwnAccount(state);
    text += Fill("{0}: level {1}, exp {2}\n", account.player.user_name, account.player.lv, account.player.total_exp);
    const auto presents = std::ranges::find(account.kept.texts, "presents", &LocalServer::KeptText::name);
    // Presents are added as the server keeps them, in one piece. An account without such an entry
    // adds nothing.
    if (presents != account.kept.texts.end()) text += presents->json + "\n";
  });
  return text;
}

}  // namespace Tessmoor::Rix

#include "tests/life/Shaken.h"

namespace Tessmoor::Rix {

constexpr int kFramesToTell = 120;

/// The account-ID service is no part of the game's server, and has a dialog of its own.
static bool IsOfAccountService(const std::string& path) { return path.starts_with("tessmoorId/"); }

void ShakenLife::Shake(const Way& way, std::set<std::string> calls, std::set<std::string> silent) {
  m_Way = &way;
  m_Silent = std::move(silent);
  toFail = std::move(calls);
  Arm(toFail);
}

void ShakenLife::Arm(std::set<std::string> calls) {
  // A new account is registered even while the error of its login is shown, and only once.
  if (calls.contains("account/register")) calls.erase("login");
  if (std::exchange(m_Armed, calls) == calls) return;
  Mend();
  for (const std::string& path : calls) Break(m_Way->fault + ("@" + path), -1);
}

void ShakenLife::OnCall(const std::string& path) {
  if (!m_Armed.contains(path) || m_Way->isCarriedOut) Life::OnCall(path);
  if (!m_Armed.contains(path) || !m_Failing.empty()) return;
  toFail.erase(m_Failed = path);
  if (!m_Silent.contains(path)) m_Failing = path, m_FramesSince = 0;
}

void ShakenLife::AfterFrame() {
  Life::AfterFrame();
  if (!m_Way || m_IsAnswering) return;
  const bool isTold = HasError() || (IsOfAccountService(m_Failing) && IsSeen("AccountMessageModal/Buttons"));
  const bool isLate = ++m_FramesSince > kFramesToTell;
  // A screen that can't go on after the error has been closed offers the title in a second one.
  if (isTold && m_Failing.empty() && (isLate || !std::exchange(m_IsClosed, false))) Fail("an error comes of its own");
  if (isLate && !m_Failing.empty()) ADD_FAILURE() << "nothing is said of " << m_Failing;
  if (isTold || isLate) m_Failing.clear();
  // One at a time, so that it is known what an error is about.
  Arm(isTold ? std::set<std::string>() : m_Failing.empty() ? toFail : std::set{m_Failing});
  if (isTold) throw Told();
}

void ShakenLife::Recover() {
  const std::string failed = m_Failed;
  m_IsAnswering = true;
  Input::Feed({RawInput::Up, 0, -1, -1, {}});  // the finger may have been down
  Wait(1);
  Arm(toFail);
  m_IsClosed = Sees("閉じる", "ErrorModalCanvas");
  if (HasError()) AnswerError(m_IsClosed ? "閉じる" : "タイトルへ");
  if (!m_IsClosed) WaitFor("the error's end", [] { return !HasError(); });
  m_IsAnswering = false;
  m_FramesSince = 0;
  GoHome();
  EXPECT_EQ(Difference(OnDevice(), OnServer()), "") << "after " << failed << " has failed";
}

void ShakenLife::Do(const std::string& call, const std::function<void()>& taps) {
  carriedOut.erase(call);
  bool hasWon = false;
  for (bool isFirst = true;; isFirst = false) {
    try {
      if (!isFirst) Recover();
      if (carriedOut.contains(call)) return;
      if (hasWon) Fail("the victory is lost");
      return Life::Do(call, taps);
    } catch (const Told&) {
      hasWon |= m_Failed == "battle/result";
    } catch (const std::runtime_error& error) {
      throw std::runtime_error("after " + m_Failed + " has failed: " + error.what());
    }
  }
}

}  // namespace Tessmoor::Rix

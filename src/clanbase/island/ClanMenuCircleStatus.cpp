/*
 * Leads the player from choosing a sum of gil to the effect that follows its investment. Each
 * press on a sum goes through `updateConributeGil`, which works out a new `m_Plan` and repaints
 * the buttons, texts and gauge from it. `Ask` has the sum confirmed, and `Invest` sends it, plays
 * the effect and resets the panel with `DataSetup`. Until then `m_Plan` must keep its old values,
 * since `Celebrate` takes the former level and the invested sum from it.
 */
#include "clanbase/island/ClanMenuCircleStatus.h"

#include "app/ModalManager.h"
#include "app/Waiting.h"
#include "base/Extensions.h"
#include "clan/ClanDataManager.h"
#include "clan/ClanResourceManager.h"
#include "clan/ClanScreens.h"
#include "clanbase/ClanTopManager.h"
#include "clanbase/island/ClanCircleObject.h"
#include "core/player/UserItemManager.h"
#include "header/CommonHeaderManager.h"

namespace Tessmoor::Rix::Clan {

using UI::ModalObject;
using Buttons = ModalObject::DefaultButtonsType;

static constexpr char kTitle[] = "ギル投資";

ClanCircleLvUp::ClanCircleLvUp() = default;

void ClanCircleLvUp::Init() {
  // Serves the button and the close event alike, so that either way out passes through `Refresh`,
  // which also hides the dialog.
  const auto close = [this] { Start(Refresh()); };
  m_ModalObject = &MakeDialog(NodeName(), "レベルアップ", ModalObject::SizeType::Small);
  m_ModalObject->SetDefaultButtons(Buttons::OK).SetContents(GetNode()).SetButtonEvent(0, close).SetCloseEvent(close);
}

void ClanCircleLvUp::DataSetup(const Data::MClanCircle& mClanCircle, const Data::MClanCircleLv& prevLv,
                               const Data::MClanCircleLv& nextLv) {
  m_CircleName->SetText(mClanCircle.name);
  m_Effect->SetText(mClanCircle.GetDescription(nextLv.GetPercentAddValue()));
  m_PrevLv->SetText(Fill("Lv{0}", prevLv.lv));
  m_NextLv->SetText(Fill("Lv{0}", nextLv.lv));
}

void ClanCircleLvUp::Show() { m_ModalObject->Show(); }

Task<> ClanCircleLvUp::Refresh() {
  ClanTopManager& top = *ClanTopManager::Instance();
  // The dialog stays up while the island is updated. The news follows only when the update has
  // returned true, and only after the dialog was told to hide.
  const bool isFresh = co_await top.UpdateCircleStatus();
  m_ModalObject->Hide();
  if (isFresh) co_await top.TellNews();
}

ClanMenuCircleStatus::ClanMenuCircleStatus() = default;

void ClanMenuCircleStatus::Init() {
  ClanMenuBase::Init();
  // These two texts keep the colour for good, while `ShowGil` switches that of the gil texts with
  // the pending sum.
  m_LevelAfterText->SetColor(m_ChangedColor);
  m_ParamAfterText->SetColor(m_ChangedColor);

  const auto bind = [](CommonButton& button, const char* caption, std::function<void()> action) {
    button.Setup(caption);
    button.button()->SetButtonOnClick(std::move(action));
  };
  bind(*m_100GilButton, "+100", [this] { addContributeGil(100); });
  bind(*m_1000GilButton, "+1000", [this] { addContributeGil(1000); });
  bind(*m_10000GilButton, "+10000", [this] { addContributeGil(10000); });
  bind(*m_ClearButton, "クリア", [this] { updateConributeGil(0); });
  bind(*m_ContributeButton, "投資する", [this] { Ask(); });
  m_CloseButton->SetButtonOnClick(GoBack);

  // This dialog lies below the manager's modal root and not below the panel, so the manager must
  // exist before `Init` runs.
  m_ClanCircleLvUpModal = ClanTopManager::Instance()->GetModalRootTransform()->GetBelow<ClanCircleLvUp>();
  m_ClanCircleLvUpModal->Init();
  m_ConfirmModal = &MakeMessageDialog(NodeName() + "Confirm", kTitle, "", Buttons::CancelOK);
  m_ConfirmModal->SetWindowSize(ModalObject::SizeType::Medium).SetButtonEvent(1, [this] { Start(Invest()); });
  m_CompleteModal = &MakeMessageDialog(NodeName() + "Complete", kTitle, "");
  m_CompleteModal->SetWindowSize(ModalObject::SizeType::Medium);
}

void ClanMenuCircleStatus::DataSetup(const Data::MClanCircle* mClanCircle) {
  const ClanDataManager& data = *ClanDataManager::Instance();
  // Null reads the record again by the id that is held, so the first call has to name a facility.
  m_MClanCircle = mClanCircle ? *mClanCircle : data.GetMClanCircle(m_MClanCircle.id);
  // Must come before `updateConributeGil`, which takes the invested sum from the plan and never
  // asks for it itself. The level texts and the picture below then need the new `now`.
  m_Plan.invested = data.GetTClanCircle(m_MClanCircle.id).gil;
  updateConributeGil(0);

  m_NameText->SetText(m_MClanCircle.name);
  m_DescriptionText->SetText(m_MClanCircle.description2);
  m_LevelText->SetText(std::to_string(m_Plan.now.lv));
  m_DescriptionIconImage->SetSprite(ClanResourceManager::GetAtlasSprite(Fill("invest_status_{0}", m_MClanCircle.id)));
  m_DescriptionIconImage->SetNativeSize();
  // Takes the old picture away first, because the new one is loaded by a task that nobody waits
  // for here.
  m_IconImage->SetSprite({});
  Start(ClanCircleObject::ShowPicture(m_IconImage.Get(), m_MClanCircle.id, m_Plan.now.lv));
}

// The value is the whole pending sum, not a step. The gil that the player owns is read anew each
// time, whereas the invested sum is carried over from the last plan.
void ClanMenuCircleStatus::updateConributeGil(int32_t value) {
  m_Plan = Investment::Preview(ClanDataManager::Instance()->GetMClanCircleLvList(m_MClanCircle.id), m_Plan.invested,
                               UserItemManager::Instance()->GetGil(), value);
  ShowButtons();
  ShowChange();
  ShowGil();
  ShowGauge();
}

void ClanMenuCircleStatus::ShowButtons() {
  // A step has to be affordable in full: with 550 gil left, +100 is on and +1000 is off. Once the
  // plan reaches the last level, all three are off.
  m_100GilButton->SetInteractable(m_Plan.CanAdd(100));
  m_1000GilButton->SetInteractable(m_Plan.CanAdd(1000));
  m_10000GilButton->SetInteractable(m_Plan.CanAdd(10000));
  m_ClearButton->SetInteractable(m_Plan.pending > 0);
  m_ContributeButton->SetInteractable(m_Plan.pending > 0);
}

void ClanMenuCircleStatus::ShowChange() {
  m_ParamNowText->SetText(BonusText(m_Plan.now) + "%");
  m_ParamAfterText->SetText(BonusText(m_Plan.after) + "%");
  m_LevelNowText->SetText(std::to_string(m_Plan.now.lv));
  m_LevelAfterText->SetText(std::to_string(m_Plan.after.lv));
  // The present bonus is not in this list and stays visible. The present level is, as
  // `m_LevelText` shows it anyway.
  for (const auto* text : {&m_ParamArrowText, &m_ParamAfterText, &m_LevelNowLabelText, &m_LevelNowText,
                           &m_LevelArrowText, &m_LevelAfterText}) {
    (*text)->SetActive(m_Plan.Rises());
  }
}

void ClanMenuCircleStatus::ShowGil() {
  m_NextLevelGilText->SetText(m_Plan.ReachesTop() ? "最大レベル" : std::to_string(m_Plan.Missing()));
  m_NextLevelGilLabelText->SetActive(!m_Plan.ReachesTop());
  m_HaveGilText->SetText(std::to_string(m_Plan.Left()));
  m_ContributeGilText->SetText(std::to_string(m_Plan.pending));
  for (const auto* text : {&m_HaveGilText, &m_ContributeGilText, &m_NextLevelGilText}) {
    (*text)->SetColor(m_Plan.pending > 0 ? m_ChangedColor.Get() : Color::White());
  }
}

void ClanMenuCircleStatus::ShowGauge() {
  // Both rates are measured from the level that would be reached. When that is a higher one, the
  // sum invested so far lies below its start and has no meaningful place on the gauge, so only the
  // other bar remains.
  m_GaugeBar->SetActive(!m_Plan.Rises());
  m_GaugeBar->SetScale({m_Plan.Rate(m_Plan.invested), 1, 1});
  m_GaugeBarTemp->SetScale({m_Plan.Rate(m_Plan.Total()), 1, 1});
}

void ClanMenuCircleStatus::Ask() {
  using intExtensions::ToComma;
  // The second number is what the player owns before paying, unlike the panel, which already shows
  // what would be left.
  m_ConfirmModal->SetMessageText(true, Fill("{0}ギルを投資します\nよろしいですか？\n\n所持ギル\n{1}",
                                            ToComma(m_Plan.pending), ToComma(m_Plan.owned)));
  m_ConfirmModal->Show();
}

Task<> ClanMenuCircleStatus::Invest() {
  Overlay overlay = co_await Overlay::Show();
  const auto answer = co_await ClanDataManager::Contribution::WWW({m_MClanCircle.id, m_Plan.pending});
  // A failure leaves the plan as it was, so the pending sum is still there for another try.
  if (!answer) co_return co_await ModalManager::Instance()->ShowNext(answer.errorModal);

  CommonHeaderManager::Instance()->UpdateItem();
  // Taken before the overlay goes and held to the end of the task, so that no touch gets in
  // between or during the effect.
  const TouchBlock block;
  co_await overlay.Hide();
  m_ConfirmModal->Hide();
  co_await While([this] { return m_ConfirmModal->IsAnimation(); });
  co_await Celebrate();
  // Only now may the plan be replaced. This reads the new invested sum and sets the pending one to
  // zero.
  DataSetup();
}

/// The effect on the island, then the dialog. What others have invested meanwhile counts for the level too.
Task<> ClanMenuCircleStatus::Celebrate() {
  const ClanDataManager& data = *ClanDataManager::Instance();
  const int id = m_MClanCircle.id;
  const Data::MClanCircleLv reached = data.GetByMClanCircleIdAndGil(id, data.GetTClanCircle(id).gil);
  // The list counts from 0 and the ids from 1: facility 3 is at index 2.
  ClanCircleObject& circle = ClanTopManager::Instance()->GetClanCircleObject(id - 1);
  // Shared with the callback, which thus holds a valid flag however long the effect keeps it.
  const auto isOver = std::make_shared<bool>(false);
  const auto end = [isOver] { *isOver = true; };

  if (m_Plan.now.lv < reached.lv) {
    m_ClanCircleLvUpModal->DataSetup(m_MClanCircle, m_Plan.now, reached);
    circle.PlayRankUp(reached.lv, end);
    co_await Until([&] { return *isOver; });
    // Nobody waits for the dialog to be closed, so `Invest` goes on to reset the panel while it is
    // open.
    m_ClanCircleLvUpModal->Show();
  } else {
    m_CompleteModal->SetMessageText(true, Fill("{0}ギル投資しました", m_Plan.pending));
    circle.PlayContribute(end);
    co_await Until([&] { return *isOver; });
    m_CompleteModal->Show();
  }
}

}  // namespace Tessmoor::Rix::Clan

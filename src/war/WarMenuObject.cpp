#include "war/WarMenuObject.h"

#include "app/ModalManager.h"
#include "app/SceneMoves.h"
#include "app/Waiting.h"
#include "clan/ClanScreens.h"
#include "core/player/UserItemManager.h"
#include "core/units/ItemUtil.h"
#include "storage/UnixTime.h"
#include "ui/ItemPurchaseConfirmModal.h"
#include "war/WarDataManager.h"
#include "war/WarScreens.h"

namespace Tessmoor::Rix::War {

static void OpenEnemyList() { PushScene("WarEnemyList"); }

static void SetLink(Common::UI::CommonButton& button, const char* label, const char* scene,
                    void (*move)(std::string_view) = OpenScene) {
  button.Setup(label, 0, 16);
  button.button()->SetButtonOnClick([=] { move(scene); });
}

WarMenuObject::WarMenuObject() = default;

void WarMenuObject::Init() {
  m_RemainTime = GetNode().Parent()->Find("RemainTime");
  m_RemainTimeLabel = m_RemainTime->Find<Text>("Label");
  m_RemainTimeText = m_RemainTime->Find<Text>("Text");
  m_TextModalObject = &Clan::MakeMessageDialog(NodeName() + "TextModal", "確認",
                                               "挑戦回数が全回復しました。\n相手選択画面に移動します。");
  m_TextModalObject->SetCloseEvent(nullptr).SetDisplayCloseBtn(false).SetBackKeyEventIdx(0).SetButtonEvent(0, [this] {
    // This screen shows again when the list can't be had.
    m_TextModalObject->Hide();
    setRemainCount(m_MaxCount);
    OpenEnemyList();
  });
  m_BattleButton->SetButtonOnClick([this] { onBattleButton(); });
  SetLink(*m_RewardButton, "報酬確認", "WarReward");
  SetLink(*m_PreResultButton, "前回の結果", "WarTopPreSeason");
  SetLink(*m_RankingButton, "ランキング", "WarRanking");
  SetLink(*m_TopButton, "無限戦争TOP", "WarTop", ReplaceScene);
  SetLink(*m_PreRankingButton, "前回ランキング", "WarRankingPreSeason");
}

void WarMenuObject::Setup(const CommonData& data, UIMode mode, Season season) {
  const bool isCurrent = season == Season::Current;
  m_PreResultButton->SetInteractable(data.pre_result_flg);
  m_CurrentMenu->SetActive(isCurrent);
  m_RemainTime->SetActive(isCurrent);
  m_PreMenu->SetActive(!isCurrent);
  if (mode == UIMode::Ranking) layOutRanking();
  if (!isCurrent) return;

  const WarBattleData& war = data.war_battle_data;
  m_MaxCount = war.battle_max_num;
  m_RestorePrice = data.consumption_dia_num;
  setRemainCount(war.battle_max_num - war.battle_num);
  Stop(m_RemainTimeRoutine);
  const auto rest = DateTime::Parse(war.rest_date), reset = DateTime::Parse(war.reset_date);
  m_RemainTime->SetActive(rest && reset);
  if (rest && reset) m_RemainTimeRoutine = Start(remainTimeRoutine(*rest, *reset));
}

void WarMenuObject::layOutRanking() {
  m_BattleButton->SetActive(false);
  m_Description->SetActive(false);
  m_RankingButton->SetActive(false);
  m_PreRankingButton->SetActive(false);
  SetLink(*m_PreResultButton, "前回ランキング", "WarRankingPreSeason");
}

void WarMenuObject::SetBattleButtonIntaractable(bool flag) {
  m_HasTarget = flag;
  m_BattleButton->SetInteractable(flag && m_isBattleEnable);
  m_BattleButtonGroup->interactable = flag && m_isBattleEnable;
}

void WarMenuObject::setRemainCount(int32_t count) {
  m_RemainCount = count;
  m_BattleCountText->SetText(std::to_string(count));
}

void WarMenuObject::onBattleButton() { m_RemainCount < 1 ? showRestoreModal() : OpenEnemyList(); }

void WarMenuObject::showRestoreModal() {
  using namespace RixDef::Item;
  const bool hasItem = UserItemManager::Instance()->GetWarChallengeCountUp() > 0;
  const ConsumptionItemData cost = hasItem ? ConsumptionItemData{kTypeWarBook, kWarChallengeCountUpID, 1}
                                           : ConsumptionItemData{kTypeDiaPay, kDiaPayID, m_RestorePrice};
  const char* question = hasItem ? "を消費して\n挑戦回数を全回復しますか？" : "を消費して挑戦回数を全回復しますか？";
  ModalManager::Instance()
      ->ItemPurchaseConfirmModal()
      ->ResetButtonAction()
      .SetTitle("挑戦回数")
      .SetBody("残り挑戦回数がありません。\n" + Data::ItemUtil::GetItemName(cost.ItemId, cost.ItemType) + question)
      .SetConsumptionItem({cost})
      .SetOkButtonAction([menu = Ref<WarMenuObject>(this)] {
        if (menu) menu->Start(menu->restore());
      })
      .Show();
}

Task<> WarMenuObject::restore() {
  const bool isRestored = co_await UnderOverlay(WarDataManager::AddChallengeEnableCount::WWW());
  if (isRestored) m_RemainCount = m_MaxCount;
  ModalManager::Instance()->ItemPurchaseConfirmModal()->Hide([isRestored, notice = m_TextModalObject] {
    if (isRestored && notice) notice->Show();
  });
}

Task<> WarMenuObject::remainTimeRoutine(DateTime rest, DateTime reset) {
  while (true) {
    const DateTime now = UnixTime::NowServerDateTime();
    for (; reset <= now; reset = reset + std::chrono::days(1)) {
      rest = rest + std::chrono::days(1);
      setRemainCount(m_MaxCount);
    }
    m_isBattleEnable = now < rest;
    SetBattleButtonIntaractable(m_HasTarget);
    m_RemainTimeLabel->SetText(m_isBattleEnable ? "本日の残り時間" : "開戦までの時間");
    m_RemainTimeText->SetText(
        UnixTime::GetRemainingDateLineByDateTimeString(m_isBattleEnable ? rest : reset, "HH:mm:ss"));
    co_await Seconds(1);
  }
}

}  // namespace Tessmoor::Rix::War

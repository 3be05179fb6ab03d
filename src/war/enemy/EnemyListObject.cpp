/*
 * Fills the rows of opponents from the shared answer and opens the battle dialog for the row that
 * is pressed. Init gathers the rows and keeps the dialog, then Setup keeps a pointer to the
 * answer. The update button has new opponents written into the record behind that pointer, so the
 * rows are simply filled from it again.
 */
#include "war/enemy/EnemyListObject.h"

#include "app/Waiting.h"
#include "war/WarScreens.h"
#include "war/enemy/BattleInfoModal.h"
#include "war/enemy/WarEnemyListDataManager.h"

namespace Tessmoor::Rix::War {

EnemyListNode::EnemyListNode() = default;

void EnemyListNode::Init() {
  m_UnitListNode->Init();
  m_VSButton->Setup("対戦する");
}

EnemyListObject::EnemyListObject() = default;

void EnemyListObject::Init(BattleInfoModal& battleInfoModal) {
  m_BattleInfoModal = &battleInfoModal;
  m_UpdateButton->button()->SetButtonOnClick([this] { Start(OnUpdateButton()); });
  for (EnemyListNode* node : GetNode().GetAllBelow<EnemyListNode>()) m_EnemyListNodeList.emplace_back(node)->Init();
}

Task<> EnemyListObject::Setup(const EnemyListResponse& data) {
  m_Data = &data;
  co_await UpdateEnemyList(data);
  m_RegionName->SetText(data.targetRegion.name);
  m_RegionPoint->SetText(std::to_string(data.targetRegion.point));
  m_UpdateButton->Setup(Common::UI::ButtonType::btns_normal_m, "対戦相手更新");
}

Task<> EnemyListObject::UpdateEnemyList(const EnemyListResponse& data) {
  for (size_t i = 0; i < m_EnemyListNodeList.size(); ++i) {
    EnemyListNode& node = *m_EnemyListNodeList[i];
    const auto* player = data.questWarEnemyList.PlayerAt(i);
    const auto* cpu = data.questWarEnemyList.CpuAt(i);
    // `i` is copied, so each button keeps its own row's index.
    const auto action = [this, i] { Start(UnderOverlay(showBattleInfo(i))); };
    // With 3 opponents and 5 rows, rows 3 and 4 are hidden.
    node.SetActive(player || cpu);
    if (player) node.Setup(*player, action);
    if (cpu) node.Setup(*cpu, action);
  }
  co_await SetRegionIcon(m_RegionIcon, data.targetRegion.region_id);
}

Task<> EnemyListObject::showBattleInfo(size_t index) {
  co_await m_BattleInfoModal->Setup(*m_Data, index);
  m_BattleInfoModal->Show();
}

Task<> EnemyListObject::OnUpdateButton() {
  Overlay overlay = co_await Overlay::Show(LoadingParam::Transparent(0).SetMinDuration(kMinLoadingDuration));
  // A failed call leaves the record alone, so the same opponents fade back in.
  co_await WarEnemyListDataManager::UpdateEnemyList::WWW({m_Data->targetRegion.region_id});
  // Faded out before the refill, so that the rows don't change in plain sight.
  co_await FadeTo(*m_CanvasGroup, 0, 0.12);
  co_await UpdateEnemyList(*m_Data);
  co_await FadeTo(*m_CanvasGroup, 1, 0.12);
  co_await overlay.Hide();
}

}  // namespace Tessmoor::Rix::War

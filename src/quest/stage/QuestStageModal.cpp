/*
 * Builds, fills and opens the dialog about a stage, and a second one for a reward that is given
 * outright. Init comes first on either class, because it makes the dialog and, for the stage,
 * gathers the cells there are; nothing adds cells later. A stage then goes through ReflectData,
 * which deals the entries out to the cells, switches off empty sections, fits the window and waits
 * for the loads, and the dialog opens after that. For the given reward the caller keeps the order
 * itself: Setup, Show, and Dispose at the end.
 */
#include "quest/stage/QuestStageModal.h"

#include "app/ModalManager.h"
#include "base/CoroutineSequence.h"
#include "core/definitions/EquipmentType.h"
#include "core/definitions/RixDef.h"
#include "core/master/MasterDataManager.h"
#include "core/units/ItemUtil.h"

namespace Tessmoor::Rix::Quest {

using SizeType = UI::ModalObject::SizeType;

// Init passes this name to MoveParentScene and Show passes it to ShowModalRoot, so both must go on
// using the same one.
constexpr char kStoryRoot[] = "Story";
constexpr Vec2 kSize{850, 346};  // of the stage's dialog, within its window

static std::string NameAndCount(const StageReward& reward) { return Fill("{0}×{1}", reward.name, reward.num); }

static UI::ModalObject& MakeDialog(Component& contents, const char* title, SizeType size) {
  UI::ModalObject* dialog = ModalManager::Instance()->CreateSceneModal(contents.NodeName());
  dialog->Init();
  return dialog->SetDisplayTitle(true, title)
      .SetWindowSize(size)
      .SetContents(contents.GetNode())
      .SetCloseEvent([dialog] { dialog->Hide(); });
}

template <class Cell>
static std::vector<Ref<Cell>> CellsOf(Node& list) {
  std::vector<Ref<Cell>> cells;
  for (Cell* cell : list.GetAllBelow<Cell>(true)) {
    cell->Init();
    cells.push_back(cell);
  }
  return cells;
}

// The cells set the limit: entries beyond the last cell are dropped, and cells without an entry
// are switched off. With 4 cells and 2 entries, cells 0 and 1 load while 2 and 3 are inactive.
// Some cells take their entry by reference, so the entries must outlive the loads; ReflectData
// keeps them in its own frame until Play is done.
template <class Cell, class Entry>
static void FillCells(const std::vector<Ref<Cell>>& cells, const std::vector<Entry>& entries,
                      Common::CoroutineSequence& loads) {
  for (size_t i = 0; i < cells.size(); ++i) {
    cells[i]->SetActive(i < entries.size());
    if (i < entries.size()) loads.Insert(0, cells[i]->Setup(entries[i]));
  }
}

StageRewardNode::StageRewardNode() = default;

// The data is taken by value because the texts are set after a wait, when the caller's reward may
// be gone.
Task<> StageRewardNode::Setup(StageReward data) {
  co_await m_ItemNode->Show(ItemNode::ItemData::Of(data));
  m_ItemName->SetText(NameAndCount(data));
  m_RewardTitle->SetText(data.rewardCondition);
  m_CrownImage->SetEnabled(data.isComplete);
}

QuestStageModal::QuestStageModal() = default;

void QuestStageModal::Init() {
  m_ModalObject = &MakeDialog(*this, "クエスト情報", SizeType::ExLarge);
  m_RewardNodeList = CellsOf<StageRewardNode>(*m_Rewards);
  m_EnemyInfoNodeList = CellsOf<EnemyInfoNode>(*m_Enemies);
  m_DropInfoNodeList = CellsOf<DropInfoNode>(*m_Drops);
}

Task<> QuestStageModal::Show(StageInfo stageInfoData) {
  co_await ReflectData(std::move(stageInfoData));
  m_ModalObject->Show();
}

Task<> QuestStageModal::ReflectData(StageInfo stageInfoData) {
  const auto loads = Common::CoroutineSequence::Create(this);
  FillCells(m_RewardNodeList, stageInfoData.stageRewards, *loads);
  FillCells(m_EnemyInfoNodeList, stageInfoData.stageEnemys, *loads);
  const auto drops = ShownDrops(std::move(stageInfoData.stageDropItems));
  FillCells(m_DropInfoNodeList, drops, *loads);
  const bool hasEnemies = !stageInfoData.stageEnemys.empty(), hasDrops = !drops.empty();
  m_Enemies->Parent()->SetActive(hasEnemies);
  m_Drops->Parent()->SetActive(hasDrops);
  // The rewards alone need less room.
  const float rows = float(std::clamp(stageInfoData.stageRewards.size(), size_t{1}, m_RewardNodeList.size()));
  // One reward gives a height of 16 + 110 = 126 and three give 346, the height of kSize. The
  // window shrinks by the same difference, so one reward makes it 220 lower than ExLargeSize. The
  // clamp above needs at least one reward cell, or its bounds would be reversed.
  const Vec2 size = hasEnemies || hasDrops ? kSize : Vec2{m_Rewards->Size().x, 16 + 110 * rows};
  GetNode().SetSize(size);
  const Vec2 window = UI::ModalObject::ExLargeSize - kSize + size;
  m_ModalObject->SetWindowSize(window.x, window.y);
  co_await loads->Play();
}

std::vector<StageDropItem> QuestStageModal::ShownDrops(std::vector<StageDropItem> drops) {
  using namespace RixDef::Item;
  using enum Data::EquipmentType;
  // The order of this table is the order of the kinds on screen. Types other than arms are looked
  // up with None. Arms go by their master row, and arms without a row, or of an equipment type not
  // listed here, match nothing and are left out.
  static constexpr std::pair<int32_t, Data::EquipmentType> kKinds[] = {
      {kTypeClassChange, None}, {kTypeSphere, None},    {kTypeSoul, None},          {kTypeArms, Weapon},
      {kTypeArms, Armor},       {kTypeArms, Accessory}, {kTypeArms, EvolveMaterial}};
  const auto kindOf = [](const StageDropItem& drop) {
    const auto arms = drop.type == kTypeArms ? MasterDataManager::Instance()->GetMArmsEquipment(drop.id) : nullptr;
    return std::ranges::find(kKinds, std::pair(drop.type, arms ? Data::EquipmentType(arms->equipment_type) : None));
  };
  std::erase_if(drops, [&](const StageDropItem& drop) { return kindOf(drop) == std::end(kKinds); });
  for (StageDropItem& drop : drops) drop.rare = Data::ItemUtil::GetRare(drop.id, drop.type);
  // This needs the rarities set just above, since it negates them to put high ones first; the id
  // settles ties. Weapons of rarity 4 with id 7, and of rarity 5 with ids 9 and 3, come out as 3,
  // 9, 7.
  std::ranges::stable_sort(drops, {}, [&](const StageDropItem& d) { return std::tuple(kindOf(d), -d.rare, d.id); });
  return drops;
}

GiveRewardModal::GiveRewardModal() = default;

void GiveRewardModal::Init() {
  m_ModalObject = &MakeDialog(*this, "報酬獲得", SizeType::Medium);
  ModalManager::Instance()->MoveParentScene(*m_ModalObject, "QuestStage", kStoryRoot);
  m_ItemNode->Init();
}

Task<> GiveRewardModal::Setup(StageReward data) {
  co_await m_ItemNode->Show(ItemNode::ItemData::Of(data));
  m_ItemName->SetText(NameAndCount(data));
}

void GiveRewardModal::Show() {
  ModalManager::Instance()->ShowModalRoot(kStoryRoot);  // the screen of that name leaves it hidden
  m_ModalObject->Show();
}

void GiveRewardModal::Hide() { m_ModalObject->Hide(); }

void GiveRewardModal::SetHideEndEvent(std::function<void()> action) {
  m_ModalObject->SetHideEndEvent(std::move(action));
}

void GiveRewardModal::Dispose() {
  if (m_ModalObject) Node::Destroy(&m_ModalObject->GetNode());
}

}  // namespace Tessmoor::Rix::Quest

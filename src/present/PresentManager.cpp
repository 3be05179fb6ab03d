/*
 * Runs the present box screen with its header, background, list and result dialog. The controller
 * prepares the manager, loads the common data, sets the screen up and then uncovers it. The data
 * manager calls back here to redraw the list and to show what was received. Ids of the characters
 * received wait in m_NewCharaIdList until PlayGetNewChara introduces them.
 */
#include "present/PresentManager.h"

#include "app/Waiting.h"
#include "assets/BackgroundManager.h"
#include "core/definitions/RixDef.h"
#include "core/player/DataManager.h"
#include "core/units/ItemUtil.h"
#include "gacha/newchara/GetNewCharaManager.h"
#include "header/CommonHeaderManager.h"
#include "media/SoundManager.h"
#include "present/PresentDataManager.h"
#include "present/PresentObject.h"
#include "ui/ItemListModalObject.h"

namespace Tessmoor::Rix::Present {

PresentManager::PresentManager() = default;

void PresentManager::Init() {
  SceneBaseManager::Init();
  presentObject->Init();
  m_ItemListModalObject->Init();
}

Task<> PresentManager::Setup() {
  ShowHeader();
  co_await BackgroundManager::Instance()->ShowImage(BgDefine::Present);
  co_await presentObject->Setup();
}

Task<> PresentManager::OnReturn() {
  // Header and background belong to shared managers, so both are set again before the base class
  // handles the return.
  ShowHeader();
  co_await BackgroundManager::Instance()->ShowImage(BgDefine::Present);
  co_await SceneBaseManager::OnReturn();
}

void PresentManager::ShowHeader() {
  using RixDef::Common::HeaderTitle;
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.SetImageHeaderTitle(HeaderTitle::Present);
  header.SetBackBtnEvent([this] { OnBackButton(); });
  header.ShowButtonHeader();
}

void PresentManager::OnBackButton() {
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.Start(header.ExecBackSceneEvent());
}

void PresentManager::UpdateItem() { presentObject->UpdateItem(); }
void PresentManager::UpdateSelectItem(const Present& data) { presentObject->UpdateSelectItem(data); }
void PresentManager::UpdateNotice(int count) { presentObject->UpdateNotice(count); }

Task<> PresentManager::ShowResultModal(std::vector<Present> t_present_arr, std::string errorMessage) {
  std::vector<int64_t> ids;
  std::vector<int> types, counts;
  std::vector<std::string> names;
  // The four lists run in parallel: one index means the same entry in each, so every entry must
  // add to all of them.
  for (const Present& entry : t_present_arr) {
    ids.push_back(entry.m_item_id);
    types.push_back(entry.m_item_type);
    names.push_back(Data::ItemUtil::GetItemName(entry.m_item_id, entry.m_item_type));
    counts.push_back(entry.num);
  }
  ItemListModalObject& dialog = *m_ItemListModalObject;
  dialog.ResetItem();
  dialog.SetData(std::move(ids), std::move(types), std::move(names), std::move(counts));
  dialog.SetResultMessage(!errorMessage.empty(), errorMessage);
  // Images are loaded and the dialog is set up before Show, so it doesn't appear half filled.
  co_await dialog.PreloadItemImage();
  co_await dialog.Setup();
  dialog.Show();
}

// A dialog that is gone counts as closed, which lets the wait in ShowReceived end.
bool PresentManager::IsShowItemListModal() const { return m_ItemListModalObject && m_ItemListModalObject->IsShow(); }

void PresentManager::AddCharaIdList(const std::vector<Data::T_Unit>& tUnitArray) {
  // The list covers the latest receipt only; ids not yet introduced are dropped.
  m_NewCharaIdList.clear();
  for (const Data::T_Unit& row : tUnitArray) {
    const int64_t id = DataManager::Instance()->GetPlayerUnit(row.id)->mCharaId;
    // Two units of one character introduce it once: character ids 7, 7, 9 become 7, 9.
    if (!std::ranges::count(m_NewCharaIdList, id)) m_NewCharaIdList.push_back(id);
  }
}

Task<> PresentManager::PlayGetNewChara() {
  co_await m_GetNewChara->Introduce(m_NewCharaIdList);
  // Otherwise a later receipt without units would introduce the same characters again.
  m_NewCharaIdList.clear();
}

void PresentController::Prepare() {
  CommonHeaderManager::Instance()->Hide();
  PresentManager::Instance()->Init();
}

Task<> PresentController::Setup() {
  PresentDataManager& data = *PresentDataManager::Instance();
  co_await data.Setup();
  Start(SoundManager::Instance()->PlayBgm(RixDef::Bgm::ToString(RixDef::Bgm::BgmList::Home01)));
  co_await PresentManager::Instance()->Setup();
  // Checked before the loading cover goes, so a screen without any fetched page is not uncovered
  // as if it were ready.
  Need(data.PresentData.has_value());
  co_await LoadingManager::Instance()->HideAsync();
}

}  // namespace Tessmoor::Rix::Present

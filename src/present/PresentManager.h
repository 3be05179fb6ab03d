#pragma once
#include "app/SceneBaseManager.h"
#include "present/PresentRecords.h"

namespace Tessmoor::Rix {
namespace GetNewChara {
class GetNewCharaManager;
}
class ItemListModalObject;
}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::Present {

class PresentObject;

/// The screen of the present box.
class PresentManager : public SceneBaseManager<PresentManager> {
 public:
  PresentManager();
  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override;
  void Show() override { m_MainCanvas->SetEnabled(true); }
  void Hide() override { m_MainCanvas->SetEnabled(false); }
  void OnBackButton();

  void UpdateItem();
  void UpdateSelectItem(const Present& data);
  void UpdateNotice(int count);

  Task<> ShowResultModal(std::vector<Present> t_present_arr, std::string errorMessage);
  bool IsShowItemListModal() const;

  // Characters that are still to be introduced, each once.
  int GetNewCharaCount() const { return static_cast<int>(m_NewCharaIdList.size()); }
  /// In place of the ones before. The units are the player's already.
  void AddCharaIdList(const std::vector<Data::T_Unit>& tUnitArray);
  Task<> PlayGetNewChara();

 private:
  Child<PresentObject> presentObject{this, "MainCamera/MainCanvas/PresentObject"};
  Child<ItemListModalObject> m_ItemListModalObject{this, "ItemListModalObject"};
  Child<GetNewChara::GetNewCharaManager> m_GetNewChara{this, "GetNewChara"};
  std::vector<int64_t> m_NewCharaIdList;

  void ShowHeader();
};

class PresentController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
};

}  // namespace Tessmoor::Rix::Present

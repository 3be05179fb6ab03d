#pragma once
#include "app/SceneBaseManager.h"

namespace Tessmoor::Rix::Data {
class PlayerUnit;
}

namespace Tessmoor::Rix::GetNewChara {
class GetNewCharaManager;
}

namespace Tessmoor::Rix::GachaResult {

class GachaBonusModal;
class GachaResultObject;

/// The screen that shows what one draw has given.
class GachaResultManager : public SceneBaseManager<GachaResultManager> {
 public:
  void Init() override;
  Task<> OnReturn() override;
  void Show() override { m_MainCamera->SetEnabled(true); }
  void Hide() override { m_MainCamera->SetEnabled(false); }
  /// With what the player has after the draw.
  void ShowHeader();
  static void OnBackButton();
  Task<> ShowUnitDetailModal(std::shared_ptr<Data::PlayerUnit> unit);
  /// The characters that are new, each once.
  const std::vector<int64_t>& mCharaIdArray() const { return m_MCharaIdList; }

 private:
  std::vector<int64_t> m_MCharaIdList;
};

/// Its list, its bonus dialog and the introduction of new characters.
class GachaResultUIManager : public SingletonComponent<GachaResultUIManager> {
 public:
  GachaResultUIManager();
  void Init();
  Task<> Setup();
  Task<> ShowResultObject();
  Task<> PlayGetNewChara(std::vector<int64_t> mCharaIds);
  void ShowGachaBonusModal();
  bool IsShowGachaBonusModal() const;

  bool isPushedOkBtn = false;

 private:
  Child<GachaResultObject> m_ResultObject{this, "MainCamera/FrontCanvas/GachaResultObject"};
  Child<GachaBonusModal> m_GachaBonusModal{this, "ModalCamera/ModalCanvas/OverlayImage/GachaBonusModal"};
  Child<GetNewChara::GetNewCharaManager> m_GetNewChara{this, "GetNewChara"};
};

}  // namespace Tessmoor::Rix::GachaResult

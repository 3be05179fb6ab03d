#pragma once
#include "base/SingletonComponent.h"
#include "gacha/GachaRecords.h"
#include "statemachine/SideTask.h"

namespace Tessmoor::Rix::UI {
class ModalObject;
}

namespace Tessmoor::Rix::GachaTop {

class GachaButtonListObject;
class GachaTopObject;
class TicketGachaObject;

enum class ConfirmResult { None, Draw, Cancel };

/// Changes from one gacha to another, asks before a draw, and keeps what the player has pressed for the states.
class GachaTopUIManager : public SingletonComponent<GachaTopUIManager> {
 public:
  enum class DrawBtn { None, Single, Multiple };

  GachaTopUIManager();
  void Init();
  /// Stops a change that still runs. The new one is over when its panel has faded in.
  StateMachine::SideTask ReflectDisplay(const Gacha::GachaData& gacha);
  void ShowDrawConfirm(const Gacha::GachaData& gacha, bool isMultiple);
  /// `None` while the dialog is open.
  ConfirmResult GetConfirmResult() const;
  void HideItemPurchaseConfirm();

  DrawBtn pushedDrawBtn = DrawBtn::None;
  bool isPushedSwitchBtn = false;
  bool isPushedDetailBtn = false;

 private:
  Task<> ChangeDisplay(Gacha::GachaData gacha);
  void AnswerFree(ConfirmResult result);

  Child<GachaTopObject> m_GachaTopObject{this, "MainCamera/MainCanvas/MainRoot/GachaTopObject"};
  Child<TicketGachaObject> m_TicketGachaObject{this, "MainCamera/MainCanvas/MainRoot/TicketGachaObject"};
  Child<GachaButtonListObject> m_GachaButtonListObject{this, "MainCamera/MainCanvas/MainRoot/GachaButtonListObject"};
  Ref<UI::ModalObject> m_FreeConfirmModal;
  ConfirmResult m_ConfirmResult = ConfirmResult::None;  // of that dialog
  TaskHandle m_Change;
  bool m_IsFree = false;
};

}  // namespace Tessmoor::Rix::GachaTop

#pragma once
#include "shell/account/AccountDialog.h"
#include "shell/account/HandoverRecords.h"

namespace Tessmoor::Rix::Common::UI {
class UnitListNode;
}

namespace Tessmoor::Rix::Handover {

/// What doesn't come along to another kind of device.
class HandoverNoticeModal : public Account::AccountDialog {
 public:
  static constexpr Vec2 kSize{660, 400};
  static const char* const kMessage;
  bool isPushedOk = false;

  void Init();
  void Show();
};

/// The login with the account ID that the old device was linked to.
class HandoverModal : public Account::LoginDialog {
 public:
  HandoverModal();
  void Init();
};

/// Shows whose data is about to come.
class HandoverConfirmModal : public Account::AccountDialog {
 public:
  enum class Btn { None = -1, Cancel = 0, Ok = 1 };
  Btn pushedBtn = Btn::None;

  HandoverConfirmModal();
  void Init();
  void Setup(const ResponseHandoverConfirm& player);

 private:
  Task<> ShowUnitIcon(int64_t mCharaId);

  Child<Common::UI::UnitListNode> m_UnitListNode{this, "Contents/UserDataNode/UnitListNode"};
  TaskHandle m_IconTask;
  Child<Text> m_PlayerNameText{this, "Contents/UserDataNode/Player/PlayerNameText"};
  Child<Text> m_PlayerLvText{this, "Contents/UserDataNode/Player/PlayerLvText"};
  Child<Text> m_LastLoginText{this, "Contents/UserDataNode/LastLogin/LastLoginText"};
};

}  // namespace Tessmoor::Rix::Handover

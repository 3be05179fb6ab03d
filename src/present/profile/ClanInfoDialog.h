/*
 * Declares a clan dialog that is used in three steps: Init wraps the node in a modal, DataSetup
 * writes the texts, and Show opens the modal.
 */
#pragma once
#include "app/ModalObject.h"
#include "core/records/ClanRecords.h"

namespace Tessmoor::Rix::Profile {

/// What a clan is like. Its node is the dialog's content.
class ClanInfoDialog : public Component {
 public:
  ClanInfoDialog();
  void Init();
  void DataSetup(const Data::TClan& clan, int32_t memberCount, const std::string& leaderName);
  void Show() { m_ModalObject->Show(); }

 private:
  Child<Text> m_Comment{this, "Comment/Text"};
  Child<Text> m_Leader{this, "Leader/Value"};
  Child<Text> m_Members{this, "Members/Value"};
  Child<Text> m_Subscribe{this, "Subscribe/Value"};
  Child<Text> m_Policy{this, "Policy/Value"};
  Child<Text> m_Rank{this, "Rank/Value"};
  // Created in Init, which therefore has to run before Show.
  Ref<UI::ModalObject> m_ModalObject;
};

}  // namespace Tessmoor::Rix::Profile

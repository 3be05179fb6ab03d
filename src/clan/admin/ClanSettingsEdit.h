/*
 * Dialogs that edit the own clan's settings, one part in each. The base owns the two dialogs, the
 * wording and the settings of the last `Show`; a derived class only moves values between those
 * settings and its widgets, through `Read` and `Write`.
 */
#pragma once
#include "clan/ClanCallRecords.h"
#include "engine/ui/InputField.h"

namespace Tessmoor::Rix::UI {
class ModalObject;
}

namespace Tessmoor::Rix::Clan {

class ClanConditionToggles;

/// A dialog that changes some of the own clan's settings. Its node is the content.
class ClanSettingsEdit : public Component {
 public:
  virtual void Init();
  /// With the settings as they are now.
  void Show();
  // Runs the edit as a task and returns at once, so the caller doesn't wait for its end.
  void clickEditButton() { Start(editButton()); }

 protected:
  using Settings = Wire::Setting::Request;
  // The flags have defaults, so a dialog names only those in which it differs.
  struct Form {
    const char* title;
    const char* completeTitle;
    const char* complete;
    bool isCompleteWide = false;
    bool staysUnderError = false;  // else the error takes its place
  };

  explicit ClanSettingsEdit(Form form);
  // Fills the widgets from the settings.
  virtual void Read(const Settings& settings) = 0;
  // Puts the widgets' values into `settings`. The name and comment dialogs assign one field each,
  // so the other fields keep what the caller passed in.
  virtual void Write(Settings& settings) const = 0;

  Ref<UI::ModalObject> m_ModalObject;

 private:
  Task<> editButton();

  Form m_Form;
  Ref<UI::ModalObject> m_CompleteModal;
  Settings m_Settings;  // of the last `Show`
};

class ClanNameEdit : public ClanSettingsEdit {
 public:
  ClanNameEdit();
  void Init() override;

 private:
  void Read(const Settings& settings) override;
  // The text goes in as typed, with no trimming or check at this point.
  void Write(Settings& settings) const override { settings.name = m_NameInput->GetText(); }
  void valueChangeNameInput();

  Child<Text> m_NameText{this, "Contents/OriginName/NameText"};
  Child<InputField> m_NameInput{this, "Contents/NewName/NameInput"};
  // Lies below the input's own node, so the two paths have to change together.
  Child<Text> m_NumText{this, "Contents/NewName/NameInput/NumText"};
};

class ClanCommentEdit : public ClanSettingsEdit {
 public:
  ClanCommentEdit();
  void Init() override;

 private:
  void Read(const Settings& settings) override { m_CommentInput->SetText(settings.comment); }
  void Write(Settings& settings) const override { settings.comment = m_CommentInput->GetText(); }
  void valueChangeCommentInput();

  Child<InputField> m_CommentInput{this, "Contents/CommentInput"};
  Child<Text> m_NumText{this, "Contents/CommentInput/NumText"};
};

/// Join rule, policy and play style.
class ClanPolicyEdit : public ClanSettingsEdit {
 public:
  ClanPolicyEdit();

 private:
  void Read(const Settings& settings) override;
  void Write(Settings& settings) const override;

  Child<ClanConditionToggles> m_ClanConditionToggles{this, "Contents/ClanConditionToggles"};
};

}  // namespace Tessmoor::Rix::Clan

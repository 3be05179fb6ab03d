#pragma once

#include "engine/ui/Graphic.h"
#include "present/profile/ProfileDataManager.h"

namespace Tessmoor::Rix::Profile {

/// A line that says what can be done with the profile that is shown.
class ProfileHeaderObject : public Component {
 public:
  virtual void Init() {}
  virtual void Setup() {}
  virtual void UpdateItem() {
    titleNoteText->SetText(ProfileDataManager::Instance()->ProfileData.IsSelf()
                               ? "自分のプロフィールを確認したり、アイコンを変更することができます。"
                               : "プロフィール情報を確認することができます。");
  }
  virtual void ResetItem() {}
  virtual void Show() {}
  virtual void Hide() {}

 private:
  Child<Text> titleNoteText{this, "TitleNoteImage/Text"};
};

}  // namespace Tessmoor::Rix::Profile

#pragma once

#include "core/definitions/RixDef.h"
#include "engine/ui/Graphic.h"
#include "present/profile/ProfileDataManager.h"

namespace Tessmoor::Rix::Profile {

/// A line that says what can be done with the profile that is shown.
class ProfileHeaderObject : public Component {
 public:
  virtual void Init() {}
  virtual void Setup() {}
  virtual void UpdateItem() {
    const bool isSelf = ProfileDataManager::Instance()->ProfileData.IsSelf();
    titleNoteText->SetText(
        std::string(isSelf ? RixDef::Msg::kProfileHeaderText : RixDef::Msg::kProfileOtherHeaderText));
  }
  virtual void ResetItem() {}
  virtual void Show() {}
  virtual void Hide() {}

 private:
  Child<Text> titleNoteText{this, "TitleNoteImage/Text"};
};

}  // namespace Tessmoor::Rix::Profile

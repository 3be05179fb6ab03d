#pragma once

#include "core/definitions/RixDef.h"
#include "engine/ui/Graphic.h"
#include "present/profile/ProfileDataManager.h"

namespace Tessmoor::Rix::Profile {

/// A line that says what can be done with the profile that is shown.
class ProfileHeaderObject : public Component {
 public:
  void UpdateItem() {
    const bool isSelf = ProfileDataManager::Instance()->ProfileData.IsSelf();
    titleNoteText->SetText(
        std::string(isSelf ? RixDef::Msg::kProfileHeaderText : RixDef::Msg::kProfileOtherHeaderText));
  }

 private:
  Child<Text> titleNoteText{this, "TitleNoteImage/Text"};
};

}  // namespace Tessmoor::Rix::Profile

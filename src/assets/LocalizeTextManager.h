#pragma once
#include <optional>
#include <string>
#include <vector>

#include "base/SingletonComponent.h"

namespace Tessmoor::Rix {

/// Settings that come as texts with the program, each read when it is first asked for.
class LocalizeTextManager : public SingletonComponent<LocalizeTextManager> {
 public:
  static constexpr const char* TARGET_LANG_DIR = "Japanese";

  struct AppSettingData {
    std::string titleName;
  };
  struct MailSettingData {
    struct Message {
      int32_t type = 0;
      std::string message;
    };
    std::string address;  // the support's
    std::vector<Message> messages;
    std::string footer;
  };

  void OnCreate() override { BecomeInstance(); }

  // Null while the text is missing or damaged; the next call tries again.
  const AppSettingData* AppSetting();
  const MailSettingData* MailSetting();
  void SetAppSetting();
  void SetMailSetting();

 private:
  std::optional<AppSettingData> appSetting;
  std::optional<MailSettingData> mailSetting;
};

}  // namespace Tessmoor::Rix

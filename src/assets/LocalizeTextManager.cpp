/*
 * Reads settings from JSON texts in the language folder and keeps each after its first successful
 * reading. The getters call the setters themselves, so no order of calls is needed.
 */
#include "assets/LocalizeTextManager.h"

#include "base/Record.h"
#include "engine/Resources.h"

namespace Tessmoor::Rix {

template struct Describes<LocalizeTextManager::AppSettingData, LocalizeTextManager::MailSettingData,
                          LocalizeTextManager::MailSettingData::Message>;

template <class T>
static void Read(std::optional<T>& setting, const std::string& name) {
  std::string text;
  // A setting already there is not read again, and a missing text leaves it empty. The name brings
  // its own slash, as in "Language/Japanese/Common/AppSetting".
  if (setting || !Resources::Text(std::string("Language/") + LocalizeTextManager::TARGET_LANG_DIR + name, text)) return;
  setting = FromJson<T>(text);
}

void LocalizeTextManager::SetAppSetting() { Read(appSetting, "/Common/AppSetting"); }
void LocalizeTextManager::SetMailSetting() { Read(mailSetting, "/CustomerSupport/MailSetting"); }

const LocalizeTextManager::AppSettingData* LocalizeTextManager::AppSetting() {
  SetAppSetting();
  return appSetting ? &*appSetting : nullptr;
}

const LocalizeTextManager::MailSettingData* LocalizeTextManager::MailSetting() {
  SetMailSetting();
  return mailSetting ? &*mailSetting : nullptr;
}

}  // namespace Tessmoor::Rix

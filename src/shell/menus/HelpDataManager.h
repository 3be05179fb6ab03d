#pragma once
#include "base/SingletonComponent.h"
#include "shell/menus/HelpRecords.h"

namespace Tessmoor::Rix::Help {

/// What the help screen shows, fetched anew for each visit. Works without a login.
class HelpDataManager : public SingletonComponent<HelpDataManager> {
 public:
  std::vector<HelpData> HelpList;

  Task<> Setup() { return GetHelpData(); }
  Task<> GetHelpData();
};

}  // namespace Tessmoor::Rix::Help

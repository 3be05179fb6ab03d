#pragma once
#include "base/SingletonComponent.h"
#include "news/InformationRecords.h"

namespace Tessmoor::Rix::Information {

/// The list of the news, which also a player who isn't logged in may read.
class InformationDataManager : public SingletonComponent<InformationDataManager> {
 public:
  Task<> Setup() { return GetInformationData(); }

  std::optional<PageData> pageData;  // none without an answer

 private:
  Task<> GetInformationData();
};

}  // namespace Tessmoor::Rix::Information

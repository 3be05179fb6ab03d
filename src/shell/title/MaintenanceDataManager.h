#pragma once
#include "base/SingletonComponent.h"
#include "core/records/ExchangeRecords.h"
#include "net/ResponseStatus.h"

namespace Tessmoor::Rix {

/// Asks the server whether a maintenance is on.
class MaintenanceDataManager : public SingletonComponent<MaintenanceDataManager> {
 public:
  void OnCreate() override { BecomeInstance(); }

  struct Index {
    using Response = Data::Maintenance::Response;
    struct Result {
      ResponseStatus status = ResponseStatus::UNKNOWN;  // MAINTENANCE: the whole service is down
      std::optional<Response> answer;                   // none when the request failed
    };
    static Task<Result> WWW();
  };
  /// The notice that the host shows while the whole service is down.
  struct Txt {
    static Task<std::optional<std::string>> WWW();
  };
};

}  // namespace Tessmoor::Rix

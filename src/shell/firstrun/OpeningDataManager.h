#pragma once
#include "base/SingletonComponent.h"
#include "net/Connection.h"

namespace Tessmoor::Rix {

/// The opening's server calls.
class OpeningDataManager : public SingletonComponent<OpeningDataManager> {
 public:
  void OnCreate() override { BecomeInstance(); }
  /// Runs one of the two actions. Touches are off until the request has ended.
  Task<> UpdateUserName(std::string userName, std::function<void()> action,
                        std::function<void(ResponseStatus, const HttpRequest*)> errorCallback);
};

}  // namespace Tessmoor::Rix

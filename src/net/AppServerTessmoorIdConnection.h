#pragma once
#include "core/records/PlayerRecords.h"
#include "net/ResponseStatus.h"

namespace Tessmoor::Rix {

/// The game server's two calls that tie the device's account to a member of the maker's account-ID service.
class AppServerTessmoorIdConnection {
 public:
  /// Of the last call; UNKNOWN while it runs.
  ResponseStatus responseStatus() const { return m_State->status; }
  void SetResponseStatus(ResponseStatus status) { m_State->status = status; }
  /// None when the answer could not be read.
  const std::optional<Account::ResponseRegisteredConfirm>& responseRegisteredConfirm() const {
    return m_State->confirm;
  }

  /// Is that member linked to a game account already?
  Task<> RegisteredConfirm(std::string tessmoorId);
  Task<> AddTessmoorId(std::string tessmoorId);

 private:
  /// The handlers of a call may outlive this object.
  struct State {
    ResponseStatus status = ResponseStatus::UNKNOWN;
    std::optional<Account::ResponseRegisteredConfirm> confirm = Account::ResponseRegisteredConfirm();
  };
  std::shared_ptr<State> m_State = std::make_shared<State>();
};

}  // namespace Tessmoor::Rix

#pragma once
#include "net/Connection.h"

/// The error handlers that only the request pipeline sets: each fills the error dialog for one kind of failure.
namespace Tessmoor::Rix::ErrorHandlers {

void Validate(ResponseStatus status, const HttpRequest* request);
void UpdateApp(ResponseStatus status, const HttpRequest* request);
void UpdateData(ResponseStatus status, const HttpRequest* request);
/// The account plays on another device now.
void ForceHandover(ResponseStatus status, const HttpRequest* request);
void Maintenance(ResponseStatus status, const HttpRequest* request);

}  // namespace Tessmoor::Rix::ErrorHandlers

namespace Tessmoor::Rix {

/// All that this device keeps of the player goes, but for its own account, the settings and the accepted terms.
void WipePlayerData();

}  // namespace Tessmoor::Rix

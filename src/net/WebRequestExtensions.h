#pragma once
#include "engine/Http.h"
#include "net/ResponseStatus.h"

/// Readers of a finished request's answer: its headers, and the error record of the last answer.
namespace Tessmoor::Rix::WebRequestExtensions {

/// The transport, the HTTP status, the status header and the body's digest, in one status.
ResponseStatus GetAppStatusCode(const HttpRequest& request);
/// 0 when there is none.
int64_t GetServerUnixtime(const HttpRequest& request);
std::string GetToken(const HttpRequest& request);
/// The server wants no error dialog.
bool GetUnuseModal(const HttpRequest* request);
/// "0.0.0" when there is none.
std::string GetResourceVersion(const HttpRequest& request);
std::string GetDbVersion(const HttpRequest& request);
std::optional<std::string> GetLiberation(const HttpRequest& request);

/// Keeps the answer's error record, or that it has none. The rest reads that record.
void GetErrorModalParam(const HttpRequest& request, ResponseStatus status);
std::string GetErrorMsg(const HttpRequest* request, ResponseStatus status);
std::string GetErrorModalTitle();
std::string GetErrorModalMessage();
int GetErrorModalButtonPattern();
std::string GetErrorModalTransitionTarget();

}  // namespace Tessmoor::Rix::WebRequestExtensions

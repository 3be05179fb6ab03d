/*
 * Reduces a finished request to one ResponseStatus and reads single values out of its headers. For
 * failures it also keeps the error record from the body in a static that the message, title,
 * button and transition getters share. GetErrorModalParam has to run for a request before those
 * getters, or they answer from the record of an earlier one. Where no record is kept, they fall
 * back to fixed texts and values.
 */
#include "net/WebRequestExtensions.h"

#include <strings.h>

#include "base/Hash.h"
#include "core/records/PlayerRecords.h"
#include "engine/Parse.h"
#include "net/HttpManager.h"

namespace Tessmoor::Rix::WebRequestExtensions {

// One record for the whole program: each GetErrorModalParam call replaces or empties it.
static std::optional<Data::ErrorModalParam> m_ErrorModalParam;

// A header that is present but empty counts as missing and gives the standard value too.
static std::string HeaderOr(const HttpRequest& request, const char* name, const char* standard) {
  const std::string* value = request.Header(name);
  return value && !value->empty() ? *value : standard;
}

// The checks run from the outside in: transport, HTTP status, body digest, then the status header.
// The first that fails decides, so a body that doesn't match its digest gives ERROR_HASH whatever
// the status header says.
ResponseStatus GetAppStatusCode(const HttpRequest& request) {
  if (request.IsTransportError()) return ResponseStatus::ERROR_NETWORK;
  switch (request.Status()) {
    case HttpManager::kSuccess:
      break;
    case HttpManager::kUpgradeApplication:
      return ResponseStatus::APP_VERSION_UP;
    case HttpManager::kUpgradeResource:
      return ResponseStatus::ASSET_DATA_VERSION_UP;
    case HttpManager::kAuthErrorStatusCode:
      return ResponseStatus::ERROR_AUTH;
    case HttpManager::kServiceUnavailable:
      return ResponseStatus::MAINTENANCE;
    default:
      return ResponseStatus::ERROR_DEFAULT;
  }
  const std::string digest = HeaderOr(request, HttpManager::HTTP_HEADER_APP_HASH, "");
  if (!digest.empty() && digest != Hash::calcSHA256(request.Bytes())) return ResponseStatus::ERROR_HASH;
  // Without the header the answer counts as a success, while a text that ParseResponseStatus
  // doesn't know becomes ERROR_DEFAULT.
  const std::string status = HeaderOr(request, HttpManager::HTTP_HEADER_APP_STATUS, "SUCCESS");
  return ParseResponseStatus(status).value_or(ResponseStatus::ERROR_DEFAULT);
}

int64_t GetServerUnixtime(const HttpRequest& request) {
  // The "0" covers a missing header and value_or a text that is no number, so the caller can't
  // tell these cases from a real 0.
  return ParseNumber<int64_t>(HeaderOr(request, HttpManager::HTTP_HEADER_APP_SERVER_UNIXTIME, "0")).value_or(0);
}

std::string GetToken(const HttpRequest& request) { return HeaderOr(request, HttpManager::HTTP_HEADER_TOKEN, ""); }

// Takes a pointer because there may be no request, which gives false. Case doesn't matter: "True"
// and "TRUE" count as well.
bool GetUnuseModal(const HttpRequest* request) {
  return request &&
         ::strcasecmp(HeaderOr(*request, HttpManager::HTTP_HEADER_UNUSE_ERRORMODAL, "").c_str(), "true") == 0;
}

std::string GetResourceVersion(const HttpRequest& request) {
  return HeaderOr(request, HttpManager::HTTP_HEADER_APP_RESOURCE_VERSION, "0.0.0");
}
std::string GetDbVersion(const HttpRequest& request) {
  return HeaderOr(request, HttpManager::HTTP_HEADER_APP_DB_VERSION, "");
}
// Goes past HeaderOr on purpose of its result: an empty header comes back as an empty text, a
// missing one as no value.
std::optional<std::string> GetLiberation(const HttpRequest& request) {
  const std::string* value = request.Header(HttpManager::HTTP_HEADER_APP_LIBERATION);
  return value ? std::optional(*value) : std::nullopt;
}

void GetErrorModalParam(const HttpRequest& request, ResponseStatus status) {
  // Emptied first, so that the early returns below leave no record of an earlier answer behind.
  m_ErrorModalParam.reset();
  switch (status) {
    case ResponseStatus::SUCCESS:
    case ResponseStatus::ERROR_HASH:
    case ResponseStatus::ERROR_AUTH:
    case ResponseStatus::ERROR_NETWORK:
    case ResponseStatus::APP_VERSION_UP:
    case ResponseStatus::ASSET_DATA_VERSION_UP:
      return;
    case ResponseStatus::ERROR_DEFAULT:
      // A 404 is read as having no error record in its body; other ERROR_DEFAULT answers are
      // unpacked.
      if (request.Status() == 404) return;
      break;
    default:
      break;
  }
  m_ErrorModalParam = HttpManager::Instance()->Unpack<Data::ErrorModalParam>(request.Bytes());
}

// The fixed texts for three statuses come first and need neither request nor record. After them a
// missing request and a missing record each get their own code, R000000 and UN00000. Otherwise the
// server's message is shown with the status number in small type, or without it for UNKNOWN. The
// request is tested for null and not read.
std::string GetErrorMsg(const HttpRequest* request, ResponseStatus status) {
  switch (status) {
    case ResponseStatus::FORCE_HANDOVER:
      return "別端末でデータ引継ぎが行われたため\nタイトルに戻ります";
    case ResponseStatus::ASSET_DATA_VERSION_UP:
      return "データが更新されました\nタイトルに戻ります";
    case ResponseStatus::APP_VERSION_UP:
      return "アプリバージョンが更新されました\nストアから更新してください";
    default:
      break;
  }
  if (!request) return "通信エラーが発生しました\n\n<size=14>[C:R000000]</size>";
  if (!m_ErrorModalParam) return "通信エラーが発生しました\n\n<size=14>[C:UN00000]</size>";
  const std::string& message = m_ErrorModalParam->error_message;
  if (status == ResponseStatus::UNKNOWN) return message;
  return message + "\n\n<size=14>[C:" + std::to_string(static_cast<int>(status)) + "]</size>";
}

std::string GetErrorModalTitle() { return m_ErrorModalParam ? m_ErrorModalParam->error_title : "エラー"; }
std::string GetErrorModalMessage() {
  return m_ErrorModalParam ? m_ErrorModalParam->error_message : "エラーが発生しました";
}
int GetErrorModalButtonPattern() { return m_ErrorModalParam ? m_ErrorModalParam->error_button_pattern : 1; }
std::string GetErrorModalTransitionTarget() {
  return m_ErrorModalParam ? m_ErrorModalParam->error_button_transition_target : "Title";
}

}  // namespace Tessmoor::Rix::WebRequestExtensions

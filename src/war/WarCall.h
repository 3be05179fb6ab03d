#pragma once
// The two forms of the war's calls.
#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix::War {

using Url = Data::Url::War;

template <class Response>
Task<std::optional<Response>> FetchByGet(const std::string& url) {
  return HttpManager::Instance()->Fetch<Response>(Connection::Make(url, Connection::MethodType::Get));
}

template <class Response, class Request>
Task<std::optional<Response>> FetchByPost(const std::string& url, const Request& request) {
  auto con = Connection::Make(url);
  con->SetSendData(request);
  return HttpManager::Instance()->Fetch<Response>(con);
}

}  // namespace Tessmoor::Rix::War

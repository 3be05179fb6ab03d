#pragma once
#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix::Archive {

using Url = Data::Url::Archive;

/// None when the call has failed. The player has been told then, and the book stays empty.
template <class Answer>
Task<std::optional<Answer>> FetchList(const std::string& url) {
  return HttpManager::Instance()->Fetch<Answer>(Connection::Make(url, Connection::MethodType::Get));
}

/// Tells the server that an entry has been read.
template <class Param>
Task<> SendRead(const std::string& url, const Param& param) {
  auto con = Connection::Make(url);
  con->SetSendData(param);
  return HttpManager::Instance()->WWW(con);
}

}  // namespace Tessmoor::Rix::Archive

#pragma once
#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix::Archive {

using Url = Data::Url::Archive;

/// Tells the server that an entry has been read.
template <class Param>
Task<> SendRead(const std::string& url, const Param& param) {
  auto con = Connection::Make(url);
  con->SetSendData(param);
  return HttpManager::Instance()->WWW(con);
}

}  // namespace Tessmoor::Rix::Archive

#pragma once
#include "base/Codec.h"

namespace Tessmoor::Rix::Help {

/// One entry of the help, as the server sends it.
struct HelpData {
  int32_t id = 0;
  int32_t sort = 0;
  std::string category;
  std::string title;  // the topic
  std::string sub_title;
  std::string body;
};

}  // namespace Tessmoor::Rix::Help

#pragma once
#include "base/Codec.h"

namespace Tessmoor::Rix::Quest {

enum class QuestMapKind : int32_t { Story = 1 };

/// Which quest map the story quest screen is to open. It lies in the local store while the scene changes.
struct QuestRequestParam {
  static constexpr const char* kRequestParamKey = "quest_request_param_key";

  QuestMapKind m_QuestMapKind = QuestMapKind::Story;
  std::vector<int32_t> m_QuestMapId{1001};
};

}  // namespace Tessmoor::Rix::Quest

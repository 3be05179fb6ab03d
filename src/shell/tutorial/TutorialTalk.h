#pragma once
#include "core/definitions/RixDef.h"

namespace Tessmoor::Rix::Tutorial {

enum class CharaId : int64_t {
  None,
  Vazeruv = RixDef::Tutorial::kCharaIdVazeruv,
  Viderizod = RixDef::Tutorial::kCharaIdViderizod,
  Vozovav = RixDef::Tutorial::kCharaIdVozovav,
};

/// What one speaker says before the next takes over.
struct TutorialTalk {
  struct TalkData {
    int32_t faceId = 0;  // 0: the picture's own face
    std::string talk;
  };

  CharaId charaId = CharaId::None;
  std::vector<TalkData> talkData;
};

}  // namespace Tessmoor::Rix::Tutorial

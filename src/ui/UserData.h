#pragma once
#include <string>

#include "engine/Node.h"

namespace Tessmoor::Rix {

/// A player in short.
struct UserData {
  int id = 0;
  int64_t tMemberId = 0;
  std::string userName;
  int userLv = 1;
  int userExp = 0, nextLvExp = 0;
  std::string lastLoginDate;
  int64_t lastLoginUnixTime = 0;
  int totalLoginCount = 0, straightLoginCount = 0, monthLoginCount = 0;
  int diaPay = 0, diaFree = 0, gil = 0, mana = 0, kizuna = 0, freeexp = 0;
  int mainStoryProgress = 0;
};

/// The parts of a figure on a field.
struct CharacterControl {
  Ref<Node> ViewObject, ControlObject, SsObject;
  std::string sl;  // its sorting layer
};

}  // namespace Tessmoor::Rix

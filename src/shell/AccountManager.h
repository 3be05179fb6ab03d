#pragma once
#include "engine/Node.h"

namespace Tessmoor::Rix::Account {

/// Links the game with the player's account at the maker. Its dialogs are not there yet.
class AccountManager {
 public:
  /// Finds its dialogs below this node.
  static void Init(Node& commonModalBase) {}
  static void StartLinkTessmoorId() {}
};

}  // namespace Tessmoor::Rix::Account

#pragma once
#include "app/SingletonComponent.h"

namespace Tessmoor::Rix {

/// What the player holds of each currency.
class UserItemManager : public SingletonComponent<UserItemManager> {
 public:
  int GetGil() const { return gil; }
  int GetMana() const { return mana; }
  int GetFreeExp() const { return freeExp; }
  int GetDia() const { return dia; }

  int gil = 0, mana = 0, freeExp = 0, dia = 0;
};

}  // namespace Tessmoor::Rix

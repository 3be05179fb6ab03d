#pragma once
#include "core/records/PlayerRecords.h"

/// The device's account on the disk. Nothing else leads to the player's data, so it is kept twice: as the preference
/// "AUTH_DATA", and in a file with a digest that lies outside of all that the game deletes.
namespace Tessmoor::Rix::StoredAccount {

/// Mends either of the two from the other. None when neither can be read.
std::optional<Data::AuthData> Load();
/// What was there before is kept aside.
void Save(const Data::AuthData& account);
/// The device has had an account, whether or not it can be read.
bool HasTraces();

}  // namespace Tessmoor::Rix::StoredAccount

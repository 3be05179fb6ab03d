#pragma once

namespace Tessmoor::Rix::Random {

/// The one source of chance in the game. After the same seed come the same draws: their order is behaviour.
void Seed(uint32_t seed);
/// A whole number from `first` to `last`, both included.
int Range(int first, int last);

}  // namespace Tessmoor::Rix::Random

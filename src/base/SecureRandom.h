#pragma once

/// Chance for secrets and identities. The game's own draws come from a source that can be seeded; these never do.
namespace Tessmoor::Rix::SecureRandom {

int32_t Int();
/// 36 characters, lower case: "1f0e...-....-4...-....-............".
std::string Guid();

}  // namespace Tessmoor::Rix::SecureRandom

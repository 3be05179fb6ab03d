/*
 * Draws bytes from OpenSSL's generator and throws when it fails, so no caller gets a partly filled
 * value.
 */
#include "base/SecureRandom.h"

#include <openssl/rand.h>

#include "base/Hash.h"

namespace Tessmoor::Rix::SecureRandom {

static void Fill(void* bytes, int count) {
  if (RAND_bytes(static_cast<unsigned char*>(bytes), count) != 1) throw std::runtime_error("no secure random numbers");
}

int32_t Int() {
  int32_t value = 0;
  Fill(&value, sizeof value);
  return value;
}

std::string Guid() {
  std::string bytes(16, '\0');
  Fill(bytes.data(), 16);
  // The masks keep the random low bits: 0xAB becomes 0x4B here, and 0xFF becomes 0xBF below.
  bytes[6] = static_cast<char>((bytes[6] & 0x0f) | 0x40);  // a random one,
  bytes[8] = static_cast<char>((bytes[8] & 0x3f) | 0x80);  // of the usual variant
  std::string text = Hash::ToHex(bytes);
  // Inserting from the back keeps the earlier places valid.
  for (int place : {20, 16, 12, 8}) text.insert(static_cast<size_t>(place), 1, '-');
  return text;
}

}  // namespace Tessmoor::Rix::SecureRandom

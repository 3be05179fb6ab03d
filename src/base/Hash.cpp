/*
 * Computes digests through OpenSSL and converts between raw bytes and hexadecimal text. Both
 * public digests go through Digest, which ends in ToHex, so they start out in lower case; calcMD5
 * then raises its letters.
 */
#include "base/Hash.h"

#include <openssl/evp.h>

namespace Tessmoor::Rix::Hash {

static std::string Digest(std::string_view data, const EVP_MD* kind) {
  // The buffer has room for the longest digest OpenSSL knows; `size` receives the real length, and
  // without the resize the padding zeros would be written out as digits too.
  std::string bytes(EVP_MAX_MD_SIZE, '\0');
  unsigned size = 0;
  if (!EVP_Digest(data.data(), data.size(), reinterpret_cast<unsigned char*>(bytes.data()), &size, kind, nullptr)) {
    throw std::runtime_error("no digest");
  }
  bytes.resize(size);
  return ToHex(bytes);
}

std::string calcSHA256(std::string_view data) { return Digest(data, EVP_sha256()); }

std::string calcMD5(std::string_view data) {
  std::string text = Digest(data, EVP_md5());
  for (char& c : text) {
    // Digits sort below 'a' in ASCII, so only the letters a to f change.
    if (c >= 'a') c = static_cast<char>(c - 'a' + 'A');
  }
  return text;
}

std::string ToHex(std::string_view bytes) {
  static constexpr char kDigits[] = "0123456789abcdef";
  std::string text;
  text.reserve(bytes.size() * 2);
  for (unsigned char byte : bytes) {
    text += kDigits[byte >> 4];
    text += kDigits[byte & 15];
  }
  return text;
}

std::optional<std::string> FromHex(std::string_view text) {
  auto digit = [](char c) {
    if (c >= '0' && c <= '9') return c - '0';
    if (c >= 'a' && c <= 'f') return c - 'a' + 10;
    if (c >= 'A' && c <= 'F') return c - 'A' + 10;
    return -1;
  };
  std::string bytes;
  bytes.reserve(text.size() / 2);
  // The bound `i + 1` leaves out an unpaired last digit: "4a7" gives the single byte 0x4a.
  for (size_t i = 0; i + 1 < text.size(); i += 2) {
    const int high = digit(text[i]), low = digit(text[i + 1]);
    if (high < 0 || low < 0) return std::nullopt;
    bytes += static_cast<char>(high << 4 | low);
  }
  return bytes;
}

}  // namespace Tessmoor::Rix::Hash

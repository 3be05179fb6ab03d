/*
 * Undoes the framing of requests and makes that of answers. OpenData goes from the outside in:
 * digest, Base64, a length in digits with a colon, the init vector, then the encrypted record.
 * HasSoundTexts steps through MessagePack without building anything from it. The frame that Seal
 * makes is simpler: the vector and the encrypted bytes, with neither length nor digest.
 */
#include "localserver/Wire.h"

#include <openssl/evp.h>
#include <simdjson.h>

#include <charconv>

#include "base/Cipher.h"
#include "base/Hash.h"

namespace LocalServer::Wire {

using namespace Tessmoor::Rix;

static std::optional<std::string> FromBase64(const std::string& text) {
  std::string bytes(text.size() / 4 * 3 + 3, '\0');
  const int size = EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()),
                                   reinterpret_cast<const unsigned char*>(text.data()), static_cast<int>(text.size()));
  const auto padding =
      static_cast<int>(std::count(text.end() - std::min<ptrdiff_t>(2, std::ssize(text)), text.end(), '='));
  // EVP_DecodeBlock counts padding as bytes: "QQ==" gives 3, and less 2 leaves the one real byte.
  // Its -1 for a bad text is caught here too, since padding is at least 0.
  if (size < padding) return std::nullopt;
  bytes.resize(static_cast<size_t>(size - padding));
  return bytes;
}

std::optional<std::string> OpenData(const std::string& data, const std::string& digest, const std::string& key) {
  if (digest != Hash::calcSHA256(data)) return std::nullopt;
  const auto frame = FromBase64(data);
  if (!frame) return std::nullopt;
  size_t length = 0;
  auto [colon, error] = std::from_chars(frame->data(), frame->data() + frame->size(), length);
  std::string_view rest(colon, static_cast<size_t>(frame->data() + frame->size() - colon));
  // The vector must be there in full before it is cut out below.
  if (error != std::errc() || !rest.starts_with(':') || rest.size() < 1 + Cipher::IVSize) return std::nullopt;
  std::string packed = Cipher(key).Decrypt(rest.substr(1 + Cipher::IVSize), rest.substr(1, Cipher::IVSize));
  // The length cuts off what follows the record; one beyond the data would make resize add zero
  // bytes.
  if (length > packed.size()) return std::nullopt;
  packed.resize(length);
  return packed;
}

/// One value after the other, however deep they lie within each other.
bool HasSoundTexts(std::string_view packed) {
  // What follows the first bytes from C4 to DF: the digits of a length, and what has a fixed size.
  static constexpr struct {
    uint8_t digits, fixed;
  } kSizes[] = {{1, 0},  {2, 0}, {4, 0}, {1, 1}, {2, 1}, {4, 1}, {0, 4}, {0, 8}, {0, 1}, {0, 2},
                {0, 4},  {0, 8}, {0, 1}, {0, 2}, {0, 4}, {0, 8}, {0, 2}, {0, 3}, {0, 5}, {0, 9},
                {0, 17}, {1, 0}, {2, 0}, {4, 0}, {0, 2}, {0, 4}, {0, 2}, {0, 4}};
  // An array or map is just its head here; its elements follow as further rounds, so depth costs
  // no stack.
  while (!packed.empty()) {
    const auto first = static_cast<uint8_t>(packed[0]);
    packed.remove_prefix(1);
    const bool isShortText = first >= 0xA0 && first < 0xC0;
    size_t size = isShortText ? first & 0x1F : 0;
    if (first >= 0xC4 && first < 0xE0) {
      const auto [digits, fixed] = kSizes[first - 0xC4];
      if (packed.size() < digits) return false;
      // Highest byte first: 01 02 is 258.
      for (const char digit : packed.substr(0, digits)) size = size << 8 | static_cast<uint8_t>(digit);
      packed.remove_prefix(digits);
      size += fixed;
    }
    if (packed.size() < size) return false;
    const bool isText = isShortText || (first >= 0xD9 && first <= 0xDB);
    if (isText && !simdjson::validate_utf8(packed.substr(0, size))) return false;
    packed.remove_prefix(size);
  }
  return true;
}

std::string Seal(std::string_view packed, const std::string& key) {
  Cipher cipher(key);
  const std::string secret = cipher.Encrypt(packed);
  return cipher.InitVector() + secret;
}

}  // namespace LocalServer::Wire

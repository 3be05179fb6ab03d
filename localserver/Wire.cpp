#include "localserver/Wire.h"

#include <openssl/evp.h>

#include <charconv>
#include <nlohmann/json.hpp>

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
  if (error != std::errc() || !rest.starts_with(':') || rest.size() < 1 + Cipher::IVSize) return std::nullopt;
  std::string packed = Cipher(key).Decrypt(rest.substr(1 + Cipher::IVSize), rest.substr(1, Cipher::IVSize));
  if (length > packed.size()) return std::nullopt;
  packed.resize(length);
  return packed;
}

bool HasSoundTexts(const std::string& packed) {
  if (packed.empty()) return true;
  try {
    nlohmann::json::from_msgpack(packed, false).dump();  // which takes no others
    return true;
  } catch (const nlohmann::json::exception&) {
    return false;
  }
}

std::string Seal(std::string_view packed, const std::string& key) {
  Cipher cipher(key);
  const std::string secret = cipher.Encrypt(packed);
  return cipher.InitVector() + secret;
}

}  // namespace LocalServer::Wire

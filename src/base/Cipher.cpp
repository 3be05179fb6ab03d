/*
 * Encrypts and decrypts text with AES-256-CBC through OpenSSL. Encrypt fills the data up with
 * zeros, while Decrypt leaves them on, so the caller has to know the true length. With random
 * vectors each Encrypt replaces the stored one, so InitVector must be read before the next call.
 */
#include "base/Cipher.h"

#include <openssl/evp.h>

#include "base/SecureRandom.h"

namespace Tessmoor::Rix {

namespace {

const unsigned char* Raw(std::string_view text) { return reinterpret_cast<const unsigned char*>(text.data()); }
unsigned char* Raw(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

/// Whole blocks only. False when the library refuses.
bool Run(bool encrypt, std::string_view key, std::string_view iv, std::string_view data, std::string& result) {
  std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(), &EVP_CIPHER_CTX_free);
  int written = 0;
  // The result must already be as long as the data, since the library writes straight into it.
  // With padding off and whole blocks, the update puts out everything and no final step is needed.
  return EVP_CipherInit_ex(context.get(), EVP_aes_256_cbc(), nullptr, Raw(key), Raw(iv), encrypt) &&
         EVP_CIPHER_CTX_set_padding(context.get(), 0) &&
         EVP_CipherUpdate(context.get(), Raw(result), &written, Raw(data), static_cast<int>(data.size()));
}

}  // namespace

Cipher::Cipher(std::string key) : isRandomIV(true), m_Key(std::move(key)) {
  if (m_Key.size() != KeySize / 8) throw std::invalid_argument("a key has 32 characters");
}

Cipher::Cipher(std::string key, std::string iv) : Cipher(std::move(key)) {
  isRandomIV = false;
  m_InitVector = std::move(iv);
  if (m_InitVector.size() != IVSize) throw std::invalid_argument("an initialisation vector has 16 characters");
}

std::string Cipher::Encrypt(std::string_view data) {
  if (isRandomIV) m_InitVector = GetNewIV(IVSize);
  std::string padded(data);
  // 20 bytes become (20 + 15) / 16 * 16 = 32, while 32 stay 32 and 0 stay 0.
  padded.resize((data.size() + 15) / 16 * 16);
  std::string result(padded.size(), '\0');
  if (!Run(true, m_Key, m_InitVector, padded, result)) throw std::runtime_error("encryption failed");
  return result;
}

std::string Cipher::Decrypt(std::string_view data, std::string_view iv) const {
  std::string result(data.size(), '\0');
  // Only whole blocks are decrypted: of 20 bytes the first 16 are, and the last 4 stay zero.
  if (iv.size() == IVSize) Run(false, m_Key, iv, data.substr(0, data.size() / 16 * 16), result);
  return result;
}

std::string Cipher::GetNewIV(int length) {
  std::string text;
  while (length-- > 0) text += static_cast<char>(std::abs(SecureRandom::Int() % 75) + 48);
  return text;
}

}  // namespace Tessmoor::Rix

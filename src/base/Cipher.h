#pragma once

namespace Tessmoor::Rix {

/// AES-256 in CBC mode, padded with zero bytes. The traffic with the server takes a fresh vector for each encryption,
/// the local store one fixed vector.
class Cipher {
 public:
  static constexpr int KeySize = 256, BlockSize = 128, IVSize = 16;  // bits, bits, bytes

  /// A key of 32 characters; each encryption makes its own vector.
  explicit Cipher(std::string key);
  /// The vector has 16 characters.
  Cipher(std::string key, std::string iv);

  const std::string& Key() const { return m_Key; }
  /// Of the last encryption, or the fixed one.
  const std::string& InitVector() const { return m_InitVector; }

  /// As long as the data filled up to a multiple of 16; nothing is added to a multiple.
  std::string Encrypt(std::string_view data);
  /// As long as the data, with the zeros that were added. What can't be decrypted is zero.
  std::string Decrypt(std::string_view data) const { return Decrypt(data, m_InitVector); }
  std::string Decrypt(std::string_view data, std::string_view iv) const;

  /// Random characters from "0" to "z".
  static std::string GetNewIV(int length);

 private:
  bool isRandomIV;
  std::string m_Key;
  std::string m_InitVector;
};

}  // namespace Tessmoor::Rix

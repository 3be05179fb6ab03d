/*
 * Writes and reads the block layout of the store's files. Writing appends each block behind its
 * length; reading takes the blocks off the front in the same order and gives none at the first
 * that doesn't fit. Whether the value is undamaged is a separate question, which IsWhole answers.
 */
#include "storage/SaveFile.h"

#include "base/Hash.h"
#include "engine/Parse.h"

namespace Tessmoor::Rix::SaveFile {

namespace {

void Add(std::string& file, std::string_view block) {
  const auto size = static_cast<uint32_t>(block.size());
  // Lowest byte first, whatever the device's own order: a block of 300 bytes starts with 44, 1, 0,
  // 0.
  for (int shift = 0; shift < 32; shift += 8) file += static_cast<char>(size >> shift);
  file += block;
}

bool Take(std::string_view& file, std::string_view& block) {
  if (file.size() < 4) return false;
  uint32_t size = 0;
  for (int i = 3; i >= 0; --i) size = size << 8 | static_cast<unsigned char>(file[static_cast<size_t>(i)]);
  file.remove_prefix(4);
  // A length beyond the remaining bytes means a cut or damaged file. `file` has then already lost
  // its first four bytes, so it can't be tried again.
  if (size > file.size()) return false;
  block = file.substr(0, size);
  file.remove_prefix(size);
  return true;
}

}  // namespace

bool Content::IsWhole() const { return digest == Hash::calcSHA256(form); }

std::string Write(std::string_view form) {
  std::string file;
  file.reserve(form.size() + 90);
  Add(file, form);
  Add(file, Hash::calcSHA256(form));
  return file;
}

std::string WriteCache(std::string_view form, int64_t expiry) {
  std::string file = Write(form);
  Add(file, std::to_string(expiry));
  return file;
}

static bool ReadBlocks(std::string_view& file, Content& content) {
  return Take(file, content.form) && Take(file, content.digest);
}

std::optional<Content> Read(std::string_view file) {
  Content content;
  if (!ReadBlocks(file, content)) return std::nullopt;
  return content;
}

std::optional<Content> ReadCache(std::string_view file) {
  Content content;
  std::string_view expiry;
  if (!ReadBlocks(file, content) || !Take(file, expiry)) return std::nullopt;
  const auto time = ParseNumber<int64_t>(expiry);
  if (!time) return std::nullopt;
  content.expiry = *time;
  return content;
}

}  // namespace Tessmoor::Rix::SaveFile

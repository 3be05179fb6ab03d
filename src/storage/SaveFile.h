#pragma once

/// The bytes of the store's files: blocks with their lengths in front. First the enciphered value, then the digest of
/// that block, and in a cache file the time of its expiry.
namespace Tessmoor::Rix::SaveFile {

struct Content {
  std::string_view form;
  std::string_view digest;
  int64_t expiry = 0;  // UTC seconds; of cache files
  bool IsWhole() const;
};

std::string Write(std::string_view form);
std::string WriteCache(std::string_view form, int64_t expiry);
/// None when the lengths don't fit the file. The content points into `file`.
std::optional<Content> Read(std::string_view file);
std::optional<Content> ReadCache(std::string_view file);

}  // namespace Tessmoor::Rix::SaveFile

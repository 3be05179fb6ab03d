#include "engine/Files.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/statvfs.h>
#include <unistd.h>

#include <cerrno>
#include <csignal>
#include <cstdlib>
#include <filesystem>

namespace fs = std::filesystem;

namespace Engine::Files {

namespace {

/// A file that grows beyond the user's limit is an error of writing, and not the program's end.
const auto s_NoEnd = std::signal(SIGXFSZ, SIG_IGN);
constexpr char kAside[] = ".part";  // what a file's name ends in until it is complete

Folders s_Folders;
const Trouble* s_Trouble = nullptr;

[[noreturn]] void Fail(const std::string& what, const std::string& path) {
  throw std::runtime_error(what + " " + path + ": " + std::strerror(errno));
}

std::string FolderOf(const std::string& path) {
  const std::string folder = fs::path(path).parent_path();
  return folder.empty() ? "." : folder;
}

/// Closes what it opened, on every way out.
struct File {
  int handle;
  ~File() {
    if (handle >= 0) ::close(handle);
  }
};

std::string Home(const char* variable, const char* standard) {
  if (const char* value = std::getenv(variable); value && *value == '/') return value;
  const char* home = std::getenv("HOME");
  return std::string(home && *home ? home : ".") + standard;
}

}  // namespace

Folders Folders::OfUser(const std::string& program) {
  const std::string own = Home("XDG_DATA_HOME", "/.local/share") + "/" + program;
  return {own + "/data", Home("XDG_CACHE_HOME", "/.cache") + "/" + program, own};
}

Folders Folders::Below(const std::string& root) { return {root + "/data", root + "/cache", root}; }

void SetFolders(Folders folders) {
  s_Folders = std::move(folders);
  for (const std::string& path : {s_Folders.own, s_Folders.data, s_Folders.cache}) MakeFolder(path);
}

const Folders& GetFolders() { return s_Folders; }

uint64_t FreeSpace() {
  MakeFolder(s_Folders.cache);  // it may have been removed meanwhile
  struct statvfs volume;
  if (::statvfs(s_Folders.cache.c_str(), &volume) != 0) Fail("no free space known of", s_Folders.cache);
  return static_cast<uint64_t>(volume.f_bavail) * volume.f_frsize;
}

bool Exists(const std::string& path) {
  std::error_code none;
  return fs::is_regular_file(path, none);
}

void SetTrouble(const Trouble* trouble) { s_Trouble = trouble; }

std::string Read(const std::string& path) {
  if (s_Trouble) (*s_Trouble)(path, Access::Read);
  File file{::open(path.c_str(), O_RDONLY | O_CLOEXEC)};
  if (file.handle < 0) Fail("can't open", path);
  std::string bytes;
  std::error_code unknown;
  const auto size = fs::file_size(path, unknown);
  bytes.resize(unknown ? 4096 : size + 1);
  for (size_t at = 0;;) {
    const ssize_t count = ::read(file.handle, bytes.data() + at, bytes.size() - at);
    if (count < 0 && errno == EINTR) continue;
    if (count < 0) Fail("can't read", path);
    at += static_cast<size_t>(count);
    if (count == 0) {
      bytes.resize(at);
      return bytes;
    }
    if (at == bytes.size()) bytes.resize(at * 2);
  }
}

std::optional<std::string> ReadIfThere(const std::string& path) {
  if (!Exists(path)) return std::nullopt;
  try {
    return Read(path);
  } catch (const std::runtime_error&) {
    return Read(path);
  }
}

void Write(const std::string& path, std::string_view bytes, bool durable) {
  if (s_Trouble) (*s_Trouble)(path, Access::Write);
  const std::string pattern = path + ".XXXXXX" + kAside;
  std::string aside = pattern;
  const auto make = [&] { return ::mkostemps((aside = pattern).data(), sizeof kAside - 1, O_CLOEXEC); };
  File file{make()};
  if (file.handle < 0 && errno == ENOENT) {
    MakeFolder(FolderOf(path));
    file.handle = make();
  }
  if (file.handle < 0) Fail("can't make", path);
  auto fail = [&] {
    const int error = errno;
    ::unlink(aside.c_str());
    errno = error;
    Fail("can't write", path);
  };
  while (!bytes.empty()) {
    const ssize_t count = ::write(file.handle, bytes.data(), bytes.size());
    if (count < 0 && errno == EINTR) continue;
    if (count < 0) fail();
    bytes.remove_prefix(static_cast<size_t>(count));
  }
  if (durable && ::fsync(file.handle) != 0) fail();
  if (::close(std::exchange(file.handle, -1)) != 0) fail();
  if (::rename(aside.c_str(), path.c_str()) != 0) fail();
  if (!durable) return;
  // The new name stands in the folder, which is on the disk by itself.
  const File folder{::open(FolderOf(path).c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)};
  if (folder.handle >= 0) ::fsync(folder.handle);
}

void Delete(const std::string& path) {
  if (s_Trouble) (*s_Trouble)(path, Access::Delete);
  if (::unlink(path.c_str()) != 0 && errno != ENOENT) Fail("can't delete", path);
}

void MakeFolder(const std::string& path) { fs::create_directories(path); }

bool Lock(const std::string& path) {
  const int handle = ::open(path.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
  return handle < 0 || ::flock(handle, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

void Sweep(const std::string& folder, bool alsoBelow) {
  std::error_code error, gone;
  for (fs::recursive_directory_iterator entry(folder, error), end; !error && entry != end; entry.increment(error)) {
    if (!alsoBelow) entry.disable_recursion_pending();
    if (entry->path().extension() == kAside && entry->is_regular_file(gone)) fs::remove(entry->path(), gone);
  }
}

std::vector<std::string> List(const std::string& folder) {
  std::vector<std::string> paths;
  std::error_code error, gone;
  for (fs::directory_iterator entry(folder, error), end; !error && entry != end; entry.increment(error)) {
    if (entry->is_regular_file(gone)) paths.push_back(entry->path().string());
  }
  if (error && error != std::errc::no_such_file_or_directory && error != std::errc::not_a_directory) {
    errno = error.value();
    Fail("can't list", folder);
  }
  return paths;
}

}  // namespace Engine::Files

#include "storage/SmallFiles.h"

#include <mutex>

#include "engine/Files.h"
#include "engine/Worker.h"

namespace Tessmoor::Rix {

namespace {

/// What is written in the background must not come after something newer. So each change of a file has a number, and
/// the lock is held as long as the disk works on one.
std::mutex s_Lock;
std::map<std::string, int> s_Changes;

int Announce(const std::string& path) {
  const std::lock_guard lock(s_Lock);
  return ++s_Changes[path];
}

}  // namespace

/// What is wrong when the disk doesn't take it; else empty.
static std::string Put(const std::string& path, const SmallFiles::File& file) {
  try {
    if (file) {
      Files::MakeFolder(path.substr(0, path.rfind('/')));
      Files::Write(path, *file);
    } else {
      Files::Delete(path);
    }
    return "";
  } catch (const std::runtime_error& error) {
    return error.what();
  }
}

static SmallFiles::File ReadOrNone(const std::string& path) {
  try {
    return Files::ReadIfThere(path);
  } catch (const std::runtime_error& error) {
    Log::Warning(error.what());
    return std::nullopt;
  }
}

void SmallFiles::Change(const std::string& path, File file) {
  const std::lock_guard lock(s_Lock);
  ++s_Changes[path];
  if (const std::string fault = Put(path, file); !fault.empty()) {
    if (m_Due.insert_or_assign(path, std::move(file)).second) Log::Warning(fault);
    return;
  }
  m_Due.erase(path);
  std::erase_if(m_Due, [](const auto& due) { return Put(due.first, due.second).empty(); });  // there is room again
}

Task<> SmallFiles::WriteAsync(std::string path, std::string bytes) {
  m_Due.erase(path);
  const auto file = std::make_shared<const File>(std::move(bytes));
  const int change = Announce(path);
  const std::string fault = co_await OnWorker([path, file, change] {
    const std::lock_guard lock(s_Lock);
    return s_Changes.at(path) == change ? Put(path, *file) : "";
  });
  if (!fault.empty() && s_Changes.at(path) == change) Change(path, *file);
}

Task<> SmallFiles::DeleteAsync(std::vector<std::string> paths) {
  std::map<std::string, int> changes;
  for (const std::string& path : paths) {
    changes[path] = Announce(path);
    m_Due.erase(path);
  }
  co_await OnWorker([changes] {
    for (const auto& [path, change] : changes) {
      const std::lock_guard lock(s_Lock);
      if (s_Changes.at(path) == change) Files::Delete(path);
    }
  });
}

std::optional<bool> SmallFiles::IsKept(const std::string& path) const {
  const auto due = m_Due.find(path);
  return due == m_Due.end() ? std::nullopt : std::optional(due->second.has_value());
}

bool SmallFiles::Exists(const std::string& path) const { return IsKept(path).value_or(Files::Exists(path)); }

std::function<SmallFiles::File()> SmallFiles::Reader(const std::string& path) const {
  if (const auto due = m_Due.find(path); due != m_Due.end()) return [file = due->second] { return file; };
  return [path] { return ReadOrNone(path); };
}

std::vector<std::string> SmallFiles::List(const std::string& folder) const {
  std::vector<std::string> paths = Files::List(folder);
  for (const auto& [path, file] : m_Due) {
    std::erase(paths, path);
    if (file && path.substr(0, path.rfind('/') + 1) == folder) paths.push_back(path);
  }
  return paths;
}

void SmallFiles::Forget(const std::string& path) {
  Announce(path);
  m_Due.erase(path);
}

}  // namespace Tessmoor::Rix

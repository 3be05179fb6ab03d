#include "storage/SmallFiles.h"

#include <atomic>
#include <mutex>

#include "engine/Files.h"
#include "engine/Worker.h"

namespace Tessmoor::Rix {

namespace {

struct Order {
  std::atomic<int> latest = 0;  // the number of the file's last change
  std::mutex busy;              // as long as the disk works on it
};
std::map<std::string, Order> s_Orders;  // by path. Only the game's thread looks into it, and none ever goes

/// A change of a file. What the background thread does must not undo a newer one; another file has nothing to wait for.
class Turn {
 public:
  explicit Turn(const std::string& path) : m_Order(s_Orders[path]), m_Number(++m_Order.latest) {}
  bool IsLatest() const { return m_Order.latest == m_Number; }
  [[nodiscard]] std::unique_lock<std::mutex> Wait() const { return std::unique_lock(m_Order.busy); }

 private:
  Order& m_Order;
  int m_Number;
};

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
  const auto lock = Turn(path).Wait();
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
  const Turn turn(path);
  const std::string fault = co_await OnWorker([path, file, turn] {
    const auto lock = turn.Wait();
    return turn.IsLatest() ? Put(path, *file) : "";
  });
  if (!fault.empty() && turn.IsLatest()) Change(path, *file);
}

Task<> SmallFiles::DeleteAsync(std::vector<std::string> paths) {
  std::map<std::string, Turn> turns;
  for (const std::string& path : paths) {
    turns.emplace(path, path);
    m_Due.erase(path);
  }
  co_await OnWorker([turns] {
    for (const auto& [path, turn] : turns) {
      const auto lock = turn.Wait();
      if (turn.IsLatest()) Files::Delete(path);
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
  const auto lock = Turn(path).Wait();
  m_Due.erase(path);
}

}  // namespace Tessmoor::Rix

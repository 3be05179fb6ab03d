#include "engine/Log.h"

#include <spdlog/sinks/basic_file_sink.h>
#include <spdlog/sinks/stdout_color_sinks.h>
#include <spdlog/spdlog.h>

#include <filesystem>
#include <mutex>

#include "engine/LoggedErrors.h"

namespace Engine::Log {

static bool s_IsOpen = false;
static std::mutex s_Mutex;  // background work logs too
static std::string s_Taken;
static std::vector<std::string> s_Errors;

static void Keep(std::string_view text) {
  std::lock_guard lock(s_Mutex);
  // What nobody takes must not grow for ever.
  if (s_Taken.size() > 100000) s_Taken.clear();
  s_Taken.append(text).push_back('\n');
}

void Open(const std::string& file) {
  std::vector<spdlog::sink_ptr> sinks{std::make_shared<spdlog::sinks::stderr_color_sink_mt>()};
  sinks.front()->set_level(spdlog::level::warn);
  if (!file.empty()) {
    std::error_code none;
    std::filesystem::rename(file, std::filesystem::path(file).replace_extension(".old.log"), none);
    try {
      sinks.push_back(std::make_shared<spdlog::sinks::basic_file_sink_mt>(file, true));
    } catch (const spdlog::spdlog_ex&) {
      // On a disk that takes nothing the console has to do.
    }
  }
  auto logger = std::make_shared<spdlog::logger>("game", sinks.begin(), sinks.end());
  logger->set_pattern("%H:%M:%S.%e %^%l%$ %v");
  logger->flush_on(spdlog::level::info);  // after a crash the last lines matter most
  spdlog::set_default_logger(logger);
  s_IsOpen = true;
}

// Text goes in as an argument: braces in it are no format.
void Info(std::string_view text) {
  if (s_IsOpen) spdlog::info("{}", text);
}
void Warning(std::string_view text) {
  spdlog::warn("{}", text);
  Keep(text);
}
void Error(std::string_view text) {
  spdlog::error("{}", text);
  Keep(text);
  std::lock_guard lock(s_Mutex);
  if (s_Errors.size() < 1000) s_Errors.emplace_back(text);
}
std::vector<std::string> TakeErrors() {
  std::lock_guard lock(s_Mutex);
  return std::exchange(s_Errors, {});
}
std::string Taken() {
  std::lock_guard lock(s_Mutex);
  return std::exchange(s_Taken, {});
}

}  // namespace Engine::Log

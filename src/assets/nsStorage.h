#pragma once
#include "engine/Files.h"

/// Free storage of the volume with the cache folder.
namespace Tessmoor::nsStorage {

inline constexpr uint64_t kMegabyte = 1048576;

inline uint64_t GetAvailableStorageByte() { return Engine::Files::FreeSpace() + 1023; }
inline uint64_t GetFreeDiscSpace() { return GetAvailableStorageByte(); }
inline int64_t GetAvailableStorageByteMB() { return static_cast<int64_t>(GetAvailableStorageByte() / kMegabyte); }
inline int64_t GetFreeDiscSpaceMB() { return GetAvailableStorageByteMB(); }

}  // namespace Tessmoor::nsStorage

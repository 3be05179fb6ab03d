#pragma once

namespace Tessmoor::Rix::StorageNotice {

inline constexpr char kText[] = "端末にデータを保存できません\n空き容量をご確認ください";

/// Runs with the program, and tells the player once when the device doesn't take what the game stores.
Task<> Watch();

}  // namespace Tessmoor::Rix::StorageNotice

#pragma once

namespace Engine::Memory {

/// Settles what the C library does with memory that was given back. To be called before anything takes some.
void SetUp();
/// Hands what lies free to the system. Takes some milliseconds.
void GiveBack();

}  // namespace Engine::Memory

/*
 * Decodes arbitrary bytes as a sound, then reads its start and, after a seek, its middle.
 */
#include "engine/sound/SoundClip.h"

using namespace Engine;

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  const auto clip = SoundClip::FromBytes(std::string(reinterpret_cast<const char*>(data), size), "fuzz");
  if (!clip) return 0;
  const auto stream = clip->Open();
  // One float for each channel of a frame: 8192 for two channels.
  std::vector<float> samples(static_cast<size_t>(4096 * clip->Channels()));
  stream->Read(samples.data(), 4096);
  stream->Seek(clip->Frames() / 2);
  stream->Read(samples.data(), 4096);
  return 0;
}

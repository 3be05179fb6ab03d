/*
 * Gives arbitrary bytes to the film readers, which open a path, then takes up to 20 pictures and
 * reads the sound before and after a seek.
 */
#include <unistd.h>

#include <fstream>

#include "engine/film/FilmFile.h"

using namespace Engine;

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  // The process id keeps fuzzers that run side by side out of each other's file.
  static const std::string file = "/tmp/fuzz-film-" + std::to_string(getpid()) + ".mp4";
  // The temporary stream closes the file at the end of this statement, before it is opened below.
  std::ofstream(file, std::ios::binary).write(reinterpret_cast<const char*>(data), static_cast<std::streamsize>(size));
  if (const auto pictures = FilmPictures::Open(file)) {
    for (int i = 0; i < 20 && pictures->Next() == FilmPictures::Step::Picture; ++i) pictures->Pixels();
  }
  if (const auto sound = OpenFilmSound(file)) {
    const auto stream = sound->Open();
    std::vector<float> samples(8192);
    if (stream) stream->Read(samples.data(), 4096);
    if (stream) stream->Seek(sound->Frames() / 2);
    if (stream) stream->Read(samples.data(), 4096);
  }
  return 0;
}

#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/sound/SoundClip.h"

namespace Engine {

/// The pictures of an MP4 file, one after the other.
class FilmPictures {
 public:
  /// Null when the file is missing, damaged or without pictures.
  static std::unique_ptr<FilmPictures> Open(const std::string& file);
  virtual ~FilmPictures() = default;

  enum class Step { Picture, End, Fault };
  virtual Step Next() = 0;
  virtual double Time() const = 0;  // of the present picture, in seconds
  virtual double End() const = 0;   // of its time
  virtual int Width() const = 0;
  virtual int Height() const = 0;
  /// The present picture in the first one's size: four bytes for each pixel, rows from the top.
  virtual const std::vector<uint8_t>& Pixels() = 0;
};

/// The sound of an MP4 file as a clip, read from the file as it plays. Null when it has none.
std::shared_ptr<SoundClip> OpenFilmSound(const std::string& file);

}  // namespace Engine

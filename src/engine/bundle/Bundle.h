#pragma once
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Worker.h"
#include "engine/World.h"
#include "engine/draw/Texture.h"
#include "engine/sound/SoundClip.h"

namespace Engine {

/// A text or any other data of a bundle.
struct TextAsset {
  std::string name;  // the file's, without its last extension: "0.mp4" of "0.mp4.bytes"
  std::string bytes;
};

template <class T>
class BundleRequest;

/// Assets in one file. An asset is found by its full path with extension, in any letter case, and by its type:
///   Sprite                        a picture (.png, .jpg), or the first one of an atlas
///   std::vector<Sprite>           all of an atlas, in its order; the text file beside it (.atlas) says where they are
///   std::shared_ptr<SoundClip>    .wav, .mp3, .ogg
///   std::shared_ptr<TextAsset>    all other files
///   std::shared_ptr<Node>         a template (.prefab, written like a template file), to be copied
/// Missing ones are empty. What was taken stays valid when the bundle is closed.
class Bundle : public std::enable_shared_from_this<Bundle> {
 public:
  /// Only looks at the list of contents and the checksum. Null, with one log line, when the bytes are damaged.
  static std::shared_ptr<Bundle> Open(std::string bytes);
  static void CloseAll();

  const std::string& Name() const { return m_Name; }
  /// In lower case, in the bundle's order.
  std::vector<std::string> Paths() const;
  template <class T>
  T Take(std::string_view path) const;
  /// The same in one of the next frames; many can be under way. Wait until it is done.
  template <class T>
  std::shared_ptr<BundleRequest<T>> Load(std::string path) {
    return std::make_shared<BundleRequest<T>>(shared_from_this(), std::move(path));
  }
  std::shared_ptr<TextAsset> FirstText() const;

  /// From here on it has no assets.
  void Close() { m_Files.clear(), m_Bytes.clear(), m_Bytes.shrink_to_fit(); }
  bool IsOpen() const { return !m_Bytes.empty(); }

  struct File {
    std::string path, bytes;
  };
  /// The bytes of a bundle. Raises an error when two paths differ only in letter case.
  static std::string Pack(const std::string& name, const std::vector<File>& files);
  /// All files below a folder; `root` goes before their paths.
  static std::string PackFolder(const std::string& name, const std::string& folder, const std::string& root);

 private:
  struct Entry {
    std::string path;  // as it was packed
    std::string lower;
    size_t begin, size;
  };
  std::string_view Find(std::string_view path, std::string* name = nullptr) const;

  std::string m_Name, m_Bytes;
  std::vector<Entry> m_Files;
  mutable std::map<std::string, std::weak_ptr<Texture>> m_Pictures;  // those that someone holds
};

template <>
Sprite Bundle::Take(std::string_view) const;
template <>
std::vector<Sprite> Bundle::Take(std::string_view) const;
template <>
std::shared_ptr<SoundClip> Bundle::Take(std::string_view) const;
template <>
std::shared_ptr<TextAsset> Bundle::Take(std::string_view) const;
template <>
std::shared_ptr<Node> Bundle::Take(std::string_view) const;

namespace Detail {
inline bool IsReady(const Sprite& sprite) { return sprite.IsReady(); }
inline bool IsReady(const std::vector<Sprite>& atlas) { return atlas.empty() || IsReady(atlas.front()); }
template <class T>
bool IsReady(const std::shared_ptr<T>&) {
  return true;
}
}  // namespace Detail

/// An asset on its way out of a bundle, brought on by whoever asks for it.
template <class T>
class BundleRequest {
 public:
  BundleRequest(std::shared_ptr<Bundle> bundle, std::string path)
      : m_Bundle(std::move(bundle)), m_Path(std::move(path)), m_Since(World::Get().GetClock().frame) {}
  bool IsDone() {
    return (m_Asset || WorkInFrame(m_Since, [this] { Get(); })) && Detail::IsReady(*m_Asset);
  }
  /// Doesn't wait for a later frame.
  const T& Get() {
    if (!m_Asset) m_Asset = m_Bundle->Take<T>(m_Path);
    return *m_Asset;
  }

 private:
  std::shared_ptr<Bundle> m_Bundle;
  std::string m_Path;
  uint64_t m_Since;
  std::optional<T> m_Asset;
};

}  // namespace Engine

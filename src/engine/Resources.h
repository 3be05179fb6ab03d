#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/Texture.h"

namespace Engine {

class Node;

/// What comes with the program: the files of the content folder, by path without extension and type. At once; a missing
/// one gives none. Everything is cached.
class Resources {
 public:
  /// The folder that holds all content. Without a call: "content" beside the program.
  static void SetFolder(const std::string& folder);
  static const std::string& Folder();
  /// A further folder, looked into first: tests bring content of their own.
  static void AddFolder(const std::string& folder);

  /// Whole file, with its extension. None when it is missing.
  static bool Read(const std::string& path, std::string& bytes);
  static bool Exists(const std::string& path);

  /// A template ("Prefabs/Common/UI/EventSystem"): a tree outside of every scene, to be copied with
  /// `Node::Instantiate`.
  static Node* Template(const std::string& path);
  /// A picture of its own ("Sprites/Common/Window"), or one of an atlas ("Sprites/Common/ButtonAtlas/btn_blue").
  static Sprite FindSprite(const std::string& path);
  /// All sprites of an atlas, in its order.
  static const std::vector<Sprite>& Atlas(const std::string& path);
  /// The sprites of this picture, as the text of the ".atlas" file beside it says: "scale S" (pixels for each layout
  /// unit), then a line for each: name x y width height [left bottom right top]. Places are in pixels from the upper
  /// left corner, borders in layout units. What can't be read is left out and named in the log.
  static std::vector<Sprite> ReadAtlas(const std::string& name, const std::string& text,
                                       const std::shared_ptr<Texture>& texture);
  static bool Text(const std::string& path, std::string& text);
  /// Forgets the pictures that nothing uses at this moment.
  static void ForgetUnused();
  /// Forgets what was loaded; what is on screen stays valid.
  static void Clear();
};

}  // namespace Engine

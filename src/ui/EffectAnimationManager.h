#pragma once
#include <string>
#include <vector>

#include "base/Codec.h"
#include "base/SingletonComponent.h"
#include "engine/Files.h"

namespace Tessmoor::Rix {

struct EffectAnimationData {
  std::string path;
  int32_t playOreder = 0;  // sic
};

/// Plays effects one after another. Each is a template whose first child has the animator. What it offers is given; not
/// all of it is used.
class EffectAnimationManager : public SingletonComponent<EffectAnimationManager> {
 public:
  void Load(Node& parent, const std::vector<std::string>& pathArray);
  void Play();
  void Pause() { m_Speed = 0; }
  void CancelPause() { m_Speed = 1; }
  void Stop();
  bool IsFinish() const { return m_IsFinish; }

  template <class T>
  static void SaveAnimationList(const std::string& folderPath, const std::string& fileName, const T& obj) {
    Files::MakeFolder(folderPath);
    Files::Write(folderPath + fileName, ToJson(obj));
  }
  /// None when there is no such file, or nothing of the kind in it.
  template <class T>
  static std::optional<T> LoadAnimationList(const std::string& folderPath, const std::string& fileName) {
    if (!Files::Exists(folderPath + fileName)) return {};
    return FromJson<T>(Files::Read(folderPath + fileName));
  }

 private:
  Task<> PlayAll();

  std::vector<Ref<Node>> m_AnimationList;
  float m_Speed = 1;
  bool m_IsFinish = false;
  TaskHandle m_Playing;
};

}  // namespace Tessmoor::Rix

#pragma once
#include "base/SingletonComponent.h"
#include "battle/direction/DirectionJson.h"
#include "core/definitions/RixDefSkill.h"

namespace Tessmoor::Rix::Battle::Direction {

/// One of the timelines that a direction may play.
struct BattleDirectionData {
  float TotalTime = 0;
  float DirectionSpeed = 1;
};

struct BattleGeneralDirectionData {
  std::string DirectVersion;
  int32_t BattleTarget = 0;  // the target kind that it was made for, minus one
  std::vector<BattleDirectionData> DirectionData;
};

/// An action of a timeline.
struct DirectionElement {
  float StartTime = 0;
  std::string ActionName;
  DirectionJson Parameter;
};

/// Holds the direction that plays next, read from its text; see README.md for the format. A text that can't be read is
/// reported and has no timelines; an element that can't be read is reported and left out. What it offers is given; not
/// all of it is used.
class BattleDirectDataManager : public SingletonComponent<BattleDirectDataManager> {
 public:
  using Elements = std::vector<DirectionElement>;

  BattleGeneralDirectionData GeneralDirectData;
  std::vector<Elements> DirectionElementsList;  // for each timeline

  // From what `BattleResourceManager` has. Each takes a frame.
  Task<> LoadDirectionData(int64_t mCharaId, RixDef::Skill::Kind kind);
  Task<> LoadCoopDirectionData(int32_t coopDirectId);
  Task<> LoadEnemyCommandDirectionData(int32_t enemyCommandDirectId);

  // --- for those who write directions ---
  static std::string GetDirectionDirPath(int64_t mCharaId);
  static std::string GetCoopDirectionDirPath(int32_t id);
  static std::string GetEnemyCommandDirectionDirPath(int32_t id);
  /// From a text of the content folder.
  Task<> LoadDirectionDataFromEditor(std::string ResourcePath);
  /// What the text doesn't name stays as it is.
  void SetDirectJson(std::string_view text) { ReadDirectData(text); }
  /// Raises an error for a text that can't be read.
  void SetDirectChildJson(int32_t index, std::string_view text);
  /// Elements come in the order of their start; those named "None" are left out.
  std::string CreateJson(bool prettyPrint) const;
  std::string CreateDirectChildJson(int32_t index, bool prettyPrint) const;
  DirectionJson GetDirectionJson() const { return DirectionJson::Read(CreateJson(false)); }
  void SaveDirectionJsonFile(const std::string& path) const { SaveDirectionJsonFile(path, CreateJson(false)); }
  static void SaveDirectionJsonFile(const std::string& path, std::string_view text);

 private:
  Task<> CommonLoadDirectionData(std::string loadDirectionJson);
  void Reset();
  void ReadDirectData(std::string_view text);
  void SetDirectionData(const DirectionJson& variants);
  BattleDirectionData SetDirectionChild(size_t index, const DirectionJson& variant);
};

}  // namespace Tessmoor::Rix::Battle::Direction

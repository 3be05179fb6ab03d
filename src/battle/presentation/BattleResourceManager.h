#pragma once
#include "base/SingletonComponent.h"
#include "core/definitions/RixDefSkill.h"

namespace Tessmoor::Rix::Data {
struct ActiveSkill;
}

namespace Tessmoor::Rix::Battle {
namespace Direction {
class DirectionJson;
}

/// Loads the direction texts of a battle's skills before it begins, then the effects, backgrounds and sounds that they
/// name, and keeps them. What can't be had is empty, and the rest goes on.
class BattleResourceManager : public SingletonComponent<BattleResourceManager> {
 public:
  using Kind = RixDef::Skill::Kind;
  static constexpr int32_t kMaxSimultaneousPreloadNum = 8;  // of effects and sounds

  BattleResourceManager();
  ~BattleResourceManager() override;

  // --- texts: each is loaded once ---
  Task<> PreloadDirection(int64_t mCharaId);
  Task<> PreloadCoopDirection(int32_t coopSkillDirectId);
  Task<> PreloadEnemyCommandDirection(Kind skillKind, Data::ActiveSkill activeSkill);
  Task<> PreloadTutorialDirection();
  void ClearTutorialDirection() { m_DirectionJsonDic.clear(); }
  std::string GetDirection(int64_t mCharaId, Kind kind) const;
  std::string GetCoopDirection(int32_t coopSkillDirectId) const;
  std::string GetEnemyCommandDirection(int32_t enemyCommandDirectId) const;

  // --- what they name ---
  /// Notes it for the next `PreloadBattleEffects`.
  void EntryPreloadBattleEffects(const Direction::DirectionJson& directionData);
  Task<> PreloadBattleEffects();
  Task<> PreloadBattleSe();
  /// A template to be copied, or null.
  Node* GetUnitEffect(std::string_view effectType, std::string_view effectName) const;
  /// Null when there is none.
  std::shared_ptr<Texture> GetSpecialBG(const std::string& imageName) const;
  /// "Flip_On_" for "Flip_Off_" and the other way round; empty for a name that begins with neither.
  static std::string GetFlipTwinName(std::string effectName);

  /// All but the texts of cooperation skills and enemy commands.
  void Clear();

 private:
  /// Loads a text and notes what it names.
  Task<std::string> LoadAndScan(std::string path);
  void EntryElement(std::string_view action, const Direction::DirectionJson& parameter);
  Task<> PreloadUnitEffect(std::string effectTypeName);
  Task<> PreloadSpecialBG(std::string specialBGName);
  Task<> PreloadSe(std::string seName);
  /// Runs the load once there is room for it.
  Task<> InTurn(Task<> load);
  /// Runs them side by side, and ends when all have ended in whatever way.
  Task<> RunAll(std::vector<Task<>> loads);

  std::map<int64_t, std::map<Kind, std::string>> m_DirectionJsonDic;
  std::map<int32_t, std::string> m_DirectionCoopSkillJsonDic, m_DirectionEnemyCommandSkillJsonDic;
  std::map<std::string, std::shared_ptr<Node>> m_UnitEffectDic;
  std::map<std::string, std::shared_ptr<Texture>> m_SpecialBGDic;
  int32_t m_SimultaneousPreloadNum = 0;
  std::vector<std::string> m_PreloadUnitEffect, m_PreloadSpecialBG, m_PreloadSe;
};

}  // namespace Tessmoor::Rix::Battle

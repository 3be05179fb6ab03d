#pragma once
// The battle's tree without a battle, on which directions are played as the archive's preview does.
#include "Game.h"
#include "battle/direction/BattleDirectManager.h"

namespace Tessmoor::Rix::Battle::Direction {

class DirectionStage {
 public:
  static constexpr int32_t kDamage = 1234, kHeal = 567;

  /// Starts the game.
  explicit DirectionStage(Game& game);

  /// It stands on the cell when this returns.
  BattleUnit& Add(int64_t mCharaId, UnitType side, Vec2 pos);
  void AddBuddy(BattleUnit& unit, int64_t mCharaId);
  static Node& ObjectOf(const BattleUnit& unit);
  static Figure& FigureOf(const BattleUnit& unit);

  /// Who takes part from now on. Targets of the own side are healed, others are hurt.
  enum class Pair { No, UnitLeads, BuddyLeads };
  void Cast(BattleUnit& actor, const Units& targets, Pair pair = Pair::No);

  /// The direction of a character's or an enemy's skill, or of a pair's, with all that it names. They give its text.
  std::string Load(int64_t mCharaId, RixDef::Skill::Kind kind);
  std::string LoadCoop(int32_t directId);
  /// One that is written here.
  void Load(float totalTime, std::vector<DirectionElement> elements, float speed = 1);

  /// Ends in the timeline's first frame.
  void Begin();
  /// Until the view is back.
  void Finish();
  /// All that a direction has left other than it should; "" for nothing.
  std::string Disorder() const;
  /// The same without the units, also in a real battle.
  static std::string ScreenDisorder();

  /// Those of the units whom the loaded direction was made for.
  Units TargetsOf(const BattleUnit& actor) const;

  /// "directions" and "direction", for scripts.
  static void AddWords(Game& game);

 private:
  /// Raises an error for one that isn't in the content.
  void LoadCharacter(int64_t mCharaId);
  /// Another acting unit, with its skill loaded.
  void Replace(int64_t mCharaId, int32_t skill, int64_t buddyId);

  Game& m_Game;
  BattleUnit* m_Actor = nullptr;
  Ref<Node> m_Root;
  std::map<std::string, int64_t> m_Buddies;
  TaskHandle m_Playing;
};

}  // namespace Tessmoor::Rix::Battle::Direction

#pragma once
#include "base/SingletonComponent.h"
#include "core/master/MasterTable.h"

namespace Tessmoor::Rix {

/// The master tables: what the game knows of items, characters, units, skills, arms, quests and battle fields.
///
/// Lookups answer with the first row that fits in the table's order. Without one, or while the table isn't loaded, they
/// give null or an empty list. References lead into the tables: copy what is to last beyond a wait (`auto row = ...`).
/// What it offers is given; not all of it is used.
class MasterDataManager : public SingletonComponent<MasterDataManager> {
 public:
  static constexpr std::string_view kM_Item = "m_item";
  static constexpr std::string_view kM_Chara = "m_chara";
  static constexpr std::string_view kM_Battle_Unit_Stataus = "m_battle_unit_status";  // sic
  static constexpr std::string_view kM_Skill_Active = "m_skill_active";
  static constexpr std::string_view kM_Skill_Passive = "m_skill_passive";
  static constexpr std::string_view kM_Skill_Type = "m_skill_type";
  static constexpr std::string_view kM_Unit = "m_unit";
  static constexpr std::string_view kM_Unit_Board = "m_unit_board";
  static constexpr std::string_view kM_Unit_Board_Position = "m_unit_board_position";
  static constexpr std::string_view kM_Unit_Class_Change = "m_unit_class_change";
  static constexpr std::string_view kM_Unit_Evolution = "m_unit_evolution";
  static constexpr std::string_view kM_Unit_Lv = "m_unit_lv";
  static constexpr std::string_view kM_Arms_Equipment = "m_arms_equipment";
  static constexpr std::string_view kM_Arms_Parameter = "m_arms_parameter";
  static constexpr std::string_view kM_Arms_Only_For_Chara = "m_arms_only_for_chara";
  static constexpr std::string_view kM_Arms_Release_Power = "m_arms_release_power";
  static constexpr std::string_view kM_Arms_Effect = "m_arms_effect";
  static constexpr std::string_view kM_Arms_Evolve_Mana = "m_arms_evolve_mana";
  static constexpr std::string_view kM_Arms_Sell = "m_arms_sell";
  static constexpr std::string_view kM_Coopskill = "m_coopskill";
  static constexpr std::string_view kM_Coopskill_Combination = "m_coopskill_combination";
  static constexpr std::string_view kM_Special_Coopskill = "m_special_coopskill";
  static constexpr std::string_view kM_Story = "m_story";
  static constexpr std::string_view kM_Quest_Map = "m_quest_map";
  static constexpr std::string_view kM_Quest_Chapter = "m_quest_chapter";
  static constexpr std::string_view kM_Quest_Episode = "m_quest_episode";
  static constexpr std::string_view kM_Quest_Stage = "m_quest_stage";
  static constexpr std::string_view kM_Battle_Fieldsize = "m_battle_fieldsize";
  static constexpr std::string_view kM_Battle_Player_Appearance_Pos = "m_battle_player_appearance_pos";

  // In the source file: the tables' code is made only there.
  MasterDataManager();
  ~MasterDataManager() override;
  void OnCreate() override { BecomeInstance(); }

  // --- the tables ---

  int AllMasterDataCount() const { return int(m_Tables.size()); }
  /// In the order in which they are loaded.
  std::span<MasterTableBase* const> Tables() const { return m_Tables; }
  /// Null for a name that no table has.
  MasterTableBase* FindTable(std::string_view name) const;
  /// All tables are in memory.
  bool IsLoaded() const { return std::ranges::all_of(m_Tables, &MasterTableBase::IsFilled); }
  /// Drops the tables from memory.
  void ReleaseAll();

  // --- download and the copies on the device (MasterDownload.cpp) ---

  static constexpr char kDownloadErrorMsg[] = "エラーが発生しました\n\n<size=14>[C:MD100000]</size>";

  // Each of these gives false when it failed. The player has been told then, nothing that was there is lost, and the
  // next try goes on from there.

  /// Fetches the server's list of tables when none is stored or the data has changed.
  Task<bool> DownloadList();
  /// Chooses the tables that differ from their copies, and adds their sizes up.
  Task<bool> CreateDownloadList();
  /// Loads all tables, the chosen ones from the server. Loads follow each other.
  Task<bool> LoadMasterAll();
  /// Loads these tables, up to the first that can't be had.
  Task<bool> LoadFromCacheOrDownload(std::vector<std::string_view> masterTableNameArr);

  /// Has the tables that came with the app's package checked: they count as changed.
  Task<> FirstSetVersionIOS();

  /// Of the chosen tables, in bytes, as the server gives it.
  int64_t downloadSize() const { return m_DownloadSize; }
  /// How many tables the running load is through with.
  int LoadCount() const { return m_LoadCount; }
  void ResetLoadCount() { m_LoadCount = 0; }
  /// Deletes all that the device keeps of the tables. Those in memory stay.
  void CacheDeleteAll();

  // --- items and characters ---

  const MasterRows<Data::M_item>& GetMItemAll() const { return m_Item.All(); }
  const MasterRow<Data::M_item>& GetMitem(int32_t mItemId) const { return m_Item.Find(mItemId); }

  const MasterRows<Data::M_chara>& GetMCharaAll() const { return m_Chara.All(); }
  const MasterRow<Data::M_chara>& GetMChara(int64_t mCharaId) const { return m_Chara.Find(mCharaId); }
  /// By id.
  const MasterRows<Data::M_chara>& GetMCharaListByBaseId(int32_t baseId) const { return m_Chara.InGroup(baseId); }
  std::vector<int64_t> GetMCharaIdsByBaseId(int32_t baseId) const;
  std::vector<int64_t> GetMCharaIdsBySoulItemId(int32_t mItemId) const;
  bool ContainsMChara(int64_t mCharaId) const { return GetMChara(mCharaId) != nullptr; }
  /// Whether both are versions of one character.
  bool IsDuplicationBaseChara(int64_t mCharaId1, int64_t mCharaId2) const;

  const MasterRows<Data::M_battle_unit_status>& GetMBattleUnitStatusAll() const { return m_BattleUnitStatus.All(); }
  const MasterRow<Data::M_battle_unit_status>& GetBattleUnitStatus(int64_t mBattleUnitStatusId) const {
    return m_BattleUnitStatus.Find(mBattleUnitStatusId);
  }

  // --- units ---

  const MasterRows<Data::M_unit>& GetMUnitAll() const { return m_Unit.All(); }
  const MasterRow<Data::M_unit>& GetMUnit(int64_t mUnitId) const { return m_Unit.Find(mUnitId); }
  MasterRow<Data::M_unit> GetmUnitByMCharaIdAndRare(int64_t mCharaId, int32_t rare) const;

  const MasterRows<Data::M_unit_lv>& GetMUnitLevelAll() const { return m_UnitLv.All(); }
  /// By level.
  const MasterRows<Data::M_unit_lv>& GetMUnitLevelList(int32_t growthType) const {
    return m_UnitLv.InGroup(growthType);
  }
  MasterRow<Data::M_unit_lv> GetMUnitLevel(int32_t growthType, int32_t lv) const;

  const MasterRows<Data::M_unit_board>& GetMUnitBoardAll() const { return m_UnitBoard.All(); }
  /// By number.
  const MasterRows<Data::M_unit_board>& GetMUnitBoardList(int32_t boardType) const {
    return m_UnitBoard.InGroup(boardType);
  }
  const MasterRow<Data::M_unit_board>& GetMUnitBoard(int32_t mUnitBoardId) const {
    return m_UnitBoard.Find(mUnitBoardId);
  }
  const MasterRows<Data::M_unit_board_position>& GetMUnitBoardPositionAll() const { return m_UnitBoardPosition.All(); }
  const MasterRow<Data::M_unit_board_position>& GetMUnitBoardPosition(int32_t no) const {
    return m_UnitBoardPosition.Find(no);
  }

  const MasterRows<Data::M_unit_evolution>& GetUnitEvolutionAll() const { return m_UnitEvolution.All(); }
  /// By rarity.
  const MasterRows<Data::M_unit_evolution>& GetUnitEvolutionList(int32_t evoType) const {
    return m_UnitEvolution.InGroup(evoType);
  }
  const MasterRows<Data::M_unit_class_change>& GetMUnitClassChangeAll() const { return m_UnitClassChange.All(); }
  /// An empty row for a character without a class change.
  const MasterRow<Data::M_unit_class_change>& GetMUnitClassChange(int64_t mCharaId) const;

  // --- skills ---

  const MasterRows<Data::M_skill_type>& GetMSkillTypeAll() const { return m_SkillType.All(); }
  const MasterRow<Data::M_skill_type>& GetMSkillType(int64_t mSkillType) const { return m_SkillType.Find(mSkillType); }
  const MasterRows<Data::M_skill_active>& GetMSkillActiveAll() const { return m_SkillActive.All(); }
  const MasterRow<Data::M_skill_active>& GetMSkillActive(int64_t mSkillId) const {
    return m_SkillActive.Find(mSkillId);
  }
  const MasterRows<Data::M_skill_passive>& GetMSkillPassiveAll() const { return m_SkillPassive.All(); }
  /// An empty row for an id without one.
  const MasterRow<Data::M_skill_passive>& GetMSkillPassive(int64_t mSkillId) const;

  const MasterRows<Data::M_coopskill>& GetMCoopskillAll() const { return m_Coopskill.All(); }
  const MasterRow<Data::M_coopskill>& GetMCoopskill(int32_t mCoopSkillId) const {
    return m_Coopskill.Find(mCoopSkillId);
  }
  bool ContainsMCoopskill(int32_t mCoopSkillId) const { return GetMCoopskill(mCoopSkillId) != nullptr; }
  const MasterRows<Data::M_coopskill_combination>& GetMCoopskillCombinationAll() const {
    return m_CoopskillCombination.All();
  }
  /// The order of the types matters.
  MasterRow<Data::M_coopskill_combination> GetMCoopskillCombination(int32_t type1, int32_t type2) const;
  const MasterRows<Data::M_special_coopskill>& GetMSpecialCoopskillAll() const { return m_SpecialCoopskill.All(); }
  MasterRows<Data::M_special_coopskill> GetMSpecialCoopskillListByMCharaId1(int64_t mCharaId) const;
  MasterRows<Data::M_special_coopskill> GetMSpecialCoopskillListByMCharaId2(int64_t mCharaId) const;
  /// Of the first pair that the character is in; empty when there is none.
  std::string GetSpecialCoopskillName(int64_t mCharaId) const;
  std::string GetSpecialCoopskillNameRuby(int64_t mCharaId) const;

  // --- arms ---

  const MasterRows<Data::M_arms_equipment>& GetMArmsEquipmentAll() const { return m_ArmsEquipment.All(); }
  const MasterRow<Data::M_arms_equipment>& GetMArmsEquipment(int32_t mMArmsEquipmentId) const {
    return m_ArmsEquipment.Find(mMArmsEquipmentId);
  }
  const MasterRows<Data::M_arms_parameter>& GetMArmsParameterAll() const { return m_ArmsParameter.All(); }
  const MasterRows<Data::M_arms_parameter>& GetMArmsParameterListByMArmsEquipmentId(int32_t mMArmsEquipmentId) const {
    return m_ArmsParameter.InGroup(mMArmsEquipmentId);
  }
  MasterRow<Data::M_arms_parameter> GetMArmsParameter(int32_t mMArmsEquipmentId, int32_t rare, int32_t lv) const;
  const MasterRows<Data::M_arms_only_for_chara>& GetMArmsOnlyForCharaAll() const { return m_ArmsOnlyForChara.All(); }
  const MasterRow<Data::M_arms_only_for_chara>& GetMArmsOnlyForChara(int32_t mMArmsOnlyForCharaId) const {
    return m_ArmsOnlyForChara.Find(mMArmsOnlyForCharaId);
  }
  const MasterRows<Data::M_arms_release_power>& GetMArmsReleasePowerAll() const { return m_ArmsReleasePower.All(); }
  /// Of all rarities, also those that the arms haven't reached.
  const MasterRows<Data::M_arms_release_power>& GetMArmsReleasePowerListByMArmsEquipmentId(
      int32_t mMArmsEquipmentId) const {
    return m_ArmsReleasePower.InGroup(mMArmsEquipmentId);
  }
  const MasterRows<Data::M_arms_effect>& GetMArmsEffectAll() const { return m_ArmsEffect.All(); }
  const MasterRow<Data::M_arms_effect>& GetMArmsEffect(int32_t mArmsEffectId) const {
    return m_ArmsEffect.Find(mArmsEffectId);
  }
  const MasterRows<Data::M_arms_evolve_mana>& GetMArmsEvolveManaAll() const { return m_ArmsEvolveMana.All(); }
  MasterRow<Data::M_arms_evolve_mana> GetMArmsEvolveMana(int32_t baseRare, int32_t rare) const;
  const MasterRows<Data::M_arms_sell>& GetMArmsSellAll() const { return m_ArmsSell.All(); }
  MasterRow<Data::M_arms_sell> GetMArmsSell(int32_t rare, int32_t lv) const;

  // --- quests and battle fields ---

  const MasterRows<Data::M_quest_chapter>& GetMQuestChapterAll() const { return m_QuestChapter.All(); }
  const MasterRow<Data::M_quest_chapter>& GetMQuestChapter(int32_t mQuestChapterId) const {
    return m_QuestChapter.Find(mQuestChapterId);
  }
  const MasterRows<Data::M_quest_episode>& GetMQuestEpisodeAll() const { return m_QuestEpisode.All(); }
  const MasterRow<Data::M_quest_episode>& GetMQuestEpisode(int32_t mQuestEpisodeId) const {
    return m_QuestEpisode.Find(mQuestEpisodeId);
  }
  const MasterRows<Data::M_quest_episode>& GetMQuestEpisodesByChapterId(int32_t mQuestChapterId) const {
    return m_QuestEpisode.InGroup(mQuestChapterId);
  }
  const MasterRows<Data::M_quest_stage>& GetMQuestStageAll() const { return m_QuestStage.All(); }
  const MasterRow<Data::M_quest_stage>& GetMQuestStage(int32_t mQuestStageId) const {
    return m_QuestStage.Find(mQuestStageId);
  }
  const MasterRows<Data::M_quest_stage>& GetMQuestStagesByEpisodeId(int32_t mQuestEpisodeId) const {
    return m_QuestStage.InGroup(mQuestEpisodeId);
  }
  const MasterRows<Data::M_battle_field_size>& GetMBattleFieldSizeAll() const { return m_BattleFieldSize.All(); }
  const MasterRow<Data::M_battle_field_size>& GetMBattleFieldSize(int32_t mBattleFieldSizeId) const {
    return m_BattleFieldSize.Find(mBattleFieldSizeId);
  }
  const MasterRows<Data::M_battle_player_appearance_pos>& GetMBattlePlayerAppearancePosAll() const {
    return m_BattlePlayerAppearancePos.All();
  }

  // Rows by a list of ids, in the table's order and each once, whatever the order of the ids.
  MasterRows<Data::M_arms_effect> GetMArmsEffectListById(std::span<const int32_t> mArmsEffectIdArray) const;
  MasterRows<Data::M_quest_chapter> GetMQuestChapters(std::span<const int32_t> mQuestChapterIds) const;
  MasterRows<Data::M_quest_episode> GetMQuestEpisodes(std::span<const int32_t> mQuestEpisodeIds) const;
  MasterRows<Data::M_quest_stage> GetMQuestStages(std::span<const int32_t> mQuestStageIds) const;
  MasterRows<Data::M_battle_player_appearance_pos> GetMBattlePlayerAppearancePosArray(
      std::span<const int32_t> mBattlePlayerAppearancePosIds) const;

 private:
  using VersionList = std::vector<Data::ResponseMasterVersionData>;

  Task<std::optional<VersionList>> GetVersions();
  Task<bool> LoadFromCacheOrDownloadExec(MasterTableBase& table, std::string hash);
  static Task<std::optional<std::string>> DownloadMasterData(std::string masterTableName);

  std::vector<std::string> m_DownloadMasterTableList;
  int64_t m_DownloadSize = 0;
  int m_LoadCount = 0;
  bool m_RuntimeLoadMasterAll = false;

  template <class T, auto Key = &T::id, auto Group = nullptr, auto Order = nullptr>
  using Table = MasterTable<T, Key, Group, Order>;

  // In the order of every load. Each table enters itself.
  std::vector<MasterTableBase*> m_Tables;
  Table<Data::M_item> m_Item{m_Tables, kM_Item};
  Table<Data::M_chara, &Data::M_chara::id, &Data::M_chara::base_id, &Data::M_chara::id> m_Chara{m_Tables, kM_Chara};
  Table<Data::M_battle_unit_status> m_BattleUnitStatus{m_Tables, kM_Battle_Unit_Stataus};
  Table<Data::M_skill_active> m_SkillActive{m_Tables, kM_Skill_Active};
  Table<Data::M_skill_passive> m_SkillPassive{m_Tables, kM_Skill_Passive};
  Table<Data::M_skill_type> m_SkillType{m_Tables, kM_Skill_Type};
  Table<Data::M_unit, &Data::M_unit::id, &Data::M_unit::mCharaId> m_Unit{m_Tables, kM_Unit};
  Table<Data::M_unit_board, &Data::M_unit_board::id, &Data::M_unit_board::boardType, &Data::M_unit_board::no>
      m_UnitBoard{m_Tables, kM_Unit_Board};
  Table<Data::M_unit_board_position, &Data::M_unit_board_position::no> m_UnitBoardPosition{m_Tables,
                                                                                           kM_Unit_Board_Position};
  Table<Data::M_unit_class_change, &Data::M_unit_class_change::beforeMCharaId> m_UnitClassChange{m_Tables,
                                                                                                 kM_Unit_Class_Change};
  Table<Data::M_unit_evolution, &Data::M_unit_evolution::id, &Data::M_unit_evolution::evoType,
        &Data::M_unit_evolution::rare>
      m_UnitEvolution{m_Tables, kM_Unit_Evolution};
  Table<Data::M_unit_lv, &Data::M_unit_lv::id, &Data::M_unit_lv::growthType, &Data::M_unit_lv::lv> m_UnitLv{m_Tables,
                                                                                                            kM_Unit_Lv};
  Table<Data::M_arms_equipment> m_ArmsEquipment{m_Tables, kM_Arms_Equipment};
  Table<Data::M_arms_parameter, &Data::M_arms_parameter::id, &Data::M_arms_parameter::m_arms_equipment_id>
      m_ArmsParameter{m_Tables, kM_Arms_Parameter};
  Table<Data::M_arms_only_for_chara> m_ArmsOnlyForChara{m_Tables, kM_Arms_Only_For_Chara};
  Table<Data::M_arms_release_power, &Data::M_arms_release_power::id, &Data::M_arms_release_power::m_arms_equipment_id>
      m_ArmsReleasePower{m_Tables, kM_Arms_Release_Power};
  Table<Data::M_arms_effect> m_ArmsEffect{m_Tables, kM_Arms_Effect};
  Table<Data::M_arms_evolve_mana> m_ArmsEvolveMana{m_Tables, kM_Arms_Evolve_Mana};
  Table<Data::M_arms_sell> m_ArmsSell{m_Tables, kM_Arms_Sell};
  Table<Data::M_coopskill> m_Coopskill{m_Tables, kM_Coopskill};
  Table<Data::M_coopskill_combination> m_CoopskillCombination{m_Tables, kM_Coopskill_Combination};
  Table<Data::M_special_coopskill> m_SpecialCoopskill{m_Tables, kM_Special_Coopskill};
  Table<Data::M_story> m_Story{m_Tables, kM_Story};
  Table<Data::M_quest_map> m_QuestMap{m_Tables, kM_Quest_Map};
  Table<Data::M_quest_chapter> m_QuestChapter{m_Tables, kM_Quest_Chapter};
  Table<Data::M_quest_episode, &Data::M_quest_episode::id, &Data::M_quest_episode::m_quest_chapter_id> m_QuestEpisode{
      m_Tables, kM_Quest_Episode};
  Table<Data::M_quest_stage, &Data::M_quest_stage::id, &Data::M_quest_stage::m_quest_episode_id> m_QuestStage{
      m_Tables, kM_Quest_Stage};
  Table<Data::M_battle_field_size> m_BattleFieldSize{m_Tables, kM_Battle_Fieldsize};
  Table<Data::M_battle_player_appearance_pos> m_BattlePlayerAppearancePos{m_Tables, kM_Battle_Player_Appearance_Pos};
};

}  // namespace Tessmoor::Rix

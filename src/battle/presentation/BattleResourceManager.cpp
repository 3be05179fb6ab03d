/*
 * Fetches the JSON texts that direct battle skills, and then the assets those texts mention. The
 * direction tasks store each text under its id and note the effect, background and sound names
 * found in it in three lists. PreloadBattleEffects works through these lists, so it has to run
 * after the direction tasks, or their names are not loaded yet. Effects and sounds share a limited
 * number of loading slots. The getters answer from the maps alone and start no load; an absent
 * asset shows there as an empty text or a null pointer.
 */
#include "battle/presentation/BattleResourceManager.h"

#include "assets/AssetBundleManager.h"
#include "assets/AssetName.h"
#include "battle/direction/BattleDirectionKey.h"
#include "battle/direction/DirectionJson.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleManager.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Battle {

namespace DirectionKey = Direction::BattleDirectionKey;
using Direction::DirectionJson;
using Kind = BattleResourceManager::Kind;

namespace {

// Ends in a slash because DirectionFilePath appends the file's name; the two patterns below are
// whole paths but for the extension.
constexpr char kRootDirectionFilePath[] = "Assets/Resources/Assetbundles/Character/{0}/Commands/";
constexpr char kRootCoopSkillDirectionFilePath[] = "Assets/Resources/Assetbundles/CoopCommands/{0}";
constexpr char kRootEnemySkillDirectionFilePath[] = "Assets/Resources/Assetbundles/EnemyCommands/{0}";
constexpr char kBattleEffectDataPath[] = "Assets/Resources/Assetbundles/Effects/Battle/{0}/{1}";
// Has to be the same mark as in kUnitEffectNameFormat: keys are joined with that format and split
// again at this one.
constexpr std::string_view kUnitEffectNameDescriptor = "###";
constexpr char kUnitEffectNameFormat[] = "{0}###{1}";
constexpr const char* kBattleSeTable[] = {"BattleCommon/SecretFull", "BattleCommon/Move", "BattleCommon/UnitDead",
                                          "BattleCommon/EnemyEscape", "BattleCommon/BattleWin"};
constexpr FixedMap<Kind, const char*, 4> kDirectionFileName = {{{Kind::ActiveNormal, "normal"},
                                                                {Kind::ActiveSpecial1, "special1"},
                                                                {Kind::ActiveSpecial2, "special2"},
                                                                {Kind::ActiveSecret, "secret"}}};

// The kind must be in kDirectionFileName, since the result of Find is dereferenced unchecked.
// 48000 with ActiveNormal gives "Assets/Resources/Assetbundles/Character/48000/Commands/normal";
// Load adds the extension.
std::string DirectionFilePath(int64_t mCharaId, Kind kind) {
  return Fill(kRootDirectionFilePath, mCharaId) + *kDirectionFileName.Find(kind);
}

/// Empty when there is no such asset.
template <class T>
Task<T> Load(std::string path, const char* extension) {
  // One name serves twice: it finds the bundle, and then the asset inside it.
  const std::string name = AssetName(std::move(path), extension);
  const auto bundle = co_await AssetBundleManager::Instance()->LoadFromCacheOrDownload(name);
  if (!bundle) co_return T();
  co_return co_await TakeAsync<T>(bundle, name);
}

// A missing asset and an empty file both come out as "", which ReadDirection passes over without a
// report.
Task<std::string> LoadDirection(std::string path) {
  const auto text = co_await Load<std::shared_ptr<TextAsset>>(std::move(path), ".json");
  co_return text ? text->bytes : "";
}

Task<std::shared_ptr<Node>> LoadUnitEffect(std::string path) {
  return Load<std::shared_ptr<Node>>(std::move(path), ".prefab");
}

/// None for an empty text, and for one that is no JSON, which is reported.
std::optional<DirectionJson> ReadDirection(const std::string& text, const std::string& path) {
  if (text.empty()) return std::nullopt;
  try {
    return DirectionJson::Read(text);
  } catch (const DirectionJson::Error& error) {
    BattleException::Throw("direction refused: {0} (path={1})", error.what(), path);
    return std::nullopt;
  }
}

// Keeps the order in which names were first noted. The search is linear.
void AddOnce(std::vector<std::string>& list, const std::string& item) {
  if (!std::ranges::count(list, item)) list.push_back(item);
}

// Looks up without inserting, as operator[] would, so it works on const maps. A missing key gives
// a default value: "" for texts, null for shared pointers.
template <class Map>
typename Map::mapped_type ValueOf(const Map& map, const typename Map::key_type& key) {
  const auto found = map.find(key);
  return found == map.end() ? typename Map::mapped_type() : found->second;
}

}  // namespace

BattleResourceManager::BattleResourceManager() = default;
BattleResourceManager::~BattleResourceManager() = default;

// The slot counter is left alone, because loads that are still running give their slots back
// themselves. Sounds already handed to SoundManager stay there; just the list of their names is
// emptied.
void BattleResourceManager::Clear() {
  m_DirectionJsonDic.clear();
  m_UnitEffectDic.clear();
  m_SpecialBGDic.clear();
  m_PreloadUnitEffect.clear();
  m_PreloadSpecialBG.clear();
  m_PreloadSe.clear();
}

// --- texts ---

Task<std::string> BattleResourceManager::LoadAndScan(std::string path) {
  // The path is copied into the call, as it is needed again for the report if the text can't be
  // read.
  std::string text = co_await LoadDirection(path);
  if (const auto json = ReadDirection(text, path)) EntryPreloadBattleEffects(*json);
  co_return text;
}

// Loads the four kinds one after another and stores them together at the end, so an entry made
// here has a text, perhaps empty, for each kind. Missing files are not tried again while the entry
// exists.
Task<> BattleResourceManager::PreloadDirection(int64_t mCharaId) {
  if (m_DirectionJsonDic.contains(mCharaId)) co_return;
  std::map<Kind, std::string> texts;
  for (const auto& [kind, name] : kDirectionFileName) {
    texts[kind] = co_await LoadAndScan(DirectionFilePath(mCharaId, kind));
  }
  m_DirectionJsonDic[mCharaId] = std::move(texts);
}

// Each entry is replaced by one that holds a single kind, so GetDirection gives "" for that
// character's other kinds. PreloadDirection then takes the character for loaded and returns at
// once, until ClearTutorialDirection or Clear removes the entry.
Task<> BattleResourceManager::PreloadTutorialDirection() {
  static constexpr std::pair<int64_t, Kind> kSkills[] = {
      {48000, Kind::ActiveNormal}, {47000, Kind::ActiveSpecial2}, {49000, Kind::ActiveSecret}};
  for (const auto& [mCharaId, kind] : kSkills) {
    std::string text = co_await LoadAndScan(DirectionFilePath(mCharaId, kind));
    m_DirectionJsonDic[mCharaId] = {{kind, std::move(text)}};
  }
}

Task<> BattleResourceManager::PreloadCoopDirection(int32_t coopSkillDirectId) {
  if (m_DirectionCoopSkillJsonDic.contains(coopSkillDirectId)) co_return;
  m_DirectionCoopSkillJsonDic[coopSkillDirectId] =
      co_await LoadAndScan(Fill(kRootCoopSkillDirectionFilePath, coopSkillDirectId));
}

// The skill is taken by value, so that its id and name are still there for the report after the
// load has suspended this task.
Task<> BattleResourceManager::PreloadEnemyCommandDirection(Kind skillKind, Data::ActiveSkill activeSkill) {
  const int32_t id = activeSkill.directId;
  if (m_DirectionEnemyCommandSkillJsonDic.contains(id)) co_return;
  const std::string path = Fill(kRootEnemySkillDirectionFilePath, id);
  std::string text = co_await LoadDirection(path);
  // Checks for the main key before scanning, so that a text without it is reported together with
  // the stage and skill concerned. An empty or unreadable text takes neither branch.
  if (const auto json = ReadDirection(text, path); json && json->Has(DirectionKey::General::DirectionData)) {
    EntryPreloadBattleEffects(*json);
  } else if (json) {
    BattleException::Throw(
        "json.Keys.Contains is false(stageId = {0}, skillKind = {1}, skillId = {2}, skillName = {3}, directId = {4})",
        BattleManager::Instance()->stageId, skillKind, activeSkill.id, activeSkill.name, id);
  }
  // Stored whatever the checks said, so a bad text is neither loaded nor reported a second time.
  m_DirectionEnemyCommandSkillJsonDic[id] = std::move(text);
}

std::string BattleResourceManager::GetDirection(int64_t mCharaId, Kind kind) const {
  const auto texts = m_DirectionJsonDic.find(mCharaId);
  return texts == m_DirectionJsonDic.end() ? "" : ValueOf(texts->second, kind);
}

std::string BattleResourceManager::GetCoopDirection(int32_t coopSkillDirectId) const {
  return ValueOf(m_DirectionCoopSkillJsonDic, coopSkillDirectId);
}

std::string BattleResourceManager::GetEnemyCommandDirection(int32_t enemyCommandDirectId) const {
  return ValueOf(m_DirectionEnemyCommandSkillJsonDic, enemyCommandDirectId);
}

// --- what they name ---

void BattleResourceManager::EntryPreloadBattleEffects(const DirectionJson& directionData) {
  // Used at two levels. Around a single element it loses just that element, and the scan goes on
  // with the next; around the whole walk it catches a wrong outer shape, which ends the scan but
  // keeps the names noted so far.
  const auto guarded = [](const auto& step) {
    try {
      step();
    } catch (const DirectionJson::Error& error) {
      BattleException::Throw("direction not preloaded: {0}", error.what());
    }
  };
  guarded([&] {
    for (const DirectionJson& variant : directionData[DirectionKey::General::DirectionData].Items()) {
      for (const DirectionJson& element : variant[DirectionKey::DirectionData::Elements].Items()) {
        using Element = DirectionKey::DirectionElementData;
        guarded([&] { EntryElement(element[Element::ActionName].String(), element[Element::Parameter]); });
      }
    }
  });
}

// Sorts an element's asset name into one of the three lists by its action; other actions name
// nothing to preload and are passed over.
void BattleResourceManager::EntryElement(std::string_view action, const DirectionJson& parameter) {
  if (action == "NormalEffect" || action == "ShakeEffect" || action == "TargetMoveEffect" ||
      action == "BoneFollowEffect") {
    // An EffectType of 3 with the EffectName "Fire" becomes "3###Fire". GetUnitEffect builds the
    // same key, so its caller has to pass the type as the text "3".
    const std::string key =
        Fill(kUnitEffectNameFormat, parameter["EffectType"].Int(), parameter["EffectName"].String());
    if (!m_UnitEffectDic.contains(key)) AddOnce(m_PreloadUnitEffect, key);
  } else if (action == "SpecialBG") {
    AddOnce(m_PreloadSpecialBG, parameter["ImageName"].String());
  } else if (action == "PlaySe") {
    AddOnce(m_PreloadSe, parameter["SeName"].String());
  }
}

// The lists are not emptied here. On a second call the noted names are gone through again, but the
// checks in the three loaders return early for what is already held.
Task<> BattleResourceManager::PreloadBattleEffects() {
  std::vector<Task<>> loads;
  for (const std::string& key : m_PreloadUnitEffect) loads.push_back(InTurn(PreloadUnitEffect(key)));
  // Backgrounds don't go through InTurn, so they neither wait for a slot nor take one.
  for (const std::string& name : m_PreloadSpecialBG) loads.push_back(PreloadSpecialBG(name));
  for (const std::string& name : m_PreloadSe) loads.push_back(InTurn(PreloadSe(name)));
  co_await RunAll(std::move(loads));
}

Task<> BattleResourceManager::PreloadBattleSe() {
  std::vector<Task<>> loads;
  for (const char* name : kBattleSeTable) loads.push_back(InTurn(PreloadSe(name)));
  co_await RunAll(std::move(loads));
}

// Starts each load as a task of its own and then watches the handles; awaiting the loads in a row
// would run them one by one. An empty list ends at once.
Task<> BattleResourceManager::RunAll(std::vector<Task<>> loads) {
  std::vector<TaskHandle> running;
  for (Task<>& load : loads) running.push_back(Start(std::move(load)));
  co_await Until([&] { return std::ranges::all_of(running, &TaskHandle::IsEnded); });
}

// The counter belongs to the object, so PreloadBattleEffects and PreloadBattleSe share the limit:
// with eight loads running, a ninth waits until one of them ends.
Task<> BattleResourceManager::InTurn(Task<> load) {
  co_await Until([this] { return m_SimultaneousPreloadNum < kMaxSimultaneousPreloadNum; });
  ++m_SimultaneousPreloadNum;
  // Gives the slot back even if the load ends with an exception; otherwise the slot would be lost
  // to later loads.
  const Guard end([this] { --m_SimultaneousPreloadNum; });
  co_await load;
}

// Takes a key such as "3###Flip_On_Fire" and splits it into type "3" and name "Flip_On_Fire". The
// key has to contain the mark. An effect and its twin load in sequence within one slot.
Task<> BattleResourceManager::PreloadUnitEffect(std::string effectTypeName) {
  if (m_UnitEffectDic.contains(effectTypeName)) co_return;
  const size_t split = effectTypeName.find(kUnitEffectNameDescriptor);
  const std::string type = effectTypeName.substr(0, split);
  const std::string name = effectTypeName.substr(split + kUnitEffectNameDescriptor.size());
  const std::string path = Fill(kBattleEffectDataPath, type, name);
  const auto effect = co_await LoadUnitEffect(path);
  // Null is stored too, so a missing effect counts as done and is not asked for again until Clear.
  m_UnitEffectDic.emplace(effectTypeName, effect);
  if (!effect) BattleException::Throw("resource == null (effectName={0}, path={1})", name, path);
  if (!name.starts_with("Flip_")) co_return;

  // An enemy's direction takes the twin instead of mirroring it.
  const std::string twinName = GetFlipTwinName(name);
  const std::string twinPath = Fill(kBattleEffectDataPath, type, twinName);
  const auto twin = co_await LoadUnitEffect(twinPath);
  // The twin may have been noted under its own key and loaded meanwhile; emplace then keeps the
  // entry that is there, and pointers given out for it stay valid.
  m_UnitEffectDic.emplace(Fill(kUnitEffectNameFormat, type, twinName), twin);
  if (!twin) BattleException::Throw("flip resource == null (effectName={0}, path={1})", name, twinPath);
}

// Replaces the prefix and also later occurrences of it: "Flip_On_A_Flip_On_B" becomes
// "Flip_Off_A_Flip_Off_B". The search resumes behind the inserted text.
std::string BattleResourceManager::GetFlipTwinName(std::string effectName) {
  std::string_view from = "Flip_On_", to = "Flip_Off_";
  if (effectName.starts_with(to)) std::swap(from, to);
  if (!effectName.starts_with(from)) return "";
  for (size_t at = 0; (at = effectName.find(from, at)) != effectName.npos; at += to.size()) {
    effectName.replace(at, from.size(), to);
  }
  return effectName;
}

Task<> BattleResourceManager::PreloadSpecialBG(std::string specialBGName) {
  if (m_SpecialBGDic.contains(specialBGName)) co_return;
  // "SpecialBG" stands where an effect's type would, so backgrounds lie in a folder beside those
  // of the effects.
  const Sprite picture = co_await Load<Sprite>(Fill(kBattleEffectDataPath, "SpecialBG", specialBGName), ".png");
  m_SpecialBGDic[specialBGName] = picture.texture;
}

// SoundManager knows which sounds it holds, so no map is kept here.
Task<> BattleResourceManager::PreloadSe(std::string seName) {
  SoundManager& sound = *SoundManager::Instance();
  if (!sound.IsLoadSe(seName)) co_await sound.PreloadSe({seName});
}

// The map keeps ownership: the pointer is good until Clear or the end of this object, so don't
// hold it longer.
Node* BattleResourceManager::GetUnitEffect(std::string_view effectType, std::string_view effectName) const {
  return ValueOf(m_UnitEffectDic, Fill(kUnitEffectNameFormat, effectType, effectName)).get();
}

std::shared_ptr<Texture> BattleResourceManager::GetSpecialBG(const std::string& imageName) const {
  return ValueOf(m_SpecialBGDic, imageName);
}

}  // namespace Tessmoor::Rix::Battle

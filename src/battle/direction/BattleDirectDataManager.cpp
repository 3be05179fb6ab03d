/*
 * Reads the text of a direction into memory and writes it back. The loaders all pass through
 * CommonLoadDirectionData, which clears the old direction before it parses the new one. Timeline
 * settings go to GeneralDirectData.DirectionData and their actions to DirectionElementsList; both
 * lists share one index and must stay equally long. Writing goes the other way, timeline by
 * timeline, and CreateJson joins the results.
 */
#include "battle/direction/BattleDirectDataManager.h"

#include "battle/direction/BattleDirectionKey.h"
#include "battle/model/BattleException.h"
#include "battle/presentation/BattleResourceManager.h"
#include "engine/Files.h"

namespace Tessmoor::Rix::Battle::Direction {
namespace {

namespace Key = BattleDirectionKey;

/// Keys above the elements count when they merely hold the name.
bool Names(std::string_view key, std::string_view name) { return key.find(name) != key.npos; }

// Gives whole numbers a decimal part, so that 2 becomes "2.0"; 0.5 and forms with an exponent stay
// as they are.
std::string WriteReal(float value) {
  char digits[32];
  std::string text(digits, std::to_chars(digits, std::end(digits), value).ptr);
  return text.find_first_of(".e") == text.npos ? text + ".0" : text;
}

// Items must already be JSON text. The comma depends on text being empty, so the first item gets
// none, and no items give "[]".
std::string WriteArray(const std::vector<std::string>& items) {
  std::string text;
  for (const std::string& item : items) text += (text.empty() ? "" : ",") + item;
  return "[" + text + "]";
}

}  // namespace

// --- reading ---

Task<> BattleDirectDataManager::LoadDirectionData(int64_t mCharaId, RixDef::Skill::Kind kind) {
  co_await CommonLoadDirectionData(BattleResourceManager::Instance()->GetDirection(mCharaId, kind));
}

Task<> BattleDirectDataManager::LoadCoopDirectionData(int32_t coopDirectId) {
  co_await CommonLoadDirectionData(BattleResourceManager::Instance()->GetCoopDirection(coopDirectId));
}

Task<> BattleDirectDataManager::LoadEnemyCommandDirectionData(int32_t enemyCommandDirectId) {
  co_await CommonLoadDirectionData(BattleResourceManager::Instance()->GetEnemyCommandDirection(enemyCommandDirectId));
}

Task<> BattleDirectDataManager::LoadDirectionDataFromEditor(std::string ResourcePath) {
  std::string text;
  Resources::Text(ResourcePath, text);
  co_await CommonLoadDirectionData(std::move(text));
}

Task<> BattleDirectDataManager::CommonLoadDirectionData(std::string loadDirectionJson) {
  Reset();
  // With an empty text the direction stays cleared, so the preceding one can't play in its place.
  if (!loadDirectionJson.empty()) ReadDirectData(loadDirectionJson);
  co_await NextFrame();
}

void BattleDirectDataManager::Reset() {
  GeneralDirectData = {};
  DirectionElementsList.clear();
}

void BattleDirectDataManager::ReadDirectData(std::string_view text) {
  try {
    for (const auto& [key, value] : DirectionJson::Read(text).Members()) {
      // The tests run in this order, so a key that holds two of the names goes to the first that
      // matches.
      if (Names(key, Key::General::DirectVesion)) {
        GeneralDirectData.DirectVersion = value.String();
      } else if (Names(key, Key::General::BattleTarget)) {
        GeneralDirectData.BattleTarget = value.Int();
      } else if (Names(key, Key::General::DirectionData)) {
        SetDirectionData(value);
      }
    }
  } catch (const DirectionJson::Error& error) {
    BattleException::Throw("direction refused: {0}", error.what());
    // Values read before the error are already stored; clearing them keeps a half-read direction
    // from remaining.
    Reset();
  }
}

void BattleDirectDataManager::SetDirectionData(const DirectionJson& variants) {
  GeneralDirectData.DirectionData.clear();
  // Both lists restart together, since the size of this one serves as the index of the next
  // timeline below.
  DirectionElementsList.clear();
  for (const DirectionJson& variant : variants.Items()) {
    // SetDirectionChild lengthens the element list by one per call here, so the indices run 0, 1,
    // 2 and match the entries pushed.
    GeneralDirectData.DirectionData.push_back(SetDirectionChild(DirectionElementsList.size(), variant));
  }
}

BattleDirectionData BattleDirectDataManager::SetDirectionChild(size_t index, const DirectionJson& variant) {
  BattleDirectionData data;
  Elements elements;
  for (const auto& [key, value] : variant.Members()) {
    if (Names(key, Key::DirectionData::TotalTime)) {
      data.TotalTime = value.Real();
    } else if (Names(key, Key::DirectionData::DirectionSpeed)) {
      data.DirectionSpeed = value.Real();
    } else if (Names(key, Key::DirectionData::Elements)) {
      for (const DirectionJson& item : value.Items()) {
        // Caught per element, so one bad action costs only itself. An error in TotalTime,
        // DirectionSpeed or the list as a whole leaves this method and reaches the caller.
        try {
          using Element = Key::DirectionElementData;
          elements.push_back(
              {item[Element::StartTime].Real(), item[Element::ActionName].String(), item[Element::Parameter]});
        } catch (const DirectionJson::Error& error) {
          BattleException::Throw("direction element refused: {0}", error.what());
        }
      }
    }
  }
  // Grows but never shrinks: index 2 in a list of one makes three, with an empty timeline at 1,
  // while index 0 in a list of three leaves three.
  DirectionElementsList.resize(std::max(DirectionElementsList.size(), index + 1));
  // Stored only after the whole timeline has been read, so an error before this keeps the former
  // actions.
  DirectionElementsList[index] = std::move(elements);
  return data;
}

void BattleDirectDataManager::SetDirectChildJson(int32_t index, std::string_view text) {
  const BattleDirectionData data = SetDirectionChild(size_t(index), DirectionJson::Read(text));
  // Brings the settings to the length of the element list; timelines skipped on the way get the
  // defaults, time 0 and speed 1.
  GeneralDirectData.DirectionData.resize(DirectionElementsList.size());
  GeneralDirectData.DirectionData[size_t(index)] = data;
}

// --- writing ---

std::string BattleDirectDataManager::GetDirectionDirPath(int64_t mCharaId) {
  // This folder ends in a slash, while the two below do not; whoever appends a file name has to
  // allow for that.
  return Fill("AssetBundles/Character/{0}/commands/", mCharaId);
}
std::string BattleDirectDataManager::GetCoopDirectionDirPath(int32_t id) {
  return Fill("AssetBundles/CoopCommands/{0}", id);
}
std::string BattleDirectDataManager::GetEnemyCommandDirectionDirPath(int32_t id) {
  return Fill("AssetBundles/EnemyCommands/{0}", id);
}

std::string BattleDirectDataManager::CreateDirectChildJson(int32_t index, bool prettyPrint) const {
  // An index without a timeline raises std::out_of_range here, before any text is built.
  const BattleDirectionData& data = GeneralDirectData.DirectionData.at(size_t(index));
  // A copy, so sorting for the output leaves the order in memory alone.
  Elements elements = DirectionElementsList.at(size_t(index));
  // Stable, so actions that start at the same time keep their order: starts 1.5 (a), 0 (b), 1.5
  // (c) come out as b, a, c.
  std::ranges::stable_sort(elements, {}, &DirectionElement::StartTime);
  std::vector<std::string> items;
  for (const auto& [start, name, parameter] : elements) {
    if (name == Key::None::ActionName) continue;
    items.push_back(Fill(R"({"StartTime":{0},"ActionName":{1},"Parameter":{2}})", WriteReal(start),
                         DirectionJson::Quote(name), parameter.Write()));
  }
  // The assembled text is parsed again and written from the result, which lets prettyPrint shape
  // all of it and raises an error if a part is not valid.
  return DirectionJson::Read(Fill(R"({"TotalTime":{0},"DirectionSpeed":{1},"Elements":{2}})", WriteReal(data.TotalTime),
                                  WriteReal(data.DirectionSpeed), WriteArray(items)))
      .Write(prettyPrint);
}

std::string BattleDirectDataManager::CreateJson(bool prettyPrint) const {
  std::vector<std::string> variants;
  for (size_t i = 0; i < GeneralDirectData.DirectionData.size(); ++i) {
    // Compact in any case, because the complete text is laid out anew below.
    variants.push_back(CreateDirectChildJson(int32_t(i), false));
  }
  // The version key comes from the same constant that ReadDirectData looks for, so the output can
  // be read back.
  return DirectionJson::Read(Fill(R"({"{0}":{1},"BattleTarget":{2},"DirectionData":{3}})", Key::General::DirectVesion,
                                  DirectionJson::Quote(GeneralDirectData.DirectVersion), GeneralDirectData.BattleTarget,
                                  WriteArray(variants)))
      .Write(prettyPrint);
}

void BattleDirectDataManager::SaveDirectionJsonFile(const std::string& path, std::string_view text) {
  Files::Write(path, text);
}

}  // namespace Tessmoor::Rix::Battle::Direction

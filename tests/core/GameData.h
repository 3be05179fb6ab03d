/*
 * Gives the core tests a small world with the table, player and item managers and fills each
 * master table from the sample JSON before a test starts. Player data stays empty until a test
 * enters some, and Replace exchanges the rows of a single table afterwards.
 */
#pragma once
// The sample tables and a player's start account in memory.
#include <fstream>
#include <sstream>

#include "core/master/MasterDataManager.h"
#include "core/player/DataManager.h"
#include "core/player/PlayerUnit.h"
#include "core/player/UserItemManager.h"

namespace Tessmoor::Rix {

// A file that can't be opened gives an empty text, not an error.
inline std::string ReadSample(const std::string& name) {
  std::ifstream file(SOURCE_FOLDER "/localserver/data/" + name);
  std::ostringstream text;
  text << file.rdbuf();
  return text.str();
}

class GameDataTest : public testing::Test {
 protected:
  // Stands first because members are initialised in this order, and the nodes below need a world.
  World world;
  MasterDataManager& tables = Node::Make("MasterDataManager").Add<MasterDataManager>();
  DataManager& player = Node::Make("DataManager").Add<DataManager>();
  UserItemManager& items = Node::Make("UserItemManager").Add<UserItemManager>();

  void SetUp() override {
    for (MasterTableBase* table : tables.Tables()) {
      ASSERT_TRUE(table->ReadJson(ReadSample("master/" + std::string(table->name) + ".json"))) << table->name;
    }
  }

  /// Other rows for one table.
  void Replace(std::string_view table, std::string_view json) {
    // ASSERT leaves only this helper on failure; the calling test goes on.
    ASSERT_TRUE(tables.FindTable(table)->ReadJson(json)) << json;
  }

  std::shared_ptr<Data::PlayerUnit> MakeUnit(Data::T_Unit row) {
    auto unit = std::make_shared<Data::PlayerUnit>();
    // The row belongs to this unit alone, and the unit isn't entered in the player's list.
    unit->SetupData(std::make_shared<Data::T_Unit>(std::move(row)));
    unit->UpdateItem();
    return unit;
  }
};

}  // namespace Tessmoor::Rix

// Lets a new player go through the sample world, and prints how battles at every stage go: one JSON object a line.
// tools/balance makes its tables of that.
#include <iostream>

#include "bench/balance/Traveller.h"
#include "core/definitions/RixDef.h"

using namespace Tessmoor::Rix;
using LocalServer::StageRow;

/// After so many more battles of the story somebody returns for the crowns that were too hard.
constexpr size_t kReturn = 5;

/// balance days MINUTES LUCK DAYS [repeats]: how somebody grows who plays so many minutes a day.
void Live(int32_t minutes, uint32_t luck, int32_t days, bool repeats) {
  Traveller traveller({.repeats = repeats, .luck = luck});
  for (int32_t day = 0; day < days; ++day) {
    const std::string standing = ToJson(traveller.Live(minutes));
    std::cout << "day\t" << standing << std::endl;
  }
}

/// balance WHO LUCK BATTLES [LAST [story]]: WHO is "raised", "thrifty" (who never summons) or "first" (who does nothing
/// for the party), LAST the stage up to which the story is followed.
int main(int argc, char** argv) {
  const std::string who = argc > 1 ? argv[1] : "raised";
  const auto number = [&](int i, int otherwise) { return argc > i ? std::atoi(argv[i]) : otherwise; };
  if (who == "days") return Live(number(2, 40), uint32_t(number(3, 1)), number(4, 60), argc > 5), 0;
  const int battles = number(3, 10), last = number(4, 99999999);
  const bool summons = who == "raised", isStoryAll = argc > 5 && argv[5] == std::string("story");
  Traveller traveller({.raises = who != "first", .summons = summons, .luck = uint32_t(number(2, 1))});
  const auto tryOut = [&](const StageRow& stage, const std::string& name) {
    const std::string visit = ToJson(traveller.Try(stage, battles));  // warnings are printed meanwhile
    std::cout << name << "\t" << visit << std::endl;
  };
  const std::vector<StageRow> stages = traveller.Stages();
  const auto isStory = [](const StageRow& stage) { return stage.quest_kind == RixDef::Quest::kKindStory; };
  // Who has finished a chapter of the story looks into the other quests.
  const auto lookAround = [&](int32_t chapter) {
    using enum Quest::QuestMapKind;
    traveller.OpenAll();
    for (const StageRow& stage : stages) {
      const auto kind = Quest::QuestMapKind(stage.quest_kind);
      if (kind == Chara || kind == Guerrilla || kind == Infinite || kind == Event || kind == Collabo) {
        tryOut(stage, "after" + std::to_string(chapter));
      }
    }
  };
  std::vector<StageRow> fought;
  for (size_t i = 0; i < stages.size() && isStory(stages[i]) && stages[i].id <= last; ++i) {
    if (!stages[i].is_story_only) {
      tryOut(stages[i], who);
      if (summons && fought.size() >= kReturn) tryOut(fought[fought.size() - kReturn], "again");
      fought.push_back(stages[i]);
    }
    const int32_t risen = traveller.Pass(stages[i]);
    if (summons) std::cout << "risen\t" << Fill(R"({"stage":{0},"units":{1}})", stages[i].id, risen) << std::endl;
    const int32_t chapter = stages[i].id / 10000 % 1000;
    if (summons && !isStoryAll && stages[i + 1].id / 10000 % 1000 != chapter) lookAround(chapter);
  }
  if (!summons || last < 99999999) return 0;
  // Behind the story's end the guild's quests take its place.
  traveller.OpenAll();
  for (const StageRow& stage : stages) {
    if (Quest::QuestMapKind(stage.quest_kind) == Quest::QuestMapKind::Guerrilla) traveller.Pass(stage);
  }
  for (size_t i = fought.size() - kReturn; i < fought.size(); ++i) tryOut(fought[i], "again");
}

// The archive: what a player has cleared, read, met and owned. Only the marks of read entries are its own.
#include "localserver/Archive.h"

#include "archive/ArchiveRecords.h"
#include "base/Record.h"
#include "core/definitions/RixDefSkill.h"
#include "localserver/Master.h"
#include "localserver/Players.h"
#include "localserver/Progress.h"
#include "localserver/QuestKinds.h"
#include "localserver/Server.h"
#include "localserver/Story.h"

namespace LocalServer {

using namespace Archive;

// Each comes when its stage is cleared; 0 is from the start.
struct SampleClanStory {
  int32_t stage = 0;
  ClanStoryBook::MClanStory entry;
};
// A history has two ways in: HistoriesOf offers it when its stage is past or when the player owns
// its character. A term has the stage alone.
struct SampleHistory {
  int32_t stage = 0;
  StoryChara::StoryCharaData entry;
};
struct SampleTerm {
  int32_t stage = 0;
  Term::TermData entry;
};
struct SampleOtherStory {
  bool onceRead = false;  // else it is there from the start
  OtherStoryBook::MArchiveOtherStory entry;
};
// The whole of archive.json. Books takes the first row of that file, so it must hold at least one,
// and further rows would go unread.
struct SampleArchive {
  std::vector<MainStoryBook::MArchiveMainStoryHistory> chronicle;
  std::vector<SampleClanStory> clanStories;
  std::vector<ClanStoryBook::MClanStoryHistory> clanChronicle;
  std::vector<SampleOtherStory> otherStories;
  std::vector<SampleHistory> histories;
  std::vector<SampleTerm> terms;
};

// Keeps the ids that have been read, not the new ones. So an entry that becomes available later
// counts as new without anything being written for it.
struct ReadEntries {
  static constexpr char kKeptAs[] = "archive";
  std::vector<int32_t> histories, terms;
};

}  // namespace LocalServer

// An explicit instantiation has to stand in a namespace that encloses the template's own, which is
// why LocalServer is closed before it and opened again after it.
template struct Tessmoor::Rix::Describes<LocalServer::SampleArchive, LocalServer::ReadEntries>;

namespace LocalServer {
namespace {

using StoryChara::StoryCharaData;
using Term::TermData;

const SampleArchive& Books(const State& state) { return Sample<SampleArchive>(state, "archive.json").front(); }
// Stage 0 passes without a look at the account, so entries that leave their stage at 0 are there
// for a new player too.
bool IsPast(Owner owner, int32_t stageId) { return stageId == 0 || IsCleared(owner.account, stageId); }

// --- stories ---

Answer GetMainStories(Call& call) {
  MainStoryBook::MainStoryData book;
  // Drops an id only when it equals the last one added. That is enough while the stages of one
  // episode, and the episodes of one chapter, are neighbours in the table: 1, 1, 2 gives 1, 2, but
  // 1, 2, 1 would keep both ones.
  const auto add = [](std::vector<int32_t>& ids, int32_t id) {
    if (ids.empty() || ids.back() != id) ids.push_back(id);
  };
  for (const StageRow& stage : Master<StageRow>(call.state)) {
    // A chapter or an episode gets into the book through its first cleared stage, so one without a
    // cleared stage is missing from the lists.
    if (stage.quest_kind != RixDef::Quest::kKindStory || !IsPast(call, stage.id)) continue;
    add(book.MQuestChapterId,
        Master<Data::M_quest_episode>(call.state).At(stage.m_quest_episode_id).m_quest_chapter_id);
    add(book.MQuestEpisodeId, stage.m_quest_episode_id);
    add(book.MQuestStageId, stage.id);
  }
  for (const auto& line : Books(call.state).chronicle) {
    if (IsPast(call, line.m_quest_stage_id)) book.MArchiveMainStoryHistory.push_back(line);
  }
  return Answer::Of(book);
}

Answer GetClanStories(Call& call) {
  if (!IsOpen(*call.account, Data::LiberationType::Clan)) return Answer::Refuse("クランはまだ解放されていません");
  ClanStoryBook::ClanStoryData book;
  for (const SampleClanStory& story : Books(call.state).clanStories) {
    if (IsPast(call, story.stage)) book.MClanStory.push_back(story.entry);
  }
  for (const auto& line : Books(call.state).clanChronicle) {
    // A line of the chronicle shows only together with its story. The stories must therefore be
    // gathered before this loop runs.
    if (std::ranges::count(book.MClanStory, line.m_clan_story_id, &ClanStoryBook::MClanStory::id)) {
      book.MClanStoryHistory.push_back(line);
    }
  }
  return Answer::Of(book);
}

Answer GetOtherStories(Call& call) {
  OtherStoryBook::OtherStoryData book;
  for (const SampleOtherStory& story : Books(call.state).otherStories) {
    // A story with onceRead is listed after it has been read somewhere else; the archive is not
    // the place where it is first offered.
    if (!story.onceRead || HasRead(*call.account, story.entry.storyId))
      book.m_archive_other_story_arr.push_back(story.entry);
  }
  return Answer::Of(book);
}

Answer GetCharaStories(Call& call) {
  std::vector<CharaStoryBook::CharaStoryBookData> charas;
  for (const StageRow& stage : Master<StageRow>(call.state)) {
    // The story before the stage decides: without one the stage is left out, even if it has a
    // story after it.
    if (stage.quest_kind != RixDef::Quest::kKindChara || stage.before_story_id == 0) continue;
    // A new group starts when the character differs from that of the last group. Rows of one
    // character must be neighbours, or the character would be listed twice.
    if (charas.empty() || charas.back().mCharaId != stage.m_chara_id) charas.push_back({stage.m_chara_id});
    // The state belongs to the stage, so both parts of its story open together. The suffixes are
    // added only when there are two parts to tell apart; a single story shows the bare title.
    const bool isCleared = IsPast(call, stage.id), hasBoth = stage.after_story_id != 0;
    const auto add = [&](int32_t story, const char* part) {
      charas.back().storyList.push_back({story, stage.title + (hasBoth ? part : ""), isCleared});
      // The bool counts as 0 or 1 for each part, so a cleared stage with two parts adds 2 to the
      // number.
      charas.back().clearedStoryNum += isCleared;
    };
    add(stage.before_story_id, "　前編");
    if (hasBoth) add(stage.after_story_id, "　後編");
  }
  return Answer::Of(charas);
}

// --- histories and terms ---

std::vector<StoryCharaData> HistoriesOf(Owner owner) {
  // Read through a const account, because listing the entries must not change the marks. Only Mark
  // writes them.
  const auto& read = std::as_const(owner.account).kept.Get<ReadEntries>().histories;
  std::vector<StoryCharaData> met;
  for (const auto& [stage, entry] : Books(owner.state).histories) {
    // Either way is enough: a character who was won before the stage was cleared has a history
    // already, and so has one met in a cleared stage but not owned.
    if (!IsPast(owner, stage) && !OwnsChara(owner, entry.mCharaId)) continue;
    // The flag is set on the copy in the list. Whatever archive.json has in newFlg is overwritten,
    // and the shared sample stays as it is.
    met.emplace_back(entry).newFlg = !std::ranges::count(read, entry.mArchiveStoryCharaId);
  }
  return met;
}

std::vector<TermData> TermsOf(Owner owner) {
  const auto& read = std::as_const(owner.account).kept.Get<ReadEntries>().terms;
  std::vector<TermData> known;
  for (const auto& [stage, entry] : Books(owner.state).terms) {
    if (IsPast(owner, stage)) known.emplace_back(entry).newFlg = !std::ranges::count(read, entry.mArchiveTermId);
  }
  return known;
}

// Builds both lists anew instead of keeping a flag, so the marks agree with what the lists
// themselves would show. One new entry is enough to set its mark.
Answer GetMarks(Call& call) {
  return Answer::Of(Top::TopData{std::ranges::any_of(HistoriesOf(call), &StoryCharaData::newFlg),
                                 std::ranges::any_of(TermsOf(call), &TermData::newFlg)});
}

// Shared by histories and terms. The id is erased first and then added at most once, so a repeated
// request does not make the list grow. With 3, 5 kept, reading 5 gives 3, 5 again, and marking 5
// as new leaves 3.
Answer Mark(std::vector<int32_t>& read, int32_t id, bool isOffered, bool isNew) {
  if (!isOffered) return Answer::Refuse("この項目はまだ読めません");
  std::erase(read, id);
  if (!isNew) read.push_back(id);
  return {};
}

Answer ReadHistory(Call& call) {
  const auto [id, isNew] = call.Need<StoryChara::StoryCharaUpdateNewFlgParam>();
  // Looks in the same list that the player is shown, so an id that is unknown or still locked is
  // refused before any mark changes.
  const bool isOffered = std::ranges::count(HistoriesOf(call), id, &StoryCharaData::mArchiveStoryCharaId);
  return Mark(call.account->kept.Get<ReadEntries>().histories, id, isOffered, isNew);
}

Answer ReadTerm(Call& call) {
  const auto [id, isNew] = call.Need<Term::TermUpdateNewFlgParam>();
  const bool isOffered = std::ranges::count(TermsOf(call), id, &TermData::mArchiveTermId);
  return Mark(call.account->kept.Get<ReadEntries>().terms, id, isOffered, isNew);
}

// --- directions ---

/// A character's own four skills, then what it does with special partners.
Answer GetDirections(Call& call) {
  // The index ties three things together: these names, the order of command_skill_ids and the
  // kinds that count up from ActiveNormal. Changing the order of one means changing the others.
  constexpr std::array kKindNames = {"通常攻撃", "特技1", "特技2", "奥義"};
  const Data::M_chara* chara = Master<Data::M_chara>(call.state).Find(call.Need<ConfirmDirect::Request>().m_chara_id);
  if (!chara) return Answer::Http(400);
  // Ownership goes by base_id while the request names a row of M_chara, so rows that share a base
  // are open as soon as the base character is owned.
  if (!OwnsChara(call, chara->base_id)) return Answer::Refuse("このキャラクターはまだ仲間になっていません");

  std::vector<ConfirmDirect::ConfirmDirectData> list;
  // The smaller of the two sizes is the limit: a character with three skills gets three entries,
  // and a fifth skill would have no name here.
  for (size_t i = 0; i < std::min(kKindNames.size(), chara->command_skill_ids.size()); ++i) {
    const auto& skill = Master<Data::M_skill_active>(call.state).At(chara->command_skill_ids[i]);
    list.push_back({int32_t(RixDef::Skill::Kind::ActiveNormal) + int32_t(i),
                    Fill("{0}「{1}」", kKindNames[i], skill.name), skill.name, skill.nameRuby});
  }
  for (const auto& coop : Master<Data::M_special_coopskill>(call.state)) {
    // The pair is stored once, with the character on either side. For a pair 7 and 9, asking for 7
    // leads and finds partner 9; asking for 9 does not lead and finds partner 7.
    const bool leads = coop.m_chara_id_1 == chara->id;
    if (!leads && coop.m_chara_id_2 != chara->id) continue;
    const Data::M_chara& partner = Master<Data::M_chara>(call.state).At(leads ? coop.m_chara_id_2 : coop.m_chara_id_1);
    if (partner.IsClassChange()) continue;  // the same direction again
    list.push_back({coop.direct_id, Fill("協力技「{0}」", coop.skillname), coop.skillname, coop.skillname_ruby, true,
                    partner.id, leads});
  }
  return Answer::Of(ConfirmDirect::Response{list});
}

// Marks the side stories read whether or not they need it, then clears stages numbered up to 2 for
// owned characters. A third stage stays open, so such a player has both cleared and uncleared
// character stories.
void BecomeReader(Owner owner) {
  for (const SampleOtherStory& story : Books(owner.state).otherStories) SetRead(owner.account, story.entry.storyId);
  for (const StageRow& stage : Master<StageRow>(owner.state)) {
    const bool isChara = stage.quest_kind == RixDef::Quest::kKindChara;
    if (isChara && stage.no <= 2 && OwnsChara(owner, stage.m_chara_id)) SetCleared(owner.account, stage.id);
  }
}

}  // namespace

int32_t UntoldClanStory(Owner owner) {
  if (!IsOpen(owner.account, Data::LiberationType::Clan)) return 0;
  for (const auto& [stage, entry] : Books(owner.state).clanStories) {
    // The order of the rows in archive.json decides which story is told first. The result is the
    // id of the story to play, not the id of the archive's entry.
    if (IsPast(owner, stage) && !HasRead(owner.account, entry.m_story_id)) return entry.m_story_id;
  }
  return 0;
}

void AddArchive(Server& server) {
  server.Add("archive/get", Access::Player, GetMarks);
  server.Add("archive/get_main_story_list", Access::Player, GetMainStories);
  server.Add("archive/get_clan_story_list", Access::Player, GetClanStories);
  server.Add("archive/get_other_story_list", Access::Player, GetOtherStories);
  server.Add("archive/get_chara_story_list", Access::Player, GetCharaStories);
  server.Add("archive/get_story_chara_list", Access::Player, [](Call& call) { return Answer::Of(HistoriesOf(call)); });
  server.Add("archive/read_story_chara", Access::Player, ReadHistory);
  server.Add("archive/get_term_list", Access::Player, [](Call& call) { return Answer::Of(TermsOf(call)); });
  server.Add("archive/read_term", Access::Player, ReadTerm);
  server.Add("archive/get_confirm_direct_list", Access::Player, GetDirections);
  // Marks the clan stories read without regard to their stages, so that UntoldClanStory has none
  // left to offer to this player.
  server.AddToStart("veteran", [](Owner owner) {
    for (const SampleClanStory& story : Books(owner.state).clanStories) SetRead(owner.account, story.entry.m_story_id);
  });
  server.AddStart("reader", "has read the side stories, and two of each owned character", "veteran", BecomeReader);
}

}  // namespace LocalServer

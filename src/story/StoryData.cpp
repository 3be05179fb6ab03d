/*
 * Collects the character ids used by one line or by a whole story, each once and in order of first
 * appearance. It also instantiates the descriptions of the story's record types.
 */
#include "core/records/StoryData.h"

#include "base/Record.h"
#include "story/PlayStoryUtility.h"
#include "story/StoryMenuData.h"
#include "story/StoryPrepareData.h"

namespace Tessmoor::Rix {

using namespace PlayStory;

template struct Describes<StoryData, StillAnimationEvent, PlayStoryUtility::DataGetter::Request,
                          PlayStoryUtility::DataGetter::Response, Story::StoryPrepareData, Archive::StoryMenuData>;

static void AddNew(std::vector<int64_t>& ids, const StoryLineData& line) {
  for (const CharaData& chara : line.charaData) {
    if (!std::ranges::count(ids, chara.id)) ids.push_back(chara.id);
  }
}

std::vector<int64_t> StoryLineData::GetCharaID() const {
  std::vector<int64_t> ids;
  AddNew(ids, *this);
  return ids;
}

// Lines with the ids 1, 2 and then 2, 3 give 1, 2, 3. An id of 0 is not filtered out.
std::vector<int64_t> StoryData::GetUniqueMCharaIds() const {
  std::vector<int64_t> ids;
  for (const StoryLineData& line : storyLineData) AddNew(ids, line);
  return ids;
}

}  // namespace Tessmoor::Rix

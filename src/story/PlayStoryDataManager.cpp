/*
 * Hands a story from its caller to the screen that plays it, by way of the record under
 * `KEY_STORY_DATA`, and reports it to the server as read. `SetData` must come before the screen's
 * `LoadData`.
 */
#include "story/PlayStoryDataManager.h"

#include "base/Record.h"
#include "net/HttpManager.h"
#include "net/Url.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix {

template struct Describes<PlayStory::PlayStoryDataManager::Read::Request>;

namespace PlayStory {

void PlayStoryDataManager::SetData(const PlayStory::StoryData& storyData) {
  SaveDataManager::Instance()->TmpSave(SaveKeys::KEY_STORY_DATA, storyData);
}

bool PlayStoryDataManager::LoadData() {
  auto loaded = SaveDataManager::Instance()->TmpLoad<PlayStory::StoryData>(SaveKeys::KEY_STORY_DATA);
  // A missing record also empties `StoryData`, so no former story stays behind.
  StoryData = loaded.value_or(PlayStory::StoryData());
  return loaded.has_value();
}

Task<> PlayStoryDataManager::Read::WWW(Request request) {
  auto con = Connection::Make(Data::Url::Story::ReadStoryUrl);
  con->SetSendData(request);
  co_await HttpManager::Instance()->WWW(con);
}

}  // namespace PlayStory
}  // namespace Tessmoor::Rix

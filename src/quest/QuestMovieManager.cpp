/*
 * Decides whether the film of a chapter plays, using a list of watched chapter ids in the local
 * store. An unforced film is marked there and reported to the server before it starts.
 */
#include "quest/QuestMovieManager.h"

#include "net/HttpManager.h"
#include "net/Url.h"
#include "quest/QuestRecords.h"

namespace Tessmoor::Rix::Quest {

bool QuestMovieManager::ShowMovie(int32_t chapterId, bool forcePlay) {
  m_IsPlayed = false;
  // A forced film skips all of this: the list is neither read nor changed, and nothing is sent.
  if (!forcePlay) {
    // This check also marks the chapter, so a second unforced call returns false even if the first
    // film was broken off.
    if (isPlayedMovie(chapterId)) return false;
    Start(SetAlreadyRead(chapterId));
  }
  MovieBaseManager::ShowMovie(chapterId);
  return true;
}

bool QuestMovieManager::IsWatched(int32_t chapterId) {
  SaveDataManager& store = *SaveDataManager::Instance();
  return std::ranges::count(store.BinaryLoad<std::vector<int32_t>>(SaveKeys::KEY_BINARY_CACHE_INTERMISSION), chapterId);
}

bool QuestMovieManager::MarkWatched(const std::vector<int32_t>& chapterIds) {
  SaveDataManager& store = *SaveDataManager::Instance();
  auto watched = store.BinaryLoad<std::vector<int32_t>>(SaveKeys::KEY_BINARY_CACHE_INTERMISSION);
  const size_t before = watched.size();
  for (int32_t id : chapterIds) {
    if (!std::ranges::count(watched, id)) watched.push_back(id);
  }
  // With {1, 2} stored, {2, 3, 3} adds 3 once, saves and returns true; {2} adds nothing and skips
  // the write.
  if (watched.size() == before) return false;
  store.BinarySave(SaveKeys::KEY_BINARY_CACHE_INTERMISSION, watched);
  return true;
}

Task<> QuestMovieManager::SetAlreadyRead(int32_t chapterId) {
  auto con = Connection::Make(Data::Url::Quest::Story::SetAlreadyReadIntermissionUrl);
  con->SetSendData(IntermissionRequest{chapterId});
  co_await HttpManager::Instance()->WWW(con);
}

}  // namespace Tessmoor::Rix::Quest

/*
 * Asks the quest's and the first-run movie managers, either of which may be absent, whether a film
 * plays, and passes the wish to skip on to one of them.
 */
#include "media/MovieUtility.h"

#include "quest/QuestMovieManager.h"
#include "shell/firstrun/FirstMoviePlayManager.h"

namespace Tessmoor::Rix {

using FirstMovie::FirstMoviePlayManager;
using Quest::QuestMovieManager;

bool MovieUtility::IsPlayingMovie() {
  const QuestMovieManager* quest = QuestMovieManager::Instance();
  const FirstMoviePlayManager* first = FirstMoviePlayManager::Instance();
  return (quest && quest->m_PlayMovie) || (first && first->m_PlayMovie);
}

void MovieUtility::SkipConf() {
  if (QuestMovieManager* quest = QuestMovieManager::Instance()) {
    quest->SkipConf();
  } else if (FirstMoviePlayManager* first = FirstMoviePlayManager::Instance()) {
    first->SkipConf();
  }
}

}  // namespace Tessmoor::Rix

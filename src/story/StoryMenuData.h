#pragma once
#include "base/Codec.h"

namespace Tessmoor::Rix::Archive {

/// A story of a book and its neighbours; 0 for none.
struct StoryIds {
  int32_t m_CurrentStoryId = 0;
  int32_t m_PrevStoryId = 0;
  int32_t m_NextStoryId = 0;
};

/// The book from which a story is read again. It lies in the temporary store as long as the player reads.
struct StoryMenuData {
  std::string m_SceneName;
  int32_t m_Position = 0;
  std::vector<StoryIds> m_StoryIdsList;
};

}  // namespace Tessmoor::Rix::Archive

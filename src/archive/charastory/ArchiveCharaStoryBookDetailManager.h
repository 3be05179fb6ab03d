/*
 * Divides the screen of one character's stories into a controller that drives its start, a data
 * manager that holds the chosen character, and a manager that builds what is seen. The buttons
 * know only their story's id and ask the data manager for the rest.
 */
#pragma once
#include "app/SceneBaseManager.h"
#include "archive/ArchiveRecords.h"

namespace Tessmoor::Rix {
// The .cpp includes the full types, and the constructors of the classes that hold them are defined
// there too.
class ButtonExtension;
class CharactorImage;
}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::Archive::CharaStoryBookDetail {

/// What the list has handed over.
class ArchiveCharaStoryBookDetailDataManager : public SingletonComponent<ArchiveCharaStoryBookDetailDataManager> {
 public:
  void Init();
  // Empty until Init has run, so test it before the first use.
  const std::optional<CharaStoryBook::CharaStoryBookData>& selectedCharaStoryBookData() const {
    return m_SelectedCharaStoryBookData;
  }

 private:
  std::optional<CharaStoryBook::CharaStoryBookData> m_SelectedCharaStoryBookData;
};

/// One of the character's stories; it can be pressed when it is cleared.
class StoryBtn : public Component {
 public:
  StoryBtn();
  void Setup(const CharaStoryBook::StoryListItem& item);

 private:
  void OnTap();
  void setupStoryMenuData();

  Child<ButtonExtension> m_Button{this, ""};
  Child<Text> m_Text{this, "Text"};
  Child<Node> m_Lock{this, "Lock"};
  // Kept for the tap, which comes long after Setup's item was passed in.
  int32_t m_StoryId = 0;
};

class ArchiveCharaStoryBookDetailController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
};

/// One character with its stories.
class ArchiveCharaStoryBookDetailManager : public SceneBaseManager<ArchiveCharaStoryBookDetailManager> {
 public:
  ArchiveCharaStoryBookDetailManager();
  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override;

 private:
  Task<> setupDetail();
  void setupStoryButtons();
  Task<> setupStandImage();

  Child<Node> m_BtnList{this, "MainCamera/MainCanvas/StoryBtnList"};
  // The template stands in the same list that takes its copies.
  Child<Node> m_StoryBtnPrefab{this, "MainCamera/MainCanvas/StoryBtnList/StoryBtn"};
  Child<CharactorImage> m_CharactorImage{this, "MainCamera/MainCanvas/CharactorImage"};
};

}  // namespace Tessmoor::Rix::Archive::CharaStoryBookDetail

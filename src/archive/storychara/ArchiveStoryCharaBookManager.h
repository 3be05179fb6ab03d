/*
 * Holds the character records in one singleton and declares the node, menu, controller and screen
 * that present them. Records go one way: from the singleton's list into the nodes, and from a
 * tapped node through the screen's ShowModal into the dialog. In a node, storing and displaying
 * are separate steps, so SetData has to come before UpdateItem.
 */
#pragma once
#include "app/SceneBaseManager.h"
#include "archive/ArchiveScreen.h"
#include "archive/EntryMenu.h"
#include "archive/storychara/ArchiveStoryCharaBookModal.h"

namespace Tessmoor::Rix {
class PageCharaObject;
}

namespace Tessmoor::Rix::Archive::StoryChara {

/// The histories of those whom the player has met, in the server's order.
class ArchiveStoryCharaDataManager : public SingletonComponent<ArchiveStoryCharaDataManager> {
 public:
  using StoryCharaUpdateNewFlgParam = StoryChara::StoryCharaUpdateNewFlgParam;

  Task<> GetStoryCharaData();
  // Sends the id and leaves m_StoryCharaList as it is, so the stored record keeps its newFlg until
  // the next fetch.
  static Task<> UpdateStoryCharaNewFlg(int32_t archive_story_chara_id);
  // The reference leads into the singleton, and a fetch replaces the contents. Do not keep
  // references to single records across GetStoryCharaData.
  const std::vector<StoryCharaData>& storyCharaList() const { return m_StoryCharaList; }

 private:
  std::vector<StoryCharaData> m_StoryCharaList;
};

/// A character's name, marked until it is first opened.
class CharaBtnNode : public Component {
 public:
  static constexpr char kPrefabPath[] = "Scroll View/Viewport/Content/CharaBtnNode";

  CharaBtnNode();
  // Keeps a copy, so clearing newFlg on a tap changes this node's record and not the one in the
  // data manager.
  void SetData(const StoryCharaData& data) { m_Data = data; }
  void Setup();
  void UpdateItem() { m_NameText->SetText(m_Data.name); }
  void ResetItem() { SetNewIcon(false); }
  void SetNewIcon(bool flag) { m_NewImage->SetActive(flag); }
  // OnTap relies on this to decide whether the read report is still due, so hiding the icon early
  // would suppress the report.
  bool IsOnNewIcon() const { return m_NewImage->IsActiveSelf(); }

 private:
  void OnTap();

  Child<ButtonExtension> m_Button{this, ""};
  Child<Text> m_NameText{this, "Text"};
  Child<Node> m_NewImage{this, "NewImage"};
  StoryCharaData m_Data;
};

class CharaStoryBookMenuObject : public EntryMenu<CharaBtnNode> {
 public:
  void Setup();
};

class ArchiveStoryCharaBookController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
};

/// The book of histories: names beside the guide.
class ArchiveStoryCharaBookManager : public SceneBaseManager<ArchiveStoryCharaBookManager> {
 public:
  ArchiveStoryCharaBookManager();
  void Init() override;
  Task<> Setup();
  void ShowModal(const StoryCharaData& data);
  static void OnBackButton() { ArchiveScreen::Close(); }

 private:
  Child<CharaStoryBookMenuObject> m_CharaStoryBookMenuObject{this, "MainCamera/MainCanvas/Lists"};
  Child<PageCharaObject> m_PageCharaObject{this, "MainCamera/MainCanvas/Guide/PageCharaObject"};
  // Lies under the modal camera's canvas, apart from the list and the guide under the main camera.
  Child<ArchiveStoryCharaBookModal> m_ArchiveStoryCharaBookModal{
      this, "ModalCamera/ModalCanvas/OverlayImage/ArchiveStoryCharaBookModal"};
};

}  // namespace Tessmoor::Rix::Archive::StoryChara

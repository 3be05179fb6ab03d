/*
 * Declares the shared list of terms, the folding node for one term, and the menu, controller and
 * screen around them. Terms pass from the list into the nodes as copies, and a node sends back
 * only an id and a flag. Opening and closing both end in the node's SetOpen.
 */
#pragma once
#include "app/SceneBaseManager.h"
#include "archive/ArchiveRecords.h"
#include "archive/ArchiveScreen.h"
#include "archive/EntryMenu.h"

namespace Tessmoor::Rix {
class ButtonExtension;
}

namespace Tessmoor::Rix::Archive::Term {

/// The terms that the player has come across, in the server's order.
class ArchiveTermDataManager : public SingletonComponent<ArchiveTermDataManager> {
 public:
  using TermUpdateNewFlgParam = Term::TermUpdateNewFlgParam;

  Task<> Setup() { return GetTermData(); }
  Task<> GetTermData();
  static Task<> UpdateTermNewFlg(int32_t term_id, bool is_new_flg);

  // Replaced as a whole when a fetch succeeds and kept when it fails, so references into it must
  // not be held across GetTermData.
  std::vector<TermData> TermList;
};

/// A term whose text unfolds below its title. It is marked until it is first opened.
class TermNode : public Component {
 public:
  static constexpr char kPrefabPath[] = "Scroll View/Viewport/Content/TermNode";

  TermNode();
  // Goes through SetOpen so that the flag and the nodes agree from the start, whatever state the
  // template was in.
  void Init() { SetOpen(false); }
  // Only stores the copy; the texts change with UpdateItem.
  void SetData(const TermData& data) { m_Data = data; }
  void Setup();
  void UpdateItem();
  void SetNewIcon(bool is_new) { m_NewIcon->SetActive(is_new); }
  void OnOpenButton();
  // Does not touch the mark, which OnOpenButton has already cleared.
  void OnCloseButton() { SetOpen(false); }

 private:
  void SetOpen(bool isOpen);

  Child<ButtonExtension> m_OpenAndCloseButton{this, ""};
  Child<Text> m_TitleText{this, "TitleText"};
  Child<Node> m_NewIcon{this, "TitleText/NewIcon"};
  Child<Text> m_TitleSpaceText{this, "TitleSpaceText"};
  Child<Text> m_BodyText{this, "BodyText"};
  Child<Node> m_FooterSpaceObject{this, "FooterSpace"};
  // Lies inside FooterSpace, so it can be reached only while the term is open.
  Child<ButtonExtension> m_CloseButton{this, "FooterSpace/LineImage/CloseButton"};
  TermData m_Data;
  // Changed by SetOpen alone; the toggle button chooses its action by it.
  bool m_OpenFlg = false;
};

class TermMenuObject : public EntryMenu<TermNode> {
 public:
  void Setup();
};

class ArchiveTermController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
};

/// The glossary.
class ArchiveTermManager : public SceneBaseManager<ArchiveTermManager> {
 public:
  ArchiveTermManager();
  void Init() override;
  Task<> Setup();
  static void OnBackButton() { ArchiveScreen::Close(); }

 private:
  Child<TermMenuObject> termMenuObject{this, "MainCamera/MainCanvas/TermMenuObject"};
};

}  // namespace Tessmoor::Rix::Archive::Term

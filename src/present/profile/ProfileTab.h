/*
 * Two tabs of the profile screen, and the row component that holds one Record with its label and
 * score texts. A tab is shown or hidden by switching its canvas, which leaves the node itself
 * active. The first tab keeps its own ProfileData and handles typed text in tasks; the second
 * takes its records one at a time through AddNode.
 */
#pragma once
#include "engine/ui/Canvas.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "present/profile/ProfileDataManager.h"
#include "ui/BaseTabContent.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix::Profile {

/// Who the player is. On the own profile the name and the comment can be edited.
class ProfileTab : public BaseTabContent {
 public:
  ProfileTab();
  void Init() override;
  Task<> Setup() override;
  void UpdateItem() override;
  void Show() override { m_Canvas->SetEnabled(true); }
  void Hide() override { m_Canvas->SetEnabled(false); }
  void ValidateButton();
  Task<> ValidateScroll();
  // The text comes by value because a task can outlive the caller's string; a reference could
  // dangle after the first suspension.
  Task<> ValidateNameInput(std::string input);
  Task<> ValidateCommentInput(std::string input);

 private:
  void Copy();
  /// It lies over the text that it changes.
  void ShowCommentInput(bool isShown);
  void ShowMessage(const std::string& message, bool closeButton);
  ProfileDataManager::ErrorCallback TellError();

  // Held by value, so a later change to ProfileDataManager's data does not reach this tab until it
  // is assigned again.
  ProfileData m_Data;
  Child<Canvas> m_Canvas{this, ""};
  Child<Text> m_PlayerLvText{this, "PlayerName/LvText"};
  Child<Text> m_PlayerIdText{this, "PlayerId/PlayerIdImage/Text"};
  Child<Text> m_PlayerCommentText{this, "PlayerComment/Scroll View/Viewport/Content/ViewText"};
  Child<InputField> m_PlayerNameInputField{this, "PlayerName/PlayerNameInputField"};
  Child<InputField> m_PlayerCommentInputField{this, "PlayerComment/Scroll View/PlayerCommentInputField"};
  // The same node as the input field above, bound a second time for its CanvasGroup.
  Child<CanvasGroup> m_PlayerCommentInput{this, "PlayerComment/Scroll View/PlayerCommentInputField"};
  Child<Common::UI::CommonButton> m_CopyButton{this, "PlayerId/Button"};
  Child<Common::UI::CommonButton> m_PlayerNameEditButton{this, "PlayerName/PlayerNameEditButton"};
  Child<Common::UI::CommonButton> m_PlayerCommentEditButton{this, "PlayerComment/Scroll View/PlayerCommentEditButton"};
  Child<ScrollView> m_ScrollRect{this, "PlayerComment/Scroll View"};
  // Has no path to be bound by, unlike the Child members, so it must be assigned before use.
  Ref<UI::ModalObject> m_TextModalObject;
};

/// What the player has done, a line for each thing.
class RecordTab : public BaseTabContent {
 public:
  RecordTab();
  Task<> Setup() override;
  void Show() override { canvas->SetEnabled(true); }
  void Hide() override { canvas->SetEnabled(false); }

 private:
  void AddNode(const Record& record);

  Child<Canvas> canvas{this, ""};
  Child<Node> content{this, "ScrollView/Viewport/Content"};
};

class RecordNode : public Component {
 public:
  // Only stores a copy of the record; the two texts do not change here.
  void Setup(const Record& value) { record = value; }
  void UpdateItem();

 private:
  Record record;
  Child<Text> labelText{this, "LabelText"};
  Child<Text> scoreText{this, "ScoreText"};
};

}  // namespace Tessmoor::Rix::Profile

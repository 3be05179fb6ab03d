#pragma once

namespace Tessmoor::Rix::Archive {

/// A character's name over a row of icons, one for each story; that of a story that isn't cleared is covered.
class CharaStoryNode : public Component {
 public:
  CharaStoryNode();
  void OnCreate() override;
  /// Shows `charaName` and `cleared`.
  void ReflectionData();
  void UpdateCharaName() { charaNameText->SetText(charaName); }
  void UpdateClearIcons();

  std::string charaName;
  std::vector<bool> cleared;

 private:
  Child<Text> charaNameText{this, "CharaName"};
  Child<Node> m_ClearIcon{this, "ClearIcon"};
  std::vector<Ref<Node>> clearIcons;
};

}  // namespace Tessmoor::Rix::Archive

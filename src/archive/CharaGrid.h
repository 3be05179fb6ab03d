#pragma once

namespace Tessmoor::Rix::Data {
struct M_chara;
}

namespace Tessmoor::Rix::Archive {

/// All characters of the archive by their numbers. Those that the player owns in any form open; the others are sealed.
class CharaGrid : public Component {
 public:
  CharaGrid();
  /// One entry in each frame.
  Task<> CreateList();
  virtual void Show() { m_Canvas->SetEnabled(true); }
  void Hide() { m_Canvas->SetEnabled(false); }
  static Task<> PreloadOwnedIcons();

 protected:
  virtual void OnEntry(const Data::M_chara& row) = 0;
  /// All entries at once, scrolled to this place.
  void CreateListAt(float position);

  Child<ScrollView> m_ScrollRect{this, "ListContainer/Scroll View"};

 private:
  void AddNode(std::shared_ptr<const Data::M_chara> row);

  Child<Canvas> m_Canvas{this, ""};
  Child<Text> m_NoText{this, "AppendNodeInfo/NoText"};
  Child<Image> m_SealedImg{this, "AppendNodeInfo/SealedImage"};
};

}  // namespace Tessmoor::Rix::Archive

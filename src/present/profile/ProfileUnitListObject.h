#pragma once
#include "engine/ui/Canvas.h"
#include "engine/ui/ScrollView.h"

namespace Tessmoor::Rix::Profile {

/// The characters of whom one can be shown in the profile.
class ProfileUnitListObject : public Component {
 public:
  void Init() { Hide(); }
  void Show();
  void Hide() { m_Canvas->SetEnabled(false); }
  void CreateList();
  Task<> ChangeCharaExec(int64_t mCharaId);

 private:
  void AddNode(int64_t mCharaId);

  Child<Canvas> m_Canvas{this, ""};
  Child<ScrollView> m_ScrollRect{this, "ListContainer/Scroll View"};
};

}  // namespace Tessmoor::Rix::Profile

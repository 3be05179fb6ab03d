#pragma once
#include "clan/region/ClanRegionViews.h"

namespace Tessmoor::Rix::Clan {

/// Moves the own clan to another region: the choice, the region's welcome story, the call, and then the clan's top
/// screen anew. It belongs to a screen, which runs its tasks.
class ClanRegionEditFlow {
 public:
  /// The fader covers the screen from the story on.
  ClanRegionEditFlow(Component& owner, ClanRegionSelectTop& clanRegionSelectTop,
                     ClanRegionDetailModal& clanRegionDetailModal, Image& fader);

  /// Once. False when the regions couldn't be had. `onSelectCallback` runs when the player has decided.
  Task<bool> Setup(bool isExcludeSelfRegion, std::function<void()> onSelectCallback);
  void Start() { m_ClanRegionSelectTop->Show(); }

 private:
  void Decide();
  Task<> TellStory(ClanRegionSelectDetailData region);
  void CoverScreen();
  Task<> clanRegionEditExec(int m_region_id);
  Task<> Recover(Ref<UI::ModalObject> errorModal);

  Component& m_Owner;
  Ref<ClanRegionSelectTop> m_ClanRegionSelectTop;
  Ref<ClanRegionDetailModal> m_ClanRegionDetailModal;
  Ref<Image> m_Fader;
  Ref<UI::ModalObject> m_CompleteModal;
  std::function<void()> m_OnSelectCallback;
};

}  // namespace Tessmoor::Rix::Clan

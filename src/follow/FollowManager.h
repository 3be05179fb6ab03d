#pragma once
#include "app/SceneBaseManager.h"
#include "core/player/PlayerUnit.h"
#include "follow/FollowPlayer.h"

namespace Tessmoor::Rix {
namespace UI {
class ModalObject;
}

namespace Follow {

class FollowController;
class FollowNode;
class FollowObject;
class FollowSearchModal;
class SupportUnitListObject;
class SupportUnitNode;

/// The pages of the screen. All but the last are tabs, by the names of their toggles and nodes.
NAMED_ENUM(FollowPhase, FollowTab, FollowerTab, BlockTab, SearchTab, EditTab, UnitList)

/// The screen around other players: whom the user follows, who follows the user, and whom the user lends units to.
class FollowManager : public SceneBaseManager<FollowManager> {
 public:
  using Phase = FollowPhase;
  using UnitPtr = std::shared_ptr<Data::PlayerUnit>;

  /// The place for which a unit is being chosen.
  struct SelectSupportData {
    int32_t no = 0;
    bool isBuddy = false;
    std::map<int32_t, Ref<SupportUnitNode>> nodeDic;

    SupportUnitNode& GetSelectPartyNode() const { return *nodeDic.at(no); }
  };

  FollowManager();
  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override;
  void Show() override;
  void Hide() override;
  void OnDestroy() override;
  void ShowHeader();
  void OnBackButton();

  void UpdateItem();
  void UpdateSelectItem(const TFollowPlayer& player);
  Task<> ReplaceContents(Phase next);
  void ShowFollowSearchModal(PlayerPtr player);
  /// Blocks the player of that row when the user agrees.
  void ShowBlockCheckModal(Ref<FollowNode> node);
  /// Without a buddy `buddy` is null.
  Task<> ShowUnitDetailModal(UnitPtr main, UnitPtr buddy);
  Phase NowPhase() const { return nowPhase; }

  SelectSupportData SelectData;
  /// The user's units count as seen when the screen is left.
  Prop<bool> m_ReadFlg{this, "readFlg", false};

 private:
  Phase nowPhase = Phase::FollowTab;
  Child<FollowController> Controller{this, ""};
  Child<FollowObject> followObject{this, "MainCamera/MainCanvas/FollowObject"};
  Child<SupportUnitListObject> supportUnitListObject{this, "MainCamera/MainCanvas/SupportUnitListObject"};
  Child<FollowSearchModal> followSearchModal{this, "FollowSearchModal"};
  Ref<UI::ModalObject> m_TextModalObject;
};

class FollowController : public BaseController {
 public:
  /// The data and the background, as they are now.
  Task<bool> Reload();

 private:
  void Prepare() override;
  Task<> Setup() override;
};

}  // namespace Follow
}  // namespace Tessmoor::Rix

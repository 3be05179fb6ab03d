/*
 * Declares the common list page and its three variants for followed players, followers and blocked
 * players. The base template owns the rows and the order of work: fetch, draw, count, sort. A
 * variant decides only where its list comes from, who counts, which buttons a row gets and under
 * which key the sort value is saved.
 */
#pragma once
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "follow/FollowPlayer.h"
#include "storage/SaveKeys.h"
#include "ui/DisplayExchangeObject.h"
#include "ui/SortOrderButton.h"

namespace Tessmoor::Rix::Follow {

class FollowNode;

/// A page with a list of players. The user's choice of the value to sort by stays on the device. A player who leaves
/// the relation keeps the row until the list is fetched anew, but no longer counts.
template <class Sort>
class PlayerListTab : public BaseTabContent {
 public:
  using SortOrder = SortFilterUtility::SortOrder;

  PlayerListTab();
  void Init() override;
  Task<> Setup() override;
  void UpdateItem() override;
  void ResetItem() override;
  // Switches the canvas alone; the rows and their data stay as they are.
  void Show() override { canvas->SetEnabled(true); }
  void Hide() override { canvas->SetEnabled(false); }
  void UpdateSelectItem(const Data::ITabData& data) override;

 protected:
  // Differs for each tab, so that a choice made in one list leaves the others alone.
  virtual const char* SortKey() const = 0;
  // Returned by reference and asked for repeatedly while drawing, so it must refer to a lasting
  // list and not to a temporary.
  virtual const std::vector<PlayerPtr>& List() const = 0;
  // Tells whether the relation still holds, judged by the player's present flags.
  virtual bool IsCounted(const TFollowPlayer& player) const = 0;
  virtual void ShowButtons(FollowNode& row) const = 0;
  // Must have List() up to date when it completes, since drawing follows directly.
  virtual Task<> Fetch() = 0;

 private:
  Task<> SetupNode();
  void UpdateText();
  void UpdateNode(const PlayerPtr& player, FollowNode& row);
  // Moves the sort value on by this many steps and saves it; 0 just refreshes the label.
  void OnDisplayExchangeButton(int add);
  void DisplayExchangeNodeList();

  Child<Canvas> canvas{this, ""};
  Child<Node> content{this, "ScrollView/Viewport/Content"};
  Child<Node> prefabNode{this, "ScrollView/Viewport/Content/FollowNode"};
  Child<Text> noticeText{this, "NoticeText"};
  Child<Text> countText{this, "CountText"};
  Child<DisplayExchangeObject> displayExchangeObject{this, "DisplayExchangeObject"};
  Child<Common::UI::SortOrderButton> m_SortOrderButton{this, "SortOrderButton"};
  Prop<SortOrder> m_SortOrder{this, "sortOrder", SortOrder::Asc};
  // Grows as needed and never shrinks; after UpdateItem(), row i belongs to player i of List(),
  // whatever the order on screen.
  std::vector<Ref<FollowNode>> nodeList;
};

/// Whom the user follows.
class FollowTab : public PlayerListTab<FollowSort::SortType> {
  const char* SortKey() const override { return SaveKeys::KEY_PLAYER_PREFS_FOLLOW_LIST_SORT; }
  const std::vector<PlayerPtr>& List() const override;
  bool IsCounted(const TFollowPlayer& player) const override { return player.follow_flg; }
  void ShowButtons(FollowNode& row) const override;
  Task<> Fetch() override;
};

/// Who follows the user.
class FollowerTab : public PlayerListTab<FollowerSort::SortType> {
  const char* SortKey() const override { return SaveKeys::KEY_PLAYER_PREFS_FOLLOWER_LIST_SORT; }
  const std::vector<PlayerPtr>& List() const override;
  bool IsCounted(const TFollowPlayer& player) const override { return player.follower_flg; }
  void ShowButtons(FollowNode& row) const override;
  Task<> Fetch() override;
};

/// Whom the user has blocked.
class BlockTab : public PlayerListTab<FollowerSort::SortType> {
  const char* SortKey() const override { return SaveKeys::KEY_PLAYER_PREFS_BLOCK_LIST_SORT; }
  const std::vector<PlayerPtr>& List() const override;
  bool IsCounted(const TFollowPlayer& player) const override { return player.block_flg; }
  void ShowButtons(FollowNode& row) const override;
  Task<> Fetch() override;
};

}  // namespace Tessmoor::Rix::Follow

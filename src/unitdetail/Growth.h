#pragma once
#include "core/definitions/RixDef.h"
#include "core/player/SortFilterUtility.h"
#include "net/Connection.h"

// What the screens that raise a unit have in common.

namespace Tessmoor::Rix::UnitDetail {

/// The player's units in the order and with the filter that were last chosen in the unit box.
struct UnitList {
  static UnitList Load();
  /// Of the present data.
  std::vector<std::string> Ids() const;
  /// The unit that was handed to the screen, else the first. None for a player without units.
  std::optional<std::string> Chosen() const;

  SortFilterUtility::SortType m_SortType{};
  SortFilterUtility::SortOrder m_SortOrder{};
  SortFilterUtility::UnitFilterFlag m_FilterFlag{};
};

/// With the currencies, and a back button that closes the screen.
void ShowHeader(RixDef::Common::HeaderTitle title);
/// Header, music and background of a screen that starts.
Task<> Furnish(RixDef::Common::HeaderTitle title);
/// A screen over the unit's detail is ready: that one may go.
void EndHandOver();

/// Under the overlay. False when it has failed; the player has been told then. After a success the home menu asks for
/// its data anew, unless `refreshesMenu` is off.
Task<bool> Send(std::shared_ptr<Connection> con, bool refreshesMenu);
template <class Request>
Task<bool> Send(const std::string& url, const Request& request, bool refreshesMenu = true) {
  auto con = Connection::Make(url);
  con->SetSendData(request);
  return Send(con, refreshesMenu);
}

}  // namespace Tessmoor::Rix::UnitDetail

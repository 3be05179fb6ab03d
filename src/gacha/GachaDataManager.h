#pragma once
#include "base/SingletonComponent.h"
#include "gacha/GachaRecords.h"

namespace Tessmoor::Rix::Gacha {

/// The gachas on offer and the last draw. It lives in the scene "Gacha", below all of the gacha's screens.
class GachaDataManager : public SingletonComponent<GachaDataManager> {
 public:
  using GetData = Gacha::GetData;
  struct Draw : Gacha::Draw {
    /// Draws from the selected gacha. Leaves the loading overlay to the next screen.
    static Task<> WWW(Request request);
  };

  GachaDataManager();
  ~GachaDataManager() override;
  /// False when it has failed.
  Task<bool> GetDataWWW();

  int32_t storyId = 0;
  std::vector<GachaData> GachaList;                        // by `sort`
  std::optional<GachaResult::GachaResultData> resultData;  // none from the sending of a draw until it has succeeded
};

/// The last draw's result on the device, through which the frame and the show tell each other how far it is.
namespace SavedResult {
using PlayStatus = GachaResult::PlayGachaData::PlayStatus;

std::optional<GachaResult::GachaResultData> Load();
/// `None` without a record.
PlayStatus Status();
/// Nothing without a record.
void SetStatus(PlayStatus status);
}  // namespace SavedResult

}  // namespace Tessmoor::Rix::Gacha

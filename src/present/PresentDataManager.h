#pragma once
#include "app/Waiting.h"
#include "base/SingletonComponent.h"
#include "present/PresentRecords.h"

namespace Tessmoor::Rix::Present {

/// What the present box holds, as far as it has been fetched, and the calls that fetch and receive it.
class PresentDataManager : public SingletonComponent<PresentDataManager> {
 public:
  using PageRequest = Rix::Present::PageRequest;
  using OneRecieveRequest = Rix::Present::OneRecieveRequest;
  using OneRecieveData = Rix::Present::OneRecieveData;
  using AllRecieveData = Rix::Present::AllRecieveData;

  Task<> Setup();
  /// The loading overlay keeps taps off meanwhile: a touch block would lie over the error dialog as well.
  Task<> GetPresentData(int to);
  Task<> GetHistoryData(int to);
  /// Both end when the player has seen what came.
  Task<> OneReceive(std::string presentId);
  Task<> AllReceive();
  void OnTaskError(std::exception_ptr) override;

  std::vector<Present> PresentList;
  std::vector<History> HistoryList;
  std::optional<PresenPageData> PresentData;
  std::optional<HistoryPageData> HistoryData;

 private:
  template <class Answer>
  void Merge(const Answer& answer);
  Task<> ShowReceived(std::vector<Present> received, std::string message, Overlay& overlay);
};

}  // namespace Tessmoor::Rix::Present

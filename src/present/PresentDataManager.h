#pragma once
#include "app/Waiting.h"
#include "base/SingletonComponent.h"
#include "present/Present.h"

namespace Tessmoor::Rix::Present {

/// What the present box holds, as far as it has been fetched, and the calls that fetch and receive it.
class PresentDataManager : public SingletonComponent<PresentDataManager> {
 public:
  /// Says how many rows the client has already; the answer holds those that follow.
  struct PageRequest {
    int32_t to = 0;
  };
  struct OneRecieveRequest {
    int32_t to = 0;
    std::string tPresentId;
  };
  struct OneRecieveData {  // sic, as the next one
    int32_t count = 0;
    int32_t max_page = 0;
    std::vector<Data::T_Item> t_item_arr;
    std::vector<Data::T_Unit> t_unit_arr;
    std::vector<Data::T_Arms> t_arms_arr;
    std::vector<Present> t_receive_present_arr;
    std::vector<Present> t_remain_present_arr;  // handed back to the list
    std::string error_message;
  };
  struct AllRecieveData {
    int32_t now_page = 0;
    int32_t max_page = 0;
    int32_t count = 0;
    std::vector<Data::T_Item> t_item_arr;
    std::vector<Data::T_Unit> t_unit_arr;
    std::vector<Data::T_Arms> t_arms_arr;
    std::vector<Present> t_receive_present_arr;
    std::vector<Present> t_remain_present_arr;
    std::string error_message;
  };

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

#pragma once
#include "core/records/ITabData.h"
#include "core/records/PlayerRecords.h"

namespace Tessmoor::Rix::Present {

struct PresentFields {
  std::string id;
  int32_t m_item_id = 0;    // of an M_unit row for characters, an arms id for arms
  int32_t m_item_type = 0;  // RixDef::Item
  int32_t num = 0;
  std::string message;
  std::string limit_date;  // to be received by then
  std::string created;
  std::string modified;
};

/// Something that waits in the present box. The date's readers raise an error for a text that is no date.
struct Present : PresentFields, Data::ITabData {
  using Parts = RecordParts<PresentFields>;

  std::string getId() const override { return id; }
  std::string GetLimitDate() const;
  /// Less than a day is left.
  bool GetLimitFlg() const;
};

/// Something that has been received; `modified` says when.
struct History : PresentFields {
  using Parts = RecordParts<PresentFields>;

  std::string GetReciveDate() const;  // sic
};

struct PresenPageData {  // sic
  int32_t now_page = 0;
  int32_t max_page = 0;
  int32_t count = 0;  // in the whole box
  std::vector<Present> t_present_arr;
};

struct HistoryPageData {
  int32_t now_page = 0;
  int32_t max_page = 0;
  std::vector<History> t_history_arr;
};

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

}  // namespace Tessmoor::Rix::Present

#pragma once
#include "base/Codec.h"
#include "core/records/PlayerRecords.h"
#include "ui/BaseTabContent.h"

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

}  // namespace Tessmoor::Rix::Present

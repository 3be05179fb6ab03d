#pragma once
#include "clanbase/ClanMenuBase.h"

namespace Tessmoor::Rix::Clan {

class ClanInfo;

/// The plate beside the island with the clan's region, name and standing in the war. A tap tells more.
class ClanBaseInfo : public ClanMenuBase {
 public:
  ClanBaseInfo();
  using ClanMenuBase::Init;
  void Init(ClanInfo& clanInfo);
  Task<> Setup();

 private:
  Child<Button> m_Button{this, ""};
  Child<Image> m_RegionIcon{this, "Region/Icon"};
  Child<Text> m_RegionName{this, "Region/Name"};
  Child<Text> m_ClanName{this, "Status/Name/Text"};
  Child<Text> m_ClanGrade{this, "Status/WarInfo/Grade/Text"};
  Child<Text> m_ClanScore{this, "Status/WarInfo/ClanScore/Text"};
};

}  // namespace Tessmoor::Rix::Clan

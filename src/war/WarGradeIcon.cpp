#include "war/WarGradeIcon.h"

#include "clan/ClanResourceManager.h"

namespace Tessmoor::Rix::War {

WarGradeIcon::WarGradeIcon() = default;

Task<> WarGradeIcon::SetGrade(int grade) {
  m_GradeImage->SetActive(grade > 0);
  m_GradeNothingText->SetActive(grade <= 0);
  if (grade <= 0) co_return;
  co_await ClanResourceManager::Instance()->SetResourceToImage(ClanResourceManager::ResourceKind::GradeIcon,
                                                               m_GradeImage, grade);
}

}  // namespace Tessmoor::Rix::War

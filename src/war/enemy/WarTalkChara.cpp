/*
 * Fills in a character's name, words, picture and face, then brings it in with a fade and a slide.
 * Setup leaves it transparent, so it stays unseen until Show.
 */
#include "war/enemy/WarTalkChara.h"

#include "assets/ResourceManager.h"
#include "core/master/MasterDataManager.h"

namespace Tessmoor::Rix::War {

WarTalkChara::WarTalkChara() = default;

Task<> WarTalkChara::Setup(int64_t mCharaId, int expressionId, std::string comment) {
  const auto chara = MasterDataManager::Instance()->GetMChara(mCharaId);
  m_CharaName->SetText(chara ? chara->name : "");
  m_Comment->SetText(comment);
  ResourceManager& pictures = *ResourceManager::Instance();
  if (chara) co_await pictures.SetPicture(m_CharaImage, PictureKind::CharaIllustHome, mCharaId);
  const Sprite face = pictures.GetCharaIllustFace(mCharaId, expressionId);
  m_FaceImage->SetSprite(face);
  // Without a face sprite the image is switched off.
  m_FaceImage->SetActive(static_cast<bool>(face));
  m_CanvasGroup->alpha = 0;
}

void WarTalkChara::Show() {
  Node& picture = m_CharaImage->GetNode();
  m_CanvasGroup->alpha = 0;
  // Starts at x = 0 - 10 = -10 and slides to 0, with y unchanged.
  picture.SetPosition({kDefaultPosX - kMoveRangeX, picture.Position().y});
  FadeTo(*m_CanvasGroup, 1, kMoveDuration);
  MoveXTo(m_CharaImage, kDefaultPosX, kMoveDuration);
}

}  // namespace Tessmoor::Rix::War

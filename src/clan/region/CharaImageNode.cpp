/*
 * Loads a character's full-body picture with the image disabled, then raises the flag a carousel
 * waits for, so nothing half-loaded is seen.
 */
#include "clan/region/CharaImageNode.h"

#include "assets/ResourceManager.h"

namespace Tessmoor::Rix::CharaSelect {

Task<> CharaImageNode::Load(int64_t id) {
  isLoadedCharaImg = false;
  m_CharaImg->SetEnabled(false);
  co_await ResourceManager::Instance()->SetPicture(m_CharaImg.Get(), PictureKind::CharaIllustFullBody, id);
  isLoadedCharaImg = true;
  m_CharaImg->SetEnabled(true);
  GetNode().SetName(Fill("CharaImage_{0}", id));
}

}  // namespace Tessmoor::Rix::CharaSelect

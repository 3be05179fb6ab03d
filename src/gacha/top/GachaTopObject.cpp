/*
 * Fills the panel of the selected gacha with its pictures, the two draw buttons with their prices,
 * a message and the kizuna balance. Presses are not acted on here: they are left as flags in
 * GachaTopUIManager, which the input state polls. The pictures must have been preloaded before
 * Reflect runs, since SetResourceToImage throws for an id that was not asked for.
 */
#include "gacha/top/GachaTopObject.h"

#include "assets/CommonResourceManager.h"
#include "base/Text.h"
#include "core/definitions/RixDef.h"
#include "core/player/UserItemManager.h"
#include "gacha/GachaManager.h"
#include "gacha/top/GachaTopResourceManager.h"
#include "gacha/top/GachaTopUIManager.h"
#include "storage/SaveDataManager.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::GachaTop {

using Kind = GachaTopResourceManager::ResourceKind;

// Nothing here waits for the fade, so banner and title fade in side by side while Reflect goes on
// with the buttons.
static void FadeInPicture(Image& image, Kind kind, int id) {
  GachaTopResourceManager::Instance()->SetResourceToImage(kind, &image, id);
  image.SetEnabled(true);
  FadeTo(image, 1, 0.3);
}

GachaDrawButton::GachaDrawButton() = default;

void GachaDrawButton::SetOnClick(std::function<void()> action) { m_Button->SetButtonOnClick(std::move(action)); }

void GachaDrawButton::Reflect(const Gacha::GachaData& gacha, bool isMultiple) {
  const Gacha::GachaData::Offer offer = gacha.OfferOf(isMultiple);
  m_CostText->SetText(offer.IsFree() ? "無料" : std::to_string(offer.cost));
  SetActive(gacha.HasOffer(isMultiple));
  // Without this kind of draw the button is hidden by now, and its icon, number and picture keep
  // their former content.
  if (!gacha.HasOffer(isMultiple)) return;
  CommonResourceManager::Instance()->SetResourceToMiniItemIcon(m_ItemImage, gacha.m_item_id);
  m_ItemImage->SetEnabled(true);
  // An offer of 10 draws reads "10回召喚" when paid and "10回無料" when free.
  m_NumText->SetText(Fill("{0}回{1}", offer.num, offer.IsFree() ? "無料" : "召喚"));
  GachaTopResourceManager::Instance()->SetResourceToImage(Kind::DrawButton, m_Image, offer.buttonImageId);
}

GachaTopObject::GachaTopObject() = default;

void GachaTopObject::Init() {
  MakeInvisible();
  m_GachaImage->SetEnabled(false);
  m_GachaTitleImage->SetEnabled(false);
}

void GachaTopObject::Setup() {
  using DrawBtn = GachaTopUIManager::DrawBtn;
  m_DetailButton->SetButtonOnClick(OnInfoButton);
  m_SingleButton->SetOnClick([] { GachaTopUIManager::Instance()->pushedDrawBtn = DrawBtn::Single; });
  m_MultipleButton->SetOnClick([] { GachaTopUIManager::Instance()->pushedDrawBtn = DrawBtn::Multiple; });
}

void GachaTopObject::OnInfoButton() {
  // Throws if nothing is selected; SelectGacha has made a choice before the input state runs.
  const Gacha::GachaData& gacha = Gacha::GachaManager::Instance()->selectedGachaData.value();
  GachaTopUIManager::Instance()->isPushedDetailBtn = true;
  // The finish carries only FinishKind::Detail, so the gacha and its step are left under temporary
  // keys.
  SaveDataManager::Instance()->TmpSave(SaveKeys::KEY_TMP_GACHA_DETAIL_SELECT_ID, gacha.m_gacha_id);
  SaveDataManager::Instance()->TmpSave(SaveKeys::KEY_TMP_GACHA_DETAIL_STEP_ID, gacha.m_gacha_next_step_id);
}

Task<> GachaTopObject::Reflect(Gacha::GachaData gacha) {
  FadeInPicture(*m_GachaImage, Kind::Banner, gacha.m_gacha_id);
  FadeInPicture(*m_GachaTitleImage, Kind::Title, gacha.m_gacha_id);
  m_SingleButton->Reflect(gacha, false);
  m_MultipleButton->Reflect(gacha, true);

  // The step's message goes before the bonus message. If both are empty, the node is hidden and
  // its text stays as it was.
  const std::string& message = gacha.step_message.empty() ? gacha.bonus_message : gacha.step_message;
  m_MessageNode->SetActive(!message.empty());
  if (!message.empty()) m_MessageText->SetText(message);

  const bool costsKizuna = gacha.m_item_id == RixDef::Item::kKizunaID;
  m_HaveKizunaPointCanvas->SetEnabled(costsKizuna);
  if (costsKizuna) m_HaveKizunaText->SetText(std::to_string(UserItemManager::Instance()->GetKizuna()));
  co_await FadeIn();
}

}  // namespace Tessmoor::Rix::GachaTop

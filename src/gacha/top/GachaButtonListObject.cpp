/*
 * Keeps the tabs with which the player switches between gachas. UpdateItem goes through the gacha
 * list and makes or refills one tab per type, found again in m_NodeDic. A tap sets the switch flag
 * in GachaTopUIManager and passes the tab's gacha to GachaManager; the highlight changes only
 * through SelectUpdateItem.
 */
#include "gacha/top/GachaButtonListObject.h"

#include "assets/ResourceManager.h"
#include "gacha/GachaDataManager.h"
#include "gacha/GachaManager.h"
#include "gacha/top/GachaTopResourceManager.h"
#include "gacha/top/GachaTopUIManager.h"
#include "ui/ButtonExtension.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::GachaTop {

GachaButtonNode::GachaButtonNode() = default;

void GachaButtonNode::Init() {
  // Reads m_Data at the tap, so a refilled tab selects its present gacha.
  m_Button->SetButtonOnClick([this] {
    GachaTopUIManager::Instance()->isPushedSwitchBtn = true;
    Gacha::GachaManager::Instance()->SetSelectedGacha(m_Data);
  });
}

void GachaButtonNode::UpdateItem() {
  using Kind = GachaTopResourceManager::ResourceKind;
  // Ticket gachas share one pair of pictures; the others are looked up by their own id.
  const int id = m_Data.IsTicket() ? RixDef::Gacha::kTicketButtonId : m_Data.m_gacha_id;
  GachaTopResourceManager::Instance()->SetResourceToImage(Kind::ButtonOff, m_BtnOffImg, id);
  GachaTopResourceManager::Instance()->SetResourceToImage(Kind::ButtonOn, m_BtnOnImg, id);
  m_BtnOffImg->SetEnabled(true);
  m_CampaignLabelImage->SetActive(!m_Data.campaign_message.empty());
  m_CampaignLabelText->SetText(m_Data.campaign_message);
  // Not awaited, so the label's text can be there before its picture.
  Start(ResourceManager::Instance()->SetCampaignResourceToImage(
      ResourceManager::CampaignResourceKind::GachaBannerCampaignMessage, m_CampaignLabelImage,
      m_Data.campaign_message_image_id));
}

void GachaButtonNode::ShowSelectImage() {
  m_BtnOnImg->SetEnabled(true);
  m_BtnOffImg->SetEnabled(false);
}

void GachaButtonNode::ResetItem() {
  m_BtnOnImg->SetEnabled(false);
  m_BtnOffImg->SetEnabled(true);
  m_TimerText->SetEnabled(false);
}

GachaButtonListObject::GachaButtonListObject() = default;

void GachaButtonListObject::UpdateItem() {
  for (const Gacha::GachaData& gacha : Gacha::GachaDataManager::Instance()->GachaList) {
    // A new type gets an empty entry here and its tab just below. Types 1, 2, 1 give two tabs, and
    // the tab of type 1 ends up with the third gacha.
    Ref<GachaButtonNode>& tab = m_NodeDic[gacha.m_gacha_type];
    if (!tab) {
      tab = &AddCopy(*m_GachaButtonNode, *m_Content);
      tab->Init();
    }
    tab->SetActive(true);
    tab->SetData(gacha);
    tab->UpdateItem();
  }
}

void GachaButtonListObject::SelectUpdateItem(const Gacha::GachaData& gacha) {
  ResetItem();
  // Uses find, as operator[] would add an empty entry for an unknown type, and ResetItem calls
  // through every entry. Such a type leaves no tab selected.
  if (const auto tab = m_NodeDic.find(gacha.m_gacha_type); tab != m_NodeDic.end()) tab->second->ShowSelectImage();
}

void GachaButtonListObject::ResetItem() {
  for (const auto& [type, tab] : m_NodeDic) tab->ResetItem();
}

}  // namespace Tessmoor::Rix::GachaTop

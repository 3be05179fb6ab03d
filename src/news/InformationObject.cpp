/*
 * Fills the news list and filters it by tab. Setup hands over the banners, sorts a copy of the
 * entries and creates a row for each; OnTab later only switches rows on and off. A tapped row
 * writes its id to InformationManager and asks it for the detail page.
 */
#include "news/InformationObject.h"

#include "assets/InfoResourceManager.h"
#include "assets/PrefabResourceManager.h"
#include "media/SoundManager.h"
#include "news/InformationManager.h"

namespace Tessmoor::Rix::Information {

InformationNode::InformationNode() = default;

void InformationNode::UpdateItem() {
  const auto open = [this] {
    InformationManager& screen = *InformationManager::Instance();
    // Must come before ReplaceContents, which reads SelectId at once to load the page.
    screen.SelectId = data.id;
    screen.ReplaceContents(InformationManager::Phase::Detail);
  };
  btn->SetButtonOnClick(open);
  detailBtn->SetButtonOnClick(open);
  // Starts hidden, since an entry with tag 0 has no icon.
  tagImage->SetEnabled(false);
  InfoResourceManager::Instance()->SetResourceToTagImage(tagImage, data.tag);
  titleText->SetText(data.title);
  dateText->SetText(data.date);
  newImage->SetActive(data.newFlg);
}

InformationObject::InformationObject() = default;

void InformationObject::Init() {
  NewTab->onChange.Set([this](bool isOn) { OnTab(isOn, Type::ALL, true); });
  EventTab->onChange.Set([this](bool isOn) { OnTab(isOn, Type::EVENT, true); });
  OtherTab->onChange.Set([this](bool isOn) { OnTab(isOn, Type::OTHER, true); });
}

void InformationObject::Setup(const PageData& pageData) {
  m_BannerSlider->Setup(Banner::BannerSlider::ReadSceneType::Info, pageData.banners, BANNER_MARGIN_X);
  // A copy, because pageData is const and the sort works in place. Being stable, it keeps the
  // given order among equals: sort values 5, 9, 5 become 9, first 5, second 5. Rows are appended,
  // so a second Setup would add to those already there.
  std::vector<InformationData> entries = pageData.infos;
  std::ranges::stable_sort(entries, std::greater(), &InformationData::sort);
  for (const InformationData& entry : entries) AddNode(entry);
}

void InformationObject::AddNode(const InformationData& entry) {
  auto* node = PrefabResourceManager::Instance()->InstantiatePrefabComponent<InformationNode>(
      PrefabTag::Common, "Prefabs/Information/Node", "InformationNode", m_Content);
  node->data = entry;
  node->UpdateItem();
  m_NodeList.emplace_back(node);
}

void InformationObject::OnTab(bool activeState, Information::Type type, bool playSe) {
  // A change of tab can report the tab that goes off as well; that call and a repeated choice are
  // ignored.
  if (!activeState || type == m_SelectType) return;
  // Stopped before the position is set, or the running scroll would carry the list on from there.
  m_ScrollRect->StopInertia();
  m_ScrollRect->SetVertical(1);
  m_SelectType = type;
  // With EVENT, which is 1, the rows whose filter is 1 stay active. A row with filter 0 shows
  // under ALL alone.
  for (const Ref<InformationNode>& node : m_NodeList)
    node->SetActive(type == Type::ALL || node->data.filter == int32_t(type));
  if (playSe) Start(SoundManager::Instance()->PlayCommonSe(RixDef::Se::CommonSE::Tabclick));
}

}  // namespace Tessmoor::Rix::Information

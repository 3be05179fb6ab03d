/*
 * Fills the ring of regions and the detail dialog, and links the two. SetupChoice prepares both in
 * turn; after that a tap on the front character runs ShowRegionDetail, which loads the selected
 * region into the dialog and opens it. Each view keeps its own RegionIcons, whose copies are made
 * once and then switched by region id as the selection changes.
 */
#include "clan/region/ClanRegionViews.h"

#include "app/ModalManager.h"
#include "app/Waiting.h"
#include "assets/BackgroundManager.h"
#include "assets/BgDefine.h"
#include "assets/ResourceManager.h"
#include "base/CoroutineSequence.h"
#include "clan/ClanResourceManager.h"
#include "ui/ScreenUtility.h"

namespace Tessmoor::Rix::Clan {

Task<> RegionIcons::Setup(Ref<Image> model, RegionList regions) {
  ClanResourceManager& pictures = *ClanResourceManager::Instance();
  const auto loads = Common::CoroutineSequence::Create(&pictures);
  // The model serves only as a pattern. It isn't put in the map, so ShowOnly never switches it on
  // again. Region ids have to be distinct, as each is the key of one copy.
  model->SetActive(false);
  for (const RegionSelectData& region : regions) {
    Image* icon = Node::Instantiate(model->GetNode(), model->GetNode().Parent()).Get<Image>();
    m_RegionIconDic[region.detail.regionId] = icon;
    // Every load is inserted at position 0, not one behind the other, and Setup ends when the
    // sequence has played.
    loads->Insert(
        0, pictures.SetResourceToImage(ClanResourceManager::ResourceKind::RegionIcon, icon, region.detail.regionId));
  }
  co_await loads->Play();
}

void RegionIcons::ShowOnly(int regionId) const {
  // An id that isn't in the map leaves all icons off.
  for (const auto& [id, icon] : m_RegionIconDic) icon->SetActive(id == regionId);
}

ClanRegionDetailModal::ClanRegionDetailModal() = default;

void ClanRegionDetailModal::OnFrame() {
  // Fitted on each frame, and from OnEnable too, so the pictures already fill the screen when the
  // dialog appears and follow a change of its size.
  for (Node* picture : {&m_Bg->GetNode(), m_Black.Get()})
    picture->SetScale(ScreenUtility::ScaleToFill(picture->Size(), 1));
}

Task<> ClanRegionDetailModal::SetupBg() {
  return ResourceManager::Instance()->SetPicture(m_Bg.Get(), PictureKind::Background, BgDefine::WarPreSeason);
}

void ClanRegionDetailModal::setCharaDataText(const ClanRegionSelectDetailData& detail) {
  // A season missing from the history and a rank of 0 both read as no place: a history of {3, 0}
  // gives "3位" and "-位", an empty one "-位" twice.
  const auto place = [&ranks = detail.rankHistory](size_t season) {
    return season < ranks.size() && ranks[season] > 0 ? Fill("{0}位", ranks[season]) : "-位";
  };
  m_RegionName->SetText(detail.regionName);
  m_Icons.ShowOnly(detail.regionId);
  m_ClanCount->SetText(std::to_string(detail.clanCount));
  m_RankHistory1->SetText(place(0));
  m_RankHistory2->SetText(place(1));
}

ClanRegionSelectTop::ClanRegionSelectTop() = default;

void ClanRegionSelectTop::OnCreate() {
  // The base works out the ring's long radius here, without which it stays 0: a node 1000 wide
  // gives 1000 * 0.8 * 0.5 = 400.
  CharaSelectTop::OnCreate();
  BackgroundManager::FixAspectRatio(m_BackGround->GetNode());
}

void ClanRegionSelectTop::reflectIntroduction(const RegionSelectData& data) {
  m_Icons.ShowOnly(data.detail.regionId);
  m_RegionName->SetText(data.detail.regionName);
  m_RegionDescription->SetText(data.detail.regionDescription);
}

Task<> ClanRegionSelectTop::SetupChoice(RegionList regions, Ref<ClanRegionDetailModal> detail, Action onDecided) {
  // Comes before the ring's Setup, because reflectIntroduction chooses among these icons.
  co_await SetupRegionIcons(regions);
  const auto onSelect = [this, detail] { Start(ShowRegionDetail(detail)); };
  co_await Setup(regions, detail.Get(), onSelect, std::move(onDecided), BgDefine::War);
  co_await detail->SetupRegionIcons(regions);
  // One step back matches the one ShowNext in ShowRegionDetail.
  detail->ModalObject().SetCloseEvent([this] { Start(ModalManager::Instance()->ShowPrev(1)); });
  co_await detail->SetupBg();
}

Task<> ClanRegionSelectTop::ShowRegionDetail(Ref<ClanRegionDetailModal> detail) {
  // Held until the coroutine ends, so through both the loading and the opening of the dialog.
  const TouchBlock block;
  co_await detail->SetCharaData(Selected());
  co_await ModalManager::Instance()->ShowNext(&detail->ModalObject());
}

}  // namespace Tessmoor::Rix::Clan

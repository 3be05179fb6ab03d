/*
 * Fills the home screen's panels from the home data and runs its dialogs. Init prepares the parts
 * before Setup fills them; SetData and SetBadges can then refresh them from the same data. The
 * tasks for login bonus, bond bonus and advertisements open a window and wait until IsShow turns
 * false, so awaiting them in turn keeps their dialogs from overlapping. DownloadImages stores the
 * pictures that the advertisement dialog looks up by id, so it has to end before ShowAd for them
 * to appear.
 */
#include "home/HomeUIManager.h"

#include "app/NotifyModalObject.h"
#include "app/Waiting.h"
#include "assets/BackgroundManager.h"
#include "header/CommonHeaderManager.h"
#include "home/HomeCharacterObject.h"
#include "statemachine/SideTask.h"

namespace Tessmoor::Rix::Home {

using StateMachine::SideTask;

// Looked up anew at each use, so code that goes on after a co_await reads the home data of that
// moment.
static HomeData Answer() { return HomeDataManager::Instance()->homeData; }

HomeUIManager::HomeUIManager() = default;

void HomeUIManager::Init() {
  m_ObjectGroup = {menuObject, subMenuObject, beginnerMissionObject, bannerObject, clanObject};
  menuObject->Init();
  m_HomeCharacterObject->Init();
  subMenuObject->Init();
  clanObject->Init();
  m_QuestObject->Init();
  m_HomeLoginBonusModalObject->Init();
  m_HomeKizunaBounsModalObject->Init();
  m_HomeAdModalObject->Init();
  m_NotifyModalObject->Init();
  m_ContinueModalObject->Init();
  beginnerMissionObject->Init();
  m_HomeVipObject->Init();
  m_HomeVipModalObject->Init();
  m_HomeHeaderObject->Init();
}

Task<> HomeUIManager::Setup() {
  // The character and the clan are started before the first co_await, so they load alongside the
  // header instead of after it; both are awaited further down.
  const SideTask character(Start(m_HomeCharacterObject->Setup()));
  const SideTask clan(Start(SetupClan()));
  bannerObject->Setup(Answer()->banner_arr);
  m_HomeVipObject->Setup();
  co_await CommonHeaderManager::Instance()->HomeDataSetup(Answer());
  co_await character;
  co_await clan;
  clanObject->SetBadge(Answer()->clan_flg);
  m_HomeHeaderObject->Setup();
}

Task<> HomeUIManager::SetupClan() {
  const Data::TClan clan = Answer()->OwnClan();
  return clanObject->Setup(clan.name, clan.m_region_id);
}

Task<> HomeUIManager::SetData() {
  co_await m_QuestObject->SetData(Answer());
  co_await menuObject->SetData(Answer());
  co_await subMenuObject->SetData(Answer());
}

void HomeUIManager::SetBadges() {
  menuObject->SetBadge(Answer());
  subMenuObject->SetBadge(Answer());
}

void HomeUIManager::SetData(Node& badge, const std::string& text) {
  // An earlier pop-up may still be scaling this badge and would work against the new scale. An
  // empty text hides the badge, kNoNumber shows "!", and "3" shows 3, growing from scale 0 to 1.
  KillTweens(badge);
  badge.SetActive(!text.empty());
  if (text.empty()) return;
  badge.Find<Text>("Text")->SetText(text == HomeResponse::kNoNumber ? "!" : text);
  badge.SetScale(0);
  ScaleTo(badge, 1, 0.2f);
}

Task<> HomeUIManager::ShowHomeBg() {
  BackgroundManager& background = *BackgroundManager::Instance();
  co_await background.SetBgImage(BgDefine::Home);
  background.Show();
}

void HomeUIManager::ShowCharacter() { m_HomeCharacterObject->Show(); }

void HomeUIManager::ShowBeginnerMission() {
  if (const auto* mission = Answer()->GetSpecialMissionData(0)) beginnerMissionObject->Show(*mission);
}

Task<> HomeUIManager::DownloadImages(bool useCache) {
  std::vector<TaskHandle> downloads;
  for (const AdData& ad : HomeDataManager::Instance()->readData.adDataList) {
    // Runs when the picture arrives, by which time the dialog may be gone, hence the check. The id
    // is copied because ad refers to the loop's current entry.
    const auto keep = [this, id = ad.id](std::shared_ptr<Texture> picture) {
      if (m_HomeAdModalObject) m_HomeAdModalObject->AddTex(id, std::move(picture));
    };
    downloads.push_back(
        Start(HttpManager::Instance()->GetImage(HomeAdModalObject::kDirectory + ad.img, keep, useCache)));
  }
  // All downloads are under way by now, so this takes about as long as the slowest, not the sum.
  for (const TaskHandle& download : downloads) co_await Ended(download);
}

Task<> HomeUIManager::ShowLoginBonus(ReadData readData) {
  for (const LoginData& login : readData.loginDataList) {
    for (const LoginBonus& bonus : login.login_bonus) {
      {
        // The block ends with these braces, before the dialog opens; held any longer, it would
        // keep the player from closing the dialog that the loop waits for.
        const TouchBlock block;
        co_await m_HomeLoginBonusModalObject->Setup(bonus);
      }
      m_HomeLoginBonusModalObject->Show();
      co_await While([this] { return m_HomeLoginBonusModalObject->IsShow(); });
    }
  }
}

Task<> HomeUIManager::ShowKizunaBonus(ReadData readData) {
  for (const LoginData& login : readData.loginDataList) {
    // An entry without points gets no dialog, and the loop goes on to the next.
    if (login.accompany_data.kizuna <= 0) continue;
    m_HomeKizunaBounsModalObject->Show(login.accompany_data);
    co_await While([this] { return m_HomeKizunaBounsModalObject->IsShow(); });
  }
}

Task<> HomeUIManager::ShowAd() {
  HomeDataManager& data = *HomeDataManager::Instance();
  std::vector<AdData>& ads = data.readData.adDataList;
  while (!ads.empty()) {
    m_HomeAdModalObject->Setup(ads.front());
    m_HomeAdModalObject->Show();
    // Every entry with this id goes, so ids 7, 7, 9 give two dialogs. The id is copied first
    // because erasing moves the entries that front() refers to. Erasing and saving come before the
    // wait, so the record no longer holds an advertisement whose dialog is still open.
    std::erase_if(ads, [id = ads.front().id](const AdData& ad) { return ad.id == id; });
    data.SaveReadData();
    co_await While([this] { return m_HomeAdModalObject->IsShow(); });
  }
}

void HomeUIManager::ShowNotify(const Data::Notify& notify) {
  m_NotifyModalObject->Setup(notify);
  m_NotifyModalObject->Show();
}

bool HomeUIManager::IsShowNotifyModal() const { return m_NotifyModalObject->IsShow(); }

Task<> HomeUIManager::ShowClanRelease() {
  // Covers the animation and the refilling of the clan panel, and ends with the task. The notice
  // is only opened here; a caller that needs it closed has to watch IsShowNotifyModal.
  const TouchBlock block;
  co_await clanObject->PlayClanRelease();
  co_await SetupClan();
  ShowNotify({int32_t(Data::NotifyCategory::CATEGORY_CLAN_RELEASE), "クランが解放されました"});
}

void HomeUIManager::ShowVipModal(std::vector<Present::Present> data) {
  // Once the dialogs are gone there is no window to fill. Otherwise the panel is read again first,
  // and SetData must precede UpdateItem, which builds its rows from the stored list.
  if (HasLostDialogs()) return;
  m_HomeVipObject->Setup();
  m_HomeVipModalObject->SetData(std::move(data));
  m_HomeVipModalObject->UpdateItem();
  m_HomeVipModalObject->Show();
}

}  // namespace Tessmoor::Rix::Home

/*
 * Fills the dialog for a risen player level and plays its entrance: the panel fades in, then title
 * effect and sound start, and the text grows last.
 */
#include "battleresult/BattleResultPlayerLevelUp.h"

#include "media/SoundManager.h"

namespace Tessmoor::Rix::BattleResult {

BattleResultPlayerLevelUp::BattleResultPlayerLevelUp() = default;

void BattleResultPlayerLevelUp::UpdateItem(const Player& player) {
  // The dialog isn't opened without a rise, so its texts can stay as they are.
  if (player.after_lv == player.before_lv) return;
  m_PlayerName->SetText(player.name);
  m_BeforeLv->SetText(std::to_string(player.before_lv));
  m_AfterLv->SetText(std::to_string(player.after_lv));
  m_LevelUpText->SetText(player.lv_up_text);
}

void BattleResultPlayerLevelUp::Show() {
  // Set before the fade, or the text would be seen at full size before it grows.
  m_LevelUpText->GetNode().SetScale(0);
  FadeIn([this] { Start(PlayAnimation()); });
}

Task<> BattleResultPlayerLevelUp::PlayAnimation() {
  m_TitleEffect->SetActive(true);
  Start(SoundManager::Instance()->PlaySe(BattleResultSe::kPlayerLvUpSe));
  co_await Seconds(0.4);
  co_await ScaleTo(m_LevelUpText, 1, 0.2);
}

}  // namespace Tessmoor::Rix::BattleResult

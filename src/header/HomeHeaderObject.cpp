/*
 * Shows the player's name, level and experience bar from AppManager's Player and takes the taps on
 * its two buttons. A profile tap only sets isPushed, while a help tap starts the slides at once
 * unless they are already displayed. Setup leaves everything as it was while there is no player.
 */
#include "header/HomeHeaderObject.h"

#include "app/SubtutorialManager.h"
#include "base/Text.h"
#include "engine/ui/UiTweens.h"
#include "net/AppManager.h"

namespace Tessmoor::Rix {

HomeHeaderObject::HomeHeaderObject() = default;

void HomeHeaderObject::Init() {
  isPushed = false;
  m_ProfileButton->SetButtonOnClick([this] { OnProfileButton(); });
  m_SubtutorialButton->SetButtonOnClick([this] { OnSubtutorialButton(); });
}

void HomeHeaderObject::Setup() {
  const AppManager* app = AppManager::Instance();
  if (!app || !app->Player) return;
  const Data::Player& player = *app->Player;
  m_LvText->SetText(Fill(kLvFormat, player.lv));
  m_NameText->SetText(player.user_name);
  ReflectionGauge(player.lv_exp, player.lv_need_exp);
}

// Runs the bar to its new share in half a second: 30 of 120 gives 0.25. The casts matter, as a
// division of whole numbers would give 0 until the level is full.
void HomeHeaderObject::ReflectionGauge(int64_t current, int64_t max) {
  // At the highest level nothing more is needed, and the bar is full.
  const float share = max > 0 ? static_cast<float>(current) / static_cast<float>(max) : 1.0f;
  m_Gauge.Kill();
  m_Gauge = FillTo(*m_EntityImage, share, 0.5f);
}

void HomeHeaderObject::OnSubtutorialButton() {
  SubtutorialManager* help = SubtutorialManager::Instance();
  if (help && !help->IsDisp()) help->Start(help->Show(SCENE::Home));
}

}  // namespace Tessmoor::Rix

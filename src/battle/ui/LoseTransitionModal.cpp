/*
 * Fills the dialog after a defeat with a piece of advice and the ways out of the battle. Init
 * builds the modal around this node and must run before ShowDerived, which reads the cached battle
 * result to learn where the player came from. From that it picks the button that leads back, while
 * DrawAdvice picks the text and perhaps a second button that leads to another scene.
 */
#include "battle/ui/LoseTransitionModal.h"

#include "app/ModalManager.h"
#include "app/SceneMoves.h"
#include "battle/model/BattleManager.h"
#include "battle/ui/BattleButtonManager.h"
#include "battleresult/BattleResultUtility.h"
#include "storage/SaveDataManager.h"
#include "ui/RixRandom.h"

namespace Tessmoor::Rix::Battle {

using Common::UI::CommonButton;
using Transition = LoseTransitionModal::Transition;

namespace {

/// The first is only for those who let the computer play.
constexpr Transition kTransitionTable[] = {
    {.advice = "AUTO戦闘をOFFにし、\n自らの手でバトルに挑むのも大きな戦略の一つです"},
    {"Unit", "ユニットへ", 22,
     "ユニットを強化しよう\nレベルを上げたり、スフィアボードを解放\nすることでユニットが強化されます。"},
    {"QuestChara", "キャラクエストへ", 16,
     "ユニットを進化しよう\nキャラクターの欠片を獲得し\nユニットを進化することで最大レベルが上がり、\n"
     "さらに強化することができます。"},
    {"QuestGuild", "冒険者ギルドへ", 18,
     "冒険者ギルドに出現する\nクラスチェンジクエストやマナクエストなど\n通常のクエストにより報酬が大きいクエストを\n"
     "クリアしユニットを強化しよう。"},
    {"Gacha", "召喚へ", 24,
     "新たなユニットを獲得することで\n戦略の幅が広がり\nさらにパーティを強くすることができます。"},
};
// The scene names here are only keys to find a caption. With a cached result the way back itself
// is left to BackScene.
constexpr Transition kBackSceneTable[] = {{"QuestStory", "クエストへ", 22},
                                          {"QuestChara", "キャラクエストへ", 16},
                                          {"QuestGuild", "冒険者ギルドへ", 18},
                                          {"EventTower", "イベントTOPへ", 18},
                                          {"QuestInfinity", "無限ダンジョンへ", 16}};
/// When it isn't known where the battle has begun.
constexpr Transition kHome = {"Home", "ホームへ", 22};

// Without a cached result the origin is unknown, so the way leads to the home scene.
void GoBack(const std::optional<BattleResult::ResultData>& result) {
  result ? BattleResult::BattleResultUtility::BackScene(*result) : ReplaceScene(kHome.scene);
}

CommonButton* MakeButton(Node& parent, const char* name, const Transition& transition, int fontSize) {
  CommonButton& button = CommonButton::Create(&parent);
  button.GetNode().SetName(name);
  button.Setup(Common::UI::ButtonType::btns_selector_blue_m, std::string(transition.btnName), 0, fontSize);
  return &button;
}

}  // namespace

// The dialog has no close button, so the player leaves it by the buttons that ShowDerived adds.
void LoseTransitionModal::Init() {
  m_ModalObject = ModalManager::Instance()->CreateSceneModal(NodeName());
  m_ModalObject->Init();
  m_ModalObject->SetWindowSize(UI::ModalObject::SizeType::Small)
      .SetDisplayTitle(true, "敗北")
      .SetContents(GetNode())
      .SetDisplayCloseBtn(false);
  BattleButtonManager::ModalBtnRename(*m_ModalObject);
}

const Transition& LoseTransitionModal::DrawAdvice(bool isAutoPlay, std::string_view backScene) {
  // Without automatic play the first entry is cut off, which leaves four candidates instead of
  // five.
  const auto candidates = std::span(kTransitionTable).subspan(isAutoPlay ? 0 : 1);
  const auto drawn = size_t(Common::RixRandom::MakeRandom(0, int(candidates.size())));
  // Advice that leads to where the back button goes anyway is replaced by the next entry. If the
  // player came from QuestChara and that entry is drawn, QuestGuild is taken. One step is enough
  // because no scene stands in the table twice, and the modulo wraps from the last entry to the
  // first.
  const bool leadsBack = candidates[drawn].isBtnDisp() && candidates[drawn].scene == backScene;
  return candidates[(drawn + leadsBack) % candidates.size()];
}

void LoseTransitionModal::ShowDerived() {
  const bool isAutoPlay = BattleManager::Instance()->autoPlayKind() == RixDef::Battle::AutoPlayKind::On;
  const auto result = SaveDataManager::Instance()->BinaryCacheLoad<BattleResult::ResultData>(
      SaveKeys::KEY_BINARY_CACHE_BATTLE_RESULT_DATA);
  // Only the first part of the stored name is the scene. Without a result the name stays empty,
  // finds no row and ends up with kHome's caption.
  const std::string backScene = result ? BattleResult::BattleResultUtility::Split(result->back_scene_name)[0] : "";
  const Transition& advice = DrawAdvice(isAutoPlay, backScene);
  const Transition* back = std::ranges::find(kBackSceneTable, backScene, &Transition::scene);

  // With a way back to QuestStory at size 22 and advice for QuestGuild at 18, both captions get
  // 18.
  const Transition& way = back == std::end(kBackSceneTable) ? kHome : *back;
  // Both captions are of one size.
  const int fontSize = advice.isBtnDisp() ? std::min(way.fontSize, advice.fontSize) : way.fontSize;
  // The order matters: the handlers below are given in the same order, first the way back, then
  // the advice. Advice without a button leaves just the first one.
  std::vector buttons = {MakeButton(GetNode(), "CancelBtn", way, fontSize)};
  if (advice.isBtnDisp()) buttons.push_back(MakeButton(GetNode(), "OkBtn", advice, fontSize));
  // The handlers run after this method has returned, so they hold copies of the result and of the
  // scene name and no references to locals.
  m_ModalObject->SetMessageText(true, std::string(advice.advice))
      .SetButtons(buttons)
      .SetButtonEvent({[result] { GoBack(result); }, [scene = advice.scene] { ReplaceScene(scene); }})
      .Show();
}

}  // namespace Tessmoor::Rix::Battle

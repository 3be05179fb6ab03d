/*
 * Builds and fills the dialogs that confirm a sale, report it and confirm an evolution. Init has
 * to come first, because it stores the window that the other steps use; then the texts are set and
 * Show opens it. OK in a question acts only in that question's own screen state and hands the work
 * to UnitManager, while cancelling sets the state back.
 */
#include "unit/arms/ArmsModals.h"

#include "app/ModalManager.h"
#include "core/player/DataManager.h"
#include "core/units/ArmsUtil.h"
#include "ui/NodeExtensions.h"
#include "unit/UnitManager.h"

namespace Tessmoor::Rix::Unit {

using UI::ModalObject;
using State = UnitManager::State;

/// The first of the actions closes; a second one makes it a question.
static ModalObject* CreateDialog(Component& contents, const std::string& title,
                                 const std::vector<std::function<void()>>& actions) {
  using enum ModalObject::DefaultButtonsType;
  ModalObject* dialog = ModalManager::Instance()->CreateSceneModal(contents.NodeName());
  dialog->Init();
  // `actions` needs at least one entry, since front() is read without a test. It also serves as
  // the close event, so closing a question by other means counts as cancelling.
  dialog->SetWindowSize(ModalObject::SizeType::Small)
      .SetDisplayTitle(true, title)
      .SetContents(contents.GetNode())
      .SetDefaultButtons(actions.size() > 1 ? CancelOK : Close)
      .SetButtonEvent(actions)
      .SetCloseEvent(actions.front());
  contents.SetActive(true);
  return dialog;
}

// Arms of rarity 3 give "★3", a space and their name. The id must belong to arms that the player
// still has.
static std::string LineOf(const std::string& tArmsId) {
  const auto arms = DataManager::Instance()->GetArmsData(tArmsId);
  return Fill("★{0} {1}", arms->rare, Data::ArmsUtil::GetArmsName(arms->m_arms_equipment_id));
}

// --- before a sale ---

ArmsSellConfModal::ArmsSellConfModal() = default;

void ArmsSellConfModal::Init() {
  m_ModalObject = CreateDialog(*this, "装備売却確認", {[this] { CloseEvent(); }, [this] { OnOkButton(); }});
}

void ArmsSellConfModal::SetSellArmsId(const std::vector<std::string>& tArmsIds) {
  Node& content = *m_SellArmsList->content;
  // Rows of an earlier call go first, so the same dialog can be filled for one sale after another.
  SceneNodeExtensions::DestroyChildren(content);
  for (const std::string& id : tArmsIds) {
    AddCopy<Text>(*m_SellArmsNodeText, content).SetText(LineOf(id));
  }
  // The layout is done at once so that the scroll position, where 1 is the top, applies to the new
  // height and not to the old one.
  Layout::Now(content);
  m_SellArmsList->SetVertical(1);
}

void ArmsSellConfModal::Show() { m_ModalObject->Show(); }

void ArmsSellConfModal::CloseEvent() {
  // A hidden window ignores the call, so a late close can't put the state back once the sale has
  // begun.
  if (!m_ModalObject->IsShow()) return;
  m_ModalObject->Hide();
  UnitManager::Instance()->ChangeState(State::DisplaySellArms);
}

void ArmsSellConfModal::OnOkButton() {
  UnitManager& screen = *UnitManager::Instance();
  if (screen.state() != State::DisplaySellArmsConf) return;
  screen.SellArms();
  // Hidden directly and not through CloseEvent, which would return the screen to DisplaySellArms
  // while the sale is starting.
  m_ModalObject->Hide();
}

// --- after a sale ---

ArmsSellResultModal::ArmsSellResultModal() = default;

void ArmsSellResultModal::Init() {
  m_ModalObject = CreateDialog(*this, "装備売却結果", {[this] { CloseEvent(); }});
  // Replaces the small size that CreateDialog has set, so it has to come after it.
  m_ModalObject->SetWindowSize(530, 260);
}

void ArmsSellResultModal::SetResult(int sellCount, int gainMana) {
  m_ResutlText->SetText(Fill("装備を{0}個売却しました", sellCount));
  m_GainManaText->SetText(std::to_string(gainMana));
}

void ArmsSellResultModal::Show() { m_ModalObject->Show(); }

void ArmsSellResultModal::CloseEvent() {
  if (!m_ModalObject->IsShow()) return;
  m_ModalObject->Hide();
  UnitManager::Instance()->CloseArmsSellResultModal();
}

// --- before an evolution ---

ArmsEvolveConfModal::ArmsEvolveConfModal() = default;

void ArmsEvolveConfModal::Init() {
  m_ModalObject = CreateDialog(*this, "装備進化確認", {[this] { CloseEvent(); }, [this] { OnOkButton(); }});
  // The materials are cleared when hiding has ended, so their lines stay readable until the window
  // is gone.
  m_ModalObject->SetHideEndEvent([this] { ResetText(); });
  ResetText();
}

void ArmsEvolveConfModal::SetEvolveConfData(const std::string& tArmsId, const std::vector<std::string>& materialIds,
                                            const Campaign::ArmsCampaignData* campaignData) {
  const auto arms = DataManager::Instance()->GetArmsData(tArmsId);
  m_ArmsEvolveConfText->SetText(Fill("{0} を進化させますか？", Data::ArmsUtil::GetArmsName(arms->m_arms_equipment_id)));
  m_ArmsEvolveManaText->SetText(std::to_string(arms->GetEvolveNeedMana(campaignData)));
  SetMaterials(materialIds);
}

void ArmsEvolveConfModal::SetMaterials(const std::vector<std::string>& materialIds) {
  // If kMaxRare were 5, this would give four lines, whose nodes are numbered from 1 to 4; hence
  // the `i + 1` in the path.
  constexpr size_t kLines = Data::ArmsData::kMaxRare - 1;
  for (size_t i = 0; i < kLines; ++i) {
    Text& line = *Find<Text>(Fill("ScrollView/Viewport/Content/ArmsEvolveMaterialText{0}", i + 1));
    line.SetActive(i < materialIds.size());
    line.SetText(i < materialIds.size() ? LineOf(materialIds[i]) : "");
  }
}

void ArmsEvolveConfModal::Show() { m_ModalObject->Show(); }

void ArmsEvolveConfModal::CloseEvent() {
  if (!m_ModalObject->IsShow()) return;
  m_ModalObject->Hide(false);
  UnitManager::Instance()->ChangeState(State::DisplayArmsDetail);
}

void ArmsEvolveConfModal::OnOkButton() {
  UnitManager& screen = *UnitManager::Instance();
  if (screen.state() != State::DisplayArmsEvolveConf) return;
  // The state moves on before the evolution is asked for, so a second tap on OK fails the test
  // above.
  screen.ChangeState(State::ArmsEvolveConfOK);
  screen.ArmsEvolve();
  m_ModalObject->Hide();
}

}  // namespace Tessmoor::Rix::Unit

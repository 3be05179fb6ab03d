/*
 * Shows a unit beside the silhouette of its next class, asks for consent, and carries the change
 * out. SetChara fills the screen and loads the figures unseen; ShowChara then fades them in. The
 * button opens the dialog, whose OK starts ClassChangeExec: it asks the server, and only after a
 * success writes the change into the player's data and pushes the result scene. The manager's
 * state decides which tap counts, going from DisplayClassChange through
 * DisplayClassChangeConfirmModal and ClassChange to ClassChangeIdling.
 */
#include "unitdetail/classchange/UnitClassChangeObject.h"

#include "app/ModalManager.h"
#include "app/ModalObject.h"
#include "app/TransitionSceneManager.h"
#include "app/Waiting.h"
#include "assets/ResourceManager.h"
#include "core/player/DataManager.h"
#include "core/player/UserItemManager.h"
#include "engine/figure/Figure.h"
#include "net/Url.h"
#include "storage/SaveDataManager.h"
#include "ui/CommonSelectable.h"
#include "unitdetail/Growth.h"
#include "unitdetail/UnitDisplay.h"
#include "unitdetail/UnitGrowthRecords.h"
#include "unitdetail/UnitNecessaryItemNode.h"
#include "unitdetail/classchange/UnitClassChangeManager.h"
#include "unitdetail/result/GrowthResultData.h"

namespace Tessmoor::Rix::UnitDetail {

using State = UnitClassChangeManager::State;
using UI::ModalObject;

constexpr double kFade = 0.06;

UnitClassChangeObject::UnitClassChangeObject() = default;

void UnitClassChangeObject::Init() {
  UnitClassChangeManager& screen = *UnitClassChangeManager::Instance();
  const auto cancel = [this, &screen] {
    screen.ChangeState(State::DisplayClassChange);
    m_ModalObject->Hide();
  };
  // The dialog stays, for another try after a failure.
  const auto agree = [this, &screen] {
    if (!m_ModalObject->IsShow()) return;
    screen.ChangeState(State::ClassChange);
    Start(ClassChangeExec());
  };
  m_ModalObject = ModalManager::Instance()->CreateSceneModal("ClassChangeConfModal");
  m_ModalObject->Init();
  m_ModalObject->SetDisplayTitle(true, "クラスチェンジ確認")
      .SetWindowSize(ModalObject::SizeType::DoubleSmall)
      .SetMessageText(true, "クラスチェンジを行いますか？", 0.6f)
      .SetDefaultButtons(ModalObject::DefaultButtonsType::CancelOK)
      .SetButtonEvent({cancel, agree})
      .SetCloseEvent(cancel);
  m_ExceBtn->button()->SetButtonOnClick([this, &screen] {
    // The state moves on before the dialog shows, so a second tap doesn't open it again.
    if (screen.state() != State::DisplayClassChange) return;
    screen.ChangeState(State::DisplayClassChangeConfirmModal);
    m_ModalObject->Show();
  });
}

// The present figure loads in its own task while the next one loads here, and the end waits for
// both. An afterId of 0 means there is no next class: the button goes off and only the present
// figure is loaded.
Task<> UnitClassChangeObject::SetChara(std::string tUnitId) {
  m_SelectedTUnitId = tUnitId;
  const auto unit = DataManager::Instance()->GetPlayerUnit(tUnitId);
  const Data::ClassChangeData cost = unit->GetClassChangeData();
  const int64_t afterId = unit->GetClassChangeMCharaId();
  const TaskHandle before = Start(
      CreateCharaModel(m_BeforeCharaParent.Get(), unit->mCharaId, [this](Figure* made) { m_BeforeChara = made; }));
  m_ClassNameText->SetText(unit->className);
  UnitNecessaryItemNode::SetRow(*m_NecessaryItems, cost.useitems);
  m_ExceBtn->SetInteractable(afterId != 0 && unit->CanClassChange());
  SetNumber(*m_UseGilText, cost.useGil);
  SetNumber(*m_HaveGilText, UserItemManager::Instance()->GetGil());
  if (afterId != 0) {
    co_await CreateCharaModel(m_AfterCharaParent.Get(), afterId, [this](Figure* made) { m_AfterChara = made; });
  }
  co_await Ended(before);
}

Task<> UnitClassChangeObject::CreateCharaModel(Ref<Node> parent, int64_t mCharaId,
                                               std::function<void(Figure*)> callback) {
  // The model has to be loaded first, as StageCharaModel only copies what the resource manager
  // has. If there is none, the callback gets null and the later fades skip the figure.
  co_await ResourceManager::Instance()->PreloadCharaModel(mCharaId);
  Figure* model = StageCharaModel(mCharaId, *parent, "UnitModelObj");
  if (model) model->SetColor(kUnseen);
  callback(model);
}

// White leaves the figure its own colours; black makes the next class a silhouette.
void UnitClassChangeObject::ShowChara() {
  FadeModel(m_BeforeChara, Color::White(), kFade, m_BeforeFade);
  FadeModel(m_AfterChara, Color::Black(), kFade, m_AfterFade);
}

Task<> UnitClassChangeObject::ClassChangeExec() {
  UnitClassChangeManager& screen = *UnitClassChangeManager::Instance();
  if (screen.state() != State::ClassChange) co_return;
  // A failed call leaves this state with the dialog open: OK then sets ClassChange again for
  // another try, and cancel goes back to DisplayClassChange.
  screen.ChangeState(State::ClassChangeIdling);
  const TouchBlock block;
  // Outlasts the overlay inside Send, so the screen stays covered between the answer and the
  // transition.
  Overlay overlay = co_await Overlay::Show();
  if (!co_await Send(Data::Url::Unit::ClassChangeUrl, UnitRequest{m_SelectedTUnitId}, false)) co_return;
  ApplyClassChange();
  m_ModalObject->Hide();
  const auto result = TransitionScene::Create("UnitClassChangeResult", LoadMode::Additive);
  result->AfterTransitionEvent = Hide();
  overlay.HandOn();
  co_await TransitionSceneManager::Instance()->PushTransition(result);
}

void UnitClassChangeObject::ApplyClassChange() {
  const auto unit = DataManager::Instance()->GetPlayerUnit(m_SelectedTUnitId);
  const auto before = unit->GetCopy();
  before->tUnit = std::make_shared<Data::T_Unit>(*unit->tUnit);  // the change writes into the row
  // Read before DoClassChange, while the unit still has the class that the price is for.
  const Data::ClassChangeData cost = unit->GetClassChangeData();
  UserItemManager::Instance()->ConsumptionGil(cost.useGil);
  for (const Data::UseItem& item : cost.useitems) {
    if (item.id > 0) UserItemManager::Instance()->ConsumptionItem(item.id, item.num);
  }
  unit->DoClassChange();
  SaveDataManager::Instance()->TmpSave(SaveKeys::KEY_TMP_UNIT_CLASSCHANGE_RESULT,
                                       Unit::ClassChangeResult::UnitClassChangeReusltData{before, unit});
}

Task<> UnitClassChangeObject::Hide() {
  // Both figures fade beside the canvas, over the same 0.06 seconds; the canvas is switched off
  // after its fade.
  FadeModel(m_BeforeChara, kUnseen, kFade, m_BeforeFade);
  FadeModel(m_AfterChara, kUnseen, kFade, m_AfterFade);
  co_await FadeTo(*m_CanvasGroup, 0, kFade);
  m_Canvas->SetEnabled(false);
}

}  // namespace Tessmoor::Rix::UnitDetail

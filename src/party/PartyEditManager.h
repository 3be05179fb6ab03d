#pragma once
#include "base/SingletonComponent.h"
#include "core/definitions/SceneNames.h"
#include "party/PartySlider.h"
#include "ui/PartyUnitNode.h"

namespace Tessmoor::Rix::Party {

/// The formation as a part of other screens; the template is "Prefabs/Party/PartyEdit".
///   panel->Init(m_MainCanvasGroup, false);               // with the screen's own `Init`
///   co_await panel->Setup(Kind::Default, JoinSuppoter::Off);
///   co_await panel->OnReturn();                          // whenever a screen above this one was closed
class PartyEditManager : public SingletonComponent<PartyEditManager>, public IPartyScreen {
 public:
  PartyEditManager();
  void Init(CanvasGroup* sceneCanvasGroup, bool isUseSuppoterBtn);
  Task<> Setup(RixDef::Party::Kind kind, RixDef::Party::JoinSuppoter joinSuppoter);
  /// Takes over what was chosen there, and shows the screen again.
  Task<> OnReturn();
  void Show() { Fade(1); }

  /// From here on the header leads out of the screen, and every way out first asks whether to save what was changed.
  void GuardScreen();
  /// Saves; the callback runs when that has worked.
  Task<> OnDecide(std::function<void()> callback);
  /// Says so, in this dialog. Every way out of it runs `close`.
  static void ShowSaved(Rix::UI::ModalObject& dialog, std::function<void()> close);

  PartySlider::Mode GetSliderMode() const { return m_PartySlider->GetMode(); }
  void SetOnExchangeModeEvent(std::function<void()> action) {
    m_PartySlider->SetOnExchangeModeEvent(std::move(action));
  }
  void SetOnSlideModeEvent(std::function<void()> action) { m_PartySlider->SetOnSlideModeEvent(std::move(action)); }
  /// The name of a `PartyExchage::Type`, in small or capital letters.
  void DisplayExchange(const std::string& key) { m_PartySlider->DisplayExchange(key); }
  /// Of the player's own.
  int GetMainUnitCount() const { return m_PartySlider->GetMainUnitCount(); }
  int GetPartyNo() const { return m_PartySlider->GetPartyNo(); }

  void TransitionUnitList() { Start(Open(SCENE::PartyUnitList)); }
  void TransitionSupportList() { Start(Open(SCENE::QuestSelectSupport)); }

  Sprite GetSprite(const std::string& name) override;
  bool IsExchange() const override { return GetSliderMode() == PartySlider::Mode::Exchange; }
  Task<> ShowUnitDetailModal(std::shared_ptr<Data::PlayerUnit> main, std::shared_ptr<Data::PlayerUnit> sub) override;

 private:
  Tween Fade(float alpha);
  Task<> Open(SCENE scene);
  Task<> AskToSave();
  void HookMenuButton();
  Task<> OnMenuButton();

  Child<PartySlider> m_PartySlider{this, "PartySlider"};
  Ref<CanvasGroup> m_SceneCanvasGroup;
};

}  // namespace Tessmoor::Rix::Party

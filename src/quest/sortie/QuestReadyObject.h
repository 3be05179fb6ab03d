#pragma once
#include "app/ModalObject.h"
#include "battle/model/BattleRequest.h"
#include "quest/sortie/QuestFieldModal.h"
#include "quest/sortie/QuestReadySettingObject.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix::Quest {

/// The two ways on from the sortie screen: into the battle, or past it with a ticket.
class QuestReadyObject : public Component {
 public:
  enum class SortieType { Normal, Skip };
  static constexpr char kDeparture[] = "Departure";
  static constexpr int64_t kRequestLifeTime = 36000;  // seconds

  QuestReadyObject();
  /// Leaves the request where the battle scene looks for it.
  static void PrepareBattle(const Battle::RequestGetBattleInitData& request);

  void Init(QuestFieldModal& fieldModal, QuestSkipWarningModal& skipWarningModal);
  void Setup(const Stage::Stage& stage);

 private:
  using Request = Battle::RequestGetBattleInitData;

  Task<> OnSortieButton();
  void OnBattleSkipButton();
  Task<> SkipExec();
  /// True, with a message, for a party without a unit of the player's own.
  bool CheckSupportUnitOnly();
  /// Saves the party and leaves the request for the battle. None when the party couldn't be saved.
  Task<std::optional<Request>> SortieCommon(SortieType type);
  Request MakeRequest(SortieType type) const;
  /// The scene that comes first: the opening story, if this is the first try.
  std::string PrepareStory() const;
  void InitSkipItemZeroModal();
  void Tell(Rix::UI::ModalObject::SizeType size, const std::string& title, const std::string& message);

  Child<Common::UI::CommonButton> m_SortieButton{this, "SortieButton"};
  Child<Common::UI::CommonButton> m_BattleSkipButton{this, "BattleSkipButton"};
  Child<QuestReadySettingObject> m_TicketItemUI{this, "Setting"};
  Ref<Rix::UI::ModalObject> m_TextModalObject, m_SkipItemZeroModalObject;
  Ref<QuestSkipWarningModal> m_QuestSkipWarningModal;
  TQuestStage m_Progress;
};

}  // namespace Tessmoor::Rix::Quest

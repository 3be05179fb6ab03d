#pragma once
#include "app/SceneBaseManager.h"
#include "archive/ArchiveRecords.h"
#include "battle/model/BattleInitData.h"
#include "core/definitions/TargetKind.h"

namespace Engine {
class Figure;
}

namespace Tessmoor::Rix::Archive::ConfirmDirect {

/// The directions that the server offers for a character.
class ArchiveConfirmDirectDataManager : public SingletonComponent<ArchiveConfirmDirectDataManager> {
 public:
  using Request = ConfirmDirect::Request;
  using Response = ConfirmDirect::Response;

  Task<> LoadConfirmDirectData(int64_t mCharaId);
  const std::vector<ConfirmDirectData>& GetDataArray() const { return m_ConfirmDirectDataList; }
  const ConfirmDirectData& GetDataByIdx(size_t idx) const { return m_ConfirmDirectDataList.at(idx); }

 private:
  std::vector<ConfirmDirectData> m_ConfirmDirectDataList;
};

/// The list of them, and the character who waits beside it.
class ArchiveConfirmDirectObject : public Component {
 public:
  ArchiveConfirmDirectObject();
  void Init() { Hide(); }
  /// Nobody without a loaded model.
  void SetupUnit(int64_t mCharaId);
  void Show();
  void Hide() { SetShown(false); }

 private:
  void SetShown(bool isShown);

  Child<Canvas> m_Canvas{this, ""};
  Child<ScrollView> m_ConfirmDirectNodeParent{this, "ConfirmDirectList"};
  Child<Node> m_ConfirmDirectNode{this, "ConfirmDirectNode"};
  Child<Node> m_UnitPlace{this, "ConfirmDirectUnit"};
  Ref<Figure> m_ConfirmDirectUnit;
};

/// Sets up as much of a battle as a direction needs. What other screens do at their start is left out.
class ArchiveConfirmDirectController : public Component {
 public:
  static inline const std::vector<std::string> kInvisibleName = {"MenuBtn", "AutoBtn", "SpeedUpBtn"};
  static constexpr int32_t kBackgroundId = 19900101;

  void OnCreate() override;
  Task<> OnStart() override;
  void OnTaskError(std::exception_ptr) override { BaseController::ShowFailure(); }

 private:
  static Task<> SetupField();
};

/// Plays a character's skills on a field with dummies. Nothing is computed: only the direction runs.
class ArchiveConfirmDirectManager : public SceneBaseManager<ArchiveConfirmDirectManager> {
 public:
  static constexpr std::array<int64_t, 6> m_TargetCharaIdList = {9010130701, 9030130701, 9050130701,
                                                                 9060130701, 9070130701, 9090130701};
  static constexpr Vec2 kActorCell{4, 2};

  ArchiveConfirmDirectManager();
  void Init() override;
  void SetupUnit() { m_ArchiveConfirmDirectObject->SetupUnit(m_SelectedMCharaId); }
  /// Begins to load what the character's skills need. Their directions are there.
  void PreloadSkills();
  Task<> ShowList();
  void Hide() override;
  Task<> Preview(size_t idx);

  /// 0 when nobody has been handed over.
  int64_t SelectedMCharaId() const { return m_SelectedMCharaId; }
  bool IsPreview() const { return m_IsPreview; }

  // The dummies of a direction: how far from the actor, how many (by chance), and of which side.
  static int32_t GetRange(Battle::TargetKind targetKind);
  static int32_t GetTargetCount(Battle::TargetKind targetKind);
  static Battle::UnitType GetTargetType(Battle::TargetKind targetKind);

  void OnLateFrame() override;
  /// The header may be hidden, so there would be no way out.
  void OnTaskError(std::exception_ptr) override { BaseController::ShowFailure(); }

 private:
  Task<> LoadDirection(ConfirmDirectData data);
  /// False when a model can't be had.
  Task<bool> PlaceActors(ConfirmDirectData data);
  Task<> PlaceTargets(Battle::TargetKind targetKind);
  static Task<> Play(ConfirmDirectData data);

  Child<ArchiveConfirmDirectObject> m_ArchiveConfirmDirectObject{this, "MainCamera/MainCanvas/ConfirmDirectObject"};
  Child<Camera> m_HeaderCamera{this, "UICamera"};
  std::vector<TaskHandle> m_Loads;  // begun while the player looks at the list
  int64_t m_SelectedMCharaId = 0;
  bool m_IsPreview = false;
};

}  // namespace Tessmoor::Rix::Archive::ConfirmDirect

#pragma once

namespace Tessmoor::Rix::Quest {

/// The map behind the chapters and episodes.
class QuestMapManager : public SingletonComponent<QuestMapManager> {
 public:
  static constexpr float MAP_EXPAND_SCALE = 3;

  QuestMapManager();
  void Init();
  void OnFrame() override;
  Task<> SetMapBg(int32_t mapId);
  void EnableMapBG() { MapBG->SetEnabled(true); }
  void ZoomMap(bool zoom);
  void MoveMap(Vec2 position);
  /// From this scale back to the present one.
  void ScaleMapFrom(float scale, double duration, double delay);

 private:
  float NormalScale() const;

  Child<Node> Map{this, "Map"};
  Child<Image> MapBG{this, "Map"};
  bool m_IsZoomed = false;
  Tween m_Zoom, m_Move;
};

/// The clouds that part when the map is entered.
class QuestForegroundEffectObject : public Component {
 public:
  static constexpr char kEffectSe[] = "UI/Common/QuestCloud";

  QuestForegroundEffectObject();
  void Init();
  Task<> ShowQuestInEffect();

 private:
  Child<Node> m_QuestInEffect{this, "ForegroundCanvas/qst_homequest"};
};

}  // namespace Tessmoor::Rix::Quest

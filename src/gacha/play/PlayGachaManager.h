#pragma once
// The small parts of the screen that plays a draw's show. PlayGachaController runs it.
#include "app/SceneBaseManager.h"
#include "core/definitions/RixDef.h"
#include "gacha/GachaRecords.h"

namespace Tessmoor::Rix {
class ButtonExtension;
}

namespace Tessmoor::Rix::GachaResult {

class PlayGachaManager : public SceneBaseManager<PlayGachaManager> {};

/// The step that the show is in.
class PlayGachaStateManager : public SingletonComponent<PlayGachaStateManager> {
 public:
  using State = RixDef::PlayGacha::State;

  void Init() { m_state = State::Init; }
  void SetState(State state) { m_state = state; }
  State NowState() const { return m_state; }

 private:
  State m_state = State::None;
};

/// The button that fills the screen. It has one action at most.
class PlayGachaDecision : public SingletonComponent<PlayGachaDecision> {
 public:
  PlayGachaDecision();
  void SetButtonAction(std::function<void()> action);
  void RemoveAllButtonAction();

 private:
  Child<ButtonExtension> m_Button{this, ""};
};

/// What was drawn, from the saved result.
class PlayGachaDataManager : public SingletonComponent<PlayGachaDataManager> {
 public:
  /// Nothing was drawn when there is none.
  void LoadPlayGachaData();
  const PlayGachaData& GetData() const { return m_Data; }
  const std::vector<DirectItem>& GetDirectItems() const { return m_Data.direct_item_arr; }
  int GetMaxRerePattern() const { return m_Data.max_rare_pattern; }             // sic
  const std::string& GetGacheDirectName() const { return m_Data.direct_name; }  // sic

 private:
  PlayGachaData m_Data;
};

/// The three sheets that the show stands on.
class PlayGachaCanvasManager : public SingletonComponent<PlayGachaCanvasManager> {
 public:
  enum class Layer { Back, Front, Foreground };

  PlayGachaCanvasManager();
  /// Null for a number that is no layer.
  Canvas* GetCanvas(Layer layer) const;

 private:
  Child<Canvas> m_Back{this, "BackCamera/Canvas"};
  Child<Canvas> m_Front{this, "FrontCamera/Canvas"};
  Child<Canvas> m_Foreground{this, "ForegroundCamera/Canvas"};
};

}  // namespace Tessmoor::Rix::GachaResult

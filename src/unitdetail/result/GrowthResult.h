#pragma once
#include "app/BaseController.h"
#include "app/SceneBaseManager.h"
#include "storage/SaveDataManager.h"

// What the results of a class change and of an evolution have in common. Their scenes use "Prefabs/UnitDetail/Result".

namespace Tessmoor::Rix {
class ButtonExtension;
}

namespace Tessmoor::Rix::Unit {

class UnitStatusObject;

/// Takes a result's record out of the temporary store.
template <class Self, class Record, const char* key>
class GrowthResultDataManager : public SingletonComponent<Self> {
 public:
  /// Without a record the screen goes back.
  void LoadData() { m_ResultData = Need(SaveDataManager::Instance()->TmpLoad<Record>(key)); }
  const Record& ResultData() const { return m_ResultData; }

 private:
  Record m_ResultData;
};

/// The templates of a result's five effects; null for one that is missing.
class GrowthResultEffects {
 public:
  static constexpr char kTransitionEffectPath[] = "Effects/Unit/unit_transition";
  static constexpr char kChangeParamEffectPath[] = "Effects/Unit/unit_change_parameter";

  const Node* GetTransitionEffect() const { return m_TransitionEffect.Get(); }
  const Node* GetSubjectEffect() const { return m_SubjectEffect.Get(); }
  const Node* GetChangeParamEffect() const { return m_ChangeParamEffect.Get(); }
  void ReleaseAll() { *this = {}; }

 protected:
  Task<> Load(const char* subjectPath, const char* rarePath, const char* titleLinePath);

  Ref<Node> m_TransitionEffect, m_SubjectEffect, m_RareEffect, m_TitleLineEffect, m_ChangeParamEffect;
};

/// The unit's figure above its stars, between two panels. A tap closes it once it is over.
class GrowthResultObject : public Component {
 public:
  GrowthResultObject();
  /// Makes the figures and the effects.
  virtual void Setup() = 0;
  virtual Task<> PlayAnimation() = 0;

 protected:
  void Init(bool isDiff);
  /// The first so many children of the row.
  static void ShowStars(Node& row, int32_t count);
  /// The arrow, and the panel that it points to.
  void ShowAfterStatus();
  Task<> AskForTap();

  Child<Canvas> m_Canvas{this, ""};
  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Child<Node> m_UnitModelParent{this, "UnitModelParent"};
  Child<UnitStatusObject> m_BeforeStatusObject{this, "UnitStatusParent/BeforeStatusObject"};
  Child<UnitStatusObject> m_AfterStatusObject{this, "UnitStatusParent/AfterStatusObject"};
  Child<Node> m_EffectCanvas{this, "EffectCanvas"};
  Ref<Node> m_TransitionEffect, m_SubjectEffect;

 private:
  void OnTouch();

  Child<ButtonExtension> m_TouchAreaBtn{this, "TouchAreaBtn"};
  Child<Image> m_TouchScreenImage{this, "TouchScreenImage"};
  Child<Image> m_ArrowImage{this, "UnitStatusParent/ArrowImage"};
  bool m_AnimationEnd = false;
};

/// Shows the common background, without waiting for it.
void ShowResultBackground();

template <class Self, class View, class Effects>
class GrowthResultManager : public SceneBaseManager<Self> {
 public:
  void Init() override {
    SceneBaseManager<Self>::Init();
    m_View->Init();
  }
  Task<> Setup() {
    ShowResultBackground();
    co_await Effects::Instance()->LoadEvolutionEffect();
    m_View->Setup();
  }
  Task<> PlayAnimation() { return m_View->PlayAnimation(); }

 private:
  Child<View> m_View{this, "MainCamera/MainCanvas/ResultObject"};
};

/// Loads, takes the header and the overlay away, and lets the result play.
class GrowthResultController : public BaseController {
 protected:
  virtual Task<> ResourceSetup() = 0;
  virtual Task<> PlayAnimation() = 0;

 private:
  Task<> Setup() final;
};

}  // namespace Tessmoor::Rix::Unit

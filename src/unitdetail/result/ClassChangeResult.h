/*
 * Fits the shared growth-result classes to a change of class, giving them the record type, the
 * save key, the effect paths and the object that is animated. The controller passes each phase on
 * to the manager: Init first, then Setup, then PlayAnimation. LoadEvolutionEffect must have
 * finished before the object's Setup, which copies the loaded effects.
 */
#pragma once
#include "unitdetail/result/GrowthResult.h"
#include "unitdetail/result/GrowthResultData.h"

// The scene "UnitClassChangeResult".

namespace Engine {
class Figure;
}

namespace Tessmoor::Rix::Unit::ClassChangeResult {

// Passes itself to its base, so that Instance() returns this type.
class UnitClassChangeResultDataManager
    : public GrowthResultDataManager<UnitClassChangeResultDataManager, UnitClassChangeReusltData,
                                     SaveKeys::KEY_TMP_UNIT_CLASSCHANGE_RESULT> {};

class UnitClassChangeResultResourceManager : public SingletonComponent<UnitClassChangeResultResourceManager>,
                                             public GrowthResultEffects {
 public:
  static constexpr char kSubjectEffectPath[] = "Effects/Unit/unit_txt_classchange";
  static constexpr char kChangeRareEffectPath[] = "Effects/Unit/unit_star_classchange";
  static constexpr char kChangeClassNameEffectPath[] = "Effects/Unit/unit_change_class_name";

  // The order counts: title, stars, then the class-name line, which the getters below read from
  // the base's shared members.
  Task<> LoadEvolutionEffect() { return Load(kSubjectEffectPath, kChangeRareEffectPath, kChangeClassNameEffectPath); }
  const Node* GetChangeRareEffect() const { return m_RareEffect.Get(); }
  const Node* GetChangeClassNameEffect() const { return m_TitleLineEffect.Get(); }
  // Pointers handed out by the getters shouldn't be used after this.
  void OnDestroy() override { ReleaseAll(); }
};

/// The old figure turns into the new one, and its stars with it.
class UnitClassChangeResultObject : public GrowthResultObject {
 public:
  UnitClassChangeResultObject();
  // Hides the base's Init, which takes a bool, and calls it with the value for this scene.
  void Init();
  void Setup() override;
  Task<> PlayAnimation() override;

 private:
  void SwapModels();

  // Canvas groups, because the two rows cross-fade by alpha.
  Child<CanvasGroup> m_Rare1{this, "UnitModelParent/Rare1"}, m_Rare2{this, "UnitModelParent/Rare2"};
  // The new figure can be null when no model was staged, so check it before use.
  Ref<Figure> m_BeforeUnitModel, m_AfterUnitModel;
  Ref<Node> m_ChangeRareEffect;
};

class UnitClassChangeResultManager
    : public GrowthResultManager<UnitClassChangeResultManager, UnitClassChangeResultObject,
                                 UnitClassChangeResultResourceManager> {};

// The overrides are private here and are reached through GrowthResultController.
class UnitClassChangeResultController : public GrowthResultController {
  void Prepare() override { UnitClassChangeResultManager::Instance()->Init(); }
  Task<> ResourceSetup() override;
  Task<> PlayAnimation() override { return UnitClassChangeResultManager::Instance()->PlayAnimation(); }
};

}  // namespace Tessmoor::Rix::Unit::ClassChangeResult

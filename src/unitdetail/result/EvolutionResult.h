/*
 * Fits the shared growth-result classes to an evolution, with its own record type, save key,
 * effect paths and animated object. The controller hands Prepare, ResourceSetup and PlayAnimation
 * on to the manager, and they must run in that order. The effects have to be loaded before the
 * object's Setup, since it makes its copies from them.
 */
#pragma once
#include "unitdetail/result/GrowthResult.h"
#include "unitdetail/result/GrowthResultData.h"

// The scene "UnitEvolutionResult". To open it, store the record and push it additively.

namespace Tessmoor::Rix::Unit::EvolutionResult {

// The opener has to store the record under this same key.
class UnitEvolutionResultDataManager
    : public GrowthResultDataManager<UnitEvolutionResultDataManager, UnitEvolutionResultData,
                                     SaveKeys::KEY_TMP_UNIT_EVLOTION_RESULT> {};

class UnitEvolutionResultResourceManager : public SingletonComponent<UnitEvolutionResultResourceManager>,
                                           public GrowthResultEffects {
 public:
  static constexpr char kSubjectEffectPath[] = "Effects/Unit/unit_txt_evolution";
  static constexpr char kAddRareEffectPath[] = "Effects/Unit/unit_star_evolution";
  static constexpr char kChangeLvEffectPath[] = "Effects/Unit/unit_change_lv";

  // The third effect is the level line here, and GetChangeLvEffect reads it from the base's
  // title-line member.
  Task<> LoadEvolutionEffect() { return Load(kSubjectEffectPath, kAddRareEffectPath, kChangeLvEffectPath); }
  const Node* GetAddRareEffect() const { return m_RareEffect.Get(); }
  const Node* GetChangeLvEffect() const { return m_TitleLineEffect.Get(); }
  // Ends the use of the loaded effects, so the pointers from the getters must not be kept beyond
  // it.
  void OnDestroy() override { ReleaseAll(); }
};

/// One more star lights up below the figure.
class UnitEvolutionResultObject : public GrowthResultObject {
 public:
  UnitEvolutionResultObject();
  // Takes no argument and hides the base's Init(bool), which it calls with false.
  void Init();
  void Setup() override;
  Task<> PlayAnimation() override;

 private:
  // Ends after the star effect has been switched off again, about 0.6 s in all.
  Task<> AddStar();

  // Plain canvases are enough, because one row is enabled and the other stays off, with no fade
  // between them.
  Child<Canvas> m_Rare1{this, "UnitModelParent/Rare1"}, m_Rare2{this, "UnitModelParent/Rare2"};
  Ref<Canvas> m_TargetRare;  // the second row is for those who have changed their class
  // The figure's node is null if no model was staged, hence the check in PlayAnimation.
  Ref<Node> m_UnitModelObject, m_AddRareEffect;
};

class UnitEvolutionResultManager : public GrowthResultManager<UnitEvolutionResultManager, UnitEvolutionResultObject,
                                                              UnitEvolutionResultResourceManager> {};

// Calls come through the base class, as the overrides are private.
class UnitEvolutionResultController : public GrowthResultController {
  void Prepare() override { UnitEvolutionResultManager::Instance()->Init(); }
  Task<> ResourceSetup() override;
  Task<> PlayAnimation() override { return UnitEvolutionResultManager::Instance()->PlayAnimation(); }
};

}  // namespace Tessmoor::Rix::Unit::EvolutionResult

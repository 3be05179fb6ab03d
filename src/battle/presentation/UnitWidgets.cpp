// What floats over a unit on the field.
#include "assets/PrefabResourceManager.h"
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleUnit.h"
#include "battle/presentation/BattleCameraManager.h"
#include "battle/presentation/FieldUnit.h"
#include "battle/presentation/IconEffect.h"
#include "battle/ui/HpBarDisp.h"
#include "battle/ui/TargetMarker.h"
#include "battle/ui/UnitStatusIcon.h"
#include "battle/ui/UnitStatusIconList.h"
#include "engine/figure/Figure.h"
#include "ui/SmallWidgets.h"

namespace Tessmoor::Rix::Battle {
namespace {

constexpr Vec2 kHpBarSize{65, 18};
const Vec3 kHpBarOffset{0, 175, 0}, kStatusIconListOffset{0, 190, 0};
constexpr float kStatusIconListScale = 1.25f;  // a full row is as wide as a cell
// Of bar, icons and marker: right above the head, else they seem to belong to the unit that stands behind.
constexpr float kOverHeadScale = 0.87f;
constexpr float kUsualTop = 2.9f;  // of a figure, in its own lengths: the places above are made for it
constexpr char kCommonParts[] = "Prefabs/Common/UI/Parts", kBattleParts[] = "Prefabs/Battle/Preload";

/// Turns its back to the camera: what is below it reads normally at an x scale below 0.
Node& MakeHolder(const char* name, Node& parent, float scale = 1) {
  Node& holder = Node::Make(name, &parent);
  holder.SetScale(scale);
  holder.Add<Billboard>().m_Camera = BattleCameraManager::Instance()->GetCamera(CameraParam::Type::Main);
  return holder;
}

template <class T>
T* MakeWidget(const char* folder, const char* prefabName, const char* name, Node& parent) {
  // The result is used right away, so the prefab must exist and carry a `T`. The new name replaces
  // the prefab's own, which lets the node be found by a fixed name.
  T* widget = PrefabResourceManager::Instance()->InstantiatePrefabComponent<T>(PrefabResourceManager::Tag::Battle,
                                                                               folder, prefabName, &parent);
  widget->GetNode().SetName(name);
  return widget;
}

}  // namespace

// Builds everything that floats over the unit. The figure must already be registered with
// AddUnitSa under this unit's tag, because its "top" bone is read below without a check. The bar,
// the icons and the icon effect each get a holder that faces the camera; the target marker hangs
// directly under `parent`.
void BattleUnit::InitUnitUI(UnitType side, Node& parent) {
  hpBar = MakeWidget<HpBarDisp>(kCommonParts, "HpBarDisp", "HpBar", MakeHolder("HpBarTop", parent, kOverHeadScale));
  // The offset lies within the scaled holder, so the bar sits 175 * 0.87 = 152.25 above it and the
  // icons 190 * 0.87 = 165.3. A change to the holder's scale moves the widgets as well as resizing
  // them.
  hpBar->GetNode().SetLocalPosition(kHpBarOffset);
  hpBar->Init(HpBarDisp::ImgType::Default, false, true);
  hpBar->SetSize(kHpBarSize);
  hpBar->SetScale({-1, 1, 1});
  hpBar->SetBossFrameActive(isBoss);
  hpBar->ReflectHpBar(side, CurrentHp(), Hp(), 0, 0.5f);

  using namespace RixDef::BattleUI;
  unitStatusIconList = MakeWidget<UnitStatusIconList>(kCommonParts, "UnitStatusIconList", "UnitStatusIconListPrefab",
                                                      MakeHolder("UnitStatusIconList", parent, kOverHeadScale));
  unitStatusIconList->GetNode().SetLocalPosition(kStatusIconListOffset);
  // The negative x undoes the mirrored view that comes from the holder's turned back. Together
  // with the holder's scale the icons are drawn at 1.25 * 0.87 = 1.0875 of their size.
  unitStatusIconList->GetNode().SetScale(Vec3{-1, 1, 1} * kStatusIconListScale);
  constexpr Vec2 kNum = RixDef::BattleUI::Unit::kStatusIconNum;
  unitStatusIconList->Init(true, UnitStatusIconList::Layout::Center, UnitStatusIconList::Disp::All, int(kNum.x),
                           int(kNum.y), RixDef::BattleUI::Unit::kStatusIconSpace, UnitStatusIcon::kDefaultIconSize, 10,
                           14, kGroupConditionFuncDeafult);
  unitStatusIconList->SetVisible(false);

  targetMarker = MakeWidget<TargetMarker>(kBattleParts, "TargetMarker", "TargetMarker", parent);
  targetMarker->GetNode().SetScale(kOverHeadScale);
  targetMarker->Init();
  // The height of this figure's head, in the same lengths as kUsualTop.
  const float top = BattleAnimationManager::Instance()->GetUnitSa(UniqueTag())->Bone("top").place.y;
  // Moves the holders and not the widgets in them, whose own positions already carry the offsets.
  // A top of 3.4 lifts them by 0.5 * FieldUnitSize.y, the usual 2.9 by nothing, and a lower head
  // brings them down. The marker has no holder, so it is moved itself.
  for (Node* floating : {hpBar->GetNode().Parent(), unitStatusIconList->GetNode().Parent(), &targetMarker->GetNode()}) {
    floating->SetLocalPosition({0, (top - kUsualTop) * FieldUnit::FieldUnitSize.y, 0});
  }
  // Made after the loop above, so this holder is not raised with the head. It turns towards the
  // main camera like the others, but its canvas is drawn by the camera for foreground effects.
  iconEffect = MakeWidget<IconEffect>(kBattleParts, "IconEffect", "IconEffectPrefab", MakeHolder("IconEffect", parent));
  iconEffect->Get<Canvas>()->SetCamera(BattleCameraManager::Instance()->GetCamera(CameraParam::Type::ForegroundEffect));
}

// Makes the node under which GenerateStateObject puts the state effects. They take over the pool's
// layer, which is why it is set to that of `parent` here. The pool lies 15 below the parent's
// origin, and its effects with it.
void BattleUnit::InitEffectCanvas(Node& parent) {
  m_EffectPool = &Node::Make("EffectPool", &parent);
  m_EffectPool->SetLayer(parent.Layer());
  m_EffectPool->SetLocalPosition({0, -15, 0});
}

void BattleUnit::ReflectStatusIcon() {
  // Before InitUnitUI there is no list, and the call does nothing.
  if (unitStatusIconList) unitStatusIconList->ReflectIconList(*this);
}

std::string BattleUnit::GetDebuffText(const BattleUnit& unit) {
  static constexpr std::pair<EventId, const char*> kLabels[] = {{EventId::BF_Avoid, "回避"},
                                                                {EventId::BF_Regene, "リジェネ"},
                                                                {EventId::BF_Maregene, "マリジェネ"},
                                                                {EventId::BF_PhoenixMark, "不死身の紋章"},
                                                                {EventId::DBF_Silent, "沈黙"},
                                                                {EventId::DBF_Stone, "石化"},
                                                                {EventId::DBF_Sleep, "眠り"},
                                                                {EventId::DBF_Numb, "麻痺"},
                                                                {EventId::DBF_Poison, "毒"},
                                                                {EventId::DBF_DeadlyPoison, "猛毒"},
                                                                {EventId::DBF_Stun, "気絶"},
                                                                {EventId::DBF_Cursed, "呪い"},
                                                                {EventId::DBF_Bleed, "出血"},
                                                                {EventId::DBF_DeadlyInjury, "大怪我"},
                                                                {EventId::DBF_Doom, "死の宣告"},
                                                                {EventId::DBF_InfernoMark, "奈落のマーク"},
                                                                {EventId::DBF_CharmPdamage, "起爆札（物攻）"},
                                                                {EventId::DBF_CharmMdamage, "起爆札（魔攻）"}};
  std::string text;
  for (const auto& [id, label] : kLabels) {
    if (unit.ExistsEvent(id)) text += std::string(label) + "　";
  }
  return text;
}

}  // namespace Tessmoor::Rix::Battle

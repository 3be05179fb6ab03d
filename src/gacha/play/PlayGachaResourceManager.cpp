/*
 * Loads the effects and characters of the show and carries out the script's actions on them.
 * Loading places an inactive copy of each on a canvas and registers it under its registry name;
 * the actions later find it by that name and show, move, scale or hide it. An action whose name
 * isn't registered does nothing, so a failed load leaves a gap but doesn't stop the show.
 * SetGachaResultItem writes the presented item's pictures and name into the common effects, which
 * are reused from item to item.
 */
#include "gacha/play/PlayGachaResourceManager.h"

#include "assets/AssetBundleManager.h"
#include "assets/AssetName.h"
#include "assets/CommonResourceManager.h"
#include "assets/ResourceManager.h"
#include "base/Text.h"
#include "core/master/MasterDataManager.h"
#include "core/units/UnitUtility.h"
#include "engine/anim/Animator.h"
#include "engine/figure/Figure.h"
#include "engine/particle/ParticleSystem.h"
#include "gacha/play/EffectNames.h"
#include "gacha/play/PlayGachaManager.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::GachaResult {

using namespace RixDef::PlayGacha;
using Layer = PlayGachaCanvasManager::Layer;

namespace {

constexpr char kNameIcon[] = "name_line/type_icon";

struct CommonEffect {
  std::string_view name;
  Layer layer;
};
// The first four are the names that GetChangeItemName can return, so whatever the item's type, its
// effect is among those loaded here.
constexpr CommonEffect kSingles[] = {{kChangeItemCharaPiece, Layer::Front},
                                     {kChangeItemChara, Layer::Front},
                                     {kChangeItemArms, Layer::Front},
                                     {kChangeItemItem, Layer::Front},
                                     {kChangeName, Layer::Foreground}};
constexpr CommonEffect kFamilies[] = {{kChangeRareStar, Layer::Foreground},
                                      {kChangeRareEffectResult, Layer::Back},
                                      {kChangeMaxRareBallUp, Layer::Foreground},
                                      {kChangeMaxRareLightBallAppear, Layer::Foreground}};

template <class T>
Task<std::shared_ptr<T>> LoadAsset(std::string path) {
  // The path names both the bundle and the asset inside it. Null when the bundle can't be had.
  const auto bundle = co_await AssetBundleManager::Instance()->LoadFromCacheOrDownload(path);
  if (!bundle) co_return nullptr;
  co_return co_await TakeAsync<std::shared_ptr<T>>(bundle, path);
}

/// An inactive copy on the layer; null without a template or such a layer.
Node* Place(Node* source, int layer, const std::string& name) {
  const Canvas* canvas = PlayGachaCanvasManager::Instance()->GetCanvas(Layer(layer));
  if (!source || !canvas) return nullptr;
  // The template itself is changed, before it is copied: the copy thus takes over the canvas's
  // sorting for its particles and starts out inactive, without being seen for a moment.
  for (ParticleSystem* particles : source->GetAllBelow<ParticleSystem>(true)) {
    particles->sortingLayer = canvas->sortingLayer.Get();
    particles->order = canvas->order.Get();
  }
  source->SetActive(false);
  Node& copy = Node::Instantiate(*source, &canvas->GetNode());
  copy.SetLayerBelow(canvas->GetNode().Layer());
  copy.SetName(name);
  return &copy;
}

template <class Param>
Vec3 ScaleOf(const Param& param) {
  return {float(param.ScaleX), float(param.ScaleY), float(param.ScaleZ)};
}

template <class Param>
void ShowAt(Node& object, const Param& param) {
  // Position and scale are set before the object appears. They also undo what an earlier move or
  // scale has left, which matters because the result steps play again for each item.
  object.SetLocalPosition({float(param.PosX), float(param.PosY), float(param.PosZ)});
  object.SetScale(ScaleOf(param));
  object.SetActive(true);
}

template <class Param>
void PlayMotion(Figure& chara, const Param& param) {
  // A motion that the figure doesn't have leaves the present one running.
  if (chara.HasMotion(param.Motion)) chara.SetMotion(param.Motion, param.Loop);
}

}  // namespace

PlayGachaResourceManager::PlayGachaResourceManager() = default;

// Forgets the objects but destroys none of them; the copies were placed as children of the
// canvases.
void PlayGachaResourceManager::ReleaseAll() {
  m_GachaEffectDic.clear();
  m_GachaCharaDic.clear();
  m_PlayAnimationList.clear();
  m_GachaBallAnimatorList.clear();
}

// --- loading ---

Task<> PlayGachaResourceManager::LoadCommonEffects() {
  std::vector<TaskHandle> loads;
  const auto load = [&](std::string name, Layer layer) {
    loads.push_back(Start(LoadEffect({.EffectName = std::move(name), .Layer = int(layer)})));
  };
  for (const auto& [name, layer] : kSingles) load(std::string(name), layer);
  for (const auto& [family, layer] : kFamilies) {
    for (int number = 1; number <= kFamilySize; ++number) load(NumberedName(family, number), layer);
  }
  for (const TaskHandle& one : loads) co_await Ended(one);
}

// A script that is missing or unreadable adds no entries. Its assets load one after another, in
// the order of the script.
Task<> PlayGachaResourceManager::LoadDirection(std::string name) {
  const auto text = co_await LoadAsset<TextAsset>(AssetName(Fill(kRootDirectionDataPath, name), ".json"));
  const auto entries = text ? FromJson<std::vector<PlayGachaDirectData>>(text->bytes) : std::nullopt;
  if (!entries) co_return;
  m_GachaDirectionList.insert(m_GachaDirectionList.end(), entries->begin(), entries->end());
  for (const PlayGachaDirectData& entry : *entries) {
    for (const Action& action : entry.m_Actions) {
      // Shows and sounds alone bring assets with them; the other actions work on objects that a
      // show or the common effects have loaded.
      const Action::Action kind = action.GetAction();
      if (kind == Action::Action::ShowEffect) {
        if (const auto param = action.Read<Action::ShowEffectParam>()) co_await LoadEffect(*param);
      } else if (kind == Action::Action::ShowChara) {
        if (const auto param = action.Read<Action::ShowCharaParam>()) co_await LoadChara(*param);
      } else if (kind == Action::Action::PlaySe) {
        if (const auto param = action.Read<Action::PlaySeParam>())
          co_await SoundManager::Instance()->PreloadSe({param->SeName});
      }
    }
  }
}

Task<> PlayGachaResourceManager::LoadEffect(Action::ShowEffectParam param) {
  const std::string& name = RegistryName(param);
  if (FindEffect(name)) co_return;
  const auto source = co_await LoadAsset<Node>(AssetName(Fill(kRootEffectDataPath, param.EffectName), ".prefab"));
  // Looked up again after the wait, since another load may have registered the same name
  // meanwhile. A second copy would replace the first in the registry and leave it on the canvas.
  Node* effect = FindEffect(name) ? nullptr : Place(source.get(), param.Layer, name);
  if (!effect) co_return;
  m_GachaEffectDic[name] = effect;
  // Balls are recognized by their template, not by their unique name. They are listed in the order
  // of loading, by which ShowBalls matches them to the items.
  if (Animator* ball = effect->Get<Animator>(); ball && param.EffectName == kGachaBallEffect) {
    m_GachaBallAnimatorList.push_back(ball);
  }
}

Task<> PlayGachaResourceManager::LoadChara(Action::ShowCharaParam param) {
  const std::string& name = RegistryName(param);
  if (FindChara(name)) co_return;
  const auto source = co_await LoadAsset<Node>(AssetName(Fill(kRootUnitModelDataPath, param.EffectName), ".prefab"));
  const Node* chara = Place(source.get(), param.Layer, name);
  if (!chara) co_return;
  const Ref<Figure> figure = m_GachaCharaDic[name] = chara->Get<Figure>();
  // The figure isn't usable as soon as it is placed. The null check ends the wait for an object
  // without a figure.
  co_await Until([&] { return !figure || figure->IsReady(); });
}

// The first entry for the state counts. The pointer leads into the list and holds until the list
// changes.
const PlayGachaDirectData* PlayGachaResourceManager::GetDirectData(State state) const {
  const auto entry = std::ranges::find(m_GachaDirectionList, Name(state), &PlayGachaDirectData::m_State);
  return entry == m_GachaDirectionList.end() ? nullptr : &*entry;
}

Node* PlayGachaResourceManager::FindEffect(std::string_view registryName) const {
  const auto found = m_GachaEffectDic.find(registryName);
  return found == m_GachaEffectDic.end() ? nullptr : found->second.Get();
}

Figure* PlayGachaResourceManager::FindChara(const std::string& registryName) const {
  const auto found = m_GachaCharaDic.find(registryName);
  return found == m_GachaCharaDic.end() ? nullptr : found->second.Get();
}

Node* PlayGachaResourceManager::FindCharaNode(const std::string& registryName) const {
  const Figure* chara = FindChara(registryName);
  return chara ? &chara->GetNode() : nullptr;
}

// --- actions ---

void PlayGachaResourceManager::KillAnimationList() {
  // Completing, rather than cutting off, leaves the objects where the script wants them for the
  // next step. The list is emptied first, so nothing that happens on completion can disturb the
  // loop.
  for (const Tween& tween : std::exchange(m_PlayAnimationList, {})) tween.Complete();
}

void PlayGachaResourceManager::ShowEffect(const Action::ShowEffectParam& param) {
  if (Node* effect = FindEffect(RegistryName(param))) ShowAt(*effect, param);
}

void PlayGachaResourceManager::HideEffect(const Action::HideEffectParam& param) {
  if (Node* effect = FindEffect(RegistryName(param))) effect->SetActive(false);
}

void PlayGachaResourceManager::ShowChara(const Action::ShowCharaParam& param) {
  Figure* chara = FindChara(RegistryName(param));
  if (!chara) return;
  ShowAt(chara->GetNode(), param);
  PlayMotion(*chara, param);
}

void PlayGachaResourceManager::ChangeCharaMotion(const Action::ChangeCharaMotionParam& param) {
  if (Figure* chara = FindChara(RegistryName(param))) PlayMotion(*chara, param);
}

void PlayGachaResourceManager::HideChara(const Action::HideCharaParam& param) {
  if (Node* chara = FindCharaNode(RegistryName(param))) chara->SetActive(false);
}

// An ease or path type that can't be parsed cancels the move, as do missing waypoints.
void PlayGachaResourceManager::MoveAnimation(Node* object, const Action::MoveEffectParam& param) {
  Ease ease;
  PathType type;
  if (!object || !Engine::Parse(param.Ease, ease) || !Engine::Parse(param.PathType, type)) return;
  // The start is where the object stands now, after the action's delay, so a move continues from
  // wherever earlier ones have brought it.
  const std::vector<Vec3> points = Waypoints(object->LocalPosition(), param);
  if (points.empty()) return;
  m_PlayAnimationList.push_back(LocalMoveAlong(*object, points, float(param.Duration), type).SetEase(ease));
}

// The record's scale is the target itself, unlike a move's steps, which are added to the present
// position.
void PlayGachaResourceManager::ScaleAnimation(Node* object, const Action::ScaleEffectParam& param) {
  Ease ease;
  if (!object || !Engine::Parse(param.Ease, ease)) return;
  m_PlayAnimationList.push_back(ScaleTo(*object, ScaleOf(param), float(param.Duration)).SetEase(ease));
}

void PlayGachaResourceManager::ShowBalls(const std::vector<DirectItem>& items) {
  // With 10 items and 8 balls, the last two items get none; with more balls than items, the spare
  // balls stay as they are.
  for (size_t i = 0; i < std::min(items.size(), m_GachaBallAnimatorList.size()); ++i) {
    const int rare = items[i].m_item_rare;
    m_GachaBallAnimatorList[i]->SetFlag(kGachaBallAnimatorIsShowKey, true);
    // Rarities 1 and 2 share pattern 1, rarity 3 has pattern 2, and 4 and above have pattern 3.
    m_GachaBallAnimatorList[i]->SetNumber(kGachaBallAnimatorBallPatternKey, rare < 3 ? 1 : rare == 3 ? 2 : 3);
  }
}

void PlayGachaResourceManager::HideBalls() {
  for (const Ref<Animator>& ball : m_GachaBallAnimatorList) {
    ball->SetFlag(kGachaBallAnimatorIsShowKey, false);
    ball->SetNumber(kGachaBallAnimatorBallPatternKey, 0);
    // Goes straight to the initial state besides resetting the flag and the number, so the ball
    // doesn't depend on a transition to get there.
    ball->Play(kGachaBallInitAnimationState);
  }
}

// --- the item that is presented ---

template <class T>
T* PlayGachaResourceManager::PartOf(std::string_view effect, std::string_view path) const {
  // Null when the effect isn't loaded or has no such part; SetPicture and SetName then write
  // nothing.
  const Node* object = FindEffect(effect);
  return object ? object->Find<T>(path) : nullptr;
}

void PlayGachaResourceManager::SetPicture(std::string_view effect, std::string_view path, const Sprite& picture) {
  if (Image* image = PartOf<Image>(effect, path)) image->SetSprite(picture);
}

void PlayGachaResourceManager::SetName(const std::string& name) {
  if (Text* text = PartOf<Text>(kChangeName, "name_line/Text_name")) text->SetText(name);
}

// Shared by characters and their pieces, whose item ids are unit ids and have to be turned into a
// character id first. A character without master data gets an empty name and role 0.
void PlayGachaResourceManager::SetCharaResult(std::string_view effect, int32_t mUnitId) {
  const int64_t id = Data::UnitUtility::GetCharaId(mUnitId);
  const auto& chara = MasterDataManager::Instance()->GetMChara(id);
  SetName(chara ? chara->name : "");
  // Clears the icon that the item before may have left in the shared name effect.
  SetPicture(kChangeName, kNameIcon, {});
  CommonResourceManager::Instance()->SetResourceToRoleImage(PartOf<Image>(kChangeName, kNameIcon),
                                                            chara ? chara->role : 0);
  // Taken without a wait, as ResourceSetup has preloaded the picture.
  SetPicture(effect, "Chara", ResourceManager::Instance()->GetCharaIllustHome(id));
}

// Takes the item by value, so it stays valid across the waits for icons.
Task<> PlayGachaResourceManager::SetGachaResultItem(DirectItem item) {
  ResourceManager& resources = *ResourceManager::Instance();
  const std::string effect = GetChangeItemName(item.m_item_type);
  if (item.m_item_type == RixDef::Item::kTypeChara) {
    SetCharaResult(effect, item.m_item_id);
  } else if (item.m_item_type == RixDef::Item::kTypeSoul) {
    SetCharaResult(effect, item.m_item_id);
    // A piece shows two pictures, the character and the item it was changed into. This icon isn't
    // part of ResourceSetup's preloading, so it is loaded here.
    co_await resources.PreloadItemIcon(item.changed_m_item_id);
    SetPicture(effect, "icon", resources.GetItemIcon(item.changed_m_item_id));
  } else if (item.m_item_type == RixDef::Item::kTypeArms) {
    const auto& arms = MasterDataManager::Instance()->GetMArmsEquipment(item.m_item_id);
    SetPicture(effect, "Item", resources.GetArmsImage(item.m_item_id));
    SetPicture(kChangeName, kNameIcon,
               arms ? CommonResourceManager::Instance()->GetArmsTypeIconLarge(arms->equipment_type) : Sprite());
    SetName(arms ? arms->name : "");
  } else {
    // No name is written for these items. An older one may remain in the name effect, but
    // ResolveEffectName gives no name to show for them.
    co_await resources.PreloadItemIcon(item.m_item_id);
    SetPicture(effect, "Item", resources.GetItemIcon(item.m_item_id));
  }
}

}  // namespace Tessmoor::Rix::GachaResult

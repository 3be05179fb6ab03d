/*
 * Draws one arms icon with the parts chosen by a bit pattern, and animates its selection mark. The
 * setters only store ids and sort type; nothing of them is seen until Display runs. Display
 * prefers the player's own record and falls back to master data for the rarity and the type. The
 * icon arrives later through a task, and a turn counter makes outdated tasks give up. Selection
 * keeps its own state and sequence, apart from Display.
 */
#include "ui/ArmsListNode.h"

#include "assets/CommonResourceManager.h"
#include "assets/ResourceManager.h"
#include "base/Text.h"
#include "core/master/MasterDataManager.h"
#include "core/player/DataManager.h"
#include "engine/Resources.h"
#include "engine/ui/UiTweens.h"
#include "ui/UnitIcons.h"

namespace Tessmoor::Rix::Common::UI {

using namespace ListNodeParts;

ArmsListNode::ArmsListNode() = default;

Node* ArmsListNode::GetBaseArmsListNodeObject() { return Resources::Template("Prefabs/Common/UI/Node/ArmsListNode"); }

void ArmsListNode::Init() {
  SetOnClickEvent(nullptr);
  m_UnitMiniIcon->Init();
  m_BaseImage->SetEnabled(true);
  m_ParameterText->SetText("");
  for (Graphic* graphic :
       std::initializer_list<Graphic*>{m_ArmsIconImage, m_RareImage, m_ParameterText, m_SelectedFrame}) {
    Vanish(*graphic);
    // Leaves these parts transparent as well as vanished, so a later fade starts from nothing.
    graphic->SetColor(s_WhiteTransparent);
  }
  for (Graphic* graphic :
       std::initializer_list<Graphic*>{m_AddIcon, m_SelectedIcon, m_TypeIcon, m_LockIcon, m_LvText}) {
    graphic->SetEnabled(false);
  }
  // The mark starts at scale 0 because SelectNode grows it to 1.
  m_SelectedIcon->GetNode().SetScale(0);
  SetFrame(m_FrameImage, m_GroundImage, 0);
}

ArmsListNode& ArmsListNode::SetNoticeText(const std::string& noticeText) {
  m_NoticeText->SetText(noticeText);
  return *this;
}

ArmsListNode& ArmsListNode::SetOnClickEvent(std::function<void()> onClickEvent) {
  SetClick(*m_ButtonExtension, std::move(onClickEvent));
  return *this;
}

std::shared_ptr<const Data::ArmsData> ArmsListNode::Owned() const {
  // Null also tells the callers to fall back to master data or to defaults.
  return m_TArmsId.empty() ? nullptr : DataManager::Instance()->GetArmsData(m_TArmsId);
}

void ArmsListNode::Display(int displayPattern) {
  m_DisplayPattern = displayPattern;
  // Marks icon tasks of earlier calls as outdated. If two calls overlap, the task of turn 1 wakes
  // up, sees 2 and leaves the image alone.
  ++m_Turn;
  if (displayPattern & ArmsIcon) {
    // Runs on the resource manager instead of this node, so loading goes on while the node is
    // inactive. The task may therefore outlive the node.
    ResourceManager::Instance()->Start(DisplayArmsIcon(m_Turn));
  } else {
    m_BaseImage->SetEnabled(true);
    Vanish(*m_ArmsIconImage);
  }
  m_AddIcon->SetEnabled(displayPattern & AddIcon);
  if (displayPattern & RareOrParameter) {
    DisplayRareOrParameter();
  } else {
    Vanish(*m_RareImage);
    Vanish(*m_ParameterText);
    m_ParameterText->SetText("");
    SetFrame(m_FrameImage, m_GroundImage, 0);
  }
  m_NoticeText->SetEnabled(displayPattern & NoticeText);
  // Hidden first, because DisplayTypeIcon returns without touching it when there is no type.
  m_TypeIcon->SetEnabled(false);
  if (displayPattern & TypeIcon) DisplayTypeIcon();
  // Others' arms have icons too, but are not in the player's box.
  const auto arms = displayPattern & (LockIcon | Lv | EquippedUnitIcon) ? Owned() : nullptr;
  m_LockIcon->SetEnabled(displayPattern & LockIcon && arms && arms->is_lock);
  m_LvText->SetEnabled(displayPattern & Lv);
  // Arms without a record of the player's are shown at level 1.
  if (displayPattern & Lv) m_LvText->SetText(Fill(kLvText, arms ? arms->lv : 1));
  if (displayPattern & EquippedUnitIcon && arms && arms->is_equipped && arms->equip_m_chara_id != 0) {
    Start(m_UnitMiniIcon->DisplayUnitMiniIcon(arms->equip_m_chara_id));
  } else {
    m_UnitMiniIcon->NonDisplayUnitMiniIcon();
  }
}

Task<> ArmsListNode::DisplayArmsIcon(int turn) {
  const Ref<ArmsListNode> self(this);
  ResourceManager& resources = *ResourceManager::Instance();
  // Copied before the wait, so the icon loaded and the icon fetched have the same id even if the
  // setter is called meanwhile.
  const int id = m_MArmsEquipmentId;
  if (id != 0 && !resources.IsAlreadyLoadArmsIcon(id)) co_await resources.PreloadArmsIcon(id);
  // The reference has to be tested first, since m_Turn can't be read once the node is gone.
  if (!self || turn != m_Turn) co_return;
  Image& icon = *m_ArmsIconImage;
  icon.SetSprite(resources.GetArmsIcon(id));
  // Without a sprite the base image takes the place of the icon.
  if (!icon.HasSprite()) {
    Vanish(icon);
    m_BaseImage->SetEnabled(true);
    co_return;
  }
  // Ends a fade from an earlier display, which would otherwise work on the same image. The base
  // image stays behind the new icon until its fade is complete, so the slot does not look empty.
  KillTweens(icon);
  FadeTo(icon, 1, 0.2f)
      .OnStart([&icon] {
        icon.SetColor(s_WhiteTransparent);
        icon.SetEnabled(true);
      })
      .OnComplete([this] { m_BaseImage->SetEnabled(false); });
}

void ArmsListNode::DisplayRareOrParameter() {
  int rare = 0;
  if (const auto arms = Owned()) {
    // The player's record has its own rarity, which is used instead of the base rarity of the
    // kind.
    rare = arms->rare;
    m_ParameterText->SetText(
        ParameterText(m_SortType, {arms->GetArmsPower(), arms->AddHp(), arms->AddPatk(), arms->AddPdef(),
                                   arms->AddMatk(), arms->AddMdef(), arms->AddAgi(), arms->AddMove()}));
  } else {
    rare = FieldOf(MasterDataManager::Instance()->GetMArmsEquipment(m_MArmsEquipmentId),
                   &Data::M_arms_equipment::base_rare);
  }
  CommonResourceManager::Instance()->SetResourceToRareImage(m_RareImage, rare, false);
  SetFrame(m_FrameImage, m_GroundImage, rare);
  ShowRareOrParameter(*m_RareImage, *m_ParameterText, m_SortType);
}

void ArmsListNode::DisplayTypeIcon() {
  int type = 0;
  if (const auto arms = Owned()) {
    type = arms->equipment_type;
  } else if (m_MArmsEquipmentId >= 1) {
    type = FieldOf(MasterDataManager::Instance()->GetMArmsEquipment(m_MArmsEquipmentId),
                   &Data::M_arms_equipment::equipment_type);
  }
  if (type == 0) return;
  m_TypeIcon->SetSprite(CommonResourceManager::Instance()->GetArmsTypeIcon(type));
  m_TypeIcon->SetEnabled(true);
}

void ArmsListNode::ShowSelection(bool on) {
  m_SelectedFrame->SetEnabled(on);
  m_SelectedIcon->SetEnabled(on);
  m_SelectedFrame->SetAlpha(on ? 1.0f : 0.0f);
}

Sequence ArmsListNode::AnimateSelection(float frameAlpha, const Tween& mark) {
  // The old sequence goes first, so a quick select and unselect do not pull the frame and the mark
  // both ways. The caller adds what happens on completion.
  m_SelectAnimationSeq.Kill();
  m_PlaySelectAnimation = true;
  Sequence sequence;
  sequence.Append(FadeTo(*m_SelectedFrame, frameAlpha, 0.2f)).Join(mark);
  m_SelectAnimationSeq = sequence;
  return sequence;
}

void ArmsListNode::SelectNode() {
  // Set at once, so isSelected is already right while the animation runs; playSelectAnimation
  // tells whether it still does.
  m_IsSelected = true;
  ShowSelection(true);
  AnimateSelection(1, ScaleTo(*m_SelectedIcon, 1, 0.2f).SetEase(Ease::OutBack)).OnComplete([this] {
    m_PlaySelectAnimation = false;
  });
}

void ArmsListNode::UnselectNode() {
  m_IsSelected = false;
  // The parts are hidden only after shrinking, or the animation would not be seen.
  AnimateSelection(0, ScaleTo(*m_SelectedIcon, 0, 0.2f)).OnComplete([this] {
    ShowSelection(false);
    m_PlaySelectAnimation = false;
  });
}

void ArmsListNode::SelectImmediately(bool on) {
  m_SelectAnimationSeq.Kill();
  m_PlaySelectAnimation = false;
  m_IsSelected = on;
  ShowSelection(on);
  // The killed sequence may have stopped halfway, so the scale is written directly to its end
  // value.
  m_SelectedIcon->GetNode().SetScale(on ? 1 : 0);
}

void ArmsListNode::SetInteractable(bool interactable) {
  m_CanvasGroup->interactable = interactable;
  m_ButtonExtension->SetInteractable(interactable);
}

void ArmsListNode::SetSelectModeInteractable() {
  if (const auto arms = Owned()) SetInteractable(!arms->is_equipped && !arms->is_lock);
}

}  // namespace Tessmoor::Rix::Common::UI

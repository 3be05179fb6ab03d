#include "present/profile/SupporterModal.h"

#include "app/ModalManager.h"
#include "assets/CommonResourceManager.h"
#include "assets/ResourceManager.h"
#include "core/player/PartyExchage.h"
#include "present/RewardIcon.h"
#include "present/profile/ProfileDataManager.h"

namespace Tessmoor::Rix::Profile {

SupportUnitNode::SupportUnitNode() = default;

void SupportUnitNode::DataSetup(UnitPtr mainUnit, UnitPtr subUnit) {
  m_MainUnit = std::move(mainUnit);
  m_SubUnit = std::move(subUnit);
}

void SupportUnitNode::ResetItem() {
  m_Main->SetActive(false);
  while (Node* icon = m_Sub->ChildAt(0)) Node::Destroy(icon);
}

Task<> SupportUnitNode::UpdateItem() {
  if (!m_MainUnit) co_return;
  m_Main->SetActive(true);
  const CommonResourceManager& common = *CommonResourceManager::Instance();
  common.SetResourceToRoleImage(m_RoleImage, m_MainUnit->role);
  common.SetResourceToRareImage(m_RareImage, m_MainUnit->rare, m_MainUnit->class_change_flg);
  m_NameText->SetText(m_MainUnit->name);
  m_LvText->SetText("Lv" + std::to_string(m_MainUnit->lv));
  m_ParamText->SetText(Data::PartyExchage::DisplayView(*m_MainUnit, m_SubUnit.get(), Data::PartyExchage::Type::Power));
  if (m_SubUnit) {
    RewardIcon& buddy = RewardIcon::Create(&*m_Sub);
    buddy.Start(buddy.ShowChara(m_SubUnit->mCharaId));
  }
  ResourceManager& resources = *ResourceManager::Instance();
  co_await resources.SetPicture(m_CharaImage, PictureKind::CharaIllustHome, m_MainUnit->mCharaId);
}

SupporterModal::SupporterModal() = default;

void SupporterModal::Init() {
  for (Node* child : m_Units->Children()) nodeList.emplace_back(child->Get<SupportUnitNode>());
  m_ModalObject = ModalManager::Instance()->CreateSceneModal(NodeName());
  m_ModalObject->Init();
  m_ModalObject->SetWindowSize(UI::ModalObject::SizeType::ExLarge)
      .SetDisplayTitle(true, "サポートユニット情報")
      .SetCloseEvent([this] { OnCloseButton(); })
      .SetContents(GetNode());
}

/// The unit of that id with its master rows, or null.
static SupportUnitNode::UnitPtr FindUnit(const ProfileData& data, const std::string& tUnitId) {
  const auto unit = std::ranges::find(data.player_unit_arr, tUnitId, [](const auto& u) { return u->tUnitId; });
  const auto row = std::ranges::find(data.t_unit_arr, tUnitId, &Data::T_Unit::id);
  if (unit == data.player_unit_arr.end() || row == data.t_unit_arr.end()) return nullptr;
  (*unit)->SetupMaster((*unit)->mUnitId);
  (*unit)->SetupData(std::make_shared<Data::T_Unit>(*row));
  (*unit)->ReflectionOtherPlayerUnit();
  return *unit;
}

Task<> SupporterModal::UpdateItem() {
  const ProfileData& data = ProfileDataManager::Instance()->ProfileData;
  std::vector<TaskHandle> drawn;
  int32_t no = 0;
  for (const Ref<SupportUnitNode>& node : nodeList) {
    const auto place = std::ranges::find(data.t_supporter_arr, ++no, &Data::TSupporter::no);
    const bool isUsed = place != data.t_supporter_arr.end();
    node->DataSetup(isUsed ? FindUnit(data, place->main_unit_id) : nullptr,
                    isUsed ? FindUnit(data, place->sub_unit_id) : nullptr);
    node->ResetItem();
    drawn.push_back(node->Start(node->UpdateItem()));
  }
  for (const TaskHandle& node : drawn) co_await Ended(node);
}

}  // namespace Tessmoor::Rix::Profile

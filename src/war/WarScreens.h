#pragma once
#include "app/SceneBaseManager.h"
#include "core/definitions/RixDef.h"

namespace Tessmoor::Rix::War {

using RixDef::Common::HeaderTitle;
using RixDef::War::Season;
using RixDef::War::UIMode;

Task<> ShowBattlefield();
Task<> PlayWarMusic();
void SetTitle(HeaderTitle title);
/// Nothing for what is no region.
Task<> SetRegionIcon(Ref<Image> image, int32_t regionId);

/// The manager of a screen of the war that others may cover.
template <class T>
class WarScreen : public SceneBaseManager<T> {
 public:
  void Show() override { this->m_MainCamera->SetEnabled(true); }
  void Hide() override { this->m_MainCamera->SetEnabled(false); }
};

/// Begins a screen of the war.
template <class Manager>
class WarController : public BaseController {
  void Prepare() override { Manager::Instance()->Init(); }
  Task<> Setup() override { return Manager::Instance()->Setup(); }
};

}  // namespace Tessmoor::Rix::War

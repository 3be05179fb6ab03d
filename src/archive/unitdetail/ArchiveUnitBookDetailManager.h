#pragma once
#include "app/SceneBaseManager.h"
#include "archive/unitdetail/ArchiveUnitDetailInfoObject.h"

namespace Tessmoor::Rix {
class CharactorImage;
namespace Common::UI {
class CommonButton;
}
}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::Archive::UnitDetail {

/// The character with its name, its tabs, and the ways to its whole picture and to the preview of its skills.
class DetailObject : public Component {
 public:
  DetailObject();
  void Init() { m_ArchiveUnitDetailInfoObject->Init(); }
  void Setup(const Data::PlayerUnit& playerUnit);
  void Show() { m_Canvas->SetEnabled(true); }
  void Hide() { m_Canvas->SetEnabled(false); }

 private:
  Child<Canvas> m_Canvas{this, ""};
  Child<Text> m_CharaNameText{this, "DetailHeader/DetailHeaderImage/Name/Text"};
  Child<CharactorImage> m_CharactorImage{this, "CharaImage"};
  Child<Image> m_CharaRoleImage{this, "DetailHeader/RoleImage"};
  Child<ButtonExtension> m_BattleEffectBtn{this, "Btns/BattleEffectBtn"};
  Child<ButtonExtension> m_FullBodyBtn{this, "Btns/FullBodyBtn"};
  Child<ArchiveUnitDetailInfoObject> m_ArchiveUnitDetailInfoObject{this, "InfoObject"};
};

/// The character's whole picture over all else, to be moved about.
class FullBodyObject : public Component {
 public:
  static constexpr Vec2 m_InitPos{0.5f, 0.5f};

  FullBodyObject();
  void Init();
  Task<> Setup(int64_t mCharaId);
  void Show();
  /// Brings the header back.
  void Hide();
  bool IsShow() const { return m_Canvas->IsEnabled(); }

 private:
  Task<> ResetPos();

  Child<Canvas> m_Canvas{this, ""};
  Child<ScrollView> m_ScrollRect{this, "ScrollView"};
  Child<Image> m_CharaImage{this, "ScrollView/Viewport/Content/CharaImage"};
  Child<Common::UI::CommonButton> m_CloseBtn{this, "BackBtn"};
};

class ArchiveUnitBookDetailController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
};

/// One character of the unit book, as the master tables have it at its base rarity, whatever the player owns of it.
class ArchiveUnitBookDetailManager : public SceneBaseManager<ArchiveUnitBookDetailManager> {
 public:
  ArchiveUnitBookDetailManager();
  void Init() override;
  /// Without a unit to show the screen is left again.
  Task<> Setup();
  Task<> OnReturn() override;
  void ShowFullBody();
  /// Closes the whole picture first, which hides the header.
  void OnAndroidBackBtn() override;

 private:
  Child<DetailObject> m_DetailObject{this, "MainCamera/MainCanvas/DetailObject"};
  Child<FullBodyObject> m_FullBodyObject{this, "MainCamera/MainCanvas/FullBodyObject"};
};

}  // namespace Tessmoor::Rix::Archive::UnitDetail

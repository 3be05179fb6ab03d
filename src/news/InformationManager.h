#pragma once
#include "app/SceneBaseManager.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Information {

class InformationDetailObject;
class InformationObject;

/// The news screen's own header. The common one would lead from the title into the game.
class HeaderObject : public Component {
 public:
  Child<ButtonExtension> backButton{this, "HeaderRoot/BackButton"};
};

/// The news: their list, and the page of one.
class InformationManager : public SceneBaseManager<InformationManager> {
 public:
  enum class Phase { List, Detail };

  InformationManager();
  void Init() override;
  void Setup();
  void ReplaceContents(Phase nextPhase);
  void OnBackButton();
  void OnAndroidBackBtn() override { OnBackButton(); }

  int SelectId = 0;  // the entry whose page is shown

 private:
  Child<HeaderObject> headerObject{this, "MainCamera/MainCanvas/HeaderObject"};
  Child<InformationObject> informationObject{this, "MainCamera/MainCanvas/InformationObject"};
  Child<InformationDetailObject> informationDetailObject{this, "MainCamera/MainCanvas/InformationDetailObject"};
  Phase nowPhase = Phase::List;
};

class InformationController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
  void OnDestroy() override;
};

}  // namespace Tessmoor::Rix::Information

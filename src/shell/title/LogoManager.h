#pragma once
#include "app/SceneBaseManager.h"

namespace Tessmoor::Rix {

/// The maker's logo over a plain ground.
class LogoManager : public SceneBaseManager<LogoManager> {
 public:
  LogoManager();
  /// Shows the logo and opens the title.
  Task<> Present();

 private:
  static Task<> PlayMusic();
  Child<Image> m_CorpLogoBgImage{this, "MainCamera/MainCanvas/CorpLogoBgImage"};
  Child<Image> m_CorpLogoImage{this, "MainCamera/MainCanvas/CorpLogoImage"};
};

}  // namespace Tessmoor::Rix

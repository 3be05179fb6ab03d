#pragma once

namespace Tessmoor::Rix::Clan {

/// A panel of the clan's top screen. `isSoon` is at once.
class IClanMenu {
 public:
  virtual ~IClanMenu() = default;
  virtual void Show(bool isSoon = false) = 0;
  virtual void Hide(bool isSoon = false) = 0;
  /// Also while it fades out.
  virtual bool IsShow() const = 0;
};

/// The base of the panels, which fade in and out. A close button does what the header's back button does.
class ClanMenuBase : public Component, public IClanMenu {
 public:
  /// It is hidden from here on.
  virtual void Init();
  void Show(bool isSoon = false) override;
  void Hide(bool isSoon = false) override;
  bool IsShow() const override { return m_Canvas->IsEnabled(); }

 protected:
  static void GoBack();

 private:
  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Child<Canvas> m_Canvas{this, ""};
  Child<Button> m_CloseButton{this, "CloseButton", Optional};
  Tween m_Fade;
};

/// Destroys the rows beside the model of a list, and switches the model off.
void ClearRows(Component& model);

}  // namespace Tessmoor::Rix::Clan

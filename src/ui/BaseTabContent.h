#pragma once
#include "core/records/ITabData.h"
#include "engine/Component.h"

namespace Tessmoor::Rix {

/// A page behind a tab, as its screen drives it. A page does what it needs of this.
class BaseTabContent : public Component {
 public:
  /// Once.
  virtual void Init() {}
  /// Builds the page's list. The screen waits for it.
  virtual Task<> Setup() { return {}; }
  virtual void UpdateItem() {}
  virtual void ResetItem() {}
  virtual void Show() {}
  /// The screen is seen again with this page.
  virtual void ReloadShow() {}
  virtual void Hide() {}
  /// One entry has changed.
  virtual void UpdateSelectItem(const Data::ITabData& data) {}
};

}  // namespace Tessmoor::Rix

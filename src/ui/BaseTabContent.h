#pragma once
#include "engine/Component.h"

namespace Tessmoor::Rix {

namespace Data {
/// What a page's list shows, one by one.
class ITabData {
 public:
  virtual ~ITabData() = default;
  virtual std::string getId() const = 0;
};
}  // namespace Data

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

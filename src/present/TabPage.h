#pragma once
#include "engine/Component.h"

namespace Tessmoor::Rix {

namespace Data {
/// What a row of a tab page shows.
struct ITabData {
  virtual ~ITabData() = default;
  virtual std::string getId() const = 0;
};
}  // namespace Data

/// A page behind a tab. Its screen binds it once, sets it up when its data is needed and shows one page at a time.
class TabPage : public Component {
 public:
  virtual void Init() {}
  virtual Task<> Setup() { return {}; }
  virtual void UpdateItem() {}
  virtual void ResetItem() {}
  virtual void Show() {}
  virtual void ReloadShow() {}
  virtual void Hide() {}
  /// The row that shows this entry is to be drawn anew.
  virtual void UpdateSelectItem(const Data::ITabData&) {}
};

}  // namespace Tessmoor::Rix

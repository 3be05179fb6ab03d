#pragma once

namespace Tessmoor::Rix::Data {

/// What a row of a tab page shows.
struct ITabData {
  virtual ~ITabData() = default;
  virtual std::string getId() const = 0;
};

}  // namespace Tessmoor::Rix::Data

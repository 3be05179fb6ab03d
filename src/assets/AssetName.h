#pragma once
#include "base/Text.h"
#include "engine/bundle/Bundle.h"

namespace Tessmoor::Rix {

/// How the bundle list and the bundles name an asset: the whole path in lower case, with its extension.
inline std::string AssetName(std::string path, std::string_view type = "") {
  path += type;
  for (char& c : path) {
    if (c >= 'A' && c <= 'Z') c = static_cast<char>(c - 'A' + 'a');
  }
  return path;
}

/// Takes an asset out of a bundle in one of the next frames.
template <class T>
Task<T> TakeAsync(std::shared_ptr<Bundle> bundle, std::string name) {
  const auto request = bundle->Load<T>(name);
  co_await Until([&] { return request->IsDone(); });
  co_return request->Get();
}

}  // namespace Tessmoor::Rix

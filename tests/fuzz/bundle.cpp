#include "engine/bundle/Bundle.h"

using namespace Engine;

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  // The mark and the checksum that every bundle has, then whatever comes.
  std::string bytes = Bundle::Pack("", {}).substr(0, 16);
  bytes.append(reinterpret_cast<const char*>(data), size);
  const auto bundle = Bundle::Open(std::move(bytes));
  if (!bundle) return 0;
  bundle->FirstText();
  for (const std::string& path : bundle->Paths()) {
    bundle->Take<std::shared_ptr<TextAsset>>(path);
    bundle->Take<std::vector<Sprite>>(path);
  }
  return 0;
}

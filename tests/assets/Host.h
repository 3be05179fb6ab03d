#pragma once
#include "assets/AssetName.h"
#include "assets/ResourceManager.h"
#include "base/Codec.h"
#include "core/master/MasterDataManager.h"
#include "tests/net/Client.h"

namespace Tessmoor::Rix {

/// A client that knows the server's data version, and an asset host with the bundles of the test's choice. Until `Host`
/// is called it has those of the local server.
class AssetTest : public ClientTest {
 protected:
  struct Given {
    std::string name;
    uint32_t crc;
    std::vector<Bundle::File> files;
  };

  AssetTest() { MakeMore(); }
  void StartAgain() {
    StartClient();
    MakeMore();
  }

  /// From now on the host has these, under a new data version.
  void Host(const std::vector<Given>& bundles) {
    version = "1.0." + std::to_string(++m_Versions);
    std::vector<AssetBundleData> list;
    for (const auto& [name, crc, files] : bundles) {
      const std::string bytes = Bundle::Pack(name, files);
      list.push_back({name, crc, std::ssize(bytes), {}});
      for (const auto& file : files) list.back().FilePaths.push_back(AssetName(file.path));
      server.AddFile(OnHost(name.substr(name.rfind('/') + 1)), bytes);
    }
    HostList(list);
  }
  void HostList(const std::vector<AssetBundleData>& list) {
    server.AddFile("assets/android/" + version + "/downloadList.dat", Pack(list));
    AppManager::Instance()->SetResourceVersion(version);
    ASSERT_TRUE(Run(Bundles().DownloadList()));
    server.ForgetSeen();
  }
  std::string OnHost(const std::string& bundle) const { return "assets/android/" + version + "/" + bundle + ".asset"; }

  AssetBundleManager& Bundles() { return *AssetBundleManager::Instance(); }
  ResourceManager& Pictures() { return *ResourceManager::Instance(); }

  /// The text at that path, by way of the store; "none" without a bundle.
  std::string Load(const std::string& path) {
    std::shared_ptr<Bundle> bundle;
    int calls = 0;
    EXPECT_TRUE(Run(LoadInto(path, bundle, calls)));
    EXPECT_EQ(calls, 1);
    const auto text = bundle ? bundle->Take<std::shared_ptr<TextAsset>>(path) : nullptr;
    return text ? text->bytes : "none";
  }
  static Task<> LoadInto(std::string path, std::shared_ptr<Bundle>& bundle, int& calls) {
    co_await AssetBundleManager::Instance()->LoadFromCacheOrDownload(path, [&](std::shared_ptr<Bundle> loaded) {
      bundle = std::move(loaded);
      ++calls;
    });
  }
  template <class T>
  static Task<> Keep(Task<T> task, T& result) {
    result = co_await task;
  }
  /// The task's result.
  template <class T>
  T Get(Task<T> task) {
    T result{};
    EXPECT_TRUE(Run(Keep(std::move(task), result)));
    return result;
  }
  int Requests() const { return static_cast<int>(server.Seen().size()); }

  std::string version = "1.0.0";

 private:
  void MakeMore() {
    Make<MasterDataManager>();
    Make<ResourceManager>();
    AppManager::Instance()->SetResourceVersion(version);
  }
  int m_Versions = 0;
};

}  // namespace Tessmoor::Rix

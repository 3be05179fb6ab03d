// The asset host: packs the files of content/bundles into bundles.
#include <filesystem>
#include <sstream>

#include "assets/AssetName.h"
#include "base/Hash.h"
#include "engine/Files.h"
#include "engine/Resources.h"
#include "localserver/Server.h"

namespace LocalServer {

namespace fs = std::filesystem;

namespace {

constexpr char kRoot[] = "Assets/Resources/Assetbundles/";

/// The bundle that a file goes to. Those of one folder go together: who needs one of them needs the others soon. Large
/// ones that are wanted by themselves go by the first part of their names.
std::string BundleOf(const std::string& path) {
  const size_t slash = path.rfind('/');
  std::string bundle = path.substr(0, slash);
  const std::string file = path.substr(slash + 1);
  if (path.starts_with("CharaIllust/")) {
    bundle = "CharaIllust/" + file.substr(0, file.find('_'));
  } else if (path.starts_with("CharaSpineModel/") || path.starts_with("Character/")) {
    bundle = path.substr(0, path.find('/'));  // short texts, a folder for each character
  } else if (path.starts_with("Sounds/bgm/") || path.starts_with("Sprite/Background/QuestMap/") ||
             path.ends_with(".mp4.bytes")) {
    bundle += "/" + file.substr(0, file.find('.'));
  }
  std::ranges::replace(bundle, '/', '_');
  return AssetName(bundle);
}

/// What the content build notes beside a picture, in the form that bundles know.
std::string ToAtlas(const std::string& notes, const std::string& picture, const std::string& name) {
  auto number = [&](size_t at) {  // in the head of a PNG file
    uint32_t value = 0;
    for (size_t i = at; i < at + 4 && i < picture.size(); ++i) value = value << 8 | static_cast<uint8_t>(picture[i]);
    return std::to_string(value);
  };
  std::string scale = "1", border;
  std::istringstream lines(notes);
  for (std::string line; std::getline(lines, line);) {
    if (line.starts_with("scale ")) scale = line.substr(6);
    if (line.starts_with("border ")) border = line.substr(6);
  }
  return "scale " + scale + "\n" + name + " 0 0 " + number(16) + " " + number(20) + border + "\n";
}

Engine::Bundle::File ReadForBundle(const fs::path& folder, fs::path path) {
  std::string bytes = Engine::Files::Read(folder / path);
  if (path.extension() == ".sprite") {
    bytes = ToAtlas(bytes, Engine::Files::Read((folder / path).replace_extension(".png")), path.stem());
    path.replace_extension(".atlas");
  }
  return {kRoot + path.generic_string(), std::move(bytes)};
}

struct Packed {
  std::vector<AssetBundleData> list;
  std::map<std::string, std::string> files;  // by their names on the host
};

Packed PackAll() {
  const fs::path folder = Engine::Resources::Folder() + "/bundles";
  std::map<std::string, std::vector<std::string>> bundles;
  std::error_code error;
  for (const auto& entry : fs::recursive_directory_iterator(folder, error)) {
    const std::string path = entry.path().lexically_relative(folder).generic_string();
    if (entry.is_regular_file()) bundles[BundleOf(path)].push_back(path);
  }

  Packed packed;
  for (const auto& [name, paths] : bundles) {
    std::vector<Engine::Bundle::File> files;
    for (const std::string& path : paths) files.push_back(ReadForBundle(folder, path));
    std::ranges::sort(files, {}, &Engine::Bundle::File::path);
    std::string bytes = Engine::Bundle::Pack(name, files);
    AssetBundleData data{name, 0, static_cast<int64_t>(bytes.size()), {}};
    data.CRC = static_cast<uint32_t>(std::stoul(Hash::calcSHA256(bytes).substr(0, 8), nullptr, 16));
    for (const auto& file : files) {
      if (!file.path.ends_with(".atlas")) data.FilePaths.push_back(AssetName(file.path));
    }
    packed.list.push_back(std::move(data));
    packed.files[name + ".asset"] = std::move(bytes);
  }
  packed.files["downloadList.dat"] = Pack(packed.list);
  return packed;
}

const Packed& All() {
  static const Packed packed = PackAll();  // on the first request: many tests need none of it
  return packed;
}

}  // namespace

const std::vector<AssetBundleData>& AssetList() { return All().list; }

std::string AssetVersion() {
  std::vector<std::string> files;
  std::error_code error;
  for (const auto& entry : fs::recursive_directory_iterator(Engine::Resources::Folder() + "/bundles", error)) {
    if (!entry.is_regular_file()) continue;
    const auto written = entry.last_write_time().time_since_epoch().count();
    files.push_back(Fill("{0} {1} {2}\n", entry.path().string(), entry.file_size(), written));
  }
  std::ranges::sort(files);
  std::string all;
  for (const std::string& file : files) all += file;
  return Hash::calcSHA256(all).substr(0, 12);
}

void AddAssets(Server& server) {
  server.AddFiles([](Call& call) -> std::optional<std::string> {
    const std::string folder = "assets/android/" + call.state.resourceVersion + "/";
    if (!call.path.starts_with(folder)) return std::nullopt;
    const auto file = All().files.find(call.path.substr(folder.size()));
    return file == All().files.end() ? std::nullopt : std::optional(file->second);
  });
}

}  // namespace LocalServer

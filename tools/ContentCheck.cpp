// Opens every scene and template without a window and lists what code declares and content lacks.
//   content-check                                  checks the content folder beside the program
//   content-check --skeleton Clan.ClanAdminManager prints the nodes that a component class needs
#include <filesystem>
#include <iostream>

#include "Types.h"
#include "app/DialogViews.h"
#include "engine/App.h"
#include "engine/Resources.h"
#include "engine/scene/SceneCheck.h"
#include "engine/scene/SceneReader.h"

using namespace Tessmoor::Rix;

int main(int argc, char** argv) {
  App app;
  RegisterTypes();
  if (argc == 3 && std::string_view(argv[1]) == "--skeleton") {
    const TypeInfo* type = Types::Find(argv[2]);
    if (!type) {
      std::cerr << "there is no component " << argv[2] << "\n";
      return 1;
    }
    std::cout << SceneCheck::Skeleton(*type);
    return 0;
  }
  namespace fs = std::filesystem;
  const fs::path folder = Resources::Folder();
  std::vector<std::string> errors;
  int files = 0;
  for (const auto& entry : fs::recursive_directory_iterator(folder)) {
    if (entry.path().extension() != ".xml") continue;
    ++files;
    const std::string path = fs::relative(entry.path(), folder).replace_extension().generic_string();
    std::vector<Node*> roots;
    SceneReader::Read(path, roots);
    // Widgets and parts are completed by the files that use them.
    const bool whole = path.starts_with("Scenes/") || path.starts_with("Prefabs/");
    for (const std::string& name : DoubleDialogViews(roots))
      errors.push_back(path + ".xml: two dialog views are named " + name);
    for (Node* root : roots) {
      if (whole) SceneCheck::CheckChildren(*root, path + ".xml", errors);
      Node::Destroy(root);
    }
  }
  for (const std::string& error : SceneReader::TakeErrors()) errors.push_back(error);
  for (const std::string& error : errors) std::cerr << error << "\n";
  std::cout << files << " scenes and templates, " << errors.size() << " errors\n";
  return errors.empty() ? 0 : 1;
}

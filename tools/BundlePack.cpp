// Makes an asset bundle from a folder.
//   bundle-pack NAME FOLDER ROOT FILE    ROOT goes before the files' paths: "Assets/Resources/Assetbundles/Sounds/"
#include <fstream>
#include <iostream>

#include "engine/bundle/Bundle.h"

int main(int argc, char** argv) {
  if (argc != 5) {
    std::cerr << "bundle-pack NAME FOLDER ROOT FILE\n";
    return 2;
  }
  try {
    const std::string bytes = Engine::Bundle::PackFolder(argv[1], argv[2], argv[3]);
    std::ofstream file(argv[4], std::ios::binary);
    file.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    file.close();
    if (!file) throw std::runtime_error(std::string("can't write ") + argv[4]);
  } catch (const std::exception& e) {
    std::cerr << e.what() << "\n";
    return 1;
  }
}

#pragma once
// What the tests of widgets share: all managers, the sample tables and a player's start account, the local server's
// pictures, and a sheet to put widgets on. SHOTS=folder takes pictures on the way.
#include "app/ModalManager.h"
#include "assets/ResourceManager.h"
#include "core/master/MasterDataManager.h"
#include "core/player/DataManager.h"
#include "core/player/PlayerUnit.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "tests/app/HeaderFixture.h"

namespace Tessmoor::Rix {

class WidgetTest : public HeaderFixture {
 protected:
  WidgetTest() {
    AppManager::Instance()->SetResourceVersion("1.0.0");
    for (MasterTableBase* table : MasterDataManager::Instance()->Tables()) {
      table->ReadJson(Read("master/" + std::string(table->name) + ".json"));
    }
    const Data::CommonData start = *FromJson<Data::CommonData>(Read("player/company.json"));
    DataManager::Instance()->SetupItemData(*start.tItem);
    DataManager::Instance()->SetupArmsData(*start.tArms);
    DataManager::Instance()->SetupUnitData(*start.tUnit);
    DataManager::Instance()->AssociateEquipArms();
    Node& camera = Node::Make("Camera");
    camera.Add<Camera>();
    sheet = &Node::Make("Canvas", &camera);
    sheet->Add<Canvas>();
    Image& ground = Node::Make("Ground", &*sheet).Add<Image>();
    ground.GetNode().SetSize({2000, 2000});
    ground.taps = false;
    Color::Parse("#1A2148", ground.color.Edit());
    Step();
  }
  static std::string Read(const std::string& name) { return Files::Read(SOURCE_FOLDER "/localserver/data/" + name); }
  /// One of the start account's.
  std::shared_ptr<Data::PlayerUnit> Unit(size_t index) const {
    return DataManager::Instance()->GetAllPlayerUnit().at(index);
  }
  template <class T>
  T& Make(const std::string& path, Vec2 position = {}) {
    Node& node = Node::Instantiate(*Resources::Template(path), &*sheet);
    node.SetPosition(position);
    return *node.Get<T>();
  }
  static std::string TextAt(const Component& component, const std::string& path) {
    return component.Find<Text>(path)->GetText();
  }
  void Wait(double seconds) { Step(static_cast<int>(seconds * 60) + 1); }
  /// Until nothing is being loaded any more.
  bool Load(const std::function<bool()>& isThere) {
    return Until([&] {
      Step();
      return isThere();
    });
  }

  Ref<Node> sheet;
};

}  // namespace Tessmoor::Rix

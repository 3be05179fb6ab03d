/*
 * Clones buttons from templates found by node name, and turns the present scene into a string key.
 */
#include "app/StandardButton.h"

#include "app/TransitionSceneManager.h"

namespace Tessmoor::Rix {

using Common::UI::CommonButton;

CommonButton& CopyButton(Node& templates, const char* name, Common::UI::ButtonType type, const char* label,
                         Node* parent) {
  Node* source = templates.FindChild(name);
  // The type and label count only when the template is first made; later calls with the same name
  // copy it whatever they pass.
  if (!source) {
    CommonButton& made = CommonButton::Create(&templates);
    source = &made.GetNode();
    source->SetName(name);
    made.Setup(type, label);
    source->SetActive(false);
  }
  Node& node = Node::Instantiate(*source);
  CommonButton& button = *node.Get<CommonButton>();
  button.Init();
  if (!parent) return button;
  // A hidden dialog has no size in the world, so there is no place to keep.
  const bool hidden = parent->WorldMatrix().Direction({1, 0, 0}) == Vec3();
  node.SetParent(parent, hidden ? Keep::LocalPlace : Keep::WorldPlace);
  node.SetLayerBelow(parent->Layer());
  return button;
}

std::string NowSceneName() {
  TransitionSceneManager* scenes = TransitionSceneManager::Instance();
  // Without a scene manager the key is the name of SCENE::None.
  return std::string(Name(scenes ? scenes->NowScene() : SCENE::None));
}

}  // namespace Tessmoor::Rix

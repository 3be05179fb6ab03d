/*
 * Hangs an active copy of this node under the given camera, behind what that camera shows; this
 * node itself isn't changed.
 */
#include "app/TouchBlockCanvas.h"

namespace Tessmoor::Rix {

void TouchBlockCanvas::AttachTo(Camera& camera) const {
  Node& copy = Node::Instantiate(GetNode(), &camera.GetNode());
  Canvas& canvas = *copy.Get<TouchBlockCanvas>()->m_Canvas;
  canvas.SetCamera(&camera);
  canvas.sortingLayer = "Back";
  copy.SetLayerBelow(camera.GetNode().Layer());
  copy.SetFirst();
  copy.SetActive(true);
}

}  // namespace Tessmoor::Rix

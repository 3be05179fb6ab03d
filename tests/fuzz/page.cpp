/*
 * Lays out and paints arbitrary bytes as a page, answers the addresses it asks for with a style
 * sheet, then looks for links down its left side.
 */
#include "engine/draw/Painter.h"
#include "engine/page/PageDocument.h"

using namespace Engine;

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  std::vector<std::string> needed;
  PageDocument page("https://example.com/news/1", std::string(reinterpret_cast<const char*>(data), size),
                    [&](const std::string& address) { needed.push_back(address); });
  page.SetSize({800, 400});
  // The list is moved out first, since the callback could add to it during the loop.
  for (const std::string& address : std::exchange(needed, {})) page.Give(address, "p { color: red; }");
  Painter painter;
  painter.Begin(960, 540, 1);
  page.Paint({painter, Mat4(), {800, 400}, {0, 0}}, {0, 400});
  painter.End();
  for (float y = 0; y < 400; y += 40) page.LinkAt({40, y});
  return 0;
}

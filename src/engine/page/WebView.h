#pragma once
#include <functional>
#include <string>

#include "engine/Component.h"

namespace Engine {

class Image;
class PageDocument;
class PageSheet;

/// Shows a page of the web as a part of its screen, below everything that lies above its node. It knows texts, pictures
/// and links, and runs no scripts: a tapped link is what the page tells the game.
class WebView : public Component {
 public:
  WebView();
  ~WebView() override;

  /// A tapped link to the web or to a mail address is given as it is, "scene:Gacha" as "Gacha". Without a transparent
  /// ground the page is white.
  void Init(std::function<void(std::string)> message, bool transparent);
  /// Free room at the window's sides, in pixels.
  void SetMargins(int left, int top, int right, int bottom);
  /// Hidden, it keeps its page.
  void SetVisibility(bool visible);
  /// Replaces the present page. One that can't be had is a plain notice.
  void LoadURL(std::string address);

  void OnLateFrame() override;

 private:
  friend class PageSheet;
  Task<> LoadPage(std::string address);
  Task<> LoadResource(std::string address);
  void Show(const std::string& address, std::string html);
  void Tapped(std::string link);

  std::function<void(std::string)> m_Message;
  int m_Left = 0, m_Top = 0, m_Right = 0, m_Bottom = 0;
  Ref<Node> m_View;  // with the sheet that scrolls in it
  Ref<PageSheet> m_Sheet;
  Ref<Image> m_Ground;
  std::unique_ptr<PageDocument> m_Page;
  std::vector<std::string> m_Needed;  // pictures and style sheets that nobody has asked for yet
  std::vector<TaskHandle> m_Loads;
};

}  // namespace Engine

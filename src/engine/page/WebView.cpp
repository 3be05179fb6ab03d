#include "engine/page/WebView.h"

#include "engine/Http.h"
#include "engine/page/PageDocument.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Input.h"
#include "engine/ui/Screen.h"
#include "engine/ui/ScrollView.h"

namespace Engine {

/// The address alone: pages get neither logins nor the game's headers.
static Task<std::optional<std::string>> Fetch(std::string address) {
  HttpRequest request(address);
  co_await request.Send();
  if (request.Status() != 200) co_return std::nullopt;
  co_return request.Bytes();
}

static constexpr const char* kFailed =
    "<body style='padding: 16px; background: #ffffff; color: #333333; text-align: center'>"
    "ページを表示できませんでした。</body>";

static bool IsWeb(std::string_view address) {
  return address.starts_with("https://") || address.starts_with("http://");
}

/// The whole page; its view shows a part of it.
class PageSheet : public Graphic, public IPressable {
 public:
  void Paint(const PaintState& state) override {
    if (m_Owner && m_Owner->m_Page) m_Owner->m_Page->Paint(state, Corner(state.Area()));
  }
  void OnTap(const PointerEvent& event) override {
    if (!m_Owner || !m_Owner->m_Page) return;
    const Vec2 corner = Corner(GetNode().GetRect()), at = PixelsToLocal(GetNode(), event.pixels);
    const std::string link = m_Owner->m_Page->LinkAt({at.x - corner.x, corner.y - at.y});
    if (!link.empty()) m_Owner->Tapped(link);
  }
  void SetOwner(WebView& owner) { m_Owner = &owner; }

 private:
  static Vec2 Corner(Rect area) { return {area.x, area.y + area.height}; }
  Ref<WebView> m_Owner;
};

WebView::WebView() = default;
WebView::~WebView() = default;

void WebView::Init(std::function<void(std::string)> message, bool transparent) {
  m_Message = std::move(message);
  if (m_View) {
    m_Ground->SetAlpha(transparent ? 0 : 1);
    return;
  }
  Node& view = Node::Make("Page", &GetNode());
  view.SetActive(false);
  Node& port = Node::Make("Viewport", &view);
  port.SetAnchors({0, 0}, {1, 1});
  port.Add<Mask>();
  Image& ground = port.Add<Image>();
  ground.SetAlpha(transparent ? 0 : 1);
  Node& content = Node::Make("Content", &port);
  content.SetAnchors({0, 1}, {1, 1});
  content.SetPivot({0.5f, 1});
  PageSheet& sheet = content.Add<PageSheet>();
  sheet.SetOwner(*this);
  ScrollView& scroll = view.Add<ScrollView>();
  scroll.viewport = &port;
  scroll.content = &content;
  m_Ground = &ground;
  m_Sheet = &sheet;
  m_View = &view;
}

void WebView::SetMargins(int left, int top, int right, int bottom) {
  m_Left = left, m_Top = top, m_Right = right, m_Bottom = bottom;
}

void WebView::SetVisibility(bool visible) {
  if (m_View) m_View->SetActive(visible);
}

void WebView::LoadURL(std::string address) {
  for (const TaskHandle& load : std::exchange(m_Loads, {})) Stop(load);
  m_Page.reset();
  m_Loads.push_back(Start(LoadPage(std::move(address))));
}

Task<> WebView::LoadPage(std::string address) {
  std::optional<std::string> html;
  try {
    if (IsWeb(address)) html = co_await Fetch(address);
  } catch (const std::exception&) {
    // No address at all: a notice, as for every other page that can't be had.
  }
  Show(address, html ? std::move(*html) : kFailed);
}

Task<> WebView::LoadResource(std::string address) {
  std::optional<std::string> bytes = co_await Fetch(address);
  if (!bytes) co_return;
  if (bytes->starts_with("\x89PNG") || bytes->starts_with("\xFF\xD8")) {
    const auto picture = co_await Texture::Load(std::move(*bytes), address);
    if (m_Page) m_Page->Give(address, picture);
  } else if (m_Page) {
    m_Page->Give(address, std::move(*bytes));
  }
}

void WebView::Show(const std::string& address, std::string html) {
  m_Needed.clear();
  m_Page = std::make_unique<PageDocument>(address, std::move(html), [this](const std::string& resource) {
    if (IsWeb(resource)) m_Needed.push_back(resource);
  });
  if (m_Sheet) m_Sheet->GetNode().SetPosition({});
}

void WebView::Tapped(std::string link) {
  constexpr std::string_view kScene = "scene:";
  if (link.starts_with(kScene)) {
    link.erase(0, kScene.size());
  } else if (!IsWeb(link) && !link.starts_with("mailto:")) {
    return;
  }
  if (const auto message = m_Message) message(std::move(link));
}

void WebView::OnLateFrame() {
  for (std::string& resource : std::exchange(m_Needed, {})) m_Loads.push_back(Start(LoadResource(std::move(resource))));
  if (!m_View || !m_View->IsActive()) return;
  const Vec2 window = Screen::Pixels(), pivot = GetNode().Pivot();
  const Vec2 low = PixelsToLocal(GetNode(), {static_cast<float>(m_Left), static_cast<float>(m_Bottom)});
  const Vec2 high = PixelsToLocal(GetNode(), window - Vec2{static_cast<float>(m_Right), static_cast<float>(m_Top)});
  Place place;
  place.anchorMin = place.anchorMax = pivot;
  place.position = (low + high) / 2;
  place.size = {std::max(0.0f, high.x - low.x), std::max(0.0f, high.y - low.y)};
  if (place.position != m_View->Position() || place.size != m_View->Size()) m_View->SetPlace(place);
  float height = place.size.y;
  if (m_Page) {
    m_Page->SetSize(place.size);
    height = std::max(height, m_Page->Height());
  }
  Node& sheet = m_Sheet->GetNode();
  if (sheet.Size().y != height) sheet.SetSize({place.size.x, height});
}

}  // namespace Engine

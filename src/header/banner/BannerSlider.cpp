/*
 * Puts the banners on the nodes of the ring and decides what a tap does. Setup builds the nodes
 * anew and fills them all; after that each slide calls UpdateSlider, which refills only the node
 * that comes round. A tap opens the banner's address if it has one; otherwise its scene is
 * followed or left in transitionScene, depending on m_Type.
 */
#include "header/banner/BannerSlider.h"

#include "engine/Resources.h"
#include "engine/platform/Device.h"
#include "header/banner/SceneLinks.h"

namespace Tessmoor::Rix::Banner {

void BannerSlider::Init(float margin_x) {
  Clear();
  transitionScene = SCENE::None;
  const Node* page = Resources::Template("Prefabs/Information/Node/BannerNode");
  if (!page) throw std::runtime_error("there is no template for banners");
  std::vector<Node*> nodes;
  for (int i = 0; i < BANNER_COUNT; ++i) {
    Node& node = Node::Instantiate(*page, baseContainer);
    // The middle node, i = 2, lies at 0. With a width of 600 and a margin of 20 the five lie at
    // -1240, -620, 0, 620 and 1240.
    node.SetPosition({static_cast<float>(i - 2) * (node.Size().x + margin_x), 0});
    nodes.push_back(&node);
  }
  SetUpSlider(std::move(nodes));
  SetAction([this] { UpdateSlider(); });
}

void BannerSlider::Setup(ReadSceneType type, std::vector<BannerData> banner_arr, float margin_x) {
  m_Type = type;
  Init(margin_x);
  m_Banners = std::move(banner_arr);
  currentMax = static_cast<int>(m_Banners.size());
  currentNo = 1;
  SetShown(currentMax > 0);
  if (type == ReadSceneType::Home) SetBurette();
  // BannerBeside takes a remainder by currentMax, so an empty list has to end here.
  if (m_Banners.empty()) return;
  for (int i = 0; i < BANNER_COUNT; ++i) Fill(*NodeList[i], BannerBeside(i - 2));
}

const BannerData& BannerSlider::BannerBeside(int pages) const {
  // Of two banners the second comes first.
  const int index = currentNo - 1 + pages + (currentMax == 2 ? 1 : 0);
  // The remainder of a negative index is not positive in C++, hence the added currentMax: with 3
  // banners, currentNo 1 and pages -2 the index is -2, which becomes 1, the second banner.
  return m_Banners[((index % currentMax) + currentMax) % currentMax];
}

void BannerSlider::UpdateSlider() {
  // The node that has moved out of sight comes round to the other end.
  const bool right = slideDirection == SlideDirection::Right;
  // currentNo has already moved on here: going right from 1 to 2 of 5 banners, the front node gets
  // index 1 + 2 = 3, the fourth banner.
  Fill(right ? *NodeList.front() : *NodeList.back(), BannerBeside(right ? 2 : -2));
}

void BannerSlider::Fill(Node& node, const BannerData& data) {
  BannerNode& page = *node.Get<BannerNode>();
  page.Init();
  page.data = data;
  page.btn->SetButtonOnClick([this, data] { OnBanner(data); });
  page.ReflectionData();
}

void BannerSlider::OnBanner(const BannerData& data) {
  transitionScene = SCENE::None;
  if (!data.transitionUrl.empty()) {
    Device::OpenAddress(data.transitionUrl);
    return;
  }
  const std::optional<SCENE> scene = ParseEnum<SCENE>(data.homeLink);
  if (!scene) {
    Log::Error("Enum.IsDefined is false (homeLink:" + data.homeLink + ")");
  } else if (m_Type == ReadSceneType::Info) {
    SceneLinks::Follow(*scene);
  } else {
    transitionScene = SceneLinks::Target(*scene);
  }
}

}  // namespace Tessmoor::Rix::Banner

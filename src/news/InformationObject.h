/*
 * Declares the news list and its rows. InformationObject keeps references to the rows it creates
 * under m_Content, and each InformationNode holds its own copy of an entry. The expected order is
 * Init for the tab handlers, then Setup for the content, then Show and Hide as the screen changes
 * phase.
 */
#pragma once
#include "engine/ui/Canvas.h"
#include "engine/ui/ScrollView.h"
#include "header/banner/BannerSlider.h"
#include "news/InformationRecords.h"

namespace Tessmoor::Rix::Information {

/// One row of the news.
class InformationNode : public Component {
 public:
  InformationNode();
  void UpdateItem();

  // Has to be set before UpdateItem, which fills the texts and images from it. The buttons read
  // the id later, at the tap.
  InformationData data;

 private:
  Child<ButtonExtension> btn{this, ""};
  Child<ButtonExtension> detailBtn{this, "DetailBtn"};
  Child<Image> tagImage{this, "ChipImage"};
  Child<Node> newImage{this, "NewIcon"};
  Child<Text> titleText{this, "Title"};
  Child<Text> dateText{this, "Date/Text"};
};

/// The banners, the tabs and the rows.
class InformationObject : public Component {
 public:
  static constexpr float BANNER_MARGIN_X = 14;

  InformationObject();
  void Init();
  void Setup(const PageData& pageData);
  // Show and Hide switch the canvas and nothing else, so the rows and the chosen tab are kept
  // while a page is open.
  void Show() { m_Canvas->SetEnabled(true); }
  void Hide() { m_Canvas->SetEnabled(false); }

 private:
  void AddNode(const InformationData& entry);
  void OnTab(bool activeState, Information::Type type, bool playSe);

  Child<Canvas> m_Canvas{this, ""};
  Child<Banner::BannerSlider> m_BannerSlider{this, "BannerSlideObject/BannerList/BannerSlider"};
  Child<ScrollView> m_ScrollRect{this, "TabContents/InformationScrollView"};
  Child<Node> m_Content{this, "TabContents/InformationScrollView/Viewport/Content"};
  Child<Toggle> NewTab{this, "Tabs/NewTab"}, EventTab{this, "Tabs/EventTab"}, OtherTab{this, "Tabs/OtherTab"};
  // In display order, highest sort value first. OnTab hides rows without removing them.
  std::vector<Ref<InformationNode>> m_NodeList;
  // Starts as ALL to match new rows, which no filter has touched yet.
  Information::Type m_SelectType = Information::Type::ALL;
};

}  // namespace Tessmoor::Rix::Information

#pragma once
#include "gacha/GachaRecords.h"

namespace Tessmoor::Rix {
class ButtonExtension;
}

namespace Tessmoor::Rix::GachaTop {

/// The tab of one type of gacha.
class GachaButtonNode : public Component {
 public:
  GachaButtonNode();
  void Init();
  void SetData(const Gacha::GachaData& gacha) { m_Data = gacha; }
  void UpdateItem();
  void ShowSelectImage();
  void ResetItem();
  int gachaType() const { return m_Data.m_gacha_type; }

 private:
  Gacha::GachaData m_Data;
  Child<Image> m_BtnOffImg{this, "BtnOffImg"};
  Child<Image> m_BtnOnImg{this, "BtnOffImg/BtnOnImg"};
  Child<Text> m_TimerText{this, "TimerText"};
  Child<ButtonExtension> m_Button{this, ""};
  Child<Image> m_CampaignLabelImage{this, "CampaignLabel"};
  Child<Text> m_CampaignLabelText{this, "CampaignLabel/Text"};
};

/// One tab for each type on offer. It stands for the last gacha of its type.
class GachaButtonListObject : public Component {
 public:
  GachaButtonListObject();
  void Init() { m_GachaButtonNode->SetActive(false); }
  void Setup() { UpdateItem(); }
  void UpdateItem();
  void SelectUpdateItem(const Gacha::GachaData& gacha);
  void ResetItem();
  void Show() { m_Canvas->SetEnabled(true); }
  void Hide() { m_Canvas->SetEnabled(false); }

 private:
  Child<Canvas> m_Canvas{this, ""};
  Child<Node> m_Content{this, "Viewport/Content"};
  Child<GachaButtonNode> m_GachaButtonNode{this, "Viewport/Content/GachaButtonNode"};
  std::map<int, Ref<GachaButtonNode>> m_NodeDic;  // by type
};

}  // namespace Tessmoor::Rix::GachaTop

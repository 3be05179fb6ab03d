#pragma once
#include "app/SceneBaseManager.h"
#include "quest/sortie/QuestSupportHeaderObject.h"
#include "ui/PartyUnitNode.h"

namespace Tessmoor::Rix::Quest {

/// One supporter of the list. The one who is in the party already offers to leave it.
class SupportNode : public Component {
 public:
  SupportNode();

  void Init(Supporter supporter);
  Task<> UpdateItem();
  void UpdateParamText(const std::string& key) { m_PartyUnitNodeBase->UpdateDisplayParam(key); }
  const Supporter& supporter() const { return *m_Data; }

 private:
  bool IsChosen() const;

  Child<Common::UI::PartyUnitNode> m_PartyUnitNodeBase{this, "Slot"};
  Child<ButtonExtension> m_RemoveButton{this, "RemoveImage"};
  std::shared_ptr<Supporter> m_Data;
};

/// The list of supporters, above the sortie screen. The choice goes into the party editor's data.
class QuestSelectSupportManager : public SceneBaseManager<QuestSelectSupportManager> {
 public:
  static constexpr float FadeInTime = 0.2f;

  QuestSelectSupportManager();

  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override;

  void DisplayExchangeNodeList(bool isDesc, Data::SupportUnitSort::Type type);
  /// Null takes the supporter out of the party.
  void OnNodeSelect(std::shared_ptr<Supporter> supporter);

 private:
  Task<> AddNode(Supporter supporter);
  Task<> Leave();

  Child<CanvasGroup> m_SupportCanvasGroup{this, "MainCamera/MainCanvas/Support"};
  Child<Node> m_Content{this, "MainCamera/MainCanvas/Support/ScrollView/Viewport/Content"};
  Child<SupportNode> m_Template{this, "MainCamera/MainCanvas/SupportNode"};
  Child<QuestSupportHeaderObject> m_QuestSupportHeaderObject{this, "MainCamera/MainCanvas/SupportHeader"};
  std::vector<Ref<SupportNode>> m_NodeList;  // as they were received
};

class QuestSelectSupportController : public BaseController {
  void Prepare() override { QuestSelectSupportManager::Instance()->Init(); }
  Task<> Setup() override;
};

}  // namespace Tessmoor::Rix::Quest

/*
 * Builds the home screen's dialogs on windows from ModalManager. Each Init creates the window
 * through MakeWindow or MakeNotice and must come before Show, Hide or IsShow, which use
 * m_ModalObject unchecked. Content is set afterwards, by a Setup, by UpdateItem or by Show itself.
 */
#include "home/dialogs/HomeDialogs.h"

#include "app/ModalManager.h"
#include "assets/ResourceManager.h"
#include "base/Text.h"
#include "core/definitions/RixDef.h"
#include "core/master/MasterDataManager.h"
#include "home/BattleResume.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Home {

using SizeType = UI::ModalObject::SizeType;
using Buttons = UI::ModalObject::DefaultButtonsType;

static std::string ItemName(int32_t id) {
  return FieldOf(MasterDataManager::Instance()->GetMitem(id), &Data::M_item::name);
}

UI::ModalObject& DialogView::MakeWindow() {
  m_ModalObject = ModalManager::Instance()->CreateSceneModal(NodeName());
  m_ModalObject->Init();
  return *m_ModalObject;
}

UI::ModalObject& DialogView::MakeNotice(SizeType size, const std::string& title) {
  // The OK button and the window's own close event share this, so both ways out hide the dialog
  // alike.
  const auto close = [this] { Hide(); };
  return MakeWindow()
      .SetWindowSize(size)
      .SetDisplayTitle(true, title)
      .SetDefaultButtons(Buttons::OK)
      .SetButtonEvent(0, close)
      .SetCloseEvent(close);
}

HomeLoginBonusModalObject::HomeLoginBonusModalObject() = default;

void HomeLoginBonusModalObject::Init() { MakeNotice(SizeType::Large, "ログインボーナス").SetContents(GetNode()); }

Task<> HomeLoginBonusModalObject::Setup(LoginBonus loginBonus) {
  co_await FillRow(m_TodayBonusItemListNode, loginBonus, 0);
  co_await FillRow(m_TommorowBonusItemListNode, loginBonus, 1);
}

// Index 0 is today and 1 is tomorrow. With a single item in item_arr, tomorrow's index 1 is not
// below the size 1, so the row's parent is hidden together with all that it holds. The bonus is
// taken by value, so item stays valid through the co_await.
Task<> HomeLoginBonusModalObject::FillRow(Ref<Common::UI::ItemListNode> row, LoginBonus loginBonus, size_t index) {
  const bool isThere = index < loginBonus.item_arr.size();
  row->GetNode().Parent()->SetActive(isThere);
  if (!isThere) co_return;
  const LoginBonusItem& item = loginBonus.item_arr[index];
  co_await row->Setup(item.m_item_id, ItemName(item.m_item_id), item.num);
}

void HomeKizunaBounsModalObject::Init() { MakeNotice(SizeType::Small, "クエスト同行ボーナス"); }

void HomeKizunaBounsModalObject::Show(const AccompanyData& accompanyData) {
  m_ModalObject->SetMessageText(true, Fill(kLoginAccompanyResultText, accompanyData.num,
                                           ItemName(RixDef::Item::kKizunaID), accompanyData.kizuna));
  // The qualifier is needed because this class's Show hides the one it inherits.
  DialogView::Show();
}

HomeAdModalObject::HomeAdModalObject() = default;

void HomeAdModalObject::Init() {
  MakeWindow()
      .SetDisplayTitle(false)
      .SetWindowSize(kModalSize.x, kModalSize.y)
      .SetContents(GetNode())
      .SetDisplayCloseBtn(true)
      .SetCloseEvent([this] { Hide(); });
  m_Tex2Dic.clear();
}

void HomeAdModalObject::Setup(const AdData& data) {
  // For an id without a picture this adds an empty entry, and the image is switched off. A picture
  // that arrives later is seen only after another Setup.
  const std::shared_ptr<Texture>& picture = m_Tex2Dic[data.id];
  adImage->SetTexture(picture);
  adImage->SetEnabled(picture != nullptr);
}

void ContinueModalObject::Init() {
  m_PushedBtn = PushedBtn::None;
  MakeWindow()
      .SetWindowSize(SizeType::Small)
      .SetDisplayTitle(true, "バトル再開確認")
      .SetMessageText(true,
                      "バトル中にゲームが中断されました。\nバトルの途中から再開しますか？\n\n※注意\n再開しない場合、バ"
                      "トルの中断データは消えます。")
      .SetDefaultButtons(Buttons::CancelOK)
      .SetBackKeyEventIdx(-1)  // it comes after dialogs that one closes by the key, and here that deletes the battle
      .SetDisplayCloseBtn(false)
      .SetButtonEvent({[this] { Answer(PushedBtn::Cancel); }, [this] { Answer(PushedBtn::Ok); }});
}

void ContinueModalObject::Answer(PushedBtn button) {
  // The window can still be closing after the first press, so only that press counts: OK after
  // Cancel can't change the answer. It stands until Init sets it back to None.
  if (m_PushedBtn != PushedBtn::None) return;
  m_PushedBtn = button;
  Hide();
  if (button == PushedBtn::Cancel) BattleResume::Forget();
}

HomeVipModalObject::HomeVipModalObject() = default;

void HomeVipModalObject::Init() { MakeNotice(SizeType::Small, "デイリーパック").SetContents(GetNode()); }

void HomeVipModalObject::UpdateItem() {
  // The list is emptied as the old rows are destroyed, so a second call doesn't pile new rows on
  // top of them.
  for (const Ref<Node>& row : std::exchange(m_Rows, {})) Node::Destroy(row.Get());
  ResourceManager& resources = *ResourceManager::Instance();
  for (const Present::Present& present : m_PresentList) {
    const auto item = MasterDataManager::Instance()->GetMitem(present.m_item_id);
    // An item that the master data doesn't know gets no row. For the others, a name "Potion" and a
    // num of 3 give "Potion×3".
    if (!item) continue;
    Node& row = AddCopy(*m_Dummy, *m_Items);
    row.Find<Text>("ItemName")->SetText(Fill("{0}×{1}\n", item->name, present.num));
    // Not awaited: the rows are complete at once, and the pictures follow.
    resources.Start(
        resources.SetPicture(row.Find<Image>("ItemImage"), ResourceManager::IconKind(item->type), item->id));
    m_Rows.emplace_back(&row);
  }
}

}  // namespace Tessmoor::Rix::Home

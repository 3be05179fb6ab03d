/*
 * Shows one character in large inside a dialog without window or title. `Init` must come before
 * `Show`, and `SetCharaData` writes the texts through the subclass, then awaits the picture. The
 * carousel builds its dialog with the same helper.
 */
#include "clan/region/CharaSelectDetailModal.h"

#include "app/ModalManager.h"
#include "assets/CharaResourceManager.h"
#include "assets/ResourceManager.h"

namespace Tessmoor::Rix::CharaSelect {

UI::ModalObject& MakeBareDialog(Node& view) {
  UI::ModalObject& dialog = *ModalManager::Instance()->CreateSceneModal(view.Name());
  dialog.Init();
  return dialog.SetWindowSize(view).SetContents(view).SetDisplayTitle(false).SetDisplayWindowImage(false);
}

static Vec3 BackCharaOffset(int64_t mCharaId) { return {mCharaId == 36000 ? 260.0f : 0.0f, 0, 0}; }

template <class Detail>
void CharaSelectDetailModal<Detail>::Init() {
  if (!m_ModalObject) m_ModalObject = &MakeBareDialog(GetNode());
}

template <class Detail>
void CharaSelectDetailModal<Detail>::SetOnDecideBtn(std::function<void()> evt) {
  m_DecideBtn->Setup(Common::UI::ButtonType::btns_selector_blue_m, "決定");
  m_DecideBtn->button()->onClick.Add(std::move(evt));
}

template <class Detail>
Task<> CharaSelectDetailModal<Detail>::SetCharaData(CharaSelectData<Detail> chara) {
  setCharaDataText(chara.detail);
  co_await setCharaImage(chara.mCharaId);
}

template <class Detail>
Task<> CharaSelectDetailModal<Detail>::setCharaImage(int64_t id) {
  // Set for every id, so the 260 of character 36000 goes back to 0 for the next one.
  m_BackDisp->SetLocalPosition(BackCharaOffset(id));
  co_await ResourceManager::Instance()->SetPicture(m_FrontChara.Get(), PictureKind::CharaIllustHome, id);
  // Has to wait for the load above, because the back image borrows the front's sprite instead of
  // loading its own.
  m_BackChara->SetSprite(m_FrontChara->sprite);
}

template <class Detail>
void CharaSelectDetailModal<Detail>::OnDestroy() {
  if (CharaResourceManager::IsInstance()) CharaResourceManager::Instance()->ReleaseAll();
}

// The templates are defined in a .cpp, so another `Detail` type needs its own line here to link.
template class CharaSelectDetailModal<Clan::ClanRegionSelectDetailData>;

}  // namespace Tessmoor::Rix::CharaSelect

/*
 * Binds the archive's component classes to strings, one group for each screen after the shared
 * ones. A string is "Archive.", then the inner namespace if there is one, then the class name. It
 * is written by hand and not derived from the type, so renaming a class leaves it as it was and
 * the compiler notices no mismatch. Nothing is bound until RegisterArchiveTypes is called.
 */
#include "archive/Types.h"

#include "archive/charastory/ArchiveCharaStoryBookDetailManager.h"
#include "archive/charastory/ArchiveCharaStoryBookManager.h"
#include "archive/charastory/CharaStoryNode.h"
#include "archive/clanstory/ArchiveClanStoryBookManager.h"
#include "archive/confirmdirect/ArchiveConfirmDirectManager.h"
#include "archive/confirmdirect/ArchiveConfirmDirectUnitManager.h"
#include "archive/mainstory/ArchiveMainStoryBookDataManager.h"
#include "archive/mainstory/ArchiveMainStoryBookManager.h"
#include "archive/otherstory/ArchiveOtherStoryBookManager.h"
#include "archive/storychara/ArchiveStoryCharaBookManager.h"
#include "archive/term/ArchiveTermManager.h"
#include "archive/top/ArchiveManager.h"
#include "archive/unitbook/ArchiveUnitBookManager.h"
#include "archive/unitdetail/ArchiveUnitBookDetailManager.h"

namespace Tessmoor::Rix::Archive {

// A new component needs its line here and its header among the includes, because the type is a
// template argument. CharaGrid and StoryBtnBase have no line: both have a pure virtual method, so
// no object can be made of them, only of their subclasses.
static void AddTypes() {
  // These four stand directly in the namespace Archive, so nothing comes between "Archive." and
  // the class name.
  Types::Add<Menu>("Archive.Menu");
  Types::Add<HistoryList>("Archive.HistoryList");
  Types::Add<HistoryTextNode>("Archive.HistoryTextNode");
  Types::Add<CharaStoryNode>("Archive.CharaStoryNode");

  Types::Add<Top::ArchiveController>("Archive.Top.ArchiveController");
  Types::Add<Top::ArchiveDataManager>("Archive.Top.ArchiveDataManager");
  Types::Add<Top::ArchiveManager>("Archive.Top.ArchiveManager");

  Types::Add<MainStoryBook::ArchiveMainStoryBookController>("Archive.MainStoryBook.ArchiveMainStoryBookController");
  Types::Add<MainStoryBook::ArchiveMainStoryBookDataManager>("Archive.MainStoryBook.ArchiveMainStoryBookDataManager");
  Types::Add<MainStoryBook::ArchiveMainStoryBookManager>("Archive.MainStoryBook.ArchiveMainStoryBookManager");
  Types::Add<MainStoryBook::ChapterList>("Archive.MainStoryBook.ChapterList");
  Types::Add<MainStoryBook::EpisodeList>("Archive.MainStoryBook.EpisodeList");
  Types::Add<MainStoryBook::StoryList>("Archive.MainStoryBook.StoryList");
  Types::Add<MainStoryBook::ChapterBtn>("Archive.MainStoryBook.ChapterBtn");
  Types::Add<MainStoryBook::EpisodeBtn>("Archive.MainStoryBook.EpisodeBtn");
  // StoryBtn is the name of four different classes in this list, and StoryList of two. Only the
  // middle part of the string tells them apart, so it can't be shortened to the class name.
  Types::Add<MainStoryBook::StoryBtn>("Archive.MainStoryBook.StoryBtn");

  // The chronicle on this screen is the shared HistoryList of the first group, which is why no
  // list of its own for it stands here.
  Types::Add<ClanStoryBook::ArchiveClanStoryBookController>("Archive.ClanStoryBook.ArchiveClanStoryBookController");
  Types::Add<ClanStoryBook::ArchiveClanStoryBookDataManager>("Archive.ClanStoryBook.ArchiveClanStoryBookDataManager");
  Types::Add<ClanStoryBook::ArchiveClanStoryBookManager>("Archive.ClanStoryBook.ArchiveClanStoryBookManager");
  Types::Add<ClanStoryBook::StoryList>("Archive.ClanStoryBook.StoryList");
  Types::Add<ClanStoryBook::StoryBtn>("Archive.ClanStoryBook.StoryBtn");

  Types::Add<OtherStoryBook::ArchiveOtherStoryBookController>("Archive.OtherStoryBook.ArchiveOtherStoryBookController");
  Types::Add<OtherStoryBook::ArchiveOtherStoryBookDataManager>(
      "Archive.OtherStoryBook.ArchiveOtherStoryBookDataManager");
  Types::Add<OtherStoryBook::ArchiveOtherStoryBookManager>("Archive.OtherStoryBook.ArchiveOtherStoryBookManager");
  Types::Add<OtherStoryBook::StoryBtn>("Archive.OtherStoryBook.StoryBtn");

  // The character stories take two groups, since the grid of characters and the stories of one
  // character are separate screens, each with its own controller, data manager and manager.
  Types::Add<CharaStoryBook::ArchiveCharaStoryBookController>("Archive.CharaStoryBook.ArchiveCharaStoryBookController");
  Types::Add<CharaStoryBook::ArchiveCharaStoryBookDataManager>(
      "Archive.CharaStoryBook.ArchiveCharaStoryBookDataManager");
  Types::Add<CharaStoryBook::ArchiveCharaStoryBookManager>("Archive.CharaStoryBook.ArchiveCharaStoryBookManager");
  // This is the concrete form of CharaGrid for the character stories; it supplies the OnEntry that
  // the base leaves open.
  Types::Add<CharaStoryBook::ArchiveCharaStoryBookUnitListObject>(
      "Archive.CharaStoryBook.ArchiveCharaStoryBookUnitListObject");

  Types::Add<CharaStoryBookDetail::ArchiveCharaStoryBookDetailController>(
      "Archive.CharaStoryBookDetail.ArchiveCharaStoryBookDetailController");
  Types::Add<CharaStoryBookDetail::ArchiveCharaStoryBookDetailDataManager>(
      "Archive.CharaStoryBookDetail.ArchiveCharaStoryBookDetailDataManager");
  Types::Add<CharaStoryBookDetail::ArchiveCharaStoryBookDetailManager>(
      "Archive.CharaStoryBookDetail.ArchiveCharaStoryBookDetailManager");
  Types::Add<CharaStoryBookDetail::StoryBtn>("Archive.CharaStoryBookDetail.StoryBtn");

  Types::Add<UnitBook::ArchiveUnitBookController>("Archive.UnitBook.ArchiveUnitBookController");
  Types::Add<UnitBook::ArchiveUnitBookManager>("Archive.UnitBook.ArchiveUnitBookManager");
  // The class name lacks the "Book" of its two neighbours, and the string follows the class. A
  // name put together after the pattern of the other two would not match.
  Types::Add<UnitBook::ArchiveUnitDataManager>("Archive.UnitBook.ArchiveUnitDataManager");
  Types::Add<UnitBook::ArchiveUnitListObject>("Archive.UnitBook.ArchiveUnitListObject");

  // Here the namespace is UnitDetail while the controller and the manager say UnitBookDetail; the
  // string keeps both spellings as they are.
  Types::Add<UnitDetail::ArchiveUnitBookDetailController>("Archive.UnitDetail.ArchiveUnitBookDetailController");
  Types::Add<UnitDetail::ArchiveUnitBookDetailManager>("Archive.UnitDetail.ArchiveUnitBookDetailManager");
  Types::Add<UnitDetail::DetailObject>("Archive.UnitDetail.DetailObject");
  Types::Add<UnitDetail::FullBodyObject>("Archive.UnitDetail.FullBodyObject");
  Types::Add<UnitDetail::ArchiveUnitDetailInfoObject>("Archive.UnitDetail.ArchiveUnitDetailInfoObject");
  Types::Add<UnitDetail::ArchiveUnitDetailInfoCommandViewer>("Archive.UnitDetail.ArchiveUnitDetailInfoCommandViewer");
  Types::Add<UnitDetail::ArchiveUnitDetailInfoProfileViewer>("Archive.UnitDetail.ArchiveUnitDetailInfoProfileViewer");

  Types::Add<StoryChara::ArchiveStoryCharaBookController>("Archive.StoryChara.ArchiveStoryCharaBookController");
  // As in UnitBook, the data manager goes without the "Book" that the controller and the manager
  // carry.
  Types::Add<StoryChara::ArchiveStoryCharaDataManager>("Archive.StoryChara.ArchiveStoryCharaDataManager");
  Types::Add<StoryChara::ArchiveStoryCharaBookManager>("Archive.StoryChara.ArchiveStoryCharaBookManager");
  Types::Add<StoryChara::ArchiveStoryCharaBookModal>("Archive.StoryChara.ArchiveStoryCharaBookModal");
  // In spite of its name it belongs to StoryChara and not to CharaStoryBook, and the string has to
  // say so.
  Types::Add<StoryChara::CharaStoryBookMenuObject>("Archive.StoryChara.CharaStoryBookMenuObject");
  Types::Add<StoryChara::CharaBtnNode>("Archive.StoryChara.CharaBtnNode");

  Types::Add<Term::ArchiveTermController>("Archive.Term.ArchiveTermController");
  Types::Add<Term::ArchiveTermDataManager>("Archive.Term.ArchiveTermDataManager");
  Types::Add<Term::ArchiveTermManager>("Archive.Term.ArchiveTermManager");
  Types::Add<Term::TermMenuObject>("Archive.Term.TermMenuObject");
  Types::Add<Term::TermNode>("Archive.Term.TermNode");

  // One controller stands beside two managers here, which come from two separate headers.
  Types::Add<ConfirmDirect::ArchiveConfirmDirectController>("Archive.ConfirmDirect.ArchiveConfirmDirectController");
  Types::Add<ConfirmDirect::ArchiveConfirmDirectDataManager>("Archive.ConfirmDirect.ArchiveConfirmDirectDataManager");
  Types::Add<ConfirmDirect::ArchiveConfirmDirectManager>("Archive.ConfirmDirect.ArchiveConfirmDirectManager");
  Types::Add<ConfirmDirect::ArchiveConfirmDirectObject>("Archive.ConfirmDirect.ArchiveConfirmDirectObject");
  Types::Add<ConfirmDirect::ArchiveConfirmDirectUnitManager>("Archive.ConfirmDirect.ArchiveConfirmDirectUnitManager");
}

}  // namespace Tessmoor::Rix::Archive

// AddTypes is static, so this is the only way to it from other files. Types.h declares nothing
// else, which spares the caller the headers of all the screens.
void Tessmoor::Rix::RegisterArchiveTypes() { Archive::AddTypes(); }

/*
 * Instantiates `Describes` explicitly for the archive's records; the structs held in their
 * vectors, such as `StoryListItem`, are not in the list.
 */
#include "archive/ArchiveRecords.h"

#include "base/Record.h"

namespace Tessmoor::Rix {

template struct Describes<
    Archive::Top::TopData, Archive::MainStoryBook::MainStoryData, Archive::ClanStoryBook::ClanStoryData,
    Archive::OtherStoryBook::OtherStoryData, Archive::CharaStoryBook::CharaStoryBookData,
    Archive::StoryChara::StoryCharaData, Archive::StoryChara::StoryCharaUpdateNewFlgParam, Archive::Term::TermData,
    Archive::Term::TermUpdateNewFlgParam, Archive::ConfirmDirect::Request, Archive::ConfirmDirect::Response>;

}  // namespace Tessmoor::Rix

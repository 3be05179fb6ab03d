#pragma once

namespace Tessmoor::Rix {

void RegisterQuestTypes();
/// The guild, the dungeon, the tower and the characters' quests.
void RegisterQuestKindTypes();

}  // namespace Tessmoor::Rix

#pragma once
// The one way to give and to take what players own. Each is all or nothing.
#include "localserver/State.h"

namespace LocalServer {

/// A currency or an item, or by its type units (`id` of an M_unit) or arms (of an M_arms_equipment).
struct Goods {
  int32_t type = 0;  // RixDef::Item::kType...
  int32_t id = 0;
  int32_t num = 0;
};

/// The rows that are new or have changed, each once and as it stands now.
struct Changes {
  std::vector<Data::T_Item> items;
  std::vector<Data::T_Unit> units;
  std::vector<Data::T_Arms> arms;
};

/// So many of a currency or an item, with its type.
Goods Items(const State& state, int32_t id, int32_t num);
int32_t CountOf(const PlayerAccount& account, int32_t itemId);
/// Null for what the player doesn't own.
Data::T_Unit* FindUnit(PlayerAccount& account, const std::string& id);
Data::T_Arms* FindArms(PlayerAccount& account, const std::string& id);

/// What a character's evolutions take from one rarity to another.
int32_t PiecesBetween(const State& state, int64_t mCharaId, int32_t from, int32_t to);
/// What really comes. Somebody whom the player has already comes as pieces: at least those for the stars that theirs
/// lacks. Ask before giving.
Goods AsReceived(Owner owner, const Goods& goods);
/// False when that would be more arms, or more of an item, than the player can have. Tells the missions. Throws for
/// units and arms that the tables lack.
[[nodiscard]] bool Give(Owner owner, const std::vector<Goods>& goods, Changes& changes);
/// What there is no room for goes to the present box, with this message. True when nothing had to.
bool GiveOrSend(Owner owner, const std::vector<Goods>& goods, const std::string& message, Changes& changes);

/// Currencies and items. False when the player has too little. Free gems that are lacking are taken from the paid ones.
[[nodiscard]] bool Take(Owner owner, const std::vector<Goods>& price, Changes& changes);
/// False for one that is unknown, named twice, locked or worn.
[[nodiscard]] bool TakeArms(Owner owner, const std::vector<std::string>& ids);
/// False for one that is unknown, named twice, in a party or lent. Their arms stay with the player.
[[nodiscard]] bool TakeUnits(Owner owner, const std::vector<std::string>& ids, Changes& changes);

/// Newest first. The last 100 are kept.
template <class Row>
void AddToHistory(std::vector<Row>& history, std::type_identity_t<Row> row) {
  history.insert(history.begin(), std::move(row));
  if (history.size() > 100) history.resize(100);
}

/// Into the present box, for 30 days.
void SendPresent(Owner owner, const Goods& goods, const std::string& message);
int32_t WaitingPresents(Owner owner);

}  // namespace LocalServer

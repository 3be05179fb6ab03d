#pragma once
#include "core/records/BannerData.h"
#include "localserver/State.h"

namespace LocalServer {

struct Call;

/// Those of the home screen and of the news.
std::vector<BannerData> Banners(const Call& call);
/// Something has been published after that day.
bool HasNewsSince(const State& state, int32_t day);
/// Somebody has set out with one of the player's units. The next day's first visit pays for it.
void CountCompany(PlayerAccount& lender, int32_t kizuna);
/// For tests of other screens. While it is set, the day's first visit to home counts as made, its help slides
/// as read, and it tells no story.
void SetGreeted(State& state, bool isGreeted);

}  // namespace LocalServer

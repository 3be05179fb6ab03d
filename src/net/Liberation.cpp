/*
 * Keeps the finished steps as one hexadecimal text shared by the whole program, and turns it into
 * a bit mask only when a step is tested or added. The server's text replaces it through `SetHex`;
 * `Done` sends its call first and adds the bit locally only after a success.
 */
#include "net/Liberation.h"

#include <charconv>

#include "engine/Parse.h"
#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix::Data {

// ClanAnimation, 2, gives 1 << 1 = 2; QuestInfiniteStory, 5, gives 0x10.
static uint32_t Bit(LiberationType type) { return 1u << (static_cast<int>(type) - 1); }

void Liberation::LiberationCore::SetHex(std::optional<std::string> hex) {
  // Only text that parses is stored, so `Mask` may dereference its own parse unchecked.
  m_hex = hex && ParseNumber<uint32_t>(*hex, 16) ? std::move(hex) : std::nullopt;
}

uint32_t Liberation::LiberationCore::Mask() const { return m_hex ? *ParseNumber<uint32_t>(*m_hex, 16) : 0; }

bool Liberation::LiberationCore::IsDone(LiberationType type) const { return Mask() & Bit(type); }

void Liberation::LiberationCore::Update(LiberationType type) {
  // Eight digits hold the largest 32-bit mask, ffffffff; `to_chars` writes no terminating zero,
  // hence `end`.
  char digits[8];
  auto [end, error] = std::to_chars(digits, digits + sizeof digits, Mask() | Bit(type), 16);
  m_hex = std::string(digits, end);
}

Liberation::LiberationCore& Liberation::LiberationServer::GetLiberation() {
  static LiberationCore core;
  return core;
}
void Liberation::LiberationServer::SetHex(std::optional<std::string> hex) {
  if (hex) GetLiberation().SetHex(std::move(hex));
}

static std::string DoneUrl(LiberationType type) {
  switch (type) {
    case LiberationType::ClanAnimation:
      return Url::Clan::DoneLiberateAnimation;
    case LiberationType::QuestInfiniteAnimation:
      return Url::Quest::Infinity::DoneLiberateAnimation;
    case LiberationType::QuestInfiniteStory:
      return Url::Quest::Infinity::DoneLiberateStory;
    default:
      throw std::invalid_argument("the server alone opens this feature");
  }
}

Task<> Liberation::Done(LiberationType type) {
  auto con = Connection::Make(DoneUrl(type));
  con->AddSuccessHandler(
      [type](ResponseStatus, const HttpRequest*) { LiberationServer::GetLiberation().Update(type); });
  co_await HttpManager::Instance()->WWW(con);
}

}  // namespace Tessmoor::Rix::Data

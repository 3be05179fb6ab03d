#pragma once
#include "clan/ClanCallRecords.h"
#include "net/ResponseStatus.h"

namespace Tessmoor::Rix::UI {
class ModalObject;
}

namespace Tessmoor::Rix::Clan {

/// The answer of a clan call, or why there is none.
template <class Response>
struct Result : std::optional<Response> {
  ResponseStatus status = ResponseStatus::UNKNOWN;
  /// For a clan status the screen's clan error dialog, filled but not shown: that is the caller's part. Null for any
  /// other failure, of which the player has been told.
  Ref<UI::ModalObject> errorModal;

  bool Is(ClanError error) const { return static_cast<int>(status) == static_cast<int>(error); }
  Result<Wire::Nothing> WithoutRecord() const {
    return {this->has_value() ? std::optional(Wire::Nothing()) : std::nullopt, status, errorModal};
  }
};
using Outcome = Result<Wire::Nothing>;

/// A call of the clan. What its answer changes in `ClanDataManager` is done when it returns.
///
///     const auto answer = co_await UnderOverlay(ClanDataManager::Setting::WWW(request));
///     co_await ModalManager::Instance()->ShowNext(answer ? m_Complete : answer.errorModal);
template <class Records>
struct Endpoint {
  using Request = typename Records::Request;
  using Response = typename Records::Response;
  static constexpr bool kHasBody = !std::is_same_v<Request, Wire::Nothing>;

  static Task<Result<Response>> WWW(Request req);
  static Task<Result<Response>> WWW()
    requires(!kHasBody)
  {
    return WWW({});
  }
};

}  // namespace Tessmoor::Rix::Clan

#pragma once

namespace Tessmoor::Rix::Data {

/// Features that open during play, and what has been shown of them. Each is bit `value - 1` of the server's mask.
enum class LiberationType {
  Clan = 1,
  ClanAnimation = 2,
  QuestInfinite = 3,
  QuestInfiniteAnimation = 4,
  QuestInfiniteStory = 5,
};

/// Which of these steps are done. The mask comes with every successful answer and is kept in memory only.
class Liberation {
 public:
  class LiberationCore {
   public:
    /// Hexadecimal digits; a text that is no number counts as none.
    void SetHex(std::optional<std::string> hex);
    const std::optional<std::string>& GetHex() const { return m_hex; }
    bool IsDone(LiberationType type) const;
    /// Marks the step done here, until the server's next mask.
    void Update(LiberationType type);

   private:
    uint32_t Mask() const;
    std::optional<std::string> m_hex;
  };

  struct LiberationServer {
    static LiberationCore& GetLiberation();
    static void SetHex(std::optional<std::string> hex);  // none changes nothing
  };

  /// The header of an answer, or none when it had none: then no step counts as done.
  static void SetServerHex(std::optional<std::string> hex) { LiberationServer::GetLiberation().SetHex(std::move(hex)); }
  static bool IsDone(LiberationType type) { return LiberationServer::GetLiberation().IsDone(type); }
  /// Tells the server that an animation or story has been shown.
  static Task<> Done(LiberationType type);
};

}  // namespace Tessmoor::Rix::Data

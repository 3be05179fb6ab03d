/*
 * Keeps each feature's record as JSON text under a name, and turns it into a live object when it
 * is first asked for. `Open` finds or makes that object, `WriteInto` turns changed ones back into
 * text, and `Close` does so and then lets go of them all. The clock and the random numbers of
 * `State` are here too.
 */
#include "localserver/State.h"

#include <ctime>

namespace LocalServer {

struct Kept::Opened {
  std::string name;
  const WireType* type;
  std::shared_ptr<void> record;
  bool mayChange;
};

Kept::Kept() = default;
// The copy takes the texts and the other's changes that are still open, but starts with no open
// records of its own.
Kept::Kept(const Kept& other) : KeptTexts(other) { other.WriteInto(texts); }
Kept::~Kept() = default;

// The full copy is made before `m_Opened` is cleared, so assigning a `Kept` to itself keeps its
// open changes.
Kept& Kept::operator=(const Kept& other) {
  texts = Kept(other).texts;
  m_Opened.clear();
  return *this;
}

// The pointer stays good while `m_Opened` grows, because the record itself is held by a shared
// pointer; `Close` ends that.
void* Kept::Open(const char* name, const WireType& type, std::shared_ptr<void> (*make)(), bool mayChange) const {
  if (const auto opened = std::ranges::find(m_Opened, name, &Opened::name); opened != m_Opened.end()) {
    if (opened->type != &type) throw std::logic_error("two records are kept as " + opened->name);
    // A record first opened for reading is written back too once somebody opens it for changing.
    opened->mayChange |= mayChange;
    return opened->record.get();
  }
  std::shared_ptr<void> record = make();
  const auto text = std::ranges::find(texts, name, &KeptText::name);
  if (text != texts.end() && !Tessmoor::Rix::Detail::ReadJson(type, record.get(), text->json)) {
    throw std::runtime_error("what is kept as " + text->name + " can't be read");
  }
  m_Opened.push_back({name, &type, record, mayChange});
  return record.get();
}

void Kept::WriteInto(std::vector<KeptText>& to) const {
  for (const Opened& opened : m_Opened) {
    if (!opened.mayChange) continue;
    auto text = std::ranges::find(to, opened.name, &KeptText::name);
    if (text == to.end()) text = to.insert(text, {opened.name, ""});
    text->json = Tessmoor::Rix::Detail::ToJson(*opened.type, opened.record.get());
  }
}

void Kept::Close() {
  WriteInto(texts);
  m_Opened.clear();
}

State::State() = default;
State::~State() = default;

// A `time` other than 0 wins, and `timeShift` then has no effect.
int64_t State::Now() const { return time ? time : std::time(nullptr) + timeShift; }

int32_t State::Draw(int32_t first, int32_t last) {
  if (last < first) throw std::invalid_argument("there is nothing to draw from");
  // SplitMix64: its whole state is one number, which is kept and undone with all else.
  uint64_t bits = seed += 0x9E3779B97F4A7C15;
  bits = (bits ^ bits >> 30) * 0xBF58476D1CE4E5B9;
  bits = (bits ^ bits >> 27) * 0x94D049BB133111EB;
  // For 3 to 5 the span is 3, so the remainder 0 to 2 gives 3, 4 or 5. The sum is done in 64 bits,
  // as the span of all 32-bit numbers wouldn't fit in 32.
  return int32_t(first + int64_t((bits ^ bits >> 31) % uint64_t(int64_t(last) - first + 1)));
}

}  // namespace LocalServer

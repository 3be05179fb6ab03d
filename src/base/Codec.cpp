/*
 * Turns values into MessagePack bytes and back, led by type descriptions instead of code for each
 * type. Pack lets a Writer walk the WireType, and Unpack lets a Reader walk the same description
 * over the bytes, both calling themselves for nested lists, optional values and records. AddField
 * and Finish prepare a record's keys and map head once as ready bytes, which the Writer copies and
 * the Reader compares. AddField must therefore run for each field, and Finish after the last,
 * before a record is packed.
 */
#include "base/Codec.h"

#include <bit>

#include "base/DecodeBudget.h"
#include "base/Record.h"

namespace Tessmoor::Rix::Detail {
namespace {

constexpr uint8_t kNil = 0xc0;
// Already in wire form: 0xa7 announces a text of 7 bytes, the length of the name after it.
constexpr std::string_view kEnumKey = "\xa7value__";

/// Collects the bytes in a buffer that the next writer takes over.
class Writer {
 public:
  // Moves the thread's spare buffer out, so that a second Writer alive on the same thread doesn't
  // write into the same memory.
  Writer() : m_Buffer(std::move(s_Spare)) { Point(0); }
  ~Writer() {
    // A buffer above 1 MiB is let go, so one large message doesn't hold its memory for as long as
    // the thread lives.
    if (m_Buffer.size() <= (1 << 20)) s_Spare = std::move(m_Buffer);
  }
  Writer(const Writer&) = delete;

  // Copies only the written part. The buffer itself is usually longer and stays for the next
  // writer.
  std::string Take() const { return {m_Buffer.data(), size_t(m_At - m_Buffer.data())}; }

  void Value(const WireType& type, const void* value) {
    switch (type.kind) {
      case WireKind::Bool:
        return Byte(As<bool>(value) ? 0xc3 : 0xc2);
      case WireKind::Int8:
        return Signed(As<int8_t>(value));
      case WireKind::Int16:
        return Signed(As<int16_t>(value));
      case WireKind::Int32:
        return Signed(As<int32_t>(value));
      case WireKind::Int64:
        return Signed(As<int64_t>(value));
      case WireKind::UInt8:
        return Unsigned(As<uint8_t>(value));
      case WireKind::UInt16:
        return Unsigned(As<uint16_t>(value));
      case WireKind::UInt32:
        return Unsigned(As<uint32_t>(value));
      case WireKind::UInt64:
        return Unsigned(As<uint64_t>(value));
      case WireKind::Float:
        return Number(0xca, std::bit_cast<uint32_t>(As<float>(value)));
      case WireKind::Double:
        return Number(0xcb, std::bit_cast<uint64_t>(As<double>(value)));
      case WireKind::Text:
        return Text(As<std::string>(value));
      case WireKind::Enum:
        // An enum is a map with one entry, its number under the fixed key. The value 5 gives 0x81,
        // the key bytes and 0x05.
        Byte(0x81);
        Raw(kEnumKey);
        return Value(*type.element, value);
      case WireKind::List:
        return List(type, value);
      case WireKind::Maybe:
        // An empty optional is nil; a filled one is written as the bare element with nothing
        // around it.
        return type.count(value) ? Value(*type.element, type.data(value)) : Byte(kNil);
      case WireKind::Record:
        return Record(type.record(), value);
    }
  }
  // The head of a text, list or map, in the shortest of three forms. For texts, size 5 gives a5,
  // 40 gives da 00 28, and 70000 gives db 00 01 11 70; the 32-bit form is always the 16-bit form
  // plus one.
  void Size(size_t size, uint8_t shortForm, size_t shortLimit, uint8_t longForm) {
    if (size < shortLimit) return Byte(uint8_t(shortForm + size));
    if (size < 65536) return Number(longForm, uint16_t(size));
    Number(longForm + 1, uint32_t(size));
  }
  void Text(std::string_view text) {
    Size(text.size(), 0xa0, 32, 0xda);
    Raw(text);
  }

 private:
  template <class T>
  static const T& As(const void* value) {
    return *static_cast<const T*>(value);
  }
  void Point(size_t used) {
    m_At = m_Buffer.data() + used;
    m_End = m_Buffer.data() + m_Buffer.size();
  }
  char* Room(size_t size) {
    if (size > size_t(m_End - m_At)) [[unlikely]] {
      // Growing may move the buffer, so the position is kept as an offset and both pointers are
      // set again. At least doubling keeps the number of copies low, and the extra 4096 gives an
      // empty buffer a useful start.
      size_t used = m_At - m_Buffer.data();
      m_Buffer.resize(std::max(2 * m_Buffer.size(), used + size + 4096));
      Point(used);
    }
    return std::exchange(m_At, m_At + size);
  }
  void Byte(uint8_t byte) { *Room(1) = char(byte); }
  void Raw(std::string_view bytes) { std::memcpy(Room(bytes.size()), bytes.data(), bytes.size()); }
  template <class U>
  void Number(int form, U bits) {
    char* at = Room(1 + sizeof(U));
    *at++ = char(form);
    // The wire has the highest byte first, so the bytes are swapped on a little-endian machine:
    // 300 goes out as 01 2c.
    if constexpr (sizeof(U) == 2) bits = __builtin_bswap16(bits);
    if constexpr (sizeof(U) == 4) bits = __builtin_bswap32(bits);
    if constexpr (sizeof(U) == 8) bits = __builtin_bswap64(bits);
    std::memcpy(at, &bits, sizeof(U));
  }
  void Signed(int64_t value) {
    // Takes the shortest form that keeps the value: -1 is the single byte ff, -100 is d0 9c and
    // 300 is d1 01 2c. The casts test whether a value survives the narrower type.
    if (value >= -32 && value <= 127) return Byte(uint8_t(value));
    if (value == int8_t(value)) return Number(0xd0, uint8_t(value));
    if (value == int16_t(value)) return Number(0xd1, uint16_t(value));
    if (value == int32_t(value)) return Number(0xd2, uint32_t(value));
    Number(0xd3, uint64_t(value));
  }
  void Unsigned(uint64_t value) {
    if (value <= 127) return Byte(uint8_t(value));
    if (value == uint8_t(value)) return Number(0xcc, uint8_t(value));
    if (value == uint16_t(value)) return Number(0xcd, uint16_t(value));
    if (value == uint32_t(value)) return Number(0xce, uint32_t(value));
    Number(0xcf, value);
  }
  void List(const WireType& type, const void* list) {
    size_t count = type.count(list);
    Size(count, 0x90, 16, 0xdc);
    const char* item = static_cast<const char*>(type.data(list));
    const WireType& element = *type.element;
    if (element.kind == WireKind::Record) {
      // Looked up once for the whole list and not again for each item.
      const RecordInfo& info = element.record();
      for (; count--; item += element.size) Record(info, item);
    } else {
      for (; count--; item += element.size) Value(element, item);
    }
  }
  void Record(const RecordInfo& info, const void* record) {
    // The head and keys were encoded by Finish and AddField, so only the values are encoded here.
    // Each is found by its byte offset in the record.
    Raw(info.head);
    for (const RecordField& field : info.fields) {
      Raw(field.key);
      Value(*field.type, static_cast<const char*>(record) + field.offset);
    }
  }

  static thread_local std::string s_Spare;
  std::string m_Buffer;
  char* m_At;
  char* m_End;
};
thread_local std::string Writer::s_Spare;

/// Every operation is false when the bytes are damaged or hold something else.
class Reader {
 public:
  // The budget is set by the input's length, and lists and optional values draw on it before they
  // get memory.
  explicit Reader(std::string_view bytes)
      : m_At(bytes.data()), m_End(bytes.data() + bytes.size()), m_Budget(bytes.size()) {}

  bool IsNil() const { return m_At < m_End && uint8_t(*m_At) == kNil; }

  /// `value` holds its zero value before.
  bool Value(const WireType& type, void* value) {
    switch (type.kind) {
      case WireKind::Bool: {
        uint8_t form = Form();
        *static_cast<bool*>(value) = form == 0xc3;
        return form == 0xc2 || form == 0xc3;
      }
      case WireKind::Int8:
        return Integer<int8_t>(value);
      case WireKind::Int16:
        return Integer<int16_t>(value);
      case WireKind::Int32:
        return Integer<int32_t>(value);
      case WireKind::Int64:
        return Integer<int64_t>(value);
      case WireKind::UInt8:
        return Integer<uint8_t>(value);
      case WireKind::UInt16:
        return Integer<uint16_t>(value);
      case WireKind::UInt32:
        return Integer<uint32_t>(value);
      case WireKind::UInt64:
        return Integer<uint64_t>(value);
      case WireKind::Float:
        return Real<float>(value);
      case WireKind::Double:
        return Real<double>(value);
      case WireKind::Text:
        return Text(*static_cast<std::string*>(value));
      case WireKind::Enum:
        return Enum(*type.element, value);
      case WireKind::List:
        return List(type, value);
      case WireKind::Maybe:
        if (SkipNil()) return type.resize(value, 0), true;  // also where the default isn't none
        // The budget is asked before the element is created, so a refusal leaves the optional
        // value as it was.
        return m_Budget.Take(1, type.element->size) && Value(*type.element, type.resize(value, 1));
      case WireKind::Record:
        return Record(type.record(), value);
    }
    return false;
  }

 private:
  // At the end of the input this gives a form that no reader accepts, so callers need no check of
  // their own.
  uint8_t Form() { return m_At < m_End ? uint8_t(*m_At++) : 0xc1; }  // 0xc1 is no form
  bool SkipNil() {
    if (!IsNil()) return false;
    ++m_At;
    return true;
  }
  template <class U>
  bool Bits(U& bits) {
    if (size_t(m_End - m_At) < sizeof(U)) return false;
    std::memcpy(&bits, m_At, sizeof(U));
    m_At += sizeof(U);
    if constexpr (sizeof(U) == 2) bits = __builtin_bswap16(bits);
    if constexpr (sizeof(U) == 4) bits = __builtin_bswap32(bits);
    if constexpr (sizeof(U) == 8) bits = __builtin_bswap64(bits);
    return true;
  }
  template <class Sent, class T>
  bool Fitting(void* value) {
    // Read without a sign for the byte swap, then taken as the type that was sent, and only then
    // checked against the target. So d1 00 05 fits a uint8_t as 5, while d1 01 2c, which is 300,
    // is refused.
    std::make_unsigned_t<Sent> bits;
    if (!Bits(bits) || !std::in_range<T>(Sent(bits))) return false;
    *static_cast<T*>(value) = T(Sent(bits));
    return true;
  }
  template <class T>
  bool Integer(void* value) {
    uint8_t form = Form();
    // One-byte numbers: as int8_t, 00 to 7f are 0 to 127 and e0 to ff are -32 to -1. A negative
    // one is refused for an unsigned target.
    if (form <= 0x7f || form >= 0xe0) {
      if (!std::in_range<T>(int8_t(form))) return false;
      *static_cast<T*>(value) = T(int8_t(form));
      return true;
    }
    switch (form) {
      case 0xcc:
        return Fitting<uint8_t, T>(value);
      case 0xcd:
        return Fitting<uint16_t, T>(value);
      case 0xce:
        return Fitting<uint32_t, T>(value);
      case 0xcf:
        return Fitting<uint64_t, T>(value);
      case 0xd0:
        return Fitting<int8_t, T>(value);
      case 0xd1:
        return Fitting<int16_t, T>(value);
      case 0xd2:
        return Fitting<int32_t, T>(value);
      case 0xd3:
        return Fitting<int64_t, T>(value);
      default:
        return false;
    }
  }
  template <class T>
  bool Real(void* value) {
    uint32_t single;
    uint64_t wide;
    // Both widths are accepted for either target, so a field may change between float and double;
    // a double read into a float loses precision.
    switch (Form()) {
      case 0xca:
        if (!Bits(single)) return false;
        *static_cast<T*>(value) = T(std::bit_cast<float>(single));
        return true;
      case 0xcb:
        if (!Bits(wide)) return false;
        *static_cast<T*>(value) = T(std::bit_cast<double>(wide));
        return true;
      default:
        return false;
    }
  }
  /// The size of a text, list or map.
  bool Size(size_t& size, uint8_t shortForm, uint8_t shortLimit, uint8_t longForm) {
    uint8_t form = Form();
    if (form >= shortForm && form < shortForm + shortLimit) {
      size = form - shortForm;
      return true;
    }
    uint16_t small;
    uint32_t large;
    // When the two bytes are cut off, this falls through to the next test, which refuses the form
    // as well.
    if (form == longForm && Bits(small)) {
      size = small;
      return true;
    }
    if (form != longForm + 1 || !Bits(large)) return false;
    size = large;
    return true;
  }
  bool RawText(std::string_view& text) {
    size_t size;
    if (!Size(size, 0xa0, 32, 0xda) || size > size_t(m_End - m_At)) return false;
    // A view into the input and not a copy, so it is valid only while those bytes are.
    text = {m_At, size};
    m_At += size;
    return true;
  }
  bool Text(std::string& text) {
    std::string_view raw;
    // Nil counts as empty and leaves the text as it came in, which is why the value must start out
    // as zero. Lists and records do the same.
    if (SkipNil()) return true;
    if (!RawText(raw)) return false;
    text.assign(raw);
    return true;
  }
  bool Enum(const WireType& number, void* value) {
    size_t size;
    if (!Size(size, 0x80, 16, 0xde)) return false;
    while (size--) {
      if (!Key(kEnumKey) || !Value(number, value)) return false;
    }
    return true;
  }
  bool List(const WireType& type, void* list) {
    size_t count;
    if (SkipNil()) return true;
    // Each item takes at least one byte, so a count above the bytes left can't be true.
    if (!Size(count, 0x90, 16, 0xdc) || count > size_t(m_End - m_At)) return false;
    // Room grows with what is really there: the count alone may be a lie.
    const WireType& element = *type.element;
    if (!m_Budget.Take(count, element.size)) return false;
    size_t room = 0;
    char* items = nullptr;
    for (size_t i = 0; i < count; ++i) {
      if (i == room) {
        // A list of 3000 gets room for 1024, then 2048, then 3000 items. The last step is cut to
        // the count, so no spare items remain, and the pointer is fetched again because growing
        // may move them.
        room = std::min(count, std::max<size_t>(1024, 2 * room));
        items = static_cast<char*>(type.resize(list, room));
      }
      if (!Value(element, items + i * element.size)) return false;
    }
    return true;
  }
  bool Key(std::string_view key) {
    // Nothing is consumed on a mismatch, so FindField can read the same key again from its start.
    if (size_t(m_End - m_At) < key.size() || std::memcmp(m_At, key.data(), key.size())) return false;
    m_At += key.size();
    return true;
  }
  const RecordField* FindField(const RecordInfo& info) {
    std::string_view name;
    if (!RawText(name)) return nullptr;
    for (const RecordField& field : info.fields) {
      if (field.name == name) return &field;
    }
    return nullptr;
  }
  bool Record(const RecordInfo& info, void* record) {
    size_t size;
    if (SkipNil()) return true;
    if (!Size(size, 0x80, 16, 0xde)) return false;
    const RecordField* next = info.fields.data();
    const RecordField* end = next + info.fields.size();
    while (size--) {
      // Keys mostly come in declared order.
      const RecordField* field = next != end && Key(next->key) ? next : FindField(info);
      // An unknown name fails the whole record, while a field that isn't sent keeps the value it
      // had.
      if (!field || !Value(*field->type, static_cast<char*>(record) + field->offset)) return false;
      // For declared fields a, b, c and sent keys a, c, the guess after a is b; it misses, the
      // search finds c, and the guess then stands at the end.
      next = field + 1;
    }
    return true;
  }

  const char* m_At;
  const char* m_End;
  DecodeBudget m_Budget;
};

}  // namespace

std::string Pack(const WireType& type, const void* value) {
  Writer writer;
  writer.Value(type, value);
  return writer.Take();
}

bool Unpack(const WireType& type, void* value, std::string_view bytes) {
  Reader reader(bytes);
  // Nil passes for records, lists and texts inside a value, but as the whole message it is
  // refused.
  return !reader.IsNil() && reader.Value(type, value);
}

void AddField(RecordInfo& info, std::string_view prettyFunction, ptrdiff_t offset, const WireType& type) {
  // "... [Field = &sample.value.name]"
  std::string_view name = prettyFunction.substr(prettyFunction.rfind('.') + 1);
  // Cuts the closing bracket, which leaves "name" in the example above.
  name.remove_suffix(1);
  Writer key;
  key.Text(name);
  // Only the address of the type is kept, so the description must live as long as the record info.
  info.fields.push_back({name, key.Take(), uint32_t(offset), &type});
}

void Finish(RecordInfo& info) {
  Writer head;
  // The head holds the number of fields, so it is right only after the last AddField: 3 fields
  // give 83, 20 give de 00 14.
  head.Size(info.fields.size(), 0x80, 16, 0xde);
  info.head = head.Take();
}

}  // namespace Tessmoor::Rix::Detail

// Records from JSON rows, and values as JSON text.
#include <simdjson.h>

#include <charconv>

#include "base/DecodeBudget.h"
#include "base/Record.h"

namespace Tessmoor::Rix::Detail {
namespace {

using simdjson::dom::element;

// Whole numbers are tried as signed first, then as unsigned, which is needed above 2^63 - 1; a
// number written as 1.0 is a real one and fails both. The cast value is stored before its range is
// checked, so a failed read has already changed the field: 300 for a uint8_t stores 44 and returns
// false.
template <class T>
bool ReadInteger(void* value, element from) {
  int64_t number;
  uint64_t large;
  if (!from.get_int64().get(number)) {
    *static_cast<T*>(value) = T(number);
    return std::in_range<T>(number);
  }
  if (from.get_uint64().get(large)) return false;
  *static_cast<T*>(value) = T(large);
  return std::in_range<T>(large);
}

// Whole numbers in the text are accepted as well, since the parser converts them to double. For a
// float the cast may lose digits, which does not count as a failure.
template <class T>
bool ReadReal(void* value, element from) {
  double number;
  if (from.get_double().get(number)) return false;
  *static_cast<T*>(value) = T(number);
  return true;
}

// A linear search, which ReadRecord falls back on when its guess at the next field misses.
const RecordField* FindField(const RecordInfo& info, std::string_view name) {
  for (const RecordField& field : info.fields) {
    if (field.name == name) return &field;
  }
  return nullptr;
}

bool ReadValue(const WireType& type, void* value, element from, DecodeBudget& budget);

bool ReadList(const WireType& type, void* list, element from, DecodeBudget& budget) {
  simdjson::dom::array items;
  if (from.get_array().get(items)) return false;
  size_t count = 0;
  for (element item : items) ++count, void(item);  // `size()` is capped
  // The budget is asked before the list is resized, so a refused list has not grown.
  if (!budget.Take(count, type.element->size)) return false;
  // The elements lie side by side from here, `size` bytes apart, so `at` can step through them
  // without their C++ type.
  char* at = static_cast<char*>(type.resize(list, count));
  for (element item : items) {
    if (!ReadValue(*type.element, at, item, budget)) return false;
    at += type.element->size;
  }
  return true;
}

// Fields whose keys are missing keep the value they had, and keys without a field are skipped
// without an error.
bool ReadRecord(const RecordInfo& info, void* record, element from, DecodeBudget& budget) {
  simdjson::dom::object fields;
  if (from.get_object().get(fields)) return false;
  // `next` guesses the field after the last one matched. With fields a, b, c and keys a, c, b,
  // only a is guessed right: c is searched for and moves `next` to the end, so b is searched for
  // too.
  const RecordField* next = info.fields.data();
  const RecordField* end = next + info.fields.size();
  for (auto [name, item] : fields) {
    // Keys mostly come in declared order.
    const RecordField* field = next != end && next->name == name ? next : FindField(info, name);
    if (!field) continue;
    if (!ReadValue(*field->type, static_cast<char*>(record) + field->offset, item, budget)) return false;
    next = field + 1;
  }
  return true;
}

// Reads into memory that already holds a constructed value. Null succeeds for every kind and
// changes nothing, so a field keeps its default and an empty Maybe stays empty. A false result
// travels straight up and may leave the outer value partly filled.
bool ReadValue(const WireType& type, void* value, element from, DecodeBudget& budget) {
  if (from.is_null()) return true;
  switch (type.kind) {
    case WireKind::Bool:
      return !from.get_bool().get(*static_cast<bool*>(value));
    case WireKind::Int8:
      return ReadInteger<int8_t>(value, from);
    case WireKind::Int16:
      return ReadInteger<int16_t>(value, from);
    case WireKind::Int32:
      return ReadInteger<int32_t>(value, from);
    case WireKind::Int64:
      return ReadInteger<int64_t>(value, from);
    case WireKind::UInt8:
      return ReadInteger<uint8_t>(value, from);
    case WireKind::UInt16:
      return ReadInteger<uint16_t>(value, from);
    case WireKind::UInt32:
      return ReadInteger<uint32_t>(value, from);
    case WireKind::UInt64:
      return ReadInteger<uint64_t>(value, from);
    case WireKind::Float:
      return ReadReal<float>(value, from);
    case WireKind::Double:
      return ReadReal<double>(value, from);
    case WireKind::Text: {
      std::string_view text;
      if (from.get_string().get(text)) return false;
      // A copy is needed: the view points into the parser's buffer, which the next text parsed on
      // this thread overwrites.
      static_cast<std::string*>(value)->assign(text);
      return true;
    }
    case WireKind::Enum:
      // Read through its element type; whether a member has that number is not checked here.
      return ReadValue(*type.element, value, from, budget);
    case WireKind::List:
      return ReadList(type, value, from, budget);
    case WireKind::Maybe:
      // The resize makes room for one element, which is then read in place. Null has returned
      // above, so it does not fill a Maybe.
      return budget.Take(1, type.element->size) && ReadValue(*type.element, type.resize(value, 1), from, budget);
    case WireKind::Record:
      return ReadRecord(type.record(), value, from, budget);
  }
  return false;
}

void Quote(std::string& out, std::string_view text) {
  out += '"';
  for (char c : text) {
    if (c == '"' || c == '\\') {
      out += '\\';
      out += c;
    } else if (uint8_t(c) < 0x20) {
      constexpr char kDigits[] = "0123456789abcdef";
      out += "\\u00";
      out += kDigits[c >> 4];
      out += kDigits[c & 15];
    } else {
      out += c;
    }
  }
  out += '"';
}

// Without a format, to_chars gives the shortest digits that read back as the same value, and 32
// characters hold the longest of them. An int8_t comes out as a number, not as a character.
template <class T>
void Number(std::string& out, const void* value) {
  char digits[32];
  out.append(digits, std::to_chars(digits, std::end(digits), *static_cast<const T*>(value)).ptr);
}

void WriteValue(std::string& out, const WireType& type, const void* value) {
  switch (type.kind) {
    case WireKind::Bool:
      out += *static_cast<const bool*>(value) ? "true" : "false";
      return;
    case WireKind::Int8:
      return Number<int8_t>(out, value);
    case WireKind::Int16:
      return Number<int16_t>(out, value);
    case WireKind::Int32:
      return Number<int32_t>(out, value);
    case WireKind::Int64:
      return Number<int64_t>(out, value);
    case WireKind::UInt8:
      return Number<uint8_t>(out, value);
    case WireKind::UInt16:
      return Number<uint16_t>(out, value);
    case WireKind::UInt32:
      return Number<uint32_t>(out, value);
    case WireKind::UInt64:
      return Number<uint64_t>(out, value);
    case WireKind::Float:
      return Number<float>(out, value);
    case WireKind::Double:
      return Number<double>(out, value);
    case WireKind::Text:
      return Quote(out, *static_cast<const std::string*>(value));
    case WireKind::Enum:
      return WriteValue(out, *type.element, value);
    // The null written for an empty Maybe reads back as no change, which leaves a fresh Maybe
    // empty.
    case WireKind::Maybe:
      if (!type.count(value)) {
        out += "null";
        return;
      }
      return WriteValue(out, *type.element, type.data(value));
    case WireKind::List: {
      out += '[';
      const char* item = static_cast<const char*>(type.data(value));
      for (size_t i = 0; i < type.count(value); ++i) {
        if (i) out += ',';
        WriteValue(out, *type.element, item + i * type.element->size);
      }
      out += ']';
      return;
    }
    case WireKind::Record: {
      // The first field is preceded by the brace and later ones by a comma, as in {"a":1,"b":2}.
      // Without fields the loop never opens the brace, hence the check after it.
      char before = '{';
      const RecordInfo& info = type.record();
      for (const RecordField& field : info.fields) {
        out += before;
        before = ',';
        Quote(out, field.name);
        out += ':';
        WriteValue(out, *field.type, static_cast<const char*>(value) + field.offset);
      }
      if (info.fields.empty()) out += '{';
      out += '}';
      return;
    }
  }
}

}  // namespace

// A text that is just null is refused here, because ReadValue would report success with nothing
// read. `root` points into this thread's parser, so reading has to finish before that parser takes
// another text.
bool ReadJson(const WireType& type, void* value, std::string_view text) {
  thread_local simdjson::dom::parser parser;  // fresh pages for each text would cost more than parsing it
  element root;
  DecodeBudget budget(text.size());
  return !parser.parse(text.data(), text.size()).get(root) && !root.is_null() && ReadValue(type, value, root, budget);
}

std::string ToJson(const WireType& type, const void* value) {
  std::string out;
  WriteValue(out, type, value);
  return out;
}

}  // namespace Tessmoor::Rix::Detail

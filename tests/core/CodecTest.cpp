// The bytes that server and device files are made of, and how strictly they are read.
#include "base/Codec.h"

#include "base/Record.h"
#include "core/records/PlayerRecords.h"
#include "core/records/UnitRecords.h"

namespace Tessmoor::Rix {

// Far doesn't fit into one byte, so an enum is also tested with a longer number.
enum class Kind : int32_t { None, First = 1, Far = 300 };

// Has 16 fields, one more than the short map header can count, so adding or removing one changes
// the header expected below. The list of its own type lets records nest.
struct Everything {
  int8_t tiny = 0;
  uint16_t half = 0;
  int32_t whole = 0;
  int64_t wide = 0;
  uint64_t large = 0;
  bool flag = false;
  float real = 0;
  double exact = 0;
  std::string text;
  Kind kind = Kind::None;
  std::vector<int32_t> numbers;
  std::vector<Data::T_Item> items;
  Vec2 place;
  std::optional<Data::T_Item> maybe;
  std::shared_ptr<const Data::T_Item> shared;
  std::vector<Everything> inner;
};
struct Tagged {
  Kind kind = Kind::None;
};
struct Wide {
  float real = 0;
};
// An explicit instantiation must stand in a namespace that encloses its template, so it can't move
// into the unnamed one below.
template struct Describes<Everything, Tagged, Wide>;

namespace {

std::string Hex(std::string_view bytes) {
  std::string text;
  // Unsigned, because a negative char would be widened with its sign and print as more than two
  // digits.
  for (uint8_t byte : bytes) {
    char digits[3];
    std::snprintf(digits, sizeof digits, "%02x", byte);
    text += digits;
  }
  return text;
}

std::string Bytes(std::string_view hex) {
  std::string bytes;
  // Reads two digits at a time. A single digit left at the end is dropped.
  for (size_t i = 0; i + 1 < hex.size(); i += 2) bytes += char(std::stoi(std::string(hex.substr(i, 2)), nullptr, 16));
  return bytes;
}

template <class T>
void ExpectForm(T value, std::string_view hex) {
  // Checks both directions: the value must give exactly these bytes, and the bytes must give the
  // value back.
  EXPECT_EQ(Hex(Pack(value)), hex);
  auto back = Unpack<T>(Bytes(hex));
  ASSERT_TRUE(back) << hex;
  EXPECT_TRUE(*back == value) << hex;
}

TEST(DecodeBudget, AShortTextCannotAskForMuchMemory) {
  // A nil takes one byte, but the record it stands for takes far more memory. A thousand rows are
  // fine, whereas a million must be refused, in bytes and in JSON alike.
  for (const int rows : {1000, 1 << 20}) {
    std::string json = "[null";
    for (int i = 1; i < rows; ++i) json += ",null";
    const std::string nils = Pack(std::vector<std::optional<int32_t>>(rows));
    EXPECT_EQ(Unpack<std::vector<Everything>>(nils).has_value(), rows == 1000);
    EXPECT_EQ(FromJson<std::vector<Everything>>(json + "]").has_value(), rows == 1000);
  }
}

TEST(CodecTest, NumbersTakeTheirShortestFormWithinTheirSign) {
  // Signed types keep to the signed forms: 128 no longer fits a signed byte and takes d1 with two
  // bytes, while the same number as unsigned takes cc with one. -32 is the last negative number in
  // a single byte.
  ExpectForm<int64_t>(127, "7f");
  ExpectForm<int64_t>(-32, "e0");
  ExpectForm<int64_t>(-33, "d0df");
  ExpectForm<int64_t>(128, "d10080");
  ExpectForm<int64_t>(32768, "d200008000");
  ExpectForm<int64_t>(2147483648, "d30000000080000000");
  ExpectForm<int32_t>(std::numeric_limits<int32_t>::min(), "d280000000");
  ExpectForm<uint32_t>(128, "cc80");
  ExpectForm<uint32_t>(256, "cd0100");
  ExpectForm<uint32_t>(65536, "ce00010000");
  ExpectForm<uint64_t>(~0ull, "cfffffffffffffffff");
  ExpectForm(1.5f, "ca3fc00000");
  ExpectForm(1.5, "cb3ff8000000000000");
  ExpectForm(true, "c3");
}

TEST(CodecTest, TextsUseTheRawFormsAndListsCountTheirItems) {
  ExpectForm<std::string>("", "a0");
  ExpectForm<std::string>("火", "a3e781ab");
  // 31 bytes is the longest text with a one-byte header. From 32 on the two-byte length da follows
  // directly, since the str8 form d9 is not used and is refused when read.
  EXPECT_EQ(Hex(Pack(std::string(31, 'x'))).substr(0, 2), "bf");
  EXPECT_EQ(Hex(Pack(std::string(32, 'x'))).substr(0, 6), "da0020");
  EXPECT_EQ(Hex(Pack(std::string(65536, 'x'))).substr(0, 10), "db00010000");
  ExpectForm<std::vector<std::string>>({"m_item"}, "91a66d5f6974656d");
  EXPECT_EQ(Hex(Pack(std::vector<int32_t>(16))).substr(0, 6), "dc0010");
  EXPECT_EQ(Hex(Pack(std::vector<int32_t>(65536))).substr(0, 10), "dd00010000");
  // Both sides of the limits where the header changes its form, for lists and for texts.
  for (size_t count : {15, 16, 65535, 65536}) {
    EXPECT_EQ(Unpack<std::vector<int32_t>>(Pack(std::vector<int32_t>(count, 7))), std::vector<int32_t>(count, 7));
    EXPECT_EQ(Unpack<std::string>(Pack(std::string(count, 'x'))), std::string(count, 'x'));
  }
}

TEST(CodecTest, RecordsAreMapsOfAllFieldsInDeclaredOrder) {
  EXPECT_EQ(Hex(Pack(Data::T_Item{7, -1})), "82a96d5f6974656d5f696407a36e756dff");
  EXPECT_EQ(Pack(Data::TCharaPiece{1, 2}), "\x82\xa8mCharaId\x01\xa3num\x02");
  // An enum is written as a map with the single key value__, not as a bare number, and the bare
  // number is refused when read.
  EXPECT_EQ(Hex(Pack(Tagged{Kind::Far})), "81a46b696e6481a776616c75655f5fd1012c");
  EXPECT_EQ(Hex(Pack(Everything())).substr(0, 6), "de0010") << "16 fields";
}

TEST(CodecTest, EveryKindOfFieldComesBack) {
  Everything value{.tiny = -128,
                   .half = 65535,
                   .whole = -70000,
                   .wide = 1ll << 40,
                   .large = ~0ull,
                   .flag = true,
                   .real = 0.1f,
                   .exact = 0.1,
                   .text = "\"塔\"\n\\",
                   .kind = Kind::Far,
                   .numbers = {1, -2, 300000},
                   .items = {{1, 2}, {3, 4}},
                   .place = {1.5f, -2},
                   .maybe = Data::T_Item{}};
  value.shared = std::make_shared<Data::T_Item>(5, 6);
  // The copy is made before the assignment, so its own inner list is still empty and the nesting
  // ends there. The second, empty record leaves maybe unset.
  value.inner = {value, {}};
  auto back = Unpack<Everything>(Pack(value));
  ASSERT_TRUE(back);
  EXPECT_EQ(ToJson(*back), ToJson(value));
  EXPECT_TRUE(Same(*back, value));
  EXPECT_FALSE(back->inner[1].maybe);
  EXPECT_TRUE(back->inner[0].maybe) << "an empty record isn't none";
  // Changes one number deep inside, to show that Same really looks into nested lists.
  back->inner[0].items[1].num = 5;
  EXPECT_FALSE(Same(*back, value));

  back = FromJson<Everything>(ToJson(value));
  ASSERT_TRUE(back);
  EXPECT_TRUE(Same(*back, value));
}

TEST(CodecTest, ARecordMayBeMadeOfSeveral) {
  Data::CoopSkill skill;
  skill.id = 3;
  skill.levelEffects = {{1, {20}, "x"}};
  skill.directId = 9;
  // The parts share one flat object: their fields follow each other instead of nesting.
  EXPECT_THAT(ToJson(skill), testing::StartsWith(R"({"id":3,"name":"",)"));
  EXPECT_THAT(ToJson(skill), testing::EndsWith(R"("recast":0,"directId":9})"));
  EXPECT_TRUE(Same(*Unpack<Data::CoopSkill>(Pack(skill)), skill));
}

TEST(CodecTest, MissingKeysAndNilKeepTheZeroValueAndPaddingIsIgnored) {
  // {"num": 5} and the zeros of the cipher
  auto item = Unpack<Data::T_Item>(Bytes("81a36e756d050000000000"));
  // Five zero bytes follow the record here and must not make it fail.
  ASSERT_TRUE(item);
  EXPECT_EQ(item->num, 5);
  EXPECT_EQ(item->m_item_id, 0);
  // {"num": 5, "m_item_id": 7}: any order
  EXPECT_EQ(Unpack<Data::T_Item>(Bytes("82a36e756d05a96d5f6974656d5f696407"))->m_item_id, 7);
  EXPECT_EQ(Unpack<Data::PlayerNative>("\x80")->unit_look_time, 0) << "decoded, not made";
  // {"subtutorial": nil}
  EXPECT_TRUE(Unpack<Data::TSubtutorial>("\x81\xab"
                                         "subtutorial\xc0")
                  ->subtutorial.empty());
  // {"tUnit": []}: an empty list isn't none
  auto common = Unpack<Data::CommonData>("\x81\xa5tUnit\x90");
  EXPECT_TRUE(common->tUnit);
  EXPECT_FALSE(common->tItem);
  EXPECT_FALSE(Unpack<Data::T_Item>("\xc0"));
}

TEST(CodecTest, AnythingElseIsRefused) {
  // Numbers are not converted between kinds, and the range is checked against the field: d3
  // carries 2^32, too large for 32 bits, and ceffffffff would turn into -1 if it were merely cut
  // to the field's size.
  const std::pair<const char*, const char*> records[] = {
      {"", "nothing"},
      {"81a36e7565", "an unknown key"},
      {"82a36e756d05a36e756505", "an unknown key after a known one"},
      {"81a36e756d", "no value"},
      {"81a36e756dc0", "nil for a number"},
      {"81a36e756da135", "a text for a number"},
      {"81a36e756dca3f800000", "a real for a whole number"},
      {"81a36e756dd30000000100000000", "too large for its field"},
      {"81a36e756dceffffffff", "too large for its sign"},
      {"81d9036e756d05", "a str8 key"},
      {"8201", "a key that is no text"},
      {"93010203", "a list for a record"},
  };
  for (auto [hex, why] : records) EXPECT_FALSE(Unpack<Data::T_Item>(Bytes(hex))) << why;
  // In order: a str8, a binary, a text that promises two bytes and has one, and a number.
  for (const char* hex : {"d90161", "c40161", "a261", "01"}) EXPECT_FALSE(Unpack<std::string>(Bytes(hex))) << hex;
  // The first claims over four billion items and brings one, so the count can't be believed before
  // the items are read.
  for (const char* hex : {"ddffffffff01", "9201", "c403010203"}) {
    EXPECT_FALSE(Unpack<std::vector<int32_t>>(Bytes(hex))) << hex;
  }
  EXPECT_FALSE(Unpack<Wide>(Bytes("81a47265616c01"))) << "a whole number for a real";
  EXPECT_FALSE(Unpack<Tagged>(Bytes("81a46b696e6401"))) << "a bare number for an enum";
  EXPECT_FALSE(Unpack<uint32_t>(Bytes("ff"))) << "a negative number without a sign";

  std::string whole = Pack(Everything{.text = "text", .numbers = {1000}, .items = {{1, 2}}, .inner = {{}}});
  // Cuts the record at each possible length. Zeros after a record are tolerated, but a missing end
  // never is.
  for (size_t size = 0; size < whole.size(); ++size) EXPECT_FALSE(Unpack<Everything>(whole.substr(0, size))) << size;
}

TEST(CodecTest, JsonRowsSkipWhatTheyDontKnow) {
  auto rows = FromJson<std::vector<Data::M_unit_board>>(R"([
      {"id": 1, "extra": {"deep": [1, {}]}, "no": 2, "sphereRelaseItems": [{"id": 5, "num": 6}]},
      {"useGil": 7, "n\u006f": 8, "id": null}, {}])");
  ASSERT_TRUE(rows);
  ASSERT_EQ(rows->size(), 3u);
  // JSON is more lenient than the bytes: unknown keys are skipped with whatever they hold, keys
  // may contain escapes, and a null leaves the field at its zero.
  EXPECT_EQ(rows->at(0).no, 2);
  EXPECT_EQ(rows->at(0).sphereRelaseItems.at(0).num, 6);
  EXPECT_EQ(rows->at(1).no, 8);
  EXPECT_EQ(rows->at(1).useGil, 7);
  auto charas = FromJson<std::vector<Data::M_chara>>(R"([{"name":"アリア\n","home_illust_offset":{"x":1,"y":-2.5}}])");
  EXPECT_EQ(charas->at(0).name, "アリア\n");
  EXPECT_EQ(charas->at(0).home_illust_offset, (Vec2{1, -2.5f}));

  // Lenient about keys, yet strict about the rest: the list must be closed with nothing after it,
  // and a value must have the field's kind and fit it, so 3000000000 is too large for an id.
  for (const char* text : {"", "[{]", "[{}", "[{}] x", "{}", "null", R"([{"id":"1"}])", R"([{"id":3000000000}])",
                           R"([{"id":1.5}])", R"([{"sphereRelaseItems":5}])"}) {
    EXPECT_FALSE(FromJson<std::vector<Data::M_unit_board>>(text)) << text;
  }
  for (const char* text : {"", "null", "[{}]", "{},{}", "{} {}"}) EXPECT_FALSE(FromJson<Data::T_Item>(text)) << text;
}

}  // namespace
}  // namespace Tessmoor::Rix

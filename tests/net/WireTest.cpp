// The bytes that the server and stored files rely on, against values from an independent tool.
#include "base/Hash.h"
#include "base/SecureRandom.h"
#include "localserver/Wire.h"
#include "net/Client.h"
#include "net/Liberation.h"
#include "net/Url.h"
#include "net/Version.h"

namespace Tessmoor::Rix {
namespace {

// A key of 32 characters and a vector of 16. With both fixed the output repeats and can be held
// against a known value; with the key alone each text gets a fresh vector.
constexpr char kKey[] = "0123456789abcdefghijklmnopqrstuv", kVector[] = "ABCDEFGHIJKLMNOP";

TEST(ClientSettingsTest, ADamagedFileIsToldWithItsLineAndWithoutItsKeys) {
  const TestFolder folder;
  const std::string file = folder.path + "/client.json";
  const std::pair<const char*, const char*> cases[] = {
      {"{\n\"appVersion\": \"1\",\n\"trafficKey\": \"secret\",,\n}", " is damaged in line 3"},
      {"{\n\"trafficKey\": \"secret\n\"}", " is damaged in line 2"},
      {"", " is damaged in line 1"},
      {"{}", " has no text \"appVersion\""},
  };
  for (const auto& [text, error] : cases) {
    Files::Write(file, text);
    try {
      ClientSettings::Read(file);
      ADD_FAILURE() << text;
    } catch (const std::runtime_error& told) {
      // Compares the whole message, so a key quoted from the file would fail the test.
      EXPECT_EQ(told.what(), file + error);
    }
  }
}

TEST(CipherTest, MatchesAKnownVectorAndPadsWithZeros) {
  Cipher cipher(kKey, kVector);
  const std::string secret = cipher.Encrypt("\xc3");
  EXPECT_EQ(Hash::ToHex(secret), "2c4ba11e2e58c391684caa859e16f5f1");
  // Decrypting leaves the zeros of the padding in place: one byte comes back as 16. The true
  // length has to travel separately.
  EXPECT_EQ(cipher.Decrypt(secret), "\xc3" + std::string(15, '\0'));
  // Full blocks get no extra one: 32 stays 32, while 33 grows to 48.
  EXPECT_EQ(cipher.Encrypt(std::string(32, 'x')).size(), 32u);
  EXPECT_EQ(cipher.Encrypt(std::string(33, 'x')).size(), 48u);
  // Bad input isn't thrown but answered with zeros of the input's length, here 5. A vector of the
  // wrong length has the same effect on the 16 bytes below.
  EXPECT_EQ(cipher.Decrypt("short"), std::string(5, '\0'));
  EXPECT_EQ(cipher.Decrypt(secret, "bad"), std::string(16, '\0'));
}

TEST(CipherTest, TrafficTakesAFreshVectorOfPrintableCharacters) {
  Cipher cipher(kKey);
  // The vector is read before the next `Encrypt`, which replaces it; `first` could not be opened
  // with the later one.
  const std::string first = cipher.Encrypt("text"), vector = cipher.InitVector();
  EXPECT_NE(cipher.Encrypt("text"), first);
  EXPECT_EQ(cipher.Decrypt(first, vector).substr(0, 4), "text");
  for (char c : Cipher::GetNewIV(500)) EXPECT_TRUE(c >= '0' && c <= 'z');
}

TEST(HashTest, DigestsAreTextAndHexadecimalIsReadBack) {
  EXPECT_EQ(Hash::calcSHA256("abc"), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
  EXPECT_EQ(Hash::calcMD5("abc"), "900150983CD24FB0D6963F7D28E17F72");
  // Both cases of letters are read and the odd fifth digit is dropped. The explicit length keeps
  // the leading zero byte, which would otherwise end the text.
  EXPECT_EQ(Hash::FromHex("00fF1"), std::string("\0\xff", 2));
  EXPECT_EQ(Hash::FromHex("0g"), std::nullopt);
}

TEST(SecureRandomTest, IdentitiesHaveTheUsualForm) {
  const std::string guid = SecureRandom::Guid();
  EXPECT_THAT(guid, testing::MatchesRegex("[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}"));
  EXPECT_NE(guid, SecureRandom::Guid());
  EXPECT_THAT(AuthManager::GetNumberAlphabet(64), testing::MatchesRegex("[0-9A-Za-z]{64}"));
}

TEST_F(ClientTest, ARequestIsFramedWithItsLengthAndVector) {
  const AuthManager::AuthData data{"u", "p"};
  const std::string body = HttpManager::Instance()->Pack(data);
  // 13 is the length before padding: one byte for the map, one before each of the four texts, and
  // the 8 letters of "uuid", "u", "pw" and "p".
  EXPECT_EQ(body.substr(0, 3), "13:");
  // The prefix of 3, the vector of 16, and the 13 bytes padded to 16.
  EXPECT_EQ(body.size(), 3u + 16 + 16);
  EXPECT_NE(body, HttpManager::Instance()->Pack(data));
}

TEST_F(ClientTest, AnAnswerIsReadStrictly) {
  struct Less {
    std::string uuid;
  };
  const std::string key = ClientSettings::Get().trafficKey;
  auto read = [&](std::string_view packed) {
    return HttpManager::Instance()->Unpack<AuthManager::AuthData>(LocalServer::Wire::Seal(packed, key));
  };
  EXPECT_EQ(read("\x81\xa2pw\xa1p")->pw, "p");
  // A key that is absent leaves its field at the default, while an unknown key below voids the
  // whole answer. A field added on the server thus needs its counterpart in the record.
  EXPECT_EQ(read("\x81\xa2pw\xa1p")->uuid, "");
  EXPECT_FALSE(read("\x82\xa2pw\xa1p\xa3new\x01")) << "a key that the record doesn't have";
  EXPECT_FALSE(HttpManager::Instance()->Unpack<AuthManager::AuthData>("too short"));
}

TEST(ConnectionTest, ARequestKeepsItsIdUntilItsTimeStampIsSetAnew) {
  auto con = Connection::Make("http://a.example/game/login");
  const std::string id = con->CreateRequestID();
  EXPECT_THAT(id, testing::MatchesRegex("[0-9A-F]{32}"));
  EXPECT_EQ(con->CreateRequestID(), id);
  // The id depends on the time stamp, so the clock has to move on before a new one can differ.
  std::this_thread::sleep_for(std::chrono::milliseconds(1));
  EXPECT_NE(con->ResetTimestamp().CreateRequestID(), id);
  con->IncrementRetryCnt().IncrementRetryCnt();
  EXPECT_TRUE(con->IsRetry());
  // Two increments still allow a retry; the third ends them.
  EXPECT_FALSE(con->IncrementRetryCnt().IsRetry());
}

TEST(ConnectionTest, AHandlerIsInAListOnce) {
  auto con = Connection::Make("http://a.example/");
  int calls = 0;
  const ResponseHandler handler = [&](ResponseStatus, const HttpRequest*) { ++calls; };
  con->AddErrorHandler(handler).AddErrorHandler(HttpManager::hashErrorHandler).AddErrorHandler(handler);
  con->AddErrorHandler(HttpManager::hashErrorHandler);
  // Four additions of two handlers leave two entries, and the order of adding doesn't matter.
  EXPECT_EQ(con->ErrorHandler().size(), 2u);
  // Setting replaces the whole list, so the handler runs once below and the hash handler not at
  // all.
  con->SetErrorHandler(handler);
  ResponseHandlerListExtensions::Invoke(con->ErrorHandler(), ResponseStatus::UNKNOWN, nullptr);
  EXPECT_EQ(calls, 1);
}

TEST(UrlTest, AFeatureKeepsTheBaseThatItBeganWith) {
  ClientSettings settings;
  settings.hostUrl = "http://one/";
  settings.assetsUrl = "http://assets/";
  settings.tessmoorIdUrl = "http://id/";
  ClientSettings::Set(settings);
  // This first use fixes the base for the battle addresses. It has to come before the change of
  // host; the features first used afterwards take the new one.
  EXPECT_EQ(std::string(Data::Url::Battle::ResultUrl), "http://one/game/battle/result");
  Data::Url::ChangeHostUrl("http://two/");
  EXPECT_EQ(std::string(Data::Url::Battle::SkipUrl), "http://one/game/battle/skip");
  EXPECT_EQ(std::string(Data::Url::Maintenance::Txt), "http://two/maintenance.txt");
  EXPECT_EQ(std::string(Data::Url::Store::RedirectUrl), "http://two/game/store/redirect/2");
  EXPECT_EQ(std::string(Data::Url::Account::LoginTessmoorIdUrl), "http://id/login");
  EXPECT_EQ(Data::Url::Gacha::GachaDetailUrl + "12", "http://two/game/gacha/detail/12");
  EXPECT_EQ(Data::Url::GetAssetDownloadListUrl("1.2.3"), "http://assets/android/1.2.3/downloadList.dat");
}

TEST(VersionTest, PartsCompareAsNumbers) {
  // As text "1.10.0" would sort before "1.2.3"; as numbers 10 is more than 2.
  EXPECT_TRUE(Version::LessThan("1.2.3", "1.10.0"));
  EXPECT_FALSE(Version::LessThan("1.2.3", "1.2.3"));
  // Unlike `LessThan`, this holds for equal versions too.
  EXPECT_TRUE(Version::Under("1.2.3", "1.2.3"));
  EXPECT_TRUE(Version::MoreThan("2.0.0", "1.9.9"));
  EXPECT_FALSE(Version::IsMinorUpdate("2.0.0", "1.5.0"));
  for (auto [text, valid] :
       {std::pair("1.2.3", true), {"1.2.3.4", true}, {"1.2", false}, {"1..3", false}, {"1.2.x", false}}) {
    EXPECT_EQ(Version::Validate(text), valid) << text;
  }
}

TEST(LiberationTest, StepsAreBitsOfAHexadecimalMask) {
  using enum Data::LiberationType;
  Data::Liberation::LiberationCore core;
  // Hexadecimal b is 1011 in bits, so three steps are done and the one in between is not.
  core.SetHex("b");
  EXPECT_TRUE(core.IsDone(Clan) && core.IsDone(ClanAnimation) && core.IsDone(QuestInfiniteAnimation));
  EXPECT_FALSE(core.IsDone(QuestInfinite) || core.IsDone(QuestInfiniteStory));
  core.SetHex("5");
  // Adds a bit to those present: 5 is 101, and with 010 it becomes 7.
  core.Update(ClanAnimation);
  EXPECT_EQ(core.GetHex(), "7");
  // Unreadable text clears the mask, so the step added next stands alone as hexadecimal 10.
  core.SetHex("no number");
  EXPECT_FALSE(core.IsDone(Clan));
  core.Update(QuestInfiniteStory);
  EXPECT_EQ(core.GetHex(), "10");
}

}  // namespace
}  // namespace Tessmoor::Rix

/*
 * Reconciles two stored forms of one account text, the preference and a file copy. `Load` lets a
 * readable copy win over a differing preference, then decodes and checks the account, and only
 * after that flushes the restored preference or writes a lacking copy. `Save` sets the old forms
 * aside first and writes the copy last, since the copy is made from the preference's text.
 */
#include "net/StoredAccount.h"

#include "engine/Files.h"
#include "engine/Preferences.h"
#include "storage/SaveDataManager.h"
#include "storage/SaveFile.h"

namespace Tessmoor::Rix::StoredAccount {

namespace {

constexpr auto& kKey = SaveKeys::KEY_AUTH_DATA;

std::string CopyPath() { return Files::GetFolders().own + "/account.dat"; }

/// The preference's text as the copy has it; none when that is missing or damaged.
std::optional<std::string> ReadCopy() {
  try {
    const std::string file = Files::ReadIfThere(CopyPath()).value_or("");
    if (const auto content = SaveFile::Read(file); content && content->IsWhole()) return std::string(content->form);
  } catch (const std::exception& error) {
    Log::Warning(error.what());
  }
  return std::nullopt;
}

void WriteCopy() {
  try {
    Files::Write(CopyPath(), SaveFile::Write(Preferences::GetText(kKey)), true);
  } catch (const std::runtime_error& error) {
    Log::Warning(error.what());  // the next start tries again
  }
}

/// The preference has no digest, but a changed bit in it turns sixteen letters into noise.
bool IsWellFormed(const Data::AuthData& account) {
  // The test for c < 0x80 comes first, so that a locale's letters beyond ASCII don't pass.
  const auto isPlain = [](unsigned char c) { return c < 0x80 && (std::isalnum(c) || c == '-'); };
  return account.uuid.size() == 36 && account.pw.size() == 64 &&
         std::ranges::all_of(account.uuid + account.pw, isPlain);
}

}  // namespace

std::optional<Data::AuthData> Load() {
  const auto copy = ReadCopy();
  const bool isRestored = copy && *copy != Preferences::GetText(kKey);
  if (isRestored) {
    Log::Warning("the account is restored from its copy");
    Preferences::SetText(kKey, *copy);
  }
  const auto account = SaveDataManager::Instance()->Load<Data::AuthData>(kKey);
  if (!account || !IsWellFormed(*account)) return std::nullopt;
  if (isRestored) SaveDataManager::FlushPreferences();
  // Reached only with a well-formed account, so a damaged preference can't become the copy.
  if (!copy) WriteCopy();
  return account;
}

void Save(const Data::AuthData& account) {
  const std::string aside = CopyPath() + ".damaged";
  // Has to come before `WriteCopy`, which writes to the same path.
  if (Files::Exists(CopyPath())) std::rename(CopyPath().c_str(), aside.c_str());
  // The old text must be taken now, before `Save` stores the new account under this key.
  if (Preferences::Has(kKey)) Preferences::SetText(std::string(kKey) + "_DAMAGED", Preferences::GetText(kKey));
  SaveDataManager::Instance()->Save(kKey, account);
  WriteCopy();
}

bool HasTraces() {
  return Preferences::Has(kKey) || Preferences::Has(SaveKeys::KEY_TMEMBER_DATA) || Files::Exists(CopyPath()) ||
         Files::Exists(Files::GetFolders().own + "/preferences.json.damaged");
}

}  // namespace Tessmoor::Rix::StoredAccount

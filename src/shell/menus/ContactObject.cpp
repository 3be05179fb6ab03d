/*
 * Turns three buttons into mails with a prepared subject and body, and a fourth into the way to
 * the help. OpenMailer joins the text for the chosen kind with a footer about player and device,
 * escapes it and hands the device a mailto address.
 */
#include "shell/menus/ContactObject.h"

#include "app/SceneMoves.h"
#include "assets/LocalizeTextManager.h"
#include "base/Text.h"
#include "engine/platform/Device.h"
#include "net/AppManager.h"

namespace Tessmoor::Rix::Contact {

// The numbers follow the order of the arguments in OpenMailer, so both must change together.
const char* const ContactObject::kMailFooter =
    "\n-----以下編集不要−−−−\n・お客様ID：{0}\n・アプリバージョン：{1}\n・データバージョン：{2}\n"
    "・プレイヤー名：{3}\n・ご使用の機種：{4}\n・ご使用のOSバージョン：{5}";

// Needs an entry for each MailType, because the lookup with at() throws on a missing key.
const std::map<ContactObject::MailType, const char*> ContactObject::m_MailBodyDic{
    {MailType::DiaBuyError,
     "プラットフォーム側への内容照会と調査を行いますので、以下の各項目に記入をしてください。\n\n"
     "【商品をご購入いただいた日時】\n\n【ご購入いただいた商品】\n\n"
     "【メッセージの内容（エラーメッセージが表示された場合）】\n\n"
     "【商品購入時の プラットフォームの支払い確認メール】\n\n"
     "※支払い確認メールに関しては、以下の内容が確認できるスクリーンショット画像をお送りください。\n\n"
     "・注文番号\n・注文日\n・価格合計\n"},
    {MailType::Opinion,
     "ソルティナをプレイしていただき、誠にありがとうございます。\n"
     "アプリに関するご意見・ご要望内容を以下に記入して下さい。\n"},
    {MailType::Other, "お問い合わせ内容をここに記入してください。\n"},
};

ContactObject::ContactObject() = default;

void ContactObject::Setup() {
  auto set = [](ButtonExtension& button, std::function<void()> action) {
    button.ScaleAnimation = true;
    button.SetButtonOnClick(std::move(action));
  };
  set(*m_DiaBuyErrorButton, [this] { OpenMailer(MailType::DiaBuyError); });
  set(*m_OpinionButton, [this] { OpenMailer(MailType::Opinion); });
  set(*m_OtherButton, [this] { OpenMailer(MailType::Other); });
  set(*m_HelpButton, [] { PushScene("Help"); });
}

/// Percent escapes for all but letters, digits and unreserved marks.
static std::string Escape(std::string_view text) {
  std::string escaped;
  for (const char c : text) {
    const bool plain = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') ||
                       std::string_view("-_.~").find(c) != std::string_view::npos;
    // Room for the percent sign, two hex digits and the closing zero.
    char code[4];
    // A space becomes %20. Without the cast a byte such as E3 could be negative and print as
    // FFFFFFE3, cut off by the buffer.
    std::snprintf(code, sizeof code, "%%%02X", static_cast<unsigned char>(c));
    escaped += plain ? std::string(1, c) : code;
  }
  return escaped;
}

void ContactObject::OpenMailer(MailType type) {
  AppManager& app = *AppManager::Instance();
  // Before the login there is no member, so the mail carries id 0 and an empty name.
  const int64_t id = app.TMember ? app.TMember->scramble_id : 0;
  const std::string name = app.TMember && app.Player ? app.Player->user_name : "";
  const auto* setting = LocalizeTextManager::Instance()->MailSetting();
  // The longest 64-bit value has 19 digits and a sign, which makes 21 with the closing zero.
  char number[21];
  // Pads to ten digits: 12345 appears as 0000012345 in the footer, while the subject gets the bare
  // number.
  std::snprintf(number, sizeof number, "%010lld", static_cast<long long>(id));
  const std::string subject = Fill("【{0}】 ソルティナ 問い合わせ", id);
  const std::string body =
      m_MailBodyDic.at(type) + Fill(kMailFooter, std::string(number), app.Version(), app.ResourceVersion(), name,
                                    Device::Model(), Device::System());
  // Escaping keeps an & or a line break in a player's name or the text from ending the field
  // early.
  Device::OpenAddress("mailto:" + (setting ? setting->address : "") + "?subject=" + Escape(subject) +
                      "&body=" + Escape(body));
}

}  // namespace Tessmoor::Rix::Contact

/*
 * Turns numbers and enum values into the texts shown to the player or used as sound names. Titles
 * come from a table indexed by the enum, scene names from a switch, and sound names from the
 * enumerators themselves. Unknown titles and scenes give an empty text, whereas a bad weekday
 * throws.
 */
#include "core/definitions/RixDef.h"

namespace Tessmoor::Rix::RixDef {

// `at` throws `std::out_of_range` for anything outside 0 to 6, negative numbers included. Day 1
// gives "月", or "月曜日" with the suffix.
std::string GetWeekString(int dayOfWeek, bool isSuffix) {
  constexpr std::array<std::string_view, 7> kDays = {"日", "月", "火", "水", "木", "金", "土"};
  return std::string(kDays.at(dayOfWeek)) + (isSuffix ? "曜日" : "");
}

std::string_view Common::GetHeaderTitle(HeaderTitle headerTitle) {
  // Entries stand in the order of `HeaderTitle`: `Gacha` has the value 8 and so finds "召喚". Being
  // static, the table outlives the call, as the returned view needs.
  static constexpr std::string_view m_HeaderTitleDic[] = {"ユニット・装備強化",
                                                          "ユニット詳細",
                                                          "スフィアボード強化",
                                                          "クラスチェンジ",
                                                          "プロフィール",
                                                          "プレゼント",
                                                          "ミッション",
                                                          "フォロー",
                                                          "召喚",
                                                          "レーベンガルズ",
                                                          "キャラクタークエスト",
                                                          "冒険者ギルド",
                                                          "ステージ選択",
                                                          "ユニット編成",
                                                          "サポート選択",
                                                          "アーカイブ",
                                                          "メインストーリー",
                                                          "用語集",
                                                          "指南所",
                                                          "クラン拠点",
                                                          "クラン管理",
                                                          "勧誘/申請",
                                                          "スカウト",
                                                          "検索結果",
                                                          "パーティー編成",
                                                          "無限戦争",
                                                          "前回の結果",
                                                          "ランキング",
                                                          "前回ランキング",
                                                          "戦闘結果",
                                                          "無限戦争",
                                                          "無限戦争報酬",
                                                          "パーティー編成"};
  // Catches a missing or surplus title, but not two that are swapped. It counts on `WarParty`
  // being the last value.
  static_assert(std::size(m_HeaderTitleDic) == size_t(HeaderTitle::WarParty) + 1);
  // A negative value becomes a huge index here and fails the test below, so it gives an empty
  // title as well.
  size_t index = size_t(headerTitle);
  return index < std::size(m_HeaderTitleDic) ? m_HeaderTitleDic[index] : std::string_view();
}

std::string_view SceneFunc::GetJapaneseSceneName(SCENE scene) {
  switch (scene) {
    case SCENE::Home:
      return "ホーム";
    case SCENE::QuestGuild:
      return "冒険者ギルド";
    case SCENE::WarTop:
      return "無限戦争TOP";
    case SCENE::ClanTop:
      return "クランTOP";
    case SCENE::Gacha:
      return "召喚TOP";
    // `SCENE::None` lands here, which the overload below makes use of.
    default:
      return {};
  }
}

// A name that is no `SCENE` becomes `None` and so gives an empty text, the same as a scene without
// a display name.
std::string_view SceneFunc::GetJapaneseSceneName(std::string_view sceneName) {
  return GetJapaneseSceneName(ParseEnum<SCENE>(sceneName).value_or(SCENE::None));
}

std::string Bgm::ToString(BgmList bgm) { return std::string(Name(bgm)); }

// `Jingle::BattleLose01` gives "Jingle/BattleLose01"; the slash is part of the base name.
std::string Se::GetJingleName(Jingle jingle) { return std::string(kBaseJingleName).append(Name(jingle)); }

}  // namespace Tessmoor::Rix::RixDef

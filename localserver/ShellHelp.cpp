// The texts of the help screen.
#include "localserver/Server.h"
#include "shell/menus/HelpRecords.h"

namespace LocalServer {

// Answers the request for the help texts with one fixed list, built anew for each call; neither
// the caller's account nor the request's body changes it.
static Answer GetHelp(Call&) {
  return Answer::Of(std::vector<Help::HelpData>{
      {1, 1, "basic", "ゲームの進め方", "クエスト",
       "クエストではパーティーを編成して戦います。ストーリーを進めると、新しい地域や機能が解放されます。\n"
       "行動順は画面上部の列で確認できます。"},
      {2, 2, "basic", "ゲームの進め方", "召喚", "神煌石を使って新しい仲間を召喚できます。"},
      {3, 3, "battle", "バトル", "移動と攻撃",
       "ユニットの番になったら、移動先のマスを選び、スキルを選択して対象を決定します。\n"
       "高い位置からの攻撃は威力が上がります。"},
      {4, 4, "battle", "バトル", "奥義", "ゲージが最大になると、ユニットごとの奥義を使えます。"},
      {5, 5, "clan", "クラン", "クランに参加するには",
       "プレイヤーLv10以上になると、クランを探して加入を申請できます。"},
      {6, 6, "account", "データ連携・引継ぎ", "機種変更をするとき",
       "「その他」の「データ連携」でテスムーアIDと連携しておくと、新しい端末のタイトル画面からデータを引継げます。"},
      {7, 7, "account", "データ連携・引継ぎ", "動作がおかしいとき",
       "タイトル画面の「サポート」から、キャッシュデータやDLデータを削除してください。"},
  });
}

// With `Access::Anyone` the texts can be read before a login, among them those on taking one's
// data to a new device.
void AddHelp(Server& server) { server.Add("help/get", Access::Anyone, GetHelp); }

}  // namespace LocalServer

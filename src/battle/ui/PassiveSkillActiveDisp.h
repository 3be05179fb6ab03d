#pragma once
#include "battle/model/HitInfo.h"

namespace Tessmoor::Rix::Battle {

/// One banner: who has a passive skill that fired, and its name.
class PassiveSkillActiveNode : public Component {
 public:
  PassiveSkillActiveNode();
  /// Comes after the face's load and the delay, stays, and leaves upwards: a second in all.
  Task<> Play(UnitType unitType, int64_t mCharaId, std::string skillName, float delay);

 private:
  Child<CanvasGroup> m_AlphaGroup{this, ""};
  Child<Node> m_Bg{this, "Bg"};
  Child<Image> m_CharaIcon{this, "CharaIcon"};
  Child<Text> m_SkillNameText{this, "SkillName"};
};

/// Announces the passive skills that fired: the player's at the right edge, the enemy's at the left, a row for each
/// pair. The template is "Prefabs/Battle/PassiveSkillActiveDisp".
class PassiveSkillActiveDisp : public Component {
 public:
  using PlayData = Direction::PassiveSkillActive;

  PassiveSkillActiveDisp();
  /// Ends when all banners have gone, at the earliest in the next frame; also on a display that is switched off.
  Task<> Play(std::vector<PlayData> playDataArray);

 private:
  struct Banner {
    Ref<Node> node;
    TaskHandle play;
  };
  void AddRow(const PlayData& pair, int row, std::vector<Banner>& banners);

  Child<Node> m_StartY{this, "StartY"};
};

}  // namespace Tessmoor::Rix::Battle

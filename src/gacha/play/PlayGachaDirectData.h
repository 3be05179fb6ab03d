#pragma once
// The script of a draw's show: a JSON array with one entry for each step. Field names are its keys.
#include "base/Codec.h"
#include "base/NamedEnum.h"

namespace Tessmoor::Rix::GachaResult {

NAMED_ENUM(PlayGachaAction, None, ShowEffect, MoveEffect, ScaleEffect, HideEffect, ShowChara, ChangeCharaMotion,
           MoveChara, ScaleChara, HideChara, ShowBall, HideBall, PlaySe)

/// `EffectName` is a template; `UniqueName` tells several copies of one apart. Times are seconds.
struct PlayGachaDirectAction {
  using Action = PlayGachaAction;

  struct ShowEffectParam {
    std::string EffectName, UniqueName;
    int32_t Layer = 0;  // read when it is loaded
    double Delay = 0;
    double PosX = 0, PosY = 0, PosZ = 0;
    double ScaleX = 1, ScaleY = 1, ScaleZ = 1;
  };
  struct MoveEffectParam {
    std::string EffectName, UniqueName;
    double Duration = 0, Delay = 0;
    std::vector<double> PosX = {0}, PosY = {0}, PosZ = {0};  // from each waypoint to the next
    std::string Ease = "Linear", PathType = "Linear";
  };
  struct ScaleEffectParam {
    std::string EffectName, UniqueName;
    double Duration = 0, Delay = 0;
    double ScaleX = 1, ScaleY = 1, ScaleZ = 1;
    std::string Ease = "Linear";
  };
  struct HideEffectParam {
    std::string EffectName, UniqueName;
    double Delay = 0;
  };
  struct ShowCharaParam {
    std::string EffectName, UniqueName, Motion;
    bool Loop = false;
    int32_t Layer = 0;
    double Delay = 0;
    double PosX = 0, PosY = 0, PosZ = 0;
    double ScaleX = 1, ScaleY = 1, ScaleZ = 1;
  };
  struct ChangeCharaMotionParam {
    std::string EffectName, UniqueName, Motion;
    bool Loop = false;
    double Delay = 0;
  };
  using MoveCharaParam = MoveEffectParam;
  using ScaleCharaParam = ScaleEffectParam;
  using HideCharaParam = HideEffectParam;
  struct ShowBallParam {
    double Delay = 0;
  };
  using HideBallParam = ShowBallParam;
  struct PlaySeParam {
    std::string SeName;
    double Delay = 0;
  };

  std::string m_ActionName;
  std::string m_ActionParam;  // a JSON object, as text

  /// `None` for a name that no action has.
  Action GetAction() const { return ParseEnum<Action>(m_ActionName).value_or(Action::None); }
  /// None when the text isn't such a record.
  template <class Param>
  std::optional<Param> Read() const {
    return FromJson<Param>(m_ActionParam);
  }
};

struct PlayGachaDirectData {
  std::string m_State;  // the name of a RixDef::PlayGacha::State
  double m_DirectTime = 0;
  std::vector<PlayGachaDirectAction> m_Actions;
};

/// The name by which a record knows its object.
template <class Param>
const std::string& RegistryName(const Param& param) {
  return param.UniqueName.empty() ? param.EffectName : param.UniqueName;
}

/// The points that a move runs through after its start. None when `PosY` or `PosZ` is shorter than `PosX`.
std::vector<Vec3> Waypoints(Vec3 start, const PlayGachaDirectAction::MoveEffectParam& move);

}  // namespace Tessmoor::Rix::GachaResult

/*
 * Explicitly instantiates the Describes template for the parameter records, both those that stand
 * for an action and the smaller ones that are nested in them.
 */
#include "battle/direction/DirectionParameters.h"

#include "base/Record.h"

namespace Tessmoor::Rix {

using namespace Battle::Direction;
// The nested records need their own entries: DirectMoveCharaPosition, for instance, contains a
// Vector3Data. The using directive above lets the names stand here unqualified.
template struct Describes<
    DirectSpecialBG, Vector2Data, Vector3Data, ColorRGBData, DirectCameraMotionBlur, DirectCameraShake,
    DirectFrameAnimation, DirectMoveCamera, DirectRotateAroundCamera, DirectFadeFullscreenMask,
    DirectDisplayCommandName, DirectDirectionSpeedChange, DirectMotionSpeedChange, DirectPlaySe, DirectPlayVoice,
    CutinAnimation, CutionAnimationPosition, CutionAnimationScale, CutionAnimationFade, CutionAnimationInterval,
    DirectCutin, DirectCoopSkillCutin, DirectGoToDedicatedStage, DirectLeaveFromDedicatedStage, DirectCharaLayer,
    DirectCharaRGBA, DirectMoveCharaPosition, DirectPathCharaPosition, DirectPlayMotion, DirectPlayDamageMotion,
    DirectDisplayInstantDamage, ScaleAnimationParam, HomingAnimationParam, DirectNormalEffect, DirectShakeEffect,
    DirectTargetMoveEffect, DirectBoneFollowEffect>;

}  // namespace Tessmoor::Rix

#pragma once

#include "engine/math/Vector.h"

#include <memory>

namespace game {

class Character;
class SkillScriptPlayer;
enum class EaseType;
enum class SkillBoneId;

// Camera commands of skill scripts. Positions are given as a bone and an offset in the character's orientation.

void SkillCameraSetPositionCmd(const std::shared_ptr<Character>& cPos, SkillBoneId bPos, engine::Vector3 vPos,
                               const std::shared_ptr<Character>& cLook, SkillBoneId bLook, engine::Vector3 vLook);
void SkillCameraSetInheritPositionCmd(); // keeps the camera's previous position
void SkillCameraMoveToCmd(const std::shared_ptr<Character>& cPos, SkillBoneId bPos, engine::Vector3 vPos,
                          const std::shared_ptr<Character>& cLook, SkillBoneId bLook, engine::Vector3 vLook,
                          float duration, EaseType easeType);
// During the movement, the camera keeps looking at `cLook`. SkillCameraMoveToFollowAndMaintainCmd also keeps it beside
// `cPos`.
void SkillCameraMoveToFollowCmd(const std::shared_ptr<Character>& cPos, engine::Vector3 vPos,
                                const std::shared_ptr<Character>& cLook, engine::Vector3 vLook, float duration,
                                EaseType easeType);
void SkillCameraMoveToFollowAndMaintainCmd(const std::shared_ptr<Character>& cPos, engine::Vector3 vPos,
                                           const std::shared_ptr<Character>& cLook, engine::Vector3 vLook,
                                           float duration, EaseType easeType);
void SkillCameraToNormalCmd(bool inherit);
// Shakes the camera. The strength depends on the player's settings.
void SkillCameraPlayShakeCmd(SkillScriptPlayer& player, float dur, float ampX, float freX, float ampY, float freY,
                             bool repeat, bool decay);

} // namespace game

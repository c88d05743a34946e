#pragma once

#include "engine/math/Vector.h"

#include <memory>

namespace game {

class Character;
class SkillScriptPlayer;
enum class EaseType;
enum class SkillBoneId;

// What skill scripts do with the camera. Places are given as a bone and what to add to it, as the character is turned.

void SkillCameraSetPositionCmd(const std::shared_ptr<Character>& cPos, SkillBoneId bPos, engine::Vector3 vPos,
                               const std::shared_ptr<Character>& cLook, SkillBoneId bLook, engine::Vector3 vLook);
void SkillCameraSetInheritPositionCmd(); // where the camera was
void SkillCameraMoveToCmd(const std::shared_ptr<Character>& cPos, SkillBoneId bPos, engine::Vector3 vPos,
                          const std::shared_ptr<Character>& cLook, SkillBoneId bLook, engine::Vector3 vLook,
                          float duration, EaseType easeType);
// Both look at `cLook` wherever it goes; …AndMaintainCmd also stays beside `cPos`.
void SkillCameraMoveToFollowCmd(const std::shared_ptr<Character>& cPos, engine::Vector3 vPos,
                                const std::shared_ptr<Character>& cLook, engine::Vector3 vLook, float duration,
                                EaseType easeType);
void SkillCameraMoveToFollowAndMaintainCmd(const std::shared_ptr<Character>& cPos, engine::Vector3 vPos,
                                           const std::shared_ptr<Character>& cLook, engine::Vector3 vLook,
                                           float duration, EaseType easeType);
void SkillCameraToNormalCmd(bool inherit);
void SkillCameraPlayShakeCmd(SkillScriptPlayer& player, float dur, float ampX, float freX, float ampY, float freY,
                             bool repeat, bool decay); // how strong it is depends on the settings

} // namespace game

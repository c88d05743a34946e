#pragma once

#include "battle/script/SkillScriptBaseData.h"
#include "core/state/Updateables.h"
#include "engine/math/Matrix.h"
#include "engine/scene/Object.h"

#include <cstdint>
#include <memory>

namespace engine {
class Transform;
}

namespace game {

class Character;
class CharacterBattleContext;
enum class SkillBoneId;
enum class SkillMotionState;

// Character commands of skill scripts. Those that are functions complete immediately.

void SkillCharacterSetPositionCmd(const std::shared_ptr<Character>& target, engine::Vector3 position);
void SkillCharacterSetPositionForCharaBoneCmd(const std::shared_ptr<Character>& character,
                                              const std::shared_ptr<Character>& target, SkillBoneId boneID,
                                              engine::Vector3 offset); // in world space
void SkillCharacterSetRotationCmd(const std::shared_ptr<Character>& target, float rotationY);
void SkillCharacterStartBackStepCmd(const std::shared_ptr<Character>& attacker);
// Plays the motion from its start. `groupID`: the animation group; 0 for the motion's default.
void SkillCharacterPlayMotionCmd(const std::shared_ptr<Character>& target, SkillMotionState motionID,
                                 std::int32_t groupID);
// Replaces the motion's default animation group; 0 restores it.
void SkillCharacterOverrideMotionCmd(const std::shared_ptr<Character>& target, SkillMotionState motionID,
                                     std::int32_t groupID);
void SkillCharacterSetRenderFlagCmd(SkillScriptPlayer& player, std::int32_t characterIndex, bool renderFlag);
// If the flag is set, stores the character's position and disables wall collision, so that the script can move the
// character for a skill cutscene. Otherwise, restores both.
void SkillCharacterSetOneShotKillFlagCmd(SkillScriptPlayer& player, std::int32_t characterIndex, bool oneShotKillFlag);
void SkillCharacterAttachWeaponCmd(const std::shared_ptr<Character>& target, std::int32_t weaponIndex, bool attach);
// Attaches a bow's string to the hand that draws it.
void SkillCharacterWeaponForCharaBoneTraceCmd(SkillScriptPlayer& player, std::int32_t characterIndex,
                                              SkillBoneId characterBoneId, SkillBoneId weaponBoneId);
void SkillCharacterWeaponForCharaBoneDetraceCmd(SkillScriptPlayer& player, std::int32_t characterIndex,
                                                SkillBoneId weaponBoneId);

// Keeps a bone of a weapon at the position of a character's bone.
class SkillCharacterConstraintsUpdater : private IBehaviourLateUpdateable {
public:
    SkillCharacterConstraintsUpdater(std::int32_t index, SkillBoneId bone, std::shared_ptr<Character> character,
                                     engine::Transform& target, engine::Transform& parent);
    ~SkillCharacterConstraintsUpdater() override;
    SkillCharacterConstraintsUpdater(const SkillCharacterConstraintsUpdater&) = delete;

    const std::int32_t characterIndex;
    const SkillBoneId weaponBoneId;

private:
    void BehaviourLateUpdate() override;

    std::shared_ptr<Character> _character;
    engine::Ref<engine::Transform> _target, _parent;
};

// Moves the attacker to the target, or to the SkillScriptPlayer's global position if it is set.
class SkillCharacterMoveAttackPositionCmd : public SkillScriptBaseData {
public:
    SkillCharacterMoveAttackPositionCmd(SkillScriptPlayer& player, float wait, std::shared_ptr<Character> from,
                                        std::shared_ptr<Character> to);
    void Execute(ActionData& actionData, float second) override;

private:
    virtual bool Move(CharacterBattleContext& context, float second) = 0; // returns true on arrival

protected:
    std::shared_ptr<Character> attacker, target;
};

class SkillCharacterMoveNearAttackPositionCmd final : public SkillCharacterMoveAttackPositionCmd {
public:
    using SkillCharacterMoveAttackPositionCmd::SkillCharacterMoveAttackPositionCmd;

private:
    bool Move(CharacterBattleContext& context, float second) override;
};

class SkillCharacterMoveFarAttackPositionCmd final : public SkillCharacterMoveAttackPositionCmd {
public:
    using SkillCharacterMoveAttackPositionCmd::SkillCharacterMoveAttackPositionCmd;

private:
    bool Move(CharacterBattleContext& context, float second) override;
};

// Makes the character jump. The speed is in units per second.
class SkillCharacterMoveYAxisDirectionCmd final : public SkillScriptBaseData {
public:
    SkillCharacterMoveYAxisDirectionCmd(SkillScriptPlayer& player, float wait, std::shared_ptr<Character> who,
                                        float seconds, float speed, float acceleration, bool gravity);
    void Execute(ActionData& actionData, float second) override;

private:
    std::shared_ptr<Character> character;
    float procTime, initialVelecity, accelerator;
    bool gravityFlag;
    bool initFlag = false;
};

// Makes the character dash at an angle, in degrees, from straight ahead.
class SkillCharacterMoveZAxisDirectionCmd final : public SkillScriptBaseData {
public:
    SkillCharacterMoveZAxisDirectionCmd(SkillScriptPlayer& player, float wait, std::shared_ptr<Character> who,
                                        float seconds, float degrees, float speed, float acceleration);
    ~SkillCharacterMoveZAxisDirectionCmd() override; // stops a dash that is still in progress
    void Execute(ActionData& actionData, float second) override;

private:
    std::shared_ptr<Character> character;
    float procTime, angle, initialVelecity, accelerator;
    engine::Vector3 direction;
    bool initFlag = false;
};

// Turns the character towards SkillScriptPlayer::GetGlobalPosition(), as it was when the command was queued, plus an
// angle in degrees.
class SkillCharacterLookAtGlobalPositionCmd final : public SkillScriptBaseData {
public:
    SkillCharacterLookAtGlobalPositionCmd(SkillScriptPlayer& player, float wait, std::shared_ptr<Character> who,
                                          float degrees);
    void Execute(ActionData& actionData, float second) override;

private:
    std::shared_ptr<Character> target;
    engine::Vector3 lookDir;
};

} // namespace game

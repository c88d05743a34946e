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

// What skill scripts do with characters. Those that are functions take no time.

void SkillCharacterSetPositionCmd(const std::shared_ptr<Character>& target, engine::Vector3 position);
void SkillCharacterSetPositionForCharaBoneCmd(const std::shared_ptr<Character>& character,
                                              const std::shared_ptr<Character>& target, SkillBoneId boneID,
                                              engine::Vector3 offset); // along the axes of the world
void SkillCharacterSetRotationCmd(const std::shared_ptr<Character>& target, float rotationY);
void SkillCharacterStartBackStepCmd(const std::shared_ptr<Character>& attacker);
void SkillCharacterPlayMotionCmd(const std::shared_ptr<Character>& target, SkillMotionState motionID,
                                 std::int32_t groupID); // from its start; the group 0 is the usual one
void SkillCharacterOverrideMotionCmd(const std::shared_ptr<Character>& target, SkillMotionState motionID,
                                     std::int32_t groupID); // plays instead of that motion from now on
void SkillCharacterSetRenderFlagCmd(SkillScriptPlayer& player, std::int32_t characterIndex, bool renderFlag);
// Takes the character out of its place for a scene of its own, or puts it back.
void SkillCharacterSetOneShotKillFlagCmd(SkillScriptPlayer& player, std::int32_t characterIndex, bool oneShotKillFlag);
void SkillCharacterAttachWeaponCmd(const std::shared_ptr<Character>& target, std::int32_t weaponIndex, bool attach);
// The string of a bow follows the hand that draws it.
void SkillCharacterWeaponForCharaBoneTraceCmd(SkillScriptPlayer& player, std::int32_t characterIndex,
                                              SkillBoneId characterBoneId, SkillBoneId weaponBoneId);
void SkillCharacterWeaponForCharaBoneDetraceCmd(SkillScriptPlayer& player, std::int32_t characterIndex,
                                                SkillBoneId weaponBoneId);

// Keeps a bone of a weapon where one of the character is.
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

// The attacker goes to the target, or to the SkillScriptPlayer's global position if there is one.
class SkillCharacterMoveAttackPositionCmd : public SkillScriptBaseData {
public:
    SkillCharacterMoveAttackPositionCmd(SkillScriptPlayer& player, float wait, std::shared_ptr<Character> from,
                                        std::shared_ptr<Character> to);
    void Execute(ActionData& actionData, float second) override;

private:
    virtual bool Move(CharacterBattleContext& context, float second) = 0; // true when it is there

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

// Jumps. The speed is in units a second.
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

// Dashes, so many degrees from straight ahead.
class SkillCharacterMoveZAxisDirectionCmd final : public SkillScriptBaseData {
public:
    SkillCharacterMoveZAxisDirectionCmd(SkillScriptPlayer& player, float wait, std::shared_ptr<Character> who,
                                        float seconds, float degrees, float speed, float acceleration);
    ~SkillCharacterMoveZAxisDirectionCmd() override; // the dash may not be over yet
    void Execute(ActionData& actionData, float second) override;

private:
    std::shared_ptr<Character> character;
    float procTime, angle, initialVelecity, accelerator;
    engine::Vector3 direction;
    bool initFlag = false;
};

// Turns to where the global position was when the script gave the command, and so many degrees further.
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

#pragma once

#include "battle/script/SkillScriptBaseData.h"
#include "character/skill/SkillScriptUtil.h"
#include "core/state/Updateables.h"
#include "engine/math/Matrix.h"
#include "engine/scene/Object.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

namespace game {

class ConfigData;
class IEffect;
class IResource;
enum class SkillEffectArea;

// Effect, sound, screen and map commands of skill scripts. Those that are functions complete immediately.

void SkillStopSECmd(SkillScriptPlayer& player, std::int32_t soundNo);
void SkillPlayScriptTimeCmd(); // does nothing, but the script keeps running until the command's wait time is over
void SkillSetMapRenderFlagCmd(SkillScriptPlayer& player, bool renderFlag);
// Hides or shows all characters that don't take part in the action.
void SkillSetOneShotKillRenderFlagCmd(SkillScriptPlayer& player, bool oneShotKillFlag);

void ShowBattleMap(const ConfigData& config); // unless the player has disabled maps

// Plays an effect as soon as it is loaded, with the rotation and scale that the script has set for the next effect.
class SkillEffectPlayCmd : public SkillScriptBaseData {
public:
    SkillEffectPlayCmd(SkillScriptPlayer& player, float wait, const std::string& effectName, std::int32_t number);
    void Execute(ActionData& actionData, float second) override;

protected:
    IEffect& CreateEffect() const;
    void PlayAt(engine::Vector3 position, engine::Quaternion effectRotation);

    const engine::Quaternion rotation;

private:
    virtual void Play() = 0;

    std::shared_ptr<IResource> resource;
    engine::Vector3 scale;
    std::int32_t effectNo;
};

class SkillEffectPlayForCharaBoneCmd final : public SkillEffectPlayCmd {
public:
    SkillEffectPlayForCharaBoneCmd(SkillScriptPlayer& player, float wait, const std::string& effectName,
                                   std::shared_ptr<Character> who, SkillBoneId bone, engine::Vector3 place,
                                   std::int32_t number);

private:
    void Play() override;

    std::shared_ptr<Character> target;
    SkillBoneId boneID;
    engine::Vector3 offset;
};

class SkillEffectPlayForPresetPositionCmd final : public SkillEffectPlayCmd {
public:
    SkillEffectPlayForPresetPositionCmd(SkillScriptPlayer& player, float wait, const std::string& effectName,
                                        SkillEffectArea area, std::int32_t number);

private:
    void Play() override;

    SkillEffectArea positionID;
};

class SkillEffectPlayForGlobalPositionCmd final : public SkillEffectPlayCmd {
public:
    SkillEffectPlayForGlobalPositionCmd(SkillScriptPlayer& player, float wait, const std::string& effectName,
                                        std::int32_t number);

private:
    void Play() override;

    engine::Vector3 position; // global position when the command was queued
};

// Attaches the effect to a bone until it ends, or until the script moves it. The script doesn't wait for it.
class SkillEffectTraceCmd : public SkillEffectPlayCmd, private IBehaviourLateUpdateable {
public:
    SkillEffectTraceCmd(SkillScriptPlayer& player, float wait, const std::string& effectName,
                        std::shared_ptr<Character> who, engine::Vector3 offset, std::int32_t number);
    ~SkillEffectTraceCmd() override;
    void Execute(ActionData& actionData, float second) override;

protected:
    // Set by FindBone. Without a bone, they refer to the character itself.
    engine::Ref<engine::Transform> parentBone, constraint;
    SkillScriptUtil::LocalTransform place;

private:
    virtual void FindBone(const Character& character) = 0; // only called when the character's model is loaded
    void Play() override;
    void BehaviourLateUpdate() override;

    std::shared_ptr<Character> target;
    engine::Ref<engine::Transform> effectTransform;
    bool _follows = false; // whether the effect is updated after the animations
};

class SkillEffectPlayForCharaBoneTraceCmd final : public SkillEffectTraceCmd {
public:
    SkillEffectPlayForCharaBoneTraceCmd(SkillScriptPlayer& player, float wait, const std::string& effectName,
                                        std::shared_ptr<Character> who, SkillBoneId bone, engine::Vector3 offset,
                                        std::int32_t number);

private:
    void FindBone(const Character& character) override;

    SkillBoneId boneID;
};

class SkillEffectPlayForCharaBoneTraceByNameCmd final : public SkillEffectTraceCmd {
public:
    SkillEffectPlayForCharaBoneTraceByNameCmd(SkillScriptPlayer& player, float wait, const std::string& effectName,
                                              std::shared_ptr<Character> who, std::string bone, engine::Vector3 offset,
                                              std::int32_t number);

private:
    void FindBone(const Character& character) override;

    std::string boneName;
};

// Moves an effect, and notifies the script on arrival.
class SkillEffectMoveCmd : public SkillScriptBaseData {
public:
    SkillEffectMoveCmd(SkillScriptPlayer& player, float wait, std::int32_t number, float unitsPerSecond);
    void Execute(ActionData& actionData, float second) override;

private:
    virtual std::optional<engine::Vector3> GetGoal() const = 0; // nullopt if the target character is destroyed

    std::int32_t effectNo;
    float speed;
};

class SkillEffectMoveForCharaBoneCmd final : public SkillEffectMoveCmd {
public:
    SkillEffectMoveForCharaBoneCmd(SkillScriptPlayer& player, float wait, std::int32_t number,
                                   std::shared_ptr<Character> who, SkillBoneId bone, engine::Vector3 place,
                                   float unitsPerSecond);

private:
    std::optional<engine::Vector3> GetGoal() const override;

    std::shared_ptr<Character> target;
    SkillBoneId boneID;
    engine::Vector3 offset; // in world space
};

class SkillEffectMoveForPresetPositionCmd final : public SkillEffectMoveCmd {
public:
    SkillEffectMoveForPresetPositionCmd(SkillScriptPlayer& player, float wait, std::int32_t number,
                                        SkillEffectArea area, float unitsPerSecond)
        : SkillEffectMoveCmd(player, wait, number, unitsPerSecond), positionID(area) {}

private:
    std::optional<engine::Vector3> GetGoal() const override;

    SkillEffectArea positionID;
};

class SkillEffectEndCmd final : public SkillScriptBaseData {
public:
    SkillEffectEndCmd(SkillScriptPlayer& player, float wait, std::int32_t number)
        : SkillScriptBaseData(player, wait), effectNo(number) {}
    void Execute(ActionData& actionData, float second) override;

private:
    std::int32_t effectNo;
};

class SkillPlaySECmd final : public SkillScriptBaseData {
public:
    SkillPlaySECmd(SkillScriptPlayer& player, float wait, std::int32_t cueId, std::int32_t number);
    void Execute(ActionData& actionData, float second) override;

private:
    std::int32_t seID, soundNo;
};

// Fades the screen to a colour, or back.
class SkillImageColorToCmd final : public SkillScriptBaseData {
public:
    SkillImageColorToCmd(SkillScriptPlayer& player, float wait, float seconds, engine::Color color)
        : SkillScriptBaseData(player, wait), duration(seconds), to(color) {}
    void Execute(ActionData& actionData, float second) override;

private:
    float duration;
    engine::Color to;
    bool initFlag = false;
};

} // namespace game

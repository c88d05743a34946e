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

// What skill scripts do with effects, sounds, the picture and the map. Those that are functions take no time.

void SkillStopSECmd(SkillScriptPlayer& player, std::int32_t soundNo);
void SkillPlayScriptTimeCmd(); // does nothing, but the script lasts until its time comes
void SkillSetMapRenderFlagCmd(SkillScriptPlayer& player, bool renderFlag);
// Hides everybody who has no part in the action, or shows them again.
void SkillSetOneShotKillRenderFlagCmd(SkillScriptPlayer& player, bool oneShotKillFlag);

void ShowBattleMap(const ConfigData& config); // if the player wants to see maps at all

// Plays an effect as soon as it is loaded. It takes the rotation and scale that the script has set for the next one.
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

    engine::Vector3 position; // the target of the effect when the script gave the command
};

// The effect stays on a bone until it ends, or until the script sends it elsewhere. The script doesn't wait for
// that.
class SkillEffectTraceCmd : public SkillEffectPlayCmd, private IBehaviourLateUpdateable {
public:
    SkillEffectTraceCmd(SkillScriptPlayer& player, float wait, const std::string& effectName,
                        std::shared_ptr<Character> who, engine::Vector3 offset, std::int32_t number);
    ~SkillEffectTraceCmd() override;
    void Execute(ActionData& actionData, float second) override;

protected:
    // FindBone sets them; without a bone they are the character itself.
    engine::Ref<engine::Transform> parentBone, constraint;
    SkillScriptUtil::LocalTransform place;

private:
    virtual void FindBone(const Character& character) = 0; // only called once its model is ready
    void Play() override;
    void BehaviourLateUpdate() override;

    std::shared_ptr<Character> target;
    engine::Ref<engine::Transform> effectTransform;
    bool _follows = false; // it is called after the animations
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

// An effect flies somewhere, and the script is told when it arrives.
class SkillEffectMoveCmd : public SkillScriptBaseData {
public:
    SkillEffectMoveCmd(SkillScriptPlayer& player, float wait, std::int32_t number, float unitsPerSecond);
    void Execute(ActionData& actionData, float second) override;

private:
    virtual std::optional<engine::Vector3> GetGoal() const = 0; // none when whom it flies to is gone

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
    engine::Vector3 offset; // along the axes of the world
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

// Covers the screen with a colour, or uncovers it.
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

#pragma once

#include "core/script/LuaScript.h"
#include "engine/math/Matrix.h"
#include "engine/scene/Object.h"

#include <cstdint>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <utility>
#include <vector>

namespace engine {
class Transform;
}

namespace game {

class BattleMain;
class Character;
class IEffect;
class IResource;
class SkillCharacterConstraintsUpdater;
class SkillScriptBaseData;
class SkillScriptCache;
class SkillScriptResource;
enum class GenderType;
enum class SkillBoneId;
struct ActionData;

// The characters at whose centre an effect appears.
enum class SkillEffectArea { Field = 0, Targets = 1, Attackers = 2, All = 3 };

// The reference of the global position: the centre of an area, a character or an effect.
enum class SkillGlobalPosition { SetAreaTargets = 0, SetCharacter = 1, SetEffect = 2 };

struct SkillScriptTransform {
    engine::Vector3 position;
    engine::Quaternion rotation;
};

// Plays the skill script of one action. Events call the script's functions, which queue timed commands; StackExecute()
// runs those that are due.
//
// Scripts refer to characters by index: IDX_ATTACKER_FLG plus the number of an attacker, or IDX_TARGET_FLG plus that of
// a target. Always check the result of a lookup, because the character can be destroyed.
class SkillScriptPlayer {
public:
    static constexpr std::int32_t IDX_ATTACKER_FLG = 256;
    static constexpr std::int32_t IDX_TARGET_FLG = 512;

    explicit SkillScriptPlayer(BattleMain& battleMain);
    ~SkillScriptPlayer();
    SkillScriptPlayer(const SkillScriptPlayer&) = delete;

    void Init(std::vector<std::int32_t> attackers, std::vector<std::int32_t> targets);
    bool LoadScript(SkillScriptCache& cache, const std::string& fileName);
    bool IsScriptFailed() const;
    bool IsScriptReady() const;
    bool StackExecute(ActionData& actionData, float time); // returns true while commands remain
    void Destroy();
    bool IsAttacker(std::int32_t id) const;
    bool IsTarget(std::int32_t id) const;

    // Events
    void StartSkill();
    void ArriveAll();
    void ArriveEffect(std::int32_t effectNo, float time);
    void GuardSuccess();
    void AvoidSuccess();
    void SufferDamage();

    // Getters for scripts
    std::int32_t GetAttackerNum() const { return static_cast<std::int32_t>(attackerIds.size()); }
    std::int32_t GetTargetNum() const { return static_cast<std::int32_t>(targetIds.size()); }
    std::shared_ptr<Character> IndexToCharacter(std::int32_t index) const; // null if not found or destroyed
    bool IsControllingCharacter(std::int32_t index) const;
    bool IsEnemy(std::int32_t index) const;
    float CalcCharactersDistance(std::int32_t index1, std::int32_t index2) const;
    GenderType GetGender(std::int32_t index) const;
    std::int32_t GetWeaponMotionCategoryType(std::int32_t index) const;

    void Queue(std::unique_ptr<SkillScriptBaseData> command);

    // Rotation and scale of the next effect. Reading a value resets it.
    void SetEffectRotation(engine::Vector3 eulerAngles) { effectRotation = engine::Quaternion::Euler(eulerAngles); }
    void SetEffectScale(float scale) { effectScale = {scale, scale, scale}; }
    engine::Quaternion GetEffectRotation() { return std::exchange(effectRotation, {}); }
    engine::Vector3 GetEffectScale() { return std::exchange(effectScale, engine::Vector3::One()); }

    // Global position, used by commands as a target.
    void SetGlobalPosition(SkillGlobalPosition type, std::int32_t id); // no effect if the target is destroyed
    engine::Vector3 GetGlobalPosition() const { return globalPosition; }
    bool IsGlobalPositionEnable() const { return globalPositionEnableFlag; }
    void ResetGlobalPosition() { globalPositionEnableFlag = false; }

    // For commands. The script assigns numbers to effects and sounds; if several have the same, the first one is used.
    // Effects with the number -1 end automatically.
    std::shared_ptr<IResource> LoadEffect(const std::string& filename) const;
    IEffect& CreateEffect(const IResource& resource, std::int32_t effectNo);
    IEffect* GetEffect(std::int32_t effectNo) const;
    std::shared_ptr<IResource> LoadSE(std::int32_t seId) const;
    void PlaySE(std::int32_t seId, std::int32_t soundNo);
    void StopSE(std::int32_t soundNo) const;
    engine::Vector3 GetEffectArea(SkillEffectArea area) const;
    // Keeps `target`, a bone of the character's weapon, at the position of `parent` until RemoveCharacterTrace() is
    // called.
    void AddCharacterTrace(std::int32_t characterIndex, SkillBoneId weaponBoneId,
                           const std::shared_ptr<Character>& character, engine::Transform& target,
                           engine::Transform& parent);
    void RemoveCharacterTrace(std::int32_t characterIndex, SkillBoneId weaponBoneId);

    BattleMain& battle;
    std::vector<std::int32_t> attackerIds;                          // server IDs; the initiator comes first
    std::vector<std::int32_t> targetIds;                            // the main target comes first
    std::map<std::int32_t, SkillScriptTransform> saveTransformList; // before a skill cutscene, by character index

    // Changes for a skill cutscene. PutBack() undoes them if the script is interrupted.
    struct Scene {
        bool isMapHidden = false;
        bool areOthersHidden = false;          // characters that don't take part
        bool isColoured = false;               // a colour covers the whole screen
        bool isShaken = false;                 // an endless camera shake is running
        std::set<std::int32_t> hidden, staged; // indexes of hidden characters, and of characters moved for the cutscene
        std::set<std::int32_t> afloat;         // IDs of characters without gravity
    };
    Scene scene;
    void PutBack(); // undoes the changes made by an interrupted script

private:
    using NumberedEffect = std::pair<std::int32_t, engine::Ref<IEffect>>;

    void NoticeCamera(bool wasBattleCamera);
    void CallScript(SkillScriptResource* script, const char* function, const std::vector<LuaValue>& arguments = {});
    bool IsEffectVisible() const;

    bool hasCamera = false; // the script controls the camera
    std::shared_ptr<SkillScriptResource> executeScript, guardExecuteScript;
    std::vector<std::unique_ptr<SkillScriptBaseData>> skillScriptQueueList;
    std::vector<std::pair<std::int32_t, std::int32_t>> soundList; // the script's sound IDs, and SoundManager's IDs
    std::vector<NumberedEffect> effectList;
    engine::Quaternion effectRotation;
    engine::Vector3 effectScale = engine::Vector3::One();
    engine::Vector3 globalPosition;
    bool globalPositionEnableFlag = false;
    std::vector<std::unique_ptr<SkillCharacterConstraintsUpdater>> characterTraceList;
};

// The player of the running script, used by Lua functions.
struct SkillScriptSingleton {
    static SkillScriptPlayer* instance; // null while no script is running
};

} // namespace game

#pragma once

#include "character/runtime/CharacterSetting.h"
#include "engine/math/Vector.h"
#include "engine/scene/Object.h"

#include <cstdint>
#include <memory>
#include <optional>

namespace game {

class BattleMain;
class BattlePopupReserveList;
class BattleStatus;
class Character;
class CharacterModuleIdleAction;
class IEffect;
class IResource;

// The battle state of a character. Makes the character face its target, approach it or step back for a skill, and move
// a little while idle. The battle creates it by Character::InitBattleContext and destroys it.
class CharacterBattleContext {
public:
    using CharacterPtr = std::shared_ptr<Character>;

    explicit CharacterBattleContext(Character& character);
    ~CharacterBattleContext();
    CharacterBattleContext(const CharacterBattleContext&) = delete;

    void Update(float deltaTime); // call this once a frame; also calls Character::UpdateMove()

    // The character to face: the target of the current skill, or else the selected target.
    void SetTarget(const CharacterPtr& target); // null, or the character itself, removes the target
    void SetActionTarget(const CharacterPtr& target);
    const CharacterPtr& GetLookAtTarget() const;
    bool IsLookAtReady() const;
    // Sets a position that the character faces and approaches instead of the target.
    void SetLookAtPosition(engine::Vector3 point);
    void ResetLookAtPosition() { actionLookAtFlag = false; }

    // Approaches the target, or steps back, for one frame. `seconds` is the time since the movement started. Returns
    // whether the movement has finished.
    bool SkillMoveNearAttackPosition(const CharacterPtr& target, float seconds);
    bool SkillMoveFarAttackPositionData(const CharacterPtr& target, float seconds);
    void StartMoveNearTarget();
    void SetOrgPosition(engine::Vector3 position); // the character's default position in the battle

    bool IsGuard() const;
    bool IsAvoid() const;
    float GetBattleHitAreaAtScale() const;
    void DestroyChargeEffect();

    BattleMain* battle = nullptr;
    std::unique_ptr<BattleStatus> battleStatus;
    std::unique_ptr<BattlePopupReserveList> popupReserveList; // queued popups
    float battleHitArea = 0.5f;                               // radius of the area where the character can be hit
    std::int32_t battleStateSkillId = 0;                      // the skill that the character prepares
    bool moveEnabled = true, rotationEnabled = true;
    bool targetLockonEnabled = true;                 // whether the character can be targeted
    std::int32_t nameIndex = -1;                     // index among enemies with the same name; -1 if unique
    std::shared_ptr<IResource> chargeEffectResource; // shown while the character prepares a skill
    float battleNameplateViewPositionY = 0;          // height above its feet, if the nameplate has a fixed position
    CharacterBattleNameplateViewPositionType battleNameplateViewPositionType =
        CharacterBattleNameplateViewPositionType::Head;
    std::int32_t syncActionRevision = 0; // revision of the last action that changed the character's hit points
    CharacterPtr mainTarget, actionTarget;

private:
    void UpdateStatus(float deltaTime);
    void UpdateChargeEffect();
    std::optional<bool> PrepareMove(float seconds);
    engine::Vector3 FaceGoal(const Character& target);
    float GetHitAreas(const Character& target) const; // sum of both radii

    Character& owner;
    std::unique_ptr<CharacterModuleIdleAction> battleIdleAction; // null if the character doesn't fight
    engine::Ref<IEffect> chargeEffect;
    engine::Vector3 actionTargetPosition;
    bool actionLookAtFlag = false;
    bool isMoveNearTarget = false;
    float moveNearTime = 0; // seconds since StartMoveNearTarget()
};

} // namespace game

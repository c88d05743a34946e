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

// What a character has only in a battle. It lets the character face its target, go nearer or step back for a skill, and
// move a bit while nothing happens. The battle creates it by Character::InitBattleContext and ends it.
class CharacterBattleContext {
public:
    using CharacterPtr = std::shared_ptr<Character>;

    explicit CharacterBattleContext(Character& character);
    ~CharacterBattleContext();
    CharacterBattleContext(const CharacterBattleContext&) = delete;

    void Update(float deltaTime); // once a frame, in place of the character's own movement

    // Whom it faces: the target of the skill that plays, else the one that was chosen.
    void SetTarget(const CharacterPtr& target); // null or its own character for nobody
    void SetActionTarget(const CharacterPtr& target);
    const CharacterPtr& GetLookAtTarget() const;
    bool IsLookAtReady() const;
    // A point to go to in place of the target.
    void SetLookAtPosition(engine::Vector3 point);
    void ResetLookAtPosition() { actionLookAtFlag = false; }

    // One frame of going to the target, or of stepping back, which has taken so many seconds. Returns whether it is
    // over.
    bool SkillMoveNearAttackPosition(const CharacterPtr& target, float seconds);
    bool SkillMoveFarAttackPositionData(const CharacterPtr& target, float seconds);
    void StartMoveNearTarget();
    void SetOrgPosition(engine::Vector3 position); // its place in the battle

    bool IsGuard() const;
    bool IsAvoid() const;
    float GetBattleHitAreaAtScale() const;
    void DestroyChargeEffect();

    BattleMain* battle = nullptr;
    std::unique_ptr<BattleStatus> battleStatus;
    std::unique_ptr<BattlePopupReserveList> popupReserveList; // popups that wait to be shown
    float battleHitArea = 0.5f;                               // its radius
    std::int32_t battleStateSkillId = 0;                      // the skill that it prepares
    bool moveEnabled = true, rotationEnabled = true;
    bool targetLockonEnabled = true;                 // it can be chosen as a target
    std::int32_t nameIndex = -1;                     // which of several enemies of that name; -1 for others
    std::shared_ptr<IResource> chargeEffectResource; // seen while it prepares a skill
    float battleNameplateViewPositionY = 0;          // height above its feet if the type is a fixed place
    CharacterBattleNameplateViewPositionType battleNameplateViewPositionType =
        CharacterBattleNameplateViewPositionType::Head;
    std::int32_t syncActionRevision = 0; // of the last action that has changed its hit points
    CharacterPtr mainTarget, actionTarget;

private:
    void UpdateStatus(float deltaTime);
    void UpdateChargeEffect();
    std::optional<bool> PrepareMove(float seconds);
    engine::Vector3 FaceGoal(const Character& target);
    float GetHitAreas(const Character& target) const; // of both

    Character& owner;
    std::unique_ptr<CharacterModuleIdleAction> battleIdleAction; // null for who isn't a fighter
    engine::Ref<IEffect> chargeEffect;
    engine::Vector3 actionTargetPosition;
    bool actionLookAtFlag = false;
    bool isMoveNearTarget = false;
    float moveNearTime = 0; // seconds
};

} // namespace game

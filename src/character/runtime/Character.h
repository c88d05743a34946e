#pragma once

#include "character/runtime/CharacterAnimationResource.h"
#include "character/runtime/CharacterSetting.h"
#include "character/runtime/CharacterStates.h"
#include "core/command/CommandContainer.h"
#include "core/const/CharacterTypes.h"
#include "engine/scene/SceneObject.h"

#include <array>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>

namespace game {

class AnimationPlayableGraph;
class AnimationPlayableList;
class AnimationSystem;
class CharacterBattleContext;
class CharacterBrain;
class CharacterFootEffect;
class CharacterModuleLookAtIK;
class CharacterRideController;
class CharacterShadow;
class CharacterStatus;
class CharacterTouchArea;
class ICharacterAvatarData;
class ICharacterBrain;
class IEffect;
class IResource;
class Message;
class ModelObject;
class MoveDecisionBase;
class UserData;
struct AIField;
struct AnimationEventData;
enum class VisibleHeadAccessoryType;
enum class VisibleMotionAccessoryType;
enum class VisibleMotionHeadType;
enum class VisibleMotionWeaponType;
enum class VisibleWeaponType;

// One actor of the field or of a battle: a player, a villager, an enemy, a mount, or a thing that can be touched.
// Others say where it goes (SetNextPosition, SetNextRotation) and what it does (SetNextMotion); in each Update it gets
// a bit nearer to that. Its model comes and goes with the distance, and whatever needs one is left alone without it.
//
// Its holders share it: once it is destroyed it stays, as an empty shell, until the last of them lets go. Whoever keeps
// one over frames asks IsNullOrDestroy first.
class Character {
public:
    static constexpr const char* EquipmentAnimIdleName = "idle1"; // how weapons and accessories move by themselves

    // The type decides what the character can do, such as turning its head.
    explicit Character(engine::SceneObject& selfObject, CharacterType type = CharacterType::Unknown);
    ~Character();

    void Update(float deltaTime); // once a frame, while it is active
    void Destroy();               // leaves its scene object to whoever made that
    static bool IsNullOrDestroy(const std::shared_ptr<Character>& c) { return !c || c->_destroy || !c->_selfObject; }

    // Who it is
    bool IsUser() const { return IsPlayer() || IsPerson() || characterType == CharacterType::FollowingCharacter; }
    bool IsEnemy() const { return characterType == CharacterType::Enemy; }
    bool IsPerson() const { return characterType == CharacterType::Person; }
    bool IsNonPlayer() const { return characterType == CharacterType::NonPlayer; }
    bool IsGimmick() const { return characterType == CharacterType::Gimmick; }
    bool IsHousingGimmick() const { return characterType == CharacterType::HousingGimmick; }
    bool IsPet() const { return characterType == CharacterType::Pet; }
    bool IsMy() const;      // the player's own
    bool IsPartner() const; // the own partner
    bool IsLeader() const;  // whichever of these two the player controls
    bool IsFollowingCharacter() const;
    bool IsRaid() const { return limitedTick != 0; }
    std::int32_t NetworkId() const { return _networkId; }
    void SetNetworkId(std::int32_t id) { _networkId = id; }
    GenderType GetGender() const;
    void CreateDisplayName(std::string name) { _displayName = std::move(name); }
    const std::string& GetDisplayName() const { return _displayName; }
    void SetTrophyName(std::string name) { _trophyName = std::move(name); }
    const std::string& GetTrophyName() const { return _trophyName; }

    // What it is busy with
    void SetField();
    void SetBattle();
    void InitBattleContext(); // for its battles; keeps one that it has
    bool IsBattle() const {
        return state >= CharacterStateId::LoadBattleModel && state <= CharacterStateId::BattleResultDead;
    }
    bool IsBusy() const { return IsRideAttached(); }
    bool IsRideAttached() const;
    bool IsRiding() const;
    bool IsValidSymbolEncounter(const UserData& userData) const; // touching it begins a battle
    bool CanActivate() const { return scriptId != 0 && !_activated; }
    void Activated() { _activated = true; } // its script runs
    void Deactivated() { _activated = false; }

    // Place. These put it there at once.
    engine::Transform& GetTransform() const { return _selfObject->GetTransform(); }
    engine::Vector3 GetPosition() const { return GetTransform().GetLocalPosition(); }
    void SetPosition(engine::Vector3 position); // and stand there
    engine::Quaternion GetRotation() const { return GetTransform().GetLocalRotation(); }
    void SetRotation(engine::Quaternion rotation);
    float GetRotationY() const { return GetTransform().GetLocalEulerAngles().y; }
    engine::Vector3 GetTransformUp() const { return GetRotation() * engine::Vector3::Up(); }
    engine::Vector3 GetTransformForward() const { return GetRotation() * engine::Vector3::Forward(); }
    engine::Vector3 GetTransformBack() const { return GetRotation() * engine::Vector3::Back(); }
    void SetScale(float scale);
    float GetScale() const { return GetTransform().GetLocalScale().x; }
    float GetBodySizeAtScale() const { return bodySize * GetScale(); }
    float GetHeightAtScale() const { return 2 * GetScale(); }
    engine::Vector3 GetHeadPosition() const;        // without a model, a unit above the ground
    engine::Transform& GetHitBoneTransform() const; // where hits are shown
    engine::Vector3 GetHitBonePosition() const { return GetHitBoneTransform().GetPosition(); }
    bool ContainsTouchArea(engine::Vector2 point) const; // of the screen

    // Movement (CharacterMovement.cpp). It walks and turns there with the speed of its motion.
    void SetNextPosition(engine::Vector3 position);
    engine::Vector3 GetNextPosition() const { return _nextPosition; }
    void SetNextRotation(engine::Quaternion rotation) { _nextRotation = rotation; }
    engine::Quaternion GetNextRotation() const { return _nextRotation; }
    void SetNextRotation(engine::Vector3 direction); // level
    void InputNextStatus(engine::Vector3 position, engine::Quaternion rotation);
    void SetSyncNextRotation(engine::Quaternion rotation); // a person turns once it has arrived
    bool IsArrivedNextPosition() const;                    // its next step gets there, or something has stopped it
    bool IsArrivedNextPositionIncludeYAxis(float deltaTime) const;
    bool IsArrivedPosition(engine::Vector3 point, float distance) const; // seen from above
    bool IsArrivedNextRotation() const;
    float GetMoveSpeed(float deltaTime) const; // how far it gets in that time
    void BeginFieldJump() { BeginSkillScriptJump(5, true); }
    void BeginSkillScriptJump(float speed, bool gravity);
    void SetGravityFlag(bool gravity) { _gravityFlag = gravity; }
    bool IsGravityFlag() const { return _gravityFlag; }
    void SetYAxisMoveFlag(bool follow) { _yAxisMoveFlag = follow; } // whether it also moves to that position's height
    void SetGroundCollisionEnabled(bool enabled) { SetCollision(CharacterCollisionMaskType::Ground, enabled); }
    void SetWallCollisionEnabled(bool enabled) { SetCollision(CharacterCollisionMaskType::Wall, enabled); }
    bool IsGroundCollisionEnabled() const { return HasCollision(CharacterCollisionMaskType::Ground); }
    bool IsWallCollisionEnabled() const { return HasCollision(CharacterCollisionMaskType::Wall); }
    void SetUseCapsuleCast(bool use) { _useCapsuleCast = use; } // as houses need it
    // Returns where a step leads past walls. Long steps are split, or any corner ahead would refuse all of the step.
    engine::Vector3 SlideAlongWalls(engine::Vector3 from, engine::Vector3 to, bool isGrounded = true) const;
    void UpdateMove(float deltaTime);

    // Motions (CharacterMotion.cpp). A request takes effect with the next movement.
    void SetNextMotion(CharacterMotionStateType type) { SetNextMotion(type, GetMotionGroupId(type)); }
    void SetNextMotion(CharacterMotionStateType type, std::int32_t groupId, bool force = false);
    void SetIdle(); // ends running by itself, too
    void SetFieldMotion();
    void SetOverrideMotion(CharacterMotionStateType type, std::int32_t groupId); // 0 for the usual one
    std::int32_t GetMotionGroupId(CharacterMotionStateType type) const;
    void AddNextPlayMotionGroupId(std::int32_t id); // after the attack, emotion or action that plays
    bool PlayEmotion(std::int32_t groupId);         // false when it can't at the moment
    void PlayActionEventEmotion(std::int32_t groupId);
    void PlayFishing(std::int32_t groupId); // the usual idle group ends it
    bool CanEmotion() const;
    bool CanActionEvent() const { return CanEmotion(); }
    void RequestResetFace(float blendTime = 0.4f);
    void ResetFace();
    void SetOneShotKill(bool enabled);
    void PlayAnimationByNameWithBlendTime(std::string_view name, float blendTime); // whatever its state
    void PlayAnimationByName(std::string_view name) { PlayAnimationByNameWithBlendTime(name, 0.1f); }
    void ApplyAnimPlayableList(const AnimationPlayableList& list);
    void DestroyAnimPlayableList();
    void UpdatePlayableGraph();
    CharacterMotionStateType GetMotionState() const { return motionState; }
    bool IsMotionState(CharacterMotionStateType type) const { return motionState == type; }
    bool IsNextMotionState(CharacterMotionStateType type) const { return nextMotionState == type; }
    bool IsPlaying() const;
    std::int32_t GetAnimationGroupId() const;
    bool IsMotion(std::int32_t groupId) const;
    bool IsDeadMotionLoop() const;
    bool IsDeadState() const;
    bool IsDamage() const;
    bool IsEmotion() const { return IsNowOrNext(CharacterMotionStateType::Emotion); }
    bool IsActionEventMotion() const { return IsNowOrNext(CharacterMotionStateType::ActionEvent); }
    bool IsFishing() const { return IsNowOrNext(CharacterMotionStateType::Fishing); }
    bool IsLookAtForMotion() const; // its head may follow somebody
    bool IsLookAtBlend() const;     // its head may turn at all

    // Files of its motions; CharacterAnimationResource says more.
    void SetMotionPath(std::string path) { motionPath = std::move(path); }
    void LoadBattleMotion(std::int32_t categoryType, const std::string& categoryName);
    void ApplyBattleMotion();
    void DestroyBattleMotion(); // of the weapon's kind
    void ApplyCommonMotion();
    void ApplyAnimationGroup();
    void ApplyMapActionMotion();
    void ApplyPetCommonMotion();
    void DestroyPetCommonMotion();
    bool IsMotionReady() const;

    // Model
    void InitModel(ModelObject& model);        // which it owns from now on
    void InitGimmickModel(ModelObject& model); // one without a character's motions
    void DestroyModel();                       // it can get another
    bool IsModelReady() const;
    bool IsModelAndMotionReady() const { return IsModelReady() && IsMotionReady(); }
    AnimationSystem* GetAnimation() const; // null without a model that has a character's motions
    void SetVisible(bool visible);
    bool IsVisible() const;
    void SetActiveModel(bool active);
    bool IsActiveModel() const;
    void SetActive(bool active); // whether it is updated, and its model with it
    void DrawWeapon() { SetWeaponVisible(true); }
    void SheatheWeapon(bool visible);
    void SetWeaponVisible(bool visible);
    bool IsWeaponVisible() const { return _weaponVisible; }
    void SetHeadVisible(bool visible); // what it has on its head
    // The player's settings hide things of the own characters only.
    static bool IsWeaponVisibleByConfig(const Character& c, VisibleWeaponType type);
    static bool IsHeadVisibleByConfig(const Character& c, VisibleHeadAccessoryType type);
    // Whether what it carries moves by itself; by the settings for users only.
    void SetVisibleMotionWeapon(bool moves);
    void SetVisibleMotionAccessory(bool moves);
    void SetVisibleMotionHead(bool moves);
    void SetVisibleMotionWeaponByConfig(VisibleMotionWeaponType type);
    void SetVisibleMotionAccessoryByConfig(VisibleMotionAccessoryType type);
    void SetVisibleMotionHeadByConfig(VisibleMotionHeadType type);
    bool IsVisibleMotionWeapon() const { return _visibleMotionWeapon; }
    bool IsVisibleMotionAccessory() const { return _visibleMotionAccessory; }
    bool IsVisibleMotionHead() const { return _visibleMotionHead; }
    void SetLookAtEnabled(bool enabled);
    void SetFootEffectEnabled(bool enabled); // its own, or its mount's
    void CreateLookAtIK();
    void DestroyLookAtIK();
    void CreateFootEffect();
    void DestroyFootEffect();
    void DestroyCombatEffect();
    void DestroyQuestAnnounceEffect();

    // What it says
    void SetScriptPath(std::string path) { scriptPath = std::move(path); }
    bool HasMessage() const { return !scriptPath.empty(); }
    void LoadMessage();
    bool IsMessageReady() const;

    // Hit points stay between 0 and the maximum.
    void SetHitPoint(std::int32_t value);
    void AddHitPoint(std::int32_t value);
    bool IsHitPointEmpty() const { return hitPoint < 1; }
    std::int32_t GetHitPointPercentage() const;
    void RefreshParameter(); // all hit points, or those of the status

    // Who decides where it goes in the field: a decision, else a brain. In battle only the leader's decision counts.
    void SetPriorityProcess(std::shared_ptr<MoveDecisionBase> decision);
    const std::shared_ptr<MoveDecisionBase>& GetPriorityProcess() const { return _priorityProcess; }
    void SetBrain(std::unique_ptr<ICharacterBrain> brain);
    void StartMoveRamble(float range); // walks about there, unless it has a brain already
    // A graph goes before any other brain, even while it is disabled. False when it can't be read.
    bool CreatePartnerBrain(std::span<const std::uint8_t> graph, const AIField& field);
    void SetBrainRootNode();
    void SetBrainEnabled(bool enabled);
    CharacterBrain* GetBrain() const { return _brain.get(); } // null without a graph

    // Commands that run on it. Remove those of the tag before you add another.
    void AddCommand(const std::shared_ptr<ICommand>& command, CharacterCommandTag tag);
    void RemoveCommandByTag(CharacterCommandTag tag);

    CharacterType characterType;
    CharacterStateId state = CharacterStateId::None;
    CharacterSetting characterSetting;
    std::shared_ptr<ICharacterAvatarData> avatarData; // how it looks
    std::shared_ptr<CharacterStatus> characterStatus; // of the player's own characters
    std::int32_t hitPoint = 0, maxHitPoint = 0, level = 0;
    std::int32_t partyId = 0;           // in the player's party
    std::int32_t parentCharacterId = 0; // the user whom it accompanies; 0 for nobody
    std::int32_t voiceType = 0;

    // In the field
    bool isActive = true;
    bool isAutoRun = false; // it runs to where the camera looks
    bool isGm = false;
    bool isNpcPc = false;      // shown as players are, though it isn't one
    bool isNpcPcModel = false; // its model is put together as theirs are
    bool isActionEvent = false;
    bool displayNameVisible = true, talkEnabled = true;
    std::int32_t scriptId = 0; // starts when somebody activates it; 0 for none
    std::string scriptPath;    // of its texts
    std::unique_ptr<Message> message;
    QuestOutsideOption outsideOption = QuestOutsideOption::None;
    MiniMapIconType minimapIcon = MiniMapIconType::None;
    std::int64_t limitedTick = 0;                               // UTC, in ticks: when a raid ends; 0 for others
    engine::Vector3 centerPostion;                              // its home
    CharacterLayerMask bodyHitLayer = CharacterLayerMask::None; // whose bodies push it
    float bodyWeight = 0;
    float bodySize = 0.35f; // its radius

    // Before and in battles
    std::int32_t eventBattleId = 0;
    bool ableToEnterBattle = false;
    float encountDistance = 2;
    bool inBattleForSymbol = false; // it fights somewhere else
    bool isDead = false;
    bool skillScriptExecute = false;
    std::unique_ptr<CharacterBattleContext> battleContext; // null outside of battles

    // Movement
    float anyMoveSpeed = 0; // goes before all other speeds unless it is 0
    float moveSpeedRate = 1;
    float moveElapsedTime = 0; // seconds for which it has been running
    float rotateSlerpRatio = 10;
    bool isInterpolateRotation = true;
    CharacterCollisionMaskType collisionMaskType = CharacterCollisionMaskType::None;
    engine::Vector3 groundNormal = engine::Vector3::Up(); // up as well while it is in the air

    // Motions
    CharacterMotionStateType motionState = CharacterMotionStateType::Idle;
    CharacterMotionStateType nextMotionState = CharacterMotionStateType::Idle;
    std::string motionPath; // a folder, with a slash at its end
    std::int32_t weaponMotionCategoryType = 0;
    std::string weaponMotionCategoryName; // "_" and the name, while battle motions are loaded
    CharacterAnimationResource animationResource;
    std::unique_ptr<AnimationPlayableGraph> animPlayableGraph; // of mounts and riders

    // Model, and what belongs to it
    bool useModelObject = true; // it gets one at all
    float modelLifeTime = 0;    // seconds for which it keeps one; 0 when it has no place for it
    engine::Ref<ModelObject> modelObject;
    std::unique_ptr<CharacterShadow> shadow;
    std::unique_ptr<CharacterModuleLookAtIK> lookAt;
    std::unique_ptr<CharacterFootEffect> footEffect;
    std::unique_ptr<CharacterTouchArea> touchArea;
    std::unique_ptr<CharacterRideController> rideController; // null while it has no mount
    engine::Ref<IEffect> combatEffect, questAnnounceEffect;
    engine::Ref<IEffect> effect; // somebody else's

private:
    bool IsPlayer() const { return characterType == CharacterType::Player; }
    void UpdateFieldExecute(float deltaTime);
    void UpdateBattleExecute();
    void UpdateDecision();
    void UpdateDash(float deltaTime);
    void UpdateByType();
    void UpdateMessage();
    void UnloadMessage();

    void SetCollision(CharacterCollisionMaskType type, bool enabled);
    bool HasCollision(CharacterCollisionMaskType type) const;
    void UpdateTransformRotation(float deltaTime);
    void UpdateTransformPosition(float deltaTime);
    void UpdatePosition(engine::Vector3 before, float deltaTime);
    void StopIfBlocked(float deltaTime);
    bool IsBlocked() const { return _lostWay >= 5; } // as far as it runs in a second
    float Fall(float deltaTime);                     // how far up it gets
    bool Land(engine::Vector3& position, float height, float fall, float stepOffset);

    bool IsNowOrNext(CharacterMotionStateType type) const { return motionState == type || nextMotionState == type; }
    bool IsAnimationBlend(CharacterMotionStateType type) const;
    float GetAnimationBlendTime(std::int32_t groupId) const;
    void StopFirstAnimation(std::int32_t groupId);
    void UpdateAnimation();
    void ChangeMotion();
    void ChangeMotionState(CharacterMotionStateType prev, CharacterMotionStateType next);
    void SetFootstepTiming(CharacterMotionStateType type);
    float GetStepBackTime() const;
    void UpdateAnimationEvent(float deltaTime);
    void UpdateResetFace(float deltaTime);

    engine::Ref<engine::SceneObject> _selfObject;
    bool _destroy = false;
    bool _hasMotions = false; // whether its model has a character's motions
    std::int32_t _networkId = 0;
    std::string _displayName, _trophyName;
    bool _activated = false;
    std::shared_ptr<IResource> _messageResource; // its texts while they load
    CommandContainer _commandContainer;
    std::shared_ptr<MoveDecisionBase> _priorityProcess;
    std::unique_ptr<ICharacterBrain> _brainFeature;
    std::unique_ptr<CharacterBrain> _brain;

    engine::Vector3 _nextPosition;
    engine::Vector3 _characterPosition; // where it was when the next position was set
    engine::Vector3 _moveDirection;     // from there, level
    engine::Quaternion _nextRotation, _syncNextRotation;
    bool _syncArrivedNextPosition = true; // false while the rotation of SetSyncNextRotation waits
    float _yAxisSpeed = 0;                // upwards
    bool _gravityFlag = true, _yAxisMoveFlag = false, _useCapsuleCast = false;

    std::int32_t _nextMotionGroupId = 0; // 0 for the usual one
    bool _forcedToMotionRestart = false;
    std::array<std::int32_t, static_cast<std::size_t>(CharacterMotionStateType::Max)> _overrideMotionGroupIds{};
    const AnimationEventData* _currentAnimationEventData = nullptr; // of animationResource
    bool _ignoreMovement = false, _ignoreLookAt = false;            // as the motion says
    bool _oneShotKillFlag = false;
    bool _isBattleDisplay = false; // battle motions were asked for
    float _battleStepBackSpeed = 0;
    float _resetFaceTime = 0;
    enum class FaceReset { None, Asked, Waiting, Due } _faceReset{};

    bool _weaponVisible = true, _visibleMotionWeapon = true, _visibleMotionAccessory = true, _visibleMotionHead = true;

    float _nearestDistance = 0; // to the next position, since it was set
    float _lostWay = 0;         // that it has walked without getting nearer than that
};

} // namespace game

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

// A character on the field or in a battle: a player, NPC, enemy, mount, or an object that can be touched. Other code
// sets its target position and rotation (SetNextPosition, SetNextRotation) and its action (SetNextMotion), which it
// approaches in each Update. Its model is loaded and unloaded depending on the distance. Functions that need a model
// have no effect without one.
//
// Ownership is shared. After Destroy, the object remains as an empty shell until the last reference is released. Code
// that keeps a reference between frames must check IsNullOrDestroy.
class Character {
public:
    static constexpr const char* EquipmentAnimIdleName = "idle1"; // idle animation of weapons and accessories

    // The type determines the character's abilities, such as turning its head.
    explicit Character(engine::SceneObject& selfObject, CharacterType type = CharacterType::Unknown);
    ~Character();

    void Update(float deltaTime); // call this once a frame, while it is active
    void Destroy();               // doesn't destroy its scene object, which the creator owns
    static bool IsNullOrDestroy(const std::shared_ptr<Character>& c) { return !c || c->_destroy || !c->_selfObject; }

    // Identity
    bool IsUser() const { return IsPlayer() || IsPerson() || characterType == CharacterType::FollowingCharacter; }
    bool IsEnemy() const { return characterType == CharacterType::Enemy; }
    bool IsPerson() const { return characterType == CharacterType::Person; }
    bool IsNonPlayer() const { return characterType == CharacterType::NonPlayer; }
    bool IsGimmick() const { return characterType == CharacterType::Gimmick; }
    bool IsHousingGimmick() const { return characterType == CharacterType::HousingGimmick; }
    bool IsPet() const { return characterType == CharacterType::Pet; }
    bool IsMy() const;      // the player's own character, even while controlling the partner
    bool IsPartner() const; // the player's partner
    bool IsLeader() const;  // whether the player controls this character
    bool IsFollowingCharacter() const;
    bool IsRaid() const { return limitedTick != 0; }
    std::int32_t NetworkId() const { return _networkId; }
    void SetNetworkId(std::int32_t id) { _networkId = id; }
    GenderType GetGender() const;
    void CreateDisplayName(std::string name) { _displayName = std::move(name); }
    const std::string& GetDisplayName() const { return _displayName; }
    void SetTrophyName(std::string name) { _trophyName = std::move(name); }
    const std::string& GetTrophyName() const { return _trophyName; }

    // State
    void SetField();
    void SetBattle();
    void InitBattleContext(); // for battles; keeps an existing context
    bool IsBattle() const {
        return state >= CharacterStateId::LoadBattleModel && state <= CharacterStateId::BattleResultDead;
    }
    bool IsBusy() const { return IsRideAttached(); }
    bool IsRideAttached() const;
    bool IsRiding() const;
    bool IsValidSymbolEncounter(const UserData& userData) const; // whether touching the character starts a battle
    bool CanActivate() const { return scriptId != 0 && !_activated; }
    void Activated() { _activated = true; } // call this when the character's script starts
    void Deactivated() { _activated = false; }

    // Position and rotation. The setters take effect immediately.
    engine::Transform& GetTransform() const { return _selfObject->GetTransform(); }
    engine::Vector3 GetPosition() const { return GetTransform().GetLocalPosition(); }
    void SetPosition(engine::Vector3 position); // also stops its movement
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
    engine::Vector3 GetHeadPosition() const;        // without a model, one unit above the ground
    engine::Transform& GetHitBoneTransform() const; // where hits are displayed
    engine::Vector3 GetHitBonePosition() const { return GetHitBoneTransform().GetPosition(); }
    bool ContainsTouchArea(engine::Vector2 point) const; // in screen coordinates

    // Movement (CharacterMovement.cpp). The character walks and turns towards its target at the speed of its motion.
    void SetNextPosition(engine::Vector3 position);
    engine::Vector3 GetNextPosition() const { return _nextPosition; }
    void SetNextRotation(engine::Quaternion rotation) { _nextRotation = rotation; }
    engine::Quaternion GetNextRotation() const { return _nextRotation; }
    void SetNextRotation(engine::Vector3 direction); // ignores the vertical component
    void InputNextStatus(engine::Vector3 position, engine::Quaternion rotation);
    void SetSyncNextRotation(engine::Quaternion rotation); // applied on arrival; only for other players' characters
    bool IsArrivedNextPosition() const;                    // the character arrives with its next step, or is blocked
    bool IsArrivedNextPositionIncludeYAxis(float deltaTime) const;
    bool IsArrivedPosition(engine::Vector3 point, float distance) const; // ignores the height
    bool IsArrivedNextRotation() const;
    float GetMoveSpeed(float deltaTime) const; // distance covered in that time
    void BeginFieldJump() { BeginSkillScriptJump(5, true); }
    void BeginSkillScriptJump(float speed, bool gravity);
    void SetGravityFlag(bool gravity) { _gravityFlag = gravity; }
    bool IsGravityFlag() const { return _gravityFlag; }
    void SetYAxisMoveFlag(bool follow) { _yAxisMoveFlag = follow; } // whether the character also moves vertically
    void SetGroundCollisionEnabled(bool enabled) { SetCollision(CharacterCollisionMaskType::Ground, enabled); }
    void SetWallCollisionEnabled(bool enabled) { SetCollision(CharacterCollisionMaskType::Wall, enabled); }
    bool IsGroundCollisionEnabled() const { return HasCollision(CharacterCollisionMaskType::Ground); }
    bool IsWallCollisionEnabled() const { return HasCollision(CharacterCollisionMaskType::Wall); }
    void SetUseCapsuleCast(bool use) { _useCapsuleCast = use; } // whether walls block the whole body, as in houses
    // Returns the end position of a step that slides along walls. Long steps are split, because a corner would
    // otherwise block the whole step.
    engine::Vector3 SlideAlongWalls(engine::Vector3 from, engine::Vector3 to, bool isGrounded = true) const;
    void UpdateMove(float deltaTime);

    // Motions (CharacterMotion.cpp). A motion requested by SetNextMotion() starts in the next UpdateMove().
    void SetNextMotion(CharacterMotionStateType type) { SetNextMotion(type, GetMotionGroupId(type)); }
    void SetNextMotion(CharacterMotionStateType type, std::int32_t groupId, bool force = false);
    void SetIdle(); // also ends auto-run
    void SetFieldMotion();
    void SetOverrideMotion(CharacterMotionStateType type, std::int32_t groupId); // 0 restores the default
    std::int32_t GetMotionGroupId(CharacterMotionStateType type) const;
    void AddNextPlayMotionGroupId(std::int32_t id); // queues the motion after the current attack, emotion or action
    bool PlayEmotion(std::int32_t groupId);         // false if not possible at the moment
    void PlayActionEventEmotion(std::int32_t groupId);
    void PlayFishing(std::int32_t groupId); // the group ANIM_COMMON_IDLE ends the fishing motions
    bool CanEmotion() const;
    bool CanActionEvent() const { return CanEmotion(); }
    void RequestResetFace(float blendTime = 0.4f);
    void ResetFace();
    void SetOneShotKill(bool enabled);
    void PlayAnimationByNameWithBlendTime(std::string_view name, float blendTime); // keeps the motion state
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
    bool IsLookAtForMotion() const; // whether its head may follow a target
    bool IsLookAtBlend() const;     // if false, only the motion moves its head

    // Motion files; see CharacterAnimationResource.
    void SetMotionPath(std::string path) { motionPath = std::move(path); }
    void LoadBattleMotion(std::int32_t categoryType, const std::string& categoryName);
    void ApplyBattleMotion();
    void DestroyBattleMotion(); // releases the motions of the weapon type
    void ApplyCommonMotion();
    void ApplyAnimationGroup();
    void ApplyMapActionMotion();
    void ApplyPetCommonMotion();
    void DestroyPetCommonMotion();
    bool IsMotionReady() const;

    // Model
    void InitModel(ModelObject& model);        // takes ownership
    void InitGimmickModel(ModelObject& model); // for models without a character's motions
    void DestroyModel();                       // a new model can be loaded later
    bool IsModelReady() const;
    bool IsModelAndMotionReady() const { return IsModelReady() && IsMotionReady(); }
    AnimationSystem* GetAnimation() const; // null if there is no model, or if it has no character motions
    void SetVisible(bool visible);
    bool IsVisible() const;
    void SetActiveModel(bool active);
    bool IsActiveModel() const;
    void SetActive(bool active); // whether the character and its model are updated
    void DrawWeapon() { SetWeaponVisible(true); }
    void SheatheWeapon(bool visible);
    void SetWeaponVisible(bool visible);
    bool IsWeaponVisible() const { return _weaponVisible; }
    void SetHeadVisible(bool visible); // shows or hides the item on its head
    // The player's settings only hide items of the player's own characters.
    static bool IsWeaponVisibleByConfig(const Character& c, VisibleWeaponType type);
    static bool IsHeadVisibleByConfig(const Character& c, VisibleHeadAccessoryType type);
    // Functions that turn the idle animations of the character's items on or off. Those with "ByConfig" apply the
    // player's settings, which only affect players and their partners.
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
    void SetFootEffectEnabled(bool enabled); // enables the effects of the character's steps, or of its mount's
    void CreateLookAtIK();
    void DestroyLookAtIK();
    void CreateFootEffect();
    void DestroyFootEffect();
    void DestroyCombatEffect();
    void DestroyQuestAnnounceEffect();

    // Messages
    void SetScriptPath(std::string path) { scriptPath = std::move(path); }
    bool HasMessage() const { return !scriptPath.empty(); }
    void LoadMessage();
    bool IsMessageReady() const;

    // Hit points are clamped to the range from 0 to the maximum.
    void SetHitPoint(std::int32_t value);
    void AddHitPoint(std::int32_t value);
    bool IsHitPointEmpty() const { return hitPoint < 1; }
    std::int32_t GetHitPointPercentage() const;
    void RefreshParameter(); // sets the hit points to those in `characterStatus`, or to the maximum if it is null

    // Movement decisions in the field: a MoveDecisionBase has priority over a brain. In battle, only the leader's
    // decision is used.
    void SetPriorityProcess(std::shared_ptr<MoveDecisionBase> decision);
    const std::shared_ptr<MoveDecisionBase>& GetPriorityProcess() const { return _priorityProcess; }
    void SetBrain(std::unique_ptr<ICharacterBrain> brain);
    void StartMoveRamble(float range); // walks around within this range, unless it already has a brain
    // An AI graph has priority over any other brain, even while disabled. Returns false if the graph is invalid.
    bool CreatePartnerBrain(std::span<const std::uint8_t> graph, const AIField& field);
    void SetBrainRootNode();
    void SetBrainEnabled(bool enabled);
    CharacterBrain* GetBrain() const { return _brain.get(); } // null without an AI graph

    // Commands that affect this character. Before you add one, remove those with the same tag.
    void AddCommand(const std::shared_ptr<ICommand>& command, CharacterCommandTag tag);
    void RemoveCommandByTag(CharacterCommandTag tag);

    CharacterType characterType;
    CharacterStateId state = CharacterStateId::None;
    CharacterSetting characterSetting;
    std::shared_ptr<ICharacterAvatarData> avatarData; // appearance
    std::shared_ptr<CharacterStatus> characterStatus; // only for the player's own characters
    std::int32_t hitPoint = 0, maxHitPoint = 0, level = 0;
    std::int32_t partyId = 0;           // ID of the character's party; 0 if none
    std::int32_t parentCharacterId = 0; // ID of the character that this one follows, or of a mount's rider; 0: none
    std::int32_t voiceType = 0;

    // In the field
    bool isActive = true;
    bool isAutoRun = false; // runs in the direction of the camera
    bool isGm = false;
    bool isNpcPc = false;      // an NPC that is displayed like a player
    bool isNpcPcModel = false; // an NPC whose model is assembled like a player's
    bool isActionEvent = false;
    bool displayNameVisible = true, talkEnabled = true;
    std::int32_t scriptId = 0; // ID of the script that an interaction or a map trigger starts; 0: none
    std::string scriptPath;    // path of the file with the character's messages
    std::unique_ptr<Message> message;
    QuestOutsideOption outsideOption = QuestOutsideOption::None;
    MiniMapIconType minimapIcon = MiniMapIconType::None;
    std::int64_t limitedTick = 0;                               // UTC ticks when a raid enemy disappears; 0 for others
    engine::Vector3 centerPostion;                              // home position
    CharacterLayerMask bodyHitLayer = CharacterLayerMask::None; // characters that can push this one
    float bodyWeight = 0;
    float bodySize = 0.35f; // radius

    // Battle
    std::int32_t eventBattleId = 0;
    bool ableToEnterBattle = false;
    float encountDistance = 2;
    bool inBattleForSymbol = false; // the server reports that the character is in a battle
    bool isDead = false;
    bool skillScriptExecute = false;
    std::unique_ptr<CharacterBattleContext> battleContext; // null outside of battles

    // Movement
    float anyMoveSpeed = 0; // if not 0, overrides all other speeds
    float moveSpeedRate = 1;
    float moveElapsedTime = 0; // seconds since the character started to run
    float rotateSlerpRatio = 10;
    bool isInterpolateRotation = true;
    CharacterCollisionMaskType collisionMaskType = CharacterCollisionMaskType::None;
    engine::Vector3 groundNormal = engine::Vector3::Up(); // up while in the air

    // Motions
    CharacterMotionStateType motionState = CharacterMotionStateType::Idle;
    CharacterMotionStateType nextMotionState = CharacterMotionStateType::Idle;
    std::string motionPath; // folder of the motion files, with a trailing slash
    std::int32_t weaponMotionCategoryType = 0;
    std::string weaponMotionCategoryName; // "_" and the weapon category, while battle motions are loaded
    CharacterAnimationResource animationResource;
    std::unique_ptr<AnimationPlayableGraph> animPlayableGraph; // for mounts and riders

    // Model and related objects
    bool useModelObject = true; // false if the character must not have a model
    float modelLifeTime = 0;    // seconds until an unneeded model is unloaded; 0: no model loaded or loading
    engine::Ref<ModelObject> modelObject;
    std::unique_ptr<CharacterShadow> shadow;
    std::unique_ptr<CharacterModuleLookAtIK> lookAt;
    std::unique_ptr<CharacterFootEffect> footEffect;
    std::unique_ptr<CharacterTouchArea> touchArea;
    std::unique_ptr<CharacterRideController> rideController; // null without a mount
    engine::Ref<IEffect> combatEffect, questAnnounceEffect;
    engine::Ref<IEffect> effect; // healing effect, which destroys itself after playing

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
    bool IsBlocked() const { return _lostWay >= 5; } // 5 units: the distance that a character runs in a second
    float Fall(float deltaTime);                     // returns the vertical movement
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
    bool _hasMotions = false; // false for models set by InitGimmickModel()
    std::int32_t _networkId = 0;
    std::string _displayName, _trophyName;
    bool _activated = false;
    std::shared_ptr<IResource> _messageResource; // message file, while loading
    CommandContainer _commandContainer;
    std::shared_ptr<MoveDecisionBase> _priorityProcess;
    std::unique_ptr<ICharacterBrain> _brainFeature;
    std::unique_ptr<CharacterBrain> _brain;

    engine::Vector3 _nextPosition;
    engine::Vector3 _characterPosition; // position when the next position was set
    engine::Vector3 _moveDirection;     // horizontal direction of the movement
    engine::Quaternion _nextRotation, _syncNextRotation;
    bool _syncArrivedNextPosition = true; // false while a rotation of SetSyncNextRotation is pending
    float _yAxisSpeed = 0;                // positive is upwards
    bool _gravityFlag = true, _yAxisMoveFlag = false, _useCapsuleCast = false;

    std::int32_t _nextMotionGroupId = 0; // 0 for the default
    bool _forcedToMotionRestart = false;
    std::array<std::int32_t, static_cast<std::size_t>(CharacterMotionStateType::Max)> _overrideMotionGroupIds{};
    const AnimationEventData* _currentAnimationEventData = nullptr; // owned by animationResource
    bool _ignoreMovement = false, _ignoreLookAt = false;            // set by events of the motion
    bool _oneShotKillFlag = false;
    bool _isBattleDisplay = false; // true from LoadBattleMotion() until SetField()
    float _battleStepBackSpeed = 0;
    float _resetFaceTime = 0;
    enum class FaceReset { None, Asked, Waiting, Due } _faceReset{};

    bool _weaponVisible = true, _visibleMotionWeapon = true, _visibleMotionAccessory = true, _visibleMotionHead = true;

    float _nearestDistance = 0; // smallest distance to the next position so far
    float _lostWay = 0;         // distance covered without getting nearer than _nearestDistance
};

} // namespace game

/*
 * Runs a character frame by frame and manages what belongs to it. Update chooses by state who
 * decides about the movement, then lets the character move and runs its commands. In the field, a
 * decision or brain sets the target and motion, and the later steps adjust and carry them out.
 * Settings for weapons and item animations are stored apart from the model, so that they can be
 * applied again when it is shown or activated. The model can come and go during the character's
 * life, whereas Destroy ends it and leaves a shell.
 */
#include "character/runtime/Character.h"

#include "app/GlobalData.h"
#include "camera/CameraManager.h"
#include "character/ai/CharacterBrain.h"
#include "character/animation/AnimationPlayableGraph.h"
#include "character/avatar/CharacterAvatarData.h"
#include "character/model/ModelObject.h"
#include "character/runtime/CharacterBattleContext.h"
#include "character/runtime/CharacterBrain2.h"
#include "character/runtime/CharacterFootEffect.h"
#include "character/runtime/CharacterModuleLookAtIK.h"
#include "character/runtime/CharacterRideController.h"
#include "character/runtime/CharacterShadowManager.h"
#include "character/runtime/CharacterTouchArea.h"
#include "character/runtime/MoveDecisionBase.h"
#include "core/command/ICommand.h"
#include "core/const/ConfigTypes.h"
#include "core/message/Message.h"
#include "core/resource/ResourceManager.h"
#include "core/stream/ByteArrayInputStream.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"
#include "platform/math/MathHelper.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using MotionState = CharacterMotionStateType;

constexpr float kRunTimeUntilDash = 2; // seconds

// The reference is cleared as well, so that the character doesn't keep pointing to an effect that
// has ended.
void EndEffect(engine::Ref<IEffect>& effect) {
    EffectManager::DestroyEffect(effect.Get());
    effect = nullptr;
}

void MoveByItself(ModelObject& attachment, bool moves) {
    if (moves)
        attachment.GetAnimation().Play(Character::EquipmentAnimIdleName);
    else
        attachment.GetAnimation().Stop(Character::EquipmentAnimIdleName);
}

} // namespace

Character::Character(engine::SceneObject& selfObject, CharacterType type)
    : characterType(type), _selfObject(selfObject) {
    // Makes the current place the movement target too. Otherwise a new character would have a
    // target that has nothing to do with where it stands.
    SetPosition(GetPosition());
    _nextRotation = GetRotation();
    SetFieldMotion();
    if (IsUser() || IsNonPlayer() || IsEnemy()) {
        CreateLookAtIK();
        collisionMaskType = CharacterCollisionMaskType::Ground;
    }
    if (IsPlayer()) {
        // The effect has to exist before the next line applies the player's setting to it.
        CreateFootEffect();
        footEffect->SetFootEffectEnabled(GlobalData::saveData->configData.IsFootEffectEnabled());
        bodyHitLayer = CharacterLayerMask::NonPlayer;
    }
    if (characterType == CharacterType::FollowingCharacter)
        touchArea = std::make_unique<CharacterTouchArea>(*this);
    // This must come after the block that sets Ground, because it replaces that value. Persons,
    // NPCs and enemies keep Ground alone.
    if (IsPlayer() || characterType == CharacterType::FollowingCharacter)
        collisionMaskType = CharacterCollisionMaskType::GroundAndWall;
}

Character::~Character() = default;

// Update

void Character::Update(float deltaTime) {
    switch (state) {
        // The character can still walk while its battle model and motions are loading.
        case CharacterStateId::LoadBattleModel:
        case CharacterStateId::LoadBattleMotion:
            UpdateMove(deltaTime);
            break;
        case CharacterStateId::BattleReady:
        case CharacterStateId::Battle:
            UpdateBattleExecute();
            // Once there is a context, it is updated in place of UpdateMove. Until then the
            // character moves as usual.
            if (battleContext)
                battleContext->Update(deltaTime);
            else
                UpdateMove(deltaTime);
            break;
        case CharacterStateId::Field:
            UpdateFieldExecute(deltaTime);
            break;
        case CharacterStateId::None:
        case CharacterStateId::BattleResultDead:
        case CharacterStateId::Script:
            break;
    }
    // Commands run in every state, including those that skip movement above.
    _commandContainer.Update();
    if (IsNonPlayer() || IsGimmick())
        UpdateMessage();
}

void Character::UpdateFieldExecute(float deltaTime) {
    // Exactly one source decides per frame, and it goes first, since the steps below work with the
    // target and motion that it sets. UpdateDash has to precede UpdateMove, which starts the
    // requested motion. UpdateByType comes after it, to see whether the character has arrived.
    if (_priorityProcess)
        UpdateDecision();
    else if (_brain)
        _brain->Update(deltaTime);
    else if (_brainFeature)
        _brainFeature->Update(deltaTime);
    StopIfBlocked(deltaTime);
    UpdateDash(deltaTime);
    UpdateMove(deltaTime);
    if (touchArea)
        touchArea->Update();
    UpdateByType();
    if (lookAt)
        lookAt->Update(deltaTime);
    if (footEffect)
        footEffect->UpdateFootEffect(deltaTime);
}

void Character::UpdateBattleExecute() {
    if (_priorityProcess && IsLeader())
        UpdateDecision();
}

void Character::UpdateDecision() {
    // This copy shares ownership, so the decision stays alive until its Update returns, even if
    // the member has been replaced meanwhile.
    const std::shared_ptr<MoveDecisionBase> decision = _priorityProcess; // it may replace itself in Update
    // A result of false ends the decision. The comparison spares a successor: if A installs B
    // during its Update and returns false, B stays.
    if (!decision->Update() && _priorityProcess == decision)
        SetPriorityProcess(nullptr);
}

void Character::UpdateDash(float deltaTime) {
    const bool runs = nextMotionState == MotionState::Run || nextMotionState == MotionState::Dash;
    // An action event neither resets the time nor leads to a dash, so a run that continues after
    // it keeps the time gathered so far.
    if (!runs && nextMotionState != MotionState::ActionEvent) {
        moveElapsedTime = 0;
        return;
    }
    moveElapsedTime += deltaTime;
    const bool looksThroughEyes =
        CameraManager::VRModeEnabled && (IsPlayer() || characterType == CharacterType::FollowingCharacter);
    // At 0.5 seconds per frame, the fourth frame reaches 2 and turns Run into Dash. The test still
    // holds afterwards, so a brain that requests Run in each frame gets Dash every time.
    if (runs && moveElapsedTime >= kRunTimeUntilDash && !looksThroughEyes)
        SetNextMotion(MotionState::Dash);
}

void Character::UpdateByType() {
    // Limited to the motions of moving, so that an enemy that stands at its target can finish any
    // other motion.
    if (IsEnemy() && IsArrivedNextPosition() &&
        (motionState == MotionState::Walk || motionState == MotionState::Run || motionState == MotionState::Dash))
        SetNextMotion(MotionState::Idle);
    if (IsPerson()) {
        const bool isCarried = IsRiding() && !rideController->mainRider;
        if (IsArrivedNextPosition() && !isActionEvent && !IsFishing() && !isCarried) {
            // The exchange lets the pending rotation through once. Later frames find true and
            // leave alone any rotation that was set since.
            if (!std::exchange(_syncArrivedNextPosition, true))
                _nextRotation = _syncNextRotation;
            // An emotion is played while standing still, so arrival must not cut it off.
            if (!IsEmotion())
                SetNextMotion(MotionState::Idle);
        }
        // The model should be active exactly when the character isn't in a battle, so equal values
        // mean that it has to change. An active model with inBattleForSymbol true is turned off;
        // in the next frame the values differ and nothing happens. isActive stays as it is.
        if (modelObject && IsActiveModel() == inBattleForSymbol)
            SetActiveModel(!inBattleForSymbol);
    }
    // This runs before lookAt is updated, so the head has no character as its target in that
    // update.
    if (IsPlayer() && !CameraManager::SolidModeEnabled && lookAt)
        lookAt->SetLookAtCharacter(nullptr);
}

// The decision is finalized while the model still exists. The mount is removed before
// DestroyModel, which then skips its own handling of it. _destroy is set last and makes
// IsNullOrDestroy true for everyone who still holds a reference.
void Character::Destroy() {
    battleContext.reset();
    SetPriorityProcess(nullptr);
    if (rideController)
        rideController->Destroy();
    rideController.reset();
    DestroyCombatEffect();
    DestroyQuestAnnounceEffect();
    DestroyModel();
    DestroyFootEffect();
    UnloadMessage();
    message.reset();
    _destroy = true;
}

// Identity

bool Character::IsMy() const { return IsUser() && _networkId == GlobalData::saveData->GetPlayer().id; }
// IsUser comes first so that an NPC or enemy with the same number isn't taken for one of these.
// The IDs are read from the save data on each call, so nothing has to be updated here when they
// change.
bool Character::IsPartner() const { return IsUser() && _networkId == GlobalData::saveData->GetPartner().id; }
bool Character::IsLeader() const { return IsUser() && _networkId == GlobalData::saveData->GetLeader().id; }
bool Character::IsFollowingCharacter() const {
    return IsUser() && _networkId == GlobalData::saveData->GetFollowingCharacter().id;
}

GenderType Character::GetGender() const { return avatarData ? avatarData->GetGender() : GenderType::Male; }

void Character::SetField() {
    state = CharacterStateId::Field;
    _isBattleDisplay = false;
    SetFieldMotion();
}

// Only starts the change to battle. The context is made separately by InitBattleContext, and the
// later states are set from outside.
void Character::SetBattle() {
    state = CharacterStateId::LoadBattleModel;
    SetFieldMotion();
    isAutoRun = false;
    collisionMaskType = CharacterCollisionMaskType::GroundAndWall;
}

void Character::InitBattleContext() {
    if (!battleContext)
        battleContext = std::make_unique<CharacterBattleContext>(*this);
}

bool Character::IsRideAttached() const { return rideController && rideController->IsRideAttached(); }
bool Character::IsRiding() const { return rideController && rideController->IsRiding(); }

bool Character::IsValidSymbolEncounter(const UserData& userData) const {
    // A character that is already in a battle can still be joined, except in solo mode.
    return ableToEnterBattle && !(inBattleForSymbol && userData.IsSoloMode());
}

// Position and rotation

void Character::SetPosition(engine::Vector3 position) {
    GetTransform().SetLocalPosition(position);
    // Comes after the transform is set, because the start of a movement is recorded together with
    // its target.
    SetNextPosition(position);
}

void Character::SetRotation(engine::Quaternion rotation) {
    GetTransform().SetLocalRotation(rotation);
    // Without this, the character would turn back towards its previous target.
    _nextRotation = rotation;
}

void Character::SetScale(float scale) {
    GetTransform().SetLocalScale(engine::Vector3::One() * scale);
    if (modelObject)
        modelObject->SetScaleChanged();
}

engine::Vector3 Character::GetHeadPosition() const {
    return modelObject ? modelObject->GetHeadPosition() : GetPosition() + engine::Vector3::Up();
}

engine::Transform& Character::GetHitBoneTransform() const {
    const CoordinateData* coordinate = avatarData ? avatarData->GetCoordinate() : nullptr;
    // With a coordinate, its named bone is used, otherwise the first spine bone. If there is no
    // model or no such bone, the character's own transform stands in, so callers get a valid
    // reference in each case.
    engine::Transform* bone = !modelObject ? nullptr
                              : coordinate ? modelObject->GetBone(coordinate->hitBoneName)
                                           : modelObject->GetSpine1Bone();
    return bone ? *bone : GetTransform();
}

bool Character::ContainsTouchArea(engine::Vector2 point) const { return touchArea && touchArea->Contains(point); }

// Model

void Character::InitModel(ModelObject& model) {
    modelObject = model;
    _hasMotions = true;
    model.GetAnimation().SetCullingType(AnimationCullingMode::AlwaysAnimate);
    // The constructor may create lookAt long before there is a model, so the part that needs one
    // is done here.
    if (lookAt)
        lookAt->InitLookAtLocator();
}

void Character::InitGimmickModel(ModelObject& model) {
    modelObject = model;
    // Makes GetAnimation return null although the model is ready, which keeps character motions
    // away from it.
    _hasMotions = false;
}

void Character::DestroyModel() {
    // Moving it out empties the member before Destroy runs, so nothing called from there finds a
    // shadow that is being destroyed. The object itself is freed at the end of this statement.
    if (const auto lent = std::move(shadow))
        lent->Destroy();
    // The mount is detached while both models still exist, and then loses its own model too.
    if (rideController) {
        rideController->DetachRide();
        if (rideController->avatar)
            rideController->avatar->DestroyModel();
    }
    DestroyAnimPlayableList();
    if (modelObject) {
        modelObject->DestroyMaterials();
        modelObject->GetObject().DestroyImmediate();
    }
    // Points into animationResource, so it must be cleared before that is destroyed.
    _currentAnimationEventData = nullptr;
    animationResource.Destroy();
    modelLifeTime = 0;
}

bool Character::IsModelReady() const { return static_cast<bool>(modelObject); }

AnimationSystem* Character::GetAnimation() const {
    return _hasMotions && modelObject ? &modelObject->GetAnimation() : nullptr;
}

void Character::SetVisible(bool visible) {
    if (shadow)
        shadow->SetVisible(visible && !IsRideAttached());
    if (modelObject) {
        modelObject->SetVisible(visible);
        // The visibility of the hands depends on that of the model, so it is worked out again. A
        // weapon that was hidden before stays hidden.
        if (visible)
            SetWeaponVisible(_weaponVisible);
    }
    if (IsRideAttached())
        rideController->SetVisible(visible);
}

bool Character::IsVisible() const { return modelObject && modelObject->IsVisible(); }

void Character::SetActiveModel(bool active) {
    if (shadow)
        shadow->SetVisible(active);
    if (modelObject) {
        modelObject->SetActive(active);
        if (active) {
            // Applies the stored wishes again, including those that arrived while there was no
            // model.
            SetVisibleMotionWeapon(_visibleMotionWeapon);
            SetVisibleMotionAccessory(_visibleMotionAccessory);
            SetVisibleMotionHead(_visibleMotionHead);
        }
    }
    if (IsRideAttached() && rideController->IsEnabled() != active)
        rideController->SetEnabled(active);
}

bool Character::IsActiveModel() const { return modelObject && modelObject->GetObject().IsActive(); }

void Character::SetActive(bool active) {
    SetActiveModel(active);
    // Unlike SetActiveModel, this also takes the character itself out of play: PlaceBeside, for
    // example, ignores those that aren't active.
    isActive = active;
    if (questAnnounceEffect)
        questAnnounceEffect->SetEnabled(active);
}

void Character::SheatheWeapon(bool visible) {
    if (modelObject)
        for (const std::int32_t hand : {0, 1})
            modelObject->AttachWeapon(hand, ModelWeaponData::AttachType::FieldSheathe);
    SetWeaponVisible(visible);
}

void Character::SetWeaponVisible(bool visible) {
    // Stored even without a model, for the next SetVisible(true).
    _weaponVisible = visible;
    if (!modelObject)
        return;
    modelObject->SetWeaponVisible(visible);
    for (const BodyPartsType hand : {BodyPartsType::RightHand, BodyPartsType::LeftHand})
        modelObject->SetBodyPartsVisible(hand, visible && modelObject->IsVisible());
}

void Character::SetHeadVisible(bool visible) {
    if (modelObject && modelObject->GetHeadAccessory().model)
        modelObject->GetHeadAccessory().model->SetVisible(visible);
}

bool Character::IsWeaponVisibleByConfig(const Character& c, VisibleWeaponType type) {
    switch (type) {
        case VisibleWeaponType::Visible:
            return true;
        case VisibleWeaponType::VisiblePlayer:
            return !c.IsPartner();
        case VisibleWeaponType::VisiblePartner:
            return !c.IsMy();
        // Hides the weapons of both the player and the partner. Those of all others are shown
        // whatever the setting.
        default:
            return !c.IsMy() && !c.IsPartner();
    }
}

bool Character::IsHeadVisibleByConfig(const Character& c, VisibleHeadAccessoryType type) {
    // The cast relies on both enums using the same numbers for the same choices. A change to one
    // needs the same change to the other.
    return IsWeaponVisibleByConfig(c, static_cast<VisibleWeaponType>(type));
}

void Character::SetVisibleMotionWeapon(bool moves) {
    // Stored before the early return, so a hidden weapon keeps the wish. It takes effect when this
    // is called again with the weapon visible, as SetActiveModel does.
    _visibleMotionWeapon = moves;
    if (!modelObject || !_weaponVisible)
        return;
    for (const ModelWeaponData& weapon : modelObject->GetWeapons())
        if (weapon.model)
            MoveByItself(*weapon.model, moves);
}

void Character::SetVisibleMotionAccessory(bool moves) {
    _visibleMotionAccessory = moves;
    if (!modelObject)
        return;
    for (const ModelAccessoryData& accessory : modelObject->GetAccessorys())
        if (accessory.model && accessory.model->IsVisible())
            MoveByItself(*accessory.model, moves);
}

void Character::SetVisibleMotionHead(bool moves) {
    _visibleMotionHead = moves;
    if (!modelObject)
        return;
    if (const auto head = modelObject->GetHeadAccessory().model; head && head->IsVisible())
        MoveByItself(*head, moves);
}

void Character::SetVisibleMotionWeaponByConfig(VisibleMotionWeaponType type) {
    using Type = VisibleMotionWeaponType;
    // VisibleParty includes only the player's own character and the partner. Any value other than
    // these two turns the animation off, and characters that aren't users are left unchanged.
    if (IsUser())
        SetVisibleMotionWeapon(type == Type::Visible || (type == Type::VisibleParty && (IsMy() || IsPartner())));
}

void Character::SetVisibleMotionAccessoryByConfig(VisibleMotionAccessoryType type) {
    using Type = VisibleMotionAccessoryType;
    if (IsUser())
        SetVisibleMotionAccessory(type == Type::Visible || (type == Type::VisibleParty && (IsMy() || IsPartner())));
}

void Character::SetVisibleMotionHeadByConfig(VisibleMotionHeadType type) {
    using Type = VisibleMotionHeadType;
    if (IsUser())
        SetVisibleMotionHead(type == Type::Visible || (type == Type::VisibleParty && (IsMy() || IsPartner())));
}

void Character::SetLookAtEnabled(bool enabled) {
    if (lookAt)
        lookAt->Enable = enabled;
}

void Character::SetFootEffectEnabled(bool enabled) {
    const bool rides = IsRideAttached();
    if (rides)
        rideController->SetFootEffectEnabled(enabled);
    // A rider's own feet leave no effects; while riding, only those of the mount can be on.
    if (footEffect)
        footEffect->SetFootEffectEnabled(enabled && !rides);
}

void Character::CreateLookAtIK() { lookAt = std::make_unique<CharacterModuleLookAtIK>(*this, true); }
void Character::DestroyLookAtIK() { lookAt.reset(); }
void Character::CreateFootEffect() { footEffect = std::make_unique<CharacterFootEffect>(*this); }
void Character::DestroyFootEffect() { footEffect.reset(); }
void Character::DestroyCombatEffect() { EndEffect(combatEffect); }
void Character::DestroyQuestAnnounceEffect() { EndEffect(questAnnounceEffect); }

// Messages

void Character::LoadMessage() {
    if (!HasMessage())
        return;
    // Drops a file that is still loading, so a second call, such as after a change of language,
    // starts afresh. UpdateMessage picks up the result in a later frame.
    UnloadMessage();
    _messageResource = ResourceManager::Load(GlobalData::saveData->GetLanguagePath("messages/", scriptPath + ".msg"));
}

void Character::UnloadMessage() { ResourceManager::UnloadImmidiate(std::exchange(_messageResource, nullptr)); }

void Character::UpdateMessage() {
    // Checked in each frame until the file is there. After that the resource is null, and this
    // returns at once.
    if (!_messageResource || !_messageResource->IsReady())
        return;
    message = std::make_unique<Message>();
    try {
        message->Load(_messageResource->GetResource().get());
    } catch (const OutOfRangeError&) {
        // Data that leads to reading out of range is given up here instead of letting the
        // exception end the update. The file is released below in either case, so it isn't tried
        // again in the next frame.
        message->Unload();
    }
    UnloadMessage();
}

bool Character::IsMessageReady() const { return message && message->IsReady(); }

// Hit points

void Character::SetHitPoint(std::int32_t value) {
    // With a maximum of 100, 130 becomes 100 and -20 becomes 0. A negative maximum counts as 0,
    // because std::clamp requires an upper limit that isn't below the lower one.
    hitPoint = std::clamp(value, 0, std::max(maxHitPoint, 0));
    if (characterStatus)
        characterStatus->hitPoint = hitPoint;
}

// Damage is a negative value: 30 hit points and -50 give -20, which ends up as 0.
void Character::AddHitPoint(std::int32_t value) { SetHitPoint(MathHelper::SafeAdd(hitPoint, value)); }
std::int32_t Character::GetHitPointPercentage() const { return MathHelper::Percent(hitPoint, maxHitPoint); }
// The opposite direction of SetHitPoint, which writes to the status: here the status is the
// source.
void Character::RefreshParameter() { hitPoint = characterStatus ? characterStatus->hitPoint : maxHitPoint; }

// Decisions and commands

void Character::SetPriorityProcess(std::shared_ptr<MoveDecisionBase> decision) {
    // The old decision is finalized before the new one is initialized, so its cleanup can't undo
    // the new setup. During both calls the character has no decision, as the member is set only at
    // the end.
    if (const auto last = std::exchange(_priorityProcess, nullptr))
        last->Finalization();
    if (decision)
        decision->Initialization();
    _priorityProcess = std::move(decision);
}

void Character::SetBrain(std::unique_ptr<ICharacterBrain> brain) { _brainFeature = std::move(brain); }
void Character::StartMoveRamble(float range) {
    // Looks only at _brainFeature. If there is an AI graph as well, the new brain is kept but
    // isn't updated.
    if (!_brainFeature)
        _brainFeature = std::make_unique<CharacterBrain2>(*this, range);
}

bool Character::CreatePartnerBrain(std::span<const std::uint8_t> graph, const AIField& field) {
    // Replaces any earlier graph along with its progress.
    _brain = std::make_unique<CharacterBrain>(*this, field);
    return _brain->Create(graph);
}
void Character::SetBrainRootNode() {
    if (_brain)
        _brain->SetRootNode();
}
void Character::SetBrainEnabled(bool enabled) {
    if (_brain)
        _brain->enabled = enabled;
}

void Character::AddCommand(const std::shared_ptr<ICommand>& command, CharacterCommandTag tag) {
    // The tag must be set first, since RemoveCommandByTag finds the command by this number.
    command->SetTag(static_cast<std::int32_t>(tag));
    _commandContainer.Add(command);
}

void Character::RemoveCommandByTag(CharacterCommandTag tag) {
    _commandContainer.RemoveByTag(static_cast<std::int32_t>(tag));
}

} // namespace game

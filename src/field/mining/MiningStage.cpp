/*
 * Directs the characters, the camera and the tool at the rock. The constructor switches to the
 * mining camera and input and sends the characters walking, and UpdateArrival turns them once they
 * stop or time runs out. StartDig then gives the leader a looping action, UpdateDig times the
 * sparks and ends that action, and PlayResult and EndDig finish the attempt, after which StartDig
 * can begin another. Walking and digging both run as action events of the field, which IsActing
 * observes.
 */
#include "field/mining/MiningStage.h"

#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "camera/activity/CameraMining.h"
#include "character/input/CharacterInput.h"
#include "character/runtime/Character.h"
#include "core/const/AnimationGroupConstant.h"
#include "core/const/ContentConstants.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/master/activity/MasterMiningData.h"
#include "data/master/map/MasterMapActionEventData.h"
#include "engine/app/Time.h"
#include "engine/math/Matrix.h"
#include "field/FieldMain.h"

#include <utility>

namespace game {
namespace {

using engine::Quaternion;
using engine::Vector3;
using MiningMotion = AnimationGroupConstant;

// Both sparks must come before `kDigTime`: once UpdateDig has returned false, it is not called
// again, and a later spark would be lost.
constexpr float kFirstSpark = 1.5f, kLastSpark = 2.7f, kDigTime = 3; // seconds since the start of digging

} // namespace

MiningStage::MiningStage(const FieldContext& fieldContext, CharacterPtr partner, const MiningData& place)
    : ActivityStage(fieldContext, std::move(partner)), _place(place) {
    CameraMining& camera = CameraManager::GetCameraMining();
    camera.SetCharacter(_leader);
    camera.SetDistance(CameraManager::GetCameraField().GetDistance());
    CameraManager::SetMiningCamera(true);
    fieldContext.field->leaderInput->SetInputType(CharacterInputType::Mining);
    _tool = AddThing(CoordinateConstant::COORDINATE_MINING_TOOL);
    LoadEffects("effects/field_dig_spark_", SparkMax);
    SetOut();
}

MiningStage::~MiningStage() {
    RemoveThing(_tool);
    Stop();
    _fieldContext.field->leaderInput->SetInputType(CharacterInputType::Field);
    CameraManager::SetFieldCamera(true);
}

// Walking to the rock

void MiningStage::SetOut() {
    constexpr float distance = 2; // between the leader and the rock
    constexpr Vector3 besideLeader{1, 0, -0.2f};
    const Vector3 front = Quaternion::Euler({0, _place.rotationY, 0}) * Vector3::Forward(),
                  way = GetLevelWay(_place.miningPos, _leader->GetPosition()),
                  side = way == Vector3{} ? front : Normalize(way);
    // With the rock at (10, 0, 5) and the leader at (10, 0, 9), `side` is (0, 0, 1) and the spot
    // (10, 0, 7).
    Vector3 spot = _place.miningPos + side * distance;
    spot.y = _leader->GetPosition().y;
    Walk(_leader, spot);
    if (!_yome)
        return;
    Vector3 offset = besideLeader;
    // Mirrors the offset so that the partner stands nearer to the rock's front. With front (0, 0,
    // 1) and side (-1, 0, 0), y is -1, and the offset's x changes from 1 to -1.
    if (Cross(front, side).y < 0)
        offset.x = -offset.x;
    Walk(_yome, spot + Quaternion::LookRotation(-side) * offset);
}

void MiningStage::Walk(const CharacterPtr& character, Vector3 spot) {
    constexpr float near = 0.25f; // squared distance at which a character has arrived
    const Vector3 way = GetLevelWay(character->GetPosition(), spot);
    // A character within half a unit gets no action, so IsActing doesn't wait for it.
    if (Dot(way, way) < near)
        return character->SetIdle();
    MapActionEventData action;
    action.endPosition = spot;
    action.actionMoveFlag = true;
    Act(character, action);
}

// Starts the action from the character's current position.
void MiningStage::Act(const CharacterPtr& character, MapActionEventData action) const {
    action.startPosition = action.actionPosition = character->GetPosition();
    action.startRotationY = character->GetRotationY();
    _fieldContext.field->SetCharacterActionEvent(character, action, nullptr);
}

void MiningStage::Free(const CharacterPtr& character) const {
    // Stop may pass a missing partner or characters who have already finished; neither needs
    // freeing.
    if (Character::IsNullOrDestroy(character) || !character->isActionEvent)
        return;
    if (character == _leader)
        _fieldContext.field->SetLeaderCharacter(character); // returns control to the player
    else
        character->SetPriorityProcess(nullptr);
    character->SetIdle();
}

void MiningStage::Stop() const {
    Free(_leader);
    Free(_yome);
}

bool MiningStage::UpdateArrival() {
    constexpr float longestWalk = 6; // seconds until digging starts even if a character's path is blocked
    _walkTime += engine::Time::GetDelta();
    if (IsActing() && _walkTime < longestWalk)
        return false;
    // The caller repeats this method until everything has loaded, but the turning must happen only
    // once.
    if (!std::exchange(_hasArrived, true)) {
        _leader->SetNextRotation(GetLevelWay(_leader->GetPosition(), _place.miningPos));
        if (_yome) {
            Free(_yome); // otherwise, digging would wait for the partner, too
            _yome->SetNextRotation(GetLevelWay(_yome->GetPosition(), _leader->GetPosition()));
        }
    }
    return IsLoaded(*_tool) && AreEffectsReady();
}

bool MiningStage::IsActing() const {
    const auto isActing = [](const Character& character) { return character.isActionEvent || character.IsEmotion(); };
    return isActing(*_leader) || (_yome && isActing(*_yome));
}

// Digging

void MiningStage::StartDig() {
    HoldInHand(*_tool);
    _tool->SetScale(1);
    _tool->SetActiveModel(true);
    HideOthers();
    _fieldContext.field->leaderInput->SetEnabled(true); // only to rotate the camera
    MapActionEventData action;
    // Ends where it starts, so the leader digs on the spot.
    action.endPosition = _leader->GetPosition();
    action.startMotionId = MiningMotion::ANIM_MINING_START;
    action.loopMotionId = MiningMotion::ANIM_MINING_LOOP;
    Act(_leader, action);
    _digTime = 0;
}

bool MiningStage::UpdateDig(bool isGreatSuccess) {
    const float before = std::exchange(_digTime, _digTime + engine::Time::GetDelta());
    // True only in the frame that crosses the time: a step from 1.49 to 1.51 plays the first
    // spark, the next step doesn't. A long frame from 1.4 to 2.8 plays both.
    const auto isTimeFor = [&](float time) { return before < time && _digTime >= time; };
    if (isTimeFor(kFirstSpark))
        PlaySpark(Usual);
    if (isTimeFor(kLastSpark))
        PlaySpark(isGreatSuccess ? Great : Usual);
    if (_digTime < kDigTime)
        return true;
    _fieldContext.field->EndActionEvent(_leader);
    return false;
}

void MiningStage::PlaySpark(Spark spark) {
    PlayEffect(spark, _place.miningPos);
    SoundManager::PlaySE(SoundConstant::SE_MINING_HIT);
}

void MiningStage::PlayResult() {
    _tool->SetActiveModel(false);
    _leader->PlayEmotion(MiningMotion::ANIM_MINING_SUCCESS);
    SoundManager::PlaySE(SoundConstant::SE_FISHING_SUCCESS);
}

void MiningStage::EndDig() {
    // StartDig enabled this input for the camera; it is disabled again before the result window
    // opens.
    _fieldContext.field->leaderInput->SetEnabled(false);
    ShowOthers();
}

} // namespace game

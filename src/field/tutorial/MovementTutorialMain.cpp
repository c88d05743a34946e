/*
 * Teaches walking and turning the camera with a two-level state machine: _state picks the phase
 * and _step the position within it. Start sets up the player, the partner and the loading behind a
 * dark screen, Load waits, Init builds the guide and fades in, then MoveInput and CameraReset run
 * the lesson and Release cleans up. The player is driven by a MovementTutorialInput, whose results
 * the steps read, while the flags of the leader's input decide what the player may do. Destroy
 * gives the player's previous process back and removes the partner.
 */
#include "field/tutorial/MovementTutorialMain.h"

#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "character/avatar/CharacterAvatarData.h"
#include "character/input/CharacterInput.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/asset/IResource.h"
#include "core/const/SceneConstants.h"
#include "core/resource/ResourceManager.h"
#include "data/text/FieldMessageResource.h"
#include "engine/app/Screen.h"
#include "engine/app/Time.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/Template.h"
#include "field/FieldMain.h"
#include "field/tutorial/MovementTutorialInput.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/panel/message/UIPopupMessageManager.h"
#include "ui/widgets/LegacyUICanvasAutorotation.h"

#include <cmath>
#include <utility>

namespace game {
namespace {

using engine::Quaternion;
using engine::Vector3;

constexpr std::int32_t kRunningAhead = 150; // appearance ID and name ID of the partner
constexpr float kTurnedBack = 180;          // rotation of the partner while it waits, facing the player
constexpr std::uint32_t kNothingAllowed = CharacterInputFlag::MoveDisabled | CharacterInputFlag::CameraDisabled;

// An axis-aligned box given by its centre and half its size, with the borders included.
// kWalkingArea reaches from -34 to 46 in x and from 55.4 to 105.4 in z, so playerStart at (37.47,
// 71.91) lies inside.
struct LessonArea {
    Vector3 centre, half;

    bool Contains(Vector3 point) const {
        const Vector3 way = point - centre;
        return std::abs(way.x) <= half.x && std::abs(way.y) <= half.y && std::abs(way.z) <= half.z;
    }
};
constexpr LessonArea kWalkingArea{{6, 0, 80.4f}, {40, 15, 25}}, kGoalArea{{0, 0, 92}, {10, 5, 5}};

} // namespace

// The two goals keep rotation 0, which SendPartner never reads: it derives the direction from the
// positions.
struct MovementTutorialMain::Place {
    Vector3 position;
    float rotation = 0; // degrees

    void Put(Character& character) const {
        character.SetPosition(position);
        character.SetRotation(Quaternion::Euler({0, rotation, 0}));
        character.SetIdle();
    }
    static const Place playerStart, partnerStart, firstGoal, secondGoal;
};
const MovementTutorialMain::Place MovementTutorialMain::Place::playerStart{{37.47f, 2.02f, 71.91f}, 300},
    MovementTutorialMain::Place::partnerStart{{34.55f, 1.92f, 74.07f}, 120},
    MovementTutorialMain::Place::firstGoal{{0, 2.02f, 92}}, MovementTutorialMain::Place::secondGoal{{0, 2.02f, 101.3f}};

MovementTutorialMain::MovementTutorialMain(FieldMain& field) : _field(field), _narrator(field) {}
MovementTutorialMain::~MovementTutorialMain() { Destroy(); }

// Both step enums begin at 0, so clearing _step here starts a new phase at its first step. The
// state functions return right after calling this, as their final ++_step would skip that first
// step.
void MovementTutorialMain::SetState(StateId state) {
    _state = state;
    _step = 0;
}

// Start and end

void MovementTutorialMain::Start() {
    const FieldContext& context = _field.fieldContext;
    _field.leaderInput->flags = kNothingAllowed;
    _player = _field.leaderCharacter;
    // Must be read before SetPriorityProcess replaces it, since Destroy gives it back to the
    // player.
    _prevInputProcess = _player->GetPriorityProcess();
    _inputProcess = std::make_shared<MovementTutorialInput>(*_player, _field);
    _player->SetPriorityProcess(_inputProcess);
    _partner = context.characterManager->AddUnknownCharacter(
        {}, 0, 0, std::make_shared<CharacterCoordinateAvatarData>(kRunningAhead, *context.masterDatas));
    _partner->CreateDisplayName(context.messageResource->displayNameMessage.GetMessage(kRunningAhead));
    _partner->SetField();
    _partner->SetGroundCollisionEnabled(true);
    PutAtStart();
    _narrator.Load("movement_tutorial1");
    _guideResource = ResourceManager::Load("effects/system_guide_1");
    context.fade->ForceFadeOut();
    SetState(StateId::Load);
}

void MovementTutorialMain::PutAtStart() {
    Place::playerStart.Put(*_player);
    Place::partnerStart.Put(*_partner);
    CameraField& camera = CameraManager::GetCameraField();
    camera.Init();
    camera.SetCharacter(_player);
    CameraManager::SetFieldCamera(false);
    // Carries the reset camera's angle over to the input, so that both begin from the same view.
    _field.leaderInput->SetCameraTouchEulerAngle(camera.GetNormalEulerAngle());
}

bool MovementTutorialMain::IsReady() {
    return _partnerTimeout.IsOver(*_partner) && _narrator.IsReady() && _guideResource->IsReady();
}

void MovementTutorialMain::Init() {
    _guideEffect =
        EffectManager::CreateEffect(dynamic_cast<const engine::Template*>(_guideResource->GetResource().get()));
    _guideEffect->SetLayer(LayerNumber::UI);
    _guideEffect->SetOrderInLayer(UICanvasManager::getCanvas(UICanvasList::UICANVAS_MOVE_STICK).getOrderInLayer());
    _guideEffect->selfTransform->SetLocalEulerAngles({0, 180, 0});
    _guideEffect->SetEnabled(false);
    _guideEffect->GetObject().KeepAcrossScenes();
    _narrator.Apply();
    // Added only after the effect exists, because Resize dereferences it. The direct call below
    // gives the first position, as the listener waits for a change.
    _resize = _field.fieldContext.canvasOrientation->didChangeNotification.Add([this](auto&) { Resize(); });
    Resize();
    _field.fieldContext.fade->FadeIn();
    if (_partner->modelObject)
        _partner->modelObject->SetLayer(LayerNumber::Map);
}

// Positions the guide near the player's thumb.
void MovementTutorialMain::Resize() const {
    // Takes a point at 20% of the width and 30% of the height: (384, 324) on a 1920 by 1080
    // screen.
    const engine::Camera& camera = CameraManager::GetUICamera();
    _guideEffect->selfTransform->SetPosition(
        camera.ScreenToWorldPoint({static_cast<float>(engine::Screen::GetWidth()) * 0.2f,
                                   static_cast<float>(engine::Screen::GetHeight()) * 0.3f, camera.orthographicSize}));
}

void MovementTutorialMain::Destroy() {
    // Setting Null first makes a second call return at once. This happens after Release, when the
    // destructor calls Destroy again, and it also covers a tutorial that was never started.
    if (std::exchange(_state, StateId::Null) == StateId::Null)
        return;
    // Removes the listener before the effect, so a rotation can't reach Resize with a destroyed
    // guide.
    _resize.reset();
    _narrator.Destroy();
    // Null if the tutorial ends while it is still loading.
    if (_guideEffect)
        EffectManager::DestroyEffect(_guideEffect.Get());
    _field.fieldContext.characterManager->RemoveCharacter(_partner);
    ResourceManager::UnloadImmidiate(std::exchange(_guideResource, nullptr));
    if (!Character::IsNullOrDestroy(_player))
        _player->SetPriorityProcess(_prevInputProcess);
    _field.leaderInput->flags = CharacterInputFlag::None;
    _field.SetUIFieldControlEnabled(true);
}

void MovementTutorialMain::Suspend() {
    if (_state != StateId::MoveInput)
        return;
    // The guide is visible only in FirstWalk, as ShowStick enables it and moves on in the same
    // frame.
    if (_step == FirstWalk)
        _guideEffect->SetEnabled(false);
    _partner->SetIdle();
}

// Replays the phase from its first step, so the partner that Suspend stopped is sent out again.
// For example, a menu opened in FollowPartner leads back through ShowStick and FirstWalk to
// PartnerRuns.
void MovementTutorialMain::Resume() {
    if ((_state == StateId::MoveInput && _step <= FollowPartner) ||
        (_state == StateId::CameraReset && _step <= TurnCamera)) // later steps continue without input
        _step = 0;
}

void MovementTutorialMain::Update() {
    if (_state != StateId::Null && _player->GetPriorityProcess() != _inputProcess) // a menu has controlled the player
        _player->SetPriorityProcess(_inputProcess);
    switch (_state) {
        case StateId::Null:
            return;
        case StateId::Load:
            if (IsReady())
                SetState(StateId::Init);
            return;
        case StateId::Init:
            Init();
            return SetState(StateId::MoveInput);
        case StateId::MoveInput:
            return StateMoveInput();
        case StateId::CameraReset:
            return StateCameraReset();
        case StateId::Release:
            return Destroy();
    }
}

// The partner

void MovementTutorialMain::SendPartner(const Place& place) {
    _partner->SetNextPosition(place.position);
    _partner->SetNextRotation(place.position - _partner->GetPosition());
    _partner->SetNextMotion(CharacterMotionStateType::Run);
}

bool MovementTutorialMain::StopArrivedPartner() {
    if (!_partner->IsArrivedNextPosition())
        return false;
    _partner->SetNextRotation(Quaternion::Euler({0, kTurnedBack, 0}));
    _partner->SetIdle();
    return true;
}

void MovementTutorialMain::Say(std::int32_t message) {
    // Don't use the setReserved functions: they drop the message if a delayed message is pending.
    _field.fieldContext.uiPopupMessageManager->showPopup(
        {.character = _partner, .message = _narrator.GetMessages().GetMessage(message)});
}

// Walking

void MovementTutorialMain::StateMoveInput() {
    UIFade& fade = *_field.fieldContext.fade;
    // A break completes the step and reaches ++_step below; a return stays in the step for another
    // frame, apart from the branches that set the step or state themselves.
    switch (_step) {
        case Begin:
            break;
        case ShowStick:
            _field.leaderInput->flags = CharacterInputFlag::None;
            _guideEffect->SetEnabled(true);
            _guideEffect->Play();
            break;
        case FirstWalk:
            if (!_inputProcess->validMoveInput)
                return;
            _guideEffect->SetEnabled(false);
            break;
        case PartnerRuns:
            SendPartner(Place::firstGoal);
            Say(1);
            break;
        case FollowPartner:
            return CheckWay();
        case ReturnInDark:
            StopArrivedPartner();
            if (fade.IsPlaying())
                return;
            PutAtStart();
            fade.FadeIn();
            break;
        case StartAgain:
            StopArrivedPartner();
            if (fade.IsPlaying())
                return;
            _field.leaderInput->flags = CharacterInputFlag::None;
            _field.SetUIFieldControlEnabled(true);
            // Goes back to PartnerRuns rather than Begin, as the player has already used the
            // stick. Returning skips ++_step, which would enter FollowPartner without sending the
            // partner.
            _step = PartnerRuns;
            return;
    }
    ++_step;
}

// kGoalArea (x from -10 to 10, z from 87 to 97) lies wholly inside kWalkingArea, so a player at
// the goal is never astray. Between the two borders, the step simply repeats.
void MovementTutorialMain::CheckWay() {
    StopArrivedPartner();
    const Vector3 place = _player->GetPosition();
    const bool isAstray = !kWalkingArea.Contains(place);
    if (!isAstray && !kGoalArea.Contains(place))
        return;
    _field.leaderInput->flags = kNothingAllowed;
    if (!isAstray)
        return SetState(StateId::CameraReset);
    Say(2);
    _field.fieldContext.fade->FadeOut();
    _field.SetUIFieldControlEnabled(false);
    ++_step;
}

// Camera

void MovementTutorialMain::StateCameraReset() {
    // level leaves out the height, so a slope between the two doesn't count towards the distance.
    const Vector3 way = _partner->GetPosition() - _player->GetPosition(), level{way.x, 0, way.z};
    switch (_step) {
        case PartnerRunsOn:
            SendPartner(Place::secondGoal);
            break;
        case WatchPartner:
            _player->SetNextRotation(way);
            if (!StopArrivedPartner())
                return;
            _field.leaderInput->flags = CharacterInputFlag::MoveDisabled;
            Say(3);
            _narrator.ShowTask(4);
            break;
        case TurnCamera:
            if (!_inputProcess->validCameraReset)
                return;
            // The lesson counts as learnt here; the steps that follow only bring the player to the
            // partner and wait a second.
            _field.sceneDirector.EndTutorial(TutorialResult::Learnt);
            _field.leaderInput->flags = kNothingAllowed;
            _narrator.ShowTask(0);
            // Stops the input handling, so it doesn't compete with the run that RunToPartner
            // requests.
            _inputProcess->stop = true;
            break;
        case RunToPartner:
            // Compares squared lengths, so 4 means two units. An offset of (1, 1.5) gives 3.25 and
            // ends the run, while (0, 3) gives 9 and goes on.
            if (Dot(level, level) >= 4) {
                _player->SetNextPosition(_partner->GetPosition());
                _player->SetNextRotation(way);
                // Request this in each frame, since a menu may stop the character.
                return _player->SetNextMotion(CharacterMotionStateType::Run);
            }
            // Makes the current position the target, replacing the partner's own position.
            _player->SetNextPosition(_player->GetPosition());
            _player->SetIdle();
            _waitTime = 1;
            break;
        case StandTogether:
            _waitTime -= engine::Time::GetDelta();
            if (_waitTime > 0)
                return;
            break;
        case End:
            return SetState(StateId::Release);
    }
    ++_step;
}

} // namespace game

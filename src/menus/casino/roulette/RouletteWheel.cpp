/*
 * Moves a ball and a wheel so that the ball ends up in the pocket of a number given in advance.
 * Angles, speeds and distance are shared state: Update turns the speeds into angles and places
 * both models, then lets the current state set the values for the next frame. The states lead from
 * slowing down on the way inwards, through waiting for the winning pocket, to stopping together
 * with it. Prepare needs the loaded resources and must come before Update, which uses the models
 * it creates.
 */
#include "menus/casino/roulette/RouletteWheel.h"

#include "camera/CameraManager.h"
#include "camera/activity/CameraRoulette.h"
#include "core/asset/IResource.h"
#include "core/const/SoundConstant.h"
#include "core/math/EaseHelper.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/SoundManager.h"
#include "data/rules/casino/RouletteUtility.h"
#include "engine/app/Random.h"
#include "engine/app/Time.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace game {
namespace {

using engine::Vector3;

constexpr Vector3 kWheelPosition{-306.83f, 1, -17.57f};
constexpr float kPocketAngle = 360.f / RouletteUtility::EUROPEAN_STYLE;
constexpr float kRim = 1.22f, kBowl = 0.95276f, kPocketEdge = 0.73276f, kPocket = 0.65276f; // distances from the centre
constexpr float kDecelerationTime = 2, kIntoPocketTime = 2, kStopRouletteTime = 3;          // seconds
constexpr float kFirstBallSpeed = 80, kSlowBallSpeed = 50, kLastBallSpeed = 1, kFirstRouletteSpeed = 40;

// Flat at 0.22 around the pocket radius and rising on both sides. At the rim, (1.22 - 0.70276) *
// 0.25479 adds about 0.13, so the ball starts at about 0.35 and sinks as the distance shrinks.
float BallHeightWithDistanceFromCenter(float distance) {
    constexpr float floor = 0.22f, outer = kPocket + 0.05f, inner = kPocket - 0.01f;
    return floor + (distance > outer ? (distance - outer) * 0.25479f : std::max(inner - distance, 0.f) * 0.2543167f);
}

engine::Ref<engine::SceneObject> InstantiateModel(const IResource& resource) { // empty if loading has failed
    const auto model = std::dynamic_pointer_cast<const engine::Template>(resource.GetResource());
    // The placeholder lets the later code use both models without null checks.
    return model ? engine::SceneObject::Instantiate(*model) : engine::SceneObject::Create("Missing");
}

// The clamp matters because a state can outlast its duration: 2.5 of 2 seconds gives 1, so the
// lerps stay at their end value.
float Progress(float time, float duration) { return std::clamp(time / duration, 0.f, 1.f); }

} // namespace

RouletteWheel::RouletteWheel()
    : _casinoBall(ResourceManager::Load("models/gimmick/casinoball_1")),
      _casinoRoulette(ResourceManager::Load("models/gimmick/casinoroulette_1")) {}

RouletteWheel::~RouletteWheel() {
    SoundManager::StopTrack(_rouletteSpinningSoundId);
    // The spotter was given a pointer to the rotating part, so it goes before the model does.
    _modelSpotter.reset();
    for (const auto& model : {_casinoBallModel, _casinoRouletteModel})
        if (model)
            model->DestroyImmediate();
    ResourceManager::UnloadImmidiate(_casinoBall);
    ResourceManager::UnloadImmidiate(_casinoRoulette);
}

bool RouletteWheel::IsLoadEnd() const { return _casinoBall->IsReady() && _casinoRoulette->IsReady(); }

void RouletteWheel::Prepare(const RoulettePlayerBetInfo* bets) {
    // The models are created once and kept, so a call before IsLoadEnd() is true could leave the
    // placeholders in use for good. The values further down are reset for each game.
    if (!_casinoRouletteModel) {
        _casinoBallModel = InstantiateModel(*_casinoBall);
        _casinoRouletteModel = InstantiateModel(*_casinoRoulette);
        engine::Transform& wheel = _casinoRouletteModel->GetTransform();
        wheel.SetLocalPosition(kWheelPosition);
        _casinoRouletteModelRotation = wheel.GetChildCount() > 1 ? wheel.GetChild(1) : wheel;
        _modelSpotter.emplace(0.1f, engine::Color{0.5f, 1, 0.5f, 1}, 1.f, &*_casinoRouletteModelRotation);
    }
    _modelSpotter->Show(bets ? RouletteHitAreaSpotter::GetPockets(*bets) : RouletteHitAreaSpotter::Places());
    _rouletteAngle = 180;
    _angleFromRoulette = 0;
    _distanceFromRouletteCenter = kRim;
    _ballSpeed = kFirstBallSpeed;
    _rouletteSpeed = kFirstRouletteSpeed;
    BallPosUpdate(0);
}

void RouletteWheel::Start(std::int32_t rouletteResult) {
    _pocket = RouletteUtility::GetPocket(rouletteResult);
    const float way = static_cast<float>(_pocket) * kPocketAngle;
    // Moves the ball's start back by 1.2 to 1.4 times the pocket's angle, which varies the run.
    // The landing isn't affected, because IntoTargetPocket compares the actual angles. For pocket
    // 0 the shift is 0.
    _angleFromRoulette -= engine::Random::Range(1.2f * way, 1.4f * way);
    SetRouletteState(RouletteState::DecelerationAndApploachPocket);
    CameraManager::GetCameraRoulette().SetRouletteStart(kWheelPosition);
    _rouletteSpinningSoundId = SoundManager::PlaySE(SoundConstant::SE_CASINO_ROULETTE_SPINING2);
}

void RouletteWheel::SetRouletteState(RouletteState state) {
    _rouletteState = state;
    _rouletteAnimationTimeCount = 0;
}

bool RouletteWheel::Update() {
    const float deltaTime = engine::Time::GetUnscaledDelta();
    _rouletteAngle -= _rouletteSpeed * deltaTime;
    // Both models are placed before the state's step, so what that step sets is seen in the next
    // frame.
    BallPosUpdate(deltaTime);
    _modelSpotter->Update();
    _rouletteAnimationTimeCount += deltaTime;
    if (_rouletteState == RouletteState::DecelerationAndApploachPocket)
        DecelerationAndApploachPocket();
    else if (_rouletteState == RouletteState::IntoTargetPocket)
        IntoTargetPocket(deltaTime);
    else if (_rouletteState == RouletteState::StopRoulette)
        StopRoulette(deltaTime);
    return _rouletteState != RouletteState::WaitResult;
}

void RouletteWheel::BallPosUpdate(float deltaTime) {
    _angleFromRoulette += _ballSpeed * deltaTime;
    // Angle 0 lies towards +z and 90 degrees towards +x, as the sine goes to x.
    const float angle = _angleFromRoulette * std::numbers::pi_v<float> / 180, distance = _distanceFromRouletteCenter;
    _casinoBallModel->GetTransform().SetLocalPosition(
        kWheelPosition +
        Vector3{distance * std::sin(angle), BallHeightWithDistanceFromCenter(distance), distance * std::cos(angle)});
    _casinoRouletteModelRotation->SetLocalEulerAngles({0, _rouletteAngle, 0});
}

void RouletteWheel::DecelerationAndApploachPocket() {
    const float progress = Progress(_rouletteAnimationTimeCount, kDecelerationTime);
    _ballSpeed = std::lerp(kFirstBallSpeed, kSlowBallSpeed, progress);
    _distanceFromRouletteCenter = std::lerp(kRim, kBowl, progress);
    if (_rouletteAnimationTimeCount <= kDecelerationTime)
        return;
    SetRouletteState(RouletteState::IntoTargetPocket);
    CameraManager::GetCameraRoulette().SetRouletteEnd(_casinoBallModel->GetTransform());
}

// Prepare sets the wheel to 180, where pocket 0 lies at 0 degrees. Once the wheel has turned to
// 170, pocket 0 lies at -10, and the others have moved by -10 too.
float RouletteWheel::GetBallPositionWithRouletteResult() const {
    return static_cast<float>(_pocket) * kPocketAngle - (180 - _rouletteAngle);
}

void RouletteWheel::IntoTargetPocket(float deltaTime) {
    const float progress = Progress(_rouletteAnimationTimeCount, kIntoPocketTime);
    _ballSpeed = std::lerp(kSlowBallSpeed, kLastBallSpeed, progress);
    _distanceFromRouletteCenter = std::lerp(kBowl, kPocketEdge, EaseHelper::BounceEaseOut(progress));
    // The signed shortest way from the pocket to the ball, whatever the number of full turns: a
    // difference of 715 degrees gives -5.
    const float away = std::remainder(_angleFromRoulette - GetBallPositionWithRouletteResult(), 360.f);
    // The ball mustn't skip the pocket at low frame rates.
    const float reach = std::max(1.f, (_ballSpeed + _rouletteSpeed) * deltaTime);
    // The ball must be low enough and the pocket near. If the 2 seconds pass without a catch, the
    // speeds stay at 1 and 40, so the pocket closes in by 41 degrees per second and arrives within
    // about 9 seconds.
    if (_distanceFromRouletteCenter > kPocketEdge + 0.02f || std::abs(away) >= reach)
        return;
    _angleFromRoulette -= away;
    _ballSpeed = -_rouletteSpeed; // the ball rotates with its pocket
    SoundManager::StopTrack(_rouletteSpinningSoundId);
    SoundManager::PlaySE(SoundConstant::SE_CASINO_ROULETTE_IN);
    SetRouletteState(RouletteState::StopRoulette);
    // An empty callback is allowed. The wheel still turns for about 3 seconds after this call.
    if (settled)
        settled();
}

void RouletteWheel::StopRoulette(float deltaTime) {
    _rouletteSpeed = std::lerp(kFirstRouletteSpeed, 0.f, Progress(_rouletteAnimationTimeCount, kStopRouletteTime));
    _ballSpeed = -_rouletteSpeed;
    // Makes the drift towards the pocket's centre independent of the frame rate: a frame of 1/60 s
    // keeps 0.99 of the gap, and one of 1/30 s keeps 0.99 squared, as two short frames would.
    const float left = std::pow(0.99f, deltaTime * 60);
    _distanceFromRouletteCenter = std::lerp(kPocket, _distanceFromRouletteCenter, left);
    // The clamped progress has brought both speeds to 0 by now, so nothing moves on in WaitResult.
    if (_rouletteAnimationTimeCount > kStopRouletteTime)
        SetRouletteState(RouletteState::WaitResult);
}

} // namespace game

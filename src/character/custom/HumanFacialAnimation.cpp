/*
 * Animates a face through three closing morphs, two for the eyes and one for the mouth. Blinking
 * is a state machine that waits, plays a curve and decides whether to go on, while lip sync plays
 * another curve once per remaining count. Both write to the targets that Init collects, so Init
 * must come before them and before ResetFace.
 */
#include "character/custom/HumanFacialAnimation.h"

#include "character/model/ModelObject.h"
#include "data/player/CharacterCustom.h"
#include "engine/animation/AnimationCurve.h"
#include "engine/app/Random.h"

#include <algorithm>
#include <initializer_list>
#include <string>
#include <string_view>

namespace game {
namespace {

// The order must match MorphType, whose values index the targets made from these names.
constexpr std::string_view kMorphNames[] = {"tojiL_e", "tojiR_e", "toji_m"};

// Each expression has a morph for the eyes and one for the mouth.
constexpr std::string_view kFacialNames[] = {
    "warauS",   "warauB", "niyari",  "okoruS", "okoruB",  "suneru", "kanasimu", "nakuS",  "nakuB", "odorokuS",
    "odorokuB", "tereru", "awateru", "aseru",  "tokuige", "jitome", "niramu",   "komaru", "he"};
constexpr std::string_view kResetMorphNames[] = {"hidari_e", "migi_e", "ue_e", "sita_e", "a_m", "i_m", "u_m", "ii_m"};

engine::AnimationCurve MakeWeightCurve(std::initializer_list<engine::CurveKey> keys) {
    engine::AnimationCurve curve;
    for (const engine::CurveKey& key : keys)
        curve.Add(key);
    return curve;
}

// Keys are seconds and closing weights. The last one must stay at BlinkDuration with weight 0, or
// a finished blink would leave the eyes partly shut.
const engine::AnimationCurve kBlinkCurve = MakeWeightCurve({{0, 0}, {1 / 30.f, 100}, {0.1f, 30}, {0.15f, 0}});
// Weight 100 is a closed mouth, so this opens it fully by 1/6 s, half of LipSyncDuration.
const engine::AnimationCurve kLipSyncCurve = MakeWeightCurve({{0, 100}, {1 / 180.f, 100}, {1 / 6.f, 0}});

void ResetMorph(Shape& face, std::string name) {
    face.SetMorphWeight(face.GetMorphIndex(name.insert(0, CharacterCustom::MorphPrefixName)), 0);
}

} // namespace

// Cancels pending mouth movements, so set the lip sync count afterwards. The blink settings are
// kept.
void HumanFacialAnimation::Init(ModelObject& modelObject) {
    _modelObject = &modelObject;
    _morphs = CharacterCustom::GetMorphTargets(kMorphNames, modelObject.GetModel());
    _eyeBlinkState = EyeBlinkState::Start;
    _eyeBlinkTime = 0;
    _lipSyncCount = 0;
    _lipSyncTime = 0;
}

void HumanFacialAnimation::SetEyeBlinkLoop(bool loop) {
    _eyeBlinkLoop = loop;
    // Drops a pending wait but lets a running blink finish. Once loop is true again,
    // UpdateEyeBlink can leave Complete.
    if (!loop && _eyeBlinkState != EyeBlinkState::Update)
        _eyeBlinkState = EyeBlinkState::Complete;
}

void HumanFacialAnimation::SetEyeClose(float value) {
    _morphs[LeftEyeClose].SetWeight(value);
    _morphs[RightEyeClose].SetWeight(value);
}

void HumanFacialAnimation::UpdateEyeBlink(float deltaTime) {
    if (!_eyeBlinkEnabled)
        return;
    const auto begin = [this] {
        _eyeBlinkState = EyeBlinkState::Update;
        _eyeBlinkTime = 0;
    };
    switch (_eyeBlinkState) {
        case EyeBlinkState::Start:
            _eyeBlinkTime = engine::Random::Range(1.f, 3.f);
            _eyeBlinkState = EyeBlinkState::Wait;
            break;
        case EyeBlinkState::Wait:
            _eyeBlinkTime -= deltaTime;
            if (_eyeBlinkTime <= 0)
                begin();
            break;
        case EyeBlinkState::Update:
            // Clamping makes the equality test below exact, and a long frame still ends on the
            // curve's last key: 0.14 + 0.03 becomes 0.15.
            _eyeBlinkTime = std::min(_eyeBlinkTime + deltaTime, BlinkDuration);
            if (_eyeBlinkTime == BlinkDuration)
                _eyeBlinkState = EyeBlinkState::Complete;
            SetEyeClose(kBlinkCurve.Evaluate(_eyeBlinkTime));
            break;
        case EyeBlinkState::Complete:
            if (!_eyeBlinkLoop)
                break;
            if (engine::Random::Value() < 0.2f)
                begin(); // sometimes blink twice
            else
                _eyeBlinkState = EyeBlinkState::Start;
            break;
    }
}

void HumanFacialAnimation::UpdateLipSync(float deltaTime) {
    if (_lipSyncCount < 1)
        return;
    _lipSyncTime += deltaTime;
    if (_lipSyncTime < LipSyncDuration)
        return SetMouthClose(kLipSyncCurve.Evaluate(_lipSyncTime));
    // Closes the mouth between movements too. A count of 3 takes about one second.
    SetMouthClose(100);
    --_lipSyncCount;
    _lipSyncTime = 0;
}

void HumanFacialAnimation::ResetFace() {
    Shape* face = _modelObject->GetShapeByBodyParts(BodyPartsType::Face);
    if (!face)
        return;
    SetEyeClose(0);
    SetMouthClose(100);
    for (const std::string_view name : kFacialNames)
        for (const std::string_view part : {"_e", "_m"})
            ResetMorph(*face, std::string(name).append(part));
    for (const std::string_view name : kResetMorphNames)
        ResetMorph(*face, std::string(name));
}

} // namespace game

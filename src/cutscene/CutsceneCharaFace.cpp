/*
 * Turns the head and eyes, moves the mouth to the voice and passes emotions to the LVE player.
 * SetUpFace fills _morphs and _supportLVE for the current model, and the functions for eyes, mouth
 * and emotions do little or nothing without them. The look-at setters change a shared context,
 * from which UpdateLookAtIK computes the head rotation each frame, while commands blend or animate
 * its values. PlayVoice prepares sound and lip data, StartVoice starts both, and UpdateLipsync
 * moves the mouth until it has closed.
 */
#include "app/GlobalData.h"
#include "camera/CameraManager.h"
#include "character/custom/HumanFacialAnimation.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "core/command/DurationCommand.h"
#include "core/const/GameConstant.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/SoundManager.h"
#include "core/stream/ByteArrayInputStream.h"
#include "cutscene/CutsceneChara.h"
#include "data/player/CharacterCustom.h"
#include "data/player/SaveData.h"
#include "engine/app/Time.h"
#include "engine/graphics/Camera.h"

#include <algorithm>
#include <string_view>
#include <utility>

// View direction, speech and facial expressions of a character in a cutscene.

namespace game {
namespace {

// The order must match MorphType, which serves as the index into both this array and _morphs.
constexpr std::string_view kMorphNames[] = {"a_m", "i_m", "u_m", "hidari_e", "migi_e", "ue_e", "sita_e"};
// Types 4 and 5 reuse morphs 1 and 2, since there are just three mouth shapes. Type 0 selects
// none, so all three close.
constexpr int kVowelMorphs[] = {-1, 0, 1, 2, 1, 2}; // morph for each LipsyncVowelType, or -1
constexpr float kMouthOpenSpeed = 300, kMouthCloseSpeed = 500;
constexpr std::string_view kMouthClose = "toji_m";

// Calls a function with the eased progress and the elapsed seconds.
class TimedCommand final : public DurationCommand {
public:
    TimedCommand(float duration, std::function<void(float t, float seconds)> change)
        : DurationCommand(duration), _change(std::move(change)) {}
    // The last update usually comes a little late, so the time is limited to the duration and
    // callers don't read past the end of their curve.
    void OnUpdate(float t) override { _change(t, std::min(GetElapsedTime(), GetDuration())); }

private:
    std::function<void(float t, float seconds)> _change;
};

} // namespace

// Requires a loaded model. Remembering it in _modelObject keeps Update from calling this again
// until the model changes.
void CutsceneChara::SetUpFace() {
    ModelObject& model = *GetModel();
    _modelObject = model;
    // These must be read before the changes below, since GiveBack restores them.
    _before.isVisible = model.IsVisible();
    _before.hasLookAtIK = model.IsLookAtIKEnabled();
    _before.doesBlink = model.humanFacialAnimation && model.humanFacialAnimation->IsEyeBlinkEnabled();
    // A borrowed character keeps its own light probe setting and look-at limit.
    if (!_bind) {
        model.SetLightProbeEnabled(false);
        model.SetLookAtIKMaxAngleForCutscene();
    }
    if (_realtimeMovie) {
        if (model.humanFacialAnimation)
            model.humanFacialAnimation->SetEyeBlinkEnabled(false);
        // _morphs stays empty and _supportLVE false, so the functions for eyes, mouth and emotions
        // leave the face of a realtime movie alone.
        return;
    }
    _morphs = CharacterCustom::GetMorphTargets(kMorphNames, model.GetModel());
    _supportLVE = model.GetModelType() == ModelType::Human;
    if (!model.humanFacialAnimation)
        model.humanFacialAnimation = std::make_unique<HumanFacialAnimation>();
    HumanFacialAnimation& face = *model.humanFacialAnimation;
    face.Init(model);
    face.SetMouthClose(100);
    if (_supportLVE) {
        _lvePlayer.Init(model);
        // The LVE player gets the closed mouth as well, so that both start from the same face.
        _lvePlayer.AdjustFacialByName(kMouthClose, 1);
    } else {
        face.SetEyeBlinkEnabled(true);
    }
}

void CutsceneChara::ResetFace() {
    if (_supportLVE) {
        _lvePlayer.Reset();
        // Takes back the closed mouth that SetUpFace applied.
        _lvePlayer.AdjustFacialByName(kMouthClose, 0);
    }
    _target->ResetFace();
}

// Head

void CutsceneChara::SetLookAtIKEnabled(bool enabled) {
    if (ModelObject* model = GetModel())
        model->SetLookAtIKEnabled(enabled);
}

void CutsceneChara::SetLookAtIKByCharaHead(CutsceneChara& chara) {
    const ModelObject* model = chara.GetModel();
    // Without a model the target is null, and UpdateLookAtIK falls back to the angles.
    _lookAtIKContext.lookAtIKTarget = model ? model->GetGlabellaLocator() : nullptr;
}
void CutsceneChara::SetLookAtIKByCharaBreast(CutsceneChara& chara) {
    const ModelObject* model = chara.GetModel();
    _lookAtIKContext.lookAtIKTarget = model ? model->GetSpine1Bone() : nullptr;
}
void CutsceneChara::SetLookAtIKByCamera() {
    _lookAtIKContext.lookAtIKTarget = CameraManager::GetCamera().GetTransform();
}
void CutsceneChara::SetLookAtIKByNull(float x, float y) {
    _lookAtIKContext.lookAtIKTarget = nullptr;
    _lookAtIKContext.currentAngles = {x, y};
}

// Sets the target at once and then blends towards it from the last rotation, so the head doesn't
// jump. The other three functions of this kind work the same way.
void CutsceneChara::LookAtIKCharaHeadTo(float duration, CutsceneChara& chara) {
    SetLookAtIKByCharaHead(chara);
    BlendLookAtIK(duration);
}
void CutsceneChara::LookAtIKCharaBreastTo(float duration, CutsceneChara& chara) {
    SetLookAtIKByCharaBreast(chara);
    BlendLookAtIK(duration);
}
void CutsceneChara::LookAtIKCameraTo(float duration) {
    SetLookAtIKByCamera();
    BlendLookAtIK(duration);
}
void CutsceneChara::LookAtIKNullTo(float duration, float x, float y) {
    SetLookAtIKByNull(x, y);
    BlendLookAtIK(duration);
}

void CutsceneChara::BlendLookAtIK(float duration) {
    CutsceneLookAtIKContext& context = _lookAtIKContext;
    // The last computed rotation includes any unfinished blend, so a new command continues from
    // where the head is now.
    context.blendStartRotation = context.currentRotation;
    context.blendWeight = 0;
    context.blend = true;
    const auto command = std::make_shared<TimedCommand>(duration, [&context](float t, float) {
        context.blendWeight = t;
        // Once t reaches 1, the blend is off and the head follows its target directly, even if the
        // target moves.
        context.blend = t < 1;
    });
    command->Ease = EaseHelper::QuadEaseOut;
    Run(LookAtIK, command);
}

void CutsceneChara::AddLookAtIKAnimation(float time, float duration, float x, float y) {
    _lookAtIKContext.Add({time, duration, {x, y}});
}

void CutsceneChara::PlayLookAtIKAnimationTo() {
    _lookAtIKContext.blend = false; // stops the previous blend
    Run(LookAtIK, MakeWaitCommand([this] { return UpdateLookAtIKAnimation(); }));
}

// Eases from the angles at the start of the current key to the key's rotation, then holds them
// until the next key begins. Runs once a frame as the predicate of a wait command.
bool CutsceneChara::UpdateLookAtIKAnimation() {
    CutsceneLookAtIKContext& context = _lookAtIKContext;
    if (context.keyFrameNum == 0)
        return false;
    context.currentTime += engine::Time::GetDelta();
    // Before the first key the head keeps its angles, but the command must go on waiting.
    if (context.currentTime < context.keyFrames[0].time)
        return true;
    std::size_t index = 0;
    // Finds the last key whose time has come. The search stops at the first later key, so the keys
    // must be in ascending order of time.
    while (index + 1 < context.keyFrameNum && context.keyFrames[index + 1].time <= context.currentTime)
        ++index;
    // On entering a key, the angles reached so far become its start. A key that begins before the
    // previous one has finished therefore continues without a jump.
    if (static_cast<int>(index) != context.lastIndex) {
        context.lastIndex = static_cast<int>(index);
        context.startAngles = context.currentAngles;
    }
    const CutsceneLookAtIKKeyFrame& key = context.keyFrames[index];
    const float end = key.time + key.duration;
    const bool isOver = index + 1 == context.keyFrameNum && context.currentTime > end;
    // Setting the time back to the end makes t exactly 1 for a key with a duration, so the last
    // frame lands on its rotation.
    if (isOver)
        context.currentTime = end;
    // A key without duration jumps to its goal, which also avoids a division by zero. For a key at
    // 1 with a duration of 2, time 2 gives 0.5 before easing, and from time 3 on the value stays
    // 1.
    const float t =
        key.duration <= 0 ? 1 : EaseHelper::QuadEaseOut(std::min((context.currentTime - key.time) / key.duration, 1.f));
    context.currentAngles = engine::Lerp(context.startAngles, key.rotation, t);
    return !isOver;
}

void CutsceneChara::UpdateLookAtIK() {
    ModelObject& model = *GetModel();
    if (!model.IsLookAtIKEnabled())
        return;
    CutsceneLookAtIKContext& context = _lookAtIKContext;
    const engine::Vector3 eyes = model.GetGlabellaPosition();
    engine::Quaternion rotation;
    if (const engine::Transform* target = context.lookAtIKTarget.Get()) {
        rotation = engine::Quaternion::LookRotation(target->GetPosition() - eyes);
    } else {
        // Without a target, straight ahead comes from a point 5 units away from the head, along
        // the model's look-at direction turned by the head's original rotation. The current angles
        // are then applied relative to it.
        const engine::Vector3 ahead =
            model.GetHeadPosition() + model.GetHeadOriginalRotation() * (model.GetLookAtIKUpDir() * 5);
        rotation = engine::Quaternion::LookRotation(ahead - eyes) *
                   engine::Quaternion::Euler({context.currentAngles.x, context.currentAngles.y, 0});
    }
    // The blend works on the finished rotation, so it also suits a change between a target and
    // plain angles, and a target that moves meanwhile.
    if (context.blend)
        rotation = engine::Lerp(context.blendStartRotation, rotation, context.blendWeight);
    // Kept for the next call of BlendLookAtIK, which starts from it.
    context.currentRotation = rotation;
    // The IK takes a position, not a rotation, so it gets a point one unit in front of the eyes.
    model.SetLookAtIKPosition(eyes + rotation * engine::Vector3::Forward());
}

// Eyes

engine::Vector2 CutsceneChara::GetEyeDirection() const {
    if (_morphs.empty())
        return {};
    // Two opposite morphs form one signed axis, so four morphs give x and y.
    return {static_cast<float>(CharacterCustom::GetMorphValue(_morphs[EyeLeft], _morphs[EyeRight])),
            static_cast<float>(CharacterCustom::GetMorphValue(_morphs[EyeUp], _morphs[EyeDown]))};
}

void CutsceneChara::SetEyeDirection(engine::Vector2 direction) {
    if (_morphs.empty())
        return;
    // The cast drops the fraction: 12.7 becomes 12 and -12.7 becomes -12.
    CharacterCustom::SetMorphValue(_morphs[EyeLeft], _morphs[EyeRight], static_cast<std::int32_t>(direction.x));
    CharacterCustom::SetMorphValue(_morphs[EyeUp], _morphs[EyeDown], static_cast<std::int32_t>(direction.y));
}

void CutsceneChara::AddEyeDirectionAnimation(float time, std::int32_t x, std::int32_t y) {
    _eyeDirectionCurve.Add(time, static_cast<float>(x), static_cast<float>(y));
}

void CutsceneChara::PlayEyeDirectionAnimationBy() {
    // The curve is relative to the direction at the time of this call, which the lambda keeps.
    // With a start of 20 and a curve value of 30, x becomes 50.
    Run(EyeDirection, std::make_shared<TimedCommand>(_eyeDirectionCurve.GetDuration(),
                                                     [this, start = GetEyeDirection()](float, float seconds) {
                                                         SetEyeDirection(start + _eyeDirectionCurve.Evaluate(seconds));
                                                     }));
}

// Voice

void CutsceneChara::PlayVoice(const std::string& filename) {
    // _voiceId may be overwritten below, after which the old track could no longer be stopped. If
    // no voice is prepared, the id stays invalid.
    StopVoice();
    const auto isIn = [](const std::shared_ptr<IResource>& pack, const std::string& name) {
        return pack && pack->GetResourceByName(name);
    };
    const std::string lipsyncName = filename + ".lip";
    // The pack comes first. A separate lip file is taken from the Japanese path, whatever the
    // language of the voice.
    const std::shared_ptr<IResource> lipsync =
        isIn(_voicePack.lipsync, lipsyncName)
            ? _voicePack.lipsync
            : Load(SaveData::GetLanguagePath(GameConstant::AssetLipsyncPath, lipsyncName, Language::Japanese));
    // This decides about the sound alone. The lip data is loaded and started either way.
    if (_saveData.configData.IsVoiceDownload() && _voicePack.language != Language::Max) {
        const bool isInPack = isIn(_voicePack.voice, filename);
        // For a voice in the pack, the path leads to the pack, and the filename passed to
        // PrepareVoice picks the line.
        const std::string path = SaveData::GetLanguagePath(GameConstant::AssetVoicePath,
                                                           isInPack ? _voicePack.name : filename, _voicePack.language);
        _voiceId = SoundManager::PrepareVoice(path, filename);
        if (!isInPack)
            Load(path); // keeps the file loaded until the cutscene ends
    }
    // Start the voice and the lip animation at the same time.
    Run(Voice, MakeWaitCommand([=, this] {
            // A track that is no longer active doesn't count as preparing, so it can't hold up the
            // lip animation forever.
            const bool isPreparing = SoundManager::IsActiveTrack(_voiceId) && !SoundManager::IsPrepareTrack(_voiceId);
            if (isPreparing || !lipsync->IsReady())
                return true;
            StartVoice(*lipsync, lipsyncName);
            return false;
        }));
}

void CutsceneChara::PlaySwitchVoice(const std::string& filename) {
    PlayVoice(GlobalData::GetVoiceNameByType(filename, static_cast<std::int32_t>(GetGender()), _target->voiceType));
}

void CutsceneChara::StartVoice(const IResource& lipsync, const std::string& lipsyncName) {
    constexpr float closeTime = 0.2f; // seconds
    // The sound resumes before the lip data is read, so a lip file that can't be loaded costs only
    // the mouth movement.
    SoundManager::ResumeTrack(_voiceId);
    try {
        if (!_lipsync.Load(lipsync.GetResourceByName(lipsyncName).get()))
            return;
    } catch (const OutOfRangeError&) { // corrupted file
        return;
    }
    _lipsync.Play();
    _lipsyncPlay = _lipsync.IsPlaying();
    // The time left for closing once the speech has ended, as UpdateLipsync counts it down only
    // then. It matches a full weight of 100 at kMouthCloseSpeed: 100 / 500 = 0.2.
    _lipsyncTimer = closeTime;
}

// Leaves _lipsyncPlay as it is, so that UpdateLipsync can still close a mouth that was open when
// the voice stopped.
void CutsceneChara::StopVoice() {
    // Drops a voice that is still waiting to start, which would otherwise begin after the stop.
    RemoveCommand(Voice);
    if (_lipsync.IsPlaying()) {
        _lipsync.Finish();
        // Read after Finish, so the face gets the emotion value that the lip data holds at that
        // point, even if the line was cut short.
        if (_supportLVE)
            _lvePlayer.SetEmotionValue(_lipsync.GetCurrentEmotionValue());
    } else if (_supportLVE) {
        _lvePlayer.Stop();
    }
    SoundManager::StopTrack(std::exchange(_voiceId, SoundManager::InvalidSoundId), 0);
}

bool CutsceneChara::IsPlayVoice() const { return _lipsyncPlay || SoundManager::IsActiveTrack(_voiceId); }

void CutsceneChara::UpdateLipsync(float deltaTime) {
    if (!_lipsyncPlay)
        return;
    _lipsync.Update(deltaTime);
    const bool isTalking = _lipsync.IsPlaying();
    const auto vowel = static_cast<std::size_t>(isTalking ? _lipsync.GetCurrentVowelType() : LipsyncVowelType::Invalid);
    const LVELipsyncWeights limits = _lvePlayer.GetLipsyncWeights();
    // The LVE player takes a share of the limit: a weight of 40 with a limit of 80 gives 0.5. A
    // limit of 0 is skipped to avoid dividing by it.
    const auto adjust = [this](std::string_view name, float weight, float limit) {
        if (_supportLVE && limit > 0)
            _lvePlayer.AdjustFacialByName(name, weight / limit);
    };
    bool isClosed = true;
    for (std::size_t i = MouthA; !_morphs.empty() && i <= MouthU; ++i) {
        // The current vowel's shape opens while the others close, so the shapes fade into each
        // other. In a frame of 1/30 second, one rises by 10 and the others fall by about 17.
        const float change = kVowelMorphs[vowel] == static_cast<int>(i) ? kMouthOpenSpeed : -kMouthCloseSpeed;
        const float weight = std::clamp(_morphs[i].GetWeight() + change * deltaTime, 0.f, limits[i]);
        _morphs[i].SetWeight(weight);
        adjust(kMorphNames[i], weight, limits[i]);
        isClosed = isClosed && weight <= 0;
    }
    const float closeLimit = limits[static_cast<std::size_t>(LVELipsyncWeightType::Close)];
    if (HumanFacialAnimation* face = _morphs.empty() ? nullptr : GetModel()->humanFacialAnimation.get()) {
        // The closing morph rises gradually in silence but drops to 0 at once for a vowel, so it
        // doesn't work against the open shapes.
        const float close =
            vowel == 0 ? std::clamp(face->GetMouthClose() + kMouthCloseSpeed * deltaTime, 0.f, closeLimit) : 0;
        face->SetMouthClose(close);
        adjust(kMouthClose, close, closeLimit);
        isClosed = isClosed && close >= closeLimit;
    }
    if (isTalking) {
        if (_supportLVE)
            _lvePlayer.SetEmotionValue(_lipsync.GetCurrentEmotionValue());
        return;
    }
    // The timer ends the lip animation even if the mouth hasn't fully closed, so IsPlayVoice can't
    // stay true because of it.
    _lipsyncPlay = !isClosed && _lipsyncTimer > 0;
    _lipsyncTimer -= deltaTime;
}

// Emotions

void CutsceneChara::LoadLVE(const std::string& filename, void (LVEPlayer::*load)(const engine::Asset* resource)) {
    const std::shared_ptr<IResource> resource = Load(std::string(GameConstant::AssetLVEPath) + filename + ".bin");
    // The command has no tag, so several files can load at the same time. The member pointer
    // decides which part of the LVE player receives the asset.
    _commandContainer.Add(MakeWaitCommand([=, this] {
        if (!resource->IsReady())
            return true;
        if (const std::shared_ptr<engine::Asset> asset = resource->GetResource())
            (_lvePlayer.*load)(asset.get());
        return false;
    }));
}

void CutsceneChara::LoadLVEPose(const std::string& filename) {
    LoadLVE(filename, &LVEPlayer::LoadPose);
    LoadMotion("lve", 1); // the animations used by the poses
}
void CutsceneChara::LoadLVEPoseAnimation(const std::string& filename) {
    LoadLVE(filename, &LVEPlayer::LoadPoseAnimation);
}
void CutsceneChara::LoadLVEFacial(const std::string& filename) { LoadLVE(filename, &LVEPlayer::LoadFacial); }
void CutsceneChara::LoadLVEEmotion(const std::string& filename) { LoadLVE(filename, &LVEPlayer::LoadEmotion); }

void CutsceneChara::SetLVEEmotion(std::int32_t emotionId) {
    // _supportLVE is false until SetUpFace has run on a human model, so an emotion set earlier is
    // dropped, not stored.
    if (_supportLVE)
        _lvePlayer.SetEmotion(emotionId);
}
void CutsceneChara::SetSwitchLVEEmotion(std::int32_t maleEmotionId, std::int32_t femaleEmotionId) {
    // Any gender other than Male gets the female emotion.
    SetLVEEmotion(GetGender() == GenderType::Male ? maleEmotionId : femaleEmotionId);
}
void CutsceneChara::ResetLVE() {
    if (_supportLVE)
        _lvePlayer.Reset();
}

} // namespace game

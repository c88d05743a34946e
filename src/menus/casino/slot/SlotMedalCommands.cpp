/*
 * Drops medal models into the machine and repeats a sound at a fixed pace. The medal effect starts
 * loading its model when constructed; once IsReady is true, Init creates hidden copies, Start
 * scatters and shows them, and Update moves them until the time is up and Stop hides them. The
 * same copies serve every run. The sound command loads nothing and just counts down between
 * repetitions. Both advance with unscaled time and stop themselves.
 */
#include "menus/casino/slot/SlotMedalCommands.h"

#include "core/const/GameConstant.h"
#include "core/const/SceneConstants.h"
#include "core/const/SoundConstant.h"
#include "core/math/EaseHelper.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/SoundManager.h"
#include "data/rules/casino/SlotUtility.h"
#include "engine/app/Random.h"
#include "engine/app/Time.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"

#include <algorithm>
#include <string>

namespace game {
namespace {

constexpr engine::Vector3 medalStart{0.365f, 1.45f, -0.65f}, medalEnd{0.365f, 1, -0.65f}; // relative to the machine
constexpr engine::Vector3 medalEndAngles{90, 180, 0};

} // namespace

SlotMedalEffectCommand::SlotMedalEffectCommand()
    : _resource(ResourceManager::Load(std::string(GameConstant::AssetGimmickModelPath) + "casinomedal5_1")) {}

// The models are destroyed before the resource they were created from is unloaded. They are null
// if Init hasn't run or found no template.
SlotMedalEffectCommand::~SlotMedalEffectCommand() {
    for (const Medal& medal : _medals)
        if (medal.model)
            medal.model->GetObject().Destroy();
    ResourceManager::UnloadImmidiate(_resource);
}

bool SlotMedalEffectCommand::IsReady() const { return _resource->IsReady(); }

// If the resource isn't a template, the models stay null. The other methods skip null models while
// the timing still runs, so a command that waits for this one still finishes.
void SlotMedalEffectCommand::Init() {
    const auto* const prefab = dynamic_cast<const engine::Template*>(_resource->GetResource().get());
    for (Medal& medal : _medals) {
        if (!prefab)
            return;
        engine::SceneObject& object = engine::SceneObject::Instantiate(*prefab);
        object.SetLayerInChildren(LayerNumber::Gimmick);
        object.SetActive(false);
        medal.model = object.GetTransform();
    }
}

void SlotMedalEffectCommand::Start() {
    using engine::Random;
    ICommand::Start();
    _time = 0;
    SoundManager::PlaySE(SoundConstant::SE_CASINO_BJ_OPEN);
    for (Medal& medal : _medals) {
        if (!medal.model)
            continue;
        // Each medal gets its own offset, which keeps them from moving as one. The height starts
        // between 1.44 and 1.55 and ends at 1.
        medal.start = medalStart + engine::Vector3{Random::Range(-0.05f, 0.05f), Random::Range(-0.01f, 0.1f),
                                                   Random::Range(-0.05f, 0.05f)};
        medal.rotation = engine::Quaternion::Euler({static_cast<float>(Random::Range(0, 360)), 180, 0});
        medal.model->SetPosition(SlotUtility::MachinePos + medal.start);
        medal.model->SetRotation(medal.rotation);
        medal.model->GetObject().SetActive(true);
    }
}

void SlotMedalEffectCommand::Update() {
    constexpr float totalTime = 0.7f; // seconds
    if (!IsRun())
        return;
    _time += engine::Time::GetUnscaledDelta();
    // The clamp keeps the curves from running past their end after a long frame. Position and
    // rotation use different curves: after 0.35 s, part is 0.5 and the rotation is a quarter done.
    const float part = std::min(_time / totalTime, 1.f),
                way = EaseHelper::EaseBlend(part, EaseHelper::ExpoEaseOut, EaseHelper::ExpoEaseIn);
    for (const Medal& medal : _medals)
        if (medal.model) {
            medal.model->SetPosition(SlotUtility::MachinePos + Lerp(medal.start, medalEnd, way));
            medal.model->SetRotation(
                Slerp(medal.rotation, engine::Quaternion::Euler(medalEndAngles), EaseHelper::QuadEaseIn(part)));
        }
    if (part >= 1)
        Stop();
}

void SlotMedalEffectCommand::Stop() {
    ICommand::Stop();
    for (const Medal& medal : _medals)
        if (medal.model)
            medal.model->GetObject().SetActive(false);
}

// The division drops the remainder: 25 medals give two sounds, and 7 give one because of the lower
// limit.
SlotMedalSoundCommand::SlotMedalSoundCommand(std::int32_t cueId, std::int32_t medals, float delay)
    : _cueId(cueId), _count(std::max(medals / MedalToSoundCount, 1)), _delay(delay) {}

void SlotMedalSoundCommand::Start() {
    ICommand::Start();
    if (_delay <= 0)
        Play();
}

void SlotMedalSoundCommand::Update() {
    if (IsRun() && (_delay -= engine::Time::GetUnscaledDelta()) <= 0)
        Play();
}

void SlotMedalSoundCommand::Play() {
    SoundManager::PlaySE(_cueId);
    // The full interval starts again whatever the overshoot was, so a long frame plays one sound
    // instead of several at once.
    _delay = Interval;
    if (--_count <= 0)
        Stop();
}

} // namespace game

/*
 * Plays one positional sound while a character is in a spherical trigger volume, with a volume and
 * pan that depend on the listener. Begin and hit events both go through Hear, which checks the
 * time of day and IsHeard, starts the track if there is none, and applies the result of
 * GetHearing. _soundId is the shared state: it tells Hear whether to start a track and Stop
 * whether there is one to end.
 */
#include "field/map/AmbientTrigger.h"

#include "core/resource/ResourceManager.h"
#include "core/sound/Sound3dListener.h"
#include "core/sound/SoundManager.h"
#include "data/master/map/MasterMapAmbientData.h"
#include "field/MapManager.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace game {
namespace {

// Returns the cosine of half the cone's opening angle. `angle`: the opening angle in degrees.
float GetConeCosine(float angle) { return std::cos(angle / 2 * std::numbers::pi_v<float> / 180); }

// Returns 1 in the inner cone, and 0 outside of the outer one.
float GetConeFactor(const Sound3dEmitter& emitter, engine::Vector3 direction) {
    const float cosine = std::clamp(Dot(direction, emitter.rotation * engine::Vector3::Forward()), -1.f, 1.f);
    const float inner = GetConeCosine(emitter.GetConeInsideAngle()),
                outer = GetConeCosine(emitter.GetConeOutsideAngle());
    // The cosine falls as the angle grows, so a larger value is nearer to the axis. With angles of
    // 60 and 120 degrees, the limits are 0.866 and 0.5, and a cosine of 0.683 gives 0.5. Equal
    // angles can't divide by zero, because this test already catches what would pass the next one.
    if (cosine >= inner)
        return 1;
    return cosine > outer ? (cosine - outer) / (inner - outer) : emitter.outsideVolume;
}

} // namespace

AmbientTrigger::AmbientTrigger(const MapAmbientData& data, const Sound3dListener& listener)
    : TriggerVolume(MapTriggerType::Ambient), _timesOfDay(data.dayNightCycleFlags), _soundListener(listener) {
    SetTriggerId(data.ambientId);
    SetPosition(data.position);
    SetVolumeType(TriggerVolumeType::Sphere);
    SetRadius(data.maxExtent.x);
    _soundEmitter.cueId = data.cueId;
    _soundEmitter.position = data.position;
    _soundEmitter.rotation = engine::Quaternion::Euler(data.rotation);
    _soundEmitter.minExtent = data.minExtent;
    _soundEmitter.maxExtent = data.maxExtent;
    _soundEmitter.outsideVolume = data.outsideVolume;
    _soundEmitter.dopplerFactor = data.dopplerFactor;
    _soundEmitter.flags = data.flags;
    const SoundCueSheet& sheet = SoundManager::ambientCueSheet;
    if (const SoundCueInfo* cue = sheet.GetCueInfo(data.cueId))
        _soundResource = ResourceManager::LoadSound(sheet.path + cue->cueName);
}

void AmbientTrigger::Destroy() {
    ResourceManager::UnloadImmidiate(_soundResource);
    _soundResource.reset();
    Stop();
    TriggerVolume::Destroy();
}

bool AmbientTrigger::OnTriggerBegin(const std::shared_ptr<Character>&) {
    Hear();
    return false;
}

bool AmbientTrigger::OnTriggerHit(const std::shared_ptr<Character>&) {
    // Hear doesn't end a running track when it fails, so this must, for example once the time of
    // day no longer matches.
    if (!Hear())
        Stop();
    return false;
}

bool AmbientTrigger::OnTriggerEnd(const std::shared_ptr<Character>&) {
    Stop();
    return false;
}

bool AmbientTrigger::Hear() {
    const auto now = static_cast<std::int32_t>(MapManager::GetInstance().GetTimeOfDay());
    // The time of day is tested as a bit: a mask of 5 passes for 1 and 4, but not for 2.
    if (!(_timesOfDay & now) || !IsHeard(_soundEmitter, _soundListener))
        return false;
    if (_soundId == SoundManager::InvalidSoundId) {
        _soundId = SoundManager::PlayAmbient(_soundEmitter.cueId);
        // The ID stays invalid after a failed start, so the next call tries again.
        if (_soundId == SoundManager::InvalidSoundId)
            return false;
        // Mutes the new track until its real volume is set below.
        SoundManager::SetVolumeTrack(_soundId, 0);
    }
    const Hearing hearing = GetHearing(_soundEmitter, _soundListener);
    SoundManager::SetVolumeTrack(_soundId, hearing.volume, hearing.pan, 1);
    return true;
}

void AmbientTrigger::Stop() {
    if (_soundId != SoundManager::InvalidSoundId)
        SoundManager::StopTrack(_soundId);
    _soundId = SoundManager::InvalidSoundId;
}

bool AmbientTrigger::IsHeard(const Sound3dEmitter& emitter, const Sound3dListener& listener) {
    if (emitter.outsideVolume > 0)
        return true;
    const float angle = emitter.GetConeOutsideAngle();
    const engine::Vector3 way = listener.position - emitter.position;
    if (angle <= 0 || Length(way) > emitter.GetMaxRadius())
        return false;
    // A full circle skips the direction test, whose strict comparison with -1 would exclude a
    // listener exactly behind the emitter.
    return angle >= 360 || Dot(Normalize(way), emitter.rotation * engine::Vector3::Forward()) > GetConeCosine(angle);
}

AmbientTrigger::Hearing AmbientTrigger::GetHearing(const Sound3dEmitter& emitter, const Sound3dListener& listener) {
    const float inner = emitter.GetMinRadius(), outer = emitter.GetMaxRadius();
    const engine::Vector3 way = listener.position - emitter.position, direction = Normalize(way);
    const float distance = Length(way);
    if (distance > outer)
        return {0, 0};
    // Past the first test, outer is greater than inner, so the divisor is positive. For radii of
    // 10 and 30, a distance of 20 gives 0.5. It is squared below: with an outsideVolume of 0.2 and
    // a cone factor of 1, the volume is 0.2 + 0.8 * 0.25 = 0.4.
    const float nearness = distance <= inner ? 1 : 1 - (distance - inner) / (outer - inner);
    Hearing hearing{
        emitter.outsideVolume + (1 - emitter.outsideVolume) * nearness * nearness * GetConeFactor(emitter, direction),
        0};
    // Also skips the reduction for sounds from behind, which goes down to 0.3 of the volume.
    if (emitter.flags == Sound3dEmitterFlag::IgnorePanning)
        return hearing;
    hearing.pan = Dot(direction, Cross(listener.orientationForward, listener.orientationUp));
    // Sounds from behind the listener are quieter.
    hearing.volume *= 1 - 0.7f * std::max(0.f, Dot(direction, listener.orientationForward));
    return hearing;
}

} // namespace game

/*
 * Assigns each new sound to one of a fixed set of tracks and drives the active ones once per
 * frame. Initialize() must run first, as it creates the state that holds the buses, tracks, cached
 * sounds and audio sources. A Play or Prepare function picks a track from the index range of its
 * kind, starts it and appends it to the active list. Update() then advances the buses and the
 * tracks, and drops those that have finished. Functions that take a sound ID search the active
 * list and do nothing, or return false, if the sound is gone.
 */
#include "core/sound/SoundManager.h"

#include "core/resource/ResourceManager.h"
#include "core/sound/SoundBus.h"
#include "core/sound/SoundResource.h"
#include "core/sound/SoundTrack.h"
#include "engine/app/Time.h"
#include "engine/audio/Audio.h"
#include "engine/audio/AudioClip.h"

#include <algorithm>
#include <vector>

namespace game {
namespace {

// Stops any sound that the track still plays, without a fade.
void FreeTrack(SoundTrack& track, std::vector<SoundTrack*>& activeTracks) {
    // An idle track holds no sources and isn't in the active list, so there is nothing to release.
    if (track.GetState() == SoundTrack::StateId::None)
        return;
    track.Stop();
    track.Unload();
    // Makes the ID that callers still hold for the old sound stale, so that they can't control the
    // next sound on this track by mistake.
    track.SetNewId();
    std::erase(activeTracks, &track);
}

} // namespace

// `_activeTracks` points into `_tracks`, so `_tracks` must not grow or be reordered once sounds
// have started. The sources are held by pointer, so their addresses stay valid when the pool
// grows.
struct SoundManager::State {
    std::vector<SoundBus> _busList; // indexed by bus ID
    std::vector<SoundResource> _soundCache;
    std::vector<SoundTrack> _tracks;
    std::vector<SoundTrack*> _activeTracks; // in the order in which they were started
    std::vector<std::unique_ptr<engine::AudioSource>> _sourcePool;
};
std::unique_ptr<SoundManager::State> SoundManager::_state;
SoundCueSheet SoundManager::bgmCueSheet, SoundManager::seCueSheet, SoundManager::ambientCueSheet;

void SoundManager::Initialize() {
    _state = std::make_unique<State>();
    _state->_busList.reserve(DefaultBusMax); // prevents reallocation, as the other buses point to the master bus
    _state->_busList.emplace_back(BusMaster);
    for (std::int32_t id = BusBGM; id < DefaultBusMax; ++id)
        _state->_busList.emplace_back(id, &_state->_busList[BusMaster]);
    // The sheets are static and don't belong to the state, so they are reset separately. This also
    // clears their paths and ready flags.
    bgmCueSheet = seCueSheet = ambientCueSheet = {};
    for (std::int32_t i = 0; i < TrackMax; ++i) {
        // Tracks are numbered from 1, since 0 is InvalidSoundId.
        _state->_tracks.emplace_back(i + 1);
        _state->_sourcePool.push_back(std::make_unique<engine::AudioSource>());
    }
}

void SoundManager::Update() {
    const float deltaTime = engine::Time::GetDelta();
    // The master bus has the lowest ID and is updated first, so the other buses multiply by its
    // values of this frame.
    for (SoundBus& bus : _state->_busList)
        bus.Update(deltaTime);
    for (SoundTrack* track : _state->_activeTracks)
        UpdateTrack(deltaTime, *track);
    // Finished tracks are removed after the loop, because erasing them during it would invalidate
    // its iterators.
    std::erase_if(_state->_activeTracks,
                  [](const SoundTrack* track) { return track->GetState() == SoundTrack::StateId::None; });
}

void SoundManager::UpdateTrack(float deltaTime, SoundTrack& track) { track.Update(deltaTime); }

bool SoundManager::LoadBGMCueSheet(const engine::Asset* resource, const std::string& path) {
    bgmCueSheet.path = path;
    return bgmCueSheet.Load(resource);
}

bool SoundManager::LoadSECueSheet(const engine::Asset* resource, const std::string& path) {
    seCueSheet.path = path;
    return seCueSheet.Load(resource);
}

bool SoundManager::LoadAmbientCueSheet(const engine::Asset* resource, const std::string& path) {
    ambientCueSheet.path = path;
    return ambientCueSheet.Load(resource);
}

// Adds one cache entry for each cue of the bank. Playback may start before they are ready;
// IsReadyBank() tells when they are.
void SoundManager::LoadBank(std::int32_t bankId, const SoundCueSheet& sheet) {
    for (const SoundCueInfo& info : sheet.cueInfos)
        if (info.bankId == bankId)
            _state->_soundCache.push_back({info.cueId, ResourceManager::LoadSound(sheet.path + info.cueName), bankId});
}

bool SoundManager::IsReadyBank(std::int32_t bankId) {
    // Also true for a bank without entries, even one that was never loaded, since all_of holds for
    // an empty range.
    return std::ranges::all_of(_state->_soundCache, [=](const SoundResource& sound) {
        return sound.bankId != bankId || sound.resource->IsReady();
    });
}

void SoundManager::UnloadBank(std::int32_t bankId) {
    // The predicate releases the resource as a side effect. That works because erase_if calls it
    // exactly once per entry.
    std::erase_if(_state->_soundCache, [=](const SoundResource& sound) {
        if (sound.bankId != bankId)
            return false;
        ResourceManager::UnloadImmidiate(sound.resource);
        return true;
    });
}

std::int32_t SoundManager::PlayBGM(std::int32_t cueId) {
    return PlayCue(cueId, BusBGM, false, bgmCueSheet, BGMStartIndex, BGMEndIndex);
}
std::int32_t SoundManager::PrepareBGM(std::int32_t cueId) {
    return PlayCue(cueId, BusBGM, true, bgmCueSheet, BGMStartIndex, BGMEndIndex);
}
std::int32_t SoundManager::PlaySE(std::int32_t cueId) {
    return PlayCue(cueId, BusSE, false, seCueSheet, SEStartIndex, SEEndIndex);
}
std::int32_t SoundManager::PrepareSE(std::int32_t cueId) {
    return PlayCue(cueId, BusSE, true, seCueSheet, SEStartIndex, SEEndIndex);
}
std::int32_t SoundManager::PlayAmbient(std::int32_t cueId) {
    return PlayCue(cueId, BusAmbient, false, ambientCueSheet, AmbientStartIndex, AmbientEndIndex);
}
std::int32_t SoundManager::PrepareAmbient(std::int32_t cueId) {
    return PlayCue(cueId, BusAmbient, true, ambientCueSheet, AmbientStartIndex, AmbientEndIndex);
}
std::int32_t SoundManager::PlayVoice(const std::string& path, const std::string& cueName) {
    return PlayFile(path, cueName, BusVoice, false, VoiceStartIndex, VoiceEndIndex);
}
std::int32_t SoundManager::PrepareVoice(const std::string& path, const std::string& cueName) {
    return PlayFile(path, cueName, BusVoice, true, VoiceStartIndex, VoiceEndIndex);
}

// Chooses a track in two steps: first a free one from the given range, then, if the cue has
// reached its polyphony, the track of its oldest sound instead. Returns InvalidSoundId if the
// range is busy, the cue is unknown or its limit refuses the sound.
std::int32_t SoundManager::PlayCue(std::int32_t cueId, std::int32_t busId, bool prepareOnly, const SoundCueSheet& sheet,
                                   std::int32_t trackStart, std::int32_t trackEnd) {
    SoundTrack* track = FindFreeTrack(trackStart, trackEnd);
    const SoundCueInfo* info = sheet.GetCueInfo(cueId);
    if (!track || !info)
        return InvalidSoundId;

    std::int32_t count = 0;
    SoundTrack* oldest = nullptr;
    for (SoundTrack* active : _state->_activeTracks) {
        if (active->GetCueId() != cueId)
            continue;
        // Sounds that are still loading, paused or fading out count too, as they stay in the
        // active list until they end.
        ++count;
        if (active->IsOldThan(oldest))
            oldest = active;
    }
    // With a polyphony of 2 and two active sounds of the cue, a third is refused for PreferFirst
    // and replaces the oldest for PreferLast.
    if (count >= info->polyphony) {
        if (info->type == SoundCueControlType::PreferFirst)
            return InvalidSoundId;
        // Null if the polyphony is 0 and the cue isn't active. The free track is then used.
        if (oldest)
            track = oldest;
    }
    // Must precede Start(), which overwrites the settings but neither stops the old sound nor
    // returns its sources. It also removes the track from the active list, so that the track isn't
    // listed twice.
    FreeTrack(*track, _state->_activeTracks);
    track->Start(cueId, sheet.path + info->cueName, GetBus(busId), *info, prepareOnly);
    _state->_activeTracks.push_back(track);
    return track->GetSoundId();
}

std::int32_t SoundManager::PlayFile(const std::string& path, const std::string& cueName, std::int32_t busId,
                                    bool prepareOnly, std::int32_t trackStart, std::int32_t trackEnd) {
    SoundTrack* track = FindFreeTrack(trackStart, trackEnd);
    if (!track)
        return InvalidSoundId;
    // The defaults play the sound once, at full volume and without a loop section. There is no
    // polyphony check here, so only the size of the track range limits concurrent files.
    SoundCueInfo info;
    info.cueName = cueName;
    FreeTrack(*track, _state->_activeTracks);
    track->Start(0, path, GetBus(busId), info, prepareOnly);
    _state->_activeTracks.push_back(track);
    return track->GetSoundId();
}

// Returns null if all tracks are busy. If all of them are fading out, reuses the oldest instead, since songs may change
// quickly.
SoundTrack* SoundManager::FindFreeTrack(std::int32_t trackStart, std::int32_t trackEnd) {
    SoundTrack* oldest = nullptr;
    bool isFadingOut = true;
    for (std::int32_t i = trackStart; i < trackEnd; ++i) {
        SoundTrack& track = _state->_tracks[i];
        if (track.GetState() == SoundTrack::StateId::None)
            return &track;
        // One track that isn't fading out is enough to make the result null. If MusicPlayer
        // changes songs twice within the fade time, both BGM tracks are in Stopping, and the third
        // song takes the older one.
        isFadingOut = isFadingOut && track.GetState() == SoundTrack::StateId::Stopping;
        if (track.IsOldThan(oldest))
            oldest = &track;
    }
    return isFadingOut ? oldest : nullptr;
}

SoundTrack* SoundManager::FindTrack(std::int32_t soundId) {
    // The whole ID is compared, including the part that SetNewId() changes, so the ID of an ended
    // sound doesn't match a newer sound on the same track.
    const auto found = std::ranges::find(_state->_activeTracks, soundId, &SoundTrack::GetSoundId);
    return found != _state->_activeTracks.end() ? *found : nullptr;
}

void SoundManager::StopTrack(std::int32_t soundId, float fade) {
    if (SoundTrack* track = FindTrack(soundId))
        track->StopFade(fade);
}

void SoundManager::PauseTrack(std::int32_t soundId) {
    if (SoundTrack* track = FindTrack(soundId))
        track->Pause();
}

void SoundManager::ResumeTrack(std::int32_t soundId) {
    if (SoundTrack* track = FindTrack(soundId))
        track->Resume();
}

bool SoundManager::IsPrepareTrack(std::int32_t soundId) {
    const SoundTrack* track = FindTrack(soundId);
    return track && track->GetState() == SoundTrack::StateId::Prepare;
}

bool SoundManager::IsPlayTrack(std::int32_t soundId) {
    const SoundTrack* track = FindTrack(soundId);
    return track && track->GetState() == SoundTrack::StateId::Playing;
}

bool SoundManager::IsPauseTrack(std::int32_t soundId) {
    const SoundTrack* track = FindTrack(soundId);
    return track && track->GetState() == SoundTrack::StateId::Pause;
}

// True from the start of loading until the sound has ended, also while it is prepared, paused or
// fading out. IsPlayTrack() is false in all those states.
bool SoundManager::IsActiveTrack(std::int32_t soundId) { return FindTrack(soundId); }

void SoundManager::SetPlayDelayTrack(std::int32_t soundId, float delay) {
    if (SoundTrack* track = FindTrack(soundId))
        track->SetDelay(delay);
}

void SoundManager::SetFadeInTime(std::int32_t soundId, float time) {
    if (SoundTrack* track = FindTrack(soundId))
        track->SetFadeTime(time);
}

void SoundManager::SetVolumeTrack(std::int32_t soundId, float volume) {
    if (SoundTrack* track = FindTrack(soundId))
        track->SetVolume(FadeDuration, volume);
}

void SoundManager::SetVolumeTrack(std::int32_t soundId, float volume, float pan, float pitch) {
    // SoundTrack::SetVolume() takes the pitch before the pan, the reverse of this function's
    // order. Only the volume fades; pitch and pan change with the next level update.
    if (SoundTrack* track = FindTrack(soundId))
        track->SetVolume(FadeDuration, volume, pitch, pan);
}

void SoundManager::SetLoopCountTrack(std::int32_t soundId, std::int32_t loopCount) {
    if (SoundTrack* track = FindTrack(soundId))
        track->SetLoopCount(loopCount);
}

SoundBus* SoundManager::GetBus(std::int32_t busId) {
    // The pointer stays valid while tracks hold it, because the bus list doesn't grow after
    // Initialize().
    return busId >= 0 && busId < DefaultBusMax ? &_state->_busList[busId] : nullptr;
}

void SoundManager::SetBusVolume(std::int32_t busId, float volume) {
    if (SoundBus* bus = GetBus(busId))
        bus->SetVolume(volume);
}

void SoundManager::SetBusPitch(std::int32_t busId, float pitch) {
    if (SoundBus* bus = GetBus(busId))
        bus->SetPitch(pitch);
}

// The fade is a factor of its own beside the bus volume. Fading to 0 and later to 1 therefore
// brings back the volume set by SetBusVolume().
void SoundManager::SetBusFade(std::int32_t busId, float endValue, float duration) {
    if (SoundBus* bus = GetBus(busId))
        bus->SetFade(endValue, duration);
}

std::shared_ptr<engine::AudioClip> SoundManager::GetCachedClip(std::int32_t cueId) {
    const auto found = std::ranges::find(_state->_soundCache, cueId, &SoundResource::cueId);
    return found != _state->_soundCache.end()
               ? std::dynamic_pointer_cast<engine::AudioClip>(found->resource->GetResource())
               : nullptr;
}

// A source without a clip counts as free, so the caller must set a clip before it asks for another
// source. The pool starts with one source per track and grows when needed, since a sound with a
// loop section takes two.
engine::AudioSource* SoundManager::GetSourceFromPool() {
    for (const auto& source : _state->_sourcePool)
        if (!source->GetClip())
            return source.get();
    return _state->_sourcePool.emplace_back(std::make_unique<engine::AudioSource>()).get();
}

} // namespace game

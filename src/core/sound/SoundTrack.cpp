/*
 * Runs one sound as a state machine that Update() advances. Start() stores the settings; the track
 * then goes from Load, through Preparing if the clip isn't cached, to Prepare or Playing, and by
 * way of Stopping back to None. A sound with a loop section uses two audio sources in turn: while
 * one plays, the other is already scheduled to follow it. Unload() returns the sources and the
 * resource, and must run before the track is started again.
 */
#include "core/sound/SoundTrack.h"

#include "core/resource/ResourceManager.h"
#include "core/sound/SoundBus.h"
#include "core/sound/SoundManager.h"
#include "engine/app/Time.h"
#include "engine/audio/Audio.h"
#include "engine/audio/AudioClip.h"

#include <algorithm>

namespace game {

// Only stores the settings. Loading begins with the next Update(), so callers can still change the
// delay or loop count after getting the ID.
void SoundTrack::Start(std::int32_t newCueId, std::string newPath, const SoundBus* newBus, const SoundCueInfo& newInfo,
                       bool onlyPrepare) {
    cueId = newCueId;
    path = std::move(newPath);
    bus = newBus;
    info = newInfo;
    prepareOnly = onlyPrepare;
    playDelay = 0;
    currentLoopCount = 1;
    loopCount = info.loopCount;
    currentSectionLoopCount = 0;
    sectionLoopCount = info.sectionLoopCount;
    // With a duration of 0, the first volume update jumps straight from 0 to 1.
    volume.Start(0, 0, 1);
    pitch = 1;
    pan = info.pan;
    startTime = engine::Time::GetUnscaled();
    state = StateId::Load;
}

void SoundTrack::Update(float deltaTime) {
    switch (state) {
        case StateId::None:
        case StateId::Prepare:
        case StateId::Pause:
            break;
        case StateId::Load:
            Load(deltaTime);
            break;
        case StateId::Preparing:
            if (resource->IsReady())
                SetUp(GetLoadedClip(), deltaTime);
            break;
        case StateId::Playing:
            // The current source has run out. If there is a second one, the next section has been
            // scheduled on it; otherwise the sound is over.
            if (!source->IsPlaying()) {
                if (subsource)
                    PlayNextSection();
                else
                    state = StateId::Stopping;
            }
            UpdateLevel(deltaTime);
            break;
        case StateId::Stopping:
            // Without a source, as when the sound was stopped while loading or its clip is
            // missing, the track is released at once.
            if (source && source->IsPlaying() && volume.GetValue() > 0) {
                UpdateLevel(deltaTime);
                break;
            }
            Stop();
            Unload();
            SetNewId();
            break;
    }
}

void SoundTrack::Load(float deltaTime) {
    // A clip from a bank leaves `resource` null, so Unload() doesn't release what the bank still
    // uses.
    if (const auto clip = SoundManager::GetCachedClip(cueId)) {
        SetUp(clip, deltaTime);
        return;
    }
    resource = ResourceManager::LoadSound(path);
    state = StateId::Preparing;
    if (resource->IsReady())
        SetUp(GetLoadedClip(), deltaTime);
}

std::shared_ptr<engine::AudioClip> SoundTrack::GetLoadedClip() const {
    // The path is that of the sound, or of a file that contains several sounds.
    return std::dynamic_pointer_cast<engine::AudioClip>(
        path.ends_with(info.cueName) ? resource->GetResource() : resource->GetResourceByName(info.cueName));
}

void SoundTrack::SetUp(const std::shared_ptr<engine::AudioClip>& clip, float deltaTime) {
    if (clip) { // a source without a clip would count as free and be shared with another track
        source = SetupSource(clip);
        if (info.HasLoopSection())
            subsource = SetupSource(clip);
    }
    // A sound that is only prepared gets no level update, so its fade-in doesn't advance before it
    // plays.
    if (PrepareOrPlay())
        UpdateLevel(deltaTime);
}

bool SoundTrack::PrepareOrPlay() {
    if (prepareOnly) {
        state = StateId::Prepare;
        return false;
    }
    Play();
    return true;
}

void SoundTrack::Play() {
    if (!source) {
        // The next Update() then releases the track, so a missing clip doesn't block it.
        state = StateId::Stopping;
        return;
    }
    UpdateLevel(0); // the sources still have the volume and pitch of their last sound
    const engine::AudioHold hold;
    const double start = engine::Audio::GetTime() + playDelay;
    // The first source plays the intro and the second follows with the first pass of the section.
    // With a start at 5 s and a section from 2 to 8 s, the intro runs from 5 to 7 and the section
    // from 7 to 13.
    if (subsource) {
        Schedule(*source, start, 0, info.loopStartTime);
        Schedule(*subsource, start + info.loopStartTime, info.loopStartTime, info.loopEndTime);
        currentLoopCount = 1;
        currentSectionLoopCount = sectionLoopCount == 0 ? 1 : 0;
    } else {
        source->SetLoop(loopCount != 1);
        source->PlayScheduled(start);
        // A clip of 4 s with a loop count of 3 ends 12 s after its start. A count of 0 sets no
        // end.
        if (loopCount != 0)
            source->SetScheduledEndTime(start + source->GetClip()->GetLength() * loopCount);
    }
    state = StateId::Playing;
}

void SoundTrack::Schedule(engine::AudioSource& target, double start, double from, double to) {
    target.SetPosition(from);
    target.PlayScheduled(start);
    target.SetScheduledEndTime(start + (to - from));
}

// Called when the second audio source has started the next section. Swaps the sources, and schedules the following
// section on the free one.
void SoundTrack::PlayNextSection() {
    // From here on, `source` is the one that plays, and `subsource` is the one that has ended and
    // can be reused.
    std::swap(source, subsource);
    const engine::AudioHold hold;
    // After a long frame, the section that has just started may have ended, too.
    const double start = std::max(source->GetScheduledEndTime(), engine::Audio::GetTime());
    if (sectionLoopCount != 0)
        ++currentSectionLoopCount;
    // With 3 passes, the first three calls raise the count to 1, 2 and 3 and schedule pass 2, pass
    // 3 and the tail. The fourth call comes while the tail plays, and ends or repeats the whole
    // sound.
    if (sectionLoopCount == 0 || currentSectionLoopCount < sectionLoopCount) {
        Schedule(*subsource, start, info.loopStartTime, info.loopEndTime);
    } else if (currentSectionLoopCount == sectionLoopCount) {
        Schedule(*subsource, start, info.loopEndTime, subsource->GetClip()->GetLength());
    } else if (loopCount != 0 && currentLoopCount++ >= loopCount) {
        // Without a second source, Update() ends the sound when the tail has run out.
        ReturnSource(subsource);
    } else {
        Schedule(*subsource, start, 0, info.loopStartTime);
        // The call made when the intro starts raises this to 0 and schedules the first pass, which
        // Play() does itself the first time.
        currentSectionLoopCount = -1;
    }
}

void SoundTrack::UpdateLevel(float deltaTime) {
    volume.Update(deltaTime);
    for (engine::AudioSource* each : {source, subsource}) {
        if (!each)
            continue;
        each->SetVolume(volume.GetValue() * info.volume * bus->GetFinalVolume());
        each->SetPitch(pitch * bus->GetFinalPitch());
        each->SetPan(pan);
    }
}

void SoundTrack::SetVolume(float duration, float endVolume, float newPitch, float newPan) {
    SetVolume(duration, endVolume);
    pitch = newPitch;
    pan = newPan;
}

// For a sound with a loop section, the count applies to the section and the whole is played once.
// Otherwise it applies to the whole sound and must be set before Play(), which reads it once.
void SoundTrack::SetLoopCount(std::int32_t count) {
    const bool section = info.HasLoopSection();
    sectionLoopCount = section ? count : 1;
    loopCount = section ? 1 : count;
}

void SoundTrack::StopFade(float duration) {
    // A repeated call must not restart a fade that is already running.
    if (state == StateId::None || state == StateId::Stopping)
        return;
    volume.Start(duration, 0);
    state = StateId::Stopping;
}

void SoundTrack::Stop() {
    for (engine::AudioSource* each : {source, subsource})
        if (each)
            each->Stop();
}

void SoundTrack::Pause() {
    if (state != StateId::Playing)
        return;
    state = StateId::Pause;
    const engine::AudioHold hold;
    for (engine::AudioSource* each : {source, subsource})
        if (each)
            each->Pause();
}

// Has no effect on a track that is stopping, so a sound that fades out can't be brought back.
void SoundTrack::Resume() {
    if (state == StateId::Load || state == StateId::Preparing) {
        prepareOnly = false; // start the sound as soon as it is loaded
    } else if (state == StateId::Prepare) {
        Play();
    } else if (state == StateId::Pause) {
        state = StateId::Playing;
        const engine::AudioHold hold;
        for (engine::AudioSource* each : {source, subsource})
            if (each)
                each->Resume();
    }
}

void SoundTrack::Unload() {
    ReturnSource(source);
    ReturnSource(subsource);
    // Clearing the pointer keeps a second call from releasing the resource again.
    if (resource)
        ResourceManager::UnloadImmidiate(std::exchange(resource, nullptr));
    state = StateId::None;
}

// The low bits keep the track's number, while the bits above them change with each sound. After
// their highest value they restart at 1.
void SoundTrack::SetNewId() {
    const std::int32_t generation = (soundId & IDBitCountMask) >> IDBitShift;
    const std::int32_t next = generation == IDBitCountMask >> IDBitShift ? 1 : generation + 1;
    soundId = next << IDBitShift | (soundId & IDBitMask);
}

engine::AudioSource* SoundTrack::SetupSource(const std::shared_ptr<engine::AudioClip>& clip) {
    engine::AudioSource* free = SoundManager::GetSourceFromPool();
    free->SetClip(clip);
    return free;
}

void SoundTrack::ReturnSource(engine::AudioSource*& reference) {
    if (!reference)
        return;
    // Schedule() doesn't set the loop flag, so a leftover one would affect the next sound that
    // uses this source in sections.
    reference->SetLoop(false);
    // Marks the source as free for GetSourceFromPool().
    reference->SetClip(nullptr);
    reference = nullptr;
}

} // namespace game

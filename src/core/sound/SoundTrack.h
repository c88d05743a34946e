#pragma once

#include "core/sound/SoundCueInfo.h"
#include "core/sound/SoundFade.h"

#include <cstdint>
#include <memory>
#include <string>

namespace engine {
class AudioClip;
class AudioSource;
} // namespace engine

namespace game {

class IResource;
class SoundBus;

// Plays one sound at a time for SoundManager: loads it, loops it as its cue specifies, fades it and releases it.
class SoundTrack {
public:
    enum class StateId { None = 0, Load = 1, Preparing = 2, Prepare = 3, Playing = 4, Stopping = 5, Pause = 6 };

    // A sound ID consists of the track's index and, in the upper bits, a counter that distinguishes successive sounds.
    static constexpr std::int32_t IDBitShift = 16;
    static constexpr std::int32_t IDBitMask = 0xFFFF;
    static constexpr std::int32_t IDBitCountMask = 0x7FF0000;

    explicit SoundTrack(std::int32_t number) : soundId(1 << IDBitShift | number) {}

    void Start(std::int32_t cueId, std::string path, const SoundBus* bus, const SoundCueInfo& info, bool prepareOnly);
    void Update(float deltaTime);
    void Play();
    bool PrepareOrPlay(); // false if it waits for Resume()
    void StopFade(float duration);
    void Stop();
    void Pause();
    void Resume();
    void Unload();
    void SetNewId();

    void SetLoopCount(std::int32_t count); // applies to the loop section if the cue has one
    void SetDelay(float delay) { playDelay = delay; }
    void SetFadeTime(float duration) { volume.SetDuration(duration); }
    void SetVolume(float duration, float endVolume) { volume.Start(duration, endVolume); }
    void SetVolume(float duration, float endVolume, float newPitch, float newPan);

    StateId GetState() const { return state; }
    std::int32_t GetSoundId() const { return soundId; }
    std::int32_t GetCueId() const { return cueId; }
    const SoundCueInfo& GetCueInfo() const { return info; }
    bool IsOldThan(const SoundTrack* track) const { return !track || startTime < track->startTime; }

private:
    void Load(float deltaTime);
    void SetUp(const std::shared_ptr<engine::AudioClip>& clip, float deltaTime);
    std::shared_ptr<engine::AudioClip> GetLoadedClip() const;
    engine::AudioSource* SetupSource(const std::shared_ptr<engine::AudioClip>& clip);
    static void ReturnSource(engine::AudioSource*& reference);
    void UpdateLevel(float deltaTime);
    void PlayNextSection();
    void Schedule(engine::AudioSource& target, double start, double from, double to);

    std::int32_t soundId;
    engine::AudioSource* source = nullptr;
    engine::AudioSource* subsource = nullptr; // plays the next part of a sound with a loop section
    std::int32_t cueId = 0;                   // 0 for a voice
    std::string path;
    float playDelay = 0;
    const SoundBus* bus = nullptr;
    SoundCueInfo info;
    std::int32_t currentLoopCount = 0, loopCount = 1; // `loopCount` and `sectionLoopCount`: 0 loops indefinitely
    std::int32_t currentSectionLoopCount = 0, sectionLoopCount = 1;
    SoundFade volume{1};
    float pitch = 1;
    float pan = 0;
    bool prepareOnly = false;
    std::shared_ptr<IResource> resource; // null if the clip is from a bank
    StateId state = StateId::None;
    float startTime = 0;
};

} // namespace game

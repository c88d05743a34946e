#pragma once

#include "core/sound/SoundCueSheet.h"

#include <cstdint>
#include <memory>
#include <string>

namespace engine {
class AudioClip;
class AudioSource;
} // namespace engine

namespace game {

class SoundBus;
class SoundTrack;

// Plays music, sound effects, voices and ambience. Starting a sound returns its ID, or InvalidSoundId if it doesn't
// start. IDs of finished sounds are ignored.
class SoundManager {
public:
    static constexpr std::int32_t InvalidSoundId = 0;
    static constexpr float VolumeMin = 0, VolumeMax = 1;
    static constexpr float PanLeft = -1, PanCenter = 0, PanRight = 1;
    static constexpr std::int32_t LoopInfinite = 0;
    static constexpr std::int32_t BusMaster = 0, BusBGM = 1, BusSE = 2, BusVoice = 3, BusAmbient = 4;
    static constexpr std::int32_t DefaultBusMax = 5;
    static constexpr std::int32_t CategoryDefault = 0;
    static constexpr float FadeDuration = 0.5f; // seconds
    // Track indices of each kind. The end is exclusive.
    static constexpr std::int32_t BGMStartIndex = 0, BGMEndIndex = 2;
    static constexpr std::int32_t SEStartIndex = 2, SEEndIndex = 26;
    static constexpr std::int32_t VoiceStartIndex = 26, VoiceEndIndex = 36;
    static constexpr std::int32_t AmbientStartIndex = 36, AmbientEndIndex = 42;
    static constexpr std::int32_t TrackMax = 42;

    static SoundCueSheet bgmCueSheet, seCueSheet, ambientCueSheet;

    static void Initialize();
    static void Terminate() {} // sounds continue until the program exits
    static void Update();      // once per frame
    static void UpdateTrack(float deltaTime, SoundTrack& track);

    // `path`: the folder of the sheet's sounds.
    static bool LoadBGMCueSheet(const engine::Asset* resource, const std::string& path);
    static bool LoadSECueSheet(const engine::Asset* resource, const std::string& path);
    static bool LoadAmbientCueSheet(const engine::Asset* resource, const std::string& path);
    static bool IsReadyBGMCueSheet() { return bgmCueSheet.IsReady(); }
    static bool IsReadyAmbientCueSheet() { return ambientCueSheet.IsReady(); }

    // Banks are groups of preloaded sounds.
    static void LoadBank(std::int32_t bankId, const SoundCueSheet& sheet);
    static void LoadBankSE(std::int32_t bankId) { LoadBank(bankId, seCueSheet); }
    static void LoadBankAmbient(std::int32_t bankId) { LoadBank(bankId, ambientCueSheet); }
    static bool IsReadyBank(std::int32_t bankId);
    static void UnloadBank(std::int32_t bankId);

    // The Prepare... functions load a sound without playing it. ResumeTrack starts it.
    static std::int32_t PlayBGM(std::int32_t cueId);
    static std::int32_t PrepareBGM(std::int32_t cueId);
    static std::int32_t PlaySE(std::int32_t cueId);
    static std::int32_t PrepareSE(std::int32_t cueId);
    static std::int32_t PlayAmbient(std::int32_t cueId);
    static std::int32_t PrepareAmbient(std::int32_t cueId);
    static std::int32_t PlayVoice(const std::string& path, const std::string& cueName);
    static std::int32_t PrepareVoice(const std::string& path, const std::string& cueName);
    static std::int32_t PlayCue(std::int32_t cueId, std::int32_t busId, bool prepareOnly, const SoundCueSheet& sheet,
                                std::int32_t trackStart, std::int32_t trackEnd);
    static std::int32_t PlayFile(const std::string& path, const std::string& cueName, std::int32_t busId,
                                 bool prepareOnly, std::int32_t trackStart, std::int32_t trackEnd);

    static void StopTrack(std::int32_t soundId, float fade = FadeDuration);
    static void PauseTrack(std::int32_t soundId);
    static void ResumeTrack(std::int32_t soundId);
    static bool IsPrepareTrack(std::int32_t soundId);
    static bool IsPlayTrack(std::int32_t soundId);
    static bool IsPauseTrack(std::int32_t soundId);
    static bool IsActiveTrack(std::int32_t soundId);
    static void SetPlayDelayTrack(std::int32_t soundId, float delay); // call before the sound starts
    static void SetFadeInTime(std::int32_t soundId, float time); // call directly after the Play or Prepare function
    static void SetVolumeTrack(std::int32_t soundId, float volume);
    static void SetVolumeTrack(std::int32_t soundId, float volume, float pan, float pitch);
    static void SetLoopCountTrack(std::int32_t soundId, std::int32_t loopCount);

    static SoundBus* GetBus(std::int32_t busId); // null for an unknown ID
    static void SetBusVolume(std::int32_t busId, float volume);
    static void SetBusPitch(std::int32_t busId, float pitch);
    static void SetBusFade(std::int32_t busId, float endValue, float duration = FadeDuration);

    // Used by SoundTrack.
    static std::shared_ptr<engine::AudioClip> GetCachedClip(std::int32_t cueId); // null if not in a loaded bank
    static engine::AudioSource* GetSourceFromPool();

private:
    struct State;
    static std::unique_ptr<State> _state;

    static SoundTrack* FindFreeTrack(std::int32_t trackStart, std::int32_t trackEnd);
    static SoundTrack* FindTrack(std::int32_t soundId);
};

} // namespace game

#pragma once

#include <cstdint>
#include <memory>
#include <span>

namespace engine {

class AudioClip;

enum class AudioOutput { Device, Memory };

// The mixer. Its clock counts the samples that it has mixed.
class Audio {
public:
    static constexpr std::int32_t Frequency = 48000;

    // Without a device that opens, the sound goes to memory.
    static void Initialize(AudioOutput output);
    static void Update(); // in memory, mixes as much as the frame took
    static void Terminate();
    static void SetSilent(bool silent); // sounds go on, unheard

    static double GetTime(); // seconds
    // What the last Update mixed in memory: left and right interleaved.
    static std::span<const float> GetOutput();
};

// While one lives nothing is mixed, so that several sources change at the same sample. Keep it short.
class AudioHold {
public:
    AudioHold();
    ~AudioHold();
    AudioHold(const AudioHold&) = delete;
    AudioHold& operator=(const AudioHold&) = delete;
};

// Plays one clip at a time. Times are those of Audio::GetTime, kept to the sample.
class AudioSource {
public:
    AudioSource();
    ~AudioSource();
    AudioSource(const AudioSource&) = delete;
    AudioSource& operator=(const AudioSource&) = delete;

    void SetClip(std::shared_ptr<AudioClip> clip); // stops
    const std::shared_ptr<AudioClip>& GetClip() const { return _clip; }

    void PlayScheduled(double time);       // from the clip's position on; at once if that time is over
    void SetScheduledEndTime(double time); // after PlayScheduled
    double GetScheduledEndTime() const;
    void Stop();  // and back to the beginning
    void Pause(); // what is scheduled moves on by as long as the pause takes
    void Resume();
    bool IsPlaying() const; // or waiting for its time; not while paused

    void SetPosition(double seconds);
    void SetLoop(bool loop);
    void SetVolume(float volume);
    void SetPitch(float pitch);
    void SetPan(float pan); // -1 left, 1 right

private:
    friend struct AudioMixer;
    void Mix(float* output, std::int64_t now, std::int64_t count);

    std::shared_ptr<AudioClip> _clip;
    double _position = 0; // in frames of the clip
    std::int64_t _start = 0, _end = 0;
    float _volume = 1, _pitch = 1, _pan = 0;
    bool _loop = false, _playing = false, _paused = false;
};

} // namespace engine

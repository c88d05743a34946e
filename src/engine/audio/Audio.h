#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <span>

namespace engine {

class AudioClip;

enum class AudioOutput { Device, Memory };

// The audio mixer. Its clock counts mixed samples.
class Audio {
public:
    static constexpr std::int32_t Frequency = 48000;

    // If no device can be opened, the output goes to memory.
    static void Initialize(AudioOutput output);
    static void Update(); // with output to memory, mixes the duration of the frame
    static void Terminate();
    static void SetSilent(bool silent); // mutes the output; sounds continue

    static double GetTime(); // seconds of sound mixed since the start
    // Samples mixed to memory by the last Update, interleaved stereo.
    static std::span<const float> GetOutput();
};

// Blocks the mixer during its lifetime, so that changes to several sources take effect at the same sample. Keep it
// short.
class AudioHold {
public:
    AudioHold();
    ~AudioHold();
    AudioHold(const AudioHold&) = delete;
    AudioHold& operator=(const AudioHold&) = delete;
};

// Plays one clip at a time. Times are those of Audio::GetTime and accurate to the sample. Sounds that are stopped or
// paused fade out within milliseconds, as an abrupt end would click.
class AudioSource {
public:
    AudioSource();
    ~AudioSource();
    AudioSource(const AudioSource&) = delete;
    AudioSource& operator=(const AudioSource&) = delete;

    void SetClip(std::shared_ptr<AudioClip> clip); // stops playback
    const std::shared_ptr<AudioClip>& GetClip() const { return _clip; }

    void PlayScheduled(double time);       // from the current position; immediately if the time has passed
    void SetScheduledEndTime(double time); // call after PlayScheduled
    double GetScheduledEndTime() const;
    void Stop();  // also resets the position
    void Pause(); // shifts scheduled times by the duration of the pause
    void Resume();
    bool IsPlaying() const; // true if playing or scheduled; false while paused

    void SetPosition(double seconds);
    void SetLoop(bool loop);
    void SetVolume(float volume);
    void SetPitch(float pitch);
    void SetPan(float pan); // from -1 (left) to 1 (right)

private:
    friend struct AudioMixer;
    void Mix(float* output, std::int64_t now, std::int64_t count);
    std::array<float, 2> ReadFrame() const; // at the current position, for the left and the right
    void FadeOut();

    std::shared_ptr<AudioClip> _clip;
    double _position = 0; // in sample frames
    std::int64_t _start = 0, _end = 0;
    float _volume = 1, _pitch = 1, _pan = 0;
    float _left = 0, _right = 0; // current volumes, which follow changes within a millisecond
    bool _loop = false, _playing = false, _paused = false, _begun = false;
};

} // namespace engine

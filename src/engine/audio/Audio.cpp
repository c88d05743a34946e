/*
 * Mixes sounds into 48 kHz stereo, either in the callback of an SDL device or, while no device is
 * open, in Audio::Update. Sources register with the single mixer on construction, and one
 * recursive mutex guards their fields and the clock. A mix adds up the streams, the sources and
 * the tails of stopped sounds, then applies the limiter and the mute volume. The clock `now`
 * counts mixed sample frames, and scheduled times are converted to the same unit.
 */
#include "engine/audio/Audio.h"

#include "engine/app/Time.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioStream.h"

#include <algorithm>
#include <array>
#include <atomic>
#include <cmath>
#include <functional>
#include <limits>
#include <mutex>
#include <numbers>
#include <numeric>
#include <utility>
#include <vector>

#include <SDL.h>

namespace engine {
namespace {

constexpr float deviceRetry = 5; // seconds
// Stands for "no end". Pausing must not add to it, since the sum would overflow.
constexpr std::int64_t noAudioEnd = std::numeric_limits<std::int64_t>::max();
// At 48000 frames per second, 48 frames are 1 ms and 240 frames are 5 ms.
constexpr std::int64_t volumeRamp = 48, fadeOut = 240; // in sample frames

// Clamps before converting, so negative times become frame 0 and huge ones still fit into 64 bits.
// For example, 0.5 s is frame 24000.
std::int64_t ToAudioFrame(double seconds) { return std::llround(std::clamp(seconds, 0.0, 1e9) * Audio::Frequency); }

// Interpolates between samples by a windowed sinc function. Simpler methods mirror the treble of a clip with a low
// sampling rate, which sounds harsh.
class Interpolation {
public:
    // With 16 taps, `before` is 7, so the taps cover the frames from 7 before the current one to 8
    // after it.
    static constexpr std::int64_t taps = 16, before = taps / 2 - 1; // `before`: taps before the current sample

    // Weights of the samples around a position between two samples. `part`: from 0 to 1.
    static const float* GetWeights(float part) {
        // The table is computed at the first call. The nearest step is used: a part of 0.3 gives
        // 76.8 and so row 77, and a part of 1 gives row 256, which is why there is one row more
        // than steps.
        static const Interpolation table;
        return table._weights[static_cast<std::size_t>(part * steps + 0.5f)].data();
    }

private:
    static constexpr std::int64_t steps = 256;

    // `way` is the distance of a tap from the wanted position, from -8 to 8. The squared cosine
    // falls to 0 at both ends, so the taps fade out instead of being cut off. At distance 0 the
    // quotient would be 0 / 0, hence the special case.
    Interpolation() {
        for (std::int64_t step = 0; step <= steps; ++step) {
            std::array<float, taps>& weights = _weights[static_cast<std::size_t>(step)];
            for (std::int64_t tap = 0; tap < taps; ++tap) {
                const double way = static_cast<double>(tap - before) - static_cast<double>(step) / steps,
                             angle = std::numbers::pi * way, window = std::cos(angle / taps);
                weights[static_cast<std::size_t>(tap)] =
                    static_cast<float>(way == 0 ? 1 : std::sin(angle) / angle * window * window);
            }
            // Makes the weights of each row add up to 1, otherwise the loudness would vary with
            // the position between two samples.
            const float sum = std::accumulate(weights.begin(), weights.end(), 0.0f);
            for (float& weight : weights)
                weight /= sum;
        }
    }

    std::array<std::array<float, taps>, steps + 1> _weights;
};

// Keeps the sum of many loud sounds below 1, where it would be distorted. Doesn't change normal volumes.
float Limit(float value) {
    // Above 0.8, tanh bends the curve without a step or kink, as its slope begins at 1. For
    // example, 1.0 becomes 0.8 + 0.2 * tanh(1), about 0.95.
    constexpr float linear = 0.8f, rest = 1 - linear;
    const float size = std::abs(value);
    return size <= linear ? value : std::copysign(linear + rest * std::tanh((size - linear) / rest), value);
}

} // namespace

// Mixes all sources and streams for the audio device or into memory. The main thread holds the lock only to set a few
// fields, and frees no memory meanwhile, so that it doesn't block the mixer.
struct AudioMixer {
    // Recursive, because a thread that keeps an AudioHold calls methods of sources that lock it
    // again.
    std::recursive_mutex mutex;
    // Not owned. The constructor and destructor of AudioSource add and remove the pointers under
    // the lock.
    std::vector<AudioSource*> sources;
    std::int64_t now = 0;
    double owed = 0; // fraction of a sample carried over to the next frame
    SDL_AudioDeviceID device = 0;
    bool wantsDevice = false;
    // Atomic, as SetSilent writes it without the lock while the mixer may be reading it.
    std::atomic<bool> silent = false;
    float volume = 1;                      // follows `silent`
    // Interleaved stereo. The first pair belongs to the next frame to be mixed.
    std::array<float, fadeOut * 2> ends{}; // of sounds that were stopped
    float withoutDevice = 0;               // seconds since the last search for a device
    std::vector<float> output;

    // Runs on the device's thread, or in Audio::Update when no device is open. `count` is in
    // frames, so `target` holds twice as many floats.
    void Mix(float* target, std::int64_t count) {
        std::fill_n(target, count * 2, 0.0f);
        // Streams are read before the mutex is taken, so a slow reader doesn't make the main
        // thread wait for it.
        AudioStream::MixAll(target, count);
        const std::lock_guard lock(mutex);
        for (AudioSource* source : sources)
            source->Mix(target, now, count);
        // Advances only after the sources were mixed, since they take `now` as the time of the
        // first frame in `target`.
        now += count;

        // Plays the due part of the tails and moves the rest to the front. With a count of 100,
        // 200 floats are added and 280 move up. With 240 frames or more, nothing is left to shift,
        // and the fill clears the whole array.
        const auto ended = static_cast<std::ptrdiff_t>(std::min(count, fadeOut) * 2);
        std::transform(ends.begin(), ends.begin() + ended, target, target, std::plus());
        std::fill(std::shift_left(ends.begin(), ends.end(), ended), ends.end(), 0.0f);

        // Muting and unmuting take 240 frames. The volume changes only at even indices, so both
        // channels of a frame get the same one.
        const float step = (silent ? -1.0f : 1.0f) / fadeOut;
        for (std::int64_t i = 0; i < count * 2; ++i) {
            if (i % 2 == 0)
                volume = std::clamp(volume + step, 0.0f, 1.0f);
            target[i] = Limit(target[i]) * volume;
        }
    }

    // If no device opens, the subsystem is released at once. So `device` is nonzero exactly while
    // an initialization must be undone by Close.
    void Open() {
        if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0)
            return;
        SDL_AudioSpec wanted{};
        wanted.freq = Audio::Frequency;
        wanted.format = AUDIO_F32SYS;
        wanted.channels = 2;
        wanted.samples = 1024;
        wanted.callback = Fill;
        wanted.userdata = this;
        // No changes to the format are allowed, so SDL converts if necessary and Fill can rely on
        // stereo floats at this frequency. A device starts paused and calls Fill only once it is
        // unpaused.
        if (SDL_GetNumAudioDevices(0) > 0) // otherwise, the audio libraries would print errors
            device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
        if (device)
            SDL_PauseAudioDevice(device, 0);
        else
            SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }
    void Close() {
        if (!device)
            return;
        SDL_CloseAudioDevice(device);
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        device = 0;
    }
    // Reconnects when a headset was unplugged or the sound server restarted. Without a device, the clock continues.
    void FindDevice() {
        // SDL reports a lost device as stopped. It is closed, and a search follows after every 5
        // seconds of unscaled time. Meanwhile `device` is 0, which lets Audio::Update do the
        // mixing.
        if (device && SDL_GetAudioDeviceStatus(device) != SDL_AUDIO_STOPPED)
            return;
        Close();
        withoutDevice += Time::GetUnscaledDelta();
        if (withoutDevice < deviceRetry)
            return;
        withoutDevice = 0;
        Open();
    }

    static AudioMixer& Get() {
        static AudioMixer& mixer = *new AudioMixer; // never destroyed, so it outlives all sources
        return mixer;
    }
    // SDL gives the size in bytes. A stereo frame of floats has 8, so 8192 bytes are 1024 frames.
    static void Fill(void* user, Uint8* bytes, int size) {
        static_cast<AudioMixer*>(user)->Mix(reinterpret_cast<float*>(bytes),
                                            size / static_cast<int>(2 * sizeof(float)));
    }
};

// Resets the fields without the lock, so this has to happen before Open starts the callback.
// Registered sources stay in the list.
void Audio::Initialize(AudioOutput output) {
    AudioMixer& mixer = AudioMixer::Get();
    mixer.now = 0;
    mixer.owed = 0;
    mixer.withoutDevice = 0;
    mixer.silent = false;
    mixer.volume = 1;
    mixer.ends.fill(0);
    mixer.wantsDevice = output == AudioOutput::Device;
    if (mixer.wantsDevice)
        mixer.Open();
}

void Audio::Update() {
    AudioMixer& mixer = AudioMixer::Get();
    if (mixer.wantsDevice)
        mixer.FindDevice();
    // The device's thread does the mixing, so mixing here too would advance the clock twice.
    if (mixer.device)
        return;
    // At 144 frames per second, 333.33 sample frames are due: 333 are mixed and 0.33 is carried
    // over. A sum of 799.9999 counts as 800, and the slightly negative remainder is settled in the
    // next frame.
    mixer.owed += static_cast<double>(Time::GetUnscaledDelta()) * Frequency;
    const auto count = static_cast<std::int64_t>(mixer.owed + 0.001); // compensate for float rounding
    mixer.owed -= static_cast<double>(count);
    // GetOutput returns a view of this buffer, so growing it here can invalidate an earlier span.
    mixer.output.resize(static_cast<std::size_t>(count) * 2);
    mixer.Mix(mixer.output.data(), count);
}

void Audio::Terminate() {
    AudioMixer& mixer = AudioMixer::Get();
    mixer.Close();
    mixer.output.clear();
}

// Needs no lock. The next mix begins to move the volume towards the new state.
void Audio::SetSilent(bool silent) { AudioMixer::Get().silent = silent; }

// The clock advances by whole blocks, so the result stays the same between two calls of Mix.
double Audio::GetTime() {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    return static_cast<double>(AudioMixer::Get().now) / Frequency;
}

std::span<const float> Audio::GetOutput() { return AudioMixer::Get().output; }

// Two sources that are started for a past time during one hold both begin at the same `now`. The
// thread that locks must also unlock.
AudioHold::AudioHold() { AudioMixer::Get().mutex.lock(); }
AudioHold::~AudioHold() { AudioMixer::Get().mutex.unlock(); }

AudioSource::AudioSource() {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    AudioMixer::Get().sources.push_back(this);
}

// Waits for a running mix, so the mixer can't use the source afterwards. The clip is released
// after the body, when the lock is no longer held.
AudioSource::~AudioSource() {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    std::erase(AudioMixer::Get().sources, this);
}

void AudioSource::SetClip(std::shared_ptr<AudioClip> clip) {
    // Must come before the swap, since the fade-out still reads the old clip. It also resets the
    // position, which might lie beyond the end of the new one.
    Stop();
    const std::lock_guard lock(AudioMixer::Get().mutex);
    _clip.swap(clip); // the old clip is freed after unlocking, since parameters outlive locals
}

// Clears an earlier end time, so SetScheduledEndTime only works after this call. Without a clip or
// samples the source doesn't play at all, which keeps Mix and ReadFrame from dividing by a length
// of 0.
void AudioSource::PlayScheduled(double time) {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    _start = std::max(ToAudioFrame(time), AudioMixer::Get().now);
    _end = noAudioEnd;
    _playing = _clip && !_clip->samples.empty();
    _paused = _begun = false;
}

void AudioSource::SetScheduledEndTime(double time) {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    // Exclusive: the frame at this time is no longer played.
    _end = ToAudioFrame(time);
}

double AudioSource::GetScheduledEndTime() const {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    return static_cast<double>(_end) / Audio::Frequency;
}

// Lets the mixer play the next milliseconds of the sound, fading out.
void AudioSource::FadeOut() {
    // A sound that is paused or hasn't been heard yet needs no tail. The caller must hold the
    // lock.
    if (!_playing || _paused || !_begun)
        return;
    AudioMixer& mixer = AudioMixer::Get();
    // Renders ahead into a buffer of its own. Mix advances the position and may end the sound, so
    // both are restored; Pause needs them to continue from here.
    std::array<float, fadeOut * 2> end{};
    const double position = _position;
    Mix(end.data(), mixer.now, fadeOut);
    _position = position;
    _playing = true;
    // Adds, as several sounds can stop within the same 5 ms. The factor is 1 for the first frame,
    // 0.5 for frame 120 and 1/240 for the last.
    for (std::size_t i = 0; i < end.size(); ++i)
        mixer.ends[i] += end[i] * (1 - static_cast<float>(i / 2) / fadeOut);
}

void AudioSource::Stop() {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    // Has to run first, since it depends on the state that is cleared below.
    FadeOut();
    _playing = _paused = false;
    _position = 0;
}

void AudioSource::Pause() {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    FadeOut();
    // `_playing` stays true, so that Mix keeps shifting the schedule. Pausing an idle source has
    // no effect.
    _paused = _playing;
}

void AudioSource::Resume() {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    if (std::exchange(_paused, false))
        _left = _right = 0; // the sound continues in mid-tone, so fade it in
}

bool AudioSource::IsPlaying() const {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    return _playing && !_paused;
}

void AudioSource::SetPosition(double seconds) {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    // Rounds to a whole frame, which ReadFrame can return without interpolation. Without a clip
    // there is no sampling rate to convert with, so the call is ignored.
    if (_clip)
        _position = std::max(0.0, std::round(seconds * _clip->frequency));
}

void AudioSource::SetLoop(bool loop) {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    _loop = loop;
}

void AudioSource::SetVolume(float volume) {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    _volume = volume;
}

void AudioSource::SetPitch(float pitch) {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    // Sounds can't run backwards. At 0 the position stands still.
    _pitch = std::max(0.0f, pitch);
}

void AudioSource::SetPan(float pan) {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    _pan = std::clamp(pan, -1.0f, 1.0f);
}

// Requires a position within the clip, which Mix ensures before each call. For mono, `second` is
// 0, so both sides read the same sample.
std::array<float, 2> AudioSource::ReadFrame() const {
    constexpr std::int64_t taps = Interpolation::taps;
    const std::int64_t length = _clip->GetFrameCount(), frame = static_cast<std::int64_t>(_position),
                       begin = frame - Interpolation::before, channels = _clip->channels, second = channels > 1 ? 1 : 0;
    const float* const samples = _clip->samples.data();
    const auto part = static_cast<float>(_position - static_cast<double>(frame));
    // At a whole position the sample is returned unchanged. A 48000 Hz clip with a pitch of 1
    // takes this path throughout.
    if (part == 0)
        return {samples[frame * channels], samples[frame * channels + second]};

    std::array<float, taps * 2> edge; // a copy, as the taps reach beyond the clip
    const float* around = edge.data();
    std::int64_t stride = 2;
    // Reads directly from the clip if all 16 taps lie inside; otherwise from `edge`, which has two
    // floats per frame whatever the number of channels.
    if (begin >= 0 && begin + taps <= length) {
        around = samples + begin * channels;
        stride = channels;
    } else {
        for (std::int64_t tap = 0; tap < taps; ++tap) {
            // The second modulo makes negative positions positive: in a clip of 100 frames, -5
            // becomes 95. Clips shorter than the 16 taps wrap several times. Without a loop,
            // everything outside the clip is silent.
            const std::int64_t at = begin + tap, wrapped = (at % length + length) % length;
            const bool isSilent = at != wrapped && !_loop;
            for (const std::int64_t channel : {std::int64_t{0}, second})
                edge[static_cast<std::size_t>(tap * 2 + channel)] =
                    isSilent ? 0 : samples[wrapped * channels + channel];
        }
    }
    const float* const weights = Interpolation::GetWeights(part);
    std::array<float, 4> sums{}; // independent ones are faster
    for (std::int64_t tap = 0; tap < taps; tap += 2) {
        const float *const even = around + tap * stride, *const odd = even + stride;
        sums[0] += weights[tap] * even[0];
        sums[1] += weights[tap] * even[second];
        sums[2] += weights[tap + 1] * odd[0];
        sums[3] += weights[tap + 1] * odd[second];
    }
    return {sums[0] + sums[2], sums[1] + sums[3]};
}

// Adds to `output`, whose first frame is at the time `now`. Called with the lock held, by the
// mixer and by FadeOut.
void AudioSource::Mix(float* output, std::int64_t now, std::int64_t count) {
    if (!_playing)
        return;
    if (_paused) {
        // Moves the schedule along with the clock, so the remaining wait and duration stay the
        // same.
        _start += count;
        _end = _end == noAudioEnd ? _end : _end + count;
        return;
    }
    const std::int64_t length = _clip->GetFrameCount();
    // In clip frames per output frame. A 44100 Hz clip at normal pitch advances by 0.91875.
    const double step = static_cast<double>(_pitch) * _clip->frequency / Audio::Frequency;
    // Panning only lowers the opposite side: at 0.5, the left plays at half volume and the right
    // at full.
    const float left = _volume * std::min(1.0f, 1 - _pan), right = _volume * std::min(1.0f, 1 + _pan);
    std::int64_t ramp = volumeRamp;
    // Skips the frames before the start. If `now` is 1024 and the sound starts at 1500, the first
    // one is written at index 476.
    for (std::int64_t i = std::max<std::int64_t>(0, _start - now); i < count && now + i < _end; ++i) {
        if (_position >= static_cast<double>(length)) {
            if (!_loop)
                break;
            // Keeps the fraction, so that a loop stays in time: with 100 frames, position 100.6
            // becomes 0.6.
            _position = std::fmod(_position, static_cast<double>(length));
        }
        // A single sound starts at its full volume to preserve its attack. A loop starts at 0 and
        // is faded in by the ramp below.
        if (!std::exchange(_begun, true)) {
            _left = _loop ? 0 : left; // a loop can begin in mid-tone
            _right = _loop ? 0 : right;
        }
        // Taking 1/48 of the difference, then 1/47 of what remains and so on gives a straight line
        // that ends at the target. `ramp` is decremented only in the second statement, so both
        // sides use the same value.
        if (ramp > 0) {
            _left += (left - _left) / static_cast<float>(ramp);
            _right += (right - _right) / static_cast<float>(ramp--);
        }
        const auto [leftSample, rightSample] = ReadFrame();
        output[i * 2] += _left * leftSample;
        output[i * 2 + 1] += _right * rightSample;
        _position += step;
    }
    // Also ends the sound when its end time falls into this block, so that IsPlaying turns false
    // without a further mix.
    if (now + count >= _end || (!_loop && _position >= static_cast<double>(length)))
        _playing = false;
}

} // namespace engine

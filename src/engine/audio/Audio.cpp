#include "engine/audio/Audio.h"

#include "engine/app/Time.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioStream.h"

#include <algorithm>
#include <atomic>
#include <cmath>
#include <limits>
#include <mutex>
#include <vector>

#include <SDL.h>

namespace engine {
namespace {

constexpr float deviceRetry = 5; // seconds
constexpr std::int64_t noAudioEnd = std::numeric_limits<std::int64_t>::max();

std::int64_t ToAudioFrame(double seconds) { return std::llround(std::clamp(seconds, 0.0, 1e9) * Audio::Frequency); }

} // namespace

// Mixes all sources and streams for the audio device or into memory. The main thread holds the lock only to set a few
// fields, and frees no memory meanwhile, so that it doesn't block the mixer.
struct AudioMixer {
    std::recursive_mutex mutex;
    std::vector<AudioSource*> sources;
    std::int64_t now = 0;
    double owed = 0; // fraction of a sample carried over to the next frame
    SDL_AudioDeviceID device = 0;
    bool wantsDevice = false;
    std::atomic<bool> silent = false;
    float withoutDevice = 0; // seconds since the last search for a device
    std::vector<float> output;

    void Mix(float* target, std::int64_t count) {
        std::fill_n(target, count * 2, 0.0f);
        AudioStream::MixAll(target, count);
        const std::lock_guard lock(mutex);
        for (AudioSource* source : sources)
            source->Mix(target, now, count);
        now += count;
        if (silent)
            std::fill_n(target, count * 2, 0.0f);
    }

    void Open() {
        SDL_AudioSpec wanted{};
        wanted.freq = Audio::Frequency;
        wanted.format = AUDIO_F32SYS;
        wanted.channels = 2;
        wanted.samples = 1024;
        wanted.callback = Fill;
        wanted.userdata = this;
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
        if (device && SDL_GetAudioDeviceStatus(device) != SDL_AUDIO_STOPPED)
            return;
        Close();
        withoutDevice += Time::GetUnscaledDelta();
        if (withoutDevice < deviceRetry)
            return;
        withoutDevice = 0;
        if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0)
            return;
        if (SDL_GetNumAudioDevices(0) > 0) // otherwise, the audio libraries print an error on each attempt
            Open();
        else
            SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }

    static AudioMixer& Get() {
        static AudioMixer& mixer = *new AudioMixer; // never destroyed, so it outlives all sources
        return mixer;
    }
    static void Fill(void* user, Uint8* bytes, int size) {
        static_cast<AudioMixer*>(user)->Mix(reinterpret_cast<float*>(bytes),
                                            size / static_cast<int>(2 * sizeof(float)));
    }
};

void Audio::Initialize(AudioOutput output) {
    AudioMixer& mixer = AudioMixer::Get();
    mixer.now = 0;
    mixer.owed = 0;
    mixer.withoutDevice = 0;
    mixer.silent = false;
    mixer.wantsDevice = output == AudioOutput::Device;
    if (mixer.wantsDevice && SDL_InitSubSystem(SDL_INIT_AUDIO) == 0)
        mixer.Open();
}

void Audio::Update() {
    AudioMixer& mixer = AudioMixer::Get();
    if (mixer.wantsDevice)
        mixer.FindDevice();
    if (mixer.device)
        return;
    mixer.owed += static_cast<double>(Time::GetUnscaledDelta()) * Frequency;
    const auto count = static_cast<std::int64_t>(mixer.owed + 0.001); // compensate for float rounding
    mixer.owed -= static_cast<double>(count);
    mixer.output.resize(static_cast<std::size_t>(count) * 2);
    mixer.Mix(mixer.output.data(), count);
}

void Audio::Terminate() {
    AudioMixer& mixer = AudioMixer::Get();
    mixer.Close();
    mixer.output.clear();
}

void Audio::SetSilent(bool silent) { AudioMixer::Get().silent = silent; }

double Audio::GetTime() {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    return static_cast<double>(AudioMixer::Get().now) / Frequency;
}

std::span<const float> Audio::GetOutput() { return AudioMixer::Get().output; }

AudioHold::AudioHold() { AudioMixer::Get().mutex.lock(); }
AudioHold::~AudioHold() { AudioMixer::Get().mutex.unlock(); }

AudioSource::AudioSource() {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    AudioMixer::Get().sources.push_back(this);
}

AudioSource::~AudioSource() {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    std::erase(AudioMixer::Get().sources, this);
}

void AudioSource::SetClip(std::shared_ptr<AudioClip> clip) {
    Stop();
    const std::lock_guard lock(AudioMixer::Get().mutex);
    _clip.swap(clip); // the old clip is freed after unlocking, since parameters outlive locals
}

void AudioSource::PlayScheduled(double time) {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    _start = std::max(ToAudioFrame(time), AudioMixer::Get().now);
    _end = noAudioEnd;
    _playing = _clip && !_clip->samples.empty();
    _paused = false;
}

void AudioSource::SetScheduledEndTime(double time) {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    _end = ToAudioFrame(time);
}

double AudioSource::GetScheduledEndTime() const {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    return static_cast<double>(_end) / Audio::Frequency;
}

void AudioSource::Stop() {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    _playing = _paused = false;
    _position = 0;
}

void AudioSource::Pause() {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    _paused = _playing;
}

void AudioSource::Resume() {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    _paused = false;
}

bool AudioSource::IsPlaying() const {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    return _playing && !_paused;
}

void AudioSource::SetPosition(double seconds) {
    const std::lock_guard lock(AudioMixer::Get().mutex);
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
    _pitch = std::max(0.0f, pitch);
}

void AudioSource::SetPan(float pan) {
    const std::lock_guard lock(AudioMixer::Get().mutex);
    _pan = std::clamp(pan, -1.0f, 1.0f);
}

void AudioSource::Mix(float* output, std::int64_t now, std::int64_t count) {
    if (!_playing)
        return;
    if (_paused) {
        _start += count;
        _end = _end == noAudioEnd ? _end : _end + count;
        return;
    }
    const std::int64_t length = _clip->GetFrameCount(), channels = _clip->channels;
    const double step = static_cast<double>(_pitch) * _clip->frequency / Audio::Frequency;
    const float left = _volume * std::min(1.0f, 1 - _pan), right = _volume * std::min(1.0f, 1 + _pan);
    const float* samples = _clip->samples.data();
    for (std::int64_t i = std::max<std::int64_t>(0, _start - now); i < count && now + i < _end; ++i) {
        if (_position >= static_cast<double>(length)) {
            if (!_loop)
                break;
            _position = std::fmod(_position, static_cast<double>(length));
        }
        const auto frame = static_cast<std::int64_t>(_position);
        const auto part = static_cast<float>(_position - static_cast<double>(frame));
        const std::int64_t next = frame + 1 < length ? frame + 1 : _loop ? 0 : frame;
        const float *a = samples + frame * channels, *b = samples + next * channels;
        const std::int64_t second = channels > 1 ? 1 : 0;
        output[i * 2] += left * (a[0] + (b[0] - a[0]) * part);
        output[i * 2 + 1] += right * (a[second] + (b[second] - a[second]) * part);
        _position += step;
    }
    if (now + count >= _end || (!_loop && _position >= static_cast<double>(length)))
        _playing = false;
}

} // namespace engine

/*
 * Mixes clips in memory and compares the output with the clips' own samples, to check scheduling,
 * pausing, fades, the volume limit, resampling and the loading of Ogg files. The fixture makes a
 * clip and a source; tests schedule sounds, then `Run` advances the clock, mixes and collects the
 * left channel in `heard`. The device test plays through SDL instead and waits until the source
 * has ended, without calling `Audio::Update`.
 */
#include "TempFolder.h"
#include "engine/app/Time.h"
#include "engine/assets/AssetFixture.h"
#include "engine/assets/Importer.h"
#include "engine/audio/Audio.h"
#include "engine/audio/AudioClip.h"

#include <chrono>
#include <cmath>
#include <complex>
#include <numbers>
#include <thread>

#include <SDL.h>
#include <gtest/gtest.h>
#include <sndfile.h>

namespace engine {
namespace {

class AudioTest : public testing::Test {
protected:
    // The members are built before this body and destroyed after the destructor's body, so
    // `source` also exists while audio isn't initialized.
    AudioTest() {
        Time::Reset(false);
        Audio::Initialize(AudioOutput::Memory);
        // The samples run from 1/8192 to 4800/8192. None is zero or occurs twice, so a gap or a
        // repeated sample shows, and a float holds each exactly, which allows comparison without a
        // tolerance.
        for (int i = 0; i < 4800; ++i)
            clip->samples.push_back(static_cast<float>(i + 1) / 8192);
        source.SetClip(clip);
    }
    ~AudioTest() override { Audio::Terminate(); }

    // Writes a tenth of a second of a tone as Ogg Vorbis, and returns its samples.
    static std::vector<float> WriteTone(const std::string& path, int channels) {
        SF_INFO info{};
        info.samplerate = 24000;
        info.channels = channels;
        info.format = SF_FORMAT_OGG | SF_FORMAT_VORBIS;
        SNDFILE* file = sf_open(path.c_str(), SFM_WRITE, &info);
        EXPECT_TRUE(file);
        std::vector<float> tone;
        for (int i = 0; i < 2400; ++i)
            tone.insert(tone.end(), channels, std::sin(static_cast<float>(i) * 0.1f) / 2);
        // The last argument counts frames, not single values, so it doesn't depend on the number
        // of channels.
        sf_writef_float(file, tone.data(), 2400);
        sf_close(file);
        return tone;
    }
    // A step of 0.01 s gives 480 output frames at 48 kHz. Left and right samples alternate, so
    // even indices are the left channel.
    void Run(int frames) {
        for (int i = 0; i < frames; ++i) {
            Time::Begin(0.01f);
            Audio::Update();
            for (std::size_t k = 0; k < Audio::GetOutput().size(); k += 2)
                heard.push_back(Audio::GetOutput()[k]);
        }
    }

    std::shared_ptr<AudioClip> clip = std::make_shared<AudioClip>();
    AudioSource source;
    std::vector<float> heard; // left channel
};

TEST_F(AudioTest, RepeatsScheduledSoundsWithoutGaps) {
    AudioSource other;
    other.SetClip(clip);
    std::vector<float> expected(100, 0.0f);
    for (int round = 0; round < 3; ++round) {
        AudioSource& next = round % 2 ? other : source;
        // Round 0 lasts from frame 100 to 1101, round 1 until 2102 and round 2 until 3103. As 1001
        // isn't a multiple of 480, the sounds change in the middle of an update. `source` is
        // scheduled again at frame 1440, after its first sound has ended.
        const double start = (100 + round * 1001) / 48000.0;
        next.SetPosition(500 / 48000.0);
        next.PlayScheduled(start);
        next.SetScheduledEndTime(start + 1001 / 48000.0);
        expected.insert(expected.end(), clip->samples.begin() + 500, clip->samples.begin() + 1501);
        Run(round == 0 ? 1 : 2); // the next round is scheduled while this one plays
    }
    Run(3);
    // 3840 frames were heard, but the sounds end at 3103; resizing appends zeros for the silence
    // after them.
    expected.resize(heard.size());
    EXPECT_EQ(heard, expected);
}

TEST_F(AudioTest, ResumesWhereItWasPaused) {
    source.SetVolume(0.5f);
    source.PlayScheduled(0);
    Run(1);
    source.Pause();
    EXPECT_FALSE(source.IsPlaying());
    Run(1);
    EXPECT_EQ(heard.back(), 0.0f);
    source.Resume();
    Run(1);
    EXPECT_EQ(heard[479], clip->samples[479] / 2);
    // The position stays at 480 during the pause, so output frame 960 continues with clip frame
    // 480.
    EXPECT_FLOAT_EQ(heard[960 + 48], clip->samples[480 + 48] / 2); // after a short fade
    Run(9);
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(AudioTest, PlaysStereoOggFiles) {
    const TempFolder folder;
    const std::string path = folder / "tone.ogg";
    const std::vector<float> tone = WriteTone(path, 2);
    KnownAssets none;
    const auto loaded = std::dynamic_pointer_cast<AudioClip>(ImportAsset({"a/tone.ogg", ReadAssetFile(path), none}));
    ASSERT_TRUE(loaded);
    EXPECT_EQ(loaded->GetFrameCount(), 2400);
    EXPECT_EQ(loaded->channels, 2);
    source.SetClip(loaded);
    source.SetPan(1);
    source.PlayScheduled(0);
    Run(1);
    EXPECT_EQ(heard[100], 0);
    // The clip has half the mixer's sampling rate, so output frame `i` plays the clip's frame `i / 2`. It starts at
    // index `i` of `tone`, which stores two samples per frame, one for each channel.
    for (std::size_t i : {50u, 150u, 300u})
        EXPECT_NEAR(Audio::GetOutput()[i * 2 + 1], tone[i], 0.05f);
}

TEST_F(AudioTest, FadesStoppedSoundsAndLimitsTheTotalVolume) {
    clip->samples.assign(48000, 0.5f);
    AudioSource others[4];
    for (AudioSource& other : others) {
        other.SetClip(clip);
        other.PlayScheduled(0);
    }
    source.PlayScheduled(0);
    Run(1);
    // Five sources at 0.5 add up to 2.5, which the mixer has to bring down to 1 or less.
    EXPECT_GT(heard.back(), 0.9f);
    EXPECT_LE(heard.back(), 1);
    for (AudioSource& other : others)
        other.Stop();
    Run(1);
    EXPECT_EQ(heard.back(), 0.5f);
    source.Pause();
    Run(1);
    EXPECT_EQ(heard.back(), 0);
    source.Resume();
    Run(1);
    EXPECT_FLOAT_EQ(heard.back(), 0.5f);
    source.SetClip(nullptr);
    Run(1);
    EXPECT_EQ(heard.back(), 0);
    // The start of the sounds isn't compared, as `heard[0]` has no predecessor. With this limit, a
    // fade from 0.5 to silence takes more than 25 samples.
    for (std::size_t i = 1; i < heard.size(); ++i)
        ASSERT_LT(std::abs(heard[i] - heard[i - 1]), 0.02f) << i; // larger steps click
}

// A tone of 9 kHz, sampled at 24 kHz, must not be heard at 15 kHz as well.
TEST_F(AudioTest, ResamplesWithoutAliasing) {
    constexpr float turn = 2 * std::numbers::pi_v<float>;
    clip->frequency = 24000;
    for (std::size_t i = 0; i < clip->samples.size(); ++i)
        clip->samples[i] = 0.5f * std::sin(turn * 9000 / 24000 * static_cast<float>(i));
    source.PlayScheduled(0);
    Run(10);
    const auto measure = [&](float frequency) {
        std::complex<float> sum;
        // Correlates the output with a single frequency. The 4320 frames after the first 480 hold
        // 810 whole turns at 9 kHz and 1350 at 15 kHz, so the tone itself adds almost nothing to
        // the sum at 15 kHz.
        for (std::size_t i = 480; i < heard.size(); ++i)
            sum += heard[i] * std::polar(1.f, turn * frequency / 48000 * static_cast<float>(i));
        return std::abs(sum);
    };
    EXPECT_LT(measure(15000), measure(9000) / 20);
}

TEST_F(AudioTest, PlaysOnADevice) {
    // The fixture has already started the memory output. SDL looks up the driver when its audio
    // starts, so the variable has to be set before `Initialize`.
    Audio::Terminate();
    SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
    Audio::Initialize(AudioOutput::Device);
    source.PlayScheduled(0);
    for (int i = 0; i < 6000 && source.IsPlaying(); ++i) // far longer than the sound, for a busy machine
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_GE(Audio::GetTime(), 0.1);
}

TEST_F(AudioTest, RejectsFilesThatAreInvalidOrTooLong) {
    const TempFolder folder;
    const auto load = [](std::span<const std::uint8_t> bytes, std::size_t samples, bool isNeeded = true) {
        DecodingBudget budget;
        budget.Spend((64u << 20) - samples);
        std::stop_source stop;
        if (!isNeeded)
            stop.request_stop();
        AudioClip::Load(bytes, budget, stop.get_token());
    };
    const std::uint8_t damaged[] = {'R', 'I', 'F', 'F', 0};
    EXPECT_THROW(load(damaged, 4800), AssetError);
    WriteTone(folder / "tone.ogg", 2);
    const std::vector<std::uint8_t> tone = ReadAssetFile(folder / "tone.ogg");
    EXPECT_NO_THROW(load(tone, 4800));
    // Both channels count towards the budget: 2 * 2400 = 4800 samples.
    EXPECT_THROW(load(tone, 4799), AssetError);
    EXPECT_THROW(load(tone, 4800, false), AssetError);
    WriteTone(folder / "many.ogg", 255);
    // 255 * 2400 = 612000 samples are far within the budget left here, so the file is refused for
    // its number of channels.
    EXPECT_THROW(load(ReadAssetFile(folder / "many.ogg"), 64u << 20), AssetError);
}

} // namespace
} // namespace engine

#include "TempFolder.h"
#include "core/BuildBytes.h"
#include "core/asset/AssetManager.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/Lipsync.h"
#include "core/sound/MusicPlayer.h"
#include "core/sound/SoundManager.h"
#include "engine/app/Engine.h"
#include "engine/assets/TextAsset.h"
#include "engine/audio/Audio.h"

#include <algorithm>
#include <filesystem>
#include <fstream>

namespace game {
namespace {

constexpr std::int32_t kToneLength = 4800; // samples; a tenth of a second

// Every sample has a unique value, so that the output shows its position.
float GetToneSample(std::int32_t index) { return static_cast<float>(index + 1) / 32768; }

std::vector<std::uint8_t> BuildTone() {
    return BuildBytes([](ByteArrayOutputStream& out) {
        out.WriteInt(0x46464952); // "RIFF"
        out.WriteInt(36 + kToneLength * 2);
        out.WriteInt(0x45564157); // "WAVE"
        out.WriteInt(0x20746D66); // "fmt "
        out.WriteInt(16);
        out.WriteShort(1);
        out.WriteShort(1);
        out.WriteInt(48000);
        out.WriteInt(96000);
        out.WriteShort(2);
        out.WriteShort(16);
        out.WriteInt(0x61746164); // "data"
        out.WriteInt(kToneLength * 2);
        for (std::int32_t i = 0; i < kToneLength; ++i)
            out.WriteShort(static_cast<std::int16_t>(i + 1));
    });
}

class PlayedSounds : public testing::Test {
protected:
    PlayedSounds() {
        AssetManager::Initialize();
        AssetManager::SetSavePath(local.Path() + "/");
        ResourceManager::Initialize();
        SoundManager::Initialize();
        for (SoundCueSheet* sheet : {&SoundManager::bgmCueSheet, &SoundManager::seCueSheet}) {
            sheet->path = "sounds/";
            for (std::int32_t id = 1; id <= 4; ++id) {
                SoundCueInfo info;
                info.cueId = id;
                info.cueName = "tone";
                sheet->cueInfos.push_back(info);
            }
        }
    }
    ~PlayedSounds() override {
        MusicPlayer::Stop();
        SoundManager::Initialize(); // stops all sounds
        ResourceManager::Terminate();
        AssetManager::Terminate();
    }
    static std::string MakeSounds(const TempFolder& folder) {
        std::filesystem::create_directories(folder / "sounds");
        const std::vector<std::uint8_t> tone = BuildTone();
        std::ofstream(folder / "sounds/tone.wav", std::ios::binary)
            .write(reinterpret_cast<const char*>(tone.data()), static_cast<std::streamsize>(tone.size()));
        return folder.Path();
    }

    SoundCueInfo& Cue(std::int32_t id) { return SoundManager::seCueSheet.cueInfos[id - 1]; }
    void Run(std::int32_t frames) { // frames of a hundredth of a second
        for (std::int32_t i = 0; i < frames; ++i) {
            engine.Advance(0.01f);
            const auto output = engine::Audio::GetOutput();
            for (std::size_t k = 0; k < output.size(); k += 2)
                heard.push_back(output[k]);
            ResourceManager::Update();
            AssetManager::Update();
            SoundManager::Update();
        }
    }
    void RunUntilPlaying(std::int32_t soundId) {
        for (int i = 0; i < 100 && !SoundManager::IsPlayTrack(soundId); ++i)
            Run(1);
        ASSERT_TRUE(SoundManager::IsPlayTrack(soundId));
        heard.clear();
    }
    static void Append(std::vector<float>& samples, std::int32_t from, std::int32_t to) {
        for (; from < to; ++from)
            samples.push_back(GetToneSample(from));
    }

    TempFolder local, builtIn;
    engine::Engine engine{{.resources = MakeSounds(builtIn)}};
    std::vector<float> heard; // left channel
};

TEST_F(PlayedSounds, RepeatTheirLoopSectionWithoutGaps) {
    Cue(1).loopStartTime = 0.02f;
    Cue(1).loopEndTime = 0.05f;
    Cue(1).sectionLoopCount = 3;
    Cue(1).loopCount = 2;
    const std::int32_t id = SoundManager::PlaySE(1);
    RunUntilPlaying(id);
    Run(15);
    SoundManager::PauseTrack(id);
    Run(3);
    EXPECT_TRUE(SoundManager::IsPauseTrack(id));
    EXPECT_EQ(heard.back(), 0);
    heard.resize(15 * 480);
    SoundManager::ResumeTrack(id);
    Run(25);

    std::vector<float> expected;
    for (int play = 0; play < 2; ++play) {
        Append(expected, 0, 960);
        for (int round = 0; round < 3; ++round)
            Append(expected, 960, 2400);
        Append(expected, 2400, kToneLength);
    }
    expected.resize(heard.size());
    constexpr std::ptrdiff_t resumed = 15 * 480, fade = 48; // the sound fades in when it continues
    std::copy_n(heard.begin() + resumed, fade, expected.begin() + resumed);
    const auto [at, other] = std::ranges::mismatch(heard, expected);
    EXPECT_EQ(at, heard.end()) << "at sample " << at - heard.begin();
    EXPECT_FALSE(SoundManager::IsActiveTrack(id));
}

TEST_F(PlayedSounds, FadeOutInTheGivenTime) {
    Cue(1).loopCount = SoundManager::LoopInfinite;
    const std::int32_t id = SoundManager::PlaySE(1);
    RunUntilPlaying(id);
    Run(20);
    SoundManager::StopTrack(id, 0.2f);
    heard.clear();
    Run(11);
    EXPECT_NEAR(heard.back() / GetToneSample(kToneLength / 10 - 1), 0.5f, 0.01f);
    Run(9);
    EXPECT_NE(heard.back(), 0);
    Run(3);
    EXPECT_EQ(heard.back(), 0);
    EXPECT_FALSE(SoundManager::IsActiveTrack(id));
}

TEST_F(PlayedSounds, LimitSimultaneousTracks) {
    Cue(2).type = SoundCueControlType::PreferFirst;
    const std::int32_t replaced = SoundManager::PlaySE(1), last = SoundManager::PlaySE(1);
    EXPECT_EQ(last, replaced + (1 << 16)) << "the same track";
    EXPECT_FALSE(SoundManager::IsActiveTrack(replaced));
    EXPECT_TRUE(SoundManager::IsActiveTrack(last));
    const std::int32_t first = SoundManager::PlaySE(2);
    EXPECT_EQ(SoundManager::PlaySE(2), SoundManager::InvalidSoundId);
    EXPECT_TRUE(SoundManager::IsActiveTrack(first));
    EXPECT_EQ(SoundManager::PlaySE(99), SoundManager::InvalidSoundId);

    MusicPlayer::Play(3);
    MusicPlayer::Play(4);
    EXPECT_TRUE(MusicPlayer::IsPlay());
    EXPECT_EQ(SoundManager::PlayBGM(1), SoundManager::InvalidSoundId) << "both music tracks are in use";
    MusicPlayer::Play(2);
    EXPECT_TRUE(MusicPlayer::IsPlay()) << "the others only fade out";
}

TEST_F(PlayedSounds, ApplyDelayAndBusVolume) {
    SoundManager::SetBusVolume(SoundManager::BusSE, 0.5f);
    const std::int32_t id = SoundManager::PrepareSE(1);
    SoundManager::SetPlayDelayTrack(id, 0.015f);
    Run(10);
    ASSERT_TRUE(SoundManager::IsPrepareTrack(id));
    heard.clear();
    SoundManager::ResumeTrack(id);
    Run(2);
    EXPECT_EQ(heard[719], 0);
    EXPECT_EQ(heard[720], GetToneSample(0) / 2);
    EXPECT_EQ(heard[959], GetToneSample(239) / 2);

    const std::int32_t early = SoundManager::PrepareSE(1);
    SoundManager::ResumeTrack(early); // before the sound is loaded
    RunUntilPlaying(early);
}

TEST_F(PlayedSounds, VoicesDriveLipSync) {
    Lipsync lipsync;
    const engine::TextAsset line(BuildBytes([](ByteArrayOutputStream& out) {
        out.WriteInt(Lipsync::Signature);
        out.WriteInt(Lipsync::Version);
        out.WriteFloat(0.1f);
        out.WriteInt(1);
        out.WriteFloat(0.05f);
        out.WriteInt(static_cast<std::int32_t>(LipsyncVowelType::O));
    }));
    ASSERT_TRUE(lipsync.Load(&line));
    EXPECT_FALSE(lipsync.Load(nullptr));
    const std::int32_t voice = SoundManager::PlayVoice("sounds/tone", "tone");
    RunUntilPlaying(voice);
    lipsync.Play();
    for (int i = 0; i < 6; ++i) {
        Run(1);
        lipsync.Update(0.01f);
    }
    EXPECT_EQ(heard.back(), GetToneSample(6 * 480 - 1));
    EXPECT_EQ(lipsync.GetCurrentVowelType(), LipsyncVowelType::O);
    Run(7);
    EXPECT_FALSE(SoundManager::IsActiveTrack(voice));
}

TEST_F(PlayedSounds, MissingSoundsEndImmediately) {
    const std::int32_t id = SoundManager::PlayVoice("sounds/none", "none");
    Run(10);
    EXPECT_FALSE(SoundManager::IsActiveTrack(id));
}

} // namespace
} // namespace game

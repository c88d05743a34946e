/*
 * Checks the sounds of the sample world, first as files and then as players hear them. The file
 * tests load the clip of every cue and measure its peak, and feed faulty lists to the tool that
 * builds the sounds. The others record the running client: HeardSong finds where a song begins in
 * the recording, and later seconds are compared with what the song should play by then. A high
 * correlation thus shows that it is the right song and that it went on without a restart.
 */
#include "SoundRecorder.h"
#include "TempFolder.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "engine/app/Engine.h"
#include "engine/app/Paths.h"
#include "engine/assets/AssetBundle.h"
#include "engine/assets/Resources.h"
#include "engine/audio/AudioClip.h"
#include "field/FieldFixture.h"
#include "world/sound/Sound.h"
#include "world/tables/Ids.h"
#include "world/tools/Files.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <span>

#include <ebur128.h>
#include <gtest/gtest.h>

namespace game {
namespace {

// Looks in the built-in resources first and opens an asset bundle only if there is nothing.
// Returns null if neither has the sound, or if the asset isn't an audio clip.
std::shared_ptr<engine::AudioClip> LoadSampleSound(const std::string& path) {
    const std::string assets = engine::Paths::GetData() + "/../world/assets/android/assets/2018/";
    std::shared_ptr<engine::Asset> sound = engine::Resources::Load(path);
    if (const auto bundle = sound ? nullptr : engine::AssetBundle::Open(assets + path + ".vorel3d")) {
        // Has to stay alive until the asset has been loaded, hence the variable.
        const auto ahead = bundle->ReadAhead();
        sound = bundle->Load(bundle->GetAssetNames().at(0));
    }
    return std::dynamic_pointer_cast<engine::AudioClip>(sound);
}

TEST(SampleSounds, EveryCueIsAudibleWithoutDistortion) {
    engine::EngineOptions options;
    options.resources = engine::Paths::GetData() + "/../resources";
    const engine::Engine engine(options);
    // The cue sheets are static, and the loops below rely on all three, so a failure to load one
    // ends the test.
    ASSERT_TRUE(SoundManager::LoadBGMCueSheet(engine::Resources::Load("system/bgm_cue.bin").get(), "sounds/bgm/"));
    ASSERT_TRUE(SoundManager::LoadSECueSheet(engine::Resources::Load("system/se_cue.bin").get(), "sounds/se/"));
    ASSERT_TRUE(SoundManager::LoadAmbientCueSheet(engine::Resources::Load("system/amb_cue.bin").get(), "sounds/amb/"));
    EXPECT_TRUE(SoundManager::bgmCueSheet.GetCueInfo(SoundConstant::BGM_TITLE));
    EXPECT_TRUE(SoundManager::seCueSheet.GetCueInfo(SoundConstant::SE_UI_SCREEN_OK));
    EXPECT_TRUE(SoundManager::ambientCueSheet.GetCueInfo(SoundConstant::AMB_FOOT_PC_SOIL_01));
    for (const SoundCueSheet* sheet :
         {&SoundManager::bgmCueSheet, &SoundManager::seCueSheet, &SoundManager::ambientCueSheet})
        for (const SoundCueInfo& cue : sheet->cueInfos) {
            const auto clip = LoadSampleSound(sheet->path + cue.cueName);
            ASSERT_TRUE(clip) << cue.cueName;
            // Finds the sample farthest from zero on either side: for -0.8 and 0.5, the peak is
            // 0.8.
            const float peak =
                std::abs(*std::ranges::max_element(clip->samples, {}, [](float sample) { return std::abs(sample); }));
            EXPECT_GT(peak, 0.1f) << cue.cueName;
            // Samples are floating-point numbers and may go slightly beyond 1.
            EXPECT_LT(peak, 1.15f) << cue.cueName; // otherwise the sound would be distorted
        }
}

TEST(SampleSounds, DuplicateIdsAndNamesAreRejected) {
#ifdef BRIGHTMERE_SANITIZE
    GTEST_SKIP(); // the tools that build the world aren't compiled with sanitizers
#else
    const TempFolder folder;
    // The first text has a single line, so its ID must clash with a sound that exists without it.
    // The second one uses two new IDs for the same name.
    for (const auto& [effects, fault] :
         {std::pair{"11 ring 1 0.5 : marimba c4:.1\n", "Two sounds have the ID 11"},
          {"1001 ring 1 0.5 : marimba c4:.1\n1002 ring 0 0.5 : marimba e4:.1\n", "Two sounds have the name ring"}}) {
        // The temporary stream is closed at the end of this line, so the text is complete before
        // AddSounds reads it. It also replaces the text of the previous case.
        std::ofstream(folder / "effects.txt") << effects;
        world::Files files, builtIn;
        try {
            world::AddSounds(files, builtIn, folder.Path());
            // Reached only if the faulty list was accepted.
            ADD_FAILURE() << fault;
        } catch (const std::runtime_error& error) {
            EXPECT_TRUE(std::string(error.what()).starts_with(fault)) << error.what();
        }
    }
#endif
}

// A song in a recording of what players hear.
class HeardSong {
public:
    // `recorded`: interleaved stereo in which the song begins.
    HeardSong(const std::string& name, std::span<const float> recorded)
        : _song(LoadSampleSound("sounds/bgm/" + name)), _ratio(engine::Audio::Frequency / _song->frequency) {
        // It begins with a frame of the client. During its first second, the previous song still fades out.
        constexpr std::int64_t second = engine::Audio::Frequency, frame = second / 60;
        // Tries each client frame as the beginning and keeps the best match. Each try compares the
        // second second after it, so the recording has to be at least two seconds long. Otherwise,
        // or if nothing matches, the beginning stays at 0.
        float best = 0;
        for (std::int64_t start = 0; (start + 2 * second) * 2 <= std::ssize(recorded); start += frame)
            if (const float match = Compare(recorded, start + second, second, start); match > best) {
                best = match;
                _start = start;
            }
    }

    // Returns the correlation of these frames of the recording with what the song should play there: 1 if nothing else
    // is heard, about 0 if it is something else.
    float Compare(std::span<const float> recorded, std::int64_t from, std::int64_t count) const {
        return Compare(recorded, from, count, _start);
    }

private:
    // `from` must not be before `start`, and the recording must contain all the frames that are
    // compared.
    float Compare(std::span<const float> recorded, std::int64_t from, std::int64_t count, std::int64_t start) const {
        // The tiny amounts here and in the result avoid a division by zero, so that silence gives
        // 0.
        float both = 0, heard = 0, expected = 1e-9f;
        // Goes back to the nearest frame at which a frame of the song begins: with a ratio of 2, a
        // start of 800 and `from` = 1001, it begins at 1000, which is frame 100 of the song.
        for (std::int64_t i = from - (from - start) % _ratio; i < from + count; i += _ratio) {
            // Compares the left channels only. The song repeats, so in one of 1000 frames, frame
            // 1003 is frame 3 again, whose left sample has the index 6.
            const float a = recorded[i * 2], b = _song->samples[(i - start) / _ratio % _song->GetFrameCount() * 2];
            both += a * b;
            heard += a * a;
            expected += b * b;
        }
        // Dividing by the strength of both signals makes the volume irrelevant: a song that is
        // played at half its volume still gives 1.
        return both / std::sqrt(heard * expected + 1e-9f);
    }

    std::shared_ptr<engine::AudioClip> _song;
    // A whole number, so the frequency of the song must divide that of the recording.
    std::int64_t _ratio;     // frames of the recording for each frame of the song
    std::int64_t _start = 0; // the frame of the recording at which the song begins
};

class HeardMusic : public FieldFixture {
protected:
    void Go(std::int32_t map, engine::Vector3 place) {
        // The recording starts anew, so that the song of the new map begins within it.
        recorder.samples.clear();
        main->field->MapChangeForEvent(map, place, 0);
        // Lets the change begin, as the player may still count as walking on the old map at first.
        driver->Skip(5);
        Wait([&] { return IsWalking(); });
        // Three seconds, enough for the two that HeardSong needs to find the beginning.
        driver->Skip(180);
    }
    float Compare(const HeardSong& song) { // with the next second
        const auto from = static_cast<std::int64_t>(recorder.samples.size() / 2);
        // One frame more than a second, so that the whole second is in the recording when it is
        // compared.
        driver->Skip(61);
        return song.Compare(recorder.samples, from, engine::Audio::Frequency);
    }
    // Returns the loudness of a kind of sounds alone, in LUFS.
    double GetLoudness(std::int32_t bus) {
        for (const std::int32_t other : {SoundManager::BusBGM, SoundManager::BusAmbient})
            SoundManager::SetBusFade(other, other == bus ? 1 : 0, 0);
        // Half a second passes before the measurement, so that what was played before the change
        // isn't measured.
        driver->Skip(30);
        // An index rather than a pointer, because the samples may move in memory while the
        // recording grows.
        const std::size_t from = recorder.samples.size();
        driver->Skip(300);
        ebur128_state* meter = ebur128_init(2, engine::Audio::Frequency, EBUR128_MODE_I);
        // The meter counts frames, each of which has two samples.
        ebur128_add_frames_float(meter, &recorder.samples[from], (recorder.samples.size() - from) / 2);
        double loudness = 0;
        ebur128_loudness_global(meter, &loudness);
        ebur128_destroy(&meter);
        // Both kinds of sounds are audible again for the checks that follow.
        for (const std::int32_t each : {SoundManager::BusBGM, SoundManager::BusAmbient})
            SoundManager::SetBusFade(each, 1, 0);
        return loudness;
    }
    SoundRecorder& recorder = main->GetObject().AddComponent<SoundRecorder>();
};

TEST_F(HeardMusic, MapsAndBattlesPlayTheirSongs) {
    Walk();
    const struct {
        std::int32_t map;
        engine::Vector3 place;
        const char* song;
    } places[] = {{world::Meadow, {0, 0.02f, 20}, "meadow"},
                  {world::Forest, {0, 0.02f, 22}, "forest"},
                  {world::Cave, {0, 0.02f, 24}, "cave"},
                  {world::CasinoHall, {0, 0.02f, 3}, "casino"},
                  {world::Village, {0, 0.02f, -2}, "village"}};
    for (const auto& [map, place, name] : places) {
        Go(map, place);
        const HeardSong song(name, recorder.samples);
        EXPECT_GT(Compare(song), 0.9f) << name;
        // The sounds of the surroundings must be at least 10 dB quieter than the music.
        EXPECT_LT(GetLoudness(SoundManager::BusAmbient), GetLoudness(SoundManager::BusBGM) - 10) << name;
        // Opening the menu several times must neither stop nor shift the song: the comparison
        // below still uses the beginning that was found before.
        for (int i = 0; i < 5; ++i) {
            driver->Tap({44, 405}); // opens the menu
            driver->Skip(28);
            driver->Tap({90, 40}); // closes it
            driver->Skip(28);
        }
        driver->Skip(180); // the sounds of the menu end
        EXPECT_GT(Compare(song), 0.9f) << name << " after opening a menu";
    }

    const BattleMain& battle = *main->field->sceneList.battle;
    for (const auto& [party, song] : {std::pair{world::Pufflings, "battle"}, {world::QuartzRaid, "boss"}}) {
        // Removes the music of the map from the recording, in which the song of the battle is
        // searched.
        recorder.samples.clear();
        main->field->StartBattleWithCatch(party, GetPlace());
        Wait([&] { return battle.GetState() == BattleState::Normal; });
        driver->Skip(180);
        EXPECT_GT(Compare(HeardSong(song, recorder.samples)), 0.8f) << song;
        RunAway();
        // The next battle can start only from the field, so the return to it is awaited.
        Wait([&] { return IsWalking(); });
    }
}

} // namespace
} // namespace game

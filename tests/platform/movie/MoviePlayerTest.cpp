/*
 * Plays generated movies on a canvas and checks that picture, sound and player state agree. A
 * component updates the player once per frame and starts playback when it finds the movie
 * prepared. Run advances the frames and records when the white area and the tone begin, and
 * ExpectInStep compares the two lists. Both lists keep growing over successive Run calls, so
 * expected counts include earlier flashes. Later tests use an audio device and wait on the system
 * clock, or load damaged files.
 */
#include "TempFolder.h"
#include "engine/app/Time.h"
#include "engine/audio/Audio.h"
#include "engine/canvas/CanvasFixture.h"
#include "engine/canvas/RawImage.h"
#include "platform/movie/MovieFile.h"
#include "platform/movie/MoviePlayer.h"

#include <algorithm>
#include <chrono>
#include <fstream>
#include <thread>

namespace game {
namespace {

// One picture in seconds, the largest accepted gap between a flash and its tone.
constexpr float kPicture = 1 / 30.f;

// Plays a movie on a canvas, like the client's movie widgets.
class MovieShow : public engine::Component {
public:
    MoviePlayer player;
    bool loop = false;

    // Only a frame that finds the player Prepared gets past the state check. Sizes and the loop
    // flag must therefore be set before that frame to take part in the start.
    void OnUpdate() override {
        player.Update();
        if (player.GetState() != MoviePlayerState::Prepared)
            return;
        player.InitFrameBuffer();
        player.SetLoop(loop);
        player.Play();
        GetObject().GetComponent<engine::RawImage>()->SetTexture(player.GetTexture());
    }
};

class MoviePlayerTest : public engine::CanvasFixture {
protected:
    void Load(const std::string& file) {
        show.player.Init();
        show.player.LoadFile(file);
    }

    // Records when the white area and the tone start, and the colours in between.
    void Run(float seconds) {
        // Ending a millisecond early absorbs rounding in the summed frame times. Otherwise a time
        // just short of the end would add another frame.
        for (const float end = engine::Time::GetUnscaled() + seconds; engine::Time::GetUnscaled() < end - 0.001f;) {
            driver.Frames(1);
            Note(whites, white, GetPixel({150, 0}).g > 200);
            const auto output = engine::Audio::GetOutput();
            Note(tones, tone, std::any_of(output.begin(), output.end(), [](float s) { return s > 0.2f; }));
            colors.push_back(GetPixel({150, 0}).g);
        }
    }
    // Records only the change from false to true. The flag belongs to the fixture, so a flash that
    // spans several frames, or two Run calls, counts once.
    static void Note(std::vector<float>& times, bool& was, bool is) {
        if (is && !was)
            times.push_back(engine::Time::GetUnscaled());
        was = is;
    }
    // The sizes are asserted first because the loop indexes both lists. A failed assertion leaves
    // only this method, not the calling test.
    void ExpectInStep(std::size_t flashes) const {
        ASSERT_EQ(whites.size(), flashes);
        ASSERT_EQ(tones.size(), flashes);
        for (std::size_t i = 0; i < flashes; ++i)
            EXPECT_NEAR(whites[i], tones[i], kPicture) << i;
    }

    // Must stay above file, whose initializer uses it.
    TempFolder folder;
    const std::string file = folder / "movie.mp4";
    MovieShow& show = Add<engine::RawImage>({}, {640, 360}).GetObject().AddComponent<MovieShow>();
    std::vector<float> whites, tones;
    std::vector<std::uint8_t> colors;
    bool white = false, tone = false;
};

TEST_F(MoviePlayerTest, PlaysVideoAndSoundInSync) {
    WriteMovieFile(file);
    Load(file);
    EXPECT_EQ(show.player.GetState(), MoviePlayerState::Preparing);
    Run(0.55f);
    EXPECT_EQ(show.player.GetState(), MoviePlayerState::Playing);
    EXPECT_EQ(show.player.GetVideoWidth(), 320);
    EXPECT_EQ(show.player.GetVideoHeight(), 180);
    EXPECT_NEAR(show.player.GetDuration(), 2, 0.05);
    // Both points are in the left half, which keeps its colours while the right half is white at
    // 0.55 seconds.
    const engine::Color32 above = GetPixel({-100, 90}), below = GetPixel({-100, -90});
    EXPECT_GT(above.b, 200);
    EXPECT_LT(above.g, 50);
    EXPECT_GT(below.g, 200);
    EXPECT_LT(below.b, 50);

    // This reaches 1.95 of 2 seconds, so the movie still plays. The next 0.2 seconds pass the end.
    // The flashes are at 0.5 and 1.5 seconds.
    Run(1.4f);
    EXPECT_EQ(show.player.GetState(), MoviePlayerState::Playing);
    Run(0.2f);
    EXPECT_EQ(show.player.GetState(), MoviePlayerState::PlaybackCompleted);
    ExpectInStep(2);
    EXPECT_NEAR(whites[1] - whites[0], 1, kPicture);

    // The second run has the same frames, except for the first frame, which still shows the previous image.
    const std::vector<std::uint8_t> before(colors.begin() + 1, colors.end());
    colors.clear();
    Load(file);
    // Keep the same three steps as above. Each Run rounds its own end, so another split could give
    // another number of frames to compare.
    Run(0.55f);
    Run(1.4f);
    Run(0.2f);
    colors.erase(colors.begin());
    EXPECT_EQ(colors, before);
}

TEST_F(MoviePlayerTest, PausesLoopsAndStartsAgain) {
    WriteMovieFile(file, {.seconds = 1, .indexFirst = true});
    show.loop = true;
    Load(file);
    Run(0.3f);
    // Paused at 0.3 seconds, before the flash at 0.5. Without the pause, the next half second
    // would reach it and fill the lists.
    show.player.Pause();
    Run(0.5f);
    EXPECT_EQ(show.player.GetState(), MoviePlayerState::Paused);
    EXPECT_TRUE(whites.empty() && tones.empty());
    show.player.Resume();
    Run(3);
    ExpectInStep(3);
    // 0.3 seconds played, 0.5 paused and 0.2 more up to the flash make 1.
    EXPECT_NEAR(whites[0], 1, 0.1);
    EXPECT_NEAR(whites[2] - whites[0], 2, 0.1); // audio is encoded in blocks, so a loop is slightly longer

    show.player.Stop();
    Run(0.5f);
    ExpectInStep(3);
    // Set on the player itself, because MovieShow passes its own flag on only when a movie is
    // prepared.
    show.player.SetLoop(false);
    show.player.Play();
    Run(1.2f);
    ExpectInStep(4);
    EXPECT_EQ(show.player.GetState(), MoviePlayerState::PlaybackCompleted);
    show.player.Destroy();
    show.player.Destroy();
    EXPECT_EQ(show.player.GetTexture(), nullptr);
}

TEST_F(MoviePlayerTest, PlaysInRealTimeAndChangesItsSize) {
    // SDL reads this variable when it opens the audio, so it has to be set before Initialize. The
    // dummy driver needs no sound hardware.
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    engine::Audio::Terminate();
    engine::Audio::Initialize(engine::AudioOutput::Device);
    engine::Time::Reset(true);
    for (const bool sound : {false, true}) {
        WriteMovieFile(file, {.seconds = 0.6, .sound = sound});
        Load(file);
        const auto begin = std::chrono::steady_clock::now();
        const auto runUntil = [&](MoviePlayerState state) {
            while (show.player.GetState() != state &&
                   std::chrono::steady_clock::now() - begin < std::chrono::minutes(5)) {
                std::this_thread::sleep_for(std::chrono::milliseconds(10));
                // No frame runs while waiting for Prepared, as MovieShow would create the frame
                // buffer in it, before the size is changed below.
                if (state != MoviePlayerState::Prepared)
                    driver.Frames(1);
            }
        };
        runUntil(MoviePlayerState::Prepared);
        show.player.SetVideoWidth(101);
        show.player.SetVideoHeight(51);
        runUntil(MoviePlayerState::PlaybackCompleted);
        EXPECT_EQ(show.player.GetState(), MoviePlayerState::PlaybackCompleted);
        EXPECT_EQ(show.player.GetTexture()->GetWidth(), 101);
        EXPECT_GT(GetPixel({-100, 90}).b, 200);
        EXPECT_GE(std::chrono::steady_clock::now() - begin, std::chrono::milliseconds(550));
        show.player.Destroy();
    }
}

TEST_F(MoviePlayerTest, EndsInAnErrorForDamagedFiles) {
    WriteMovieFile(file, {.indexFirst = true});
    std::ifstream stream(file, std::ios::binary);
    const std::string whole{std::istreambuf_iterator<char>(stream), {}};
    const std::size_t data = whole.find("mdat");
    ASSERT_NE(data, std::string::npos);
    std::string garbled = whole;
    // The index precedes the frames here, so it stays readable and only the media data is
    // overwritten.
    std::fill(garbled.begin() + static_cast<std::ptrdiff_t>(data) + 400, garbled.end(), '\x5a');

    const std::pair<const char*, std::string> files[] = {
        {"empty", ""},
        {"a text", "#EXTM3U\nhttp://127.0.0.1/movie.ts\n"},
        {"without its index", whole.substr(0, 300)},
        {"cut off", whole.substr(0, whole.size() - 100)},
        {"garbled", garbled},
    };
    for (const auto& [name, bytes] : files) {
        // The temporary stream closes at the end of this statement, so the bytes are on disk
        // before Load opens the file.
        std::ofstream(file, std::ios::binary) << bytes;
        Load(file);
        // Longer than the 2 second movie, so that damage found only near its end is reached too.
        Run(3);
        EXPECT_EQ(show.player.GetState(), MoviePlayerState::Error) << name;
    }
    Load(folder / "missing.mp4");
    Run(0.1f);
    EXPECT_EQ(show.player.GetState(), MoviePlayerState::Error);
}

} // namespace
} // namespace game

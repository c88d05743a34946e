/*
 * Plays a small generated movie through two image widgets and checks their states, visibility and
 * sizes. The fixture writes the file into the cache directory, loads it by name and waits until it
 * is prepared. A movie advances only if its Update is called after the driver's frame, so the
 * helpers pair the two calls. The image is looked up as the layer's last child, which makes the
 * order of creation matter.
 */
#include "core/asset/AssetManager.h"
#include "engine/canvas/RawImage.h"
#include "platform/movie/MovieFile.h"
#include "ui/panel/media/UIMovieImage.h"
#include "ui/widgets/WidgetFixture.h"
#include "ui/widgets/image/LegacyUIMovieRawImage.h"

#include <filesystem>
#include <optional>

namespace game {
namespace {

using engine::Vector2;

class MovieImages : public WidgetFixture {
protected:
    MovieImages() {
        // The directory has to exist before the movie file is written into it.
        std::filesystem::create_directories(AssetManager::GetCachePath());
        WriteMovieFile(AssetManager::GetCachePath() + "intro.mp4");
        movie.LoadFileOrStreamingAsset("intro.mp4");
        Run(MoviePlayerState::Prepared);
    }
    // Runs until the player reaches this state, for at most the given number of frames.
    void Run(MoviePlayerState state, int frames = 1000) {
        for (; frames > 0 && movie.GetState() != state; --frames) {
            driver->Frames(1);
            movie.Update();
        }
        // A failed ASSERT leaves just this helper, so the calling test goes on after a missed
        // state.
        ASSERT_EQ(movie.GetState(), state);
    }
    const engine::RawImage* FindImage() const { // returns null if the image is hidden
        const engine::RectTransform& layer = GetLayer().getTransform();
        // The newest child of the layer is taken for the movie's image, so a widget created later
        // hides the fixture's own from this lookup.
        const engine::SceneObject& object = layer.GetChild(layer.GetChildCount() - 1).GetObject();
        return object.IsActive() ? object.GetComponent<engine::RawImage>() : nullptr;
    }
    void Update(int frames) {
        for (; frames > 0; --frames) {
            driver->Frames(1);
            movie.Update();
        }
    }

    LegacyUIMovieRawImage movie{GetLayer()};
};

TEST_F(MovieImages, AppearWithTheFirstFrame) {
    EXPECT_FALSE(FindImage());
    movie.Play();
    Update(6);
    // Play does not show the image at once: it is still hidden after 6 frames and has its texture
    // by the ninth.
    EXPECT_FALSE(FindImage());
    Update(3);
    ASSERT_TRUE(FindImage());
    EXPECT_TRUE(FindImage()->GetTexture());
    movie.Pause(true);
    // Longer than the whole movie, so one that kept running would have left the paused state by
    // completing.
    Update(200);
    EXPECT_EQ(movie.GetState(), MoviePlayerState::Paused);
    movie.Pause(false);
    Run(MoviePlayerState::PlaybackCompleted);
    movie.Stop();
    driver->Frames(1);
    EXPECT_FALSE(FindImage());
    movie.LoadFileOrStreamingAsset("missing.mp4");
    Run(MoviePlayerState::Error);
}

TEST_F(MovieImages, FitTheScreen) {
    struct Case {
        int screenWidth, screenHeight, movieWidth, movieHeight;
        LegacyUIMovieScalingMode mode;
        Vector2 size;
    };
    // Crop fills the screen and letter box fits inside it: a square movie on 1280 x 720 becomes
    // 1280 or 720 units wide. In the last row the expected size is the full 720 x 1440, so there
    // the square shape is not kept.
    for (const Case& c : {Case{1280, 720, 320, 180, LegacyUIMovieScalingMode::Crop, {1280, 720}},
                          {1280, 720, 320, 180, LegacyUIMovieScalingMode::LetterBox, {1280, 720}},
                          {1280, 720, 180, 180, LegacyUIMovieScalingMode::Crop, {1280, 1280}},
                          {1280, 720, 180, 180, LegacyUIMovieScalingMode::LetterBox, {720, 720}},
                          {720, 1280, 180, 180, LegacyUIMovieScalingMode::Crop, {1280, 1280}},
                          {720, 1280, 180, 180, LegacyUIMovieScalingMode::LetterBox, {720, 720}},
                          {720, 1440, 180, 180, LegacyUIMovieScalingMode::LetterBox, {720, 1440}}}) {
        Resize(c.screenWidth, c.screenHeight);
        movie.SetScalingMode(c.mode);
        movie.SetMovieSizeProperty(c.movieWidth, c.movieHeight);
        // The movie is loaded again for each row, because the previous pass stopped it.
        movie.LoadFileOrStreamingAsset("intro.mp4");
        Run(MoviePlayerState::Prepared);
        movie.Play();
        // Ten frames are enough for the image to appear, which takes more than 6.
        Update(10);
        ASSERT_TRUE(FindImage());
        EXPECT_EQ(FindImage()->GetRectTransform().GetSizeDelta(), c.size) << c.screenWidth << " x " << c.screenHeight;
        movie.Stop();
    }
}

TEST_F(MovieImages, GachaMovieLoopsAndKeepsItsAspectRatio) {
    UIMovieImage draw(GetLayer());
    // Updates the widget under test; the fixture's helper would advance its own movie instead.
    const auto update = [&](int frames) {
        for (; frames > 0; --frames) {
            driver->Frames(1);
            draw.Update();
        }
    };
    draw.SetMovieSizeProperty(1920, 1080);
    draw.LoadFileOrStreamingAsset("intro.mp4");
    while (draw.IsPreparing())
        update(1);
    ASSERT_TRUE(draw.isPrepared());
    draw.Play(true);
    update(150); // the movie takes 2 seconds, so it repeats
    EXPECT_EQ(draw.GetState(), MoviePlayerState::Playing);
    // Finds the image of draw, which was created after the fixture's movie and so is the last
    // child.
    const auto getSize = [this] { return FindImage()->GetRectTransform().GetSizeDelta(); };
    // The sizes fit a target 4 units larger than the screen in both directions. Cropping to 1284 x
    // 724 takes the height, and 724 * 16 / 9 gives 1287. The letter box takes the width, and 1284
    // * 9 / 16 gives 722. On the narrow screen, 724 wide gives 407 high.
    EXPECT_EQ(getSize(), (Vector2{1287, 724}));
    draw.SetScalingMode(LegacyUIMovieScalingMode::LetterBox);
    // Applies the new scaling mode to the existing image; the changed screen size below needs the
    // same call.
    draw.LocateObjects();
    EXPECT_EQ(getSize(), (Vector2{1284, 722}));
    Resize(720, 1440);
    draw.LocateObjects();
    EXPECT_EQ(getSize(), (Vector2{724, 407}));
}

} // namespace
} // namespace game

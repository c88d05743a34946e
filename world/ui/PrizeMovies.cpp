// The movies of the gacha draws: a starry night until the player draws, and a falling star in the colour of the best
// prize.

#include "world/tools/Dice.h"
#include "world/tools/Files.h"
#include "world/tools/Movie.h"
#include "world/tools/Picture.h"
#include "world/ui/Sheets.h"
#include "world/ui/VillagePicture.h"

#include <algorithm>
#include <cmath>
#include <string>
#include <vector>

namespace world {
namespace {

constexpr int longSide = 960, shortSide = 540, moviePictures = 15; // `moviePictures`: frames per second

// Counted from the bottom, as in Picture. The frames count from the top, so the shore lies at 1 -
// shore = 0.72 there.
constexpr float shore = 0.28f; // height of the lake's far shore, as a share of the image

// Keeps the landscape, which is painted once, and draws the lights of each frame over a copy of
// it. Call Begin before each frame: `pixels` is empty until the first call, and without later
// calls the lights of earlier frames would add up.
class NightSky {
public:
    NightSky(int width, int height) : _width(width), _height(height), _land(static_cast<std::size_t>(width * height)) {
        Picture picture(width, height);
        // The short side sets the scale of the village, so it has the same size in pixels in both
        // formats: 540 * 0.42 = 227 per unit.
        const auto wide = static_cast<float>(width), tall = static_cast<float>(height),
                   size = std::min(wide, tall) * 0.42f;
        picture.Paint(
            {0, 0, 1, 1},
            [=](Vector2 at) {
                // 0 at the shore, 1 at the top and about -0.39 at the bottom. The water's gradient
                // below therefore ends at -0.38.
                const float up = (at.y - shore) / (1 - shore);
                Color c = Lerp(FromHex(0x6A5AA0), FromHex(0x0E1436), SmoothStep(-0.25f, 0.8f, up));
                const float far = 0.09f + 0.03f * std::sin(at.x * 7) + 0.014f * std::sin(at.x * 17 + 1);
                // The hills cover everything below their ridge, the lake included, so the water
                // must be painted after them.
                Lay(c, FromHex(0x2C3468), Cover(up - far, 0.003f));
                if (up < 0) {
                    c = Lerp(FromHex(0x44508E), FromHex(0x0C1634), SmoothStep(0, -0.38f, up));
                    const float glitter = std::sin(at.x * 60 + 14 * std::sin(up * 130)) * std::sin(up * 260);
                    Lay(c, FromHex(0x9AA8E0), 0.3f * SmoothStep(0.55f, 1, glitter));
                }
                Lay(c, PaintVillage((at - Vector2{0.46f, shore}) * Vector2{wide, tall} / size, 1 / size, 1), 1);
                return c;
            },
            2);
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x) {
                // Samples the centre of each pixel and flips y, because the rows of a frame start
                // at the top.
                const Color c = picture.GetColor(
                    {(static_cast<float>(x) + 0.5f) / wide, 1 - (static_cast<float>(y) + 0.5f) / tall});
                _land[static_cast<std::size_t>(y * width + x)] = {c.r, c.g, c.b};
            }
    }

    void Begin() { pixels = _land; }
    // `place` goes from 0 to 1, from the upper left corner. `size` is in thousandths of the long side.
    void AddGlow(Vector2 place, float size, Vector3 color, float strength) {
        size *= longSide / 1000.f;
        const Vector2 middle{place.x * static_cast<float>(_width), place.y * static_cast<float>(_height)};
        // Gives the pixels from the first to one past the last, limited to the image. With a width
        // of 960, a centre at 950 and a size of 28.8, that is 921 to 960. A glow far outside gets
        // an empty range.
        const auto getRange = [size](float center, int end) {
            return std::pair(std::clamp(static_cast<int>(center - size), 0, end),
                             std::clamp(static_cast<int>(center + size) + 1, 0, end));
        };
        const auto [left, right] = getRange(middle.x, _width);
        const auto [top, bottom] = getRange(middle.y, _height);
        for (int y = top; y < bottom; ++y)
            for (int x = left; x < right; ++x) {
                const Vector2 way{static_cast<float>(x) - middle.x, static_cast<float>(y) - middle.y};
                // The corners of the square are farther away than `size`. Without the limit at 0,
                // squaring would turn their negative values into light.
                const float light = std::max(1 - std::hypot(way.x, way.y) / size, 0.f);
                Vector3& pixel = pixels[static_cast<std::size_t>(y * _width + x)];
                pixel = pixel + color * (light * light * strength);
            }
    }
    void AddStars(float time) { // `time` runs from 0 to 1 in each twinkling cycle
        // The fixed seed puts the same stars in the same places in each frame, and only `time`
        // changes their brightness. An additional roll in the loop would move all the stars after
        // it.
        Dice dice(7);
        for (int i = 0; i < 90; ++i) {
            const float x = dice.Roll(), y = dice.Roll(0, 0.9f - shore), size = dice.Roll(2, 5);
            AddGlow({x, y}, size, {1, 0.95f, 0.8f}, 0.6f + 0.4f * std::sin(fullTurn * (time + dice.Roll())));
        }
    }

    std::vector<Vector3> pixels;

private:
    const int _width, _height;
    std::vector<Vector3> _land;
};

std::vector<std::uint8_t> MakeWaitingSky(int width, int height) {
    constexpr int pictures = 4 * moviePictures;
    NightSky sky(width, height);
    Movie movie(width, height, moviePictures);
    for (int i = 0; i < pictures; ++i) {
        sky.Begin();
        // Runs from 0 to 59/60 and never reaches 1, which would equal the first frame, so the
        // movie repeats without a halt.
        sky.AddStars(static_cast<float>(i) / pictures);
        movie.Add(sky.pixels);
    }
    return movie.Finish();
}

// The star falls towards the centre and opens there.
std::vector<std::uint8_t> MakeFallingStar(int width, int height, Vector3 color) {
    // Integer division: 75 / 2 gives 37 frames, just under 2.5 seconds.
    constexpr int pictures = 5 * moviePictures / 2;
    NightSky sky(width, height);
    Movie movie(width, height, moviePictures);
    // Starts at the upper right and ends at {0.5, 0.52}. The squared time makes the path steeper
    // towards its end.
    const auto getPlace = [](float time) { return Vector2(0.95f - 0.45f * time, 0.02f + 0.5f * time * time); };
    for (int i = 0; i < pictures; ++i) {
        // The fall takes the first 70% of the movie, then `open` rises from 0. In the last frame,
        // `time` is 36/37, so `open` ends at about 0.91.
        const float time = static_cast<float>(i) / pictures, fall = std::min(time / 0.7f, 1.f),
                    open = std::max(time - 0.7f, 0.f) / 0.3f;
        sky.Begin();
        sky.AddStars(time);
        for (int tail = 24; tail >= 0; --tail) {
            // The tail consists of 25 glows that trail the star along its path, with strengths
            // from 0.04 at the far end to 1 at the star. Places before the start of the path are
            // skipped.
            const float at = fall - 0.014f * static_cast<float>(tail), strength = 1 - static_cast<float>(tail) / 25;
            if (at > 0)
                sky.AddGlow(getPlace(at), 9 + 34 * strength, color, 0.5f * strength * (1 - open));
        }
        // The flash keeps the star's colour around a white centre, and is reflected by the lake.
        const Vector2 place = getPlace(fall);
        // Mirrors the star at the shore: a height of 0.52 becomes 2 * 0.72 - 0.52 = 0.92. Early in
        // the fall the reflection lies below the image, where AddGlow draws nothing.
        sky.AddGlow({place.x, 2 * (1 - shore) - place.y}, 30 + 94 * fall, color, 0.35f * fall);
        sky.AddGlow(place, 40 + 1000 * open * open, color, 1 + 0.5f * open);
        sky.AddGlow(place, 22 + 400 * open * open, {1, 1, 1}, 0.8f);
        movie.Add(sky.pixels);
    }
    return movie.Finish();
}

} // namespace

void AddPrizeMovies(Files& files) {
    const struct {
        const char* name;
        Vector3 color;
    } stars[] = {{"wood", {0.9f, 0.6f, 0.35f}}, {"silver", {0.7f, 0.85f, 1}}, {"gold", {1, 0.8f, 0.25f}}};
    for (const bool isWide : {true, false}) {
        const int width = isWide ? longSide : shortSide, height = isWide ? shortSide : longSide;
        const auto add = [&](const std::string& name, const std::vector<std::uint8_t>& movie) {
            // The same movie goes into the folder of each language, so it is rendered only once
            // per format.
            for (const SheetLanguage& language : sheetLanguages)
                files.Add(std::string("movie/") + language.folder + "/gacha_" + name +
                              (isWide ? "_landscape.mp4" : "_portrait.mp4"),
                          movie);
        };
        add("loop", MakeWaitingSky(width, height));
        for (const auto& [name, color] : stars)
            add(name, MakeFallingStar(width, height, color));
    }
}

} // namespace world

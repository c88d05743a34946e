/*
 * Computes the title screen's images pixel by pixel. AddPicture hands a paint function to the
 * picture, which calls it with positions from 0 to 1, y upwards. Each function scales them to
 * pixels from the middle, starts with a transparent colour and lays its shapes from back to front,
 * using distances that are negative inside a shape. PaintEmblem can also be used from outside.
 */
#include "world/ui/TitlePictures.h"

#include "world/tools/Files.h"
#include "world/tools/Picture.h"
#include "world/ui/Marks.h"

#include <algorithm>
#include <cmath>

namespace world {
namespace {

const Color darkGold = FromHex(0xA8742C);

// A metal edge, light at its upper side.
void LayRim(Color& picture, float distance, float width, float height) {
    // The rim is a band on both sides of the distance 0. The lighter band is 1 pixel narrower,
    // which leaves a dark outline.
    Lay(picture, darkGold, Cover(std::abs(distance) - width, 0.6f));
    Lay(picture, Lerp(FromHex(0xD89E44), FromHex(0xFFEDB0), height), Cover(std::abs(distance) - width + 1, 0.6f));
}

// A stretchable frame of 64 x 64 pixels. Its borders of 20 pixels keep their size.
Color PaintFrame(Vector2 at) {
    const Vector2 p = (at - Vector2{0.5f, 0.5f}) * 64;
    // The corners end 32 - 29 + 13 = 16 pixels from the picture's edge, within the border of 20
    // that is not stretched.
    const float out = GetDistanceToBox(p, {29, 29}, 13);
    Color c{0, 0, 0, 0};
    Lay(c, {0.03f, 0.05f, 0.12f, 0.45f}, Cover(GetDistanceToBox(p + Vector2{0, 1}, {30, 30}, 14), 2));
    Lay(c, Lerp(navy, FromHex(0x35578A), at.y) * Color{1, 1, 1, 0.88f}, Cover(out, 0.6f));
    LayRim(c, out + 1.6f, 2.1f, at.y);
    Lay(c, Color{1, 0.9f, 0.6f, 0.55f}, Cover(std::abs(out + 7) - 0.4f, 0.5f));
    return c;
}

// A line that ends in points, with a stone in its middle.
Color PaintOrnament(Vector2 at) {
    const Vector2 p{(at.x - 0.5f) * 512, (at.y - 0.5f) * 32};
    const float thick = 2.4f * std::max(1 - std::abs(p.x) / 250, 0.f);
    Color c{0, 0, 0, 0};
    // The wider dark shape comes first and remains as an outline of 2 pixels around the gold one.
    for (const float edge : {2.f, 0.f}) {
        const Color color = edge > 0 ? Color{0.08f, 0.12f, 0.25f, 0.8f} : gold;
        // Beyond the points, where the thickness is 0, the -1 keeps the value positive. Otherwise
        // the outline would run on to the picture's sides.
        Lay(c, color, Cover(std::abs(p.y) - thick - (thick > 0 ? edge : -1), 0.7f));
        for (const float x : {0.f, 34.f})
            Lay(c, color, Cover(std::abs(std::abs(p.x) - x) + std::abs(p.y) - (x > 0 ? 5 : 12) - edge, 0.8f));
    }
    Lay(c, FromHex(0x58C4D0), Cover(std::abs(p.x) + std::abs(p.y) - 7, 0.8f));
    return c;
}

// The title screen's news button: an envelope on a disc.
Color PaintNews(Vector2 at) {
    const Vector2 p = (at - Vector2{0.5f, 0.5f}) * 96;
    const float out = Length(p) - 42;
    Color c{0, 0, 0, 0};
    Lay(c, {0.03f, 0.05f, 0.12f, 0.45f}, Cover(out - 1, 3));
    Lay(c, Lerp(navy, FromHex(0x4272A8), at.y), Cover(out, 0.7f));
    LayRim(c, out + 1.6f, 2.6f, at.y);
    const float letter = GetDistanceToBox(p, {22, 15}, 3);
    Lay(c, FromHex(0xFFF6E0), Cover(letter, 0.7f));
    // Two lines fall from the letter's upper corners to y = -3 in the middle, where the seal
    // covers their meeting point. The maximum below clips them to the letter.
    const float flap = std::abs(p.y - 15 + (22 - std::abs(p.x)) * 0.82f) - 1;
    Lay(c, FromHex(0xB08A50), Cover(std::max(flap, letter), 0.7f));
    Lay(c, FromHex(0xD8483E), Cover(Length(p + Vector2{0, 2}) - 5, 0.7f));
    return c;
}

void AddPicture(Files& files, const std::string& name, int width, int height, Color (*paint)(Vector2)) {
    Picture picture(width, height);
    picture.Paint({0, 0, 1, 1}, paint);
    files.Add("ui/title/" + name + ".png", picture.ToPng());
}

} // namespace

Color PaintEmblem(Vector2 at) {
    const Vector2 p = (at - Vector2{0.5f, 0.5f}) * 256;
    const float out = Length(p), angle = std::atan2(p.y, p.x);
    Color c{0, 0, 0, 0};
    // The angle gives -4 to 4 for the eight rays; adding 8 keeps the argument of fmod positive.
    const float ray = std::abs(std::fmod(angle / fullTurn * 8 + 8, 1.f) - 0.5f) * 2; // 1 along a ray
    // The cube makes the rays slender. Their tips reach 92 + 32 = 124, within the picture's half
    // size of 128.
    const float tip = 92 + 32 * std::pow(ray, 3.f);
    Lay(c, {0.05f, 0.08f, 0.18f, 0.5f}, Cover(out - tip - 2, 3));
    Lay(c, darkGold, Cover(out - tip, 1));
    Lay(c, Lerp(FromHex(0xE0A548), FromHex(0xFFF0B8), at.y), Cover(out - tip + 3, 1));
    LayRim(c, out - 86, 5, at.y);
    Color inside = Lerp(FromHex(0xFFC98A), FromHex(0x4F8FD6), SmoothStep(-10, 70, p.y));
    inside = Lerp(inside, FromHex(0xFFF6D2), Cover(Length(p - Vector2{0, 6}) - 32, 1.5f));
    // The hills fade out towards the middle, which leaves the bright disc free.
    inside = Lerp(inside, FromHex(0x3E6E8E),
                  Cover(p.y - 6 - 22 * std::abs(std::sin(p.x * 0.035f + 0.6f)) + std::abs(p.x) * -0.08f, 1) *
                      SmoothStep(18, 40, std::abs(p.x)));
    const float wave = p.y + 12 + 2.5f * std::sin(p.x * 0.16f);
    inside = Lerp(inside, Lerp(FromHex(0x1D4F86), FromHex(0x58B4D4), SmoothStep(-75, -10, p.y)), Cover(wave, 1));
    // Stripes repeat every 15 pixels; the 200 keeps the argument positive down to the lower edge.
    const float gleam = std::abs(std::fmod(p.y + 200 + 2 * std::sin(p.x * 0.13f), 15.f) - 7.5f);
    inside = Lerp(inside, FromHex(0xFFF2C4),
                  Cover(gleam - 1.8f, 0.8f) * Cover(std::abs(p.x) - 30 - p.y * 0.25f, 5) * Cover(wave + 3, 2) * 0.9f);
    // The rim's inner edge is at 81, so a radius of 82 leaves no gap.
    Lay(c, inside, Cover(out - 82, 0.8f));
    return c;
}

// The sizes have to match the factors in the paint functions, such as 64 in PaintFrame, or their
// pixel measures no longer hold.
void AddTitlePictures(Files& files) {
    AddPicture(files, "frame", 64, 64, PaintFrame);
    AddPicture(files, "emblem", 256, 256, PaintEmblem);
    AddPicture(files, "ornament", 512, 32, PaintOrnament);
    AddPicture(files, "news", 96, 96, PaintNews);
}

} // namespace world

// Chat images: stamps with text, and the icons of gestures. All show the same character, a drop of water.

#include "world/things/Things.h"
#include "world/ui/Marks.h"
#include "world/ui/Sheets.h"

#include <cmath>
#include <cstdint>
#include <string>

namespace world {
namespace {

// Paints each picture from one droplet: a mood picks the face, and two points say where the arms
// end. AddStamps walks a table of stamps and one of gestures, hands each row to DrawDroplet,
// writes the text or sign over the result and adds the picture as a sheet. DrawDroplet layers
// legs, arms and body, with the face from Eyes and Mouth. Shapes use coordinates around the body
// with y upwards, whereas areas and text boxes are in pixels.
enum class Mood { Calm, Glad, Sad, Sleepy, Amazed };

const Color ink = FromHex(0x2E4058), water = FromHex(0x7ACBEC), cheek = FromHex(0xF79AA8);

// An arc that opens upwards, or downwards if `height` is negative.
Shape Arc(Vector2 at, float width, float height) {
    // `part` runs from -1 to 1, so `width` is half the span. The ends lie at the height of `at`
    // and the middle lies `height` below it: with 0.06 the offsets are 0, -0.045, -0.06, -0.045
    // and 0.
    const auto getPoint = [=](float part) { return at + Vector2{width * part, height * (part * part - 1)}; };
    const Vector2 a = getPoint(-1), b = getPoint(-0.5f), c = getPoint(0), d = getPoint(0.5f), e = getPoint(1);
    return Join({Line(a, b, 0.045f), Line(b, c, 0.045f), Line(c, d, 0.045f), Line(d, e, 0.045f)});
}

// Folding x with abs means that only the right half of the given shape is looked up; whatever it
// has at negative x disappears. The lambda keeps its own copy of the shape, so a temporary may be
// passed.
Shape Both(const Shape& right) { // adds its mirror image
    return [=](Vector2 p) { return right({std::abs(p.x), p.y}); };
}

Brush Eyes(Mood mood) {
    const Vector2 at{0.17f, -0.12f};
    switch (mood) {
        case Mood::Glad:
            return Icon(Both(Arc(at + Vector2{0, 0.04f}, 0.09f, -0.1f)), ink, 0);
        case Mood::Sleepy:
            return Icon(Both(Arc(at, 0.09f, 0.06f)), ink, 0);
        default: {
            const float size = mood == Mood::Amazed ? 0.085f : 0.07f;
            // The highlights are placed one by one and not through Both, since each sits 0.02 to
            // the left of its eye, at 0.15 and -0.19. A mirrored one would be at -0.15.
            return Overlay(
                {Icon(Both(Disc(at, size)), ink, 0),
                 Icon(Join({Disc({at.x - 0.02f, at.y + 0.03f}, 0.028f), Disc({-at.x - 0.02f, at.y + 0.03f}, 0.028f)}),
                      Color::White(), 0)});
        }
    }
}

Brush Mouth(Mood mood) {
    const Vector2 at{0, -0.28f};
    if (mood == Mood::Amazed)
        return Icon(Disc(at, 0.06f), ink, 0);
    return Icon(Arc(at + Vector2{0, mood == Mood::Sad ? 0.f : 0.03f}, 0.08f, mood == Mood::Sad ? -0.06f : 0.07f), ink,
                0);
}

// Draws the character with arms from its sides to these points. An arm that ends on the body is drawn in front of it.
Brush DrawDroplet(Mood mood, Vector2 left, Vector2 right) {
    const Color limb = FromHex(0x58B2DA);
    const Brush legs =
        Icon(Join({Line({-0.16f, -0.6f}, {-0.18f, -0.8f}, 0.1f), Line({0.16f, -0.6f}, {0.18f, -0.8f}, 0.1f)}), limb, 3);
    const Brush arms = Icon(Join({Line({-0.4f, -0.25f}, left, 0.1f), Line({0.4f, -0.25f}, right, 0.1f)}), limb, 3);
    const Brush body = Overlay({Icon(Drop(), water, 3), Icon(Disc({-0.2f, 0.14f}, 0.07f), {1, 1, 1, 0.8f}, 0),
                                Icon(Both(Disc({0.29f, -0.24f}, 0.055f)), cheek, 0), Eyes(mood), Mouth(mood)});
    // Only the right arm is tested, against its own shoulder at 0.4, and both arms move together
    // because they are one brush. Clapping ends at 0.06 and goes in front; waving ends at 0.66 and
    // goes behind.
    return right.x < 0.4f ? Overlay({legs, body, arms}) : Overlay({legs, arms, body});
}

constexpr Vector2 down{0.62f, -0.5f}, up{0.66f, 0.3f}, out{0.8f, -0.2f};
Vector2 AtLeft(Vector2 right) { return {-right.x, right.y}; }

struct Stamp {
    const char *japanese, *english;
    Mood mood;
    Vector2 left, right;
};
// The position in this table becomes the number in the file name, so a row put in the middle
// renames those after it.
const Stamp stamps[] = {
    {"よろしく！", "Hello!", Mood::Glad, AtLeft(down), up},
    {"ありがとう", "Thank you", Mood::Glad, AtLeft(down), down},
    {"おつかれ！", "Well done!", Mood::Glad, AtLeft(up), up},
    {"OK!", "OK!", Mood::Calm, AtLeft(down), up},
    {"ごめんね", "Sorry", Mood::Sad, AtLeft(down), down},
    {"わーい！", "Yay!", Mood::Glad, AtLeft(up), up},
    {"すごい！", "Wow!", Mood::Amazed, AtLeft(out), out},
    {"いこう！", "Let's go!", Mood::Calm, AtLeft(down), out},
    {"おやすみ", "Good night", Mood::Sleepy, AtLeft(down), down},
    {"たすけて！", "Help!", Mood::Amazed, AtLeft(up), up},
    {"お茶しよう", "Tea time?", Mood::Glad, AtLeft(out), up}, // sold in the shop
};

} // namespace

void AddStamps(Files& files) {
    // The number starts at 1 again for each language, so the same number means the same stamp in
    // both.
    for (const bool isJapanese : {true, false})
        for (int number = 1; const Stamp& stamp : stamps) {
            Picture picture(256, 256);
            PaintAreas(picture, {{28, 0, 200, 200, DrawDroplet(stamp.mood, stamp.left, stamp.right)}});
            picture.Write({4, 172, 248, 68}, isJapanese ? stamp.japanese : stamp.english, 52,
                          {.top = FromHex(0xFFFDF4), .bottom = FromHex(0xFFE9A8), .edge = ink, .edgeWidth = 5});
            const std::string name = "stamp_" + std::to_string(number++);
            AddSheet(files, {(isJapanese ? "ja/" : "en/") + name + "/" + name}, picture);
        }
    const struct {
        const char *name, *sign; // `sign`: the symbol that distinguishes the gesture
        std::uint32_t color;
        Mood mood;
        Vector2 left, right;
    } gestures[] = {{"wave", "♪", 0x3FA66B, Mood::Glad, AtLeft(down), up},
                    {"bow", "♡", 0xD9688A, Mood::Sleepy, AtLeft(down), down},
                    {"nod", "○", 0x3F7FD0, Mood::Calm, AtLeft(down), down},
                    {"deny", "×", 0xC8503C, Mood::Sad, AtLeft(out), out},
                    {"clap", "☆", 0xD98A20, Mood::Glad, {-0.06f, -0.44f}, {0.06f, -0.44f}},
                    {"rejoice", "★", 0xE0A818, Mood::Glad, AtLeft(up), up},
                    {"cheer", "！", 0xE0603C, Mood::Calm, AtLeft(down), up},
                    {"ponder", "？", 0x7A5AA8, Mood::Calm, AtLeft(down), {0.12f, -0.4f}},
                    {"stretch", "☀", 0xE89030, Mood::Sleepy, AtLeft(up), up},
                    {"weep", "…", 0x5A6A88, Mood::Sad, {-0.2f, -0.2f}, {0.2f, -0.2f}}};
    for (const auto& [name, sign, color, mood, left, right] : gestures) {
        Picture picture(128, 128);
        PaintAreas(picture, {{12, 12, 112, 112, DrawDroplet(mood, left, right)}});
        // Written after painting, because this corner box reaches to 52 and the droplet's area
        // begins at 12.
        picture.Write({0, 0, 52, 52}, sign, 52,
                      {.top = FromHex(color), .bottom = FromHex(color), .edge = Color::White(), .edgeWidth = 4});
        AddSheet(files, {std::string("emotion_") + name + "/emotion_" + name}, picture);
    }
}

} // namespace world

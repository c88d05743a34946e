/*
 * Paints the textures of human characters and the masks that tell which dye colours which part of
 * them. The functions at the top compute a colour for a point whose coordinates run from 0 to 1
 * within an area, with y upwards. The public functions lay these areas and the cells of plain
 * colours out in one picture. Textures and masks share the layout, and DyedColor yields the colour
 * for the one and the dye strength for the other, so a pattern and its mask stay aligned. Areas
 * painted later replace what is below them.
 */
#include "engine/math/Noise.h"
#include "world/character/Character.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace world {
namespace {

constexpr std::uint32_t skinColor = 0xFFE2C6;

// A player's skin is nearly white in the texture, because the chosen colour is multiplied with it.
Color PaintSkin(Color color, bool isPlayer) {
    // Red is kept, while green and blue are raised, which takes most of the warm tint out of the
    // skin colour.
    constexpr Color lightening{1, 1.062f, 1.141f, 1};
    return isPlayer ? color * lightening : color;
}

Color PaintFace(Vector2 at) {
    // Converts to the model's coordinates, in which the features below are placed: x from -0.2 to
    // 0.2 and y from 1.02 to 1.42. The nose at height 1.176 is thus at at.y = 0.39.
    const Vector3 p{(at.x - 0.5f) * 0.4f, 1.22f + (at.y - 0.5f) * 0.4f, 0};
    // The absolute value gives both cheeks from one formula.
    const Vector2 cheek{std::abs(p.x) - 0.082f, p.y - 1.163f};
    const float blush = 1 - SmoothStep(0.3f, 1, Length(Vector2{cheek.x / 0.03f, cheek.y / 0.02f}));
    Color c = Lerp(FromHex(skinColor), FromHex(0xFF9C8C), blush * 0.45f);
    const float nose = 1 - SmoothStep(0, 1, Length(Vector2{p.x / 0.011f, (p.y - 1.176f) / 0.006f}));
    c = Lerp(c, FromHex(0xE89C80), nose * 0.6f);
    const float lip = 1 - SmoothStep(0, 1, Length(Vector2{p.x / 0.016f, (p.y - 1.133f) / 0.004f}));
    return Lerp(c, FromHex(0xF0A898), lip * 0.5f);
}

// Dyeable surfaces are grey in the texture. `dye` is the strength of the dye at this point, from 0 to 1.
struct DyedColor {
    Color color;
    float dye;
};

DyedColor PaintEye(Vector2 at, bool isDyed) {
    const Vector2 p{(at.x - 0.5f) * 2.4f, (at.y - 0.5f) * 2.4f};
    Color c = Lerp(FromHex(0xF6F8FC), FromHex(0xB9C0D8), SmoothStep(0.35f, 0.95f, p.y));
    // The iris is an ellipse whose edge is at length 1. It is higher than wide, and `out` grows
    // from 0 in its centre.
    const Vector2 iris{p.x / 0.73f, (p.y + 0.02f) / 0.88f};
    const float out = Length(iris), cover = Cover(out - 1, 0.04f);
    // A dyeable iris is painted in greys, because the dye brings the hue. The dye strength
    // returned below doesn't depend on `isDyed`.
    const Color low = FromHex(isDyed ? 0xF4F6FA : 0x5FE0C8), high = FromHex(isDyed ? 0x8A8EA0 : 0x14596E);
    Color inside = Lerp(low, high, SmoothStep(-0.7f, 0.55f, iris.y));
    inside = Lerp(inside, FromHex(isDyed ? 0x4A4C5C : 0x123848), SmoothStep(0.78f, 0.95f, out));
    inside = Lerp(inside, FromHex(isDyed ? 0x2A2A38 : 0x0E2A38),
                  Cover(Length(Vector2{iris.x / 0.42f, iris.y / 0.46f}) - 1, 0.15f));
    const float glow = 1 - SmoothStep(0.2f, 1, Length(Vector2{iris.x / 0.7f, (iris.y + 0.62f) / 0.32f}));
    inside = Lerp(inside, isDyed ? Color::White() : FromHex(0xB8FFF0), glow * 0.65f);
    c = Lerp(c, inside, cover);
    // The two sparks lie over the iris and are taken out of the dye strength as well, so they stay
    // white with any eye colour.
    const float spark = Cover(Length(Vector2{(p.x + 0.24f) / 0.2f, (p.y - 0.36f) / 0.23f}) - 1, 0.1f),
                smallSpark = 0.9f * Cover(Length(Vector2{p.x - 0.26f, p.y + 0.36f}) / 0.1f - 1, 0.15f);
    return {Lerp(Lerp(c, Color::White(), spark), Color::White(), smallSpark), cover * (1 - spark) * (1 - smallSpark)};
}

Color PaintMouth(Vector2 at) {
    const Color inside = Lerp(FromHex(0xE8787C), FromHex(0x8E2C3C), SmoothStep(0.25f, 0.6f, at.y));
    const float edge = SmoothStep(0.28f, 0.32f, std::abs(at.y - 0.5f));
    return Lerp(inside, FromHex(0x8A3C3A), edge);
}

// Fine strands with a highlight around the head.
DyedColor PaintHair(Vector2 at) {
    // The inner sine shifts the phase of the outer one, so the strands are unevenly spaced.
    // `strand` runs from 0 to 1, and also makes the edge of the highlight ragged.
    const float strand = 0.5f + 0.5f * std::sin(at.x * 90 + 2 * std::sin(at.x * 31));
    const float grey = 0.76f + 0.22f * SmoothStep(0.1f, 0.95f, at.y) - 0.06f * strand;
    const float band = 1 - SmoothStep(0.0f, 0.05f + 0.02f * strand, std::abs(at.y - 0.79f - 0.012f * strand));
    return {Lerp(Color{grey, grey * 0.98f, grey * 0.98f, 1}, FromHex(0xFFF2D0), band * 0.6f), 1 - 0.5f * band};
}

// A white hem with a gold line and small diamonds.
DyedColor PaintSkirt(Vector2 at) {
    // Three diamonds fit across the area, centred at x = 1/6, 1/2 and 5/6 and at height 0.1. The
    // division by 3 turns the distance within a repeat back into the area's units, so a diamond
    // reaches 0.05 sideways.
    const float diamond = std::abs(std::fmod(at.x * 3, 1.f) - 0.5f) / 3 * 1.1f + std::abs(at.y - 0.1f) * 1.2f;
    // Cloth is what lies above 0.2 or inside a diamond, so the diamonds take the dye along with
    // the skirt, while the hem and the gold line don't.
    const float cloth = std::max(SmoothStep(0.195f, 0.205f, at.y), Cover(diamond - 0.055f, 0.01f));
    const float line = Cover(std::abs(at.y - 0.2f) - 0.018f, 0.006f);
    const float grey = 0.82f + 0.18f * at.y;
    return {Lerp(Lerp(FromHex(0xF7EEDC), Color{grey, grey, grey, 1}, cloth), FromHex(0xE8B64C), line),
            cloth * (1 - line)};
}

struct PlainPaint {
    std::uint32_t color;
    Color dye{0, 0, 0, 1}; // dye mask: red for the second colour, green for the third, blue for the fourth
};
constexpr Color second{1, 0, 0, 1}, third{0, 1, 0, 1}, fourth{0, 0, 1, 1};
// Indexed by Paint, so the order here has to follow that enumeration. Entries without a mask keep
// the default, which is no dye.
constexpr PlainPaint paints[paintCount] = {{skinColor},      {0x4A2420}, {0xFFFFFF, third},  {0xFAF3E4},
                                           {0x8C5A38},       {0x6A4028}, {0xEBBB55},         {0xFFFFFF, fourth},
                                           {0x5A4A5E},       {0x4A3428}, {0xA08888, second}, {0xFFFFFF, fourth},
                                           {0xFFFFFF, third}};

Rect GetPaintArea(int paint) {
    // There are eight cells in a row, so paint 10 is in the second row at x = 0.25, y = 0.125.
    return {static_cast<float>(paint % 8) / 8, static_cast<float>(paint / 8) / 8, 0.125f, 0.125f};
}

} // namespace

Picture MakeHumanTexture(bool isPlayer) {
    Picture picture(512, 512);
    picture.Paint(faceArea, [=](Vector2 at) { return PaintSkin(PaintFace(at), isPlayer); });
    for (const Rect eye : {eyeArea, leftEyeArea})
        picture.Paint(eye, [=](Vector2 at) { return PaintEye(at, isPlayer).color; });
    picture.Paint(mouthArea, PaintMouth);
    picture.Paint(hairArea, [](Vector2 at) { return PaintHair(at).color; });
    picture.Paint(skirtArea, [](Vector2 at) { return PaintSkirt(at).color; });
    for (int i = 0; i < paintCount; ++i)
        picture.Paint(GetPaintArea(i), [=](Vector2) {
            const Color color = FromHex(paints[i].color);
            return i == Skin ? PaintSkin(color, isPlayer) : color;
        });
    return picture;
}

// Bakes the colours into the player's texture instead of leaving them to a mask. The skirt keeps
// its shading, since its grey is multiplied by the cloth's colour as far as the dye reaches, but
// the three cells are simply replaced.
Picture MakeTravelClothes(const TravelColors& colors) {
    Picture picture = MakeHumanTexture(true);
    const Color cloth = FromHex(colors.cloth);
    picture.Paint(skirtArea, [=](Vector2 at) {
        const DyedColor skirt = PaintSkirt(at);
        return Lerp(skirt.color, skirt.color * cloth, skirt.dye);
    });
    for (const auto& [paint, color] :
         {std::pair{Cloth, cloth}, {Red, FromHex(colors.scarf)}, {Trousers, FromHex(colors.trousers)}})
        picture.Paint(GetPaintArea(paint), [=](Vector2) { return color; });
    return picture;
}

// Here black means undyed, and a channel's value is the strength of its dye. The mask can be
// smaller than the texture because areas are fractions of the picture.
Picture MakeHeroDyes() {
    Picture picture(256, 256);
    picture.Paint({0, 0, 1, 1}, [](Vector2) { return Color::Black(); });
    picture.Paint(hairArea, [](Vector2 at) { return Color{PaintHair(at).dye, 0, 0, 1}; });
    picture.Paint(skirtArea, [](Vector2 at) { return Color{0, PaintSkirt(at).dye, 0, 1}; });
    for (int i = 0; i < paintCount; ++i)
        picture.Paint(GetPaintArea(i), [=](Vector2) { return paints[i].dye; });
    return picture;
}

Picture MakePlayerDyes() {
    Picture picture(256, 256);
    // Black remains in the face, the hair and the cell of Skin, which aren't painted below. Unlike
    // in the hero's mask, it doesn't mean undyed here.
    picture.Paint({0, 0, 1, 1}, [](Vector2) { return Color::Black(); });
    // Where all three channels are 1, as in a skirt's hem or the white of the eye, the texture isn't dyed.
    picture.Paint(skirtArea, [](Vector2 at) {
        // Full dye leaves pure red, and no dye gives white. Halfway, at 0.5, the colour is (1,
        // 0.5, 0.5).
        const float other = 1 - PaintSkirt(at).dye;
        return Color{1, other, other, 1};
    });
    picture.Paint(eyeArea, [](Vector2 at) {
        const float other = 1 - PaintEye(at, true).dye;
        return Color{other, 1, other, 1};
    });
    // This eye is marked in red and the other one in green, so the two are told apart.
    picture.Paint(leftEyeArea, [](Vector2 at) {
        const float other = 1 - PaintEye(at, true).dye;
        return Color{1, other, other, 1};
    });
    picture.Paint(mouthArea, [](Vector2) { return Color::White(); });
    for (const Paint paint : {Cloth, Trousers, Ribbon})
        picture.Paint(GetPaintArea(paint), [](Vector2) { return second; });
    picture.Paint(GetPaintArea(Red), [](Vector2) { return third; });
    picture.Paint(GetPaintArea(Brow), [](Vector2) { return fourth; });
    // Together with the cells above, these are all paints but Skin. A new paint has to be added to
    // one of the groups, or its cell stays black.
    for (const Paint paint : {Lash, White, Leather, DarkLeather, Gold, Stocking, Sole}) // not dyeable
        picture.Paint(GetPaintArea(paint), [](Vector2) { return Color::White(); });
    return picture;
}

} // namespace world

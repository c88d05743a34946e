// Icons of found objects and crafting materials.

#include "world/tables/Ids.h"
#include "world/tables/Prizes.h"
#include "world/tables/WebShop.h"
#include "world/things/SculptureParts.h"

#include <algorithm>
#include <cmath>
#include <tuple>
#include <utility>

namespace world {
namespace {

Sculpture Bottle(Color fluid, float width = 0.5f, Color label = cream) {
    return {{Lathe({{width * 0.9f, -0.8f}, {width, -0.7f}, {width, -0.05f}, {width * 0.4f, 0.3f}}), fluid, 0.8f},
            {Lathe({{0.2f, 0.3f}, {0.17f, 0.6f}, {0.24f, 0.64f}, {0.24f, 0.7f}}), glass, 0.8f},
            {Lathe({{0.14f, 0.72f}, {0.17f, 0.92f}}), cork, 0},
            {Lathe({{width + 0.015f, -0.55f}, {width + 0.015f, -0.22f}}, 0), label, 0}};
}
Sculpture Crystals(Color color) { // three crystals with a common base
    // A six-sided prism with a pointed top, standing at the origin.
    const auto crystal = [](Vector3 turn, float width, float height) {
        const Solid body = [=](Vector3 p) {
            float out = -1;
            for (int side = 0; side < 6; ++side) {
                const float angle = 1.0472f * static_cast<float>(side);
                // Up to 0.36 below height, the second term is -0.18 and cancels the 0.18 at the
                // end, so the sides are upright at a distance of width. Above that they lean
                // inwards, and the tip ends up somewhat higher than height: for a width of 0.34
                // and a height of 1.2 it is at about 1.42.
                out = std::max(out, (p.x * std::cos(angle) + p.z * std::sin(angle)) * 0.86f +
                                        std::max(p.y - height, -0.36f) * 0.5f - width * 0.86f + 0.18f);
            }
            // Cuts the foot off 0.1 below the origin. The factor scales the distance but does not
            // move the surface, where it is zero.
            return std::max(out, -p.y - 0.1f) * 0.85f;
        };
        // Turned first and moved afterwards, so that all three crystals lean away from the same
        // point at their foot.
        return Moved(Turned(body, turn), {0, -0.7f, 0});
    };
    const Color light = Lerp(color, Color::White(), 0.3f);
    return {{crystal({0, 10, 0}, 0.34f, 1.2f), color, 1},
            {crystal({0, 30, 34}, 0.26f, 0.85f), light, 1},
            {crystal({-14, 0, -36}, 0.24f, 0.75f), Lerp(color, night, 0.25f), 1}};
}
Sculpture CutGem(Color color) { // seen from above
    const Solid gem = [](Vector3 p) {
        // The flat top and bottom, at z = 0.42 and -0.42. The loop cuts the slanted faces from
        // this slab.
        float out = std::abs(p.z) - 0.42f;
        for (int side = 0; side < 8; ++side) {
            // 0.7854 is an eighth of a turn. The added half puts a corner, not a flat side, at the
            // right and at the top.
            const float angle = 0.7854f * (static_cast<float>(side) + 0.5f);
            const float along = p.x * std::cos(angle) + p.y * std::sin(angle);
            // Each side has three faces: an upright one at 0.8, one that leans in towards the
            // viewer and one that leans in towards the back. The upright face is left between z =
            // -0.06 and 0.12. At the top, the flat part has shrunk to about 0.56 from the middle.
            out = std::max({out, along - 0.8f, along * 0.78f + p.z * 0.62f - 0.7f, along * 0.7f - p.z * 0.71f - 0.6f});
        }
        return out;
    };
    return {{gem, color, 1},
            {Moved(Turned(Plate(Star(4, 0.3f, 0.07f), 0.02f, 0.01f), {0, 0, 0}), {-0.24f, 0.26f, 0.42f}),
             Lerp(color, Color::White(), 0.75f), 0}};
}
// The lighter patch gets the same turn as the stone, which keeps it in place on the surface. It
// reaches z = 0.5, while the stone's surface there is at about 0.45, so it stands out slightly.
// Things put on this stone elsewhere need a similar depth to be seen.
Sculpture SmoothStone(Color color) {
    return {{Turned(Ellipsoid({}, {0.8f, 0.6f, 0.5f}), {0, 0, 16}), color, 1},
            {Turned(Ellipsoid({-0.2f, 0.2f, 0.34f}, {0.34f, 0.2f, 0.16f}), {0, 0, 16}),
             Lerp(color, Color::White(), 0.45f), 0.6f}};
}
Solid Rock(float size = 1) {
    const Solid rock = [](Vector3 p) {
        // Directions of the flat faces. They are about one unit long, so that the 0.64 below is
        // their real distance from the middle; a longer one would cut deeper.
        constexpr Vector3 faces[] = {{0.8f, 0.5f, 0.33f},  {-0.5f, 0.8f, 0.33f}, {0.1f, 0.6f, 0.8f},
                                     {-0.7f, -0.1f, 0.7f}, {0.5f, -0.3f, 0.81f}, {-0.9f, 0.3f, -0.3f},
                                     {0.3f, 0.9f, -0.3f},  {0.95f, -0.1f, -0.3f}};
        // Starts from a ball of radius 0.85 with a flat base at y = -0.5, from which each face
        // then takes a slice.
        float out = std::max(-p.y - 0.5f, Length(p) - 0.85f);
        for (const Vector3& face : faces)
            out = std::max(out, Dot(p, face) - 0.64f);
        return out;
    };
    return Sized(rock, size);
}
// Both side twigs begin on the main one, at its middle point and a little further up, so no gap
// shows. The last piece is the pale cut at the lower end.
Sculpture Twig(Color color, bool hasLeaves, Color end = straw) {
    Sculpture twig{
        {Strand({{{-0.8f, -0.6f, 0}, 0.13f}, {{-0.1f, -0.05f, 0.05f}, 0.1f}, {{0.75f, 0.65f, 0}, 0.05f}}), color, 0},
        {Strand({{{-0.1f, -0.05f, 0.05f}, 0.08f}, {{-0.15f, 0.5f, 0}, 0.04f}}), color, 0},
        {Strand({{{0.2f, 0.2f, 0}, 0.07f}, {{0.65f, 0, 0}, 0.035f}}), color, 0},
        {Moved(Sized(Ball({}, 0.13f), 0.95f), {-0.84f, -0.63f, 0.04f}), end, 0}};
    // One leaf for each of the three tips. The leaf is turned while it is still at the origin and
    // moved only then; the other way round, the turn would swing it away from its tip.
    if (hasLeaves)
        for (const Vector3& at : {Vector3{-0.18f, 0.66f, 0}, {0.8f, 0.78f, 0}, {0.78f, -0.06f, 0}})
            twig.push_back({Turned(Ellipsoid({}, {0.24f, 0.15f, 0.05f}), {0, 0, 40}), leaf, 0.2f}),
                twig.back().solid = Moved(twig.back().solid, at);
    return twig;
}
// Leaflets sit in pairs along the stem, and one more at its tip.
Sculpture Frond(Color color, int pairs, float width) { // a fern frond
    Sculpture all{{Strand({{{-0.05f, -0.95f, 0}, 0.05f}, {{0.05f, 0.8f, 0}, 0.03f}}), Lerp(color, bark, 0.3f), 0}};
    for (int i = 0; i < pairs; ++i)
        for (const float side : {-1.f, 1.f}) {
            // Spreads the pairs upwards from -0.5; for three pairs they are at -0.5, -0.12 and
            // 0.27. The height 0.65 is never reached, which leaves room for the leaflet at the
            // tip. With no pairs the loop does not run, so nothing is divided by zero.
            const float y = -0.5f + 1.15f * static_cast<float>(i) / static_cast<float>(pairs);
            // The leaflet's middle is 0.3 from the stem but its half length is 0.33, so its inner
            // end overlaps the stem. The turn happens around the stem, before the leaflet is
            // raised to its height, and has opposite signs on both sides to keep them symmetric.
            all.push_back(
                {Moved(Turned(Ellipsoid({side * 0.3f, 0, 0}, {0.33f, width, 0.05f}), {0, 0, side * 32}), {0, y, 0.02f}),
                 Lerp(color, leaf, 0.2f * static_cast<float>(i % 2)), 0.2f});
        }
    all.push_back({Ellipsoid({0.05f, 0.8f, 0}, {width, 0.26f, 0.05f}), color, 0.2f});
    return all;
}
Sculpture FoldedCloth(Color color, Color stripe) {
    // Layers are 0.24 high but only 0.22 apart, so they overlap a little and leave no slits. The
    // middle one is narrower and lighter, which makes the folds visible.
    const auto layer = [](float y, float width) { return Box({0, y, 0}, {width, 0.12f, 0.58f}, 0.11f); };
    // The stack reaches from -0.46 to 0.22 and 0.58 to the front. The stripe ends at 0.235 and
    // 0.6, just outside both, so it seems to run over the top and down the front.
    return {{layer(-0.34f, 0.8f), color, 0.1f},
            {layer(-0.12f, 0.77f), Lerp(color, Color::White(), 0.15f), 0.1f},
            {layer(0.1f, 0.8f), color, 0.1f},
            {Box({0.32f, -0.11f, 0.01f}, {0.09f, 0.345f, 0.59f}, 0.09f), stripe, 0.1f}};
}
Sculpture Hide(Color color, Color inside) {
    // The outline runs once around, and its left half mirrors the right one. A point changed on
    // one side needs its counterpart changed too.
    const Shape skin = Polygon({{-0.25f, 0.85f},
                                {0.25f, 0.85f},
                                {0.36f, 0.5f},
                                {0.85f, 0.62f},
                                {0.8f, 0.28f},
                                {0.5f, 0.1f},
                                {0.5f, -0.3f},
                                {0.85f, -0.6f},
                                {0.6f, -0.82f},
                                {0.2f, -0.62f},
                                {0, -0.9f},
                                {-0.2f, -0.62f},
                                {-0.6f, -0.82f},
                                {-0.85f, -0.6f},
                                {-0.5f, -0.3f},
                                {-0.5f, 0.1f},
                                {-0.8f, 0.28f},
                                {-0.85f, 0.62f},
                                {-0.36f, 0.5f}});
    // Adding 0.13 to the distance shrinks the outline by that much all around, which leaves a
    // border of the outer colour. The inner plate is thicker, 0.1 against 0.08, or it would be
    // hidden in the outer one.
    return {{Plate(skin, 0.08f, 0.06f), color, 0.1f},
            {Plate([=](Vector2 p) { return skin(p) + 0.13f; }, 0.1f, 0.03f), inside, 0.1f}};
}
// The thread fills the space between the two discs, from -0.6 to 0.6, and a loose end hangs down
// at the right.
Sculpture Spool(Color thread) {
    return {
        {Lathe({{0.5f, -0.75f}, {0.5f, -0.6f}}), wood, 0.2f},
        {Lathe({{0.5f, 0.6f}, {0.5f, 0.75f}}), wood, 0.2f},
        {[](Vector3 p) {
             // The sine makes the windings, about 0.15 apart, so eight fit on the spool. They make
             // the distance change up to 1.45 times too fast, since 0.025 * 42 is about 1; the
             // factor 0.7 brings that back to about 1. Finer or deeper windings would need a
             // smaller factor.
             return (std::max(Length(Vector2{p.x, p.z}) - 0.42f - 0.025f * std::sin(p.y * 42), std::abs(p.y) - 0.6f)) *
                    0.7f;
         },
         thread, 0.5f},
        {Strand({{{0.4f, -0.3f, 0.2f}, 0.03f}, {{0.7f, -0.5f, 0.2f}, 0.03f}, {{0.62f, -0.85f, 0.2f}, 0.03f}}), thread,
         0.5f}};
}
// A dome with a flat base at y = -0.5, about 0.25 high at its top. The roughness is the greatest
// height of a grain.
Sculpture Heap(Color color, float roughness) {
    return {{[=](Vector3 p) {
                 // The three frequencies differ, so the grains do not look alike in all
                 // directions.
                 const float grain = roughness * std::sin(p.x * 23) * std::sin(p.y * 25) * std::sin(p.z * 21);
                 return (std::max(Length(Vector3{p.x, (p.y + 0.5f) * 1.1f, p.z * 1.05f}) - 0.82f, -p.y - 0.5f) +
                         grain) *
                        0.7f;
             },
             color, 0.2f}};
}

} // namespace

// The list is made on the first call and lives until the program ends, so the returned reference
// stays valid. Its entries are functions without captures: a sculpture is built only when its
// maker is called. The front of a sculpture is towards positive z, which is why details are given
// a larger z than what they lie on.
const SculptureMakers& GetFindMakers() {
    static const SculptureMakers makers{
        {SmallBone,
         [] {
             // The 0.08 rounds the joints between the shaft and the four knobs, so that they look
             // like one piece. The turn at the end tilts the whole bone at once.
             return Placed({{Join({Stick({-0.5f, 0, 0}, {0.5f, 0, 0}, 0.15f), Ball({-0.62f, 0.17f, 0}, 0.2f),
                                   Ball({-0.62f, -0.17f, 0}, 0.2f), Ball({0.62f, 0.17f, 0}, 0.2f),
                                   Ball({0.62f, -0.17f, 0}, 0.2f)},
                                  0.08f),
                             bone, 0.3f}},
                           {}, 1, {0, 0, 38});
         }},

        {ShinyScale,
         [] {
             // Each smaller layer lies further forward, ending at z = 0.12, 0.17 and 0.22, so
             // every colour shows. All three share the same turn, which keeps them aligned.
             return Sculpture{
                 {Turned(Ellipsoid({0, 0, 0}, {0.66f, 0.85f, 0.12f}), {0, 0, 20}), FromHex(0x7ED2D8), 1},
                 {Turned(Ellipsoid({0, -0.14f, 0.05f}, {0.48f, 0.62f, 0.12f}), {0, 0, 20}), FromHex(0xB8F0E4), 1},
                 {Turned(Ellipsoid({0, -0.3f, 0.1f}, {0.28f, 0.36f, 0.12f}), {0, 0, 20}), FromHex(0xE8A8E0), 1}};
         }},

        {MorningDew,
         [] {
             // The large drop is a ball with a pointed cone. The cone begins inside the ball, with
             // 0.28 against the ball's 0.34 at that height, and the blend of 0.1 hides the joint.
             return Sculpture{
                 {Turned(Ellipsoid({0, -0.4f, 0}, {0.95f, 0.09f, 0.5f}), {0, 0, 14}), leaf, 0.2f},
                 {Join({Ball({-0.05f, -0.02f, 0}, 0.36f), Cone({-0.05f, 0.1f, 0}, 0.28f, {-0.05f, 0.62f, 0}, 0.02f)},
                       0.1f),
                  FromHex(0x8AD4F4), 1},
                 {Ball({0.5f, -0.1f, 0.14f}, 0.17f), FromHex(0x8AD4F4), 1}};
         }},

        {Linen, [] { return FoldedCloth(FromHex(0xEFE2C4), FromHex(0xC8A878)); }},

        {SoftHide, [] { return Hide(FromHex(0xB87A4A), FromHex(0xDDA870)); }},

        {OakTwig, [] { return Twig(bark, true); }},

        {MoonbellPetal,
         [] {
             // The pale inner petal reaches z = 0.14 and the outer one 0.1, so it shows as a
             // stripe in front. The third petal lies apart.
             return Sculpture{
                 {Turned(Ellipsoid({0, 0, 0}, {0.42f, 0.85f, 0.1f}), {0, 0, 28}), FromHex(0xBCA8F4), 0.7f},
                 {Turned(Ellipsoid({0.02f, -0.14f, 0.06f}, {0.2f, 0.62f, 0.08f}), {0, 0, 28}), FromHex(0xF0E8FF), 0.7f},
                 {Turned(Ellipsoid({-0.62f, -0.45f, 0}, {0.24f, 0.44f, 0.09f}), {0, 0, -30}), FromHex(0x9A84E0), 0.7f}};
         }},

        {EtherShard,
         [] {
             // The crystals are shrunk to 0.75 and raised by 0.45, so the foot of the upright one
             // is at -0.8 * 0.75 + 0.45 = -0.15. The rock reaches up to about 0.2 there, so they
             // seem to grow out of it. A higher position would let them float.
             return Sculpture{{Moved(Rock(0.95f), {0, -0.5f, 0}), FromHex(0x6A6A8A), 0.3f}} +
                    Placed(Crystals(FromHex(0x66E0D0)), {-0.05f, 0.45f, 0.1f}, 0.75f);
         }},

        {BlueCrystal, [] { return Crystals(FromHex(0x4AA2F0)); }},

        {GlassBottle, [] { return Bottle(FromHex(0xC8E8E4), 0.46f, FromHex(0xDFF4F2)); }},

        {DandelionFluff,
         [] {
             Sculpture all{{Ball({0, 0.25f, 0}, 0.2f), wood, 0},
                           {Strand({{{0, 0.2f, 0}, 0.05f}, {{0.14f, -0.95f, 0}, 0.06f}}), leaf, 0}};
             for (int i = 0; i < 26; ++i) {
                 // Spreads 26 seeds evenly over a ball: their heights are equally spaced, and each
                 // is turned by 2.4, about the golden angle, from the one before. The half keeps
                 // the heights between -0.96 and 0.96, so no seed sits exactly at a pole.
                 const float up = 1 - (static_cast<float>(i) + 0.5f) / 13, around = 2.4f * static_cast<float>(i),
                             out = std::sqrt(1 - up * up);
                 const Vector3 way{out * std::cos(around), up, out * std::sin(around)};
                 // Each seed is a cone that starts at the surface of the core, 0.2 from its
                 // middle, and widens outwards.
                 all.push_back(
                     {Cone(Vector3{0, 0.25f, 0} + way * 0.2f, 0.02f, Vector3{0, 0.25f, 0} + way * 0.6f, 0.09f), milk,
                      0});
             }
             return all;
         }},

        {OldButton,
         [] {
             // The holes run along the button's axis, so they are cut while it still lies flat.
             // Only then is it turned by 62 degrees to face the viewer.
             return Sculpture{{Turned(Cut(Lathe({{0.82f, -0.08f}, {0.85f, 0.06f}, {0.7f, 0.1f}, {0.6f, 0.02f}}, 0.03f),
                                          Join({Stick({0.18f, -1, 0.18f}, {0.18f, 1, 0.18f}, 0.08f),
                                                Stick({-0.18f, -1, 0.18f}, {-0.18f, 1, 0.18f}, 0.08f),
                                                Stick({0.18f, -1, -0.18f}, {0.18f, 1, -0.18f}, 0.08f),
                                                Stick({-0.18f, -1, -0.18f}, {-0.18f, 1, -0.18f}, 0.08f)})),
                                      {62, 0, 0}),
                               FromHex(0x9C6A4A), 0.6f}};
         }},

        {AntlerTip,
         [] {
             // The side branch starts inside the main one, near its middle point, which hides its
             // thick end. The ball does the same for the lower end.
             return Sculpture{
                 {Strand({{{-0.6f, -0.8f, 0}, 0.2f}, {{-0.3f, 0, 0}, 0.17f}, {{0.2f, 0.9f, 0}, 0.03f}}),
                  FromHex(0xC8A070), 0.2f},
                 {Strand({{{-0.32f, -0.05f, 0}, 0.15f}, {{0.3f, 0.12f, 0}, 0.1f}, {{0.72f, 0.55f, 0}, 0.02f}}),
                  FromHex(0xD8B484), 0.2f},
                 {Ball({-0.62f, -0.84f, 0.04f}, 0.21f), bone, 0}};
         }},

        {FishBone,
         [] {
             // The eye is a dent, not a hole: the ball sits at the front of the skull and reaches
             // only half of the way to its middle.
             Sculpture all{
                 {Stick({-0.55f, 0, 0}, {0.75f, 0, 0}, 0.055f), bone, 0.2f},
                 {Cut(Ellipsoid({-0.65f, 0, 0}, {0.32f, 0.3f, 0.14f}), Ball({-0.7f, 0.08f, 0.14f}, 0.07f)), bone, 0.2f},
                 {Plate(Polygon({{0.7f, 0}, {1, 0.3f}, {0.92f, 0}, {1, -0.3f}}), 0.05f), bone, 0.2f}};
             for (int i = 0; i < 4; ++i) {
                 // Four pairs of ribs, at -0.2, 0.04, 0.28 and 0.52, which shrink towards the tail
                 // from 0.42 to 0.24. Their tips lean 0.1 towards the tail.
                 const float x = -0.2f + 0.24f * static_cast<float>(i), size = 0.42f - 0.06f * static_cast<float>(i);
                 all.push_back({Stick({x + 0.1f, size, 0}, {x, 0, 0}, 0.045f), bone, 0.2f});
                 all.push_back({Stick({x + 0.1f, -size, 0}, {x, 0, 0}, 0.045f), bone, 0.2f});
             }
             return Placed(all, {}, 1, {0, 0, 24});
         }},

        {OldFang,
         [] {
             // The points get thinner from 0.36 to 0.02, which makes the curved tip. The ellipsoid
             // covers the blunt upper end.
             return Sculpture{{Strand({{{-0.35f, 0.75f, 0}, 0.36f},
                                       {{0.05f, 0.1f, 0}, 0.3f},
                                       {{0.1f, -0.45f, 0}, 0.15f},
                                       {{-0.12f, -0.9f, 0}, 0.02f}}),
                               FromHex(0xF4E4B8), 0.6f},
                              {Ellipsoid({-0.36f, 0.86f, 0}, {0.4f, 0.2f, 0.38f}), FromHex(0xB88A5A), 0.1f}};
         }},

        {MoonScale,
         [] {
             // The inner layer reaches z = 0.17, so the crescent at 0.18 lies just on top of it.
             return Sculpture{{Turned(Ellipsoid({0, 0, 0}, {0.7f, 0.85f, 0.12f}), {0, 0, 20}), FromHex(0x8A9AE8), 1},
                              {Turned(Ellipsoid({0, -0.14f, 0.05f}, {0.5f, 0.62f, 0.12f}), {0, 0, 20}), moon, 1}} +
                    Placed(Crescent(gold), {0.06f, -0.12f, 0.18f}, 0.3f);
         }},

        {BeetleShell,
         [] {
             // The narrow box reaches z = 0.44, slightly beyond the shell's 0.4, and so draws the
             // line between the wing cases.
             return Sculpture{{Ellipsoid({0, 0, 0}, {0.68f, 0.82f, 0.4f}), FromHex(0x2E8A6A), 1},
                              {Box({0, -0.1f, 0.3f}, {0.025f, 0.72f, 0.14f}, 0.01f), ink, 0},
                              {Ellipsoid({0, 0.74f, 0.02f}, {0.36f, 0.22f, 0.26f}), ink, 0.8f}};
         }},

        {DragonflyWing,
         [] {
             return Placed({{Plate(
                                 [](Vector2 p) {
                                     // An ellipse with a half length of 0.96 and a half height of
                                     // 0.31, which is 0.96 / 3.1. Stretching y makes the distance
                                     // change too fast in that direction; halving it makes up for
                                     // part of that.
                                     return Length(Vector2{p.x, p.y * 3.1f}) * 0.5f - 0.48f;
                                 },
                                 0.04f, 0.02f),
                             FromHex(0xB8ECF0), 0.9f},
                            {Stick({-0.95f, 0.02f, 0.04f}, {0.9f, 0.02f, 0.04f}, 0.025f), FromHex(0x4A8AA0), 0},
                            {Stick({-0.4f, 0, 0.04f}, {0.3f, 0.24f, 0.04f}, 0.018f), FromHex(0x4A8AA0), 0},
                            {Stick({-0.4f, 0, 0.04f}, {0.3f, -0.22f, 0.04f}, 0.018f), FromHex(0x4A8AA0), 0},
                            {Stick({0.1f, 0, 0.04f}, {0.6f, 0.2f, 0.04f}, 0.018f), FromHex(0x4A8AA0), 0},
                            {Stick({0.1f, 0, 0.04f}, {0.6f, -0.18f, 0.04f}, 0.018f), FromHex(0x4A8AA0), 0},
                            {Ellipsoid({0.72f, 0.14f, 0.02f}, {0.12f, 0.06f, 0.05f}), FromHex(0x2E6A8A), 0.2f}},
                           {}, 1, {0, 0, 38});
         }},

        {SpringWater, [] { return Bottle(FromHex(0x7CCBF0), 0.46f, FromHex(0x3E8AC8)); }},

        {TreeSap,
         [] {
             // The sap is three blended lumps that run down the front of the trunk. Their middles
             // are near the bark's radius of about 0.54, so the front half of each stands out.
             return Sculpture{
                 {Lathe({{0.55f, -0.85f}, {0.52f, 0.85f}}, 0.03f), bark, 0},
                 {Lathe({{0.44f, 0.84f}, {0.42f, 0.89f}}, 0), straw, 0},
                 {Join({Ellipsoid({0, 0.15f, 0.54f}, {0.17f, 0.24f, 0.12f}),
                        Ellipsoid({0.02f, -0.2f, 0.58f}, {0.12f, 0.36f, 0.12f}), Ball({0.02f, -0.55f, 0.62f}, 0.17f)},
                       0.1f),
                  amber, 1}};
         }},

        {GlowingInk,
         [] {
             // The feather's turn of 52 degrees almost follows the quill, which rises by 0.7 over
             // 0.5, about 54 degrees. Change both together.
             return Sculpture{{Box({0, -0.25f, 0}, {0.6f, 0.42f, 0.5f}, 0.12f), FromHex(0x3AD0C0), 1},
                              {Lathe({{0.26f, 0.15f}, {0.26f, 0.34f}}), ink, 0.5f},
                              {Strand({{{0.1f, 0.3f, 0}, 0.035f}, {{0.6f, 1, 0}, 0.03f}}), bone, 0},
                              {Turned(Ellipsoid({0.82f, 0.35f, 0}, {0.42f, 0.13f, 0.04f}), {0, 0, 52}), milk, 0.1f}};
         }},

        {Wool,
         [] {
             Sculpture all;
             for (int i = 0; i < 14; ++i) {
                 // The same spiral as for the dandelion, with 14 balls. It is stretched sideways
                 // and flattened to 0.36, and the balls of radius 0.32 overlap into one fleece.
                 const float up = 1 - (static_cast<float>(i) + 0.5f) / 7, around = 2.4f * static_cast<float>(i),
                             out = std::sqrt(1 - up * up) * 0.55f;
                 all.push_back({Ball({out * std::cos(around) * 1.25f, up * 0.36f, out * std::sin(around)}, 0.32f),
                                FromHex(0xFAF2E2), 0});
             }
             return all;
         }},

        {SilkThread, [] { return Spool(FromHex(0xF0D8F8)); }},

        {StarCloth,
         [] {
             // The first two stars are turned by -70 degrees to lie on the cloth, whose top is at
             // 0.22. The other two face forward at z = 0.6, just in front of the folds at 0.58.
             return FoldedCloth(night, gold) + Placed(Star5(gold), {-0.42f, 0.25f, 0.1f}, 0.17f, {-70, 0, 0}) +
                    Placed(Star5(milk), {-0.1f, 0.25f, 0.36f}, 0.12f, {-70, 0, 0}) +
                    Placed(Star5(milk), {-0.5f, 0.02f, 0.6f}, 0.1f) + Placed(Star5(gold), {0, -0.1f, 0.6f}, 0.12f);
         }},

        {SoftFur, [] { return Hide(FromHex(0xF2E6D8), FromHex(0xD0B8A0)); }},

        {BarkLeather,
         [] {
             // The narrower layers each stick out a little further, at 0.8, 0.84 and 0.87, so the
             // end of the roll shows rings. Every piece gets the same turn of 68 degrees, as they
             // would come apart otherwise.
             return Sculpture{{Turned(Lathe({{0.4f, -0.8f}, {0.4f, 0.8f}}), {0, 0, 68}), FromHex(0x7E6242), 0.1f},
                              {Turned(Lathe({{0.26f, 0.78f}, {0.26f, 0.84f}}), {0, 0, 68}), FromHex(0xC8A070), 0},
                              {Turned(Lathe({{0.13f, 0.82f}, {0.13f, 0.87f}}), {0, 0, 68}), bark, 0},
                              {Turned(Ring({0, 0.2f, 0}, {0.43f, 0.43f}, 0.05f), {0, 0, 68}), leaf, 0},
                              {Turned(Ring({0, -0.3f, 0}, {0.43f, 0.43f}, 0.05f), {0, 0, 68}), leaf, 0}};
         }},

        {PineBranch,
         [] {
             Sculpture all{{Strand({{{-0.8f, -0.7f, 0}, 0.09f}, {{0.7f, 0.6f, 0}, 0.05f}}), bark, 0},
                           {Ellipsoid({-0.1f, -0.42f, 0.1f}, {0.2f, 0.26f, 0.2f}), FromHex(0x9A6238), 0}};
             for (int i = 0; i < 9; ++i) {
                 // From 0.15 to 0.95 of the way, so the last needles still begin on the branch, at
                 // about 0.67, 0.58, before its end at 0.7, 0.6.
                 const float way = 0.15f + 0.1f * static_cast<float>(i);
                 const Vector3 at = Vector3{-0.8f, -0.7f, 0} * (1 - way) + Vector3{0.75f, 0.65f, 0} * way;
                 // One needle points up and the other to the right, on either side of the branch,
                 // which rises between them.
                 all.push_back({Cone(at, 0.05f, at + Vector3{-0.06f, 0.42f, 0.1f}, 0.015f), deepLeaf, 0});
                 all.push_back({Cone(at, 0.05f, at + Vector3{0.42f, -0.04f, 0.1f}, 0.015f), leaf, 0});
             }
             return all;
         }},

        {Driftwood,
         [] {
             // The trunk swells to 0.24 and thins out at both ends. Both stumps start within its
             // thick part, so their round ends stay hidden.
             return Sculpture{{Strand({{{-0.9f, -0.2f, 0}, 0.1f},
                                       {{-0.4f, -0.3f, 0}, 0.24f},
                                       {{0.2f, 0, 0}, 0.22f},
                                       {{0.9f, 0.05f, 0}, 0.07f}}),
                               FromHex(0xB0A494), 0},
                              {Strand({{{0.1f, 0, 0}, 0.14f}, {{0.4f, 0.5f, 0}, 0.05f}}), FromHex(0xC0B4A4), 0},
                              {Strand({{{-0.4f, -0.2f, 0}, 0.13f}, {{-0.55f, 0.3f, 0}, 0.05f}}), FromHex(0xC0B4A4), 0},
                              {Ball({-0.3f, -0.2f, 0.2f}, 0.08f), FromHex(0x6A5E52), 0}};
         }},

        {SilverBirch,
         [] {
             // The dark marks have their middles at z = 0.22, inside the trunk's radius of 0.24,
             // and stand out by 0.03. They are placed on the upright trunk, and the whole is
             // tilted at the end.
             return Placed({{Lathe({{0.24f, -0.95f}, {0.24f, 0.95f}}), FromHex(0xF4F2EC), 0.1f},
                            {Lathe({{0.18f, 0.94f}, {0.18f, 0.98f}}), straw, 0},
                            {Ellipsoid({0.05f, 0.5f, 0.22f}, {0.14f, 0.04f, 0.05f}), ink, 0},
                            {Ellipsoid({-0.06f, 0.1f, 0.22f}, {0.13f, 0.035f, 0.05f}), ink, 0},
                            {Ellipsoid({0.07f, -0.3f, 0.22f}, {0.14f, 0.04f, 0.05f}), ink, 0},
                            {Ellipsoid({-0.06f, -0.65f, 0.22f}, {0.12f, 0.035f, 0.05f}), ink, 0},
                            {Turned(Ellipsoid({0.42f, 0.3f, 0}, {0.24f, 0.15f, 0.04f}), {0, 0, 20}), leaf, 0.2f}},
                           {}, 1, {0, 0, -42});
         }},

        {Sage, [] { return Frond(FromHex(0x9AB88A), 3, 0.15f); }},

        {FourLeafClover,
         [] {
             Sculpture all{
                 {Strand({{{0, 0.1f, 0}, 0.05f}, {{0.1f, -0.5f, 0}, 0.05f}, {{0.3f, -1, 0}, 0.06f}}), deepLeaf, 0}};
             // The leaves are 90 degrees apart and start at 45, so they point to the corners and
             // the stem passes between the lower two. Their colours alternate.
             for (int i = 0; i < 4; ++i)
                 all.push_back({Moved(Turned(Plate(
                                                 [](Vector2 p) {
                                                     // Dividing the point by 0.46 shrinks the heart to
                                                     // that size, and multiplying the result by it makes
                                                     // the distance true again. The shift by 0.42 comes
                                                     // first, so that the later turn swings the leaf
                                                     // around the stem's end.
                                                     return Heart()((p - Vector2{0, 0.42f}) / 0.46f) * 0.46f;
                                                 },
                                                 0.07f, 0.05f),
                                             {0, 0, 45 + 90 * static_cast<float>(i)}),
                                      {0, 0.15f, 0}),
                                i % 2 ? leaf : FromHex(0x74C058), 0.3f});
             return all;
         }},

        {IronOre,
         [] {
             // The lumps of ore are balls whose middles lie near the rock's faces, so that only a
             // part of each shows.
             return Sculpture{{Rock(), FromHex(0x6E6A72), 0.2f},
                              {Ball({-0.3f, 0.1f, 0.48f}, 0.2f), FromHex(0xD07A44), 0.8f},
                              {Ball({0.16f, -0.2f, 0.52f}, 0.2f), FromHex(0xE89A6A), 0.8f},
                              {Ball({0.1f, 0.5f, 0.3f}, 0.2f), FromHex(0xD07A44), 0.8f},
                              {Ball({0.5f, 0.2f, 0.34f}, 0.15f), FromHex(0xE89A6A), 0.8f}};
         }},

        {WindStone,
         [] {
             return SmoothStone(FromHex(0x7CD0B0)) +
                    Sculpture{{Moved(Plate(
                                         [](Vector2 p) {
                                             // A single turn of a spiral: the radius grows with
                                             // the angle from 0.12 to about 0.47, and the line is
                                             // 0.09 wide. Both ends lie at the left, where the
                                             // angle jumps from 3.14 to -3.14.
                                             const float around = std::atan2(p.y, p.x), out = Length(p);
                                             // The second term trims the outer end, which would
                                             // reach 0.51, to a radius of 0.5.
                                             return std::max(std::abs(out - 0.12f - 0.055f * (around + 3.14f)) - 0.045f,
                                                             out - 0.5f);
                                         },
                                         0.06f, 0.01f),
                                     {0.08f, -0.04f, 0.47f}),
                               milk, 0}};
         }},

        {StarFragment,
         [] {
             // The box reaches to x = 0.28 before its turn and keeps only that part of the star.
             // The pale slab goes from 0.23 to 0.29 and has the same turn of 24 degrees, so it
             // lies along the broken edge. Both must be changed together.
             return Sculpture{
                 {Common(Plate(Star(5, 0.95f, 0.48f), 0.24f, 0.1f),
                         Turned(Box({-0.72f, 0, 0}, {1, 2, 1}, 0), {0, 0, 24})),
                  FromHex(0xFFD850), 1},
                 {Turned(Box({0.26f, -0.05f, 0}, {0.03f, 0.4f, 0.17f}, 0.02f), {0, 0, 24}), FromHex(0xFFF6C8), 1},
                 {Moved(Plate(Star(4, 0.28f, 0.08f), 0.05f, 0.02f), {0.7f, 0.5f, 0}), FromHex(0xFFE98A), 0.5f},
                 {Moved(Plate(Star(4, 0.2f, 0.06f), 0.05f, 0.02f), {0.78f, -0.2f, 0}), FromHex(0xFFE98A), 0.5f}};
         }},

        {Amber,
         [] {
             return SmoothStone(amber) +
                    Sculpture{{Ellipsoid({0.14f, -0.1f, 0.44f}, {0.13f, 0.06f, 0.06f}), bark, 0},
                              {Stick({0.02f, -0.2f, 0.47f}, {0.28f, 0.03f, 0.45f}, 0.02f), bark, 0}};
         }},

        {RoseQuartz, [] { return Crystals(FromHex(0xF492B0)); }},

        {Moonstone,
         [] {
             return SmoothStone(FromHex(0xC8D4FA)) + Placed(Crescent(milk), {0.1f, -0.06f, 0.46f}, 0.26f);
         }},

        {SunOpal,
         [] {
             // The coloured patches reach z = 0.44, only 0.02 beyond the gem's flat top at 0.42.
             // Any lower and they would disappear in it.
             return CutGem(FromHex(0xF89A4A)) +
                    Sculpture{{Ellipsoid({0.2f, -0.1f, 0.38f}, {0.3f, 0.16f, 0.06f}), FromHex(0xF46A9A), 1},
                              {Ellipsoid({-0.16f, -0.28f, 0.38f}, {0.24f, 0.12f, 0.06f}), FromHex(0x5AD0C0), 1},
                              {Ellipsoid({0.28f, 0.28f, 0.38f}, {0.18f, 0.1f, 0.06f}), FromHex(0xFFE45A), 1}};
         }},

        {RockSalt,
         [] {
             // These turns are around the origin, not around each cube's own middle, so they also
             // shift the cubes a little from the places given.
             return Sculpture{
                 {Turned(Box({-0.2f, -0.15f, 0}, {0.42f, 0.42f, 0.42f}, 0.03f), {0, 20, 8}), FromHex(0xFBE4E0), 0.9f},
                 {Turned(Box({0.45f, -0.35f, 0.2f}, {0.26f, 0.26f, 0.26f}, 0.03f), {0, -16, 0}), milk, 0.9f},
                 {Turned(Box({0.1f, 0.45f, 0}, {0.22f, 0.22f, 0.22f}, 0.03f), {0, 40, 14}), FromHex(0xF8CCC8), 0.9f}};
         }},

        {Beeswax,
         [] {
             // A hexagon with a corner at the top, 0.34 wide and 0.4 high.
             const auto comb = [](float x, float y) {
                 return Polygon({{x, y + 0.2f},
                                 {x + 0.17f, y + 0.1f},
                                 {x + 0.17f, y - 0.1f},
                                 {x, y - 0.2f},
                                 {x - 0.17f, y - 0.1f},
                                 {x - 0.17f, y + 0.1f}});
             };
             Sculpture all{{Box({}, {0.8f, 0.62f, 0.2f}, 0.1f), FromHex(0xF4C44A), 0.4f}};
             // Cells in a row are 0.42 apart, which leaves 0.08 of wax between them. The lower row
             // is shifted by about half of that distance, as in a honeycomb. They lie on the front
             // of the block, at z = 0.2.
             for (const Vector2& at : {Vector2{-0.42f, 0.2f}, {0, 0.2f}, {0.42f, 0.2f}, {-0.2f, -0.2f}, {0.22f, -0.2f}})
                 all.push_back({Moved(Plate(comb(at.x, at.y), 0.03f, 0.01f), {0, 0, 0.2f}), FromHex(0xC88420), 0.3f});
             return Placed(all, {}, 1, {0, 0, 8});
         }},

        {StarSand,
         [] {
             // The label's radius is 0.44 + 0.015 = 0.455, so the star at z = 0.47 is just in
             // front of it, and at -0.38 it is about halfway up.
             return Bottle(FromHex(0xF6E2B0), 0.44f, FromHex(0x5A6AB8)) + Placed(Star5(gold), {0, -0.38f, 0.47f}, 0.2f);
         }},

        {GlassMarble,
         [] {
             // The coloured streaks reach slightly out of the ball, to z = 0.78 and 0.74 at their
             // middles. The ball's radius is 0.75, but its surface falls away towards the sides.
             return Sculpture{
                 {Ball({}, 0.75f), FromHex(0x9CDCF0), 1},
                 {Moved(Turned(Ellipsoid({0, 0, 0}, {0.16f, 0.56f, 0.08f}), {0, 0, 34}), {0.04f, 0, 0.7f}),
                  FromHex(0xF06A8A), 0.6f},
                 {Moved(Turned(Ellipsoid({0.2f, 0, 0}, {0.09f, 0.46f, 0.08f}), {0, 0, 34}), {0.04f, 0, 0.66f}),
                  FromHex(0xFFE05A), 0.6f}};
         }},

        {ClockGear,
         [] {
             Shape gear = Cut(Disc({}, 0.68f), Disc({}, 0.22f));
             // The teeth begin at 0.6 from the middle, within the disc's radius of 0.68, so they
             // are firmly attached. They stay far from the hole, which is cut before they are
             // added.
             for (int i = 0; i < 8; ++i)
                 gear = Join({gear, Turn(Block({0, 0.76f}, {0.12f, 0.16f}, 0.03f), 45 * static_cast<float>(i))});
             // The darker ring is a plate of 0.17 on one of 0.14, so it stands out from the gear.
             return Sculpture{{Plate(gear, 0.14f, 0.03f), brass, 0.8f},
                              {Plate([](Vector2 p) { return std::abs(Length(p) - 0.48f) - 0.035f; }, 0.17f, 0.02f),
                               FromHex(0xB07C2E), 0.8f}};
         }},

        {Earthworm,
         [] {
             // The paler band has a radius of 0.19, more than the body's 0.16, so it lies around
             // it like a collar. Its two ends follow the body's second bend.
             return Sculpture{{Strand({{{-0.8f, -0.35f, 0}, 0.12f},
                                       {{-0.5f, 0.2f, 0}, 0.15f},
                                       {{-0.1f, 0.25f, 0}, 0.16f},
                                       {{0.15f, -0.25f, 0}, 0.16f},
                                       {{0.55f, -0.3f, 0}, 0.15f},
                                       {{0.75f, 0.3f, 0}, 0.11f}}),
                               FromHex(0xE08A94), 0.6f},
                              {Stick({-0.22f, 0.26f, 0}, {-0.02f, 0.2f, 0}, 0.19f), FromHex(0xF0B0B4), 0.5f},
                              {Ball({0.74f, 0.32f, 0.1f}, 0.03f), ink, 1}};
         }},

        {MoonDust,
         [] {
             // The heap's top is at about 0.25, so the crescent floats above its right side.
             return Heap(FromHex(0xA8B4F0), 0.03f) + Placed(Crescent(milk), {0.5f, 0.55f, 0}, 0.3f);
         }},

        {StarDust,
         [] {
             return Heap(FromHex(0xF8D468), 0.03f) + Placed(Star5(milk), {0.5f, 0.55f, 0}, 0.28f) +
                    Placed(Star5(milk), {-0.55f, 0.42f, 0}, 0.18f);
         }},

        {CloverBunch,
         [] {
             Sculpture all{{Ring({0, -0.42f, 0}, {0.17f, 0.17f}, 0.07f), berry, 0.2f}};
             // The stalks are drawn together to a fifth of x at y = -0.4 and spread out again
             // above. There the outer ones reach 0.1 + 0.045 = 0.145, which still fits into the
             // ring of radius 0.17 that ties them. The leading std::pair gives the whole list its
             // type.
             for (const auto& [x, y] : {std::pair{-0.5f, 0.4f}, {0.f, 0.62f}, {0.5f, 0.36f}}) {
                 all.push_back(
                     {Strand({{{x * 0.3f, -0.9f, 0}, 0.05f}, {{x * 0.2f, -0.4f, 0}, 0.045f}, {{x, y, 0}, 0.04f}}),
                      deepLeaf, 0});
                 // Three leaflets, 120 degrees apart, turned around the origin and then moved to
                 // the stalk's upper end.
                 for (int i = 0; i < 3; ++i)
                     all.push_back({Moved(Turned(Plate(
                                                     [](Vector2 p) {
                                                         // Scaled in the same way as the leaf of the
                                                         // four-leaf clover, here to 0.26.
                                                         return Heart()((p - Vector2{0, 0.24f}) / 0.26f) * 0.26f;
                                                     },
                                                     0.06f, 0.04f),
                                                 {0, 0, 120 * static_cast<float>(i)}),
                                          {x, y, 0.05f}),
                                    leaf, 0.3f});
             }
             return all;
         }},

        {SparkChip,
         [] {
             // The small bright flame lies at z = 0.62 in front of the large one at 0.5. Each is a
             // flame of unit size whose point is divided, and whose distance is multiplied, by the
             // same number.
             return Sculpture{
                 {Rock(0.85f), FromHex(0x4A4450), 0.3f},
                 {Moved(Plate([](Vector2 p) { return Flame()(p / 0.6f) * 0.6f; }, 0.16f, 0.08f), {0, 0.24f, 0.5f}),
                  FromHex(0xFF9A3A), 0.8f},
                 {Moved(Plate([](Vector2 p) { return Flame()(p / 0.32f) * 0.32f; }, 0.1f, 0.04f), {0, 0.1f, 0.62f}),
                  FromHex(0xFFE870), 0.8f}};
         }},

        {WishThread,
         [] {
             // The windings reach 0.42 + 0.025 = 0.445, so the star at 0.48 lies in front of them.
             return Spool(FromHex(0xF8C84A)) + Placed(Star5(milk), {0.02f, 0, 0.48f}, 0.26f);
         }},

        {PressedFlower,
         [] {
             Sculpture all{{Box({}, {0.42f, 0.92f, 0.04f}, 0.03f), paper, 0},
                           Print(Line({0, -0.7f}, {0, 0.2f}, 0.06f), leaf),
                           {Strand({{{0, 0.9f, 0}, 0.04f}, {{0.14f, 1.2f, 0}, 0.04f}}), berry, 0}};
             // Five petals, 72 degrees apart. Each is first moved 0.17 from the middle and then
             // turned. Neighbours are 0.2 apart with a radius of 0.13, so they overlap. The whole
             // flower then goes to a height of 0.3.
             for (int i = 0; i < 5; ++i)
                 all.push_back(Print(Turn(Move(Disc({}, 0.13f), {0, 0.17f}), 72 * static_cast<float>(i)),
                                     FromHex(0x9A84E0), {0, 0.3f}));
             // Added with the same position as the petals, to cover the point where they meet.
             all.push_back(Print(Disc({}, 0.08f), gold, {0, 0.3f}, 1, 0.07f));
             return Placed(all, {}, 1, {0, 0, -22});
         }},

        {LakeShell,
         [] {
             Shape shell = [](Vector2 p) {
                 // Moves the origin to the hinge, from which the ribs spread.
                 const Vector2 q{p.x, p.y + 0.6f};
                 // The arguments are swapped on purpose: the angle is 0 straight up and grows to
                 // both sides, so the limit of 0.95 makes a symmetric fan.
                 const float around = std::atan2(q.x, q.y);
                 return std::max(Length(q) - 1.32f - 0.05f * std::cos(around * 14), std::abs(around) - 0.95f) * 0.6f;
             };
             return Sculpture{
                 {[=](Vector3 p) {
                      const Vector2 q{p.x, p.y + 0.6f};
                      const float ridge = 0.05f * std::cos(std::atan2(q.x, q.y) * 14);
                      // The shell gets thinner from 0.32 at the hinge to about 0.06 at the rim.
                      // Its ridges use the same 14 as the outline, so each rib ends in a bulge of
                      // the edge; a different number in one place would break that.
                      return std::max(shell({p.x, p.y}), std::abs(p.z) - 0.32f + 0.2f * Length(q) - ridge) * 0.8f;
                  },
                  FromHex(0xF8C4B8), 0.8f},
                 {Ellipsoid({0, -0.62f, 0}, {0.34f, 0.14f, 0.18f}), FromHex(0xF09C94), 0.6f}};
         }},

        {LuckyAcorn,
         [] {
             // The cap's radius of 0.6 is larger than the nut's 0.5, so it overhangs. The small
             // cone at the bottom starts inside the nut and is blended with it.
             return Placed({{Join({Ellipsoid({0, -0.15f, 0}, {0.5f, 0.6f, 0.5f}),
                                   Cone({0, -0.5f, 0}, 0.2f, {0, -0.9f, 0}, 0.03f)},
                                  0.12f),
                             FromHex(0xE8A840), 0.9f},
                            {Lathe({{0.6f, 0.16f}, {0.56f, 0.36f}, {0.3f, 0.58f}}, 0.05f), bark, 0.1f},
                            {Stick({0, 0.5f, 0}, {0.08f, 0.85f, 0}, 0.06f), bark, 0}},
                           {}, 1, {0, 0, -18});
         }},
    };
    return makers;
}

} // namespace world

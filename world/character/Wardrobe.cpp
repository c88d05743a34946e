// Clothes and hairstyles of players and villagers, apart from the hero's clothes.

#include "world/character/Wardrobe.h"

#include "world/character/Shapes.h"

#include <array>
#include <cmath>
#include <numbers>

namespace world {
namespace {

// The shoulders are in this list and in the arms' one, so that a torso and its sleeves can follow
// the same bones where they meet.
const std::vector<std::string> trunk{"Hips", "Spine", "LeftShoulder", "RightShoulder"};
const std::vector<std::string> arms{"LeftShoulder",  "LeftArm",  "LeftForeArm",
                                    "RightShoulder", "RightArm", "RightForeArm"};
const std::vector<std::string> legs{"LeftUpLeg", "LeftLeg", "RightUpLeg", "RightLeg"};

// Gives all hair the same settings and texture mapping, so that separately made front, back and
// additional parts match. By default the hair moves rigidly with the head.
Layer AsHair(Solid solid, std::vector<std::string> bones = {"Head"}) {
    return {std::move(solid), 0.0125f, GetHairPlace, std::move(bones), 0.0026f};
}

// Hair

Solid MakeCap(float hairline) { // a higher hairline shows more forehead
    // Takes an ellipsoid in front of the face out of the one around the head. The top of the
    // opening is at 1.155 + 0.155 + hairline, which is 1.31 for 0 and 1.345 for 0.035, while the
    // hair's top is at 1.428. The opening also widens a little as it rises.
    return Cut(Ellipsoid(hairCenter, hairRadii),
               Ellipsoid({0, 1.155f + hairline, 0.16f}, {0.132f + hairline * 0.5f, 0.155f, 0.165f}), 0.015f);
}

// Short, tousled hair.
Solid MakeTousled() {
    std::vector<Solid> parts{MakeCap(0.01f)};
    // Each row is the yaw at the root, the yaw at the tip and the pitch of the tip. The roots
    // share a pitch of 66, and the uneven tips make the fringe look untidy.
    for (const auto& [from, to, up] : {std::array{-30.f, -64.f, 2.f},
                                       {-14.f, -34.f, 12.f},
                                       {2.f, -8.f, 8.f},
                                       {16.f, 20.f, 14.f},
                                       {30.f, 48.f, 6.f},
                                       {44.f, 76.f, 0.f}})
        parts.push_back(MakeLock({from, 66}, {to, up}, 0.04f));
    // Yaw is 0 in front, 90 at the right and 180 at the back, so this goes from one ear around the
    // back to the other. The six locks are at 96 to 241, as 270 itself is excluded.
    for (float side = 96; side < 270; side += 29)
        parts.push_back(MakeLock({side, 60}, {side, -22}, 0.052f));
    for (const float side : {-70.f, -20.f, 35.f, 90.f, 150.f, 210.f}) // strands that stand up
        parts.push_back(MakeLock({side, 78}, {side, 46}, 0.045f));
    return Join(parts, 0.01f);
}

// Hair combed back into a knot.
Solid MakeKnot() {
    // The high hairline bares the forehead, and the second ellipsoid is the knot, behind the
    // crown.
    std::vector<Solid> parts{MakeCap(0.035f), Ellipsoid({0, 1.4f, -0.135f}, {0.062f, 0.056f, 0.058f})};
    // Nine locks start around the front and sides and gather at the back: those from -76 and 76
    // end at 195.2 and 164.8, each about 15 degrees from straight back.
    for (float side = -76; side <= 76; side += 19)
        parts.push_back(MakeLock({side, 28}, {180 - side * 0.2f, 62}, 0.03f));
    return Join(parts, 0.012f);
}

Solid MakeBraids() {
    std::vector<Solid> parts{MakeCap(0.012f)};
    // The locks spread from nearly one point near the crown. None ends between -15 and 15, which
    // leaves a parting, and the outer ones hang lower: the tips are at a pitch of 6.75 for 15 and
    // -7.6 for 56.
    for (const float end : {-56.f, -36.f, -15.f, 15.f, 36.f, 56.f})
        parts.push_back(MakeLock({end * 0.1f, 72}, {end, 12 - std::abs(end) * 0.35f}, 0.037f));
    for (float side = 100; side < 265; side += 32)
        parts.push_back(MakeLock({side, 55}, {side, -40}, 0.05f));
    // Each braid is a row of five beads, which shrink and move inwards and forwards on their way
    // down. They are 0.05 apart but 0.064 high, so neighbours overlap and the braid holds
    // together. A wider spacing would need higher beads.
    for (int i = 0; i < 5; ++i) {
        const float down = static_cast<float>(i) * 0.05f;
        // The last bead, with down = 0.2, is at (0.118, 0.925, 0.08) and 0.024 in radius across.
        // Mirror adds the braid of the other side.
        parts.push_back(Mirror(Ellipsoid({0.142f - down * 0.12f, 1.125f - down, 0.03f + down * 0.25f},
                                         {0.034f - down * 0.05f, 0.032f, 0.032f - down * 0.05f})));
    }
    return Join(parts, 0.007f);
}

// Hair only at the sides, and a beard.
Solid MakeWhiskers() {
    // The parts are the hair at the sides, the beard and the moustache. The first is a slightly
    // shrunken cap of which only the heights from 1.1 to 1.285 remain, so the crown above is bald.
    // The moustache is half a strand from near the middle outwards, mirrored.
    std::vector<Solid> parts{
        Common(Grow(MakeCap(0.02f), -0.004f), LevelSlab(1.1f, 1.285f), 0.03f),
        Join({Ellipsoid({0, 1.09f, 0.085f}, {0.072f, 0.05f, 0.05f}),
              Ellipsoid({0, 1.035f, 0.1f}, {0.042f, 0.06f, 0.034f}),
              Mirror(Strand(
                  {{{0.125f, 1.19f, 0.02f}, 0.02f}, {{0.1f, 1.12f, 0.07f}, 0.03f}, {{0.04f, 1.09f, 0.1f}, 0.03f}}))},
             0.025f),
        Mirror(Strand(
            {{{0.006f, 1.16f, 0.142f}, 0.011f}, {{0.04f, 1.15f, 0.136f}, 0.012f}, {{0.07f, 1.13f, 0.118f}, 0.004f}}))};
    return Join(parts, 0.006f);
}

// A bob with an even fringe.
Solid MakeBob() {
    std::vector<Solid> parts{MakeCap(0.012f)};
    // The tips rise towards the middle, from a pitch of -7 at the sides to 11 in front, which
    // frames the face.
    for (float side = -60; side <= 60; side += 20)
        parts.push_back(MakeLock({side * 0.5f, 70}, {side, 11 - std::abs(side) * 0.3f}, 0.034f));
    // Seven wide locks, at 84 to 252, overlap into a closed surface. They reach far below the
    // head's middle, to a pitch of -58.
    for (float side = 84; side < 280; side += 28)
        parts.push_back(MakeLock({side, 55}, {side, -58}, 0.056f));
    return Join(parts, 0.01f);
}

// Separate parts of hairstyles. Front parts cover the head; back parts and additional parts are attached to the head.

Solid MakePartedFringe() {
    // A front part brings the cap with it. The back and additional parts have none, and would
    // leave the head bare by themselves.
    std::vector<Solid> parts{MakeCap(0)};
    AddPartedFringe(parts);
    return Join(parts, 0.008f);
}

Solid MakeEvenFringe() {
    std::vector<Solid> parts{MakeCap(0)};
    // Eleven locks from ear to ear, narrower and closer together than in the bob. Their tips are
    // at a pitch of 11 in the middle and about -15 at the sides.
    for (float side = -75; side <= 75; side += 15)
        parts.push_back(MakeLock({side * 0.6f, 66}, {side, 11 - std::abs(side) * 0.35f}, 0.03f));
    return Join(parts, 0.005f);
}

Solid MakeBareForehead() {
    std::vector<Solid> parts{MakeCap(0.03f)};
    // The step of 20 from -70 gives eight locks and none at 0, so the hair divides in the middle.
    // All of them are drawn to the back, ending at yaws from 222 to 138.
    for (float side = -70; side <= 70; side += 20)
        parts.push_back(MakeLock({side, 24}, {180 - side * 0.6f, 40}, 0.034f));
    return Join(parts, 0.012f);
}

// These strands hang freely down to a height of 0.84 instead of following the head like MakeLock,
// so their points are worked out here. They are still attached to the head alone and turn with it
// as one piece.
Solid MakeLongBack() {
    std::vector<Solid> parts;
    // The end is included: 96 + 8 * 21 is 264, which makes nine strands, placed evenly on both
    // sides of the back.
    for (float side = 96; side <= 264; side += 21) {
        // The factor converts degrees to radians. The sine goes to x and the cosine to z, so that
        // yaw 0 faces forwards as it does for MakeLock.
        const float x = std::sin(side * 0.01745f), z = std::cos(side * 0.01745f);
        parts.push_back(Strand({{{0.13f * x, 1.3f, 0.13f * z - 0.01f}, 0.034f},
                                {{0.155f * x, 1.16f, 0.15f * z - 0.01f}, 0.04f},
                                {{0.15f * x, 0.98f, 0.14f * z - 0.03f}, 0.036f},
                                {{0.13f * x, 0.84f, 0.13f * z - 0.03f}, 0.008f}}));
    }
    return Join(parts, 0.014f);
}

Solid MakeShortBack() {
    std::vector<Solid> parts;
    // Nine locks, with 268 included, and symmetrical about 180.
    for (float side = 92; side <= 268; side += 22)
        parts.push_back(MakeLock({side, 50}, {side, -34}, 0.05f));
    return Join(parts, 0.01f);
}

Solid MakeCowlick() {
    // The root at 1.41 is just inside the hair, whose top is at 1.428, so the strand grows out of
    // it without a gap.
    return Strand({{{0, 1.41f, -0.01f}, 0.018f}, {{0.03f, 1.49f, 0.01f}, 0.016f}, {{0.08f, 1.48f, 0.05f}, 0.003f}});
}

Solid MakeSideTails() {
    // The ball is where the hair is tied, at the side of the head, and the strand hangs from it.
    // They are joined first and then mirrored, so a change applies to both tails.
    return Mirror(
        Join({Ellipsoid({0.168f, 1.31f, -0.03f}, {0.035f, 0.035f, 0.035f}), Strand({{{0.18f, 1.3f, -0.03f}, 0.03f},
                                                                                    {{0.225f, 1.2f, -0.03f}, 0.042f},
                                                                                    {{0.215f, 1.05f, -0.02f}, 0.036f},
                                                                                    {{0.19f, 0.94f, -0.01f}, 0.006f}})},
             0.012f));
}

// Tops. The second dye colours the cloth, the third one the apron, shawl or sash.

Layer HandLayer() { return {Mirror(MakeHand()), 0.0085f, Plain(Skin), {"LeftHand", "RightHand"}, 0.0015f}; }
Layer ForearmLayer() {
    // The upper end is slightly above the elbow joint at (0.225, 0.865) and thinner than the
    // shirt's sleeve there, 0.027 against 0.037, so the sleeve hides where the arm begins.
    return {Mirror(Strand({{{0.21f, 0.875f, 0}, 0.027f}, {{0.335f, 0.757f, 0}, 0.021f}})), 0.016f, Plain(Skin), arms};
}

// A waistcoat over a shirt with rolled sleeves.
std::vector<Layer> MakeWaistcoat() {
    const Solid torso = MakeTorso();
    // Taken out of the waistcoat's front below, so that the shirt shows through.
    const Solid gap = Box({0, 0.93f, 0.1f}, {0.026f, 0.13f, 0.06f}, 0.01f);
    // Clothes over the torso are the torso itself, grown by different amounts and cut to a range
    // of heights. The waistcoat is grown by 0.011 and the belt by 0.017, so the belt lies on top.
    // Keep that order when changing the numbers, or an outer layer sinks into the one below.
    return {
        {torso, 0.016f, Plain(White), trunk, 0.0012f},
        {Cut(Common(Grow(torso, 0.011f), LevelSlab(0.735f, 1.0f), 0.008f), gap, 0.01f), 0.013f, Plain(Cloth), trunk,
         0.0012f},
        {Mirror(Strand({{{0.108f, 0.978f, 0}, 0.05f}, {{0.215f, 0.87f, 0}, 0.037f}})), 0.02f, Plain(White), arms},
        {Mirror(Cone({0.213f, 0.872f, 0}, 0.044f, {0.232f, 0.855f, 0}, 0.044f)), 0.012f, Plain(White), arms, 0.0025f},
        ForearmLayer(),
        {Common(Grow(torso, 0.017f), LevelSlab(skirtTop - 0.016f, skirtTop + 0.02f), 0.008f),
         0.012f,
         Plain(Leather),
         {"Hips", "Spine"},
         0.0018f},
        {Join({Ring({0, 1.03f, 0}, {0.056f, 0.05f}, 0.014f), Ellipsoid({0, 1.005f, 0.066f}, {0.02f, 0.018f, 0.014f})},
              0.01f),
         0.011f,
         Plain(Red),
         {"Spine1", "Neck"},
         0.0026f},
        HandLayer()};
}

// An apron with a bib over a plain dress.
std::vector<Layer> MakeApron() {
    const Solid torso = MakeTorso();
    // The first cut gives a band around the whole torso, and the box then keeps its front part, so
    // the bib doesn't continue on the back.
    const Solid bib = Common(Common(Grow(torso, 0.01f), LevelSlab(0.72f, 0.965f), 0.006f),
                             Box({0, 0.85f, 0.1f}, {0.062f, 0.2f, 0.09f}, 0.02f), 0.008f);
    // The waistband is grown by 0.016 and the bib by 0.01, so the band covers the bib where they
    // cross. The cuffs are cones near the end of the forearm, and follow that bone alone.
    return {{torso, 0.016f, Plain(Cloth), trunk, 0.0012f},
            {Mirror(MakeSleeve()), 0.022f, Plain(Cloth), arms},
            {Mirror(Cone({0.305f, 0.782f, 0}, 0.041f, {0.322f, 0.765f, 0}, 0.043f)),
             0.012f,
             Plain(White),
             {"LeftForeArm", "RightForeArm"},
             0.0025f},
            {bib, 0.012f, Plain(White), trunk, 0.0012f},
            {Common(Grow(torso, 0.016f), LevelSlab(skirtTop - 0.012f, skirtTop + 0.022f), 0.008f),
             0.012f,
             Plain(Red),
             {"Hips", "Spine"},
             0.0018f},
            {Ring({0, 1.028f, 0}, {0.055f, 0.048f}, 0.013f), 0.011f, Plain(White), {"Spine1", "Neck"}, 0.0026f},
            HandLayer()};
}

// A shawl over a blouse.
std::vector<Layer> MakeShawl() {
    const Solid torso = MakeTorso();
    // The ellipsoids cover the shoulders, and the mirrored strands are the ends of the shawl,
    // which nearly meet at x = 0.012 and height 0.88. The gold piece below sits there, so the two
    // have to be moved together.
    const Solid shoulders = Join({Mirror(Ellipsoid({0.075f, 0.975f, 0}, {0.1f, 0.075f, 0.085f})),
                                  Mirror(Strand({{{0.05f, 0.96f, 0.075f}, 0.026f}, {{0.012f, 0.88f, 0.1f}, 0.017f}}))},
                                 0.03f);
    return {{torso, 0.016f, Plain(Cloth), trunk, 0.0012f},
            {Mirror(MakeSleeve()), 0.022f, Plain(White), arms},
            {Mirror(Cone({0.3f, 0.787f, 0}, 0.04f, {0.322f, 0.765f, 0}, 0.043f)),
             0.012f,
             Plain(Cloth),
             {"LeftForeArm", "RightForeArm"},
             0.0025f},
            {shoulders, 0.014f, Plain(Red), {"Spine1", "LeftShoulder", "RightShoulder"}, 0.001f},
            {Ellipsoid({0, 0.885f, 0.108f}, {0.016f, 0.016f, 0.009f}), 0.008f, Plain(Gold), {"Spine1"}, 0.002f},
            {Common(Grow(torso, 0.012f), LevelSlab(skirtTop - 0.012f, skirtTop + 0.02f), 0.008f),
             0.012f,
             Plain(Leather),
             {"Hips", "Spine"},
             0.0018f},
            HandLayer()};
}

// A coat down to the knees, with a sash.
std::vector<Layer> MakeCoat() {
    const Solid torso = MakeTorso();
    const Solid bell = [](Vector3 p) { // wide enough for a skirt below
        // Never negative, because std::pow gives no number for a negative base with a fractional
        // exponent. Above the skirt's top the radius is therefore constant.
        const float down = std::max(skirtTop - p.y, 0.f) * 4;
        // The coat flares quickly at first and then more evenly: 0.25 below the skirt's top,
        // `down` is 1 and the radius 0.225.
        const float radius = 0.097f + 0.1f * std::pow(down, 0.6f) + 0.028f * down;
        // On a flaring surface the difference in radius exceeds the real distance, so it is scaled
        // down. The division makes the coat a little flatter from front to back.
        return 0.8f * (Length(Vector2{p.x, p.z / 0.93f}) - radius);
    };
    // Removing a smaller bell leaves a hollow shell with room for the legs and a skirt, and the
    // box opens it in front. The bell has no ends of its own, so the slab below sets the upper
    // edge and the hem.
    const Solid tails =
        Cut(bell, Join({Grow(bell, -0.03f), Box({0, 0.5f, 0.2f}, {0.022f, 0.19f, 0.2f}, 0.01f)}), 0.004f);
    // The hem at 0.42 stays above the knee joints at 0.37, and the tails follow the thighs but not
    // the lower legs. The collar is a widening cone, hollowed out by another one and opened in
    // front by a box.
    return {
        {torso, 0.016f, Plain(Cloth), trunk, 0.0012f},
        {Common(tails, LevelSlab(0.42f, 0.78f), 0.008f),
         0.013f,
         Plain(Cloth),
         {"Hips", "LeftUpLeg", "RightUpLeg"},
         0.001f},
        {Mirror(MakeSleeve()), 0.022f, Plain(Cloth), arms},
        {Mirror(Cone({0.3f, 0.787f, 0}, 0.046f, {0.322f, 0.765f, 0}, 0.05f)),
         0.012f,
         Plain(Gold),
         {"LeftForeArm", "RightForeArm"},
         0.0025f},
        {Common(Grow(torso, 0.014f), LevelSlab(skirtTop - 0.03f, skirtTop + 0.03f), 0.008f),
         0.012f,
         Plain(Red),
         {"Hips", "Spine"},
         0.0018f},
        {Cut(Cone({0, 1.0f, 0}, 0.062f, {0, 1.075f, -0.012f}, 0.075f),
             Join({Cone({0, 0.9f, 0}, 0.05f, {0, 1.2f, 0}, 0.068f), Box({0, 1.1f, 0.1f}, {0.03f, 0.1f, 0.1f}, 0.01f)}),
             0.008f),
         0.011f,
         Plain(Cloth),
         {"Spine1", "Neck"},
         0.0018f},
        HandLayer()};
}

// Bottoms

std::vector<Layer> MakeTrousers() {
    // The boots are cut off at 0.23, close to where the trouser legs end at 0.24. If one of these
    // heights changes, the other has to follow. The ellipsoid at the hips connects the two legs,
    // and the sole is a thin slice of slightly enlarged boots.
    const Solid boots = MakeBoots();
    return {{Join({Mirror(Strand(
                       {{{0.056f, 0.66f, 0}, 0.064f}, {{0.066f, 0.4f, 0.004f}, 0.054f}, {{0.067f, 0.24f, 0}, 0.056f}})),
                   Ellipsoid({0, 0.71f, 0}, {0.098f, 0.07f, 0.08f})},
                  0.02f),
             0.022f,
             Plain(Trousers),
             {"Hips", "LeftUpLeg", "LeftLeg", "RightUpLeg", "RightLeg"}},
            {Common(boots, LevelSlab(-1, 0.23f), 0.01f),
             0.0145f,
             Plain(Leather),
             {"LeftLeg", "LeftFoot", "LeftToe", "RightLeg", "RightFoot", "RightToe"},
             0.002f},
            {Common(Grow(boots, 0.006f), LevelSlab(0, 0.022f), 0.004f),
             0.0115f,
             Plain(Sole),
             {"LeftFoot", "RightFoot", "LeftToe", "RightToe"},
             0.003f}};
}

// An ankle-length gown.
std::vector<Layer> MakeGown() {
    const Solid boots = MakeBoots();
    const Solid bell = [](Vector3 p) { // pleats that deepen towards the hem
        // Runs from 0 at the skirt's top to 1 on the ground. As in the coat, the limit keeps
        // negative values away from std::pow.
        const float down = std::max(skirtTop - p.y, 0.f) / skirtTop;
        // Nine pleats go around the gown. The number has to be whole, so that they continue
        // smoothly at the back, where the angle jumps from pi to -pi. On the ground the radius
        // would vary between 0.222 and 0.246.
        const float radius = 0.084f + 0.15f * std::pow(down, 0.7f) + 0.012f * down * std::cos(std::atan2(p.x, p.z) * 9);
        return 0.9f * (Length(Vector2{p.x, p.z}) - radius);
    };
    // The gown reaches far below the knees, so it also follows the lower legs. The white border is
    // grown by 0.005 and starts 0.005 lower, and so wraps the gown's edge.
    return {{Common(bell, LevelSlab(0.1f, 0.785f), 0.008f),
             0.02f,
             Plain(Cloth),
             {"Hips", "LeftUpLeg", "RightUpLeg", "LeftLeg", "RightLeg"},
             0.0008f},
            {Common(Grow(bell, 0.005f), LevelSlab(0.095f, 0.135f), 0.004f), 0.014f, Plain(White), legs, 0.0012f},
            {boots,
             0.0145f,
             Plain(Leather),
             {"LeftLeg", "LeftFoot", "LeftToe", "RightLeg", "RightFoot", "RightToe"},
             0.002f}};
}

// Hats

std::vector<Layer> MakeStrawHat() {
    // Higher and wider than the hair at this level: its top is at 1.485, against 1.428 for the
    // hair. The ribbon below is a slice of the same ellipsoid, grown by 0.008, so it follows when
    // the crown's shape changes.
    const Solid crown = Ellipsoid({0, 1.36f, -0.02f}, {0.155f, 0.125f, 0.155f});
    return {{Join({Common(crown, LevelSlab(1.345f, 1.6f), 0.012f),
                   Common(Ellipsoid({0, 1.345f, -0.02f}, {0.33f, 0.04f, 0.32f}), LevelSlab(1.325f, 1.4f), 0.01f)},
                  0.015f),
             0.015f,
             Plain(Gold),
             {"Head"},
             0.0016f},
            {Common(Grow(crown, 0.008f), LevelSlab(1.365f, 1.395f), 0.004f), 0.01f, Plain(Cloth), {"Head"}, 0.0016f}};
}

std::vector<Layer> MakeScarf() {
    // The hair's ellipsoid, grown by 0.03 to lie over it. The slab removes what is below 1.17 and
    // the ellipsoid uncovers the face. The parts added below are the knot and its two ends, at the
    // back of the cloth.
    const Solid cloth =
        Cut(Grow(Ellipsoid(hairCenter, hairRadii), 0.03f),
            Join({Ellipsoid({0, 1.17f, 0.18f}, {0.17f, 0.175f, 0.19f}), LevelSlab(0.9f, 1.17f)}), 0.012f);
    return {{Join({cloth, Mirror(Ellipsoid({0.045f, 1.2f, -0.212f}, {0.054f, 0.034f, 0.02f})),
                   Mirror(Cone({0.01f, 1.19f, -0.21f}, 0.016f, {0.062f, 1.09f, -0.2f}, 0.024f))},
                  0.008f),
             0.013f,
             Plain(Cloth),
             {"Head"},
             0.0016f}};
}

// A paper band around the hair, cut into points.
std::vector<Layer> MakePaperCrown() {
    const Solid strip = [](Vector3 p) {
        // The band widens upwards, from a radius of 0.155 at its lower edge to 0.165 at a height
        // of 1.43. Taking the absolute distance to that radius makes it a thin wall, 0.007 to
        // either side.
        const float radius = 0.155f + 0.1f * (p.y - 1.33f);
        return std::abs(Length(Vector2{p.x, p.z - hairCenter.z}) - radius) - 0.007f;
    };
    const Solid belowPoints = [](Vector3 p) {
        // Counts eighths of a full turn, from -4 to 4 with 0 in front, so there are eight points
        // and one of them faces forwards. std::floor also gives a fraction from 0 to 1 for the
        // negative half.
        const float turn = std::atan2(p.x, p.z - hairCenter.z) / (2 * std::numbers::pi_v<float>)*8;
        const float point = 2 * std::abs(turn - std::floor(turn) - 0.5f); // 1 at the tip of a point
        // The upper edge runs from 1.385 between the points to 1.465 at their tips. Its slopes are
        // steep, about 0.08 up over 0.063 along the band, so the difference in height is scaled
        // down to come near the real distance.
        return 0.6f * (p.y - 1.385f - 0.08f * point);
    };
    return {{Common(strip, Common(belowPoints, LevelSlab(1.33f, 1.6f))), 0.009f, Plain(Gold), {"Head"}, 0.0016f}};
}

} // namespace

// The functions are called anew each time, so a caller gets its own solids. In hair_2 the tail is
// a separate layer on the PhysicalBackHair bones, so it can swing while the rest stays with the
// head. Note that top_4 is the coat and top_5 the shawl, unlike the order of the functions above.
std::vector<Garment> MakeWardrobe() {
    return {{"hair_2", "PhysicalBackHair", {AsHair(MakeHair()), AsHair(MakeTail(), {"PhysicalBackHair"})}},
            {"hair_3", "", {AsHair(MakeTousled())}},
            {"hair_4", "", {AsHair(MakeKnot())}},
            {"hair_5", "", {AsHair(MakeBraids())}},
            {"hair_6", "", {AsHair(MakeWhiskers())}},
            {"hair_7", "", {AsHair(MakeBob())}},
            {"fronthair_1", "", {AsHair(MakePartedFringe())}},
            {"fronthair_2", "", {AsHair(MakeEvenFringe())}},
            {"fronthair_3", "", {AsHair(MakeBareForehead())}},
            {"backhair_2", "", {AsHair(MakeLongBack())}},
            {"backhair_3", "", {AsHair(MakeShortBack())}},
            {"addhair_1", "", {AsHair(MakeCowlick())}},
            {"addhair_2", "", {AsHair(MakeSideTails())}},
            {"top_2", "", MakeWaistcoat()},
            {"top_3", "", MakeApron()},
            {"top_4", "", MakeCoat()},
            {"top_5", "", MakeShawl()},
            {"bottom_2", "", MakeTrousers()},
            {"bottom_3", "", MakeGown()},
            {"hat_2", "", MakeStrawHat()},
            {"hat_3", "", MakeScarf()},
            {"hat_4", "", MakePaperCrown()}};
}

} // namespace world

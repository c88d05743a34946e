/*
 * Models the human body, hair and clothes as solids, functions that are negative inside, and turns
 * them into skinned meshes. The Make functions shape the solids in one shared standing pose, in
 * metres with the ground at height 0, so that separately built parts fit together. The Add
 * functions pass them to a BodyBuilder with triangle size, texture place and bones, and its Build
 * makes the mesh. The skirt is an open cloth instead, so its vertices are computed directly and
 * appended after Build.
 */
#include "world/character/BodyBuilder.h"
#include "world/character/Character.h"
#include "world/character/Shapes.h"

#include <algorithm>
#include <cmath>
#include <functional>

namespace world {

// Models the right hand, at positive x. Mirror adds the left one.
Solid MakeHand() {
    const Vector3 wrist{0.335f, 0.755f, 0}, palm{0.366f, 0.724f, 0};
    std::vector<Solid> parts{Cone(wrist, 0.019f, palm, 0.026f), Ellipsoid(palm, {0.024f, 0.026f, 0.032f}),
                             Strand({{{0.35f, 0.745f, 0.02f}, 0.012f}, {{0.364f, 0.722f, 0.042f}, 0.0105f}})};
    for (int i = 0; i < 4; ++i) {
        // The fingers are 17.5 mm apart but 23 mm thick at the knuckles, so neighbours merge
        // there. The last one is shorter.
        const float z = 0.026f - 0.0175f * static_cast<float>(i), length = i == 3 ? 0.034f : 0.043f;
        const Vector3 knuckle{0.38f, 0.71f, z};
        parts.push_back(Cone(knuckle, 0.0115f, knuckle + Vector3{length * 0.66f, -length * 0.76f, 0}, 0.0095f));
    }
    return Join(parts, 0.008f);
}

Solid MakeSleeve() {
    return Strand({{{0.108f, 0.978f, 0}, 0.05f}, {{0.215f, 0.87f, 0}, 0.033f}, {{0.315f, 0.772f, 0}, 0.037f}});
}

Solid MakeTorso() {
    // The lower ellipsoid reaches down to 0.71, below skirtTop, so that no gap opens at the waist.
    return Join({Ellipsoid({0, 0.95f, 0}, {0.105f, 0.1f, 0.078f}), Ellipsoid({0, 0.8f, 0}, {0.083f, 0.09f, 0.07f}),
                 Mirror(Cone({0.03f, 1.0f, -0.002f}, 0.04f, {0.092f, 0.985f, 0}, 0.036f))},
                0.06f);
}

Solid MakeBoots() {
    return Mirror(Join({Strand({{{0.065f, 0.26f, 0}, 0.05f}, {{0.066f, 0.11f, -0.008f}, 0.041f}}),
                        Ellipsoid({0.066f, 0.055f, -0.012f}, {0.043f, 0.05f, 0.05f}),
                        Ellipsoid({0.07f, 0.045f, 0.06f}, {0.047f, 0.045f, 0.075f})},
                       0.035f));
}

// A layer without limits in x and z, meant for cutting other solids with Common. For 0 to 0.022, a
// height of 0.03 gives 0.008 (outside) and 0.01 gives -0.01 (inside).
Solid LevelSlab(float bottom, float top) {
    return [=](Vector3 p) { return std::max(bottom - p.y, p.y - top); };
}

std::function<Vector2(Vector3)> Plain(Paint paint) {
    // Every vertex gets the same place, so the whole layer has one colour.
    return [=](Vector3) { return GetPaintPlace(paint); };
}

// Cylindrical texture mapping. The vertical position depends only on the height, so that the painted highlight forms a
// horizontal band around the head.
Vector2 GetHairPlace(Vector3 p) {
    // 0 in front and 1 at the back. The absolute value mirrors the sides, so there's no seam where
    // the angle jumps at the back.
    const float around = std::abs(std::atan2(p.x, p.z)) / halfTurn;
    return GetPlaceIn(hairArea, {0.03f + 0.94f * around, std::clamp((p.y - 0.95f) / 0.52f, 0.03f, 0.97f)});
}

namespace {

// `turn` runs once around from the front, `down` from the waist (0) to the hem (1). Twelve pleats
// deepen on the way: the radius at the hem varies between 0.175 and 0.193.
Vector3 GetSkirtPoint(float turn, float down) {
    const float angle = turn * fullTurn;
    // MakeSkirt also asks for points slightly above the waist. Without the limit, the power of a
    // negative number would be NaN.
    const float radius = 0.084f + 0.1f * std::pow(std::max(down, 0.f), 0.6f) + 0.009f * down * std::cos(angle * 12);
    return {std::sin(angle) * radius, skirtTop - 0.25f * down, std::cos(angle) * radius * 0.93f};
}

// Hands over `part` of the weight to the hips. Call it after SetWeights, as it relies on weights
// with a sum of 1. For a part of 0.6, weights of 0.7 and 0.3 become 0.28 and 0.12, and the fourth
// slot gets 0.6. Whatever bone was in that slot is replaced.
void HoldAtWaist(Vertex& v, float part, const Model& skeleton) {
    for (float& weight : v.weights)
        weight *= 1 - part;
    v.bones[3] = static_cast<std::uint16_t>(skeleton.Find("Hips") - skeleton.firstBone);
    v.weights[3] = 1 - v.weights[0] - v.weights[1] - v.weights[2];
}

// A thin pleated cloth, visible from both sides.
Mesh MakeSkirt(const BodyBuilder& body, const Model& skeleton) {
    // 48 sides give each pleat four columns: crest, slope, valley, slope.
    constexpr int sides = 48, rings = 7;
    Mesh mesh;
    for (const float face : {1.f, -1.f}) {
        const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
        // The last column repeats the first, so that the triangles needn't wrap around.
        for (int ring = 0; ring < rings; ++ring)
            for (int side = 0; side <= sides; ++side) {
                const float down = static_cast<float>(ring) / (rings - 1);
                const float turn = static_cast<float>(side) / sides;
                Vertex v;
                v.position = GetSkirtPoint(turn, down);
                // The slopes around and down the cloth come from nearby points on both sides.
                // Their cross product in this order points outwards.
                const Vector3 along = GetSkirtPoint(turn + 0.004f, down) - GetSkirtPoint(turn - 0.004f, down);
                const Vector3 fall = GetSkirtPoint(turn, down + 0.01f) - GetSkirtPoint(turn, down - 0.01f);
                v.normal = Normalize(Cross(fall, along)) * face;
                // Keeps the two faces 4 mm apart, as they would flicker at the same place.
                v.position += v.normal * 0.002f;
                // The texture runs back and forth four times around the skirt, and so meets itself
                // without a seam.
                v.uv = GetPlaceIn(skirtArea,
                                  {0.03f + 0.94f * std::abs(std::fmod(turn * 8, 2.f) - 1), 0.97f - 0.94f * down});
                // Uses the same cosine as the radius: 1 on a crest, 0 in a valley. The outside
                // gets darker towards the hem, but only in the valleys.
                const float fold = 0.5f + 0.5f * std::cos(turn * fullTurn * 12);
                v.color = face > 0 ? Lerp(Color{0.8f, 0.74f, 0.8f, 1}, Color::White(), 1 - down * (1 - fold))
                                   : Color{0.42f, 0.36f, 0.42f, 1};
                body.SetWeights(v, {"PhysicalBottom"});
                // Fixes the upper edge to the body while the hem swings: the first ring follows
                // the hips entirely, the second by a third, the others not at all.
                if (down < 0.25f)
                    HoldAtWaist(v, 1 - down * 4, skeleton);
                mesh.vertices.push_back(v);
            }
        for (std::uint32_t ring = 0; ring + 1 < rings; ++ring)
            for (std::uint32_t side = 0; side < sides; ++side) {
                // `b` is the next vertex around, `c` and `d` lie one ring lower. The inner face
                // needs the opposite winding.
                std::uint32_t a = first + ring * (sides + 1) + side, b = a + 1;
                const std::uint32_t c = a + sides + 1, d = c + 1;
                if (face < 0) {
                    mesh.AddTriangle(a, b, c);
                    mesh.AddTriangle(b, d, c);
                } else {
                    mesh.AddTriangle(a, c, b);
                    mesh.AddTriangle(b, c, d);
                }
            }
    }
    return mesh;
}

void AddHead(BodyBuilder& body) {
    const Solid neck = Cone({0, 1.0f, -0.008f}, 0.042f, {0, 1.12f, -0.004f}, 0.042f);
    body.Add({MakeHead(), 0.013f, GetFacePlace, {"Head"}, 0.0005f}); // moved only by the head bone, like the face
    body.Add({neck, 0.015f, Plain(Skin), {"Neck", "Head"}, 0.001f});
}

void AddHair(BodyBuilder& body) {
    body.Add({MakeHair(), 0.0115f, GetHairPlace, {"Head", "PhysicalHairLeft", "PhysicalHairRight"}, 0.0026f});
}

void AddTail(BodyBuilder& body) {
    // The ribbon encloses the root of the tail. It follows the head, while the tail swings on its
    // own bones.
    const Solid ribbon = Join({Ring({0, 1.338f, -0.172f}, {0.03f, 0.02f}, 0.014f),
                               Mirror(Ellipsoid({0.048f, 1.36f, -0.18f}, {0.042f, 0.03f, 0.014f}))},
                              0.012f);
    body.Add({MakeTail(), 0.015f, GetHairPlace, {"PhysicalBackHair"}, 0.003f});
    body.Add({ribbon, 0.01f, Plain(Ribbon), {"Head"}, 0.0025f});
}

// A felt hat that sits on the hair, with a band around it.
void AddHat(BodyBuilder& body) {
    const Solid crown = Ellipsoid({0, 1.37f, -0.02f}, {0.15f, 0.13f, 0.15f});
    // The slabs cut both ellipsoids flat from below; their upper limits lie above the crown and
    // the brim.
    const Solid hat =
        Join({Common(crown, LevelSlab(1.345f, 1.6f), 0.012f),
              Common(Ellipsoid({0, 1.35f, -0.02f}, {0.27f, 0.03f, 0.26f}), LevelSlab(1.33f, 1.4f), 0.01f)},
             0.015f);
    const Solid band = Common(Grow(crown, 0.008f), LevelSlab(1.372f, 1.398f), 0.004f);
    body.Add({hat, 0.014f, Plain(Cloth), {"Head"}, 0.0016f});
    body.Add({band, 0.01f, Plain(Gold), {"Head"}, 0.0016f});
}

void AddClothes(BodyBuilder& body) {
    const Solid torso = MakeTorso();
    // Trims over the seams between the torso and the sleeves.
    const Solid trims = Mirror([](Vector3 p) {
        const Vector3 q = p - Vector3{0.11f, 0.968f, 0};
        // A ring with a radius of 54 mm and a tube of 9 mm. The term with q.y tilts its plane, so
        // that the top leans towards the neck.
        return Length(Vector2{Length(Vector2{q.y / 1.06f, q.z}) - 0.054f, q.x + q.y * 0.25f}) - 0.009f;
    });
    const Solid cuffs = Mirror(Cone({0.305f, 0.782f, 0}, 0.045f, {0.322f, 0.765f, 0}, 0.0465f));
    // Follows the torso 12 mm further out, and covers the upper edge of the skirt.
    const Solid belt = Common(Grow(torso, 0.012f), LevelSlab(skirtTop - 0.012f, skirtTop + 0.026f), 0.008f);
    const Solid buckle = Box({0, skirtTop + 0.007f, 0.084f}, {0.022f, 0.019f, 0.009f}, 0.006f);
    const Solid scarf = Join(
        {Ring({0, 1.035f, -0.002f}, {0.062f, 0.056f}, 0.024f),
         Ellipsoid({0.02f, 1.015f, 0.07f}, {0.022f, 0.02f, 0.016f}),
         Strand(
             {{{0.02f, 1.005f, 0.074f}, 0.012f}, {{0.035f, 0.95f, 0.088f}, 0.019f}, {{0.038f, 0.9f, 0.088f}, 0.012f}})},
        0.01f);
    body.Add({torso, 0.016f, Plain(Cloth), {"Hips", "Spine", "LeftShoulder", "RightShoulder"}, 0.0012f});
    // Not simplified, so that there are enough vertices to bend at the elbow. The same goes for
    // the legs and knees.
    body.Add({Mirror(MakeSleeve()),
              0.022f,
              Plain(White),
              {"LeftShoulder", "LeftArm", "LeftForeArm", "RightShoulder", "RightArm", "RightForeArm"}});
    body.Add({cuffs, 0.012f, Plain(Gold), {"LeftForeArm", "RightForeArm"}, 0.0025f});
    body.Add({Mirror(MakeHand()), 0.0085f, Plain(Skin), {"LeftHand", "RightHand"}, 0.0015f});
    body.Add({trims, 0.009f, Plain(Gold), {"LeftShoulder", "LeftArm", "RightShoulder", "RightArm"}, 0.0014f});
    body.Add({belt, 0.012f, Plain(Leather), {"Hips", "Spine"}, 0.0018f});
    body.Add({buckle, 0.0085f, Plain(Gold), {"Hips"}, 0.002f});
    body.Add({scarf, 0.0115f, Plain(Red), {"Spine1", "Neck"}, 0.0026f});
}

void AddLegs(BodyBuilder& body) {
    const Solid legs =
        Mirror(Strand({{{0.056f, 0.66f, 0}, 0.056f}, {{0.064f, 0.37f, 0.004f}, 0.043f}, {{0.065f, 0.2f, 0}, 0.038f}}));
    const Solid boots = MakeBoots(), folds = Mirror(Ring({0.065f, 0.285f, 0}, {0.047f, 0.047f}, 0.016f));
    // Growing the boots pushes them below the ground; the slab cuts them flat at 0.
    const Solid soles = Common(Grow(boots, 0.006f), LevelSlab(0, 0.022f), 0.004f);
    const std::vector<std::string> feet{"LeftFoot", "RightFoot", "LeftToe", "RightToe"};
    body.Add({legs, 0.026f, Plain(Stocking), {"LeftUpLeg", "LeftLeg", "RightUpLeg", "RightLeg"}});
    body.Add({boots,
              0.0145f,
              Plain(Leather),
              {"LeftLeg", "LeftFoot", "LeftToe", "RightLeg", "RightFoot", "RightToe"},
              0.002f});
    body.Add({folds, 0.0125f, Plain(DarkLeather), {"LeftLeg", "RightLeg"}, 0.0022f});
    body.Add({soles, 0.0115f, Plain(Sole), feet, 0.003f});
}

} // namespace

// Returns the tint of a vertex: white on open surfaces, and a darker, warm shade in creases.
Color GetCreaseShade(const Solid& all, const Vertex& v) {
    const float open = GetOpenness(all, v.position, v.normal, 0.07f);
    // Up to 0.05 the shade is full, from 0.85 on there's none. Halfway, at 0.45, the tint is 0.84,
    // 0.82, 0.82.
    return Lerp(Color{0.68f, 0.64f, 0.64f, 1}, Color::White(), SmoothStep(0.05f, 0.85f, open));
}

Solid MakeHead() {
    return Join(
        {Ellipsoid({0, 1.245f, 0}, {0.148f, 0.15f, 0.146f}), Ellipsoid({0, 1.155f, 0.045f}, {0.09f, 0.062f, 0.078f})},
        0.035f);
}

// Lays a strand of hair over the cap. `from` and `to` are degrees: x around the head from the
// front, y above the horizon.
Solid MakeLock(Vector2 from, Vector2 to, float radius) {
    constexpr int steps = 5;
    std::vector<std::pair<Vector3, float>> points;
    for (int i = 0; i <= steps; ++i) {
        const float part = static_cast<float>(i) / steps;
        const Vector2 angles = Lerp(from, to, part) * (halfTurn / 180);
        // Thickens towards the middle, then tapers: the six points get 0.75, 0.83, 0.91, 1.1, 0.61
        // and 0.12 times the radius.
        const float own = radius * (part < 0.6f ? 0.75f + 0.4f * part : 2.45f * (1.0f - part) + 0.12f);
        // Sinks thick points deeper, so that the surface rises above the cap by 11 mm at the root
        // and 17 mm at the tip, whatever the thickness.
        const float out = 1 - (own - 0.011f - 0.006f * part) / hairRadii.x;
        points.emplace_back(hairCenter + Vector3{std::sin(angles.x) * std::cos(angles.y), std::sin(angles.y),
                                                 std::cos(angles.x) * std::cos(angles.y)} *
                                             hairRadii * out,
                            own);
    }
    return Strand(points);
}

void AddPartedFringe(std::vector<Solid>& hair) {
    constexpr float ends[][2] = {{-72, -16}, {-44, 3}, {-18, 11}, {4, 7}, {24, 12}, {47, 2}, {72, -17}};
    // The roots crowd around a parting at 20 degrees: sides from -72 to 72 start between -5 and
    // 45.
    for (const auto& [side, down] : ends)
        hair.push_back(MakeLock({20 + side * 0.35f, 68}, {side, down}, 0.036f));
}

Solid MakeHair() {
    const Solid cap = Ellipsoid(hairCenter, hairRadii);
    const Solid opening = Ellipsoid({0, 1.155f, 0.16f}, {0.128f, 0.155f, 0.165f});
    std::vector<Solid> parts{Cut(cap, opening, 0.015f)};
    AddPartedFringe(parts);
    // Six locks, from 100 to 260 degrees, cover the back evenly on both sides.
    for (float side = 100; side < 270; side += 32)
        parts.push_back(MakeLock({side, 55}, {side, -52}, 0.05f));
    parts.push_back(Mirror(Strand({{{0.132f, 1.3f, 0.045f}, 0.028f},
                                   {{0.15f, 1.2f, 0.062f}, 0.023f},
                                   {{0.147f, 1.12f, 0.068f}, 0.015f},
                                   {{0.135f, 1.06f, 0.07f}, 0.005f}})));
    return Join(parts, 0.008f);
}

Solid MakeTail() {
    return Join(
        {Strand({{{0, 1.345f, -0.16f}, 0.025f},
                 {{0, 1.31f, -0.225f}, 0.05f},
                 {{0, 1.18f, -0.262f}, 0.06f},
                 {{0, 1.05f, -0.258f}, 0.045f},
                 {{0, 0.94f, -0.235f}, 0.008f}}),
         Mirror(Strand(
             {{{0.03f, 1.25f, -0.25f}, 0.035f}, {{0.045f, 1.12f, -0.262f}, 0.03f}, {{0.05f, 1.0f, -0.25f}, 0.006f}}))},
        0.012f);
}

Mesh MakeHeroMesh(const Model& skeleton) {
    BodyBuilder body(skeleton);
    AddHead(body);
    AddHair(body);
    AddTail(body);
    AddClothes(body);
    AddLegs(body);
    Mesh mesh = body.Build();
    // The builder only lends its weights here: the skirt neither hides other layers nor shades
    // them.
    mesh.Append(MakeSkirt(body, skeleton));
    return mesh;
}

Mesh MakePlayerHead(const Model& skeleton, const FaceStyle& style) {
    BodyBuilder body(skeleton);
    AddHead(body);
    // The face must come first, as appending would drop its morphs.
    Mesh mesh = MakePlayerFace(skeleton, style);
    mesh.Append(body.Build());
    return mesh;
}

Mesh MakePlayerPart(PlayerPart part, const Model& skeleton) {
    // Each part has its own builder, so nothing is removed or shaded because of another part, and
    // parts can be combined freely.
    BodyBuilder body(skeleton);
    switch (part) {
        case PlayerPart::Hair:
            AddHair(body);
            break;
        case PlayerPart::BackHair:
            AddTail(body);
            break;
        case PlayerPart::Hat:
            AddHat(body);
            break;
        case PlayerPart::Top:
            AddClothes(body);
            break;
        case PlayerPart::Bottom: {
            AddLegs(body);
            Mesh mesh = body.Build();
            mesh.Append(MakeSkirt(body, skeleton));
            return mesh;
        }
    }
    return body.Build();
}

} // namespace world

#include "world/character/Character.h"
#include "world/character/ItemIcons.h"
#include "world/character/Shapes.h"
#include "world/tables/Ids.h"
#include "world/tools/Files.h"

#include <cmath>
#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace world {
namespace {

enum Bone { Grip = 1, Effect = 3 };

struct Piece {
    Solid solid;
    Paint paint;
    Color tint = Color::White();
    Bone bone = Grip;
};

Mesh MakeWeapon(const std::vector<Piece>& pieces, Vector3 from, Vector3 to) {
    std::vector<Solid> solids;
    for (const Piece& piece : pieces)
        solids.push_back(piece.solid);
    const Solid all = Join(solids);
    Mesh weapon;
    for (const Piece& piece : pieces) {
        Mesh mesh = MakeMesh(piece.solid, from, to, 0.006f);
        mesh.Simplify(0.0012f);
        for (Vertex& v : mesh.vertices) {
            v.uv = GetPaintPlace(piece.paint);
            v.color = GetCreaseShade(all, v) * piece.tint;
            v.bones[0] = piece.bone;
            v.weights[0] = 1;
        }
        weapon.Append(mesh);
    }
    return weapon;
}

// The hand is at the origin, and what it holds points forward.

Mesh MakeSword() {
    const Color steel{0.78f, 0.88f, 1, 1};
    return MakeWeapon(
        {
            {Cone({0, 0, -0.045f}, 0.011f, {0, 0, 0.055f}, 0.01f), Leather},
            {Ellipsoid({0, 0, -0.06f}, {0.019f, 0.019f, 0.017f}), Gold},
            {Join({Box({0, 0, 0.065f}, {0.013f, 0.055f, 0.01f}, 0.008f),
                   Ellipsoid({0, 0, 0.068f}, {0.02f, 0.022f, 0.018f})},
                  0.01f),
             Gold},
            {Ellipsoid({0, 0, 0.069f}, {0.0245f, 0.011f, 0.011f}), Red},
            {Common(Ellipsoid({0, 0, 0.07f}, {0.0075f, 0.034f, 0.46f}), Box({0, 0, 0.3f}, {0.1f, 0.1f, 0.24f}, 0)),
             Cloth, steel}, // which can be dyed
        },
        {-0.04f, -0.08f, -0.09f}, {0.04f, 0.08f, 0.56f});
}

Mesh MakeRod() { // of willow, with a stone that a few twigs hold
    const Color wood{0.95f, 0.85f, 0.7f, 1}, water{0.6f, 0.85f, 1, 1};
    return MakeWeapon(
        {
            {Strand({{{0, 0, -0.22f}, 0.011f}, {{0.006f, 0, 0.1f}, 0.013f}, {{-0.004f, 0, 0.34f}, 0.012f}}), Leather,
             wood},
            {Join(
                 {Strand({{{-0.004f, 0, 0.33f}, 0.012f}, {{0.045f, 0, 0.4f}, 0.009f}, {{0.02f, 0, 0.48f}, 0.006f}}),
                  Strand({{{-0.004f, 0, 0.33f}, 0.012f}, {{-0.045f, 0, 0.39f}, 0.009f}, {{-0.03f, 0, 0.46f}, 0.006f}})},
                 0.01f),
             Leather, wood},
            {Ellipsoid({0, 0, 0.415f}, {0.03f, 0.03f, 0.036f}), White, water, Effect},
            {Ring({0, 0, 0.05f}, {0.016f, 0.016f}, 0.005f), Gold},
        },
        {-0.08f, -0.05f, -0.24f}, {0.08f, 0.05f, 0.52f});
}

Mesh MakeBow() {
    const Color wood{1, 0.82f, 0.6f, 1};
    return MakeWeapon(
        {
            {Strand({{{0, -0.42f, -0.13f}, 0.006f},
                     {{0, -0.3f, -0.03f}, 0.011f},
                     {{0, -0.1f, 0.012f}, 0.014f},
                     {{0, 0.1f, 0.012f}, 0.014f},
                     {{0, 0.3f, -0.03f}, 0.011f},
                     {{0, 0.42f, -0.13f}, 0.006f}}),
             Leather, wood},
            {Cone({0, -0.05f, 0.012f}, 0.018f, {0, 0.05f, 0.012f}, 0.018f), Red},
            {Cone({0, -0.41f, -0.13f}, 0.0035f, {0, 0.41f, -0.13f}, 0.0035f), White},
        },
        {-0.03f, -0.45f, -0.16f}, {0.03f, 0.45f, 0.05f});
}

Mesh MakeShield() { // round, and held behind its middle
    const Color wood{0.95f, 0.8f, 0.62f, 1};
    return MakeWeapon({{Ellipsoid({0, 0, 0.02f}, {0.148f, 0.148f, 0.026f}), Leather, wood},
                       {Ellipsoid({0, 0, 0.014f}, {0.168f, 0.168f, 0.014f}), Gold},
                       {Ellipsoid({0, 0, 0.04f}, {0.036f, 0.036f, 0.022f}), Gold}},
                      {-0.18f, -0.18f, -0.02f}, {0.18f, 0.18f, 0.08f});
}

// Jewellery hangs from the origin.

Mesh MakeBell() { // on a ribbon
    return MakeWeapon({{Join({Ellipsoid({0, -0.045f, 0}, {0.03f, 0.032f, 0.03f}),
                              Cone({0, -0.05f, 0}, 0.022f, {0, -0.072f, 0}, 0.036f)},
                             0.01f),
                        Gold},
                       {Ellipsoid({0, -0.082f, 0}, {0.01f, 0.01f, 0.01f}), DarkLeather},
                       {Join({Ellipsoid({0.026f, -0.004f, 0}, {0.026f, 0.015f, 0.009f}),
                              Ellipsoid({-0.026f, -0.004f, 0}, {0.026f, 0.015f, 0.009f}),
                              Ellipsoid({0, -0.004f, 0}, {0.01f, 0.011f, 0.012f})},
                             0.004f),
                        Cloth}},
                      {-0.07f, -0.1f, -0.05f}, {0.07f, 0.03f, 0.05f});
}

Mesh MakePendant() {
    return MakeWeapon({{Strand({{{-0.055f, 0.07f, -0.02f}, 0.0045f},
                                {{-0.03f, 0.025f, 0}, 0.0045f},
                                {{0, 0, 0.006f}, 0.006f},
                                {{0.03f, 0.025f, 0}, 0.0045f},
                                {{0.055f, 0.07f, -0.02f}, 0.0045f}}),
                        Gold},
                       {Ellipsoid({0, -0.024f, 0.008f}, {0.02f, 0.027f, 0.012f}), Cloth}},
                      {-0.08f, -0.07f, -0.04f}, {0.08f, 0.1f, 0.04f});
}

Mesh MakeFlowerPin() {
    std::vector<Solid> petals;
    for (int i = 0; i < 5; ++i) {
        const float angle = 1.2566f * static_cast<float>(i);
        petals.push_back(Ellipsoid({0.03f * std::sin(angle), 0.03f * std::cos(angle), 0}, {0.021f, 0.021f, 0.009f}));
    }
    return MakeWeapon({{Join(petals, 0.004f), Cloth}, {Ellipsoid({0, 0, 0.006f}, {0.013f, 0.013f, 0.01f}), Gold}},
                      {-0.07f, -0.07f, -0.03f}, {0.07f, 0.07f, 0.03f});
}

// How a few things move by themselves: from rest to rest, in so many seconds.
std::vector<Clip> MakeMotion(std::string_view name, float seconds) {
    constexpr int steps = 12;
    Clip clip{"idle1", true, {}, {{Track::Rotation, 3, {}}}};
    if (name == "rod_1")
        clip.tracks = {{Track::Position, 5, {}}};
    for (int i = 0; i <= steps; ++i) {
        const float way = static_cast<float>(i) / steps, swing = std::sin(6.2832f * way);
        clip.times.push_back(way * seconds);
        std::vector<float>& values = clip.tracks[0].values;
        if (name == "rod_1") // its stone floats
            values.insert(values.end(), {0, 0, 0.43f + 0.02f * swing});
        else { // a bell swings, and a flower turns
            const float half = name == "bell_1" ? 0.15f * swing : 3.1416f * way;
            values.insert(values.end(), {0, 0, std::sin(half), std::cos(half)});
        }
    }
    return {clip};
}

void AddWeaponIcons(const ItemIcons& icons) {
    const Color iron{0.82f, 0.86f, 0.9f, 1}, wood{0.78f, 0.58f, 0.38f, 1}, moon{0.72f, 0.84f, 1, 1},
        crystal{0.8f, 0.9f, 1, 1};
    const Mesh sword = MakeSword(), rod = MakeRod(), bow = MakeBow();
    for (const auto& [item, tint] : {std::pair{WoodenSword, wood},
                                     {IronSword, iron},
                                     {MoonlitSword, moon},
                                     {Greatsword, iron},
                                     {Dagger, iron},
                                     {WoodAxe, wood},
                                     {Pitchfork, wood},
                                     {EastWindBlade, moon}})
        icons.AddWeapon(item, sword, -0.08f, 0.54f, tint);
    icons.AddWeapon(WillowRod, rod, -0.23f, 0.49f);
    icons.AddWeapon(CrystalRod, rod, -0.23f, 0.49f, crystal);
    icons.Add(ShortBow, bow, {0, 0, -0.05f}, 0.45f);
    const Mesh shield = MakeShield();
    icons.Add(PotLid, shield, {0, 0, 0}, 0.19f, iron);
    icons.Add(OakShield, shield, {0, 0, 0}, 0.19f);
}

} // namespace

void AddEquipment(Files& files) {
    const ItemIcons icons(files);
    AddWeaponIcons(icons);
    icons.Add(BellCharm, MakeBell(), {0, -0.036f, 0}, 0.068f);
    icons.Add(LakePendant, MakePendant(), {0, 0.01f, 0}, 0.075f, {0.62f, 0.84f, 1, 1});
    icons.Add(MoonbellPin, MakeFlowerPin(), {0, 0, 0}, 0.062f, {0.9f, 0.84f, 1, 1});
    // The colours of all that hangs on somebody, and which of them can be dyed.
    files.Add("models/equip/human_c/human_c.png", MakeHumanTexture(true).ToPng());
    files.Add("models/equip/human_u/human_u.png", MakePlayerDyes().ToPng());
    struct Weapon {
        std::string name;
        Mesh mesh;
        Vector3 middle;    // of what hits
        float seconds = 0; // of its own motion
    };
    for (const Weapon& weapon : std::initializer_list<Weapon>{{"sword_1", MakeSword(), {0, 0, 0.32f}},
                                                              {"rod_1", MakeRod(), {0, 0, 0.41f}, 3},
                                                              {"bow_1", MakeBow(), {0, 0, 0.04f}},
                                                              {"shield_1", MakeShield(), {}},
                                                              {"bell_1", MakeBell(), {}, 1.4f},
                                                              {"pendant_1", MakePendant(), {}},
                                                              {"pin_1", MakeFlowerPin(), {}, 6}}) {
        const std::string path = "models/equip/" + weapon.name + "/" + weapon.name;
        Model model;
        model.nodes = {{"Base", -1, {}}, {"Weapon", 0, {}, 0},   {"Root", -1, {}},
                       {"Grip", 2, {}},  {"GripLocator", 3, {}}, {"EffectLocator", 3, weapon.middle}};
        model.firstBone = 2;
        model.meshes = {weapon.mesh};
        model.materials = {path};
        constexpr std::string_view material = R"({"shader": "Character", "keywords": ["SH_LIGHTING_ENABLED"]})";
        files.Add(path + ".glb", model.ToGlb());
        files.Add(path + ".material", {material.begin(), material.end()});
        if (weapon.seconds > 0) {
            const std::string moving =
                R"({"template": ")" + path + R"(.glb", "components": [{"type": "ClipPlayer"}]})"; // sorts first
            files.Add("models/equip/" + weapon.name + "/a.template", {moving.begin(), moving.end()});
            model.meshes.clear();
            model.materials.clear();
            model.nodes[1].mesh = -1;
            model.clips = MakeMotion(weapon.name, weapon.seconds);
            files.Add("animations/equip/" + weapon.name + "/common/idle1.glb", model.ToGlb());
        }
    }
}

} // namespace world

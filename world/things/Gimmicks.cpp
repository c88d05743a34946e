/*
 * Sculpts props for the world, such as chests, signs, a well and lamps, from solids and writes
 * each as model files into Files. The Make functions here turn lists of coloured pieces into one
 * mesh through Build, which stores the colours in the vertices, so that one plain material is
 * enough for each prop. AddChest then adds a hinged lid with its two clips, while AddStanding adds
 * a fixed object with an interaction point and, on request, a glowing child. AddGimmicks at the
 * end decides on names and colours. In both cases the paths inside the templates must match the
 * names under which the files are added.
 */
#include "world/scenery/Furniture.h"
#include "world/scenery/Site.h"
#include "world/things/Things.h"
#include "world/tools/Files.h"
#include "world/tools/Solid.h"

#include <algorithm>
#include <cmath>
#include <string>

namespace world {
namespace {

struct Piece {
    Solid solid;
    Color color;
};

// Builds one mesh from coloured solids, shaded lighter at the top, as if lit by the sky.
Mesh Build(const std::vector<Piece>& pieces, Vector3 from, Vector3 to, float cell = 0.025f) {
    // Each piece is meshed by itself and then appended, so a piece keeps its own colour right up
    // to where it touches or enters another.
    Mesh all;
    for (const Piece& piece : pieces) {
        Mesh mesh = MakeMesh(piece.solid, from, to, cell);
        // The tolerance follows the cell size, so finely sampled models keep finer detail: 0.004
        // for the default cell of 0.025.
        mesh.Simplify(cell * 0.16f);
        // The blend depends only on the normal's height: 1 for a face that looks up, which keeps
        // the full colour, 0.6 for a vertical one and 0.2 for one that looks down. Red is thus
        // multiplied by 1, 0.88 and 0.76.
        for (Vertex& v : mesh.vertices)
            v.color = piece.color * Lerp(Color{0.7f, 0.68f, 0.78f, 1}, Color::White(), 0.6f + 0.4f * v.normal.y);
        all.Append(mesh);
    }
    return all;
}

// The position of the hinge, which is the origin of the lid's mesh.
constexpr Vector3 hinge{0, 0.34f, -0.22f};

// The inner box reaches from y 0.06 to 0.46 and the outer one only from 0 to 0.34, so cutting
// leaves a floor 0.06 thick and an open top.
Mesh MakeChest(Color wood, Color metal) {
    std::vector<Piece> pieces{
        {Cut(Box({0, 0.17f, 0}, {0.34f, 0.17f, 0.22f}, 0.02f), Box({0, 0.26f, 0}, {0.3f, 0.2f, 0.18f}, 0.01f)), wood}};
    // The metal bands are cut wider than the wood, at z 0.19 instead of 0.18, so their inner faces
    // stay hidden in the wall, while their outer faces stand 0.015 in front of it.
    for (const float x : {-0.24f, 0.24f})
        pieces.push_back(
            {Cut(Box({x, 0.17f, 0}, {0.03f, 0.175f, 0.235f}, 0.01f), Box({x, 0.26f, 0}, {0.1f, 0.22f, 0.19f}, 0.01f)),
             metal});
    return Build(pieces, {-0.4f, -0.05f, -0.3f}, {0.4f, 0.4f, 0.3f});
}

// The lid is modelled around its hinge, not around the middle of the chest: z runs from 0 at the
// back to 0.44 at the front, and y 0 is the rim of the chest.
Mesh MakeLid(Color wood, Color metal) {
    // A cylinder along x, of which the first box keeps the part above y 0 and the second the part
    // below 0.17, which flattens the top.
    const auto arch = [](float x, float half, float radius) { // half a barrel
        return Common(Common(Cone({x - 1, 0, 0.22f}, radius, {x + 1, 0, 0.22f}, radius),
                             Box({x, 0.25f, 0.22f}, {half, 0.25f, 0.5f}, 0.005f)),
                      Box({x, 0, 0.22f}, {half, 0.17f, 0.5f}, 0.005f));
    };
    // The last piece is the clasp. It reaches from y -0.04 to 0.08 and so hangs over the seam
    // between lid and chest.
    return Build({{arch(0, 0.34f, 0.22f), wood},
                  {arch(-0.24f, 0.03f, 0.235f), metal},
                  {arch(0.24f, 0.03f, 0.235f), metal},
                  {Box({0, 0.02f, 0.45f}, {0.05f, 0.06f, 0.025f}, 0.01f), metal}},
                 {-0.4f, -0.1f, -0.1f}, {0.4f, 0.3f, 0.55f});
}

// Makes a clip of half a second that turns the node with index lid around x, from one angle to the
// other in degrees. Nine keys follow the eased curve: for 0 to -105, the key at 0.25 seconds holds
// -52.5.
Clip TurnLid(const std::string& name, int lid, float from, float to) {
    Clip clip{name, false, {}, {{Track::Rotation, lid, {}}}};
    for (int i = 0; i <= 8; ++i) {
        const float part = static_cast<float>(i) / 8;
        const Quaternion q = Quaternion::Euler({from + (to - from) * SmoothStep(0, 1, part), 0, 0});
        clip.times.push_back(0.5f * part);
        // Values are stored flat, four numbers for each key, so 9 times go with 36 values.
        clip.tracks[0].values.insert(clip.tracks[0].values.end(), {q.x, q.y, q.z, q.w});
    }
    return clip;
}

void AddChest(Files& files, const std::string& name, Color wood, Color metal) {
    const std::string folder = "models/gimmick/" + name + "/";
    Model chest;
    // The lid hangs on the chest node and sits at the hinge, so that rotating the node alone opens
    // it. Its index, 1, is what the clips below refer to.
    chest.nodes = {{"Chest", -1, {}, 0}, {"Lid", 0, hinge, 1}};
    chest.meshes = {MakeChest(wood, metal), MakeLid(wood, metal)};
    chest.materials = {folder + "paint", folder + "paint"};
    for (Node& node : chest.nodes)
        node.layer = 13; // the layer of interactive objects, for the field's cameras
    files.Add(folder + "model.glb", chest.ToGlb());
    // The clip files carry only nodes and animation. The nodes must stay, because the track refers
    // to them by index, but their mesh numbers have to go together with the meshes.
    chest.meshes.clear();
    for (Node& node : chest.nodes)
        node.mesh = -1;
    // A negative angle lifts the front edge. At -105 degrees the lid leans 15 degrees beyond
    // upright.
    constexpr float open = -105;
    for (const Clip& clip : {TurnLid("open", 1, 0, open), TurnLid("close", 1, open, 0)}) {
        chest.clips = {clip};
        files.Add(folder + clip.name + ".glb", chest.ToGlb());
    }
    // The clips are named here without their extension and must match the files open.glb and
    // close.glb added above.
    const std::string text = R"({"template": ")" + folder + R"(model.glb", "components": [{"type": "ClipPlayer",
        "clips": [")" + folder +
                             R"(open", ")" + folder + R"(close"]}]})",
                      material = R"({"shader": "Lit"})";
    // Must sort first in its folder: the client loads the first file in alphabetical order.
    files.Add(folder + "chest.template", {text.begin(), text.end()});
    files.Add(folder + "paint.material", {material.begin(), material.end()});
}

// Adds a static object, optionally with a glowing point.
void AddStanding(Files& files, const std::string& name, Mesh mesh, const Vector3* glow = nullptr) {
    // Returns the middle between the lowest and highest vertex on one axis. The mesh must have at
    // least one vertex, since minmax needs a range that is not empty.
    const auto getMiddle = [&](float Vector3::*axis) {
        const auto [low, high] =
            std::ranges::minmax(mesh.vertices, {}, [=](const Vertex& v) { return v.position.*axis; });
        return (low.position.*axis + high.position.*axis) / 2;
    };
    // This has to be measured before the mesh is moved into the model below.
    const Vector3 middle{getMiddle(&Vector3::x), getMiddle(&Vector3::y), getMiddle(&Vector3::z)};
    const std::string folder = "models/gimmick/" + name + "/", paint = R"({"shader": "field/Solid"})";
    Model model; // "Hips" is the interaction point
    // There are two separate trees: the visible mesh under Base, and Hips under Root at the middle
    // of the mesh's bounds. The second number of each node is the index of its parent.
    model.nodes = {{"Base", -1, {}}, {"Thing", 0, {}, 0}, {"Root", -1, {}}, {"Hips", 2, middle}};
    model.meshes = {MarkLow(std::move(mesh))};
    model.materials = {folder + "paint"};
    files.Add(folder + "model.glb", model.ToGlb());
    files.Add(folder + "paint.material", {paint.begin(), paint.end()});
    if (!glow)
        return;
    // The template wraps the model and adds a child at the glowing point. AddMoonlight supplies
    // the rest of that child's JSON object, which is closed right after it.
    const std::string text = R"({"template": ")" + folder + R"(model.glb", "children": [{"position": [)" +
                             std::to_string(glow->x) + "," + std::to_string(glow->y) + "," + std::to_string(glow->z) +
                             "], " + AddMoonlight(files, folder) + "}]}";
    // Must sort first in its folder: the client loads the first file in alphabetical order.
    files.Add(folder + "body.template", {text.begin(), text.end()});
}

const Color oak = FromHex(0x9C6A42), darkOak = FromHex(0x6E4A30), stone = FromHex(0xA8A29C), moss = FromHex(0x7E9A5E),
            iron = FromHex(0x4A4A56), paper = FromHex(0xF7EEDC), moonlight = FromHex(0xCFE8FF);

// The two boards are shifted to opposite sides: the upper one spans x -0.2 to 0.4, the lower one
// -0.38 to 0.18. Both lie against the front of the post.
Mesh MakeSign() {
    return Build({{Cone({0, -0.1f, 0}, 0.045f, {0, 1.12f, 0}, 0.035f), darkOak},
                  {Box({0.1f, 0.98f, 0.045f}, {0.3f, 0.075f, 0.018f}, 0.01f), oak},
                  {Box({-0.1f, 0.76f, 0.045f}, {0.28f, 0.07f, 0.018f}, 0.01f), oak}},
                 {-0.5f, -0.05f, -0.1f}, {0.5f, 1.25f, 0.12f}, 0.02f);
}

Mesh MakeBoard() {
    std::vector<Piece> pieces{
        {Mirror(Cone({0.62f, -0.1f, 0}, 0.055f, {0.62f, 1.42f, 0}, 0.05f)), darkOak},
        {Box({0, 0.95f, 0}, {0.6f, 0.36f, 0.025f}, 0.01f), oak},
        {Mirror(Strand({{{0.78f, 1.38f, 0}, 0.05f}, {{0, 1.62f, 0}, 0.05f}})), FromHex(0xB8434A)}};
    // The third number is half the width of a sheet of paper, not a depth. Half its height is 0.8
    // of that, and the fixed z puts it just in front of the board, whose face is at 0.025.
    for (const auto& [x, y, width] : {Vector3{-0.34f, 1.08f, 0.1f},
                                      {-0.08f, 0.95f, 0.12f},
                                      {0.2f, 1.1f, 0.09f},
                                      {0.4f, 0.9f, 0.1f},
                                      {-0.36f, 0.8f, 0.11f},
                                      {0.14f, 0.78f, 0.08f}})
        pieces.push_back({Box({x, y, 0.036f}, {width, width * 0.8f, 0.009f}, 0.003f), paper});
    return Build(pieces, {-0.9f, -0.05f, -0.1f}, {0.9f, 1.7f, 0.1f}, 0.018f);
}

// An old stone with an inscription, overgrown with moss.
Mesh MakeHomeStone() {
    const Solid body =
        Common(Ellipsoid({0, 0.45f, 0}, {0.36f, 0.78f, 0.24f}), Box({0, 0.5f, 0}, {0.4f, 0.7f, 0.17f}, 0.08f), 0.05f);
    const Solid mark = Join({Ring({0, 0, 0}, {0.11f, 0.11f}, 0.018f), Ellipsoid({0, 0, 0}, {0.04f, 0.04f, 0.04f})});
    // The mark is modelled lying flat. Swapping y and z stands it up, and the offsets move its
    // centre to height 0.78 and z 0.165, so that it sticks out of the front of the stone, which
    // ends at 0.17.
    const Solid upright = [=](Vector3 p) { return mark({p.x, p.z - 0.165f, p.y - 0.78f}); };
    return Build({{body, stone}, {Ellipsoid({0.02f, 0.02f, 0.02f}, {0.44f, 0.16f, 0.34f}), moss}, {upright, moonlight}},
                 {-0.5f, -0.05f, -0.4f}, {0.5f, 1.3f, 0.4f}, 0.022f);
}

Mesh MakeWell() {
    // Very tall ellipsoids serve as nearly straight cylinders, which boxes cut to height. The
    // water is a disc of radius 0.55 in a hole of 0.52, so its edge disappears in the wall and
    // leaves no gap.
    std::vector<Piece> pieces{
        {Cut(Common(Ellipsoid({0, 0.3f, 0}, {0.72f, 3, 0.72f}), Box({0, 0.3f, 0}, {1, 0.32f, 1}, 0.04f)),
             Ellipsoid({0, 0.5f, 0}, {0.52f, 2, 0.52f}), 0.03f),
         stone},
        {Common(Ellipsoid({0, 0.2f, 0}, {0.55f, 3, 0.55f}), Box({0, 0.16f, 0}, {1, 0.03f, 1}, 0)), FromHex(0x3E7EA8)},
        {Mirror(Cone({0.6f, 0.5f, 0}, 0.05f, {0.6f, 1.62f, 0}, 0.045f)), darkOak},
        {Cone({-0.62f, 1.3f, 0}, 0.035f, {0.62f, 1.3f, 0}, 0.035f), oak},
        {Cone({0, 1.3f, 0}, 0.01f, {0, 0.95f, 0}, 0.01f), paper},
        {Cone({0, 0.93f, 0}, 0.09f, {0, 0.8f, 0}, 0.075f), oak}};
    // A gable roof as a function that is negative inside. Its middle layer is at y 2.02 on the
    // ridge and falls by 0.75 per unit of z, to about 1.56 at the eaves; the layer is 0.1 thick,
    // measured vertically.
    const Solid roof = [](Vector3 p) {
        return std::max(
            {std::abs(p.x) - 0.82f, std::abs(p.y - 2.02f + std::abs(p.z) * 0.75f) - 0.05f, std::abs(p.z) - 0.62f});
    };
    pieces.push_back({roof, FromHex(0xB8434A)});
    return Build(pieces, {-0.95f, -0.05f, -0.8f}, {0.95f, 2.15f, 0.8f}, 0.035f);
}

// Leaves a gap between the lower plate at y 1.21 and the cap at 1.45, which MakePierLamp fills
// with the glass.
Mesh MakeLamp() {
    std::vector<Piece> pieces{
        {Cone({0, -0.1f, 0}, 0.05f, {0, 1.5f, 0}, 0.035f), darkOak},
        {Strand({{{0, 1.48f, 0}, 0.025f}, {{0.14f, 1.62f, 0}, 0.022f}, {{0.28f, 1.56f, 0}, 0.018f}}), iron},
        {Cone({0.28f, 1.45f, 0}, 0.07f, {0.28f, 1.53f, 0}, 0.015f), iron},
        {Cone({0.28f, 1.21f, 0}, 0.05f, {0.28f, 1.2f, 0}, 0.05f), iron}};
    return Build(pieces, {-0.12f, -0.05f, -0.15f}, {0.45f, 1.7f, 0.15f}, 0.018f);
}

Mesh MakePierLamp(Color glass, float glow) {
    // The glass is built as a mesh of its own, so that the glow below reaches only its vertices
    // and not those of the post.
    Mesh lamp = MakeLamp(), light = Build({{Ellipsoid({0.28f, 1.34f, 0}, {0.095f, 0.12f, 0.095f}), glass}},
                                          {0.15f, 1.2f, -0.12f}, {0.4f, 1.48f, 0.12f}, 0.018f);
    for (Vertex& v : light.vertices)
        v.uv.y = glow;
    lamp.Append(light);
    return lamp;
}

// A bent stalk with three bells.
Mesh MakeMoonbell() {
    std::vector<Piece> pieces{{Strand({{{0, -0.03f, 0}, 0.012f},
                                       {{0.01f, 0.25f, 0}, 0.01f},
                                       {{0.08f, 0.42f, 0}, 0.008f},
                                       {{0.19f, 0.43f, 0}, 0.006f}}),
                               FromHex(0x5E9C58)},
                              {Mirror(Ellipsoid({0.08f, 0.06f, 0.01f}, {0.1f, 0.014f, 0.03f})), FromHex(0x6EAC5E)}};
    // Each point is the top of a bell. The cone widens downwards to a flat rim, and an ellipsoid
    // cut out from below makes the bell hollow.
    for (const Vector3 at : {Vector3{0.055f, 0.34f, 0.01f}, {0.12f, 0.375f, -0.01f}, {0.2f, 0.385f, 0}})
        pieces.push_back({Cut(Join({Cone(at, 0.022f, at - Vector3{0, 0.035f, 0}, 0.034f),
                                    Common(Ellipsoid(at - Vector3{0, 0.065f, 0}, {0.05f, 0.02f, 0.05f}),
                                           Box(at - Vector3{0, 0.055f, 0}, {0.1f, 0.01f, 0.1f}, 0))},
                                   0.015f),
                              Ellipsoid(at - Vector3{0, 0.075f, 0}, {0.034f, 0.03f, 0.034f})),
                          moonlight});
    // The stalk has a radius of at most 0.012, less than half the default cell, so this model
    // needs a much finer one.
    return Build(pieces, {-0.2f, -0.02f, -0.08f}, {0.3f, 0.5f, 0.08f}, 0.0085f);
}

} // namespace

void AddGimmicks(Files& files) {
    AddChest(files, "treasure_1", FromHex(0x9C6A42), FromHex(0x8E98A6));
    AddChest(files, "treasure_2", FromHex(0x5E7FB8), FromHex(0xD8DEE8));
    AddChest(files, "treasure_3", FromHex(0xB8434A), FromHex(0xF2C14E));
    AddStanding(files, "sign_1", MakeSign());
    AddStanding(files, "board_1", MakeBoard());
    AddStanding(files, "home_stone_1", MakeHomeStone());
    AddStanding(files, "well_1", MakeWell());
    // The lamp's point is the centre of the glass in MakePierLamp; both must be moved together.
    constexpr Vector3 lamp{0.28f, 1.34f, 0}, bells{0.13f, 0.32f, 0};
    AddStanding(files, "lamp_1", MakePierLamp(moonlight, 1), &lamp);
    AddStanding(files, "lamp_2", MakePierLamp(FromHex(0x4A5666), 0)); // unlit
    AddStanding(files, "moonbell_1", MakeMoonbell(), &bells);
    AddStanding(files, "boat_1", MakeBoat(FromHex(0x3E78C8))); // the fisherman's boat
}

} // namespace world

// The slot machine with its reels, lights and lever. It faces +z, so its left side is where x is greater.

#include "data/master/casino/MasterCasinoSlotData.h"
#include "data/rules/casino/SlotUtility.h"
#include "world/tables/Slots.h"
#include "world/things/Things.h"
#include "world/tools/Files.h"
#include "world/tools/Solid.h"
#include "world/ui/Marks.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <string>

namespace world {
namespace {

using Pattern = game::SlotUtility::Pattern;

// The window in front of the reels is tilted back. These are its centre, its normal, and its upward direction.
constexpr Vector3 windowMiddle{0, 1.354f, 0.379f}, outwards{0, 0.552f, 0.834f}, upwards{0, 0.834f, -0.552f};
// The front of the reels is `reelDepth` behind the window's centre, where the client shows lights on winning symbols.
constexpr float rowHeight = 0.1567f, reelWidth = 0.25f, reelStep = 0.265f, reelDepth = 0.012f;
// Multiply by this to get radians, divide by it to get degrees.
constexpr float degree = std::numbers::pi_v<float> / 180;

// The machine's texture, in pixels from the upper left corner: the symbols side by side, and the panels below them.
constexpr float sheetSize = 1024, cellSize = 128;
// The areas must not overlap. The buttons end at row 256, the prices at 688, and the emblem and
// the light at 960. The lowest 32 rows have to stay free for the strip of paper that PaintSheet
// adds there.
constexpr Rect buttonsPicture{0, 128, 1024, 128}, pricesPicture{0, 256, 1024, 432}, lampPicture{0, 704, 256, 128},
    emblemPicture{256, 704, 256, 256}, lightPicture{512, 704, 256, 256}, plainPicture{800, 720, 64, 64};

// Adds a quad with the area `picture` of the texture. `right` and `up` are half of its visible width and height.
void AddPicture(Mesh& mesh, Vector3 middle, Vector3 right, Vector3 up, Rect picture, Color color = Color::White()) {
    // Indices continue after the vertices that are already in the mesh, so several quads can be
    // added to the same one.
    const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
    // The corners run from the upper left one through the upper right and lower right to the lower
    // left. Pictures count rows from the top but texture coordinates from the bottom, hence the `1
    // -` for v. Since the machine is seen from +z with greater x on the left, callers pass a
    // `right` with negative x; the opposite sign makes a quad that faces backwards.
    for (const Vector2 at : {Vector2{-1, 1}, {1, 1}, {1, -1}, {-1, -1}})
        mesh.vertices.push_back({.position = middle + right * at.x + up * at.y,
                                 .normal = {0, 0, 1},
                                 .uv = {(picture.x + picture.width * (at.x + 1) / 2) / sheetSize,
                                        1 - (picture.y + picture.height * (1 - at.y) / 2) / sheetSize},
                                 .color = color});
    mesh.AddTriangle(first, first + 1, first + 2);
    mesh.AddTriangle(first, first + 2, first + 3);
}

// The reel's axis is at the origin. The first symbol is in the window when the reel is rotated by
// `CasinoSlotTypeA1WheelAngleOffset`.
Mesh MakeReel(const std::vector<std::uint8_t>& symbols, float radius) {
    constexpr int slices = 4; // of each symbol, to make it look round
    Mesh reel;
    // `first` is the angle at which the window looks out, about 33.5 degrees above the horizontal,
    // plus the client's offset.
    const float step = 360 / static_cast<float>(symbols.size()),
                first =
                    std::atan2(outwards.y, outwards.z) / degree + game::SlotUtility::CasinoSlotTypeA1WheelAngleOffset;
    for (std::size_t i = 0; i < symbols.size(); ++i)
        for (int slice = 0; slice < slices; ++slice) {
            // `low` and `high` are the slice's share of the symbol, counted from its lower edge.
            // Subtracting 0.5 centres the symbol on its angle: the four slices lie at -0.375,
            // -0.125, 0.125 and 0.375 of a step. The tangent gives flat tiles whose edges just
            // meet. With steps of 20 degrees, a slice covers 5 and its half height is tan(2.5°) *
            // radius.
            const float low = static_cast<float>(slice) / slices, high = low + 1.f / slices,
                        angle = first + step * (static_cast<float>(i) + (low + high) / 2 - 0.5f),
                        half = std::tan(step / slices / 2 * degree) * radius;
            // `up` is perpendicular to `out` and points towards greater angles, so the upper
            // slices of a symbol follow the lower ones.
            const Vector3 out{0, std::sin(angle * degree), std::cos(angle * degree)}, up{0, out.z, -out.y};
            // The number of the symbol selects its column in the texture. Slice 0 uses the lowest
            // quarter of the cell, rows 96 to 128.
            AddPicture(reel, out * radius, {-reelWidth / 2, 0, 0}, up * half,
                       {cellSize * static_cast<float>(symbols[i]), cellSize * (1 - high), cellSize, cellSize / slices});
        }
    return reel;
}

struct Piece {
    Solid solid;
    Color color;
};

// Turns each solid into a mesh of its own and bakes colour and shading into the vertices, because
// the material is unlit. Everything has to lie between `from` and `to`. A smaller `cell` shows
// finer details but costs more triangles.
Mesh BuildPieces(const std::vector<Piece>& pieces, Vector3 from, Vector3 to, Vector3 reelAxis, float cell) {
    Mesh all;
    for (const Piece& piece : pieces) {
        Mesh mesh = MakeMesh(piece.solid, from, to, cell);
        mesh.Simplify(cell * 0.12f);
        for (Vertex& v : mesh.vertices) {
            // Finds the walls of the hollow for the reels, which are painted almost black. The
            // limits of 0.42 and 0.535 are 0.01 more than the size of the hollow in MakeCabinet,
            // so that vertices on the walls are included. Change both places together.
            const bool isInside = std::abs(v.position.x) < 0.42f && Dot(v.position - windowMiddle, outwards) < -0.12f &&
                                  Length(Vector2{v.position.y - reelAxis.y, v.position.z - reelAxis.z}) < 0.535f;
            // The desk's tilted front is the plane 0.015 before the window's centre, so this must
            // match the value in MakeCabinet as well.
            const bool isFront =
                v.position.y < 1.7f && std::abs(Dot(v.position - windowMiddle, outwards) - 0.015f) < 0.008f;
            const Vector3 normal = isFront ? outwards : v.normal; // also at the edges, for a uniform colour
            // Surfaces facing up get a brightness of 0.84, those facing +z 0.78, and those facing
            // down 0.4.
            v.color = isInside ? FromHex(0x16121E)
                               : piece.color * (0.62f + 0.22f * normal.y + 0.16f * std::max(normal.z, 0.f));
            // The shade is meant for the colour alone, so the opacity is set back to 1.
            v.color.a = 1;
            // All vertices share the centre of the white area, 32 pixels from its borders.
            // Filtering can't mix in neighbouring pictures there, and the vertex colour remains
            // unchanged.
            v.uv = {(plainPicture.x + 32) / sheetSize, 1 - (plainPicture.y + 32) / sheetSize};
        }
        all.Append(mesh);
    }
    return all;
}

Mesh MakeCabinet(Vector3 reelAxis) {
    constexpr float halfWidth = 0.58f, windowWidth = 0.41f, windowHeight = 0.25f;
    // The greatest of the distances to several planes gives the space that is behind all of them:
    // a box with a tilted front.
    const Solid desk = [=](Vector3 p) {
        return std::max({std::abs(p.x) - halfWidth, Dot(p - windowMiddle, outwards) - 0.015f, -0.6f - p.z, p.y - 1.76f,
                         0.9f - p.y});
    };
    // `min` unites the cylinder around the reels with the shaft of the window, and `max` limits
    // both to the window's width. The shaft starts 0.2 behind the window and has no end towards
    // the viewer, so it breaks through the front.
    const Solid room = [=](Vector3 p) { // space for the reels, open at the window
        const Vector3 way = p - windowMiddle;
        const float reels = Length(Vector2{p.y - reelAxis.y, p.z - reelAxis.z}) - 0.525f,
                    window = std::max(std::abs(Dot(way, upwards)) - windowHeight, -0.2f - Dot(way, outwards));
        return std::max(std::abs(p.x) - windowWidth, std::min(reels, window));
    };
    // A point on the window's frame, raised 0.02 from the window's plane; `up` is measured along
    // the tilt.
    const auto frame = [&](float x, float up) {
        return windowMiddle + outwards * 0.02f + Vector3{x, 0, 0} + upwards * up;
    };
    // The hollow is cut after desk and base have been joined, because it may reach into both.
    std::vector<Piece> pieces{
        {Cut(Join({desk, Box({0, 0.47f, 0}, {halfWidth, 0.47f, 0.6f}, 0.04f)}, 0.02f), room), FromHex(0x4A3A86)},
        {Join({Box({0, 1.92f, -0.2f}, {halfWidth + 0.02f, 0.26f, 0.37f}, 0.05f),
               Box({0, 0.03f, 0}, {halfWidth + 0.03f, 0.05f, 0.63f}, 0.02f)}),
         FromHex(0x35295F)},
        {Box({0, 0.94f, 0.58f}, {halfWidth, 0.045f, 0.12f}, 0.03f), deepGold},
        {Cone({-0.56f, 1.1f, 0.22f}, 0.07f, {-0.62f, 1.1f, 0.22f}, 0.05f), deepGold},
        {Box({-0.365f, 0.98f, 0.63f}, {0.06f, 0.016f, 0.02f}, 0.004f), FromHex(0x2A2030)}};
    Mesh cabinet = BuildPieces(pieces, {-0.75f, -0.06f, -0.7f}, {0.75f, 2.25f, 0.78f}, reelAxis, 0.022f);
    // The frame is a strand with a radius of just 0.016, too thin for cells of 0.022. It therefore
    // gets finer cells within tighter limits. The first corner is repeated at the end to close the
    // rectangle.
    pieces = {{Strand({{frame(windowWidth, windowHeight), 0.016f},
                       {frame(-windowWidth, windowHeight), 0.016f},
                       {frame(-windowWidth, -windowHeight), 0.016f},
                       {frame(windowWidth, -windowHeight), 0.016f},
                       {frame(windowWidth, windowHeight), 0.016f}}),
               gold}};
    cabinet.Append(BuildPieces(pieces, {-0.45f, 1.08f, 0.2f}, {0.45f, 1.62f, 0.58f}, reelAxis, 0.0095f));
    // Two bars cover the gaps between the reels. The reels are 0.265 apart and 0.25 wide, which
    // leaves 0.015, and a bar is 0.016 wide.
    for (const float x : {-reelStep / 2, reelStep / 2})
        AddPicture(cabinet, windowMiddle + Vector3{x, 0, 0}, {-0.008f, 0, 0}, upwards * windowHeight, plainPicture,
                   deepGold);
    AddPicture(cabinet, {0, 0.5f, 0.612f}, {-0.26f, 0, 0}, {0, 0.26f, 0}, emblemPicture);
    return cabinet;
}

// The lever's foot is at the origin, so turning its node swings it about the foot. The axis far
// below, at y = -9, keeps BuildPieces from painting any part of it as the inside of the cabinet.
Mesh MakeLever() {
    return BuildPieces({{Cone({0, 0, 0}, 0.02f, {0, 0.3f, 0}, 0.016f), silver},
                        {Ellipsoid({0, 0.34f, 0}, {0.055f, 0.055f, 0.055f}), red}},
                       {-0.08f, -0.05f, -0.08f}, {0.08f, 0.42f, 0.08f}, {0, -9, 0}, 0.012f);
}

Mesh MakeFlat(Vector3 middle, Vector3 right, Vector3 up, Rect picture, Color color = Color::White()) {
    Mesh mesh;
    AddPicture(mesh, middle, right, up, picture, color);
    return mesh;
}

// Texture

Brush GetSymbol(Pattern pattern) {
    switch (pattern) {
        case Pattern::Replay: {
            // The ring is open on its right side, and the triangle at the gap points down, as the
            // head of a round arrow.
            const Shape arrows = Join({Cut(Ring(0.56f, 0.2f), Block({0.9f, 0}, {0.5f, 0.22f})),
                                       Polygon({{0.36f, 0.16f}, {0.9f, 0.16f}, {0.63f, -0.26f}})});
            return Icon(arrows, blue, 4);
        }
        case Pattern::Bell:
            // The clapper comes first, so that the bell covers its upper part.
            return Overlay({Icon(Disc({0, -0.62f}, 0.17f), deepGold, 3),
                            Icon(Join({Disc({0, 0.2f}, 0.42f), Block({0, -0.08f}, {0.42f, 0.3f}),
                                       Polygon({{-0.42f, -0.2f}, {0.42f, -0.2f}, {0.66f, -0.56f}, {-0.66f, -0.56f}}),
                                       Disc({0, 0.66f}, 0.1f)}),
                                 yellow, 4)});
        case Pattern::Cherry:
            return Overlay({Icon(Join({Line({-0.34f, -0.3f}, {0.14f, 0.72f}, 0.05f),
                                       Line({0.36f, -0.36f}, {0.14f, 0.72f}, 0.05f)}),
                                 green, 2),
                            Icon(Join({Disc({-0.34f, -0.34f}, 0.34f), Disc({0.38f, -0.42f}, 0.34f)}), red, 4),
                            Icon(Join({Disc({-0.44f, -0.22f}, 0.08f), Disc({0.28f, -0.3f}, 0.08f)}), cream, 0)});
        case Pattern::Mellon: {
            Shape stripes = Line({0, -0.66f}, {0, 0.66f}, 0.06f);
            // The outer stripes bend at the middle, from 0.204 at the ends to 0.34, which makes
            // the fruit look round.
            for (const float x : {-0.34f, 0.34f})
                stripes =
                    Join({stripes, Line({x * 0.6f, -0.6f}, {x, 0}, 0.05f), Line({x, 0}, {x * 0.6f, 0.6f}, 0.05f)});
            return Overlay({Icon(Disc({0, 0}, 0.74f), green, 4), Icon(stripes, FromHex(0x2E7A38), 0)});
        }
        case Pattern::Bar:
            // This is just the dark plate; PaintSymbol writes the word on it.
            return Icon(Block({0, 0}, {0.86f, 0.4f}, 0.12f), navy, 4);
        case Pattern::Bonus: // a seven
            return Icon(Join({Polygon({{-0.6f, 0.8f}, {0.62f, 0.8f}, {0.62f, 0.46f}, {-0.6f, 0.46f}}),
                              Polygon({{0.26f, 0.5f}, {0.62f, 0.5f}, {0.06f, -0.84f}, {-0.36f, -0.84f}})}),
                        red, 5);
        default:
            return Flat({0, 0, 0, 0});
    }
}

constexpr Pattern symbols[] = {Pattern::Replay, Pattern::Bell, Pattern::Cherry,
                               Pattern::Mellon, Pattern::Bar,  Pattern::Bonus};

const Color paper = FromHex(0xFFFCF2);

Brush OnPaper(Brush brush) { return Overlay({Flat(paper), std::move(brush)}); }

// The text's place and size are shares of `size`, so the same code serves the reels and the
// smaller symbols of the price list.
void PaintSymbol(Picture& sheet, Pattern pattern, float x, float y, float size) {
    PaintAreas(sheet, {{x, y, size, size, OnPaper(GetSymbol(pattern))}});
    if (pattern == Pattern::Bar)
        sheet.Write({x + size * 0.12f, y + size * 0.3f, size * 0.76f, size * 0.4f}, "BAR", size * 0.34f, {cream, gold});
}

// Paints the payouts of the symbols.
void PaintPrices(Picture& sheet) {
    struct Price {
        Pattern pattern;
        int count;
        std::string text;
    };
    const std::string games = " GAMES";
    // These texts are written by hand and don't follow from the game's rules. If the payouts
    // change, they have to be changed here too.
    const Price prices[] = {{Pattern::Bonus, 3, "8" + games}, {Pattern::Bar, 3, "4" + games},
                            {Pattern::Replay, 3, "FREE"},     {Pattern::Mellon, 3, "50"},
                            {Pattern::Bell, 3, "30"},         {Pattern::Cherry, 1, "20"}};
    constexpr float size = 92;
    PaintAreas(sheet, {{pricesPicture.x, pricesPicture.y, pricesPicture.width, pricesPicture.height,
                        Overlay({Flat(FromHex(0x221A44)), Panel(GetNavyPanel())})}});
    for (int i = 0; i < 6; ++i) {
        const Price& price = prices[i];
        // Three rows in each of two columns. The fifth price (i = 4) is in the second column and
        // second row, at x = 540 and y = 256 + 24 + 130 = 410.
        const float x = pricesPicture.x + (i < 3 ? 28.f : 540.f),
                    y = pricesPicture.y + 24 + 130 * static_cast<float>(i % 3);
        PaintAreas(sheet, {{x, y, size * 3 + 12, size + 8, Flat(paper)}});
        // The paper is three symbols wide even if fewer count, so the texts line up.
        for (int symbol = 0; symbol < price.count; ++symbol)
            PaintSymbol(sheet, price.pattern, x + 6 + size * static_cast<float>(symbol), y + 4, size);
        sheet.Write({x + size * 3 + 20, y + 14, 160, 72}, price.text, 56, {cream, gold, navy, 3});
    }
}

// Paints a button for the lever, and one for each reel.
void PaintButtons(Picture& sheet) {
    const Rect area = buttonsPicture;
    PaintAreas(sheet, {{area.x, area.y, area.width, area.height, Flat(paper)},
                       {area.x + 40, area.y + 14, 100, 100,
                        Overlay({Flat(paper), Icon(Line({0, -0.7f}, {0, 0.3f}, 0.12f), silver, 3),
                                 Icon(Disc({0, 0.5f}, 0.34f), red, 4),
                                 Icon(Block({0, -0.8f}, {0.5f, 0.12f}, 0.05f), deepGold, 3)})}});
    sheet.Write({area.x + 140, area.y + 32, 150, 64}, "TAP!", 56, {red, red, cream, 2});
    // The buttons start at x = 380, 590 and 800, each with an arrow in the space to its left.
    for (int i = 0; i < 3; ++i) {
        const float x = area.x + 380 + 210 * static_cast<float>(i);
        PaintAreas(sheet, {{x - 76, area.y + 34, 60, 60,
                            OnPaper(Icon(Polygon({{-0.5f, 0.7f}, {0.6f, 0}, {-0.5f, -0.7f}}), gold, 2))},
                           {x, area.y + 10, 108, 108, OnPaper(Badge(blue, Disc({0, 0}, 0.01f)))}});
        sheet.Write({x + 10, area.y + 34, 88, 60}, "STOP", 34, {cream, cream, navy, 2});
    }
}

std::vector<std::uint8_t> PaintSheet() {
    Picture sheet(static_cast<int>(sheetSize), static_cast<int>(sheetSize));
    // The texture repeats: without paper at its lower edge, a dark line would show above each symbol.
    PaintAreas(sheet,
               {{0, 0, sheetSize, cellSize, Flat(paper)},
                {0, sheetSize - cellSize / 4, sheetSize, cellSize / 4, Flat(paper)},
                {plainPicture.x, plainPicture.y, plainPicture.width, plainPicture.height, Flat(Color::White())}});
    // The column comes from the pattern's value, not from its place in the list, because MakeReel
    // looks it up by the same number. The sheet has 1024 / 128 = 8 columns, so values must be
    // below 8. The margin of 10 pixels keeps symbols apart.
    for (const Pattern pattern : symbols)
        PaintSymbol(sheet, pattern, cellSize * static_cast<float>(pattern) + 10, 10, cellSize - 20);
    PaintButtons(sheet);
    PaintPrices(sheet);
    PanelLook lamp = WithColors(GetCreamPanel(), FromHex(0xFFE27A), FromHex(0xFF8A4A));
    PaintAreas(
        sheet,
        {{lampPicture.x, lampPicture.y, lampPicture.width, lampPicture.height,
          Overlay({Flat(FromHex(0x221A44)), Panel(lamp)})},
         {emblemPicture.x, emblemPicture.y, emblemPicture.width, emblemPicture.height,
          Overlay({Flat(FromHex(0x3D3070)), Icon(Cut(Disc({0, 0}, 0.84f), Disc({0.36f, 0.2f}, 0.7f)), gold, 5),
                   Icon(Move(Star(5, 0.34f, 0.15f), {0.34f, 0.2f}), cream, 3)})},
         {lightPicture.x, lightPicture.y, lightPicture.width, lightPicture.height, [](Vector2 point, Vector2 half) {
              // Opaque in the centre and fully transparent from the inscribed circle outwards, so
              // the quad's square edges can't be seen.
              return Color{1, 0.9f, 0.55f, 1 - SmoothStep(0.1f, 1, Length(point) / half.x)};
          }}});
    sheet.Write({lampPicture.x + 16, lampPicture.y + 24, lampPicture.width - 32, 80}, "BONUS!", 62,
                {red, red, cream, 3});
    return sheet.ToPng();
}

void AddMaterial(Files& files, const std::string& folder, const char* name, const char* shader) {
    // The values go into the JSON without escaping, so they must not contain quotes or
    // backslashes. The texture is named without its extension.
    const std::string text =
        std::string(R"({"shader": ")") + shader + R"(", "properties": {"_MainTex": ")" + folder + R"(sheet"}})";
    files.Add(folder + name + ".material", {text.begin(), text.end()});
}

} // namespace

void AddSlotMachine(Files& files) {
    const std::string folder = std::string("models/gimmick/") + slotMachinePath + "/";
    const game::CasinoSlotWheelData wheels = GetSlotWheels();
    // Neighbouring symbols are `rowHeight` apart in a straight line, a chord of the reel's circle.
    // With 20 patterns the radius would be 0.0784 / sin(9°) = 0.501, which fits into the hollow of
    // 0.525 in MakeCabinet. A few more patterns would need a larger hollow.
    const float radius = rowHeight / 2 / std::sin(180 * degree / static_cast<float>(wheels.patternNum));
    const Vector3 axis = windowMiddle - outwards * (radius + reelDepth);
    const auto addAt = [&](Model& model, const char* name, int parent, Vector3 position, Mesh mesh,
                           const char* material) {
        // The node refers to the mesh by its index, so it is created before the mesh is added.
        // Meshes and materials grow together and share their indices; nodes don't, as one of them
        // has no mesh.
        Node node{name, parent, position, static_cast<int>(model.meshes.size())};
        node.castsShadows = false;
        model.nodes.push_back(node);
        model.meshes.push_back(std::move(mesh));
        model.materials.push_back(folder + material);
    };
    Model model;
    // The wheels in the data are numbered from left to right as the player sees them, and the left
    // is at +x.
    const auto addReel = [&](const char* name, std::size_t wheel, float x) {
        addAt(model, name, -1, axis + Vector3{x, 0, 0}, MakeReel(wheels.wheel[wheel], radius), "paint");
    };
    // The client identifies the reels by their order.
    addReel("WheelRight", 2, -reelStep);
    addReel("WheelLeft", 0, reelStep);
    addReel("WheelCenter", 1, 0);
    addAt(model, "Panel", -1, {},
          MakeFlat(windowMiddle + outwards * 0.02f - upwards * 0.355f, {-0.5f, 0, 0}, upwards * 0.066f, buttonsPicture),
          "paint");
    addAt(model, "Cabinet", -1, {}, MakeCabinet(axis), "paint");
    addAt(model, "Prices", -1, {}, MakeFlat({0, 1.835f, 0.176f}, {-0.4f, 0, 0}, {0, 0.165f, 0}, pricesPicture),
          "paint");
    addAt(model, "Lever", -1, {-0.66f, 1.1f, 0.22f}, MakeLever(), "paint");
    // Two quads lie back to back, 0.012 apart. The second one has the opposite `right`, so the
    // text is readable from behind too.
    Mesh lamp = MakeFlat({0, 0, 0.006f}, {-0.13f, 0, 0}, {0, 0.065f, 0}, lampPicture);
    AddPicture(lamp, {0, 0, -0.006f}, {0.13f, 0, 0}, {0, 0.065f, 0}, lampPicture);
    addAt(model, "BonusLamp", -1, windowMiddle + outwards * 0.06f + upwards * 0.33f, std::move(lamp), "paint");
    // The glow is 3.4 wide and stands inside the cabinet, so just the part beyond the cabinet's
    // outline shows from the front.
    addAt(model, "Glow", -1, {0, 1.3f, -0.35f}, MakeFlat({}, {-1.7f, 0, 0}, {0, 1.7f, 0}, lightPicture), "shine");
    model.nodes.push_back({"Lights", -1, {}});
    // The index has to be taken right after adding the parent, before its children follow.
    const int lights = static_cast<int>(model.nodes.size()) - 1;
    // The factor 0.62 instead of 0.5 lets each light reach 24% beyond the width and height of a
    // symbol.
    for (const float x : {reelStep, 0.f, -reelStep})
        addAt(model, "Light", lights, {x, 0, 0},
              MakeFlat(outwards * 0.01f, {-reelWidth * 0.62f, 0, 0}, upwards * (rowHeight * 0.62f), lightPicture),
              "shine");
    files.Add(folder + "model.glb", model.ToGlb());
    files.Add(folder + "sheet.png", PaintSheet());
    // These names must match the ones given to addAt, which stores them with the folder but
    // without an extension.
    AddMaterial(files, folder, "paint", "Unlit");
    AddMaterial(files, folder, "shine", "Unlit/Add");
}

} // namespace world

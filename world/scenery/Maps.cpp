/*
 * Turns each site into files: pictures of the map, waypoints, and a model with its textures and
 * materials. AddMaps builds a site's model once, draws the mini maps and treasure maps from it,
 * and hands it to AddLand, which writes a folder for each time of day. AddLandMaterials fills such
 * a folder; the textures are drawn on its first call and kept for all later ones. The ground,
 * surface and water patterns come from noise that repeats at the picture's edges, so they can be
 * tiled without seams.
 */
#include "world/scenery/Maps.h"

#include "engine/math/Noise.h"
#include "world/scenery/MiniMap.h"
#include "world/scenery/Waypoints.h"
#include "world/tables/Treasures.h"
#include "world/tools/Files.h"

#include <algorithm>
#include <cmath>
#include <string>
#include <string_view>

namespace world {
namespace {

// Tileable noise with the given number of waves.
float GetRepeatingNoise(Vector2 at, float waves, float seed) {
    const auto noise = [&](float x, float y) { return engine::PerlinNoise(x * waves + seed, y * waves + seed * 2); };
    // At x = 0 only the first sample counts and at x = 1 only the one taken at x - 1 = 0, so
    // opposite edges are equal. This holds only for coordinates from 0 to 1.
    return std::lerp(std::lerp(noise(at.x, at.y), noise(at.x - 1, at.y), at.x),
                     std::lerp(noise(at.x, at.y - 1), noise(at.x - 1, at.y - 1), at.x), at.y);
}

// Tileable Worley noise: returns the distances to the nearest and the second nearest point, with `cells` points along
// each side.
Vector2 GetCells(Vector2 at, int cells) {
    Vector2 nearest{9, 9};
    const Vector2 p = at * static_cast<float>(cells);
    for (int dz = -1; dz <= 1; ++dz)
        for (int dx = -1; dx <= 1; ++dx) {
            const int x = static_cast<int>(std::floor(p.x)) + dx, z = static_cast<int>(std::floor(p.y)) + dz;
            // Cells beyond the edge take the seed of the cell they wrap to: with 7 cells, -1
            // becomes 6 and 7 becomes 0. Adding cells first keeps the remainder from being
            // negative.
            Dice dice(Mix(static_cast<std::uint32_t>((x + cells) % cells * 57 + (z + cells) % cells * 131)));
            // The margin of 0.2 makes 3 by 3 cells enough for the nearest point: the point of the
            // own cell is at most 1.13 away, while points outside these cells are at least 1.2
            // away.
            const Vector2 point{static_cast<float>(x) + dice.Roll(0.2f, 0.8f),
                                static_cast<float>(z) + dice.Roll(0.2f, 0.8f)};
            const float distance = Length(p - point);
            if (distance < nearest.x)
                nearest = {distance, nearest.x};
            else
                nearest.y = std::min(nearest.y, distance);
        }
    return nearest;
}

std::vector<std::uint8_t> MakeGroundPicture() {
    Picture picture(256, 256);
    picture.Paint(
        {0, 0, 1, 1},
        [](Vector2 at) {
            const float fine = GetRepeatingNoise(at, 40, 3), soft = GetRepeatingNoise(at, 9, 8);
            // Brush strokes in similar directions.
            const float strokes =
                GetRepeatingNoise({at.x, at.y}, 46, 5) * 0.6f + GetRepeatingNoise({at.x, at.y}, 22, 15) * 0.4f;
            const float grass = 0.5f + (strokes - 0.5f) * 0.75f + (soft - 0.5f) * 0.25f;
            // The second distance minus the first is 0 on the border between two cells, which
            // draws the joints of the paving.
            const Vector2 pebble = GetCells(at, 22), paving = GetCells(at, 7);
            const float earth = 0.47f + (soft - 0.5f) * 0.2f + (fine - 0.5f) * 0.12f +
                                0.04f * SmoothStep(0.34f, 0.2f, pebble.x) * SmoothStep(0.45f, 0.6f, soft);
            const float stone =
                std::lerp(0.3f, 0.52f + (fine - 0.5f) * 0.12f, SmoothStep(0.02f, 0.13f, paving.y - paving.x)) +
                0.05f * SmoothStep(0.5f, 0.1f, paving.x);
            // Three greyscale patterns share one picture, one in each colour channel.
            return Color{grass, earth, stone, 1};
        },
        1);
    return picture.ToPng();
}

// Returns the brightness of overlapping leaves, lit from above; tileable.
float GetLeaves(Vector2 at) {
    constexpr int cells = 13;
    const Vector2 p = at * static_cast<float>(cells);
    // The starting light is the shade in gaps that no leaf covers.
    float light = 0.32f, highest = 0;
    for (int dy = -1; dy <= 1; ++dy)
        for (int dx = -1; dx <= 1; ++dx) {
            const int x = static_cast<int>(std::floor(p.x)) + dx, y = static_cast<int>(std::floor(p.y)) + dy;
            Dice dice(Mix(static_cast<std::uint32_t>((x + cells) % cells * 71 + (y + cells) % cells * 193)));
            for (int leaf = 0; leaf < 3; ++leaf) {
                const Vector2 from =
                    p - Vector2{static_cast<float>(x) + dice.Roll(), static_cast<float>(y) + dice.Roll()};
                // All five numbers are rolled before a leaf can be skipped, so each pixel sees the
                // same leaves in a cell. A leaf reaches at most 0.66 of a cell, so looking one
                // cell around is enough.
                const float turn = dice.Roll(-1.1f, 1.1f), height = dice.Roll(0.1f, 1), size = dice.Roll(0.42f, 0.66f);
                const float along = (std::sin(turn) * from.x - std::cos(turn) * from.y) / size,
                            aside = (std::cos(turn) * from.x + std::sin(turn) * from.y) / size;
                // Negative inside the leaf. The half width is 0.55 in the middle, 0.41 halfway to
                // the tip and 0 at the tip.
                const float out = std::abs(aside) - 0.55f * (1 - along * along); // pointed at both ends
                // The highest leaf wins, whatever the order of the cells.
                if (std::abs(along) > 1 || out > 0 || height < highest)
                    continue;
                highest = height;
                light = (0.42f + 0.22f * height - 0.08f * along) * (0.88f + 0.12f * SmoothStep(0, -0.14f, out));
            }
        }
    return light;
}

// The patterns of surfaces: leaves (red), plaster (green) and bark (blue).
std::vector<std::uint8_t> MakeSurfacePicture() {
    Picture picture(256, 256);
    picture.Paint(
        {0, 0, 1, 1},
        [](Vector2 at) {
            const float soft = GetRepeatingNoise(at, 5, 3), fine = GetRepeatingNoise(at, 31, 11);
            const float plaster =
                0.51f + 0.08f * (soft - 0.5f) + 0.08f * (GetRepeatingNoise(at, 12, 21) - 0.5f) + 0.1f * (fine - 0.5f);
            // The 3 must stay a whole number, or the plates would not meet at the left and right
            // edges.
            const Vector2 plate = GetCells({at.x * 3, at.y}, 6); // the plates of bark are taller than wide
            const float bark = std::lerp(0.36f, 0.53f, SmoothStep(0, 0.3f, plate.y - plate.x)) + 0.12f * (soft - 0.5f) +
                               0.08f * (fine - 0.5f);
            return Color{GetLeaves(at), plaster, bark, 1};
        },
        2);
    return picture.ToPng();
}

std::vector<std::uint8_t> MakeWaterPicture() {
    Picture picture(128, 128);
    picture.Paint(
        {0, 0, 1, 1},
        [](Vector2 at) {
            // One step beyond the edge leaves the range that GetRepeatingNoise needs, so the point
            // is wrapped first.
            const auto height = [](Vector2 p) {
                return GetRepeatingNoise({p.x - std::floor(p.x), p.y - std::floor(p.y)}, 6, 2) +
                       0.5f * GetRepeatingNoise({p.x - std::floor(p.x), p.y - std::floor(p.y)}, 13, 4);
            };
            // One pixel of the picture, so it has to change with the picture's size.
            constexpr float step = 1 / 128.f;
            const float here = height(at);
            // Red and green hold the slopes, with 0.5 for level water: a rise of 0.05 per pixel
            // gives 0.7. Blue holds the height, with 0.4 to 1.1 stretched to 0 to 1.
            return Color{std::clamp(0.5f + (height(at + Vector2{step, 0}) - here) * 4, 0.f, 1.f),
                         std::clamp(0.5f + (height(at + Vector2{0, step}) - here) * 4, 0.f, 1.f),
                         std::clamp((here - 0.4f) / 0.7f, 0.f, 1.f), 1};
        },
        1);
    return picture.ToPng();
}

// The sky is a complete JSON object and the outside light only the numbers of a list, because both
// are pasted into material texts.
struct Time {
    std::string_view ending; // suffix of the map's name
    std::string_view sky;
    float glitter = 0;                           // of the sun or the moon on the water
    std::string_view outside = "1.2, 1.2, 1.25"; // the light outside a cave
};
constexpr Time times[] = {
    {"", "{}"},
    {"_eve",
     R"({"_Zenith": [0.36, 0.4, 0.66, 0], "_CloudShade": [0.72, 0.5, 0.6, 0.9], "_CloudLight": [1, 0.78, 0.58, 1],
        "_Glow": [1, 0.55, 0.25, 0.0022]})",
     0.45f, "1.15, 0.72, 0.5"},
    {"_night",
     R"({"_Zenith": [0.03, 0.06, 0.19, 0], "_CloudShade": [0.13, 0.17, 0.33, 0.6], "_CloudLight": [0.75, 0.8, 0.92, 1],
        "_Glow": [0.16, 0.2, 0.34, 0.0011], "_Stars": 1})",
     4, "0.14, 0.23, 0.38"}};

} // namespace

// The folder must end with a slash, because file names are appended directly.
void AddLandMaterials(Files& files, const std::string& folder, std::string_view sky, LandLight light, float glitter) {
    static const std::vector<std::uint8_t> ground = MakeGroundPicture(), water = MakeWaterPicture(),
                                           surfaces = MakeSurfacePicture(), glow = MakeGlow().ToPng(),
                                           puff = MakePuff().ToPng();
    files.Add(folder + "glow.png", glow);
    files.Add(folder + "puff.png", puff);
    const auto addText = [&](const char* file, std::string_view text) {
        files.Add(folder + file, {text.begin(), text.end()});
    };
    files.Add(folder + "patterns.png", ground);
    files.Add(folder + "surfaces.png", surfaces);
    files.Add(folder + "waves.png", water);
    addText("sky.material", R"({"shader": "field/Sky", "properties": )" + std::string(sky) + "}");
    // Crystals have another colour than lamps, and are lit at all times.
    const std::string lit = light == LandLight::Crystals
                                ? R"("_Lamp": [0.42, 0.78, 1, 1], "_Glow": [1.2, 1.2, 1.25, 0]}})"
                                : R"("_Outside": )" + std::to_string(light == LandLight::BehindWindows) + "}}";
    addText("solid.material", R"({"shader": "field/Solid", "properties": {"_MainTex": "surfaces", )" + lit);
    addText("grass.material", R"({"shader": "field/Grass", "properties": {)" + lit);
    addText("ground.material", R"({"shader": "field/Ground", "properties": {"_MainTex": "patterns", )" + lit);
    addText("light.material", R"({"shader": "Particle/Add", "properties": {"_MainTex": "glow"}})");
    addText("smoke.material", R"({"shader": "Particle", "properties": {"_MainTex": "puff"}})");
    addText("rays.material", R"({"shader": "field/Rays"})");
    addText("water.material", R"({"shader": "field/Water", "properties": {"_MainTex": "waves", "_Glitter": )" +
                                  std::to_string(glitter) + "}}");
}

void AddLand(Files& files, const std::string& name, const Model& land, const std::vector<std::uint8_t>& life,
             LandLight light) {
    for (const auto& [ending, sky, glitter, outside] : times) {
        const std::string folder = "models/map/" + name + std::string(ending) + "/";
        // A copy for each time, because the material names get the folder as a prefix, such as
        // models/map/village_eve/. Prefixing the land itself would pile up the folders.
        Model here = land;
        for (std::string& material : here.materials)
            material = folder + material;
        files.Add(folder + "land.glb", here.ToGlb());
        files.Add(folder + "life.glb", life);
        AddLandMaterials(files, folder, sky, light, glitter);
        if (light == LandLight::Crystals) {
            // The view out of the cave glows in the colour of the time of day, while the crystal
            // light stays the same.
            const std::string view = R"({"shader": "field/Solid", "properties": {"_Lamp": [0, 0, 0, 1], "_Glow": [)" +
                                     std::string(outside) + ", 0]}}";
            files.Add(folder + "view.material", {view.begin(), view.end()});
        }
    }
}

void AddMaps(Files& files) {
    // The name becomes part of folders and file names and is compared with the names below and in
    // the treasures, so it can't be changed in one place alone.
    const auto add = [&](const std::string& name, const Site& site, float highest,
                         const std::vector<Vector2>& road = {}, LandLight light = LandLight::Sky) {
        const Model land = site.MakeModel();
        const float half = site.GetHalfSize();
        // Covers the square from -half to half. It is drawn for all maps, because treasure maps
        // are made from it too.
        const Picture seen = MakeMiniMap(land, highest, half, {-half, -half, half * 2});
        const auto addMiniMap = [&](const std::string& picture, const Picture& miniMap) {
            files.Add("ui/" + picture + "/" + picture + ".png", miniMap.ToPng());
        };
        // Players can leave some maps by a button, some on foot, and others depending on why they are there.
        if (name != "cave" && name != "fairground")
            addMiniMap("mini_" + name, seen);
        // The cave and the fairground have only this version, the village and the orchard only the
        // one above, and the other maps both.
        if (name != "village" && name != "orchard")
            addMiniMap("mini_" + name + belowButton, MakeMiniMap(land, highest, half, mapBelowButton));
        for (const Treasure& treasure : treasures)
            if (name == treasure.mapName)
                files.Add("ui/108_minimap_" + std::to_string(treasure.id) + "/map.png",
                          MakeTreasureMap(seen, treasure.x, treasure.z).ToPng());
        AddLand(files, name, land, site.MakeLife().ToGlb(), light);
        if (!road.empty())
            AddWaypoints(files, name, site, road);
    };
    // Roads end before the gates, because characters who walk into a gate leave the map.
    add("village", MakeVillage(), 20, {{2, 22}, {2, 12}, {1.5f, 6}, {0, -2}, {0, -12}, {0, -20}, {0, -25}});
    add("meadow", MakeMeadow(), 20,
        {{0, 25}, {0, 20}, {-4, 10}, {-1, 0}, {3.2f, -5.4f}, {4, -9}, {4.8f, -12.6f}, {1, -19}, {0, -25}});
    add("forest", MakeForest(), 5, {{0, 25}, {0, 20}, {6, 11}, {2, 1}, {-6, -6}, {-4, -17}, {0, -25}});
    add("cave", MakeCave(), 2.2f, {{0, 25}, {0, 18}, {-3, 8}, {0, -2}, {0, -10}}, LandLight::Crystals);
    // Maps without a road get no waypoints.
    add("orchard", MakeOrchard(), 5);
    add("fairground", MakeFairground(), 5);
}

} // namespace world

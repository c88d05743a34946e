#pragma once

#include "world/tools/Dice.h"
#include "world/tools/Solid.h"

#include <cstdint>

namespace world {

class Files;

void AddScenery(Files& files); // a glade with trees, rocks, grass and a house: models/map/glade
void AddMaps(Files& files);    // the ground and landscape of maps: models/map and their variants
void AddRooms(Files& files);   // the shells of players' rooms, the landscape around them, and the sky

// Returns the ground's height. It is flat around the centre.
float GetGroundHeight(float x, float z);
float GetDistanceToPath(float x, float z);
constexpr Vector3 housePlace{7.4f, 0, -22};

// Patterns of surfaces, as uv.y of their vertices. Moving objects have none, as it would stay in its place.
struct Surface {
    static constexpr float leaves = -1, plaster = -2, bark = -3;
};

Picture MakeGlow(); // a spot of light, for particles
Picture MakePuff(); // a soft disc, for particles

Mesh MakeGround();
Mesh MakeSky();
Mesh MakeGrass();
Mesh MakeTrees();
Mesh MakeRocks();
void SetSurface(Mesh& mesh, float surface);
Solid Roughen(Solid solid, float depth, float size);
// Shades leaves: light at the top, dark and cool in creases and at the bottom.
void ColorLeaves(Mesh& mesh, const Solid& solid, float bottom, float top, Color dark, Color light);
// Adds leaves that stand out from the crown of a tree or a bush, so that its outline isn't smooth.
void AddSprays(Mesh& plant, int count, float size);
Mesh MakeRoundTree(std::uint32_t seed, Color dark = FromHex(0x2F6B3C), Color light = FromHex(0xB2D95E));
Mesh MakeAppleTree();
Mesh MakeFir();

// The size and colours of a house. `width` and `depth` are half of its width and depth, and `wall` is the height of its
// walls, all before `houseScale` adapts them to the size of the characters.
struct HouseStyle {
    float width = 1.9f, depth = 1.55f, wall = 1.85f;
    Color darkTile = FromHex(0xB84A38), lightTile = FromHex(0xE07A4C);
    Color plaster = FromHex(0xF7EBD0), beam = FromHex(0x80543A), door = FromHex(0x479A92);
    bool hasSideWindows = false;
};
constexpr float houseScale = 1.25f;
Mesh MakeHouse(const HouseStyle& style); // the front of the house faces z

Mesh MakeRock(Dice& dice);

} // namespace world

#pragma once

#include "world/tools/Dice.h"
#include "world/tools/Solid.h"

#include <cstdint>

namespace world {

class Files;

void AddScenery(Files& files); // a glade with trees, rocks, grass and a house: models/map/glade
void AddMaps(Files& files);    // what one walks on: models/map and their variants
void AddRooms(Files& files);   // the shells of players' rooms, what lies around them, and the sky above

// The lie of the land. Around the middle it is flat.
float GetGroundHeight(float x, float z);
float GetDistanceToPath(float x, float z);
constexpr Vector3 housePlace{7.4f, 0, -22};

Picture MakeGlow(); // soft lights and soft clouds, for particles
Picture MakePuff();

Mesh MakeGround();
Mesh MakeSky();
Mesh MakeGrass();
Mesh MakeTrees();
Mesh MakeRocks();
Solid Roughen(Solid solid, float depth, float size);
// Light at the top, dark and cool in the creases and below.
void ColorLeaves(Mesh& mesh, const Solid& solid, float bottom, float top, Color dark, Color light);
Mesh MakeRoundTree(std::uint32_t seed, Color dark = FromHex(0x2F6B3C), Color light = FromHex(0xB2D95E));
Mesh MakeAppleTree();
Mesh MakeFir();

// Half its width and depth, and how high its walls are, before it is scaled to the people.
struct HouseStyle {
    float width = 1.9f, depth = 1.55f, wall = 1.85f;
    Color darkTile = FromHex(0xB84A38), lightTile = FromHex(0xE07A4C);
    Color plaster = FromHex(0xF7EBD0), beam = FromHex(0x80543A), door = FromHex(0x479A92);
    bool hasSideWindows = false;
};
constexpr float houseScale = 1.25f;
Mesh MakeHouse(const HouseStyle& style); // its front looks along z

Mesh MakeRock(Dice& dice);

} // namespace world

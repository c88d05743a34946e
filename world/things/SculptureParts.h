#pragma once

#include "world/tools/Sculpture.h"
#include "world/ui/Marks.h"

#include <cstdint>
#include <functional>
#include <map>
#include <vector>

// Building blocks for the sculptures of items.
namespace world {

using SculptureMakers = std::map<std::int32_t, std::function<Sculpture()>>; // by item ID
const SculptureMakers& GetFoodMakers();
const SculptureMakers& GetFindMakers(); // found objects and crafting materials
const SculptureMakers& GetToolMakers(); // tools, and all items that the two functions above don't cover

inline const Color bone = FromHex(0xF4E8CC), bark = FromHex(0x8A5A38), wood = FromHex(0xC08A54),
                   straw = FromHex(0xE2B868), crust = FromHex(0xD98F3F), dough = FromHex(0xF6D79A),
                   steel = FromHex(0xC4D0DC), stone = FromHex(0x9AA2AC), leaf = FromHex(0x62AE48),
                   deepLeaf = FromHex(0x3E8A4A), berry = FromHex(0xD23A4A), cork = FromHex(0xB98552),
                   glass = FromHex(0xD6EEF4), night = FromHex(0x35407C), moon = FromHex(0xD8E6FF),
                   paper = FromHex(0xF8EBC8), milk = FromHex(0xFFFBF0), amber = FromHex(0xF0A030),
                   ink = FromHex(0x3A3A48), rose = FromHex(0xF29AB4), lakeBlue = FromHex(0x4C9CDC),
                   brass = FromHex(0xE6B44C), pottery = FromHex(0xE9DCC6);

Solid Moved(Solid solid, Vector3 by);
Solid Sized(Solid solid, float factor);
Solid Turned(Solid solid, Vector3 degrees);
// A surface of revolution. The outline consists of radius and height, from the bottom.
Solid Lathe(std::vector<Vector2> outline, float roundness = 0.02f);
// A flat shape facing the viewer.
Solid Plate(Shape shape, float halfThickness = 0.1f, float roundness = 0.04f);
Solid Ball(Vector3 at, float radius);
Solid Stick(Vector3 from, Vector3 to, float radius);
Sculpture operator+(Sculpture a, const Sculpture& b);
Sculpture Placed(Sculpture all, Vector3 by, float size = 1, Vector3 turn = {});
Lump Print(Shape shape, Color color, Vector2 at = {}, float size = 1, float height = 0.05f); // on a flat surface
Sculpture Star5(Color color, float thickness = 0.16f);
Sculpture Crescent(Color color);

} // namespace world

#pragma once

#include "world/tools/Picture.h"
#include "world/tools/Solid.h"

#include <vector>

namespace world {

// A part of a small object for icons: a solid with its colour. x is right, y up, and z towards the viewer. The object
// may have any size up to about 1 around the origin.
struct Lump {
    Solid solid;
    Color color;
    float gloss = 0.25f; // specular intensity, up to 1
};
using Sculpture = std::vector<Lump>;

// Renders the object scaled to fill the image, seen slightly from above and from the left, with a dark outline.
Picture DrawSculpture(const Sculpture& sculpture, int size);

} // namespace world

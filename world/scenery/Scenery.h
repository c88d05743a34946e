#pragma once

namespace world {

class Files;

void AddScenery(Files& files); // a meadow with trees, rocks, grass and a house: field/meadow.glb

} // namespace world

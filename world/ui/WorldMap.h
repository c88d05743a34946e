#pragma once

namespace world {

class Files;

void AddWorldMap(Files& files); // the painted land; its signs are a sheet

} // namespace world

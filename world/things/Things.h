#pragma once

namespace world {

class Files;

void AddEffects(Files& files);
void AddGimmicks(Files& files); // chests, and what else stands in the maps to be used

} // namespace world

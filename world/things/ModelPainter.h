#pragma once

#include "world/tools/Portrait.h"

#include <cstdint>
#include <string>

namespace game {
class MasterDatas;
struct ItemData;
} // namespace game

namespace world {

class Files;

// The colours that are dyed: skin, cloth, what is on it, and hair.
struct Dyes {
    Color first = Color::White(), second = Color::White(), third = Color::White(), fourth = Color::White();
};

// Draws what is made already for the world, as players wear and carry it.
class ModelPainter {
public:
    ModelPainter(const Files& files, const game::MasterDatas& tables);

    Mesh Read(const std::string& path) const; // below models; empty where there is none
    Color Paint(Vector2 uv, const Dyes& dyes) const;
    Portrait DrawEquipment(const game::ItemData& item) const;
    std::string GetModelFolder(const game::ItemData& equipment) const; // such as "models/equip/sword_1"

private:
    const Files& _files;
    const game::MasterDatas& _tables;
    const Picture _texture, _kinds;
};

// As large as it can be.
Portrait FrameMesh(const Mesh& mesh);

} // namespace world

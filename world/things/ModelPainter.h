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

// The dye colours: skin, cloth, its trimmings, and hair.
struct Dyes {
    Color first = Color::White(), second = Color::White(), third = Color::White(), fourth = Color::White();
};

// Renders equipment from its exported model files, with the dyes from the master tables.
class ModelPainter {
public:
    ModelPainter(const Files& files, const game::MasterDatas& tables);

    Mesh Read(const std::string& path) const; // path below models; empty if it doesn't exist
    Color Paint(Vector2 uv, const Dyes& dyes) const;
    Portrait DrawEquipment(const game::ItemData& item) const;
    std::string GetModelFolder(const game::ItemData& equipment) const; // such as "models/equip/sword_1"

private:
    const Files& _files;
    const game::MasterDatas& _tables;
    const Picture _texture, _kinds;
};

// Returns a view in which the mesh fills the image.
Portrait FrameMesh(const Mesh& mesh);

} // namespace world

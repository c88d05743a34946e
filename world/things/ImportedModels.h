#pragma once

#include "engine/math/Matrix.h"
#include "world/tools/Picture.h"

#include <string>
#include <string_view>

namespace world {

class Files;

// Renders imported models from world/maps with the engine, so that their icons look as in the client.
class ImportedModels {
public:
    explicit ImportedModels(const Files& files) : _files(files) {}

    bool Has(std::string_view folder) const; // such as "models/equip/sword_1"
    // Returns an image of the model from the front, after the given rotation, scaled to fill it. Throws
    // std::runtime_error if nothing is visible.
    Picture Draw(const std::string& folder, engine::Quaternion turn, int size) const;

private:
    const Files& _files;
};

} // namespace world

#pragma once

#include "engine/math/Matrix.h"
#include "world/tools/Picture.h"

#include <string>
#include <string_view>

namespace world {

class Files;

// The models from world/maps, which others have made. The engine draws them, so they look as they do in the game.
class BroughtModels {
public:
    explicit BroughtModels(const Files& files) : _files(files) {}

    bool Has(std::string_view folder) const; // such as "models/equip/sword_1"
    // As large as it can be, after that turn and from the front. Throws std::runtime_error when there is nothing to
    // see.
    Picture Draw(const std::string& folder, engine::Quaternion turn, int size) const;

private:
    const Files& _files;
};

} // namespace world

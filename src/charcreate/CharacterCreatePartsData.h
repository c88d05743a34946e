#pragma once

#include "charcreate/CharacterCreateModes.h"
#include "core/util/EnumArray.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace engine {
class Asset;
}

namespace game {

// A face, a hair or a garment that the models of character creation can wear. No hair has no files.
struct CharacterCreatePartsData {
    std::shared_ptr<engine::Asset> meshObj, texture, utilityTexture, emissiveTexture;
    std::int32_t mstId = 0;
};

// All that the models of one gender can wear and do.
struct CharacterCreateWardrobe {
    using Parts = std::vector<CharacterCreatePartsData>;

    Parts faces;
    EnumArray<CharacterCreateHairMode, Parts> hairs;
    Parts tops, bottoms;
    std::vector<std::string> animationNames;
    std::vector<std::shared_ptr<engine::Asset>> animations; // of these names
    std::vector<std::int32_t> animationGroups;              // to stand, and to answer a tap
};

} // namespace game

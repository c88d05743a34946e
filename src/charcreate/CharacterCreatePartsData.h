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

// A face, hair or garment available in character creation. The entry for no hair has no files.
struct CharacterCreatePartsData {
    std::shared_ptr<engine::Asset> meshObj, texture, utilityTexture, emissiveTexture;
    std::int32_t mstId = 0;
};

// All parts and animations for the models of one gender.
struct CharacterCreateWardrobe {
    using Parts = std::vector<CharacterCreatePartsData>;

    Parts faces;
    EnumArray<CharacterCreateHairMode, Parts> hairs;
    Parts tops, bottoms;
    std::vector<std::string> animationNames;
    std::vector<std::shared_ptr<engine::Asset>> animations; // in the order of `animationNames`
    std::vector<std::int32_t> animationGroups;              // IDs: idle first, then the reaction to a tap
};

} // namespace game

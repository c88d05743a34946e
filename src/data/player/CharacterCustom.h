#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

namespace game {

class Model;
class MorphTarget;
class Shape;

// What all ways to customise a character share.
class CharacterCustom {
public:
    // That something isn't dyed: in models, and in what the server knows of a look.
    static constexpr engine::Color ColorsDefaultColor{1, 1, 1, 0};
    static constexpr engine::Color32 ServerDefaultSubColor{255, 255, 255, 1};

    // Properties of the characters' shaders. "_Colors" has nine places.
    static const std::int32_t ColorsId, ShadeAddColorId, UtilityTexId, EmissionMapId;
    static const std::int32_t DecalTextures0Id, DecalAreas0Id, DecalPositions0Id, DecalMatrixs0Id, DecalColors0Id;
    // The place for a sub colour, from 2 to 4; 0 for any other number.
    static std::int32_t GetColorNameId(std::int32_t index) { return index >= 2 && index <= 4 ? index : 0; }

    // Meshes have this before the names that the game gives.
    static constexpr std::string_view MorphPrefixName = "blendShape1.";
    // One for each name; a target that nothing has can be set all the same.
    static std::vector<MorphTarget> GetMorphTargets(std::span<const std::string_view> morphNames, const Shape* shape);
    static std::vector<MorphTarget> GetMorphTargets(std::span<const std::string_view> morphNames,
                                                    const Model& model); // in any of its meshes

    // A value from -100 to 100 by two morphs, one for each side of 0.
    static void SetMorphValue(MorphTarget& min, MorphTarget& max, std::int32_t value);
    static std::int8_t GetMorphValue(const MorphTarget& min, const MorphTarget& max);
};

} // namespace game

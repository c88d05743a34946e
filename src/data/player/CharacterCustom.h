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

// Shared constants and functions for customising characters.
class CharacterCustom {
public:
    // Colours that mean "not dyed": ColorsDefaultColor in models, ServerDefaultSubColor in messages to the server.
    static constexpr engine::Color ColorsDefaultColor{1, 1, 1, 0};
    static constexpr engine::Color32 ServerDefaultSubColor{255, 255, 255, 1};

    // IDs of the shader properties of characters. "_Colors" is an array of nine colours.
    static const std::int32_t ColorsId, ShadeAddColorId, UtilityTexId, EmissionMapId;
    static const std::int32_t DecalTextures0Id, DecalAreas0Id, DecalPositions0Id, DecalMatrixs0Id, DecalColors0Id;
    // Returns the index of a sub colour for the colour functions: 2 to 4 unchanged, 0 for any other index.
    static std::int32_t GetColorNameId(std::int32_t index) { return index >= 2 && index <= 4 ? index : 0; }

    // Prefix of morph target names in meshes.
    static constexpr std::string_view MorphPrefixName = "blendShape1.";
    // Returns one morph target per name. For names that don't exist in the shape, the targets have no effect.
    static std::vector<MorphTarget> GetMorphTargets(std::span<const std::string_view> morphNames, const Shape* shape);
    // Searches all meshes of the model.
    static std::vector<MorphTarget> GetMorphTargets(std::span<const std::string_view> morphNames, const Model& model);

    // Maps a value from -100 to 100 to two morph targets: `min` for negative values, `max` for positive ones.
    static void SetMorphValue(MorphTarget& min, MorphTarget& max, std::int32_t value);
    static std::int8_t GetMorphValue(const MorphTarget& min, const MorphTarget& max);
};

} // namespace game

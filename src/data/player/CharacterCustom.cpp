/*
 * Looks up shader property IDs and morph targets for character customisation. The model overload
 * of GetMorphTargets() calls the shape overload for each mesh and merges the results by position.
 * SetMorphValue() and GetMorphValue() then convert between one signed value and a pair of those
 * targets.
 */
#include "data/player/CharacterCustom.h"

#include "engine/graphics/Material.h"
#include "platform/model/Model.h"
#include "platform/model/Shape.h"

#include <algorithm>
#include <string>

namespace game {

// These lookups run during static initialisation, so static initialisers in other source files
// can't rely on the IDs.
const std::int32_t CharacterCustom::ColorsId = engine::GetPropertyId("_Colors");
const std::int32_t CharacterCustom::ShadeAddColorId = engine::GetPropertyId("_ShadeAddColor");
const std::int32_t CharacterCustom::UtilityTexId = engine::GetPropertyId("_UtilityTex");
const std::int32_t CharacterCustom::EmissionMapId = engine::GetPropertyId("_EmissionMap");
const std::int32_t CharacterCustom::DecalTextures0Id = engine::GetPropertyId("_DecalTex0");
const std::int32_t CharacterCustom::DecalAreas0Id = engine::GetPropertyId("_DecalArea0");
const std::int32_t CharacterCustom::DecalPositions0Id = engine::GetPropertyId("_DecalPos0");
const std::int32_t CharacterCustom::DecalMatrixs0Id = engine::GetPropertyId("_DecalMat0");
const std::int32_t CharacterCustom::DecalColors0Id = engine::GetPropertyId("_DecalColor0");

std::vector<MorphTarget> CharacterCustom::GetMorphTargets(std::span<const std::string_view> morphNames,
                                                          const Shape* shape) {
    std::vector<MorphTarget> targets;
    for (const std::string_view name : morphNames) {
        // The name "smile" is looked up as "blendShape1.smile". A null shape gives -1, so the
        // result still has one entry per name, in the same order.
        const std::int32_t index = shape ? shape->GetMorphIndex(std::string(MorphPrefixName).append(name)) : -1;
        targets.emplace_back(index < 0 ? nullptr : shape, index);
    }
    return targets;
}

std::vector<MorphTarget> CharacterCustom::GetMorphTargets(std::span<const std::string_view> morphNames,
                                                          const Model& model) {
    std::vector<MorphTarget> targets = GetMorphTargets(morphNames, nullptr);
    // A later mesh wins: if shapes 0 and 2 both have the morph, the target in shape 2 stays.
    for (std::int32_t i = 0; i < model.GetShapeCount(); ++i)
        std::ranges::transform(
            targets, GetMorphTargets(morphNames, &model.GetShape(i)), targets.begin(),
            [](const MorphTarget& old, const MorphTarget& found) { return found.IsValid() ? found : old; });
    return targets;
}

void CharacterCustom::SetMorphValue(MorphTarget& min, MorphTarget& max, std::int32_t value) {
    // Both weights are written, so a change of sign clears the other side: -30 gives 30 and 0.
    min.SetWeight(static_cast<float>(std::max(-value, 0)));
    max.SetWeight(static_cast<float>(std::max(value, 0)));
}

std::int8_t CharacterCustom::GetMorphValue(const MorphTarget& min, const MorphTarget& max) {
    return static_cast<std::int8_t>(static_cast<std::int32_t>(max.GetWeight() - min.GetWeight()));
}

} // namespace game

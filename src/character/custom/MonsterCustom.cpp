/*
 * Varies a monster's shape through four sliders, each backed by two morphs that the constructor
 * looks up once and the other methods find by index.
 */
#include "character/custom/MonsterCustom.h"

#include "character/model/ModelObject.h"
#include "data/player/CharacterCustom.h"
#include "platform/model/Shape.h"

#include <string_view>

namespace game {
namespace {

// The morph for negative values comes first in each pair, so index 1 uses entries 2 and 3, Cus_4
// and Cus_3.
constexpr std::string_view kIndividualMorphs[] = {"Cus_2", "Cus_1", "Cus_4", "Cus_3",
                                                  "Cus_6", "Cus_5", "Cus_8", "Cus_7"};

} // namespace

MonsterCustom::MonsterCustom(const ModelObject& modelObject)
    : _morphs(CharacterCustom::GetMorphTargets(kIndividualMorphs, modelObject.GetModel())) {}
// Defined here because destroying the vector needs the complete MorphTarget, which the header only
// declares.
MonsterCustom::~MonsterCustom() = default;

void MonsterCustom::SetIndividual(std::int32_t index, std::int32_t value) {
    CharacterCustom::SetMorphValue(_morphs[2 * index], _morphs[2 * index + 1], value);
}

std::int8_t MonsterCustom::GetIndividual(std::int32_t index) const {
    return CharacterCustom::GetMorphValue(_morphs[2 * index], _morphs[2 * index + 1]);
}

} // namespace game

/*
 * Loads the data into a temporary object and ignores the result, so only the loader itself runs.
 */
#include "character/custom/HumanBoneCustomData.h"

#include "Fuzz.h"

void Fuzz(std::span<const std::uint8_t> data) { game::HumanBoneCustomData().LoadBinary(data); }

/*
 * Keeps two transforms per object and picks one by gender: index 0 is for Male, index 1 for any
 * other value.
 */
#pragma once

#include "core/const/CharacterTypes.h"
#include "data/master/TableFile.h"
#include "engine/math/Vector.h"

#include <array>

namespace game {

// Transform of an object relative to its bone, for male and female bodies.
struct AvatarPlacementData {
    const engine::Vector3& GetOffset(GenderType gender) const { return offsets[gender != GenderType::Male]; }
    const engine::Vector3& GetRotation(GenderType gender) const { return rotations[gender != GenderType::Male]; }
    const engine::Vector3& GetScale(GenderType gender) const { return scales[gender != GenderType::Male]; }

    std::array<engine::Vector3, 2> offsets;
    std::array<engine::Vector3, 2> rotations; // in whole degrees
    // Scale 1 leaves the size unchanged, which matters for files without scales.
    std::array<engine::Vector3, 2> scales = {engine::Vector3{1, 1, 1}, engine::Vector3{1, 1, 1}};

protected:
    void SerializePlacement(TableFile& file, bool hasScales) {
        // Values are grouped by body, not by kind: offset, rotation and scale for index 0, then
        // the same for index 1.
        for (std::size_t i = 0; i < offsets.size(); ++i) {
            file.Vec3(offsets[i]);
            file.ShortVec3(rotations[i]);
            if (hasScales)
                file.Vec3(scales[i]);
        }
    }
};

} // namespace game

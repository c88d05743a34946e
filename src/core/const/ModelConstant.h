/*
 * Names the attachment points and the bones that model code looks up. Locators and physics bones
 * are given as text, but BoneNames holds enum values that become text through
 * GameConstant::EquipmentAreaBoneNames.
 */
#pragma once

#include "core/const/EquipmentTypes.h"

#include <array>
#include <string_view>

namespace game {

// Names of locators and bones that several models have.
struct ModelConstant {
    static constexpr std::string_view GlabellaLocatorName = "GlabellaLocator";
    static constexpr std::string_view GripLocatorName = "GripLocator";
    static constexpr std::string_view EffectLocatorName = "EffectLocator";
    static constexpr std::string_view BowStringBoneName = "gen";

    // "Physical" begins each of the other names, so compare whole names; a prefix test for it
    // would match them all.
    static constexpr std::array<std::string_view, 10> PhysicsBoneNames = {
        "PhysicalTop",       "PhysicalBottom",   "PhysicalHelm",    "PhysicalHair", "PhysicalHand",
        "PhysicalFrontHair", "PhysicalBackHair", "PhysicalAddHair", "Physical",     "PhysicalBreast",
    };

    // For example, MainWeapon is 19, and entry 19 of the name table is "Weapon".
    static constexpr std::array<EquipmentBoneType, 9> BoneNames = {
        EquipmentBoneType::Hips,   EquipmentBoneType::LeftFoot,    EquipmentBoneType::RightFoot,
        EquipmentBoneType::Spine1, EquipmentBoneType::LeftForeArm, EquipmentBoneType::RightForeArm,
        EquipmentBoneType::Head,   EquipmentBoneType::MainWeapon,  EquipmentBoneType::SubWeapon,
    };
};

} // namespace game

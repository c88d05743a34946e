#pragma once

#include "engine/scene/Transform.h"
#include "menus/casino/slot/SlotWheelCondition.h"

#include <cstdint>

namespace game {

class MasterCasinoSlotConfigData;
struct CasinoSlotWheelData;

// State shared by a machine and its commands.
struct SlotMachineContext {
    engine::Transform* GetWheelTransform(SlotUtility::SlotPartsTag wheel) const {
        return wheels[SlotWheelCondition::ToIndex(wheel)].Get();
    }

    const CasinoSlotWheelData& wheelData;
    const MasterCasinoSlotConfigData& configData;
    engine::Ref<engine::Transform> parent{}; // the whole machine; like its parts, null until Init
    engine::Ref<engine::Transform> lever{};
    std::array<engine::Ref<engine::Transform>, SlotUtility::WheelNum> wheels{}; // from the left
    SlotWheelCondition condition{};
    std::int32_t soundIdSE = 0; // the sound and music of a bonus that has just started or ended; 0 for none
    std::int32_t soundIdBGM = 0;
};

} // namespace game

#pragma once

#include <cstdint>

namespace game {

class MasterDatas;
struct EquipCoreData;
struct EquipSlotExpandToolData;
struct UniqueItemData;

// What fits into the slots of equipment, and what opens them. The game and its server go by the same rules.
class EquipSlotUtil {
public:
    // The first slot that the tool opens, or -1.
    static std::int32_t GetSlotExpandIndex(const UniqueItemData& equipment, const EquipSlotExpandToolData& tool,
                                           const MasterDatas& masterDatas);

    // Whether the slot has the core's colour, and so has the next one if the core needs two.
    static bool CanSetCore(const EquipCoreData& core, const UniqueItemData& equipment, std::int32_t slotIndex);
    // Whether the further slots that the core needs are open and empty.
    enum class EquipCoreResult { Fits = 0, HasAnotherCore = 1, NotOpened = 2 };
    static EquipCoreResult GetEquipCoreResult(const EquipCoreData& core, const UniqueItemData& equipment,
                                              std::int32_t slotIndex); // once CanSetCore is true
};

} // namespace game

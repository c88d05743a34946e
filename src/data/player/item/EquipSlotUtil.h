#pragma once

#include <cstdint>

namespace game {

class MasterDatas;
struct EquipCoreData;
struct EquipSlotExpandToolData;
struct UniqueItemData;

// Rules for inserting cores into equipment slots, and for opening slots. Shared by the client and the server.
class EquipSlotUtil {
public:
    // Returns the index of the first slot that the tool can open, or -1.
    static std::int32_t GetSlotExpandIndex(const UniqueItemData& equipment, const EquipSlotExpandToolData& tool,
                                           const MasterDatas& masterDatas);

    // Returns whether the slot matches the core's colour. If the core needs two slots, the next one must match as well.
    static bool CanSetCore(const EquipCoreData& core, const UniqueItemData& equipment, std::int32_t slotIndex);
    // The result of checking whether the additional slots that the core needs are open and empty.
    enum class EquipCoreResult { Fits = 0, HasAnotherCore = 1, NotOpened = 2 };
    // Only call this function if CanSetCore() has returned true.
    static EquipCoreResult GetEquipCoreResult(const EquipCoreData& core, const UniqueItemData& equipment,
                                              std::int32_t slotIndex);
};

} // namespace game

#pragma once

#include <cstdint>
#include <vector>

namespace game {

struct ComposeListEvent;
struct ComposeSlotPacket;

// A synthesis slot, which produces one item at a time.
struct ComposeSlot {
    void FromPacket(const ComposeSlotPacket& packet);

    std::int32_t recipeId = 0;       // 0 if the slot is free
    float remainingTime = 0;         // seconds
    std::int32_t finishedItemId = 0; // ID of the product
};

class ComposeSlotList {
public:
    void FromPacket(const ComposeListEvent& packet);
    bool Update(float frameTime); // `frameTime` in seconds; returns true once when an item is finished

    std::vector<ComposeSlot> composeSlotList;
    std::int32_t composeSlotNum = 0; // number of available slots; after a purchase, composeSlotList is updated later
    std::int32_t composeSlotMax = 0;
};

} // namespace game

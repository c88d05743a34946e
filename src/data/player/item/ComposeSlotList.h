#pragma once

#include <cstdint>
#include <vector>

namespace game {

struct ComposeListEvent;
struct ComposeSlotPacket;

// Makes one item at a time of others.
struct ComposeSlot {
    void FromPacket(const ComposeSlotPacket& packet);

    std::int32_t recipeId = 0;       // 0: idle
    float remainingTime = 0;         // seconds
    std::int32_t finishedItemId = 0; // the item that it makes
};

class ComposeSlotList {
public:
    void FromPacket(const ComposeListEvent& packet);
    bool Update(float frameTime); // in seconds; true in the one frame in which an item is finished

    std::vector<ComposeSlot> composeSlotList;
    std::int32_t composeSlotNum = 0; // that the player has; grows before the list does
    std::int32_t composeSlotMax = 0; // that there can be
};

} // namespace game

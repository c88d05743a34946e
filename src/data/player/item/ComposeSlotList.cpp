/*
 * Copies the server's synthesis slots and counts down their remaining time by the seconds passed
 * to Update(). FromPacket() replaces the whole list, so running timers start again from whole
 * minutes.
 */
#include "data/player/item/ComposeSlotList.h"

#include "net/message/item/ComposeMessages.h"

namespace game {

void ComposeSlot::FromPacket(const ComposeSlotPacket& packet) {
    recipeId = packet.recipeId;
    finishedItemId = packet.finishedItemId;
    remainingTime = static_cast<float>(packet.remainingTimeMinute) * 60;
    if (recipeId != 0)
        remainingTime += 1 / 60.f; // finished items get one more frame, so that Update() reports them, too
}

void ComposeSlotList::FromPacket(const ComposeListEvent& packet) {
    composeSlotList.assign(packet.slots.size(), {});
    for (std::size_t i = 0; i < packet.slots.size(); ++i)
        composeSlotList[i].FromPacket(packet.slots[i]);
    composeSlotNum = static_cast<std::int32_t>(packet.slots.size());
    composeSlotMax = packet.slotMax;
}

bool ComposeSlotList::Update(float frameTime) {
    bool isFinished = false;
    for (ComposeSlot& slot : composeSlotList)
        if (slot.remainingTime > 0) {
            // The time may end below zero. The condition above then skips the slot, so one finish
            // is reported by one call. Two slots that finish in the same call give a single true.
            slot.remainingTime -= frameTime;
            isFinished |= slot.remainingTime <= 0;
        }
    return isFinished;
}

} // namespace game

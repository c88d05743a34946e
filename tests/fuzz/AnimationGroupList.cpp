/*
 * Looks up one fixed group number in each accepted list, whether or not the list has that group.
 */
#include "platform/animation/AnimationGroupList.h"

#include "Fuzz.h"

void Fuzz(std::span<const std::uint8_t> data) {
    game::AnimationGroupList list;
    if (list.LoadBinary(data))
        list.GetGroup(1);
}

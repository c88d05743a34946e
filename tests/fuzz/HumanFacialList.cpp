/*
 * Looks up one fixed name in each accepted list, whether or not the list contains it.
 */
#include "character/custom/HumanFacialList.h"

#include "Fuzz.h"

void Fuzz(std::span<const std::uint8_t> data) {
    game::HumanFacialList list;
    if (list.LoadBinary(data))
        list.GetByName("warauS_e");
}

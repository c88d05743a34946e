/*
 * Loads the same data into four kinds of list through their common base. The results aren't
 * checked, but an exception from one list skips those after it.
 */
#include "cutscene/lve/LVELists.h"

#include "Fuzz.h"

void Fuzz(std::span<const std::uint8_t> data) {
    game::LVEPoseList poses;
    game::LVEAnimationList animations;
    game::LVEFacialList faces;
    game::LVEEmotionList emotions;
    for (game::LVEListBase* list : std::initializer_list<game::LVEListBase*>{&poses, &animations, &faces, &emotions})
        list->LoadBinary(data);
}

/*
 * Finds a stamp by binary search, so the records must be sorted.
 */
#include "data/master/MasterStampData.h"

#include <algorithm>

namespace game {

const StampData* MasterStampData::GetById(std::int32_t id) const {
    const auto found = std::ranges::lower_bound(records, id, {}, &StampData::id);
    // The search may stop at a higher ID.
    return found != records.end() && found->id == id ? &*found : nullptr;
}

} // namespace game

/*
 * Passes partner action rows through a version 1 table file.
 */
#include "data/master/partner/MasterPartnerActionData.h"

namespace game {

MasterPartnerActionData::MasterPartnerActionData() : MasterTable(1) {}

void PartnerActionData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Short(trigger);
    file.Byte(actionType);
    file.Int(actionId);
    file.Byte(flags);
    file.Short(probability);
    // Each condition is stored next to its value, and all three pairs are present in every row.
    for (std::size_t i = 0; i < ConditionMax; ++i) {
        file.Byte(conditions[i]);
        file.Int(values[i]);
    }
}

} // namespace game

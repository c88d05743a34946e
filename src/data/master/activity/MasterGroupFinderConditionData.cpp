/*
 * Transfers access conditions; the optional fields of an element depend on its type.
 */
#include "data/master/activity/MasterGroupFinderConditionData.h"

namespace game {

MasterGroupFinderConditionData::MasterGroupFinderConditionData() : MasterTable(1) {}

void GroupFinderConditionData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.ByteList(elems, [&](GroupFinderConditionElemData& elem) {
        file.Byte(elem.showConditionType);
        // The type comes first because it decides what follows: None has neither quest ID nor
        // sequence, QuestClear has the ID, QuestOffer has both.
        if (elem.showConditionType != GroupFinderContentShowConditionType::None)
            file.Int(elem.showConditionQuestId);
        if (elem.showConditionType == GroupFinderContentShowConditionType::QuestOffer)
            file.Byte(elem.showConditionQuestSequence);
        file.Int(elem.clearQuestId);
        file.Int(elem.minLevel);
        file.Int(elem.maxLevel);
    });
}

} // namespace game

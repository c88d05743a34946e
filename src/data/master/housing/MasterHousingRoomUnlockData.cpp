/*
 * Serializes purchases of room features and, after reading, indexes the features by category. The
 * index holds copies that point back to their purchase, so it must be cleared and rebuilt along
 * with the rows.
 */
#include "data/master/housing/MasterHousingRoomUnlockData.h"

namespace game {

MasterHousingRoomUnlockData::MasterHousingRoomUnlockData() : MasterTable(1) {}

void HousingRoomUnlockData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Int(unlockCost);
    file.IntList(unlockElems, [&](HousingRoomUnlockElem& elem) {
        file.Byte(elem.category);
        // The category is later used as an index into recordLists, which has 11 lists, so 11 or
        // more is rejected.
        if (elem.category >= HousingUnlockCategory::Max)
            throw OutOfRangeError();
        file.Int(elem.unlockDataValue);
    });
}

void MasterHousingRoomUnlockData::Unload() {
    MasterTable::Unload();
    recordLists = {};
}

void MasterHousingRoomUnlockData::Serialize(TableFile& file, std::int32_t version,
                                            std::vector<HousingRoomUnlockData>& rows) {
    MasterTable::Serialize(file, version, rows);
    if (!file.IsReading())
        return;
    recordLists = {};
    for (HousingRoomUnlockData& row : rows) // pointers to rows remain valid: the table takes over their memory
        for (HousingRoomUnlockElem& elem : row.unlockElems) {
            // Set before the copy below, so that the indexed element has the pointer too.
            elem.unlockData = &row;
            recordLists[static_cast<std::size_t>(elem.category)].push_back(elem);
        }
    for (auto& list : recordLists)
        std::ranges::stable_sort(list, {}, &HousingRoomUnlockElem::unlockDataValue);
}

} // namespace game

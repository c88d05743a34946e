#pragma once

#include "data/master/MasterTable.h"

#include <array>

namespace game {

enum class HousingUnlockCategory {
    Floor = 0,
    Wall = 1,
    Ceiling = 2,
    Landscape = 3,
    RoomGrade = 4,
    BGM = 5,
    RoomExpand = 6,
    ExpandGridY = 7,
    ExpandGridX = 8,
    ExpandMaxPossession = 9,
    RoomOpen = 10,
    Max = 11,
};

struct HousingRoomUnlockData;

struct HousingRoomUnlockElem {
    HousingUnlockCategory category{};
    std::int32_t unlockDataValue = 0; // the floor, grade, music or another value, depending on the category
    const HousingRoomUnlockData* unlockData = nullptr; // the purchase that includes this feature
};

// Room features that are bought together.
struct HousingRoomUnlockData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t unlockCost = 0; // price in housing coins; 0 or less: always unlocked
    std::vector<HousingRoomUnlockElem> unlockElems;
};

class MasterHousingRoomUnlockData : public MasterTable<HousingRoomUnlockData> {
public:
    MasterHousingRoomUnlockData();

    void Unload() override;

    const HousingRoomUnlockElem* GetByIdWithCategory(std::int32_t id, HousingUnlockCategory category) const {
        return FindRow(recordLists[static_cast<std::size_t>(category)], &HousingRoomUnlockElem::unlockDataValue, id);
    }

    // The features of each HousingUnlockCategory, by ascending unlockDataValue.
    std::array<std::vector<HousingRoomUnlockElem>, static_cast<std::size_t>(HousingUnlockCategory::Max)> recordLists;

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<HousingRoomUnlockData>& rows) override;
};

} // namespace game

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
    std::int32_t unlockDataValue = 0; // such as the floor, the grade or the music; the category says what
    const HousingRoomUnlockData* unlockData = nullptr; // the purchase that it comes with
};

// Things for rooms that are bought together.
struct HousingRoomUnlockData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t unlockCost = 0; // items; below 1 it is free, and everyone has it
    std::vector<HousingRoomUnlockElem> unlockElems;
};

class MasterHousingRoomUnlockData : public MasterTable<HousingRoomUnlockData> {
public:
    MasterHousingRoomUnlockData();

    void Unload() override;

    const HousingRoomUnlockElem* GetByIdWithCategory(std::int32_t id, HousingUnlockCategory category) const {
        return FindRow(recordLists[static_cast<std::size_t>(category)], &HousingRoomUnlockElem::unlockDataValue, id);
    }

    // What there is of each HousingUnlockCategory, by ascending value.
    std::array<std::vector<HousingRoomUnlockElem>, static_cast<std::size_t>(HousingUnlockCategory::Max)> recordLists;

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<HousingRoomUnlockData>& rows) override;
};

} // namespace game

#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

// A room grade or piece of music that players can select for a room. The ID is that of the grade or music.
struct HousingNpcuiChoiceData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Utf16(itemName);
        file.Int(unlockId);
        file.Utf16(description);
    }

    std::string itemName;
    std::int32_t unlockId = 0; // ID in MasterHousingRoomUnlockData
    std::string description;
};

class MasterHousingNpcuiChoiceData : public MasterTable<HousingNpcuiChoiceData> {
public:
    MasterHousingNpcuiChoiceData();
};

// An expansion stage of a house.
struct HousingNpcuiExpandData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        for (std::int32_t* value : {&id, &retainNum, &floorNum, &roomNum, &unlockId})
            file.Int(*value);
    }

    std::int32_t retainNum = 0; // number of rooms that the player can own
    std::int32_t floorNum = 0;
    std::int32_t roomNum = 0;  // number of rooms per floor
    std::int32_t unlockId = 0; // ID in MasterHousingRoomUnlockData
};

class MasterHousingNpcuiExpandData : public MasterTable<HousingNpcuiExpandData> {
public:
    MasterHousingNpcuiExpandData();
};

} // namespace game

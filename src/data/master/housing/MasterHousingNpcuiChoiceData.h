#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

// A grade or a piece of music that a room can have; the id is the grade's or the music's.
struct HousingNpcuiChoiceData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Utf16(itemName);
        file.Int(unlockId);
        file.Utf16(description);
    }

    std::string itemName;
    std::int32_t unlockId = 0; // of MasterHousingRoomUnlockData
    std::string description;
};

class MasterHousingNpcuiChoiceData : public MasterTable<HousingNpcuiChoiceData> {
public:
    MasterHousingNpcuiChoiceData();
};

// A stage to which a house can be expanded.
struct HousingNpcuiExpandData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        for (std::int32_t* value : {&id, &retainNum, &floorNum, &roomNum, &unlockId})
            file.Int(*value);
    }

    std::int32_t retainNum = 0; // how many rooms the player may have
    std::int32_t floorNum = 0;
    std::int32_t roomNum = 0;  // on each floor
    std::int32_t unlockId = 0; // of MasterHousingRoomUnlockData
};

class MasterHousingNpcuiExpandData : public MasterTable<HousingNpcuiExpandData> {
public:
    MasterHousingNpcuiExpandData();
};

} // namespace game

#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

// A stamp: a sticker for the chat.
struct StampData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Byte(category);
        file.Utf8(fileName);
        file.Utf16(command);
        file.Bool(lockFlag);
    }

    std::int32_t category = 0;
    std::string fileName;
    std::string command;   // chat command that sends the stamp
    bool lockFlag = false; // whether the stamp must be unlocked
};

class MasterStampData : public MasterTable<StampData> {
public:
    MasterStampData();
};

} // namespace game

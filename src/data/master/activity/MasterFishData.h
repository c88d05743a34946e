#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

struct FishData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Utf16(name);
        file.Utf16(explanation);
        file.Byte(rareRank);
        file.Int(baseSize);
        file.Int(minSize);
        file.Int(maxSize);
        file.Int(bookNo);
        file.Int(avatarId);
    }

    std::string name;
    std::string explanation;
    std::int32_t rareRank = 0;
    std::int32_t baseSize = 0; // the usual one
    std::int32_t minSize = 0;
    std::int32_t maxSize = 0;
    std::int32_t bookNo = 0;   // in the dictionary of fish
    std::int32_t avatarId = 0; // the model
};

class MasterFishData : public MasterTable<FishData> {
public:
    MasterFishData();
};

} // namespace game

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
    std::int32_t baseSize = 0; // usual size; all sizes are in millimetres
    std::int32_t minSize = 0;
    std::int32_t maxSize = 0;
    std::int32_t bookNo = 0;   // number in the fish dictionary
    std::int32_t avatarId = 0; // model ID
};

class MasterFishData : public MasterTable<FishData> {
public:
    MasterFishData();
};

} // namespace game

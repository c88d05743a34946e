#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

enum class JukeboxCategory {
    Normal = 1,
    Event = 2,
};

// A selectable piece of music.
struct JukeboxData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(cueId);
        file.Byte(category);
        file.Short(sortOrder);
        file.Byte(loopCount);
        file.Int(intervalId);
        file.Int(placeNameId);
        file.Utf16(usingScene);
        file.Utf16(condition);
        file.Utf16(titleName);
    }

    std::int32_t cueId = 0;
    JukeboxCategory category{};
    std::int32_t sortOrder = 0;
    std::int32_t loopCount = 0;
    std::int32_t intervalId = 0;  // interval in which the piece can be selected; 0: always
    std::int32_t placeNameId = 0; // name of the place where the piece is played; 0: usingScene applies
    std::string usingScene;
    std::string condition; // explains how to unlock the piece
    std::string titleName;
};

class MasterJukeboxData : public MasterTable<JukeboxData> {
public:
    MasterJukeboxData();
};

} // namespace game

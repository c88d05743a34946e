#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

// An answer that the player can give to a partner. The partner can quote it later.
struct AnswerData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Utf16(message);
    }

    std::string message;
};

class MasterAnswerData : public MasterTable<AnswerData> {
public:
    MasterAnswerData();
};

} // namespace game

#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

// A tip for the loading screen.
struct TipsData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Utf16(title);
        file.Utf16(tips);
    }

    std::string title;
    std::string tips;
};

class MasterTipsData : public MasterTable<TipsData> {
public:
    MasterTipsData();
};

} // namespace game

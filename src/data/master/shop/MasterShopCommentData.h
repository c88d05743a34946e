#pragma once

#include "data/master/MasterTable.h"
#include "data/master/Period.h"

#include <string>

namespace game {

// A line spoken by the clerk of the web shop. The ID is that of a category, whose lines are shown in rotation.
struct ShopCommentData : IdData, Period {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Utf16(comment);
        Period::Serialize(file);
    }

    std::string comment;
};

class MasterShopCommentData : public MasterTable<ShopCommentData> {
public:
    MasterShopCommentData();
};

} // namespace game

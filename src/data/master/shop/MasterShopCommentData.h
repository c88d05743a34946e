#pragma once

#include "data/master/MasterTable.h"
#include "data/master/Period.h"

#include <string>

namespace game {

// Something that the clerk of the web shop says. Those of a category, whose id this is, take turns.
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

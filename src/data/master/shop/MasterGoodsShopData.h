#pragma once

#include "data/master/MasterTable.h"
#include "data/master/Period.h"

#include <string>

namespace game {

enum class GoodsShopFlag {
    None = 0,
    NewIcon = 1,
};

// Changes how the shop's list displays a product. The ID is that of the product. Empty strings and 0 change nothing.
struct GoodsShopData : IdData, Period {
    void Serialize(TableFile& file, std::int32_t version);

    bool HasFlag(GoodsShopFlag flag) const { return (flags & static_cast<int>(flag)) == static_cast<int>(flag); }

    std::string name;
    std::string explanation;
    std::int32_t iconId = 0;
    std::int32_t informationId = 0; // ID of an explanatory page, or 0
    std::int32_t sortId = 0;
    std::int32_t flags = 0; // GoodsShopFlag
};

class MasterGoodsShopData : public MasterTable<GoodsShopData> {
public:
    MasterGoodsShopData();

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<GoodsShopData>& rows) override;
};

} // namespace game

#pragma once

#include "data/master/MasterTable.h"
#include "data/master/Period.h"

#include <string>

namespace game {

enum class EtherStoneShopMoneyCategory {
    KariGold = 1,
    Like = 2,
};

enum class EtherStoneShopFlag {
    None = 0,
    NewIcon = 1,
};

struct EtherStoneShopItemData {
    std::int32_t itemMstId = 0;
    std::int32_t quantity = 0;
};

// A product of the exchange shop, with its sales period.
struct EtherStoneShopData : IdData, Period {
    void Serialize(TableFile& file, std::int32_t version);

    bool HasFlag(EtherStoneShopFlag flag) const { return (flags & static_cast<int>(flag)) == static_cast<int>(flag); }

    std::string name;
    std::string explain;
    std::int32_t num = 0; // unused; `items` contains the quantities
    std::int32_t price = 0;
    std::int32_t iconId = 0;
    std::int32_t informationId = 0; // ID of an explanatory page, or 0
    EtherStoneShopMoneyCategory moneyCategory{};
    std::int32_t sortId = 0;
    std::int32_t flags = 0;  // EtherStoneShopFlag
    std::int32_t maxNum = 0; // maximum quantity per player; 0 or less: no limit
    std::vector<EtherStoneShopItemData> items;
};

class MasterEtherStoneShopData : public MasterTable<EtherStoneShopData> {
public:
    MasterEtherStoneShopData();
};

} // namespace game

#pragma once

#include "data/master/MasterTable.h"
#include "data/master/Period.h"

#include <string>

namespace game {

enum class ShopGachaFlag {
    None = 0,
    Free = 1,
    BuyLimit = 2,
    Discount = 4,
    NewIcon = 8,
};

// Changes how the shop's list displays a gacha. The ID is that of the gacha.
struct ShopGachaData : IdData, Period {
    void Serialize(TableFile& file, std::int32_t version);

    bool HasFlag(ShopGachaFlag flag) const { return (flags & static_cast<int>(flag)) == static_cast<int>(flag); }
    bool IsBuyLimit() const { return HasFlag(ShopGachaFlag::BuyLimit); }

    std::string name;
    std::int32_t bannerId = 0;
    std::int32_t informationId = 0; // ID of an explanatory page, or 0
    std::int32_t sortId = 0;
    std::int32_t flags = 0; // ShopGachaFlag
};

class MasterShopGachaData : public MasterTable<ShopGachaData> {
public:
    MasterShopGachaData();

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<ShopGachaData>& rows) override;
};

enum class TicketGachaFlag {
    None = 0,
    NewIcon = 1,
};

// A gacha that costs tickets.
struct TicketGachaData : IdData, Period {
    void Serialize(TableFile& file, std::int32_t version);

    bool HasFlag(TicketGachaFlag flag) const { return (flags & static_cast<int>(flag)) == static_cast<int>(flag); }

    std::string name;
    std::int32_t num = 0; // number of prizes per ticket
    std::int32_t gacha_icon_id = 0;
    std::int32_t informationId = 0; // ID of an explanatory page; 0: the page is at `url`
    std::int32_t sortId = 0;
    std::int32_t flags = 0; // TicketGachaFlag
    std::string url;        // only in old versions of the file
};

class MasterTicketGachaData : public MasterTable<TicketGachaData> {
public:
    MasterTicketGachaData();
};

} // namespace game

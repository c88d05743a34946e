#pragma once

#include "core/json/JsonValue.h"
#include "menus/webshop/gacha/GachaData.h"

#include <cstdint>
#include <map>
#include <memory>
#include <span>
#include <vector>

namespace game {

class MasterDatas;
class MasterShopGachaData;

// All gachas that the shop offers, parsed from the responses of the web service and the game server, and from the
// tickets in the bag:
//
//     list.AddStepUpGachaList(groups);            // then, for each of them
//     list.AddStepUpGachaDetail(detail, tables);
//     list.AddGachaList(gachas, tables);
//     list.AddTicketGachaList(tickets, gachasOfTheGameServer, masterDatas);
//     list.SetGachaDetail(detail);                // limits and discounts
//
// Values that are missing in a response, or have the wrong type, are read as 0 or empty.
class GachaDataList {
public:
    using Record = std::shared_ptr<GachaData>;

    void AddGachaList(const JsonArray& gachaList, const MasterShopGachaData& masterShopGachaData);
    void SetGachaDetail(const JsonObject& detail);
    void AddStepUpGachaList(const JsonArray& gachaList);
    void AddStepUpGachaDetail(const JsonObject& detail, const MasterShopGachaData& masterShopGachaData);
    // `tickets`: maps each gacha's ID to the item that pays for it; 0 if none is needed.
    void AddTicketGachaList(const std::map<std::int32_t, std::int32_t>& tickets, std::span<const GachaParam> gachaList,
                            const MasterDatas& masterDatas);

    // Returns null if not found.
    Record GetByGachaId(std::int32_t id) const;
    Record GetByGroupGachaId(std::int32_t id) const;
    Record GetByGameServerGachaId(std::int32_t id) const;

    void RemoveAllGameServerGacha();

    std::vector<Record> records;         // in display order
    std::vector<Record> stepUpGachaList; // step-up groups, whose gachas are requested separately
};

} // namespace game

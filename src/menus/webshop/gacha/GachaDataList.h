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

// All draws that the shop offers, from the replies of the web service, the game server and the tickets in the bag:
//
//     list.AddStepUpGachaList(groups);            // then, for each of them
//     list.AddStepUpGachaDetail(detail, tables);
//     list.AddGachaList(gachas, tables);
//     list.AddTicketGachaList(tickets, gachasOfTheGameServer, masterDatas);
//     list.SetGachaDetail(detail);                // limits and discounts
//
// Values that are missing in a reply, or have another type, are read as 0 or empty.
class GachaDataList {
public:
    using Record = std::shared_ptr<GachaData>;

    void AddGachaList(const JsonArray& gachaList, const MasterShopGachaData& masterShopGachaData);
    void SetGachaDetail(const JsonObject& detail);
    void AddStepUpGachaList(const JsonArray& gachaList);
    void AddStepUpGachaDetail(const JsonObject& detail, const MasterShopGachaData& masterShopGachaData);
    // `tickets` has the item that pays for each draw, by the draw's id; 0 if none is needed.
    void AddTicketGachaList(const std::map<std::int32_t, std::int32_t>& tickets, std::span<const GachaParam> gachaList,
                            const MasterDatas& masterDatas);

    // Null when there is none.
    Record GetByGachaId(std::int32_t id) const;
    Record GetByGroupGachaId(std::int32_t id) const;
    Record GetByGameServerGachaId(std::int32_t id) const;

    void RemoveAllGameServerGacha();

    std::vector<Record> records;         // in the order of the list
    std::vector<Record> stepUpGachaList; // announced groups of steps
};

} // namespace game

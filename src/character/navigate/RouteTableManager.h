#pragma once

#include "character/navigate/TableRequest.h"
#include "data/master/MasterTable.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

// A way from one map to the next. The id is that of the map it leaves.
struct RouteParameter : IdData {
    enum class ProcessType { Walk = 1, Boat = 2, AirShip = 4 };

    void Serialize(TableFile& file, std::int32_t version);

    ProcessType type = ProcessType::Walk;
    std::int32_t cost = 0;
    std::int32_t nextMapID = 0;
};

// Which map leads to which. It finds the ways that take several maps.
class RouteTableManager : public MasterTable<RouteParameter> {
public:
    RouteTableManager();

    bool LoadFile(const std::string& fileName); // false without a name
    void Finalization();                        // it is empty then

    // The cheapest way, with both ends. Empty when there is none, or while the table loads.
    std::vector<std::int32_t> GetRoute(std::int32_t beginMapID, std::int32_t endMapID);

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<RouteParameter>& rows) override;

    TableRequest _request;
};

} // namespace game

#pragma once

#include "character/navigate/TableRequest.h"
#include "data/master/MasterTable.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

// An exit from one map to another. The ID is that of the map that it leaves.
struct RouteParameter : IdData {
    enum class ProcessType { Walk = 1, Boat = 2, AirShip = 4 };

    void Serialize(TableFile& file, std::int32_t version);

    ProcessType type = ProcessType::Walk;
    std::int32_t cost = 0;
    std::int32_t nextMapID = 0;
};

// Table of the connections between maps. Finds routes across several maps.
class RouteTableManager : public MasterTable<RouteParameter> {
public:
    RouteTableManager();

    bool LoadFile(const std::string& fileName); // false if the name is empty
    void Finalization();                        // clears the table

    // Returns the cheapest route, including both ends. It is empty if there is none, or while the table is loading.
    std::vector<std::int32_t> GetRoute(std::int32_t beginMapID, std::int32_t endMapID);

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<RouteParameter>& rows) override;

    TableRequest _request;
};

} // namespace game

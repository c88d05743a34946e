#pragma once

#include "character/navigate/TableRequest.h"
#include "data/master/MasterTable.h"
#include "engine/math/Vector.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

struct WayPoint {
    engine::Vector3 position;
    std::vector<std::int32_t> child; // indices of the connected points
};

// The map's waypoint graph, which characters use to find routes around obstacles.
class WayPointManager : public MasterTable<WayPoint> {
public:
    WayPointManager();

    bool LoadFile(const std::string& fileName); // false if the name is empty
    bool IsLoading() const { return _request.IsLoading(); }
    void Finalization(); // clears the graph

    // Returns a route for a body of the given radius; its last point is `end`. It is empty if there is no route, or
    // while the waypoints are loading.
    std::vector<engine::Vector3> GetRoute(engine::Vector3 start, engine::Vector3 end, float bodySize);

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<WayPoint>& rows) override;
    std::int32_t FindNearest(engine::Vector3 position, float bodySize) const; // -1 if none is reachable

    TableRequest _request;
};

} // namespace game

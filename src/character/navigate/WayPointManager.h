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
    std::vector<std::int32_t> child; // places of the points that can be reached from there
};

// Points of the map between which characters can walk. They are how characters find ways around obstacles.
class WayPointManager : public MasterTable<WayPoint> {
public:
    WayPointManager();

    bool LoadFile(const std::string& fileName); // false without a name
    bool IsLoading() const { return _request.IsLoading(); }
    void Finalization(); // it is empty then

    // Points to walk through, the end as the last. Empty when it finds no way, or while the map's points load. Bodies
    // of that radius fit through.
    std::vector<engine::Vector3> GetRoute(engine::Vector3 start, engine::Vector3 end, float bodySize);

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<WayPoint>& rows) override;
    std::int32_t FindNearest(engine::Vector3 position, float bodySize) const; // -1 when none is in reach

    TableRequest _request;
};

} // namespace game

/*
 * Keeps the table of exits between maps and searches it for the cheapest route. LoadFile only
 * starts the request; the rows are filled in by the first GetRoute call after the file has
 * arrived.
 */
#include "character/navigate/RouteTableManager.h"

#include "character/navigate/GraphSearch.h"

namespace game {

void RouteParameter::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Byte(type);
    file.Byte(cost);
    file.Int(nextMapID);
}

RouteTableManager::RouteTableManager() : MasterTable(1) {}

void RouteTableManager::Serialize(TableFile& file, std::int32_t version, std::vector<RouteParameter>& rows) {
    MasterTable::Serialize(file, version, rows);
    // The sort is stable, so exits of the same map keep their order from the file.
    std::ranges::stable_sort(rows, {}, &RouteParameter::id); // the file isn't sorted
}

bool RouteTableManager::LoadFile(const std::string& fileName) {
    Finalization();
    if (fileName.empty())
        return false;
    _request.Start("system/route/" + fileName + ".bin");
    return true;
}

void RouteTableManager::Finalization() {
    Unload();
    _request.Cancel();
}

std::vector<std::int32_t> RouteTableManager::GetRoute(std::int32_t beginMapID, std::int32_t endMapID) {
    _request.Apply(*this);
    // Rows are stored under the map they leave, so a map without an exit of its own can't be
    // reached.
    const auto forEachNext = [this](std::int32_t mapID, auto go) {
        for (const RouteParameter& way : GetListById(mapID))
            if (GetById(way.nextMapID)) // skips maps that aren't in the table
                go(way.nextMapID, static_cast<float>(way.cost));
    };
    // Map IDs say nothing about distance, so the estimate is 0 and only costs decide. With costs 1
    // to 2 = 5, 2 to 3 = 1 and 1 to 3 = 7, the route from 1 to 3 is 1, 2, 3, at cost 6.
    return FindCheapestPath(beginMapID, endMapID, forEachNext, [](std::int32_t) { return 0.f; });
}

} // namespace game

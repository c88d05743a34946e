#pragma once

#include "engine/math/Vector.h"

#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace game {

class FieldResource;
class MapActionPoint;
enum class RareClass;

// Action points of one kind, in order of creation.
class MapActionPointList {
public:
    using Point = std::shared_ptr<MapActionPoint>;

    void Add(Point point) { _actionPointList.push_back(std::move(point)); }
    void RemoveById(std::int32_t id);
    void RemoveAll();
    Point GetById(std::int32_t id) const; // null if there is no such point
    const Point& GetByIndex(std::int32_t index) const { return _actionPointList[static_cast<std::size_t>(index)]; }
    std::int32_t GetCount() const { return static_cast<std::int32_t>(_actionPointList.size()); }
    void SetActiveAll(bool active); // false hides all models; true shows those of active points

private:
    std::vector<Point> _actionPointList;
};

// All action points of the current map. The field clears it whenever it removes the map's characters.
class MapActionPointManager {
public:
    using Point = std::shared_ptr<MapActionPoint>;
    struct Place {
        std::int32_t id = 0;
        engine::Vector3 position = {};
        float rotationY = 0; // degrees
        std::string name = {};
    };

    void Init(const FieldResource& fieldResource) { _fieldResource = &fieldResource; } // fieldResource: owns the models
    void Clear();
    void Destroy() { Clear(); }
    void SetActiveAll(bool active); // except furniture, which belongs to its room

    Point CreateHarvest(const Place& place, RareClass rareRank);
    void CreateHarvest(const Point& point);
    Point CreateTreasure(const Place& place, RareClass rareRank);
    Point CreateTreasureHunt(const Place& place, RareClass rareRank);
    Point CreateDropChest(const Place& place, RareClass rareRank);
    Point CreateActionEvent(const Place& place);
    Point CreateFishing(const Place& place, bool visible);
    Point CreateMiningEvent(const Place& place, bool visible);
    Point CreateActionGimmick(const Place& place); // without a model, since the furniture has one

    MapActionPointList harvests, treasures, treasureHunts, dropChests, actionEvents, fishings, miningEvents,
        actionGimmicks;

private:
    std::array<MapActionPointList*, 8> GetLists() {
        return {&harvests,     &treasures, &treasureHunts, &dropChests,
                &actionEvents, &fishings,  &miningEvents,  &actionGimmicks};
    }

    const FieldResource* _fieldResource = nullptr;
};

} // namespace game

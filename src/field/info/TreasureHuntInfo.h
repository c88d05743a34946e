#pragma once

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class MasterDatas;
class UserData;
struct FieldContext;
struct TreasureHuntMapData;
struct UniqueItemData;

// The treasure map that the player follows, which is an item of the bag, and those that the party has shared.
struct TreasureHuntInfo {
    bool IsTreasureMapActive() const { return currentTreasureMapId != 0 && currentTreasureMapItemId != 0; }
    bool IsSameTreasureMap(std::int32_t mapId) const { return currentTreasureMapId == mapId; }
    bool NeedsTreasureMapChange(std::int32_t itemId) const { // whether another item would be given up for this one
        return currentTreasureMapItemId != 0 && currentTreasureMapItemId != itemId;
    }
    // Null for none.
    const TreasureHuntMapData* FindTreasureHuntMapData(const MasterDatas& masterDatas) const;
    std::shared_ptr<UniqueItemData> FindTreasureHuntMapItem(const UserData& userData) const;

    // An item is reserved while the server is asked to use it; its answer names the map. 0 gives it up.
    void ReserveTreasureMapItem(std::int32_t itemId) { reservedTreasureMapItemId = itemId; }
    void ApplyTreasureMap(std::int32_t mapId) {
        SetTreasureMap(mapId, reservedTreasureMapItemId);
        reservedTreasureMapItemId = 0;
    }
    void SetTreasureMap(std::int32_t mapId, std::int32_t itemId) {
        currentTreasureMapId = mapId;
        currentTreasureMapItemId = itemId;
    }
    void Clear() { currentTreasureMapId = currentTreasureMapItemId = reservedTreasureMapItemId = 0; }

    void AddOtherTreasureMap(std::int32_t mapId) { otherTreasureMapIds.push_back(mapId); }
    bool HasOtherTreasureMapId() const { return !otherTreasureMapIds.empty(); }
    // Takes the oldest map out of the list, which mustn't be empty. Null for an unknown map.
    const TreasureHuntMapData* PopOtherTreasureMapData(const MasterDatas& masterDatas);

    // The treasure in the world, which is there as long as the player is on its map.
    void CreateTreasureHuntTriggers(const FieldContext& context) const;
    void TreasureHuntRefresh(const FieldContext& context) const;
    void RemoveTreasureHunt(const FieldContext& context) const;

    // Ids of treasure maps, and of the items that stand for them; 0 for none.
    std::int32_t currentTreasureMapId = 0, currentTreasureMapItemId = 0;
    std::int32_t reservedTreasureMapItemId = 0;
    std::vector<std::int32_t> otherTreasureMapIds;

private:
    const TreasureHuntMapData* FindTreasureOnMap(const FieldContext& context) const; // null for none
};

} // namespace game

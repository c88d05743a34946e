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

// The player's active treasure map, which is an item in the bag, and those shared by the party.
struct TreasureHuntInfo {
    bool IsTreasureMapActive() const { return currentTreasureMapId != 0 && currentTreasureMapItemId != 0; }
    bool IsSameTreasureMap(std::int32_t mapId) const { return currentTreasureMapId == mapId; }
    bool NeedsTreasureMapChange(std::int32_t itemId) const { // whether this item would replace another active one
        return currentTreasureMapItemId != 0 && currentTreasureMapItemId != itemId;
    }
    // Returns null if no treasure map is active.
    const TreasureHuntMapData* FindTreasureHuntMapData(const MasterDatas& masterDatas) const;
    std::shared_ptr<UniqueItemData> FindTreasureHuntMapItem(const UserData& userData) const;

    // Stores the item while the request to use it is pending; the response contains the map. 0 cancels it.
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
    // Removes the oldest map from the list, which mustn't be empty. Returns null for an unknown map.
    const TreasureHuntMapData* PopOtherTreasureMapData(const MasterDatas& masterDatas);

    // Creates the treasure and its trigger. Both exist while the player is on the treasure's map.
    void CreateTreasureHuntTriggers(const FieldContext& context) const;
    void TreasureHuntRefresh(const FieldContext& context) const;
    void RemoveTreasureHunt(const FieldContext& context) const;

    // IDs of treasure maps, and of their items; 0 for none.
    std::int32_t currentTreasureMapId = 0, currentTreasureMapItemId = 0;
    std::int32_t reservedTreasureMapItemId = 0;
    std::vector<std::int32_t> otherTreasureMapIds;

private:
    const TreasureHuntMapData* FindTreasureOnMap(const FieldContext& context) const; // null if there is none
};

} // namespace game

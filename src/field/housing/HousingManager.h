#pragma once

#include "field/housing/HousingData.h"
#include "net/message/activity/HousingMessages.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace game {

class Character;
class FieldMain;
class MasterDatas;
enum class EnterHouseRoomResult;
struct MapActionEventData;

enum class HousingMode { None = 0, Visit = 1, Edit = 2 };

// Manages the house that the player is in: its owner, the visible room, and the next one while the server is still
// sending it. The field requests the entry, and then calls these steps:
//
//   if (housing.CanApply()) // the whole room has arrived
//       housing.StartApply();
//   ...
//   housing.Apply(masterDatas); // once the map is loaded
//   ...                         // LoadUpdate once a frame, until housing.IsReady()
//   housing.InstantActivateRoom();
//   housing.SetEnterRoomPosition(player);
//   housing.CreateRoomGimmicks(field);
//
// Also stores how many blocks and pieces of furniture the player may place: a free number, a purchased number, and the
// limit for purchases.
//
// Source files: HousingManager.cpp, HousingGimmicks.cpp (interactive objects).
class HousingManager {
public:
    bool IsActive() const { return _active; } // the player is inside a house
    void SetActive(bool active) { _active = active; }
    bool IsVisitMode() const { return _active && _mode == HousingMode::Visit; }
    bool IsEditMode() const { return _active && _mode == HousingMode::Edit; }
    bool IsActiveHousingMap(std::int32_t mapId) const;
    bool IsHousingMap(std::int32_t mapId) const;
    bool CanChangeRoom() const { return _active || _mode != HousingMode::None; }
    HousingData& GetHousingData() { return _housingData; } // of the current room

    // These return false if the player can't enter a house now.
    bool StartHousingLogin(); // call this if the player was in a house at the last logout
    bool StartHousingVisit(std::int32_t ownerCharacterId);
    bool StartHousingEdit(std::int32_t ownerCharacterId);
    void EndHousing();
    void ClearMergeData() { _next.reset(); } // discards the received room data, which the server will send again

    void OnRecvTryEnterHouseRoomEvent(EnterHouseRoomResult result);
    void OnRecvEnterRoomEvent(const EnterRoomEvent& event);
    void OnRecvHousingRoomDividedTransEvent(const HousingRoomDividedTransEvent& event);
    bool CanApply() const { return _next && !_next->isPreApplied && _next->remainedDividedPacketCount <= 0; }
    void StartApply() { _next->isPreApplied = true; }
    void Apply(const MasterDatas& masterDatas); // builds the room
    void LoadUpdate();
    bool IsReady() const { return _isReady; }
    // The room isn't part of the map, so it stays visible when another map is shown temporarily: hide it then.
    void ShowRoom(bool shown) const;
    void InstantActivateRoom(); // drops the objects onto each other, starting with the lowest
    void SetEnterRoomPosition(Character& character) const; // at the portal through which the player has entered

    void CreateRoomGimmicks(FieldMain& field); // creates interactive objects and exits
    void DestroyRoomGimmicks(FieldMain& field);
    // Creates the interactive parts of a single block. `targetId` identifies everything that the field creates for it.
    void CreateBlockGimmick(const HousingBlock& block, std::int32_t targetId, FieldMain& field) const;
    void CreateBlockTrigger(const HousingBlock& block, std::int32_t targetId, FieldMain& field) const;
    static void DestroyBlockGimmick(const HousingBlock& block, std::int32_t targetId, FieldMain& field);
    static MapActionEventData CopyWithOffset(const MapActionEventData& row, engine::Vector3 offset, float angle);
    // Returns whether the end position of the action is obstructed.
    bool CheckActionEventCollision(const MapActionEventData& row, float bodySize) const;

    std::int32_t GetFreeBlockCount() const { return _freeBlockCount; }
    std::int32_t GetPaidBlockCount() const { return _paidBlockCount; }
    std::int32_t GetPaidBlockLimit() const { return _paidBlockLimit; }
    std::int32_t GetTotalBlockCount() const { return _freeBlockCount + _paidBlockCount; }
    void SetFreeBlockCount(std::int32_t count) { _freeBlockCount = count; }
    void SetPaidBlockCount(std::int32_t count) { _paidBlockCount = count; }
    void SetPaidBlockLimit(std::int32_t limit) { _paidBlockLimit = limit; }

    std::int32_t GetFreeFurnitureCount() const { return _freeFurnitureCount; }
    std::int32_t GetPaidFurnitureCount() const { return _paidFurnitureCount; }
    std::int32_t GetPaidFurnitureLimit() const { return _paidFurnitureLimit; }
    std::int32_t GetTotalFurnitureCount() const { return _freeFurnitureCount + _paidFurnitureCount; }
    void SetFreeFurnitureCount(std::int32_t count) { _freeFurnitureCount = count; }
    void SetPaidFurnitureCount(std::int32_t count) { _paidFurnitureCount = count; }
    void SetPaidFurnitureLimit(std::int32_t limit) { _paidFurnitureLimit = limit; }

private:
    // The destination room.
    struct NextRoom {
        EnterRoomEvent data;
        std::vector<HousingEditObjectParameter> objects;
        std::int32_t remainedDividedPacketCount = 0;
        bool isPreApplied = false;
    };

    bool Start(HousingMode mode, std::int32_t ownerCharacterId);
    void AddDefaultPortals(const MasterDatas& masterDatas);
    void CreateBlocks(const MasterDatas& masterDatas);
    void CalcEnterPosition();
    void CreateRoomTriggers(FieldMain& field);
    void CreatePortal(HousingBlock& block, std::int32_t nextRoomId, std::int32_t portalId, bool isWayOut,
                      FieldMain& field) const;

    bool _active = false, _isReady = false;
    HousingMode _mode = HousingMode::None;
    std::int32_t _ownerCharacterId = 0;
    HousingData _housingData;
    std::optional<NextRoom> _next;
    engine::Vector3 _enterRoomPosition;
    float _enterRoomRotationY = 0; // degrees
    std::int32_t _freeBlockCount = 2000, _paidBlockCount = 0, _paidBlockLimit = 0;
    std::int32_t _freeFurnitureCount = 100, _paidFurnitureCount = 0, _paidFurnitureLimit = 0;
};

} // namespace game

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

// The house that the player is in: whose it is, the room that is shown, and the next one while the server still tells
// of it. The field asks to be let in, and then leads it through these steps:
//
//     if (housing.CanApply()) // all of the room has come
//         housing.StartApply();
//     ...
//     housing.Apply(masterDatas); // once the map is there
//     ... // LoadUpdate once a frame, until housing.IsReady()
//     housing.InstantActivateRoom();
//     housing.SetEnterRoomPosition(player);
//     housing.CreateRoomGimmicks(field);
//
// It also knows how many blocks and pieces of furniture the player may place. Some are everybody's, others are bought,
// up to a limit.
//
// Its sources: this all, and what can be used in a room (HousingGimmicks.cpp).
class HousingManager {
public:
    bool IsActive() const { return _active; } // the player is inside a house
    void SetActive(bool active) { _active = active; }
    bool IsVisitMode() const { return _active && _mode == HousingMode::Visit; }
    bool IsEditMode() const { return _active && _mode == HousingMode::Edit; }
    bool IsActiveHousingMap(std::int32_t mapId) const;
    bool IsHousingMap(std::int32_t mapId) const;
    bool CanChangeRoom() const { return _active || _mode != HousingMode::None; }
    HousingData& GetHousingData() { return _housingData; } // of the room

    // These answer false when the player can't enter a house now.
    bool StartHousingLogin(); // the player was in a house when the game ended
    bool StartHousingVisit(std::int32_t ownerCharacterId);
    bool StartHousingEdit(std::int32_t ownerCharacterId);
    void EndHousing();
    void ClearMergeData() { _next.reset(); } // the server will tell of the next room anew

    void OnRecvTryEnterHouseRoomEvent(EnterHouseRoomResult result);
    void OnRecvEnterRoomEvent(const EnterRoomEvent& event);
    void OnRecvHousingRoomDividedTransEvent(const HousingRoomDividedTransEvent& event);
    bool CanApply() const { return _next && !_next->isPreApplied && _next->remainedDividedPacketCount <= 0; }
    void StartApply() { _next->isPreApplied = true; }
    void Apply(const MasterDatas& masterDatas); // builds the room
    void LoadUpdate();
    bool IsReady() const { return _isReady; }
    // The room belongs to no map, so it stays where it is when another one is shown for a while: hide it there.
    void ShowRoom(bool shown) const;
    void InstantActivateRoom();                            // lets things fall onto each other, from the lowest up
    void SetEnterRoomPosition(Character& character) const; // at the portal through which one comes

    void CreateRoomGimmicks(FieldMain& field); // what can be used, and the ways out
    void DestroyRoomGimmicks(FieldMain& field);
    // The same for a single block. The field knows what is made for it by `targetId`.
    void CreateBlockGimmick(const HousingBlock& block, std::int32_t targetId, FieldMain& field) const;
    void CreateBlockTrigger(const HousingBlock& block, std::int32_t targetId, FieldMain& field) const;
    static void DestroyBlockGimmick(const HousingBlock& block, std::int32_t targetId, FieldMain& field);
    static MapActionEventData CopyWithOffset(const MapActionEventData& row, engine::Vector3 offset, float angle);
    // Whether something is in the way where the action ends.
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
    // The room that the player goes to.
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

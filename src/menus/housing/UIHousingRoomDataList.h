#pragma once

#include "core/const/HousingTypes.h"

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace game {

struct HousingRoomsDataEvent;

struct HousingEditRoomData {
    bool IsEmpty() const { return RoomId == 0; }

    std::int32_t RoomId = 0; // 0 for an empty slot
    std::string RoomName;
    HousingRoomGrade RoomGrade = HousingRoomGrade::None;
    bool EntranceRoom = false; // where visitors enter
    std::int32_t CeilingTypeId = 0, FloorTypeId = 0, WallTypeId = 0, LandscapeTypeId = 0;
    std::int32_t EnterFlag = 0; // HousingEnterFlag bits
};

// A slot of the floor plan, with its room. `RoomParam` is empty if the slot has no room yet.
struct UIHousingRoomItemData {
    bool CanEntrance() const { return Floor == 1 && !RoomParam.EntranceRoom; }

    HousingEditRoomData RoomParam{};
    bool enabled = true;
    bool selected = false;
    std::int32_t Floor = 0;  // 1 is the ground floor
    std::int32_t Number = 0; // position on the floor, starting at 1
};

// The floor plan of the player's house: from the top floor down, and from left to right.
class UIHousingRoomDataList {
public:
    using CheckRoomData = std::function<bool(const UIHousingRoomItemData&)>;

    void InitDataList(std::int32_t roomNum, std::int32_t floorNum); // creates empty slots
    void UpdateDataList(const HousingRoomsDataEvent& event);        // only fills slots that are still empty

    UIHousingRoomItemData* GetRoomData(std::int32_t floor, std::int32_t number); // null if the slot doesn't exist
    UIHousingRoomItemData* GetEntrance(); // null if the house has no entrance room
    std::int32_t GetOwnedRoomNum() const;

    void SetDataListEnabledIf(const CheckRoomData& check);
    void SetDataListEnabled() {
        SetDataListEnabledIf([](const UIHousingRoomItemData&) { return true; });
    }
    // Enables the slots with which this room can be swapped. The entrance must stay on the ground floor.
    void SetDataListEnabledForRoomReplace(const UIHousingRoomItemData& room);

    std::vector<UIHousingRoomItemData> dataList;
};

} // namespace game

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

    std::int32_t RoomId = 0; // 0 while the place is empty
    std::string RoomName;
    HousingRoomGrade RoomGrade = HousingRoomGrade::None;
    bool EntranceRoom = false; // where visitors come in
    std::int32_t CeilingTypeId = 0, FloorTypeId = 0, WallTypeId = 0, LandscapeTypeId = 0;
    std::int32_t EnterFlag = 0; // HousingEnterFlag bits
};

// A place for a room.
struct UIHousingRoomItemData {
    bool CanEntrance() const { return Floor == 1 && !RoomParam.EntranceRoom; }

    HousingEditRoomData RoomParam{};
    bool enabled = true;
    bool selected = false;
    std::int32_t Floor = 0;  // 1 is the ground floor
    std::int32_t Number = 0; // on the floor, from 1
};

// The player's house as a plan: the top floor first, and each from the left to the right.
class UIHousingRoomDataList {
public:
    using CheckRoomData = std::function<bool(const UIHousingRoomItemData&)>;

    void InitDataList(std::int32_t roomNum, std::int32_t floorNum); // all places are empty then
    void UpdateDataList(const HousingRoomsDataEvent& event);        // doesn't change rooms that are there already

    UIHousingRoomItemData* GetRoomData(std::int32_t floor, std::int32_t number); // null for none
    UIHousingRoomItemData* GetEntrance();                                        // likewise
    std::int32_t GetOwnedRoomNum() const;

    void SetDataListEnabledIf(const CheckRoomData& check);
    void SetDataListEnabled() {
        SetDataListEnabledIf([](const UIHousingRoomItemData&) { return true; });
    }
    // Enables the places with which this room can be swapped, as the entrance has to stay on the ground floor.
    void SetDataListEnabledForRoomReplace(const UIHousingRoomItemData& room);

    std::vector<UIHousingRoomItemData> dataList;
};

} // namespace game

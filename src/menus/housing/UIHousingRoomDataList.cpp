/*
 * Keeps the floor plan as a flat vector of slots, which are found by floor and number in a linear
 * search. InitDataList has to run first, because UpdateDataList fills existing slots and adds
 * none; the enabling methods then mark the slots that can be chosen. The pointers handed out refer
 * to elements of the vector and become invalid when InitDataList rebuilds it.
 */
#include "menus/housing/UIHousingRoomDataList.h"

#include "net/message/activity/HousingMessages.h"

#include <algorithm>

namespace game {

void UIHousingRoomDataList::InitDataList(std::int32_t roomNum, std::int32_t floorNum) {
    dataList.clear();
    // With 2 floors of 3 rooms, the order of floor and number is 2-1, 2-2, 2-3, 1-1, 1-2, 1-3.
    for (std::int32_t floor = floorNum; floor > 0; --floor)
        for (std::int32_t number = 1; number <= roomNum; ++number)
            dataList.push_back({.Floor = floor, .Number = number});
}

// Rooms at a place outside the plan are skipped. An occupied slot keeps its data, so a changed
// room is taken over only if its slot was emptied before.
void UIHousingRoomDataList::UpdateDataList(const HousingRoomsDataEvent& event) {
    for (const HousingEditRoomParameter& room : event.roomParameter)
        if (UIHousingRoomItemData* const place = GetRoomData(room.Floor, room.Number);
            place && place->RoomParam.IsEmpty())
            place->RoomParam = {.RoomId = room.RoomId,
                                .RoomName = room.RoomName,
                                .RoomGrade = room.RoomGrade,
                                .EntranceRoom = room.EntranceRoom,
                                .CeilingTypeId = room.CeilingTypeId,
                                .FloorTypeId = room.FloorTypeId,
                                .WallTypeId = room.WallTypeId,
                                .LandscapeTypeId = room.LandscapeTypeId,
                                .EnterFlag = room.EnterFlag.value_or(0)};
}

UIHousingRoomItemData* UIHousingRoomDataList::GetRoomData(std::int32_t floor, std::int32_t number) {
    const auto found = std::ranges::find_if(
        dataList, [=](const UIHousingRoomItemData& room) { return room.Floor == floor && room.Number == number; });
    return found == dataList.end() ? nullptr : &*found;
}

UIHousingRoomItemData* UIHousingRoomDataList::GetEntrance() {
    const auto found =
        std::ranges::find_if(dataList, [](const UIHousingRoomItemData& room) { return room.RoomParam.EntranceRoom; });
    return found == dataList.end() ? nullptr : &*found;
}

std::int32_t UIHousingRoomDataList::GetOwnedRoomNum() const {
    return static_cast<std::int32_t>(
        std::ranges::count_if(dataList, [](const UIHousingRoomItemData& room) { return !room.RoomParam.IsEmpty(); }));
}

void UIHousingRoomDataList::SetDataListEnabledIf(const CheckRoomData& check) {
    for (UIHousingRoomItemData& room : dataList)
        room.enabled = check(room);
}

// `room` must be an element of dataList, since it is recognised by its address. Two empty slots
// can't be swapped. The entrance on floor 1 can move to other slots of floor 1, and an ordinary
// room on floor 2 can swap with any slot but the entrance.
void UIHousingRoomDataList::SetDataListEnabledForRoomReplace(const UIHousingRoomItemData& room) {
    const bool isEmpty = room.RoomParam.IsEmpty(), isUpstairs = room.Floor != 1;
    SetDataListEnabledIf([&](const UIHousingRoomItemData& other) {
        return &other != &room && !(isEmpty && other.RoomParam.IsEmpty()) &&
               !(room.RoomParam.EntranceRoom && (isUpstairs || other.Floor != 1)) &&
               !(isUpstairs && other.RoomParam.EntranceRoom);
    });
}

} // namespace game

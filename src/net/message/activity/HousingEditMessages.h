#pragma once

#include "net/message/activity/HousingMessages.h"
#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <vector>

namespace game {

// Saves changes to a room. More than DataNumPerPacket removals and objects in total are split into several requests.
// The client sends the next request after receiving WaitNextPacket.
struct HousingFixEditRoomReq : RequestPacket<RequestCode::HousingFixEditRoom> {
    static constexpr std::int32_t DataNumPerPacket = 100;
    PacketMembers GetMembers() const override;

    std::vector<std::int32_t> ObjPosNumbers;              // cells from which objects are removed
    std::vector<HousingEditObjectParameter> SetEditDatas; // new or changed objects
    std::int32_t TotalHousingPoint = 0;                   // the room's score
};

struct HousingFixEditRoomEvent : EventPacket<EventCode::HousingFixEditRoom> {
    PacketMembers GetMembers() const override;

    HousingEditResult Result{};
};

struct HousingItemListReq : RequestPacket<RequestCode::HousingItemList> {
    PacketMembers GetMembers() const override;
};

// The player's furniture and blocks.
struct HousingItemListEvent : EventPacket<EventCode::HousingItemList> {
    PacketMembers GetMembers() const override;

    std::vector<ItemMstIdWithStackParameter> HousingItemList;
};

// Unlocks a housing feature, such as a room size.
struct HousingFlagUnLockReq : RequestPacket<RequestCode::HousingFlagUnLock> {
    PacketMembers GetMembers() const override;

    std::int32_t UnLockMstId = 0;
};

struct HousingFlagUnLockEvent : EventPacket<EventCode::HousingFlagUnLock> {
    PacketMembers GetMembers() const override;

    bool Result = false;
};

struct HousingFlagListEvent : EventPacket<EventCode::HousingFlagList> {
    PacketMembers GetMembers() const override;

    std::vector<std::int32_t> MstIdList; // IDs of all unlocked features
};

} // namespace game

#pragma once

#include "net/message/ValueRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <vector>

namespace game {

enum class FishingOperationCode {
    FishingDiaryInfo = 0,
    TryFishing = 1,
};

enum class FishingResult {
    Success = 0,
    Failure = 1,
    NotFoundFishingMst = 2,
    DifferentMapId = 3,
    NotHaveCost = 4,
    BagIsFull = 5,
};

enum class InGameAdvertisingOperationCode {
    AdvertisingTap = 1,
    InGameAdvertisingIdInfo = 2,
};

// Requests all fish that the player has caught.
struct FishingListReq : RequestPacket<RequestCode::FishingList> {
    PacketMembers GetMembers() const override;
};

struct FishingDiaryParam : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t MstFishID = 0;
    std::int32_t MaxSize = 0;
    std::int32_t MinSize = 0;
    std::int32_t FishingCounter = 0;
};

struct FishingListEvent : EventPacket<EventCode::FishingList> {
    PacketMembers GetMembers() const override;

    std::vector<FishingDiaryParam> fishingList;
};

// The player has caught a fish of a new kind, or a record fish.
struct FishingDiaryInfoEvent : EventPacket<EventCode::FishingDiaryInfo> {
    PacketMembers GetMembers() const override;

    enum class FishingInfoCategory {
        SignUpByFish = 0,
        UpdateMaxSize = 1,
        UpdateMinSize = 2,
    };

    FishingInfoCategory category{};
    std::int32_t FishID = 0;
    std::int32_t Size = 0;
    FishingOperationCode Operation{};
    FishingResult Result{};
};

// Sets the player's home point, where they respawn.
struct HomePointInfoEvent : EventPacket<EventCode::HomePointInfo> {
    PacketMembers GetMembers() const override;

    std::int32_t MapId = 0;
    Vector3Parameter Position;
    float RotateY = 0;
};

struct CouponAllGetEvent : EventPacket<EventCode::CouponAllGet> {
    PacketMembers GetMembers() const override;

    std::int32_t freeRevive = 0; // number of free revivals
    std::int32_t likeRemainCount = 0;
};

// Stamps, songs and other content that the player has unlocked.
struct CollectedStampEvent : EventPacket<EventCode::CollectedStamp> {
    PacketMembers GetMembers() const override;

    std::vector<std::int32_t> StampIdList; // stamps for the chat
    std::vector<std::int32_t> FrontHairIdList;
    std::vector<std::int32_t> BackHairIdList;
    std::vector<std::int32_t> AddHairIdList;
    std::vector<std::int32_t> HairIdList;
    std::vector<std::int32_t> FaceIdList;
    std::vector<std::int32_t> EmotionIdList;
    std::vector<std::int32_t> JukeboxIdList; // songs
};

// Reports a tap on a banner, or requests the banners to show.
struct InGameAdvertisingReq : RequestPacket<RequestCode::InGameAdvertising> {
    PacketMembers GetMembers() const override;

    InGameAdvertisingOperationCode Operation{};
    std::int32_t MstAdvertisingId = 0;
};

struct InGameAdvertisingEvent : EventPacket<EventCode::InGameAdvertising> {
    PacketMembers GetMembers() const override;

    std::vector<std::int32_t> MstAdvertisingIds; // banners to show
    InGameAdvertisingOperationCode Operation{};
};

// Requests a surprise present. The response is a SurpriseItemPresentInfoEvent.
struct GetSurpriseItemPresentReq : RequestPacket<RequestCode::GetSurpriseItemPresent> {
    PacketMembers GetMembers() const override;
};

} // namespace game

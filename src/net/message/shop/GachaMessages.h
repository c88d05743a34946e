#pragma once

#include "net/message/ValueRecords.h"
#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"
#include "net/web/WebCoinType.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

enum class RareClass;

enum class GachaResult {
    Success = 0,
    NotEnoughGem = 1,
    InvalidId = 2,
    FailureUnknown = 3,
    NotEnoughTicket = 4,
    OutOfPeriod = 5,
    GetEndItem = 6,
    BagIsFull = 1001,
    AcquisitionUpperLimit = 1002,
    ImpossibleToAquire = 1003,
    Busy = 1004,
    ExceededRevolving = 1005,
    FieldLeaving = 1006,
    FreeRestriction = 1007,
    InvalidDiscountId = 1008,
    NoResponse = 1009,
    NotEnoughFree = 1010,
};

// Requests the gachas of the game server, which are paid for with tickets from the bag.
struct GachaListReq : RequestPacket<RequestCode::GachaList> {
    PacketMembers GetMembers() const override;
};

// Cost and rewards of one step. A gacha can have several steps in sequence.
struct GachaRotationPatternParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t rotationId = 0;
    std::uint8_t costNumber = 0;   // number of tickets
    std::uint8_t continuation = 0; // number of draws
};

struct GachaItemParam : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t RewardMoney = 0; // amount of gold
    std::int32_t RewardItem = 0;  // ID of the item, or 0
    std::int32_t Quantity = 0;
    std::int32_t RewardWeight = 0;
};

// Prizes of one rarity. The rarity is drawn first, by RarityWeight, then one of its prizes, by RewardWeight.
struct GachaOneRarityParam : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t RarityWeight = 0;
    std::vector<GachaItemParam> GachaItems;
};

struct GachaLotParam : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::vector<GachaOneRarityParam> GachaRaritys;
};

// A gacha of the game server or the web shop.
struct GachaParam : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t GachaId = 0;
    std::int32_t CostItemMstId = 0; // ID of the ticket
    bool GachaEnd = false;          // whether there are no prizes left
    std::vector<GachaRotationPatternParameter> rotationPattern;
    std::int32_t Continuation = 0; // number of prizes per draw
    DateTimePacket StartTime;
    DateTimePacket EndTime;
    std::vector<GachaLotParam> LotParams;

    // These members are only set for gachas of the web shop.
    std::string GachaName;
    bool freeFlag = false;
    bool gameServerGachaFlag = false; // whether the gacha costs tickets and is drawn by the game server
    bool stepupFlag = false;
    std::int32_t ticketId = 0; // item ID of the ticket, or 0
    std::int32_t groupGachaId = 0;
    std::int32_t siteGroupGachaId = 0;
    // Members with "single" or "once" are for single draws, those with "continuous" or "continuation" for several draws
    // at once.
    bool noSingle = false;
    bool noContinuous = false;
    std::int32_t GachaSetId_Once = 0;
    std::int32_t GachaSetId_Continuation = 0;
    WebCoinType coinType_Once{};
    WebCoinType coinType_Continuation{};
    std::int32_t OncePrice = 0;
    std::int32_t ContinuationPrice = 0;
    bool limitOnceFlag = false;
    bool limitContinuousFlag = false;
    std::int32_t limitOnceRemain = -1;
    std::int32_t limitContinuousRemain = -1;
};

struct GachaListEvent : EventPacket<EventCode::GachaList> {
    PacketMembers GetMembers() const override;

    std::vector<GachaParam> GachaList;
};

// Draws prizes. Since protocol version 49, GachaExecReq2 replaces this request, and since protocol version 54,
// GachaExecReq3.
struct GachaExecReq : RequestPacket<RequestCode::GachaExec> {
    PacketMembers GetMembers() const override;

    std::int64_t itemUniqueId = 0; // unique ID of the ticket
};

struct GachaExecReq2 : RequestPacket<RequestCode::GachaExec2> {
    PacketMembers GetMembers() const override;

    std::int64_t itemUniqueId = 0;
    std::int32_t GachaId = 0;
};

struct GachaExecReq3 : RequestPacket<RequestCode::GachaExec3> {
    PacketMembers GetMembers() const override;

    std::int64_t itemUniqueId = 0;
    std::int32_t GachaId = 0;
    std::int32_t GachaRotationId = 0; // rotationId of the selected GachaRotationPatternParameter
};

struct GachaRewardParam : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t RewardMoney = 0; // amount of gold
    std::int32_t RewardItem = 0;  // ID of the item, or 0
    std::int32_t Quantity = 0;
    std::int32_t GameProductId = 0;
    RareClass Rarity{};
};

struct GachaExecEvent : EventPacket<EventCode::GachaExec> {
    PacketMembers GetMembers() const override;

    GachaResult Result{};
    std::int32_t GachaId = 0;
    std::int32_t GachaCount = 0;           // the player's total number of draws from this gacha
    bool GachaEnd = false;                 // whether there are no prizes left
    std::vector<GachaRewardParam> Rewards; // in the order of the draws
};

// Changes to the inventory after a draw.
struct GachaAfterStatusEvent : EventPacket<EventCode::GachaAfterStatus> {
    PacketMembers GetMembers() const override;

    std::int32_t Gold = 0; // the player's gold after the draw
    std::vector<ItemDataPacketParameter> GetItems;
    std::vector<ItemDataPacketParameter> ChangeItems;
    std::vector<ItemDataPacketParameter> LoseItems;
};

} // namespace game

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
    std::uint8_t costNumber = 0;   // tickets
    std::uint8_t continuation = 0; // how many are drawn
};

struct GachaItemParam : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t RewardMoney = 0; // gold
    std::int32_t RewardItem = 0;  // item id
    std::int32_t Quantity = 0;
    std::int32_t RewardWeight = 0;
};

// Prizes of one rarity. A prize is drawn by the weights of the rarities, then by those within one.
struct GachaOneRarityParam : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t RarityWeight = 0;
    std::vector<GachaItemParam> GachaItems;
};

struct GachaLotParam : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::vector<GachaOneRarityParam> GachaRaritys;
};

// A gacha.
struct GachaParam : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t GachaId = 0;
    std::int32_t CostItemMstId = 0; // the ticket
    bool GachaEnd = false;          // nothing left to draw
    std::vector<GachaRotationPatternParameter> rotationPattern;
    std::int32_t Continuation = 0; // how many are drawn at once
    DateTimePacket StartTime;
    DateTimePacket EndTime;
    std::vector<GachaLotParam> LotParams;

    // What the web shop adds, also for draws of its own.
    std::string GachaName;
    bool freeFlag = false;
    bool gameServerGachaFlag = false; // paid with a ticket
    bool stepupFlag = false;
    std::int32_t ticketId = 0; // item id; 0 for none
    std::int32_t groupGachaId = 0;
    std::int32_t siteGroupGachaId = 0;
    // For a single draw, and for several at once.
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

// Draws prizes. Servers since version 49 expect the second form, since version 54 the third.
struct GachaExecReq : RequestPacket<RequestCode::GachaExec> {
    PacketMembers GetMembers() const override;

    std::int64_t itemUniqueId = 0; // the ticket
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
    std::int32_t GachaRotationId = 0; // which rotationPattern
};

struct GachaRewardParam : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t RewardMoney = 0; // gold
    std::int32_t RewardItem = 0;  // item id
    std::int32_t Quantity = 0;
    std::int32_t GameProductId = 0;
    RareClass Rarity{};
};

struct GachaExecEvent : EventPacket<EventCode::GachaExec> {
    PacketMembers GetMembers() const override;

    GachaResult Result{};
    std::int32_t GachaId = 0;
    std::int32_t GachaCount = 0;           // how often it was drawn so far
    bool GachaEnd = false;                 // nothing left to draw
    std::vector<GachaRewardParam> Rewards; // in the order of the draws
};

// Changes of the inventory after a draw.
struct GachaAfterStatusEvent : EventPacket<EventCode::GachaAfterStatus> {
    PacketMembers GetMembers() const override;

    std::int32_t Gold = 0; // all that the player has
    std::vector<ItemDataPacketParameter> GetItems;
    std::vector<ItemDataPacketParameter> ChangeItems;
    std::vector<ItemDataPacketParameter> LoseItems;
};

} // namespace game

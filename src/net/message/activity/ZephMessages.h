#pragma once

#include "net/message/ValueRecords.h"
#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace game {

enum class ZephCardElementalType;

// Messages of the card game, which is played against other players or NPCs.

enum class ZephCardBattleOperationCode {
    SendBattleInvite = 1,
    ReceiveBattleInviteInfo = 2,
    BattleInviteResult = 3,
    DeckSelection = 4,
    CardSelection = 5,
    BattleJudg = 6,
    Reward = 7,
    Retry = 8,
    ReceiveCardDeck = 9,
    ReceiveCardList = 10,
    Exit = 11,
    UpdateCardInventory = 12,
    UpdateCardDeck = 13,
    SendBattleInviteCancel = 14,
};

enum class ZephCardBattleResult {
    Success = 0,
    Failure = 1,
    NoResponse = 2,
    NoHaveDeck = 3,
    NotSelectedDeckNumber = 4,
    NotSelectedCardNumber = 5,
    TargetOtherBattle = 6,
    TargetNoHaveDeck = 7,
    BattleCancel = 8,
    DeckCostOver = 9,
};

enum class ZephCardBattleRule {
    None = 0,
    Open = 1,
    Close = 2,
    Random = 3,
    Order = 4,
    Reverse = 5,
    Swap = 6,
    Num = 7, // number of values
};

// The colour that identifies a player's cards.
enum class ZephCardBattleColor : std::int8_t {
    None = -1,
    Blue = 0,
    Red = 1,
};

enum class ZephLotteryOperationCode {
    GetLotteryNumberList = 1,
    PlayLottery = 2,
};

enum class ZephLotteryResult {
    Success = 0,
    Failure = 1,
    NotFoundLotteryId = 2,
    HaveNotCost = 3,
    GetLotteryNumber = 4,
};

struct ZephCardBattleInviteParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t targetCharacterId = 0; // for SendBattleInvite, the invited player; otherwise the invitation's sender
    ZephCardBattleRule gameRule{};
    bool isNpc = false;
    bool isAccept = false; // true to accept an invitation or a rematch
};

struct ZephCardBattleReq : RequestPacket<RequestCode::ZephCardBattle> {
    PacketMembers GetMembers() const override;

    ZephCardBattleOperationCode Operation{};
    std::optional<ZephCardBattleInviteParameter> InviteParam{std::in_place}; // absent only for SendBattleInviteCancel
    std::uint8_t CardDeckNumber = 0;                 // for DeckSelection and UpdateCardDeck; otherwise 0
    std::optional<std::vector<std::int32_t>> CardId; // CardSelection: played card; UpdateCardDeck: the deck
};

struct ZephCardBattleActionEffectParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    ZephCardElementalType elementalType{};
    std::uint8_t value = 0;
};

struct ZephCardBattleActionParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t characterId = 0;
    std::uint8_t victoriesCount = 0;
    std::vector<ZephCardBattleActionEffectParameter> effect;
    std::vector<std::int32_t> fieldBuffIds;
};

struct ZephCardBattleDeckParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::uint8_t number = 0;
    std::string name;
    std::vector<std::int32_t> cardIds;
};

struct ZephCardBattleEvent : EventPacket<EventCode::ZephCardBattle> {
    PacketMembers GetMembers() const override;

    ZephCardBattleOperationCode Operation{};
    ZephCardBattleResult Result{};
    ZephCardBattleInviteParameter InviteParam;
    ZephCardBattleColor BattleColor{};                      // the receiving player's colour
    std::vector<ZephCardBattleActionParameter> ActionParam; // each player's result of this turn
    ItemMstIdWithStackParameter Reward;
    std::vector<std::int32_t> CardIds; // cards that the player owns
    std::vector<ZephCardBattleDeckParameter> Decks;
    DateTimePacket EndTime; // end of the player's turn
};

// Requests the numbers drawn so far in a lottery, or buys a ticket.
struct ZephLotteryReq : RequestPacket<RequestCode::ZephLottery> {
    PacketMembers GetMembers() const override;

    ZephLotteryOperationCode OperationBinary{};
    std::int32_t ZephLotteryId = 0;
    std::optional<IntegerParameter> OrderCount; // number of tickets; since protocol version 125
};

// A number drawn in a lottery.
struct ZephLotteryParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::uint32_t number = 0;
    DateTimePacket playTime;
};

struct ZephLotteryEvent : EventPacket<EventCode::ZephLottery> {
    PacketMembers GetMembers() const override;

    ZephLotteryOperationCode OperationBinary{};
    ZephLotteryResult Result{};
    std::uint8_t ResidualNumber = 0; // tickets that the player may still buy
    std::vector<ZephLotteryParameter> NumberList;
};

} // namespace game

#pragma once

#include "net/message/ValueRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

// Messages of the casino games, which are played for medals. The server calculates all results, and the client displays
// them.

enum class CasinoBlackjackOperationCode {
    Enter = 1,
    Play = 2,
    Hit = 3,
    Stand = 4,
    PlayJudgment = 5,
    Again = 6,
    ChangeBet = 7,
    Exit = 8,
};

enum class CasinoBlackjackActionType {
    Player = 1,
    Dealer = 2,
};

enum class CasinoBlackjackResult {
    Success = 0,
    PlayerWin = 1,
    DealerWin = 2,
    Draw = 3,
    Failure = 4,
    NotHaveCost = 5,
    CostOver = 6,
    HaveMedalLimitOver = 7,
};

enum class CasinoCardSuit {
    Spade = 1,
    Heart = 2,
    Diamond = 3,
    Club = 4,
};

enum class CasinoRouletteOperationCode {
    Enter = 1,
    OtherEnter = 2,
    Bet = 3,
    BetErasure = 4,
    RouletteStart = 5,
    Reward = 6,
    Retry = 7,
    Exit = 8,
};

enum class CasinoRouletteResult {
    Success = 0,
    Failure = 1,
    FailureEnter = 2,
    NotHaveBetAmount = 3,
    BetAmountOver = 4,
    WaitOtherPlayerReward = 5,
};

enum class CasinoRouletteRoomState {
    Bet = 0,
    RouletteStart = 1,
    Reward = 2,
};

enum class BettingRule {
    Red = 1,
    Black = 2,
    Odd = 3,
    Even = 4,
    High = 5,
    Low = 6,
    DozenFirst = 7,
    DozenSecond = 8,
    DozenThird = 9,
    ColumnLeft = 10,
    ColumnCenter = 11,
    ColumnRight = 12,
    Line = 13,
    Corner = 14,
    Street = 15,
    VerticalSplit = 16,
    HorizontalSplit = 17,
    Single = 18,
};

enum class CasinoSlotOperationCode {
    Enter = 1,
    Start = 2,
    Result = 3,
    Exit = 4,
    OutsideBusinessHoursInfo = 5,
    EnterConfirm = 6,
};

enum class CasinoSlotResult {
    Success = 0,
    Failure = 1,
    InvalidSlotId = 2,
    NotHaveCost = 3,
    InvalidState = 4,
    InvalidWheelIndex = 5,
    OutsideBusinessHours = 6,
    HaveMedalLimitOver = 7,
    ImmeasurableSlot = 8,
    InvalidSeatId = 9,
};

enum class CasinoNumbersOperationCode {
    GetBuyNumberList = 1,
    BuyNumber = 2,
    GetReward = 3,
    GetExchangeNumberList = 4,
    NumbersInfomation = 5,
};

enum class CasinoNumbersResult {
    Success = 0,
    Failure = 1,
    NotFoundNumbersId = 2,
    NotHaveCost = 3,
    BuyLimitNumbers = 4,
    OutOfPeriod = 5,
    NotExchangeNumber = 6,
    NotReward = 7,
    BagIsFull = 8,
};

struct CasinoBlackjackReq : RequestPacket<RequestCode::CasinoBlackjack> {
    PacketMembers GetMembers() const override;

    CasinoBlackjackOperationCode Operation{};
    std::int32_t CostMedal = 0;             // the player's bet, for Play
    CasinoBlackjackActionType ActionType{}; // for Hit and Stand: the side whose turn it is
};

struct CasinoCardParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t number = 0;
    CasinoCardSuit suit{};
};

struct CasinoBlackjackEvent : EventPacket<EventCode::CasinoBlackjack> {
    PacketMembers GetMembers() const override;

    CasinoBlackjackOperationCode Operation{};
    CasinoBlackjackResult Result{};
    std::vector<CasinoCardParameter> PlayerCardList;
    std::vector<CasinoCardParameter> DealerCardList;
    std::int32_t GetMedal = 0; // medals won
};

// A bet on the roulette table.
struct CasinoRouletteBetPointParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    BettingRule rule{};
    std::uint8_t index = 0; // index among the bets of the same rule, from 0
    std::int32_t betMedal = 0;
};

struct CasinoRouletteReq : RequestPacket<RequestCode::CasinoRoulette> {
    PacketMembers GetMembers() const override;

    CasinoRouletteOperationCode Operation{};
    std::int32_t RoomId = 0;                                 // 0 for Enter
    std::optional<CasinoRouletteBetPointParameter> betPoint; // only for Bet
};

struct CasinoRouletteRoomParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t roomId = 0;
    CasinoRouletteRoomState roomState{};
    DateTimePacket endTime;                  // end of the current phase
    std::uint8_t rouletteResultNumber = 0;   // the winning number
    std::uint8_t rouletteBetTimeSeconds = 0; // duration of the betting phase
};

// A player at the roulette table.
struct CasinoRoulettePlayerParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t characterId = 0;
    std::string characterName;
    std::vector<CasinoRouletteBetPointParameter> betPoint;
    std::int32_t totalMedal = 0;
};

struct CasinoRouletteEvent : EventPacket<EventCode::CasinoRoulette> {
    PacketMembers GetMembers() const override;

    CasinoRouletteOperationCode Operation{};
    CasinoRouletteResult Result{};
    CasinoRouletteRoomParameter RoomInfo;
    std::optional<std::vector<CasinoRoulettePlayerParameter>> PlayerData; // all players at the table; absent: unchanged
};

// A session at a slot machine.
struct CasinoSlotEnterParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::uint8_t seatId = 0;
    std::int32_t slotId = 0; // ID of the machine; 0 in requests
};

struct CasinoSlotWheelConditionParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::vector<std::uint8_t> wheelIndex; // stop position of each wheel
};

struct CasinoSlotReq : RequestPacket<RequestCode::CasinoSlot> {
    PacketMembers GetMembers() const override;

    CasinoSlotOperationCode Operation{};
    std::optional<CasinoSlotEnterParameter> enterParam;              // only for the operation EnterConfirm
    std::optional<CasinoSlotWheelConditionParameter> conditionParam; // only for the operation Result
};

struct CasinoSlotExpandParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t key = 0;
    std::int32_t value = 0;
};

struct CasinoSlotParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::uint8_t mode = 0; // the machine's mode after this spin
    std::uint8_t type = 0; // the resulting pattern
    std::vector<CasinoSlotExpandParameter> expandParam;
};

struct CasinoSlotEvent : EventPacket<EventCode::CasinoSlot> {
    PacketMembers GetMembers() const override;

    CasinoSlotOperationCode Operation{};
    CasinoSlotResult Result{};
    std::int32_t TotalMedal = 0; // the player's medals after the operation
    CasinoSlotParameter slotParam;
    CasinoSlotEnterParameter enterParam;
};

struct CasinoNumbersReq : RequestPacket<RequestCode::CasinoNumbers> {
    PacketMembers GetMembers() const override;

    CasinoNumbersOperationCode Operation{};
    std::int32_t NumbersId = 0;                              // ID of the lottery
    std::optional<std::vector<std::uint8_t>> SelectedNumber; // one digit per byte; absent when requesting lists
    std::int32_t HeldTimes = 0;                              // ID of the draw; 0 when requesting lists
};

struct CasinoNumbersParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::vector<std::uint8_t> number; // one digit per byte
    bool isExchange = false;          // whether the prize has been claimed
};

struct CasinoNumbersEvent : EventPacket<EventCode::CasinoNumbers> {
    PacketMembers GetMembers() const override;

    CasinoNumbersOperationCode Operation{};
    CasinoNumbersResult Result{};
    std::vector<CasinoNumbersParameter> NumberList; // the player's tickets; after BuyNumber, the new ticket comes first
    DateTimePacket BuyTime;                         // when the sale of tickets ends
    std::vector<std::uint8_t> ResultNumber;         // the drawn number, one digit per byte
    std::int32_t SumCount = 0;   // number of tickets sold for this draw, which determines the bonuses
    std::int32_t HeldTimes = 0;  // ID of the draw
    DateTimePacket ExchangeTime; // when prizes can be claimed
};

} // namespace game

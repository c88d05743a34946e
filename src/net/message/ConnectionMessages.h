#pragma once

#include "core/const/GameConstant.h"
#include "net/message/AuthMethod.h"
#include "net/message/HumanAvatarPacket.h"
#include "net/message/StatusMessages.h"
#include "net/message/ValueRecords.h"
#include "net/message/item/DeliveryMessages.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

enum class ShopLanguageEnum {
    Default = 0,
    Taiwan = 1,
};

enum class LoginResponseCode {
    Failure = 0,
    Success = 1,
    Full = 2,
    AccountBan = 3,
    ResourceVersionLowerThanServer = 4,
};

enum class EnterFieldFlag {
    AllowGroupFinder = 1,
    SendOtherPartner = 2,
    AllowJobChangeAnywhere = 4,
    AllowPvPBattle = 8,
    IsGroupBattleMap = 16,
    IsCharacterRideMap = 32,
    ForbiddenReplaceDungeon = 64,
    ChangeAlmostEmptyServer = 128,
    AllowBondHideout = 256,
    IsBondHideoutMap = 512,
};

enum class MoveInterpolation {
    Run = 0,
    Walk = 1,
    Teleportation = 2,
    Sit = 3,
};

enum class FieldEntrantMoveMode {
    Stop = 0,
    RandomMove = 1,
    RambleInClient = 2,
    Circle = 3,
};

enum class RareClass {
    Normal = 1,
    Rare = 2,
    SuperRare = 3,
    UltraRare = 4,
    LegendRare = 5,
};

// The account's credentials.
struct AuthReqParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    AuthMethod Method{};
    std::string Identifier; // the account's authentication token from the account service
    TorvaneAuthOrigin Origin{};
    PlatformType Platform{};
};

// The same with a further account id. Only requests whose names end in Plus carry it, and this client never sends them.
struct AuthReqParameterPlus : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t Method = 0;
    std::string Identifier;
    std::string OriginalId; // A further account id
    std::int32_t Origin = 0;
    std::int32_t Platform = 0;
};

// Sent at protocol versions below 4.
struct LoginReq : RequestPacket<RequestCode::Login> {
    PacketMembers GetMembers() const override;

    AuthReqParameter AuthParam;
};

// Sent when the game-server language is 0 at version 4 or later.
struct LoginReq_2 : RequestPacket<RequestCode::Login> {
    PacketMembers GetMembers() const override;

    AuthReqParameter AuthParam;
    std::int32_t ClientNetworkVersion = 0; // the client's protocol version
    // At version 107 or later and only when the client's resource version is not 0.
    std::optional<IntegerParameter> ClientResourceVersion;
};

// Sent when the game-server language is not 0.
struct LoginReq2 : RequestPacket<RequestCode::Login2> {
    PacketMembers GetMembers() const override;

    AuthReqParameter AuthParam;
    std::int32_t ClientNetworkVersion = 0;
    ShopLanguageEnum ShopLanguage{}; // the game-server language of the platform configuration
    std::string SupportLanguage;     // always empty
    std::optional<IntegerParameter> ClientResourceVersion;
};

struct LoginReqPlus : RequestPacket<RequestCode::LoginPlus> {
    PacketMembers GetMembers() const override;

    AuthReqParameterPlus AuthParam;
};

struct LoginReqPlus_2 : RequestPacket<RequestCode::LoginPlus> {
    PacketMembers GetMembers() const override;

    AuthReqParameterPlus AuthParam;
    std::int32_t ClientNetworkVersion = 0;
    std::optional<IntegerParameter> ClientResourceVersion;
};

struct LoginReqPlus2 : RequestPacket<RequestCode::LoginPlus2> {
    PacketMembers GetMembers() const override;

    AuthReqParameterPlus AuthParam;
    std::int32_t ClientNetworkVersion = 0;
    std::int32_t ShopLanguage = 0;
    std::string SupportLanguage;
    std::optional<IntegerParameter> ClientResourceVersion;
};

// Response to any login request; handled by the login controller.
struct LoginEvent : EventPacket<EventCode::Login> {
    PacketMembers GetMembers() const override;

    LoginResponseCode result{};
    std::int32_t NetworkVersion = 0;             // the protocol version the server speaks
    std::optional<DateTimePacket> ServerTime;    // sets the server clock when present
    std::vector<LoginBonusParameter> BonusItems; // the login bonuses granted
};

struct LogoutReq : RequestPacket<RequestCode::Logout> {
    PacketMembers GetMembers() const override;
};

// Logs the player out.
struct LogoutEvent : EventPacket<EventCode::Logout> {
    PacketMembers GetMembers() const override;
};

// Sent right after connecting by the character-list controller.
struct CharacterListReq : RequestPacket<RequestCode::CharacterList> {
    PacketMembers GetMembers() const override;

    AuthReqParameter AuthParam;
};

struct CharacterListReqPlus : RequestPacket<RequestCode::CharacterListPlus> {
    PacketMembers GetMembers() const override;

    AuthReqParameterPlus AuthParam;
};

// Response to either request.
struct CharacterListEvent : EventPacket<EventCode::CharacterList> {
    PacketMembers GetMembers() const override;

    bool result = false;                    // the account already has a character
    std::int32_t mapId = 0;                 // the map on which the existing character starts
    std::string originalId;                 // A further account id, handed on to the caller
    std::int32_t minimumNetworkVersion = 0; // the lowest client protocol version the server accepts
};

// Sent right after connecting by the character-creation controller.
struct CreateCharacterReq : RequestPacket<RequestCode::CreateCharacter> {
    PacketMembers GetMembers() const override;

    AuthReqParameter AuthParam;
    std::string playerName; // the new character's name
    // The look chosen in character creation, in the form that the protocol version selects.
    HumanAvatarPacket humanAvatar;
};

struct CreateCharacterReqPlus : RequestPacket<RequestCode::CreateCharacterPlus> {
    PacketMembers GetMembers() const override;

    AuthReqParameterPlus AuthParam;
    std::string PlayerName;
    HumanAvatarPacket humanAvatar;
};

// Response to either request.
struct CreateCharacterEvent : EventPacket<EventCode::CreateCharacter> {
    PacketMembers GetMembers() const override;

    bool result = false; // the character was created
};

// Requests to enter the map; sent after login and after every map change.
struct EnterFieldReq : RequestPacket<RequestCode::EnterField> {
    PacketMembers GetMembers() const override;

    std::int32_t readyMapId = 0; // the map the client has loaded
};

// Queued for the field scene.
struct EnterFieldEvent : EventPacket<EventCode::EnterField> {
    PacketMembers GetMembers() const override;

    bool entered = false; // the client is now in the field
    std::int32_t mapId = 0;
    std::int32_t channelId = 0;   // the channel of the map the client was put on
    bool EnableEnterRoom = false; // A housing room may be entered from here
    bool allowJobChangeAnywhere = false;
    bool sendOtherPartner = false; // other players' partners are sent
    // EnterFieldFlag bits: AllowGroupFinder 1, SendOtherPartner 2, AllowJobChangeAnywhere 4, AllowPvPBattle 8,
    // IsGroupBattleMap 16, IsCharacterRideMap 32, ForbiddenReplaceDungeon 64, ChangeAlmostEmptyServer 128,
    // AllowBondHideout 256, IsBondHideoutMap 512 (None 0). At protocol version 48 or later the bits 4 and 2 set
    // allowJobChangeAnywhere and sendOtherPartner.
    std::int32_t Flags = 0;
};

// The server takes the client out of the field. Unless a LogoutEvent is waiting, the field scene acknowledges it and
// changes map.
struct ExitFieldEvent : EventPacket<EventCode::ExitField> {
    PacketMembers GetMembers() const override;
};

// Acknowledges ExitFieldEvent.
struct ExitFieldAckReq : RequestPacket<RequestCode::ExitFieldAck> {
    PacketMembers GetMembers() const override;
};

// Queued when nothing else was sent for 3 seconds.
struct PingReq : RequestPacket<RequestCode::Ping> {
    PacketMembers GetMembers() const override;
};

// The dispatcher drops it.
struct PingEvent : EventPacket<EventCode::Ping> {
    PacketMembers GetMembers() const override;
};

// The own character's position.
struct MoveReq : RequestPacket<RequestCode::Move> {
    PacketMembers GetMembers() const override;

    Vector3Parameter position; // world position
    float rotationY = 0;       // rotation about the vertical axis
    MoveInterpolation moveMode{};
};

// Another character moved.
struct MoveEvent : EventPacket<EventCode::Move> {
    PacketMembers GetMembers() const override;

    std::int32_t objectId = 0;
    ObjectType objectType{};
    Vector3Parameter position;
    float rotationY = 0;
    MoveInterpolation moveMode{};
};

// A character enters the field (players, enemies, NPCs, pets and map objects); turned into an EntrantCharacter by the
// walk controller.
struct FieldEntrantEvent : EventPacket<EventCode::FieldEntrant> {
    PacketMembers GetMembers() const override;

    std::int32_t objectId = 0; // together with objectType it identifies the character
    ObjectType objectType{};
    std::string name;
    Vector3Parameter position;
    float rotationY = 0;
    std::int32_t hitPoint = 0;
    std::int32_t maxHitPoint = 0;
    AvatarLookPacket avatarLook;    // how to draw it
    bool isBattle = false;          // it is in a battle
    bool ableToEnterBattle = false; // it may be engaged
    FieldEntrantMoveMode fieldAIId{};
    std::int32_t Level = 0;
    std::int32_t JobId = 0; // not copied into the entrant
    std::int32_t eventBattleId = 0;
    RareClass rareRank{};
    bool GmFlg = false;                      // A game master's character
    std::optional<DateTimePacket> limitedAt; // when a time-limited entrant expires; absent when it does not
    std::int32_t parentObjectId = 0;         // the owner of a pet or partner
    std::optional<RideCharacterAvatarLookParameter> RideCharacterLook; // the mount being ridden; absent when none
    std::int32_t TrophyId = 0;                                         // the title shown with the name
};

// A character left the field.
struct FieldLeavingEvent : EventPacket<EventCode::FieldLeaving> {
    PacketMembers GetMembers() const override;

    std::int32_t objectId = 0;
    ObjectType objectType{};
};

// Warps to another map at a position.
struct ReplaceFieldReq : RequestPacket<RequestCode::ReplaceField> {
    PacketMembers GetMembers() const override;

    std::int32_t mapGameId = 0; // the target map
    Vector3Parameter position;  // arrival position
    float rotationY = 0;        // arrival yaw
};

// Warps to a numbered arrival point (warps).
struct NewReplaceFieldReq : RequestPacket<RequestCode::NewReplaceField> {
    PacketMembers GetMembers() const override;

    std::int32_t MapPosId = 0; // the arrival point's id
};

// Response to either request; queued for the walk controller.
struct ReplaceFieldEvent : EventPacket<EventCode::ReplaceField> {
    PacketMembers GetMembers() const override;

    bool success = false;       // when false the field stays where it is
    std::int32_t AfterGold = 0; // the player's gold after a paid warp; the wallet is set to it
};

// Redirects the client to another game server. The client logs in there with the same transport settings.
struct LocationEvent : EventPacket<EventCode::Location> {
    PacketMembers GetMembers() const override;

    std::string host;
    std::int32_t protocol = 0; // networkProtocol; carried, not used
};

} // namespace game

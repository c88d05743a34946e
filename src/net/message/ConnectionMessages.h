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
    std::string Identifier; // authentication token issued by the account service
    TorvaneAuthOrigin Origin{};
    PlatformType Platform{};
};

// Credentials that include the account's ID on the game server. Only requests whose names end in Plus contain them, and
// this client never sends those.
struct AuthReqParameterPlus : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t Method = 0;
    std::string Identifier;
    std::string OriginalId; // the account's ID on the game server
    std::int32_t Origin = 0;
    std::int32_t Platform = 0;
};

// Login request for servers with a protocol version below 4.
struct LoginReq : RequestPacket<RequestCode::Login> {
    PacketMembers GetMembers() const override;

    AuthReqParameter AuthParam;
};

// Login request for protocol versions since 4, if the platform configuration's game-server language is 0.
struct LoginReq_2 : RequestPacket<RequestCode::Login> {
    PacketMembers GetMembers() const override;

    AuthReqParameter AuthParam;
    std::int32_t ClientNetworkVersion = 0; // the client's protocol version
    // Since protocol version 107, and only if the client's resource version is not 0.
    std::optional<IntegerParameter> ClientResourceVersion;
};

// Login request if the platform configuration's game-server language is not 0.
struct LoginReq2 : RequestPacket<RequestCode::Login2> {
    PacketMembers GetMembers() const override;

    AuthReqParameter AuthParam;
    std::int32_t ClientNetworkVersion = 0;
    ShopLanguageEnum ShopLanguage{}; // the platform configuration's game-server language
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

// Response to any of the login requests.
struct LoginEvent : EventPacket<EventCode::Login> {
    PacketMembers GetMembers() const override;

    LoginResponseCode result{};
    std::int32_t NetworkVersion = 0;             // the server's protocol version
    std::optional<DateTimePacket> ServerTime;    // sets the client's server clock
    std::vector<LoginBonusParameter> BonusItems; // the login bonuses granted
};

struct LogoutReq : RequestPacket<RequestCode::Logout> {
    PacketMembers GetMembers() const override;
};

// Makes the client log out. The server sends it, for example, after a login on another device.
struct LogoutEvent : EventPacket<EventCode::Logout> {
    PacketMembers GetMembers() const override;
};

// Queries whether the account has a character. This is the first request on a new connection.
struct CharacterListReq : RequestPacket<RequestCode::CharacterList> {
    PacketMembers GetMembers() const override;

    AuthReqParameter AuthParam;
};

struct CharacterListReqPlus : RequestPacket<RequestCode::CharacterListPlus> {
    PacketMembers GetMembers() const override;

    AuthReqParameterPlus AuthParam;
};

// Response to CharacterListReq or CharacterListReqPlus.
struct CharacterListEvent : EventPacket<EventCode::CharacterList> {
    PacketMembers GetMembers() const override;

    bool result = false;                    // whether the account has a character
    std::int32_t mapId = 0;                 // the character's current map
    std::string originalId;                 // the account's ID on the game server
    std::int32_t minimumNetworkVersion = 0; // lowest protocol version that the server accepts
};

// Creates the account's character. This is the first request on a new connection.
struct CreateCharacterReq : RequestPacket<RequestCode::CreateCharacter> {
    PacketMembers GetMembers() const override;

    AuthReqParameter AuthParam;
    std::string playerName;
    // The appearance chosen in character creation, in the form that the protocol version requires.
    HumanAvatarPacket humanAvatar;
};

struct CreateCharacterReqPlus : RequestPacket<RequestCode::CreateCharacterPlus> {
    PacketMembers GetMembers() const override;

    AuthReqParameterPlus AuthParam;
    std::string PlayerName;
    HumanAvatarPacket humanAvatar;
};

// Response to CreateCharacterReq or CreateCharacterReqPlus.
struct CreateCharacterEvent : EventPacket<EventCode::CreateCharacter> {
    PacketMembers GetMembers() const override;

    bool result = false; // whether the character was created
};

// Requests to enter the map. Sent after the login and after every map change.
struct EnterFieldReq : RequestPacket<RequestCode::EnterField> {
    PacketMembers GetMembers() const override;

    std::int32_t readyMapId = 0; // the map that the client has loaded
};

// Response to EnterFieldReq.
struct EnterFieldEvent : EventPacket<EventCode::EnterField> {
    PacketMembers GetMembers() const override;

    bool entered = false; // whether the player is on the map now
    std::int32_t mapId = 0;
    std::int32_t channelId = 0;   // the map's channel that the player has joined
    bool EnableEnterRoom = false; // whether housing rooms can be entered from this map
    bool allowJobChangeAnywhere = false;
    bool sendOtherPartner = false; // whether the server sends other players' partners
    // EnterFieldFlag bits: AllowGroupFinder 1, SendOtherPartner 2, AllowJobChangeAnywhere 4, AllowPvPBattle 8,
    // IsGroupBattleMap 16, IsCharacterRideMap 32, ForbiddenReplaceDungeon 64, ChangeAlmostEmptyServer 128,
    // AllowBondHideout 256, IsBondHideoutMap 512. Since protocol version 48, bits 4 and 2 set allowJobChangeAnywhere
    // and sendOtherPartner.
    std::int32_t Flags = 0;
};

// The server removes the player from the map. Unless a LogoutEvent is pending, the client acknowledges this and changes
// the map.
struct ExitFieldEvent : EventPacket<EventCode::ExitField> {
    PacketMembers GetMembers() const override;
};

// Acknowledges ExitFieldEvent.
struct ExitFieldAckReq : RequestPacket<RequestCode::ExitFieldAck> {
    PacketMembers GetMembers() const override;
};

// Keeps the connection alive while no other requests are sent.
struct PingReq : RequestPacket<RequestCode::Ping> {
    PacketMembers GetMembers() const override;
};

// Response to PingReq.
struct PingEvent : EventPacket<EventCode::Ping> {
    PacketMembers GetMembers() const override;
};

// Reports the position of the player's character.
struct MoveReq : RequestPacket<RequestCode::Move> {
    PacketMembers GetMembers() const override;

    Vector3Parameter position; // world position
    float rotationY = 0;       // rotation about the vertical axis, in degrees
    MoveInterpolation moveMode{};
};

// Another character has moved.
struct MoveEvent : EventPacket<EventCode::Move> {
    PacketMembers GetMembers() const override;

    std::int32_t objectId = 0;
    ObjectType objectType{};
    Vector3Parameter position;
    float rotationY = 0;
    MoveInterpolation moveMode{};
};

// A player, enemy, NPC, pet or object has entered the player's surroundings. NetworkControllerForWalk converts the
// event into an EntrantCharacter.
struct FieldEntrantEvent : EventPacket<EventCode::FieldEntrant> {
    PacketMembers GetMembers() const override;

    std::int32_t objectId = 0; // only unique together with objectType
    ObjectType objectType{};
    std::string name;
    Vector3Parameter position;
    float rotationY = 0;
    std::int32_t hitPoint = 0;
    std::int32_t maxHitPoint = 0;
    AvatarLookPacket avatarLook;
    bool isBattle = false;          // whether the character is in a battle
    bool ableToEnterBattle = false; // whether the player can start a battle with the character
    FieldEntrantMoveMode fieldAIId{};
    std::int32_t Level = 0;
    std::int32_t JobId = 0; // unused by the client
    std::int32_t eventBattleId = 0;
    RareClass rareRank{};
    bool GmFlg = false;                      // whether this is a game master's character
    std::optional<DateTimePacket> limitedAt; // when the character disappears; absent: no limit
    std::int32_t parentObjectId = 0;         // ID of a pet's or partner's owner, or 0
    std::optional<RideCharacterAvatarLookParameter> RideCharacterLook; // the ridden mount, if any
    std::int32_t TrophyId = 0;                                         // the title shown with the name
};

// A character or object has left the player's surroundings.
struct FieldLeavingEvent : EventPacket<EventCode::FieldLeaving> {
    PacketMembers GetMembers() const override;

    std::int32_t objectId = 0;
    ObjectType objectType{};
};

// Warps to a position on another map.
struct ReplaceFieldReq : RequestPacket<RequestCode::ReplaceField> {
    PacketMembers GetMembers() const override;

    std::int32_t mapGameId = 0; // the target map
    Vector3Parameter position;  // where the player arrives
    float rotationY = 0;        // the player's direction on arrival, in degrees
};

// Warps to an arrival point that is defined in the master data.
struct NewReplaceFieldReq : RequestPacket<RequestCode::NewReplaceField> {
    PacketMembers GetMembers() const override;

    std::int32_t MapPosId = 0; // ID of the arrival point
};

// Response to ReplaceFieldReq or NewReplaceFieldReq.
struct ReplaceFieldEvent : EventPacket<EventCode::ReplaceField> {
    PacketMembers GetMembers() const override;

    bool success = false;       // if false, the player stays on the current map
    std::int32_t AfterGold = 0; // the player's gold after paying for the warp
};

// Redirects the client to another game server, where it logs in with the same transport settings.
struct LocationEvent : EventPacket<EventCode::Location> {
    PacketMembers GetMembers() const override;

    std::string host;
    std::int32_t protocol = 0; // unused by the client
};

} // namespace game

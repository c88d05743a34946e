#pragma once

#include "net/message/ValueRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

enum class BondRoleCategory {
    BOND_LEADER = 0,
    BOND_MEMBER = 1,
};

enum class BondPermissionType {
    HideoutSupport = 1,
    HideoutExchange = 2,
    HideoutRemodel = 3,
};

// Bits of a member's permissions.
enum class BondPermissionBit {
    Init = 0,
    HideoutSupport = 1,
    HideoutExchange = 2,
    HideoutRemodel = 4,
    All = 7,
};

enum class BondNotifyType {
    CHAT_ONLY = 0,
    CREATE = 1,
    JOIN = 2,
    LOGIN = 3,
    LOGOUT = 4,
    EXPULSION = 5,
    LEAVE = 6,
    LEADER_APPOINTED = 7,
    LEADER_DISMISSED = 8,
    NO_ACTIVE = 9,
    HIDEOUT_SUPPORT_PERMISSION_APPOINTED = 10,
    HIDEOUT_SUPPORT_PERMISSION_DISMISSED = 11,
    HIDEOUT_EXCHANGE_PERMISSION_APPOINTED = 12,
    HIDEOUT_EXCHANGE_PERMISSION_DISMISSED = 13,
    HIDEOUT_REMODEL_PERMISSION_APPOINTED = 14,
    HIDEOUT_REMODEL_PERMISSION_DISMISSED = 15,
};

enum class BondMyListResult {
    SUCCESS = 0,
    ERROR_NOT_AVARIABLE = 1,
    ERROR_NOT_AFFILIATION = 2,
};

// Creates a guild.
struct BondCreateReq : RequestPacket<RequestCode::BondCreate> {
    PacketMembers GetMembers() const override;

    std::string bondName;
};

struct BondCreateEvent : EventPacket<EventCode::BondCreate> {
    PacketMembers GetMembers() const override;

    enum class BondCreateResult {
        SUCCESS = 0,
        ERROR_EXISTS = 1,
        ERROR_LIMIT = 2,
        ERROR_NOT_AVAILABLE = 3,
        ERROR_UNKNOWN = 4,
        ERROR_OVER_LENGTH = 5,
    };

    BondCreateResult Result{};
};

// Requests the player's guilds.
struct BondMyListReq : RequestPacket<RequestCode::BondMyList> {
    PacketMembers GetMembers() const override;
};

// The level of a guild hideout, and the points of the guild and the player, which pay for supports and exchanges.
struct BondHideoutStatusParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t Level = 0;
    std::int32_t Point = 0; // points of the guild
    std::int32_t MaxPoint = 0;
    std::int32_t SoloPoint = 0; // points of the player
    std::int32_t MaxSoloPoint = 0;
    std::int32_t Exp = 0;
    std::int32_t NeedExp = 0; // required for the next level
};

struct BondParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t BondID = 0;
    std::string Name;
    std::int32_t MemberCount = 0;
    std::int32_t MemberMax = 0;
    bool ActiveBond = false; // whether this is the player's active guild
    std::int32_t BondLevel = 0;
    std::int32_t MaxBondLevel = 0;
    std::int64_t TotalContribution = 0;
    std::int64_t TotalPoint = 0;
    std::optional<BondHideoutStatusParameter> HideoutStatus;
};

struct BondMyListEvent : EventPacket<EventCode::BondMyList> {
    PacketMembers GetMembers() const override;

    BondMyListResult result{};
    std::int32_t MaxBondAffiliation = 0; // number of guilds that the player can join
    std::vector<BondParameter> BondList;
};

// Requests a guild's members.
struct BondDetailReq : RequestPacket<RequestCode::BondDetail> {
    PacketMembers GetMembers() const override;

    std::int32_t BondID = 0;
};

struct BondPermissionParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    BondPermissionType Type{};
    bool HasPermission = false;
};

struct BondMemberParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t PlayerID = 0; // character ID
    std::string Name;
    std::int32_t LogOutMinute = 0; // minutes since the last logout
    BondRoleCategory Role{};
    std::string Introduction;
    std::int32_t DisplayId = 0;                       // ID shown to players
    std::uint8_t Permission = 0;                      // BondPermissionBit values
    std::vector<BondPermissionParameter> Permissions; // the permissions of Permission, as a list
};

struct BondDetailEvent : EventPacket<EventCode::BondDetail> {
    PacketMembers GetMembers() const override;

    enum class BondDetailResult {
        SUCCESS = 0,
        ERROR_NOT_AVARIABLE = 1,
        ERROR_NOT_FOUND = 2,
        ERROR_NOT_AFFILIATION = 3,
    };

    BondDetailResult Result{};
    std::vector<BondMemberParameter> MemberList;
    std::int32_t MyMemberID = 0; // PlayerID of the receiving player
};

// The player's active guild, sent at the login and whenever it changes.
struct BondGetActiveEvent : EventPacket<EventCode::BondGetActive> {
    PacketMembers GetMembers() const override;

    std::int32_t BondID = 0;
    BondRoleCategory Role{};
    std::int32_t unrenadNum = 0;                      // number of unread notes
    std::uint8_t Permission = 0;                      // the player's BondPermissionBit values
    std::vector<BondPermissionParameter> Permissions; // the permissions of Permission, as a list
};

// Changes the player's active guild.
struct BondChangeActiveReq : RequestPacket<RequestCode::BondChangeActive> {
    PacketMembers GetMembers() const override;

    std::int32_t BondID = 0;
};

struct BondChangeActiveEvent : EventPacket<EventCode::BondChangeActive> {
    PacketMembers GetMembers() const override;

    using BondChangeActiveResult = BondDetailEvent::BondDetailResult;

    BondChangeActiveResult result{};
};

// Invites a character to a guild.
struct BondInviteReq : RequestPacket<RequestCode::BondInvite> {
    PacketMembers GetMembers() const override;

    std::int32_t TargetID = 0; // character ID
    std::int32_t BondID = 0;
};

// Notifies the sender of an invitation of the result.
struct BondInviteResponseEvent : EventPacket<EventCode::BondInviteResponse> {
    PacketMembers GetMembers() const override;

    enum class BondInviteResponseResult {
        SUCCESS = 0,
        ERROR_NOT_FOUND = 1,
        ERROR_NOT_AFFILIATION = 2,
        ERROR_TARGET_AFFILIATE = 3,
        ERROR_NOT_CONNECT = 4,
        ERROR_NOT_LEADER = 5,
        ERROR_BOND_LIMIT = 6,
        ERROR_TARGET_BOND_LIMIT = 7,
        ERROR_TARGET_BLOCKED = 8,
    };

    BondInviteResponseResult result{};
    std::int32_t BondID = 0;
};

// Invites the player to a guild.
struct BondInviteEvent : EventPacket<EventCode::BondInvite> {
    PacketMembers GetMembers() const override;

    std::int32_t BondID = 0;
    std::string BondName;
};

// Response to BondInviteEvent.
struct BondConfirmReq : RequestPacket<RequestCode::BondConfirm> {
    PacketMembers GetMembers() const override;

    std::int32_t BondID = 0;
    bool JoinFlag = false;
};

struct BondConfirmEvent : EventPacket<EventCode::BondConfirm> {
    PacketMembers GetMembers() const override;

    enum class BondConfirmResult {
        SUCCESS = 0,
        ERROR_MY_LIMIT = 1,
        CANCEL = 2,
        ERROR_TARGET_AFFILIATE = 3,
        ERROR_BOND_LIMIT = 4,
        SERVER_BUSY = 5,
    };

    BondConfirmResult result{};
};

// Leaves a guild.
struct BondLeaveReq : RequestPacket<RequestCode::BondLeave> {
    PacketMembers GetMembers() const override;

    std::int32_t BondID = 0;
};

struct BondLeaveEvent : EventPacket<EventCode::BondLeave> {
    PacketMembers GetMembers() const override;

    enum class BondLeaveResult {
        SUCCESS = 0,
        ERROR_NOT_AVARIABLE = 1,
        ERROR_NOT_FOUND = 2,
        ERROR_NOT_AFFILIATION = 3,
        SERVER_BUSY = 4,
    };

    BondLeaveResult result{};
};

// Expels a member.
struct BondExpulsionReq : RequestPacket<RequestCode::BondExpulsion> {
    PacketMembers GetMembers() const override;

    std::int32_t TargetID = 0; // character ID
    std::int32_t BondID = 0;
};

struct BondExplusionEvent : EventPacket<EventCode::BondExpulsion> {
    PacketMembers GetMembers() const override;

    enum class BondExpulsionResult {
        SUCCESS = 0,
        ERROR_NOT_AVARIABLE = 1,
        ERROR_NOT_FOUND = 2,
        ERROR_NOT_AFFILIATION = 3,
        ERROR_NOT_TARGET_AFFILIATION = 4,
        ERROR_NOT_LEADER = 5,
        SERVER_BUSY = 6,
        ERROR_UNKNOWN = 7,
    };

    BondExpulsionResult result{};
};

// Grants or revokes permissions of a member. Without TargetPermissions, promotes the member to leader, or reverts the
// promotion.
struct BondModifyRoleReq : RequestPacket<RequestCode::BondModifyRole> {
    PacketMembers GetMembers() const override;

    std::int32_t BondID = 0;
    std::int32_t TargetID = 0; // character ID
    std::optional<std::vector<BondPermissionParameter>> TargetPermissions;
};

struct BondModifyRoleEvent : EventPacket<EventCode::BondModifyRole> {
    PacketMembers GetMembers() const override;

    enum class BondModifyRoleResult {
        LEADER_APPOINTED = 0,
        LEADER_DISMISSED = 1,
        ERROR_NOT_AVARIABLE = 2,
        ERROR_ROLE = 3,
        ERROR_NOT_AFFILIATION = 4,
        ERROR_TARGET_NOT_AFFILIATE = 5,
        ERROR_NOT_LEADER = 6,
        ERROE_LEADER_OVER = 7,
        SERVER_BUSY = 8,
        PERMISSION_APPOINTED = 9,
        PERMISSION_DISMISSED = 10,
    };

    BondModifyRoleResult result{};
};

// Sends a chat message to the guild.
struct BondTalkReq : RequestPacket<RequestCode::BondTalk> {
    PacketMembers GetMembers() const override;

    std::int32_t BondId = 0;
    std::string Message;
};

// A chat message or note by a member, or a notice about a member.
struct BondTalkParam : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t CharacterId = 0; // the author, or the member that the notice is about
    std::string Message;          // empty for notices, for which the client has its own messages
    DateTimePacket TalkTime;
    bool GmFlg = false; // whether a game master wrote the message
    std::string CharacterName;
    BondNotifyType NotifyType{}; // CHAT_ONLY for messages by members
    std::vector<BondPermissionParameter> Permissions;
    std::int64_t BTalkId = 0;
};

struct BondTalkEvent : EventPacket<EventCode::BondTalk> {
    PacketMembers GetMembers() const override;

    std::int32_t BondId = 0;
    std::vector<BondTalkParam> Talks;
};

// Requests a guild's notes.
struct BondNoteMessageListReq : RequestPacket<RequestCode::BondNoteMessageList> {
    PacketMembers GetMembers() const override;

    std::int32_t NoticeBoardID = 0; // ID of the guild
};

struct BondNoteMessageListEvent : EventPacket<EventCode::BondNoteMessageList> {
    PacketMembers GetMembers() const override;

    std::int32_t bondId = 0;
    std::vector<BondTalkParam> MessageList;
};

// Posts a note for a guild.
struct BondNoteMessagePostReq : RequestPacket<RequestCode::BondNoteMessagePost> {
    PacketMembers GetMembers() const override;

    std::int32_t bondId = 0;
    std::string Text;
};

// A member has posted a note.
struct BondNoteMessageInfoEvent : EventPacket<EventCode::BondNoteMessageInfo> {
    PacketMembers GetMembers() const override;

    std::int32_t bondId = 0;
    BondTalkParam Talk;
};

} // namespace game

/*
 * Binds the fields of the guild messages to numeric keys, from creation and membership to roles,
 * chat and notes. Small records are bound once and reused by several messages: BondTalkParam
 * serves chat events, the note list and the notice of a new note. A change to such a record's keys
 * therefore reaches every message that contains it.
 */
#include "net/message/bond/BondMessages.h"

namespace game {

// Keys start at 1 here, while many tables below start at 0, so a key can't be derived from a
// field's position.
PACKET_MEMBERS(BondCreateReq, {1, &Self::bondName})
PACKET_MEMBERS(BondCreateEvent, {1, &Self::Result})
PacketMembers BondMyListReq::GetMembers() const { return {}; }
// This record is nested in BondParameter under key 9, and BondHideoutEvent carries it too. In the
// tables below, similar messages differ in order: BondInviteReq and BondExpulsionReq put TargetID
// at 0 and BondID at 1, but BondModifyRoleReq has them the other way round. Both are 32-bit
// integers, so the compiler can't catch a swap. Of the enum fields, only BondPermissionParameter's
// Type names ByteInt.
PACKET_MEMBERS(BondHideoutStatusParameter, {0, &Self::Level}, {1, &Self::Point}, {2, &Self::MaxPoint},
               {3, &Self::SoloPoint}, {4, &Self::MaxSoloPoint}, {5, &Self::Exp}, {6, &Self::NeedExp})
PACKET_MEMBERS(BondParameter, {0, &Self::BondID}, {1, &Self::Name}, {2, &Self::MemberCount}, {3, &Self::MemberMax},
               {4, &Self::ActiveBond}, {5, &Self::BondLevel}, {6, &Self::MaxBondLevel}, {7, &Self::TotalContribution},
               {8, &Self::TotalPoint}, {9, &Self::HideoutStatus})
PACKET_MEMBERS(BondMyListEvent, {0, &Self::result}, {1, &Self::MaxBondAffiliation}, {2, &Self::BondList})
PACKET_MEMBERS(BondDetailReq, {0, &Self::BondID})
PACKET_MEMBERS(BondPermissionParameter, {0, &Self::Type, PacketType::ByteInt}, {1, &Self::HasPermission})
PACKET_MEMBERS(BondMemberParameter, {0, &Self::PlayerID}, {1, &Self::Name}, {2, &Self::LogOutMinute}, {3, &Self::Role},
               {4, &Self::Introduction}, {5, &Self::DisplayId}, {6, &Self::Permission}, {7, &Self::Permissions})
PACKET_MEMBERS(BondDetailEvent, {0, &Self::Result}, {1, &Self::MemberList}, {2, &Self::MyMemberID})
PACKET_MEMBERS(BondGetActiveEvent, {1, &Self::BondID}, {2, &Self::Role}, {3, &Self::unrenadNum}, {4, &Self::Permission},
               {5, &Self::Permissions})
PACKET_MEMBERS(BondChangeActiveReq, {0, &Self::BondID})
PACKET_MEMBERS(BondChangeActiveEvent, {0, &Self::result})
PACKET_MEMBERS(BondInviteReq, {0, &Self::TargetID}, {1, &Self::BondID})
PACKET_MEMBERS(BondInviteResponseEvent, {0, &Self::result}, {1, &Self::BondID})
PACKET_MEMBERS(BondInviteEvent, {1, &Self::BondID}, {2, &Self::BondName})
PACKET_MEMBERS(BondConfirmReq, {0, &Self::BondID}, {1, &Self::JoinFlag})
PACKET_MEMBERS(BondConfirmEvent, {0, &Self::result})
PACKET_MEMBERS(BondLeaveReq, {0, &Self::BondID})
PACKET_MEMBERS(BondLeaveEvent, {0, &Self::result})
PACKET_MEMBERS(BondExpulsionReq, {0, &Self::TargetID}, {1, &Self::BondID})
PACKET_MEMBERS(BondExplusionEvent, {0, &Self::result})
PACKET_MEMBERS(BondModifyRoleReq, {0, &Self::BondID}, {1, &Self::TargetID}, {2, &Self::TargetPermissions})
PACKET_MEMBERS(BondModifyRoleEvent, {0, &Self::result})
PACKET_MEMBERS(BondTalkReq, {1, &Self::BondId}, {10, &Self::Message})
PACKET_MEMBERS(BondTalkParam, {1, &Self::CharacterId}, {10, &Self::Message}, {11, &Self::TalkTime}, {12, &Self::GmFlg},
               {13, &Self::CharacterName}, {14, &Self::NotifyType}, {15, &Self::Permissions}, {20, &Self::BTalkId})
PACKET_MEMBERS(BondTalkEvent, {0, &Self::BondId}, {12, &Self::Talks})
PACKET_MEMBERS(BondNoteMessageListReq, {1, &Self::NoticeBoardID})
PACKET_MEMBERS(BondNoteMessageListEvent, {1, &Self::bondId}, {13, &Self::MessageList})
PACKET_MEMBERS(BondNoteMessagePostReq, {1, &Self::bondId}, {2, &Self::Text})
PACKET_MEMBERS(BondNoteMessageInfoEvent, {1, &Self::bondId}, {12, &Self::Talk})

} // namespace game

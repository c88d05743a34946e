/*
 * Sends the requests for parties, group finding, chat, friends, contact blocking, item dealing and
 * notice boards. Each method adds one message to the buffer and fills it through the returned
 * reference. Many features share one message type, such as PartyListReq or GroupFinderReq, and
 * pick the action by an operation code, so the code also decides which of the other fields are
 * filled. Records that may hold more than the client should send, namely recruit records and
 * dealing items, are first reduced by GetWritten or LeaveWritten.
 */
#include "core/const/NetworkVersionConstant.h"
#include "data/player/GameConfigData.h"
#include "data/player/social/UserContactListData.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/battle/GroupMessages.h"
#include "net/message/social/ChatMessages.h"
#include "net/message/social/CommunityMessages.h"
#include "net/message/social/DealingMessages.h"
#include "net/message/social/FriendMessages.h"
#include "net/message/social/PartyMessages.h"

namespace game {
namespace {

// The party operation travels as a byte parameter, so the enum has to be cast explicitly; the
// group finder messages take their enum directly.
ByteParameter ToParameter(PartyListOperationCode operation) { return static_cast<std::uint8_t>(operation); }

// Copies only the fields that the client may set, because the record may have been received from the server.
PartyRecruitParameter GetWritten(const PartyRecruitParameter& recruitParam) {
    // Starts from a fresh record, so a field added to PartyRecruitParameter later is not sent
    // until it is copied here too.
    PartyRecruitParameter written;
    written.PartyId = recruitParam.PartyId;
    written.Message = recruitParam.Message;
    written.NeedCount = recruitParam.NeedCount;
    return written;
}
// Strips the items in place by emptying the fields that are not to be sent, the opposite approach
// to GetWritten. A field added to the item later is therefore sent unless it is cleared here. An
// empty list passes through unchanged.
void LeaveWritten(std::vector<DealingItemDataPacketParameter>& items) {
    for (DealingItemDataPacketParameter& item : items) {
        item.accessoryValues.clear();
        item.Slot.reset();
        item.Locked.reset();
    }
}

} // namespace

void NetworkCommandBuffer::SendPartyList(const GameConfigData& gameConfigData) {
    auto& request = Add<PartyListReq>();
    // The operation is set only if the version check for party recruiting passes. Otherwise the
    // message keeps the state that Add gave it without an argument, which is the plain form of the
    // list request.
    if (gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::PartyRecruitVer))
        request.Operation = ToParameter(PartyListOperationCode::GetPartyList);
}

void NetworkCommandBuffer::SendPartyChangeLeader(std::int32_t characterId) {
    // TargetId holds a character here but a party in SendPartyRecruitApplication; the operation
    // code tells which one is meant.
    Add<PartyListReq>(ToParameter(PartyListOperationCode::ChangeLeader)).TargetId = characterId;
}

void NetworkCommandBuffer::SendPartyStartRecruit(const PartyRecruitParameter& recruitParam) {
    // GetWritten returns a reduced copy, so the caller's record stays as it was.
    Add<PartyListReq>(ToParameter(PartyListOperationCode::StartRecruit)).RecruitParam = GetWritten(recruitParam);
}

void NetworkCommandBuffer::SendPartyChangeRecruit(const PartyRecruitParameter& recruitParam) {
    // Starting and changing a recruitment send the same three fields, so a change has to supply
    // all of them and not just the one that differs.
    Add<PartyListReq>(ToParameter(PartyListOperationCode::ChangeRecruit)).RecruitParam = GetWritten(recruitParam);
}

void NetworkCommandBuffer::SendPartyEndRecruit() { Add<PartyListReq>(ToParameter(PartyListOperationCode::EndRecruit)); }

void NetworkCommandBuffer::SendPartyGetRecruitListReq(std::int32_t startIndex, std::int32_t endIndex,
                                                      PartyRecruitListSortId sortType) {
    // The paging block is created only for this operation; the other party requests leave
    // GetRecruitParam unset.
    auto& page = Add<PartyListReq>(ToParameter(PartyListOperationCode::GetRecruitList)).GetRecruitParam.emplace();
    page.StartIndex = startIndex;
    page.EndIndex = endIndex;
    page.SortId = sortType;
}

void NetworkCommandBuffer::SendPartyRecruitApplication(std::int32_t partyId) {
    // An application names the party to join, so a party id is stored in TargetId.
    Add<PartyListReq>(ToParameter(PartyListOperationCode::PartyApplication)).TargetId = partyId;
}

void NetworkCommandBuffer::SendPartyGetOwnRecruitReq() {
    Add<PartyListReq>(ToParameter(PartyListOperationCode::GetOwnRecruit));
}

void NetworkCommandBuffer::SendPartyInvite(std::int32_t targetId) { Add<PartyInviteReq>().TargetId = targetId; }

void NetworkCommandBuffer::SendPartyJoin(bool result, std::int32_t partyId) {
    // Serves both answers to an invitation: Result carries acceptance or refusal, and the party id
    // is sent in either case.
    auto& request = Add<PartyJoinReq>();
    request.Result = result;
    request.PartyId = partyId;
}

void NetworkCommandBuffer::SendPartyLeave(std::int32_t characterId) { Add<PartyLeaveReq>().CharacterId = characterId; }

void NetworkCommandBuffer::SendGroupFinderEntryApply(std::int32_t contentId) {
    // The group finder requests share this pattern: the operation code selects the action and
    // MstGroupFinderId the content it applies to.
    Add<GroupFinderReq>(GroupFinderOperationCode::EntryGroupFinder).MstGroupFinderId = contentId;
}

void NetworkCommandBuffer::SendGroupFinderEntryCancel(std::int32_t contentId) {
    Add<GroupFinderReq>(GroupFinderOperationCode::EntryCancel).MstGroupFinderId = contentId;
}

void NetworkCommandBuffer::SendGroupFinderFixEntry(std::int32_t contentId) {
    Add<GroupFinderReq>(GroupFinderOperationCode::FixGroup).MstGroupFinderId = contentId;
}

void NetworkCommandBuffer::SendGroupFinderFixCancel(std::int32_t contentId) {
    Add<GroupFinderReq>(GroupFinderOperationCode::FixGroupCancel).MstGroupFinderId = contentId;
}

void NetworkCommandBuffer::SendGroupFinderContentExit(std::int32_t contentId) {
    // Leaving the content is expressed by the ReplaceTemporarySavePosition operation, so look for
    // that code when tracing an exit.
    Add<GroupFinderReq>(GroupFinderOperationCode::ReplaceTemporarySavePosition).MstGroupFinderId = contentId;
}

void NetworkCommandBuffer::SendGroupFinderReceivedRewardReq() {
    // No content id is set, because this asks for received rewards in general and not for one
    // content.
    Add<GroupFinderReq>(GroupFinderOperationCode::GetReceivedRewardId);
}

void NetworkCommandBuffer::SendGroupFinderJoinStop(std::int32_t contentId) {
    Add<GroupFinderReq>(GroupFinderOperationCode::JoinStop).MstGroupFinderId = contentId;
}

void NetworkCommandBuffer::SendGroupFinderItemBackReceive(std::int32_t contentId) {
    Add<GroupFinderReq>(GroupFinderOperationCode::ItemBackRecieve).MstGroupFinderId = contentId;
}

void NetworkCommandBuffer::SendGroupFinderPartyEntry(std::int32_t contentId) {
    Add<GroupFinderReq>(GroupFinderOperationCode::EntryGroupFinderByParty).MstGroupFinderId = contentId;
}

void NetworkCommandBuffer::SendGroupFinderPartyCancel(std::int32_t contentId) {
    Add<GroupFinderReq>(GroupFinderOperationCode::PartyCancel).MstGroupFinderId = contentId;
}

void NetworkCommandBuffer::SendChat(ChatType type, std::string message, std::int32_t targetCharacterId) {
    // Text is moved into the message rather than copied; the same holds for the other methods here
    // that take a string by value.
    auto& request = Add<ChatReq>();
    request.message = std::move(message);
    request.chatType = type;
    request.characterId = targetCharacterId;
}

void NetworkCommandBuffer::SendChatAddParty(ChatType type, std::int32_t targetId, std::string message) {
    auto& request = Add<ChatAddPartyReq>();
    request.Type = type;
    request.TargetId = targetId;
    request.Message = std::move(message);
}

void NetworkCommandBuffer::SendBanSpeak(BanLevel level, std::int32_t targetCharacterId, std::int32_t periodMinite) {
    auto& request = Add<SilenceReq>();
    request.level = level;
    request.characterId = targetCharacterId;
    // The period is forwarded without conversion, so it must already be in the unit the field
    // expects.
    request.periodMinite = periodMinite;
}

void NetworkCommandBuffer::SendFriendRemove(std::int32_t friendID, std::int32_t partnerID) {
    auto& request = Add<FriendRelationReq>();
    request.FriendId = friendID;
    request.PartnerId = partnerID;
    // Removing a friend is sent as a change of the relation to Refused, not as a separate delete
    // message.
    request.NewState = FriendState::Refused;
}

void NetworkCommandBuffer::SendFriendTalk(std::int32_t friendID, std::int32_t partnerID, std::string msg) {
    auto& request = Add<FriendTalkReq>();
    request.FriendId = friendID;
    request.PartnerId = partnerID;
    request.Message = std::move(msg);
}

void NetworkCommandBuffer::SendFriendUnreadLog(std::int32_t friendID, std::int32_t maxAcquire) {
    auto& request = Add<FriendUnreadLogReq>();
    request.FriendId = friendID;
    // Caps how many entries are requested; no time limit goes with it, unlike in
    // SendFriendPastLog.
    request.MaxAcquireNumber = maxAcquire;
}

void NetworkCommandBuffer::SendFriendPastLog(std::int32_t friendID, std::int64_t upperUtcTime,
                                             std::int32_t maxAcquire) {
    auto& request = Add<FriendPastLogReq>();
    request.FriendId = friendID;
    // The value goes straight into a tick count, so the caller must pass ticks of universal time
    // and not seconds or milliseconds.
    request.UpperLimitTime.ticksOfUniversalTime = upperUtcTime;
    request.MaxAcquireNumber = maxAcquire;
}

void NetworkCommandBuffer::SendFriendMakeAlreadyRead(std::int32_t friendID) {
    Add<FriendMakeAlreadyReadReq>().FriendId = friendID;
}

void NetworkCommandBuffer::SendFriendCollectionGetFollowerListReq() {
    Add<FriendCollectionReq>(FriendCollectionOperationCode::GetFollowerList);
}

void NetworkCommandBuffer::SendMoodChange(std::string mood) { Add<FriendMoodChangeReq>().Mood = std::move(mood); }

void NetworkCommandBuffer::SendOtherMood(std::int32_t characterId) { Add<OtherMoodReq>().CharacterId = characterId; }

void NetworkCommandBuffer::SendLike(std::int32_t characterId) { Add<LikeReq>().DestinationObjectId = characterId; }

void NetworkCommandBuffer::SendCommunityContactBlockBlock(std::int32_t characterID) {
    // The target field is a list even for a single character, so the braces build a list with one
    // id.
    Add<CommunityContactBlockReq>(CommunityContactBlockOperationCode::Block).TargetCharacterIds = {characterID};
}

void NetworkCommandBuffer::SendCommunityContactBlockBlockCancel(std::int32_t characterID) {
    Add<CommunityContactBlockReq>(CommunityContactBlockOperationCode::BlockCancel).TargetCharacterIds = {characterID};
}

void NetworkCommandBuffer::SendCommunityContactBlockGetContactList(
    const std::vector<ContactListDataElement>& namelessContacts) {
    auto& request = Add<CommunityContactBlockReq>(CommunityContactBlockOperationCode::GetContactList);
    // Adds one partner id per contact in the order given and keeps duplicates. Contacts with
    // partners 4, 9 and 4 produce the ids 4, 9, 4, and an empty input adds none.
    for (const ContactListDataElement& contact : namelessContacts)
        request.TargetCharacterIds.push_back(contact.PartnerId);
}

void NetworkCommandBuffer::SendComebackMailReq(std::vector<std::int32_t> targetIds) {
    // Mails reuse the contact block message, where the same id list now names the recipients.
    Add<CommunityContactBlockReq>(CommunityContactBlockOperationCode::SendComebackMail).TargetCharacterIds =
        std::move(targetIds);
}

void NetworkCommandBuffer::SendDealingStart(std::int32_t characterId) {
    Add<DealingStartReq>().PartnerId = characterId;
}

void NetworkCommandBuffer::SendDealingProgress(std::int32_t dealingId, DealingState currentState) {
    auto& request = Add<DealingProgressReq>();
    request.DealingId = dealingId;
    request.State = currentState;
}

void NetworkCommandBuffer::SendDealingItemChoice(std::int32_t dealingId, DealingTradePacketParameter dealingItemList) {
    // Uses the buffer's own gameConfigData, unlike SendPartyList, which gets it as an argument.
    // The pointer is dereferenced without a check, so it must be set before this overload is
    // called.
    dealingItemList.FitVersion(*gameConfigData);
    // The parameter was taken by value, so this and the following resets change only the local
    // list, and the caller's one keeps its details.
    LeaveWritten(dealingItemList.itemDatas);
    dealingItemList.itemStorageQuota.reset();
    dealingItemList.casinoMedal.reset();
    dealingItemList.TrophyId.reset();
    auto& request = Add<DealingItemChoiceReq>();
    request.DealingId = dealingId;
    // The move comes last, since the list must not be edited or read once its contents have passed
    // to the message.
    request.DealingItemList = std::move(dealingItemList);
}

void NetworkCommandBuffer::SendDealingItemChoice(std::int32_t dealingId, DealingTradePacketParameter2 dealingItemList) {
    // This overload needs neither the version adjustment nor the three resets; only the item
    // entries are stripped.
    LeaveWritten(dealingItemList.itemDatas);
    auto& request = Add<DealingItemChoiceReq>();
    request.DealingId = dealingId;
    // The type of the list decides the target: this one fills DealingItemList2, the other overload
    // DealingItemList, and neither touches the other's field.
    request.DealingItemList2 = std::move(dealingItemList);
}

void NetworkCommandBuffer::SendNoticeBoardPost(std::int32_t id, std::string text, bool isNameSign) {
    auto& request = Add<NoticeBoardPostReq>();
    request.NoticeBoardID = id;
    request.Text = std::move(text);
    // Carries the caller's choice whether the post is signed with a name; the name itself is not
    // sent.
    request.SignName = isNameSign;
}

void NetworkCommandBuffer::SendNoticeBoardGetLog(std::int32_t id) { Add<NoticeBoardGetLogReq>().NoticeBoardID = id; }

} // namespace game

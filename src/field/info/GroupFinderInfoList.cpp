/*
 * Keeps the matchmaking state of one content and a queue of server events that wait for a
 * receiver. OnRecvGroupFinderEvent stores deadlines and the party size at once and appends the
 * event. ExecuteRecvEvent later hands the events over from the front, after RemoveCanceledEvent
 * has dropped the obsolete ones. SetContentInfo must run before SetContentState, because it
 * withdraws the permissions that the latter grants.
 */
#include "field/info/GroupFinderInfoList.h"

#include "core/const/CommandEffectType.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/ProgressFlags.h"
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterGroupFinderData.h"
#include "data/master/activity/MasterGroupFinderRewardData.h"
#include "data/master/map/MasterMapData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/MaterialUtil.h"
#include "data/player/quest/GroupFinderUtil.h"
#include "data/player/status/CharacterStatus.h"
#include "engine/app/Time.h"
#include "field/FieldContext.h"
#include "field/MapManager.h"
#include "field/quest/QuestManager.h"
#include "net/field/NetworkControllerForField.h"

#include <algorithm>
#include <iterator>
#include <utility>

namespace game {
namespace {

// Returns whether the event is the response to a request, rather than a notification.
bool IsGroupFinderAnswer(const GroupFinderEvent& event) {
    using Operation = GroupFinderOperationCode;
    // An operation that isn't listed here counts as an answer, so Clear keeps it in the queue and
    // RemoveCanceledEvent stops at it.
    return event.Operation != Operation::GroupStateInfo && event.Operation != Operation::InfoRewardItem &&
           event.Operation != Operation::InfoPartyEntry;
}

} // namespace

void GroupFinderInfoList::SetContentInfo(std::int32_t newContentId, GroupFinderState newState,
                                         std::int32_t newPlayerNum) {
    _contentId = newContentId;
    _currentState = newState;
    _playerNum = newPlayerNum;
    _isCanceled = false;
    ClearContentState();
}

void GroupFinderInfoList::SetContentState(const GroupFinderEvent& event, FieldContext& context,
                                          const MasterDatas& masterDatas, const UserData& userData) {
    const GroupFinderData* content = masterDatas.masterGroupFinderData->GetById(event.MstGroupFinderId);
    // Without master data the rules for leaving are unknown, so both permissions are withdrawn.
    if (!content)
        return ClearContentState();
    const MapManager& map = *context.mapManager;
    _canContentExit = true;
    if (content->contentCategory == GroupFinderContentCategory::GroupBattle) {
        _canContentExit = false;
        // The lobby check takes the stored content ID, not the one in the event.
        context.groupBattleInfo.SetInLobbyMap(map.mapId, _contentId, masterDatas);
    } else if (content->contentCategory == GroupFinderContentCategory::Dungeon) {
        const auto exitItem = GetDungeonExitItem(userData, masterDatas);
        // Leaving needs a nonzero warp position on this map and at least one exit item. An item
        // with an empty stack isn't enough.
        _canContentExit = map.mapData && map.mapData->warpMapPosId != 0 && exitItem && exitItem->stack > 0;
    }
    // The event may omit this value; the permission then stays as it was.
    if (event.CanJoinStop)
        _canContentJoinStop = event.CanJoinStop->value != 0;
}

void GroupFinderInfoList::SetContentSaveData(std::int32_t contentId, const MasterDatas& masterDatas, SaveData& saveData,
                                             const GameConfigData& gameConfigData) {
    using Category = GroupFinderContentCategory;
    const GroupFinderData* const content = masterDatas.masterGroupFinderData->GetById(contentId);
    // An unknown content is treated as a group battle, for which no branch below clears a flag.
    const Category category = content ? content->contentCategory : Category::GroupBattle;
    const auto clear = [&](std::int32_t flag) {
        if (saveData.IsGlobalFlag(flag))
            saveData.SetGlobalFlag(flag, false);
    };
    if (category == Category::BossBattle || category == Category::Event) {
        clear(GlobalFlag::AreaBossEnterField);
    } else if (category == Category::Dungeon) {
        clear(GlobalFlag::DungeonRewardReset);
    } else if (category == Category::Roulette &&
               gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::ContentRouletteVer)) {
        const GroupFinderRouletteData* const roulette = masterDatas.masterGroupFinderRouletteData->GetById(contentId);
        // A roulette stands for several contents, so the flags of each are cleared. Without
        // roulette data the loop runs over an empty list.
        for (const std::int32_t id : roulette ? roulette->rouletteContentIds : std::vector<std::int32_t>())
            if (const GroupFinderData* const each = masterDatas.masterGroupFinderData->GetById(id);
                each && each->contentCategory != Category::Roulette) // nested roulettes could recurse indefinitely
                SetContentSaveData(id, masterDatas, saveData, gameConfigData);
    }
}

bool GroupFinderInfoList::CanPartyEntry(std::int32_t contentId, const FieldContext& context,
                                        GroupFinderMatchResult& result) const {
    // The reason is set before each check, so that a return of false has one: first the map, then
    // Failure for an unknown content, which CanEnter can replace with its own.
    result = GroupFinderMatchResult::ForbidGroupFinderMap;
    if (!_allowGroupFinder)
        return false;
    result = GroupFinderMatchResult::Failure;
    const GroupFinderData* const content = context.masterDatas->masterGroupFinderData->GetById(contentId);
    return content && GroupFinderUtil::CanEnter(*content, context.serverDateTime, GetApplicant(context),
                                                *context.masterDatas, result);
}

// The callbacks capture the quest manager and the bag by reference, so the applicant mustn't be
// kept longer than these objects exist.
GroupFinderUtil::Applicant GroupFinderInfoList::GetApplicant(const FieldContext& context) {
    return {.saveData = *context.saveData,
            .level = context.saveData->GetPlayer().status->growth.baseLevel,
            .getSequence =
                [&quests = *context.questManager](std::int32_t questId) { return quests.GetMainSequence(questId); },
            .countItem = [&bag = context.userData->inventory.bag](
                             std::int32_t itemId) { return MaterialUtil::CountFree(itemId, bag); }};
}

void GroupFinderInfoList::SetCancel() {
    Clear();
    // This must follow Clear, which resets the flag too.
    _isCanceled = true;
}

void GroupFinderInfoList::Clear() {
    // Starts from a default object and copies what must survive, so a new field is reset unless it
    // is added here.
    GroupFinderInfoList cleared;
    cleared._allowGroupFinder = _allowGroupFinder;
    cleared._remainedLimitTime = _remainedLimitTime;
    // Answers stay in their order and notifications are dropped: party entry, answer, state info
    // becomes just the answer.
    std::ranges::copy_if(_receivedPacketList, std::back_inserter(cleared._receivedPacketList), IsGroupFinderAnswer);
    *this = std::move(cleared);
}

void GroupFinderInfoList::Update(float deltaTime) {
    // The time may end slightly below zero, which IsEntryApplyLimited also takes as expired.
    if (_remainedLimitTime > 0)
        _remainedLimitTime -= deltaTime;
}

std::shared_ptr<UniqueItemData> GroupFinderInfoList::GetDungeonExitItem(const UserData& userData,
                                                                        const MasterDatas& masterDatas) {
    return userData.inventory.bag.GetItemDataByItemEffect(CommandEffectType::Teleport, masterDatas);
}

void GroupFinderInfoList::OnRecvEnterFieldEvent(const EnterFieldEvent& event) {
    _allowGroupFinder = (event.Flags & static_cast<std::int32_t>(EnterFieldFlag::AllowGroupFinder)) != 0;
}

void GroupFinderInfoList::OnRecvGroupFinderEvent(const GroupFinderEvent& event) {
    // An event without a positive value leaves the last known one in place, here and for the two
    // values below. SetContentInfo doesn't reset them, but Clear does.
    if (event.SelectionEndTime.ticksOfUniversalTime > 0)
        _fixEntryEndTimeTicks = event.SelectionEndTime.ticksOfUniversalTime;
    if (event.MatchingLimit.ticksOfUniversalTime > 0)
        _matchingLimitTicks = event.MatchingLimit.ticksOfUniversalTime;
    if (event.MaxMember > 0)
        _maxPlayerNum = event.MaxMember;
    _receivedPacketList.push_back(event);
}

bool GroupFinderInfoList::IsPartyWaiting() const {
    // Searches from the newest event backwards, so the latest invitation or cancellation decides.
    // Invitation, cancellation, invitation gives true; without the last one it gives false. Only
    // queued events count, so the wait ends once the invitation has been passed on.
    const auto last =
        std::ranges::find_if(_receivedPacketList.rbegin(), _receivedPacketList.rend(), [](const auto& event) {
            return event.Operation == GroupFinderOperationCode::InfoPartyEntry ||
                   event.Result == GroupFinderMatchResult::CancelParty;
        });
    return !IsActive() && last != _receivedPacketList.rend() &&
           last->Operation == GroupFinderOperationCode::InfoPartyEntry;
}

bool GroupFinderInfoList::ExecuteRecvEvent(IGroupFinderEventReceiver& receiver) {
    RemoveCanceledEvent();
    const double end = engine::Time::GetRealSinceStart() + NetworkControllerForField::PopEventLimitTime;
    while (!_receivedPacketList.empty()) {
        // The event is moved out of the queue first, so it stays valid even if the receiver clears
        // the queue or adds to it.
        const GroupFinderEvent event = std::move(_receivedPacketList.front());
        _receivedPacketList.pop_front();
        // An event that stops the loop has already left the queue and isn't offered again.
        if (receiver.OnRecvGroupFinderEvent(event))
            return true;
        // The time is checked after an event, so one slow event can exceed the limit, but a call
        // with a filled queue makes progress.
        if (engine::Time::GetRealSinceStart() >= end)
            break;
    }
    return false;
}

// Drops the events before a party's cancellation, which are obsolete. The first response to the player's own request,
// and everything after it, is kept.
void GroupFinderInfoList::RemoveCanceledEvent() {
    // While a content is set, nothing is dropped, and the receiver gets a cancellation along with
    // the events before it.
    if (_contentId != 0)
        return;
    const auto cancel = std::ranges::find(_receivedPacketList.rbegin(), _receivedPacketList.rend(),
                                          GroupFinderMatchResult::CancelParty, &GroupFinderEvent::Result);
    // The base of the reverse iterator lies just past the last cancellation, or at the beginning
    // if there is none, so that nothing is erased. For notice, cancelling notice, notice, the
    // first two go; for notice, answer, cancelling notice, only the first goes.
    _receivedPacketList.erase(_receivedPacketList.begin(),
                              std::find_if(_receivedPacketList.begin(), cancel.base(), IsGroupFinderAnswer));
}

} // namespace game

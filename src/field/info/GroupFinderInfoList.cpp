#include "field/info/GroupFinderInfoList.h"

#include "core/const/CommandEffectType.h"
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterGroupFinderData.h"
#include "data/master/map/MasterMapData.h"
#include "data/player/UserData.h"
#include "engine/app/Time.h"
#include "field/FieldContext.h"
#include "field/MapManager.h"
#include "net/field/NetworkControllerForField.h"

#include <algorithm>
#include <utility>

namespace game {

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
    if (!content)
        return ClearContentState();
    const MapManager& map = *context.mapManager;
    _canContentExit = true;
    if (content->contentCategory == GroupFinderContentCategory::GroupBattle) {
        _canContentExit = false;
        context.groupBattleInfo.SetInLobbyMap(map.mapId, _contentId, masterDatas);
    } else if (content->contentCategory == GroupFinderContentCategory::Dungeon) {
        const auto exitItem = GetDungeonExitItem(userData, masterDatas);
        _canContentExit = map.mapData && map.mapData->warpMapPosId != 0 && exitItem && exitItem->stack > 0;
    }
    if (event.CanJoinStop)
        _canContentJoinStop = event.CanJoinStop->value != 0;
}

void GroupFinderInfoList::SetCancel() {
    Clear();
    _isCanceled = true;
}

void GroupFinderInfoList::Clear() {
    GroupFinderInfoList cleared;
    cleared._allowGroupFinder = _allowGroupFinder;
    cleared._remainedLimitTime = _remainedLimitTime;
    *this = std::move(cleared);
}

void GroupFinderInfoList::Update(float deltaTime) {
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
    if (event.SelectionEndTime.ticksOfUniversalTime > 0)
        _fixEntryEndTimeTicks = event.SelectionEndTime.ticksOfUniversalTime;
    if (event.MatchingLimit.ticksOfUniversalTime > 0)
        _matchingLimitTicks = event.MatchingLimit.ticksOfUniversalTime;
    if (event.MaxMember > 0)
        _maxPlayerNum = event.MaxMember;
    _receivedPacketList.push_back(event);
}

bool GroupFinderInfoList::ExecuteRecvEvent(IGroupFinderEventReceiver& receiver) {
    RemoveCanceledEvent();
    const double end = engine::Time::GetRealSinceStart() + NetworkControllerForField::PopEventLimitTime;
    while (!_receivedPacketList.empty()) {
        const GroupFinderEvent event = std::move(_receivedPacketList.front());
        _receivedPacketList.pop_front();
        if (receiver.OnRecvGroupFinderEvent(event))
            return true;
        if (engine::Time::GetRealSinceStart() >= end)
            break;
    }
    return false;
}

// What led to a party's cancellation is over.
void GroupFinderInfoList::RemoveCanceledEvent() {
    if (_contentId != 0)
        return;
    const auto cancel = std::ranges::find(_receivedPacketList.rbegin(), _receivedPacketList.rend(),
                                          GroupFinderMatchResult::CancelParty, &GroupFinderEvent::Result);
    _receivedPacketList.erase(_receivedPacketList.begin(), cancel.base());
}

} // namespace game

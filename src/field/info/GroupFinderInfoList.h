#pragma once

#include "data/player/quest/GroupFinderUtil.h"
#include "net/message/battle/GroupMessages.h"

#include <cstdint>
#include <deque>
#include <memory>

namespace game {

class GameConfigData;
class MasterDatas;
class SaveData;
class UserData;
struct EnterFieldEvent;
struct FieldContext;
struct UniqueItemData;

// Receives the queued events of the group finder.
class IGroupFinderEventReceiver {
public:
    // Returns true if the remaining events must stay queued until the next call of ExecuteRecvEvent.
    virtual bool OnRecvGroupFinderEvent(const GroupFinderEvent& event) = 0;

protected:
    ~IGroupFinderEventReceiver() = default;
};

// Tracks the matchmaking of the group finder, for one content at a time. Its events are queued here until a menu, a
// popup or the field handles them.
class GroupFinderInfoList {
public:
    static constexpr float LimitTime = 60; // seconds before a player who has declined or not responded may apply again

    bool IsActive() const { return _contentId != 0 && _currentState != GroupFinderState::None; }
    bool IsCanceled() const { return _isCanceled; } // the player has cancelled the matchmaking
    bool CanContentExit() const { return _canContentExit; }
    bool CanContentJoinStop() const { return _canContentJoinStop; }
    bool IsGroupFinderAllowed() const { return _allowGroupFinder; } // whether the group finder is available on this map
    bool IsEntryApplyLimited() const { return _remainedLimitTime > 0; }
    std::int32_t GetContentId() const { return _contentId; } // 0 for none
    std::int32_t GetPlayerNum() const { return _playerNum; }
    std::int32_t GetMaxPlayerNum() const { return _maxPlayerNum; }
    std::int64_t GetFixEntryEndTimeTicks() const { return _fixEntryEndTimeTicks; } // UTC; 0 for none
    std::int64_t GetMatchingLimitTicks() const { return _matchingLimitTicks; }     // UTC; 0 for none

    bool IsWaitingGroupMemberState() const {
        return IsAny(GroupFinderState::WaitGroupMember, GroupFinderState::WaitFixPartyMember);
    }
    bool IsSelectionFixMemberState() const { return IsAny(GroupFinderState::SelectionFixMember); }
    bool IsWaitingOtherFixMemberState() const { return IsAny(GroupFinderState::WaitingOtherFixMember); }
    bool IsMatchingLimitSelectionFixMemberState() const {
        return IsAny(GroupFinderState::MatchingLimitSelectionFixMember);
    }
    bool IsAnySelectionFixMemberState() const {
        return IsSelectionFixMemberState() || IsMatchingLimitSelectionFixMemberState();
    }
    bool IsAnyFixMemberState() const { return IsAnySelectionFixMemberState() || IsWaitingOtherFixMemberState(); }
    bool IsExitFieldState() const { return IsAny(GroupFinderState::ExitField); }
    bool IsPlayingGroupFinderState() const { return IsAny(GroupFinderState::PlayingGroupFinder); }

    void SetContentInfo(std::int32_t newContentId, GroupFinderState newState, std::int32_t newPlayerNum);
    // Sets the player's permissions in the current content.
    void SetContentState(const GroupFinderEvent& event, FieldContext& context, const MasterDatas& masterDatas,
                         const UserData& userData);
    void ClearContentState() { _canContentExit = _canContentJoinStop = false; }
    void SetContentJoinStop() { _canContentJoinStop = false; }
    // Clears the progress flags of the previous visit when the player starts the content again.
    static void SetContentSaveData(std::int32_t contentId, const MasterDatas& masterDatas, SaveData& saveData,
                                   const GameConfigData& gameConfigData);
    void SetEntryApplyLimit() { _remainedLimitTime = LimitTime; }
    void SetCancel();
    void Clear(); // keeps the permission to apply and its cooldown
    void Update(float deltaTime);

    // Returns whether the player can take part with a party; otherwise, `result` is the reason.
    bool CanPartyEntry(std::int32_t contentId, const FieldContext& context, GroupFinderMatchResult& result) const;

    static GroupFinderUtil::Applicant GetApplicant(const FieldContext& context); // player data for GroupFinderUtil

    // Returns the item for leaving a dungeon; null if the player has none.
    static std::shared_ptr<UniqueItemData> GetDungeonExitItem(const UserData& userData, const MasterDatas& masterDatas);

    void OnRecvEnterFieldEvent(const EnterFieldEvent& event);
    void OnRecvGroupFinderEvent(const GroupFinderEvent& event);
    bool HasGroupFinderEvent() const { return !_receivedPacketList.empty(); }
    bool IsPartyWaiting() const; // whether the player must respond to the party's matchmaking invitation
    // Passes the events to the receiver, oldest first. Returns true if it has handled one. The remaining events, and
    // those that exceed the time limit for a frame, wait for the next call.
    bool ExecuteRecvEvent(IGroupFinderEventReceiver& receiver);

private:
    template <class... States>
    bool IsAny(States... states) const {
        return ((_currentState == states) || ...);
    }
    void RemoveCanceledEvent();

    bool _allowGroupFinder = false;
    bool _isCanceled = false;
    bool _canContentExit = false;
    bool _canContentJoinStop = false;
    GroupFinderState _currentState = GroupFinderState::None;
    std::int32_t _contentId = 0;
    std::int32_t _playerNum = 0;
    std::int64_t _fixEntryEndTimeTicks = 0;
    std::int32_t _maxPlayerNum = 0;
    std::int64_t _matchingLimitTicks = 0;
    float _remainedLimitTime = 0;
    std::deque<GroupFinderEvent> _receivedPacketList;
};

} // namespace game

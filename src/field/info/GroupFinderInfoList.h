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

// Whoever takes events of the group finder: true when it has one handled, and the others have to wait.
class IGroupFinderEventReceiver {
public:
    virtual bool OnRecvGroupFinderEvent(const GroupFinderEvent& event) = 0;

protected:
    ~IGroupFinderEventReceiver() = default;
};

// How far the server is with finding a group for the player, for one content at a time. Its events wait here for
// whoever is busy with the group finder: a menu, a popup, or the field.
class GroupFinderInfoList {
public:
    static constexpr float LimitTime = 60; // seconds until who has said no or nothing may apply again

    bool IsActive() const { return _contentId != 0 && _currentState != GroupFinderState::None; }
    bool IsCanceled() const { return _isCanceled; } // by the player
    bool CanContentExit() const { return _canContentExit; }
    bool CanContentJoinStop() const { return _canContentJoinStop; }
    bool IsGroupFinderAllowed() const { return _allowGroupFinder; } // on this map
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
    // What the player may do in the content that is being played.
    void SetContentState(const GroupFinderEvent& event, FieldContext& context, const MasterDatas& masterDatas,
                         const UserData& userData);
    void ClearContentState() { _canContentExit = _canContentJoinStop = false; }
    void SetContentJoinStop() { _canContentJoinStop = false; }
    // Clears what the last visit has left among the progress flags, when the player has been let in anew.
    static void SetContentSaveData(std::int32_t contentId, const MasterDatas& masterDatas, SaveData& saveData,
                                   const GameConfigData& gameConfigData);
    void SetEntryApplyLimit() { _remainedLimitTime = LimitTime; }
    void SetCancel();
    void Clear(); // but not whether and when the player may apply
    void Update(float deltaTime);

    // Whether the player may come along with a party; if not, why.
    bool CanPartyEntry(std::int32_t contentId, const FieldContext& context, GroupFinderMatchResult& result) const;

    static GroupFinderUtil::Applicant GetApplicant(const FieldContext& context); // the player

    // Leads out of a dungeon; null when the player has none.
    static std::shared_ptr<UniqueItemData> GetDungeonExitItem(const UserData& userData, const MasterDatas& masterDatas);

    void OnRecvEnterFieldEvent(const EnterFieldEvent& event);
    void OnRecvGroupFinderEvent(const GroupFinderEvent& event);
    bool HasGroupFinderEvent() const { return !_receivedPacketList.empty(); }
    bool IsPartyWaiting() const; // to hear whether the player comes along
    // Gives the receiver the events, the oldest first. True when it has handled one. The rest of them, and what takes
    // too long for a frame, waits for the next call.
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

#pragma once

#include "menus/status/StatusMenuState.h"

namespace game {

struct FriendRefusalEvent;
struct MyMoodEvent;

// The first screen: who the character is and what it can do. The player's comment for others can be changed here.
class StatusMenuStateStatus final : public StatusMenuState {
public:
    static constexpr int EditMaxLength = 20; // characters

    explicit StatusMenuStateStatus(StatusMenuMain& menu);

    void Start() override;
    void End() override;
    void Update() override;
    void ChangeCharacter() override;
    void OnChangedStatus() override { ChangeCharacter(); }
    void OnChangedPossessions() override { ChangeCharacter(); }
    void OnRecvEvent(const EventPacketBase& event) override;

private:
    enum class StatusSortFilterType { None, PassiveSkillFilter, JobFilter }; // which list is filtered

    bool UpdateFilter(); // whether it is open
    void OpenFilter(StatusSortFilterType type);
    void ApplyFilter();
    void OpenJobListMenu();
    void UpdateJobList();
    void TransitionProfile();
    void OnRecvMyMoodEvent(const MyMoodEvent& event);
    void OnRecvFriendRefusalEventForMood(const FriendRefusalEvent& event);

    StatusSortFilterType _statusSortFilterType = StatusSortFilterType::None;
    bool _waitProfileResponse = false;
};

} // namespace game

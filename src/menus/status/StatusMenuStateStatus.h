#pragma once

#include "menus/status/StatusMenuState.h"

namespace game {

struct FriendRefusalEvent;
struct MyMoodEvent;

// The first screen, with the character's profile. The player can edit the comment that other players see.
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
    enum class StatusSortFilterType { None, PassiveSkillFilter, JobFilter }; // the list that is being filtered

    bool UpdateFilter(); // whether a filter is open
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

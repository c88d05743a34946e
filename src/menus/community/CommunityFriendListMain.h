#pragma once

#include "menus/community/CommunityPage.h"
#include "menus/community/LegacyUICommunityFriendItem.h"
#include "menus/community/UICommunityFriendListData.h"
#include "ui/menuwidgets/sortfilter/SocialSortFilters.h"

#include <memory>
#include <vector>

namespace game {

class LegacyUIFriendTalk;
struct FriendMenuData;
struct FriendRefusalEvent;
struct FriendTalkListEvent;

// The player's friends, whom the player follows, and who follows the player; and the window to talk with one of them.
class CommunityFriendListMain final : public CommunityListPage<UICommunityFriendListData, LegacyUICommunityFriendItem> {
public:
    CommunityFriendListMain(CommunityMenuMain& menu, MenuOverlay& overlay);
    ~CommunityFriendListMain() override;

    void UpdateFriendList() { UpdateList(); }                       // makes all rows anew from the player's data
    void UpdateFriend(std::int32_t characterId, FriendState state); // the server has told of this one
    // These two keep all other rows where they were.
    void FollowFromFriendList() { UpdateFriendListParam(); }
    void UnFollowFromFriendList(std::int32_t characterId);
    void TransitionFriendTalkMode(const FriendMenuData& person);

    void OnRecvFriendTalkListEvent(const FriendTalkListEvent& event);
    void OnRecvFriendRefusalEvent(const FriendRefusalEvent& event); // of what the talk has asked for

    // CommunityPage
    void Open() override;
    void Close() override;
    void Update() override;
    void UpdateWidgets() override;
    void LocateObjects(float bottom) override;
    void SetEnableControl(bool enabled) override;
    bool IsAnimation() const override;
    MenuButtonHints::List GetHints() const override;
    bool CanConfirm() override;
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override;
    void InputNavigationSubmit() override;
    bool GoBack() override { return _state == State::UpdateFriendTalk; } // which hears the key itself
    void OnContext1() override;
    void OnContext2() override;

private:
    enum class State { Close, Update, UpdateFriendTalk };

    std::vector<UICommunityFriendListData> GetFriendList() const;
    void UpdateList();
    void UpdateFriendListParam(); // updates the rows' contents, not their order
    void ShowCount();
    void OnPointerUp(const UICommunityFriendListData& row) const;
    void OpenSortFilter(SortFilterTypeCategory category);
    void OpenSubMenu();
    void CloseTalk();
    void OnTalkClose(); // the player has closed it

    State _state = State::Close;
    float _bottom = 0;
    CommunityFirendSortFilterType _sortType = CommunityFirendSortFilterType::InOutDateDesc;
    std::vector<SortFilterTypeData> _filterData;
    std::unique_ptr<LegacyUISortFilterCommunityFriend> _sortFilterPopup; // made at its first use
    std::unique_ptr<LegacyUIFriendTalk> _friendTalk;
};

} // namespace game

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

// The player's friends, followed players and followers, and the window to chat with one of them.
class CommunityFriendListMain final : public CommunityListPage<UICommunityFriendListData, LegacyUICommunityFriendItem> {
public:
    CommunityFriendListMain(CommunityMenuMain& menu, MenuOverlay& overlay);
    ~CommunityFriendListMain() override;

    void UpdateFriendList() { UpdateList(); }                       // rebuilds all rows from the player's data
    void UpdateFriend(std::int32_t characterId, FriendState state); // called after a server notification
    // This function and the next one keep the order of the rows.
    void FollowFromFriendList() { UpdateFriendListParam(); }
    void UnFollowFromFriendList(std::int32_t characterId);
    void TransitionFriendTalkMode(const FriendMenuData& person);

    void OnRecvFriendTalkListEvent(const FriendTalkListEvent& event);
    void OnRecvFriendRefusalEvent(const FriendRefusalEvent& event); // response to a chat request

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
    bool GoBack() override { return _state == State::UpdateFriendTalk; } // the chat handles the back key itself
    void OnContext1() override;
    void OnContext2() override;

private:
    enum class State { Close, Update, UpdateFriendTalk };

    std::vector<UICommunityFriendListData> GetFriendList() const;
    void UpdateList();
    void UpdateFriendListParam(); // updates the contents of the rows, not their order
    void ShowCount();
    void OnPointerUp(const UICommunityFriendListData& row) const;
    void OpenSortFilter(SortFilterTypeCategory category);
    void OpenSubMenu();
    void CloseTalk();
    void OnTalkClose(); // called when the player has closed the chat

    State _state = State::Close;
    float _bottom = 0;
    CommunityFirendSortFilterType _sortType = CommunityFirendSortFilterType::InOutDateDesc;
    std::vector<SortFilterTypeData> _filterData;
    std::unique_ptr<LegacyUISortFilterCommunityFriend> _sortFilterPopup; // created lazily
    std::unique_ptr<LegacyUIFriendTalk> _friendTalk;
};

} // namespace game

#pragma once

#include "data/player/social/PartyMemberList.h"
#include "menus/party/LegacyUIPartyMemberItem.h"
#include "menus/party/PartyMenuPage.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/panel/UIResourceManager.h"

#include <cstdint>

namespace game {

class PartyMenuMain;

// The list of the party's members. A member can leave the party here; the leader can also remove members, or transfer
// the leadership.
class PartyStatePartyMember final : public PartyMenuPage {
public:
    enum class ListType { LeaveOrRemove = 0, ChangeLeader = 1 };

    PartyStatePartyMember(PartyMenuMain& menu, UIPartyMenu& menuUI, ListType type);
    ~PartyStatePartyMember() override;

    void Start() override;
    void OnRecvPartyListEvent(PartyListOperationCode operation, const PartyListEvent& event) override;
    void OnRecvPartyLeaveEvent(const PartyLeaveEvent& event) override;

    void Close() override;
    void Update() override;
    bool IsAnimation() const override { return _uiPartyMemberItemList.IsAnimation(); }
    void LocateObjects(float bottom) override { _uiPartyMemberItemList.LocateObject(bottom); }
    void SetWidgetsEnabled(bool enabled) override { _uiPartyMemberItemList.SetEnableControl(enabled); }

    void ShowHints() override;
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override;
    void OnInputNavigationSubmit() override { _uiPartyMemberItemList.InputNavigationSubmit(); }

private:
    using Row = UIPartyMemberItemData;

    void RequestPartyList();
    void ShowMembers();
    void RefreshMembers(); // refreshes the list after an action on the selected member
    void OnPointerUpPartyMemberItem(const Row& row);
    void OnRecvPartyChangeLeaderEvent(const PartyListEvent& event);
    void ShowRemovedMessage();

    PartyMenuMain& _menu;
    const ListType _listType;
    PartyMemberList _partyList; // the latest list from the server
    Row _selectedPartyMember;
    bool _isLeaderRemoved = false; // the removed member was the leader; reported once the new list has arrived
    UIResourceManager _icons{10};
    LegacyUIListWindow<Row, LegacyUIPartyMemberItem> _uiPartyMemberItemList;
};

} // namespace game

#pragma once

#include "menus/guild/BondMenuListState.h"
#include "menus/guild/members/LegacyUIBondMemberButton.h"

namespace game {

// The members of the active guild, and the actions of its leaders: appoint and dismiss leaders, expel members, and
// grant or revoke permissions. Each action has a list of its own, with a button for each member. The list is requested
// whenever it opens and after each change, since other players change the guild, too.
class BondMenuStateMemberList final : public BondMenuListState<UIBondMemberListData, LegacyUIBondMemberButton> {
public:
    BondMenuStateMemberList(BondMenuMain& menu, UIBondMenu& menuUI);

    void Start(MenuType type) override;
    void OnRecvEvent(const EventPacketBase& event) override;
    void ShowHints() override;

private:
    using Row = UIBondMemberListData;

    void RequestDetail();
    void OnRecvBondDetailEvent(const BondDetailEvent& event);
    void UpdateBondMemberList();
    void AskForChange(const Row& row);
    void AskForPermission(const Row& row);

    void OnRecvBondModifyRoleEvent(const BondModifyRoleEvent& event);
    void OnRecvBondPermissionChangeEvent(BondModifyRoleEvent::BondModifyRoleResult result);
    void OnRecvBondExpulsionEvent(const BondExplusionEvent& event);
    void ShowErrorMessage(std::int32_t text, bool closes);

    MenuType _type{};
    Row _selectedPlayer; // the member whose button was last pressed
};

} // namespace game

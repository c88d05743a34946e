/*
 * Requests a job's initial weapon after a yes/no popup, then reports the server's answer. The
 * selected weapon is copied to _weapon, because both the popup's callback and the success text
 * need it after PushWeapon has returned.
 */
#include "menus/jobweapon/JobWeaponStateReceive.h"

#include "core/const/msgno/JobWeaponMsgNo.h"
#include "data/master/item/MasterItemData.h"
#include "field/FieldContext.h"
#include "menus/jobweapon/JobWeaponMenuMain.h"
#include "menus/jobweapon/UIJobWeaponMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/JobMessages.h"

namespace game {

using ReceiveNo = JobWeaponMsgNo;

JobWeaponStateReceive::JobWeaponStateReceive(JobWeaponMenuMain& menu)
    : JobWeaponListState(menu, JobWeaponListType::Receive, ReceiveNo::JOBWEAPON_MENU_WEAPON_ITEM_BUTTON_RECEIVE) {}

void JobWeaponStateReceive::SetPanelLook() {
    _uiMenu.jobWeaponInfomation.SetLowerPart(LegacyUIJobWeaponInfomation::LowerPart::None);
    _uiMenu.jobWeaponInfomation.SetActiveItemInfo(false, false);
}

void JobWeaponStateReceive::PushWeapon(const UIJobWeaponItemData& weapon) {
    _weapon = weapon;
    _overlay.ShowPopupYesNo(GetText(ReceiveNo::JOBWEAPON_POPUP_TITLE_CONFIRM),
                            ReplaceNames(ReceiveNo::JOBWEAPON_POPUP_MESSAGE_RECEIVE_CONFIRM, weapon), [this] {
                                // Sends the id of the master data, not a unique id as for a
                                // discard, because the player doesn't own this weapon yet. The
                                // menu waits from here until the reply arrives.
                                _context.sendBuffer->SendJobWeaponReceive(_weapon.masterData->id);
                                _menu.StartWaiting(JobWeaponOperationCode::Receive);
                            });
}

// A full bag has its own text, since the player can do something about it; other refusals share
// the general one.
void JobWeaponStateReceive::OnRecvJobWeaponEvent(const JobWeaponEvent& event) {
    if (event.Result == JobWeaponResult::Success)
        return _overlay.ShowPopupOk("", ReplaceNames(ReceiveNo::JOBWEAPON_RECV_RECEIVE, _weapon));
    _overlay.ShowPopupOk(
        GetText(ReceiveNo::JOBWEAPON_POPUP_TITLE_CONFIRM),
        GetText(event.Result == JobWeaponResult::BagIsFull ? ReceiveNo::JOBWEAPON_POPUP_MESSAGE_RECV_BAG_IS_FULL
                                                           : ReceiveNo::JOBWEAPON_POPUP_MESSAGE_RECV_FAILURE));
}

} // namespace game

/*
 * Lets the player try out walls, floors, ceilings and landscapes directly in the room. Update
 * compares the menu's selection with _shown, and ShowExterior brings the room in line with it.
 * Nothing is stored in the room settings until Decide issues a command, which requires all four
 * parts to be unlocked; cancelling shows the stored exterior again. A locked part can be bought
 * with AskToUnlock, whose reply arrives in OnRecvHousingFlagUnLockEvent.
 */
#include "field/housing/edit/state/HousingEditStateExteriorSettingMenu.h"

#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/housing/MasterHousingRoomUnlockData.h"
#include "data/player/UserData.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "field/housing/edit/HousingGeneralParameter.h"
#include "field/housing/edit/state/HousingEditPreview.h"
#include "field/housing/edit/state/HousingEditPurchase.h"
#include "menus/MenuOverlay.h"
#include "menus/housing/edit/LegacyUIHousingMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/HousingEditMessages.h"

#include <utility>

namespace game {
namespace {

using ExteriorNo = HousingNpcuiMsgNo;
using ExteriorTab = LegacyUIHousingExteriorMenu::TabType;

// The parts that GetLockedParts checks, in the order in which it lists them. A part missing here
// could be applied without being unlocked.
constexpr ExteriorTab exteriorTabs[] = {ExteriorTab::Wall, ExteriorTab::Floor, ExteriorTab::Ceiling,
                                        ExteriorTab::Landscape};

} // namespace

LegacyUIHousingExteriorMenu& HousingEditStateExteriorSettingMenu::GetMenu() const {
    return *_generalParameter.housingMenu->exteriorMenu;
}

void HousingEditStateExteriorSettingMenu::InitializeState() {
    _stateOwner.SetControl(HousingStateManager::Control::Camera);
    _shown = _generalParameter.housingData.roomId;
    GetMenu().SetExterior(_shown);
    GetMenu().ShowTab(TabType::Floor);
    GetMenu().window.Open();
    GetMenu().window.SetDecideColor(true);
}

void HousingEditStateExteriorSettingMenu::FinishState() { GetMenu().window.Close(); }

void HousingEditStateExteriorSettingMenu::Update() {
    GetMenu().Update();
    if (GetMenu().GetExterior() != _shown) {
        ShowExterior(GetMenu().GetExterior());
        // The color shows whether Decide would accept the selection, so it has to follow each
        // change of the exterior.
        GetMenu().window.SetDecideColor(GetLockedParts().empty());
    }
    if (GetMenu().window.TakePushedPrice()) {
        AskToUnlock();
    } else if (GetMenu().window.GetPushedCancel()) {
        // The preview has changed the room itself, so the stored exterior must be put back before
        // leaving.
        ShowExterior(_generalParameter.housingData.roomId);
        ChangeState(EditStateId::Idle, SoundConstant::SE_UI_SCREEN_CANCEL);
    } else if (GetMenu().window.GetPushedDecide()) {
        Decide();
    } else {
        HousingEditPreview::Update(GetMenu().window, _generalParameter);
    }
}

void HousingEditStateExteriorSettingMenu::ShowExterior(const HousingRoomId& ids) {
    HousingRoom& room = *_generalParameter.housingData.roomController;
    const MasterDatas& tables = *_generalParameter.fieldContext.masterDatas;
    // Only parts whose ID differs from the previous exterior are changed. If just the wall was
    // selected, ChangeWall is the only call.
    const HousingRoomId before = std::exchange(_shown, ids);
    if (ids.landscapeId != before.landscapeId)
        room.ChangeLandscape(ids.landscapeId, tables);
    if (ids.ceilingId != before.ceilingId)
        room.ChangeCeiling(ids.ceilingId, tables);
    if (ids.wallId != before.wallId)
        room.ChangeWall(ids.wallId, tables);
    if (ids.floorId != before.floorId)
        room.ChangeFloor(ids.floorId, tables);
}

const HousingRoomUnlockElem* HousingEditStateExteriorSettingMenu::GetElement(TabType tab) const {
    // GetPart returns a pointer to a member of HousingRoomId, which picks the ID of this tab's
    // part out of _shown. The category is needed as well to find the element.
    return _generalParameter.fieldContext.masterDatas->masterHousingRoomUnlockData->GetByIdWithCategory(
        _shown.*LegacyUIHousingExteriorMenu::GetPart(tab), LegacyUIHousingExteriorMenu::GetCategory(tab));
}

const std::string& HousingEditStateExteriorSettingMenu::GetPartName(TabType tab) const {
    return LegacyUIHousingExteriorMenu::GetPartName(_shown.*LegacyUIHousingExteriorMenu::GetPart(tab), tab,
                                                    _generalParameter.fieldContext);
}

std::string HousingEditStateExteriorSettingMenu::GetPartText(TabType tab) const {
    constexpr std::int32_t landscape = ExteriorNo::HOUSING_EXTERIOR_UNLOCK_LANDSCAPE;
    // The texts are numbered against the order of the tabs: the value of the tab is subtracted, so
    // a tab with the value 2 uses the text two numbers below the landscape one.
    return TextUtil::Replace(GetText(landscape - tab), GetPartName(tab));
}

std::string HousingEditStateExteriorSettingMenu::GetLockedParts() const {
    std::string lines;
    for (const TabType tab : exteriorTabs) {
        // A part without an element counts as locked, so it can't be applied either.
        const HousingRoomUnlockElem* const element = GetElement(tab);
        if (!element || !_generalParameter.fieldContext.userData->usableHousingUnlockData.IsHousingUnlocked(*element))
            lines += GetPartText(tab) + "\n";
    }
    return lines;
}

void HousingEditStateExteriorSettingMenu::Decide() {
    if (const std::string locked = GetLockedParts(); !locked.empty()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        return _generalParameter.overlay->ShowPopupOk(
            GetText(ExteriorNo::HOUSING_EXTERIOR_UNLOCK_CONFIRM_TITLE),
            locked + "\n" + GetText(ExteriorNo::HOUSING_EDIT_ALERT_MESSAGE_EXTERIOR_NOT_UNLOCKED));
    }
    const HousingEditRoomSettings before = _generalParameter.GetRoomSettings();
    // Copied from the current settings, so that the command changes nothing but the exterior.
    HousingEditRoomSettings after = before;
    after.roomId = _shown;
    HousingEditCommand command;
    command.ChangeRoom(before, after);
    _generalParameter.InvokeCommand(std::move(command));
    ChangeState(EditStateId::Idle);
}

void HousingEditStateExteriorSettingMenu::AskToUnlock() {
    const TabType tab = GetMenu().GetTab();
    const HousingRoomUnlockElem* const element = GetElement(tab);
    if (!element)
        return;
    const HousingEditPurchase purchase{
        GetText(ExteriorNo::HOUSING_EXTERIOR_UNLOCK_CONFIRM_TITLE), GetPartName(tab),
        GetPartText(tab) + "\n\n" + GetText(ExteriorNo::HOUSING_EXTERIOR_UNLOCK_CONFIRM_MESSAGE),
        element->unlockData->unlockCost};
    // The ID is copied into the callback, which runs only after the player has confirmed. From
    // then on the menu is disabled until the server replies, so the selection can't change in the
    // meantime.
    purchase.ShowConfirm(_generalParameter, [this, id = element->unlockData->id] {
        _unlockId = id;
        _generalParameter.fieldContext.sendBuffer->SendHousingFlagUnLock(id);
        _generalParameter.overlay->StartConnection();
        GetMenu().SetEnableControl(false);
    });
}

void HousingEditStateExteriorSettingMenu::OnRecvHousingFlagUnLockEvent(const HousingFlagUnLockEvent& event) {
    // An ID of 0 means that this menu isn't waiting for an unlock, and the event is ignored.
    // Resetting the ID makes sure that each request is completed just once.
    const std::int32_t id = std::exchange(_unlockId, 0);
    if (id == 0)
        return;
    _generalParameter.overlay->EndConnection();
    if (event.Result) {
        _generalParameter.fieldContext.userData->usableHousingUnlockData.AddUnlockedId(id);
        // Shows the current tab again now that the part is unlocked, then returns to the previous
        // scroll position. The decide color may change too, if this was the last locked part.
        GetMenu().ShowTab(GetMenu().GetTab());
        GetMenu().window.SetPrevScrollPosition();
        GetMenu().window.SetDecideColor(GetLockedParts().empty());
    }
    // Needed after a failure as well, or the menu would stay disabled.
    GetMenu().SetEnableControl(true);
    _generalParameter.overlay->ShowPopupOk(GetText(ExteriorNo::HOUSING_EXTERIOR_UNLOCK_CONFIRM_TITLE),
                                           GetText(event.Result ? ExteriorNo::HOUSING_EXTERIOR_UNLOCK_SUCCESS
                                                                : ExteriorNo::HOUSING_EXTERIOR_UNLOCK_FAILED_EMPTY));
}

} // namespace game

/*
 * Previews room sizes, applies the chosen one and sells locked ones. Update passes the window's
 * selection to ShowSize, which changes the displayed room and remembers the size in _shown; the
 * other methods work with _shown, while housingData.roomSize remains the size to return to. Decide
 * leads to ChangeRoomSize, which puts the new size and any necessary object changes into one edit
 * command. A purchase goes from AskToUnlock through SendUnlock to the server, and its answer
 * arrives in OnRecvHousingCreateRoomEvent.
 */
#include "field/housing/edit/state/HousingEditStateRoomSizeSettingMenu.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/housing/MasterHousingNpcuiChoiceData.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/master/housing/MasterHousingRoomUnlockData.h"
#include "data/player/GameConfigData.h"
#include "data/rules/housing/HousingUtility.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "field/housing/edit/HousingGeneralParameter.h"
#include "field/housing/edit/state/HousingEditPreview.h"
#include "field/housing/edit/state/HousingEditPurchase.h"
#include "menus/MenuOverlay.h"
#include "menus/housing/edit/LegacyUIHousingRoomSizeChanger.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/HousingMessages.h"

#include <set>
#include <utility>

namespace game {
namespace {

using SizeNo = HousingNpcuiMsgNo;

// Moves the portals to the middle of their sides, and removes objects that are in their way or outside of the smaller
// room. All positions are relative to the current room, with the smaller one at its centre.
void FitIntoSmallerRoom(const HousingGeneralParameter& room, HousingRoomSizeFlag size, HousingEditCommand& command) {
    // The corner is the offset of the smaller room inside the current one. For example, if X
    // shrinks from 32 to 16, corner.X is (32 - 16) / 2 = 8, and the cells 8 to 23 remain.
    const HousingGridPosition before(room.housingData.roomSize), after(size),
        corner((before.X - after.X) / 2, 0, (before.Z - after.Z) / 2);
    // Numbers of the objects under the portals' new places. It may also contain portals or numbers
    // without an object, which has no effect, because the second loop only looks up the other
    // objects.
    std::set<std::int32_t> covered;
    for (const auto& [number, block] : room.dicBlockInstance) {
        const std::int32_t id = block->GetMasterData().id;
        if (!HousingUtility::IsWarpPointObject(id))
            continue;
        const HousingEditObjectData old = room.Export(number);
        HousingEditObjectData moved = old;
        // The default place is relative to the smaller room, so the corner is added. Only the
        // position changes, so the block's current rotated shape is still right for finding the
        // covered cells below.
        moved.gridPos = corner + HousingUtility::GetDefaultPortalPlace(id, block->GetMasterData().shapeData, after);
        command.Change(number, old, moved);
        for (const HousingGridPosition& cell : block->CalcRotateShape().GetArrayGridPos())
            covered.insert(room.FindBlockNumber(moved.gridPos + cell));
    }
    // Needs a second loop, as the covered cells are only complete once all portals have been
    // handled. Subtracting the corner gives the position in the smaller room: with a corner of 8,
    // an object at X = 5 would be at -3 and is removed.
    for (const auto& [number, block] : room.dicBlockInstance)
        if (!HousingUtility::IsWarpPointObject(block->GetMasterData().id) &&
            (covered.contains(number) ||
             !HousingUtility::IsInGrid(block->GetGridPos() - corner, block->CalcRotateShape(), after)))
            command.Remove(number, room.Export(number));
}

} // namespace

LegacyUIHousingRoomSizeChanger& HousingEditStateRoomSizeSettingMenu::GetMenu() const {
    return *_generalParameter.housingMenu->roomSizeMenu;
}

bool HousingEditStateRoomSizeSettingMenu::IsUnlocked(HousingRoomSizeFlag size) const {
    // Each size is one bit. With the sizes 1 and 4 unlocked the mask is 5, and 5 & 2 = 0 means
    // that size 2 is locked.
    return (_generalParameter.housingData.unlockRoomSize & static_cast<std::int32_t>(size)) != 0;
}

void HousingEditStateRoomSizeSettingMenu::InitializeState() {
    _stateOwner.SetControl(HousingStateManager::Control::Camera);
    _generalParameter.selectedGrid = HousingGridPosition::invalidPosition;
    // Has to be set before the first Update, because ShowSize only acts if the size differs from
    // _shown.
    _shown = _generalParameter.housingData.roomSize;
    GetMenu().SetRoomSize(_shown, _generalParameter.housingData.unlockRoomSize);
    GetMenu().window.Open();
    GetMenu().window.SetDecideColor(true);
}

void HousingEditStateRoomSizeSettingMenu::FinishState() { GetMenu().window.Close(); }

void HousingEditStateRoomSizeSettingMenu::Update() {
    auto& window = GetMenu().window;
    window.Update();
    // Runs before the buttons are handled, so that buying and deciding apply to the size selected
    // now.
    ShowSize(static_cast<HousingRoomSizeFlag>(window.GetSelected()));
    if (window.TakePushedPrice()) {
        AskToUnlock();
    } else if (window.GetPushedCancel()) {
        // The preview has only changed the displayed room, so the size stored in the room's data
        // brings back the old view.
        ShowSize(_generalParameter.housingData.roomSize);
        ChangeState(EditStateId::Idle, SoundConstant::SE_UI_SCREEN_CANCEL);
    } else if (window.GetPushedDecide()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        Decide();
    } else {
        HousingEditPreview::Update(window, _generalParameter);
    }
}

void HousingEditStateRoomSizeSettingMenu::ShowSize(HousingRoomSizeFlag size) {
    // Stores the new size and compares the previous one with it, so the room is not rebuilt on
    // each update while the selection stays the same.
    if (std::exchange(_shown, size) == size)
        return;
    HousingData& room = _generalParameter.housingData;
    room.roomController->ChangeRoomSize(room.roomId, size, *_generalParameter.fieldContext.masterDatas);
    GetMenu().window.SetDecideColor(IsUnlocked(size));
}

std::string HousingEditStateRoomSizeSettingMenu::GetSizeName() const {
    const HousingNpcuiChoiceData* const grade =
        _generalParameter.fieldContext.masterDatas->masterHousingNpcuiGradeData->GetById(
            static_cast<std::int32_t>(HousingUtility::HousingRoomSizeFlagToGrade(_shown)));
    return grade ? grade->itemName : "";
}

void HousingEditStateRoomSizeSettingMenu::Decide() {
    const HousingRoomSizeFlag before = _generalParameter.housingData.roomSize;
    // A locked size only gets a message, and the menu stays open. Shrinking needs a confirmation,
    // since it can remove objects. The comparison relies on larger rooms having larger flag
    // values.
    if (!IsUnlocked(_shown))
        _generalParameter.overlay->ShowPopupOk(
            GetText(SizeNo::HOUSING_EDIT_ROOM_SIZE_UNLOCK_TITLE),
            TextUtil::Replace(GetText(SizeNo::HOUSING_ROOM_SIZE_UNLOCK), GetSizeName()) + "\n\n" +
                GetText(SizeNo::HOUSING_EDIT_ALERT_MESSAGE_ROOM_SIZE_NOT_UNLOCKED));
    else if (_shown < before)
        _generalParameter.overlay->ShowPopupYesNo(GetText(SizeNo::HOUSING_EDIT_ROOM_SIZE_CHANGE_TITLE),
                                                  GetText(SizeNo::HOUSING_EDIT_ROOM_SIZE_CHANGE_CONFIRM),
                                                  [this] { ChangeRoomSize(); });
    else
        ChangeRoomSize();
}

void HousingEditStateRoomSizeSettingMenu::ChangeRoomSize() {
    const HousingEditRoomSettings before = _generalParameter.GetRoomSettings();
    HousingEditRoomSettings after = before;
    after.roomSize = _shown;
    HousingEditCommand command;
    // The moved and removed objects go into the same command as the new size, so that they are
    // applied in one step.
    if (after.roomSize < before.roomSize)
        FitIntoSmallerRoom(_generalParameter, after.roomSize, command);
    command.ChangeRoom(before, after);
    _generalParameter.InvokeCommand(std::move(command));
    _stateOwner.ChangeState(EditStateId::Idle);
}

void HousingEditStateRoomSizeSettingMenu::AskToUnlock() {
    const HousingRoomUnlockElem* const grade =
        _generalParameter.fieldContext.masterDatas->masterHousingRoomUnlockData->GetByIdWithCategory(
            static_cast<std::int32_t>(HousingUtility::HousingRoomSizeFlagToGrade(_shown)),
            HousingUnlockCategory::RoomGrade);
    const HousingEditPurchase purchase{GetText(SizeNo::HOUSING_EDIT_ROOM_SIZE_UNLOCK_TITLE), GetSizeName(),
                                       GetText(SizeNo::HOUSING_EDIT_ROOM_SIZE_UNLOCK_CONFIRM),
                                       grade ? grade->unlockData->unlockCost : 0};
    purchase.ShowConfirm(_generalParameter, [this] { SendUnlock(); });
}

bool HousingEditStateRoomSizeSettingMenu::HasSizeFlags() const {
    return _generalParameter.fieldContext.gameConfigData->IsNetworkVersionLater(
        NetworkVersionConstant::HousingConsistentFixEdit);
}

// Buys the displayed size: the server unlocks a size when it first receives it in the room's settings. Older servers
// only store the current size, so the room is switched to the new size temporarily.
void HousingEditStateRoomSizeSettingMenu::SendUnlock() {
    // Uses the settings from roomBeforeSave instead of the current ones, so that a purchase does
    // not send unsaved changes along.
    HousingEditRoomParameter room = _generalParameter.MakeRoomPacket(_generalParameter.roomBeforeSave);
    if (HasSizeFlags())
        room.UnlockRoomSizeFlag = static_cast<std::uint8_t>(_shown);
    else
        room.RoomGrade = HousingUtility::HousingRoomSizeFlagToGrade(_shown);
    _generalParameter.fieldContext.sendBuffer->SendHousingCreateRoom(std::move(room));
    _generalParameter.overlay->StartConnection();
    // The answer is applied to _shown, so the selection must not change while the purchase is
    // running.
    GetMenu().window.SetEnableControl(false);
    _isUnlocking = true;
}

void HousingEditStateRoomSizeSettingMenu::OnRecvHousingCreateRoomEvent(const HousingCreateRoomEvent& event) {
    // The event also answers requests that are not purchases, and these must not change the
    // unlocked sizes.
    if (!_isUnlocking)
        return;
    std::int32_t& unlocked = _generalParameter.housingData.unlockRoomSize;
    // Older servers answer twice, first to the purchase and then to the packet that restores the
    // size. If the mask is 1 and _shown is 2, the first answer makes it 3; at the second, 3 & 2 is
    // not 0, so this block is skipped and the purchase ends below.
    if (event.Result == HousingEditResult::Success && !IsUnlocked(_shown)) {
        unlocked |= static_cast<std::int32_t>(_shown);
        if (!HasSizeFlags()) // restore the room's size, which the purchase has changed
            return _generalParameter.fieldContext.sendBuffer->SendHousingCreateRoom(
                _generalParameter.MakeRoomPacket(_generalParameter.roomBeforeSave));
    }
    _isUnlocking = false;
    _generalParameter.overlay->EndConnection();
    GetMenu().window.SetEnableControl(true);
    if (event.Result == HousingEditResult::Success) {
        GetMenu().SetRoomSize(_shown, unlocked);
        // ShowSize will not update the colour, as the selected size is still the same.
        GetMenu().window.SetDecideColor(true);
    }
    _generalParameter.overlay->ShowPopupOk(
        GetText(SizeNo::HOUSING_EDIT_ROOM_SIZE_UNLOCK_TITLE),
        GetText(event.Result == HousingEditResult::Success ? SizeNo::HOUSING_EDIT_ROOM_SIZE_UNLOCK_RESULT_SUCCESS
                : event.Result == HousingEditResult::MedalLackError
                    ? SizeNo::HOUSING_EDIT_ROOM_SIZE_UNLOCK_RESULT_EMPTY_MEDAL
                    : SizeNo::HOUSING_EDIT_ROOM_SIZE_UNLOCK_RESULT_FAILED));
}

} // namespace game

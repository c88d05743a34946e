/*
 * Saves the room on the server, sending only what differs from the last save. FindChanges fills
 * one list of removals and one of edits, and SendSave starts the transfer, with the room settings
 * first if necessary. Each successful reply leads to GoOn, which sends the next part or, when both
 * lists are empty, makes the current room the saved one. The same state also handles leaving the
 * editor, where the player is asked before anything is saved or dropped.
 */
#include "field/housing/edit/state/HousingEditStateFixEdit.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/player/GameConfigData.h"
#include "data/rules/housing/HousingEditPackets.h"
#include "data/rules/housing/HousingUtility.h"
#include "field/FieldContext.h"
#include "field/housing/edit/HousingGeneralParameter.h"
#include "menus/MenuOverlay.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/HousingEditMessages.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <algorithm>

namespace game {
namespace {

using SaveNo = HousingNpcuiMsgNo;
using Housing = HousingUtility;

// The limit applies to removals and edits together, not to each of them.
constexpr std::int32_t partSize = HousingFixEditRoomReq::DataNumPerPacket;

// Returns whether the object is the same as the saved one. Ignores the position, since cell numbers change their
// meaning when the room is resized.
bool IsSavedAs(const HousingEditObjectData& object, HousingEditObjectData saved) {
    saved.gridPos = object.gridPos;
    return object == saved;
}

} // namespace

void HousingEditStateFixEdit::InitializeState() {
    _stateOwner.SetControl(HousingStateManager::Control::None);
    FindChanges();
    const bool hasChanges = !_remainedRemoveList.empty() || !_remainedEditList.empty() ||
                            _generalParameter.GetRoomSettings() != _generalParameter.roomBeforeSave;
    // When leaving, the player decides whether to save; otherwise changes are sent without asking.
    if (IsLeaving())
        return hasChanges ? AskToSave() : AskToLeave(SaveNo::HOUSING_EDIT_FIX_POPUP_MESSAGE_NO_EDIT_EXIT);
    if (hasChanges)
        return SendSave();
    _generalParameter.overlay->ShowPopupOk(GetText(SaveNo::HOUSING_EDIT_FIX_POPUP_TITLE_FINISH),
                                           GetText(SaveNo::HOUSING_EDIT_SAVE_POPUP_MESSAGE_NONE),
                                           [this] { _stateOwner.ReturnToMode(); });
}

void HousingEditStateFixEdit::FindChanges() {
    const HousingGridPosition& room = _generalParameter.editChecker.GetGridLength();
    // Objects are identified by the number of their position, not by their block number, since the
    // saved objects use position numbers too.
    for (const auto& [number, block] : _generalParameter.dicBlockInstance)
        _objects.emplace(Housing::GridPositionToObjPosNumber(block->GetGridPos(), room),
                         _generalParameter.Export(number));
    const auto& saved = _generalParameter.exEditObjects;
    for (const auto& [number, object] : saved) {
        const auto now = _objects.find(number);
        // A different object at the same position needs both a removal and an edit. Example: A was
        // saved at 5 and B at 9; now A is rotated and B stands at 12. Then 9 is removed, while 5
        // and 12 are edited.
        if (now == _objects.end() || now->second.objId != object.objId)
            _remainedRemoveList.push_back(number);
    }
    for (const auto& [number, object] : _objects) {
        const auto before = saved.find(number);
        if (before == saved.end() || !IsSavedAs(object, before->second))
            _remainedEditList.push_back(number);
    }
}

std::int32_t HousingEditStateFixEdit::CalcRoomScore() const {
    std::int32_t score = 0;
    for (const auto& [number, block] : _generalParameter.dicBlockInstance)
        score += Housing::CalcScore(block->GetMasterData());
    return score;
}

// Dialogs when leaving

void HousingEditStateFixEdit::AskToSave() {
    _generalParameter.overlay->BeginDialog().ShowConfirm(
        UIPopupWindow::createNewPopupWindowWithNoYes(
            GetText(SaveNo::HOUSING_EDIT_FIX_POPUP_TITLE_FINISH), GetText(SaveNo::HOUSING_EDIT_FIX_POPUP_MESSAGE_SAVE),
            GetText(SaveNo::HOUSING_EDIT_FIX_POPUP_BUTTON_NO), GetText(SaveNo::HOUSING_EDIT_FIX_POPUP_BUTTON_YES)),
        [this] { SendSave(); }, [this] { AskToLeave(SaveNo::HOUSING_EDIT_FIX_POPUP_MESSAGE_NO_SAVE); });
}

void HousingEditStateFixEdit::AskToLeave(std::int32_t messageNo) {
    _generalParameter.overlay->ShowPopupYesNo(
        GetText(SaveNo::HOUSING_EDIT_FIX_POPUP_TITLE_FINISH), GetText(messageNo),
        [this] { _stateOwner.ChangeState(EditStateId::Finish); }, [this] { _stateOwner.ReturnToMode(); });
}

// Server communication

void HousingEditStateFixEdit::SendSave() {
    const HousingEditRoomSettings now = _generalParameter.GetRoomSettings();
    const auto changes = static_cast<std::int32_t>(_remainedRemoveList.size() + _remainedEditList.size());
    // Rounds up. If partSize were 10, 21 changes would give (21 + 9) / 10 = 3 parts, and no
    // changes would give 0, as when only the settings differ.
    const std::int32_t parts = (changes + partSize - 1) / partSize;
    const FieldContext& context = _generalParameter.fieldContext;
    const bool needsSettings = now != _generalParameter.roomBeforeSave;
    // An announced save tells the server the number of parts in advance. A single part without new
    // settings doesn't need this and is sent directly. If the network version is too old, changed
    // settings still go first, but every request is then saved on its own.
    _isAnnounced = (parts > 1 || needsSettings) &&
                   context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::HousingConsistentFixEdit);
    _generalParameter.overlay->StartConnection();
    if (_isAnnounced || needsSettings)
        context.sendBuffer->SendHousingCreateRoom(_generalParameter.MakeRoomPacket(now), parts);
    else
        SendFixEditRoom();
}

void HousingEditStateFixEdit::SendFixEditRoom() {
    _removeCount = std::min(static_cast<std::int32_t>(_remainedRemoveList.size()), partSize);
    // Edits only fill the space that the removals leave, so no edit is sent before the removal of
    // the same position. With a partSize of 10, 4 removals and 9 edits become one part with 4 and
    // 6, and another with the remaining 3 edits.
    _editCount = std::min(static_cast<std::int32_t>(_remainedEditList.size()), partSize - _removeCount);
    std::vector<HousingEditObjectParameter> objects;
    for (std::int32_t i = 0; i < _editCount; ++i)
        objects.push_back(HousingEditPackets::Make(_remainedEditList[i], _objects.at(_remainedEditList[i])));
    // The score covers the whole room as it is now, not just the objects in this part.
    _generalParameter.fieldContext.sendBuffer->SendHousingFixEditRoom(
        {_remainedRemoveList.begin(), _remainedRemoveList.begin() + _removeCount}, std::move(objects), CalcRoomScore());
}

bool HousingEditStateFixEdit::Check(HousingEditResult result) {
    // WaitNextPacket also counts as success: the server expects further parts. Any other result
    // ends the connection and returns to the previous mode, even if the player wanted to leave.
    if (result == HousingEditResult::Success || result == HousingEditResult::WaitNextPacket)
        return true;
    _generalParameter.overlay->EndConnection();
    _generalParameter.overlay->ShowPopupOk(
        GetText(SaveNo::HOUSING_EDIT_FIX_POPUP_TITLE_FAILED),
        GetText(result == HousingEditResult::MedalLackError ? SaveNo::HOUSING_EDIT_ROOM_SIZE_UNLOCK_RESULT_EMPTY_MEDAL
                                                            : SaveNo::HOUSING_EDIT_SAVE_POPUP_MESSAGE_FAILED),
        [this] { _stateOwner.ReturnToMode(); });
    return false;
}

void HousingEditStateFixEdit::OnRecvHousingCreateRoomEvent(const HousingCreateRoomEvent& event) {
    // The connection is checked first, so that a reply nobody is waiting for can't open the
    // failure popup.
    if (!_generalParameter.overlay->IsConnecting() || !Check(event.Result))
        return;
    // The settings are already stored on the server in this case. Remembering them now keeps the
    // comparison correct if a later part fails.
    if (!_isAnnounced)
        _generalParameter.roomBeforeSave = _generalParameter.GetRoomSettings();
    GoOn();
}

void HousingEditStateFixEdit::OnRecvHousingFixEditRoomEvent(const HousingFixEditRoomEvent& event) {
    if (!_generalParameter.overlay->IsConnecting() || !Check(event.Result))
        return;
    FinishPart();
    GoOn();
}

void HousingEditStateFixEdit::FinishPart() {
    // Both counts are those of the part sent last, so this must run before SendFixEditRoom sets
    // them again.
    const auto removed = _remainedRemoveList.begin() + _removeCount;
    const auto edited = _remainedEditList.begin() + _editCount;
    if (!_isAnnounced) { // the server has already saved this part separately
        auto& saved = _generalParameter.exEditObjects;
        // Removals must come first: a replaced object has its position in both lists, and the
        // reverse order would erase the new object.
        std::for_each(_remainedRemoveList.begin(), removed, [&](std::int32_t number) { saved.erase(number); });
        std::for_each(_remainedEditList.begin(), edited,
                      [&](std::int32_t number) { saved[number] = _objects.at(number); });
    }
    _remainedRemoveList.erase(_remainedRemoveList.begin(), removed);
    _remainedEditList.erase(_remainedEditList.begin(), edited);
}

void HousingEditStateFixEdit::GoOn() {
    if (!_remainedRemoveList.empty() || !_remainedEditList.empty())
        return SendFixEditRoom();
    // Reached only when everything has been accepted. After an announced save that failed, the old
    // data is still in place, so the next attempt finds all changes again.
    _generalParameter.roomBeforeSave = _generalParameter.GetRoomSettings();
    // _objects isn't needed any more, since there are no parts left to build from it.
    _generalParameter.exEditObjects = std::move(_objects);
    _generalParameter.overlay->EndConnection();
    _generalParameter.overlay->ShowPopupOk(
        GetText(SaveNo::HOUSING_EDIT_FIX_POPUP_TITLE_COMPLETE),
        GetText(SaveNo::HOUSING_EDIT_SAVE_POPUP_MESSAGE_COMPLETE),
        [this] { IsLeaving() ? _stateOwner.ChangeState(EditStateId::Finish) : _stateOwner.ReturnToMode(); });
}

} // namespace game

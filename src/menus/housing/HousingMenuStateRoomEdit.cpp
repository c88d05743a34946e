/*
 * Shows the floor plan of the player's house and runs the functions for its rooms: entering,
 * swapping, renaming, choosing the entrance and setting the visitor permissions. Start asks the
 * server for the rooms, and from then on _state decides what a tap or a pushed button means. A
 * change reaches _roomDataList only after the server has reported success. What to do with an
 * answer is kept in _showRooms or _answer, one callback each, so requests of the same kind must
 * not overlap. _selectedRoomData and _dstRoomData point into _roomDataList.dataList, whose
 * elements must therefore stay in place.
 */
#include "menus/housing/HousingMenuStateRoomEdit.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/const/msgno/VisitListMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "core/text/CharCode.h"
#include "core/text/NgWord.h"
#include "data/master/MasterDatas.h"
#include "data/master/housing/MasterHousingNpcuiChoiceData.h"
#include "data/master/housing/MasterHousingRoomUnlockData.h"
#include "data/player/UserData.h"
#include "data/rules/housing/HousingUtility.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "menus/housing/HousingMenuMain.h"
#include "menus/housing/HousingMenuTexts.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/HousingMessages.h"

#include <utility>

namespace game {
namespace {

using RoomNo = HousingNpcuiMsgNo;
using Tool = LegacyUIHousingRoomInformation::Tool;

} // namespace

HousingMenuStateRoomEdit::HousingMenuStateRoomEdit(HousingMenuMain& menu, UIHousingMenu& ui)
    : _menu(menu),
      _overlay(menu.GetOverlay()),
      _uiMenu(ui),
      _context(_overlay.GetFieldContext()),
      _roomOpenList(_context.masterDatas->masterHousingRoomUnlockData
                        ->recordLists[static_cast<std::size_t>(HousingUnlockCategory::RoomOpen)]) {
    const MasterDatas& masterDatas = *_context.masterDatas;
    // Finds the last expansion reached without a gap. The first record counts without a check, and
    // the first locked one after it ends the search: if the second is unlocked and the third
    // locked, the second is used, even if the fourth is unlocked. _expandData remains null if the
    // table is empty.
    for (const HousingNpcuiExpandData& row : masterDatas.masterHousingNpcuiExpandData->records) {
        if (_expandData && !HasUnlocked(masterDatas.masterHousingRoomUnlockData->GetByIdWithCategory(
                               row.id, HousingUnlockCategory::RoomExpand)))
            break;
        _expandData = &row;
    }
    // Counts from the front in the same way: with unlocked, unlocked, locked, unlocked, the result
    // is 2.
    while (_openedRoomCount < _roomOpenList.size() && HasUnlocked(&_roomOpenList[_openedRoomCount]))
        ++_openedRoomCount;

    _uiMenu.uiRoomList->onChosen = [this](UIHousingRoomItemData* const& room) { OnPointerUpRoom(*room); };
    _uiMenu.uiSettingCategory->onChosen = [this](const UIHousingRoomSettingCategoryItemData& row) {
        OnPointerUpSettingCategory(row);
    };
    _uiMenu.uiRoomSettingList->onChosen = [this](const UIHousingRoomSettingItemData& row) {
        // Tapping the current grade again makes no sound, but still passes the row on.
        if (row.roomGrade != _selectedRoomGrade)
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        SelectRoomGrade(&row);
    };
}

const std::string& HousingMenuStateRoomEdit::GetText(std::int32_t number) const { return _menu.GetText(number); }
std::string HousingMenuStateRoomEdit::GetPlaceText(const UIHousingRoomItemData& room) const {
    return HousingMenuTexts::GetRoomPlaceText(room, _context.messageResource->housingNpcuiMessage);
}
std::string HousingMenuStateRoomEdit::GetGradeText(HousingRoomGrade grade) const {
    return HousingMenuTexts::GetRoomGradeText(grade, *_context.masterDatas);
}
// A null element counts as locked, so an expansion without an unlock record ends the search in the
// constructor.
bool HousingMenuStateRoomEdit::HasUnlocked(const HousingRoomUnlockElem* element) const {
    return element && _context.userData->usableHousingUnlockData.IsHousingUnlocked(*element);
}

// Floor plan

void HousingMenuStateRoomEdit::Start() {
    // Rooms that are already loaded are shown again without another request.
    if (!_roomDataList.dataList.empty())
        return StartRoomSelect();
    // The grid is laid out before the request, so that the answer can be merged into it by
    // UpdateDataList.
    if (_expandData)
        _roomDataList.InitDataList(_expandData->roomNum, _expandData->floorNum);
    AskForRooms([this] { StartRoomSelect(); });
}

// Stores what to do once the rooms have arrived. OnRecvHousingRoomsDataEvent calls it after the
// list has been updated, so the callback can rely on the new data.
void HousingMenuStateRoomEdit::AskForRooms(std::function<void()> show) {
    _showRooms = std::move(show);
    _context.sendBuffer->SendHousingRoomsDataReq();
    _overlay.StartConnection();
}

void HousingMenuStateRoomEdit::OnRecvHousingRoomsDataEvent(const HousingRoomsDataEvent& event) {
    // Without a waiting request, the event must not touch the list or end a connection that
    // belongs to something else.
    if (!_showRooms)
        return;
    _roomDataList.UpdateDataList(event);
    _menu.EndConnection();
    // Empties the member before the call, so that the callback may itself call AskForRooms without
    // its new callback being lost.
    std::exchange(_showRooms, nullptr)();
}

void HousingMenuStateRoomEdit::StartRoomSelect() {
    std::vector<UIHousingRoomItemData*> rooms;
    // The grid holds pointers to the elements, not copies. Changes to a room are therefore visible
    // after RefreshRows, but the vector must not reallocate while the grid is in use.
    for (UIHousingRoomItemData& room : _roomDataList.dataList)
        rooms.push_back(&room);
    if (rooms.empty()) // the player has no house
        return;
    _uiMenu.uiRoomList->SetGrid(std::move(rooms), _expandData->roomNum);
    UpdateRoomCount();
    UIHousingRoomItemData* const entrance = _roomDataList.GetEntrance();
    // A house without an entrance room starts with the room at position 1, 1 selected.
    UIHousingRoomItemData& first = entrance ? *entrance : *_roomDataList.GetRoomData(1, 1);
    _uiMenu.SetRoomLockButtonMode(first.RoomParam.EnterFlag);
    Select(first);
    // The rows are in the order of dataList, so the distance from its start is also the row index:
    // if the entrance is dataList[4], the cursor goes to row 4.
    _uiMenu.uiRoomList->SetListViewSelectCursorByIndex(
        static_cast<std::int32_t>(&first - _roomDataList.dataList.data()));
    // Comes after Select, because the transition dereferences _selectedRoomData.
    TransitionRoomSelect();
}

// The common way back from the other states and from the result popups. It drops the swap partner
// and the chosen grade, and undoes what TransitionRoomReplace disabled. A room must already be
// selected.
void HousingMenuStateRoomEdit::TransitionRoomSelect() {
    _state = StateId::RoomSelect;
    _dstRoomData = nullptr;
    _selectedRoomGrade = {};
    _roomDataList.SetDataListEnabled();
    // Selecting the same room again redraws the rows with their new enabled flags and replaces the
    // explanation text of the swap with the room's information.
    Select(*_selectedRoomData);
    _uiMenu.uiRoomList->GetWindow().GetButton(0).SetEnableControlReserve(true);
    _uiMenu.uiRoomList->GetWindow().GetButton(0).SetEnableControlColor(true);
    _uiMenu.ShowPage(UIHousingMenu::Page::Rooms);
    // Must follow the change of _state, from which the cursor and the hints are derived.
    RestoreInputControlTarget();
}

void HousingMenuStateRoomEdit::Select(UIHousingRoomItemData& room) {
    // The old flag is cleared before the new one is set. In the opposite order, selecting the same
    // room twice would leave it unmarked.
    if (_selectedRoomData)
        _selectedRoomData->selected = false;
    _selectedRoomData = &room;
    room.selected = true;
    _uiMenu.uiRoomList->RefreshRows();
    _uiMenu.uiRoomInfo->UpdateRoomInfo(&room);
}

void HousingMenuStateRoomEdit::UpdateRoomCount() {
    _uiMenu.UpdateItemCount(_roomDataList.GetOwnedRoomNum(), static_cast<std::int32_t>(_openedRoomCount),
                            _expandData->retainNum);
}

// Chooses the swap partner in RoomReplace, and otherwise only selects the room. A disabled room is
// ignored before the sound is played.
void HousingMenuStateRoomEdit::OnPointerUpRoom(UIHousingRoomItemData& room) {
    if (_state == StateId::RoomReplace && !room.enabled)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (_state == StateId::RoomReplace)
        return ConfirmRoomReplace(room);
    Select(room);
    UpdateInputButtonHint();
}

// Polls the pushed flags of the widgets that have no callback. Every branch returns after its
// action, so one call starts at most one transition.
void HousingMenuStateRoomEdit::Update() {
    if (_state == StateId::RoomLock)
        return StateRoomLock();
    const auto isPushed = [](const auto& list) { return list->GetWindow().GetButton(0).GetPushedFlag(); };
    if (_state == StateId::CreateSetting && isPushed(_uiMenu.uiSettingCategory))
        return ConfirmCreateRoom();
    if (_state == StateId::CreateSettingSize && isPushed(_uiMenu.uiRoomSettingList))
        return DecideRoomGrade();
    if (_state != StateId::RoomSelect || !_selectedRoomData)
        return;
    using Transition = void (HousingMenuStateRoomEdit::*)();
    constexpr std::pair<Tool, Transition> tools[] = {{Tool::Edit, &HousingMenuStateRoomEdit::TransitionRoomEdit},
                                                     {Tool::Setting, &HousingMenuStateRoomEdit::TransitionRoomSetting},
                                                     {Tool::Entrance, &HousingMenuStateRoomEdit::TransitionSetEntrance},
                                                     {Tool::Replace, &HousingMenuStateRoomEdit::TransitionRoomReplace},
                                                     {Tool::Create, &HousingMenuStateRoomEdit::TransitionRoomCreate}};
    // If several tools are pushed at once, the first one in the table wins.
    for (const auto& [tool, transition] : tools)
        if (_uiMenu.uiRoomInfo->GetPushedFlag(tool)) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            return (this->*transition)();
        }
    // This button opens the visitor permissions, which is why TransitionRoomReplace disables it:
    // it is not polled in that state.
    if (isPushed(_uiMenu.uiRoomList)) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        TransitionRoomLock();
    }
}

// Goes back by one step, from the room sizes to the categories and from there to the floor plan.
// False means that the floor plan is already showing and the caller has to handle the step.
bool HousingMenuStateRoomEdit::GoBack() {
    if (_state == StateId::RoomSelect)
        return false;
    if (_state == StateId::CreateSettingSize)
        TransitionSettingCategory();
    else
        TransitionRoomSelect();
    return true;
}

// Room functions

void HousingMenuStateRoomEdit::TransitionRoomEdit() {
    _overlay.ShowPopupYesNo(
        GetText(RoomNo::HOUSING_POPUP_ROOM_ENTER_TITLE),
        _context.messageResource->visitingListMenuMessage.GetMessage(VisitListMenuMsgNo::MSG_MOVE_CONFIRM),
        [this] { _menu.EnterOwnRoom(_selectedRoomData->RoomParam.RoomId); });
}

// _selectedRoomData stays the room to be moved, and the next room chosen becomes its partner.
// Nothing is selected here, so the rows have to be refreshed explicitly to show which rooms are
// disabled.
void HousingMenuStateRoomEdit::TransitionRoomReplace() {
    _state = StateId::RoomReplace;
    _roomDataList.SetDataListEnabledForRoomReplace(*_selectedRoomData);
    _uiMenu.uiRoomList->RefreshRows();
    _uiMenu.uiRoomList->GetWindow().GetButton(0).SetEnableControlReserve(false);
    _uiMenu.uiRoomList->GetWindow().GetButton(0).SetEnableControlColor(false);
    _uiMenu.uiRoomInfo->UpdateRoomExplanation(GetText(RoomNo::MSG_ROOM_REPLACE_NOTE_TAP));
    RestoreInputControlTarget();
}

void HousingMenuStateRoomEdit::ConfirmRoomReplace(UIHousingRoomItemData& other) {
    // Set before the popup opens, because the answer is only accepted with a partner. After a
    // "no", the state remains RoomReplace and the next choice overwrites it.
    _dstRoomData = &other;
    const UIHousingRoomItemData& room = *_selectedRoomData;
    _overlay.ShowPopupYesNo(
        GetText(RoomNo::TOOL_TITLE_REPLACE),
        TextUtil::Replace(GetText(RoomNo::MSG_ROOM_REPLACE_CONFIRM), GetPlaceText(room), GetPlaceText(other)),
        [this, &room, &other] {
            // The request names the two positions rather than room IDs, so it works the same way
            // when one of them is empty.
            _context.sendBuffer->SendHousingReplaceRoom(room.Floor, room.Number, other.Floor, other.Number);
            _overlay.StartConnection();
        });
}

void HousingMenuStateRoomEdit::OnRecvHousingReplaceRoomEvent(const HousingReplaceRoomEvent& event) {
    if (_state != StateId::RoomReplace || !_dstRoomData)
        return;
    _menu.EndConnection();
    const bool isSuccess = event.Result == HousingEditResult::Success;
    if (isSuccess) {
        // Only RoomParam is exchanged; Floor and Number belong to the position. If a room on floor
        // 1 is swapped with an empty one on floor 2, the element of floor 2 then holds the room's
        // name, grade and entrance flag, and the element of floor 1 is empty.
        std::swap(_selectedRoomData->RoomParam, _dstRoomData->RoomParam);
        Select(*_dstRoomData); // the previously selected room is in this position now
    }
    Report(isSuccess, RoomNo::TOOL_TITLE_REPLACE, RoomNo::MSG_ROOM_REPLACE_REPORT, RoomNo::MSG_ROOM_REPLACE_ERROR);
}

// Returns to the floor plan only when the popup is closed, after success and failure alike. This
// also redraws the room with its changed data.
void HousingMenuStateRoomEdit::Report(bool isSuccess, std::int32_t title, std::int32_t report, std::int32_t error) {
    _overlay.ShowPopupOk(isSuccess ? GetText(title) : std::string(), GetText(isSuccess ? report : error),
                         [this] { TransitionRoomSelect(); });
}

// Repeats the prompt until the name is valid or the player cancels. The callbacks are captured by
// value, since the dialogs outlive this call.
void HousingMenuStateRoomEdit::AskRoomName(const std::string& before, std::function<void(const std::string&)> enter,
                                           std::function<void()> cancel) {
    const std::string& title = GetText(RoomNo::SEL_ITEM_ROOM_NAME_TITLE);
    _overlay.BeginDialog().PromptText(
        title, GetText(RoomNo::MSG_ROOM_NAME_INPUT), {.length = HousingUtility::RoomNameMaxLength, .text = before},
        [this, &title, before, enter, cancel](const std::string& name) {
            // CheckNgWord returns true for an acceptable name. An empty name is tested first and
            // gets its own message.
            if (!name.empty() && NgWord::CheckNgWord(name))
                return enter(name);
            _overlay.ShowPopupOk(title,
                                 name.empty() ? GetText(RoomNo::MSG_ROOM_NAME_REINPUT)
                                              : _context.messageResource->commonMessage.GetMessage(
                                                    CommonMsgNo::COMMON_MSG_ALERT_NG_WORD),
                                 [=, this] { AskRoomName(before, enter, cancel); });
        },
        cancel);
}

void HousingMenuStateRoomEdit::TransitionRoomSetting() {
    AskRoomName(_selectedRoomData->RoomParam.RoomName,
                [this](const std::string& name) {
                    // The new name goes into a copy, so the list keeps the old one if the player
                    // declines or the server refuses.
                    UIHousingRoomItemData room = *_selectedRoomData;
                    // An unchanged name ends the function without a popup or a request. Only the
                    // stored name is trimmed, so its trailing characters do not make an equal
                    // input look different.
                    if (name == CharCode::TrimEnd(room.RoomParam.RoomName))
                        return;
                    room.RoomParam.RoomName = name;
                    _overlay.ShowPopupYesNo(GetText(RoomNo::TOOL_TITLE_SETTING),
                                            GetText(RoomNo::MSG_ROOM_SETTING_NOTE_B) + "\n\n" +
                                                TextUtil::Replace(GetText(RoomNo::MSG_ROOM_SETTING_CONFIRM),
                                                                  GetGradeText(room.RoomParam.RoomGrade), name),
                                            [this, room] {
                                                SendRoom(room, [this, room](const HousingCreateRoomEvent& event) {
                                                    const bool isSuccess = event.Result == HousingEditResult::Success;
                                                    if (isSuccess)
                                                        _selectedRoomData->RoomParam = room.RoomParam;
                                                    Report(isSuccess, RoomNo::TOOL_TITLE_SETTING,
                                                           RoomNo::MSG_ROOM_SETTING_REPORT,
                                                           RoomNo::MSG_ROOM_CREATE_ERROR);
                                                });
                                            });
                },
                {});
}

void HousingMenuStateRoomEdit::TransitionSetEntrance() {
    UIHousingRoomItemData room = *_selectedRoomData;
    UIHousingRoomItemData* const before = _roomDataList.GetEntrance();
    room.RoomParam.EntranceRoom = true;
    // The permissions are read from the entrance room, so the new entrance has to take them over.
    // If the old one has flag 2 and the selected room 0, the request contains 2; without an old
    // entrance, it contains 0.
    room.RoomParam.EnterFlag = before ? before->RoomParam.EnterFlag : 0;
    _overlay.ShowPopupYesNo(GetText(RoomNo::TOOL_TITLE_ENTRANCE),
                            TextUtil::Replace(GetText(RoomNo::MSG_ROOM_ENTRANCE_CONFIRM), GetPlaceText(room)),
                            [this, room, before] {
                                SendRoom(room, [this, room, before](const HousingCreateRoomEvent& event) {
                                    const bool isSuccess = event.Result == HousingEditResult::Success;
                                    // The old entrance is cleared before the new data is stored.
                                    // If the selected room already is the entrance, both are the
                                    // same element, and the opposite order would leave the house
                                    // without one.
                                    if (isSuccess && before)
                                        before->RoomParam.EntranceRoom = false;
                                    if (isSuccess)
                                        _selectedRoomData->RoomParam = room.RoomParam;
                                    Report(isSuccess, RoomNo::TOOL_TITLE_ENTRANCE, RoomNo::MSG_ROOM_ENTRANCE_REPORT,
                                           RoomNo::MSG_ROOM_CREATE_ERROR);
                                });
                            });
}

// Visitor permissions

void HousingMenuStateRoomEdit::TransitionRoomLock() {
    // The flag is kept in the entrance room and applies whichever room is selected. Without an
    // entrance there is nothing to edit, so the state does not change.
    const UIHousingRoomItemData* const entrance = _roomDataList.GetEntrance();
    if (!entrance)
        return;
    _state = StateId::RoomLock;
    _overlay.SetHints(MenuButtonHints::GetForSortFilter());
    _uiMenu.uiLockMenu->SetLockFlag(entrance->RoomParam.EnterFlag);
    _uiMenu.uiLockMenu->Open();
    _uiMenu.uiLockMenu->SetInputControlTarget(!_menu.IsTouch());
}

// Waits for the lock menu to be closed by a button, then returns to the floor plan at once,
// without waiting for the server.
void HousingMenuStateRoomEdit::StateRoomLock() {
    using PushedButtonType = LegacyUIPopupWindow::PushedButtonType;
    const PushedButtonType pushed = _uiMenu.uiLockMenu->GetPushedButtonType();
    if (pushed == PushedButtonType::None)
        return;
    _uiMenu.uiLockMenu->Close();
    TransitionRoomSelect();
    UIHousingRoomItemData* const entrance = _roomDataList.GetEntrance();
    const std::int32_t enterFlag = _uiMenu.uiLockMenu->GetCurrentEnterFlag();
    // Closing the menu in another way, or confirming the flag that is already set, sends nothing.
    if (pushed != PushedButtonType::Decision || enterFlag == entrance->RoomParam.EnterFlag)
        return;
    UIHousingRoomItemData room = *entrance;
    room.RoomParam.EnterFlag = enterFlag;
    SendRoom(room, [this, entrance, enterFlag](const HousingCreateRoomEvent& event) {
        // A failure shows no popup here; the list and the lock button simply keep the old flag.
        if (event.Result != HousingEditResult::Success)
            return;
        entrance->RoomParam.EnterFlag = enterFlag;
        _uiMenu.SetRoomLockButtonMode(enterFlag);
    });
}

// Server requests and events

void HousingMenuStateRoomEdit::SendRoom(const UIHousingRoomItemData& room,
                                        std::function<void(const HousingCreateRoomEvent&)> answer) {
    // The request always carries the complete room, even to change one field. Callers therefore
    // pass a copy of the current data with their change applied, or the other settings would be
    // overwritten.
    const HousingEditRoomData& data = room.RoomParam;
    HousingEditRoomParameter request;
    request.RoomId = data.RoomId;
    request.RoomName = data.RoomName;
    // The position is narrowed to 8 bits, so floor and number must not exceed 255.
    request.Floor = static_cast<std::uint8_t>(room.Floor);
    request.Number = static_cast<std::uint8_t>(room.Number);
    request.RoomGrade = data.RoomGrade;
    request.EntranceRoom = data.EntranceRoom;
    request.CeilingTypeId = data.CeilingTypeId;
    request.FloorTypeId = data.FloorTypeId;
    request.WallTypeId = data.WallTypeId;
    request.LandscapeTypeId = data.LandscapeTypeId;
    request.UnlockRoomSizeFlag = static_cast<std::uint8_t>(HousingUtility::HousingRoomGradeToSizeFlag(data.RoomGrade));
    request.EnterFlag = data.EnterFlag;
    _context.sendBuffer->SendHousingCreateRoom(std::move(request));
    // Replaces any earlier callback, so a second request must not be sent before the first has
    // been answered.
    _answer = std::move(answer);
    _overlay.StartConnection();
}

// A handler for a further event has to be added to this list, or it will not be called.
void HousingMenuStateRoomEdit::OnRecvEvent(const EventPacketBase& event) {
    Receive<&HousingMenuStateRoomEdit::OnRecvHousingRoomsDataEvent,
            &HousingMenuStateRoomEdit::OnRecvHousingCreateRoomEvent,
            &HousingMenuStateRoomEdit::OnRecvHousingReplaceRoomEvent>(event);
}

void HousingMenuStateRoomEdit::OnRecvHousingCreateRoomEvent(const HousingCreateRoomEvent& event) {
    // An event that no SendRoom call is waiting for is ignored.
    if (!_answer)
        return;
    _menu.EndConnection();
    // The callback is taken out before it runs, so it may call SendRoom again without its new
    // callback being cleared. It receives failures too and has to check Result itself.
    std::exchange(_answer, nullptr)(event);
}

} // namespace game

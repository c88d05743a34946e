/*
 * Takes the player from a selected slot of the floor plan to a new room. TransitionRoomCreate
 * checks the room limits and fills _newRoom with defaults; the category and grade pages then edit
 * this draft, which stays local until ConfirmCreateRoom leads to SendCreateRoom. Payments run as a
 * chain of callbacks: AskForCoins asks, shows the trade and hands over to the caller's function,
 * which sends the request. The server's responses continue the flow, so opening a slot leads back
 * into TransitionRoomCreate.
 */
#include "core/const/ContentConstants.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/housing/MasterHousingNpcuiChoiceData.h"
#include "data/master/housing/MasterHousingRoomUnlockData.h"
#include "data/player/UserData.h"
#include "data/player/item/MaterialUtil.h"
#include "data/player/item/TradeData.h"
#include "data/rules/housing/HousingUtility.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "menus/housing/HousingMenuMain.h"
#include "menus/housing/HousingMenuStateRoomEdit.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/HousingEditMessages.h"
#include "net/message/item/TradeMessages.h"
#include "ui/panel/popup/UIFieldTrade.h"

#include <utility>

namespace game {
namespace {

using CreationNo = HousingNpcuiMsgNo;

} // namespace

// Needs a selected slot and a loaded _expandData. Two limits apply: retainNum for the size of the
// house, and _openedRoomCount for the slots unlocked so far. With retainNum 5, 3 slots opened and
// 3 rooms owned, the player is offered the fourth slot, provided that _roomOpenList has more than
// 3 entries.
void HousingMenuStateRoomEdit::TransitionRoomCreate() {
    const std::int32_t owned = _roomDataList.GetOwnedRoomNum();
    if (owned < _expandData->retainNum && owned >= static_cast<std::int32_t>(_openedRoomCount) &&
        _openedRoomCount < _roomOpenList.size())
        return AskToOpenRoom();
    // Reached with no slot left to offer: either the house is full, or each entry of _roomOpenList
    // is opened and used. The popup states the limits of the house instead of starting a draft.
    if (owned >= _expandData->retainNum || owned >= static_cast<std::int32_t>(_openedRoomCount))
        return _overlay.ShowPopupOk(
            GetText(CreationNo::TOOL_TITLE_CREATE),
            TextUtil::Replace(
                GetText(CreationNo::MSG_ROOM_EXPAND_NOTE_B) + "\n\n" + GetText(CreationNo::MSG_ROOM_CREATE_OVER),
                std::to_string(_expandData->retainNum), std::to_string(_expandData->floorNum),
                std::to_string(_expandData->roomNum)));
    const UIHousingRoomItemData& place = *_selectedRoomData;
    // Replacing the whole struct removes what an abandoned draft left behind.
    _newRoom = {.Floor = place.Floor, .Number = place.Number};
    // The default name is built from the floor and the room's letter or number on it, using a
    // display index that starts at 0. The room becomes the entrance only if it is on floor 1 and
    // the house has no entrance yet.
    _newRoom.RoomParam = {
        .RoomName = TextUtil::Replace(GetText(CreationNo::SEL_ITEM_ROOM_NAME_DEFAULT), std::to_string(place.Floor),
                                      TextUtil::CreateDisplayNameByIndex(place.Number - 1)),
        .RoomGrade = HousingRoomGrade::Small,
        .EntranceRoom = place.Floor == 1 && !_roomDataList.GetEntrance(),
        .CeilingTypeId = HousingUtility::DEFAULT_ROOM_EXTERIOR_CEILING_ID,
        .FloorTypeId = HousingUtility::DEFAULT_ROOM_EXTERIOR_FLOOR_ID,
        .WallTypeId = HousingUtility::DEFAULT_ROOM_EXTERIOR_WALL_ID,
        .LandscapeTypeId = HousingUtility::DEFAULT_ROOM_EXTERIOR_LANDSCAPE_ID};
    TransitionSettingCategory();
}

void HousingMenuStateRoomEdit::AskForCoins(std::int32_t cost, std::int32_t title, std::int32_t question,
                                           std::int32_t tradeTitle, std::function<void()> buy,
                                           std::function<void()> leave) {
    // Counted once, before the question appears. The callback below compares the same number that
    // the question displayed, even if the bag changes in between.
    const std::int32_t coins =
        MaterialUtil::CountFree(ItemConstant::ITEM_HOUSING_COIN, _context.userData->inventory.bag);
    // The functions are captured by copy because the parameters of this call may be gone when the
    // player answers.
    _menu.AskToBuy(
        GetText(title),
        TextUtil::Replace(GetText(question), TextUtil::GetNumberTextWithComma(cost),
                          TextUtil::GetNumberTextWithComma(coins)),
        [this, cost, coins, tradeTitle, buy, leave] {
            // A shortage is reported only after the player has agreed to the question. With a cost
            // of 1000, 999 coins lead to the rejection and then to `leave`, while exactly 1000
            // open the trade window. Coins are not deducted here; the window only shows them as
            // the price.
            if (coins < cost)
                return _overlay.ShowPopupOk(GetText(tradeTitle), GetText(CreationNo::MSG_ITEM_UNLOCK_REJECT), leave);
            TradeData lost;
            lost.AddItem(ItemConstant::ITEM_HOUSING_COIN, cost);
            _overlay.ShowTradeWindow(TradeType::HousingUnlock, {}, lost, buy, leave).setTitle(GetText(tradeTitle));
        },
        leave);
}

// Asks for confirmation to buy an additional room slot.
void HousingMenuStateRoomEdit::AskToOpenRoom() {
    // The entries are unlocked in list order, so the count is also the index of the first locked
    // one: with 3 opened, this is entry 3. The caller has checked that it exists. `next` refers to
    // data of the table and not to a local object, so the callback can still use it after this
    // method has returned.
    const HousingRoomUnlockData& next = *_roomOpenList[_openedRoomCount].unlockData;
    AskForCoins(next.unlockCost, CreationNo::TOOL_TITLE_CREATE, CreationNo::HOUSING_NPCUI_MSG_ROOM_OPEN_CONFIRM,
                CreationNo::TOOL_TITLE_CREATE,
                [this, &next] {
                    // The response arrives in OnRecvHousingFlagUnlockEvent, which ends the
                    // connection started here.
                    _context.sendBuffer->SendHousingFlagUnLock(next.id);
                    _overlay.StartConnection();
                },
                {});
}

void HousingMenuStateRoomEdit::OnRecvHousingFlagUnlockEvent(const HousingFlagUnLockEvent& event) {
    // With every entry opened there is nothing left to unlock, and the index used below would be
    // out of range.
    if (_openedRoomCount >= _roomOpenList.size())
        return;
    _menu.EndConnection();
    if (!event.Result)
        return _overlay.ShowPopupOk(GetText(CreationNo::TOOL_TITLE_CREATE),
                                    GetText(CreationNo::HOUSING_NPCUI_MSG_ROOM_OPEN_FAILED));
    // The id must be stored before the count goes up, while the count still points at the entry
    // just bought. With a count of 3, entry 3 is recorded and the count becomes 4.
    _context.userData->usableHousingUnlockData.AddUnlockedId(_roomOpenList[_openedRoomCount].unlockData->id);
    ++_openedRoomCount;
    UpdateRoomCount();
    // Runs the limit checks again with the new count, so the player gets to the settings without
    // having to select the slot a second time.
    TransitionRoomCreate();
}

// Room settings

void HousingMenuStateRoomEdit::TransitionSettingCategory() {
    using Category = UIHousingRoomSettingCategoryItemData::SettingCategory;
    _state = StateId::CreateSetting;
    // Forgets the choice made on the grade page. The grade of the draft is kept in _newRoom and
    // isn't affected.
    _selectedRoomGrade = {};
    // The rows are rebuilt from the draft on each visit, which is how an edited name or grade
    // becomes visible here.
    _uiMenu.uiSettingCategory->SetRows(
        {{Category::RoomGrade, GetText(CreationNo::SEL_ITEM_ROOM_GRADE_TITLE),
          GetText(CreationNo::SEL_ITEM_ROOM_GRADE_EXPLAIN), GetGradeText(_newRoom.RoomParam.RoomGrade)},
         {Category::RoomName, GetText(CreationNo::SEL_ITEM_ROOM_NAME_TITLE),
          GetText(CreationNo::SEL_ITEM_ROOM_NAME_EXPLAIN), _newRoom.RoomParam.RoomName}});
    // An existing cursor is kept, so the player returns to the row that was just edited.
    if (!_uiMenu.uiSettingCategory->HasListViewSelectCursor())
        _uiMenu.uiSettingCategory->SetListViewDefaultSelectCursorAndScroll();
    _uiMenu.ShowPage(UIHousingMenu::Page::SettingCategory);
    RestoreInputControlTarget();
}

void HousingMenuStateRoomEdit::OnPointerUpSettingCategory(const UIHousingRoomSettingCategoryItemData& row) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (row.category == UIHousingRoomSettingCategoryItemData::SettingCategory::RoomGrade)
        return TransitionSettingSize();
    // The name needs no check in the callback, because AskRoomName repeats its prompt until the
    // name is valid. Cancelling leaves the draft as it was.
    AskRoomName(_newRoom.RoomParam.RoomName,
                [this](const std::string& name) {
                    _newRoom.RoomParam.RoomName = name;
                    TransitionSettingCategory();
                },
                {});
}

void HousingMenuStateRoomEdit::TransitionSettingSize() {
    _state = StateId::CreateSettingSize;
    std::vector<UIHousingRoomSettingItemData> rows;
    const MasterDatas& masterDatas = *_context.masterDatas;
    for (const HousingRoomUnlockElem& element :
         masterDatas.masterHousingRoomUnlockData
             ->recordLists[static_cast<std::size_t>(HousingUnlockCategory::RoomGrade)]) {
        // In this category unlockDataValue is the number of a grade, so it serves both as the id
        // of the name row and as the enum value.
        const HousingNpcuiChoiceData* const grade =
            masterDatas.masterHousingNpcuiGradeData->GetById(element.unlockDataValue);
        // Grades without a name row are left out. Locked grades are listed with their cost and can
        // be chosen like the others; payment is settled in ConfirmCreateRoom.
        if (grade)
            rows.push_back({.roomGrade = HousingRoomGrade{element.unlockDataValue},
                            .name = grade->itemName,
                            .explanation = grade->description,
                            .costText = HasUnlocked(&element)
                                            ? std::string()
                                            : TextUtil::Replace(
                                                  GetText(CreationNo::HOUSING_EXTEROR_UNLOCK_COST_FORMAT),
                                                  TextUtil::GetNumberTextWithComma(element.unlockData->unlockCost))});
    }
    UIHousingMenu::RoomSettingList& list = *_uiMenu.uiRoomSettingList;
    list.SetRows(std::move(rows));
    // Must follow SetRows, since the index refers to the new rows. It is negative if the draft's
    // grade isn't listed, and SelectRoomGrade then gets null and changes nothing.
    const std::int32_t index = list.FindRow(
        [this](const UIHousingRoomSettingItemData& row) { return row.roomGrade == _newRoom.RoomParam.RoomGrade; });
    list.SetListViewSelectCursorByIndex(index);
    _uiMenu.ShowPage(UIHousingMenu::Page::RoomSetting);
    SelectRoomGrade(index < 0 ? nullptr : &list.GetRow(index));
    RestoreInputControlTarget();
}

void HousingMenuStateRoomEdit::SelectRoomGrade(const UIHousingRoomSettingItemData* row) {
    if (!row)
        return;
    // Set before the search below, which compares the rows with this member.
    _selectedRoomGrade = row->roomGrade;
    _uiMenu.uiRoomSettingList->Select(_uiMenu.uiRoomSettingList->FindRow(
        [this](const UIHousingRoomSettingItemData& other) { return other.roomGrade == _selectedRoomGrade; }));
    _uiMenu.uiRoomInfo->UpdateRoomExplanation(row->explanation);
}

void HousingMenuStateRoomEdit::DecideRoomGrade() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Without a choice the draft keeps its grade.
    if (_selectedRoomGrade != HousingRoomGrade::None)
        _newRoom.RoomParam.RoomGrade = _selectedRoomGrade;
    TransitionSettingCategory();
}

// Building the room

void HousingMenuStateRoomEdit::ConfirmCreateRoom() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _overlay.ShowPopupYesNo(
        GetText(CreationNo::TOOL_TITLE_CREATE),
        GetText(CreationNo::MSG_ROOM_CREATE_NOTE_B) + "\n\n" +
            TextUtil::Replace(GetText(CreationNo::MSG_ROOM_CREATE_CONFIRM), GetGradeText(_newRoom.RoomParam.RoomGrade),
                              _newRoom.RoomParam.RoomName),
        [this] {
            const HousingRoomUnlockElem* const grade =
                _context.masterDatas->masterHousingRoomUnlockData->GetByIdWithCategory(
                    static_cast<std::int32_t>(_newRoom.RoomParam.RoomGrade), HousingUnlockCategory::RoomGrade);
            // A grade without an unlock entry costs nothing, and one already unlocked isn't paid
            // for again. Both go straight to the server.
            if (!grade || HasUnlocked(grade))
                return SendCreateRoom();
            // Paying sends no unlock request of its own: the request for the room carries the
            // locked grade, and the server can still answer with MedalLackError.
            AskForCoins(grade->unlockData->unlockCost, CreationNo::HOUSING_EDIT_ROOM_SIZE_CHANGE_TITLE,
                        CreationNo::HOUSING_EDIT_ROOM_SIZE_UNLOCK_CONFIRM,
                        CreationNo::HOUSING_EDIT_ROOM_SIZE_UNLOCK_TITLE, [this] { SendCreateRoom(); }, {});
        });
}

void HousingMenuStateRoomEdit::SendCreateRoom() {
    // On success the room list is requested again, and the count and the report wait until it has
    // arrived, as the count would otherwise be taken from the old list. On failure the draft
    // remains unchanged. The 0 passed to Report stands for the text that the given outcome doesn't
    // use.
    SendRoom(_newRoom, [this](const HousingCreateRoomEvent& event) {
        // New rooms are furnished, so only the server knows their appearance.
        if (event.Result == HousingEditResult::Success)
            return AskForRooms([this] {
                UpdateRoomCount();
                Report(true, CreationNo::TOOL_TITLE_CREATE, CreationNo::MSG_ROOM_CREATE_REPORT, 0);
            });
        Report(false, CreationNo::TOOL_TITLE_CREATE, 0,
               event.Result == HousingEditResult::MedalLackError
                   ? CreationNo::HOUSING_EDIT_ROOM_SIZE_UNLOCK_RESULT_EMPTY_MEDAL
                   : CreationNo::MSG_ROOM_CREATE_ERROR);
    });
}

} // namespace game

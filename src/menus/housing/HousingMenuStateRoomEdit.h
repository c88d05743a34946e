#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/housing/UIHousingMenu.h"
#include "menus/housing/UIHousingRoomDataList.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace game {

class HousingMenuMain;
class MenuOverlay;
struct HousingCreateRoomEvent;
struct HousingFlagUnLockEvent;
struct HousingNpcuiExpandData;
struct HousingReplaceRoomEvent;
struct HousingRoomUnlockElem;
struct HousingRoomsDataEvent;
struct LegacyUIMenuInputNavigationMoveEvent;

// Shows the player's own rooms on the floor plan of the house. The player can enter and build rooms, and change their
// name, position and visitor permissions. The housing menu starts this page whenever it is selected, and updates it
// once per frame while nothing covers it.
//
// Source files: HousingMenuStateRoomEdit.cpp, HousingRoomCreation.cpp (new rooms and their cost),
// HousingMenuNavigation.cpp (keyboard and gamepad).
class HousingMenuStateRoomEdit final : public MenuEventReceiver {
public:
    HousingMenuStateRoomEdit(HousingMenuMain& menu, UIHousingMenu& ui);

    void Start();
    void Update();
    bool GoBack(); // goes back one step; false on the floor plan, which is the first step
    void OnRecvEvent(const EventPacketBase& event) override; // ignores unexpected events
    void OnRecvHousingFlagUnlockEvent(const HousingFlagUnLockEvent& event);

    // Keyboard and gamepad
    void UpdateInputButtonHint();
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event);
    void OnInputNavigationSubmit();
    void OnInputNavigationContext1();
    void OnInputNavigationContext2();

private:
    enum class StateId { RoomSelect, RoomReplace, RoomLock, CreateSetting, CreateSettingSize };

    const std::string& GetText(std::int32_t number) const;
    std::string GetPlaceText(const UIHousingRoomItemData& room) const;
    std::string GetGradeText(HousingRoomGrade grade) const;
    bool HasUnlocked(const HousingRoomUnlockElem* element) const;

    void StartRoomSelect();
    void TransitionRoomSelect(); // returns to the floor plan
    void OnPointerUpRoom(UIHousingRoomItemData& room);
    void Select(UIHousingRoomItemData& room);
    void UpdateRoomCount();
    void TransitionRoomEdit();
    void TransitionRoomReplace();
    void ConfirmRoomReplace(UIHousingRoomItemData& other);
    void TransitionSetEntrance();
    void TransitionRoomLock();
    void StateRoomLock();
    void TransitionRoomSetting();
    // Repeats the prompt until the name is valid.
    void AskRoomName(const std::string& before, std::function<void(const std::string&)> enter,
                     std::function<void()> cancel);
    // Sends a room's new settings. The server responds whether they were accepted.
    void SendRoom(const UIHousingRoomItemData& room, std::function<void(const HousingCreateRoomEvent&)> answer);
    void Report(bool isSuccess, std::int32_t title, std::int32_t report, std::int32_t error);

    void AskForRooms(std::function<void()> show); // requests the rooms' data, and calls `show` when it arrives
    void OnRecvHousingRoomsDataEvent(const HousingRoomsDataEvent& event);
    void OnRecvHousingCreateRoomEvent(const HousingCreateRoomEvent& event);
    void OnRecvHousingReplaceRoomEvent(const HousingReplaceRoomEvent& event);

    // Building new rooms
    void TransitionRoomCreate();
    void AskToOpenRoom();
    void TransitionSettingCategory();
    void OnPointerUpSettingCategory(const UIHousingRoomSettingCategoryItemData& row);
    void TransitionSettingSize();
    void SelectRoomGrade(const UIHousingRoomSettingItemData* row);
    void DecideRoomGrade();
    void ConfirmCreateRoom();
    void SendCreateRoom();
    // Asks for confirmation to pay this many coins, or notifies the player of a shortage.
    void AskForCoins(std::int32_t cost, std::int32_t title, std::int32_t question, std::int32_t tradeTitle,
                     std::function<void()> buy, std::function<void()> leave);

    void RestoreInputControlTarget(); // gives the input focus to the current list
    void OpenSubMenu();

    HousingMenuMain& _menu;
    MenuOverlay& _overlay;
    UIHousingMenu& _uiMenu;
    const FieldContext& _context;
    StateId _state = StateId::RoomSelect;
    UIHousingRoomDataList _roomDataList;
    UIHousingRoomItemData* _selectedRoomData = nullptr; // the selected slot of the floor plan
    UIHousingRoomItemData* _dstRoomData = nullptr;      // the position to swap the selected room with
    UIHousingRoomItemData _newRoom;                     // the room to be built
    HousingRoomGrade _selectedRoomGrade{};
    std::function<void(const HousingCreateRoomEvent&)> _answer; // receives the response to SendRoom
    std::function<void()> _showRooms;                           // called once the rooms have arrived
    const HousingNpcuiExpandData* _expandData = nullptr;     // size of the house; null if the table has no matching row
    const std::vector<HousingRoomUnlockElem>& _roomOpenList; // unlock conditions, for one additional room each
    std::size_t _openedRoomCount = 0;                        // number of unlocked entries of _roomOpenList
};

} // namespace game
